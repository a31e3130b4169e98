import { useEffect, useRef } from 'react';
import { showDateTime } from '#/core/format/dates';
import { notice } from '#/core/notices';
import { useEvent, XEvent } from '#/core/XEvent';
import { closeIfUnknown, sendChange } from '#/kit/actions/sendChange';
import { usePageRecord } from '#/kit/list/usePageLists';
import { busyHere } from '#/kit/load/busyHere';
import { LoadedScroll } from '#/kit/load/LoadedScroll';
import { useClosing } from '#/kit/load/useClosing';
import { useLoad } from '#/kit/load/useLoad';
import { openFile } from '#/phone/files';
import { push, usePage } from '#/stack';
import { IconButton } from '#/ui/buttons/IconButton';
import { SubmitBar } from '#/ui/form/SubmitBar';
import { useTap } from '#/ui/gestures/useTap';
import { BellIcon, ClockIcon, DownloadIcon, FileIcon, MoreIcon } from '#/ui/icons';
import { chooseAction } from '#/ui/overlays/overlays';
import { Card } from '#/ui/page/Card';
import { Screen } from '#/ui/page/Screen';
import { AttentionButton } from './AttentionButton';
import { ExecutorStrip } from './ExecutorStrip';
import { type AgencyDetailsArgs, PersonalAgencyAddPage } from './pages';
import type { AgencyAttachment, PersonalAgencyDetailsResponseModel } from './records/toDoDetails';
import { deleteToDo, downloadToDoFile, loadToDo, markComplete } from './requests';
import { ownToDoState, reminderNames } from './rules/toDoStates';
import { DegreeTag, OwnStateText } from './toDoLabels';

/** One personal to-do or schedule entry. */
export default function PersonalAgencyDetailsPage({ id = '', isSchedule, ...user }: AgencyDetailsArgs) {
  const found = useLoad(signal => loadToDo(id, signal), { refreshOn: ['personal-agency-details-option'] });
  usePageRecord(found.reread);
  const closeAfterAction = useLeaving();
  const state = found.value && ownToDoState(found.value.executors, user.userId);

  const tellOpener = () => XEvent.post(isSchedule ? 'calendar-option' : 'personal-agency-option');
  useEvent('personal-agency-details-option', tellOpener);

  function afterAttention() {
    XEvent.post('personal-agency-option');
    return found.reread();
  }
  async function complete() {
    await sendChange(markComplete(id));
    closeAfterAction();
    tellOpener();
  }
  async function remove() {
    const leave = () => {
      closeAfterAction();
      tellOpener();
    };
    await closeIfUnknown(sendChange(deleteToDo(id)), leave);
    notice.success('删除成功');
    leave();
  }
  const showActions = (agencyData: PersonalAgencyDetailsResponseModel) =>
    chooseAction<unknown>('', [
      { label: '编辑', run: () => push(PersonalAgencyAddPage, { ...user, agencyData, isSchedule }) },
      { label: '删除', isDangerous: true, run: remove },
    ]);

  return (
    <Screen title={isSchedule ? '日程详情' : '待办详情'}>
      <LoadedScroll of={found}>
        {toDo => (
          <div className="pt-10 pb-10">
            <Card>
              <div className="flex items-start gap-8">
                <h2 className="min-w-0 flex-1 text-17 font-medium">{toDo.title}</h2>
                {toDo.isEditOrDelete && (
                  <IconButton label="更多" className="-m-10 ml-0 text-soft" onClick={() => showActions(toDo)}>
                    <MoreIcon className="size-24" />
                  </IconButton>
                )}
              </div>
              <div className="mt-4 flex items-baseline justify-between">
                <time className="text-12 text-faint">{showDateTime(toDo.createAt)}</time>
                <OwnStateText state={state} />
              </div>
              <Deadline of={toDo} />
            </Card>
            <Card>
              {toDo.description && (
                <p className="mb-12 select-text whitespace-pre-line border-line border-b pb-12 text-15">
                  {toDo.description}
                </p>
              )}
              <div className="-my-10 flex items-center">
                <DegreeTag degreeType={toDo.degreeType} />
                <AttentionButton of={toDo} onChanged={afterAttention} />
              </div>
            </Card>
            {toDo.attachments.length > 0 && (
              <Card>
                <h3 className="font-medium">附件</h3>
                {toDo.attachments.map((attachment, index) => (
                  <AttachmentButton key={index} of={attachment} />
                ))}
              </Card>
            )}
            {!isSchedule && (
              <Card>
                <h3 className="mb-8 font-medium">执行人</h3>
                <ExecutorStrip withNames executors={toDo.executors} />
              </Card>
            )}
          </div>
        )}
      </LoadedScroll>
      {!isSchedule && state?.canComplete && <SubmitBar onClick={complete}>标记完成</SubmitBar>}
    </Screen>
  );
}

/** When the user goes back, the message tab loads its counts again. Returns a way to close the page without that. */
function useLeaving() {
  const { close } = usePage();
  const isClosedByAction = useRef(false);
  useEffect(() => () => void (isClosedByAction.current || XEvent.post('message')), []);
  return () => {
    isClosedByAction.current = true;
    close();
  };
}

function Deadline({ of: { endAt, isWarming, warmingTime } }: { of: PersonalAgencyDetailsResponseModel }) {
  // A time is stored also when the reminder is off.
  const reminder = isWarming && reminderNames[warmingTime];
  return (
    <div className="mt-10 flex flex-wrap gap-8 text-12 text-soft *:flex *:items-center *:gap-4 *:rounded-full *:bg-page *:px-10 *:py-4">
      <span>
        <ClockIcon className="size-14" />
        {showDateTime(endAt)} 截止
      </span>
      {reminder && (
        <span>
          <BellIcon className="size-14" />
          {reminder}
        </span>
      )}
    </div>
  );
}

function AttachmentButton({ of }: { of: AgencyAttachment }) {
  const { fileName } = of;
  const closing = useClosing();
  const { tap } = useTap(async () => {
    const content = await busyHere(downloadToDoFile(of, closing));
    if (content) await openFile(content, fileName);
  });
  return (
    <button
      className="pressable mt-8 flex min-h-44 w-full items-center gap-8 rounded-6 bg-page px-10 py-6 text-left text-13"
      onClick={tap}
    >
      <FileIcon className="size-20 shrink-0 text-brand" />
      <span className="min-w-0 flex-1">{fileName}</span>
      <DownloadIcon className="size-18 shrink-0 text-faint" />
    </button>
  );
}
