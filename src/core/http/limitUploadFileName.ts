const MAX_NAME_LENGTH = 50;

/** The name under which a file is uploaded: without its path, and short enough for the server. */
export function limitUploadFileName(path: string): string {
  const name = path.split(/[/\\]/).at(-1)!;
  if (name.length <= MAX_NAME_LENGTH) return name;
  const point = name.lastIndexOf('.');
  const ending = point > 0 ? name.slice(point) : '';
  return ending.length < MAX_NAME_LENGTH
    ? cut(name, MAX_NAME_LENGTH - ending.length) + ending
    : cut(name, MAX_NAME_LENGTH);
}

/** Never leaves half of an emoji at the end: the server could not read that. */
const cut = (text: string, length: number) => text.slice(0, length).replace(/[\ud800-\udbff]$/, '');
