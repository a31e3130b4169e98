/** Wider than any phone that is held upright, in the browser's own pixels. */
const WIDE = 500;

/**
 * The browser scales the design to the width of a phone. Across, or on a tablet, that would leave a few rows
 * of giant letters: there the app stands in a column, as on a desk.
 */
export function fitScreen() {
  const viewport = document.querySelector('meta[name=viewport]')!;
  const scaled = viewport.getAttribute('content')!;
  function adjust() {
    const sides = [screen.width, screen.height]; // which of them is which differs between systems
    const isAcross = screen.orientation.type.startsWith('landscape');
    const width = isAcross ? Math.max(...sides) : Math.min(...sides);
    viewport.setAttribute(
      'content',
      width > WIDE ? scaled.replace(/width=\d+/, 'width=device-width') : scaled,
    );
  }
  adjust();
  screen.orientation.addEventListener('change', adjust);
}
