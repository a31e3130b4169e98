import { useLayoutEffect, useRef } from 'react';
import { FormRow } from '#/ui/form/FormRow';
import { PlusIcon } from '#/ui/icons';
import { previewPictures } from '#/ui/overlays/overlays';
import { choosePicture, type PictureSource } from './choosePicture';
import { PictureTile, WaitingPicture } from './PictureTile';
import { type PictureStore, pictureFolder, storePicture } from './pictureStores';
import { Thumbnail } from './Thumbnail';
import { useFileField } from './useUploads';

interface ImageUploadWidgetProps extends Omit<PictureSource, 'address'> {
  /** Printed on photos. It may still change while the camera is open. */
  address?: string;
  title: string;
  /** The names of the pictures as records keep them: "a.png,b.png". */
  value: string | null | undefined;
  onChange(names: string): void;
  required?: boolean;
  most?: number;
  store?: PictureStore;
}

/** A row of pictures, each uploaded as soon as it is taken. */
export function ImageUploadWidget(props: ImageUploadWidgetProps) {
  const { title, required, most = 9, store = crmPictures, onChange, address, ...source } = props;
  const latestAddress = useRef(address);
  useLayoutEffect(() => {
    latestAddress.current = address;
  });
  const names = namesOf(props.value);
  const { waiting, upload, drop } = useFileField({
    what: '图片',
    value: names,
    onChange: value => onChange(value.join()),
    send: (file, options) => storePicture(store, file, options),
    add: (value, { name }) => [...(most > 1 ? value : []), name],
  });

  async function take() {
    const stamped = address !== undefined && { address: () => latestAddress.current ?? '' };
    const picture = await choosePicture({ ...source, ...stamped });
    if (picture) upload(picture);
  }

  return (
    <FormRow title={title} required={required}>
      <div className="grid grid-cols-5 gap-10 py-4 *:aspect-square">
        {names.map((name, index) => (
          <PictureTile
            // The server may give the same photo the same name.
            key={`${name} ${index}`}
            onDelete={() => onChange(names.filter((_, at) => at !== index).join())}
          >
            <Thumbnail
              url={store.urlOf(name)}
              onClick={() => previewPictures(names.map(store.urlOf), index)}
            />
          </PictureTile>
        ))}
        {waiting.map(picture => (
          <PictureTile key={picture.id} onDelete={() => drop(picture.id)}>
            <WaitingPicture upload={picture} />
          </PictureTile>
        ))}
        {names.length + waiting.length < most && (
          <button
            aria-label={`添加${title}`}
            className="pressable grid place-items-center rounded-8 bg-page text-faint"
            onClick={take}
          >
            <PlusIcon className="size-24" />
          </button>
        )}
      </div>
    </FormRow>
  );
}

const crmPictures = pictureFolder('crm-blob', 2);

export const namesOf = (names: string | null | undefined) => (names ?? '').split(',').filter(Boolean);
