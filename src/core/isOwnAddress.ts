import { RequestConfig } from './RequestConfig';

/** Whether an address leads to the chosen server itself. Tokens, and what identifies the phone, go nowhere else. */
export function isOwnAddress(address: string): boolean {
  const server = RequestConfig.kURLServer;
  try {
    return new URL(address, server).origin === new URL(server).origin;
  } catch {
    return false;
  }
}
