import { pickText } from '#/ui/overlays';

/** Lets the user choose one thing of a list that has been fetched, if it came in time. */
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
