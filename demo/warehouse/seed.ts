/*
 * Fills a store for an organisation with sample documents by saving and reviewing them through the
 * store itself. Opening stock comes first, then a few special cases, and then a loop over all
 * kinds that adds fresh applies and, for kinds that move stock, a run of orders together with the
 * documents they are made from. The number of a document drives its age, its people, its tags and
 * its related numbers, so dates move along with today. The order of the steps matters, because
 * outgoing goods are taken from what earlier steps brought in.
 */
import { daysAgo } from '../moments';
import { departmentId, type Organisation } from '../people/people';
import { perOrganisation, pick } from '../rows';
import { type DocumentKind, kinds } from './kinds';
import { customers, suppliers, tags } from './partners';
import { placeOf, usualPlaceIn, warehouses } from './places';
import { skuOf, skus } from './products';
import { exact } from './Stock';
import { type Document, type Draft, type DraftLine, type Keys, Store } from './Store';

/**
 * Keeps the date part alone. A negative number gives a day in the future, which expiry dates rely
 * on.
 */
const dayAgo = (days: number) => daysAgo(days).slice(0, 10);

/** The whole number of a sample document: "CK01-20260501-CGRK-1001". It is as long as a generated one. */
export function sampleNumber(end: string, warehouse = warehouses[0]!) {
  // The last two digits set the day, one less than their value: 1001 is from today and 1080 from
  // 79 days ago. `add` works out the document's day in the same way, so number and day agree
  // unless a day is passed in.
  const day = dayAgo(Number(end.slice(-2)) - 1);
  return `${warehouse.no}-${day.replaceAll('-', '')}-${end}`;
}

/**
 * The ranges used must not overlap, since a serial stands for one piece. P004 takes SN1001 to
 * SN1060 and P008 SN1101 to SN1106.
 */
const serialsFrom = (first: number, length: number) =>
  Array.from({ length }, (_, index) => `SN${first + index}`);

/** So much of a product, in its usual unit. */
function line(code: string, quantity: number, more: Partial<DraftLine> = {}): DraftLine {
  // `count` follows from the usual unit, so 50 boxes of P005 are 5000 pieces. `more` is spread
  // last and can replace any of this.
  const sku = skuOf(code);
  const unit = sku.units[0]!;
  return {
    sku,
    unit,
    quantity,
    count: exact(quantity * unit.rate),
    from: [],
    serials: [],
    kept: {},
    ...more,
  };
}

const at = (code: string) => ({ to: placeOf(code) });
/**
 * The default is a year less one day, in line with the rule that the day of production counts.
 * `made(200)` expires 164 days from now and `made(100)` 264 days from now, so batch QX01 runs out
 * before QX02.
 */
const made = (days: number, lifeDays = 364) => ({
  produceDay: dayAgo(days),
  expiryDay: dayAgo(days - lifeDays),
});

/** All of it lies in the first warehouse. Only B001 and P012 are touched by the seeded orders. */
const openingStock = () => [
  line('P001', 500, at('A-01')),
  line('P002', 30, { ...at('A-02'), batchNo: 'PC2401' }),
  line('P002', 50, { ...at('A-02'), batchNo: 'PC2402' }),
  line('P002', 20, { ...at('A-03'), batchNo: 'PC2403' }),
  line('P003', 12, { ...at('A-04'), batchNo: 'QX01', ...made(200) }),
  line('P003', 40, { ...at('A-04'), batchNo: 'QX02', ...made(100) }),
  line('P004', 60, { ...at('A-05'), serials: serialsFrom(1001, 60) }),
  line('P005', 50, at('A-01')),
  line('P005', 20, at('A-06')),
  line('P006', 80, at('A-07')),
  line('P007-M', 25, at('A-08')),
  line('P007-L', 40, at('A-08')),
  line('P008', 6, { ...at('A-09'), batchNo: 'DC01', ...made(90), serials: serialsFrom(1101, 6) }),
  line('P009', 36, { ...at('A-04'), ...made(85, 179) }),
  line('P011', 5, at('A-10')),
  line('P012', 2000, { ...at('A-01'), batchNo: 'TP01' }),
  line('B001', 9000, at('A-01')),
];

/**
 * One line each for plain goods, batches, batches with a shelf life, serials and packs.
 */
const everyKindOfGoods = () => [
  line('P001', 10),
  line('P002', 5),
  line('P003', 4),
  line('P004', 2),
  line('P005', 3),
];
/**
 * The last 200 SKUs are the bolts. Quantities run from 10 to 209, so that each line can be told
 * from the others.
 */
const twoHundredLines = () => skus.slice(-200).map((sku, index) => line(sku.code, 10 + index));

/**
 * The result goes in as `more` of a line. Being in `kept`, it overrides the default in the line's
 * reply that says no inspection is needed.
 */
const inspected = (
  inspectionCompleteStatusText: string,
  handlingSuggestion: string | null,
  rejectedOrderQuantity = 0,
) => ({
  kept: {
    isExemptInspection: false,
    inspectionCompleteStatusText,
    handlingSuggestion,
    rejectedOrderQuantity,
  },
});

/** The lines of the applies numbered 1001, 1002 and so on. No order has been made from them. */
function freshApplies(kind: DocumentKind): DraftLine[][] {
  // These become 1001 to 1004 of each kind of apply.
  const usual = [
    everyKindOfGoods(),
    [line('P001', 20)],
    [line('P008', 2)],
    [line('P006', 8), line('P007-L', 6), line('P009', 12), line('P010', 1)],
  ];
  // Adds 1005, the long one, and 1006, where the inspection has ended in three ways: partly
  // rejected, refused, and not finished.
  if (kind === kinds.purchaseApply)
    return [
      ...usual,
      twoHundredLines(),
      [
        line('P001', 10),
        line('P005', 10, inspected('已完成', '接收', 2)),
        line('P011', 10, inspected('已完成', '拒收')),
        line('P010', 10, inspected('未完成', null)),
      ],
    ];
  // Two applies want the same last five pieces, and one needs two batches.
  return kind.family === 'inbound'
    ? usual
    : [...usual, [line('P011', 5)], [line('P011', 5)], [line('P003', 20)]];
}

/** Whom and what an apply is for. */
function aboutOf(kind: DocumentKind, number: number): Keys {
  // Counts from 0 for 1001, so that the first apply has the first supplier.
  const supplier = pick(suppliers, number - 1001);
  const projectNo = `XM-${number}`;
  // Built from the same number throughout, so that the documents around an apply can be recognised
  // as belonging together.
  const related = { stockSaleOrderNo: `XSDD-${number}`, projectNo };
  const outsourced = {
    ...supplier,
    ...related,
    outsourcingProcessOrderId: `process-${number}`,
    outsourcingProcessOrderNo: `WTJG-${number}`,
  };
  switch (kind) {
    case kinds.purchaseApply:
      return {
        ...supplier,
        projectNo,
        orderNo: `XSDD-${number}`,
        purchaseOrderId: `purchase-${number}`,
        purchaseOrderNo: `CGDD-${number}`,
        arrivalNoteId: `arrival-${number}`,
        arrivalNoteNo: `DH-${number}`,
      };
    case kinds.saleApply:
      return {
        ...pick(customers, number - 1001),
        projectNo,
        crmSaleOrderId: `sale-${number}`,
        crmSaleOrderNo: `XSDD-${number}`,
      };
    case kinds.productionMaterialApply:
      return {
        ...related,
        productionDepartmentId: departmentId('生产部'),
        productionDepartmentName: '生产部',
        productionPlanId: `plan-${number}`,
        productionPlanNo: `SCJH-${number}`,
        productionWorkNo: `SCGD-${number}`,
      };
    case kinds.outsourcedProductionApply:
      return {
        ...outsourced,
        outsourcedArrivalNoteId: `arrival-${number}`,
        outsourcedArrivalNoteNo: `WWDH-${number}`,
      };
    case kinds.outsourcedReturnApply:
      return {
        ...outsourced,
        sourceId: `return-${number}`,
        outboundId: `issue-${number}`,
        outboundNo: `WWLLCK-${number}`,
        remarks: '加工余料退回',
      };
    case kinds.outsourcedMaterialApply:
      return {
        ...outsourced,
        outsourcedMaterialOrderId: `material-${number}`,
        outsourcedMaterialOrderNo: `WTFL-${number}`,
      };
    case kinds.allocationApply:
      return {};
    // For the remaining kinds, 0 as the type means that the other party is a supplier, as the id
    // and name beside it show.
    default:
      return { checkUnitType: 0, checkUnitId: supplier.supplierId, checkUnitName: supplier.supplierName };
  }
}

/**
 * Gives the numbers 1001 to 1012.
 */
const ORDERS_OF_EACH_KIND = 12;

function seededStore({ staff, number: organisation }: Organisation) {
  // The first organisation has its stock proposed. The others choose it by hand, and may issue more than was applied for.
  const store = new Store({ isAutoFilling: organisation === 0, allowsOverIssue: organisation !== 0 });

  /** Saves the document whose number ends in "PREFIX-number". Higher numbers are older. */
  function add(kind: DocumentKind, number: number, lines: DraftLine[], more: Partial<Draft> = {}) {
    // The last two digits, so 1101 is as recent as 1001.
    const age = number % 100;
    // Picks position 2, 10 or 18 of the staff, depending on the remainder by 3.
    const { id, name, department } = pick(staff, 2 + (number % 3) * 8);
    const { person, department: departmentKey, warehouses: pair } = kind.keys;
    const file = {
      fileType: 0,
      fileSize: '18.5 KB',
      uploadUserName: name,
      creatorId: id,
      creationTime: daysAgo(age),
    };
    // An order takes `about` from its source, so both name the same party. A document without a
    // source gets one made up, or none if it moves stock. `more` comes last and replaces whatever
    // it names, including the day.
    const document = store.save({
      kind,
      no: sampleNumber(`${kind.prefix}-${number}`, more.warehouse),
      day: dayAgo(age - 1),
      warehouse: warehouses[0]!,
      target: pair && warehouses[1],
      lines,
      about: more.source?.about ?? (kind.effect ? {} : aboutOf(kind, number)),
      kept: {
        [`${person}Id`]: id,
        [`${person}Name`]: name,
        [`${departmentKey}Id`]: departmentId(department),
        [`${departmentKey}Name`]: department,
        remark: pick(['', '请当天处理，先核对数量和外包装。', null], number),
        ...(!kind.effect && { sourceNo: `LY-${number}` }),
        ...(kind === kinds.allocationApply && { applyAllocationInDate: dayAgo(age - 3) }),
      },
      tagIds: tags.slice(0, pick([2, 0, 7, 1], age - 1)).map(tag => tag.id),
      files:
        age === 1
          ? [
              {
                ...file,
                id: `file-${kind.prefix}`,
                fileName: '送货单.svg',
                serverFileName: 'sample-送货单.svg',
              },
            ]
          : [],
      ...more,
    });
    // Set after saving, so that this time stands instead of any given during the save.
    document.creationTime = daysAgo(age - 1, '00:00');
    return document;
  }

  // The review comes first and its time is then moved back to that of the document, or else all
  // samples would seem to have been reviewed at the moment of seeding.
  function reviewed(document: Document) {
    store.review(document);
    document.reviewTime = document.creationTime;
    return document;
  }

  /** Lines with a place, and a batch where they need one, as an order of this kind has them. */
  const placed = ({ effect, keys }: DocumentKind, lines: DraftLine[]) =>
    lines.map(one => ({
      ...one,
      batchNo: one.sku.hasBatches ? 'TP01' : undefined,
      from: effect === 'in' ? [] : [placeOf('A-01')],
      to: { in: usualPlaceIn(warehouses[keys.warehouses ? 1 : 0]!), move: placeOf('A-11'), out: undefined }[
        effect!
      ],
    }));

  // Copies lines into ones for a following document. `source` comes after the spread, so it points
  // to the line copied and not to that line's own source. Quantity and count are scaled together
  // to keep their rate: a share of 0.5 turns 40 into 20.
  const linesFrom = ({ lines }: Document, share = 1) =>
    lines.map(source => ({
      ...source,
      source,
      quantity: source.quantity * share,
      count: source.count * share,
    }));

  // The goods come in as an apply and an order made from it, like any others, so the stock has
  // documents behind it. This precedes the loop, whose outgoing orders take B001 and P012 from
  // here.
  const openingApply = reviewed(add(kinds.otherInboundApply, 1080, openingStock()));
  reviewed(add(kinds.otherInboundOrder, 1080, linesFrom(openingApply), { source: openingApply }));

  // The third warehouse may ship more than it has: it has 5, and a customer wants 8.
  const spares = { warehouse: warehouses[2]! };
  const sparesApply = reviewed(add(kinds.otherInboundApply, 1081, [line('P010', 5, at('C-01'))], spares));
  reviewed(add(kinds.otherInboundOrder, 1081, linesFrom(sparesApply), { ...spares, source: sparesApply }));
  // No order follows, so the shortage is still there to be met.
  reviewed(add(kinds.saleApply, 1010, [line('P010', 8)], spares));

  // Today it has received 24 kinds of bolts, and has shipped some of them.
  const bolts = skus.slice(-24).map((sku, index) => line(sku.code, 500 + index * 50, at('C-01')));
  const boltsApply = reviewed(add(kinds.otherInboundApply, 1101, bolts, spares));
  reviewed(add(kinds.otherInboundOrder, 1101, linesFrom(boltsApply), { ...spares, source: boltsApply }));
  // These three came in with 1550, 1600 and 1650 pieces, so 350, 400 and 450 remain.
  const shipped = skus.slice(-3).map(sku => line(sku.code, 1200, { from: [placeOf('C-01')] }));
  const shippedApply = reviewed(add(kinds.otherOutboundApply, 1101, shipped, spares));
  reviewed(add(kinds.otherOutboundOrder, 1101, linesFrom(shippedApply), { ...spares, source: shippedApply }));

  const longApply = reviewed(add(kinds.purchaseApply, 1050, twoHundredLines()));
  // Left without a review, so that an order with 200 lines can still be edited.
  add(kinds.purchaseOrder, 1050, placed(kinds.purchaseOrder, linesFrom(longApply)), { source: longApply });

  /** The reviewed document that order `number` of a kind is made from. */
  function sourceFor({ source }: DocumentKind, number: number, lines: DraftLine[]): Document | undefined {
    if (!source) return;
    // Goes back to the very first document before making any, since each needs its source to
    // exist. Every step adds 20, which keeps these clear of the fresh applies: for order 1001 the
    // source is 1021, and the one before that, if the kind has one, 1041.
    const before = sourceFor(source.kind, number + 20, lines);
    // The first document in the chain gets the plain lines, and later ones get copies with places
    // and batches.
    const own = before ? placed(source.kind, linesFrom(before)) : lines;
    return reviewed(add(source.kind, number + 20, own, { source: before }));
  }

  for (const kind of Object.values(kinds)) {
    // Kinds without an effect on stock are the applies. They need no source and are done with at
    // `continue`.
    if (!kind.effect) {
      for (const [index, lines] of freshApplies(kind).entries()) reviewed(add(kind, 1001 + index, lines));
      // Where a kind has no review route, an apply waiting for review would be stuck, so the next
      // two are left out.
      if (!kind.routes.review) continue;
      // Not reviewed, and numbered after the fresh applies, which reach 1007 at most.
      add(kind, 1008, [line('P001', 8)]);
      add(kind, 1009, [line('P001', 9)], { day: dayAgo(120) });
      continue;
    }
    for (let number = 1001; number < 1001 + ORDERS_OF_EACH_KIND; number++) {
      const goods = [line('B001', 40), line('P012', 10)];
      const source = sourceFor(kind, number, goods);
      // Every other apply is served by half only. What was sent is always received whole.
      const share = number % 2 === 1 && kind !== kinds.allocationInbound ? 0.5 : 1;
      const lines = placed(kind, source ? linesFrom(source, share) : goods);
      // 1001 waits for its review, and that of 1003 is refused.
      const order = add(kind, number, lines, { source, ...(number === 1003 && { day: dayAgo(120) }) });
      if (number !== 1001 && number !== 1003) reviewed(order);
    }
  }
  // Puts low numbers first, which apart from the 1101 documents means the newest. Sorting is
  // stable, so documents of different kinds with the same number stay in the order in which they
  // were added.
  store.documents.sort((a, b) => a.no.slice(-4).localeCompare(b.no.slice(-4)));
  return store;
}

/** The documents and the stock of the asking organisation. They are made at its first request. */
export const storeOf = perOrganisation(seededStore);
