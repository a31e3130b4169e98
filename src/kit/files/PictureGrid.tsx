import { previewPictures } from '#/ui/overlays/overlays';
import { Thumbnail } from './Thumbnail';

/** The pictures of a record. A tap shows them on the whole screen. */
export function PictureGrid({ urls }: { urls: readonly string[] }) {
  return (
    <div className="grid grid-cols-5 gap-8 p-4">
      {urls.map((url, index) => (
        <div key={index} className="aspect-square">
          <Thumbnail url={url} onClick={() => previewPictures(urls, index)} />
        </div>
      ))}
    </div>
  );
}
