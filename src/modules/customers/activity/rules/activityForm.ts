import { localIso } from '#/core/format/dates';
import { withoutBlanks } from '#/kit/list/filters';
import type {
  ActivityRecord,
  FollowuplogDetailResponseModel as FollowUp,
  VisitrecordDetailResponseModel as Visit,
} from '#/modules/customers/activity/records/activities';
import type { ActivityFormArgs } from '#/modules/customers/pages';
import type { Fix } from '#/phone/location';

type Text = string | null;

/** `userId` and `userName` are those of a contact person. */
interface Met {
  userId: Text;
  userName: Text;
}

/** What the forms of a follow-up and a visit share. */
export interface ActivityValues {
  customerId: Text;
  customerName: Text;
  contacts: readonly Met[];
  /** The contact that was made last from this form. Not sent. */
  newContact?: Met & { ofCustomer: Text };
  /** 0 for none, 1 an opportunity, 2 a contract, 3 an order. */
  businessType: number;
  businessTypeText: Text;
  businessId: Text;
  businessNum: Text;
  pictureCollection: Text;
}

export const noBusinessItem = { businessId: null, businessNum: null };
export const noBusiness = { businessType: 0, businessTypeText: null, ...noBusinessItem };

/** A new contact can be saved late. It joins the others only if the customer is still the same. */
export function withNewContact(now: ActivityValues, before: ActivityValues): Partial<ActivityValues> {
  if (!now.newContact || now.newContact === before.newContact) return {};
  const { ofCustomer, ...added } = now.newContact;
  if (ofCustomer !== now.customerId) return {};
  return { contacts: [...now.contacts.filter(({ userId }) => userId !== added.userId), added] };
}

function activityValues(
  args: ActivityFormArgs<ActivityRecord>,
  saved?: ActivityValues['contacts'],
): ActivityValues {
  const { detail, customerId = null, customerName = null, contact } = args;
  const contacts = saved ?? (contact ? [{ userId: contact.id, userName: contact.name }] : []);
  if (!detail) return { customerId, customerName, contacts, ...noBusiness, pictureCollection: null };
  return {
    customerId: detail.customerBaseInfoId,
    customerName: detail.customerName,
    contacts,
    businessType: detail.businessType ?? 0,
    businessTypeText: detail.businessType ? detail.businessTypeText : null,
    businessId: detail.businessId,
    businessNum: detail.businessNum,
    pictureCollection: detail.pictureCollection,
  };
}

function activityBody(values: ActivityValues) {
  const { customerId, customerName, businessType, businessId, businessNum, pictureCollection } = values;
  return {
    customerBaseInfoId: customerId,
    customerName,
    ...(businessType !== 0 && { businessType }),
    ...(businessId && { businessId, businessNum }),
    ...(pictureCollection && { pictureCollection }),
  };
}

export type FollowUpValues = ActivityValues &
  Pick<FollowUp, 'content' | 'followUpWay' | 'followUpWayText' | 'followUpTime'>;

export function followUpValues(args: ActivityFormArgs<FollowUp>): FollowUpValues {
  const { detail } = args;
  return {
    ...activityValues(args, detail?.followUpLogContactss),
    content: detail?.content ?? '',
    followUpWay: detail?.followUpWay ?? 1,
    followUpWayText: detail ? detail.followUpWayText : '电话跟进',
    followUpTime: detail ? detail.followUpTime : localIso(new Date()),
  };
}

export const followUpBody = (values: FollowUpValues) => ({
  ...activityBody(values),
  followUpLogContactss: values.contacts,
  followUpTime: values.followUpTime,
  followUpWay: values.followUpWay,
  content: values.content?.trim(),
});

/** A place as it is sent. */
interface VisitedPlace {
  longitude: string;
  latitude: string;
  address: string;
}

export type VisitValues = ActivityValues &
  Pick<Visit, 'visitContent' | 'visitDateTime' | 'correlationId' | 'correlationName' | 'instanceId'> & {
    /** The place that the user picked on the map, or that of the saved visit. If it is set, `fix` is not used. */
    place?: VisitedPlace;
    /** The last position of the phone. */
    fix?: Fix;
    /** Why there is no `fix`. */
    noFix?: 'refused' | 'failed';
    /** The organisation's default type of outing. */
    outingType?: { id: Text; name: Text; correlationType: number | null };
  };

export function visitValues(args: ActivityFormArgs<Visit>): VisitValues {
  const { detail } = args;
  return {
    ...activityValues(args, detail?.visitContactss),
    visitContent: detail?.visitContent ?? '',
    visitDateTime: detail ? detail.visitDateTime : localIso(new Date()),
    correlationId: detail?.correlationId ?? null,
    correlationName: detail?.correlationName ?? null,
    instanceId: detail?.instanceId ?? null,
    place: detail && {
      longitude: String(detail.longitude ?? ''),
      latitude: String(detail.latitude ?? ''),
      address: detail.address ?? '',
    },
  };
}

const noFixTexts = { refused: '未开启定位权限', failed: '定位失败' };

/** A visit can be saved without a position. Its address then says why. */
function placeOfVisit({ place, fix, noFix }: VisitValues): VisitedPlace {
  if (place) return place;
  if (fix)
    return { longitude: String(fix.lng), latitude: String(fix.lat), address: fix.address || '解析失败' };
  return { longitude: '0', latitude: '0', address: noFix ? noFixTexts[noFix] : '未知' };
}

export function visitBody(values: VisitValues) {
  const { outingType, correlationId, correlationName, instanceId } = values;
  return {
    ...activityBody(values),
    visitContactss: values.contacts,
    visitDateTime: values.visitDateTime,
    visitContent: values.visitContent?.trim(),
    ...placeOfVisit(values),
    correlationType: outingType?.correlationType ?? 0,
    type: outingType?.id ?? '',
    typeName: outingType?.name ?? '',
    ...withoutBlanks({ correlationId, correlationName, instanceId }),
  };
}
