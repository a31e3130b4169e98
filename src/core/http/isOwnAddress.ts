import { RequestConfig } from '#/core/config/RequestConfig';

/** Whether an address belongs to the chosen server. Tokens and the device id are sent only there. */
export function isOwnAddress(address: string): boolean {
  const server = RequestConfig.kURLServer;
  try {
    return new URL(address, server).origin === new URL(server).origin;
  } catch {
    return false;
  }
}
