import { expect, test } from 'vitest';
import { offered } from '#/kit/actions/Action';
import { interviewActions } from './interviewActions';
import { interviewQuery } from './interviewFilter';
import {
  InterviewRole,
  interviewStatusText,
  roundAt,
  roundTitle,
  whyInterviewCannotOpen,
} from './rules/rounds';

const sent = (...query: Parameters<typeof interviewQuery>) =>
  Object.entries(JSON.parse(JSON.stringify(interviewQuery(...query))));

test('the server is asked for what is filtered only, by whole days', () => {
  expect(sent(InterviewRole.Interviewer, { status: '', postId: '' })).toEqual([['type', 2]]);
  const filter = {
    status: '0',
    interviewType: '2',
    postId: 'p1',
    startTime: '2024-05-01',
    endTime: '2024-05-31',
    candidateName: '李明',
  };
  expect(sent(InterviewRole.Initiator, filter)).toEqual([
    ['type', 1],
    ['postId', 'p1'],
    ['candidateName', '李明'],
    ['interviewDateStart', '2024-05-01T00:00:00.000'],
    ['interviewDateEnd', '2024-05-31T23:59:59.000'],
    ['interviewType', '2'],
    ['status', '0'],
  ]);
});

test.each([
  {
    status: null,
    word: '未开始',
    problem: '面试未开始',
    initiator: ['开始面试', '取消面试'],
    interviewer: [],
  },
  { status: 0, word: '未开始', problem: '面试未开始', initiator: ['开始面试', '取消面试'], interviewer: [] },
  { status: 1, word: '面试中', problem: undefined, initiator: ['结束面试'], interviewer: ['面试反馈'] },
  { status: 2, word: '已结束', problem: undefined, initiator: [], interviewer: [] },
  { status: 3, word: '已取消', problem: '面试已取消', initiator: [], interviewer: [] },
  { status: 9, word: '', problem: undefined, initiator: [], interviewer: [] },
])('status $status', ({ status, word, problem, initiator, interviewer }) => {
  const labels = (type: InterviewRole) =>
    offered(interviewActions({ id: 'r1', status }, { type })).map(({ label }) => label);
  expect(interviewStatusText(status)).toBe(word);
  expect(whyInterviewCannotOpen(InterviewRole.Interviewer, status)).toBe(problem);
  expect(whyInterviewCannotOpen(InterviewRole.Initiator, status)).toBeUndefined();
  expect(labels(InterviewRole.Initiator)).toEqual(initiator);
  expect(labels(InterviewRole.Interviewer)).toEqual(interviewer);
});

test('the rounds before and after a round are found in any order', () => {
  const [second, first, fourth, unnumbered] = [2, 1, 4, null].map(round => ({ round }));
  const rounds = [second!, first!, fourth!, unnumbered!];
  expect(roundAt(rounds, 1)).toEqual({ previous: unnumbered, round: first, next: second });
  expect(roundAt(rounds, 2)).toEqual({ previous: first, round: second, next: undefined });
  expect(roundAt(rounds, 7).round).toBeUndefined();
});

test('the title of a round leaves out what is unknown', () => {
  expect(roundTitle('检验员', '现场面试', 2)).toBe('检验员-现场面试-第2轮');
  expect(roundTitle(null, '现场面试', null)).toBe('现场面试');
});
