import type { ReactNode } from 'react';
import { formatDateTime } from '#/core/format/dates';
import type { SalaryConfirmDetailsResponseModel } from '#/modules/attendance/records/confirmationSheets';
import { usePage } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { TextButton } from '#/ui/buttons/TextButton';
import { BackIcon, ContractIcon, EyeIcon } from '#/ui/icons';
import { Card } from '#/ui/page/Card';

/** What the attendance sheet and the salary sheet have in common. */
export type MonthlySheet = Omit<SalaryConfirmDetailsResponseModel, 'items'>;

export type SheetRow = readonly [label: string | null, value: unknown];

interface ViewProps {
  /** Undefined until it is loaded. */
  sheet: MonthlySheet | undefined;
  children: ReactNode;
}

/** A sheet that is not confirmed: the company's notes, and the rows. */
export function SheetReview({ sheet, children }: ViewProps) {
  const { autoConfirmText, warmingText } = sheet ?? {};
  return (
    <div className="min-h-0 flex-1 overflow-y-auto pt-10">
      {(autoConfirmText || warmingText) && (
        <Card>
          <div className="space-y-10">
            {autoConfirmText && <p className="text-15 text-brand">{autoConfirmText}</p>}
            {warmingText && (
              <p className="rounded-4 bg-page p-10 text-12 text-danger">温馨提示：{warmingText}</p>
            )}
          </div>
        </Card>
      )}
      <div className="relative mx-12 mb-10 overflow-hidden rounded-8 bg-card shadow-card">{children}</div>
    </div>
  );
}

/** A confirmed sheet, with a stamp that says who confirmed it, how and when. */
export function SheetCertificate({
  subject,
  month,
  sheet,
  children,
}: ViewProps & { subject: string; month?: string }) {
  const { back } = usePage();
  return (
    <div className="flex h-full flex-col bg-brand pt-[env(safe-area-inset-top)]">
      <IconButton label="返回" className="self-start text-white" onClick={back}>
        <BackIcon className="size-24" />
      </IconButton>
      <div className="min-h-0 flex-1 overflow-y-auto px-20 pb-[calc(20px+env(safe-area-inset-bottom))]">
        <header className="flex items-center gap-12 px-10 pb-20 text-white">
          <div className="min-w-0 flex-1">
            <h1 className="min-h-34 text-[23px] font-medium">
              {sheet?.userName && `${sheet.userName}的${subject}存证`}
            </h1>
            <p className="mt-8 flex h-26 w-fit min-w-130 items-center justify-between gap-10 rounded-full bg-current/20 px-12 text-12">
              <i className="size-5 rounded-full bg-current" />
              {month}
              <i className="size-5 rounded-full bg-current" />
            </p>
          </div>
          <ContractIcon className="size-64 shrink-0 rotate-6 opacity-40" />
        </header>
        <div className="relative overflow-hidden rounded-12 bg-card">
          <h2 className="border-off border-b border-dashed py-13 text-center text-16 font-medium">
            {subject}确认单
          </h2>
          {children}
          {sheet && <Stamp sheet={sheet} />}
        </div>
      </div>
    </div>
  );
}

/** It stands below the rows, so that it hides no figure. */
const Stamp = ({ sheet }: { sheet: MonthlySheet }) => (
  <div className="mx-auto mt-14 mb-24 w-240 -rotate-3 rounded-8 border-2 border-danger p-3 text-11 text-danger">
    <div className="rounded-6 border border-danger px-8 py-6">
      <p className="mb-5 border-danger border-b pb-5 text-center font-medium">{sheet.title}确认记录</p>
      <p>员工姓名：{sheet.userName}</p>
      <p>UserID：{sheet.userId}</p>
      <p>确认方式：{sheet.confirmType}</p>
      <p>查看时间：{formatDateTime(sheet.lookTime)}</p>
      <p>确认时间：{formatDateTime(sheet.confirmTime)}</p>
    </div>
  </div>
);

export const AmountsSwitch = ({ isHidden, onToggle }: { isHidden: boolean; onToggle(): void }) => (
  <div className="flex justify-end border-line border-b px-15">
    <TextButton onClick={onToggle}>
      <EyeIcon className="size-18" />
      {isHidden ? '显示金额' : '隐藏金额'}
    </TextButton>
  </div>
);

/** Whose sheet it is, and its figures. */
export function SheetRows({ sheet, rows }: { sheet: MonthlySheet | undefined; rows: readonly SheetRow[] }) {
  const all: readonly SheetRow[] = [
    ['姓名', sheet?.userName],
    ['工号', sheet?.workNo],
    ['手机号码', sheet?.phoneNo],
    ...rows,
  ];
  return (
    <ul className="px-15">
      {all.map(([label, value], index) => (
        <li
          key={index}
          className="title-and-value min-h-47 gap-16 border-line border-b py-12 text-15 last:border-0"
        >
          <span className="text-soft">{label}</span>
          <span className="text-right tabular-nums">{plainText(value)}</span>
        </li>
      ))}
    </ul>
  );
}

const plainText = (value: unknown) =>
  value == null ? '' : typeof value === 'object' ? JSON.stringify(value) : String(value);
