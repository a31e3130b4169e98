import { type Page, usePage } from '#/stack';
import { AnchoredSections } from '#/ui/form/AnchoredSections';
import { SelectRow } from '#/ui/form/SelectRow';
import { TwoButtonBar } from '#/ui/form/TwoButtonBar';
import { Screen } from '#/ui/page/Screen';
import { sampleWork } from './samples';

const rows = (count: number) =>
  Array.from({ length: count }, (_, index) => (
    <SelectRow key={index} title={`字段${index + 1}`} value="" onClick={sampleWork} />
  ));

export const SampleSectionsPage: Page = () => {
  const { back } = usePage();
  return (
    <Screen title="新增销售订单">
      <AnchoredSections
        sections={[
          { title: '基本信息', content: rows(6) },
          { title: '产品信息', onAdd: sampleWork, addText: '添加', onScan: sampleWork, content: rows(5) },
          { title: '发货信息', content: rows(4) },
          { title: '回款计划', onAdd: sampleWork, content: rows(3) },
          { title: '附件', content: rows(1) },
        ]}
      />
      <TwoButtonBar left="上一步" onLeft={back} right="保存" onRight={sampleWork} />
    </Screen>
  );
};
