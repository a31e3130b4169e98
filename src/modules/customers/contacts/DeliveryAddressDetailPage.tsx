import { showDateTime } from '#/core/format/dates';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import { DeliveryAddressCreateEditPage } from '#/modules/customers/pages';
import { push } from '#/stack';
import { NoteIcon, TrashIcon } from '#/ui/icons';
import type { ReceiveAddressItem } from './records/ReceiveAddressItem';
import { loadAddress } from './requests';

const basics: readonly Field<ReceiveAddressItem>[] = [
  ['关联客户', 'customerName'],
  ['收货人姓名', 'contactPersonName'],
  ['收货人电话', 'contactPhone'],
  ['地址类型', 'customerAddressTypeText'],
  ['所在地区', 'joinAddress'],
  ['详细地址', 'detailAddress'],
  ['备注', 'remarks'],
];

const origin: readonly Field<ReceiveAddressItem>[] = [
  ['创建人', 'creatorName'],
  ['创建时间', 'creationTime', showDateTime],
  ['最后一次修改人', 'lastModifierName'],
  ['最后一次修改时间', 'lastModificationTime', showDateTime],
];

export default detailPage<ReceiveAddressItem, { id: string | null }>({
  title: '收货地址详情',
  load: ({ id }, signal) => loadAddress(id, signal),
  Content: ({ of: address }) => (
    <>
      <Fields title="基本信息" of={address} fields={basics} />
      <Fields title="系统信息" of={address} fields={origin} />
    </>
  ),
  actions: (addressItem, { id }) => [
    {
      label: '删除',
      Icon: TrashIcon,
      isDangerous: true,
      question: '确定要删除该收货地址吗？',
      send: () => XHttp.delete(path`/api/receiveAddress/${id}`),
      done: '删除成功',
      removes: true,
    },
    { label: '编辑', Icon: NoteIcon, run: () => push(DeliveryAddressCreateEditPage, { addressItem }) },
  ],
});
