import type { Organisation } from '../../people/people';
import { perOrganisation } from '../../rows';
import { type FollowUp, type PhoneCall, seedActivities, type Visit } from './activities';
import { madeBy, type Owned } from './common';
import { type Address, type Contact, seedContacts } from './contacts';
import { type Customer, type CustomerOperation, seedCustomers } from './customers';
import { type Delivery, seedDeliveries } from './deliveries';
import { type Contract, type Opportunity, type Quotation, seedOpportunities } from './opportunities';
import { type Order, type Payment, type Plan, seedOrders } from './orders';

/** The customers of one organisation, and all that is sold to them. A new row goes to the front of its list. */
export class Crm {
  customers: Customer[] = [];
  operations: CustomerOperation[] = [];
  contacts: Contact[] = [];
  addresses: Address[] = [];
  followUps: FollowUp[] = [];
  visits: Visit[] = [];
  calls: PhoneCall[] = [];
  opportunities: Opportunity[] = [];
  quotations: Quotation[] = [];
  contracts: Contract[] = [];
  orders: Order[] = [];
  plans: Plan[] = [];
  payments: Payment[] = [];
  deliveries: Delivery[] = [];
  /** The key of a user's own setting ends with "/" and their id. */
  readonly settings: Record<string, string>;
  private lastNumber = 2000;

  constructor({ id, staff }: Organisation) {
    const isStrict = id === 'tenant-hairui' ? 'True' : 'False';
    this.settings = {
      'CRM.Customer.Approve': isStrict,
      'CRM.Order.SalesOrderApprove': isStrict,
      'CRM.Order.SalesOrderMustReturnedMoney': isStrict,
      'CRM.Order.SalesOrdersDefaultShippingMethod': '3',
    };

    const sellers = [
      ...staff.filter(person => person.id.startsWith('user-')).slice(0, 2),
      ...staff.filter(person => person.department === '销售部'),
    ];
    seedCustomers(this, sellers);
    const regulars = this.customers.slice(0, 12).map((customer): [Customer, Owned] => {
      const seller = sellers.find(({ id }) => id === customer.masterUserId)!;
      return [customer, madeBy(seller, customer.creationTime)];
    });
    seedContacts(this, regulars);
    seedOpportunities(this, regulars);
    seedOrders(this, regulars);
    seedDeliveries(this);
    seedActivities(this, regulars);
  }

  /** Above the numbers of all seeded rows. */
  nextNumber = () => ++this.lastNumber;

  /** Such as "customer-2001". */
  newId = (kind: string) => `${kind}-${this.nextNumber()}`;
}

export const crmOf = perOrganisation(organisation => new Crm(organisation));
