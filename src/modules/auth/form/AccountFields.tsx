import { type ComponentProps, type ComponentType, type ReactNode, useState } from 'react';
import { KeyIcon, MobileIcon } from '#/modules/auth/icons';
import { MAX_PASSWORD_LENGTH } from '#/modules/auth/rules/checks';
import { codeIn } from '#/modules/auth/smsCode';
import { IconButton } from '#/ui/buttons/IconButton';
import { ClearIcon, EyeIcon, PersonIcon, ShieldIcon } from '#/ui/icons';
import { atMost, typing } from '#/ui/inputs/typing';
import { type CodePurpose, SendVerificationCode } from './SendVerificationCode';
import type { AccountFormState } from './useAccountForm';

interface Props {
  form: AccountFormState;
  hint?: string;
}

/** The field for the phone number, or for any name of the account. */
export function AccountField({ form: { entries, set }, isPhone }: Props & { isPhone: boolean }) {
  return (
    <Row Icon={PersonIcon}>
      <Input
        name="username"
        autoComplete="username"
        autoCapitalize="none"
        inputMode={isPhone ? 'tel' : 'text'}
        placeholder={isPhone ? '请输入手机号码' : '请输入账号或手机号'}
        value={entries.account}
        {...typing(account => set({ account }))}
      />
      {entries.account && (
        <IconButton label="清除" className="-mr-6" onClick={() => set({ account: '' })}>
          <ClearIcon className="size-18 rounded-full bg-off text-white" />
        </IconButton>
      )}
    </Row>
  );
}

export const PhoneField = ({ form: { entries, set } }: Props) => (
  <Row Icon={MobileIcon}>
    <Input
      name="phone"
      type="tel"
      autoComplete="tel-national"
      placeholder="请输入手机号码"
      value={entries.account}
      {...typing(account => set({ account }))}
    />
  </Row>
);

/** `isNew`: the browser does not fill it in, and a text that is too long is not cut. The form's check says the limit. */
export function PasswordField({
  form: { entries, set },
  hint = '请输入密码',
  isNew,
}: Props & { isNew?: boolean }) {
  const [isShown, setIsShown] = useState(false);
  return (
    <Row Icon={KeyIcon}>
      <Input
        name="password"
        type={isShown ? 'text' : 'password'}
        autoComplete={isNew ? 'new-password' : 'current-password'}
        autoCapitalize="none"
        placeholder={hint}
        value={entries.password}
        {...typing(password => set({ password }), isNew ? undefined : atMost(MAX_PASSWORD_LENGTH))}
      />
      <IconButton
        label="显示密码"
        pressed={isShown}
        className={`-mr-10 ${isShown ? 'text-brand' : 'text-faint'}`}
        onClick={() => setIsShown(!isShown)}
      >
        <EyeIcon />
      </IconButton>
    </Row>
  );
}

export const CodeField = ({ form: { entries, set }, purpose }: Props & { purpose: CodePurpose }) => (
  <Row Icon={ShieldIcon}>
    <Input
      name="code"
      inputMode="numeric"
      autoComplete="one-time-code"
      placeholder="请输入验证码"
      value={entries.code}
      {...typing(code => set({ code }), codeIn)}
    />
    <SendVerificationCode
      phone={entries.account}
      purpose={purpose}
      sentAt={entries.sentAt}
      onSent={sentAt => set({ sentAt })}
    />
  </Row>
);

const Row = ({ Icon, children }: { Icon: ComponentType<{ className?: string }>; children: ReactNode }) => (
  <label className="flex h-52 items-center gap-10 rounded-12 border border-transparent bg-page px-14 text-faint transition-colors focus-within:border-brand/50 focus-within:bg-card">
    <Icon className="size-20 shrink-0" />
    {children}
  </label>
);

const Input = (props: ComponentProps<'input'>) => (
  <input className="h-full min-w-0 flex-1 bg-transparent text-15 text-ink" spellCheck={false} {...props} />
);
