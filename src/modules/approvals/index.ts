export { approvalDetailsAction, startApprovalAction } from './approvalActions';
export { chooseApprovalForm, openApprovalDetails, openApprovalForm } from './openApprovalForm';
export * from './pages';
