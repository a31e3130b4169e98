/*
 * Draws one of three states of a search: still running, failed or empty, or a list of results. The
 * parent owns the search and the position; the panel only reports which row was pressed. When
 * there is nothing to list, it offers the phone's position as a way on.
 */
import type { ReactNode } from 'react';
import type { AmapSuggestion } from '#/phone/places';
import { ForwardIcon, LocateIcon, MapIcon } from '#/ui/icons';
import { Spinner } from '#/ui/page/Spinner';

interface SuggestionPanelProps {
  /** Undefined while they are looked for. */
  suggestions: readonly AmapSuggestion[] | 'failed' | undefined;
  /**
   * Changes only the note of the position row. The row can be pressed either way, and
   * MapSearchPage then locates the phone again.
   */
  knowsPosition: boolean;
  onPick(suggestion: AmapSuggestion): unknown;
  onPickPosition(): unknown;
}

/** What a search found, below the search field. */
export function SuggestionPanel({
  suggestions,
  knowsPosition,
  onPick,
  onPickPosition,
}: SuggestionPanelProps) {
  // Only undefined gets here, since an empty array is truthy and goes on to the next check.
  if (!suggestions)
    return (
      <p className="grid gap-10 py-24 text-center text-13 text-faint">
        <Spinner />
        正在搜索地点...
      </p>
    );
  const hasFailed = suggestions === 'failed';
  // The failure is tested first because 'failed' is a string with a length of 6, so the length
  // alone would let it through as results. Below this point `suggestions` is a non-empty array.
  if (hasFailed || !suggestions.length)
    return (
      <>
        <p className="pt-20 text-center text-15">{hasFailed ? '搜索失败，请检查网络' : '未找到相关位置'}</p>
        <p className="pt-4 pb-16 text-center text-12 text-faint">
          {hasFailed ? '稍后再搜索，或使用当前位置' : '换个关键词试试，或使用当前位置'}
        </p>
        <PlaceRow
          icon={<LocateIcon />}
          name="使用我的位置"
          note={knowsPosition ? '以当前定位坐标作为选择结果' : '正在获取定位，请稍后再试'}
          onClick={onPickPosition}
        />
      </>
    );
  return (
    <>
      <p className="flex justify-between px-14 py-10 text-12 text-faint">
        <span>搜索建议</span>
        <span>{suggestions.length} 条结果</span>
      </p>
      {suggestions.map((one, index) => (
        <PlaceRow
          key={index}
          icon={<MapIcon />}
          name={one.name}
          note={one.subtitleAddress}
          onClick={() => onPick(one)}
        />
      ))}
    </>
  );
}

/**
 * Shared by the suggestions and the position row, so both look and react alike.
 */
const PlaceRow = ({
  icon,
  name,
  note,
  onClick,
}: {
  icon: ReactNode;
  name: string;
  note: string;
  onClick(): unknown;
}) => (
  <button
    className="flex min-h-54 w-full items-center gap-10 border-line border-t px-14 py-8 text-left active:bg-press"
    onClick={onClick}
  >
    <span className="text-brand">{icon}</span>
    <span className="min-w-0 flex-1">
      <span className="block truncate">{name}</span>
      <span className="block truncate text-12 text-faint">{note}</span>
    </span>
    <ForwardIcon className="size-16 text-faint" />
  </button>
);
