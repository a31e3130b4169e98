import type { TokenScope } from '#/core/http/XHttp';
import type { UserInfoResponseModel } from '#/records/userInfo';
import { lazyPage, type Page } from '#/stack';

export interface WebPageArgs {
  /** Shown until the web page sends its own title. */
  title: string;
  url: string;
  /** The organisation that the web page works in. Without it, the current one. */
  scope?: TokenScope;
  /** Handed to the web page, with the organisation that the record names. */
  user?: UserInfoResponseModel;
}

/** 网页. Shows a page of the platform's web front end, which may ask the app for tokens, pictures and files. */
export const WebPage: Page<WebPageArgs> = lazyPage(() => import('./WebPage'));
