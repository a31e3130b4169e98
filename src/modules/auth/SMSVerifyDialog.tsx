import type { Page } from '../../stack';
import { Panel } from '../../ui/overlays';

interface Args {
  phoneNumber: string;
  /** What the code is for. Without it the dialog belongs to closing the account, and ends the session. */
  codeType?: number;
}

const SMSVerifyDialog: Page<Args, boolean> = () => <Panel shape="dialog">{null}</Panel>;
export default SMSVerifyDialog;
