/** A part of a company's name. A bright part matches the search text. */
interface NamePart {
  text: string;
  isBright: boolean;
}

/** The name without the tags that the server marks it with. */
export const plainName = (name: string | null) => (name ?? '').replace(/<[^>]*>/g, '');

/** Cuts a marked name into its parts: `<strong>华</strong>为` has two. */
export function nameParts(name: string | null): NamePart[] {
  return (name ?? '')
    .split(/<strong>([\s\S]*?)<\/strong>/i)
    .map((text, index) => ({ text: plainName(text), isBright: index % 2 === 1 }))
    .filter(({ text }) => text);
}
