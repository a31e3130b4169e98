const LONGEST = 120;

/** For how many seconds a picture is shown before the next one is fetched. */
export const captchaLife = (expiresInSeconds: number | null) =>
  expiresInSeconds !== null && expiresInSeconds > 0 ? Math.min(expiresInSeconds, LONGEST) : LONGEST;

/** The address of a picture that came as Base64, with or without the head of a data address. */
export const dataAddressOf = (base64: string, type = 'image/png') =>
  `data:${type};base64,${base64.split(',').at(-1)}`;
