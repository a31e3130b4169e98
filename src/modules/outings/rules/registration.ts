import type { GoOutSettingResponseModel as OutingType } from '#/modules/outings/records/GoOutSettingResponseModel';
import type { IdentityUsersDepartmentResponseModel as Department } from '#/records/DepartmentScopeResponseModel';

/** A registration while it is filled in, under the server's keys. */
export interface Registration {
  userId: string | null;
  userName: string | null;
  organizationUnitId?: string | null;
  organizationUnitName?: string | null;
  /** The id of the type. */
  type?: string | null;
  typeName?: string | null;
  /** When the form was opened. */
  goOutDate: string;
  /** What kind of approval the type wants. 0 for none. */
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

/** Another type may want another kind of approval. One that was chosen stays as long as any is wanted. */
export const withType = (type: OutingType | undefined): Partial<Registration> => ({
  type: type?.id,
  typeName: type?.name,
  correlationType: type?.correlationType ?? 0,
  needsPicture: !!type?.isImage,
  ...(!type?.correlationType && noApproval),
});

export const withDepartment = (
  department: Pick<Department, 'id' | 'displayName'> | undefined,
): Partial<Registration> => ({
  organizationUnitId: department?.id,
  organizationUnitName: department?.displayName,
});

export const startType = (types: readonly OutingType[]) => types.find(type => type.isDefault) ?? types[0];

/** The server wants coordinates as texts with a decimal point: "120.0". */
export const coordinateText = (value: number) => (Number.isInteger(value) ? value.toFixed(1) : String(value));
