import { randomUUID } from 'node:crypto';
import type { Api } from '../Api';
import { idCardOf } from '../auth/userRecord';
import { daysAgo, written } from '../moments';
import type { User } from '../people/people';

/** How long the review of a manual request takes. */
const REVIEW_MS = 15_000;
/** After so many refusals, only a manual request is possible. */
const MAX_AUTOMATIC_REFUSALS = 3;
const MANUAL = 2;

type Request = Record<string, any>;

/** Real-name certification. An automatic request is answered at once, a manual one is reviewed a little later. */
export function certification(api: Api) {
  const lastRequests = new Map<User, Request>();
  const refusals = new Map<User, number>();
  const underReview = new Set<User>();

  for (const user of api.people.users)
    if (user.certificationState) lastRequests.set(user, earlierRequest(user));

  function accept(user: User, { name }: Request) {
    user.certificationState = 2;
    user.name = name;
  }

  /** The reviewer wants both photos. */
  function review(user: User) {
    if (!underReview.delete(user)) return;
    const request = lastRequests.get(user)!;
    if (request.certificateFrontImage && request.certificateBackImage) accept(user, request);
    else user.certificationState = 3;
  }

  function reasonToRefuse(user: User, request: Request) {
    if (user.certificationState === 2) return '您已完成实名认证';
    if (user.certificationState === 1) return '您的申请正在审核中，请勿重复提交';
    const isTaken = [...lastRequests].some(
      ([other, { idCard }]) => other.certificationState === 2 && idCard === request.idCard,
    );
    if (isTaken) return '该证件已被其他账号认证';
    if (request.certificationMode === MANUAL) return undefined;
    if (user.certificationState === 4) return '自动认证失败次数过多，请申请人工审核';
    // A newly registered user has no name yet, only the phone number.
    if (user.name === user.phone || user.name === request.name) return undefined;
    refusals.set(user, (refusals.get(user) ?? 0) + 1);
    if (refusals.get(user)! >= MAX_AUTOMATIC_REFUSALS) user.certificationState = 4;
    return '姓名与身份证号不一致';
  }

  api.post(
    '/api/user-certification/certification-new',
    ({ body, session: { user } }) => {
      const msg = reasonToRefuse(user, body);
      if (msg) return { result: false, msg };
      lastRequests.set(user, { ...body, id: randomUUID(), creationTime: written(Date.now()) });
      if (body.certificationMode === MANUAL) {
        user.certificationState = 1;
        underReview.add(user);
        setTimeout(review, REVIEW_MS, user).unref();
      } else accept(user, body);
      return { result: true, msg: null };
    },
    'host',
  );

  api.get(
    '/api/user-certification/last',
    ({ session: { user } }) => {
      const request = lastRequests.get(user);
      return request && { ...request, userId: user.id, certificationState: user.certificationState };
    },
    'host',
  );

  return {
    /** Reviews all waiting requests now. */
    endReviews: () => underReview.forEach(review),
  };
}

/** The request of an account that starts certified or under review. That review never ends. */
function earlierRequest(user: User): Request {
  const isManual = user.certificationState === 1;
  return {
    id: `certification-${user.id}`,
    name: user.name,
    certificationMode: isManual ? MANUAL : 1,
    countryRegion: '中国大陆',
    documentType: 1,
    idCard: idCardOf(user),
    phoneNumber: user.phone,
    birthday: '1988-05-12T00:00:00',
    gender: isManual ? 2 : 1,
    certificateFrontImage: isManual ? 'sample-手持证件.svg' : '',
    certificateBackImage: isManual ? 'sample-证件内容页.svg' : '',
    creationTime: daysAgo(isManual ? 1 : 380),
  };
}
