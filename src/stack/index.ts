export { connectHistory } from './history';
export { lazyPage, PageStack, useLeaveGuard, useOnTop, usePage } from './PageStack';
export { closeTo, type Page, push, reset, showOverlay } from './stack';
