/*
 * Shows one production order as a head above the list of its tasks, and starts reports and other
 * order actions from there. Order, products and progress are three separate loads, and each
 * refresh of the task list reloads them too. The head travels to the list through its `args`, so
 * that it scrolls with the rows; until the tasks are loaded the page draws it itself. The chosen
 * task state lives in the page, filters the list and is shared by both copies of the task bar.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { showDateTime } from '#/core/format/dates';
import { useStore } from '#/core/Store';
import type { Action } from '#/kit/actions/Action';
import { EnumActionHandler, type EnumOption } from '#/kit/choices/EnumActionHandler';
import { useActions } from '#/kit/detail/useActions';
import { ListRows } from '#/kit/list/ListRows';
import { useList } from '#/kit/list/useList';
import { busyHere } from '#/kit/load/busyHere';
import { TryAgainBar } from '#/kit/load/TryAgain';
import { useLoad } from '#/kit/load/useLoad';
import { StatusPill } from '#/kit/status/StatusPill';
import { ProductionWorkOrderDetailPage } from '#/modules/production/pages';
import { ORDER_DONE, ORDER_TERMINATED } from '#/modules/production/shared/codes';
import { isOverdue } from '#/modules/production/shared/isOverdue';
import { usePageLoad } from '#/modules/production/shared/PageLoad';
import { Link, ProductRow } from '#/modules/production/shared/ProductRow';
import type { TaskItem } from '#/modules/production/tasks/records/tasks';
import { TASK_STATES, tasksToReport } from '#/modules/production/tasks/taskLists';
import { push, usePage } from '#/stack';
import { ListItemActions } from '#/ui/buttons/ListItemActions';
import { TextButton } from '#/ui/buttons/TextButton';
import { showPopupWindow } from '#/ui/overlays/PopupMenu';
import { Card } from '#/ui/page/Card';
import { ExpandableSection } from '#/ui/page/ExpandableSection';
import { FoldArrow } from '#/ui/page/FoldArrow';
import { Screen } from '#/ui/page/Screen';
import { CircleProgressList } from '#/ui/progress/CircleProgressList';
import { Line } from '#/ui/rows/Line';
import { reportLoadedOrder } from './openOrderReport';
import { orderActions, productionKind } from './orderActions';
import { productRowOf } from './productRowOf';
import type { ProductionWorkOrderDetailResponseModel as Order } from './records/orders';
import { loadProductsOfOrder, loadProgressOfOrder, loadWorkOrder } from './requests';
import { reportedRings } from './rules/progress';

interface Args {
  id: string;
  no: string;
}

/** One order with its products, its progress and its tasks. Workers begin their reports here. */
export default function ProductionReportScanPage({ id, no }: Args) {
  const order = useLoad(signal => loadWorkOrder(id, signal));
  const products = usePageLoad(signal => loadProductsOfOrder(id, signal));
  // Its error is not looked at below: without a value there are no rings, and the whole progress
  // card is left out.
  const progress = usePageLoad(signal => loadProgressOfOrder(id, signal), { quiet: true });
  // Leaves the tasks out on purpose of order: the effect below calls this when the tasks refresh,
  // and refreshing them here again could go round in circles.
  const reload = (options?: { quiet: boolean }) =>
    Promise.all([order.reload(options), products.reload(options), progress.reread()]);
  const act = useActions(order.reread);

  // Undefined means all states, and then `completeStatus` in the filter is undefined as well.
  const [state, setState] = useState<EnumOption>();
  const tasks = useList(
    tasksToReport,
    { productionWorkOrderId: id },
    { filter: { completeStatus: state?.value } },
  );
  const { isLoaded, loading, total } = useStore(tasks);
  // The bar for failed loads has to fetch everything again, so the tasks are added here.
  const retry = (options?: { quiet: boolean }) => Promise.all([reload(options), tasks.retry(options)]);
  // When the bar above the tasks scrolls out of sight, a copy of it stays at the top.
  const [isBarPinned, setIsBarPinned] = useState(false);
  // Marks where the bar sits in the head. It stays mounted while the copy is pinned, because its
  // position is still measured to know when to unpin.
  const barPlace = useRef<HTMLDivElement>(null);
  // The state at the effect's last run. It tells a refresh after a new choice from a refresh with
  // the same tasks.
  const shownState = useRef(state);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each refresh
  useEffect(() => {
    // While `isLoaded` is false nothing is reloaded, since the three loads above start by
    // themselves when the page opens.
    if (isLoaded && loading === 'refresh') {
      void reload();
      // A refreshed list goes to its top, and there the chosen tasks are out of sight.
      if (state !== shownState.current) barPlace.current?.scrollIntoView();
    }
    // Has to follow the comparison above. `state` is no dependency, so after a choice this keeps
    // the old state until `isLoaded` or `loading` changes.
    shownState.current = state;
  }, [isLoaded, loading]);

  // With the box at 50, a bar at 49 is pinned and a bar at 50 is not. Without a bar the box is
  // compared with itself, which gives false.
  const pinBar = (box: Element) => setIsBarPinned(topOf(barPlace.current ?? box) < topOf(box));
  // One element used in two places. Each copy mounts with its own ref, so the popup opens at the
  // bar that was tapped, while the choice is shared.
  const bar = <TaskBar total={isLoaded ? (total ?? 0) : undefined} state={state} onChoose={setState} />;
  const { rings, mean } = reportedRings(progress.value ?? []);
  // Drawn in one of two places, by the page or by the list, depending on `isLoaded`. The original
  // bar turns invisible but keeps its height, so the rows don't jump when the copy appears.
  const head = (
    <>
      <Card>
        <div className="-my-12">
          <ExpandableSection title="工单信息">
            <OrderLines order={order.value} args={{ id, no }} act={act} />
            {products.value?.map((product, index) => (
              <ProductRow key={index} {...productRowOf(product)} />
            ))}
          </ExpandableSection>
        </div>
        {/* After a failed load the state may be old. */}
        {order.value && order.error === undefined && <OrderButtons order={order.value} act={act} />}
      </Card>
      {rings.length > 0 && (
        <Card>
          <div className="-my-12">
            <ExpandableSection title="生产进度" percentage={mean}>
              <CircleProgressList items={rings} />
            </ExpandableSection>
          </div>
        </Card>
      )}
      <div ref={barPlace} className={isBarPinned ? 'invisible' : ''}>
        {bar}
      </div>
    </>
  );

  // Scroll events of inner elements don't bubble, so the box listens in the capture phase to hear
  // the list scroll. Once the tasks are loaded, `contents` takes the wrapper out of the layout;
  // before that the wrapper does the scrolling.
  return (
    <Screen title="生产报工">
      {(order.error ?? products.error) !== undefined && <TryAgainBar onRetry={retry} />}
      <div
        className="relative flex min-h-0 flex-1 flex-col"
        onScrollCapture={event => pinBar(event.currentTarget)}
      >
        {isBarPinned && <div className="absolute inset-x-0 top-0 z-1 bg-page">{bar}</div>}
        {/* The order is shown also while its tasks are missing. */}
        <div className={isLoaded ? 'contents' : 'overflow-y-auto pt-10'}>
          {!isLoaded && head}
          <ListRows<TaskItem, ListArgs>
            definition={{ ...tasksToReport, Head }}
            args={{ productionWorkOrderId: id, head }}
            list={tasks}
          />
        </div>
      </div>
    </Screen>
  );
}

/**
 * Measured from the viewport, so two elements can be compared however far the list is scrolled.
 */
const topOf = (element: Element) => element.getBoundingClientRect().top;

/**
 * `head` is optional because `useList` gets these args without it; only `ListRows` needs it.
 */
type ListArgs = { productionWorkOrderId: string; head?: ReactNode };

/**
 * Stays outside the page component: a new function on each render would be a new component to
 * React, which would remount the head and lose the state of its sections.
 */
const Head = ({ args }: { args: ListArgs }) => args.head;

type Act = (action: Action) => Promise<void>;

/** Until the order is loaded, only its number is known. */
function OrderLines({ order, args, act }: { order: Order | undefined; args: Args; act: Act }) {
  // The defaults replace undefined only, which covers both an order that isn't loaded and a time
  // that is absent. An unknown status equals neither end state, so such an order counts as not
  // ended.
  const { workOrderStatus, expectedStartTime = null, expectedEndTime = null } = order ?? {};
  const { close } = usePage<'refresh'>();
  async function showDetail() {
    let isGone = false;
    const answer = await push(ProductionWorkOrderDetailPage, {
      ...args,
      // The detail page calls this before it closes, so the flag is read only after `push` has
      // settled.
      onGone: () => (isGone = true),
    });
    // An order that is gone can't be shown here either, so this page closes too and passes on
    // 'refresh'. Otherwise the detail page's answer becomes the result of the action.
    return isGone ? close('refresh') : answer;
  }
  // Runs as an action, so its answer is handled by `act` just like that of the order's buttons.
  const open = () => act({ label: '工单详情', run: showDetail });
  return (
    <div className="-mt-6 border-line border-b pb-10 last:border-b-0">
      <Line label="工单编号">
        <span className="flex flex-wrap items-center gap-x-8">
          <Link open={open}>{order?.no ?? args.no}</Link>
          {order?.workOrderStatusText && <StatusPill module="mes" name="workOrderStatus" of={order} />}
        </span>
      </Line>
      <Line label="关联项目">
        {order?.projectNo || '--'}
        {isOverdue(
          expectedEndTime,
          workOrderStatus === ORDER_DONE || workOrderStatus === ORDER_TERMINATED,
        ) && (
          <span className="ml-8 inline-block rounded-4 border bg-danger/10 px-5 text-11 text-danger">
            已逾期
          </span>
        )}
      </Line>
      <Line label="关联订单">{order?.saleOrderNo || null}</Line>
      <Line label="计划时间">
        <span className="inline-block">{showDateTime(expectedStartTime) ?? '--'}～</span>
        <span className="inline-block">{showDateTime(expectedEndTime) ?? '--'}</span>
      </Line>
    </div>
  );
}

function OrderButtons({ order, act }: { order: Order; act: Act }) {
  // Replaces the kind's own `report` by one that starts from the order already on this page.
  const kind = { ...productionKind, report: () => reportLoadedOrder(order) };
  const state = {
    id: order.id,
    approvalStatus: order.approvalStatus ?? 0,
    workOrderStatus: order.workOrderStatus ?? 0,
  };
  // Only `run` is swapped, and the untouched action is handed to `act`; passing the wrapped one
  // would make it call itself.
  return (
    <ListItemActions
      actions={orderActions(kind, state).map(action => ({ ...action, run: () => act(action) }))}
    />
  );
}

interface TaskBarProps {
  /** Undefined until the tasks are loaded. */
  total: number | undefined;
  /** Undefined for all states. */
  state: EnumOption | undefined;
  /**
   * Gets undefined when 全部 is chosen.
   */
  onChoose(state: EnumOption | undefined): void;
}

function TaskBar({ total, state, onChoose }: TaskBarProps) {
  const bar = useRef<HTMLDivElement>(null);
  async function choose() {
    const states = await busyHere(EnumActionHandler.getTypeEnum(TASK_STATES));
    // The bar may have been unmounted while the states were loading, and then the popup has
    // nothing to open at.
    if (!states || !bar.current) return;
    // Row 0 is 全部. No chosen state gives -1 + 1 = 0, and the second state gives 1 + 1 = 2.
    const selected = states.findIndex(({ value }) => value === state?.value) + 1;
    const index = await showPopupWindow(bar.current, ['全部', ...states.map(({ label }) => label)], selected);
    // Undoes the shift: row 2 is `states[1]`, and row 0 reads `states[-1]`, which is undefined and
    // so means all. An undefined index leaves the choice as it was.
    if (index !== undefined) onChoose(states[index - 1]);
  }
  return (
    <div ref={bar} className="flex items-center justify-between px-15">
      <h2 className="text-15 font-medium">工单任务{total !== undefined && `(${total})`}</h2>
      <TextButton onClick={choose}>
        {state?.label || '全部'}
        <FoldArrow isOpen={false} />
      </TextButton>
    </div>
  );
}
