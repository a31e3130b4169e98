// Adds what the app uses and Chromium 92 or Safari 15.4 lack. It runs before all other code.
// `lib` in tsconfig.json lets the compiler know these functions, and no newer ones.

/** Adds the functions that are missing. As with the browser's own, `for … in` does not list them. */
function add<Target extends object>(target: Target, functions: object & ThisType<Target>) {
  for (const [name, value] of Object.entries(functions))
    if (!(name in target)) Object.defineProperty(target, name, { value, writable: true, configurable: true });
}

type Test = (item: unknown, index: number, all: unknown[]) => unknown;

add(Object, {
  hasOwn: (object: object, key: PropertyKey) => Object.getOwnPropertyDescriptor(object, key) !== undefined,
});

add(Array.prototype as unknown[], {
  findLastIndex(test: Test) {
    let index = this.length - 1;
    while (index >= 0 && !test(this[index], index, this)) index--;
    return index;
  },
  findLast(test: Test) {
    return this[this.findLastIndex(test)];
  },
  toReversed() {
    return [...this].reverse();
  },
  toSorted(compare?: (one: unknown, other: unknown) => number) {
    return [...this].sort(compare);
  },
  toSpliced(...change: [start: number, count: number]) {
    const copy = [...this];
    copy.splice(...change);
    return copy;
  },
  with(index: number, item: unknown) {
    if (index >= this.length || index < -this.length) throw new RangeError(`Invalid index: ${index}`);
    return this.toSpliced(index, 1, item);
  },
});

// The reason tells a request that took too long from one that was cancelled.
if (!('reason' in AbortSignal.prototype)) {
  const { abort } = AbortController.prototype;
  AbortController.prototype.abort = function (reason = new DOMException('Aborted', 'AbortError')) {
    if (!this.signal.aborted) Object.assign(this.signal, { reason });
    abort.call(this);
  };
}
add(AbortSignal.prototype, {
  throwIfAborted() {
    if (this.aborted) throw this.reason;
  },
});

// Neither taps nor the keyboard may reach what is `inert`, such as the page beneath a dialog.
if (typeof HTMLElement !== 'undefined' && !('inert' in HTMLElement.prototype)) {
  const style = document.createElement('style');
  style.textContent = '[inert], [inert] * { pointer-events: none !important }';
  document.head.append(style);
  const dropFocus = () => {
    const focused = document.activeElement as HTMLElement | null;
    if (focused?.closest('[inert]')) focused.blur();
  };
  addEventListener('focusin', dropFocus, { capture: true });
  new MutationObserver(dropFocus).observe(document, { subtree: true, attributeFilter: ['inert'] });
}
