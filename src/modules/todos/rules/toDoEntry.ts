import { formatDateTime } from '#/core/format/dates';
import type { ContactsTitleList } from '#/modules/people';
import type { AgencyFormArgs } from '#/modules/todos/pages';
import { degreeNames, reminderNames } from './toDoStates';

interface ToDoFile {
  fileName: string;
  blobName: string;
}

/** A to-do or schedule entry while it is filled in. */
export interface ToDoEntry {
  executors: readonly ContactsTitleList[];
  title: string;
  description: string;
  attachments: readonly ToDoFile[];
  degreeType: number | null;
  degreeTypeName: string | null;
  startedAt: string;
  endAt: string;
  isSynchronizeDate: boolean;
  isWarming: boolean;
  warmingTime: number | null;
  warmingTimeName: string | null;
}

/** Local time in whole seconds, as the pickers answer it. Empty if it is no date. */
const localMoment = (moment: string | Date | undefined) => formatDateTime(moment, 'yyyy-MM-ddTHH:mm:ss.000');

const executor = (hostId: string, displayName: string | null): ContactsTitleList => ({
  id: null,
  userId: null,
  hostId,
  displayName,
});

/** What the form shows first. An importance or reminder time that has no name here must be chosen again. */
export function firstToDoEntry(
  { agencyData: old, userId, userName, isSchedule, dateTime }: AgencyFormArgs,
  now = new Date(),
): ToDoEntry {
  if (!old)
    return {
      executors: [executor(userId, userName)],
      title: '',
      description: '',
      attachments: [],
      degreeType: null,
      degreeTypeName: null,
      startedAt: (isSchedule && localMoment(dateTime)) || localMoment(now),
      endAt: '',
      isSynchronizeDate: false,
      isWarming: false,
      warmingTime: null,
      warmingTimeName: null,
    };
  const degreeTypeName = degreeNames[old.degreeType] ?? null;
  const warmingTimeName = reminderNames[old.warmingTime] ?? null;
  return {
    executors: old.executors.map(one => executor(one.userId, one.userName)),
    title: old.title,
    description: old.description ?? '',
    attachments: old.attachments.map(({ fileName, blobName }) => ({ fileName, blobName })),
    degreeType: degreeTypeName ? old.degreeType : null,
    degreeTypeName,
    startedAt: localMoment(old.startedAt),
    endAt: localMoment(old.endAt),
    isSynchronizeDate: old.isSynchronizeDate,
    isWarming: old.isWarming,
    warmingTime: warmingTimeName ? old.warmingTime : null,
    warmingTimeName,
  };
}

/** The server knows only one way to remind: at once, in the app. */
const INSTANT_REMINDER = 0;

/** What is sent, for a new entry and for a changed one. */
export const toDoBody = (entry: ToDoEntry, { isSchedule, agencyData }: AgencyFormArgs) => ({
  title: entry.title.trim(),
  description: entry.description.trim(),
  degreeType: String(entry.degreeType),
  startedAt: entry.startedAt,
  endAt: entry.endAt,
  isSynchronizeDate: isSchedule || entry.isSynchronizeDate,
  isWarming: entry.isWarming,
  warmingTime: entry.warmingTime ?? agencyData?.warmingTime ?? 0,
  warmingType: INSTANT_REMINDER,
  executors: entry.executors.map(({ hostId }) => hostId),
  attachments: entry.attachments,
});
