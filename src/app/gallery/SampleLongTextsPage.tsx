import { useState } from 'react';
import { toast } from '#/core/notices';
import type { Page } from '#/stack';
import { AnchorTitle } from '#/ui/form/AnchorTitle';
import { SelectRow } from '#/ui/form/SelectRow';
import { ShortTextRow } from '#/ui/form/ShortTextRow';
import { SubmitBar } from '#/ui/form/SubmitBar';
import { Chips } from '#/ui/inputs/Chips';
import { Switch } from '#/ui/inputs/Switch';
import { Pill } from '#/ui/labels/Pill';
import { Tags } from '#/ui/labels/Tags';
import { askText, chooseAction, confirm, pickText } from '#/ui/overlays/overlays';
import { Card } from '#/ui/page/Card';
import { Screen } from '#/ui/page/Screen';
import { DetailRow } from '#/ui/rows/DetailRow';
import { Line, LinePairs } from '#/ui/rows/Line';
import { MenuRow } from '#/ui/rows/MenuRow';
import { sampleWork } from './samples';

const TITLE = '苏州恒精机械有限公司第二事业部华东区域售后服务负责人';
const NO_BLANKS = 'SCGD20260501000700000000000000000000000000000000000000001';

async function save(text: string) {
  if (text.trim()) return sampleWork();
  toast('不能为空');
  return false;
}

const overlays: Record<string, () => unknown> = {
  很多选项: () =>
    chooseAction(
      TITLE,
      Array.from({ length: 18 }, (_, index) => ({ label: `选项${index + 1}`, run: () => index })),
    ),
  很长的问题: () => confirm(`${NO_BLANKS}${TITLE.repeat(30)}`, { title: TITLE }),
  很长的标题: () => pickText(TITLE, [TITLE, NO_BLANKS]),
  async 输入文字() {
    const text = await askText(TITLE, { text: NO_BLANKS, save });
    if (text !== undefined) toast(text);
  },
  输入理由: () => askText('终止', { question: '确定终止该单据吗？', hint: '终止理由' }),
};

/** The widgets with texts that are too long for them. Nothing may run over an edge. */
export const SampleLongTextsPage: Page = () => {
  const [isOn, setIsOn] = useState(true);
  const [text, setText] = useState(TITLE);
  return (
    <Screen title={TITLE}>
      <div className="flex-1 overflow-y-auto pb-20">
        <AnchorTitle title={TITLE} onAdd={sampleWork} onScan={sampleWork} />
        <Card>
          <div className="flex items-start justify-between gap-8">
            <b className="text-15 font-medium">{NO_BLANKS}</b>
            <Pill colour="#31DABB">已审核</Pill>
          </div>
          <LinePairs>
            <Line label={TITLE}>{NO_BLANKS}</Line>
            <Line label="负责人">{TITLE}</Line>
            <Line oneLine label="单号">
              {NO_BLANKS}
            </Line>
          </LinePairs>
          <Tags tags={[NO_BLANKS, '加急']} />
          <DetailRow label={TITLE} copy>
            {NO_BLANKS}
          </DetailRow>
          <Chips options={[{ label: NO_BLANKS, value: 1 }]} chosen={[]} onChange={() => {}} />
        </Card>
        <SelectRow title={TITLE} required value="原材料仓" onClick={sampleWork} />
        <SelectRow
          title={TITLE}
          value={NO_BLANKS}
          onClick={sampleWork}
          onAdd={sampleWork}
          onClear={() => {}}
        />
        <SelectRow title={TITLE} value={NO_BLANKS} />
        <ShortTextRow title={TITLE} value={text} onChange={setText} />
        <MenuRow title={TITLE} onClick={sampleWork}>
          {NO_BLANKS}
        </MenuRow>
        <MenuRow title={TITLE}>
          <Switch label={TITLE} isOn={isOn} onChange={setIsOn} />
        </MenuRow>
        {Object.entries(overlays).map(([title, open]) => (
          <MenuRow key={title} title={title} onClick={open} />
        ))}
      </div>
      <SubmitBar onClick={sampleWork} />
    </Screen>
  );
};
