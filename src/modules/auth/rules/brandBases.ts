import type { ServerConfig } from '../../../core/ServerConfigUtil';

/** The addresses of a brand's own installation. Nothing when it would have passwords sent less safely than this app is. */
export function brandBases(
  { protocol, domain }: Pick<ServerConfig, 'protocol' | 'domain'>,
  own = location.protocol,
) {
  if (protocol !== 'https' && `${protocol}:` !== own) return;
  return { api: `${protocol}://api.${domain}/`, web: `${protocol}://h5.${domain}/` };
}
