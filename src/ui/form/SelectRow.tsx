import type { ReactNode } from 'react';
import { IconButton } from '#/ui/buttons/IconButton';
import { TextButton } from '#/ui/buttons/TextButton';
import { useTap } from '#/ui/gestures/useTap';
import { ClearIcon, ForwardIcon, PlusIcon } from '#/ui/icons';
import { FormRow, InlineRow } from './FormRow';

interface SelectRowProps {
  title?: string;
  /** Empty: the hint stands in its place. */
  value: string | number | null | undefined;
  hint?: string;
  required?: boolean;
  /** Opens what the value is chosen from. Without it the row is locked: it is low, and its value is never cut. */
  onClick?(): unknown;
  /** Offered in place of the icon while there is a value. */
  onClear?(): void;
  icon?: ReactNode;
  /** For an icon that does something else than the row, such as scanning the value. */
  onIconClick?(): unknown;
  /** Offers "新增" beside the title. */
  onAdd?(): unknown;
}

/** A long value is cut after so many lines, if a tap shows all of it. */
const MAX_LINES = 5;

/** A row whose value is chosen elsewhere: in a picker, a sheet or on another page. */
export function SelectRow(props: SelectRowProps) {
  const { title, value, hint = '请选择', required, onClick, onAdd } = props;
  const { tap } = useTap(onClick);
  const text = String(value ?? '');
  const isBeside = title && !onAdd;
  const row = { title, required, disabled: !onClick, onClick: onClick && tap };
  const shown = (
    <span className={`flex min-w-0 gap-8 text-14 ${isBeside ? 'items-center text-right' : ''}`}>
      <span
        className={`min-w-0 flex-1 ${text ? 'text-ink' : 'text-faint'} ${onClick ? 'clamped' : ''}`}
        style={{ WebkitLineClamp: MAX_LINES }}
      >
        {text || hint}
      </span>
      {onClick && <Trailing {...props} hasValue={!!text} />}
    </span>
  );
  if (isBeside) return <InlineRow {...row}>{shown}</InlineRow>;
  return (
    <FormRow {...row} action={onAdd && <AddLink onClick={onAdd} />}>
      {shown}
    </FormRow>
  );
}

function Trailing({ icon, onClear, onIconClick, hasValue }: SelectRowProps & { hasValue: boolean }) {
  if (onClear && hasValue) {
    return (
      <IconButton className="-m-12 self-start text-faint" label="清除" onClick={onClear}>
        <ClearIcon className="size-16 rounded-full bg-off text-white" />
      </IconButton>
    );
  }
  const sign = icon ?? <ForwardIcon className="size-18" />;
  if (!onIconClick) return <span className="mt-1 shrink-0 text-faint">{sign}</span>;
  return (
    <IconButton className="-m-12 self-start text-faint" label="扫码" onClick={onIconClick}>
      {sign}
    </IconButton>
  );
}

const AddLink = ({ onClick }: { onClick(): unknown }) => (
  <span className="-my-12">
    <TextButton onClick={onClick}>
      新增
      <PlusIcon className="size-16" />
    </TextButton>
  </span>
);
