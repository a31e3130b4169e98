import { ApkIdUtil } from '#/core/config/ApkIdUtil';
import { showDateTime } from '#/core/format/dates';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { words } from '#/core/words';
import { ImageUploadWidget } from '#/kit/files/ImageUploadWidget';
import { formPage } from '#/kit/form/formPage';
import { SelectApprovalPage } from '#/modules/approvals';
import type { ActivityFormArgs } from '#/modules/customers/pages';
import { loadOutingTypes } from '#/modules/outings';
import { push } from '#/stack';
import { customerRowsOfActivity } from './activityRows';
import type { VisitrecordDetailResponseModel } from './records/activities';
import { loadVisit } from './requests';
import { type VisitValues, visitBody, visitValues, withNewContact } from './rules/activityForm';
import { shownVisitAddress, VisitPlaceRow } from './VisitPlaceRow';

/** In the app of this brand, each visit must name a contact. */
const BRAND_THAT_NEEDS_CONTACT = '栾溪光电';

export default formPage<VisitValues, ActivityFormArgs<VisitrecordDetailResponseModel>, 'refresh'>({
  title: ({ detail }) => (detail ? '编辑拜访记录' : '新建拜访记录'),
  // Others may have changed the visit since the page beneath was opened.
  load: async ({ detail }, signal) => (detail ? { detail: await loadVisit(detail.id, { signal }) } : {}),
  start: visitValues,
  defaults: [
    async (_values, _args, signal) => ({
      outingType: (await loadOutingTypes(signal)).find(type => type.isDefault),
    }),
  ],
  fields: (values, args) => [
    {
      kind: 'text',
      label: '拜访内容',
      key: 'visitContent',
      hint: '请输入本次拜访的目的、过程或结果',
      must: '请输入拜访内容',
      limit: 1000,
    },
    {
      kind: 'own',
      label: '图片',
      key: 'pictureCollection',
      must: '请上传拜访图片',
      draw: ({ title, value, onChange }) => (
        <ImageUploadWidget
          title={title}
          required
          allowGallery={false}
          address={shownVisitAddress(values)}
          value={value}
          onChange={onChange}
        />
      ),
    },
    ...customerRowsOfActivity(values, args, {
      needsContact: ApkIdUtil.getCustomBrandName() === BRAND_THAT_NEEDS_CONTACT,
    }),
    args.detail
      ? { kind: 'shown', label: '位置', hint: '请选择拜访位置', text: shownVisitAddress }
      : { kind: 'own', label: '位置', key: 'place', draw: row => <VisitPlaceRow {...row} /> },
    {
      kind: 'shown',
      label: '拜访时间',
      text: ({ visitDateTime }) => showDateTime(visitDateTime),
      must: '请选择拜访时间',
    },
    {
      kind: 'picked',
      label: '关联审批',
      key: 'correlationName',
      hint: '请选择关联审批',
      pick: () => push(SelectApprovalPage, {}),
    },
  ],
  follow: withNewContact,
  noticeKind: 'toast',
  isRepeatable: ({ detail }) => !!detail,
  keepsOthersChanges: { together: [words('businessType businessTypeText businessId businessNum')] },

  async send({ values }, { detail }) {
    if (detail) await XHttp.put(path`/api/visitrecord/update/${detail.id}`, visitBody(values));
    else await XHttp.postJson('/api/visitrecord/create', visitBody(values));
    return 'refresh';
  },
  done: ({ detail }) => (detail ? '编辑成功' : '提交成功'),
});
