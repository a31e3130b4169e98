import type { CustomPhone } from '#/kit/contacts/CallHandler';
import type { CustomerDetailResponseModel } from '#/modules/customers/customer/records/customers';

/** The numbers of a customer, each with what its call record needs. */
export const phonesOfCustomer = ({ id, customerName, customerPhones }: CustomerDetailResponseModel) =>
  customerPhones.map(
    ({ phoneNumber }): CustomPhone => ({
      phoneNumber: phoneNumber ?? '',
      callType: 1,
      callId: id,
      callName: customerName,
      customId: id,
      customName: customerName,
    }),
  );
