/** Each sound is a row of tones: pitch in hertz, start and length in seconds. */
const sounds = {
  ding: [[1760, 0, 0.18]],
  on_duty: [
    [659, 0, 0.16],
    [880, 0.14, 0.16],
    [1109, 0.28, 0.4],
  ],
  off_duty: [
    [1109, 0, 0.16],
    [880, 0.14, 0.16],
    [659, 0.28, 0.4],
  ],
} satisfies Record<string, [number, number, number][]>;

let context: AudioContext | undefined;
let playingUntil = 0;

/** Plays a short sound, unless one is playing. Does nothing if the phone can't play it. */
export async function play(name: keyof typeof sounds): Promise<void> {
  try {
    context ??= new AudioContext();
    await context.resume();
    if (context.currentTime < playingUntil) return;
    for (const [pitch, start, length] of sounds[name])
      playTone(context, pitch, context.currentTime + start, length);
  } catch {
    // The page works without the sound.
  }
}

function playTone(context: AudioContext, pitch: number, start: number, length: number) {
  const tone = context.createOscillator();
  const volume = context.createGain();
  tone.frequency.value = pitch;
  volume.gain.setValueAtTime(0.0001, start);
  volume.gain.exponentialRampToValueAtTime(0.4, start + 0.01);
  volume.gain.exponentialRampToValueAtTime(0.0001, start + length);
  tone.connect(volume).connect(context.destination);
  tone.start(start);
  tone.stop(start + length);
  playingUntil = start + length;
}
