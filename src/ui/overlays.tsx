import type { ReactNode } from 'react';
import { lazyPage, type Page, showOverlay, useLeaveGuard, usePage } from '#/stack';
import { Button } from './basics';
import { dateWheels } from './dateWheels';
import { WheelSheet, type Wheels } from './WheelSheet';

const shapes = {
  dialog: 'm-auto w-295 rounded-12',
  sheet: 'absolute inset-x-0 bottom-0 rounded-t-12 pb-[env(safe-area-inset-bottom)]',
  drawer: 'absolute inset-y-0 right-0 flex w-300 flex-col pt-[env(safe-area-inset-top)]',
};

interface PanelProps {
  shape: keyof typeof shapes;
  title?: string;
  /** When false, neither a tap beside it nor the back button closes it: the user must answer. 'back': only a tap doesn't. */
  closable?: boolean | 'back';
  children: ReactNode;
}

/** The panel of an overlay above a dimmed page. A tap beside it is the same as going back. */
export function Panel({ shape, title, closable = true, children }: PanelProps) {
  const { back } = usePage();
  return (
    <div className="flex h-full bg-black/45" onClick={closable === true ? back : undefined}>
      {!closable && <Stay />}
      <div
        role="dialog"
        aria-modal
        aria-label={title}
        className={`${shape} ${shapes[shape]} bg-white`}
        onClick={event => event.stopPropagation()}
      >
        {title && <h2 className="p-15 text-center text-16 font-medium">{title}</h2>}
        {children}
      </div>
    </div>
  );
}

function Stay() {
  useLeaveGuard(true, () => false);
  return null;
}

interface Question {
  title?: string;
  ok?: string;
  /** The text of the button that says no; false for a dialog that only tells something. */
  cancel?: string | false;
  /** When false, the user must answer: neither a tap beside the dialog nor the back button closes it. */
  closable?: boolean;
}

const ConfirmDialog: Page<Question & { question: ReactNode }, boolean> = args => {
  const { question, title = '提示', ok = '确定', cancel = '取消', closable } = args;
  const { close } = usePage<boolean>();
  return (
    <Panel shape="dialog" title={title} closable={closable}>
      <div className="px-24 pb-24 text-center text-15 text-soft">{question}</div>
      <div className="flex gap-12 px-15 pb-15">
        {cancel && (
          <Button quiet onClick={() => close(false)}>
            {cancel}
          </Button>
        )}
        <Button onClick={() => close(true)}>{ok}</Button>
      </div>
    </Panel>
  );
};

/** Asks the user. Going back means no. */
export async function confirm(question: ReactNode, options: Question = {}): Promise<boolean> {
  return (await showOverlay(ConfirmDialog, { ...options, question })) ?? false;
}

export interface Choice<Result> {
  label: string;
  isDangerous?: boolean;
  /** Without it the choice is shown, but can't be taken. */
  run?(): Result | Promise<Result>;
}

const ActionSheet: Page<{ title?: string; choices: readonly Choice<unknown>[] }, Choice<unknown>> = ({
  title,
  choices,
}) => {
  const { close, back } = usePage<Choice<unknown>>();
  const row =
    'block h-50 w-full border-line border-t text-16 first:border-t-0 active:bg-press disabled:text-faint';
  return (
    <Panel shape="sheet">
      {title && <h2 className="py-13 text-center text-13 text-faint">{title}</h2>}
      {choices.map(choice => (
        <button
          key={choice.label}
          className={`${row} ${choice.isDangerous ? 'text-danger' : ''}`}
          disabled={!choice.run}
          onClick={() => close(choice)}
        >
          {choice.label}
        </button>
      ))}
      <div className="h-8 bg-page" />
      <button className={row} onClick={back}>
        取消
      </button>
    </Panel>
  );
};

/** Lets the user choose what to do, does it, and answers what came of it. */
export async function chooseAction<Result>(
  title: string,
  choices: readonly Choice<Result>[],
): Promise<Result | undefined> {
  const choice = await showOverlay(ActionSheet, { title, choices });
  return (choice as Choice<Result> | undefined)?.run?.();
}

const PictureViewer = lazyPage(() => import('./PictureViewer'));

// Each picker begins with `current`, and answers undefined when the user went back.

/** A day: "2026-05-01". */
export const pickDate = (title = '请选择', current?: string | null) => pickMoment('date', title, current);

/** A moment in local time: "2026-05-01T08:30:00.000". */
export const pickDateTime = (title = '请选择', current?: string | null) =>
  pickMoment('dateTime', title, current);

/** A time of day: "08:30:00". */
export const pickTime = (title = '请选择', current?: string | null) => pickMoment('time', title, current);

async function pickMoment(kind: 'date' | 'dateTime' | 'time', title: string, current?: string | null) {
  const { wheels, textOf } = dateWheels(kind, current);
  const chosen = await showOverlay(WheelSheet, { title, wheels });
  return chosen && textOf(chosen);
}

/** One text of a list. Answers its position. */
export async function pickText(title: string, texts: readonly string[], current = 0) {
  const [position] = (await pickTexts(title, () => [texts], [Math.max(0, current)])) ?? [];
  return position;
}

/** One text of each list, where a list depends on what is chosen in those before it. Answers the positions. */
export function pickTexts(title: string, lists: Wheels['lists'], current: readonly number[]) {
  const settle: Wheels['settle'] = (chosen, turned) =>
    chosen.map((position, index) => (index > turned ? 0 : position));
  return showOverlay(WheelSheet, { title, wheels: { lists, start: current, settle } });
}

/** Shows pictures on the whole screen, beginning with the one at `start`. */
export async function previewPictures(urls: readonly string[], start = 0): Promise<void> {
  if (urls.length) await showOverlay(PictureViewer, { urls, start });
}
