import { decoded, XHttp } from '#/core/XHttp';

/** Some codes hold only a key. This fetches what the key stands for. */
export const codeParameter = async (code: string, signal: AbortSignal) =>
  decoded(
    await XHttp.postUrlencoded('/api/dimensional-code/get-parameter', { code }, { scope: 'host', signal }),
  );

/** Asks whether the user may apply to join this organisation. It does not apply yet. */
export const mayJoin = async (tenantId: string, signal: AbortSignal) =>
  (await XHttp.postJson(
    '/api/new-user-audit/create',
    { tenantId, isAdd: false },
    { scope: 'host', signal },
  )) === true;

/** Tells the server that a new employee has scanned an invitation. */
export const reportInductionScan = (
  invitation: { qrCodeId: string; tenantId: string },
  signal: AbortSignal,
) => XHttp.postJson('/api/induction-qr-code/scanning', invitation, { scope: 'host', signal });
