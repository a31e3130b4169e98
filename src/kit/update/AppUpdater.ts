import { updater } from '#/core/update';
import { lazyPage, showOverlay } from '#/stack';

const UpdateDialog = lazyPage(() => import('./UpdateDialog'));

export const AppUpdater = {
  /** Offers the newest version if it is newer. `showToast` is for a user who asked, and also wants to hear that it is not. */
  checkAndUpdate: ({ showToast = true } = {}): Promise<void> =>
    updater.checkAndUpdate(info => showOverlay(UpdateDialog, info), showToast),
};
