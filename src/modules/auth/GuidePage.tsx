import type { Page } from '../../stack';
import { Screen } from '../../ui/basics';

const GuidePage: Page = () => <Screen title="">{null}</Screen>;
export default GuidePage;
