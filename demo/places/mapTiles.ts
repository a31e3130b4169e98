const TILE_PX = 256;
/** No block between two streets is shorter than about half of this. */
const BLOCK_PX = 130;
/** Names are written from this zoom on. */
const MIN_LABEL_ZOOM = 11;

interface Label {
  name: string;
  lng: number;
  lat: number;
}

/** One tile of a made-up town, as SVG. The named places lie where they really are; streets and parks don't. */
export function drawTile(zoom: number, x: number, y: number, labels: readonly Label[]) {
  const side = TILE_PX * 2 ** Math.min(zoom, 22);
  const [left, top] = [x * TILE_PX, y * TILE_PX];
  const [columns, rows] = [streets(left, side), streets(top, side)];
  const lines = [
    ...columns.map(({ at, rank }) => ({ rank, path: `M${at} 0V${TILE_PX}` })),
    ...rows.map(({ at, rank }) => ({ rank, path: `M0 ${at}H${TILE_PX}` })),
  ].sort((a, b) => a.rank - b.rank);
  const stroke = (path: string, colour: string, width: number) =>
    `<path d="${path}" stroke="${colour}" stroke-width="${width}"/>`;
  const widthOf = (rank: number) => Math.min(2 + rank * 2.5, 11);
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" width="${TILE_PX}" height="${TILE_PX}">`,
    '<rect width="100%" height="100%" fill="#f3f2ee"/>',
    ...blocks(columns, rows),
    ...lines.map(({ rank, path }) => stroke(path, '#dfdcd3', widthOf(rank) + 2)),
    ...lines.map(({ rank, path }) => stroke(path, rank > 3 ? '#fbe3a4' : '#fff', widthOf(rank))),
    ...(zoom < MIN_LABEL_ZOOM ? [] : labels.map(label => drawLabel(label, side, left, top))),
    '</svg>',
  ].join('');
}

interface Street {
  id: number;
  /** In pixels from the edge of the tile. */
  at: number;
  /** 0 has only just come into sight; it grows as the map comes nearer. */
  rank: number;
}

/**
 * The streets on and near a tile, in their order. Each divides the land between two larger ones,
 * so they stay where they are from tile to tile and from zoom to zoom.
 */
function streets(from: number, side: number): Street[] {
  const found: Street[] = [];
  const divide = (start: number, end: number, id: number) => {
    if (!(end - start >= BLOCK_PX && end >= from - BLOCK_PX && start <= from + TILE_PX + BLOCK_PX)) return;
    const at = start + (end - start) * (0.44 + 0.12 * random(id));
    divide(start, at, id * 2);
    found.push({ id, at: Math.round(at - from), rank: Math.log2((end - start) / BLOCK_PX) });
    divide(at, end, id * 2 + 1);
  };
  divide(0, side, 1);
  return found;
}

/** Some of the land between the streets is a park, a pond or a hall. */
function blocks(columns: Street[], rows: Street[]) {
  return columns.slice(0, -1).flatMap((column, across) =>
    rows.slice(0, -1).map((row, down) => {
      const chance = random(column.id * 31 + row.id);
      if (chance > 0.55) return '';
      const fill = chance < 0.1 ? '#d9ebcf' : chance < 0.15 ? '#cfe3f5' : '#e9e7e1';
      const [width, height] = [columns[across + 1]!.at - column.at, rows[down + 1]!.at - row.at];
      return `<rect x="${column.at + 11}" y="${row.at + 11}" width="${width - 22}" height="${height - 22}" rx="5" fill="${fill}"/>`;
    }),
  );
}

function drawLabel({ name, lng, lat }: Label, side: number, left: number, top: number) {
  const x = Math.round((lng / 360 + 0.5) * side - left);
  const y = Math.round((0.5 - Math.atanh(Math.sin((lat * Math.PI) / 180)) / (2 * Math.PI)) * side - top);
  if (Math.max(Math.abs(x), Math.abs(y)) > 2 * TILE_PX) return '';
  return `<circle cx="${x}" cy="${y}" r="4" fill="#7d8aa5" stroke="#fff" stroke-width="1.5"/>
    <text x="${x}" y="${y + 20}" text-anchor="middle" font-family="sans-serif" font-size="12" fill="#56627a" stroke="#fff" stroke-width="3" paint-order="stroke">${name}</text>`;
}

/** Always the same for the same number, between 0 and 1. */
function random(number: number) {
  const wild = Math.sin(number * 12.9898) * 43758.5453;
  return wild - Math.floor(wild);
}
