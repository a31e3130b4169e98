/*
 * Builds the form that completes one inspection. The inspection is loaded first and kept among the
 * values, where the read-only rows and the date check read it. The user then chooses a result, a
 * report, a number and a time. A report is uploaded as soon as it is picked, and the keys it
 * returns join the values, so the last request carries those keys and not the file.
 */
import { formatDateTime, localIso } from '#/core/format/dates';
import { XHttp } from '#/core/http/XHttp';
import { busy } from '#/core/notices';
import { type Handled, handledBy } from '#/kit/document/handledBy';
import { enumOptions } from '#/kit/filter/enumOptions';
import { formPage } from '#/kit/form/formPage';
import { pickFile } from '#/phone/files';
import type { QualityInspectionQcDetailResponseModel as Inspection } from './records/inspections';
import { loadInspection, uploadInspectionReport } from './requests';

/**
 * The form begins with the values of `inspector.start()`, not with the inspector the loaded
 * inspection may already name.
 */
const inspector = handledBy(
  {
    userId: 'inspectionUserId',
    userName: 'inspectionUserName',
    departmentId: 'inspectionDepId',
    departmentName: 'inspectionDepName',
  },
  { role: '检验', userLabel: '检验员', departmentTitle: '请选择部门' },
);

/**
 * The keys of the upload are optional because they exist only after `pickReport` has uploaded a
 * file.
 */
type Values = Handled<(typeof inspector.sends)[number]> &
  Partial<Awaited<ReturnType<typeof uploadInspectionReport>>> & {
    inspection?: Inspection;
    inspectionResultsEnum?: number;
    resultText?: string;
    reportNumber: string;
    /**
     * Local ISO text, set to the current time at the start. It is formatted only for the check and
     * for sending. The check also refuses equal formatted texts, so an inspection cannot carry the
     * very time of its application.
     */
    inspectionTime: string;
  };

const shown = (
  label: string,
  key: 'productionWorkOrderNo' | 'inspectionTypeText' | 'productName' | 'batchNo',
) => ({ kind: 'shown', label, text: ({ inspection }: Values) => inspection?.[key] || '--' }) as const;

/**
 * If no file is chosen, the falsy value of `pickFile` is returned and nothing is uploaded.
 */
async function pickReport() {
  const file = await pickFile();
  return file && busy(uploadInspectionReport(file), '上传中...');
}

const loadResults = enumOptions('Ruzazuz.VOZ.MES.QualityInspection.InspectionResultsEnum', {
  shouldRemove: true,
});

export default formPage<Values, { id: string; inspection?: Inspection }, 'refresh'>({
  title: '完成检验',
  load: async ({ id }, signal) => ({ inspection: await loadInspection(id, signal) }),
  start: ({ inspection }) => ({
    ...inspector.start(),
    inspection,
    reportNumber: '',
    inspectionTime: localIso(new Date()),
  }),
  defaults: [(values, _, signal) => inspector.mainDepartment(values, signal)],
  fields: [
    shown('送检单号', 'productionWorkOrderNo'),
    shown('检验类型', 'inspectionTypeText'),
    shown('送检产品', 'productName'),
    shown('批次号', 'batchNo'),
    {
      kind: 'choice',
      label: '检验结果',
      key: 'inspectionResultsEnum',
      textKey: 'resultText',
      options: () => loadResults(),
      hint: '请选择检验结果',
      must: '请选择检验结果',
    },
    {
      kind: 'picked',
      label: '检验报告',
      key: 'fileName',
      pick: pickReport,
      hint: '请选择检验报告',
      must: '请选择检验报告',
    },
    {
      kind: 'text',
      label: '检验编号',
      key: 'reportNumber',
      hint: '请输入检验报告编号',
      must: '请输入检验报告编号',
    },
    { kind: 'date', label: '检验日期', key: 'inspectionTime', withTime: true, hasStar: true },
    inspector.userRow,
    { ...inspector.departmentRow, must: '请选择检验部门' },
  ],
  checks: [
    // Compare them as texts, so that milliseconds don't count.
    ({ inspection, inspectionTime }) =>
      formatDateTime(inspectionTime) <= formatDateTime(inspection?.applyTime) && '检验日期必须大于申请时间',
  ],
  noticeKind: 'info',
  sends: [...inspector.sends, 'fileSize', 'fileType', 'serverFileName'],
  submitLabel: '完成',
  // `inspectionTime` stands after the spread, so the formatted text replaces any time in `body`.
  // The id travels as a query parameter, apart from the body.
  async send({ values, body }, { id }) {
    const completion = { ...body, inspectionTime: formatDateTime(values.inspectionTime) };
    await XHttp.postJson('/api/mes/quality-inspection/qc-finished', completion, { params: { id } });
    return 'refresh';
  },
  done: '操作成功',
});
