export * from './pages';
export { ContactsTitleList } from './records/ContactsTitleList';
