import { useState } from 'react';
import type { Page } from '#/stack';
import { LongTextRow } from '#/ui/form/LongTextRow';
import { SelectRow } from '#/ui/form/SelectRow';
import { ShortTextRow } from '#/ui/form/ShortTextRow';
import { SubmitBar } from '#/ui/form/SubmitBar';
import { ScanIcon } from '#/ui/icons';
import { decimal } from '#/ui/inputs/typing';
import { pickDate, pickText } from '#/ui/overlays/overlays';
import { Screen } from '#/ui/page/Screen';
import { sampleWork } from './samples';

const KINDS = ['生产领料', '委外领料', '其他出库'];

export const SampleFormPage: Page = () => {
  const [values, setValues] = useState({
    kind: '',
    date: '2026-01-31',
    number: '',
    quantity: '',
    note: '',
    address: '',
  });
  const change = (changes: Partial<typeof values>) => setValues({ ...values, ...changes });
  return (
    <Screen title="新增出库单">
      <div className="flex-1 overflow-y-auto pt-10 pb-20">
        <SelectRow
          title="出库类型"
          required
          value={values.kind}
          onClick={async () => {
            const position = await pickText('请选择出库类型', KINDS, KINDS.indexOf(values.kind));
            if (position !== undefined) change({ kind: KINDS[position] });
          }}
        />
        <SelectRow
          title="出库日期"
          required
          value={values.date}
          hint="请选择出库日期"
          onClick={async () =>
            change({ date: (await pickDate('请选择出库日期', values.date)) ?? values.date })
          }
          onClear={() => change({ date: '' })}
        />
        <SelectRow
          title="存放位置"
          value="A区-03-12"
          icon={<ScanIcon className="size-18" />}
          onIconClick={sampleWork}
          onClick={sampleWork}
        />
        <SelectRow
          title="关联联系人"
          value="王小明，李建国，陈志强，赵玉兰，周文静，吴海燕，郑国栋，孙丽华，马晓东，朱建平，胡雪梅，林志远，何春花，高大伟，罗秀英，梁永强，宋佳慧"
          onClick={sampleWork}
          onAdd={sampleWork}
        />
        <SelectRow title="来源单据" value="SCGD-20260501-0007" />
        <SelectRow title="仓库" value="原材料仓" onClick={sampleWork} />
        <ShortTextRow
          title="出库单号"
          required
          value={values.number}
          onChange={number => change({ number })}
        />
        <ShortTextRow
          title="出库数量"
          value={values.quantity}
          keyboard="decimal"
          clean={decimal}
          suffix="（千克）"
          onChange={quantity => change({ quantity })}
        />
        <ShortTextRow title="批次号" disabled value="B-2026-04" onChange={() => {}} />
        <LongTextRow title="备注" limit={20} value={values.note} onChange={note => change({ note })} />
        <LongTextRow title="地址" value={values.address} onChange={address => change({ address })} />
      </div>
      <SubmitBar onClick={sampleWork} />
    </Screen>
  );
};
