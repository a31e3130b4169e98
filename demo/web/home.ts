import { html } from 'hono/html';
import { notices } from '../messages/notices';
import { PASSWORD, type User } from '../people/people';

/** The demo's own page: the accounts, their codes to scan, and a form that sends a notification. */
export const home = (users: readonly User[], app: string) => html`
<h1>vuda demo</h1>
<p><a href="${app}">Open the app</a>. Password of all accounts: ${PASSWORD}, code of every text message: 123456.
An organisation opens its codes to scan.</p>
<section>
  <table class="accounts">
    <tr><th>Account</th><th>Name</th><th></th><th>Codes to scan</th></tr>
    ${users.map(
      ({ phone, name, about, organisations }) => html`<tr>
        <th>${phone}</th><th>${name}</th><td>${about}</td>
        <td>${organisations.map(
          ({ organisation: { id, name } }) =>
            html`<a href="/codes?phone=${phone}&tenantId=${id}">${name}</a><br>`,
        )}</td>
      </tr>`,
    )}
    <tr><th>13900000000</th><td></td><td>Free for registration, up to …07. …08 and …09 get no text message.</td><td></td></tr>
  </table>
</section>
<section>
  <h2>Send a notification</h2>
  <form method="post" action="/raise">
    <select name="phone">${users.map(({ phone, name }) => html`<option value="${phone}">${phone} ${name}</option>`)}</select>
    <select name="name">${notices.map(([, name, title]) => html`<option value="${name}">${title} ${name}</option>`)}</select>
    <button>Send</button>
  </form>
</section>`;
