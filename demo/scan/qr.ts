import qrcode from 'qrcode-generator';

/** The squares of a QR code, row by row: true is dark. */
export function qrSquares(text: string): boolean[][] {
  const code = qrcode(0, 'M'); // as large as the text needs
  code.addData(String.fromCharCode(...new TextEncoder().encode(text)));
  code.make();
  const places = Array.from({ length: code.getModuleCount() }, (_, place) => place);
  return places.map(row => places.map(column => code.isDark(row, column)));
}

/** A QR code as an SVG element, with the white border that readers need. */
export function qrPicture(text: string): string {
  const squares = qrSquares(text);
  const dark = squares.flatMap((row, y) => row.flatMap((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : [])));
  const side = squares.length + 8;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-4 -4 ${side} ${side}" shape-rendering="crispEdges"><path fill="#fff" d="M-4-4h${side}v${side}h-${side}z"/><path d="${dark.join('')}"/></svg>`;
}
