import { NinePicture } from '#/kit/files/NinePicture';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { Card, Empty } from '#/ui/basics';
import { DetailRow } from '#/ui/DetailRow';
import { ReceiptHead, receiverOf } from './ReceiptHead';
import type { DeliveryItem } from './records/deliveryOrders';
import { loadDeliveryReceipt, loadSaleOrderOfDelivery, receiptPictures } from './requests';
import { TO_THE_DOOR } from './rules/deliveryStates';

interface Props {
  delivery: DeliveryItem;
}

/** 签收信息: the receipt, or before signing who will get the goods. */
export function ReceiptTab({ delivery }: Props) {
  if (delivery.deliveryMethod !== TO_THE_DOOR) return <Empty />;
  return delivery.receiveStatus ? <Signed delivery={delivery} /> : <NotSigned delivery={delivery} />;
}

function NotSigned({ delivery: { no, saleOrderId } }: Props) {
  const order = useLoad(signal => loadSaleOrderOfDelivery(saleOrderId, signal));
  return (
    <Loaded of={order}>
      {order => (
        <ReceiptHead
          of={{ ...receiverOf(order), deliveryOrderNo: no, deliveryPersonName: null, signInTime: null }}
        />
      )}
    </Loaded>
  );
}

function Signed({ delivery: { id } }: Props) {
  const receipt = useLoad(signal => loadDeliveryReceipt(id, signal));
  return (
    <Loaded of={receipt}>
      {receipt => (
        <>
          <ReceiptHead of={receipt} numberLabel="配送单" />
          <Card>
            <Pictures label="签收图片" names={receipt.images?.map(({ imageUrl }) => imageUrl) ?? []} />
            <Pictures label="客户签字" names={[receipt.customerSignature]} />
            <DetailRow label="备注">{receipt.remark}</DetailRow>
          </Card>
        </>
      )}
    </Loaded>
  );
}

function Pictures({ label, names }: { label: string; names: readonly (string | null)[] }) {
  const urls = names.flatMap(name => (name ? receiptPictures.urlOf(name) : []));
  return (
    <>
      <DetailRow label={label} missing={urls.length ? '' : '--'}>
        {null}
      </DetailRow>
      <NinePicture urls={urls} />
    </>
  );
}
