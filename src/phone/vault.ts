import { host } from './host';

/**
 * Secrets that outlive the app, such as a remembered password. Only a phone's own store is safe enough:
 * in a browser `isThere` is false, and what would be kept is not offered.
 */
export const vault = {
  isThere: !!host.vault,
  get: async (name: string): Promise<string | undefined> => (await host.vault?.get(name)) ?? undefined,
  set: async (name: string, text: string) => host.vault?.set(name, text),
  remove: async (name: string) => host.vault?.remove(name),
};
