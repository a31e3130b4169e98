import { useState } from 'react';
import { toast } from '#/core/notices';
import type { ListDefinition } from '#/kit/list/definition';
import { ChoiceTab } from '#/kit/list/PickerPage';
import { pagedRows } from '#/kit/list/serverRows';
import { DeliveryAddressCard, ReceiveAddressItem } from '#/modules/customers';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { BottomBar } from '#/ui/page/BottomBar';
import { Screen } from '#/ui/page/Screen';
import { TabPages } from '#/ui/page/TabPages';
import { SELECTABLE_ADDRESSES_PATH } from './requests';

const addresses: ListDefinition<ReceiveAddressItem, { customerId: string | null }> = {
  title: '收货地址',
  search: { hint: '搜索', name: 'contactPersonName', live: true },
  load: pagedRows(SELECTABLE_ADDRESSES_PATH, ReceiveAddressItem, ({ customerId }) => ({
    contactPersonName: '',
    customerId,
  })),
  Card: DeliveryAddressCard,
};

interface Args {
  groups: readonly { groupName: string; id: string | null }[];
}

/** Only one address is marked in all tabs. */
const SelectReceiveAddressPage: Page<Args, ReceiveAddressItem> = ({ groups }) => {
  const { close } = usePage<ReceiveAddressItem>();
  const [chosen, setChosen] = useState<ReceiveAddressItem>();
  const tabs = groups.map(({ groupName, id }) => ({
    title: groupName,
    content: (
      <ChoiceTab
        definition={addresses}
        args={{ customerId: id }}
        chosen={chosen?.id ? [chosen.id] : []}
        onChoose={setChosen}
      />
    ),
  }));
  return (
    <Screen title="选择收货地址">
      <TabPages tabs={tabs} />
      <BottomBar>
        <Button onClick={() => (chosen ? close(chosen) : toast('请选择收货地址'))}>确认</Button>
      </BottomBar>
    </Screen>
  );
};

export default SelectReceiveAddressPage;
