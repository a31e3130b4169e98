import { CodeGenerator, type GeneratedCode } from './CodeGenerator';

/** The number of a new document: the server proposes it, by a rule that may use values of the document. */
export class DocumentNumber {
  private proposal?: GeneratedCode;
  private newest = 0;

  constructor(private readonly businessCode: string) {}

  /**
   * Asks for a number that fits the document as it is now. Undefined when there is none, or when
   * the document has changed again: what stands in its field then stays.
   */
  async propose(values: Record<string, unknown> = {}): Promise<string | undefined> {
    const turn = ++this.newest;
    // Only a proposal tells what the rule is built from.
    const rule = this.proposal ?? (await CodeGenerator.postGenerateCode(this.businessCode));
    if (!rule) return undefined;
    const fields = CodeGenerator.generateNewFields(rule, values);
    const isFinal = rule !== this.proposal && !Object.keys(fields).length;
    const proposal = isFinal ? rule : await CodeGenerator.postGenerateCode(this.businessCode, fields);
    if (!proposal || turn !== this.newest) return undefined;
    this.proposal = proposal;
    return proposal.codeResult;
  }

  /** Tells the server which number the document was saved with. The user may have typed another. */
  async consume(number: string): Promise<void> {
    const { proposal } = this;
    if (!proposal) return;
    const isManualUpdate = number !== proposal.codeResult;
    await CodeGenerator.consumeCode(
      isManualUpdate ? { ...proposal, codeResult: number, isManualUpdate } : proposal,
    );
  }
}
