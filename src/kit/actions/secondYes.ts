import { CallFailed, refusalCode } from '#/core/http/CallFailed';
import { serverMessage } from '#/core/http/handleError';
import { openLayers } from '#/stack';
import { confirm } from '#/ui/overlays/overlays';

/** Most services refuse with this code when they want the user to agree once more. */
const ASK_AGAIN_CODE = '2';

/**
 * Sends a request. If the server asks for a confirmation, the user reads the server's reason, and `insist` is sent
 * if they agree. Returns undefined if they don't.
 *
 *     await secondYes('反审', () => XHttp.put(url, { id }), () => XHttp.put(url, { id, isContinue: true }))
 */
export async function secondYes<Value>(
  title: string | (() => string),
  send: () => Promise<Value>,
  insist?: () => Promise<Value>,
  code = ASK_AGAIN_CODE,
): Promise<{ answer: Value } | undefined> {
  try {
    return { answer: await send() };
  } catch (error) {
    if (!insist || !(error instanceof CallFailed) || refusalCode(error) !== code) throw error;
    const agrees = await confirm(serverMessage(error.body), {
      title: typeof title === 'function' ? title() : title,
    });
    return agrees ? { answer: await insist() } : undefined;
  }
}

/** With these codes the server warns of something that the user may accept, or forbids it. */
const [WARNING_CODE, FORBIDDEN_CODE] = ['0', '1'];

/**
 * Saves a document. If the server warns and the user accepts that, `send` is called again with true.
 * If the server forbids it, a dialog shows why. Returns false if nothing was saved. `name` is shown if the user has left
 * the form meanwhile: they must know which document is meant.
 */
export async function sendPastWarning(
  name: string,
  send: (isAccepted: boolean) => Promise<unknown>,
): Promise<boolean> {
  const form = openLayers().at(-1);
  const title = () => (openLayers().at(-1) === form ? '提示' : name);
  try {
    return !!(await secondYes(
      title,
      () => send(false),
      () => send(true),
      WARNING_CODE,
    ));
  } catch (error) {
    if (!(error instanceof CallFailed) || refusalCode(error) !== FORBIDDEN_CODE) throw error;
    await confirm(serverMessage(error.body), { title: title(), cancel: false });
    return false;
  }
}
