import { expect, test, vi } from 'vitest';
import { loadVoiceFiles, saveVoiceFile } from './requests';

const { send } = vi.hoisted(() => ({ send: vi.fn() }));
vi.mock('#/core/http/transport', () => ({ send }));
vi.mock('#/core/session/device', () => ({ platformUDID: () => 'phone' }));

test('a voice id of 19 digits goes back as the same whole number', async () => {
  const list = '[{"voiceId":1790123456789012345,"content":"早"}]';
  send.mockImplementation(
    async () => new Response(list, { headers: { 'content-type': 'application/json' } }),
  );
  const [file] = await loadVoiceFiles();
  await saveVoiceFile(file!.voiceId, '早"上"好');
  expect(send.mock.lastCall![1].body).toBe('{"voiceId":1790123456789012345,"context":"早\\"上\\"好"}');
});
