import { expect } from 'vitest';
import { openCards } from './openCards';

export const REPORTS = '/api/mes/process-report-work/';

/** A tile of the production workbench, with the steps for the form of a process report. */
export async function openProcessReports(tile = '工序报工', options?: Parameters<typeof openCards>[1]) {
  const app = await openCards(tile, options);
  const { page, top, press, row, card, opened, search } = app;
  const field = (label: string, within = top()) => within.getByLabel(label, { exact: true });

  /** The line whose product has this code. */
  const backFlushRow = (code: string) =>
    top()
      .getByRole('region')
      .filter({ hasText: '出库数量' })
      .filter({ has: page.getByText(code, { exact: true }) });

  return {
    ...app,
    field,
    backFlushRow,
    /** The usage of each material, in the order of the form. */
    usages: () =>
      field('生产扣料')
        .locator('input')
        .evaluateAll(inputs => inputs.map(input => (input as HTMLInputElement).value)),
    /** Opens the empty form from the list, and chooses a task. */
    async newReportOn(taskNo: string) {
      await press('新增');
      await row('任务编号').tap();
      await opened('选择任务');
      await search(taskNo);
      await expect.poll(() => app.button('选择').count()).toBe(1);
      await press('选择');
      await opened('新增工序报工');
      // The task is still filling in the form. A finger has to wait for that, but Playwright's `fill()` does not.
      await page.locator('.waiting').waitFor({ state: 'detached' });
    },
    /** Marks a row in the picker that a back-flush row opens. */
    async pickStock(code: string, label: string, text: string) {
      await row(label, backFlushRow(code)).tap();
      await opened(/^选择/);
      await top().getByText('可用库存').first().waitFor();
      if (text) await app.tap(text);
      await press(/^确[认定]$/);
      await opened(/工序报工$/);
    },
    async save(choice = '保存') {
      await press('保存');
      await top().getByText('您正在提交工序报工').waitFor();
      await press(choice);
    },
    /** The card of a report, by the end of its number. */
    reportCard: (no: RegExp) =>
      top()
        .getByText(no)
        .filter({ visible: true })
        .first()
        .textContent()
        .then(text => card(text!)),
  };
}
