interface Sorted {
  moduleType: string | null;
  productAttachmentType: number | null;
  sort: number | null;
}

/** These types come first, in this order. The others follow as they appear. */
const FIRST_TYPES = [1, 2, 3, 9];

/** The files of a product that are meant for production, by their type. */
export function groupsOfProductFiles<File extends Sorted>(all: readonly File[]) {
  const shown = all.filter(({ moduleType }) => !moduleType || moduleType.includes('MES'));
  const typeOf = (file: File) => file.productAttachmentType ?? 0;
  return [...new Set([...FIRST_TYPES, ...shown.map(typeOf)])]
    .map(type => ({
      type,
      files: shown.filter(file => typeOf(file) === type).sort((a, b) => (a.sort ?? 0) - (b.sort ?? 0)),
    }))
    .filter(({ files }) => files.length > 0);
}

/** "1.50 KB", "2.00 MB". */
export function formatFileSize(bytes: number | null) {
  if (bytes === null) return '--';
  return bytes < 1024 ** 2 ? `${(bytes / 1024).toFixed(2)} KB` : `${(bytes / 1024 ** 2).toFixed(2)} MB`;
}
