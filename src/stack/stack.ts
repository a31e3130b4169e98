import { createElement, type ReactNode } from 'react';
import { Store } from '#/core/Store';
import { host } from '#/phone/host';

/**
 * A component that can be opened with `Args` and answers its opener with a `Result`.
 * Dialogs and sheets are pages too; only the way they are opened differs.
 */
export interface Page<Args extends object = {}, Result = void> {
  (args: Args): ReactNode;
  /** Fetches the code of a page made by `lazyPage`. It is gone once the code is there. */
  load?(): Promise<void>;
  /** Never set. The compiler reads from it what the page answers. */
  answers?: Result;
}

/** A replaced layer stays in sight until the new page has covered it. */
type Phase = 'loading' | 'entering' | 'settled' | 'leaving' | 'replaced';

type Answer<Result> = Result | Promise<Result | undefined>;

/** An open page or overlay. */
export class Layer<Result = any> {
  private static count = 0;
  readonly id = ++Layer.count;
  phase: Phase = 'loading';
  /** Made only once, so that a page is not drawn again when it moves or another page covers it. */
  readonly element: ReactNode;
  /** Asked before the user leaves by the back arrow or the back button. */
  mayLeave?: () => boolean | Promise<boolean>;
  /** Set while the layer waits for something. Going back then ends the waiting, and the layer stays. */
  stopWaiting?: () => void;
  /** The answer if the layer closes without another one. */
  defaultAnswer?: Answer<Result>;

  constructor(
    readonly kind: 'page' | 'overlay',
    readonly page: Page<any, Result>,
    readonly args: object,
    /** Ends the promise of `push`. Only the first answer counts. */
    readonly answer: (result?: Answer<Result>) => void,
  ) {
    this.element = createElement(page, args);
  }

  get isOpen() {
    return this.phase !== 'leaving' && this.phase !== 'replaced';
  }

  get fillsScreen() {
    return this.kind === 'page' && (this.phase === 'settled' || this.phase === 'replaced');
  }

  /** Closes this layer, also if others lie above it, and answers the page that opened it. */
  close = (result = this.defaultAnswer) => {
    this.answer(result);
    takeAway([this], 'leaving');
  };

  /**
   * Sets the answer for the case that the layer closes in any other way, such as by the back button. With a promise,
   * the page that opened this layer waits for work that is still running.
   */
  willAnswer = (result: Answer<Result>) => {
    this.defaultAnswer = result;
  };

  /** Closes this layer without an answer, unless its leave guard refuses. On the first page this leaves the app. */
  back = async () => {
    if (this.stopWaiting) return this.stopWaiting();
    if (this.mayLeave && !(await this.mayLeave())) return;
    if (openLayers()[0] === this) leaveApp();
    else this.close();
  };

  /** Opens another page in place of this one, unless the user has left it already. Answers what that page answers. */
  replace = async <Args extends object, Next>(page: Page<Args, Next>, args: NoInfer<Args>) =>
    this.isOpen ? open('page', page, args, layer => layer === this) : undefined;
}

interface StackState {
  /** The lowest layer first. Layers that are still moving away are included. */
  layers: readonly Layer[];
  hasLeft: boolean;
}

export const stack = new Store<StackState>({ layers: [], hasLeft: false });

export const openLayers = ({ layers }: Pick<StackState, 'layers'> = stack.state) =>
  layers.filter(layer => layer.isOpen);

/** False while another page, a dialog or a sheet is open above this layer. In a component, use `useOnTop`. */
export const isOnTop = (layer: object | undefined) => openLayers().at(-1) === layer;

/** Calls the watcher whenever a layer opens, moves or closes, until the returned function is called. */
export const watchLayers = stack.watch;

/** The topmost page that fills the screen, and the layers above it. The others are covered. */
export const visibleLayers = ({ layers }: Pick<StackState, 'layers'> = stack.state) =>
  layers.slice(
    Math.max(
      0,
      layers.findLastIndex(layer => layer.fillsScreen),
    ),
  );

/** Opens a page on top. Answers what it is closed with, or undefined when the user went back. */
export function push<Args extends object, Result = void>(page: Page<Args, Result>, args: NoInfer<Args>) {
  return open('page', page, args);
}

/** Opens a dialog, sheet or picker: the page beneath stays in sight. Answers like `push`. */
export function showOverlay<Args extends object, Result = void>(
  page: Page<Args, Result>,
  args: NoInfer<Args>,
) {
  return open('overlay', page, args);
}

/** Leaves this page as the only one, as at sign-in and at the end of a session. Fails if its code cannot be fetched. */
export function reset<Args extends object>(page: Page<Args, any>, args: NoInfer<Args>) {
  return open('page', page, args, () => true);
}

/** Leaves the app as far as that is possible: a browser goes back to the previous site, if there is one. */
export function leaveApp() {
  if (host.leave) return host.leave();
  takeAway(openLayers(), 'leaving');
  stack.set({ hasLeft: true });
}

/** Closes everything above the nearest such page. Tells whether there was one. */
export function closeTo<Args extends object>(page: Page<Args, any>, matches = (_args: Args) => true) {
  const open = openLayers();
  const target = open.findLastIndex(layer => layer.page === page && matches(layer.args as Args));
  if (target >= 0) takeAway(open.slice(target + 1), 'leaving');
  return target >= 0;
}

/**
 * What presses of the back button do: the topmost layers close.
 * Stops at a layer with a leave guard, or at the first page, and returns that layer still open.
 */
export function goBack(presses: number): Layer | undefined {
  const open = openLayers();
  const touched = open.slice(-presses);
  const asked = touched.findLastIndex(layer => layer.mayLeave || layer.stopWaiting || layer === open[0]);
  takeAway(touched.slice(asked + 1), 'leaving');
  return touched[asked];
}

/** Goes back to the nearest such page, if there is one. Pages with a leave guard are asked first. */
export async function backTo<Args extends object>(page: Page<Args, any>) {
  const presses = () =>
    openLayers()
      .reverse()
      .findIndex(layer => layer.page === page);
  while (presses() > 0) {
    const guarded = goBack(presses());
    await guarded?.back();
    if (guarded?.isOpen) return;
  }
}

/** Called by the view when the animation of a phase has ended. */
export function endPhase(layer: Layer, phase: Phase) {
  if (layer.phase !== phase) return; // the phase changed during the animation
  if (phase === 'entering') layer.phase = 'settled';
  stack.set({ layers: stack.state.layers.filter(other => other !== layer || layer.isOpen) });
}

function open<Result>(
  kind: Layer['kind'],
  page: Page<any, Result>,
  args: object,
  replaces = (_layer: Layer) => false,
) {
  return new Promise<Result | undefined>((answer, fail) => {
    const layer = new Layer(kind, page, args, answer);
    enter(layer, replaces).catch(error => {
      fail(error);
      layer.close();
    });
  });
}

async function enter(layer: Layer, replaces: (other: Layer) => boolean) {
  const below = stack.state.layers;
  let layers: readonly Layer[] = [...below, layer];
  if (layer.page.load) {
    // On the stack before its code is there, so that a second tap cannot open it again.
    stack.set({ layers });
    await layer.page.load();
    if (layer.phase !== 'loading') return; // the user went back meanwhile
    layers = stack.state.layers;
  }
  layer.phase = below.length > 0 ? 'entering' : 'settled';
  // The page comes and the replaced ones go in one change, so the browser's history does not move there and back.
  takeAway(
    openLayers().filter(other => other !== layer && replaces(other)),
    'replaced',
    layers,
  );
}

/** Visible layers stay until their animation ends. Covered layers are removed at once. */
function takeAway(going: readonly Layer[], phase: 'leaving' | 'replaced', layers = stack.state.layers) {
  const seen = visibleLayers({ layers });
  for (const layer of going) layer.phase = phase;
  stack.set({ layers: layers.filter(layer => layer.isOpen || seen.includes(layer)) });
  for (const layer of going) layer.answer(layer.defaultAnswer);
}
