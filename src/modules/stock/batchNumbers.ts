import { formatDateTime } from '#/core/format/dates';
import { showError } from '#/core/http/handleError';
import { notice } from '#/core/notices';
import { CodeGenerator, type GeneratedCode } from '#/kit/numbers/CodeGenerator';
import { codeRecord } from './rules/codeRecord';
import { hasBatches, hasShelfLife, type ManagedLine } from './rules/managed';

const BATCH_RULE = 'WMS-PC';

/** The batch number of a line, and how the server made it. Lines of a saved document have the number only. */
export interface BatchNumbered {
  batchNo?: string | null;
  batchBusinessCodeInfo?: GeneratedCode | null;
  batchBuildFields?: Record<string, unknown> | null;
}

interface BatchLine extends BatchNumbered, ManagedLine {
  productCode: string | null;
  skuCode: string | null;
  produceDate?: string | null;
}

/**
 * The next number of the organisation's rule, for a new line of a product with batches. `offered` are the values
 * that the rule may ask for besides the codes of product and SKU: `{ WarehouseCode, WarehousingDate }`.
 * `others` are the lines of the same document. If one has a number already, it tells which values the rule needs.
 */
export async function firstBatchNumber(
  line: BatchLine,
  offered: Record<string, unknown>,
  others: readonly BatchNumbered[],
): Promise<BatchNumbered | undefined> {
  // If it is unknown whether the product has batches, the line gets a number.
  if (line.productFeature?.isBatchManagementEnabled === false) return undefined;
  const known = others.find(other => other.batchBusinessCodeInfo)?.batchBusinessCodeInfo;
  const rule = known ?? (await CodeGenerator.generate(BATCH_RULE));
  const made = line.produceDate && hasShelfLife(line) ? madeOn(line.produceDate) : {};
  return nextNumber(CodeGenerator.generateNewFields(rule, offeredBy(line, { ...offered, ...made })));
}

/** A new number for goods that were made on another day. Undefined if the line keeps its number. */
async function batchNumberFor(line: BatchLine, made: string): Promise<BatchNumbered | undefined> {
  const rule = line.batchBusinessCodeInfo;
  if (!rule || !hasBatches(line) || !hasShelfLife(line)) return undefined;
  const offered = offeredBy(line, madeOn(made));
  const fields = CodeGenerator.generateNewFields(rule, offered);
  // Keep the other values, such as the warehouse. The number would be incomplete without them.
  return Object.keys(fields).length ? nextNumber({ ...line.batchBuildFields, ...fields }) : undefined;
}

/** For `renew` of a document's lines: the batch number follows the production date. */
export const batchNumberRenewal = {
  from: (line: BatchLine) => line.produceDate,
  ask: async (line: BatchLine) => (line.produceDate ? batchNumberFor(line, line.produceDate) : undefined),
  done({ batchBusinessCodeInfo: replaced }: BatchLine) {
    if (replaced?.isManualUpdate) notice.info('批次号已重新生成，请核对');
  },
};

const madeOn = (date: string) => ({ ProductionDate: formatDateTime(date, 'yyyyMMdd') });

/** What changes when the user types a batch number. */
export const typedBatchNumber = ({ batchBusinessCodeInfo: rule }: BatchNumbered, text: string) => ({
  batchNo: text,
  ...(rule && text && { batchBusinessCodeInfo: { ...rule, isManualUpdate: true, codeResult: text } }),
});

/** Tells the server that a typed number is used. */
export async function reportTypedBatchNumber({ batchNo, batchBusinessCodeInfo: rule }: BatchNumbered) {
  if (batchNo && rule?.isCodeComplete === true) await CodeGenerator.consumeCode(rule);
}

const offeredBy = ({ productCode, skuCode }: BatchLine, more: Record<string, unknown>) =>
  Object.fromEntries(
    Object.entries({ ProductCode: productCode, SkuCode: skuCode, ...more }).map(([code, value]) => [
      code,
      value ?? '',
    ]),
  );

async function nextNumber(fields: Record<string, unknown>): Promise<BatchNumbered> {
  const answer = codeRecord(await CodeGenerator.generate(BATCH_RULE, fields));
  if (answer.isCodeComplete === true)
    await CodeGenerator.consumeCode(answer, { orFail: true }).catch(showError);
  return { batchNo: answer.codeResult ?? '', batchBusinessCodeInfo: answer, batchBuildFields: fields };
}
