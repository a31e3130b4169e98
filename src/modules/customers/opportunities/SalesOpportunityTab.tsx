/*
 * Defines how opportunities are loaded, drawn and opened, and shows that list as a tab. One
 * `customerId` decides both the address and the parameters of the request, so the two must keep
 * the same condition.
 */
import type { ListDefinition } from '#/kit/list/definition';
import { ListTab } from '#/kit/list/ListPage';
import { pagedRows } from '#/kit/list/serverRows';
import { SalesOpportunityDetailPage } from '#/modules/customers/pages';
import { push } from '#/stack';
import { SalesOpportunityItem } from './records/opportunities';
import { SalesOpportunityCard } from './SalesOpportunityCard';

interface Args {
  customerId?: string | null;
}

/** The opportunities of one customer, or all of them. */
export const opportunityList = {
  title: '销售商机',
  load: pagedRows<SalesOpportunityItem, Args>(
    ({ customerId }) =>
      customerId ? '/api/salesopportunity/list-customer-id' : '/api/salesopportunity/list',
    SalesOpportunityItem,
    ({ customerId }: Args) => (customerId ? { customerId } : {}),
  ),
  Card: SalesOpportunityCard,
  open: ({ id }) => push(SalesOpportunityDetailPage, { id }),
} satisfies ListDefinition<SalesOpportunityItem, Args>;

/**
 * Pass the id once it is known: null or undefined selects the list of all opportunities.
 */
export const SalesOpportunityTab = ({ customerId }: Args) => (
  <ListTab definition={opportunityList} args={{ customerId }} />
);
