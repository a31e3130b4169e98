/*
 * Draws the user's own page: a header with badge, name, company and organisation tags, then a card
 * of menu rows. It reads from the same `useOwnMenu` hook as the drawer but asks for the
 * 'organisations' variant, and it draws the entries it gets back without choosing among them.
 */
import { OrganisationTags } from '#/kit/status/OrganisationTags';
import { push } from '#/stack';
import { ForwardIcon } from '#/ui/icons';
import { MenuRow } from '#/ui/rows/MenuRow';
import { OwnBadge, useOwnMenu } from './ownMenu';
import { MinePage } from './pages';

export default function MyPage() {
  // Each header part copes with missing data by itself: an empty name shows as 未认证, while an empty
  // company or a missing organisation drops its line. Titles are the React keys of the rows and
  // must differ.
  const { userName, companyName, organisation, entries } = useOwnMenu('organisations');
  return (
    <div className="flex-1 overflow-y-auto bg-linear-to-b from-brand-soft to-transparent to-[240px] pt-[env(safe-area-inset-top)]">
      <div className="flex items-start gap-14 pt-44 pr-12 pb-24 pl-20">
        <OwnBadge name={userName} size={56} />
        <div className="min-w-0 flex-1">
          <div className="flex items-center justify-between gap-8">
            <h1 className="truncate text-17 font-medium">{userName || '未认证'}</h1>
            <button
              className="roomy pressable flex shrink-0 items-center text-13 text-soft"
              onClick={() => push(MinePage, {})}
            >
              个人信息
              <ForwardIcon className="size-16" />
            </button>
          </div>
          {companyName && <p className="mt-2 mb-8 text-13 text-soft">{companyName}</p>}
          {organisation && <OrganisationTags of={organisation} />}
        </div>
      </div>
      <div className="mx-12 overflow-hidden rounded-8 bg-white shadow-card">
        {entries.map(({ title, Icon, open }) => (
          <MenuRow key={title} icon={<Icon className="size-20 text-brand" />} title={title} onClick={open} />
        ))}
      </div>
    </div>
  );
}
