import type { ComponentType } from 'react';
import { type Page, push } from '#/stack';
import { AnchorTitle } from '#/ui/form/AnchorTitle';
import { useTap } from '#/ui/gestures/useTap';
import { isInCompany } from './isInCompany';

/** A tile opens its page. If the page needs arguments, or something must be loaded first, give `{ open }`. */
export type MenuTile = readonly [
  title: string,
  Icon: ComponentType<{ className?: string }>,
  target: Page<{}, unknown> | { open(): unknown },
];

interface MenuTilesProps {
  title?: string;
  tiles: readonly MenuTile[];
  columns: 3 | 4;
  /** The tiles open only for a user who belongs to a company. */
  needsCompany?: boolean;
}

/** A card of tiles. */
export const MenuTiles = ({ title, tiles, columns, needsCompany }: MenuTilesProps) => (
  <section className="mt-10 rounded-12 bg-card shadow-card">
    {title && <AnchorTitle title={title} />}
    <div className={`grid px-4 py-4 ${columns === 3 ? 'grid-cols-3 text-13' : 'grid-cols-4 text-12'}`}>
      {tiles.map(tile => (
        <Tile key={tile[0]} tile={tile} needsCompany={needsCompany} />
      ))}
    </div>
  </section>
);

function Tile({ tile: [title, Icon, target], needsCompany }: { tile: MenuTile; needsCompany?: boolean }) {
  const { tap } = useTap(() => {
    if (needsCompany && !isInCompany()) return;
    // Does not wait for the page: it may be left while its form is being sent.
    return 'open' in target ? target.open() : void push(target, {});
  });
  return (
    <button className="pressable flex flex-col items-center gap-8 py-12" onClick={tap}>
      <span className="grid size-48 place-items-center rounded-12 bg-brand-soft text-brand">
        <Icon className="size-26" />
      </span>
      <span className="max-w-96 text-balance">{title}</span>
    </button>
  );
}
