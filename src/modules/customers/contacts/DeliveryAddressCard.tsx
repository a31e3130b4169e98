import { recordCard } from '#/kit/list/recordCard';
import { Tag } from '#/ui/labels/Tag';
import type { ReceiveAddressItem } from './records/ReceiveAddressItem';

export const DeliveryAddressCard = recordCard<ReceiveAddressItem>({
  title: ({ detailAddress }) => detailAddress,
  states: ({ customerAddressTypeText }) => <Tag>{customerAddressTypeText ?? '--'}</Tag>,
  fields: [
    ['所在地区', 'joinAddress'],
    ['客户名称', 'customerName'],
    ['收货人', 'contactPersonName'],
    ['手机号码', 'contactPhone'],
  ],
});
