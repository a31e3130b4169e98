export {
  InterviewDetailsPage,
  InterviewFeedBackPage,
  InterviewFilterPage,
  InterviewListPage,
  InterviewPage,
  InterviewResultListPage,
  InterviewResultPage,
  InterviewResumeDetailsPage,
} from './pages';
