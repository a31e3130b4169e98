import type { Page } from '#/stack';
import { Card, Screen, TextButton } from '#/ui/basics';
import { CircleProgressList } from '#/ui/CircleProgressList';
import { DetailRow } from '#/ui/DetailRow';
import { ExpandablePairInfo } from '#/ui/ExpandablePairInfo';
import { ExpandableSection } from '#/ui/ExpandableSection';
import { LongProgressBar } from '#/ui/LongProgressBar';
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
