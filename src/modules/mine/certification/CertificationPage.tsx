/*
 * Takes a name and an identity card number, checks both locally, then hands them to `certify` with
 * the account's phone number. The first problem found is the one reported: the name's, and if it
 * has none, the number's. Below the form, `Hints` offers the way to manual review for other
 * documents or repeated failures.
 */
import { useRef } from 'react';
import { toast } from '#/core/notices';
import { formPage } from '#/kit/form/formPage';
import { HeadBand } from '#/modules/mine/HeadedContent';
import { BusinessCardIcon } from '#/modules/mine/icons';
import { CertificationArtificialPage } from '#/modules/mine/pages';
import {
  automaticRequest,
  documentNumberProblem,
  plainDocumentNumber,
  realNameProblem,
  withNameDot,
} from '#/modules/mine/rules/certification';
import { push, usePage } from '#/stack';
import { certify, ownPhoneNumber } from './certify';

/** Certification by the resident identity card, which the server checks at once. */
export default formPage<{ name: string; idCard: string }, {}, 'refresh'>({
  title: '实名认证',
  start: () => ({ name: '', idCard: '' }),
  above: () => <HeadBand Icon={BusinessCardIcon} head="请填写本人的身份信息" />,
  fields: [
    { kind: 'text', label: '真实姓名', key: 'name', hint: '请输入本人身份证上的姓名', clean: withNameDot },
    {
      kind: 'text',
      label: '身份证号',
      key: 'idCard',
      hint: '请输入本人身份证号码',
      clean: plainDocumentNumber,
    },
  ],
  checks: [({ name, idCard }) => realNameProblem(name) ?? documentNumberProblem(idCard)],
  noticeKind: 'toast',
  below: values => <Hints values={values} />,
  submitLabel: '确认',
  isRepeatable: true,
  async send({ values: { name, idCard } }) {
    // `certify` has already shown the reason for a failure, so nothing more is said here and the
    // result stays undefined.
    if (!(await certify(automaticRequest(name, idCard, ownPhoneNumber())))) return undefined;
    toast('认证成功');
    return 'refresh';
  },
});

function Hints({ values }: { values: object }) {
  const { close } = usePage();
  // After the wait in `askForReview`, `values` is still the object from the render in which the
  // button was tapped. The ref holds the newest render's object, so comparing the two shows
  // whether the form has changed meanwhile.
  const latest = useRef(values);
  latest.current = values;

  async function askForReview() {
    const isSent = await push(CertificationArtificialPage, {});
    // A user who did not wait for the answer may be filling in this form now.
    if (isSent && latest.current === values) close();
  }
  return (
    <div className="px-15 text-13">
      <p className="mt-12 text-faint">实名认证信息仅用于平台审核，保护每一位用户的隐私安全是我们的责任。</p>
      <p className="mt-20 text-center text-soft">
        其它证件或多次实名认证失败请点击
        <button className="roomy pressable text-brand underline underline-offset-4" onClick={askForReview}>
          申请人工审核
        </button>
      </p>
    </div>
  );
}
