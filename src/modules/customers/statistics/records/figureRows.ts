/*
 * Describes the rows that the customer, birthday, quotation, visit and follow-up lists receive.
 * Each record is a value that reads the server's JSON, and the lists pass it to their loader.
 * Where a type of the same name is exported, it is derived from the record, so a field is declared
 * once and the cards are checked against it. The keys must match those the server sends.
 */
import {
  FollowuplogDetailResponseModel,
  VisitrecordDetailResponseModel,
} from '#/modules/customers/activity/records/activities';
import { dateTime, integer, type RecordOf, real, record, text } from '#/records/codec';
import { asNumber, asText } from '#/records/lenient';
import { looseDateTime } from './looseDateTime';

/** A customer that the user is in charge of, takes part in, manages or has just claimed. */
export const MasterCustomerCountItem = record('MasterCustomerCountItem', {
  id: text,
  customerNo: text,
  customerName: text,
  masterUserId: text,
  masterUserName: text,
  ouId: text,
  ouName: text,
  masterTime: dateTime,
});
export type MasterCustomerCountItem = RecordOf<typeof MasterCustomerCountItem>;

/** A customer was added, claimed or released. */
export const CrmCustomerOperationItem = record('CrmCustomerOperationItem', {
  customerNo: text,
  customerName: text,
  operationTime: dateTime,
  operationUserName: text,
  operationUserOuName: text,
  masterUserName: text,
  ouName: text,
});
export type CrmCustomerOperationItem = RecordOf<typeof CrmCustomerOperationItem>;

/**
 * A person with a birthday and the customer they belong to: name is the title of the card and
 * customerName a field below it. birthDate is plain text, unlike creationTime, so date formatters
 * are not meant for it.
 */
export const BirthDayItem = record('BirthDayItem', {
  customerName: text,
  name: text,
  dept: text,
  post: text,
  gender: asNumber,
  genderText: text,
  birthdayType: asNumber,
  birthdayTypeText: text,
  birthDate: text,
  birthYear: asNumber,
  birthMonth: asNumber,
  birthDay: asNumber,
  creationTime: dateTime,
});
export type BirthDayItem = RecordOf<typeof BirthDayItem>;

/** A quotation. */
export const QuotedItem = record('QuotedItem', {
  id: text,
  quotedNo: text,
  customerId: text,
  customerName: text,
  salesOpportunityId: text,
  quotedDate: dateTime,
  quotedUserName: text,
  totalPrice: real,
  remark: asText,
  masterUserId: text,
  masterUserName: text,
  ouId: text,
  ouName: text,
  createUserName: text,
  creationTime: dateTime,
});
export type QuotedItem = RecordOf<typeof QuotedItem>;

/**
 * Reuses the fields of the follow-up record and replaces the reading of one time, since this list
 * may put several spaces between date and time. The replacement must come after the spread, or the
 * original field would win.
 */
export const CrmHomeFollowUpLogDetailsItem = record('CrmHomeFollowUpLogDetailsItem', {
  ...FollowuplogDetailResponseModel.fields,
  followUpTime: looseDateTime,
});

/**
 * The same replacement for visits, where the time is called visitDateTime.
 */
export const CrmHomeVisitRecordDetailsItem = record('CrmHomeVisitRecordDetailsItem', {
  ...VisitrecordDetailResponseModel.fields,
  visitDateTime: looseDateTime,
});

/** A customer, and how often it was visited and followed up. */
export const VisitDetailsItem = record('VisitDetailsItem', {
  id: text,
  customerId: text,
  customerName: text,
  visitTime: dateTime,
  masterUserName: text,
  ouId: text,
  ouName: text,
  visitCount: integer,
  followCount: integer,
});
export type VisitDetailsItem = RecordOf<typeof VisitDetailsItem>;
