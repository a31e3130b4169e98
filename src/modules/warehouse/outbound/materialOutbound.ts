// 生产领料出库单, 生产领料出库单详情, 新增生产领料出库单, 编辑生产领料出库单
// 委外领料出库单, 委外领料出库单详情, 新增委外领料出库单, 编辑委外领料出库单
// 选择生产领料出库申请, 选择委外领料出库申请

import { formatReal } from '#/core/format/formats';
import { CallFailed } from '#/core/http/CallFailed';
import { path } from '#/core/http/path';
import { only } from '#/core/words';
import type { Field } from '#/kit/detail/Field';
import type { FormField } from '#/kit/form/fields';
import { manyPicker } from '#/kit/list/PickerPage';
import { recordCard } from '#/kit/list/recordCard';
import { pagedRows } from '#/kit/list/serverRows';
import { busyHere } from '#/kit/load/busyHere';
import { withTypedNumber } from '#/kit/numbers/DocumentNumber';
import { withUnit } from '#/modules/stock';
import { consumeBeforeSaving } from '#/modules/warehouse/documents/consumeNumber';
import { reviewField } from '#/modules/warehouse/documents/documentFields';
import { type WarehouseKind, warehouseKinds } from '#/modules/warehouse/documents/kinds';
import { sourceLines, sourcePicker } from '#/modules/warehouse/documents/sourcePickers';
import {
  dateInNumber,
  isDocumentNumber,
  loadDocument,
  todayForDocument,
} from '#/modules/warehouse/documents/warehouseDocuments';
import { push } from '#/stack';
import { type OutboundOrders, type OutboundSource, outboundOrders } from './outboundOrders';
import { outboundApplyPaths, outboundRoutes } from './outboundRoutes';
import {
  onlyPlaceForLine,
  outboundInfo,
  outboundQuantityRow,
  outboundStockRows,
  outboundWarehouseRow,
} from './outboundRows';
import {
  MaterialOutboundApply,
  OutboundHead,
  OutsourcedMaterialOrder,
  ProductionMaterialOrder,
} from './records/documents';
import { MaterialOfferedLine, type MaterialOutboundApplyLine } from './records/lines';
import { loadOverIssuance } from './requests';
import { issuesTooMuch, mostToIssue, newMaterialLine } from './rules/materialLine';
import { isStillToOrder, type OutboundLine, roundedOutboundStock, serialsInUnit } from './rules/outboundLine';

// 生产领料出库单 and 委外领料出库单: material that is issued to production, or to an outside firm.

/** What differs between the kinds of material order. */
interface MaterialOrders extends Pick<OutboundOrders, 'kind' | 'routes' | 'order' | 'rows' | 'settings'> {
  /** The server's key for the search text. */
  searchKey: string;
  /** Who gets the material, on the card and the detail page. */
  receiver?: readonly Field<OutboundHead>[];
  /** Keys of the head that are taken from the apply and sent. */
  keys: readonly (keyof OutboundHead)[];
  /** What a line shows after its weight. */
  info: Parameters<typeof outboundInfo>;
  applies: Pick<OutboundSource, 'applyLineKey' | 'loadsPicked' | 'take'> & {
    kind: WarehouseKind;
    base: `/${string}`;
    /** What the card in the picker shows before the warehouse. */
    fields: readonly Field<OutboundHead>[];
  };
}

const APPLIES_PER_PAGE = 1000;
const LINES_PER_PAGE = 20;

function materialOrders(material: MaterialOrders) {
  const { searchKey, receiver = [], keys, info, applies: _, rows, ...own } = material;
  const links = [
    ['来源单据', 'sourceNo'],
    ['关联订单', 'stockSaleOrderNo'],
    ['关联项目', 'projectNo'],
  ] as const;
  const wrongNumber = '请输入正确的出库单号';
  return outboundOrders({
    ...own,
    list: {
      search: { hint: '请输入出库单号、关联订单、关联项目编号', name: searchKey },
      fields: [
        ...receiver,
        ['出库仓库', 'warehouseName'],
        ['出库数量', 'outboundQuantity', formatReal],
        ...links,
      ],
    },
    detail: {
      fields: [reviewField, ...receiver, ['指定仓库', 'warehouseName'], ...links],
      lineFields: outboundInfo('关联订单', '关联项目'),
    },
    source: materialSource(material),
    rows: [...rows, outboundWarehouseRow],
    sends: [...keys, 'warehouseId', 'warehouseName'],
    number: {
      keepsTyped: 'always',
      consume: consumeBeforeSaving(used => ({ ...withTypedNumber(used), isManualUpdate: used.isTyped })),
      from: head => ({
        WarehouseAbbreviation: head.warehouseSurName ?? '',
        WarehouseCode: head.warehouseNo ?? '',
        OutboundDate: dateInNumber(head.outboundDate),
      }),
    },
    numberRow: {
      must: wrongNumber,
      check: ({ orderNo }) => !isDocumentNumber(orderNo) && wrongNumber,
    },
    handler: { departmentTitle: '请选择经办部门' },
    missingHandler: '请选择经办人和经办部门',
    edited: ({ outboundDate }) => ({ outboundDate: outboundDate ?? todayForDocument() }),
    lines: {
      info: outboundInfo(
        '产品编码',
        '产品名称',
        '条形码',
        '规格型号',
        '产品类别',
        '品牌',
        '辅助属性',
        'SKU编码',
        '辅助单位',
        '基本单位数量',
        '基本单位',
        '换算率',
        '出库产品体积',
        '出库产品重量',
        ...info,
        '待出库数量',
        '已出库数量',
        '可用库存',
        '保质期',
        '保质期单位',
      ),
      fields: materialRows,
      hasNoQuotes: true,
      complete: async line => (hasPlace(line) ? undefined : onlyPlace(line)),
      completesInAnyOrder: true,
    },
    form: {
      body: (body, { isNew, id }) => (isNew ? body : { id, ...body }),
      submitLabel: '保存',
      done: '保存成功',
      noticeKind: 'info',
    },
  });
}

function materialSource({ kind: order, keys, applies }: MaterialOrders): OutboundSource {
  const { kind, base, fields, take, ...own } = applies;
  const SelectApplyPage = sourcePicker<OutboundHead>({
    title: `选择${kind.name}`,
    search: { hint: '请输入单据编号', name: 'orderNo' },
    pageSize: APPLIES_PER_PAGE,
    load: pagedRows(`${base}/select-list`, OutboundHead),
    Card: recordCard({
      title: ({ orderNo }) => orderNo,
      fields: [
        ...fields,
        ['出库仓库', 'warehouseName'],
        ['申请出库数量', 'basicUnitQuantityTotal', formatReal],
        ['已下单数量', 'orderedQuantityTotal', formatReal],
      ],
    }),
  });
  const offeredLines = sourceLines<MaterialOutboundApplyLine>({
    searchKey: 'filter',
    load: pagedRows(({ no }) => base + path`/${no}/products`, MaterialOfferedLine),
    fields: [
      ['产品编码', 'productCode'],
      ['规格型号', 'specification'],
      ['SKU编码', 'skuCode'],
      ['待下单', line => withUnit(line.waitOrderQuantity, line.auxiliaryUnitName)],
      ['可用库存', line => withUnit(line.availableStockCount, line.auxiliaryUnitName)],
    ],
  });
  const SelectLinesPage = manyPicker(
    { ...offeredLines, pageSize: LINES_PER_PAGE },
    { countsLoaded: true, check: chosen => !chosen.length && '请选择产品' },
  );
  return {
    ...own,
    hint: '请选择来源单据',
    must: '请选择来源单据',
    mustBeforeLines: `请先选择${order.name.replace(/单$/, '')}的来源单据`,
    pick: () => push(SelectApplyPage, {}),
    load: (id, signal) => loadDocument(`GET ${base}/{id}/get`, MaterialOutboundApply, id, signal),
    take: (apply, ...how) => ({ ...only(apply, keys), ...take(apply, ...how) }),
    firstLines: (applied, origin) =>
      applied.filter(isStillToOrder).map(line => newMaterialLine(line, origin)),
    async addLines(no, origin) {
      const lines = (await push(SelectLinesPage, { no }))?.map(line => newMaterialLine(line, origin));
      return lines?.some(hasPlace) ? ((await busyHere(Promise.all(lines.map(inTruePlace)))) ?? lines) : lines;
    },
  };
}

const hasPlace = (line: OutboundLine) => line.warehouseLocations.length > 0;

/** Fails only if the server does not answer. After any other failure the user picks the place. */
async function onlyPlace(line: OutboundLine) {
  try {
    return line.warehouseId ? await onlyPlaceForLine(line, roundedOutboundStock) : undefined;
  } catch (error) {
    if (error instanceof CallFailed && error.kind !== 'refused') throw error;
    return undefined;
  }
}

/** If the goods lie in only one place, use that place and not the one from the apply. */
const inTruePlace = async (line: OutboundLine): Promise<OutboundLine> =>
  hasPlace(line) ? { ...line, ...(await onlyPlace(line).catch(() => undefined)) } : line;

const materialRows: OutboundOrders['lines']['fields'] = (stock, { allowOverIssuance }) => {
  const most = (line: OutboundLine) => mostToIssue(line, allowOverIssuance);
  const [tooMuch, tooMuchToSave] = allowOverIssuance
    ? ['不得大于可用库存', '{line}不得大于可用库存']
    : ['不得大于待下单数量或者可用库存', '{line}不得大于待下单数量或可用库存'];
  // Check again when saving: a newly chosen place or batch may have less stock than was typed.
  const check = (line: OutboundLine) => issuesTooMuch(line, allowOverIssuance) && tooMuchToSave;
  const stockRows = outboundStockRows({
    ...stock,
    hidesNewLineId: true,
    serialRules: line => ({
      refuse: count => serialsInUnit(count, line) > most(line) && tooMuch,
    }),
  });
  return [
    ...stockRows.map((row): FormField<OutboundLine> => (row.label === '序列号' ? { ...row, check } : row)),
    { ...outboundQuantityRow, limit: (line: OutboundLine) => ({ max: most(line), message: tooMuch }), check },
    { kind: 'text', label: '备注', key: 'remark', limit: 500 },
  ];
};

const production = [
  ['生产计划', 'productionPlanNo'],
  ['生产工单', 'productionWorkNo'],
  ['生产部门', 'productionDepartmentName'],
] as const;

export const { List: ProductionMaterialOutboundOrderPage, Form: ProductionMaterialOutboundOrderAdd } =
  materialOrders({
    kind: warehouseKinds.productionMaterialOrder,
    routes: {
      ...outboundRoutes('/api/wms/productionMaterialOutboundOrder'),
      review: 'PUT /api/wms/productionMaterialOutboundOrder/toExamine',
    },
    order: ProductionMaterialOrder,
    searchKey: 'orderNo',
    rows: production.map(([label, key]) => ({ kind: 'shown', label, key, hint: '请选择' })),
    keys: [
      'productionDepartmentId',
      'productionDepartmentName',
      'productionPlanId',
      'productionPlanNo',
      'productionWorkNo',
    ],
    info: ['出库产品成本', '关联订单', '关联项目'],
    applies: {
      kind: warehouseKinds.productionMaterialApply,
      base: outboundApplyPaths.productionMaterial,
      applyLineKey: 'productionMaterialOutboundOrderApplyProductId',
      fields: production,
      // Tags that the user has chosen stay when another apply is picked.
      take: ({ tags }, isOpening, draft) =>
        isOpening || draft.tags === draft.appliedTags ? { tags, appliedTags: tags } : {},
    },
  });

const supplier = ['供应商', 'supplierName'] as const;
const outsourcing = [
  supplier,
  ['委托加工单', 'outsourcingProcessOrderNo'],
  ['委托发料单', 'outsourcedMaterialOrderNo'],
] as const;

export const { List: OutsourceMaterialOutboundOrderPage, Form: OutsourceMaterialOutboundOrderAdd } =
  materialOrders({
    kind: warehouseKinds.outsourcedMaterialOrder,
    routes: outboundRoutes('/api/wms/outSourceMaterialOutboundOrder'),
    order: OutsourcedMaterialOrder,
    searchKey: 'no',
    receiver: [supplier],
    rows: outsourcing.map(([label, key]) => ({
      kind: 'shown',
      label,
      key,
      hint: '由来源单据带入',
      hasStar: key === 'supplierName',
    })),
    keys: [
      'supplierId',
      'supplierName',
      'supplierNo',
      'outsourcingProcessOrderId',
      'outsourcingProcessOrderNo',
      'outsourcedMaterialOrderId',
      'outsourcedMaterialOrderNo',
    ],
    info: ['关联订单', '关联项目', '待下单数量'],
    settings: loadOverIssuance,
    applies: {
      kind: warehouseKinds.outsourcedMaterialApply,
      base: outboundApplyPaths.outsourcedMaterial,
      applyLineKey: 'outSourceMaterialOutboundOrderApplyProductId',
      fields: [supplier, ['关联订单', 'stockSaleOrderNo']],
      loadsPicked: true,
      take: ({ tags, remark }) => ({ tags, remark }),
    },
  });
