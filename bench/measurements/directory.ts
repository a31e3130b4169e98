import { framesWhileScrolling, say } from '../figures';
import { type Bench, openWorkbench } from '../phone';

export default async function directory(bench: Bench) {
  const phone = await openWorkbench(bench);
  await phone.touch('通讯录');
  await phone.touch('组织架构');
  await phone.slowDown();
  // The beginning of every phone number, so the search finds everybody.
  await phone.top().getByPlaceholder('搜索').fill('13');
  await phone.rows().getByText('操作工').first().waitFor();
  say('Frames a second while 300 employees scroll', Math.round(await framesWhileScrolling(phone)), '55');
}
