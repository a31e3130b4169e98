import { expect, test } from 'vitest';
import { openGallery } from './gallery';

test('a stepper shows and steps exactly what was typed', async () => {
  const { page, top } = await openGallery('controls');
  const fields = top().getByLabel('数量', { exact: true });
  const [amount, whole] = [fields.nth(0), fields.nth(1)];

  await amount.fill('20000.1');
  await top().getByLabel('增加数量').first().tap();
  await expect.poll(() => amount.inputValue()).toBe('20000.2');
  await amount.tap({ position: { x: 3, y: 15 } }); // fails if the button beside it takes the tap

  await amount.fill('123456789.123');
  expect(await amount.evaluate(field => field.scrollWidth - field.clientWidth)).toBe(0);

  await whole.clear();
  await whole.pressSequentially('2.5');
  await page.getByRole('status').getByText('只能输入整数').waitFor();
  await whole.blur();
  expect(await whole.inputValue()).toBe('2');
  await whole.tap({ position: { x: 8, y: 15 } }); // before the old digit
  await page.keyboard.type('5');
  expect(await whole.inputValue()).toBe('5');
});

test('long texts stay on the screen, and all of a long sheet or question can be reached', async () => {
  const { page, tap, top, back } = await openGallery('long');
  const overEdge = () =>
    top().evaluate(layer =>
      [...layer.querySelectorAll('*')]
        .filter(element => element.getBoundingClientRect().right > layer.getBoundingClientRect().right + 1)
        .map(element => element.outerHTML),
    );
  expect(await overEdge()).toEqual([]);
  expect(
    await top()
      .locator('.overflow-y-auto')
      .evaluate(box => box.scrollWidth - box.clientWidth),
  ).toBe(0);

  for (const [overlay, button] of [
    ['很多选项', /^选项1$/],
    ['很多选项', '选项18'],
    ['很长的问题', /^确定$/],
  ] as const) {
    await tap(overlay);
    await tap(button);
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    await top().getByRole('button', { name: overlay }).waitFor();
  }

  await tap('很长的标题');
  await top().getByRole('dialog').waitFor();
  expect(await overEdge()).toEqual([]);
  await back();
});

test('a row that scrolls sideways shows on which side there is more', async () => {
  const { top } = await openGallery('tabs');
  const bar = top().getByRole('tablist');
  const sides = () =>
    bar.evaluate(({ parentElement: frame }) =>
      ['left', 'right'].filter(side => frame!.hasAttribute(`data-more-${side}`)),
    );
  const scrollTo = (part: number) =>
    bar.evaluate((box, part) => box.scrollTo({ left: part * (box.scrollWidth - box.clientWidth) }), part);
  const setTitles = (title: string) =>
    bar
      .getByRole('tab')
      .evaluateAll((tabs, title) => tabs.map(tab => (tab.firstChild!.textContent = title)), title);
  await setTitles('Customers'); // wide enough in any font
  await expect.poll(sides).toEqual(['right']);
  await scrollTo(0.5);
  await expect.poll(sides).toEqual(['left', 'right']);
  await scrollTo(1);
  await expect.poll(sides).toEqual(['left']);

  // Shorter titles, such as without their counts, may all fit.
  await setTitles('A');
  await expect.poll(sides).toEqual([]);
});

test('a text that is not accepted stays in its sheet', async () => {
  const { page, tap, tapsCount, top } = await openGallery('long');
  await tap('输入文字');
  const field = top().getByRole('textbox');
  await field.fill('  ');
  await tap('确认');
  await page.getByRole('status').getByText('不能为空').waitFor();
  await tapsCount();
  await page.touchscreen.tap(180, 60); // beside the sheet, to hide the keyboard
  expect(await field.inputValue()).toBe('  ');
  await field.fill('小陈');
  await tap('确认');
  await page.getByRole('status').getByText('小陈').waitFor();
});

test('the year can be read with a large system font', async () => {
  const { page, tap, top } = await openGallery('overlays');
  await page.addStyleTag({ content: '.text-16 { font-size: 24px !important }' });
  await tap('日期时间');
  const year = top().getByRole('spinbutton').first().getByText('2026年');
  const [text, wheel] = await year.evaluate(span => [span.scrollWidth, span.parentElement!.clientWidth]);
  expect(text).toBeLessThanOrEqual(wheel!);
});

test('a double tap on 确定 reviews the document, and does not open the one beneath', async () => {
  const { page, top, title, doubleTap, tapsCount } = await openGallery('documents');
  await top().getByRole('button', { name: '审核', exact: true }).first().tap();
  await doubleTap(top().getByRole('button', { name: '确定' }));
  await page.getByRole('status').getByText('操作成功').waitFor();
  await tapsCount();
  expect(await page.locator('.layer').count()).toBe(2);
  expect(await title()).toBe('其他入库单');
});

test('a double tap on the first industry goes down one level', async () => {
  const { top, tap, doubleTap, tapsCount } = await openGallery('fields');
  await top()
    .getByRole('region', { name: /行业类型/ })
    .getByText('请选择')
    .first()
    .tap();
  await doubleTap(top().getByRole('button', { name: '制造业', exact: true }));
  await tapsCount();
  await tap('暂不选择');
});
