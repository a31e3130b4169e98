/*
 * Builds the production orders and their rework orders from bare numbers: the tables here decide
 * an order's craft, sale and state by its number. It works in two steps around the reports.
 * `addOrders` fills the plant and leaves every order that will be paused or ended running, and
 * `settleOrders` later gives those their final state. The other seeds find their orders through
 * `orderNumbered`, so they can only run after the first step.
 */
import { daysAgo } from '../../moments';
import { pick } from '../../rows';
import { Approval, OrderState, TaskState } from '../codes';
import { type Craft, crafts, reworkCraftOf } from '../crafts';
import { sampleFile } from '../keys';
import { endOrder, newOrder } from '../orders/lifeCycle';
import type { Order, Plant } from '../Plant';

/**
 * Both ends are included: 1001 to 1003 gives three numbers.
 */
export const range = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

export const orderNumbered = ({ orders }: Plant, no: string) => orders.find(order => order.no === no)!;

/** Most records belong to the organisation's first user. Orders with their own craft always do. */
export function personFor({ staff }: Plant, number: number) {
  const user = staff.find(({ id }) => id.startsWith('user-')) ?? staff[0]!;
  // From 1008 to 1999, every third number goes to somebody else: 1010 takes the first of the staff
  // and 1013 the one at index 8. `pick` starts again from the front if the staff is smaller.
  return number % 3 === 2 && number > 1007 && number < 2000 ? pick(staff, (number % 2) * 8) : user;
}

/** All other production orders have the plain craft. */
const craftsByNumber: Record<number, Craft> = {
  2001: crafts.ballScrew,
  2002: crafts.battery,
  1001: crafts.backFlushing,
  1002: crafts.withByProducts,
  1003: crafts.custom,
  1004: crafts.withMotor,
  1005: crafts.long,
  1006: crafts.withMotorByOrder,
  1007: crafts.longByOrder,
  1014: crafts.sameBolts,
  1015: crafts.sameBoltsByOrder,
};

/** The warehouse has documents for these orders, and names their sales orders. */
const soldNumbers = [...range(1001, 1007), ...range(1021, 1032)];

/** The numbers of the orders in each state. All others are not yet reviewed. */
const states = {
  SCGD: {
    running: [...range(1001, 1008), ...range(1021, 1026)],
    paused: [1027, 1028],
    done: [1029, 1030],
    stopped: [1031, 1032],
    underReview: [1010],
    underCounterReview: [1011],
    reviewed: range(1012, 1015),
  },
  FGGD: {
    running: range(1001, 1004),
    paused: [1005],
    done: [1006],
    stopped: [1007],
    underReview: [1010],
    underCounterReview: [1011],
    reviewed: range(1012, 1015),
  },
};

function isIn(order: Order, ...names: (keyof typeof states.SCGD)[]) {
  return names.some(name => states[order.rework ? 'FGGD' : 'SCGD'][name].includes(order.number));
}

/**
 * With a `source` this makes a rework order, which takes its craft and sale from that order and
 * not from the tables.
 */
function seededOrder(plant: Plant, number: number, source?: Order) {
  // Higher numbers are older: 1001 gets 2.25 days and 1032 gets 10. The order is created one day
  // before its planned start.
  const age = 2 + (number % 100) / 4;
  const manager = personFor(plant, number);
  const saleNumber = number > 2000 ? number - 1000 : number;
  const sale = soldNumbers.includes(saleNumber)
    ? { id: `sale-${saleNumber}`, no: `XSDD-${saleNumber}` }
    : undefined;
  // Workshops go round by number, so with three of them 1001 and 1004 share the first. The planned
  // end of 1023 passed two days ago, while all others have seven days left.
  const order = newOrder({
    number,
    manager,
    craft: source ? reworkCraftOf(source.craft) : (craftsByNumber[number] ?? crafts.plain),
    quantity: source ? 6 : number === 2002 ? 3 : 20,
    workshop: pick(plant.workshops, number > 2000 ? 0 : number - 1001),
    sale: source ? source.sale : sale,
    rework: source && { source, round: 1 },
    creationTime: daysAgo(age + 1),
    plannedStart: daysAgo(age, '08:00'),
    plannedEnd: daysAgo(number === 1023 ? 2 : -7, '17:30'),
    flaw: number === 1009 ? '该工单的BOM已停用，不能审核' : undefined,
    skipsConfirmation: source && number === 1004,
    files:
      number % 1000 === 1
        ? ['加工图纸.svg', '工艺卡.pdf'].map(name => sampleFile(name, 1, manager, daysAgo(age)))
        : [],
  });

  // The lists in `states` do not overlap. An order in none of them, such as 1009 or 2001, stays as
  // `newOrder` made it.
  if (isIn(order, 'underReview')) order.approval = Approval.asked;
  if (isIn(order, 'underCounterReview')) order.approval = Approval.beingUndone;
  if (isIn(order, 'reviewed')) order.approval = Approval.given;
  if (isIn(order, 'running', 'paused', 'done', 'stopped')) {
    Object.assign(order, {
      approval: Approval.given,
      state: OrderState.running,
      startTime: daysAgo(1, '08:00'),
    });
    // Only the first task has begun. In 1001 all have.
    for (const task of order.tasks.slice(0, number === 1001 ? undefined : 1))
      Object.assign(task, { state: TaskState.running, startTime: order.startTime });
  }
  // Tasks without a producer occur in both orders numbered 1004. A report on such a task falls
  // back to the order's manager.
  if (number === 1004 || isIn(order, 'reviewed')) for (const task of order.tasks) task.producer = undefined;
  return order;
}

/** Adds all orders. Those to be paused or ended are still running here, so that reports can be added first. */
export function addOrders(plant: Plant) {
  plant.orders = [2001, 2002, ...range(1001, 1032)].map(number => seededOrder(plant, number));
  // The sources go round through twelve orders: 1001 reworks 1021, 1012 reworks 1032, and 1013
  // starts again at 1021. They are looked up in `plant.orders`, so the list above must be assigned
  // first.
  for (const number of range(1001, 1019))
    plant.orders.push(
      seededOrder(plant, number, orderNumbered(plant, `SCGD-${1021 + ((number - 1001) % 12)}`)),
    );
}

export function settleOrders({ orders }: Plant) {
  for (const order of orders) {
    if (isIn(order, 'paused')) order.state = OrderState.paused;
    if (isIn(order, 'done')) endOrder(order, OrderState.done);
    // Only SCGD-1031, SCGD-1032 and FGGD-1007 get past this line.
    if (!isIn(order, 'stopped')) continue;
    endOrder(order, OrderState.stopped);
    order.termination = { by: order.manager, reason: '客户取消订单' };
  }
}
