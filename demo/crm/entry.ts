/*
 * Answers the lookups of the sales order form and takes the finished order. Currencies, tax rates,
 * settle methods, pick-up addresses and projects come from constants, while customer addresses and
 * debt come from the session's CRM rows and stock from its warehouse store. The sent form goes on
 * to `createOrder` unchanged.
 */
import { type Api, paged } from '../Api';
import { matching, rowOf } from '../rows';
import { storeOf } from '../warehouse/seed';
import { countsOf } from '../warehouse/stockRoutes';
import { createOrder, currencies } from './createOrder';
import { crmOf } from './store/Crm';
import { addressReply } from './store/contacts';
import { debtOf, projects, settleMethods, TAX_PERCENT } from './store/orders';

const takeAddresses = ['原料仓北门', '成品仓发货月台'].map((addressName, index) => ({
  id: `take-address-${index + 1}`,
  addressName,
  isDefault: index === 1,
  country: '中国',
  joinAddress: '江苏省苏州市吴中区',
  contactPersonName: '发货组',
  contactPhone: '0512-66881200',
}));

/**
 * The rate for physical items is the constant shared with the order store; the other two are set
 * here.
 */
const taxRates = { physicalItemTaxRate: TAX_PERCENT, virtualItemTaxRate: 6, serviceItemTaxRate: 6 };

/** What the form of a sales order asks for and sends. */
export function entryRoutes(api: Api) {
  api.get('/api/fms/currency-type/select-list', () => currencies, 'tenant');
  api.get('/api/fms/tax-param-setting/invoice-set', () => taxRates, 'tenant');
  api.post('/api/fms/settle-method/list-no-auth', ({ body }) => matching(settleMethods, body), 'tenant');
  api.post('/api/takeAddress/allowSelect/page', ({ body }) => paged(takeAddresses, body), 'tenant');
  api.post('/api/project/list-no-auth', ({ body }) => paged(matching(projects, body), body), 'tenant');

  api.post(
    '/api/receiveAddress/allowSelect/page',
    ({ session, body }) => {
      // Rows are narrowed to the customer first, then turned into replies, so the remaining
      // filters see the fields that the client knows.
      const own = crmOf(session).addresses.filter(({ customerId }) => customerId === body.customerId);
      return paged(matching(own.map(addressReply), body), body);
    },
    'tenant',
  );

  api.get(
    '/api/order/get-customer-amount',
    ({ session, query }) => {
      const crm = crmOf(session);
      const { id, creditAmount } = rowOf(crm.customers, query.id);
      // The debt is worked out from the CRM rows on each request, whereas the credit limit is read
      // from the customer row.
      return { creditAmount, localCurrencyDebtAmount: debtOf(crm, id) };
    },
    'tenant',
  );

  api.post(
    '/api/wms/warehousesstocks/stock',
    ({ session, body }) => countsOf(storeOf(session).stock.lots(lot => lot.sku.id === body.skuId)),
    'tenant',
  );

  api.post('/api/order/create', ({ session, body }) => createOrder(session, body), 'tenant');
}
