import type { ReactNode } from 'react';
import type { EventName } from '../../core/XEvent';
import type { Page } from '../../stack';
import { Screen } from '../../ui/basics';
import type { Action } from '../actions/Action';
import { ActionBar } from '../actions/ActionBar';
import { Loaded } from '../load/Loaded';
import { useLoad } from '../load/useLoad';
import { useActions } from './useActions';

/** Everything that tells the page about one kind of record from another. `Args` are what it is opened with. */
export interface DetailDefinition<Subject, Args extends object> {
  title: string | ((args: Args) => string);
  load(args: Args, signal: AbortSignal): Promise<Subject>;
  refreshOn?: readonly EventName[];
  /** Cards, or tabs of them. `act` does what is offered within them. */
  Content(props: { of: Subject; args: Args; act(action: Action): Promise<void> }): ReactNode;
  /** The bar at the foot. */
  actions?(subject: Subject, args: Args): readonly Action[];
}

/** A page about one record. It answers "refresh" when something was done to it. */
export function detailPage<Subject, Args extends object>(
  definition: DetailDefinition<Subject, Args>,
): Page<Args, 'refresh'> {
  const { title, load, refreshOn, Content, actions } = definition;

  return function DetailPage(args) {
    const record = useLoad(signal => load(args, signal), { refreshOn });
    const act = useActions(record.reload);
    return (
      <Screen title={typeof title === 'string' ? title : title(args)}>
        <Loaded of={record}>
          {subject => (
            <>
              <Content of={subject} args={args} act={act} />
              <ActionBar actions={actions?.(subject, args)} act={act} />
            </>
          )}
        </Loaded>
      </Screen>
    );
  };
}
