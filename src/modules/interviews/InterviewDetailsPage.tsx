import { useState } from 'react';
import { showDate, showDateTime } from '#/core/format/dates';
import { XHttp } from '#/core/http/XHttp';
import { chooseOne, offered } from '#/kit/actions/Action';
import { detailPage } from '#/kit/detail/detailPage';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import { listOf, required } from '#/records/codec';
import { push } from '#/stack';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';
import { NameBadge } from '#/ui/people/NameBadge';
import { InterviewHead } from './InterviewHead';
import type { InterviewUser } from './InterviewUser';
import { EducationIcon, SourceIcon, WorkIcon } from './icons';
import { interviewActions } from './interviewActions';
import { InterviewResumeDetailsPage } from './pages';
import { ResultStrip } from './ResultStrip';
import { InterviewDetailsResponseModel } from './records/InterviewDetailsResponseModel';
import type { ResumeResponseModel } from './records/ResumeResponseModel';
import { loadResumes } from './requests';
import { type InterviewRole, InterviewStatus, roundAt, roundTitle } from './rules/rounds';

export interface InterviewDetailsArgs extends InterviewUser {
  type: InterviewRole;
  candidateId?: string | null;
  mobile?: string | null;
  /** The number of the round that is shown first. */
  round?: number | null;
}

/** The rounds of one candidate, one at a time, above the candidate's resumes. */
export default detailPage<InterviewDetailsResponseModel[], InterviewDetailsArgs>({
  title: '面试详情',
  load: ({ candidateId, scope }, signal) =>
    XHttp.postUrlencoded(
      '/api/interview/app-list-candidateId',
      { candidateId: candidateId ?? '' },
      { scope, as: required(listOf(InterviewDetailsResponseModel)), signal },
    ),

  Content({ of: rounds, args, act }) {
    const [number, setNumber] = useState(() => firstShown(rounds, args.round ?? 0));
    const { round, previous, next } = roundAt(rounds, number);
    if (!round) return <Empty text="暂无面试信息" />;

    const actions = offered([
      { label: '查看上一轮面试', isOffered: !!previous, run: async () => setNumber(number - 1) },
      { label: '查看下一轮面试', isOffered: !!next, run: async () => setNumber(number + 1) },
      ...interviewActions(round, args),
    ]);
    const isOver = round.status === InterviewStatus.Ended && !previous && !next;
    const { postName, typeText, interviewTime, statusText, interviewers, candidateName } = round;
    return (
      <div className="pt-10">
        <Card>
          <InterviewHead
            sign={<NameBadge name={candidateName} size={40} />}
            title={roundTitle(postName, typeText, round.round)}
            onMore={isOver ? undefined : () => void chooseOne(actions, act)}
          >
            <time>{showDateTime(interviewTime)}</time>
            <span className="text-soft">{String(statusText ?? '')}</span>
          </InterviewHead>
          <div className="h-12" />
          <ResultStrip interviewers={interviewers} />
        </Card>
        <Resumes {...args} candidate={candidateName ?? ''} />
      </div>
    );
  },
});

/** The number of the wanted round, or of the first round if that one does not exist. */
const firstShown = (rounds: InterviewDetailsResponseModel[], wanted: number) =>
  (roundAt(rounds, wanted).round ?? rounds[0])?.round ?? 0;

function Resumes({ mobile, scope, candidate }: InterviewDetailsArgs & { candidate: string }) {
  const resumes = useLoad(async signal => (mobile ? loadResumes(mobile, scope, signal) : []));
  return (
    <Loaded of={resumes}>
      {all =>
        all.length ? (
          all.map(resume => <ResumeCard key={resume.id} resume={resume} {...{ scope, candidate }} />)
        ) : (
          <Empty />
        )
      }
    </Loaded>
  );
}

interface ResumeCardProps {
  resume: ResumeResponseModel;
  candidate: string;
  scope: InterviewUser['scope'];
}

function ResumeCard({ resume, candidate, scope }: ResumeCardProps) {
  const { id, name, postName, creationTime } = resume;
  const facts = [
    [EducationIcon, resume.educationalRequireText],
    [WorkIcon, resume.workingYearsText],
    [SourceIcon, resume.resumeSourceText],
  ] as const;
  const title = `${candidate}-${postName ?? ''}`;
  return (
    <Card onClick={() => void push(InterviewResumeDetailsPage, { id, title, creationTime, scope })}>
      <div className="flex items-baseline gap-10">
        <h3 className="min-w-0 flex-1 truncate text-15 font-medium">
          {[name, postName].filter(Boolean).join('-')}
        </h3>
        <time className="text-12 text-faint">{showDate(creationTime)}</time>
      </div>
      <div className="mt-8 flex gap-15 text-13 text-soft">
        {facts.map(
          ([Icon, text], index) =>
            text && (
              <span key={index} className="flex items-center gap-4">
                <Icon className="size-16 text-brand" />
                {text}
              </span>
            ),
        )}
      </div>
    </Card>
  );
}
