import { type ComponentType, useEffect, useRef, useState } from 'react';
import { FlipCameraIcon, ShutterIcon } from '#/modules/machines/icons';
import { faceFrame } from '#/modules/machines/rules/faceFrame';
import { type Camera, cameraCount, cameraProblem, openCamera } from '#/phone/camera';
import { pictureOf } from '#/phone/pictures';
import { pauseTaps, usePage } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { IconButton } from '#/ui/buttons/IconButton';
import { BackIcon, CloseIcon, TickIcon } from '#/ui/icons';
import { Spinner } from '#/ui/page/Spinner';
import { useShown } from '#/ui/page/useShown';
import { useObjectUrl } from '#/ui/pictures/useObjectUrl';

type Facing = 'front' | 'back';

export default function TakePhotoPage() {
  const { close, back } = usePage<File>();
  const [facing, setFacing] = useState<Facing>('front');
  const { video, camera, problem, retry } = useCamera(facing);
  const [photo, setPhoto] = useState<File>();
  const photoUrl = useObjectUrl(photo);

  function review(taken: File | undefined) {
    pauseTaps(); // the buttons change under the finger
    setPhoto(taken);
  }

  async function flip() {
    if ((await cameraCount()) > 1) setFacing(facing === 'front' ? 'back' : 'front');
  }

  return (
    <div className="flex h-full flex-col bg-black pt-[env(safe-area-inset-top)] text-white">
      <IconButton label="返回" className="self-start" onClick={back}>
        <BackIcon className="size-24" />
      </IconButton>
      <div className="relative my-auto grid aspect-3/4 max-h-[calc(100%-150px)] w-full place-items-center overflow-hidden">
        <video
          ref={video}
          aria-label="相机画面"
          className={`absolute inset-0 size-full object-cover ${facing === 'front' ? '-scale-x-100' : ''}`}
        />
        {photoUrl ? (
          <img src={photoUrl} alt="拍摄的照片" className="absolute inset-0 size-full object-cover" />
        ) : camera ? (
          <Outline />
        ) : problem ? (
          <div className="relative flex flex-col items-center gap-16 px-20 text-center text-13">
            {problem}
            <Button small onClick={retry}>
              重试
            </Button>
          </div>
        ) : (
          <Spinner light />
        )}
      </div>
      <div className="flex shrink-0 justify-evenly pt-16 pb-[calc(30px+env(safe-area-inset-bottom))]">
        {photo ? (
          <>
            <RoundButton label="重拍" Icon={CloseIcon} onClick={() => review(undefined)} />
            <RoundButton label="使用照片" Icon={TickIcon} onClick={() => close(photo)} />
          </>
        ) : (
          <>
            <RoundButton label="切换摄像头" Icon={FlipCameraIcon} onClick={flip} />
            <RoundButton
              label="拍照"
              Icon={ShutterIcon}
              onClick={camera && (async () => review(await cropped(await camera.shot())))}
            />
          </>
        )}
      </div>
    </div>
  );
}

interface RoundButtonProps {
  label: string;
  Icon: ComponentType<{ className?: string }>;
  onClick?(): unknown;
}

const RoundButton = ({ label, Icon, onClick }: RoundButtonProps) => (
  <IconButton
    label={label}
    className="size-60 rounded-full bg-white/15"
    disabled={!onClick}
    onClick={() => onClick?.()}
  >
    <Icon className="size-30" />
  </IconButton>
);

const head = 'M150 60c52 0 86 40 86 100 0 70-40 130-86 130S64 230 64 160c0-60 34-100 86-100Z';

/** Where the face belongs. The rest of the picture is darker. */
const Outline = () => (
  <svg
    viewBox="0 0 300 400"
    preserveAspectRatio="xMidYMid slice"
    className="absolute inset-0 size-full"
    role="img"
    aria-label="人脸轮廓"
  >
    <path d={`M0 0h300v400H0Z${head}`} fillRule="evenodd" className="fill-black/45" />
    <path d={head} fill="none" stroke="currentColor" strokeWidth="2" strokeDasharray="8 6" />
  </svg>
);

/** Cuts out what the preview showed, and scales it down. */
async function cropped(shot: File): Promise<File> {
  const picture = await createImageBitmap(shot);
  const { part, size } = faceFrame(picture);
  const canvas = Object.assign(document.createElement('canvas'), size);
  const pen = canvas.getContext('2d')!;
  pen.imageSmoothingQuality = 'high';
  pen.drawImage(picture, part.left, part.top, part.width, part.height, 0, 0, size.width, size.height);
  picture.close();
  return pictureOf(canvas, shot.name);
}

/** The camera runs while the app is on the screen, and stops with the page. */
function useCamera(facing: Facing) {
  const video = useRef<HTMLVideoElement>(null);
  const [state, setState] = useState<{ camera?: Camera; problem?: string }>({});
  const [tries, setTries] = useState(0);
  const isShown = useShown();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a retry opens the camera again
  useEffect(() => {
    if (!isShown) return;
    let isOver = false;
    const opening = openCamera(video.current!, { facing });
    opening.then(
      camera => isOver || setState({ camera }),
      error => isOver || setState({ problem: cameraProblem(error) ?? '相机打开失败' }),
    );
    return () => {
      isOver = true;
      setState({});
      opening.then(
        camera => camera.stop(),
        () => {},
      );
    };
  }, [facing, isShown, tries]);

  return { video, ...state, retry: () => setTries(tries + 1) };
}
