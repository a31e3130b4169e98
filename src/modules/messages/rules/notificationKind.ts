import { formatDateTime } from '#/core/format/dates';
import type { TokenScope } from '#/core/http/XHttp';
import type { Kind } from '#/records/codec';
import type { UserInfoResponseModel } from '#/records/userInfo';

/** Where the user tapped or scanned a notification. */
export type NotificationOrigin = 'list' | 'banner' | 'code';

/** What a target gets when it is opened. */
export interface TargetOpening<Key extends string> {
  /** The values that the target needs, as texts. */
  values: Record<Key, string>;
  /** The token for the page and all its requests. The rest of the app stays in the current organisation. */
  scope: TokenScope;
  /** The user's record, read with that token. */
  user: UserInfoResponseModel;
  /** Asks the server whether this approval task still waits for the user. */
  isWaiting(task: { instanceId: string; taskId: string }): Promise<boolean>;
}

/** The page that a notification leads to. */
export interface NotificationTarget<Key extends string = string> {
  /** Nothing opens if one of these is missing. With `tenantId`, the app first gets a token of that organisation. */
  needs: readonly Key[];
  /** Use the account's token instead of that of the organisation that sent it. */
  scope?: 'host';
  /** Must not wait for the page to close: the waiting indicator stays until this ends. */
  open(opening: TargetOpening<Key>): void | Promise<void>;
}

type Targets<Key extends string> =
  NotificationTarget<Key> | Record<NotificationOrigin, NotificationTarget<Key>>;

/** Lets the compiler check that `open` reads only the values that `needs` names. */
export const target = <Key extends string = never>(definition: NotificationTarget<Key>) => definition;

/** What the card of a notification shows below its heading. */
export interface CardContent {
  /** The organisation that it comes from. Empty if it concerns only the user. */
  company: string;
  rows: readonly (readonly [label: string, value: string])[];
}

type AppKey<App> = keyof App & string;
type DataKey<App> = App extends { businessData: infer Data } ? keyof NonNullable<Data> & string : never;

interface KindRow<App> {
  /** Reads the payload. The values for this app are under `App`. */
  record: Kind<{ App: App | null }>;
  company: NoInfer<AppKey<App>> | null;
  /** The card's lines: a label, and a key of `App` or of its `businessData`. */
  rows: Record<string, NoInfer<AppKey<App> | DataKey<App>>>;
  /** One target, or one for each origin. Null if the notification only informs. */
  target: NoInfer<Targets<AppKey<App> | `businessData.${DataKey<App>}`>> | null;
}

export interface NotificationKind {
  /** Throws if the payload does not fit the record. */
  readCard(payload: unknown): CardContent;
  target: Targets<string> | null;
}

/** Makes one row of the table of kinds. All keys are checked against the record. */
export const notificationKind = <App extends object>({
  record,
  company,
  rows,
  target,
}: KindRow<App>): NotificationKind => ({
  target: target as Targets<string> | null,
  readCard(payload) {
    // Some kinds may come without `App`. Their lines are then empty.
    const app: { businessData?: unknown } = record.fromJson(payload).App ?? {};
    const values: Record<string, unknown> = { ...app, ...Object(app.businessData) };
    return {
      company: company ? shown(company, values) : '',
      rows: Object.entries(rows).map(([label, key]) => [label, shown(key, values)]),
    };
  },
});

function shown(key: string, { [key]: value }: Record<string, unknown>): string {
  if (key === 'degreeType') return ['普通', '重要', '紧急', '重要且紧急'][Number(value ?? -1)] ?? '';
  if (key === 'address') return String(value ?? '--');
  return /(Time|At)$/.test(key) ? formatDateTime(value as string | null) : String(value ?? '');
}
