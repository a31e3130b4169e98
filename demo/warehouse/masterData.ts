/*
 * Serves the lists that forms choose from: warehouses, places, suppliers, products with their
 * units, tags and two settings. Most answers are built from fixed tables, filtered by the body and
 * then paged. The stock counts of a place and the settings come from the store of the session, so
 * they can differ between sessions. `placesAsked` and `placeRow` are shared by the list of places
 * and the lookup of a single code.
 */
import { type Api, paged, type Session } from '../Api';
import { daysAgo } from '../moments';
import { pick } from '../rows';
import { suppliers, tags } from './partners';
import { type Place, placeKeys, places, warehouseKeys, warehouses } from './places';
import { catalogueRow, contains, isFoundBy, skus } from './products';
import { type Keys, refuse } from './Store';
import { storeOf } from './seed';
import { countsOf, isAmong } from './stockRoutes';

/** The serial numbers that the product system knows. */
const KNOWN_SERIAL = /^SN\d+$/;

/**
 * A place has to meet all three conditions, and the text is looked for in its code and its name.
 */
const placesAsked = ({ warehouseId, isEnable, code }: Keys) =>
  places.filter(
    place =>
      isAmong(place.warehouse.id, warehouseId) &&
      isAmong(place.isEnabled, isEnable) &&
      contains(code, place.code, place.name),
  );

/**
 * The area is written under both spellings, "Area" and "Areas". Lots are matched by the place
 * object itself, so `place` must come from `places`. `skuId` narrows the counts, not the places.
 */
const placeRow = (session: Session, place: Place, skuId: unknown) => ({
  ...warehouseKeys(place.warehouse),
  ...placeKeys(place),
  ...placeKeys(place, 'warehouse', 'Areas'),
  ...countsOf(storeOf(session).stock.lots(lot => lot.place === place && isAmong(lot.sku.id, skuId))),
  id: place.id,
  code: place.code,
  name: place.name,
  short: place.code,
  warehouseAreaCateName: '存储区',
  isEnable: place.isEnabled,
  isEnableText: place.isEnabled ? '启用' : '停用',
  mixedLoadingIsSwitch: true,
  mixedLoadingIsSwitchText: '是',
  bearingIsSwitch: false,
  bearingIsSwitchText: '否',
  volumeIsSwitch: false,
  volumeIsSwitchText: '否',
  volumeLengthWidthHeightText: '200×60×180',
});

/** Warehouses, places, suppliers, products, tags and settings. */
export function masterData(api: Api) {
  // Paths are given without "/api/" in front.
  const post = (path: string, answer: (body: any, session: Session) => unknown) =>
    api.post(`/api/${path}`, ({ body, session }) => answer(body, session), 'tenant');

  post('wms/warehouse/list-public', (body, { organisation }) => {
    const rows = warehouses
      .filter(({ name, no }) => contains(body.warehouseName ?? body.keyword, name, no))
      .map(warehouse => {
        // The three warehouses ask for the staff at 2, 10 and 18. The session must have an
        // organisation.
        const master = pick(organisation!.staff, warehouses.indexOf(warehouse) * 8 + 2);
        return {
          id: warehouse.id,
          ...warehouseKeys(warehouse),
          warehouseTypeName: '普通仓',
          detailedAddress: `厂区${warehouses.indexOf(warehouse) + 1}号楼一层`,
          masterUserId: master.id,
          masterUserName: master.name,
          phoneNumber: master.phone,
          isNegativeInventory: !!warehouse.allowsNegativeStock,
          isNegativeInventoryText: warehouse.allowsNegativeStock ? '是' : '否',
          isWarehouseArea: true,
          isWarehouseAreaText: '是',
          isEnable: true,
          isEnableText: '启用',
        };
      });
    return paged(rows, body);
  });

  post('wms/warehouseLocations/list-public', (body, session) =>
    paged(
      placesAsked(body).map(place => placeRow(session, place, body.skuId)),
      body,
    ),
  );
  post('wms/warehouseLocations/code-info-public', (body, session) => {
    // A code that no place has gives an empty answer. One that exists but fails the other
    // conditions, such as A-13 when only enabled places are asked for, is refused with a reason.
    if (!places.some(({ code }) => code === body.code)) return undefined;
    const place =
      placesAsked(body).find(({ code }) => code === body.code) ?? refuse('库位已停用或不属于该仓库');
    return placeRow(session, place, body.skuId);
  });

  post('supplier/query-list', body => {
    // Dates and tags follow from the position: the third supplier was admitted 460 days ago and
    // has two tags, the fourth has none again.
    const rows = suppliers.map(({ supplierId, ...supplier }, index) => ({
      id: supplierId,
      ...supplier,
      supplierStatus: 1,
      supplierStatusText: '合作中',
      supplierType: pick(['原材料', '标准件', '委外加工'], index),
      supplierGradeText: pick(['A级', 'B级'], index),
      admissionDate: daysAgo(400 + index * 30, '00:00'),
      supplierTags: tags.slice(0, index % 3).map(tag => ({ ...tag, tagId: tag.id, supplierId })),
    }));
    return paged(
      rows.filter(row => contains(body.supplierNoOrName, row.supplierNo, row.supplierName)),
      body,
    );
  });

  post('sku/product-and-sku/page', body => {
    // Paged before the rows are built, so `catalogueRow` runs only for the products of one page.
    const { items, totalCount } = paged(
      skus.filter(sku => isFoundBy(sku, body.text)),
      body,
    );
    return { items: items.map(catalogueRow), totalCount };
  });
  // Gives one item for each id in the order asked; an unknown product gets an empty list of units.
  post('product/units', ({ ids }: { ids: string[] }) => ({
    items: ids.map(productId => ({
      productId,
      units: (skus.find(sku => sku.productId === productId)?.units ?? []).map(
        ({ id, name, decimals, rate }) => ({
          id,
          name,
          decimalPlaces: decimals,
          convertionFactor: rate,
        }),
      ),
    })),
  }));
  // Returns the known ones, not a yes or no: "SN12" and "X1" give just "SN12".
  post('sequenceNo/isany', (serials: string[]) => serials.filter(serial => KNOWN_SERIAL.test(serial)));

  api.get('/api/wmsTag', () => tags, 'tenant');

  // A setting is sent as plain text.
  api.get(
    '/api/wms/setting/value',
    ({ session, query }) => {
      const { isAutoFilling } = storeOf(session).settings;
      // The key is compared as it is spelt here, and another key gets an empty answer.
      return query.key === 'WMS.OuboundAutoFillingRule'
        ? new Response(JSON.stringify({ isAutoFilling }))
        : undefined;
    },
    'tenant',
  );
  // Answers the text "True" or "False", with capitals, not a JSON boolean.
  api.get(
    '/api/system-setting/value',
    ({ session, query }) =>
      query.key === 'SCM.OutsourcedMaterialIssuance.OutboundAllowOverIssuanceQty'
        ? new Response(storeOf(session).settings.allowsOverIssue ? 'True' : 'False')
        : undefined,
    'tenant',
  );
}
