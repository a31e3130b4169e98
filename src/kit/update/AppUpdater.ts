import { lazyPage, showOverlay } from '#/stack';
import { updater } from './updater';

const UpdateDialog = lazyPage(() => import('./UpdateDialog'));

export const AppUpdater = {
  /** Offers a newer version if there is one. With `showToast` the user is also told when there is none. */
  checkAndUpdate: ({ showToast = true } = {}): Promise<void> =>
    updater.checkAndUpdate(info => showOverlay(UpdateDialog, info), showToast),
};
