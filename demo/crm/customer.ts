/*
 * Serves the customers of the session's CRM store, with the same record and review routes
 * registered once for each view. Requests that change customers through a view pass through
 * `inView`, which refuses the whole request if one of them is no longer there. Forms pass through
 * `filledIn`, which checks them and returns a copy, so a refused form leaves the stored customer
 * alone. The view 'sea' holds the pools and gets routes to receive and allocate customers, while
 * the others get routes for release, transfer and participants. Stored customers are mostly
 * changed in place, and a review moves `approvalStatus` between its three values.
 */
import { type Api, type Call, paged, Refusal, type Session } from '../Api';
import { daysAgo } from '../moments';
import { matching, rowOf } from '../rows';
import { customerCategories, customerChoices, memberOf } from './customerChoices';
import { crmOf } from './store/Crm';
import { checkNumberIsFree, inChargeOf, isInPeriod, madeBy, personOf, refusalWithCode } from './store/common';
import {
  type Customer,
  type CustomerView,
  countOperation,
  customerReply,
  customersInView,
  customerTags,
  customerViews,
  giveCustomer,
  newCustomer,
  pools,
  releaseCustomer,
} from './store/customers';

type Body = Call['body'];

/**
 * `approvalStatus` is 0 before a review. It goes to 1 when an approval starts and to 2 when the
 * review is done, and `re-approval` takes it from 2 back to 0.
 */
const UNDER_REVIEW = 1;
const REVIEWED = 2;

/** Customers in their four views, and the pools. */
export function customerRoutes(api: Api) {
  customerChoices(api);
  api.get(
    '/api/customer/query-customer-list',
    ({ session, query }) => pageOfCustomers(matching(crmOf(session).customers, query), query),
    'tenant',
  );
  // The pool routes have fixed paths, so they are registered only once, for 'sea'. The owner
  // routes carry the view in their path.
  for (const view of customerViews) {
    recordRoutes(api, view);
    reviewRoutes(api, view);
    if (view === 'sea') poolRoutes(api);
    else ownerRoutes(api, view);
  }
  approvalRoutes(api);
}

function pageOfCustomers(customers: readonly Customer[], asked: Body) {
  // Paging comes first, so only the customers on the page are turned into replies.
  const { items, totalCount } = paged(customers, asked);
  return { items: items.map(customerReply), totalCount };
}

/** A change is refused if the customer has left the view meanwhile. */
function inView(session: Session, view: CustomerView, ids: readonly string[]) {
  const crm = crmOf(session);
  if (!ids?.length) throw new Refusal(400, '请选择客户');
  const shown = customersInView(crm, session, view);
  // All customers are found and compared with the view before any is returned, so callers start to
  // change them only if every one may be changed. The comparison is by identity and relies on
  // `customersInView` giving the stored objects.
  const customers = ids.map(id => rowOf(crm.customers, id));
  if (customers.some(one => !shown.includes(one)))
    throw new Refusal(403, view === 'sea' ? '该客户已被领取' : '您无权操作该客户');
  return customers;
}

function recordRoutes(api: Api, view: CustomerView) {
  const base = `/api/customer${view}`;

  api.post(
    `${base}/list`,
    ({ session, body }) => {
      const crm = crmOf(session);
      // Only a list of the view 'sea' belongs to a pool. `pool` stays undefined elsewhere, which
      // switches off the filter by pool and takes the owner from the customer itself.
      const pool = view === 'sea' ? rowOf(pools, body.groupId) : undefined;
      // In a pool the name searched for is that of the user who released the customer, from the
      // first release found in the operations. A customer without a release has no such name and
      // drops out once a name is searched for.
      const ownerOf = (customer: Customer) =>
        pool
          ? crm.operations.find(one => one.kind === 'release' && one.customerId === customer.id)
              ?.operationUserName
          : customer.masterUserName;
      // The default pool shows every customer of the view. Other pools show only those that carry
      // their id in `groupIds`.
      const found = customersInView(crm, session, view).filter(
        one =>
          (!pool || pool.isDefault || one.groupIds.includes(pool.id)) &&
          (!body.customerMasterName || ownerOf(one)?.includes(body.customerMasterName)) &&
          fitsFilters(one, body),
      );
      return pageOfCustomers(found, body);
    },
    'tenant',
  );

  api.get(
    `${base}/:id`,
    ({ session, params }) => customerReply(rowOf(crmOf(session).customers, params.id)),
    'tenant',
  );

  api.post(
    `${base}/create-info`,
    ({ session, body }) => {
      const [crm, user] = [crmOf(session), personOf(session)];
      // The template is not in the store yet, so `filledIn` compares number and name with all
      // stored customers. The id is drawn only afterwards, so a refused form uses none up.
      const customer = filledIn(session, view, newCustomer('', '', '', madeBy(user)), body.customer ?? {});
      customer.id = crm.newId('customer');
      // `filledIn` does not touch the person in charge in this view, so the one from the template
      // is removed here. In the other views the person in charge counts from the creation.
      if (view === 'sea') Object.assign(customer, inChargeOf(null));
      else customer.masterTime = customer.creationTime;
      crm.customers.unshift(customer);
      countOperation(crm, 'add', customer, user);
      return new Response(customer.id);
    },
    'tenant',
  );

  api.put(
    `${base}/update/:id`,
    ({ session, params, body }) => {
      const customer = inView(session, view, [params.id!])[0]!;
      const { id, name } = personOf(session);
      // An edit sends its tags with `id`, while `filledIn` reads `tagId`. If no tags are sent, the
      // value stays undefined and the customer loses its tags.
      const tags = body.customerTags?.map((tag: Body) => ({ tagId: tag.id }));
      // `filledIn` finishes or throws before `Object.assign` starts. Assigning in place keeps the
      // object that the store already holds.
      Object.assign(customer, filledIn(session, view, customer, { ...body, customerTags: tags }), {
        lastModifierId: id,
        lastModifierUserName: name,
        lastModificationTime: daysAgo(0),
      });
    },
    'tenant',
  );

  api.delete(
    `${base}/delete`,
    ({ session, query }) => {
      const crm = crmOf(session);
      const customer = inView(session, view, [query.ids!])[0]!;
      // The keys are the words that the refusal shows to the user. The tables are searched in this
      // order, and the first one that refers to the customer ends the request.
      const users = {
        联系人: crm.contacts,
        收货地址: crm.addresses,
        商机: crm.opportunities,
        订单: crm.orders,
      };
      for (const [name, rows] of Object.entries(users))
        if (rows.some(row => row.customerId === customer.id))
          throw new Refusal(403, `该客户已被${name}引用，不能删除`);
      // Both arrays are replaced, not spliced, so code must read them from `crm` again after a
      // deletion. The operations go along with the customer.
      crm.customers = crm.customers.filter(one => one !== customer);
      crm.operations = crm.operations.filter(one => one.customerId !== customer.id);
    },
    'tenant',
  );
}

/**
 * All filters must hold together. Within a list filter one common value is enough, and an empty
 * list lets every customer pass. An industry matches on any of its four levels.
 */
function fitsFilters(customer: Customer, asked: Body) {
  const isAmong = (wanted: unknown[] | undefined, ...own: unknown[]) =>
    !wanted?.length || own.some(one => wanted.includes(one));
  return (
    customer.customerName.includes(asked.customerName ?? '') &&
    isAmong(asked.customerLevels, customer.customerLevel) &&
    isAmong(asked.personnelScales, customer.personnelScale) &&
    isAmong(asked.customerStateIds, customer.customerStateId) &&
    isAmong(asked.customerTagIds, ...customer.customerTags.map(({ tagId }) => tagId)) &&
    isAmong(
      asked.customerIndustrys?.map(({ code }: Body) => code),
      ...customer.customerIndustrys.flatMap(one => [
        one.firstLevel,
        one.secondLevel,
        one.threeLevel,
        one.fourLevel,
      ]),
    ) &&
    (!asked.customerParticipantName ||
      customer.customerParticipants.some(one => one.userName.includes(asked.customerParticipantName))) &&
    isInPeriod(customer.creationTime, asked.creationTimeBegin, asked.creationTimeEnd) &&
    (!asked.returnTimeBegin || isInPeriod(customer.returnTime, asked.returnTimeBegin, asked.returnTimeEnd))
  );
}

/**
 * These names are the same in the form and in the customer, so they are copied by key. An empty or
 * missing text is stored as null.
 */
const textKeys =
  `customerStateId briefIntroduction mainProducts legalPerson customerWebsite remark country provinceId
  cityId countyId detailedAddress categoryId businessQualificationCertificate organizationChart processRequirements
  businessLicense gainUserId gainUserName`.split(/\s+/);
/**
 * These are copied by key too, but converted to numbers. A 0 is kept, and only an empty or missing
 * value becomes null.
 */
const numberKeys = `longitude latitude creationMoney customerLevel manageStatus customerType customerNature
  customerSource personnelScale`.split(/\s+/);

/** A copy of the customer with the values of its form. What the form leaves out is emptied. */
function filledIn(session: Session, view: CustomerView, customer: Customer, form: Body): Customer {
  const { customerNo, customerName, establishmentTime } = form;
  if (!customerNo || !customerName) throw new Refusal(400, '客户编号和客户名称不能为空');
  // The customer is left out by identity, so an edit may keep its own number and name. For that
  // the caller has to pass the stored object, not a copy.
  const others = crmOf(session).customers.filter(one => one !== customer);
  checkNumberIsFree(others, 'customerNo', customerNo);
  if (others.some(one => one.customerName === customerName)) throw new Refusal(403, '客户名称已存在');
  // For example '' gives null, '12.5' gives 12.5 and 'abc' gives NaN, which the next line refuses.
  // `Number.isNaN(null)` is false, so empty fields pass.
  const numbers = numberKeys.map(key => [key, (form[key] ?? '') === '' ? null : Number(form[key])] as const);
  if (numbers.some(([, value]) => Number.isNaN(value))) throw new Refusal(400, '注册资本等须填写数字');
  // The customer comes first, so whatever the form does not cover is carried over, such as the id
  // and `approvalStatus`. In the view 'sea' this includes the person in charge and the
  // participants, which only the other views take from the form.
  return {
    ...customer,
    ...Object.fromEntries([...textKeys.map(key => [key, form[key] || null]), ...numbers]),
    customerNo,
    customerName,
    establishmentTime: establishmentTime ? `${establishmentTime}T00:00:00` : null,
    customerCategoryName: form.categoryId ? rowOf(customerCategories, form.categoryId).categoryName : null,
    customerPhones: form.customerPhones ?? [],
    customerIndustrys: (form.customerIndustrys ?? []).map(({ industry, ...levels }: Body) =>
      Object.fromEntries(Object.entries(levels).map(([key, value]) => [key, value || null])),
    ),
    customerTags: (form.customerTags ?? []).map(({ tagId }: Body) => {
      // The form only needs to name the tag. Its text and colours are copied from the list of
      // tags, where the colour of the text is called `fontColor`.
      const { tagName, backgroundColor, fontColor } = rowOf(customerTags, tagId);
      return { tagId, tag: tagName, backgroundColor, textColor: fontColor };
    }),
    ...(view !== 'sea' && {
      ...inChargeOf(memberOf(session, form.masterUserId)),
      customerParticipants: form.customerParticipants ?? [],
    }),
  };
}

function reviewRoutes(api: Api, view: CustomerView) {
  api.put(
    `/api/customer${view}/approval`,
    ({ session, body }) => {
      const customer = inView(session, view, [body.id])[0]!;
      // With the setting 'True' a customer can be reviewed only through the approval routes.
      // Otherwise this route sets the final state directly.
      if (crmOf(session).settings['CRM.Customer.Approve'] === 'True')
        throw new Refusal(403, '已启用审批流程，请发起审批');
      if (customer.approvalStatus === REVIEWED) throw new Refusal(403, '该客户已审核');
      customer.approvalStatus = REVIEWED;
    },
    'tenant',
  );
  api.put(
    `/api/customer${view}/re-approval`,
    ({ session, body }) => {
      const customer = inView(session, view, [body.id])[0]!;
      if (customer.approvalStatus !== REVIEWED) throw new Refusal(403, '该客户未审核');
      // Existing orders do not forbid the step but ask for a confirmation: code '2' is returned
      // until the request is repeated with `isContinue`.
      if (!body.isContinue && crmOf(session).orders.some(order => order.customerId === customer.id))
        throw refusalWithCode('2', '该客户已有销售订单，是否继续反审？');
      customer.approvalStatus = 0;
    },
    'tenant',
  );
}

/** Only the demo's web pages send these two. */
function approvalRoutes(api: Api) {
  api.post(
    '/api/customer/approval/start',
    ({ session, body }) => {
      const customer = rowOf(crmOf(session).customers, body.id);
      if (customer.approvalStatus !== 0) throw new Refusal(403, '该客户已提交审核');
      // The instance id is derived from the customer's id, so starting again after a `re-approval`
      // gives the same one. The route below finds the customer by it.
      Object.assign(customer, { approvalStatus: UNDER_REVIEW, instanceId: `instance-${customer.id}` });
    },
    'tenant',
  );
  api.post(
    '/api/customer/approval/agree',
    ({ session, body }) => {
      const customer = crmOf(session).customers.find(({ instanceId }) => instanceId === body.instanceId);
      // Agreeing has an effect only while the review is running. An unknown instance or a second
      // agreement changes nothing and raises no error.
      if (customer?.approvalStatus === UNDER_REVIEW) customer.approvalStatus = REVIEWED;
    },
    'tenant',
  );
}

/** The routes of customers that somebody is in charge of. */
function ownerRoutes(api: Api, view: CustomerView) {
  // Registers a route that applies `work` to each customer of the request. `inView` has checked
  // them all before the first one is changed.
  const change = (name: string, work: (customer: Customer, call: Call) => void) =>
    api.post(
      `/api/customer${view}/${name}`,
      call => {
        // The ids come either under `ids` next to other fields or as the body itself. A bare array
        // has no `ids`, so `??` falls back to it.
        for (const customer of inView(call.session, view, call.body.ids ?? call.body)) work(customer, call);
      },
      'tenant',
    );
  // Returns a new list of the participants that are not named in `ids`, and leaves the customer as
  // it is. An empty choice is refused for adding and for deleting alike.
  const without = (customer: Customer, ids: readonly string[]) => {
    if (!ids.length) throw new Refusal(400, '请选择参与人');
    return customer.customerParticipants.filter(({ userId }) => !ids.includes(userId));
  };

  change('release', (customer, { session }) => releaseCustomer(crmOf(session), customer, personOf(session)));
  // Participants can release a customer but not pass it on, so their view has no such route.
  if (view !== 'participant')
    change('transfer', (customer, { session, body }) =>
      giveCustomer(crmOf(session), customer, memberOf(session, body.userId)),
    );
  change('add-participant', (customer, { session, body }) => {
    const ids: string[] = body.users.map(({ id }: Body) => id);
    const added = ids.map(userId => ({ userId, userName: memberOf(session, userId).name }));
    // The users are taken out before they are added, so nobody is listed twice. With A and B
    // present, adding B and C gives A, B, C.
    customer.customerParticipants = [...without(customer, ids), ...added];
  });
  change('delete-participant', (customer, { body }) => {
    customer.customerParticipants = without(customer, body.userIds);
  });
}

function poolRoutes(api: Api) {
  api.post(
    '/api/customersea/receive',
    ({ session, body }) => {
      // Here the body is the array of ids itself, and the customers go to the user who asks.
      // `allocation` below gives them to a chosen member instead.
      for (const customer of inView(session, 'sea', body))
        giveCustomer(crmOf(session), customer, personOf(session));
      return true;
    },
    'tenant',
  );
  api.post(
    '/api/customersea/allocation',
    ({ session, body }) => {
      for (const customer of inView(session, 'sea', body.ids))
        giveCustomer(crmOf(session), customer, memberOf(session, body.userId));
    },
    'tenant',
  );
  api.put(
    '/api/poolgroup/add-customer',
    ({ session, body }) => {
      // Each pool is looked up before any customer changes. The set below keeps an id from being
      // listed twice when the customer is already in that pool.
      const ids: string[] = body.groupIds.map((id: string) => rowOf(pools, id).id);
      if (!ids.length) throw new Refusal(400, '请选择公海');
      for (const customer of inView(session, 'sea', body.customerIds))
        customer.groupIds = [...new Set([...customer.groupIds, ...ids])];
    },
    'tenant',
  );
  api.put(
    '/api/poolgroup/:id/remove-customer',
    ({ session, params, body }) => {
      // The default pool lists its customers without looking at `groupIds`, so taking an id out of
      // them could not remove anybody from it.
      if (rowOf(pools, params.id).isDefault) throw new Refusal(403, '不能从默认分组移除客户');
      for (const customer of inView(session, 'sea', body.customerIds))
        customer.groupIds = customer.groupIds.filter(id => id !== params.id);
    },
    'tenant',
  );
}
