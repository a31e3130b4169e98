export { openTarget } from './openTarget';
export { MessageListPage, MessagePage } from './pages';
export { prefetchMessages } from './requests';
