import { expect, test } from 'vitest';
import { openCards } from './openCards';

const FINISH = '/api/mes/quality-inspection/qc-finished';

async function openCompletion() {
  const app = await openCards('检验记录');
  const { page, top, press, card, opened, row } = app;
  await press('完成', card('SJD-1019'));
  await opened('完成检验');
  return {
    ...app,
    async chooseResult() {
      await row('检验结果').tap();
      await press('完成', top().getByRole('dialog'));
      await top().getByPlaceholder('请输入检验报告编号').fill('JY-2612');
    },
    async chooseFile() {
      const [chooser] = await Promise.all([page.waitForEvent('filechooser'), row('检验报告').tap()]);
      await chooser.setFiles({ name: '首检报告.txt', mimeType: 'text/plain', buffer: Buffer.alloc(1536) });
    },
  };
}

test('an inspection is completed with a file, and moves to the other tab', async () => {
  const app = await openCompletion();
  const { demo, press, said, shows, bodies, opened, tab, card, tap, doubleTap, button } = app;
  await app.chooseResult();
  demo.next('POST /api/mes-blob/upload-file', {
    status: 403,
    json: { error: { message: '文件类型不允许' } },
  });
  await app.chooseFile();
  await said('文件类型不允许');
  await press('完成');
  await said('请选择检验报告');

  demo.next('POST /api/mes-blob/upload-file', { status: 200, json: { name: '3a1f-stored.txt' } });
  await app.chooseFile();
  await shows('首检报告.txt');
  const { release } = demo.next(`POST ${FINISH}`, 'late');
  await doubleTap(button('完成'));
  release();
  await opened('检验记录');
  expect(bodies(FINISH)).toEqual([
    {
      reportNumber: 'JY-2612',
      inspectionResultsEnum: 1,
      inspectionTime: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/),
      inspectionUserId: expect.any(String),
      inspectionUserName: '陈建国',
      inspectionDepId: expect.any(String),
      inspectionDepName: expect.any(String),
      fileSize: '1.50 KB',
      fileName: '首检报告.txt',
      fileType: 1,
      serverFileName: '3a1f-stored.txt',
    },
  ]);
  await expect.poll(() => card('SJD-1019').count()).toBe(0);
  await tab('已完成').tap();
  await tap('SJD-1019');
  await opened('检验记录详情');
  await tab('检验信息').tap();
  await shows('首检报告.txt');
});

test('after a lost answer the form warns, and the list shows that the inspection is done', async () => {
  const app = await openCompletion();
  const { demo, press, said, shows, opened, card } = app;
  await app.chooseResult();
  await app.chooseFile();
  await shows('首检报告.txt');
  demo.next(`POST ${FINISH}`, 'lost');
  await press('完成');
  await said('刚才的提交可能已成功');
  await press('返回');
  await press('确定');
  await opened('检验记录');
  await card('SJD-1018').waitFor();
  await expect.poll(() => card('SJD-1019').count()).toBe(0);
});
