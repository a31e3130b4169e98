import { useState } from 'react';
import { RequestConfig } from '#/core/config/RequestConfig';
import { fileInPath } from '#/core/http/path';
import { tenantId as ownTenantId } from '#/kit/files/pictureStores';
import { BrokenPictureIcon } from '#/ui/icons';

/** A picture that is shown whole, in a frame of a fixed size. */
export function FramedPicture({ url, alt }: { url: string | undefined; alt: string }) {
  const [brokenUrl, setBrokenUrl] = useState<string>();
  return (
    <div className="mx-auto flex h-130 w-150 items-center justify-center text-off">
      {!url || url === brokenUrl ? (
        <BrokenPictureIcon className="size-48" />
      ) : (
        <img
          src={url}
          alt={alt}
          className="max-h-full max-w-full rounded-8"
          onError={() => setBrokenUrl(url)}
        />
      )}
    </div>
  );
}

export const modelPictureUrl = (name: unknown) =>
  name ? `${RequestConfig.kPictureIotUrl}${fileInPath(String(name))}?picType=2&__tenant` : undefined;

export const facePictureUrl = (name: string, tenantId = ownTenantId()) =>
  `${RequestConfig.kPictureUrl}${fileInPath(name)}?picType=1&__tenant=${encodeURIComponent(tenantId)}`;
