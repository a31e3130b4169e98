import { type ReactNode, useEffect, useState } from 'react';
import { isClearRefusal } from '#/core/http/CallFailed';
import type { Action } from '#/kit/actions/Action';
import { ActionBar } from '#/kit/actions/ActionBar';
import { usePageLists } from '#/kit/list/usePageLists';
import { Loaded, reasonOf } from '#/kit/load/Loaded';
import { IsPageOld, OldContentBar, TryAgainBar } from '#/kit/load/TryAgain';
import { useLoad } from '#/kit/load/useLoad';
import type { Page } from '#/stack';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import type { Field } from './Field';
import { Fields } from './Fields';
import { useActions } from './useActions';

/**
 * A page about one record: how it is loaded, what is shown, and what can be done. `Args` are what it is opened with.
 * It shows either `Content`, or `tabs` under a `head`.
 */
type DetailDefinition<Subject, Args extends object> = {
  /** `subject` is undefined until the record is loaded. */
  title: string | ((args: Args, subject: Subject | undefined) => string);
  load(args: Args, signal: AbortSignal): Promise<Subject>;
  /** The buttons at the foot. */
  actions?(subject: Subject, args: Args): readonly Action[];
} & (
  | {
      /** Draws the record, in a box that scrolls. `act` does an action, for buttons inside the content. */
      Content(props: { of: Subject; args: Args; act(action: Action): Promise<void> }): ReactNode;
      tabs?: undefined;
    }
  | {
      /** For a record with lists. They load at the same time as the record, and are shown even if it fails to load. */
      tabs(args: Args, subject: Subject | undefined): readonly DetailTab<Subject, Args>[];
      /** The tab that is shown first, counted from 0. */
      startTab?(args: Args): number | undefined;
      /** A card above the tabs. */
      head?: { title(subject: Subject): ReactNode; fields: readonly Field<Subject>[] };
      Content?: undefined;
    }
);

/** A tab with `draw` waits for the record. A tab with `content` needs only the arguments: see `listTab`. */
type DetailTab<Subject, Args> =
  | { title: ReactNode; content: ReactNode }
  | {
      title: ReactNode;
      draw(subject: Subject, args: Args, act: (action: Action) => Promise<void>): ReactNode;
    };

/** Answers "refresh" if an action has changed the record, or a row of one of its lists. */
export function detailPage<Subject, Args extends object>(
  definition: DetailDefinition<Subject, Args>,
): Page<Args, 'refresh'> {
  const { title, load, Content, actions } = definition;

  return function DetailPage(args) {
    const record = useLoad(signal => load(args, signal));
    const act = useActions(record.reread);
    const lists = usePageLists();
    // Somebody else may have deleted the record. Its buttons go, and the list beneath loads again.
    const isRefused = isClearRefusal(record.error);
    useEffect(() => {
      if (isRefused) lists.onChange?.(Promise.resolve(true));
    }, [isRefused, lists]);
    const reload = async ({ quiet } = { quiet: false }) => lists.reread({ quiet });
    const isOld = record.value !== undefined && record.error !== undefined;
    const bar = (subject: Subject) =>
      !isRefused && <ActionBar actions={actions?.(subject, args)} act={act} />;
    return (
      <Screen title={typeof title === 'string' ? title : title(args, record.value)}>
        {isOld && <OldContentBar onRetry={reload} />}
        <IsPageOld value={isOld}>
          {Content ? (
            <Loaded of={record}>
              {subject => (
                <>
                  <div className="flex min-h-0 flex-1 flex-col overflow-y-auto">
                    <Content of={subject} args={args} act={act} />
                  </div>
                  {bar(subject)}
                </>
              )}
            </Loaded>
          ) : (
            <>
              <Tabs definition={definition} args={args} record={record} act={act} />
              {record.value !== undefined && bar(record.value)}
            </>
          )}
        </IsPageOld>
      </Screen>
    );
  };
}

interface TabsProps<Subject, Args extends object> {
  definition: Extract<DetailDefinition<Subject, Args>, { Content?: undefined }>;
  args: Args;
  record: ReturnType<typeof useLoad<Subject>>;
  act(action: Action): Promise<void>;
}

function Tabs<Subject, Args extends object>({ definition, args, record, act }: TabsProps<Subject, Args>) {
  const { head, tabs, startTab } = definition;
  const { value, error } = record;
  const shownTabs = tabs(args, value);
  const [selected, setSelected] = useState(startTab?.(args) ?? 0);
  // A tab with `draw` has its own button to try again.
  const needsRetry = value === undefined && error !== undefined && 'content' in (shownTabs[selected] ?? {});
  return (
    <>
      {needsRetry && <TryAgainBar text={reasonOf(error) ?? '详情加载失败'} onRetry={record.reload} />}
      {head && (
        // Hide the head while the keyboard is open, to leave room for the tab.
        <div className="shrink-0 [@media(max-height:450px)]:hidden">
          <Fields title={value === undefined ? '--' : head.title(value)} of={value} fields={head.fields} />
        </div>
      )}
      <TabPages
        start={selected}
        onChange={setSelected}
        tabs={shownTabs.map(tab =>
          'draw' in tab
            ? {
                ...tab,
                content: <Loaded of={record}>{subject => tab.draw(subject, args, act)}</Loaded>,
              }
            : tab,
        )}
      />
    </>
  );
}
