export { AgreementPage, MineMenuDrawer, MyPage } from './pages';
