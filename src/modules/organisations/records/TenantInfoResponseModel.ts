import { flag, type RecordOf, record, text } from '#/records/codec';

/** The organisation that an invitation leads to. */
export const TenantInfoResponseModel = record('TenantInfoResponseModel', {
  success: flag,
  tenantId: text,
  name: text,
  isActive: flag,
});
export type TenantInfoResponseModel = RecordOf<typeof TenantInfoResponseModel>;
