/** What a test asks of the app's core in a browser, without any page of the app. */
export { AccountManager } from '../src/core/AccountManager';
export { SPUtils } from '../src/core/SPUtils';
export { XHttp } from '../src/core/XHttp';
