import { expect, test } from 'vitest';
import { openApp } from '../support/phone';
import {
  addReceiptPhoto,
  cardTitles,
  confirmSignature,
  drawStroke,
  openDeliveries,
  openFound,
  openSignaturePad,
  openTab,
  shows,
} from './salesSteps';

const CONFIRM = '/api/oms/deliveryOrder/confirm-receipt';

async function openSigning() {
  const app = await openApp();
  await app.page.context().grantPermissions(['geolocation']);
  await app.page.context().setGeolocation({ longitude: 120.614, latitude: 31.247 });
  await openDeliveries(app);
  await openFound(app, 'JHD-1004');
  await openTab(app, '签收信息');
  await shows(app, '销售订单单号', 'XSDD-1004');
  await app.press('签收');
  await app.opened('交货单签收');
  return app;
}

test('a delivery is signed with a photo, and a signature that was written sideways comes out upright', async () => {
  const app = await openSigning();
  const { demo, top, press, said } = app;
  await press('保存');
  await said('请上传签收图片');
  await addReceiptPhoto(app);

  await openSignaturePad(app);
  await drawStroke(app, [50, 100], [200, 300], [300, 500]);
  await press('重写');
  await press('确定');
  await said('请先签名');
  await press('全屏显示');
  await app.button('取消全屏').waitFor();
  await drawStroke(app, [200, 100], [240, 300], [200, 500]);
  await drawStroke(app, [240, 300]);
  const signature = await confirmSignature(app);
  expect(await signature.evaluate((one: HTMLImageElement) => [one.naturalWidth, one.naturalHeight])).toEqual([
    406, 46,
  ]);

  await top().getByLabel('备注').fill(' 外箱有压痕 ');
  const { release } = demo.next(`POST ${CONFIRM}`, 'late');
  await app.doubleTap(app.button('保存'));
  release();
  await said('签收成功');
  expect(app.bodies(CONFIRM)).toEqual([
    {
      signInTime: expect.stringMatching(/^[\d-]{10}T[\d:]{8}\.\d{3}$/),
      deliveryPersonName: '陈建国',
      deliveryPersonId: expect.any(String),
      deliveryOrderId: 'delivery-1004',
      deliveryOrderNo: 'JHD-1004',
      saleOrderId: 'sale-1004',
      saleOrderNo: 'XSDD-1004',
      saleOrderSourceNo: 'XSDD-1004',
      contactName: expect.any(String),
      contactPhone: expect.any(String),
      areaAddress: expect.any(String),
      detailAddress: expect.any(String),
      remark: '外箱有压痕',
      images: [{ imageUrl: expect.any(String) }],
      customerSignature: expect.stringMatching(/\.png$/),
    },
  ]);
  expect(app.sent('/oms-blob/upload-picture').map(({ query }) => query.picType)).toEqual(['6', '6']);

  await app.opened('交货单详情');
  await shows(app, '配送单', 'JHD-1004');
  expect(await top().getByLabel('查看图片').count()).toBe(2);
  await app.backTo('交货单');
  await top().getByText('已签收').waitFor();
});

test('after a lost answer the user is warned, and the pages beneath show that the delivery is signed', async () => {
  const app = await openSigning();
  const { demo, top, press, said } = app;
  // All three stay in sight, although there is no room for another one.
  for (let photo = 1; photo <= 3; photo++) await addReceiptPhoto(app);
  demo.next(`POST ${CONFIRM}`, 'lost');
  await press('保存');
  await said('刚才的提交可能已成功');
  expect(await top().getByLabel('查看图片').count()).toBe(3);
  expect(app.bodies(CONFIRM)).toMatchObject([{ customerSignature: '', remark: '' }]);

  await press('取消');
  await press(/^(确定|离开|放弃)/);
  await app.opened('交货单详情');
  await shows(app, '配送单', 'JHD-1004');
  expect(await app.button('签收').count()).toBe(0);
  await app.backTo('交货单');
  await top().getByText('已签收').waitFor();
});

test('deliveries are reviewed, refused and deleted, and their lines are counted over all pages', async () => {
  const app = await openApp();
  const { top, said, bodies } = app;
  await openDeliveries(app);
  await openFound(app, 'JHD-1003');
  await app.act('审核');
  await said('可用库存不足，不能审核');
  await app.act('删除');
  await said('删除成功');
  expect(bodies('/api/oms/deliveryOrder/')).toEqual([['delivery-1003']]);
  await app.opened('交货单');
  await expect.poll(() => cardTitles(app)).toEqual([]);

  await openTab(app, '全部');
  await expect
    .poll(() => bodies('/paged').at(-1))
    .toEqual({ maxResultCount: 10, skipCount: 0, deliveryMethod: null });
  await openFound(app, 'JHD-1046');
  app.demo.next('PUT /api/oms/deliveryOrder/toExamine', 'lost');
  await app.act('审核');
  await shows(app, '审核状态', '已审核');
  await app.act('反审');
  await shows(app, '审核状态', '未审核');

  await openTab(app, '产品信息');
  await top().getByText('产品分录1/11').waitFor();
  await expect
    .poll(async () => {
      await top()
        .locator('.overscroll-contain')
        .evaluate(box => void (box.scrollTop = box.scrollHeight));
      return (await cardTitles(app)).at(-1);
    })
    .toBe('产品分录11/11');
});
