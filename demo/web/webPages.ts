import { Hono } from 'hono';
import { cors } from 'hono/cors';
import type { html } from 'hono/html';
import { sample } from '../common/files';
import type { User } from '../people/people';
import { agreements } from './agreements';
import { approvalDetails, approvalForm, approvalList, induction } from './approvals';
import { codes } from './codes';
import { home } from './home';
import { layout } from './layout';

interface BackEnd {
  users: readonly User[];
  /** Finds the address of the back end and the app from the address of a web page. */
  addressFrom(page: URL): string;
  raise(phone: string, name: string): void;
}

type Content = ReturnType<typeof html>;

/** The web front end, whose pages the app shows inside its own, and the demo's own pages. */
export function webPages({ users, addressFrom, raise }: BackEnd) {
  const web = new Hono();
  web.use(cors()); // lets the app see that a page is missing

  function page(
    path: string,
    title: string,
    content: (query: Record<string, string>, address: string) => Content | undefined,
  ) {
    web.get(path, context => {
      const address = addressFrom(new URL(context.req.url));
      const found = content(context.req.query(), address);
      return found ? context.html(layout(title, address, found)) : context.notFound();
    });
  }

  for (const [name, title, content] of agreements) page(`/pages/agreement/${name}`, title, () => content);
  page('/approvalForm/pages/approval/approval', '流程审批', () => approvalList);
  page('/approvalForm/pages/approvalTemplate/approvalTemplate', '发起审批', ({ title = '发起审批' }) =>
    approvalForm(title),
  );
  page('/approvalForm/pages/approvalDetails/approvalDetails', '审批详情', approvalDetails);
  page('/pages/scanCodeInduction/scanCodeInduction', '入职登记', induction);
  web.get('/static/images/app/:name', ({ req }) => new Response(sample(`sample-${req.param('name')}`)));

  page('/', 'vuda demo', (_, address) => home(users, address));
  page('/codes', 'Codes', ({ phone, tenantId = '' }, address) => {
    const user = users.find(user => user.phone === phone);
    return user && codes(user, tenantId, address);
  });
  web.post('/raise', async context => {
    const { phone, name } = await context.req.parseBody();
    raise(String(phone), String(name));
    return context.redirect('/');
  });
  return web;
}
