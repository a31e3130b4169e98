import { XHttp } from '#/core/XHttp';
import { listOf, required } from '#/records/codec';
import { GetDefinitionByFixedFlagResponseModel } from './records/GetDefinitionByFixedFlagResponseModel';

/** The kinds of approval that have one of these flags. */
export const loadApprovalDefinitions = (fixedFlags: readonly string[]) =>
  XHttp.postJson(
    '/api/workflowdefinitions/get-definition-by-fixed-flag',
    { fixedFlags },
    { as: required(listOf(GetDefinitionByFixedFlagResponseModel)) },
  );
