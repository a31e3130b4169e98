import { useState } from 'react';
import { XHttp } from '#/core/http/XHttp';
import { localRows } from '#/kit/list/localRows';
import { onePicker } from '#/kit/list/PickerPage';
import { pageOf, required } from '#/records/codec';
import { Producer } from './records/Producer';

type Args = { typeId: string | null };

const MAX_MEMBERS = 999;

async function loadMembers({ typeId }: Args, signal: AbortSignal) {
  const body = { typeId, maxResultCount: MAX_MEMBERS, skipCount: 0 };
  const as = required(pageOf(Producer));
  return (await XHttp.postJson('/api/mes/workGroupUser-information/list', body, { as, signal })).items;
}

const pickerOf = (members: (args: Args, signal: AbortSignal) => Promise<Producer[]>) =>
  onePicker<Producer, Args>({
    title: '选择生产人',
    search: { hint: '请输入名称/工号', name: 'filter', live: true },
    load: localRows(members, ({ name, workNo }) => [name, workNo]),
    Card: ({ row }) => (
      <>
        <h3 className="text-15">{row.name}</h3>
        <p className="text-12 text-faint">{row.workNo}</p>
      </>
    ),
  });

/** The members are loaded once for each opening, not for each typed letter. */
export default function SelectProducerPage(args: Args) {
  const [Picker] = useState(() => {
    let members: Producer[] | undefined;
    return pickerOf(async (args, signal) => (members ??= await loadMembers(args, signal)));
  });
  return <Picker {...args} />;
}
