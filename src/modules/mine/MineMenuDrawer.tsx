/*
 * Draws a drawer from the left with up to two columns. The narrow one shows the company and a
 * button to switch organization, the wide one the user's badge and the menu entries. Both columns
 * take their data from a single `useOwnMenu` call, and each entry brings its own title, icon and
 * `open` handler, so the drawer itself knows nothing of where an entry leads.
 */
import { withVerticalParentheses } from '#/core/format/validation';
import { switchOrganization } from '#/modules/auth';
import { push } from '#/stack';
import { useTap } from '#/ui/gestures/useTap';
import { CompanyIcon, ForwardIcon, SwitchIcon } from '#/ui/icons';
import { VerticalText } from '#/ui/labels/VerticalText';
import { Panel } from '#/ui/overlays/overlays';
import { OwnBadge, useOwnMenu } from './ownMenu';
import { MinePage } from './pages';

export default function MineMenuDrawer() {
  // When `isOutside` is true the company column is left out, and the switch button goes with it.
  // An empty `userName` shows as 未认证. The entry titles serve as React keys, so two entries must
  // not share one.
  const { userName, companyName, isOutside, entries } = useOwnMenu('profile');
  return (
    <Panel shape="leftDrawer" label="我的">
      <div className="flex grow">
        {!isOutside && <Company name={companyName} />}
        <div className="min-w-0 flex-1 bg-white bg-linear-to-t from-brand-soft to-transparent to-[160px] px-14 pt-44">
          <button
            className="pressable mb-24 flex w-full items-center gap-10"
            onClick={() => push(MinePage, {})}
          >
            <OwnBadge name={userName} size={46} />
            <span className="flex-1 truncate text-left text-16 font-medium">{userName || '未认证'}</span>
            <ForwardIcon className="size-18 shrink-0 text-faint" />
          </button>
          {entries.map(({ title, Icon, open }) => (
            <button
              key={title}
              className="mb-12 flex min-h-52 w-full items-center gap-10 rounded-8 border border-line bg-white px-14 text-15 shadow-card active:bg-press"
              onClick={open}
            >
              <Icon className="size-20 shrink-0 text-brand" />
              {title}
            </button>
          ))}
        </div>
      </div>
    </Panel>
  );
}

/**
 * The name runs downwards, so its parentheses are converted before `VerticalText` lays it out
 * within a height of 380.
 */
function Company({ name }: { name: string }) {
  const { tap } = useTap(switchOrganization);
  return (
    <div className="flex w-1/3 shrink-0 flex-col items-center gap-16 pt-44 pb-20">
      <span className="grid size-46 place-items-center rounded-8 bg-brand-soft text-brand">
        <CompanyIcon className="size-26" />
      </span>
      <span className="text-15 tracking-[2px]">
        <VerticalText text={withVerticalParentheses(name)} height={380} />
      </span>
      <button className="pressable flex flex-col items-center gap-4 p-8 text-13 text-brand" onClick={tap}>
        <SwitchIcon className="size-22" />
        切换组织
      </button>
    </div>
  );
}
