import { notBuilt } from '#/modules/pending';
import { lazyPage, type Page } from '#/stack';

/** The user's interviews, as interviewer and as the one who called them. */
export const InterviewPage = lazyPage(() => import('./InterviewPage'));
export const InterviewListPage = lazyPage(() => import('./InterviewListPage'));
export const InterviewFilterPage = lazyPage(() => import('./InterviewFilterPage'));
export const InterviewDetailsPage = lazyPage(() => import('./InterviewDetailsPage'));
export const InterviewResumeDetailsPage = lazyPage(() => import('./InterviewResumeDetailsPage'));
export const InterviewResultPage = lazyPage(() => import('./InterviewResultPage'));
export const InterviewResultListPage = lazyPage(() => import('./InterviewResultListPage'));
export const InterviewFeedBackPage = lazyPage(() => import('./InterviewFeedBackPage'));

export const FileReaderPage: Page = notBuilt('文件预览');
export const FilePreviewScreen: Page = notBuilt('文件预览');
