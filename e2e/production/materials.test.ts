import { expect, test } from 'vitest';
import { openCards } from './openCards';

const APPLIES = '/api/mes/productionMaterialWarehouseApply';

test('an apply for materials is reviewed, one is refused, and one is confirmed as received', async () => {
  const app = await openCards('领料申请');
  const { demo, actOn, offers, said, bodies, tab, card, press, doubleTap, button, reach } = app;
  await reach('LLSQ-1008');
  const { release } = demo.next(`PUT ${APPLIES}/apply-review`, 'late');
  await press('申请审核', card('LLSQ-1008'));
  await doubleTap(button('确定'));
  release();
  await said('操作成功');
  await offers('LLSQ-1008', '反审');
  expect(bodies('/apply-review')).toEqual([['llsq-1008']]);
  expect(bodies(`${APPLIES}/list`)).toContainEqual({
    maxResultCount: 10,
    skipCount: 0,
    managerId: null,
    completeStatus: [0],
  });

  demo.next(`PUT ${APPLIES}/counter-review`, 'lost');
  await actOn('LLSQ-1008', '反审');
  await offers('LLSQ-1008', '申请审核', '删除');

  demo.next(`PUT ${APPLIES}/apply-review`, { status: 200, json: {} });
  await actOn('LLSQ-1008', '申请审核');
  await said('发生未知错误');

  await reach('LLSQ-1009');
  await actOn('LLSQ-1009', '申请审核');
  await said('单据日期所在期间已结账，不能审核');
  await offers('LLSQ-1009', '申请审核', '删除');

  await tab('已完成').tap();
  await reach('LLSQ-1022');
  demo.next(`POST ${APPLIES}/confirm-warehousing`, { status: 200, json: false });
  await actOn('LLSQ-1022', '确认入库');
  await said('发生未知错误');
  await actOn('LLSQ-1022', '确认入库');
  await offers('LLSQ-1022');
  expect(bodies('/confirm-warehousing')).toEqual([['llsq-1022'], ['llsq-1022']]);
});

test.each([
  ['领料申请', 'LLSQ-1009', 'productionMaterialWarehouseApply/'],
  ['交货申请', 'JHSQ-1009', 'productiondeliveryapply//delete'],
  ['退料申请', 'TLSQ-1009', 'production-return-material-apply//delete'],
  ['领料入库单', 'LLRK-1005', 'productionMaterialWarehousingOrder/'],
  ['交货出库单', 'JHCK-1001', 'productiondelivery/delete'],
  ['退料出库单', 'TLCK-1001', 'production-return-material-order/delete'],
])('%s is deleted', async (tile, no, path) => {
  const { reach, actOn, said, card, sent } = await openCards(tile);
  await reach(no);
  await actOn(no, '删除');
  await said('删除成功');
  await expect.poll(() => card(no).count()).toBe(0);
  expect(sent(path).map(({ method }) => method)).toEqual(['DELETE']);
});

test('a page that arrives while the end of the list is in sight does not move the list', async () => {
  const { demo, reach, card, top, shows, sent } = await openCards('交货申请');
  await reach('JHSQ-1001');
  await expect.poll(() => sent('/productiondeliveryapply/page').length).toBe(2); // one for each view
  const { release } = demo.next('POST /api/mes/productiondeliveryapply/page', 'late');
  await reach('JHSQ-1010');
  await top().getByText('加载中...').first().scrollIntoViewIfNeeded();
  const before = await card('JHSQ-1010').boundingBox();
  release();
  await shows('JHSQ-1021');
  expect(await card('JHSQ-1010').boundingBox()).toEqual(before);
});
