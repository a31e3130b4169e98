/*
 * Loads an inspection for the detail page and the completion form, and uploads the report for the
 * latter.
 */
import { getFileInfo } from '#/core/format/formats';
import { refusal } from '#/core/http/CallFailed';
import { XHttp } from '#/core/http/XHttp';
import { serverFileName } from '#/kit/files/attachments';
import { mesFiles } from '#/modules/production/shared/mesFiles';
import { required } from '#/records/codec';
import { QualityInspectionQcDetailResponseModel } from './records/inspections';

export const loadInspection = (id: string, signal: AbortSignal) =>
  XHttp.get('/api/mes/quality-inspection/qc-get-info', {
    params: { id },
    as: required(QualityInspectionQcDetailResponseModel),
    signal,
  });

/** Uploads the report file. Returns its keys for the request that completes the inspection. */
export async function uploadInspectionReport(file: File) {
  const fileType = 1;
  // `fileType` goes with the upload and is returned again, so both requests carry the same number.
  const reply = await XHttp.upload(mesFiles.uploadFilePath, { file }, { params: { fileType } });
  // Covers null and undefined. Throwing here keeps the form from getting keys for a file that was
  // not stored.
  if (reply == null) throw refusal('上传失败，请重试');
  return { ...getFileInfo(file), fileType, serverFileName: serverFileName(reply) || file.name };
}
