import { type ReactNode, useEffect, useState } from 'react';
import { RequestConfig } from '#/core/config/RequestConfig';
import { fileInPath } from '#/core/http/path';
import { notice } from '#/core/notices';
import { tenantId as ownTenantId } from '#/kit/files/pictureStores';
import { usePage } from '#/stack';
import { BrokenPictureIcon } from '#/ui/icons';
import { NameBadge } from '#/ui/people/NameBadge';
import { MenuRow } from '#/ui/rows/MenuRow';

/** Rows that are only read: a label and its value. */
export const ValueRows = ({ rows }: { rows: readonly (readonly [label: string, value: unknown])[] }) =>
  rows.map(([label, value]) => (
    <MenuRow key={label} title={<Starred label={label} />}>
      {String(value ?? '')}
    </MenuRow>
  ));

/** A label whose leading "*" is red and stands in the margin. */
export const Starred = ({ label }: { label: string }) => (
  <>
    {label.startsWith('*') && <span className="-ml-9 inline-block w-9 text-danger">*</span>}
    {label.replace(/^\*/, '')}
  </>
);

/** A picture that is shown whole, in a frame of a fixed size. */
export function FramedPicture({ url, alt }: { url: string | undefined; alt: string }) {
  const [brokenUrl, setBrokenUrl] = useState<string>();
  return (
    <div className="mx-auto flex h-130 w-150 items-center justify-center text-off">
      {!url || url === brokenUrl ? (
        <BrokenPictureIcon className="size-48" />
      ) : (
        <img
          src={url}
          alt={alt}
          className="max-h-full max-w-full rounded-8"
          onError={() => setBrokenUrl(url)}
        />
      )}
    </div>
  );
}

export const modelPictureUrl = (name: unknown) =>
  name ? `${RequestConfig.kPictureIotUrl}${fileInPath(String(name))}?picType=2&__tenant` : undefined;

export const facePictureUrl = (name: string, tenantId = ownTenantId()) =>
  `${RequestConfig.kPictureUrl}${fileInPath(name)}?picType=1&__tenant=${encodeURIComponent(tenantId)}`;

interface EmployeeSheetProps {
  employee: {
    employeeImg: string | null;
    userName: string | null;
    organizationUnitName: string | null;
    workNo: string | null;
    postName: string | null;
  };
  tenantId?: string;
  /** More rows. */
  children: ReactNode;
}

/** An employee's photo, and who they are. */
export function EmployeeSheet({ employee, tenantId = ownTenantId(), children }: EmployeeSheetProps) {
  const { employeeImg, userName, organizationUnitName, workNo, postName } = employee;
  return (
    <div className="flex-1 overflow-y-auto pb-20">
      <div className="mb-10 flex justify-center bg-white py-20">
        {employeeImg ? (
          <FramedPicture
            alt="员工照片"
            url={`${RequestConfig.kPictureEmployeeUrl}${fileInPath(employeeImg)}?__tenant=${encodeURIComponent(tenantId)}`}
          />
        ) : (
          <NameBadge name={userName} size={130} />
        )}
      </div>
      <ValueRows
        rows={[
          ['姓名', userName],
          ['部门', organizationUnitName],
          ['工号', workNo],
          ['岗位', postName],
        ]}
      />
      {children}
    </div>
  );
}

/** Stands for a page that was opened without what it needs. It says why, and closes. */
export function CloseWithError({ text }: { text: string }) {
  const { close } = usePage();
  useEffect(() => {
    notice.error(text);
    close();
  }, [text, close]);
  return null;
}
