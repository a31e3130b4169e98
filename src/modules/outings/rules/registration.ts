import { namesOf } from '../../../kit/fields/ImageUploadWidget';
import type { Check } from '../../../kit/form/definition';
import type { IdentityUsersDepartmentResponseModel } from '../../../records/DepartmentScopeResponseModel';
import type { GoOutSettingResponseModel } from '../../../records/GoOutSettingResponseModel';
import type { ApprovalLink } from '../../approvals';

/** What a registration holds while it is filled in. */
export interface Registration {
  userId: string;
  userName: string;
  departments: readonly IdentityUsersDepartmentResponseModel[];
  department?: Pick<IdentityUsersDepartmentResponseModel, 'id' | 'displayName'>;
  types: readonly GoOutSettingResponseModel[];
  type?: GoOutSettingResponseModel;
  /** The moment in which the form was opened. */
  goOutDate: string;
  approval?: ApprovalLink;
  describe: string;
  /** The names under which the server keeps the photos: "a.jpg,b.jpg". */
  pictures: string;
  place?: { address: string; longitude: number; latitude: number };
}

export const startType = (types: readonly GoOutSettingResponseModel[]) =>
  types.find(type => type.isDefault) ?? types[0];

/** Another type may want another kind of approval, or none; an approval already chosen stays as long as one is wanted. */
export const withType = (type: GoOutSettingResponseModel, { approval }: Registration) => ({
  type,
  approval: type.correlationType ? approval : undefined,
});

export const checks: readonly Check<Registration>[] = [
  ({ userId }) => !userId && '请选择外出人',
  ({ department }) => !department?.id && '请选择所属部门',
  ({ type }) => !type && '请选择外出类型',
  ({ type, approval }) =>
    !!type?.correlationType && !(approval?.correlationId && approval.correlationName) && '请选择关联业务',
  ({ describe }) => !describe.trim() && '请输入外出描述',
  ({ type, pictures }) => !!type?.isImage && !pictures && '请上传图片',
  ({ place }) => !place?.address && '请选择外出地点',
];

/** The request, its keys in the server's order. */
export function requestOf(registration: Registration) {
  const { userId, userName, department, type, goOutDate, approval, describe, pictures, place } = registration;
  return {
    userId,
    userName,
    organizationUnitId: department?.id,
    organizationUnitName: department?.displayName,
    type: type?.id,
    typeName: type?.name,
    goOutDate,
    correlationType: type?.correlationType ?? 0,
    // Empty texts are left out: to the server they would be links to nothing.
    correlationId: approval?.correlationId || undefined,
    correlationName: approval?.correlationName || undefined,
    instanceId: approval?.instanceId || undefined,
    describe: describe.trim(),
    longitude: decimal(place?.longitude),
    latitude: decimal(place?.latitude),
    address: place?.address,
    goOutRegistrationImages: namesOf(pictures).map(imageUrl => ({ imageUrl })),
  };
}

/** The server wants coordinates as texts with a decimal point. */
const decimal = (value = 0) => (Number.isInteger(value) ? value.toFixed(1) : String(value));
