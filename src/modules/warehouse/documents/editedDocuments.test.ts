import { expect, test, vi } from 'vitest';
import { XHttp } from '#/core/http/XHttp';
import type { FormDefinition } from '#/kit/form/definition';
import { formPage } from '#/kit/form/formPage';
import { type FormSection, lineFieldsOf, problemIn, sectionContent, sectionsBody } from '#/kit/form/sections';
import '#/modules/warehouse/inbound/otherInbound';
import '#/modules/warehouse/inbound/outsourcedInbound';
import '#/modules/warehouse/inbound/purchaseInbound';
import '#/modules/warehouse/moves/moveOrders';
import '#/modules/warehouse/outbound/materialOutbound';
import '#/modules/warehouse/outbound/salesAndOtherOutbound';
import '#/modules/warehouse/transfers/allocationApply';
import '#/modules/warehouse/transfers/allocationInbound';
import '#/modules/warehouse/transfers/allocationOutbound';

// Opens a saved document of every kind, and sends it unchanged.

vi.mock('#/kit/form/formPage', () => ({ formPage: vi.fn(), sendAnywayButtons: {} }));

type Json = Record<string, unknown>;
type Form = FormDefinition<Json, Json, 'refresh'> & { sections: readonly FormSection<Json, Json>[] };

/** Figures that don't follow from each other, and limits that the order itself has used up. */
const line = {
  id: 'line',
  productId: 'product',
  skuId: 'sku',
  auxiliaryUnitId: 'box',
  basicUnitId: 'kg',
  warehousingQuantity: 2.5,
  outboundQuantity: 2.5,
  moveQuantity: 2.5,
  allocationQuantity: 2.5,
  basicUnitQuantity: 7.6,
  conversionRate: 3,
  monetaryCost: 12.34,
  unitMonetaryCost: 1.62,
  laborCosts: 0.5,
  otherCosts: 0.25,
  waitOrderQuantity: 0,
  residuePlaceOrderQuantity: 0,
  waitOutQuantity: 0,
  availableStockCount: 0,
  warehouseLocationId: 'a',
  warehouseLocationName: 'A-01',
  warehouseLocations: [
    { id: 'a', warehouseLocationName: 'A-01' },
    { id: 'b', warehouseLocationName: 'B-01' },
  ],
  inWarehouseLocationId: 'a',
  inWarehouseLocationName: 'A-01',
  outWarehouseLocationId: 'b',
  outWarehouseLocationName: 'B-01',
  produceDate: '2026-05-01',
  expirationDate: '2027-05-01',
  remark: '轻放',
};

const savedDocument = (lines: Json[]) => ({
  id: 'document',
  no: 'CK01-1',
  orderNo: 'CK01-1',
  sourceNo: 'SQ-1',
  warehouseId: 'warehouse',
  outWarehouseId: 'warehouse',
  inWarehouseId: 'other warehouse',
  warehousingDate: '2026-05-02',
  outboundDate: '2026-05-02',
  moveDate: '2026-05-02',
  remark: '加急',
  products: lines,
  purchaseWarehousingOrderProducts: lines,
});

const titleOf = ({ title }: Form) => (typeof title === 'string' ? title : title({ id: 'document' }));
const editable = vi
  .mocked(formPage)
  .mock.calls.map(([form]) => form as unknown as Form)
  .map(form => ({ form, title: titleOf(form) }))
  .filter(({ title }) => !/其他[出入]库申请/.test(title));

test('all kinds are here', () => expect(editable).toHaveLength(12));

test.each(editable)('$title: what nobody changes goes back as it came', async ({ form, title }) => {
  const isOutbound = title.includes('出库单');
  const saved: Json = { ...line, ...(isOutbound && { batchNo: ['7&PC1', '8&PC2'], sequenceNo: ['SN1'] }) };
  const document: Json = savedDocument([saved]);
  let sent: Json = {};
  const keep = async (_url: string, json: unknown) => void (sent = json as Json);
  vi.spyOn(XHttp, 'get').mockImplementation(async (_url, options) => options?.as?.fromJson(document));
  vi.spyOn(XHttp, 'getString').mockResolvedValue('false');
  vi.spyOn(XHttp, 'put').mockImplementation(keep);
  vi.spyOn(XHttp, 'postJson').mockImplementation(keep);

  const load = () => form.load?.({ id: 'document' }, new AbortController().signal);
  document.toExamineStatus = 1; // somebody else has started its review
  await expect(load()).rejects.toMatchObject({ kind: 'refused' });
  document.toExamineStatus = 0;
  const args = { id: 'document', ...(await load()) };
  const values = form.start(args);
  const ofLines = form.sections.filter(section => section.lines !== undefined);
  expect(problemIn(ofLines, form.checks ?? [], values, args)).toBeUndefined();

  const body = sectionsBody(form.sections, values, args, form.sends);
  await form.send({ values, body, isResent: false }, args);
  const { products, purchaseWarehousingOrderProducts: lines = products, ...head } = sent;
  expectSame(head, document);
  const [sentLine] = lines as Json[];
  // This form adds the line's own quantity to what is open.
  if (title.includes('委外生产')) delete sentLine!.waitOrderQuantity;
  // The lines of this apply have no such date, and the server gets null for it.
  if (title.includes('库间调拨')) delete sentLine!.expirationDate;
  expectSame(sentLine!, saved);
  expect(JSON.stringify(sentLine)).not.toMatch(/"saved"|"costIsFor"/);
  // Editing loses the value of a row whose key is not in the record of these lines.
  const rows = ofLines
    .map(sectionContent)
    .flatMap(one => (one.lines ? lineFieldsOf(one.lines, { values }) : []));
  const lost = rows.filter(
    ({ kind, key }) => /text|quantity|date|choice|switch/.test(kind) && !(key! in sentLine!),
  );
  expect(lost.map(({ label }) => label)).toEqual([]);
});

/** Compares the keys that both have. A date may lose its time, and a number may be sent as a text. */
function expectSame(sent: Json, saved: Json) {
  const keys = Object.keys(saved).filter(key => key in sent);
  const plain = (values: Json) =>
    keys.map(key => `${key}: ${JSON.stringify(values[key]).replace(/"|T00:00:00.000/g, '')}`);
  expect(keys).not.toEqual([]);
  expect(plain(sent)).toEqual(plain(saved));
}
