import { type Sku, skuOf, type Unit } from '../warehouse/products';
import { exact } from '../warehouse/Stock';

/** What an order makes. Type 0 is the main product, 1 a joint product, 2 a by-product. */
export interface Output {
  sku: Sku;
  type: number;
  /** In percent of the main product. -1: any amount. */
  ratio: number;
}

export interface Material {
  sku: Sku;
  unit: Unit;
  /** For one piece, in `unit`. */
  perPiece: number;
  /** In percent. */
  lossRate: number;
  fixedLoss: number;
  /** True: the report takes it from the warehouse. False: it was fetched before the work. */
  isBackFlushed: boolean;
  /** The report need not name the place that it is taken from. */
  needsNoPlace?: boolean;
}

/** A kind of work. Several crafts can have it. */
export interface Operation {
  code: string;
  name: string;
  machine?: string;
  defects: [code: string | null, name: string][];
  /** The unit for wages. `ratio` of these units are one piece. */
  pieceRate?: { unit: Unit; ratio: number };
}

/** One step of a craft. */
export interface Process extends Operation {
  id: string;
  number: number;
  materials: Material[];
}

/** How a product is made, and by which rules it is reported. */
export interface Craft {
  code: string;
  name: string;
  outputs: Output[];
  processes: Process[];
  /** 1: materials are deducted by the work-order report, 2: by the process report. */
  deductionMethod: number;
  /** 2 adds the losses to the usage. */
  materialIssueLimit: number;
  /** 1: the confirmation delivers the goods, 2: a delivery apply does. */
  deliveryMethod: number;
  /** False: the worker chooses the materials. */
  isStandard: boolean;
}

export const operations = {
  grinding: {
    code: 'GX01',
    name: '螺纹磨削',
    machine: '数控螺纹磨床 SK7432',
    defects: [
      ['BL01', '导程超差'],
      ['BL02', '表面烧伤'],
    ],
    pieceRate: { unit: skuOf('P012').basicUnit, ratio: 1.5 },
  },
  turning: {
    code: 'GX02',
    name: '数控车削',
    machine: '数控车床 CK6150',
    defects: [
      ['BL03', '尺寸超差'],
      [null, '磕碰划伤'],
    ],
  },
  assembly: { code: 'GX03', name: '装配', defects: [] },
  cutting: { code: 'GX04', name: '激光下料', machine: '光纤激光切割机 3015', defects: [] },
  repair: { code: 'GX05', name: '返修', defects: [] },
} satisfies Record<string, Operation>;

const makes = (code: string, type = 0, ratio = 100): Output => ({ sku: skuOf(code), type, ratio });

function uses(code: string, perPiece: number, more: Partial<Material> = {}): Material {
  const sku = skuOf(code);
  return { sku, unit: sku.units[0]!, perPiece, lossRate: 0, fixedLoss: 0, isBackFlushed: false, ...more };
}

const backFlushes = (code: string, perPiece: number, more: Partial<Material> = {}) =>
  uses(code, perPiece, { ...more, isBackFlushed: true });

const bolts = (length: number) =>
  Array.from({ length }, (_, index) => uses(`B${String(index + 2).padStart(3, '0')}`, 1 + (index % 4)));

const craft = (
  code: string,
  name: string,
  outputs: Output[],
  steps: [Operation, ...Material[]][],
  rules: Partial<Craft> = {},
): Craft => ({
  code,
  name,
  outputs,
  processes: steps.map(([operation, ...materials], index) => ({
    ...operation,
    id: `process-${code}-${index + 1}`,
    number: index + 1,
    materials,
  })),
  deductionMethod: 2,
  materialIssueLimit: 1,
  deliveryMethod: 1,
  isStandard: true,
  ...rules,
});

const { grinding, turning, assembly, cutting, repair } = operations;
const coupling = [makes('P011')];
const byOrderReport = { deductionMethod: 1 };
/** One SKU on three lines of the bill. */
const sameBolts = [backFlushes('B001', 10), backFlushes('B001', 6), uses('B001', 3)];

export const crafts = {
  ballScrew: craft(
    'GY01',
    '滚珠丝杠精密磨削工艺',
    [makes('P010')],
    [[grinding, backFlushes('P006', 0.5, { lossRate: 4 }), backFlushes('P003', 0.05), uses('P001', 2)]],
    { materialIssueLimit: 2 },
  ),
  battery: craft(
    'GY02',
    '电池组装配工艺',
    [makes('P008')],
    [[assembly, backFlushes('P004', 1), backFlushes('P005', 0.08)]],
    { ...byOrderReport, materialIssueLimit: 0 },
  ),
  plain: craft(
    'GY03',
    '联轴器加工工艺',
    coupling,
    [
      [turning, uses('P012', 0.5)],
      [assembly, uses('B001', 2)],
    ],
    {
      deliveryMethod: 2,
    },
  ),
  backFlushing: craft('GY04', '联轴器倒扣料工艺', coupling, [
    [turning, backFlushes('B001', 2, { needsNoPlace: true }), backFlushes('P012', 0.5), uses('P001', 1)],
    [assembly],
  ]),
  withByProducts: craft(
    'GY05',
    '板材套裁与余料回收工艺（含联产品、副产品）',
    [makes('P011'), makes('P001', 1, 50), makes('B002', 2, -1)],
    [[cutting, uses('P002', 0.1, { lossRate: 5, fixedLoss: 1 })]],
    { ...byOrderReport, materialIssueLimit: 2 },
  ),
  custom: craft('GY06', '非标定制工艺', coupling, [[turning, backFlushes('B001', 2), ...bolts(12)]], {
    isStandard: false,
  }),
  withMotor: craft(
    'GY07',
    '驱动单元装配工艺',
    [makes('P010')],
    [[assembly, uses('P004', 1), uses('P005', 0.08)]],
  ),
  withMotorByOrder: craft(
    'GY08',
    '驱动单元整单装配工艺',
    [makes('P010')],
    [[assembly, backFlushes('B001', 2), backFlushes('P012', 0.5), uses('P004', 1)]],
    byOrderReport,
  ),
  long: craft('GY09', '机架总装工艺', coupling, [[assembly, ...bolts(50)]]),
  longByOrder: craft('GY10', '机架整单总装工艺', coupling, [[assembly, ...bolts(50)]], byOrderReport),
  sameBolts: craft('GY11', '护罩装配工艺', coupling, [[assembly, ...sameBolts]]),
  sameBoltsByOrder: craft('GY12', '护罩整单装配工艺', coupling, [[assembly, ...sameBolts]], byOrderReport),
};

/** How the main product of a craft is repaired. */
export const reworkCraftOf = ({ code, outputs }: Craft) =>
  craft(`${code}F`, '返修工艺', outputs.slice(0, 1), [[repair, uses('B002', 2)]]);

export const materialsOf = ({ processes }: Craft) => processes.flatMap(process => process.materials);

export const processOf = ({ processes }: Craft, material: Material) =>
  processes.find(process => process.materials.includes(material))!;

/** How much of an output comes with so many main products. */
export const shareOf = ({ ratio }: Output, quantity: number) => exact((quantity * Math.max(0, ratio)) / 100);

/** The usage for so many pieces, with all losses. */
export const mostUsed = ({ perPiece, lossRate, fixedLoss }: Material, quantity: number) =>
  exact(quantity * perPiece * (1 + lossRate / 100) + fixedLoss);
