import type { Page } from '../../stack';
import { Screen } from '../../ui/basics';

const LoginPage: Page = () => <Screen title="">{null}</Screen>;
export default LoginPage;
