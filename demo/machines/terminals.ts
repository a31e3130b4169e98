import { randomUUID } from 'node:crypto';
import { type Api, type Call, Refusal } from '../Api';
import { perOrganisation } from '../rows';
import { qrPicture } from '../scan/qr';
import { DOOR_TERMINAL, TERMINAL, terminalModel } from './catalogue';
import type { Machine, ParkOf } from './MachinePark';

const BASE = '/api/modian-machines';
const MAX_VOICE_TEXT_LENGTH = 10;

const firstSettings = (machine: Machine) => ({
  volume: { deviceVolume: 0 } as object,
  recognize: {
    recognitionMode: 1,
    recognitionDistance: 0.8,
    recognitionArousalMode: 0,
    recognitionInterval: 3,
    ecologyDesensitizationType: 0,
    attenceOpeningDelay: 10,
  } as object,
  passage: {
    openWeekDays: [2, 3, 4, 5, 6],
    groupPeriodList: [
      { beginTime: '07:30', endTime: '12:00' },
      { beginTime: '13:00', endTime: '20:00' },
    ],
  } as object,
  acvoice: {
    opendVoice: '请通行',
    noAccessVoice: '您没有通行权限',
    recFailedVoice: '请正对屏幕',
    blacklistVoice: '请联系门卫',
  } as object,
  network: (machine.deviceType === DOOR_TERMINAL
    ? {
        networkType: 1,
        connectType: 2,
        cableStatic: {
          ip: '192.168.8.21',
          mask: '255.255.255.0',
          gateway: '192.168.8.1',
          dns: '192.168.8.2',
        },
      }
    : {
        networkType: 2,
        connectType: 1,
        wifiInfo: { name: 'Canteen-2.4G', passWord: 'demo-wifi-2024' },
      }) as object,
  segments: [
    { ttsId: 1, startTime: '06:30:00', endTime: '09:00:00' },
    { ttsId: 2, startTime: '17:00:00', endTime: '21:00:00' },
  ],
});

/** Records that are read whole and replaced whole. `problem` says why a new one is refused. */
const records: {
  name: 'volume' | 'recognize' | 'passage' | 'acvoice';
  read: string;
  forDoors?: true;
  problem?(sent: any): string | false;
}[] = [
  {
    name: 'volume',
    read: 'config',
    problem: ({ deviceVolume }) => ![0, 1, 2].includes(deviceVolume) && '音量无效',
  },
  { name: 'recognize', read: 'config' },
  {
    name: 'passage',
    read: 'get',
    forDoors: true,
    problem: ({ groupPeriodList }) => groupPeriodList.length > 5 && '最多设置5个通行时段',
  },
  {
    name: 'acvoice',
    read: 'get',
    forDoors: true,
    problem: texts =>
      Object.values<string>(texts).some(text => !/^[\p{Script=Han}a-z\d]{1,10}$/iu.test(text)) &&
      '语音文案不能为空，且仅支持中文、英文、数字',
  },
];

/** The settings of Modian terminals, and the voice files of an organisation. */
export function terminals(api: Api, parkOf: ParkOf) {
  const on = (method: 'get' | 'post' | 'put' | 'delete', path: string, answer: (call: Call) => unknown) =>
    api[method](`${BASE}/${path}`, answer, 'tenant');

  const settings = new WeakMap<Machine, ReturnType<typeof firstSettings>>();
  function settingsOf(machine: Machine) {
    if (!settings.has(machine)) settings.set(machine, firstSettings(machine));
    return settings.get(machine)!;
  }

  function terminalIn({ session, query, body }: Call, forDoors = false) {
    const machine = parkOf(session).machine(query.id ?? body.id);
    const fits = machine.deviceType === DOOR_TERMINAL || (!forDoors && machine.deviceType === TERMINAL);
    if (!fits) throw new Refusal(403, '该设备不支持此功能');
    return settingsOf(machine);
  }

  for (const { name, read, forDoors, problem } of records) {
    on('get', `${name}/${read}`, call => terminalIn(call, forDoors)[name]);
    on('put', `${name}/update`, call => {
      const terminal = terminalIn(call, forDoors);
      const { id: _, ...sent } = call.body;
      const reason = problem?.(sent);
      if (reason) throw new Refusal(403, reason);
      terminal[name] = sent;
    });
  }

  on('post', 'acdevice/opendoor', call => void terminalIn(call, true));

  // There is no terminal here to show a code to. It counts as scanned when its picture is fetched.
  const codes = new Map<string, { text: string; scan?(): void }>();
  function makeCode({ body, base }: Call, scan: (network: object) => void) {
    const { networkType, connectType, cableStatic, wifiInfo } = body;
    if (wifiInfo?.password && wifiInfo.password.length < 8) throw new Refusal(403, 'WIFI密码不能少于8位');
    const network = {
      networkType,
      connectType,
      cableStatic,
      wifiInfo: wifiInfo && { name: wifiInfo.ssid, passWord: wifiInfo.password },
    };
    const key = randomUUID();
    codes.set(key, { text: JSON.stringify(network), scan: () => scan(network) });
    return { qrCodeUrl: new URL(`${BASE}/qrcode/${key}`, base).href };
  }
  api.get(
    `${BASE}/qrcode/:key`,
    ({ params }) => {
      const code = codes.get(params.key!);
      if (!code) throw new Refusal(404, '二维码已失效');
      code.scan?.();
      code.scan = undefined;
      return new Response(qrPicture(code.text), {
        headers: { 'content-type': 'image/svg+xml', 'cache-control': 'no-store' },
      });
    },
    'anonymous',
  );

  on('get', 'network/get', call => terminalIn(call).network);
  on('post', 'network/set', call => {
    const terminal = terminalIn(call);
    return makeCode(call, network => Object.assign(terminal, { network }));
  });
  on('post', 'generate-qrcode', call =>
    makeCode(call, network => {
      const deviceNo = `MD2-${250_000 + codes.size}`;
      const machine = parkOf(call.session).add(`${TERMINAL} ${deviceNo}`, { ...terminalModel, deviceNo });
      Object.assign(settingsOf(machine), { network, segments: [] });
    }),
  );

  const filesOf = perOrganisation(() =>
    ['早上好，注意安全', '辛苦了，路上小心', '请佩戴好安全帽'].map((content, index) => ({
      voiceId: index + 1,
      content,
    })),
  );
  let lastVoiceId = 100;
  function fileIn({ session }: Call, voiceId: unknown) {
    const file = filesOf(session).find(one => one.voiceId === Number(voiceId));
    if (!file) throw new Refusal(403, '语音文件不存在');
    return file;
  }
  const terminalsIn = ({ session }: Call) =>
    parkOf(session)
      .machines.filter(({ deviceType }) => deviceType === TERMINAL)
      .map(settingsOf);

  on('get', 'voice/all', ({ session }) => filesOf(session));
  on('post', 'voice/create', ({ session, body }) => {
    filesOf(session).push({ voiceId: ++lastVoiceId, content: checkedText(body.context) });
  });
  on('put', 'voice/update', call => {
    fileIn(call, call.body.voiceId).content = checkedText(call.body.context);
  });
  on('delete', 'voice/delete', call => {
    const file = fileIn(call, call.query.voiceId);
    const isUsed = terminalsIn(call).some(({ segments }) =>
      segments.some(({ ttsId }) => ttsId === file.voiceId),
    );
    if (isUsed) throw new Refusal(403, '该语音文件正在使用中，不能删除');
    const files = filesOf(call.session);
    files.splice(files.indexOf(file), 1);
  });

  on('get', 'rvoice/list', call => terminalIn(call).segments);
  on('post', 'rvoice/edit', call => {
    terminalIn(call).segments = call.body.segmentList.map(({ ttsId, startTime, endTime }: any) => ({
      ttsId: fileIn(call, ttsId).voiceId,
      startTime: checkedTime(startTime),
      endTime: checkedTime(endTime),
    }));
  });
  // The request names no machine, so it concerns all of them.
  on('delete', 'rvoice/delete', call => {
    for (const terminal of terminalsIn(call))
      terminal.segments = terminal.segments.filter(({ ttsId }) => ttsId !== Number(call.query.ttsId));
  });
}

function checkedText(text: unknown): string {
  if (typeof text !== 'string' || !text || [...text].length > MAX_VOICE_TEXT_LENGTH)
    throw new Refusal(400, `语音文案须为1至${MAX_VOICE_TEXT_LENGTH}个字`);
  return text;
}

function checkedTime(time: string): string {
  if (!/^\d\d:\d\d(:\d\d)?$/.test(time)) throw new Refusal(400, '时间格式不正确');
  return `${time}:00`.slice(0, 8);
}
