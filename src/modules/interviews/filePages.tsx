import { useState } from 'react';
import { host } from '#/phone/host';
import type { Page } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import { Screen } from '#/ui/page/Screen';

/** A test page for the phone's file viewer. It asks the viewer to open a file without a name, and shows the answer. */
export const FileReaderPage: Page = () => {
  const [result, setResult] = useState('Unknown');

  async function open() {
    const { type, message } = await openUnnamedFile();
    setResult(`type=${type}  message=${message}`);
  }

  return (
    <Screen title="Plugin example app">
      <div className="m-auto flex max-w-full flex-col items-center px-15">
        <p className="max-w-full whitespace-pre-wrap break-words text-center">{`open result: ${result}\n`}</p>
        <TextButton onClick={open}>Tap to open file</TextButton>
      </div>
    </Screen>
  );
};

async function openUnnamedFile() {
  if (!host.files) return { type: 'noAppToOpen', message: 'A browser has no file viewer' };
  try {
    await host.files.open(new File([], ''));
    return { type: 'done', message: 'done' };
  } catch (error) {
    return { type: 'error', message: String(Object(error).message ?? error) };
  }
}

/** It is opened without the address of a file, so it sends no request and stays empty. */
export const FilePreviewScreen: Page = () => <Screen title="File Preview">{null}</Screen>;
