import { useEffect } from 'react';
import { showDate } from '#/core/format/dates';
import { notice, toast } from '#/core/notices';
import { useStore } from '#/core/Store';
import type { ListDefinition } from '#/kit/list/definition';
import { TickList } from '#/kit/list/PickerPage';
import { pagedRows } from '#/kit/list/serverRows';
import { useList } from '#/kit/list/useList';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { TextButton } from '#/ui/buttons/TextButton';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';
import { SerialNumberItem } from './records/stock';
import { STOCKS_PATH } from './requests';
import type { TakenSerial } from './rules/taking';
import { availableField, stockCard } from './stockCard';
import { type BatchQuery, stockQueryBody } from './stockPickers';

export interface SerialChoice extends BatchQuery {
  batchNos: readonly string[];
  /** The stock row of the batch. */
  stockId?: string | null;
  /** The serial numbers of the line, while a saved document is edited. */
  sequenceNos?: readonly string[] | null;
  /** Marked from the start. They stay marked, also if their page is never loaded. */
  current?: readonly TakenSerial[];
  /** The serial numbers that other lines have taken. */
  occupiedSequenceNos?: ReadonlySet<string>;
  requireSelection?: boolean;
  /** Returns a message if `count` serial numbers are too many. The page then stays open. */
  refuse?(count: number): string | false | undefined;
}

type Serial = Partial<SerialNumberItem>;

const TITLE = '选择序列号';
/** So many rows are loaded at once to find the marked numbers, or to see that they are gone. */
const MAX_ROWS_TO_LOOK_THROUGH = 500;
const TAKEN_TWICE = '序列号在分录行中重复';
const numberOf = ({ sequenceNo }: Serial) => sequenceNo ?? '';

const serials: ListDefinition<Serial, SerialChoice, {}> = {
  title: TITLE,
  search: { hint: '请输入序列号', name: 'sequenceNo' },
  pageSize: 50,
  keyOf: numberOf,
  load: pagedRows<SerialNumberItem, SerialChoice>(
    ({ isEdit }) => `${STOCKS_PATH}${isEdit ? 'outbound-edit-serialnumberlist' : 'public-serialnumber-list'}`,
    SerialNumberItem,
    choice => ({
      ...stockQueryBody(choice),
      warehouseLocationId: choice.warehouseLocationIds,
      sequenceNos: choice.sequenceNos ?? null,
      batchNo: choice.batchNos,
      stockId: choice.stockId || null,
    }),
  ),
  Card: stockCard<Serial>({
    stressed: ['序列号', '批次号', '可用库存'],
    title: ({ sequenceNo }) => sequenceNo,
    fields: [
      ['库位名称', 'warehouseLocationName'],
      ['库位编码', 'warehouseLocationCode'],
      ['产品名称', 'productName'],
      ['产品编码', 'productCode'],
      ['规格型号', 'specification'],
      ['条形码', 'barcode'],
      ['序列号', 'sequenceNo'],
      availableField,
      ['基本单位', 'basicUnitName'],
      ['批次号', 'batchNo'],
      ['过期日期', 'expirationDate', showDate],
    ],
  }),
};

/** Somebody else may have taken marked numbers meanwhile. With their marks, the document would always be refused. */
const tellGone = (gone: readonly Serial[]) =>
  toast(`序列号${numberOf(gone[0]!)}${gone.length > 1 ? `等${gone.length}个` : ''}已不在可用库存中`);

/** Lets the user mark serial numbers that are in stock. */
export const SelectSerialNumberPage: Page<SerialChoice, readonly TakenSerial[]> = choice => {
  const { current, isEdit, occupiedSequenceNos, requireSelection, refuse } = choice;
  const { close } = usePage<readonly TakenSerial[]>();
  // A saved document keeps its numbers, also if the server does not list what it has locked.
  const onGone = isEdit ? undefined : tellGone;
  const list = useList(serials, choice, { chosen: current, choosesMany: true, onGone });
  const { rows, chosen, search, total = 0 } = useStore(list);
  const marked = new Set(chosen.map(numberOf));
  const isOccupied = (row: Serial) => !!occupiedSequenceNos?.has(numberOf(row));
  const free = rows.filter(row => !isOccupied(row));
  const unmarked = free.filter(row => !marked.has(numberOf(row)));
  const isAllMarked = free.length > 0 && unmarked.length === 0;

  const loaded = new Set(rows.map(numberOf));
  const isLooking =
    !isEdit &&
    !search &&
    rows.length < MAX_ROWS_TO_LOOK_THROUGH &&
    !chosen.every(row => loaded.has(numberOf(row)));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new page is looked through
  useEffect(() => {
    if (isLooking) void list.more();
  }, [list, isLooking, rows]);

  function tap(row: Serial) {
    if (isOccupied(row) && !marked.has(numberOf(row))) toast(TAKEN_TWICE);
    else list.toggle(row);
  }

  /** Marks the loaded rows, or unmarks all. Rows that a search hides don't change. */
  function toggleAll() {
    list.set({
      chosen: isAllMarked
        ? chosen.filter(row => search && !loaded.has(numberOf(row)))
        : [...chosen, ...unmarked],
    });
  }

  function answer() {
    if (requireSelection && !chosen.length) return toast('请先添加或选择序列号');
    if (chosen.some(isOccupied)) return toast(TAKEN_TWICE);
    const refusal = refuse?.(chosen.length);
    if (refusal) return notice.info(refusal);
    close(chosen.map(row => ({ id: row.id, sequenceNo: numberOf(row) })));
  }

  return (
    <Screen
      title={TITLE}
      action={<TextButton onClick={toggleAll}>{isAllMarked ? '取消全选' : '全选'}</TextButton>}
    >
      <TickList
        definition={serials}
        args={choice}
        list={list}
        isChosen={row => marked.has(numberOf(row))}
        onTap={tap}
      />
      <BottomBar>
        <span className="self-center whitespace-nowrap text-soft">
          已选 ({chosen.length}/{total})
        </span>
        <Button onClick={answer}>确定</Button>
      </BottomBar>
    </Screen>
  );
};
