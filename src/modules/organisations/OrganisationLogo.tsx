import { useState } from 'react';
import { logoStore } from '#/kit/files/pictureStores';
import { CompanyIcon } from '#/ui/icons';

/** Shows an icon if there is no logo, or if it cannot be loaded. */
export function OrganisationLogo({ thumbId, size }: { thumbId?: string | null; size: number }) {
  const [broken, setBroken] = useState<string>();
  const hasPicture = thumbId && thumbId !== broken;
  return (
    <span
      className={`grid shrink-0 place-items-center overflow-hidden rounded-12 ${hasPicture ? 'bg-page' : 'bg-brand-soft text-brand'}`}
      style={{ width: size, height: size }}
    >
      {hasPicture ? (
        <img
          src={logoStore.urlOf(thumbId)}
          alt="组织logo"
          className="size-full min-h-0 object-cover"
          onError={() => setBroken(thumbId)}
        />
      ) : (
        <CompanyIcon className="size-[55%]" />
      )}
    </span>
  );
}
