// Lets a page of the web front end talk with the app that shows it. Load it in the head of each page:
//
//     <script src="https://APP/vuda-bridge.js"></script>
//     const { token } = await vuda.call('getUserInfo');
//
// The app's handlers are in src/modules/web/handlers.ts. The app calls functions of the page by their names on `window`.
window.vuda = (() => {
  const answers = new Map();
  let number = 0;

  const port = new Promise(connected => {
    addEventListener('message', ({ source, data, ports }) => {
      if (source !== parent || data?.vuda !== 'port') return;
      ports[0].onmessage = ({ data }) => {
        if (data.call) return window[data.call]?.(data.argument);
        answers.get(data.id)?.(data.result);
        answers.delete(data.id);
      };
      connected(ports[0]);
    });
  });
  if (parent !== window) parent.postMessage({ vuda: 'hello' }, '*');

  async function call(name, ...args) {
    const app = await port;
    return new Promise(answer => {
      answers.set(++number, answer);
      app.postMessage({ id: number, name, args });
    });
  }
  addEventListener('DOMContentLoaded', () => call('setTitle', document.title));
  return { call };
})();
