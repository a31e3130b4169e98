import { dateTime, flag, integer, listOf, type RecordOf, record, text, untyped } from '#/records/codec';

/** A kind of approval. Its form, a web page, is opened with its `id` and `name`. */
export const GetDefinitionByFixedFlagResponseModel = record('GetDefinitionByFixedFlagResponseModel', {
  tenantId: text,
  id: text,
  definitionId: text,
  name: text,
  description: text,
  tag: text,
  version: integer,
  isSingleton: flag,
  persistenceBehavior: integer,
  isPublished: flag,
  isLatest: flag,
  isHidden: flag,
  isDefault: flag,
  isEnabled: flag,
  isRestStart: flag,
  definitionIcon: text,
  creationTime: dateTime,
  creatorId: text,
  fixedFlag: text,
  groupId: text,
  groupName: text,
  startPermission: listOf(text),
});
export type GetDefinitionByFixedFlagResponseModel = RecordOf<typeof GetDefinitionByFixedFlagResponseModel>;

const { description, ...definition } = GetDefinitionByFixedFlagResponseModel.fields;

/** The same, when asked for by the name of its group. */
export const FixedDefinitionByGroupNameResponseModel = record('FixedDefinitionByGroupNameResponseModel', {
  ...definition,
  startPermission: listOf(untyped),
  description,
});
export type FixedDefinitionByGroupNameResponseModel = RecordOf<
  typeof FixedDefinitionByGroupNameResponseModel
>;
