import { html } from 'hono/html';

type Content = ReturnType<typeof html>;

/** The script must come from the app's own address. A brand has its back end at api.…, but the app is one for all. */
const appAddress = (api: string) => api.replace('//api.', '//');

/** One page of the web front end. `api` is the address of the back end. The demo serves the app there too. */
export const layout = (title: string, api: string, content: Content) => html`<!doctype html>
<html lang="zh-CN" data-api="${api}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<link rel="icon" href="data:,">
<title>${title}</title>
<style>
  body { margin: 0; padding: 16px; font: 15px/1.7 system-ui, sans-serif; color: #333; background: #f5f5f5 }
  main { max-width: 900px; margin: auto }
  section { margin: 0 0 12px; padding: 12px 16px; border-radius: 8px; background: #fff }
  h1 { font-size: 19px; margin: 0 0 12px } h2 { font-size: 16px; margin: 0 0 6px } p { margin: 6px 0 }
  a { color: #4977fc; text-decoration: none }
  table { width: 100%; border-collapse: collapse } td, th { padding: 6px 8px 6px 0; text-align: left; vertical-align: top; overflow-wrap: anywhere }
  th { color: #888; font-weight: normal; white-space: nowrap }
  button { min-height: 44px; margin: 4px 8px 4px 0; padding: 0 16px; border: 0; border-radius: 6px; background: #4977fc; color: #fff; font: inherit }
  button.plain { background: #eef2ff; color: #4977fc }
  select { max-width: 100%; min-height: 44px; margin: 4px 8px 4px 0; font: inherit }
  input, textarea { box-sizing: border-box; width: 100%; margin: 4px 0 12px; padding: 10px; border: 1px solid #ddd; border-radius: 6px; font: inherit }
  @media (max-width: 600px) {
    .accounts :is(tbody, tr, td) { display: block; padding: 0 }
    .accounts th { padding: 0 8px 0 0 }
    .accounts tr { padding: 8px 0; border-bottom: 1px solid #eee }
    .accounts tr:first-child { display: none }
    .accounts a { display: inline-block; padding: 8px 0 }
  }
</style>
<script src="${appAddress(api)}vuda-bridge.js"></script>
<main>${content}</main>
</html>`;
