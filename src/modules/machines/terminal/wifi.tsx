import { useState } from 'react';
import { CrossedEyeIcon } from '#/modules/machines/icons';
import { IconButton } from '#/ui/buttons/IconButton';
import { FormRow } from '#/ui/form/FormRow';
import { EyeIcon } from '#/ui/icons';

export const WIFI_BAND_WARNING = '仅支持2.4G的WIFI';

export const NetworkWarning = ({ text }: { text: string }) => (
  <p className="mt-10 px-15 text-12 text-danger">{text}</p>
);

export const PasswordEye = ({
  isShown,
  onChange,
}: {
  isShown: boolean;
  onChange(isShown: boolean): void;
}) => (
  <IconButton
    label="显示密码"
    pressed={isShown}
    className="-m-12 ml-0 text-faint"
    onClick={() => onChange(!isShown)}
  >
    {isShown ? <CrossedEyeIcon /> : <EyeIcon />}
  </IconButton>
);

/** The browser must not fill in the user's own password here, and the keyboard must not learn this one. */
export function WifiPasswordRow({ value, onChange }: { value: string; onChange(text: string): void }) {
  const [isShown, setIsShown] = useState(false);
  return (
    <FormRow hasInput required title="wifi密码">
      <div className="flex items-center text-14">
        <input
          aria-label="wifi密码"
          type={isShown ? 'text' : 'password'}
          autoComplete={isShown ? 'off' : 'new-password'}
          autoCapitalize="none"
          autoCorrect="off"
          spellCheck={false}
          className="min-w-0 flex-1 text-ink"
          placeholder="请输入WIFI密码"
          value={value}
          onChange={event => onChange(event.target.value)}
        />
        <PasswordEye isShown={isShown} onChange={setIsShown} />
      </div>
    </FormRow>
  );
}
