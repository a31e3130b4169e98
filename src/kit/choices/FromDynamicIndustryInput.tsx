import { RepeatedRows } from '#/kit/form/RepeatedRows';
import { ClickItem } from '#/ui/form/ClickItem';
import { IndustryHandler } from './IndustryHandler';
import type { IndustryLevels } from './industries';
import { useLoadEarly } from './lookUp';

export interface IndustryRow {
  industryName: string;
  /** Empty until an industry is chosen. */
  industryMap: Partial<IndustryLevels>;
}

const noIndustry: IndustryRow = { industryName: '', industryMap: {} };

interface FromDynamicIndustryInputProps {
  value: readonly IndustryRow[];
  onChange(industries: IndustryRow[]): void;
}

/** The industries of a customer. */
export function FromDynamicIndustryInput({ value, onChange }: FromDynamicIndustryInputProps) {
  useLoadEarly(IndustryHandler.getCrmIndustry);
  return (
    <RepeatedRows value={value} onChange={onChange} blank={noIndustry} title="行业" rowTitle="行业类型">
      {({ industryName }, change) => (
        <ClickItem
          value={industryName}
          onClick={async () => {
            const industry = await IndustryHandler.showIndustryCrmPicker();
            if (industry) change(industry);
          }}
        />
      )}
    </RepeatedRows>
  );
}
