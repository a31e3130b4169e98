import { type RecordOf, record, text } from '#/records/codec';

export const PostListResponseModel = record('PostListResponseModel', { id: text, postName: text });
export type PostListResponseModel = RecordOf<typeof PostListResponseModel>;
