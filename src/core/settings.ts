import built from '../../settings.json';

export type EnvironmentName = keyof typeof built.environments;

/** What the build fixes: addresses, ids and keys. The page that the app is served in may say otherwise. */
export const settings: typeof built = {
  ...built,
  ...JSON.parse(globalThis.document?.getElementById('settings')?.textContent || '{}'),
};
