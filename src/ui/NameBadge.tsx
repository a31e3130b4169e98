import { getName } from '../core/validation';

/** A square of the brand's colour with the last two letters of a name. */
export function NameBadge({ name, size = 46 }: { name: string | null | undefined; size?: number }) {
  return (
    <span
      className="grid shrink-0 place-items-center overflow-hidden rounded-8 bg-brand text-white"
      style={{ width: size, height: size, fontSize: size * 0.33 }}
    >
      {getName(name)}
    </span>
  );
}
