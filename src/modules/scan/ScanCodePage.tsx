import { AccountManager } from '#/core/AccountManager';
import { showError } from '#/core/handleError';
import { notice } from '#/core/notices';
import { useClosing } from '#/kit/load/useClosing';
import { NotBuiltPage } from '#/modules/pending';
import { play } from '#/phone/sound';
import { type Page, usePage } from '#/stack';
import { CodeScanner } from '#/ui/CodeScanner';
import { openCode } from './openCode';
import { readCode, type Scanner } from './rules/readCode';

const ScanCodePage: Page<{ pageTag?: 'index_page' | 'machine_page' }> = ({ pageTag }) => {
  const { close, replace } = usePage();
  const closing = useClosing();

  async function open(text: string) {
    void play('ding');
    if (pageTag === 'machine_page') return replace(NotBuiltPage, { title: '添加考勤机' });
    const reading = readCode(text, scannerOf(pageTag === 'index_page'));
    try {
      const refusal =
        'refusal' in reading
          ? reading.refusal
          : await openCode[reading.code](reading.values, replace, closing);
      if (typeof refusal !== 'string') return;
      notice.error(refusal);
    } catch (error) {
      showError(error);
    }
    close();
  }

  return <CodeScanner withPictures onCode={open} />;
};
export default ScanCodePage;

function scannerOf(isFromHome: boolean): Scanner {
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
