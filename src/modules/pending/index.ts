export { NotBuilt } from './NotBuilt';
export { NotBuiltPage } from './NotBuiltPage';
