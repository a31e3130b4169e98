import { daysAgo } from '../../moments';
import { pick } from '../../rows';
import type { Crm } from './Crm';
import { emptyNumbers, emptyTexts, none, type Owned, textsOf } from './common';
import type { Customer } from './customers';

/** `userId` and `userName` are those of a contact person. */
type Met = { userId: string; userName: string }[];

/** `businessType` is 1 for an opportunity, 2 for a contract and 3 for an order. */
const newActivity = (id: string, customer: Customer, made: Owned) => ({
  id,
  customerBaseInfoId: customer.id,
  customerName: customer.customerName,
  ...made,
  createName: made.createUserName,
  businessType: none<number>(),
  ...emptyTexts('businessId', 'businessNum', 'pictureCollection'),
  commentCount: 0,
  unViewCommentCount: 0,
});

export const newFollowUp = (id: string, customer: Customer, made: Owned) => ({
  ...newActivity(id, customer, made),
  followUpLogContactss: [] as Met,
  followUpTime: made.creationTime,
  followUpWay: 1,
  content: '',
});
export type FollowUp = ReturnType<typeof newFollowUp>;

export const newVisit = (id: string, customer: Customer, made: Owned) => ({
  ...newActivity(id, customer, made),
  visitContactss: [] as Met,
  visitDateTime: made.creationTime,
  visitContent: '',
  ...emptyNumbers('longitude', 'latitude', 'visitDistanceWarningStatus'),
  ...emptyTexts('address', 'distanceWarningInfo', 'correlationId', 'correlationName', 'instanceId'),
});
export type Visit = ReturnType<typeof newVisit>;

/** `callType` is 1 if `callId` is a customer, and 2 if it is a contact. */
export const newCall = (id: string, made: Owned) => ({
  id,
  ...made,
  userId: made.creatorId,
  userName: made.createUserName,
  ...emptyTexts('callId', 'callName', 'customId', 'customName', 'callNumer', 'modelType', 'remark'),
  callType: 1,
  connectStatus: 0,
  startTime: made.creationTime,
  callTime: 0,
});
export type PhoneCall = ReturnType<typeof newCall>;

const businessType = 'CRM.Opportunity.BusinessTypeEnum';
const namesOf = (met: Met) => met.map(one => one.userName).join(',');

export const followUpReply = (row: FollowUp) => ({
  ...row,
  ...textsOf(row, { businessType, followUpWay: 'CRM.Opportunity.FollowUpWayEnum' }),
  followUpLogContactssText: namesOf(row.followUpLogContactss),
});

export const visitReply = (row: Visit) => ({
  ...row,
  ...textsOf(row, { businessType }),
  visitContactssText: namesOf(row.visitContactss),
  DistanceWarningInfo: row.distanceWarningInfo,
});

const talks = [
  '客户确认了图纸，要求下周一之前给出正式报价。',
  '样品试装合格。对方希望把账期从30天延长到60天，已答复需要请示。',
  '了解明年的扩产计划：新增两条装配线，预计三月招标。技术部关心丝杠的精度保持和交货周期，采购部要求年度降价3%，约定下次带应用工程师一起到现场。',
];

/** Every second one is about the first customer. Notifications name the fourth follow-up and visit. */
export function seedActivities(crm: Crm, regulars: readonly [Customer, Owned][]) {
  for (let index = 0; index < 36; index++) {
    const [customer, owner] = pick(regulars, index % 2 ? (index + 1) / 2 : 0);
    const made = { ...owner, creationTime: daysAgo(index * 3) };
    const contact = crm.contacts.find(one => one.customerId === customer.id)!;
    const met = () => [{ userId: contact.id, userName: contact.name }];
    const commentCount = pick([3, 0, 45], index);
    const shared = {
      ...businessOf(crm, customer, index % 3 === 0 ? 1 : index % 3 === 1 ? 3 : 0),
      pictureCollection: index % 5 === 4 ? null : 'sample-客户现场.svg,sample-样品.svg',
      commentCount,
      unViewCommentCount: Math.min(commentCount, 2),
    };
    const [followUpId, visitId] = [`follow-up-${index}`, `visit-${index}`];
    crm.followUps.push({
      ...newFollowUp(followUpId, customer, made),
      ...shared,
      followUpLogContactss: met(),
      followUpWay: 1 + (index % 5),
      content: pick(talks, index),
    });
    crm.visits.push({
      ...newVisit(visitId, customer, made),
      ...shared,
      visitContactss: met(),
      visitContent: pick(talks, index + 1),
      longitude: customer.longitude,
      latitude: customer.latitude,
      address: customer.detailedAddress,
      ...(index % 6 === 2 && {
        visitDistanceWarningStatus: 1,
        distanceWarningInfo: '拜访位置距离客户地址1.8公里',
      }),
    });
    customer.visitTime ??= made.creationTime;
    crm.calls.push({
      ...newCall(`call-${index}`, made),
      ...(index % 3
        ? {
            callType: 2,
            callId: contact.id,
            callName: contact.name,
            callNumer: contact.contactInfos[0]!.contactNumber,
          }
        : {
            callId: customer.id,
            callName: customer.customerName,
            callNumer: customer.customerPhones[0]!.phoneNumber,
          }),
      customId: customer.id,
      customName: customer.customerName,
      connectStatus: index % 5 === 3 ? 1 : 2,
      callTime: index % 5 === 3 ? 0 : 25 + index * 107,
      modelType: 'Android',
      remark: index % 4 ? null : '约好周五再联系',
    });
  }
}

function businessOf({ opportunities, orders }: Crm, { id }: Customer, businessType: number) {
  const opportunity = businessType === 1 ? opportunities.find(one => one.customerId === id) : undefined;
  const order = businessType === 3 ? orders.find(one => one.customerId === id) : undefined;
  const businessId = opportunity?.id ?? order?.id;
  return businessId
    ? { businessType, businessId, businessNum: opportunity?.salesOpportunitiesNo ?? order!.no }
    : {};
}
