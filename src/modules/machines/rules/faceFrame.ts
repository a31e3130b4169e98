/** The largest photo of a face. Its shape is that of the camera's preview. */
const WIDTH_PX = 600;
const HEIGHT_PX = 800;

/** The middle part of a camera picture that the preview shows, and the size it is scaled down to. */
export function faceFrame(picture: { width: number; height: number }) {
  const scale = Math.min(picture.width / WIDTH_PX, picture.height / HEIGHT_PX);
  const sized = (factor: number) => ({
    width: Math.round(WIDTH_PX * factor),
    height: Math.round(HEIGHT_PX * factor),
  });
  const { width, height } = sized(scale);
  return {
    part: { left: (picture.width - width) / 2, top: (picture.height - height) / 2, width, height },
    size: sized(Math.min(scale, 1)),
  };
}
