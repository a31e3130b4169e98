import type { ReactNode } from 'react';
import { PrivacyPolicy, ServiceAgreement } from '#/modules/auth/agreements';
import { Button } from '#/ui/buttons/Button';
import { Tick } from '#/ui/inputs/Tick';
import type { AccountFormState } from './useAccountForm';

interface Props {
  form: AccountFormState;
  /** The text of the button. */
  action: string;
  onSubmit(): Promise<unknown>;
  /** The fields. */
  children: ReactNode;
}

/** The form of the account pages: the fields, the agreements, and one button. */
export function AccountForm({ form: { entries, set }, action, onSubmit, children }: Props) {
  const agree = () => set({ isAgreed: !entries.isAgreed });
  return (
    <form
      className="flex flex-col gap-14"
      // The keyboard's Enter key already clicks the button.
      onSubmit={event => event.preventDefault()}
    >
      {children}
      <div
        role="checkbox"
        aria-checked={entries.isAgreed}
        tabIndex={0}
        className="-my-6 flex min-h-44 cursor-pointer items-center gap-8 text-13 text-soft"
        onClick={agree}
        onKeyDown={event => event.key === ' ' && agree()}
      >
        <Tick isOn={entries.isAgreed} />
        <span className="[&_a]:py-12">
          已阅读并同意
          <ServiceAgreement />和<PrivacyPolicy />
        </span>
      </div>
      <Button onClick={onSubmit}>{action}</Button>
    </form>
  );
}
