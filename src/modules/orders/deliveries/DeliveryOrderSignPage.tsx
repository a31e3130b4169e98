import { useState } from 'react';
import { localIso } from '#/core/format/dates';
import { XHttp } from '#/core/http/XHttp';
import { signedInUser } from '#/core/session/signedInUser';
import { ImageOneUploadWidget } from '#/kit/files/ImageOneUploadWidget';
import { ImageUploadWidget, namesOf } from '#/kit/files/ImageUploadWidget';
import type { OwnRow } from '#/kit/form/fields';
import { formPage } from '#/kit/form/formPage';
import { usePosition } from '#/kit/load/usePosition';
import { SignaturePage } from '#/modules/orders/pages';
import { push } from '#/stack';
import { ReceiptHead, type ReceiptHeadValues, receiverOf } from './ReceiptHead';
import { loadSaleOrderOfDelivery, receiptPictures } from './requests';

const MOST_PHOTOS = 3;

interface Args {
  id: string | null;
  deliveryOrderId: string | null;
  deliveryOrderNo: string | null;
  receiver?: ReturnType<typeof receiverOf>;
}

interface Receipt extends ReceiptHeadValues {
  deliveryOrderId: string | null;
  deliveryPersonId: string | null;
  /** The names of the photos: "a.png,b.png". */
  photos: string;
  customerSignature: string;
  remark: string;
}

/** The address is only printed on photos from the camera. It is not sent. */
function Photos({ title, required, value, onChange }: OwnRow<string, Receipt>) {
  const [address, setAddress] = useState('');
  const { state } = usePosition(fix => setAddress(fix.address ?? ''));
  return (
    <ImageUploadWidget
      title={title}
      required={required}
      most={MOST_PHOTOS}
      store={receiptPictures}
      address={address || (state === 'failed' ? '定位失败' : '')}
      value={value}
      onChange={onChange}
    />
  );
}

export default formPage<Receipt, Args, 'refresh'>({
  title: '交货单签收',
  load: async ({ id }, signal) => ({ receiver: receiverOf(await loadSaleOrderOfDelivery(id, signal)) }),
  start({ deliveryOrderId, deliveryOrderNo, receiver }) {
    const { userId, userName } = signedInUser();
    return {
      signInTime: localIso(new Date()),
      deliveryPersonName: userName,
      deliveryPersonId: userId,
      deliveryOrderId,
      deliveryOrderNo,
      ...receiver!,
      photos: '',
      customerSignature: '',
      remark: '',
    };
  },

  above: receipt => <ReceiptHead of={receipt} />,
  fields: [
    {
      kind: 'own',
      label: '签收图片',
      key: 'photos',
      must: '请上传签收图片',
      draw: row => <Photos {...row} />,
    },
    {
      kind: 'own',
      label: '客户签字',
      key: 'customerSignature',
      draw: ({ title, value, onChange }) => (
        <ImageOneUploadWidget
          title={title}
          hint="客户签字"
          width={192}
          height={96}
          store={receiptPictures}
          take={() => push(SignaturePage, {})}
          value={value}
          onChange={onChange}
        />
      ),
    },
    { kind: 'text', label: '备注', key: 'remark', hint: '请输入备注', limit: 200 },
  ],
  noticeKind: 'info',
  cancelLabel: '取消',
  submitLabel: '保存',

  async send({ values: { photos, remark, ...receipt } }) {
    const images = namesOf(photos).map(imageUrl => ({ imageUrl }));
    await XHttp.postJson('/api/oms/deliveryOrder/confirm-receipt', {
      ...receipt,
      remark: remark.trim(),
      images,
    });
    return 'refresh';
  },
  done: '签收成功',
});
