import type { Page } from '#/stack';
import { TextButton } from '#/ui/buttons/TextButton';
import { Card } from '#/ui/page/Card';
import { ExpandableSection } from '#/ui/page/ExpandableSection';
import { Screen } from '#/ui/page/Screen';
import { CircleProgressList } from '#/ui/progress/CircleProgressList';
import { LongProgressBar } from '#/ui/progress/LongProgressBar';
import { DetailRow } from '#/ui/rows/DetailRow';
import { ExpandablePairInfo } from '#/ui/rows/ExpandablePairInfo';
import { sampleWork } from './samples';

const STEPS = [
  { name: '下料', value: 1.25 },
  { name: '数控车削与去毛刺', value: 0.995 },
  { name: '焊接', value: 0.375 },
  { name: '喷涂', value: 0 },
  { name: '装配', value: 0 },
];

export const SampleProgressPage: Page = () => (
  <Screen title="折叠与进度">
    <div className="flex-1 overflow-y-auto py-10">
      <Card>
        <ExpandableSection title="工序进度" percentage={0.375} showDivider>
          <CircleProgressList items={STEPS} />
        </ExpandableSection>
        <ExpandableSection
          title="工单报工日报表"
          titleSuffix="（12）"
          initiallyExpanded={false}
          trailing={<TextButton onClick={sampleWork}>2026/05/10</TextButton>}
        >
          <LongProgressBar value={0.62} />
        </ExpandableSection>
      </Card>
      <Card>
        <ExpandablePairInfo more={<DetailRow label="备注">先做首件检验</DetailRow>}>
          <DetailRow label="工单编号">SCGD-2001</DetailRow>
        </ExpandablePairInfo>
      </Card>
    </div>
  </Screen>
);
