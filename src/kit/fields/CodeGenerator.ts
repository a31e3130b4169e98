import { showError } from '../../core/handleError';
import { XHttp } from '../../core/XHttp';
import { text } from '../../records/codec';

/** A proposed document number. It goes back whole when the number is used, with whatever else the server put in. */
export interface GeneratedCode {
  codeResult?: string;
  /** What the numbering rule is built from. */
  fields?: { fieldCode?: string }[] | null;
  /** The user has typed the number. */
  isManualUpdate?: boolean;
  [key: string]: unknown;
}

type Fields = Record<string, unknown>;

/** The server's numbering of documents, by rules that the organisation sets. Says itself what goes wrong. */
export const CodeGenerator = {
  postGenerateCode: (businessCode: string, fields: Fields = {}) =>
    answerOf<GeneratedCode>(
      XHttp.postJson<GeneratedCode>('/api/code-generator/generate-code', { businessCode, fields }),
      answer => typeof answer === 'object' && !Array.isArray(answer),
    ),

  /** Those of a document's values that the rule of the last number is built from. */
  generateNewFields({ fields }: GeneratedCode, values: Fields): Fields {
    const codes = Array.isArray(fields) ? fields.map(field => field.fieldCode) : [];
    return Object.fromEntries(
      codes.flatMap(code =>
        code !== undefined && Object.hasOwn(values, code) ? [[code, values[code]]] : [],
      ),
    );
  },

  /** Tells that a number is used. Nothing is lost if that fails: the document has it. */
  async consumeCode(code: GeneratedCode): Promise<void> {
    await XHttp.postJson('/api/code-generator/consume-code', code).catch(() => {});
  },

  /** The first letters of a name's syllables, which some numbers contain. */
  getProductMnemonicCode: (name: string) =>
    answerOf(XHttp.getString('/api/product/mnemonicCode', { params: { name }, as: text }), Boolean),
};

/** Undefined, and a notice, when there is no answer that can be used. */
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
