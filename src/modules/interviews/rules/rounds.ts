/** What a user has to do with the interviews of a list. The numbers are the server's. */
export enum Role {
  Initiator = 1,
  Interviewer = 2,
}

export enum Status {
  NotStarted,
  Running,
  Ended,
  Cancelled,
}

const statusWords = ['未开始', '面试中', '已结束', '已取消'];

/** A round without a status has not started. */
export const statusWord = (status: number | null) => statusWords[status ?? 0] ?? '';

/** "质量检验员-现场面试-第2轮" */
export const roundTitle = (post: string | null, kind: string | null, round: number | null) =>
  [post, kind, round !== null && `第${round}轮`].filter(Boolean).join('-');

/** Why the user can't open an interview, if so: interviewers have no use for one that isn't held. */
export function openingProblem(role: Role, status: number | null): string | undefined {
  if (role !== Role.Interviewer) return undefined;
  if ((status ?? 0) === Status.NotStarted) return '面试未开始';
  if (status === Status.Cancelled) return '面试已取消';
  return undefined;
}

/** The round with this number among those of a candidate, and its neighbours as far as there are any. */
export function roundAt<Round extends { round: number | null }>(rounds: readonly Round[], number: number) {
  const find = (wanted: number) => rounds.find(({ round }) => (round ?? 0) === wanted);
  return { round: find(number), previous: find(number - 1), next: find(number + 1) };
}
