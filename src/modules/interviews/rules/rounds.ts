/** The user's role in the interviews of a list. The numbers are the server's. */
export enum InterviewRole {
  Initiator = 1,
  Interviewer = 2,
}

export enum InterviewStatus {
  NotStarted,
  Running,
  Ended,
  Cancelled,
}

const statusWords = ['未开始', '面试中', '已结束', '已取消'];

/** A round without a status has not started. */
export const interviewStatusText = (status: number | null) => statusWords[status ?? 0] ?? '';

/** "质量检验员-现场面试-第2轮" */
export const roundTitle = (post: string | null, kind: string | null, round: number | null) =>
  [post, kind, round !== null && `第${round}轮`].filter(Boolean).join('-');

/** An interviewer can't open an interview that has not started or was cancelled. Returns the message. */
export function whyInterviewCannotOpen(role: InterviewRole, status: number | null): string | undefined {
  if (role !== InterviewRole.Interviewer) return undefined;
  if ((status ?? 0) === InterviewStatus.NotStarted) return '面试未开始';
  if (status === InterviewStatus.Cancelled) return '面试已取消';
  return undefined;
}

/** The round with this number, and the rounds before and after it. */
export function roundAt<Round extends { round: number | null }>(rounds: readonly Round[], number: number) {
  const find = (wanted: number) => rounds.find(({ round }) => (round ?? 0) === wanted);
  return { round: find(number), previous: find(number - 1), next: find(number + 1) };
}
