import { FormRow } from '#/ui/form/FormRow';
import { PlusIcon } from '#/ui/icons';
import { previewPictures } from '#/ui/overlays/overlays';
import { choosePicture } from './choosePicture';
import { PictureTile, WaitingPicture } from './PictureTile';
import { licenceStore, logoStore, type PictureStore, storePicture } from './pictureStores';
import { Thumbnail } from './Thumbnail';
import { useFileField } from './useUploads';

interface ImageOneUploadWidgetProps {
  title?: string;
  /** Shown in the empty box. */
  hint: string;
  width: number;
  height: number;
  /** The name of the picture; empty without one. */
  value: string | null | undefined;
  onChange(name: string): void;
  readOnly?: boolean;
  store?: PictureStore;
  /** For a business licence: gets what the server read from it, or an empty object when the picture is deleted. */
  onOcr?(reading: Record<string, unknown>): void;
  /** Where the picture comes from, if not from the camera or the gallery. */
  take?(): Promise<File | undefined>;
}

/** One picture in a box of its own: a logo, a licence, a signature. */
export function ImageOneUploadWidget(props: ImageOneUploadWidgetProps) {
  const { title, hint, width, height, onChange, readOnly, onOcr } = props;
  const { store = onOcr ? licenceStore : logoStore } = props;
  const { take = () => choosePicture({ max: Number.POSITIVE_INFINITY }) } = props;
  const name = props.value ?? '';
  const { waiting, upload, drop } = useFileField({
    what: '图片',
    value: name,
    onChange,
    send: (file, options) => storePicture(store, file, options),
    add(_, { name, reply }) {
      onOcr?.(reply as Record<string, unknown>);
      return name;
    },
  });
  const [coming] = waiting;

  async function choose() {
    const picture = await take();
    if (picture) upload(picture);
  }

  function remove() {
    if (coming) return drop(coming.id);
    onChange('');
    onOcr?.({});
  }

  return (
    <FormRow title={title}>
      <div
        className="mx-auto my-4 max-w-full rounded-12 border border-off border-dashed p-6"
        style={{ width, height }}
      >
        {coming || name ? (
          <PictureTile onDelete={readOnly ? undefined : remove}>
            {coming ? (
              <WaitingPicture upload={coming} />
            ) : (
              <Thumbnail whole url={store.urlOf(name)} onClick={() => previewPictures([store.urlOf(name)])} />
            )}
          </PictureTile>
        ) : (
          <button
            className="pressable flex size-full flex-col items-center justify-center gap-6 rounded-8 bg-page text-12 text-faint"
            disabled={readOnly}
            onClick={choose}
          >
            <PlusIcon className="size-28" />
            {hint}
          </button>
        )}
      </div>
    </FormRow>
  );
}
