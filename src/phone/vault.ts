import { host } from './host';

/**
 * Stores secrets, such as a remembered password. Only the shell's store is safe enough. In a browser `isThere` is
 * false, and pages don't offer to remember a secret.
 */
export const vault = {
  isThere: !!host.vault,
  get: async (name: string): Promise<string | undefined> => (await host.vault?.get(name)) ?? undefined,
  set: async (name: string, text: string) => host.vault?.set(name, text),
  remove: async (name: string) => host.vault?.remove(name),
};
