import type { Session } from '../../Api';
import { perOrganisation } from '../../rows';
import { storeOf } from '../../warehouse/seed';
import type { Plant } from '../Plant';
import { workshops } from '../workshops';
import { addMaterialDocuments } from './materialDocuments';
import { addOrders, settleOrders } from './orders';
import { addReports } from './reports';

/** The production of the asking organisation. It is made at its first request. */
export const plantOf = perOrganisation(organisation => {
  const isFirst = organisation.number === 0;
  const plant: Plant = {
    store: storeOf({ organisation } as Session),
    staff: organisation.staff,
    workshops: isFirst ? workshops : workshops.slice(0, 1),
    allowsExceeding: false,
    orders: [],
    reports: [],
    inspections: [],
    materialDocuments: [],
  };
  addOrders(plant);
  addReports(plant);
  settleOrders(plant);
  addMaterialDocuments(plant);
  // Set last, because the seeded orders have several reports each.
  plant.allowsExceeding = !isFirst;
  return plant;
});
