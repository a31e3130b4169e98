/*
 * Registers the handlers that answer requests for production master data. Rows are built anew for
 * each request, from the plant of the request or from two lists, operations and units, that are
 * worked out once when the module loads. Ids such as "equipment-", "team-" and "defect-" are
 * composed from operation codes, and the filters compose the same strings to compare with what is
 * asked, so a prefix has to change in both places at once.
 */
import { paged } from '../Api';
import { daysAgo } from '../moments';
import { pick } from '../rows';
import { contains, skus } from '../warehouse/products';
import { type Operation, operations } from './crafts';
import { isSame, type Router } from './router';
import { workshopKeys } from './workshops';

const allOperations = Object.values<Operation>(operations);
/**
 * SKUs can share a unit, so the units are keyed by id and each id is listed once.
 */
const units = new Map(skus.flatMap(sku => sku.units).map(unit => [unit.id, unit]));

/** Settings, units, workshops, machines, teams and defects. */
export function masterDataRoutes(on: Router) {
  for (const setting of [
    'isPermitWorkProcessReportWorkQuantityExceedtTaskQuantity',
    'isPermitWorkOrderReportWorkQuantityExceedtWorkOrderQuantity',
  ])
    on(`GET mes/produceSetting/get-${setting}`, ({ plant }) => plant.allowsExceeding);

  on('GET unit/enableUnits', ({ session }) =>
    [...units.values()].map(({ id, name, decimals }) => ({
      id,
      tenantId: session.tenantId,
      unitName: name,
      decimalPlaces: decimals,
      state: 1,
      sateText: '启用',
      creationTime: daysAgo(400),
      creatorId: null,
    })),
  );

  on('POST mes/workshop-information/list', ({ plant, asked }) => {
    const rows = plant.workshops.map(({ id, no, name }, index) => {
      // Workshop 0 asks for staff index 0, workshop 1 for index 8, so that neighbours do not ask
      // for the same person's index.
      const master = pick(plant.staff, index * 8);
      const address = `厂区${index + 4}号楼`;
      return {
        id,
        no,
        name,
        surName: name.slice(0, 2),
        typeName: '生产车间',
        masterUserId: master.id,
        masterUserName: master.name,
        phoneNumber: master.phone,
        detailedAddress: address,
        address,
        description: null,
        isEnable: true,
        isEnableText: '启用',
      };
    });
    return paged(
      rows.filter(row => contains(asked.name, row.name)),
      asked,
    );
  });

  on('POST mes/equipment-information/list', ({ plant, asked }) => {
    // An operation without a machine gives no row. The workshop keys are spread first, so that the
    // machine's own id, number and name win over equal keys. The plant needs at least one workshop
    // here.
    const rows = allOperations
      .filter(({ code, machine }) => machine && isSame(`equipment-${code}`, asked.id))
      .map(({ code, machine }) => ({
        ...workshopKeys(plant.workshops[0]!),
        id: `equipment-${code}`,
        no: `SB-${code}`,
        name: machine,
        serialNumber: `2021${code}00386`,
        typeName: '数控设备',
        manufacturer: '华东精密机床厂',
        unitName: '台',
        equipmentStatus: 1,
        equipmentStatusText: '正常',
        workingStatus: 1,
        workingStatusText: '运行中',
        serviceLife: 10,
        serviceLifeText: '10年',
        unitPrice: 386000,
        assetDate: daysAgo(900, '00:00'),
        description: null,
      }));
    return paged(rows, asked);
  });

  // Each team has the people of the production department, and some others.
  on('POST mes/workGroupUser-information/list', ({ plant, asked }) => {
    // An unknown or absent typeId gives -1, and then nobody is filtered out below. With 5
    // operations, team 2 takes the production department and also the people at index 2, 7, 12 and
    // so on.
    const team = allOperations.findIndex(({ code }) => `team-${code}` === asked.typeId);
    const rows = plant.staff.flatMap(({ id, name, department }, index) =>
      team < 0 || department === '生产部' || index % allOperations.length === team
        ? { id: `member-${id}`, userId: id, name, workNo: index % 7 === 6 ? null : `GH${2001 + index}` }
        : [],
    );
    return paged(rows, asked);
  });

  // Unlike the team list, an unknown process gives an empty list. Defect ids count from 1 within
  // their operation.
  on('POST mes/defect-phenomenon/list-by-process', ({ asked }) =>
    allOperations
      .filter(({ code }) => `operation-${code}` === asked.processManageId)
      .flatMap(({ code, defects }) =>
        defects.map(([no, name], index) => ({ id: `defect-${code}-${index + 1}`, no, name })),
      ),
  );
}
