/*
 * Shows how a manual identity check stands, with the user's last request below it. The
 * `reviewState` passed by the caller determines the icon, the text and whether the buttons for a
 * new attempt appear; the page does not load the state itself.
 */
import { HeadedContent } from '#/modules/mine/HeadedContent';
import { CertificationArtificialPage, CertificationPage } from '#/modules/mine/pages';
import { CertificationState } from '#/modules/mine/rules/certification';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { ClockIcon, InfoIcon } from '#/ui/icons';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';
import { LastRequest } from './LastRequest';

/**
 * A state without an entry here gives undefined, which React renders as an empty line under the
 * caption.
 */
const stateTexts: Record<number, string> = {
  [CertificationState.underReview]: '平台认证中...',
  [CertificationState.refused]: '认证失败，请重新提交',
};

const CertificationArtificialReviewPage: Page<{ reviewState?: number }> = ({ reviewState = 0 }) => {
  // Both buttons replace this page instead of pushing onto it, so the refused result does not stay
  // beneath the new attempt.
  const { replace } = usePage();
  const isRefused = reviewState === CertificationState.refused;
  const head = (
    <>
      <p className="text-13 font-normal opacity-80">认证状态:</p>
      <p>{stateTexts[reviewState]}</p>
    </>
  );
  return (
    <Screen title="实名认证">
      <HeadedContent Icon={isRefused ? InfoIcon : ClockIcon} head={head}>
        <LastRequest inFull />
      </HeadedContent>
      {isRefused && (
        <BottomBar>
          <Button onClick={() => replace(CertificationPage, {})}>重新认证</Button>
          <Button onClick={() => replace(CertificationArtificialPage, {})}>人工认证</Button>
        </BottomBar>
      )}
    </Screen>
  );
};
export default CertificationArtificialReviewPage;
