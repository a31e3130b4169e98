/** Photos of a user's documents. They are only held in memory, and never loaded by their address, which the browser would cache. */
import { type ReactNode, useState } from 'react';
import { choosePicture } from '#/kit/files/choosePicture';
import { PictureTile, WaitingPicture } from '#/kit/files/PictureTile';
import { storePicture } from '#/kit/files/pictureStores';
import { Thumbnail } from '#/kit/files/Thumbnail';
import { useFileField } from '#/kit/files/useUploads';
import { useClosing } from '#/kit/load/useClosing';
import { certificateStore, loadCertificatePhoto } from '#/modules/mine/requests';
import { useTap } from '#/ui/gestures/useTap';
import { EyeIcon, PlusIcon } from '#/ui/icons';
import { previewPictures } from '#/ui/overlays/overlays';
import { Spinner } from '#/ui/page/Spinner';
import { useObjectUrl } from '#/ui/pictures/useObjectUrl';

interface CertificatePhotoFieldProps {
  hint: string;
  /** The name under which the server keeps the photo. */
  value: string;
  onChange(name: string): void;
}

/** A box that takes one photo. A tap on the photo replaces it. */
export function CertificatePhotoField({ hint, value, onChange }: CertificatePhotoFieldProps) {
  const [photo, setPhoto] = useState<File>();
  const address = useObjectUrl(photo);
  const { waiting, upload, drop } = useFileField({
    what: '图片',
    value,
    onChange,
    send: (file, options) => storePicture(certificateStore, file, options),
    add(_, { name }, file) {
      setPhoto(file);
      return name;
    },
  });
  const [coming] = waiting;

  async function choose() {
    const picture = await choosePicture({});
    if (picture) upload(picture);
  }

  return (
    <div className="aspect-4/3">
      {coming ? (
        <PictureTile onDelete={() => drop(coming.id)}>
          <WaitingPicture upload={coming} />
        </PictureTile>
      ) : value && address ? (
        <PictureTile onDelete={() => onChange('')}>
          <Thumbnail url={address} onClick={choose} />
        </PictureTile>
      ) : (
        <Box onClick={choose}>
          <PlusIcon className="size-28" />
          {hint}
        </Box>
      )}
    </div>
  );
}

/** A photo that was sent. It is loaded only when the user asks to see it. */
export function CoveredCertificatePhoto({ name }: { name: string }) {
  const [photo, setPhoto] = useState<Blob>();
  const address = useObjectUrl(photo);
  const closing = useClosing();
  const { isBusy, tap } = useTap(async () => setPhoto(await loadCertificatePhoto(name, closing)));
  return (
    <div className="aspect-4/3">
      {address ? (
        <Thumbnail url={address} onClick={() => previewPictures([address])} />
      ) : (
        <Box onClick={tap}>
          {isBusy ? (
            <Spinner />
          ) : (
            <>
              <EyeIcon className="size-24" />
              点击查看照片
            </>
          )}
        </Box>
      )}
    </div>
  );
}

const Box = ({ onClick, children }: { onClick(): void; children: ReactNode }) => (
  <button
    className="pressable flex size-full flex-col items-center justify-center gap-6 rounded-8 bg-page text-13 text-faint"
    onClick={onClick}
  >
    {children}
  </button>
);
