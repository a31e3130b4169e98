import { refusal } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import { XHttp } from '#/core/http/XHttp';
import { text } from '#/records/codec';

/** A proposed document number. The whole record is sent back when the number is used. */
export interface GeneratedCode {
  /** Empty if the organisation has no rule for these numbers. */
  codeResult?: string | null;
  /** What the numbering rule is built from. */
  fields?: { fieldCode?: string }[] | null;
  /** The user has typed the number. */
  isManualUpdate?: boolean;
  [key: string]: unknown;
}

type Fields = Record<string, unknown>;

/** How long the next number waits for a report that hangs. `FormNumber` reports a number again if it must. */
const MAX_REPORT_WAIT_MS = 10_000;

/** Ends when the server knows of all used numbers, or can't be told. Before that it would propose them again. */
let knowsUsedNumbers: Promise<unknown> = Promise.resolve();

/** The server numbers documents by rules that the organisation sets. */
export const CodeGenerator = {
  /** The server's proposal for the next number. */
  async generate(businessCode: string, fields: Fields = {}): Promise<GeneratedCode> {
    await knowsUsedNumbers;
    const answer = await XHttp.postJson('/api/code-generator/generate-code', { businessCode, fields });
    if (typeof answer === 'object' && answer && !Array.isArray(answer)) return answer as GeneratedCode;
    throw refusal(); // the organisation has no rule for these numbers
  },

  /** Keeps only the values that the rule of the last number uses. */
  generateNewFields({ fields }: GeneratedCode, values: Fields): Fields {
    const codes = Array.isArray(fields) ? fields.map(field => field.fieldCode) : [];
    return Object.fromEntries(
      codes.flatMap(code =>
        code !== undefined && Object.hasOwn(values, code) ? [[code, values[code]]] : [],
      ),
    );
  },

  /** Tells the server that a number is used. A failure is ignored unless `orFail` is set. */
  async consumeCode(code: GeneratedCode, { orFail = false } = {}): Promise<void> {
    const told = XHttp.postJson('/api/code-generator/consume-code', code);
    const before = knowsUsedNumbers;
    const waited = new Promise(resolve => setTimeout(resolve, MAX_REPORT_WAIT_MS));
    knowsUsedNumbers = Promise.race([told.catch(() => {}), waited]).then(() => before);
    await (orFail ? told : told.catch(() => {}));
  },

  /** The first letters of a name's syllables, which some numbers contain. */
  getProductMnemonicCode: (name: string) =>
    answerOf(XHttp.getString('/api/product/mnemonicCode', { params: { name }, as: text }), Boolean),
};

/** Shows a notice and returns undefined if the answer can't be used. */
async function answerOf<Answer>(
  request: Promise<Answer | null>,
  isUsable: (answer: Answer) => boolean,
): Promise<Answer | undefined> {
  try {
    const answer = await request;
    if (answer !== null && isUsable(answer)) return answer;
    throw new Error('The server gave no number');
  } catch (error) {
    showError(error);
    return undefined;
  }
}
