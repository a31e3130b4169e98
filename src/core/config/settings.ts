import built from '../../../settings.json';

export type EnvironmentName = keyof typeof built.environments;

/** The addresses, ids and keys that are set at build time. The HTML page that serves the app can override them. */
export const settings: typeof built = {
  ...built,
  ...JSON.parse(globalThis.document?.getElementById('settings')?.textContent || '{}'),
};
