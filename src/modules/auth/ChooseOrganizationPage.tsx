import type { UserInTenantsResponseModel } from '../../records/UserInTenantsResponseModel';
import type { Page } from '../../stack';
import { Screen } from '../../ui/basics';

interface Args {
  /** Right after a sign-in, rather than to change the organisation later. */
  fromLogin: boolean;
  organizations: UserInTenantsResponseModel;
}

const ChooseOrganizationPage: Page<Args> = () => <Screen title="">{null}</Screen>;
export default ChooseOrganizationPage;
