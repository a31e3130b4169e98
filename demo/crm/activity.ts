/*
 * Serves the activity log of customers from the arrays in the session's CRM store. List handlers
 * narrow the stored rows, turn them into replies where a reply function exists, and page the
 * result. Handlers that write change the stored rows or arrays in place, so the next request sees
 * the change. New follow-ups and visits also touch their customer through `occasionOf`, while a
 * new call does not. The body of a request is spread over a template row, so the order of the
 * spreads decides which value wins.
 */
import { type Api, type Call, paged, Refusal, type Session } from '../Api';
import { matching, rowOf } from '../rows';
import { commentRoutes } from './comments';
import {
  type FollowUp,
  followUpReply,
  newCall,
  newFollowUp,
  newVisit,
  type Visit,
  visitReply,
} from './store/activities';
import { crmOf } from './store/Crm';
import { isInPeriod, madeBy, personOf, visibleTo } from './store/common';
import { orderReply } from './store/orders';

/** Follow-ups, visits and calls, and the contracts and orders that they can be about. */
export function activityRoutes(api: Api) {
  followUps(api);
  visits(api);
  calls(api);
  businesses(api);
  commentRoutes(api);
}

/** Returns the customer and the author of a new record, and updates the customer's `visitTime`. */
function occasionOf({ session, body }: Call) {
  // The customer object is changed in place, so callers check the body before they come here.
  // Otherwise a refused record would already have moved `visitTime`.
  const customer = rowOf(crmOf(session).customers, body.customerBaseInfoId);
  const made = madeBy(personOf(session));
  customer.visitTime = made.creationTime;
  return [customer, made] as const;
}

/** An edit clears these keys if it does not send them. */
const cleared = { businessType: null, businessId: null, businessNum: null, pictureCollection: null };

/**
 * The row is found by identity, so `rows` must be the stored array itself. A filtered copy would
 * lose the row while the store kept it. The delete routes pass `query.ids` as one id.
 */
function removeRow(rows: (FollowUp | Visit)[], id: string | undefined) {
  rows.splice(rows.indexOf(rowOf(rows, id)), 1);
}

/** A time that the app has sent, as the server writes it. */
const toSeconds = (time: string) => time.slice(0, 19);

function followUps(api: Api) {
  const all = (session: Session) => crmOf(session).followUps;

  api.post(
    '/api/followuplog/list',
    ({ session, body }) => {
      // The result of `matching` is narrowed by two periods, and a row must lie in both of them:
      // the time of the follow-up and the time of its creation.
      const found = matching(visibleTo(session, all(session)), body).filter(
        row =>
          isInPeriod(row.followUpTime, body.startFollowUpTime, body.endFollowUpTime) &&
          isInPeriod(row.creationTime, body.startCreationTime, body.endCreationTime),
      );
      return paged(found.map(followUpReply), body);
    },
    'tenant',
  );

  api.post(
    '/api/followuplog/list-public',
    ({ session, body }) => {
      // This list does not go through `visibleTo`, unlike the one above. A filter that is missing
      // or empty lets every row pass, and the filters that are sent must all hold. For a contact
      // it is enough to be one of several in the row.
      const { customerId, businessId, contactsId } = body;
      const found = all(session).filter(
        row =>
          (!customerId || row.customerBaseInfoId === customerId) &&
          (!businessId || row.businessId === businessId) &&
          (!contactsId || row.followUpLogContactss.some(({ userId }) => userId === contactsId)),
      );
      return paged(found.map(followUpReply), body);
    },
    'tenant',
  );

  api.get(
    '/api/followuplog/detail/:id',
    ({ session, params }) => followUpReply(rowOf(all(session), params.id)),
    'tenant',
  );

  api.post(
    '/api/followuplog/create',
    call => {
      const { session, body } = call;
      // The check comes first because `occasionOf` below already changes the customer.
      if (!body.content) throw new Refusal(400, '跟进内容不能为空');
      const row = newFollowUp(crmOf(session).newId('follow-up'), ...occasionOf(call));
      // What the body sends wins over the template row. `followUpTime` comes last, since the body
      // still holds the longer text: `toSeconds` keeps its first 19 characters, which drops
      // milliseconds and zone without converting the time.
      all(session).unshift({ ...row, ...body, followUpTime: toSeconds(body.followUpTime) });
    },
    'tenant',
  );

  api.put(
    '/api/followuplog/edit',
    ({ session, query, body }) => {
      // `cleared` stands before `body`, so a link to a business or the pictures survive an edit
      // only if they are sent again. Other keys that the body leaves out keep their stored values.
      Object.assign(rowOf(all(session), query.id), cleared, body, {
        followUpTime: toSeconds(body.followUpTime),
      });
    },
    'tenant',
  );

  api.delete('/api/followuplog/delete', ({ session, query }) => removeRow(all(session), query.ids), 'tenant');
}

/**
 * Creating and updating share `visitFrom`, so both clear the same keys and convert the time and
 * the coordinates alike.
 */
function visits(api: Api) {
  const all = (session: Session) => crmOf(session).visits;

  /** Coordinates come as texts and are kept as numbers. */
  const visitFrom = (body: Call['body']) => ({
    ...cleared,
    correlationId: null,
    correlationName: null,
    instanceId: null,
    ...body,
    visitDateTime: toSeconds(body.visitDateTime),
    longitude: Number(body.longitude),
    latitude: Number(body.latitude),
  });

  // Registers a list that differs from its siblings only in the path and in the test `belongs`.
  // The test sees the stored row, before `visitReply` turns it into a reply, and paging is read
  // from the query.
  const listOf = (path: string, belongs: (row: Visit, call: Call) => boolean) =>
    api.get(
      path,
      call =>
        paged(
          all(call.session)
            .filter(row => belongs(row, call))
            .map(visitReply),
          call.query,
        ),
      'tenant',
    );
  listOf('/api/visitrecord/list-customerid', (row, { query }) => row.customerBaseInfoId === query.id);
  listOf('/api/visitrecord/list-contactsid', (row, { query }) =>
    row.visitContactss.some(({ userId }) => userId === query.contactsId),
  );
  // Here the id in the path is that of the business that the visit is about, not that of a visit.
  listOf('/api/visitrecord/list/:id', (row, { params }) => row.businessId === params.id);

  api.post(
    '/api/visitrecord/page',
    ({ session, body }) => {
      const found = matching(visibleTo(session, all(session)), body).filter(
        row =>
          isInPeriod(row.visitDateTime, body.visitDateTimeStart, body.visitDateTimeEnd) &&
          isInPeriod(row.creationTime, body.creationTimeStart, body.creationTimeEnd),
      );
      return paged(found.map(visitReply), body);
    },
    'tenant',
  );

  api.get(
    '/api/visitrecord/detail/:id',
    ({ session, params }) => visitReply(rowOf(all(session), params.id)),
    'tenant',
  );

  api.post(
    '/api/visitrecord/create',
    call => {
      const { session, body } = call;
      if (!body.visitContent) throw new Refusal(400, '拜访内容不能为空');
      const row = newVisit(crmOf(session).newId('visit'), ...occasionOf(call));
      // `visitFrom` is spread last, so its numbers and its shortened time replace those of the
      // template.
      all(session).unshift({ ...row, ...visitFrom(body) });
    },
    'tenant',
  );

  // `void` drops the result of `Object.assign`. Without it the arrow function would return the
  // whole stored row as the answer.
  api.put(
    '/api/visitrecord/update/:id',
    ({ session, params, body }) => void Object.assign(rowOf(all(session), params.id), visitFrom(body)),
    'tenant',
  );

  api.delete('/api/visitrecord/delete', ({ session, query }) => removeRow(all(session), query.ids), 'tenant');

  api.get(
    '/api/rule-setting/reminder-visit-info',
    () => ({ positionSwitch: 'True', positionRange: '500' }),
    'tenant',
  );
}

function calls(api: Api) {
  api.post(
    '/api/callrecord/create',
    ({ session, body }) => {
      const crm = crmOf(session);
      const call = newCall(crm.newId('call'), madeBy(personOf(session)));
      // The id is set again after the body, so an id sent by the client cannot replace the new
      // one.
      crm.calls.unshift({ ...call, ...body, id: call.id });
    },
    'tenant',
  );

  api.post(
    '/api/callrecord/page',
    ({ session, body }) => {
      // The range fields are taken out before `matching` gets the rest, because `startTime` is
      // also the name of a field of the call. Both duration limits are inclusive, and a missing
      // one is open: 30 to 60 keeps calls of 30 and of 60, but not of 61.
      const { startTime, endTime, startduration, endduration, ...others } = body;
      const found = matching(visibleTo(session, crmOf(session).calls), others).filter(
        call =>
          isInPeriod(call.startTime, startTime, endTime) &&
          call.callTime >= (startduration ?? 0) &&
          call.callTime <= (endduration ?? Number.POSITIVE_INFINITY),
      );
      return paged(found, body);
    },
    'tenant',
  );

  api.post(
    '/api/callrecord/list-id',
    ({ session, body }) => {
      // The same `id` is compared with another field depending on the type: 1 looks for the calls
      // of `customId`, and any other type for those of `callId`.
      const key = body.callType === 1 ? 'customId' : 'callId';
      return paged(
        crmOf(session).calls.filter(call => call[key] === body.id),
        body,
      );
    },
    'tenant',
  );

  api.get(
    '/api/callrecord/detail/:id',
    ({ session, params }) => rowOf(crmOf(session).calls, params.id),
    'tenant',
  );

  api.put(
    '/api/callrecord/update/:id',
    ({ session, params, query }) => {
      // The remark comes in the query, not in the body. Leaving it out empties the stored one.
      rowOf(crmOf(session).calls, params.id).remark = query.remark ?? null;
    },
    'tenant',
  );
}

function businesses(api: Api) {
  // Without an id the rows of all customers stay in the list.
  const ofCustomer = <Row extends { customerId: string }>(
    rows: readonly Row[],
    id: string | null | undefined,
  ) => rows.filter(row => !id || row.customerId === id);

  api.post(
    '/api/contracts/query-list',
    ({ session, body }) => paged(matching(ofCustomer(crmOf(session).contracts, body.customerId), body), body),
    'tenant',
  );

  api.get(
    '/api/order/page-common',
    ({ session, query }) => {
      const crm = crmOf(session);
      // The text may be part of the order number, the customer's name or the customer's number. If
      // nothing is searched for, the empty text is contained in each of them and every order
      // stays.
      const found = ofCustomer(crm.orders, query.customerId).filter(order =>
        [order.no, order.customerName, order.customerNo].some(text =>
          text.includes(query.noOrCustomerName ?? ''),
        ),
      );
      return paged(
        found.map(order => orderReply(crm, order)),
        query,
      );
    },
    'tenant',
  );
}
