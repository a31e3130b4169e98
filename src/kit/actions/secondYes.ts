import { CallFailed } from '#/core/CallFailed';
import { refusalCode, serverMessage } from '#/core/handleError';
import { confirm } from '#/ui/overlays';

/** The server refuses with this code when it wants the user to agree once more. */
const ASK_AGAIN_CODE = '2';

/**
 * Sends a request. If the server wants a second yes, the user reads the server's reason, and `insist` is sent
 * if they agree. Returns undefined if they don't.
 *
 *     await secondYes('反审', () => XHttp.put(url, { id }), () => XHttp.put(url, { id, isContinue: true }))
 */
export async function secondYes<Value>(
  title: string,
  send: () => Promise<Value>,
  insist?: () => Promise<Value>,
): Promise<{ answer: Value } | undefined> {
  try {
    return { answer: await send() };
  } catch (error) {
    if (!insist || !(error instanceof CallFailed) || refusalCode(error) !== ASK_AGAIN_CODE) throw error;
    const agrees = await confirm(serverMessage(error.body), { title });
    return agrees ? { answer: await insist() } : undefined;
  }
}
