import { expect, test } from 'vitest';
import { openGallery } from './gallery';

// What the kits do on the screen, tried on the sample pages of the gallery.

type App = Awaited<ReturnType<typeof openGallery>>;

/** Whether a finger could reach the element without scrolling. */
const isInSight = (element: ReturnType<App['top']>) => () =>
  element.evaluate(one => {
    const { x, y, width, height } = one.getBoundingClientRect();
    return one.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  });

test('a document with 200 lines is checked whole, jumps to its sections and shows a new line', async () => {
  const { page, top, tap } = await openGallery('lines');
  const firstLine = top().locator('[aria-label=产品分录1]');
  await tap('提交');
  await page.getByRole('status').getByText('请输入"产品分录200"数量').waitFor();

  await top().getByRole('tab', { name: '其他' }).tap();
  await expect.poll(isInSight(top().getByLabel('备注'))).toBe(true);
  await top().getByRole('tab', { name: '产品信息' }).tap();
  await expect.poll(isInSight(firstLine.getByText('产品名称'))).toBe(true);

  // Both taps come before the long way to the first of the two sections is over.
  await top()
    .getByRole('tab')
    .evaluateAll((tabs: HTMLElement[]) => [tabs.at(-1)!, tabs[0]!].forEach(tab => void tab.click()));
  await page.waitForTimeout(500);
  expect(await isInSight(top().getByText('单位', { exact: true }).first())()).toBe(true);

  await top().getByRole('button', { name: '新增' }).tap();
  await expect.poll(isInSight(top().getByText('产品分录201'))).toBe(true);

  // The rows of the lines follow the head of the form.
  await top().getByRole('tab', { name: '基本信息' }).tap();
  await tap('单位');
  await tap('千克');
  await tap('完成');
  await firstLine.getByText('千克').waitFor();
});

test('a quantity row shows what is typed, key by key', async () => {
  const { top } = await openGallery('lines');
  const cases = [
    ['数量', '123456789.123', '123456789.123'],
    ['数量', '20000.10', '20000.10'],
    ['数量', '0.000', '0.000'],
    ['数量', '1.23456', '1.2345'],
    ['箱数', '2.5', '2.'], // never 25
  ] as const;
  for (const [label, typed, shown] of cases) {
    const field = top().getByLabel(label).first();
    await field.clear();
    await field.pressSequentially(typed);
    expect(await field.inputValue()).toBe(shown);
  }
});

test('a new row comes into sight, and a double tap on an industry is one step', async () => {
  const { page, top, tap, tapsCount } = await openGallery('fields');
  const add = top().getByRole('button', { name: '新增' }).last();
  await add.evaluate(button => button.scrollIntoView({ block: 'end' }));
  await add.tap();
  await expect.poll(isInSight(top().getByText('行业类型 2'))).toBe(true);

  await top().getByLabel('行业类型 1').getByText('请选择').tap();
  const first = (await top().getByRole('button', { name: '制造业' }).boundingBox())!;
  await tapsCount();
  await page.touchscreen.tap(first.x + 40, first.y + 20);
  await page.touchscreen.tap(first.x + 40, first.y + 20); // "暂不选择" is there now
  await tap('暂不选择');
  await top().getByLabel('行业类型 1').getByText('制造业').waitFor();
});

test('the counter of a long comment stands below its text', async () => {
  const { top, tap } = await openGallery('fields');
  await tap('查看评论');
  await top().getByLabel('评论').fill('样件已收到，'.repeat(60));
  const counter = top().getByText('360/500');
  const { x, y } = (await counter.boundingBox())!;
  const beneath = await counter.evaluate(
    (_, at) => document.elementsFromPoint(at.x + 2, at.y + 2).map(({ tagName }) => tagName),
    { x, y },
  );
  expect(beneath).not.toContain('TEXTAREA');
  expect(await isInSight(counter)()).toBe(true);
});

test('a home page counts in each view, also after a form that leads on to another page', async () => {
  const { top, tap, title, back } = await openGallery('home');
  const count = () =>
    top()
      .getByRole('tab', { name: /未确认/ })
      .textContent();
  await expect.poll(count).toBe('未确认12');
  await tap('我的报工单');
  await expect.poll(count).toBe('未确认4');

  await tap('新建');
  await top().getByLabel('工序').fill('抛光');
  await tap('提交');
  await expect.poll(title).not.toMatch(/报工/);
  await back();
  await expect.poll(count).toBe('未确认5');
  await tap('全部报工单');
  await expect.poll(count).toBe('未确认13');
});
