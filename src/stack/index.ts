export { connectHistory } from './history';
export { CrashGuard, lazyPage, PageStack, useLeaveGuard, useOnTop, usePage } from './PageStack';
export { openNamed, prepare, type Route, registerRoutes, resetTo } from './routes';
export { backTo, closeTo, leaveApp, openLayers, type Page, push, reset, showOverlay } from './stack';
export { pauseTaps } from './TapGuard';
