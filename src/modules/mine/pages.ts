import { lazyPage, type Page } from '#/stack';

/** The last tab of the home shell. */
export const MyPage: Page = lazyPage(() => import('./MyPage'));
/** Slides in from the left of the home shell. */
export const MineMenuDrawer: Page = lazyPage(() => import('./MineMenuDrawer'));

export const MinePage: Page = lazyPage(() => import('./profile/MinePage'));
/** Lets the user cut a picture. It stays open until `save` has succeeded. */
export const AvatarCropPage: Page<{ picture: File; save(cut: File): Promise<unknown> }> = lazyPage(
  () => import('./profile/AvatarCropPage'),
);

export const SettingsNewPage: Page = lazyPage(() => import('./settings/SettingsNewPage'));
export const AgreementPage: Page = lazyPage(() => import('./settings/AgreementPage'));
export const PrivacyPage: Page = lazyPage(() => import('./settings/PrivacyPage'));
export const SystemPermissionsPage: Page = lazyPage(() => import('./settings/SystemPermissionsPage'));
export const ContentRecommendationPage: Page = lazyPage(() => import('./settings/ContentRecommendationPage'));

export const SecurityCenterPage: Page = lazyPage(() => import('./security/SecurityCenterPage'));
export const LoginManagePage: Page = lazyPage(() => import('./security/LoginManagePage'));
/** Answers true if the terminal was signed out. */
export const LoginManageDetailPage: Page<{ id?: string | null; canSignOut?: boolean }, boolean> = lazyPage(
  () => import('./security/LoginManageDetailPage'),
);
export const ColseAccountPage: Page = lazyPage(() => import('./security/ColseAccountPage'));

export const CurrentBusinessCardPage: Page<{ userName?: string; companyName?: string }> = lazyPage(
  () => import('./card/businessCards'),
  'CurrentBusinessCardPage',
);
export const OtherBusinessCardPage: Page = lazyPage(
  () => import('./card/businessCards'),
  'OtherBusinessCardPage',
);
export const RichTextPage: Page<{ title: string; html: string }> = lazyPage(
  () => import('./card/RichTextPage'),
);

/** Where a user who is not certified is sent. After a certification, the session's user has the new state. */
export const CertificationTipsPage: Page = lazyPage(() => import('./certification/CertificationTipsPage'));
export const CertificationPage: Page = lazyPage(() => import('./certification/CertificationPage'));
export const CertificationArtificialPage: Page<{}, 'sent'> = lazyPage(
  () => import('./certification/CertificationArtificialPage'),
);
export const CertificationArtificialReviewPage: Page<{ reviewState?: number }> = lazyPage(
  () => import('./certification/CertificationArtificialReviewPage'),
);
export const CertificationSuccessPage: Page = lazyPage(
  () => import('./certification/CertificationSuccessPage'),
);

export const VersionPage: Page = lazyPage(() => import('./about/VersionPage'));
export const VersionListPage: Page = lazyPage(() => import('./about/VersionListPage'));
export const FeedbackPage: Page<{}, 'sent'> = lazyPage(() => import('./about/FeedbackPage'));
