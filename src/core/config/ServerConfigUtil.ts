import { send } from '#/core/http/transport';
import { SPUtils } from '#/core/session/SPUtils';
import { type Kind, listOf, type RecordOf, record, required, text, UnreadableJson } from '#/records/codec';
import { settings } from './settings';

/** A text that must match a pattern. It is checked because passwords and tokens are sent to this address. */
const matching = (form: RegExp): Kind<string, never> =>
  required({
    ...text,
    fromJson(json) {
      const value = text.fromJson(json);
      if (!form.test(value)) throw new UnreadableJson(`not of the form ${form}`);
      return value;
    },
  });

const AppIdConfig = record('AppIdConfig', { android: required(text), ios: required(text) });

/** A brand that runs an installation of the platform of its own. */
export const ServerConfig = record('ServerConfig', {
  brandName: required(text),
  domain: matching(/^[a-z\d]([a-z\d.-]*[a-z\d])?(:\d+)?$/i),
  protocol: matching(/^https?$/),
  appid: required(AppIdConfig),
});
export type ServerConfig = RecordOf<typeof ServerConfig>;

/** The list of brands, as it was last fetched. */
export const ServerConfigUtil = {
  /** Fetches the list again. If that fails, or one brand is unreadable, the old list stays. */
  async getServerConfigs(): Promise<boolean> {
    try {
      const reply = await send(settings.serverList, { method: 'GET', headers: {} });
      if (reply.status !== 200) return false;
      const brands = listOf(ServerConfig).fromJson(await reply.json());
      SPUtils.setServerConfigs(brands.map(brand => JSON.stringify(ServerConfig.toJson(brand))));
      return true;
    } catch {
      return false;
    }
  },

  getLocalServerConfigs(): ServerConfig[] {
    try {
      return SPUtils.getServerConfigs().map(brand => ServerConfig.fromJson(JSON.parse(brand)));
    } catch {
      return [];
    }
  },

  getServerConfigByBrand: (brandName: string) =>
    ServerConfigUtil.getLocalServerConfigs().find(brand => brand.brandName === brandName),

  getCurrentPlatformAppId: (brandName: string) =>
    ServerConfigUtil.getServerConfigByBrand(brandName)?.appid.android,
};
