import type { Api } from './Api';

/** Signing in, organisations and the signed-in user. */
export function accounts(api: Api) {
  api.get('/api/account/current-users', () => ({ isAuthenticated: true, roles: [] }));
}
