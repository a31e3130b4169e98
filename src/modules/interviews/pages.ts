import type { TokenScope } from '#/core/XHttp';
import { lazyPage, type Page } from '#/stack';
import type { InterviewDetailsArgs } from './InterviewDetailsPage';
import type { InterviewFeedbackArgs } from './InterviewFeedBackPage';
import type { ResumeArgs } from './InterviewResumeDetailsPage';
import type { InterviewUser } from './InterviewUser';
import type { InterviewResultArgs } from './interviewResults';
import type { InterviewListArgs } from './interviews';

/** The interviews that the user takes part in, and those that the user has arranged. */
export const InterviewPage: Page<InterviewUser> = lazyPage(() => import('./interviews'), 'InterviewPage');
export const InterviewListPage: Page<InterviewListArgs> = lazyPage(
  () => import('./interviews'),
  'InterviewListPage',
);
export const InterviewFilterPage: Page<{ scope?: TokenScope }> = lazyPage(
  () => import('./interviewFilter'),
  'InterviewFilterPage',
);
export const InterviewDetailsPage: Page<InterviewDetailsArgs, 'refresh'> = lazyPage(
  () => import('./InterviewDetailsPage'),
);
export const InterviewResumeDetailsPage: Page<ResumeArgs, 'refresh'> = lazyPage(
  () => import('./InterviewResumeDetailsPage'),
);
export const InterviewResultPage: Page<InterviewResultArgs> = lazyPage(
  () => import('./interviewResults'),
  'InterviewResultPage',
);
export const InterviewResultListPage: Page<InterviewResultArgs> = lazyPage(
  () => import('./interviewResults'),
  'InterviewResultListPage',
);
export const InterviewFeedBackPage: Page<InterviewFeedbackArgs, 'refresh'> = lazyPage(
  () => import('./InterviewFeedBackPage'),
);

// These two are only opened by their route names.
export const FileReaderPage: Page = lazyPage(() => import('./filePages'), 'FileReaderPage');
export const FilePreviewScreen: Page = lazyPage(() => import('./filePages'), 'FilePreviewScreen');
