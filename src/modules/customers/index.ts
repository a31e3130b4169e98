export * from './pages';
export type { CustomerItem } from './records/CustomerItem';
