import type { ComponentType } from 'react';
import { EnumColor } from '#/kit/status/EnumColor';
import { ClockIcon, CompanyIcon, ContractIcon, line, ShieldIcon, TickIcon } from '#/ui/icons';

const RunningIcon = line(<path d="M8.500 5.500v13l10-6.500-10-6.500Z" />);
const PausedIcon = line(<path d="M9 6v12m6-12v12" />);
const StoppedIcon = line(<path d="M7 7h10v10H7V7Z" />);
const TakenBackIcon = line(<path d="M8.500 5 5 8.500 8.500 12M5 8.500h9a5 5 0 0 1 0 10H9" />);

/** By status field: the signs of the values 0, 1, 2 … The last two fields are not states, and have one sign each. */
const signs = {
  workOrderStatus: [ClockIcon, RunningIcon, PausedIcon, TickIcon, StoppedIcon],
  completeStatus: [ClockIcon, RunningIcon, TickIcon, StoppedIcon],
  approvalStatus: [ContractIcon, ClockIcon, TickIcon, TakenBackIcon],
  qcLog: [ShieldIcon],
  workShopLogo: [CompanyIcon],
} satisfies Record<string, ComponentType[]>;

interface StatusPictureProps {
  name: keyof typeof signs;
  /** A missing value counts as 0. An unknown one has no picture. */
  value?: number | null;
}

/** The state of a document as a sign, in the colour of that state. */
export function StatusPicture({ name, value }: StatusPictureProps) {
  const Sign = signs[name][value ?? 0];
  if (!Sign) return null;
  const isState = signs[name].length > 1;
  return (
    <span
      className={`grid size-36 shrink-0 place-items-center rounded-8 ${isState ? 'text-white' : 'bg-brand-soft text-brand'}`}
      style={isState ? { background: EnumColor.getColor('mes', name, value) } : undefined}
    >
      <Sign className="size-22" />
    </span>
  );
}
