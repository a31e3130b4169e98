import { useEffect, useRef, useState } from 'react';
import { type Page, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { useTap } from '#/ui/gestures/useTap';
import { atMost, lengthOf, typing } from '#/ui/inputs/typing';
import { Panel, SheetBar } from './Panel';

export interface TextQuestionOptions {
  /** What the field holds at first. */
  text?: string | null;
  hint?: string;
  /** The most characters; 200 unless given. */
  limit?: number;
  /** With a question the field stands below it in a dialog. Without, it stands in a sheet. */
  question?: string;
  /** Checks or saves the text. If it answers false or fails, the field stays open and keeps the text. */
  save?(text: string): unknown;
}

/** The overlay of `askText`. */
export const TextQuestion: Page<TextQuestionOptions & { title: string }, string> = args => {
  const { title, hint = '请输入', limit = 200, question, save } = args;
  const { close, back } = usePage<string>();
  const [text, setText] = useState(args.text ?? '');
  const input = useRef<HTMLTextAreaElement>(null);
  const submit = useTap(async () => {
    if ((await save?.(text)) !== false) close(text);
  });

  useEffect(() => {
    const field = input.current!;
    field.focus({ preventScroll: true });
    field.setSelectionRange(field.value.length, field.value.length);
  }, []);

  const field = (
    <>
      <textarea
        ref={input}
        aria-label={question ? hint : title}
        className="block w-full resize-none text-15"
        placeholder={hint}
        rows={question ? 3 : 6}
        readOnly={submit.isBusy}
        value={text}
        {...typing(setText, atMost(limit))}
      />
      <p className="pt-4 text-right text-12 text-faint">
        {lengthOf(text)}/{limit}
      </p>
    </>
  );

  if (!question) {
    const bar = <SheetBar title={title} ok="确认" busy={submit.isBusy} onOk={submit.tap} />;
    return (
      <Panel shape="sheet" closable="back" label={title} header={bar}>
        <div className="p-15">{field}</div>
      </Panel>
    );
  }
  const buttons = (
    <div className="flex gap-12 p-15">
      <Button quiet onClick={back}>
        取消
      </Button>
      <Button onClick={submit.tap}>确定</Button>
    </div>
  );
  return (
    <Panel shape="dialog" closable="back" title={title} footer={buttons}>
      <p className="px-24 text-center text-15 text-soft">{question}</p>
      <div className="mx-15 mt-10 rounded-8 bg-page p-10">{field}</div>
    </Panel>
  );
};
