/** Who scans, and where the scanner was opened. */
export interface ScanningUser {
  /** Works in an organisation. */
  isMember: boolean;
  /** Only the scanner of the home page knows the user. Elsewhere the three texts are empty. */
  isFromHome: boolean;
  userId: string;
  tenantId: string;
  idCard: string;
}

export const WRONG_CODE = '二维码错误';
export const NO_PERMISSION = '暂无权限！';

const ids = ['tenantId', 'userId', 'loginUserId', 'attendanceMachineId', 'qrCodeId', 'idCardNo'] as const;
const texts = ['message', 'companyLogo', 'inductionManageId'] as const;
export type CodeKey = (typeof ids | typeof texts)[number];

/** The values in a code. A missing one is empty. */
export type CodeValues = Record<CodeKey, string>;

/** When a kind of code is accepted. The checks run in this order. */
export interface CodeRule {
  forMembers?: true;
  /** Keys that must be there and not empty. */
  needs: readonly CodeKey[];
  /** Keys that must be there, but may be empty. */
  needsKeys?: readonly CodeKey[];
  fromHome?: true;
  /** Returns a message if the code is refused for another reason. */
  refusal?(values: CodeValues, user: ScanningUser): string | false;
}

/** Checks a scanned text and finds its kind. Anybody can print a code, so nothing in it is trusted. */
export function readCode<Kind extends CodeRule>(
  text: string,
  user: ScanningUser,
  kinds: Record<number, Kind>,
): { refusal: string } | { kind: Kind; values: CodeValues } {
  const content = objectOf(text);
  const kind = typeof content.code === 'number' ? kinds[content.code] : undefined;
  if (!kind) return { refusal: WRONG_CODE };
  const { forMembers, fromHome, needs, needsKeys = [], refusal } = kind;
  if (forMembers && !user.isMember) return { refusal: NO_PERMISSION };

  const values = valuesOf(content);
  const isWhole = values && needs.every(key => values[key]) && needsKeys.every(key => content[key] != null);
  if (!isWhole || (fromHome && !user.isFromHome)) return { refusal: WRONG_CODE };
  const reason = refusal?.(values, user);
  return reason ? { refusal: reason } : { kind, values };
}

function objectOf(text: string): Record<string, unknown> {
  try {
    return { ...JSON.parse(text) };
  } catch {
    return {};
  }
}

/** Undefined if a value is not a text, or an id has characters that no id has. */
function valuesOf(content: Record<string, unknown>): CodeValues | undefined {
  const entries = [...ids, ...texts].map(key => [key, content[key] ?? ''] as const);
  if (entries.some(([, value]) => typeof value !== 'string')) return undefined;
  const values = Object.fromEntries(entries) as CodeValues;
  return ids.every(key => isSafeId(values[key])) ? values : undefined;
}

/** Ids become parts of addresses, where "../" would change the path. */
export const isSafeId = (text: string) => /^[\w-]{0,64}$/.test(text);
