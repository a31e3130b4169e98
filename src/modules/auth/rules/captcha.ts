const MAX_LIFE_SECONDS = 120;

/** For how many seconds a picture is shown before the next one is fetched. */
export const captchaLife = (expiresInSeconds: number | null) =>
  expiresInSeconds !== null && expiresInSeconds > 0
    ? Math.min(expiresInSeconds, MAX_LIFE_SECONDS)
    : MAX_LIFE_SECONDS;

/** Makes a data address from a Base64 picture. The text may already have the prefix. */
export const dataAddressOf = (base64: string, type = 'image/png') =>
  `data:${type};base64,${base64.split(',').at(-1)}`;
