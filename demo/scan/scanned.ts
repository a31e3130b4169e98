import { type Api, Refusal } from '../Api';
import { join } from '../people/people';
import { rowOf } from '../rows';

/** The requests that follow a scanned code. */
export function scanned(api: Api) {
  const confirmed = new Set<string>();

  // Confirms the sign-in of a desktop. Each code works once.
  api.get(
    '/api/account/desktop-login/:key',
    ({ params: { key = '' } }) => {
      if (confirmed.has(key)) throw new Refusal(403, '二维码已过期，请刷新后重试');
      confirmed.add(key);
    },
    'host',
  );

  api.post(
    '/api/new-user-audit/create',
    ({ session: { user }, body: { tenantId, isAdd } }) => {
      const organisation = rowOf(api.people.organisations, tenantId);
      if (user.organisations.some(one => one.organisation === organisation))
        throw new Refusal(403, '您已在该组织中');
      // The demo accepts the application at once.
      if (isAdd) join(user, organisation);
      return true;
    },
    'host',
  );

  api.post(
    '/api/induction-qr-code/scanning',
    ({ body }) => {
      if (body.qrCodeId !== 'induction') throw new Refusal(403, '入职二维码已失效');
    },
    'host',
  );
}
