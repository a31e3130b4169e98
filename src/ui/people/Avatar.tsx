import { useState } from 'react';
import { PersonIcon } from '#/ui/icons';

/** A round picture of a user. Shows an icon if there is none, or if it cannot be loaded. */
export function Avatar({ url, size = 44 }: { url?: string | null; size?: number }) {
  const [broken, setBroken] = useState<string>();
  return (
    <span
      className="grid shrink-0 place-items-center overflow-hidden rounded-full bg-brand-soft text-brand"
      style={{ width: size, height: size }}
    >
      {url && url !== broken ? (
        <img src={url} alt="" className="size-full object-cover" onError={() => setBroken(url)} />
      ) : (
        <PersonIcon className="size-[55%]" />
      )}
    </span>
  );
}
