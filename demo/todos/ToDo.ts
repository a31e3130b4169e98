import { daysAgo } from '../moments';
import type { Organisation } from '../people/people';

interface Executor {
  userId: string;
  userName: string;
  isDone: boolean;
}

/** A work to-do, a personal to-do or a schedule entry. Times are written as `moments.ts` writes them. */
export interface ToDo {
  id: string;
  title: string;
  description: string | null;
  degreeType: number;
  createAt: string;
  startedAt: string;
  endAt: string;
  isSynchronizeDate: boolean;
  isWarming: boolean;
  warmingTime: number;
  attachments: { fileName: string; blobName: string }[];
  executors: Executor[];
  followers: Set<string>;
  /** Who made a personal one. Only they may edit or delete it. */
  creatorId?: string;
  /** Where a work to-do comes from. Only an approval has `businessData`. */
  work?: { organisation: Organisation; source: string; businessData: string | null };
}

export const sources = { approvals: '审批', attendance: '考勤' };

export const executor = ({ id, name }: { id: string; name: string }, isDone = false): Executor => ({
  userId: id,
  userName: name,
  isDone,
});

export const newToDo = (
  values: Pick<ToDo, 'id' | 'title' | 'startedAt' | 'endAt' | 'executors'> & Partial<ToDo>,
): ToDo => ({
  description: null,
  degreeType: 0,
  createAt: values.startedAt,
  isSynchronizeDate: false,
  isWarming: false,
  warmingTime: 0,
  attachments: [],
  followers: new Set(),
  ...values,
});

/** 0 in progress, 1 done, 2 overdue. */
export const statusOf = (toDo: ToDo, isDone: boolean) => (isDone ? 1 : toDo.endAt < daysAgo(0) ? 2 : 0);

export const partOf = (toDo: ToDo, userId: string) => toDo.executors.find(one => one.userId === userId);

/** The state of the user's own part. For somebody without a part, the state of the whole to-do. */
export const statusFor = (toDo: ToDo, userId: string) =>
  statusOf(toDo, partOf(toDo, userId)?.isDone ?? toDo.executors.every(one => one.isDone));
