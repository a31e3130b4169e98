import { framesWhileScrolling, say } from '../figures';
import { type Bench, openWorkbench } from '../phone';

export default async function longList(bench: Bench) {
  const phone = await openWorkbench(bench);
  const items = Array.from({ length: 5000 }, (_, index) => ({
    id: `outing-${index}`,
    userName: '陈建国',
    typeName: '客户拜访',
    creationTime: '2026-05-01T08:30:00',
    goOutDate: '2026-05-01T08:30:00',
    correlationTypeText: '无',
    address: `江苏省苏州市吴中区吴中大道${index}号`,
    goOutRegistrationImages: [],
  }));
  bench.demo.next('POST /api/gooutregistration/page-noauth', {
    status: 200,
    json: { items, totalCount: 5000 },
  });
  await phone.slowDown();
  await phone.touch('外出登记');
  await phone.rows().getByText('吴中大道2号').waitFor();
  say('Frames a second while 5,000 rows scroll', Math.round(await framesWhileScrolling(phone)), '55');
}
