import type { Page } from '../../stack';

export const SplashPage: Page = () => null;
