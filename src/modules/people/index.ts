export * from './pages';
export { ContactsTitleList } from './records/ContactsTitleList';
export type { EmployeeList } from './records/companyTree';
export { loadMatchingEmployees } from './requests';
