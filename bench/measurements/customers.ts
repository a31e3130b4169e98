import { framesWhileScrolling, say } from '../figures';
import { type Bench, openWorkbench } from '../phone';

/** The list gets 300 of the demo's customers in one answer, so that only the drawing is measured. */
export default async function customers(bench: Bench) {
  const phone = await openWorkbench(bench);
  const token = await phone.page.evaluate(() => localStorage.getItem('key_tenant_token'));
  const all = await fetch(new URL('/api/customer/query-customer-list?maxResultCount=300', bench.demo.url), {
    headers: { authorization: token! },
  });
  bench.demo.next('POST /api/customermanage/list', { status: 200, json: await all.json() });
  await phone.touch('客户管理');
  await phone.touch('我管理的客户');
  await phone.slowDown();
  await phone.rows().getByText('合肥德丰电器有限公司').waitFor();
  say('Frames a second while 300 customers scroll', Math.round(await framesWhileScrolling(phone)), '55');
}
