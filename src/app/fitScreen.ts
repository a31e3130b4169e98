/** No phone that is held upright is wider than this, in CSS pixels. */
const MAX_PHONE_WIDTH_PX = 500;

/**
 * The browser scales the design to the width of a phone. In landscape or on a tablet that would make the letters
 * very large, so there the app is not scaled and is shown in a column.
 */
export function fitScreen() {
  const viewport = document.querySelector('meta[name=viewport]')!;
  const scaled = viewport.getAttribute('content')!;
  function adjust() {
    const sides = [screen.width, screen.height]; // some systems swap these in landscape, others don't
    const isAcross = screen.orientation?.type.startsWith('landscape') ?? Math.abs(window.orientation) === 90;
    const width = isAcross ? Math.max(...sides) : Math.min(...sides);
    const content = width > MAX_PHONE_WIDTH_PX ? scaled.replace(/width=\d+/, 'width=device-width') : scaled;
    if (content !== viewport.getAttribute('content')) viewport.setAttribute('content', content);
  }
  adjust();
  if (screen.orientation) screen.orientation.addEventListener('change', adjust);
  else addEventListener('orientationchange', adjust); // Safari before 16.4
  addEventListener('resize', adjust); // unfolding a phone changes its width, but not its orientation
}
