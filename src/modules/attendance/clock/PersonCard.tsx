import type { ReactNode } from 'react';
import { AccountManager } from '#/core/session/AccountManager';
import { tenantId } from '#/kit/files/pictureStores';
import type { UserInfoResponseModel } from '#/records/userInfo';
import { PersonIcon } from '#/ui/icons';
import { NameBadge } from '#/ui/people/NameBadge';

/** A to-do of another organisation opens these pages for the user as a member of that one. */
export const isOfCurrentOrganisation = ({ userDto }: UserInfoResponseModel) =>
  String(userDto.tenantId ?? '') === tenantId();

interface PersonCardProps {
  user: UserInfoResponseModel;
  /** At the right end. */
  action?: ReactNode;
  /** The second line: the attendance group. */
  children: ReactNode;
}

/** Who the page is about, in which company and group. */
export function PersonCard({ user, action, children }: PersonCardProps) {
  const name = String(user.userDto.name ?? '');
  return (
    <div className="flex shrink-0 items-center gap-12 rounded-12 bg-card p-14 shadow-card">
      {name ? (
        <NameBadge name={name} />
      ) : (
        <PersonIcon className="size-46 shrink-0 rounded-8 bg-off p-10 text-white" />
      )}
      <div className="min-w-0 flex-1">
        <p className="flex items-baseline gap-8">
          <b className="max-w-[60%] shrink-0 truncate text-16 font-medium">{name}</b>
          <span className="truncate text-12 text-faint">
            {user.organizationDto?.organizationName ??
              (isOfCurrentOrganisation(user) && AccountManager.state.tenantName)}
          </span>
        </p>
        <div className="mt-2 flex min-h-20 flex-wrap gap-x-4 text-13 text-soft">{children}</div>
      </div>
      {action}
    </div>
  );
}
