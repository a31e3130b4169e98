import { refusal } from '#/core/http/CallFailed';
import { loadIsSettingOn, loadSetting } from '#/core/http/loadSetting';
import { orIfRefused } from '#/core/http/orIfRefused';
import { XHttp } from '#/core/http/XHttp';
import { EnumActionHandler } from '#/kit/choices/EnumActionHandler';
import { ContactPersonItem, ReceiveAddressItem } from '#/modules/customers';
import { listOf, pageOf, record, required, untyped } from '#/records/codec';
import { withSentKeys } from '#/records/lenient';
import { CustomerCredit } from './records/CustomerCredit';
import { OrderCurrency, SettleMethod, TakeAddress, TaxRates } from './records/orderSettings';

export const DELIVERY_METHOD_ENUM = 'Ruzazuz.VOZ.CRM.Orders.DeliveryMethod';
export const SELECTABLE_ADDRESSES_PATH = '/api/receiveAddress/allowSelect/page';

const MAX_TAKE_ADDRESSES = 1000;
/** The server's type for the settings of an organisation. */
const ORGANISATION_SETTING = 2;

/** Every order is in the base currency. Without one, nothing can be priced. */
export async function loadBaseCurrency(signal: AbortSignal) {
  const as = required(listOf(OrderCurrency));
  const all = await XHttp.get('/api/fms/currency-type/select-list', { as, signal });
  const currency = all.find(({ isEnabled, isBaseCurrency }) => isEnabled && isBaseCurrency);
  if (!currency) throw refusal('没有可用的本位币，请联系管理员设置');
  return { ...currency, exchangeRate: currency.exchangeRate || 1 };
}

/** If they are refused, the user types them. Otherwise each new line would ask, and show the refusal again. */
export const loadTaxRates = (signal?: AbortSignal) =>
  XHttp.get('/api/fms/tax-param-setting/invoice-set', { as: required(TaxRates), signal }).catch(
    orIfRefused(TaxRates.fromJson({})),
  );

export async function loadSettleMethods(signal?: AbortSignal) {
  const options = { as: required(listOf(SettleMethod)), signal };
  const all = await XHttp.postJson('/api/fms/settle-method/list-no-auth', { isEnable: true }, options);
  return all.filter(({ isEnable }) => isEnable);
}

export async function loadDefaultTakeAddress(signal: AbortSignal) {
  const { items } = await XHttp.postJson(
    '/api/takeAddress/allowSelect/page',
    { maxResultCount: MAX_TAKE_ADDRESSES, skipCount: 0 },
    { as: required(pageOf(TakeAddress)), signal },
  );
  return items.find(({ isDefault }) => isDefault) ?? null;
}

/** Undefined if none is set. A method that the server does not list counts as 0, without a name. */
export async function loadDefaultDeliveryMethod(signal: AbortSignal) {
  const [methods, setting] = await Promise.all([
    EnumActionHandler.getTypeEnum(DELIVERY_METHOD_ENUM),
    loadSetting(
      { type: ORGANISATION_SETTING, key: 'CRM.Order.SalesOrdersDefaultShippingMethod' },
      { signal },
    ),
  ]);
  if (!setting) return undefined;
  return methods.find(({ value }) => String(value) === setting) ?? { value: 0, label: '' };
}

export const loadArePlansDemanded = () =>
  loadIsSettingOn({ type: ORGANISATION_SETTING, key: 'CRM.Order.SalesOrderMustReturnedMoney' });

export const loadCustomerCredit = (id: string, signal: AbortSignal) =>
  XHttp.get('/api/order/get-customer-amount', { params: { id }, as: CustomerCredit, signal });

export async function loadDefaultContact(customerId: string, signal: AbortSignal) {
  const { items } = await XHttp.get('/api/contactperson/customerId', {
    params: { customerId, isDefault: true },
    as: required(pageOf(ContactPersonItem)),
    signal,
  });
  return items[0];
}

export async function loadFirstAddress(customerId: string, signal: AbortSignal) {
  const options = { as: required(pageOf(withSentKeys(ReceiveAddressItem))), signal };
  return (await XHttp.postJson(SELECTABLE_ADDRESSES_PATH, { customerId }, options)).items[0];
}

const SkuStock = record('SkuStock', { availableStockCount: untyped });

export const loadSkuStock = (skuId: string | null) =>
  XHttp.postJson('/api/wms/warehousesstocks/stock', { skuId }, { as: SkuStock });
