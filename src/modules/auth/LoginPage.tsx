import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { notice } from '#/core/notices';
import { SPUtils } from '#/core/session/SPUtils';
import { useEvent } from '#/core/XEvent';
import { vault } from '#/phone/vault';
import { type Page, push } from '#/stack';
import { useTap } from '#/ui/gestures/useTap';
import { Tick } from '#/ui/inputs/Tick';
import { usePressAgainToLeave } from '#/ui/page/usePressAgainToLeave';
import { AccountScreen } from './AccountScreen';
import { AccountField, CodeField, PasswordField } from './form/AccountFields';
import { AccountForm } from './form/AccountForm';
import { useAccountForm } from './form/useAccountForm';
import { land } from './land';
import { ForgetPassPage, RegisterPage } from './pages';
import { rememberAccount, remembered } from './remembered';
import type { Entries } from './rules/checks';
import { chooseBrand } from './servers/chooseBrand';
import { Welcome } from './servers/Welcome';
import { findLanding, signInByPassword, signInBySms } from './session';

const LoginPage: Page = () => {
  const [isSms, setIsSms] = useState(false);
  const [withPassword, setWithPassword] = useState(remembered.hasPassword);
  const form = useAccountForm(remembered.byPassword());
  const { set } = form;
  /** The code that was already used for this session. The server accepts it only once. */
  const usedCode = useRef('');

  const fillIn = useEffectEvent((password: string) => password && set({ password }));
  useEffect(() => void remembered.password().then(fillIn), []);
  useEvent('saveNewPassword', ({ account, password }) => isSms || set({ account, password }));
  usePressAgainToLeave(2000, { quiet: true });
  const brands = useTap(async () => (await chooseBrand()) && set({ password: '' }));

  function changeMode() {
    setIsSms(!isSms);
    set({ password: '', code: '', ...(isSms ? remembered.byPassword() : remembered.bySms()) });
    if (isSms) void remembered.password().then(password => set({ password }));
  }

  async function signIn({ account, password, code }: Entries, signal: AbortSignal) {
    const use = () => `${account} ${code} ${SPUtils.getAccessToken()}`;
    if (!isSms) {
      await signInByPassword(account, password, signal);
      rememberAccount(account, password, withPassword);
    } else if (usedCode.current !== use()) {
      await signInBySms(account, code, signal);
      usedCode.current = use();
      SPUtils.setUserTelSms(account);
    }
    const landing = await findLanding(signal);
    notice.success('登录成功');
    await land(landing);
  }

  return (
    <AccountScreen
      bar={
        <button className="pressable ml-auto h-44 text-14 text-soft" onClick={brands.tap}>
          设置
        </button>
      }
    >
      <Welcome />
      <AccountForm
        form={form}
        action="登录"
        onSubmit={() => form.submit(isSms ? 'bySms' : 'byPassword', '登录中', signIn)}
      >
        <AccountField form={form} isPhone={isSms} />
        {isSms ? <CodeField form={form} purpose="signIn" /> : <PasswordField form={form} />}
        <div className="-my-10 flex justify-between text-13">
          <button type="button" className="pressable h-44 text-brand" onClick={changeMode}>
            {isSms ? '密码登录' : '验证码登录'}
          </button>
          {!isSms && vault.isThere && (
            <button
              type="button"
              role="checkbox"
              aria-checked={withPassword}
              className="flex h-44 items-center gap-8 text-soft"
              onClick={() => setWithPassword(!withPassword)}
            >
              <Tick isOn={withPassword} />
              记住密码
            </button>
          )}
        </div>
      </AccountForm>
      <footer className="mt-auto flex items-center justify-center pt-24 text-14 text-soft">
        <button
          className="pressable h-44 px-16"
          onClick={() => {
            set({ password: '', code: '' });
            void push(RegisterPage, {});
          }}
        >
          创建账号
        </button>
        <i className="h-12 w-1 bg-off" />
        <button className="pressable h-44 px-16" onClick={() => push(ForgetPassPage, {})}>
          忘记密码
        </button>
      </footer>
    </AccountScreen>
  );
};
export default LoginPage;
