export const sampleWork = (milliseconds = 2000) =>
  new Promise<void>(resolve => setTimeout(resolve, milliseconds));

/** A picture that needs no server. */
export const samplePicture = (number: number) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="${300 + number * 100}">
      <rect width="100%" height="100%" fill="hsl(${number * 70} 60% 60%)"/>
      <circle cx="300" cy="200" r="120" fill="white" opacity=".5"/>
      <text x="300" y="225" font-size="80" text-anchor="middle">${number}</text>
    </svg>`,
  )}`;
