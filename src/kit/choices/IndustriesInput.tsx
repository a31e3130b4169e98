import { RepeatedRows } from '#/kit/form/RepeatedRows';
import { SelectRow } from '#/ui/form/SelectRow';
import { IndustryHandler } from './IndustryHandler';
import type { IndustryLevels } from './industries';
import { useLoadEarly } from './lookUp';

export interface IndustryRow {
  industryName: string;
  /** Empty until an industry is chosen. */
  industryMap: Partial<IndustryLevels>;
}

const noIndustry: IndustryRow = { industryName: '', industryMap: {} };

interface IndustriesInputProps {
  value: readonly IndustryRow[];
  onChange(industries: IndustryRow[]): void;
}

/** The industries of a customer. */
export function IndustriesInput({ value, onChange }: IndustriesInputProps) {
  useLoadEarly(IndustryHandler.getCrmIndustry);
  return (
    <RepeatedRows value={value} onChange={onChange} blank={noIndustry} title="行业" rowTitle="行业类型">
      {({ industryName }, change) => (
        <SelectRow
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
