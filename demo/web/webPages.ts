import { Hono } from 'hono';
import type { html } from 'hono/html';
import { sample } from '../files';
import { agreement } from './agreements';
import { approvalDetails, approvalForm, approvalList, induction } from './approvals';
import { layout } from './layout';
import shim from './shim.js?raw';

/** The web front end, whose pages the app shows inside its own. `apiOf` tells the back end's address from the page's. */
export function webPages(apiOf: (url: URL) => string) {
  const web = new Hono();
  const page = (
    path: string,
    title: string,
    content: (query: Record<string, string>) => ReturnType<typeof html>,
  ) =>
    web.get(path, context =>
      context.html(layout(title, apiOf(new URL(context.req.url)), content(context.req.query()))),
    );

  web.get('/shim.js', context =>
    context.body(shim, 200, { 'content-type': 'text/javascript; charset=utf-8' }),
  );
  web.get('/static/images/app/:name', ({ req }) => new Response(sample(`sample-${req.param('name')}`)));
  web.get('/pages/agreement/:name', context => {
    const found = agreement(context.req.param('name'));
    return found ? context.html(layout(found.title, '', found.content)) : context.notFound();
  });
  page('/approvalForm/pages/approval/approval', '流程审批', () => approvalList);
  page('/approvalForm/pages/approvalTemplate/approvalTemplate', '发起审批', ({ title = '发起审批' }) =>
    approvalForm(title),
  );
  page('/approvalForm/pages/approvalDetails/approvalDetails', '审批详情', approvalDetails);
  page('/pages/scanCodeInduction/scanCodeInduction', '入职登记', induction);
  return web;
}
