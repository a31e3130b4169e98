import type { ReactNode } from 'react';
import { XHttp } from '#/core/XHttp';
import { busyHere } from '#/kit/load/busyHere';
import { useLoad } from '#/kit/load/useLoad';
import { userInfo } from '#/modules/auth';
import { NotBuiltPage } from '#/modules/pending';
import { CalendarPage } from '#/modules/todos';
import { integer, record, required } from '#/records/codec';
import type { UserInfoResponseModel } from '#/records/UserInfoResponseModel';
import { push } from '#/stack';
import { CountBadge } from '#/ui/CountBadge';
import { useTap } from '#/ui/useTap';
import { CalendarIcon, ClockIcon, ToDoIcon } from './icons';

const TaskCount = record('TaskCount', {
  work: required(record('Work', { myInProgress: required(integer), myOverdue: required(integer) })),
});

/** The short ways of a morning: what is planned, what waits, and the clock. */
export function THMessageTopQuick() {
  const { value: waiting } = useLoad(countTasks, { refreshOn: ['message'] });
  return (
    <div className="flex shrink-0 divide-x divide-line border-line border-t bg-white py-6">
      <THTopQuickItem title="日历" Icon={CalendarIcon} scope="host" open={() => push(CalendarPage, {})} />
      <THTopQuickItem
        title="待办"
        Icon={ToDoIcon}
        count={waiting}
        scope="host"
        open={() => push(NotBuiltPage, { title: '工作待办' })}
      />
      <THTopQuickItem
        title="打卡"
        Icon={ClockIcon}
        scope="tenant"
        open={() => push(NotBuiltPage, { title: '考勤打卡' })}
      />
    </div>
  );
}

async function countTasks(signal: AbortSignal) {
  const options = { scope: 'host', as: required(TaskCount), signal } as const;
  const { work } = await XHttp.post('/api/user-work/common/user-task-count', options);
  return work.myInProgress + work.myOverdue;
}

interface THTopQuickItemProps {
  title: string;
  Icon(props: { className?: string }): ReactNode;
  count?: number;
  /** Whose record of the user the page is opened with. */
  scope: 'host' | 'tenant';
  open(user: UserInfoResponseModel): unknown;
}

function THTopQuickItem({ title, Icon, count, scope, open }: THTopQuickItemProps) {
  const { tap } = useTap(async () => {
    const user = await busyHere(userInfo(scope));
    if (user) await open(user);
  });
  return (
    <button className="pressable flex h-44 flex-1 items-center justify-center gap-8 text-14" onClick={tap}>
      <span className="relative text-brand">
        <Icon className="size-24" />
        <span className="absolute bottom-14 left-15">
          <CountBadge count={count} most={98} />
        </span>
      </span>
      {title}
    </button>
  );
}
