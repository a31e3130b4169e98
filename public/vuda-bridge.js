// Lets a page of the web front end talk with the app that shows it. Load it in the head of each page:
//
//     <script src="https://APP/vuda-bridge.js"></script>
//     const { token } = await vuda.call('getUserInfo');
//
// The app's handlers are in src/modules/web/handlers.ts. The app calls functions of the page by their names on `window`.
window.vuda = (() => {
  const answers = new Map();
  let number = 0;
  // This script comes from the app's own address. No other page may give orders here.
  const app = new URL(document.currentScript.src).origin;

  const port = new Promise(connected => {
    addEventListener('message', ({ source, origin, data, ports }) => {
      if (source !== parent || origin !== app || data?.vuda !== 'port') return;
      ports[0].onmessage = ({ data }) => {
        if (data.call) return window[data.call]?.(data.argument);
        answers.get(data.id)?.(data.result);
        answers.delete(data.id);
      };
      connected(ports[0]);
    });
  });
  if (parent !== window) parent.postMessage({ vuda: 'hello' }, app);

  async function call(name, ...args) {
    const toApp = await port;
    return new Promise(answer => {
      answers.set(++number, answer);
      toApp.postMessage({ id: number, name, args });
    });
  }
  let told;
  const tellTitle = () => told === document.title || call('setTitle', (told = document.title));
  addEventListener('DOMContentLoaded', () => {
    tellTitle();
    // A page that loads its views by itself changes its title as it goes.
    new MutationObserver(tellTitle).observe(document.head, { childList: true, subtree: true, characterData: true });
  });
  return { call };
})();
