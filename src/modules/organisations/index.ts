export * from './pages';
export { mayJoin } from './requests';
