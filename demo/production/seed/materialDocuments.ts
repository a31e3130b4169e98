/*
 * Fills the plant's material documents with picking, delivery and return papers for the seeded
 * orders. Picking is derived from the documents in the plant's store, the other two from a fixed
 * range of numbers. The inner `add` puts each document into the plant and returns it, so that an
 * apply can become the `source` of the order made from it. The production orders must exist
 * before, because each document is tied to one by its number.
 */
import { daysAgo } from '../../moments';
import { kinds } from '../../warehouse/kinds';
import { skuOf } from '../../warehouse/products';
import type { Document } from '../../warehouse/Store';
import { Approval } from '../codes';
import { batchOf, sampleFile } from '../keys';
import { type MaterialKind, materialKinds } from '../materialDocuments';
import type { MaterialDocument, MaterialLine, Order, Plant } from '../Plant';
import { orderNumbered, personFor, range } from './orders';

const dayAgo = (days: number) => daysAgo(days).slice(0, 10);

function line(code: string, quantity: number, more: Partial<MaterialLine> = {}): MaterialLine {
  const sku = skuOf(code);
  return { sku, unit: sku.units[0]!, quantity, serials: [], ...more };
}

const linesOf = ({ lines }: Document) =>
  lines.map(({ sku, unit, quantity, batchNo, produceDay, serials }) => ({
    sku,
    unit,
    quantity,
    batchNo,
    produceDay,
    serials,
  }));

/** The applies that no order has been made from. Those that are not named here are reviewed. */
const freshApplies: Record<number, Partial<MaterialDocument>> = {
  1008: { approval: Approval.none },
  1009: { approval: Approval.none, day: dayAgo(120) },
  1010: { approval: Approval.asked },
};

export function addMaterialDocuments(plant: Plant) {
  function add(
    kind: MaterialKind,
    number: number,
    order: Order,
    lines: MaterialLine[],
    more: Partial<MaterialDocument> = {},
  ) {
    const manager = personFor(plant, number);
    // The last two digits give the age: 1001 is from today, 1012 is 11 days old and 1032 is 31.
    const day = dayAgo((number % 100) - 1);
    // `more` is spread last, so a caller can replace any of these defaults, such as the approval
    // or the day.
    const document: MaterialDocument = {
      id: `${kind.prefix.toLowerCase()}-${number}`,
      no: `${kind.prefix}-${number}`,
      kind,
      order,
      day,
      lines,
      manager,
      approval: Approval.given,
      isFinished: false,
      materialType: 0,
      files: number === 1001 ? [sampleFile('交接单.svg', kind.fileType, manager, daysAgo(0))] : [],
      ...more,
    };
    plant.materialDocuments.push(document);
    return document;
  }

  // Picking follows the warehouse's documents: its applies, and the orders that have sent the goods.
  const { pickingApply, pickingOrder, deliveryApply, deliveryOrder, returnApply, returnOrder } =
    materialKinds;
  for (const asked of plant.store.allOf(kinds.productionMaterialApply)) {
    const order = orderNumbered(plant, asked.about.productionWorkNo);
    const { number } = order;
    const materialType = number === 1032 ? 1 : 0;
    const source = add(pickingApply, number, order, linesOf(asked), {
      materialType,
      isFinished: number >= 1030 && number % 2 === 0,
    });
    // The first line's first follower stands for the whole apply. Without one, the apply stays
    // without a picking order.
    const issue = asked.lines[0]!.followers[0]?.document;
    if (!issue) continue;
    const approval = issue.isReviewed && number !== 1025 ? Approval.given : Approval.none;
    // Taking off 20 brings 1021 to 1032 down to 1001 to 1012, the numbers that the delivery and
    // return orders have too.
    add(pickingOrder, number - 20, order, linesOf(issue), { source, issue, approval, materialType });
  }
  for (const [number, more] of Object.entries(freshApplies))
    add(
      pickingApply,
      Number(number),
      orderNumbered(plant, 'SCGD-1008'),
      [line('B001', 40), line('P012', 10)],
      more,
    );

  // A share of 1 gives 4 and 2 pieces, a share of 0.5 gives 2 and 1. The line with serials is not
  // scaled, so its quantity stays equal to its two serial numbers.
  const returned = (share: number, number: number) => [
    line('B001', 4 * share),
    line('P012', 2 * share, { batchNo: 'TP01' }),
    ...(number === 1001
      ? [line('P008', 2, { batchNo: 'DC01', produceDay: dayAgo(90), serials: ['SN1191', 'SN1192'] })]
      : []),
  ];
  const delivered = (share: number, _: number, order: Order) => [
    line('P011', 4 * share, { batchNo: batchOf(order) }),
  ];
  for (const [applyKind, orderKind, goods] of [
    [deliveryApply, deliveryOrder, delivered],
    [returnApply, returnOrder, returned],
  ] as const)
    for (const number of range(1001, 1012)) {
      const order = orderNumbered(plant, `SCGD-${number + 20}`);
      if (number <= 1010) add(applyKind, number, order, goods(1, number, order), freshApplies[number]);
      // The apply behind order 1001 is 1021. By its number it is 20 days old, and so older than
      // the order, which is from today.
      const source = add(applyKind, number + 20, order, goods(1, number, order));
      // Every second order covers half of its apply.
      // 1001 waits for its review, the review of 1003 is refused, 1005 is under review.
      const approval =
        { 1001: Approval.none, 1003: Approval.none, 1005: Approval.asked }[number] ?? Approval.given;
      const lines = goods(number % 2 === 1 ? 0.5 : 1, number, order);
      add(orderKind, number, order, lines, {
        source,
        approval,
        ...(number === 1003 && { day: dayAgo(120) }),
      });
    }
  plant.materialDocuments.sort((a, b) => a.no.localeCompare(b.no));
}
