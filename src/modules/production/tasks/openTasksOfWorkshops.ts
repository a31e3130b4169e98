import { XHttp } from '#/core/http/XHttp';
import { busyHere } from '#/kit/load/busyHere';
import { WorkShopListPage } from '#/modules/production/pages';
import { pageOf, required } from '#/records/codec';
import { type Page, push } from '#/stack';
import { WorkshopInformationItem } from './records/WorkshopInformationItem';

export const WORKSHOPS_PATH = '/api/mes/workshop-information/list';

/**
 * Opens the tasks of some workshops. The user chooses them first, unless there is only one.
 * After a failure the picker asks again and shows the reason. The tasks can be reached without a choice.
 */
export async function openTasksOfWorkshops(Home: Page<{ workShopIds: readonly string[] }>) {
  const body = { maxResultCount: 10, skipCount: 0, name: '' };
  const first = await busyHere(
    XHttp.postJson(WORKSHOPS_PATH, body, { as: required(pageOf(WorkshopInformationItem)) }).catch(() => ({
      items: [],
    })),
  );
  if (!first) return;
  const workshops = first.items.length === 1 ? first.items : await push(WorkShopListPage, {});
  if (workshops) await push(Home, { workShopIds: workshops.flatMap(({ id }) => id ?? []) });
}
