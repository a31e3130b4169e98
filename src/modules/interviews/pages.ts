import type { TokenScope } from '#/core/http/XHttp';
import { lazyPage, type Page } from '#/stack';
import type { InterviewDetailsArgs } from './InterviewDetailsPage';
import type { InterviewFeedbackArgs } from './InterviewFeedBackPage';
import type { ResumeArgs } from './InterviewResumeDetailsPage';
import type { InterviewUser } from './InterviewUser';
import type { InterviewResultArgs } from './interviewResults';
import type { InterviewListArgs } from './interviews';

/** 面试. The interviews that the user takes part in, and those that the user has arranged. */
export const InterviewPage: Page<InterviewUser> = lazyPage(() => import('./interviews'), 'InterviewPage');
/** 我参与的, 我发起的 */
export const InterviewListPage: Page<InterviewListArgs> = lazyPage(
  () => import('./interviews'),
  'InterviewListPage',
);
/** 查询 */
export const InterviewFilterPage: Page<{ scope?: TokenScope }> = lazyPage(
  () => import('./interviewFilter'),
  'InterviewFilterPage',
);
/** 面试详情 */
export const InterviewDetailsPage: Page<InterviewDetailsArgs, 'refresh'> = lazyPage(
  () => import('./InterviewDetailsPage'),
);
/** 简历 */
export const InterviewResumeDetailsPage: Page<ResumeArgs, 'refresh'> = lazyPage(
  () => import('./InterviewResumeDetailsPage'),
);
/** 面试结果 */
export const InterviewResultPage: Page<InterviewResultArgs> = lazyPage(
  () => import('./interviewResults'),
  'InterviewResultPage',
);
/** 面试结果 */
export const InterviewResultListPage: Page<InterviewResultArgs> = lazyPage(
  () => import('./interviewResults'),
  'InterviewResultListPage',
);
/** 面试反馈 */
export const InterviewFeedBackPage: Page<InterviewFeedbackArgs, 'refresh'> = lazyPage(
  () => import('./InterviewFeedBackPage'),
);

// These two are only opened by their route names.
/** 文件预览 */
export const FileReaderPage: Page = lazyPage(() => import('./filePages'), 'FileReaderPage');
/** 文件预览 */
export const FilePreviewScreen: Page = lazyPage(() => import('./filePages'), 'FilePreviewScreen');
