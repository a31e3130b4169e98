import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';

export const AttendanceSettingsPage: Page<{ tenantId: string }> = notBuilt('考勤设置');
export const MachineManagePage: Page<{ tenantId: string }> = notBuilt('考勤机管理');
/** `deviceNo` is the scanned text as it stands. Anybody can print a code: encode it in addresses. */
export const MachineAddPage: Page<{ deviceNo: string }> = notBuilt('添加考勤机');
export const MachineSettingsPage: Page<{ machineId: string; tenantId: string }> = notBuilt('考勤机设置');
export const MembersManagePage: Page = notBuilt('人员管理');
export const MembersAddPage: Page = notBuilt('添加人员');
export const MembersDetailsPage: Page = notBuilt('人员详情');
export const MembersSelectPage: Page = notBuilt('选择人员');
export const FeatureListPage: Page<{ tenantId: string }> = notBuilt('特征管理');
export const FeatureDetailsPage: Page<{ userId: string; tenantId: string }> = notBuilt('特征详情');
export const FeatureFacePage: Page = notBuilt('人脸特征');
export const CmdManagePage: Page = notBuilt('指令管理');
export const CmdManageListPage: Page = notBuilt('指令列表');
