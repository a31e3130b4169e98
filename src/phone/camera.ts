import { pictureOf } from './pictures';

export interface Camera {
  /** Photographs what the camera sees now. */
  shot(): Promise<File>;
  /** Switches the lamp. Missing if there is no lamp, or the browser does not allow it. */
  torch?(isOn: boolean): Promise<void>;
  stop(): void;
}

/**
 * Shows the picture of a camera in a video element. Fails with a `DOMException`: "NotAllowedError" when the
 * user refused, something else when there is no camera or another app holds it.
 */
export async function openCamera(
  video: HTMLVideoElement,
  { facing }: { facing: 'front' | 'back' },
): Promise<Camera> {
  if (!navigator.mediaDevices) throw new DOMException('Cameras need a safe connection', 'SecurityError');
  const stream = await navigator.mediaDevices.getUserMedia({
    video: {
      facingMode: facing === 'front' ? 'user' : 'environment',
      width: { ideal: 1280 },
      height: { ideal: 720 },
    },
  });
  const [track] = stream.getVideoTracks();
  const stop = () => track!.stop();
  video.srcObject = stream;
  video.muted = true;
  video.playsInline = true; // otherwise iPhones show the video in full screen
  try {
    await video.play();
  } catch (error) {
    stop();
    throw error;
  }
  return {
    stop,
    async shot() {
      const canvas = document.createElement('canvas');
      canvas.width = video.videoWidth;
      canvas.height = video.videoHeight;
      canvas.getContext('2d')!.drawImage(video, 0, 0);
      return pictureOf(canvas, `${Date.now()}.jpg`);
    },
    ...(hasTorch(track!) && {
      torch: (isOn: boolean) =>
        track!.applyConstraints({ advanced: [{ torch: isOn } as MediaTrackConstraintSet] }),
    }),
  };
}

/** What the user is told when `openCamera` has failed. Undefined for an unknown reason. */
export function cameraProblem(error: unknown): string | undefined {
  const name = error instanceof DOMException ? error.name : '';
  if (name === 'NotAllowedError') return '请在您的手机设置中打开相机权限';
  if (name === 'SecurityError') return '请用 https 地址打开，才能使用相机';
  if (name === 'NotFoundError') return '没有找到可用的相机';
  if (name === 'NotReadableError') return '相机正被其他应用使用';
  return undefined;
}

export async function cameraCount(): Promise<number> {
  const devices = (await navigator.mediaDevices?.enumerateDevices()) ?? [];
  return devices.filter(({ kind }) => kind === 'videoinput').length;
}

const hasTorch = (track: MediaStreamTrack) => {
  const abilities: MediaTrackCapabilities & { torch?: boolean } = track.getCapabilities?.() ?? {};
  return !!abilities.torch;
};
