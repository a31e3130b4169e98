/*
 * Lets the user tick any number of tags for a customer. The offered tags are loaded first, then
 * the sheet opens with the current ones ticked. Ticks live only in the sheet until 完成 hands the
 * whole list to the caller, so going back changes nothing. Tags are matched by id throughout,
 * since the customer's tags and the offered ones are different objects.
 */
import { useState } from 'react';
import { XHttp } from '#/core/http/XHttp';
import { busyHere } from '#/kit/load/busyHere';
import { listOf, required } from '#/records/codec';
import { withSentKeys } from '#/records/lenient';
import { type Page, showOverlay, usePage } from '#/stack';
import { Tick } from '#/ui/inputs/Tick';
import { Panel, SheetBar } from '#/ui/overlays/Panel';
import { Empty } from '#/ui/page/Empty';
import { OfferedTag } from './records/customers';
import type { HeldTag } from './rules/customerForm';
import { tagColour } from './rules/tagColour';

const TITLE = '选择客户标签';
/**
 * For a tag whose own background `tagColour` cannot read. An unreadable font colour gives
 * undefined, and then the `text-brand` class applies.
 */
const DEFAULT_BACKGROUND = '#e7540b';

type Tags = readonly HeldTag[];

const TagSheet: Page<{ offered: Tags; current: Tags }, Tags> = ({ offered, current }) => {
  // Each current tag is swapped for its offered counterpart, which has more keys than the id and
  // name that the form holds.
  const { close } = usePage<Tags>();
  // A tag that the server no longer offers stays with the customer.
  const [chosen, setChosen] = useState(() =>
    current.map(tag => offered.find(({ id }) => id === tag.id) ?? tag),
  );
  return (
    <Panel
      shape="sheet"
      label={TITLE}
      header={<SheetBar title={TITLE} ok="完成" onOk={() => close(chosen)} />}
    >
      {!offered.length && <Empty compact />}
      <div className="flex flex-wrap gap-x-8 px-15 pt-10 pb-30">
        {offered.map((tag, index) => {
          // Unticking filters by id, and ticking appends at the end. With A and B ticked, tapping
          // A twice gives B, A.
          const isChosen = chosen.some(({ id }) => id === tag.id);
          return (
            <button
              key={index}
              role="checkbox"
              aria-checked={isChosen}
              className="pressable max-w-full py-4"
              onClick={() =>
                setChosen(isChosen ? chosen.filter(({ id }) => id !== tag.id) : [...chosen, tag])
              }
            >
              <span
                className="flex h-36 items-center gap-8 rounded-full pr-8 pl-14 text-13 font-medium text-brand"
                style={{
                  background: tagColour(tag.backgroundColor) ?? DEFAULT_BACKGROUND,
                  color: tagColour(tag.fontColor),
                }}
              >
                <span className="truncate">{tag.tagName}</span>
                <Tick isOn={isChosen} />
              </span>
            </button>
          );
        })}
      </div>
    </Panel>
  );
};

/** An update sends the chosen tags back with all keys that the server gave them. */
async function loadOfferedTags() {
  const tags = await XHttp.get('/api/crm/crmTag?tagGroupId', {
    params: { formCode: 'Ruzazuz.VOZ.CRM.FormCode.CustomerManage' },
    as: required(listOf(withSentKeys(OfferedTag))),
  });
  // `customerBody` sends the held tags as they are, so a picked tag carries its id under both `id`
  // and `tagId`. `newCustomerBody` builds its own pairs from `id` and `tagName`.
  return tags.map(tag => ({ ...tag, tagId: tag.id }));
}

/** Answers the tags in the order in which they were ticked, or undefined after going back. */
export async function showCustomerTagPicker(current: Tags) {
  // An empty list still opens the sheet, because only a missing result counts as falsy.
  const offered = await busyHere(loadOfferedTags());
  return offered && showOverlay(TagSheet, { offered, current });
}
