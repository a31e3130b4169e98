import { dateTime, integer, type RecordOf, record, text } from '#/records/codec';

/** What the server read from the photo of a business licence. */
export const OcrBusinessbicenseResponseModel = record('OcrBusinessbicenseResponseModel', {
  imageId: text,
  thumbId: text,
  registrationNumber: text,
  name: text,
  type: text,
  address: text,
  legalRepresentative: text,
  foundDate: text,
  businessTerm: text,
  /** 0 without end, 1 for a fixed term. */
  termType: integer,
  termDate: record('TermDate', { termStartDate: dateTime, termEndDate: dateTime }),
  area: record('Area', { provinceId: text, cityId: text, countyId: text }),
});
export type OcrBusinessbicenseResponseModel = RecordOf<typeof OcrBusinessbicenseResponseModel>;
