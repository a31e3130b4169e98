import { Tag } from './Tag';

interface TagsProps {
  tags: readonly string[] | null | undefined;
  /** The most tags to show. "..." stands for the rest. */
  most?: number;
}

export function Tags({ tags, most }: TagsProps) {
  if (!tags?.length) return '--';
  return (
    <span className="inline-flex max-w-full flex-wrap items-center gap-4">
      {tags.slice(0, most).map((tag, index) => (
        <Tag key={index}>{tag}</Tag>
      ))}
      {most !== undefined && tags.length > most && <span className="text-12 text-brand">...</span>}
    </span>
  );
}
