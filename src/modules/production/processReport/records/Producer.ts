import { type RecordOf, record, text } from '#/records/codec';

/** A member of a work group. */
export const Producer = record('Producer', { id: text, userId: text, name: text, workNo: text });
export type Producer = RecordOf<typeof Producer>;
