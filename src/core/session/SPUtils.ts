import { showBanner } from '#/core/notices';

/**
 * The key-value store. It is read into memory once at the start, and every change is written through to
 * `localStorage`: texts as they are, flags and numbers as text, lists and maps as JSON.
 */
const values = new Map<string, string>();
let storage: Storage | undefined;

/** Opens the store, once. Without `localStorage`, values last only as long as the app runs. */
function init() {
  if (storage) return;
  try {
    storage = globalThis.localStorage;
    for (const [key, value] of Object.entries(storage ?? {})) values.set(key, value);
  } catch {
    storage = undefined;
  }
}

function write(key: string, value: string) {
  values.set(key, value);
  try {
    storage?.setItem(key, value);
  } catch {
    announceFullStore();
  }
}

let isFullAnnounced = false;

/** The value stays in memory, but the next start won't find it. A notice would be replaced by "登录成功" at once. */
function announceFullStore() {
  if (isFullAnnounced) return;
  isFullAnnounced = true;
  showBanner({
    title: '存储空间不足',
    text: '无法保存数据，关闭后可能需要重新登录',
    action: '知道了',
    follow() {},
  });
}

const COMPANY_OF_TAB = 'company_ou_id';

/** Stores the organisation for this tab alone, also for its next load. Returns the one before. */
function changeCompanyOfTab(id: string) {
  try {
    const before = sessionStorage.getItem(COMPANY_OF_TAB);
    sessionStorage.setItem(COMPANY_OF_TAB, id);
    return before;
  } catch {
    return null; // the browser has no such store, or it is full
  }
}

const getText = (key: string) => values.get(key);
const getFlag = (key: string) => (values.has(key) ? values.get(key) === 'true' : undefined);
const setFlag = (key: string, value: boolean) => write(key, String(value));
const setList = (key: string, list: readonly string[] | undefined) => write(key, JSON.stringify(list ?? []));

function getJson(key: string): unknown {
  try {
    return JSON.parse(values.get(key) || 'null');
  } catch {
    return null; // written by something else
  }
}

function getList(key: string): string[] | undefined {
  const list = getJson(key);
  return Array.isArray(list) ? list.filter(one => typeof one === 'string') : undefined;
}

const ofOrganisation = /^key_(tenant|business|company|page)_|[-_]filter-key$/;
const ofAccount = /^key_(access|host|user)_/;

/** Empties the matching keys, also those that another tab has written. */
function clear(keys: RegExp) {
  for (const key of [...values.keys(), ...Object.keys(storage ?? {})]) if (keys.test(key)) write(key, '');
}

export const SPUtils = {
  init,
  /** Whether the next start will find what is written. */
  get isLasting() {
    return storage !== undefined;
  },

  getAccessToken: () => getText('key_access_token'),
  setAccessToken: (token: string) => write('key_access_token', token),
  /** Bearer token texts are the token type, a blank and the access token. */
  getHostToken: () => getText('key_host_token'),
  setHostToken: (token: string) => write('key_host_token', token),
  getHostRefreshToken: () => getText('key_host_refresh_token'),
  setHostRefreshToken: (token: string) => write('key_host_refresh_token', token),
  getTenantToken: () => getText('key_tenant_token'),
  setTenantToken: (token: string) => write('key_tenant_token', token),
  getBusinessToken: () => getText('key_business_token'),
  setBusinessToken: (token: string) => write('key_business_token', token),

  getIsLogin: () => getFlag('key_is_login'),
  setIsLogin: (isLogin: boolean) => setFlag('key_is_login', isLogin),
  needsGuide: () => getFlag('key_is_guide') ?? true,
  markGuideSeen: () => setFlag('key_is_guide', false),
  getIsAgreePrivacy: () => getText('is_agree_privacy') ?? '',
  setIsAgreePrivacy: () => write('is_agree_privacy', '1'),
  getPageTag: () => getText('key_page_tag'),
  setPageTag: (tag: string) => write('key_page_tag', tag),
  getCompanyOuId: () => getText('key_company_ou_id'),
  getCompanyOuName: () => getText('key_company_ou_name'),
  setCompany(id: string, name: string) {
    write('key_company_ou_id', id);
    write('key_company_ou_name', name);
    changeCompanyOfTab(id);
  },
  /**
   * For the first home page. Tabs may work in different organisations, but the store keeps only the one entered last. Tells
   * whether this tab was in another one before it was loaded again.
   */
  comesBackElsewhere() {
    const now = SPUtils.getCompanyOuId() ?? '';
    const before = changeCompanyOfTab(now);
    return !!before && !!now && before !== now;
  },

  getLocale: () => getText('key_locale') ?? 'auto',
  saveLocale: (locale: string) => write('key_locale', locale),
  getThemeIndex: () => Number(getText('key_theme_color')) || 0,
  saveThemeIndex: (index: number) => write('key_theme_color', String(index)),
  getBrightness: () => (getFlag('key_brightness') ? 'dark' : 'light'),
  saveBrightness: (isDark: boolean) => setFlag('key_brightness', isDark),

  getRecList: () => getList('key_rec_list'),
  setRecList: (tags?: readonly string[]) => setList('key_rec_list', tags),
  getMList: () => getList('key_m_list'),
  setMList: (tags?: readonly string[]) => setList('key_m_list', tags),
  getIsModify: () => getFlag('key_is_modify') ?? false,
  setIsModify: () => setFlag('key_is_modify', true),
  getSwitchPersonalise: () => getFlag('key_switch_personalise') ?? true,
  setSwitchPersonalise: (isOn: boolean) => setFlag('key_switch_personalise', isOn),
  getRegistrationId: () => getText('key_registration_id'),
  setRegistrationId: (id: string) => write('key_registration_id', id),

  getEnvironment: () => getText('flutter_env') ?? '',
  setEnvironment: (name: string) => write('flutter_env', name),
  getCustomUrl: () => getText('custom_url'),
  getCustomWebUrl: () => getText('custom_web_url'),
  getCustomBrandName: () => getText('custom_brand_name') ?? 'vuda',
  setCustomBrand(name: string, url: string, webUrl: string) {
    write('custom_url', url);
    write('custom_web_url', webUrl);
    write('custom_brand_name', name);
  },
  /** One JSON text for each brand. */
  getServerConfigs: () => getList('serverConfigs') ?? [],
  setServerConfigs: (brands: readonly string[]) => setList('serverConfigs', brands),

  getUserTel: () => getText('userTel'),
  setUserTel: (phone: string) => write('userTel', phone),
  getUserTelSms: () => getText('userTelSms'),
  setUserTelSms: (phone: string) => write('userTelSms', phone),
  getIsRememberPassword: () => getFlag('isRememberPassword'),
  setIsRememberPassword: (isOn: boolean) => setFlag('isRememberPassword', isOn),

  /** A random id that stands for this installation. */
  getDeviceId: () => getText('device_id'),
  setDeviceId: (id: string) => write('device_id', id),

  /** Maps that pages keep under a key of their own, such as the filter of a list. */
  getMap(key: string): Record<string, unknown> | undefined {
    const map = getJson(key);
    return typeof map === 'object' && map && !Array.isArray(map) ? { ...map } : undefined;
  },
  setMap: (key: string, map: object) => write(key, JSON.stringify(map)),

  /** Forgets the data of the current organisation. Stored filters go too, because they name its people. */
  clearOrganisation: () => clear(ofOrganisation),
  /** Forgets what belongs to the signed-in user. */
  clearSession() {
    clear(ofOrganisation);
    clear(ofAccount);
    setFlag('key_is_login', false);
  },

  /** Whether another tab has signed in while this one shows the sign-in page. */
  isSignedInElsewhere: () => !SPUtils.getIsLogin() && storage?.key_is_login === 'true',

  /**
   * Calls back when the user signs out in another tab. Tabs share the store, but each works in its own organisation.
   * From another tab, only the renewed tokens of the account are taken over.
   */
  onSignedOutElsewhere(listener: () => void) {
    globalThis.window?.addEventListener('storage', ({ key, newValue }) => {
      if (!SPUtils.getIsLogin()) return;
      if (key === null || (key === 'key_is_login' && newValue !== 'true')) {
        // Clear the memory only: the store may already hold the next user's data.
        for (const own of values.keys())
          if (ofOrganisation.test(own) || ofAccount.test(own)) values.delete(own);
        values.delete('key_is_login');
        listener();
      } else if (ofAccount.test(key) && newValue) values.set(key, newValue);
    });
  },
};
