import { formatDateTime } from '#/core/format/dates';
import { type Page, usePage } from '#/stack';
import { PlusIcon } from '#/ui/icons';
import { Panel } from '#/ui/overlays/Panel';
import { Empty } from '#/ui/page/Empty';
import type { OptionsInfo, UserDateScheduleDayResponseModel } from './records/schedule';
import { degreeColours } from './toDoLabels';

type Choice = OptionsInfo | 'add';

/** The entries of one day. Answers the tapped one, or 'add' for a new one. */
export const ScheduleDaySheet: Page<UserDateScheduleDayResponseModel, Choice> = ({ date, optionsInfo }) => {
  const { close } = usePage<Choice>();
  const add = (
    <button
      className="flex h-50 w-full items-center justify-center gap-4 border-line border-t text-15 text-brand active:bg-press"
      onClick={() => close('add')}
    >
      <PlusIcon className="size-18" />
      新增日程
    </button>
  );
  return (
    <Panel shape="sheet" title={date} closeButton footer={add}>
      {optionsInfo.length === 0 && <Empty compact text="暂无日程" />}
      {optionsInfo.map(entry => (
        <button
          key={entry.id}
          className="flex w-full gap-8 border-line border-t px-15 py-10 text-left active:bg-press"
          onClick={() => close(entry)}
        >
          <i
            className={`mt-6 size-10 shrink-0 rounded-full bg-current ${degreeColours[entry.degreeType] ?? 'text-danger'}`}
          />
          <span className="min-w-0 flex-1">
            <span className="line-clamp-2 text-15">{entry.title}</span>
            <span className="flex flex-wrap justify-between gap-x-8 text-12 text-faint">
              <span>
                {formatDateTime(entry.startAt)} - {formatDateTime(entry.endAt)}
              </span>
              <span>来源：{entry.source}</span>
            </span>
          </span>
        </button>
      ))}
    </Panel>
  );
};
