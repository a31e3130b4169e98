/**
 * A script for `index.html`. If the start fails, it shows one sentence and a button. It needs neither the app's code
 * nor its style sheet, and is written for very old browsers. `main.tsx` sends it the events `started` and `startFailed`.
 */
export const startGuard = `(function () {
  var isStarted, box;
  var isTooOld = !([].at && window.ResizeObserver && window.CSS && CSS.supports('aspect-ratio', '1'));
  function fail() {
    if (box) return;
    box = document.createElement('div');
    box.setAttribute('role', 'alert');
    box.style.cssText = 'position:fixed;top:0;right:0;bottom:0;left:0;z-index:999;padding:38vh 30px 0;' +
      'background:#fff;color:#1d2433;font:16px/1.5 sans-serif;text-align:center';
    box.innerHTML = '<p style="margin:0 0 24px">' +
      (isTooOld ? '浏览器版本过低，请升级浏览器或系统后重试' : '启动失败，请检查网络后重试') +
      '</p><button style="width:160px;height:44px;border:0;border-radius:8px;background:#4977fc;color:#fff;font:inherit">重试</button>';
    box.lastChild.onclick = function () { location.reload(); };
    document.documentElement.appendChild(box);
  }
  addEventListener('started', function () { isStarted = true; });
  addEventListener('startFailed', fail);
  addEventListener('error', function (event) {
    var tag = event.target;
    var isOwnError = tag === window && String(event.filename).indexOf(location.origin + '/assets/') === 0;
    var isOwnFile = tag.type === 'module' || tag.rel === 'stylesheet' && tag.crossOrigin;
    if (tag.rel === 'modulepreload' || isOwnFile || isOwnError && !isStarted) fail();
  }, true);
  if (isTooOld) fail();
})();`.replace(/\n\s*/g, '');
