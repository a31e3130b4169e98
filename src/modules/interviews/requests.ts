import { path } from '#/core/http/path';
import { type TokenScope, XHttp } from '#/core/http/XHttp';
import { lookUp } from '#/kit/choices/lookUp';
import { listOf, required } from '#/records/codec';
import { PostListResponseModel } from './records/PostListResponseModel';
import { ResumeResponseModel } from './records/ResumeResponseModel';

/** The posts that a candidate can apply for. */
export const loadPosts = ({ scope }: { scope?: TokenScope }) =>
  lookUp('/api/postsetting/post-list', { scope, as: required(listOf(PostListResponseModel)) });

/** The resumes that were sent in with this mobile number. */
export const loadResumes = (mobile: string, scope: TokenScope | undefined, signal: AbortSignal) =>
  XHttp.postJson(
    path`/api/resume/user-resume-list/${mobile}`,
    { mobile },
    { scope, as: required(listOf(ResumeResponseModel)), signal },
  );

export const downloadResumeFile = (name: string, scope: TokenScope | undefined) =>
  XHttp.downloadFile(path`/api/file/get-resume-file/${name}`, { scope });
