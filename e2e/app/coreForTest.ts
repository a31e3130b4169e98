/** The parts of the core that tests use in a browser, without the app's pages. */

export { XHttp } from '../../src/core/http/XHttp';
export { AccountManager } from '../../src/core/session/AccountManager';
export { SPUtils } from '../../src/core/session/SPUtils';
