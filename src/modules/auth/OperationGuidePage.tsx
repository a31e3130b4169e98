import type { Page } from '../../stack';
import { Screen } from '../../ui/basics';

const OperationGuidePage: Page = () => <Screen title="">{null}</Screen>;
export default OperationGuidePage;
