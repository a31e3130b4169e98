import { type RecordOf, record, text } from '#/records/codec';

/** Somebody who can apply for a warehouse document or handle it. */
export const WmsEmployee = record('WmsEmployee', { id: text, name: text, userId: text, postName: text });
export type WmsEmployee = RecordOf<typeof WmsEmployee>;
