/*
 * Creates orders with their tasks and moves both through their states. An order is approved while
 * waiting, then started, perhaps paused and resumed, and at last ended. Steps check their
 * conditions through refuse before they write, so a refused call leaves the order or task as it
 * was. Orders and tasks are changed in place, while removals put a new list on the owner.
 */
import { daysAgo } from '../../moments';
import { refuse } from '../../warehouse/Store';
import { Approval, OrderState, TaskState } from '../codes';
import { reworkCraftOf } from '../crafts';
import type { Order, Plant, Task } from '../Plant';

/**
 * The required fields are those for which newOrder has no default. Any other field of an order may
 * be given too and wins over the default.
 */
type Given = Pick<Order, 'number' | 'craft' | 'quantity' | 'workshop' | 'manager'> & Partial<Order>;

/** A new order, not yet reviewed, with one task for each process. */
export function newOrder(given: Given): Order {
  const { number, rework, craft, manager } = given;
  // The first rework keeps the plain number and later ones get a suffix: for number 1005 the ids
  // are "rework-1005", then "rework-1005-R2".
  const name = rework && rework.round > 1 ? `${number}-R${rework.round}` : number;
  const order: Order = {
    id: `${rework ? 'rework' : 'order'}-${name}`,
    no: `${rework ? 'FGGD' : 'SCGD'}-${name}`,
    state: OrderState.waiting,
    approval: Approval.none,
    tasks: [],
    creationTime: daysAgo(0),
    plannedStart: daysAgo(0, '00:00'),
    plannedEnd: daysAgo(-7, '17:30'),
    files: [],
    ...given,
  };
  // Tasks point back to their order, so they are made once it exists. They replace any tasks that
  // were given. The manager stands as producer of each task.
  order.tasks = craft.processes.map(process => ({
    id: `${rework ? 'rework-task' : 'task'}-${name}-${process.number}`,
    no: `${rework ? 'FGRW' : 'SCRW'}-${name}-${process.number}`,
    order,
    process,
    state: TaskState.waiting,
    producer: manager,
  }));
  return order;
}

/** A new order that repairs pieces of another one. It takes the number of that order. */
export function newReworkOrder({ orders }: Plant, source: Order, quantity: number) {
  const { number, workshop, manager, sale, craft } = source;
  // The highest round among orders of the same number decides, and an ordinary order counts as 0:
  // rounds 0, 1 and 2 lead to 3. As reworks share the number, a rework of a rework continues the
  // same count. The new order is not added to the plant here, so the caller must do that before
  // asking for another round.
  const rounds = orders.map(order => (order.number === number ? (order.rework?.round ?? 0) : 0));
  const rework = { source, round: Math.max(0, ...rounds) + 1 };
  return newOrder({ number, workshop, manager, sale, quantity, rework, craft: reworkCraftOf(craft) });
}

/**
 * Checks nothing itself, so callers must make sure the order may end. Tasks are picked by the
 * numeric order of TaskState: those below done take the order's outcome and end time, the others
 * keep their own.
 */
export function endOrder(order: Order, state: typeof OrderState.done | typeof OrderState.stopped) {
  order.state = state;
  order.endTime = daysAgo(0);
  for (const task of order.tasks.filter(task => task.state < TaskState.done)) {
    task.state = state === OrderState.done ? TaskState.done : TaskState.stopped;
    task.endTime = order.endTime;
  }
}

export function checkRunning(order: Order, deed: string) {
  if (order.state !== OrderState.running) refuse(`工单${order.no}不在进行中，不能${deed}`);
}

export const orderSteps = {
  approve(order: Order) {
    if (order.approval !== Approval.none) refuse(`工单${order.no}已提交审核，请勿重复提交`);
    // The flaw is itself the text of the refusal. It also keeps the order from starting, because
    // start needs an approval.
    if (order.flaw) refuse(order.flaw);
    order.approval = Approval.given;
  },
  're-approve'(order: Order) {
    if (order.approval !== Approval.given) refuse(`工单${order.no}未审核，不能反审`);
    // No step here leads back to waiting, so an order that was once started keeps its approval.
    if (order.state !== OrderState.waiting) refuse(`工单${order.no}已开始，不能反审`);
    order.approval = Approval.none;
  },
  start(order: Order) {
    if (order.approval !== Approval.given) refuse(`工单${order.no}未审核，不能开始`);
    if (order.state !== OrderState.waiting) refuse(`工单${order.no}已开始`);
    order.state = OrderState.running;
    // The work is counted from an hour ago, so that a report made at once has working hours.
    order.startTime = daysAgo(1 / 24);
  },
  // Tasks keep their state during a pause, but no further one can start, because taskSteps.start
  // asks for a running order.
  pause(order: Order) {
    checkRunning(order, '暂停');
    order.state = OrderState.paused;
  },
  resume(order: Order) {
    if (order.state !== OrderState.paused) refuse(`工单${order.no}未暂停`);
    order.state = OrderState.running;
  },
  terminate(order: Order) {
    // A paused order may be ended as well, so checkRunning is asked only for the other states and
    // refuses waiting and ended orders.
    if (order.state !== OrderState.paused) checkRunning(order, '终止');
    endOrder(order, OrderState.stopped);
  },
};

export function removeOrder(plant: Plant, order: Order) {
  if (order.approval !== Approval.none) refuse(`工单${order.no}已提交审核，不能删除`);
  plant.orders = plant.orders.filter(one => one !== order);
}

export const taskSteps = {
  start(task: Task) {
    checkRunning(task.order, '开始任务');
    if (task.state !== TaskState.waiting) refuse(`任务${task.no}已开始`);
    task.state = TaskState.running;
    task.startTime = daysAgo(0);
  },
  complete(task: Task) {
    if (task.state !== TaskState.running) refuse(`任务${task.no}不在进行中，不能完成`);
    task.state = TaskState.done;
    task.endTime = daysAgo(0);
  },
  delete(task: Task) {
    // The task leaves the order's list, so progress figures count its process as less given out.
    if (task.state !== TaskState.waiting) refuse(`任务${task.no}已开始，不能删除`);
    task.order.tasks = task.order.tasks.filter(one => one !== task);
  },
};
