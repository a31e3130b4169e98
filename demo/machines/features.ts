/*
 * Answers requests about employees' features and about the members of a machine. Each handler
 * finds the park of the session's organisation, then a person by user id or a member by feature
 * id, and flattens the result into a row. Adding, removing and renewing members change the machine
 * and also record an instruction, which keeps the instruction list in step with the members.
 * Checks come before changes, so a refused request leaves the members as they were.
 */
import { type Api, type Call, paged, Refusal } from '../Api';
import { daysAgo } from '../moments';
import type { Features, Machine, Member, ParkOf } from './MachinePark';

/**
 * Flattens the features for display. A missing face becomes a null image and hasFace false;
 * featureText joins what is there, such as 人脸、NFC for a face and a card.
 */
function employeeRow({ id, person, workNo, face, hasFingerprint, hasNFC }: Features) {
  return {
    employeeFeatureId: id,
    employeeImg: face?.photo ?? null,
    userId: person.id,
    userName: person.name,
    workNo,
    organizationUnitId: `unit-${person.department}`,
    organizationUnitName: person.department,
    postId: `post-${person.post}`,
    postName: person.post,
    hasFace: !!face,
    hasFingerprint,
    hasNFC,
    featureText: [face && '人脸', hasFingerprint && '指纹', hasNFC && 'NFC'].filter(Boolean).join('、'),
  };
}

/**
 * Three fields follow from syncTime: while it is null, the status is 0, the text says waiting, and
 * isInMachine is false.
 */
const memberRow = ({ features, creationTime, syncTime }: Member, machine: Machine) => ({
  ...employeeRow(features),
  attendanceMachineId: machine.id,
  machineName: machine.machineName,
  attendanceGroupDisplayName: '常白班考勤组',
  creationTime,
  syncTime,
  syncStatus: syncTime ? 1 : 0,
  syncStatusText: syncTime ? '已同步' : '待同步',
  isInMachine: !!syncTime,
});

/**
 * Looks up by the id of the features, such as feature-person-1-2, not by the user id.
 */
function memberOf(machine: Machine, featureId: unknown) {
  const member = machine.members.find(({ features }) => features.id === featureId);
  if (!member) throw new Refusal(403, '该成员已不在此考勤机中');
  return member;
}

/** The faces, fingerprints and cards of employees, and which machines know them. */
export function features(api: Api, parkOf: ParkOf) {
  const get = (name: string, answer: (call: Call) => unknown) =>
    api.get(`/api/employee-feature/${name}`, answer, 'tenant');
  const post = (name: string, answer: (call: Call) => unknown) =>
    api.post(`/api/employee-feature/${name}`, answer, 'tenant');
  // The machine's id may come in the body or in the query, so that post and get routes can share
  // this.
  const machineIn = ({ session, body, query }: Call) =>
    parkOf(session).machine(body.attendanceMachineId ?? query.attendanceMachineId);

  post('page', ({ session, body }) => {
    // A flag left out or null doesn't filter, while false asks for those without the feature. An
    // empty userIds means everybody.
    const flags = ['hasFace', 'hasFingerprint', 'hasNFC'] as const;
    const rows = parkOf(session)
      .people.map(employeeRow)
      .filter(row => !body.userIds?.length || body.userIds.includes(row.userId))
      .filter(row => flags.every(flag => body[flag] == null || body[flag] === row[flag]));
    return paged(rows, body);
  });

  get('info/:userId', ({ session, params }) => employeeRow(parkOf(session).featuresOf(params.userId)));

  // Without a face the answer is undefined, not a refusal.
  get('employee-face/:userId', ({ session, params }) => {
    const { id, face } = parkOf(session).featuresOf(params.userId);
    return face && { id: `face-${id}`, employeeFeatureId: id, ...face };
  });

  post('set-employee-face', ({ session, body }) => {
    const employee = parkOf(session).featuresOf(body.userId);
    // Each attempt with a photo uses up one refusal, so the person with three of them succeeds at
    // the fourth. A missing photo is refused without using one up.
    const refusal = body.photo ? employee.refusals.shift() : '请上传人脸照片';
    if (refusal) throw new Refusal(403, refusal);
    employee.face = {
      photo: body.photo,
      lastModifierId: session.userId,
      lastModifierName: session.user.name,
      lastModificationTime: daysAgo(0),
    };
  });

  post('machine-employee-page', call => {
    const machine = machineIn(call);
    return paged(
      machine.members.map(member => memberRow(member, machine)),
      call.body,
    );
  });

  get('machine-employee-info', call => {
    const machine = machineIn(call);
    return memberRow(memberOf(machine, call.query.employeeFeatureId), machine);
  });

  post('choose-employee-page', call => {
    // No search words become an empty string, which every name includes, so all candidates are
    // listed.
    const words = String(call.body.userNameOrPhoneNumber ?? '');
    const rows = parkOf(call.session)
      .candidates(machineIn(call))
      .filter(({ person }) => person.name.includes(words) || person.phone.includes(words))
      .map(one => ({ ...employeeRow(one), id: one.id }));
    return paged(rows, call.body);
  });

  post('add-machine-employee', call => {
    const park = parkOf(call.session);
    const machine = machineIn(call);
    const ids: string[] = call.body.employeeFeatureIds ?? [];
    // Reads the candidates before the members change, since new members stop being candidates.
    const people = park.candidates(machine).filter(({ id }) => ids.includes(id));
    // All or nothing: one id that isn't a candidate refuses the whole request. So does a repeated
    // id, as two equal ids find one person.
    if (!ids.length || people.length < ids.length)
      throw new Refusal(403, '所选员工已是成员，或没有此考勤机可识别的特征');
    // New members wait with a null syncTime, matching the pending instruction recorded below.
    machine.members.unshift(
      ...people.map(features => ({ features, creationTime: daysAgo(0), syncTime: null })),
    );
    park.instruct(machine, 'add', people);
  });

  function remove(call: Call, ids: unknown[]) {
    const machine = machineIn(call);
    // Finds all the members first. An unknown id throws here, before anybody has been removed.
    const leaving = ids.map(id => memberOf(machine, id));
    machine.members = machine.members.filter(member => !leaving.includes(member));
    parkOf(call.session).instruct(
      machine,
      'remove',
      leaving.map(({ features }) => features),
    );
  }
  post('del-machine-employee', call => remove(call, [call.body.employeeFeatureId]));
  post('batch-del-machine-employee', call => remove(call, call.body.employeeFeatureIds));

  // Unlike adding, a renewal is finished at once: the sync time is now, and the instruction is
  // marked done.
  post('renew-machine-employee', call => {
    const machine = machineIn(call);
    const member = memberOf(machine, call.body.employeeFeatureId);
    member.syncTime = daysAgo(0);
    parkOf(call.session).instruct(machine, 'sync', [member.features]).isDone = true;
  });
}
