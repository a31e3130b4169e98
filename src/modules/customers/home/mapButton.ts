import { CustomerMapPage } from '#/modules/customers/pages';
import { push } from '#/stack';
import { MapIcon } from '#/ui/icons';

/** The `corner` of a list: it opens the map with the customers of one view or pool. */
export const customerMapButton = (shown: { queryType?: number; groupId?: string } = {}) => ({
  label: '客户地图',
  Icon: MapIcon,
  open: () => push(CustomerMapPage, shown),
});
