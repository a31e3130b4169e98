import { avatarText } from '#/core/format/validation';

interface NameBadgeProps {
  name: string | null | undefined;
  size?: number;
  /** Shows the whole name, however small it gets. */
  whole?: boolean;
}

/** A square of the brand's colour with the last two letters of a name. */
export function NameBadge({ name, size = 46, whole }: NameBadgeProps) {
  const text = whole ? (name ?? '') : avatarText(name);
  return (
    <span
      className="grid shrink-0 place-items-center overflow-hidden whitespace-nowrap rounded-8 bg-brand-deep text-white"
      style={{ width: size, height: size, fontSize: size * Math.min(0.36, 0.84 / text.length) }}
    >
      {text}
    </span>
  );
}
