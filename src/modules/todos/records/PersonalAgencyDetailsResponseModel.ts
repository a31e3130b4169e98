import { dateTime, flag, integer, listOf, type RecordOf, record, required, text } from '#/records/codec';
import { Executor } from './WorkAgencyListResponseModel';

export const Attachment = record('Attachment', {
  id: required(text),
  /** As the user named it; `blobName` is the name that it is stored under. */
  fileName: required(text),
  blobName: required(text),
});
export type Attachment = RecordOf<typeof Attachment>;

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
  executors: listOf(Executor),
  attachments: listOf(Attachment),
});
export type PersonalAgencyDetailsResponseModel = RecordOf<typeof PersonalAgencyDetailsResponseModel>;
