import type { ComponentType, ReactNode } from 'react';
import { currentDay } from '#/core/format/months';
import { TryAgainBar } from '#/kit/load/TryAgain';
import type { useLoad } from '#/kit/load/useLoad';
import { StatisticsListPage } from '#/modules/customers/pages';
import { push } from '#/stack';
import { AnchorTitle } from '#/ui/form/AnchorTitle';
import type { DashboardFigure, FigureOptions } from './figureTables';
import {
  type DashboardQuery,
  type DashboardScope,
  lastVisitPeriod,
  queryOfScope,
} from './rules/dashboardScope';

/** The answers of one section, and what they were counted for. */
export type Counted<Answers> = ReturnType<typeof useLoad<{ answers: Answers; query?: DashboardQuery }>>;

interface SectionProps {
  title: string;
  /** The heading is not shown. */
  isBare?: boolean;
  action?: ReactNode;
  of: Pick<Counted<unknown>, 'value' | 'error' | 'isLoading' | 'reload'>;
  children: ReactNode;
}

export function DashboardSection({
  title,
  isBare,
  action,
  of: { value, error, isLoading, reload },
  children,
}: SectionProps) {
  return (
    <section
      aria-label={title}
      aria-busy={isLoading}
      className="mx-12 mt-10 overflow-hidden rounded-12 bg-card shadow-card"
    >
      {!isBare && (
        <div className="flex items-center justify-between border-line border-b">
          <AnchorTitle title={title} />
          {action}
        </div>
      )}
      {error !== undefined && (
        <TryAgainBar text={value ? '刷新失败，当前展示上次成功数据' : '加载失败'} onRetry={reload} />
      )}
      {children}
    </section>
  );
}

type LookProps = FigureOptions & { title: string; value: string; onClick(): void };

interface FigureGridProps<Answers> {
  figures: readonly DashboardFigure<Answers>[];
  of: Counted<Answers>;
  /** Missing for the user's own figures. */
  scope?: DashboardScope;
  Look: ComponentType<LookProps>;
  columns: 2 | 3;
}

/** A figure that is not loaded yet shows "--". A tap still opens its list. */
export function FigureGrid<Answers>({
  figures,
  of: { value: counted },
  scope,
  Look,
  columns,
}: FigureGridProps<Answers>) {
  function open([title, , type, { listTitle, daysUnvisited }]: DashboardFigure<Answers>) {
    const today = currentDay();
    const query = {
      // The list has the dates that the figure was counted for, also after midnight.
      ...(counted?.query ?? (scope && queryOfScope(scope, today))),
      ...(daysUnvisited && lastVisitPeriod(daysUnvisited, today)),
    };
    void push(StatisticsListPage, { type, title: listTitle ?? title, query });
  }
  return (
    <div className={`grid ${columns === 2 ? 'grid-cols-2 gap-10 p-12' : 'grid-cols-3 p-4'}`}>
      {figures.map(figure => {
        const [title, source, , options] = figure;
        const value =
          counted && (typeof source === 'function' ? source(counted.answers) : counted.answers[source]);
        return (
          <Look
            key={title}
            {...options}
            title={title}
            value={String(value ?? '--')}
            onClick={() => open(figure)}
          />
        );
      })}
    </div>
  );
}

/** The last card takes a whole row if it is alone there. */
export const MyFigureCard = ({ title, value, Icon, onClick }: LookProps) => (
  <button
    aria-label={`${title}，${value}`}
    onClick={onClick}
    className="pressable flex items-center gap-8 rounded-8 bg-linear-to-r from-brand-deep to-brand p-12 text-left text-white last:odd:col-span-2"
  >
    <span className="min-w-0 flex-1">
      <span className="block text-balance text-13">{title}</span>
      <b className="block truncate text-[20px] font-medium">{value}</b>
    </span>
    {Icon && <Icon className="size-30 shrink-0 opacity-80" />}
  </button>
);

/** A longer amount is written smaller, so that no digit is cut off. */
const LARGE_FIGURE_LETTERS = 9;

export const BriefTile = ({ title, value, Icon, onClick }: LookProps) => (
  <button
    aria-label={`${title}，${value}`}
    onClick={onClick}
    className="pressable flex flex-col items-center gap-4 px-2 py-12"
  >
    <span className="grid size-34 place-items-center rounded-8 bg-brand-soft text-brand">
      {Icon && <Icon className="size-20" />}
    </span>
    <b
      className={`break-all font-medium leading-[24px] ${value.length > LARGE_FIGURE_LETTERS ? 'text-13' : 'text-17'}`}
    >
      {value}
    </b>
    <span className="text-balance text-12 text-faint">{title}</span>
  </button>
);

const boxColours = {
  plain: 'bg-brand-soft text-brand',
  soon: 'bg-warning/12 text-warning',
  overdue: 'bg-danger/10 text-danger',
};

export const FigureBox = ({ title, value, Icon, urgency, onClick }: LookProps) => (
  <button
    aria-label={`${title}，${value}`}
    onClick={onClick}
    className={`pressable rounded-8 p-10 text-left ${boxColours[urgency ?? 'plain']}`}
  >
    <span className="block text-balance text-12 text-ink">{title}</span>
    <span className="mt-4 flex items-center justify-between gap-4">
      <b className="break-all text-17 font-medium">{value}</b>
      {Icon && <Icon className="size-20 shrink-0" />}
    </span>
  </button>
);
