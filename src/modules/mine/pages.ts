import { lazyPage, type Page } from '#/stack';

/** 我的. The last tab of the home shell. */
export const MyPage: Page = lazyPage(() => import('./MyPage'));
/** 我的. Slides in from the left of the home shell. */
export const MineMenuDrawer: Page = lazyPage(() => import('./MineMenuDrawer'));

/** 个人信息 */
export const MinePage: Page = lazyPage(() => import('./profile/MinePage'));
/** 头像裁剪. Lets the user cut a picture. It stays open until `save` has succeeded. */
export const AvatarCropPage: Page<{ picture: File; save(cut: File): Promise<unknown> }> = lazyPage(
  () => import('./profile/AvatarCropPage'),
);

/** 设置 */
export const SettingsNewPage: Page = lazyPage(() => import('./settings/SettingsNewPage'));
/** 协议与政策 */
export const AgreementPage: Page = lazyPage(() => import('./settings/AgreementPage'));
/** 隐私 */
export const PrivacyPage: Page = lazyPage(() => import('./settings/PrivacyPage'));
/** 系统权限 */
export const SystemPermissionsPage: Page = lazyPage(() => import('./settings/SystemPermissionsPage'));
/** 内容推荐管理 */
export const ContentRecommendationPage: Page = lazyPage(() => import('./settings/ContentRecommendationPage'));

/** 安全中心 */
export const SecurityCenterPage: Page = lazyPage(() => import('./security/SecurityCenterPage'));
/** 登录终端管理 */
export const LoginManagePage: Page = lazyPage(() => import('./security/LoginManagePage'));
/** 终端详情. Answers true if the terminal was signed out. */
export const LoginManageDetailPage: Page<{ id?: string | null; canSignOut?: boolean }, boolean> = lazyPage(
  () => import('./security/LoginManageDetailPage'),
);
/** 注销账号 */
export const ColseAccountPage: Page = lazyPage(() => import('./security/ColseAccountPage'));

/** 企业名片 */
export const CurrentBusinessCardPage: Page<{ userName?: string; companyName?: string }> = lazyPage(
  () => import('./card/businessCards'),
  'CurrentBusinessCardPage',
);
/** 企业名片 */
export const OtherBusinessCardPage: Page = lazyPage(
  () => import('./card/businessCards'),
  'OtherBusinessCardPage',
);
/** 协议正文 */
export const RichTextPage: Page<{ title: string; html: string }> = lazyPage(
  () => import('./card/RichTextPage'),
);

/** 实名认证. Where a user who is not certified is sent. After a certification, the session's user has the new state. */
export const CertificationTipsPage: Page = lazyPage(() => import('./certification/CertificationTipsPage'));
/** 实名认证 */
export const CertificationPage: Page<{}, 'refresh'> = lazyPage(
  () => import('./certification/CertificationPage'),
);
/** 申请人工审核 */
export const CertificationArtificialPage: Page<{}, 'sent'> = lazyPage(
  () => import('./certification/CertificationArtificialPage'),
);
/** 实名认证 */
export const CertificationArtificialReviewPage: Page<{ reviewState?: number }> = lazyPage(
  () => import('./certification/CertificationArtificialReviewPage'),
);
/** 实名认证 */
export const CertificationSuccessPage: Page = lazyPage(
  () => import('./certification/CertificationSuccessPage'),
);

/** 关于我们 */
export const VersionPage: Page = lazyPage(() => import('./about/VersionPage'));
/** 版本历史 */
export const VersionListPage: Page = lazyPage(() => import('./about/VersionListPage'));
/** 意见反馈 */
export const FeedbackPage: Page<{}, 'sent'> = lazyPage(() => import('./about/FeedbackPage'));
