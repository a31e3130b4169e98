/** Whether an address that came from outside leads to the server itself. */
export function isOwnAddress(address: string, server: string): boolean {
  try {
    return new URL(address, server).origin === new URL(server).origin;
  } catch {
    return false;
  }
}
