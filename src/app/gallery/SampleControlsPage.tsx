import { type ReactNode, useState } from 'react';
import type { Page } from '#/stack';
import { Chips } from '#/ui/inputs/Chips';
import { DateBox } from '#/ui/inputs/DateBox';
import { FilterTimeSelector } from '#/ui/inputs/FilterTimeSelector';
import { NumberField } from '#/ui/inputs/NumberField';
import { NumberRangeInput } from '#/ui/inputs/NumberRangeInput';
import type { Period } from '#/ui/inputs/period';
import { SearchField } from '#/ui/inputs/SearchField';
import { SelectBox } from '#/ui/inputs/SelectBox';
import { Stepper } from '#/ui/inputs/Stepper';
import { Switch } from '#/ui/inputs/Switch';
import { Tick } from '#/ui/inputs/Tick';
import { Card } from '#/ui/page/Card';
import { Screen } from '#/ui/page/Screen';
import { MenuRow } from '#/ui/rows/MenuRow';
import { sampleWork } from './samples';

const STATES = ['待审核', '已审核', '已完成', '已关闭'].map((label, value) => ({ label, value }));

export const SampleControlsPage: Page = () => {
  const [amount, setAmount] = useState(2.35);
  const [whole, setWhole] = useState(2);
  const [date, setDate] = useState('');
  const [period, setPeriod] = useState<Period>({ from: '2026-05-10' });
  const [seconds, setSeconds] = useState({ min: 0, max: 120 });
  const [chosen, setChosen] = useState<(string | number)[]>([1]);
  const [text, setText] = useState('');
  const [isOn, setIsOn] = useState(true);
  return (
    <Screen title="数值与筛选">
      <div className="flex-1 overflow-y-auto py-10">
        <Card>
          <Control label="产出数量">
            <Stepper value={amount} onChange={setAmount} />
          </Control>
          <Control label="件数">
            <Stepper whole value={whole} onChange={setWhole} />
          </Control>
          <Control label="上限">
            <Stepper disabled value="不限制" onChange={setAmount} />
          </Control>
          <Control label="扣料">
            <NumberField label="千克" value={amount} onChange={setAmount} />
          </Control>
          <Control label="序列号">
            <SelectBox value="" hint="选择序列号" onClick={sampleWork} />
          </Control>
          <Control label="生产日期">
            <DateBox value={date} onChange={setDate} />
          </Control>
        </Card>
        <Card>
          <div className="mb-16 flex">
            <SearchField value={text} hint="搜索单据编号" onChange={setText} onSearch={() => sampleWork()} />
          </div>
          <Chips many options={STATES} chosen={chosen} onChange={setChosen} />
          <div className="my-16">
            <FilterTimeSelector value={period} onChange={setPeriod} />
          </div>
          <FilterTimeSelector rows withTime value={period} onChange={setPeriod} />
          <NumberRangeInput value={seconds} onChange={setSeconds} />
        </Card>
        <MenuRow title="消息通知">
          <Switch label="消息通知" isOn={isOn} onChange={setIsOn} />
        </MenuRow>
        <MenuRow title="手机号码" note="用于登录和接收验证码" onClick={sampleWork}>
          138****8000
        </MenuRow>
        <MenuRow title="记住选择">
          <Tick isOn={isOn} />
        </MenuRow>
        <MenuRow centred title="退出登录" onClick={sampleWork} />
      </div>
    </Screen>
  );
};

const Control = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className="flex h-48 items-center justify-between">
    {label}
    {children}
  </div>
);
