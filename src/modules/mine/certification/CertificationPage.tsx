import { useState } from 'react';
import { toast } from '#/core/notices';
import { BusinessCardIcon } from '#/modules/mine/icons';
import { CertificationArtificialPage } from '#/modules/mine/pages';
import { HeadedContent } from '#/modules/mine/parts';
import { automaticRequest, documentNumberProblem, realNameProblem } from '#/modules/mine/rules/certification';
import { push, usePage } from '#/stack';
import { Button, Screen } from '#/ui/basics';
import { FormTextFromFieldOne } from '#/ui/form/FormTextFromFieldOne';
import { certify, ownPhoneNumber } from './certify';

/** Certification by the resident identity card, which the server checks at once. */
export default function CertificationPage() {
  const { close } = usePage();
  const [name, setName] = useState('');
  const [idCard, setIdCard] = useState('');

  async function submit() {
    const problem = realNameProblem(name) ?? documentNumberProblem(idCard);
    if (problem) return toast(problem);
    if (!(await certify(automaticRequest(name, idCard, ownPhoneNumber())))) return;
    toast('认证成功');
    close();
  }

  async function askForReview() {
    if (await push(CertificationArtificialPage, {})) close();
  }

  return (
    <Screen title="实名认证">
      <HeadedContent Icon={BusinessCardIcon} head="请填写本人的身份信息">
        <FormTextFromFieldOne
          title="真实姓名"
          hint="请输入本人身份证上的姓名"
          value={name}
          onChange={setName}
        />
        <FormTextFromFieldOne
          title="身份证号"
          hint="请输入本人身份证号码"
          value={idCard}
          onChange={setIdCard}
        />
        <div className="px-15 text-13">
          <p className="mt-12 mb-28 text-faint">
            实名认证信息仅用于平台审核，保护每一位用户的隐私安全是我们的责任。
          </p>
          <Button onClick={submit}>确认</Button>
          <p className="mt-20 text-center text-soft">
            其它证件或多次实名认证失败请点击
            <button
              className="roomy pressable text-brand underline underline-offset-4"
              onClick={askForReview}
            >
              申请人工审核
            </button>
          </p>
        </div>
      </HeadedContent>
    </Screen>
  );
}
