import { notBuilt } from '#/modules/pending';
import type { Page } from '#/stack';

export const AttendanceSettingsPage: Page = notBuilt('考勤设置');
export const MachineManagePage: Page = notBuilt('考勤机管理');
export const MachineAddPage: Page = notBuilt('添加考勤机');
export const MachineSettingsPage: Page = notBuilt('考勤机设置');
export const MembersManagePage: Page = notBuilt('人员管理');
export const MembersAddPage: Page = notBuilt('添加人员');
export const MembersDetailsPage: Page = notBuilt('人员详情');
export const MembersSelectPage: Page = notBuilt('选择人员');
export const FeatureDetailsPage: Page = notBuilt('特征详情');
export const FeatureFacePage: Page = notBuilt('人脸特征');
export const CmdManagePage: Page = notBuilt('指令管理');
export const CmdManageListPage: Page = notBuilt('指令列表');
