/** What a test asks of the app's core in a browser, without any page of the app. */
export { AccountManager } from '#/core/AccountManager';
export { SPUtils } from '#/core/SPUtils';
export { XHttp } from '#/core/XHttp';
