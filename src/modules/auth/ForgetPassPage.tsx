import type { Page } from '../../stack';
import { Screen } from '../../ui/basics';

const ForgetPassPage: Page = () => <Screen title="">{null}</Screen>;
export default ForgetPassPage;
