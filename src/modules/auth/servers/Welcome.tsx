import { useRef } from 'react';
import { Logo } from '#/modules/auth/Logo';
import { type Gate, longPress, tapped } from '#/modules/auth/rules/tapGate';
import { lazyPage, showOverlay } from '#/stack';

const DeveloperSheet = lazyPage(() => import('./DeveloperSheet'));

const LONG_PRESS_MS = 500;

/** Greets the user. A hidden gesture on the text lets developers choose another server. */
export function Welcome() {
  const gate = useRef<Gate>({});
  const press = useRef<{ timer?: ReturnType<typeof setTimeout>; isLong: boolean }>({ isLong: false });

  function tap() {
    if (press.current.isLong) return; // this click only ends the long press
    const { isOpen, ...next } = tapped(gate.current);
    gate.current = next;
    if (isOpen) void showOverlay(DeveloperSheet, {});
  }

  const release = () => clearTimeout(press.current.timer);
  return (
    <>
      <div className="mt-24 w-fit rounded-[18px] bg-white p-6 shadow-card">
        <Logo className="size-48" />
      </div>
      <div
        className="mt-20 mb-32 w-fit"
        onPointerDown={() => {
          release();
          const timer = setTimeout(() => {
            press.current.isLong = true;
            gate.current = longPress();
          }, LONG_PRESS_MS);
          press.current = { timer, isLong: false };
        }}
        onPointerUp={release}
        onPointerCancel={release}
        onPointerLeave={release}
        onContextMenu={event => event.preventDefault()}
        onClick={tap}
      >
        <h1 className="text-[26px] leading-36 font-medium">欢迎使用vuda</h1>
        <p className="mt-4 text-14 text-faint">赶快登录办公吧</p>
      </div>
    </>
  );
}
