/*
 * Lets the user mark one or more pools and answers with the marked ones.
 */
import { manyPicker } from '#/kit/list/PickerPage';
import { pagedRows } from '#/kit/list/serverRows';
import { CustomerPool } from './records/customers';

/**
 * Rows without an id are left out, because 添加至其它公海 sends the ids of the marked pools.
 */
export default manyPicker<CustomerPool>(
  {
    title: '选择公海',
    load: pagedRows(
      '/api/poolgroup/current-have',
      CustomerPool,
      {},
      { method: 'GET', keep: ({ id }) => !!id },
    ),
    endsBy: 'one-page',
    Head: () => <p className="px-15 pb-10 text-13 text-faint">请选择需要添加该客户的公海</p>,
    Card: ({ row }) => <h3 className="text-15 font-medium">{row.groupName || '--'}</h3>,
  },
  { countsLoaded: true },
);
