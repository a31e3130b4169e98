import { expect, test } from 'vitest';
import { openApp } from '../support/phone';
import { addProducts, chooseCustomer, chooseInLine, lineInput } from './productSteps';

test('an opportunity with two products and another unit goes through its stages until it is won', async () => {
  const app = await openApp();
  const { page, top, tap, press, said, opened, line, bodies, demo } = app;
  await app.openTile('客户管理');
  await tap('销售商机');
  demo.next('GET /api/salesphase/select-item', 'drop'); // 提交 asks for the first stage again
  await press('新建');
  await opened('新建商机');
  await press('添加');
  await said('请先选择关联客户');
  await chooseCustomer(app, '昆山精密');
  await expect.poll(() => top().getByLabel('商机编号').inputValue()).toMatch(/^XSSJ-KH004-[A-Z]+-0001$/);
  await top().getByLabel('商机名称').fill('二期夹具');
  await app.row('预计成交日期').tap();
  await press('完成');

  await addProducts(app, '内六角螺钉');
  await line(1).getByText('100(个)').waitFor();
  await chooseInLine(app, 1, '单位', '个');
  await lineInput(app, 1, '销售数量').fill('300');
  await lineInput(app, 1, '小计').fill('150');
  // More products are added. The line that is there stays as it was typed.
  await addProducts(app, '内六角螺钉', '伺服电机');
  await lineInput(app, 2, '成交单价').fill('0');
  await line(2).getByText('已低于本位币最低价').waitFor();
  await press('提交');
  await said('请输入"产品分录2"成交单价');
  await lineInput(app, 2, '成交单价').fill('1900');
  await top().getByText('2050.0').waitFor();
  await press('提交');
  await opened('销售商机');
  expect(bodies('/salesopportunity/create')).toMatchObject([
    {
      salesPhaseId: 'phase-1',
      customerNo: 'KH004',
      totalAmount: '2050.0',
      salesCommodity: [
        { unitName: '个', quantity: 300, unitQuantity: 300, transactionPrice: 0.5, salesPrice: 0.49 },
        { salesPrice: '1932', transactionPrice: 1900, discount: 98.34 },
      ],
    },
  ]);

  // Near its upper edge, where the button above could take the tap.
  await top()
    .getByText('二期夹具')
    .tap({ position: { x: 9, y: 2 } });
  await opened('销售商机详情');
  await press('提交');
  await said('请先勾选当前阶段的所有必选项');
  await tap('确认客户需求');
  // The answer is lost, and the page finds out by itself that the stage was submitted.
  demo.next('PUT /api/salesopportunity/update-stagelog', 'lost');
  await press('提交');
  await tap('提交技术方案');
  await tap('商务谈判');
  await press('推进至选中阶段');
  await said('请先完成阶段「方案报价」的所有必选项');
  await tap('方案报价');
  await tap('发出报价单');
  await tap('商务谈判');
  await press('推进至选中阶段');
  await said('提交成功');
  await app.button('提交').waitFor();
  expect(bodies('/update-stagelog')).toMatchObject([
    { phaseTaskId: 'phase-1', isSubmitJump: 0 },
    { phaseTaskId: 'phase-3', isSubmitJump: 1 },
  ]);

  await press('结束');
  await press('输单');
  await top().getByLabel('请输入输单原因').fill('太贵');
  // After a refusal the reason is still there. After a lost answer the dialog finds out that it has worked.
  const END = 'PUT /api/salesopportunity/update-result';
  demo.next(END, { status: 403, json: { error: { message: '不能输单' } } });
  await press('确定');
  await said('不能输单');
  expect(await top().getByLabel('请输入输单原因').inputValue()).toBe('太贵');
  demo.next(END, 'lost');
  await press('赢单');
  await press('确定');
  await top().getByText('双方盖章').waitFor();
  expect(await app.button(/^(结束|提交)$/).count()).toBe(0);
  expect(bodies('/update-result')).toEqual([
    { salesResult: 2, reasonContent: '太贵' },
    { salesResult: 1, reasonContent: null },
  ]);
  await app.back();
  await opened('销售商机');
  await top().getByText('XSSJ-KH004').locator('xpath=ancestor::header').getByText('赢单').waitFor();

  // An edit keeps the lines that it does not touch, and the stage and the remark that a colleague saves meanwhile.
  const loaded = page.waitForResponse(/salesopportunity\/details/);
  await press('XSSJ-1002');
  await opened('编辑商机');
  await line(2).getByText('盒', { exact: true }).waitFor();
  await lineInput(app, 1, '销售数量').fill('1');
  demo.next('GET /api/salesopportunity/details/', {
    status: 200,
    json: { ...(await (await loaded).json()), salesPhaseId: 'phase-3', remarks: '下周报价' },
  });
  await press('提交');
  await said('保存成功');
  expect(bodies('/salesopportunity/update')).toMatchObject([
    {
      salesOpportunitiesNo: 'XSSJ-1002',
      salesPhaseId: 'phase-3',
      remarks: '下周报价',
      totalAmount: '2387.0',
      salesCommodity: [
        { subtotal: 1932 },
        { unitName: '个', quantity: 10, unitQuantity: 1000, subtotal: 455 },
      ],
    },
  ]);
});
