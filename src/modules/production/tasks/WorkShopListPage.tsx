import { manyPicker } from '#/kit/list/PickerPage';
import { pagedRows } from '#/kit/list/serverRows';
import { StatusPicture } from '#/modules/production/shared/StatusPicture';
import { Tag } from '#/ui/labels/Tag';
import { WORKSHOPS_PATH } from './openTasksOfWorkshops';
import { WorkshopInformationItem } from './records/WorkshopInformationItem';

export default manyPicker<WorkshopInformationItem>(
  {
    title: '选择车间',
    search: { hint: '搜索车间名称', name: 'name', live: true },
    load: pagedRows(WORKSHOPS_PATH, WorkshopInformationItem, { name: '' }),
    Card: ({ row: { name, no, typeName } }) => (
      <div className="flex items-center gap-10">
        <StatusPicture name="workShopLogo" />
        <div className="min-w-0">
          <h3 className="text-15 font-medium">
            {name ?? '--'}({no ?? '--'})
          </h3>
          <p className="min-h-21">{typeName && <Tag>{typeName}</Tag>}</p>
        </div>
      </div>
    ),
  },
  { label: '确认' },
);
