import { notice } from '#/core/notices';
import { AccountManager } from '#/core/session/AccountManager';
import { useClosing } from '#/kit/load/useClosing';
import { MachineAddPage } from '#/modules/machines';
import { play } from '#/phone/sound';
import { type Page, usePage } from '#/stack';
import { CodeScanner } from '#/ui/pictures/CodeScanner';
import { codeKinds } from './codeKinds';
import type { ScanCodeArgs } from './pages';
import { readCode, type ScanningUser, WRONG_CODE } from './rules/readCode';

const ScanCodePage: Page<ScanCodeArgs> = ({ pageTag }) => {
  const { close, replace } = usePage();
  const signal = useClosing();

  async function open(text: string) {
    void play('ding');
    if (pageTag === 'machine_page') return replace(MachineAddPage, { deviceNo: text });
    const reading = readCode(text, scanningUser(pageTag === 'index_page'), codeKinds);
    if ('refusal' in reading) return refuse(reading.refusal);
    try {
      // The promise of `replace` lasts until the new page closes, so it is not handed on.
      const isOpened = await reading.kind.open(reading.values, {
        replace: (page, args) => void replace(page, args),
        signal,
      });
      if (isOpened === false) refuse(WRONG_CODE);
    } catch (error) {
      close();
      throw error;
    }
  }

  function refuse(reason: string) {
    notice.error(reason);
    close();
  }

  return <CodeScanner withPictures onCode={open} />;
};
export default ScanCodePage;

function scanningUser(isFromHome: boolean): ScanningUser {
  const user = AccountManager.state.userInfo;
  const known = (text: unknown) => (isFromHome && typeof text === 'string' ? text : '');
  return {
    isMember: user?.isInOrganizationUnit === true,
    isFromHome,
    userId: known(user?.userDto.id),
    tenantId: known(user?.userDto.tenantId),
    idCard: known(user?.idCard),
  };
}
