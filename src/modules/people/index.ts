export * from './pages';
export { ContactsTitleList } from './records/ContactsTitleList';
export type { EmployeeList } from './records/CurrentUserCompanyInfoResponseModel';
export { loadMatchingEmployees } from './requests';
