/*
 * Plays the server side of job interviews: rounds are generated per organisation, and the routes
 * list them, move them on and take feedback. The lists behind roundsOf are shared state, since the
 * routes change their objects in place for later requests to read. A round must be started before
 * feedback is accepted, and ending it closes feedback again. Resumes aren't stored but worked out
 * from the candidate's number whenever they are asked for.
 */
import { type Api, type Call, paged, Refusal } from '../Api';
import { textOf } from '../common/enums';
import { daysAgo } from '../moments';
import { departmentId, departments, type Person } from '../people/people';
import { matching, perOrganisation, pick, rowOf } from '../rows';

/**
 * The numbers matter: candidatesOf assigns index % 4 straight to a status, and textOf finds the
 * texts by number. Reordering the members would change both.
 */
enum Status {
  NotStarted,
  Running,
  Ended,
  Cancelled,
}

const posts = ['数控操作工', '质量检验员', '模具工程师', '仓储主管', '销售工程师', '设备维修技师'].map(
  (postName, index) => ({ id: `post-${index}`, postName }),
);
/**
 * Spread into single characters when used. 25 surnames and 7 given names share no factor, so a
 * full name returns only after 175 candidates.
 */
const surnames = '孟江秦蒋沈姚卢傅钟姜崔谭廖范汪陆金石戴贾韦夏邱方侯';
const givenNames = ['建军', '思雨', '立新', '晓东', '佳怡', '永康', '海燕'];
const schools = ['苏州职业技术学院', '江南大学', '宁波工程学院', '常州机电职业技术学院'];
const feedbacks = [
  '操作熟练，能独立看图编程，建议录用。',
  '基本功扎实，对公差配合理解清楚，沟通良好。',
  '经验与岗位要求有差距，暂不考虑。',
];

/** Interviews in rounds, with the results of the interviewers, and the candidates' resumes. */
export function interviews(api: Api) {
  // The factor 101 keeps organisations apart: number 1 starts at turn 101, number 2 at 202, so
  // candidate numbers don't collide with up to 101 creators in each.
  const roundsOf = perOrganisation(({ staff, number }) => {
    const users = staff.filter(({ id }) => id.startsWith('user-'));
    return users
      .flatMap((creator, turn) =>
        candidatesOf(creator, number * 101 + turn, [pick(users, turn + 1), ...staff.slice(turn, turn + 2)]),
      )
      .sort((a, b) => b.interviewTime.localeCompare(a.interviewTime));
  });

  api.get('/api/postsetting/post-list', () => posts, 'tenant');

  api.post(
    '/api/interview/app-list',
    ({ session, body: { type, interviewType, interviewDateStart, interviewDateEnd, ...criteria } }) => {
      // Here type picks the view: 1 means the rounds this user created, another value those in
      // which the user is an interviewer.
      const own = roundsOf(session).filter(round =>
        type === 1
          ? round.creatorId === session.userId
          : round.interviewers.some(({ interviewerId }) => interviewerId === session.userId),
      );
      // The round's own type is compared with interviewType, because type was already spent on the
      // view. Dates are compared as text with both bounds included, so they must be laid out like
      // interviewTime.
      const rows = matching(own, { ...criteria, type: interviewType }).filter(
        ({ interviewTime }) =>
          (!interviewDateStart || interviewTime >= interviewDateStart) &&
          (!interviewDateEnd || interviewTime <= interviewDateEnd),
      );
      return paged(rows.map(withTexts), criteria);
    },
    'tenant',
  );

  // The filter makes a new array, so sorting by round here leaves the shared list in its order,
  // latest interview first.
  api.post(
    '/api/interview/app-list-candidateId',
    ({ session, body }) =>
      roundsOf(session)
        .filter(({ candidateId }) => candidateId === body.candidateId)
        .sort((a, b) => a.round - b.round)
        .map(withTexts),
    'tenant',
  );

  // Builds a handler for one step between two statuses. Starting a round twice fails the second
  // time, as it is then Running and no longer NotStarted.
  const move = (from: Status, to: Status) => (call: Call) => {
    const round = rowOf(roundsOf(call.session), call.query.id);
    if (round.status !== from) throw new Refusal(403, '面试状态已变更，请刷新后重试');
    round.status = to;
    return true;
  };
  api.put('/api/interview/app-start', move(Status.NotStarted, Status.Running), 'tenant');
  api.put('/api/interview/app-ended', move(Status.Running, Status.Ended), 'tenant');
  // The round stays in the list with the status Cancelled; it isn't removed.
  api.delete('/api/interview/app-cancel', move(Status.NotStarted, Status.Cancelled), 'tenant');

  api.put(
    '/api/interview/app-update-feedback',
    ({ session, body }) => {
      const round = rowOf(roundsOf(session), body.interviewManageId);
      const own = round.interviewers.find(({ interviewerId }) => interviewerId === body.interviewerId);
      if (!own || round.status !== Status.Running) throw new Refusal(403, '当前不能填写面试反馈');
      Object.assign(own, { result: body.result, feedback: body.feedback });
      return true;
    },
    'tenant',
  );

  api.post(
    '/api/resume/user-resume-list/:mobile',
    ({ session, params }) => {
      const round = roundsOf(session).find(({ mobile }) => mobile === params.mobile);
      // An unknown mobile number and a candidate for post-5 both give an empty list, not a
      // refusal.
      return round && round.postId !== 'post-5' ? [resumeOf(round)] : [];
    },
    'tenant',
  );
  api.get(
    '/api/resume/resume-info/:id',
    ({ session, params }) => {
      // The first round found will do, as resumeOf reads just the fields that are equal in all
      // rounds of a candidate.
      const round = roundsOf(session).find(({ candidateId }) => `resume-${candidateId}` === params.id);
      if (!round) throw new Refusal(403, '简历不存在');
      return resumeOf(round);
    },
    'tenant',
  );
}

type Round = ReturnType<typeof candidatesOf>[number];

const withTexts = (round: Round) => {
  const status = textOf('HR.Interview.InterviewStatusEnum', round.status);
  const type = textOf('HR.Interview.InterviewTypeEnum', round.type);
  return { ...round, statusName: status, statusText: status, typeName: type, typeText: type };
};

/** The rounds of twelve candidates. Each status occurs in at least one last round. */
function candidatesOf(creator: Person, turn: number, interviewers: Person[]) {
  return Array.from({ length: 12 }, (_, index) => {
    // Turn 101 with index 5 gives candidate 1217. Name, mobile number and resume all derive from
    // this number.
    const number = turn * 12 + index;
    const last = 1 + (index % 3);
    return Array.from({ length: last }, (_, earlier) => {
      const round = earlier + 1;
      // Earlier rounds have ended, and the last one cycles through the statuses. Twelve candidates
      // pair each length (1 to 3) with each status once. Index 5 has three rounds: Ended, Ended,
      // Running.
      const status: Status = round < last ? Status.Ended : index % 4;
      const id = `interview-${number}-${round}`;
      // Rounds lie four days apart, and one not started lies ahead. For index 4, round 1 was 5 + 4
      // = 9 days ago and round 2 is -5 days ago, so in five days.
      return {
        id,
        candidateId: `candidate-${number}`,
        candidateName: pick([...surnames], number) + pick(givenNames, number),
        postId: pick(posts, index).id,
        postName: pick(posts, index).postName,
        address: pick(['行政楼 302 会议室', '二号车间培训室', '线上会议'], index),
        mobile: `136${String(20_000_000 + number * 7907)}`,
        status,
        type: index % 3,
        interviewTime: daysAgo(
          (status === Status.NotStarted ? -1 : 1) * (index + 1) + (last - round) * 4,
          '14:30',
        ),
        duration: 45,
        round,
        creatorId: creator.id,
        interviewers: interviewers.map((person, place) => {
          // In a running round the first interviewer still owes feedback. The result follows the
          // text: a remainder of 2 gives false together with the third feedback, which turns the
          // candidate down.
          const isGiven = status === Status.Ended || (status === Status.Running && place > 0);
          return {
            interviewManageId: id,
            interviewerId: person.id,
            interviewerName: person.name,
            result: isGiven ? (number + place) % 3 !== 2 : null,
            feedback: isGiven ? pick(feedbacks, number + place) : null,
            id: `${id}-${place}`,
          };
        }),
      };
    });
  }).flat();
}

/**
 * Works from the number in candidateId, so the same candidate gets the same resume each time.
 * Number 1212 gives age 23 + 12 = 35 and education 3; number 1214 has no attachment.
 */
function resumeOf({ candidateId, candidateName, mobile, postId, postName }: Round) {
  const number = Number(candidateId.split('-')[1]);
  const education = 3 + (number % 4);
  const department = pick(departments, number);
  return {
    id: `resume-${candidateId}`,
    name: candidateName,
    mobile,
    age: 23 + (number % 20),
    employeeSex: 1 + (number % 2),
    employeeSexText: textOf('AbpExtend.Identity.GenderEnum', 1 + (number % 2)),
    ctiy: '苏州市',
    educationalRequire: education,
    educationalRequireText: textOf('HR.Induction.EducationEnum', education),
    major: '机械制造与自动化',
    graduationSchool: pick(schools, number),
    workingYears: number % 4,
    workingYearsText: pick(['应届生', '1-3年', '3-5年', '5-10年'], number),
    isOnJob: number % 2 === 0,
    isOnJobText: number % 2 === 0 ? '在职' : '离职',
    companyName: '昆山精密部件有限公司',
    position: postName,
    resumeSource: number % 3,
    resumeSourceText: pick(['招聘网站', '内部推荐', '现场招聘会'], number),
    resumeAttachment: number % 5 === 4 ? null : `sample-${candidateName}的简历.pdf`,
    isRead: true,
    isReadText: '已读',
    organizationUnitName: department,
    postName,
    creationTime: daysAgo(20 + (number % 9)),
    recruitNeedInfo: {
      id: `need-${postId}`,
      recruitContent: `招聘${postName}`,
      organizationUnitId: departmentId(department),
      postId,
      organizationUnitName: department,
      postName,
      recruitNum: 3,
      lastModificationTime: daysAgo(40),
    },
  };
}
