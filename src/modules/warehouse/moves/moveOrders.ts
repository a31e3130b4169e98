// 库内移动, 库内移动单详情, 新增库内移动单, 编辑库内移动单

import { showDate } from '#/core/format/dates';
import { formatReal } from '#/core/format/formats';
import { notice } from '#/core/notices';
import type { DocumentRoutes, Draft } from '#/kit/document/definition';
import { handledBy } from '#/kit/document/handledBy';
import { SelectWarehouseListPage } from '#/modules/stock';
import {
  reviewField,
  reviewFilter,
  tagsAndRemark,
  warehouseCard,
} from '#/modules/warehouse/documents/documentFields';
import { warehouseKinds } from '#/modules/warehouse/documents/kinds';
import {
  dateInNumber,
  handlerDepKeys,
  loadDocument,
  pickWarehouseUser,
  todayForDocument,
  warehouseForm,
  warehousePages,
} from '#/modules/warehouse/documents/warehouseDocuments';
import { push } from '#/stack';
import { atMost, lengthOf } from '#/ui/inputs/typing';
import { moveLineDetail, moveLineInfo, moveLineRows, pickProductToMove, remarkProblem } from './moveLines';
import { MoveOrder, MoveOrderHead, type MoveOrderLine } from './records/moves';
import {
  inOtherWarehouse,
  type MoveLine,
  moveTotals,
  newMoveLine,
  repeatedMoveSerial,
  sentMoveLine,
} from './rules/moveLine';

// 库内移动单: moves goods from one place to another within one warehouse.

const MAX_NUMBER_CHARACTERS = 30;

const orders = '/api/wms/warehouseMoveOrder';
const routes: DocumentRoutes = {
  list: `${orders}/paged`,
  load: `GET ${orders}/{id}`,
  create: `POST ${orders}`,
  update: `PUT ${orders}/{id}`,
  review: `PUT ${orders}/toExamine`,
  unreview: `PUT ${orders}/counterReview`,
  remove: `DELETE ${orders}/{id}`,
};

type FormHead = MoveOrderHead & {
  /** The number is built from these three. */
  warehouseNo?: string | null;
  warehouseSurName?: string | null;
  departmentNo?: string | null;
  /** The warehouse of the lines' places. It is kept when the user clears the row 指定仓库. */
  linesWarehouseId?: string | null;
};

const handler = handledBy(handlerDepKeys, {
  takesFirstDepartment: true,
  departmentTitle: '请选择经办部门',
  pickUser: pickWarehouseUser,
});

const nobody = { handlerUserId: null, handlerUserName: null, handlerDepId: null, handlerDepName: null };
const clearableHandler = { ...handler.userRow, cleared: nobody };

async function pickWarehouse({ linesWarehouseId, lines }: Draft<FormHead, MoveLine>) {
  const warehouse = await push(SelectWarehouseListPage, {});
  if (!warehouse) return undefined;
  const { id, warehouseName, warehouseNo, warehouseSurName } = warehouse;
  const head = { warehouseId: id, linesWarehouseId: id, warehouseName, warehouseNo, warehouseSurName };
  if (id === linesWarehouseId) return head;
  if (lines.some(line => line.outWarehouseLocationId || line.inWarehouseLocationId))
    notice.info('仓库已更换，请重新选择库位');
  return { ...head, lines: lines.map(inOtherWarehouse) };
}

const WarehouseInternalMoveOrderAdd = warehouseForm<FormHead, MoveLine>(warehouseKinds.moveOrder, {
  routes,
  start: () => ({ ...MoveOrderHead.fromJson({}), ...handler.start(), moveDate: todayForDocument() }),
  async stored(id, signal) {
    const { head, lines, files } = await loadDocument(routes.load, MoveOrder, id, signal);
    return { ...head, linesWarehouseId: head.warehouseId, lines, files };
  },
  defaults: [handler.mainDepartmentIfNew],
  number: {
    key: 'no',
    from: head => ({
      MoveDate: dateInNumber(head.moveDate),
      DepartmentNo: head.departmentNo ?? '',
      WarehouseSurName: head.warehouseSurName ?? '',
      WarehouseNo: head.warehouseNo ?? '',
    }),
  },
  fields: [
    {
      kind: 'picked',
      label: '指定仓库',
      key: 'warehouseName',
      must: '请选择指定仓库',
      pick: pickWarehouse,
      cleared: { warehouseId: null, warehouseName: null, warehouseNo: null, warehouseSurName: null },
    },
    { kind: 'date', label: '移动日期', key: 'moveDate', must: '请选择移动日期' },
    {
      kind: 'text',
      label: '移动单号',
      key: 'no',
      must: '请输入移动单号',
      isFor: ({ isNew }) => isNew,
      clean: atMost(MAX_NUMBER_CHARACTERS),
      check: ({ no }) => lengthOf(no ?? '') > MAX_NUMBER_CHARACTERS && '移动单号不能超过30个字符',
    },
    clearableHandler,
    { ...handler.departmentRow, must: '请选择经办部门' },
  ],
  sends: ['warehouseId', ...handler.sends],
  lines: {
    tab: '移动产品',
    info: moveLineInfo,
    rowsAboveInfo: 1,
    fields: ({ linesWarehouseId = null, isNew, id }, allLines) =>
      moveLineRows({ warehouseId: linesWarehouseId, orderId: isNew ? null : id, allLines }),
    checkOrder: ['移出库位', '移入库位', '移动数量'],
    async add({ warehouseId }) {
      const stock = await pickProductToMove(warehouseId);
      return stock && [newMoveLine(stock)];
    },
    totals: moveTotals,
    sent: sentMoveLine,
  },
  checks: [({ remark }) => remarkProblem(remark), ({ lines }) => repeatedMoveSerial(lines)],
  body: ({ no, ...body }, { isNew }) => (isNew ? { ...body, no } : body),
  submitLabel: '保存',
  sendingLabel: '保存中…',
  uploadingNotice: '附件上传中，请稍后保存',
  done: '保存成功',
  noticeKind: 'info',
});

const date = ['移动日期', 'moveDate', showDate] as const;
const warehouse = ['指定仓库', 'warehouseName'] as const;

export const { List: WarehouseInternalMoveOrderPage } = warehousePages<MoveOrderHead, MoveOrderLine>(
  warehouseKinds.moveOrder,
  {
    routes,
    Form: WarehouseInternalMoveOrderAdd,
    list: {
      title: '库内移动',
      as: MoveOrderHead,
      search: { hint: '请输入移动单号搜索', name: 'no' },
      filters: reviewFilter,
      Card: warehouseCard<MoveOrderHead>({
        no: ({ no }) => no,
        states: [reviewField],
        fields: [date, warehouse, ['移动数量', 'moveQuantity', formatReal], ...handler.shown],
      }),
    },
    detail: {
      as: MoveOrder,
      fields: [['移动单号', 'no'], date, reviewField, warehouse, ...handler.shown, ...tagsAndRemark],
      linesTab: '移动产品',
      lineFields: moveLineDetail,
    },
  },
);
