import { showDateTime } from '#/core/format/dates';
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { toast } from '#/core/notices';
import { sendChange } from '#/kit/actions/sendChange';
import { choosePhone } from '#/kit/contacts/CallButton';
import { detailPage } from '#/kit/detail/detailPage';
import { type Field, Fields } from '#/kit/detail/Fields';
import { required } from '#/records/codec';
import { NoteIcon, PhoneIcon } from '#/ui/icons';
import { askText } from '#/ui/overlays/overlays';
import { Card } from '#/ui/page/Card';
import { Line } from '#/ui/rows/Line';
import { withBreaks } from '#/ui/rows/withBreaks';
import { ActivityHead } from './activityCards';
import { CallRecordDetailResponseModel as Call } from './records/activities';
import { connectionText, phoneOfCall } from './rules/calls';

const basics: readonly Field<Call>[] = [
  ['通话对象类型', () => null],
  ['通话对象', 'callName'],
  ['所属客户', 'customName'],
  ['通话号码', 'callNumer'],
  ['接通状态', connectionText],
  ['通话时长', 'callTime'],
  ['开始拨打时间', 'startTime', showDateTime],
  ['发起通话人员', 'userName'],
  ['发起通话机型', 'modelType'],
];

const editRemark = ({ id, remark: text }: Call) =>
  askText('编辑备注', {
    text,
    hint: '请输入备注',
    async save(remark) {
      if (remark)
        await sendChange(XHttp.put(path`/api/callrecord/update/${id}`, undefined, { params: { remark } }));
      else toast('备注不能为空');
      return !!remark;
    },
  });

export default detailPage<Call, { id: string | null }>({
  title: '通话记录详情',
  load: ({ id }, signal) => XHttp.get(path`/api/callrecord/detail/${id}`, { as: required(Call), signal }),
  Content: ({ of: call }) => (
    <>
      <div className="mt-10">
        <Card>
          <ActivityHead title={call.callNumer} time={call.startTime}>
            {connectionText(call)}
          </ActivityHead>
          <p>{call.customName || '--'}</p>
          <Line label="备注">{withBreaks(call.remark) || null}</Line>
        </Card>
      </div>
      <Fields title="基本信息" of={call} fields={basics} />
    </>
  ),
  actions: call => [
    { label: '备注', Icon: NoteIcon, run: () => editRemark(call), done: '修改成功' },
    { label: '重新拨打', Icon: PhoneIcon, run: () => choosePhone([phoneOfCall(call)]) },
  ],
});
