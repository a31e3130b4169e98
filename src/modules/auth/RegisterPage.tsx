import type { Page } from '../../stack';
import { Screen } from '../../ui/basics';

const RegisterPage: Page = () => <Screen title="">{null}</Screen>;
export default RegisterPage;
