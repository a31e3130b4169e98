import { useState } from 'react';
import { UNKNOWN_ERROR } from '#/core/http/handleError';
import { notice } from '#/core/notices';
import { sendChange } from '#/kit/actions/sendChange';
import { usePageRecord } from '#/kit/list/usePageLists';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { loadShiftChoices, saveTodaysShift } from '#/modules/attendance/requests';
import { type Page, usePage } from '#/stack';
import { Tick } from '#/ui/inputs/Tick';
import { Panel } from '#/ui/overlays/overlays';
import { Empty } from '#/ui/page/Empty';
import type { ClockDay } from './ClockDay';

/** Lets a user without a shift choose today's. */
export const ShiftChoiceSheet: Page<{ day: ClockDay }> = ({ day }) => {
  const { close } = usePage();
  const shifts = useLoad(signal => loadShiftChoices(day.clocker, signal));
  usePageRecord(day.reread);
  const [tapped, setTapped] = useState<number>();

  async function choose(index: number, shiftId: string | null) {
    setTapped(index);
    if (!(await sendChange(saveTodaysShift(day.clocker, shiftId)))) return notice.error(UNKNOWN_ERROR);
    notice.success('提交申请成功');
    close();
    await day.reread();
  }

  return (
    <Panel shape="sheet" title="请选择" closeButton>
      <div className="flex min-h-240 flex-col pb-15">
        <Loaded of={shifts}>
          {found =>
            found.length ? (
              found.map(({ shiftId, shiftName, shiftTime }, index) => (
                <button
                  key={index}
                  className="flex items-center gap-12 border-line border-t px-15 py-12 text-left active:bg-press"
                  onClick={() => choose(index, shiftId)}
                >
                  <span className="min-w-0 flex-1">
                    <span className="block text-15">{shiftName}</span>
                    <span className="text-13 text-faint">{shiftTime}</span>
                  </span>
                  <Tick isOn={index === tapped} />
                </button>
              ))
            ) : (
              <Empty compact />
            )
          }
        </Loaded>
      </div>
    </Panel>
  );
};
