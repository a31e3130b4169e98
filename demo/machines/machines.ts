/*
 * Sets up the routes for attendance machines and hands one shared park look-up to the feature and
 * terminal routes, so all of them see the same machines. Devices come from the fixed catalogue;
 * adding one creates a machine in the organisation's park under a checked name. Lists and details
 * are built from the park on each request, with members and instructions reduced to counts or
 * rows. Refusals are thrown before the park changes.
 */
import { type Api, paged, Refusal } from '../Api';
import { abilityNames, catalogue, macOf, pictureOf } from './catalogue';
import { features } from './features';
import { type Instruction, type Machine, machineParks } from './MachinePark';
import { terminals } from './terminals';

const MAX_NAME_LENGTH = 30;

/** Attendance machines: the list, the catalogue of devices, instructions, members and terminal settings. */
export function machines(api: Api) {
  // Made once and passed on. A second look-up made by the other modules could leave them with
  // parks of their own.
  const parkOf = machineParks();
  features(api, parkOf);
  terminals(api, parkOf);

  api.post(
    '/api/attendance-machines/list',
    ({ session }) =>
      parkOf(session).machines.map(({ members, instructions: _, ...machine }) => ({
        ...machine,
        userCount: members.length,
      })),
    'tenant',
  );

  api.get(
    '/api/attendance-machines/get-info/:id',
    ({ session, params }) => {
      const { members, instructions, ...machine } = parkOf(session).machine(params.id);
      return {
        ...machine,
        creatorName: '陈建国',
        attendanceMachineEmployeeCount: members.length,
        attendanceMachineInstructionCount: instructions.length,
      };
    },
    'tenant',
  );

  api.get(
    '/api/iot-device/:deviceNo/details',
    ({ params }) => {
      const device = deviceOf(params.deviceNo);
      // The abilities are replaced by a list of all known features, where value is the text true
      // or false. A fingerprint device gets one true and three false.
      const { abilities, ...shown } = device;
      return {
        ...shown,
        id: `iot-${device.deviceNo}`,
        deviceId: `device-${device.deviceNo}`,
        deviceName: device.name,
        imageUrl: pictureOf(device),
        mac: macOf(device.deviceNo),
        features: Object.entries(abilityNames).map(([name, nameText]) => ({
          name,
          nameText,
          displayName: nameText,
          value: String(abilities.some(own => own === name)),
        })),
      };
    },
    'host',
  );

  api.post(
    '/api/attendance-machines/create',
    ({ session, body }) => {
      const park = parkOf(session);
      const device = deviceOf(body.deviceNo);
      // Checks this organisation's machines alone, so another organisation may hold the same
      // device. After a deletion the device can be added again and gets a new machine id.
      if (park.machines.some(({ deviceNo }) => deviceNo === device.deviceNo))
        throw new Refusal(403, '该设备已添加，请勿重复添加');
      park.add(checkedName(body.machineName, park.machines), device);
    },
    'tenant',
  );

  api.post(
    '/api/attendance-machines/update/:id',
    ({ session, params, body }) => {
      const park = parkOf(session);
      const machine = park.machine(params.id);
      // The machine itself is left out of the comparison, so saving an unchanged name isn't
      // refused as a duplicate.
      machine.machineName = checkedName(
        body.machineName,
        park.machines.filter(other => other !== machine),
      );
    },
    'tenant',
  );

  api.post(
    '/api/attendance-machines/delete/:id',
    ({ session, params }) => {
      const park = parkOf(session);
      // An unknown id is refused by machine() first. Otherwise indexOf would give -1, and splice
      // would remove the last machine.
      park.machines.splice(park.machines.indexOf(park.machine(params.id)), 1);
    },
    'tenant',
  );

  api.post(
    '/api/attendance-machine-instruction/list',
    ({ session, body }) => {
      const machine = parkOf(session).machine(body.attendanceMachinesId);
      // The rows are built before filtering because executeProgress exists only on a row: 1 for
      // pending, 2 for done. The comparison is strict, so a request without it gets no rows.
      const rows = machine.instructions.map(instruction => instructionRow(instruction, machine));
      return paged(
        rows.filter(({ executeProgress }) => executeProgress === body.executeProgress),
        body,
      );
    },
    'tenant',
  );
}

/**
 * Searches the whole catalogue, whether or not the device is already in use; create checks that
 * itself.
 */
function deviceOf(deviceNo: unknown) {
  const device = catalogue.find(one => one.deviceNo === deviceNo);
  if (!device) throw new Refusal(403, '未找到该设备，请核对机身上的二维码');
  return device;
}

/**
 * Returns the name unchanged if it passes. Blank names are refused first, then those longer than
 * 30, then those that equal another machine's name exactly.
 */
function checkedName(name: unknown, others: readonly Machine[]): string {
  if (typeof name !== 'string' || !name.trim()) throw new Refusal(400, '考勤机名称不能为空');
  if (name.length > MAX_NAME_LENGTH) throw new Refusal(400, `考勤机名称不能超过${MAX_NAME_LENGTH}个字`);
  if (others.some(({ machineName }) => machineName === name)) throw new Refusal(403, '考勤机名称已存在');
  return name;
}

/**
 * The number and text for each type of instruction. As const keeps them as pairs, so taking them
 * apart below gives a number and a string.
 */
const instructionTypes = { add: [1, '下发人员'], remove: [2, '删除人员'], sync: [3, '同步特征'] } as const;

/**
 * Everything about progress follows from isDone. A finished instruction for two people shows 4秒,
 * two seconds each, and its creation time as the time of execution; a pending one shows 0秒 and
 * null.
 */
function instructionRow({ id, type, people, creationTime, isDone }: Instruction, machine: Machine) {
  const [instructionType, instructionTypeText] = instructionTypes[type];
  return {
    id,
    instructionType,
    instructionTypeText,
    attendanceMachinesId: machine.id,
    machineName: machine.machineName,
    deviceId: machine.deviceId,
    deviceNo: machine.deviceNo,
    sendStatus: 1,
    sendStatusText: '已发送',
    executeProgress: isDone ? 2 : 1,
    executeProgressText: isDone ? '已完成' : '进行中',
    executeDuration: isDone ? `${people.length * 2}秒` : '0秒',
    creatorName: '陈建国',
    creationTime,
    executeTime: isDone ? creationTime : null,
    instructionContentText: people.map(({ person }) => person.name).join('、'),
    instructionContent: people.map(({ id, person }) => ({
      employeeFeatureId: id,
      userId: person.id,
      userName: person.name,
      executeStatus: isDone ? 1 : 0,
      executeStatusText: isDone ? '执行成功' : '等待执行',
      failReason: null,
    })),
  };
}
