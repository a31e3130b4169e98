/*
 * Draws the attachments tab of a product: a card with its pictures, then one expandable card for
 * each type of file. The names of the types are loaded from the server while the tab is already
 * shown, with built-in names standing in. Addresses for the files are built here from their stored
 * names, the server's address and the tenant.
 */
import { RequestConfig } from '#/core/config/RequestConfig';
import { showDateTime } from '#/core/format/dates';
import { fileInPath } from '#/core/http/path';
import { EnumActionHandler } from '#/kit/choices/EnumActionHandler';
import { tenantId } from '#/kit/files/pictureStores';
import { StoredFileRow } from '#/kit/files/StoredFileRow';
import { Thumbnail } from '#/kit/files/Thumbnail';
import { useLoad } from '#/kit/load/useLoad';
import { previewPictures } from '#/ui/overlays/overlays';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';
import { ExpandableSection } from '#/ui/page/ExpandableSection';
import type { ProductAttachmentModel, ProductDetailResponseModel } from './records/productDetail';
import { formatFileSize, groupsOfProductFiles } from './rules/productFiles';

/** Shown until the server's names have come, and if they don't come. */
const TYPE_NAMES: Record<number, string> = { 1: '外观标准', 2: '质量标准', 3: '图纸附件' };

/**
 * A failed request gives an empty list, so the tab falls back to the built-in names and shows no
 * error.
 */
const loadTypeNames = () =>
  EnumActionHandler.getTypeEnum('Ruzazuz.VOZ.PDC.Products.ProductAttachmentType').catch(() => []);

/** The stored name may contain folders, but must not lead out of the files' folder. */
function addressOf({ attachmentUrl }: ProductAttachmentModel) {
  if (!attachmentUrl) return '';
  // Each part is converted on its own, so that the slashes between the folders stay.
  const name = attachmentUrl.split('/').map(fileInPath).join('/');
  return `${RequestConfig.kURLServer}api/pdc-common/get-file/${name}?fileType=1&tenantId=${encodeURIComponent(tenantId())}`;
}

/**
 * The index is in the key because two rows may have the same address. The server's size text wins
 * over one formatted from the number of bytes.
 */
const showFile = (file: ProductAttachmentModel, index: number) => (
  <StoredFileRow
    key={`${file.attachmentUrl} ${index}`}
    name={file.attachmentName}
    url={addressOf(file)}
    isPicture={/\.(jpe?g|png|gif|webp|bmp)$/i.test(file.attachmentName ?? '')}
    about={[showDateTime(file.creationTime), file.sizeText ?? formatFileSize(file.size), file.creatorName]}
  />
);

export function ProductDetailAttachmentTab({
  productImages,
  productAttachments,
}: ProductDetailResponseModel) {
  const types = useLoad(loadTypeNames).value;
  // The last entry with this value and a non-empty label wins, then the built-in name, then a
  // general one. Without server names, type 2 becomes '质量标准' and type 9 '其他'.
  const nameOf = (type: number) =>
    types?.findLast(({ value, label }) => value === type && label)?.label ?? TYPE_NAMES[type] ?? '其他';
  // Images without an address are dropped here, before drawing, so that the index of a thumbnail
  // is also its index in the preview.
  const pictures = productImages.flatMap(({ imageUrl }) => imageUrl || []);
  const groups = groupsOfProductFiles(productAttachments);
  if (!pictures.length && !groups.length) return <Empty text="暂无产品附件" />;
  return (
    <div className="mt-10">
      {pictures.length > 0 && (
        <Card>
          <h2 className="mb-10 text-15 font-medium">产品图片</h2>
          <div className="flex flex-wrap gap-10">
            {pictures.map((url, index) => (
              <div key={index} className="size-68">
                <Thumbnail url={url} onClick={() => previewPictures(pictures, index)} />
              </div>
            ))}
          </div>
        </Card>
      )}
      {groups.map(({ type, files }) => (
        <Card key={type}>
          <div className="-my-12">
            <ExpandableSection title={`${nameOf(type)}（${files.length}）`}>
              <div className="-mb-8 *:last:border-b-0">{files.map(showFile)}</div>
            </ExpandableSection>
          </div>
        </Card>
      ))}
    </div>
  );
}
