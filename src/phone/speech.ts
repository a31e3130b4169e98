import { type Host, host } from './host';

const browserSpeech: Host['speech'] = globalThis.speechSynthesis && {
  speak: (text, { language, pitch, rate }) =>
    new Promise((done, fail) => {
      const words = new SpeechSynthesisUtterance(text);
      // In a browser the usual speed is 1.
      Object.assign(words, { lang: language, pitch, rate: rate * 2, onend: () => done(), onerror: fail });
      speechSynthesis.speak(words);
    }),
  stop: () => speechSynthesis.cancel(),
};

/** Reads texts aloud. Undefined if this phone can't. */
export const speech = host.speech ?? browserSpeech;
