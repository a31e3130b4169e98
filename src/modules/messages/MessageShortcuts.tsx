import type { ReactNode } from 'react';
import { busyHere } from '#/kit/load/busyHere';
import { useLoad } from '#/kit/load/useLoad';
import { ClockInHomePage } from '#/modules/attendance';
import { lastKnownUser, loadUserInfo } from '#/modules/auth';
import { AgencyPage, CalendarPage } from '#/modules/todos';
import type { UserInfoResponseModel } from '#/records/userInfo';
import { push } from '#/stack';
import { useTap } from '#/ui/gestures/useTap';
import { ClockIcon } from '#/ui/icons';
import { CountBadge } from '#/ui/labels/CountBadge';
import { agencyUserOf } from './agencyUserOf';
import { CalendarIcon, ToDoIcon } from './icons';
import { openTaskCount } from './requests';

const readAccount = () => loadUserInfo('host');

/** Shortcuts to the calendar, the to-dos and clocking in. */
export function MessageShortcuts() {
  const { value: waiting } = useLoad(signal => openTaskCount.load({ signal }), {
    quiet: true,
    refreshOn: ['message'],
  });
  return (
    <div className="flex shrink-0 divide-x divide-line border-line border-t bg-white py-6">
      <MessageShortcut
        title="日历"
        Icon={CalendarIcon}
        readUser={readAccount}
        open={user => push(CalendarPage, agencyUserOf(user))}
      />
      <MessageShortcut
        title="待办"
        Icon={ToDoIcon}
        count={waiting}
        readUser={readAccount}
        open={user => push(AgencyPage, agencyUserOf(user))}
      />
      <MessageShortcut
        title="打卡"
        Icon={ClockIcon}
        readUser={lastKnownUser}
        open={user => push(ClockInHomePage, { user })}
      />
    </div>
  );
}

interface MessageShortcutProps {
  title: string;
  Icon(props: { className?: string }): ReactNode;
  count?: number;
  readUser(): Promise<UserInfoResponseModel>;
  open(user: UserInfoResponseModel): unknown;
}

function MessageShortcut({ title, Icon, count, readUser, open }: MessageShortcutProps) {
  const { tap } = useTap(async () => {
    const user = await busyHere(readUser());
    if (user) await open(user);
  });
  return (
    <button className="pressable flex h-44 flex-1 items-center justify-center gap-8 text-14" onClick={tap}>
      <span className="relative text-brand">
        <Icon className="size-24" />
        {/* The badge grows to the right, above the word, so that a long number covers nothing. */}
        <span className="absolute bottom-21 left-16">
          <CountBadge count={count} most={98} />
        </span>
      </span>
      {title}
    </button>
  );
}
