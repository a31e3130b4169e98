/*
 * Keeps comment threads in memory, one for each follow-up or visit, looked up by the id of the
 * record. Both routes find the record first and then its thread, which `threadOf` builds on first
 * use from the record's `commentCount`. Reading resets the unread count on the stored record, and
 * writing sets `commentCount` to the new length of the thread.
 */
import { randomUUID } from 'node:crypto';
import { type Api, type Call, paged, Refusal } from '../Api';
import { daysAgo, written } from '../moments';
import { perOrganisation, pick, rowOf } from '../rows';
import type { FollowUp, Visit } from './store/activities';
import { crmOf } from './store/Crm';

interface Comment {
  id: string;
  senderId: string;
  senderName: string;
  sendTime: string;
  content: string;
}

const remarks = [
  '客户对报价有疑问，已约下周一再谈。',
  '样品尺寸偏差 0.02，请质量部确认。',
  '收到',
  '付款方式改为月结 60 天，\n合同需要重新走审批。',
  '已经把图纸发给客户了。',
];

/** The comments on follow-ups and visits. */
export function commentRoutes(api: Api) {
  const threadsOf = perOrganisation(() => new Map<string, Comment[]>());

  /** A seeded record gets its comments when they are first asked for. */
  function threadOf({ id, commentCount }: { id: string; commentCount: number }, { session }: Call) {
    const threads = threadsOf(session);
    const thread =
      threads.get(id) ??
      Array.from({ length: commentCount }, (_, index): Comment => {
        // The comments at index 1, 5, 9 and so on come from the user who first opens the thread,
        // the rest from the staff. The thread is stored, so these senders stay the same for later
        // readers. Times go back by a third of a day for each index, which puts the newest comment
        // first.
        const sender = index % 4 === 1 ? session.user : pick(session.organisation!.staff, index);
        return {
          id: randomUUID(),
          senderId: sender.id,
          senderName: sender.name,
          sendTime: daysAgo(index / 3),
          content: pick(remarks, index),
        };
      });
    threads.set(id, thread);
    return thread;
  }

  // The two kinds of records differ only in the path, the key of the body that holds the id, and
  // the array of the store.
  for (const [path, key, rows] of [
    ['visitrecord', 'visitRecordId', 'visits'],
    ['followuplog', 'followUpLogId', 'followUps'],
  ] as const) {
    const recordOf = ({ session, body }: Call) => rowOf<FollowUp | Visit>(crmOf(session)[rows], body[key]);

    api.post(
      `/api/${path}/get-comment-list`,
      call => {
        const record = recordOf(call);
        record.unViewCommentCount = 0;
        return paged(threadOf(record, call), call.body);
      },
      'tenant',
    );

    api.post(
      `/api/${path}/create-comment`,
      call => {
        const { senderId, senderName, content } = call.body;
        if (!content) throw new Refusal(400, '评论内容不能为空');
        const record = recordOf(call);
        const comment = { id: randomUUID(), senderId, senderName, sendTime: written(Date.now()), content };
        // `threadOf` must run before the count changes, as it seeds a thread by the old count.
        // With 3 seeded comments it builds 3, and `unshift` then returns 4 as the new count.
        record.commentCount = threadOf(record, call).unshift(comment);
      },
      'tenant',
    );
  }
}
