import type { ReactNode } from 'react';
import { RequestConfig } from '#/core/config/RequestConfig';
import { fileInPath } from '#/core/http/path';
import { tenantId as ownTenantId } from '#/kit/files/pictureStores';
import { NameBadge } from '#/ui/people/NameBadge';
import { FramedPicture } from './machinePictures';
import { ValueRows } from './ValueRows';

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
