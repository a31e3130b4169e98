import { previewPictures } from '#/ui/overlays/overlays';

interface PictureSource {
  imageUrl?: string;
  /** Bare Base64, or a data address. */
  base64Image?: string;
}

/**
 * Shows one picture, given by its address or as Base64.
 * @public No page opens it now: they all have addresses, and call `previewPictures`.
 */
export const FullScreenImagePreview = ({ imageUrl, base64Image = '' }: PictureSource) =>
  previewPictures([imageUrl || `data:image/png;base64,${base64Image.split(',').at(-1)}`]);
