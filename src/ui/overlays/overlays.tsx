import type { ReactNode } from 'react';
import { lazyPage, type Page, showOverlay, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { dateWheels } from './dateWheels';
import { Panel } from './Panel';
import { TextQuestion, type TextQuestionOptions } from './TextQuestion';
import { WheelSheet, type Wheels } from './WheelSheet';

export { Panel };

interface Question {
  title?: string;
  ok?: string;
  /** The text of the button that says no; false for a dialog with only one button. */
  cancel?: string | false;
  /** When false, the user must answer: neither a tap beside the dialog nor the back button closes it. */
  closable?: boolean;
  /** The button that says yes is red. */
  isDangerous?: boolean;
}

const ConfirmDialog: Page<Question & { question: ReactNode }, boolean> = args => {
  const { question, title = '提示', ok = '确定', cancel = '取消', closable, isDangerous } = args;
  const { close } = usePage<boolean>();
  const buttons = (
    <div className="flex gap-12 p-15">
      {cancel && (
        <Button quiet onClick={() => close(false)}>
          {cancel}
        </Button>
      )}
      <Button isDangerous={isDangerous} onClick={() => close(true)}>
        {ok}
      </Button>
    </div>
  );
  return (
    <Panel shape="dialog" title={title} closable={closable} footer={buttons}>
      <div className="px-24 pb-9 text-center text-15 text-soft">{question}</div>
    </Panel>
  );
};

/** Asks the user. Going back means no. */
export async function confirm(question: ReactNode, options: Question = {}): Promise<boolean> {
  return (await showOverlay(ConfirmDialog, { ...options, question })) ?? false;
}

/**
 * Lets the user type a text. Answers the text, also an empty one, or undefined when the user went back.
 *
 *     await askText('昵称', { text: nickname, save: saveNickname });
 *     const reason = await askText('终止', { question: '确定终止吗？', hint: '终止理由' });
 */
export const askText = (title: string, options: TextQuestionOptions = {}) =>
  showOverlay(TextQuestion, { ...options, title });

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
  const row = 'block min-h-50 w-full px-15 py-10 text-16 active:bg-press disabled:text-faint';
  const header = title && (
    <h2 className="whitespace-pre-line border-line border-b px-15 py-13 text-center text-13 text-faint">
      {title}
    </h2>
  );
  const footer = (
    <div className="border-page border-t-8">
      <button className={row} onClick={back}>
        取消
      </button>
    </div>
  );
  return (
    <Panel shape="sheet" label={title} header={header} footer={footer}>
      {choices.map((choice, index) => (
        <button
          key={index}
          className={`${row} border-line border-t first:border-t-0 ${choice.isDangerous ? 'text-danger' : ''}`}
          disabled={!choice.run}
          onClick={() => close(choice)}
        >
          {choice.label}
        </button>
      ))}
    </Panel>
  );
};

/** Lets the user choose an action, runs it, and answers its result. */
export async function chooseAction<Result>(
  title: string,
  choices: readonly Choice<Result>[],
): Promise<Result | undefined> {
  const choice = await showOverlay(ActionSheet, { title, choices });
  return (choice as Choice<Result> | undefined)?.run?.();
}

const PictureViewer = lazyPage(() => import('#/ui/pictures/PictureViewer'));

// Each picker begins with `current`, and answers undefined when the user went back.

/** A day: "2026-05-01". */
export const pickDate = (title = '请选择', current?: string | null) => pickMoment('date', title, current);

/** A moment in local time: "2026-05-01T08:30:00.000". */
export const pickDateTime = (title = '请选择', current?: string | null) =>
  pickMoment('dateTime', title, current);

/** A time of day: "08:30:00". */
export const pickTime = (title = '请选择', current?: string | null) => pickMoment('time', title, current);

/** A time of day without seconds: "08:30". */
export const pickHourMinute = (title = '请选择', current?: string | null) =>
  pickMoment('hourMinute', title, current);

async function pickMoment(kind: Parameters<typeof dateWheels>[0], title: string, current?: string | null) {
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
