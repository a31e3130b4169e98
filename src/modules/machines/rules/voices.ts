import { looseDigits, looseObjects, looseText } from './looseValues';

export const MAX_VOICE_TEXT_LENGTH = 10;

/** A short text that terminals can speak. */
export interface VoiceFile {
  /** A whole number of up to 19 digits. "0" if the server names none. */
  voiceId: string;
  content: string;
}

/** A voice file and the time of day in which a terminal speaks it. The texts are as the server sent them. */
export interface VoiceSegment {
  ttsId: string;
  startTime: string;
  endTime: string;
}

export const readVoiceFiles = (reply: unknown): VoiceFile[] =>
  looseObjects(reply).map(({ voiceId, content }) => ({
    voiceId: looseDigits(voiceId) ?? '0',
    content: looseText(content),
  }));

export const readVoiceSegments = (reply: unknown): VoiceSegment[] =>
  looseObjects(reply).map(({ ttsId, startTime, endTime }) => ({
    ttsId: looseText(ttsId),
    startTime: looseText(startTime),
    endTime: looseText(endTime),
  }));

export const voiceFileOf = ({ ttsId }: VoiceSegment, files: readonly VoiceFile[]) =>
  files.find(({ voiceId }) => voiceId === looseDigits(ttsId));

/** "08:30:00" as "08:30". */
export const segmentTime = (time: string) => time.trim().slice(0, 5);

/** The segments that stay when one is edited. Those that look the same in the list are replaced with it. */
export function segmentsWithout(all: readonly VoiceSegment[], edited: VoiceSegment) {
  const look = ({ ttsId, startTime, endTime }: VoiceSegment) =>
    [ttsId, segmentTime(startTime), segmentTime(endTime)].join('_');
  return all.filter(segment => look(segment) !== look(edited));
}
