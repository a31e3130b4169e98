/*
 * Explains when certification is needed and what the user agrees to, and lets them go on to the
 * form once they have ticked the consent. Above that, `EarlierRequest` shows how an earlier
 * request stands, taken from the session's user. Both ways onward use `replace`, so this page does
 * not remain beneath the one it leads to.
 */
import { useState } from 'react';
import { APIS } from '#/core/config/RequestConfig';
import { toast } from '#/core/notices';
import { useAccount } from '#/core/session/AccountManager';
import { useLoadEarly } from '#/kit/choices/lookUp';
import { AgreementLink } from '#/modules/auth';
import { ConsentRow } from '#/modules/mine/ConsentRow';
import { BusinessCardIcon } from '#/modules/mine/icons';
import {
  CertificationArtificialReviewPage,
  CertificationPage,
  CertificationSuccessPage,
} from '#/modules/mine/pages';
import { readAccount } from '#/modules/mine/readAccount';
import { CertificationState } from '#/modules/mine/rules/certification';
import { usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { TextButton } from '#/ui/buttons/TextButton';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';

const tips = {
  '认证开始前，请注意以下事项：': [
    '用户需要完成实名认证的场景：申请成为特定角色(扫码加入企业组织、认证企业组织的管理员)，使用特定服务(发布招聘信息、通过实名认证登录账号、申请个人认证(证明账号为本人使用、防范身份假冒))，通过人工申诉进行账号找回(仅限无法通过便捷方式找回的情形)，以及其他依法需要核验您真实身份的场景(如依法保护未成年人权益、防范及打击网络诈骗、行政执法或司法诉讼中相关主体认定等)。',
    '如无上述情形，未完成实名认证不影响正常使用其他功能。',
  ],
  '如进行认证，您需要同意：': [
    '向我们提交并授权我们加密保存你本人的身份相关图像信息',
    '授权我们向合法数据持有者核实你的身份',
  ],
};

/**
 * These texts also decide whether the bar appears: a state without an entry here makes
 * `EarlierRequest` render nothing. A new state that should be announced needs a text here and a
 * fitting target in `show`.
 */
const reviewTexts: Record<number, string> = {
  [CertificationState.underReview]: '您的人工审核申请正在审核中',
  [CertificationState.passed]: '您已通过实名认证，请返回继续操作',
  [CertificationState.refused]: '您上次的认证申请未通过',
};

export default function CertificationTipsPage() {
  const { replace } = usePage();
  const [hasAgreed, setHasAgreed] = useState(false);
  // The button stays enabled without consent, so a tap can explain what is lacking. The consent is
  // held in this page's state alone and starts as false whenever the page is mounted.
  const goOn = () => (hasAgreed ? replace(CertificationPage, {}) : toast('请阅读并同意vuda隐私政策'));

  return (
    <Screen title="">
      <EarlierRequest />
      <div className="flex-1 overflow-y-auto bg-white p-20">
        <span className="mx-auto grid size-80 place-items-center rounded-full bg-brand-soft text-brand">
          <BusinessCardIcon className="size-44" />
        </span>
        <h2 className="mt-12 text-center text-[20px] font-medium">实名认证</h2>
        {Object.entries(tips).map(([heading, points]) => (
          <section key={heading}>
            <h3 className="mt-20 text-15 font-medium">{heading}</h3>
            <ul className="list-disc pl-18 text-13 text-soft">
              {points.map(point => (
                <li key={point} className="mt-8">
                  {point}
                </li>
              ))}
            </ul>
          </section>
        ))}
      </div>
      <BottomBar>
        <div className="-mt-6 flex-1">
          <ConsentRow isOn={hasAgreed} onChange={setHasAgreed}>
            <AgreementLink text="《vuda隐私政策》" title="vuda隐私政策" url={APIS.PRIVACY_URL} />
          </ConsentRow>
          <Button onClick={goOn}>继续认证</Button>
        </div>
      </BottomBar>
    </Screen>
  );
}

/** Tells a user who has asked before what became of it. The user is read again, because the review may have ended. */
function EarlierRequest() {
  const { replace } = usePage();
  // The state comes from the session rather than from the reading below, so the bar can appear
  // from what is already known and follows later changes to the session's user. No user or no
  // state counts as 0.
  const reviewState = useAccount().userInfo?.certificationState ?? 0;
  useLoadEarly(readAccount);
  if (!reviewTexts[reviewState]) return null;
  // Only a passed request leads to the success page. One under review or refused goes to the
  // review page, which is given the state to show.
  const show = () =>
    reviewState === CertificationState.passed
      ? replace(CertificationSuccessPage, {})
      : replace(CertificationArtificialReviewPage, { reviewState });
  return (
    <div className="flex shrink-0 items-center justify-between gap-12 bg-brand-soft px-15 text-13">
      {reviewTexts[reviewState]}
      <TextButton onClick={show}>查看</TextButton>
    </div>
  );
}
