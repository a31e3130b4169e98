interface CountBadgeProps {
  count: number | null | undefined;
  /** Above this number the badge shows "99+". */
  most?: number;
}

/** How many things wait, in a red circle. Nothing when there are none. */
export function CountBadge({ count, most = 99 }: CountBadgeProps) {
  if (!count || count < 0) return null;
  const text = count > most ? '99+' : String(count);
  return (
    <span className="grid h-18 min-w-18 shrink-0 whitespace-nowrap place-items-center rounded-full bg-danger px-5 text-11 leading-none font-medium text-white">
      {text}
    </span>
  );
}
