import { lazyPage, type Page } from '#/stack';
import type { MachineInstruction } from './records/AttendanceMachineInstructionResponseModel';
import type { MachineCandidate } from './records/EmployeeFeatureChooseEmployeeResponseModel';
import type { VoiceFile, VoiceSegment } from './rules/voices';

/** `tenantId` is only handed on, for the addresses of pictures. */
export interface OfTenant {
  tenantId?: string;
}

export const AttendanceSettingsPage: Page<OfTenant> = lazyPage(() => import('./AttendanceSettingsPage'));
export const MachineManagePage: Page<OfTenant> = lazyPage(() => import('./MachineManagePage'));
/** `deviceNo` is the scanned text as it stands. Anybody can print a code: encode it in addresses. */
export const MachineAddPage: Page<{ deviceNo?: string }> = lazyPage(() => import('./MachineAddPage'));
export const MachineSettingsPage: Page<OfTenant & { machineId?: string }> = lazyPage(
  () => import('./MachineSettingsPage'),
);

export const CmdManagePage: Page<{ machineId: string }> = lazyPage(
  () => import('./instructions'),
  'CmdManagePage',
);
export interface InstructionListArgs {
  machineId: string;
  /** 1 in progress, 2 completed. */
  executeProgress: 1 | 2;
}
export const CmdManageListPage: Page<InstructionListArgs> = lazyPage(
  () => import('./instructions'),
  'CmdManageListPage',
);
export const CmdDetailsPage: Page<{ instruction: MachineInstruction }> = lazyPage(
  () => import('./instructions'),
  'CmdDetailsPage',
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
export const MembersManagePage: Page<MembersArgs> = lazyPage(() => import('./members/MembersManagePage'));
export const MembersAddPage: Page<MembersArgs> = lazyPage(() => import('./members/MembersAddPage'));
/** Going back answers the ticks too. */
export const MembersSelectPage: Page<
  MembersArgs & { chosen?: readonly MachineCandidate[] },
  readonly MachineCandidate[]
> = lazyPage(() => import('./members/MembersSelectPage'));
export const MembersDetailsPage: Page<OfTenant & { attendanceMachineId: string; employeeFeatureId: string }> =
  lazyPage(() => import('./members/MembersDetailsPage'));

export const FeatureListPage: Page<OfTenant> = lazyPage(
  () => import('./features/featureList'),
  'FeatureListPage',
);
export const FeatureFilterPage: Page = lazyPage(() => import('./features/featureList'), 'FeatureFilterPage');
export const FeatureDetailsPage: Page<OfTenant & { userId?: string }> = lazyPage(
  () => import('./features/FeatureDetailsPage'),
);
export const FeatureFacePage: Page<OfTenant & { userId?: string }> = lazyPage(
  () => import('./features/FeatureFacePage'),
);
/** Answers a photo of a face. */
export const TakePhotoPage: Page<{}, File> = lazyPage(() => import('./features/TakePhotoPage'));
export const FeaturePdfPage: Page<{ url: string }> = lazyPage(() => import('./features/FeaturePdfPage'));

/** A Modian terminal, by the id of its machine. */
export interface TerminalArgs {
  id: string;
  deviceType?: string | null;
}
export const ModianActivatePage: Page = lazyPage(
  () => import('./terminal/networkForms'),
  'ModianActivatePage',
);
export const ModianNetworkReconfigPage: Page<TerminalArgs> = lazyPage(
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
export const ModianActivateQrcodePage: Page<NetworkCodeArgs> = lazyPage(
  () => import('./terminal/ModianActivateQrcodePage'),
);
export const ModianNetworkSettingsPage: Page<TerminalArgs> = lazyPage(
  () => import('./terminal/settings'),
  'ModianNetworkSettingsPage',
);
export const ModianRecognizeSettingsPage: Page<TerminalArgs> = lazyPage(
  () => import('./terminal/settings'),
  'ModianRecognizeSettingsPage',
);
export const ModianPassageSettingsPage: Page<TerminalArgs> = lazyPage(
  () => import('./terminal/settings'),
  'ModianPassageSettingsPage',
);
export const ModianAcvoiceSettingsPage: Page<TerminalArgs> = lazyPage(
  () => import('./terminal/settings'),
  'ModianAcvoiceSettingsPage',
);
export const ModianVoiceSettingsPage: Page<TerminalArgs> = lazyPage(
  () => import('./terminal/voiceConfigs'),
  'ModianVoiceSettingsPage',
);
export interface VoiceConfigArgs {
  id: string;
  /** The configurations that the terminal keeps. One that is not among them is gone after saving. */
  others: readonly VoiceSegment[];
  edited?: VoiceSegment;
}
export const ModianVoiceConfigEditPage: Page<VoiceConfigArgs, true> = lazyPage(
  () => import('./terminal/voiceConfigs'),
  'ModianVoiceConfigEditPage',
);
export const ModianVoiceFilePage: Page = lazyPage(
  () => import('./terminal/voiceFiles'),
  'ModianVoiceFilePage',
);
export const ModianVoiceFileCreatePage: Page<{ file?: VoiceFile }, true> = lazyPage(
  () => import('./terminal/voiceFiles'),
  'ModianVoiceFileCreatePage',
);
