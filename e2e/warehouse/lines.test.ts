import { expect, test } from 'vitest';
import { openWarehouse } from './openWarehouse';

const MAX_LINE_HEIGHT_PX = 600;

test.each([
  ['采购入库申请', 'CGRKSQ-1001', '入库'],
  ['销售出库申请', 'XSCKSQ-1001', '出库'],
])('a line from %s fits on one screen, with its quantity in sight', async (list, no, way) => {
  const app = await openWarehouse();
  await app.find('申请管理', list, no);
  await app.press(way);
  const line = app.line(1);
  await line.waitFor();
  await app.tap(`${way}产品`);

  const bottomOf = async (name: string) => {
    const { y, height } = (await app.button(name, name === '删除' ? line : undefined).boundingBox())!;
    return y + height;
  };
  await expect.poll(async () => (await bottomOf('删除')) < (await bottomOf('提交')) - 44).toBe(true);
  expect((await line.boundingBox())!.height).toBeLessThanOrEqual(MAX_LINE_HEIGHT_PX);
  expect((await bottomOf('删除')) - (await bottomOf('新增'))).toBeGreaterThan(100);
  expect(await line.locator('label').first().textContent()).toBe(`*${way}数量个`);
});
