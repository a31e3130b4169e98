/*
 * Draws one person's attendance on one day: two lines of summary, a card for each approval, then
 * the clock records as a timeline. The loaded day comes in from the caller, and nothing is
 * requested here. The applicant is handed down unchanged to the cards and steps, so that a page or
 * form opened from them gets the same user and scope. What a step shows beyond the plain record,
 * such as its colour, its source and its button, is decided by clockStep. Without records, a short
 * text takes the place of the timeline.
 */
import { APIS } from '#/core/config/RequestConfig';
import { clockTimeOf } from '#/core/format/dates';
import { chooseApprovalForm } from '#/modules/approvals';
import { MoonIcon, WatchIcon, WifiIcon } from '#/modules/attendance/clock/icons';
import type { StatisticsViewer } from '#/modules/attendance/pages';
import type {
  ClockWorkflow,
  DayClockRecord,
  UserClockStatisticsDayResponseModel,
} from '#/modules/attendance/records/dayStatistics';
import { WebPage } from '#/modules/web';
import { push } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { ForwardIcon, InfoIcon, line, MapIcon } from '#/ui/icons';
import { Empty } from '#/ui/page/Empty';
import { Line } from '#/ui/rows/Line';
import { clockStep } from './rules/dayRecords';

const MachineIcon = line(
  <path d="M7 3h10a1 1 0 0 1 1 1v16a1 1 0 0 1-1 1H7a1 1 0 0 1-1-1V4a1 1 0 0 1 1-1Zm2 3h6v6H9V6Zm3 10.500v.01" />,
);
const sourceIcons = { place: MapIcon, wifi: WifiIcon, machine: MachineIcon };

/** An approval gets the icon of the first word that its name holds. */
const approvalIcons = Object.entries({
  请假: line(<path d="M5 5.500h14V20H5V5.500ZM8.500 3v4m7-4v4M9 13.500h6" />),
  加班: MoonIcon,
  出差: line(<path d="M4 8h16v11H4V8Zm5 0V5h6v3M4 13h16" />),
  外出: line(<path d="M12 4H5v16h7m4-12 4 4-4 4m4-4H10" />),
  补卡: WatchIcon,
});

/**
 * Holds just what the approval pages need from the viewer. ApprovalCard spreads it into the
 * arguments of WebPage, so a field added here is passed there too.
 */
type Applicant = Pick<StatisticsViewer, 'user' | 'scope'>;

interface DayDetailsProps {
  day: string;
  details: UserClockStatisticsDayResponseModel;
  /** When the month was last read. */
  readAt: string | undefined;
  applicant: Applicant;
}

/** One person's day: the shift, the approvals and the clock records. */
export function DayDetails({ day, details, readAt, applicant }: DayDetailsProps) {
  // A missing list counts as an empty one. Both lead to the text at the end, which is 好好休息 if
  // isReset is set and 暂无打卡记录 otherwise.
  const records = details.recordList ?? [];
  return (
    <div className="px-14 pt-6 pb-14">
      <Line label="班次">{details.sheetName ?? ''}</Line>
      <Line label="出勤">{details.clockInfo ?? ''}</Line>
      {details.workflowDtos?.map((approval, index) => (
        <ApprovalCard key={index} approval={approval} applicant={applicant} />
      ))}
      {records.length ? (
        <>
          <ol className="mt-16">
            {records.map((record, index) => (
              <Step key={index} record={record} day={day} applicant={applicant} />
            ))}
          </ol>
          {readAt && <p className="text-12 text-faint">统计截止时间：{readAt}</p>}
        </>
      ) : (
        <Empty compact text={details.isReset ? '好好休息' : '暂无打卡记录'} />
      )}
    </div>
  );
}

function ApprovalCard({ approval, applicant }: { approval: ClockWorkflow; applicant: Applicant }) {
  const title = approval.workflowName ?? '';
  // The order of approvalIcons decides, not the order of the words in the title: 补卡加班 gets the
  // moon, because 加班 is listed before 补卡. A title with none of the words is shown without an icon.
  const Icon = approvalIcons.find(([word]) => title.includes(word))?.[1];
  // The id is encoded because it stands in a query string, where a character such as & would end
  // the value early.
  const url = `${APIS.BPM_Details_URL}?instanceId=${encodeURIComponent(approval.instanceId ?? '')}&currentType=我发起的`;
  return (
    <button
      className="mt-10 flex min-h-44 w-full items-center gap-8 rounded-8 border border-line px-10 text-left active:bg-press"
      onClick={() => push(WebPage, { title, url, ...applicant })}
    >
      {Icon && <Icon className="size-20 shrink-0 text-brand" />}
      <span className="flex-1 truncate">{title}</span>
      <span className="max-w-1/2 truncate text-13 text-faint">{approval.workflowStatusText}</span>
      <ForwardIcon className="-ml-4 size-14 shrink-0 text-faint" />
    </button>
  );
}

function Step({ record, day, applicant }: { record: DayClockRecord; day: string; applicant: Applicant }) {
  // The record is judged together with its day. An undefined approvalTime means that the step gets
  // no 处理异常 button; otherwise that time is handed to the approval form.
  const { isInOrder, source, approvalTime } = clockStep(record, day);
  // The fallback to place only gives the lookup a valid key. Without a source the whole line is
  // left out, so that icon is not drawn.
  const SourceIcon = sourceIcons[source?.by ?? 'place'];
  return (
    <li className="group relative space-y-6 pb-20 pl-20">
      <i className="absolute top-12 -bottom-6 left-4 m-0 w-1 bg-off group-last:hidden" />
      <i className="absolute top-7 left-0 size-9 rounded-full bg-brand" />
      <p className="flex items-center gap-8">
        <b className="shrink-0 text-15 font-medium">
          {record.isWorker ? '上班' : '下班'} {clockTimeOf(record.clockTime ?? '')}
        </b>
        <span
          className={`truncate rounded-4 border border-current/50 px-6 text-12 empty:hidden ${isInOrder ? 'text-brand' : 'text-warning'}`}
        >
          {record.recordTypeText}
        </span>
      </p>
      {record.exceptionComment && (
        <p className="flex items-center gap-4 text-13 text-warning">
          <InfoIcon className="size-15 shrink-0" />
          <span className="truncate">{record.exceptionComment}</span>
        </p>
      )}
      {source && (
        <p className="flex items-center gap-4 text-13 text-faint">
          <SourceIcon className="size-15 shrink-0" />
          <span className="truncate">{source.text}</span>
        </p>
      )}
      {approvalTime !== undefined && (
        <Button quiet small onClick={() => chooseApprovalForm('假勤管理', applicant, approvalTime)}>
          处理异常
        </Button>
      )}
    </li>
  );
}
