import { fieldsOf } from '#/core/fieldsOf';
import { CallFailed } from '#/core/http/CallFailed';
import { path } from '#/core/http/path';
import { decoded, JsonText, XHttp } from '#/core/http/XHttp';
import { listOf, required } from '#/records/codec';
import { IotDeviceDetailsResponseModel } from './records/devices';
import {
  EmployeeFeatureEmployeeFaceResponseModel,
  EmployeeFeatureInfoResponseModel,
} from './records/features';
import { AttendanceMachinesInfoResponseModel, AttendanceMachinesListResponseModel } from './records/machines';
import { FeatureMachineEmployeeInfoResponseModel } from './records/members';
import { readVoiceFiles, readVoiceSegments, type VoiceSegment } from './rules/voices';

export const loadMachines = (signal: AbortSignal) =>
  XHttp.postJson(
    '/api/attendance-machines/list',
    {},
    { as: required(listOf(AttendanceMachinesListResponseModel)), signal },
  );

export const loadMachine = (id: string, signal: AbortSignal) =>
  XHttp.get(path`/api/attendance-machines/get-info/${id}`, {
    as: required(AttendanceMachinesInfoResponseModel),
    signal,
  });

export const loadDevice = (deviceNo: string, signal: AbortSignal) =>
  XHttp.get(path`/api/iot-device/${deviceNo}/details`, {
    as: required(IotDeviceDetailsResponseModel),
    scope: 'host',
    signal,
  });

export const createMachine = (body: object) => XHttp.postJson('/api/attendance-machines/create', body);

export const renameMachine = (id: string, machineName: string) =>
  XHttp.postJson(path`/api/attendance-machines/update/${id}`, { machineName });

export const deleteMachine = (id: string) => XHttp.postJson(path`/api/attendance-machines/delete/${id}`);

interface MemberIds {
  attendanceMachineId: string;
  employeeFeatureId: string;
}

export const loadMachineMember = (ids: MemberIds, signal: AbortSignal) =>
  XHttp.get('/api/employee-feature/machine-employee-info', {
    params: { ...ids },
    as: required(FeatureMachineEmployeeInfoResponseModel),
    signal,
  });

export const syncMachineMember = (ids: MemberIds) =>
  XHttp.postJson('/api/employee-feature/renew-machine-employee', ids);

export const removeMachineMember = (ids: MemberIds) =>
  XHttp.postJson('/api/employee-feature/del-machine-employee', ids);

export const removeMachineMembers = (attendanceMachineId: string, employeeFeatureIds: string[]) =>
  XHttp.postJson('/api/employee-feature/batch-del-machine-employee', {
    attendanceMachineId,
    employeeFeatureIds,
  });

export const addMachineMembers = (attendanceMachineId: string, employeeFeatureIds: string[]) =>
  XHttp.postJson('/api/employee-feature/add-machine-employee', { attendanceMachineId, employeeFeatureIds });

export const loadEmployeeFeatures = (userId: string, signal: AbortSignal) =>
  XHttp.get(path`/api/employee-feature/info/${userId}`, {
    as: required(EmployeeFeatureInfoResponseModel),
    signal,
  });

/** Null if the employee has no face yet. */
export const loadEmployeeFace = (userId: string, signal: AbortSignal) =>
  XHttp.get(path`/api/employee-feature/employee-face/${userId}`, {
    as: EmployeeFeatureEmployeeFaceResponseModel,
    signal,
  });

/** Answers the name under which the server keeps the photo, or '' if it names none. */
export async function uploadFace(photo: File) {
  const { name } = fieldsOf(decoded(await XHttp.uploadPicture(photo)));
  return typeof name === 'string' ? name : '';
}

export const setEmployeeFace = (userId: string, photo: string) =>
  XHttp.postJson('/api/employee-feature/set-employee-face', { userId, photo });

/** Each setting of a terminal has its own addresses. They stand in its definition. */
export async function loadTerminalSetting(address: string, id: string, signal?: AbortSignal) {
  const answer = await XHttp.get(address, { params: { id }, signal });
  // Without an answer the defaults would be shown, and saving would overwrite the true settings.
  if (!answer || typeof answer !== 'object' || Array.isArray(answer)) throw new CallFailed('empty');
  return fieldsOf(answer);
}

export const saveTerminalSetting = (address: string, id: string, values: object) =>
  XHttp.put(address, { id, ...values });

/** Answers where the picture of the code is, or '' if the server does not say. */
export async function makeNetworkCode(address: string, network: object) {
  const { qrCodeUrl } = fieldsOf(await XHttp.postJson(address, network));
  return typeof qrCodeUrl === 'string' ? qrCodeUrl.trim() : '';
}

export const downloadNetworkCode = (url: string, signal: AbortSignal) => XHttp.downloadFile(url, { signal });

export async function loadTerminalVolume(id: string, signal: AbortSignal): Promise<number> {
  const { deviceVolume } = await loadTerminalSetting('/api/modian-machines/volume/config', id, signal);
  return Number.isInteger(deviceVolume) ? Number(deviceVolume) : 0;
}

export const setTerminalVolume = (id: string, deviceVolume: number) =>
  XHttp.put('/api/modian-machines/volume/update', { id, deviceVolume });

export const openTerminalDoor = (id: string) =>
  XHttp.postData('/api/modian-machines/acdevice/opendoor', { id });

/** An answer that is no list fails: saving after it would replace the true list. */
async function loadVoiceList(address: string, params: { id?: string }, signal?: AbortSignal) {
  const answer = await XHttp.get(address, { params, signal, longIntegersAsText: true });
  if (!Array.isArray(answer)) throw new CallFailed('empty');
  return answer;
}

export const loadVoiceFiles = async (signal?: AbortSignal) =>
  readVoiceFiles(await loadVoiceList('/api/modian-machines/voice/all', {}, signal));

/** The list calls the text "content"; here the server wants "context". */
export const saveVoiceFile = (voiceId: string | undefined, context: string) =>
  voiceId === undefined
    ? XHttp.postData('/api/modian-machines/voice/create', { context })
    : XHttp.put(
        '/api/modian-machines/voice/update',
        new JsonText(`{"voiceId":${BigInt(voiceId)},"context":${JSON.stringify(context)}}`),
      );

export const deleteVoiceFile = (voiceId: string) =>
  XHttp.delete('/api/modian-machines/voice/delete', undefined, { params: { voiceId } });

export const loadVoiceSegments = async (id: string, signal?: AbortSignal) =>
  readVoiceSegments(await loadVoiceList('/api/modian-machines/rvoice/list', { id }, signal));

/** Replaces all voice configurations of the terminal. */
export const saveVoiceSegments = (id: string, segmentList: readonly VoiceSegment[]) =>
  XHttp.postData('/api/modian-machines/rvoice/edit', { id, segmentList });

export const deleteVoiceSegment = (ttsId: string) =>
  XHttp.delete('/api/modian-machines/rvoice/delete', undefined, { params: { ttsId } });
