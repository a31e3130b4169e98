import type { Demo } from '../../demo/startDemo';

let phones = 0;

/** What the app's store holds after a sign-in. */
export async function signedInStore(demo: Demo, username: string, organisation = 0) {
  const deviceId = `phone ${++phones}`;
  async function ask(path: string, token?: string, form?: Record<string, string>) {
    const reply = await fetch(`${demo.url}${path}`, {
      method: form ? 'POST' : 'GET',
      headers: { DeviceId: deviceId, ...(token && { Authorization: token }) },
      body: form && new URLSearchParams(form),
    });
    if (!reply.ok) throw new Error(`${path}: ${reply.status} ${await reply.text()}`);
    return reply.json();
  }

  const client = { clientId: 'VOZ_App', clientSecret: 'demo123' };
  const host = await ask('connect/token', undefined, {
    grant_type: 'password',
    scope: 'offline_access openid profile role email phone VOZ',
    client_id: client.clientId,
    client_secret: client.clientSecret,
    username,
    password: 'demo1234',
  });
  const hostToken = `${host.token_type} ${host.access_token}`;
  const entries = {
    device_id: deviceId,
    is_agree_privacy: '1',
    key_is_guide: 'false',
    key_is_login: 'true',
    key_access_token: host.access_token,
    key_host_token: hostToken,
    key_host_refresh_token: host.refresh_token,
  };
  const { activeTenants } = await ask('api/identity/organization-units/user-in-tenants', hostToken);
  if (!activeTenants.length) return { ...entries, key_page_tag: 'operation_guide_page' };
  const { tenantId, companyOUId, tenantName } = activeTenants[organisation];
  const tenant = await ask(
    `api/identity/organization-units/switch/${tenantId}/tenant?${new URLSearchParams(client)}`,
    hostToken,
  );
  return {
    ...entries,
    key_tenant_token: `${tenant.token_type} ${tenant.access_token}`,
    key_company_ou_id: companyOUId,
    key_company_ou_name: tenantName,
  };
}
