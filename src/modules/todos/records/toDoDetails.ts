import { dateTime, flag, integer, listOf, type RecordOf, record, required, text } from '#/records/codec';
import { AgencyExecutor } from './toDoRows';

export const AgencyAttachment = record('AgencyAttachment', {
  id: required(text),
  /** As the user named it; `blobName` is the name that it is stored under. */
  fileName: required(text),
  blobName: required(text),
});
export type AgencyAttachment = RecordOf<typeof AgencyAttachment>;

export const PersonalAgencyDetailsResponseModel = record('PersonalAgencyDetailsResponseModel', {
  id: required(text),
  title: required(text),
  description: text,
  degreeType: required(integer),
  startedAt: required(dateTime),
  endAt: required(dateTime),
  isSynchronizeDate: required(flag),
  isWarming: required(flag),
  warmingTime: required(integer),
  warmingType: required(integer),
  createAt: required(dateTime),
  isCollection: required(flag),
  isEditOrDelete: required(flag),
  executors: listOf(AgencyExecutor),
  attachments: listOf(AgencyAttachment),
});
export type PersonalAgencyDetailsResponseModel = RecordOf<typeof PersonalAgencyDetailsResponseModel>;
