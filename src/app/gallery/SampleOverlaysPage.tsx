import { useRef } from 'react';
import { notice, toast } from '#/core/notices';
import { FilterDrawer } from '#/kit/list/FilterDrawer';
import { type Page, showOverlay } from '#/stack';
import {
  chooseAction,
  confirm,
  pickDate,
  pickDateTime,
  pickText,
  pickTexts,
  pickTime,
  previewPictures,
} from '#/ui/overlays/overlays';
import { showPopupWindow } from '#/ui/overlays/PopupMenu';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';
import { samplePicture } from './samples';

const STATES = ['待审核', '已审核', '已完成', '已关闭'].map((label, value) => ({ label, value }));

const tell = (value: unknown) => toast(JSON.stringify(value) ?? '没有选择');

export const SampleOverlaysPage: Page = () => {
  const bar = useRef<HTMLDivElement>(null);
  const samples: Record<string, () => Promise<unknown>> = {
    确认: () => confirm('确定删除该单据吗？'),
    必须回答: () => confirm('您已不在当前组织，请重新登录。', { cancel: false, closable: false }),
    动作: () =>
      chooseAction('考勤机管理', [
        { label: '成员管理', run: () => true },
        { label: '指令管理' },
        { label: '删除考勤机', isDangerous: true, run: () => confirm('确定删除该考勤机吗？') },
      ]),
    日期: () => pickDate('请选择日期', '2026-01-31'),
    日期时间: () => pickDateTime(),
    时间: () => pickTime('请选择', '08:05:00'),
    文字: () => pickText('请选择单位', ['千克', '吨', '件', '箱'], 2),
    多列: () =>
      pickTexts(
        '请选择地区',
        ([first]) => [['江苏', '浙江', '台湾'], [['南京', '苏州'], ['杭州'], []][first!]!],
        [0, 1],
      ),
    筛选: () =>
      showOverlay(FilterDrawer, {
        values: { state: 1 },
        fields: {
          no: { kind: 'text', label: '单据编号', hint: '请输入单据编号' },
          state: { kind: 'one', label: '审核状态', options: async () => STATES },
          kinds: { kind: 'many', label: '单据类型', options: async () => STATES },
          seconds: { kind: 'range', label: '通话时长', unit: '秒', ends: ['min', 'max'] },
          time: { kind: 'period', label: '创建时间', what: '创建' },
        },
      }),
    下拉菜单: () => showPopupWindow(bar.current!, ['全公司', '选部门', '我自己'], 0),
  };
  return (
    <Screen title="弹窗与选择器">
      <div ref={bar} />
      <div className="flex-1 overflow-y-auto py-10">
        {Object.entries(samples).map(([title, open]) => (
          <MenuRow key={title} title={title} onClick={async () => tell(await open())} />
        ))}
        <MenuRow
          title="图片"
          onClick={() => previewPictures([1, 2, 3, 4].map(samplePicture).concat('/broken'), 1)}
        />
        <MenuRow title="一张图片" onClick={() => previewPictures([samplePicture(3)])} />
        <MenuRow title="成功" onClick={() => notice.success('提交成功')} />
        <MenuRow title="失败" onClick={() => notice.error('库存不足')} />
      </div>
    </Screen>
  );
};
