import { notBuilt } from '#/modules/pending';
import { lazyPage, type Page } from '#/stack';

export const AgreementPage: Page = lazyPage(() => import('./AgreementPage'));
/** The last tab of the home shell. */
export const MyPage: Page = lazyPage(() => import('./MyPage'));
/** Slides in from the left of the home shell. */
export const MineMenuDrawer: Page = lazyPage(() => import('./MineMenuDrawer'));

export const SettingsNewPage: Page = notBuilt('设置');
export const PrivacyPage: Page = notBuilt('隐私');
export const MinePage: Page = notBuilt('个人信息');
export const SecurityCenterPage: Page = notBuilt('安全中心');
export const SystemPermissionsPage: Page = notBuilt('系统权限');
export const CurrentBusinessCardPage: Page<{ userName: string; companyName: string }> = notBuilt('企业名片');
export const OtherBusinessCardPage: Page = notBuilt('其他企业名片');
export const ColseAccountPage: Page = notBuilt('注销账号');
export const ContentRecommendationPage: Page = notBuilt('内容推荐');
export const VersionPage: Page = notBuilt('关于我们');
export const VersionListPage: Page = notBuilt('历史版本');
export const LoginManagePage: Page = notBuilt('登录终端');
export const LoginManageDetailPage: Page = notBuilt('终端详情');
export const CertificationPage: Page = notBuilt('实名认证');
export const CertificationArtificialPage: Page = notBuilt('人工认证');
export const CertificationArtificialReviewPage: Page = notBuilt('人工认证进度');
export const CertificationSuccessPage: Page = notBuilt('认证结果');
export const CertificationTipsPage: Page = notBuilt('实名认证');
