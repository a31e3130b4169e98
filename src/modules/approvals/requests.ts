import { type TokenScope, XHttp } from '#/core/http/XHttp';
import { listOf, required } from '#/records/codec';
import {
  FixedDefinitionByGroupNameResponseModel,
  GetDefinitionByFixedFlagResponseModel,
} from './records/definitions';

/** The kinds of approval that have one of these flags. */
export const loadApprovalDefinitions = (fixedFlags: readonly string[]) =>
  XHttp.postJson(
    '/api/workflowdefinitions/get-definition-by-fixed-flag',
    { fixedFlags },
    { as: required(listOf(GetDefinitionByFixedFlagResponseModel)) },
  );

/** The kinds of approval in a group, such as "假勤管理". */
export const loadApprovalGroup = (groupName: string, scope?: TokenScope) =>
  XHttp.postJson(
    '/api/workflowdefinitions/get-fixed-definition-by-groupName',
    { groupName },
    { scope, as: required(listOf(FixedDefinitionByGroupNameResponseModel)) },
  );
