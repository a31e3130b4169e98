import type { CustomerDetailResponseModel } from '#/modules/customers/customer/records/customers';
import type { RolePerson } from '#/modules/customers/pages';

/** The participants of a customer, as the picker of people wants them. */
export const participantsOf = ({
  customerParticipants,
}: Pick<CustomerDetailResponseModel, 'customerParticipants'>) =>
  customerParticipants.map(
    ({ userId, userName }): RolePerson => ({ id: userId ?? '', name: userName ?? '' }),
  );
