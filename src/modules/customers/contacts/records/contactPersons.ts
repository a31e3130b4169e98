import { dateTime, integer, listOf, type RecordOf, record, text } from '#/records/codec';
import { asNumber, asText } from '#/records/lenient';

/** One way to reach a contact. Type 1 is a mobile phone, 2 a fixed line. */
const ContactInfo = record('ContactInfo', {
  id: text,
  contactPersonId: text,
  contactType: integer,
  contactTypeText: text,
  contactNumber: text,
});

/** A contact in a list, a picker or a form. */
export const ContactPersonItem = record('ContactPersonItem', {
  id: text,
  customerId: text,
  customerName: text,
  name: text,
  dept: asText,
  post: asText,
  contactTypeText: asText,
  contactNumber: asText,
  gender: asNumber,
  genderText: text,
  birthdayType: integer,
  birthdayTypeText: text,
  birthDate: text,
  birthYear: asNumber,
  birthMonth: asNumber,
  birthDay: asNumber,
  importance: asNumber,
  importanceText: text,
  workDuty: asText,
  hobby: asText,
  remarks: asText,
  gainUserId: text,
  gainUserName: asText,
  creatorId: text,
  createUserName: text,
  creationTime: dateTime,
  lastModifierId: text,
  lastModifierUserName: text,
  lastModificationTime: dateTime,
  contactInfos: listOf(ContactInfo),
});
export type ContactPersonItem = RecordOf<typeof ContactPersonItem>;

export const ContactPersonDetailResponseModel = record('ContactPersonDetailResponseModel', {
  ...ContactPersonItem.fields,
  prestigeId: text,
  prestige: text,
  cooperationDegreeId: text,
  cooperationDegree: text,
  origin: text,
  homeLocation: text,
  employmentHistory: asText,
  workStyle: asText,
  university: asText,
  major: asText,
  lifestyleHabits: asText,
  internalNetwork: asText,
  familyAndSocialConnections: asText,
  highestEducation: asNumber,
  highestEducationText: text,
  personalInterestInProducts: asText,
  personalAttitudeTowardsSalespeople: asText,
  personalFocusOnCompany: asText,
  relationshipEstablishmentHistory: asText,
  relationshipMaintenanceMethodsAndEffects: asText,
});
export type ContactPersonDetailResponseModel = RecordOf<typeof ContactPersonDetailResponseModel>;
