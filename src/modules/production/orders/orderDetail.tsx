/*
 * Production and rework detail pages take their state fields, report tabs and attachment section
 * from here, so that both kinds look alike.
 */
import type { Attachment } from '#/kit/files/attachments';
import { BusinessAttachmentSection } from '#/kit/files/BusinessAttachmentSection';
import { listTab } from '#/kit/list/ListPage';
import { stateField } from '#/kit/status/states';
import { inspectionsTab } from '#/modules/production/inspections/inspectionLists';
import { orderReportList, processReportList } from '#/modules/production/reports/reportLists';
import type { ListSource } from '#/modules/production/shared/ListSource';
import { mesFiles } from '#/modules/production/shared/mesFiles';

// What the detail pages of production orders and rework orders share.

export const statusFields = [
  stateField('mes', '审核状态', 'approvalStatus'),
  stateField('mes', '工单状态', 'workOrderStatus'),
];

/**
 * Null reads as 否, the same as false, so an unset flag can't be told from one that was turned off.
 */
export const showYesOrNo = (isSo: boolean | null) => (isSo ? '是' : '否');

/**
 * One `source` goes to all three tabs, so they list the reports and inspections of the same
 * origin.
 */
export const reportTabs = (source: ListSource) => [
  listTab(orderReportList, source),
  listTab(processReportList, source),
  inspectionsTab(source),
];

export const OrderFiles = ({ files }: { files: readonly Attachment[] }) => (
  <BusinessAttachmentSection value={files} blobFileType={3} blobConfig={mesFiles} />
);
