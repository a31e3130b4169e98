import type { ReactNode } from 'react';
import { LoadedScroll } from '#/kit/load/LoadedScroll';
import { useLoad } from '#/kit/load/useLoad';
import { Card } from '#/ui/page/Card';

interface DashboardProps<Figures> {
  load(signal: AbortSignal): Promise<Figures>;
  children(figures: Figures): ReactNode;
}

/** A tab of figures. If a refresh fails, the old figures stay below a line that says so. */
export function Dashboard<Figures>({ load, children }: DashboardProps<Figures>) {
  const loaded = useLoad(load);
  return (
    <LoadedScroll of={loaded} retryLabel="重试">
      {figures => <div className="py-10">{children(figures)}</div>}
    </LoadedScroll>
  );
}

/** The first card of a tab, in the brand's colour. */
export const HeroCard = ({ children }: { children: ReactNode }) => (
  <section className="relative mx-12 mb-10 rounded-12 bg-brand-deep p-14 text-white">{children}</section>
);

export const FiguresCard = ({ title, children }: { title: string; children: ReactNode }) => (
  <Card>
    <h2 className="mb-10 flex items-center gap-6 text-15 font-medium">
      <i className="h-13 w-3 rounded-full bg-brand" />
      {title}
    </h2>
    {children}
  </Card>
);

/** Two tiles in each row. */
export const TileGrid = ({ children }: { children: ReactNode }) => (
  <div className="grid grid-cols-2 gap-8">{children}</div>
);
