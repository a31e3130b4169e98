import { lazyPage, type Page } from '#/stack';
import type { MachineCandidate } from './records/candidates';
import type { VoiceSegment } from './rules/voices';

/** `tenantId` is only handed on, for the addresses of pictures. */
export interface OfTenant {
  tenantId?: string;
}

/** 考勤设置 */
export const AttendanceSettingsPage: Page<OfTenant> = lazyPage(() => import('./AttendanceSettingsPage'));
/** 考勤机管理 */
export const MachineManagePage: Page<OfTenant> = lazyPage(() => import('./MachineManagePage'));
/** 新增考勤机. `deviceNo` is the scanned text as it stands. Anybody can print a code: encode it in addresses. */
export const MachineAddPage: Page<{ deviceNo?: string }> = lazyPage(() => import('./MachineAddPage'));
/** 考勤机设置 */
export const MachineSettingsPage: Page<OfTenant & { machineId?: string }> = lazyPage(
  () => import('./MachineSettingsPage'),
);

/** 指令管理 */
export const CmdManagePage: Page<{ machineId: string }> = lazyPage(
  () => import('./instructions'),
  'CmdManagePage',
);
export interface InstructionListArgs {
  machineId: string;
  /** 1 in progress, 2 completed. */
  executeProgress: 1 | 2;
}
/** 指令管理 */
export const CmdManageListPage: Page<InstructionListArgs> = lazyPage(
  () => import('./instructions'),
  'CmdManageListPage',
);

/** What the pages about members know of their machine. */
export interface MembersArgs extends OfTenant {
  attendanceMachineId: string;
  machineName: string;
  /** "支持人脸识别、NFC识别" */
  supportedFeatures: string;
  /** "已录入人脸或NFC的员工" */
  supportedMemberFeatures: string;
}
/** 成员管理 */
export const MembersManagePage: Page<MembersArgs> = lazyPage(() => import('./members/MembersManagePage'));
/** 新增成员 */
export const MembersAddPage: Page<MembersArgs> = lazyPage(() => import('./members/MembersAddPage'));
/** 选择人员. Going back answers the ticks too. */
export const MembersSelectPage: Page<
  MembersArgs & { chosen?: readonly MachineCandidate[] },
  readonly MachineCandidate[]
> = lazyPage(() => import('./members/MembersSelectPage'));
/** 成员详情 */
export const MembersDetailsPage: Page<OfTenant & { attendanceMachineId: string; employeeFeatureId: string }> =
  lazyPage(() => import('./members/MembersDetailsPage'));

/** 特征管理 */
export const FeatureListPage: Page<OfTenant> = lazyPage(
  () => import('./features/featureList'),
  'FeatureListPage',
);
/** 特征详情 */
export const FeatureDetailsPage: Page<OfTenant & { userId?: string }> = lazyPage(
  () => import('./features/FeatureDetailsPage'),
);
/** 人脸特征 */
export const FeatureFacePage: Page<OfTenant & { userId?: string }> = lazyPage(
  () => import('./features/FeatureFacePage'),
);
/** 拍照. Answers a photo of a face. */
export const TakePhotoPage: Page<{}, File> = lazyPage(() => import('./features/TakePhotoPage'));
/** 帮助文档 */
export const FeaturePdfPage: Page<{ url: string }> = lazyPage(() => import('./features/FeaturePdfPage'));

/** A Modian terminal, by the id of its machine. */
export interface TerminalArgs {
  id: string;
  deviceType?: string | null;
}
/** 激活设备 */
export const ModianActivatePage: Page<{}, 'refresh'> = lazyPage(
  () => import('./terminal/networkForms'),
  'ModianActivatePage',
);
/** 重新配网 */
export const ModianNetworkReconfigPage: Page<TerminalArgs, 'refresh'> = lazyPage(
  () => import('./terminal/networkForms'),
  'ModianNetworkReconfigPage',
);
export interface NetworkCodeArgs {
  url: string;
  title: string;
  hint: string;
  organisation: string;
  networkMode?: string;
}
/** 激活码, 配网码 */
export const ModianActivateQrcodePage: Page<NetworkCodeArgs> = lazyPage(
  () => import('./terminal/ModianActivateQrcodePage'),
);
/** 网络设置 */
export const ModianNetworkSettingsPage: Page<TerminalArgs> = lazyPage(
  () => import('./terminal/settings'),
  'ModianNetworkSettingsPage',
);
/** 人脸识别 */
export const ModianRecognizeSettingsPage: Page<TerminalArgs> = lazyPage(
  () => import('./terminal/settings'),
  'ModianRecognizeSettingsPage',
);
/** 通行设置 */
export const ModianPassageSettingsPage: Page<TerminalArgs> = lazyPage(
  () => import('./terminal/settings'),
  'ModianPassageSettingsPage',
);
/** 语音设置 */
export const ModianAcvoiceSettingsPage: Page<TerminalArgs> = lazyPage(
  () => import('./terminal/settings'),
  'ModianAcvoiceSettingsPage',
);
/** 语音设置 */
export const ModianVoiceSettingsPage: Page<TerminalArgs> = lazyPage(
  () => import('./terminal/voiceConfigs'),
  'ModianVoiceSettingsPage',
);
export interface VoiceConfigArgs {
  id: string;
  edited?: VoiceSegment;
}
/** 语音文件 */
export const ModianVoiceFilePage: Page = lazyPage(
  () => import('./terminal/voiceFiles'),
  'ModianVoiceFilePage',
);
