interface SwitchProps {
  isOn: boolean;
  onChange(isOn: boolean): void;
  label: string;
  disabled?: boolean;
}

export function Switch({ isOn, onChange, label, disabled }: SwitchProps) {
  return (
    <button
      role="switch"
      aria-checked={isOn}
      aria-label={label}
      disabled={disabled}
      className="-my-10 block px-4 py-10 disabled:opacity-50"
      onClick={event => {
        event.stopPropagation();
        onChange(!isOn);
      }}
    >
      <span className={`block h-26 w-44 rounded-full p-2 transition-colors ${isOn ? 'bg-brand' : 'bg-off'}`}>
        <i
          className={`block size-22 rounded-full bg-[#fff] shadow-knob transition-transform ${isOn ? 'translate-x-18' : ''}`}
        />
      </span>
    </button>
  );
}
