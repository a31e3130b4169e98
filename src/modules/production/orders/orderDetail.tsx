import type { Attachment } from '#/kit/files/attachments';
import { BusinessAttachmentSection } from '#/kit/files/BusinessAttachmentSection';
import { stateField } from '#/kit/status/states';
import type { ListSource } from '#/modules/production/shared/ListSource';
import { mesFiles } from '#/modules/production/shared/mesFiles';

// What the detail pages of production orders and rework orders share.

export const statusFields = [
  stateField('mes', '审核状态', 'approvalStatus'),
  stateField('mes', '工单状态', 'workOrderStatus'),
];

export const showYesOrNo = (isSo: boolean | null) => (isSo ? '是' : '否');

export const reportTabs = (_source: ListSource) =>
  ['工单报工', '工序报工', '检验记录'].map(title => ({ title, content: null }));

export const OrderFiles = ({ files }: { files: readonly Attachment[] }) => (
  <BusinessAttachmentSection value={files} blobFileType={3} blobConfig={mesFiles} />
);
