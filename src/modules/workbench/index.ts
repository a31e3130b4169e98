export { WorkBenchPage } from './pages';
