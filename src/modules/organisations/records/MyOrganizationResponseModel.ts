import { type RecordOf, record, required, text } from '#/records/codec';
import { EditionDto, OrganizationDto } from '#/records/userInfo';

/** An organisation that the user has joined or manages. */
export const MyOrganizationResponseModel = record('MyOrganizationResponseModel', {
  ...OrganizationDto.fields,
  editionDto: record('EditionDto', {
    ...EditionDto.fields,
    extraProperties: required(record('ExtraProperties', { Description: text })),
  }),
});
export type MyOrganizationResponseModel = RecordOf<typeof MyOrganizationResponseModel>;
