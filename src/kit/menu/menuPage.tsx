import type { Page } from '#/stack';
import { Screen } from '#/ui/page/Screen';
import { type MenuTile, MenuTiles } from './MenuTiles';

/** A menu: each list of tiles is one card. */
export function menuPage(title: string, ...cards: (readonly MenuTile[])[]): Page {
  return () => (
    <Screen title={title}>
      <div className="flex-1 overflow-y-auto px-12 pb-20">
        {cards.map((tiles, index) => (
          <MenuTiles key={index} tiles={tiles} columns={3} />
        ))}
      </div>
    </Screen>
  );
}
