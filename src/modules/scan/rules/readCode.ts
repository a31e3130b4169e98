import { isOwnAddress } from '#/core/isOwnAddress';

/** Who scans, and where the scanner was opened. */
export interface Scanner {
  /** Works in an organisation. */
  isMember: boolean;
  /** Only the scanner of the home page knows the user. Elsewhere the three texts are empty. */
  isFromHome: boolean;
  userId: string;
  tenantId: string;
  idCard: string;
}

export const WRONG = '二维码错误';
const DENIED = '暂无权限！';

interface Rule {
  forMembers?: true;
  fromHome?: true;
  /** Keys without which the code means nothing. */
  needs?: readonly Key[];
  /** The last question: why the code is refused all the same. */
  refusal?(values: CodeValues, scanner: Scanner): string | false;
}

/** For one user only, who scans from his home page in the organisation that the code belongs to. */
const personal = (owner: Key, alsoNeeds?: Key): Rule => ({
  forMembers: true,
  fromHome: true,
  needs: ['tenantId', owner],
  refusal(values, { userId, tenantId }) {
    if (!userId || !tenantId) return WRONG;
    if (values[owner] !== userId) return DENIED;
    if (values.tenantId !== tenantId) return '请保持租户一致';
    return !!alsoNeeds && !values[alsoNeeds] && WRONG;
  },
});

const rules = {
  /** Signing in on a desktop. */
  100: { fromHome: true, needs: ['message'], refusal: ({ message }) => !isOwnAddress(message) && WRONG },
  /** A notification. */
  101: { forMembers: true, needs: ['message', 'tenantId'] },
  /** A to-do of the user's work. */
  102: { forMembers: true, needs: ['message'] },
  /** An invitation into an organisation. */
  201: { refusal: ({ message }) => !(message && isId(message)) && WRONG },
  /** An invitation to a new employee. */
  202: { refusal: ({ qrCodeId, tenantId }) => !qrCodeId && !tenantId && WRONG },
  /** The attendance machines of an organisation. */
  203: personal('userId'),
  /** One of them. */
  204: personal('userId', 'attendanceMachineId'),
  /** What the machines know one employee by. */
  205: personal('loginUserId', 'userId'),
  /** The same of all employees. */
  206: personal('loginUserId'),
  /** The form that a new employee completes himself. */
  207: {
    needs: ['qrCodeId', 'tenantId', 'idCardNo'],
    refusal: ({ idCardNo }, { idCard }) => idCardNo !== idCard && '非入职人员不能操作！',
  },
} satisfies Record<number, Rule>;

export type Code = keyof typeof rules;

const ids = ['tenantId', 'userId', 'loginUserId', 'attendanceMachineId', 'qrCodeId', 'idCardNo'] as const;
const texts = ['message', 'companyLogo', 'inductionManageId'] as const;
type Key = (typeof ids | typeof texts)[number];

/** What a code says; what it lacks is empty. */
export type CodeValues = Record<Key, string>;

export type Reading = { refusal: string } | { code: Code; values: CodeValues };

/** Reads a scanned text. Anybody can print one, so nothing in it is taken for granted. */
export function readCode(text: string, scanner: Scanner): Reading {
  const content = objectOf(text);
  if (!isCode(content.code)) return { refusal: WRONG };
  const { forMembers, fromHome, needs = [], refusal }: Rule = rules[content.code];
  if (forMembers && !scanner.isMember) return { refusal: DENIED };

  const values = valuesOf(content);
  const isWhole = values && needs.every(key => values[key]);
  if (!isWhole || (fromHome && !scanner.isFromHome)) return { refusal: WRONG };
  const reason = refusal?.(values, scanner);
  return reason ? { refusal: reason } : { code: content.code, values };
}

function objectOf(text: string): Record<string, unknown> {
  try {
    return { ...JSON.parse(text) };
  } catch {
    return {};
  }
}

const isCode = (code: unknown): code is Code => typeof code === 'number' && Object.hasOwn(rules, code);

/** All texts of a code, or nothing when one of them is no text, or could not be what it is called. */
function valuesOf(content: Record<string, unknown>): CodeValues | undefined {
  const entries = [...ids, ...texts].map(key => [key, content[key] ?? ''] as const);
  if (entries.some(([, value]) => typeof value !== 'string')) return undefined;
  const values = Object.fromEntries(entries) as CodeValues;
  return ids.every(key => isId(values[key])) ? values : undefined;
}

/** Ids become parts of addresses, where "../" would lead elsewhere. */
const isId = (text: string) => /^[\w-]{0,64}$/.test(text);
