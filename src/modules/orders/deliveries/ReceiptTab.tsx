import { Fields } from '#/kit/detail/Fields';
import { Thumbnail } from '#/kit/files/Thumbnail';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { previewPictures } from '#/ui/overlays/overlays';
import { Empty } from '#/ui/page/Empty';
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
          <Fields
            of={receipt}
            fields={[
              ['签收图片', 'images', photos],
              ['客户签字', 'customerSignature', signature],
              ['备注', 'remark'],
            ]}
          />
        </>
      )}
    </Loaded>
  );
}

function photos(images: readonly { imageUrl: string | null }[]) {
  const urls = images.flatMap(({ imageUrl }) => (imageUrl ? receiptPictures.urlOf(imageUrl) : []));
  if (!urls.length) return null;
  return (
    <span className="grid grid-cols-3 gap-8">
      {urls.map((url, index) => (
        <span key={url} className="aspect-square">
          <Thumbnail url={url} onClick={() => previewPictures(urls, index)} />
        </span>
      ))}
    </span>
  );
}

function signature(name: string) {
  const url = receiptPictures.urlOf(name);
  return (
    <span className="block h-96 max-w-192">
      <Thumbnail whole url={url} onClick={() => previewPictures([url])} />
    </span>
  );
}
