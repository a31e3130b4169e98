import { Component, createContext, type ReactNode, use, useEffect, useLayoutEffect, useRef } from 'react';
import { CallFailed } from '#/core/http/CallFailed';
import { notice } from '#/core/notices';
import { useStore } from '#/core/Store';
import { endPhase, type Layer, openLayers, type Page, stack, visibleLayers } from './stack';
import { pauseTaps, pauseTapsFromLastTap, TapGuard } from './TapGuard';

const LayerContext = createContext<Layer | undefined>(undefined);
const OnTopContext = createContext(false);

/** The page that a component is part of: closes it with an answer, leaves it or replaces it. */
export function usePage<Result = void>(): Pick<Layer<Result>, 'close' | 'back' | 'replace' | 'willAnswer'> {
  return use(LayerContext)!;
}

/** Lets a page decide whether the back arrow or the back button closes it. For unsaved work, use `useLeaveQuestion`. */
export function useLeaveGuard(isGuarded: boolean, ask: () => boolean | Promise<boolean>) {
  const layer = use(LayerContext)!;
  useEffect(() => {
    layer.mayLeave = isGuarded ? ask : undefined;
  });
}

/** False while another page covers this one. Covered pages keep running, but a camera should stop. */
export const useOnTop = () => use(OnTopContext);

/**
 * A page whose code is fetched when it is first opened: the default export of its file, or the one with this name.
 * Write down its type, else pages that open each other don't compile:
 *
 *     export const VisitPage: Page<{ id: string }, 'refresh'> = lazyPage(() => import('./visits'), 'VisitPage');
 */
export function lazyPage<Args extends object = {}, Result = void>(
  fetchCode: () => Promise<{ default: Page<Args, Result> }>,
): Page<Args, Result>;
export function lazyPage<Pages extends Record<Name, Page<any, any>>, Name extends string>(
  fetchCode: () => Promise<Pages>,
  name: Name,
): Pages[Name];
export function lazyPage(fetchCode: () => Promise<Record<string, Page<any, any>>>, name = 'default') {
  let Code: Page<any, any> | undefined;
  const LazyPage: Page<any, any> = args => Code && <Code {...args} />;
  LazyPage.load = async () => {
    Code ??= (await fetchCode().catch(explain))[name];
    LazyPage.load = undefined;
  };
  return LazyPage;
}

/** If the code of a page can't be fetched, the user reads the same message as for a failed request. */
function explain(error: unknown): never {
  const isLost = error instanceof Error && /import|module|preload/i.test(error.message);
  throw isLost ? new CallFailed('network') : error;
}

interface PageStackProps {
  /** Shown when the code of a page takes long. */
  loading: ReactNode;
  /** Shown in place of a page that crashed. The other pages keep working. */
  crashed: ReactNode;
  /** What remains in a browser when the user has left the app. */
  left: ReactNode;
}

export function PageStack({ loading, crashed, left }: PageStackProps) {
  const state = useStore(stack);
  const top = openLayers(state).at(-1);
  const shownOnTop = top?.phase === 'loading' ? undefined : top;
  // Runs when the change is drawn, which can take long on a slow phone.
  useLayoutEffect(() => {
    if (shownOnTop?.kind === 'page' && shownOnTop.phase === 'entering') pauseTapsFromLastTap();
    else if (shownOnTop) pauseTaps();
  }, [shownOnTop]);
  if (state.hasLeft) return left;
  const visible = visibleLayers(state);
  const frames = state.layers.map(layer => (
    <Frame
      // A new element when the code has loaded, because only new elements slide in.
      key={`${layer.id} ${layer.phase === 'loading'}`}
      layer={layer}
      phase={layer.phase}
      isOnTop={layer === top}
      isCovered={!visible.includes(layer)}
    >
      <CrashGuard crashed={layer.kind === 'page' ? crashed : <CrashedOverlay />}>
        {layer.phase === 'loading' ? loading : layer.element}
      </CrashGuard>
    </Frame>
  ));
  return (
    <>
      {frames}
      <TapGuard />
    </>
  );
}

/** A sheet or dialog that crashed only closes. The page beneath keeps its input. */
function CrashedOverlay() {
  const { close } = usePage();
  useEffect(() => {
    notice.error('出现问题，请重试');
    close();
  }, [close]);
  return null;
}

interface FrameProps {
  layer: Layer;
  phase: Layer['phase'];
  isOnTop: boolean;
  isCovered: boolean;
  children: ReactNode;
}

function Frame({ layer, phase, isOnTop, isCovered, children }: FrameProps) {
  const box = useRef<HTMLElement>(null);

  // Waits for the running animations, so only the style sheet decides how long they take.
  useLayoutEffect(() => {
    const animations = box.current!.getAnimations().map(animation => animation.finished);
    void Promise.allSettled(animations).then(() => endPhase(layer, phase));
  }, [layer, phase]);

  return (
    <section
      ref={box}
      className={`layer ${layer.kind}`}
      data-phase={phase}
      data-covered={isCovered}
      inert={!isOnTop}
    >
      <LayerContext value={layer}>
        <OnTopContext value={isOnTop}>{children}</OnTopContext>
      </LayerContext>
    </section>
  );
}

/** Shows something else in place of content that fails. */
export class CrashGuard extends Component<{ crashed: ReactNode; children: ReactNode }> {
  static getDerivedStateFromError = () => ({ hasCrashed: true });
  override state = { hasCrashed: false };
  override render = () => (this.state.hasCrashed ? this.props.crashed : this.props.children);
}
