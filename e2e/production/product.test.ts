import { expect, test } from 'vitest';
import { openWarehouse } from '../warehouse/openWarehouse';

test('the stock log opens a product and its attachments', async () => {
  const { page, top, tap, press, button, opened, sent, back, openList, tapsCount } = await openWarehouse();
  await openList('库存管理', '出入库记录');
  await press('筛选');
  await top().getByPlaceholder('请输入关键词').fill('P001');
  await press('添加');
  await press('查询');
  await press('深沟球轴承');
  await opened('产品详情');
  await button('图纸附件（1）').waitFor();
  expect(await button(/（\d+）$/).allTextContents()).toEqual([
    '外观标准（1）',
    '质量标准（1）',
    '图纸附件（1）',
    '其他（1）',
  ]);

  await tap('外观限度样板.png');
  const picture = top().locator('img[src*="/api/pdc-common/get-file/"]');
  await expect
    .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0);
  await tapsCount();
  await back();
  await opened('产品详情');

  const setViewer = (value: boolean) =>
    page.evaluate(
      value => Object.defineProperty(navigator, 'pdfViewerEnabled', { value, configurable: true }),
      value,
    );
  await setViewer(true);
  for (let time = 0; time < 2; time++) {
    const [shown] = await Promise.all([page.waitForEvent('popup'), button('下载附件').nth(2).tap()]);
    await shown.close();
  }
  // Without a viewer it is saved under its own name.
  await setViewer(false);
  const [saved] = await Promise.all([page.waitForEvent('download'), button('下载附件').nth(2).tap()]);
  expect(saved.suggestedFilename()).toBe('零件图.pdf');
  expect(sent(/pdc-common\/get-file\/.*\.pdf$/)).toHaveLength(1);
});
