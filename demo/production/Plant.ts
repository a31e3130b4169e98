import type { Person } from '../people/people';
import type { Sku, Unit } from '../warehouse/products';
import { type Document, type Keys, refuse, type Store } from '../warehouse/Store';
import type { Craft, Material, Output, Process } from './crafts';
import type { MaterialKind } from './materialDocuments';
import type { ReportKind } from './reports/kinds';
import type { Workshop } from './workshops';

/** The production of one organisation. In each list the newest comes first. */
export interface Plant {
  /** The warehouse of the same organisation. */
  store: Store;
  staff: Person[];
  workshops: Workshop[];
  /** Both quantity settings. True: more than planned may be reported, and an order has only one report. */
  allowsExceeding: boolean;
  orders: Order[];
  /** Process reports have a `task`, work-order reports have none. */
  reports: Report[];
  inspections: Inspection[];
  materialDocuments: MaterialDocument[];
}

/** A production order, or with `rework` a rework order. */
export interface Order {
  id: string;
  no: string;
  /** Its plan, project and batch are named after it. */
  number: number;
  craft: Craft;
  /** Of the main product. */
  quantity: number;
  state: number;
  approval: number;
  workshop: Workshop;
  manager: Person;
  sale?: { id: string; no: string };
  rework?: { source: Order; round: number };
  tasks: Task[];
  creationTime: string;
  plannedStart: string;
  plannedEnd: string;
  startTime?: string;
  endTime?: string;
  termination?: { by: Person; reason: string | null };
  /** Why its review is refused. */
  flaw?: string;
  /** Its process reports are not confirmed by hand. */
  skipsConfirmation?: boolean;
  files: Keys[];
}

export interface Task {
  id: string;
  no: string;
  order: Order;
  process: Process;
  state: number;
  producer?: Person;
  startTime?: string;
  endTime?: string;
}

export interface Report {
  id: string;
  no: string;
  kind: ReportKind;
  order: Order;
  task?: Task;
  /** "2026-05-01" */
  day: string;
  quantity: number;
  approval: number;
  outputs: ReportedOutput[];
  usages: Usage[];
  /** The warehouse document that takes the back-flushed materials. It has the report's id. */
  backFlush?: Document;
  /** The delivery rows of the confirmation. */
  deliveries: Keys[];
  /** Values that are only stored and sent back: the producer, times, defects, the remark. */
  kept: Keys;
  files: Keys[];
  created: Signature;
  edited?: Signature;
  confirmed?: Signature;
}

interface Signature {
  by: Person;
  time: string;
}

export interface ReportedOutput {
  output: Output;
  quantity: number;
  good: number;
  rework: number;
  scrap: number;
  serials: { sequenceNo: string; produceProductType: number }[];
  /** The production date and the capacity figures. */
  kept: Keys;
}

/** How much of a material a report has used, in the material's own unit. */
export interface Usage {
  material: Material;
  standard: number;
  actual: number;
  serials: string[];
}

export interface Inspection {
  id: string;
  no: string;
  /** 1 of the first piece, 2 of a process, 3 of the finished goods. */
  type: number;
  order: Order;
  task?: Task;
  quantity: number;
  /** How many pieces are reworked if it fails. */
  reworkQuantity: number;
  applied: Signature;
  result: number;
  /** The inspector, the time and the report file. */
  kept: Keys;
}

export interface MaterialDocument {
  id: string;
  no: string;
  kind: MaterialKind;
  order: Order;
  day: string;
  approval: number;
  isFinished: boolean;
  /** 0 the planned materials, 1 more of them. */
  materialType: number;
  manager: Person;
  /** The apply that an order was made from. */
  source?: MaterialDocument;
  /** The warehouse's order that has sent the goods. */
  issue?: Document;
  lines: MaterialLine[];
  files: Keys[];
}

export interface MaterialLine {
  sku: Sku;
  unit: Unit;
  quantity: number;
  batchNo?: string;
  produceDay?: string;
  serials: string[];
}

export const typeOf = (order: Order) => (order.rework ? 1 : 0);

export const tasksOf = (plant: Plant) => plant.orders.flatMap(order => order.tasks);

/** The row with this id, or a refusal that names what is missing. */
export const find = <Row extends { id: string }>(rows: Row[], id: unknown, name: string) =>
  rows.find(row => row.id === id) ?? refuse(`${name}不存在或已被删除`);
