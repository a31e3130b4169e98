import { XHttp } from '#/core/http/XHttp';
import { words } from '#/core/words';
import { ImageUploadWidget } from '#/kit/files/ImageUploadWidget';
import { enumOptions } from '#/kit/filter/enumOptions';
import { formPage } from '#/kit/form/formPage';
import type { ActivityFormArgs } from '#/modules/customers/pages';
import { customerRowsOfActivity } from './activityRows';
import type { FollowuplogDetailResponseModel } from './records/activities';
import { loadFollowUp } from './requests';
import { type FollowUpValues, followUpBody, followUpValues, withNewContact } from './rules/activityForm';

export default formPage<FollowUpValues, ActivityFormArgs<FollowuplogDetailResponseModel>, 'refresh'>({
  title: ({ detail }) => (detail ? '编辑跟进记录' : '新建跟进记录'),
  // Others may have changed the follow-up since the page beneath was opened.
  load: async ({ detail }, signal) => (detail ? { detail: await loadFollowUp(detail.id, { signal }) } : {}),
  start: followUpValues,
  fields: (values, args) => [
    {
      kind: 'text',
      label: '跟进内容',
      key: 'content',
      hint: '请输入本次跟进的过程或结果',
      must: '请输入跟进内容',
      limit: 1000,
    },
    {
      kind: 'own',
      label: '图片',
      key: 'pictureCollection',
      draw: ({ title, value, onChange }) => (
        <ImageUploadWidget title={title} value={value} onChange={onChange} />
      ),
    },
    ...customerRowsOfActivity(values, args),
    {
      kind: 'choice',
      label: '跟进方式',
      key: 'followUpWay',
      textKey: 'followUpWayText',
      hint: '请选择跟进方式',
      must: '请选择跟进方式',
      check: ({ followUpWay }) => followUpWay === 0 && '请选择跟进方式',
      isFor: () => !args.detail,
      options: enumOptions('Ruzazuz.VOZ.CRM.Opportunity.FollowUpWayEnum'),
    },
    {
      kind: 'date',
      label: '跟进时间',
      key: 'followUpTime',
      withTime: true,
      must: '请选择跟进时间',
      isFor: () => !args.detail,
    },
  ],
  follow: withNewContact,
  noticeKind: 'toast',
  isRepeatable: ({ detail }) => !!detail,
  keepsOthersChanges: { together: [words('businessType businessTypeText businessId businessNum')] },

  async send({ values }, { detail }) {
    const body = followUpBody(values);
    if (detail) await XHttp.put('/api/followuplog/edit', body, { params: { id: detail.id } });
    else await XHttp.postJson('/api/followuplog/create', body);
    return 'refresh';
  },
  done: ({ detail }) => (detail ? '编辑成功' : '提交成功'),
});
