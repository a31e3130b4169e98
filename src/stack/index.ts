export { fetchWhenIdle } from './fetchWhenIdle';
export { connectHistory } from './history';
export { CrashGuard, lazyPage, PageStack, useLeaveGuard, useOnTop, usePage } from './PageStack';
export { type NamedRoute, openNamed, prepare, registerRoutes, resetTo } from './routes';
export {
  backTo,
  closeTo,
  isOnTop,
  leaveApp,
  openLayers,
  type Page,
  push,
  reset,
  showOverlay,
  watchLayers,
} from './stack';
export { pauseTaps } from './TapGuard';
