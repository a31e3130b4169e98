/** Midnight of a day on the phone, with the phone's offset: "2026-12-19T00:00:00+08:00". */
export function dayStartWithOffset(
  day: string,
  minutesAhead = -new Date(`${day}T00:00:00`).getTimezoneOffset(),
) {
  const two = (number: number) => String(Math.floor(number)).padStart(2, '0');
  const minutes = Math.abs(minutesAhead);
  return `${day}T00:00:00${minutesAhead < 0 ? '-' : '+'}${two(minutes / 60)}:${two(minutes % 60)}`;
}
