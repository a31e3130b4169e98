import { pickText } from '#/ui/overlays/overlays';

/** Lets the user choose one thing of a list. Nothing opens if the list is undefined, as after a stopped `busyHere`. */
export async function pickOne<Thing>(
  title: string,
  things: readonly Thing[] | undefined,
  labelOf: (thing: Thing) => string,
  isCurrent: (thing: Thing) => boolean,
): Promise<Thing | undefined> {
  if (!things) return undefined;
  const position = await pickText(title, things.map(labelOf), things.findIndex(isCurrent));
  return position === undefined ? undefined : things[position];
}
