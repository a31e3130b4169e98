import { CallFailed, refusal } from './CallFailed';
import { allReasonsIn, reasonIn } from './handleError';
import { decoded } from './XHttp';

/** How the answer of one request is to be read. The server's services don't agree on it. */
export interface AnswerRule {
  /** 'zero': only code 0 is a success. 'not-one': code 1 is a refusal, another code only if it names errors. */
  success: 'zero' | 'not-one';
  /** What an empty answer means. 'unknown' fails without a notice: an action then reads its record again. */
  empty: 'done' | 'unknown';
  /** The notice if a refusal gives no reason. With it, an empty answer that is 'unknown' shows it too. */
  noReason?: string;
  /** A refusal shows all its messages, not only the first. */
  showsAllReasons?: boolean;
}

/**
 * Sends a request whose answer is like `{ code: 1, errorMessages: ['库存不足'] }`, and throws if that is a refusal.
 *
 *     await sendForCode(options => XHttp.put(url, ids, options), { success: 'zero', empty: 'unknown' });
 */
export async function sendForCode(
  send: (options: { readsCode: true }) => Promise<unknown>,
  rule: AnswerRule,
) {
  const answer = decoded(await send({ readsCode: true }));
  if (answer == null) {
    const failure = new CallFailed('empty', undefined, { error: { message: rule.noReason } });
    if (rule.empty === 'unknown') throw Object.assign(failure, { isAnnounced: !rule.noReason });
  } else if (isRefused(answer, rule)) {
    const reason = rule.showsAllReasons ? allReasonsIn(answer) : reasonIn(answer);
    throw refusal(reason ?? rule.noReason);
  }
  return answer;
}

function isRefused(answer: unknown, { success }: AnswerRule) {
  const { code, errorCount, errorMessages } = Object(answer);
  if (errorCount > 0) return true;
  if (success === 'zero') return code !== 0 && code !== '0';
  return Number(code) === 1 || (Boolean(Number(code)) && errorMessages?.length > 0);
}
