import { Item } from '#/modules/messages/records/NotificationResponseModel';
import { type Notice, readNotice } from './readNotice';

/** A notification of the user's, as a list shows it. */
export interface NotificationCard extends Notice {
  id: string;
  moduleName: string;
  notificationName: string;
  /** Its heading. */
  diplayName: string;
  creationTime: string;
  isUnread: boolean;
  /** What it is about, as `openTarget` takes it. */
  values: Record<string, unknown>;
}

/** Reads one notification of a list. One that cannot be read or shown is undefined, and the others live on. */
export function readCard(json: unknown, moduleName: string): NotificationCard | undefined {
  try {
    const { notification, creationTime, state } = Item.fromJson(json);
    const { id, notificationName, diplayName, properties } = notification;
    if (!id || !notificationName || notification.moduleName !== moduleName) return undefined;
    const payload = JSON.parse(properties ?? '');
    const notice = readNotice(notificationName, payload);
    return (
      notice && {
        ...notice,
        id,
        moduleName,
        notificationName,
        diplayName: diplayName ?? '',
        creationTime,
        isUnread: state === 0,
        values: { ...payload.App },
      }
    );
  } catch {
    return undefined;
  }
}
