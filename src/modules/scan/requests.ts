import { decoded, XHttp } from '#/core/http/XHttp';

/** Some codes hold only a key. This fetches what the key stands for. */
export const loadCodeParameter = async (code: string, signal: AbortSignal) =>
  decoded(
    await XHttp.postUrlencoded('/api/dimensional-code/get-parameter', { code }, { scope: 'host', signal }),
  );

/** Tells the server that a new employee has scanned an invitation. */
export const reportInductionScan = (
  invitation: { qrCodeId: string; tenantId: string },
  signal: AbortSignal,
) => XHttp.postJson('/api/induction-qr-code/scanning', invitation, { scope: 'host', signal });
