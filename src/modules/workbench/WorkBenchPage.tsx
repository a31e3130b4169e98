import { useEffect } from 'react';
import { toast } from '#/core/notices';
import { busyHere } from '#/kit/load/busyHere';
import { useLoad } from '#/kit/load/useLoad';
import { isInCompany } from '#/kit/menu/isInCompany';
import { ClockInHomePage } from '#/modules/attendance';
import { currentUser, lastKnownUser, loadUserInfo } from '#/modules/auth';
import { fetchWhenIdle, type Page } from '#/stack';
import { AnchorTitle } from '#/ui/form/AnchorTitle';
import { useSingleTap } from '#/ui/gestures/useSingleTap';
import { CountBadge } from '#/ui/labels/CountBadge';
import { mixColours } from '#/ui/mixColours';
import { Carousel } from '#/ui/page/Carousel';
import { bannerPictures } from './banners';
import { applications, approvals, type Entry, quickFunctions } from './entries';
import { loadApprovalCount } from './requests';

const WorkBenchPage: Page = () => {
  const { value: waiting } = useLoad(countWaiting, {
    quiet: true,
    refreshOn: ['refreshTaskCenterCount', 'message'],
  });
  // Only once the line has proved to work: older browsers never ask again for code that they failed to fetch.
  const isLoaded = waiting !== undefined;
  useEffect(() => (isLoaded ? fetchWhenIdle(ClockInHomePage) : undefined), [isLoaded]);
  return (
    <div className="flex-1 overflow-y-auto px-12 pt-12 pb-20">
      <div className="overflow-hidden rounded-12 shadow-card">
        <Carousel pages={bannerPictures} />
      </div>
      <Grid title="快捷功能" entries={quickFunctions} />
      <Grid title="全部应用" entries={applications} waiting={waiting} />
    </div>
  );
};

interface GridProps {
  title: string;
  entries: readonly Entry[];
  /** How many approvals wait for the user. */
  waiting?: number;
}

const Grid = ({ title, entries, waiting }: GridProps) => (
  <section className="mt-12 rounded-12 bg-white pb-8 shadow-card">
    <AnchorTitle title={title} />
    <div className="grid grid-cols-4">
      {entries.map(entry => (
        <Tile key={entry.title} entry={entry} count={entry === approvals ? waiting : 0} />
      ))}
    </div>
  </section>
);

function Tile({ entry, count }: { entry: Entry; count: number | undefined }) {
  const { title, Icon, colour } = entry;
  const tap = useSingleTap(
    () => enter(entry),
    () => toast('请勿重复操作'),
  );
  return (
    <button className="pressable flex flex-col items-center gap-8 py-12 text-13" onClick={tap}>
      <span
        className="relative grid size-46 place-items-center rounded-12"
        style={{ color: colour, background: mixColours(colour, 12, 'var(--color-card)') }}
      >
        <Icon className="size-26" />
        <span className="absolute -top-6 -right-8">
          <CountBadge count={count} most={98} />
        </span>
      </span>
      {title}
    </button>
  );
}

/** The user is read again before an application opens, because their rights may have changed since the start. */
async function enter({ open, opensAtOnce }: Entry) {
  if (!isInCompany()) return;
  const user = await (opensAtOnce ? lastKnownUser() : busyHere(currentUser()));
  if (user) await open(user);
}

async function countWaiting(signal: AbortSignal) {
  const { userDto } = await loadUserInfo('tenant', signal);
  return loadApprovalCount(userDto.id, signal);
}

export default WorkBenchPage;
