import { createHash } from 'node:crypto';
import { type Api, Refusal } from '../Api';
import { daysAgo } from '../moments';

/** A file that passes the client's checks of an installation package. */
const apk = Buffer.alloc(120_000, 'vuda');
apk.write('PK\x03\x04');
const md5 = createHash('md5').update(apk).digest('hex');

/** The environment "test" is offered an optional update, and "demo" a forced one. The others are up to date. */
const updates: Record<string, number> = {
  '0f1d2a60-0000-4000-8000-000000000002': 1,
  '0f1d2a60-0000-4000-8000-000000000003': 0,
};

type Release = [versionNo: string, daysAgo: number, description: string];
const history: [Release, ...Release[]] = [
  ['9.9.9', 2, '1. 扫码更快，弱光下也能识别\n2. 断网时保留已填内容\n3. 修复已知问题'],
  ['1.4.2', 21, '1. 新增面试反馈\n2. 优化消息列表'],
  ['1.4.0', 63, '1. 外出登记支持拍照\n2. 仓库单据支持附件'],
  ['1.3.5', 120, '首次发布'],
];

/** Versions of the app with their packages, the keys of its maps, and the brands with servers of their own. */
export function versions(api: Api) {
  const version = (appId: string, appUpdateType = 1, [versionNo, days, versionDescribe] = history[0]) => ({
    id: `version-${versionNo}`,
    appId,
    uploadWrapName: `vuda-${versionNo}.apk`,
    uploadWrapFileId: 'vuda.apk',
    versionNo,
    versionMD5Value: md5,
    releaseTime: daysAgo(days, '10:00'),
    releaseTimeText: daysAgo(days, '10:00'),
    releaseTimeFullText: daysAgo(days, '10:00'),
    appUpdateType,
    appUpdateTypeText: appUpdateType === 0 ? '强制更新' : '可选更新',
    versionDescribe,
    creatorId: null,
    creationTime: daysAgo(days, '09:30'),
    creattionTimeText: daysAgo(days, '09:30'),
  });

  api.get(
    '/api/appHistoryVersion/:appId/appClient',
    ({ params }) => history.slice(1).map(entry => version(params.appId!, 1, entry)),
    'host',
  );
  api.get(
    '/api/appHistoryVersion/:appId/:version',
    ({ params: { appId = '' } }) => {
      const isUpdateVersion = appId in updates;
      return { isUpdateVersion, ...version(appId, updates[appId], history[isUpdateVersion ? 0 : 1]) };
    },
    'host',
  );
  api.get(
    '/api/hostAppFile/:id',
    ({ params }) => {
      if (params.id !== 'vuda.apk') throw new Refusal(404, '安装包不存在');
      return new Response(apk, {
        headers: { 'content-type': 'application/octet-stream', 'content-length': `${apk.length}` },
      });
    },
    'anonymous',
  );

  api.get(
    '/api/appInfo/anonymous/:appId',
    ({ params }) => ({
      id: params.appId,
      mapKey: '{\n  "android": "demo-android-key",\n  "ios": "demo-ios-key"\n}',
    }),
    'anonymous',
  );

  api.get(
    '/servers.json',
    ({ base }) => [
      brand('vuda 演示', 'http', `localhost:${new URL(base).port}`),
      brand('华东制造云', 'https', 'east.vuda.example'),
    ],
    'anonymous',
  );
}

/** Its servers are api.… and h5.… of the domain. */
const brand = (brandName: string, protocol: string, domain: string) => ({
  brandName,
  domain,
  protocol,
  appid: { android: `${domain}-android`, ios: `${domain}-ios` },
});
