/*
 * Lets the user pick a producer by name or work number. All members are fetched page by page into
 * one list, which `localRows` then searches on the phone.
 */
import { useState } from 'react';
import { XHttp } from '#/core/http/XHttp';
import { localRows } from '#/kit/list/localRows';
import { isLastPage } from '#/kit/list/PagedList';
import { onePicker } from '#/kit/list/PickerPage';
import { useClosing } from '#/kit/load/useClosing';
import { pageOf, required } from '#/records/codec';
import { Producer } from './records/Producer';

type Args = { typeId: string | null };

const MEMBERS_PER_REQUEST = 999;

/** All members, because the search runs on the phone. */
async function loadMembers({ typeId }: Args, signal: AbortSignal) {
  const as = required(pageOf(Producer));
  const members: Producer[] = [];
  while (true) {
    // The rows gathered so far are the offset: 0 first, then 999 after a full page, then 1998.
    const body = { typeId, maxResultCount: MEMBERS_PER_REQUEST, skipCount: members.length };
    const page = await XHttp.postJson('/api/mes/workGroupUser-information/list', body, { as, signal });
    members.push(...page.items);
    if (isLastPage(page, MEMBERS_PER_REQUEST, members.length)) return members;
  }
}

const pickerOf = (members: (args: Args) => Promise<Producer[]>) =>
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

/** The members are loaded once for each opening, also if the user types while they load. */
export default function SelectProducerPage(args: Args) {
  // Bound to the page and not to one search, so a new search term doesn't abort the shared load.
  const closing = useClosing();
  // The initialiser runs once for each opening. A picker built on each render would be a new
  // component type to React and lose its state.
  const [Picker] = useState(() => {
    let members: Promise<Producer[]> | undefined;
    return pickerOf(args => {
      // Searches share one promise, even while it is pending. A failure clears it, so that the
      // next try loads again instead of meeting the old error.
      members ??= loadMembers(args, closing).catch(error => {
        members = undefined;
        throw error;
      });
      return members;
    });
  });
  return <Picker {...args} />;
}
