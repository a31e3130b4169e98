import { withoutBlanks } from '#/kit/list/filters';
import type { GoOutSettingResponseModel as OutingType } from '#/modules/outings/records/GoOutSettingResponseModel';
import type { IdentityUsersDepartmentResponseModel as Department } from '#/records/departments';

/** A registration while it is filled in, under the server's keys. */
export interface OutingValues {
  userId: string | null;
  userName: string | null;
  organizationUnitId?: string | null;
  organizationUnitName?: string | null;
  /** The id of the type. */
  type?: string | null;
  typeName?: string | null;
  /** When the form was opened. */
  goOutDate: string;
  /** What kind of approval the type needs. 0 for none. */
  correlationType: number;
  correlationId?: string | null;
  correlationName?: string | null;
  instanceId?: string | null;
  describe: string;
  goOutRegistrationImages: readonly { imageUrl: string }[];
  address?: string;
  longitude?: string;
  latitude?: string;

  // Not sent.
  needsPicture: boolean;
  /** Loaded when the form opens, so that the pickers need not wait. Missing if that failed. */
  types?: readonly OutingType[];
  departments?: readonly Department[];
}

const noApproval = { correlationId: undefined, correlationName: undefined, instanceId: undefined };

/** The values for a newly chosen type. A chosen approval stays only if the type before needed the same kind. */
export function withOutingType(type: OutingType | undefined, kindBefore = 0): Partial<OutingValues> {
  const correlationType = type?.correlationType ?? 0;
  const keepsApproval = correlationType !== 0 && correlationType === kindBefore;
  return {
    type: type?.id,
    typeName: type?.name,
    correlationType,
    needsPicture: !!type?.isImage,
    ...(!keepsApproval && noApproval),
  };
}

/** Keys that the approval does not have are not sent. It has none if the user has unmarked it. */
export const withApproval = (link: Pick<OutingValues, keyof typeof noApproval>): Partial<OutingValues> => ({
  ...noApproval,
  ...withoutBlanks(link),
});

export const withOutingDepartment = (
  department: Pick<Department, 'id' | 'displayName'> | undefined,
): Partial<OutingValues> => ({
  organizationUnitId: department?.id,
  organizationUnitName: department?.displayName,
});

export const defaultOutingType = (types: readonly OutingType[]) =>
  types.find(type => type.isDefault) ?? types[0];

/** The server wants coordinates as texts with a decimal point: "120.0". */
export const coordinateText = (value: number) => (Number.isInteger(value) ? value.toFixed(1) : String(value));
