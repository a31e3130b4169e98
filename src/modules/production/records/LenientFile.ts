import { dateTime, record } from '#/records/codec';
import { asNumber, asText, lenient } from '#/records/lenient';

/** A file in an answer. Values of the wrong type don't make the reading fail. */
export const LenientFile = record('LenientFile', {
  id: asText,
  fileName: asText,
  serverFileName: asText,
  fileSize: asText,
  uploadUserName: asText,
  creationTime: lenient(dateTime),
  fileType: asNumber,
});
