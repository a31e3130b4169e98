import { notificationKindOf } from './kinds';
import { NotificationItem } from './records/notifications';
import type { CardContent } from './rules/notificationKind';

/** A notification as the list shows it. */
export interface NotificationCard extends CardContent {
  id: string;
  moduleName: string;
  notificationName: string;
  /** Its heading. */
  diplayName: string;
  creationTime: string;
  isUnread: boolean;
  /** The payload for `openTarget`. */
  values: Record<string, unknown>;
}

/** Reads one notification of a list. Returns undefined if it cannot be read, so that the others are still shown. */
export function readCard(json: unknown, moduleName: string): NotificationCard | undefined {
  try {
    const { notification, creationTime, state } = NotificationItem.fromJson(json);
    const { id, notificationName, diplayName, properties } = notification;
    if (!id || !notificationName || notification.moduleName !== moduleName) return undefined;
    const payload = JSON.parse(properties ?? '');
    const content = notificationKindOf(notificationName)?.readCard(payload);
    return (
      content && {
        ...content,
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
