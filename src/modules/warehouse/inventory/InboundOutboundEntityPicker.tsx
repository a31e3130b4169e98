import { useState } from 'react';
import { useDebounced } from '#/core/useDebounced';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { type Page, usePage } from '#/stack';
import { SearchField } from '#/ui/inputs/SearchField';
import { Tick } from '#/ui/inputs/Tick';
import { Panel, SheetBar } from '#/ui/overlays/Panel';
import { Empty } from '#/ui/page/Empty';
import type { LogChoice } from './rules/logFilter';

/** How long the search waits after the last typed character. */
const SEARCH_DELAY_MS = 350;

interface EntityPickerArgs {
  /** "仓库" or "库位". */
  what: string;
  current: readonly LogChoice[];
  load(text: string, signal: AbortSignal): Promise<readonly LogChoice[]>;
}

/** A sheet to search and tick warehouses or places. What is ticked stays ticked through all searches. */
export const InboundOutboundEntityPicker: Page<EntityPickerArgs, readonly LogChoice[]> = ({
  what,
  current,
  load,
}) => {
  const { close } = usePage<readonly LogChoice[]>();
  const [chosen, setChosen] = useState(current);
  const [typed, setTyped] = useState('');
  const [asked, setAsked] = useState('');
  const searchSoon = useDebounced(() => setAsked(typed.trim()), SEARCH_DELAY_MS);
  const found = useLoad(signal => load(asked, signal), { of: [asked] });

  const isChosen = (row: LogChoice) => chosen.some(({ id }) => id === row.id);
  const toggle = (row: LogChoice) =>
    setChosen(isChosen(row) ? chosen.filter(({ id }) => id !== row.id) : [...chosen, row]);

  const header = (
    <>
      <SheetBar title={`选择${what}`} ok="完成" onOk={() => close(chosen)} />
      <div className="flex px-15 py-10">
        <SearchField
          live
          hint={`搜索${what}名称或编码`}
          value={typed}
          onChange={setTyped}
          onSearch={searchSoon}
        />
      </div>
    </>
  );
  return (
    <Panel shape="sheet" label={`选择${what}`} header={header}>
      <div className="flex h-[50vh] flex-col overflow-y-auto">
        <Loaded of={found}>
          {rows => (
            <div>
              {rows.map(row => (
                <button
                  key={row.id}
                  aria-pressed={isChosen(row)}
                  className="flex min-h-48 w-full items-center gap-12 px-15 py-8 text-left text-15 active:bg-press"
                  onClick={() => toggle(row)}
                >
                  <span className="min-w-0 flex-1">{row.name}</span>
                  <Tick isOn={isChosen(row)} />
                </button>
              ))}
              {!rows.length && <Empty compact />}
            </div>
          )}
        </Loaded>
      </div>
    </Panel>
  );
};
