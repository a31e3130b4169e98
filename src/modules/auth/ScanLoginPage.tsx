import type { Page } from '../../stack';
import { Screen } from '../../ui/basics';

const ScanLoginPage: Page<{ address?: string }> = () => <Screen title="">{null}</Screen>;
export default ScanLoginPage;
