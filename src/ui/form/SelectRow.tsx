import { type ReactNode, useContext } from 'react';
import { IconButton } from '#/ui/buttons/IconButton';
import { TextButton } from '#/ui/buttons/TextButton';
import { useTap } from '#/ui/gestures/useTap';
import { ClearIcon, ForwardIcon, PlusIcon } from '#/ui/icons';
import { FormRow, InlineRow, IsInLine } from './FormRow';

interface SelectRowProps {
  title?: string;
  /** Empty: the hint stands in its place. */
  value: string | number | null | undefined;
  hint?: string;
  required?: boolean;
  /** A value that needs more lines is cut. In one line it stands at the right. */
  lines?: number;
  /** Opens what the value is chosen from. Without it the row is locked: one low line, whose value is never cut. */
  onClick?(): unknown;
  /** Offered in place of the icon while there is a value. */
  onClear?(): void;
  icon?: ReactNode;
  /** For an icon that does something else than the row, such as scanning the value. */
  onIconClick?(): unknown;
  /** Offers "新增" beside the title. */
  onAdd?(): unknown;
}

/** A row whose value is chosen elsewhere: in a picker, a sheet or on another page. */
export function SelectRow(props: SelectRowProps) {
  const { title, value, hint = '请选择', required, lines = 3, onClick, onAdd } = props;
  const row = useTap(onClick);
  const text = String(value ?? '');
  const isInLine = useContext(IsInLine);
  if (title && !onAdd && (isInLine || !onClick)) {
    return (
      <InlineRow title={title} required={required} disabled={!onClick} onClick={onClick && row.tap}>
        <span className="flex min-w-0 items-center gap-8 text-right">
          <span className={`min-w-0 ${text ? 'text-ink' : 'text-faint'}`}>{text || hint}</span>
          {onClick && <Trailing {...props} hasValue={!!text} />}
        </span>
      </InlineRow>
    );
  }
  const isBeside = lines === 1 && !!title;
  const look = !text ? 'text-faint' : onClick ? 'text-ink' : 'text-soft';
  const shown = (
    <span className={`flex min-w-0 flex-1 gap-8 text-14 ${lines === 1 ? 'items-center text-right' : ''}`}>
      <span className={`clamped min-w-0 flex-1 ${look}`} style={{ WebkitLineClamp: lines }}>
        {text || hint}
      </span>
      {onClick && <Trailing {...props} hasValue={!!text} />}
    </span>
  );
  return (
    <FormRow
      title={title}
      required={required}
      disabled={!onClick}
      onClick={onClick && row.tap}
      action={isBeside ? shown : onAdd && <AddLink onClick={onAdd} />}
    >
      {!isBeside && shown}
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
