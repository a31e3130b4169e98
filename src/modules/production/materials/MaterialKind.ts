import type { Field } from '#/kit/detail/Field';
import type { Page } from '#/stack';
import type {
  MaterialDocumentItem,
  MesStorageDetailProduct,
  MesStorageDetailResponseModel,
} from './records/materialDocuments';
import type { MaterialStep } from './rules/materialSteps';

/** What differs between the six material documents. */
export interface MaterialKind {
  title: string;
  /** An apply has `applyNo` and tabs for how far it is done. The other documents have `no`. */
  isApply: boolean;
  /** It takes materials out of the warehouse. Its card then begins with the type of issue and the handler. */
  isIssue?: true;
  Detail: Page<{ id: string }, unknown>;
  /** The start of all its paths. */
  service: string;
  /** The rest of each path. `load` has "{id}" in it. */
  paths: { list: string; load: string } & Partial<Record<MaterialStep, string>>;
  /** The question before each step, if it is not the usual one about 单据. */
  questions?: Partial<Record<MaterialStep, string>>;
  deletesUnderReview?: true;
  /** The tabs at the top of its home page, and how the list asks for the rows of one. */
  tabs?: { enumeration: string; counted?: readonly number[]; body(value: number | undefined): object };
  date: 'applyDate' | 'warehousingDate' | 'outboundDate';
  /** The rows of a card after those of the work order. */
  cardFields: readonly Field<MaterialDocumentItem>[];
  fields: readonly Field<MesStorageDetailResponseModel>[];
  /** The figures of a line, each with what it means. */
  quantities: readonly (readonly [string, keyof MesStorageDetailProduct & `${string}Quantity`])[];
  /** Which values of its batch a line shows. */
  lot?: 'batch' | 'all';
  fileType: number;
}
