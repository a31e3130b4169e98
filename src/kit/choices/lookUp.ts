import { useEffect, useEffectEvent } from 'react';
import { type CallOptions, type TokenScope, XHttp } from '#/core/http/XHttp';
import { AccountManager } from '#/core/session/AccountManager';
import { CommonEnumResponseModel } from '#/records/CommonEnumResponseModel';
import { listOf, required } from '#/records/codec';

/** A list is asked for again after this time, because an administrator may change it. */
const KEEP_ANSWER_MS = 10 * 60_000;

const answers = new Map<string, { answer: Promise<unknown>; until: number }>();
let session = 0;

/** Asks for a list that many pages need, and keeps the answer for all of them. A failure is not kept. */
export function lookUp<Value, Missing>(url: string, options: Omit<CallOptions<Value, Missing>, 'signal'>) {
  if (session !== AccountManager.state.number) answers.clear(); // lists of another user or organisation
  session = AccountManager.state.number;

  const key = JSON.stringify([url, options.params, options.scope]);
  const known = answers.get(key);
  if (known && known.until > Date.now()) return known.answer as Promise<Value | Missing>;
  const entry = { answer: XHttp.get(url, options), until: Date.now() + KEEP_ANSWER_MS };
  answers.set(key, entry);
  entry.answer.catch(() => answers.get(key) === entry && answers.delete(key));
  return entry.answer;
}

/** The members of one of the server's code lists, such as "Ruzazuz.VOZ.CRM.Customer.CustomerLevelEnum". */
export const enumeration = (fullName: string, scope: TokenScope = 'tenant') =>
  lookUp('/api/common/get-enum', {
    params: { fullName },
    scope,
    as: required(listOf(CommonEnumResponseModel)),
  });

/** Fetches a list when the page opens, so that its picker need not wait. If that fails, the picker asks again. */
export function useLoadEarly(load: () => Promise<unknown>) {
  const begin = useEffectEvent(load);
  useEffect(() => void begin().catch(() => {}), []);
}
