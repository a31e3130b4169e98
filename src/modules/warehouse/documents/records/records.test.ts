import { expect, test } from 'vitest';
import { StockLogReply, StockRow } from '#/modules/stock';
import {
  InboundHead,
  OutsourcedProductionApply,
  PurchaseOrder,
} from '#/modules/warehouse/inbound/records/documents';
import { OutboundHead, SaleOutboundOrder } from '#/modules/warehouse/outbound/records/documents';

test('what a form sends back of a purchase order keeps its nested keys, also the id of the owner', () => {
  const line = {
    purchaseWarehousingApplyProductId: 'apply line',
    produceDate: '2024-03-01T08:00:00.000',
    productShelfLife: { productId: 'p', shelfLifePeriod: 1.5 },
    productFeature: { isBatchManagementEnabled: true, productAttributes: [{ attributeValueName: 'XL' }] },
    productUnitConversions: [{ fromUnitId: 'u', convertionFactor: 0.5 }],
    productSkus: [{ porductId: 'p' }],
    sequenceNos: [{ sequenceNo: 'SN1', purchaseWarehousingOrderProductId: 'line' }],
  };
  const file = { id: 'f', purchaseWarehousingOrderId: 'order' };
  const sent = { purchaseWarehousingOrderProducts: [line], purchaseWarehousingOrderAttachments: [file] };
  const order = PurchaseOrder.fromJson(sent);
  expect(order).toMatchObject({ products: [line], attachments: [file] });
  expect(PurchaseOrder.toJson(order)).toMatchObject(sent);
});

test('a line does not get the keys of another kind', () => {
  const [line] = SaleOutboundOrder.fromJson({ products: [{ otherOutboundApplyProductId: 'x' }] }).products;
  expect(line).toHaveProperty('saleOutboundApplyProductId', null);
  expect(line).not.toHaveProperty('otherOutboundApplyProductId');
});

test.each([
  [{ attachments: [{}, {}] }, 2],
  [{ attachments: [{}, {}], purchaseWarehousingApplyAttachments: [] }, 0],
  [{}, 0],
])('an outsourced production apply has its files under one of two keys: %j', (json, count) => {
  expect(OutsourcedProductionApply.fromJson(json).attachments).toHaveLength(count);
});

test('totals and rates may come as text, and a bad date of a head does not lose the document', () => {
  expect(OutboundHead.fromJson({ outboundQuantity: '12.5' }).outboundQuantity).toBe(12.5);
  expect(StockRow.fromJson({ conversionRate: '2' }).conversionRate).toBe(2);
  expect(InboundHead.fromJson({ warehousingApplyDate: 'soon', orderedQuantity: {} })).toMatchObject({
    warehousingApplyDate: null,
    orderedQuantity: null,
  });
});

test('the movement log is read as far as it goes', () => {
  const items = [
    { productName: ' ', productCode: 123, inboundQuantity: ' 5 ', outboundQuantity: '1,200' },
    3,
    null,
  ];
  expect(StockLogReply.fromJson({ items, amountTo: [], totalCount: '12' })).toMatchObject({
    items: [{ productName: null, productCode: '123', inboundQuantity: 5, outboundQuantity: null }],
    amountTo: null,
    totalCount: 12,
  });
});
