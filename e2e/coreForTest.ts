/** The parts of the core that tests use in a browser, without the app's pages. */
export { AccountManager } from '#/core/AccountManager';
export { SPUtils } from '#/core/SPUtils';
export { XHttp } from '#/core/XHttp';
