import type { Page } from '../../stack';
import { Screen } from '../../ui/basics';

const ChangePhoneNumberPage: Page = () => <Screen title="">{null}</Screen>;
export default ChangePhoneNumberPage;
