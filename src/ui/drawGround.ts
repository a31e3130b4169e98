import type { MapSight } from './MapView';
import { type Spot, toWorld, worldSide } from './mapSight';

const colours = {
  ground: '#f3f1ec',
  park: '#dcebd0',
  kerb: '#dedad0',
  street: '#ffffff',
  main: '#fbe3a4',
};

/** Draws the ground beneath the markers, and a circle on it. Spots are counted from the middle. */
export function drawGround(
  canvas: HTMLCanvasElement,
  { width, height }: { width: number; height: number },
  sight: MapSight,
  circle?: Spot & { radius: number },
) {
  const sharpness = devicePixelRatio;
  canvas.width = width * sharpness;
  canvas.height = height * sharpness;
  const pen = canvas.getContext('2d')!;
  pen.scale(sharpness, sharpness);
  pen.fillStyle = colours.ground;
  pen.fillRect(0, 0, width, height);

  const side = worldSide(sight.zoom);
  const middle = toWorld(sight.center, sight.zoom);
  const columns = streets(middle.x - width / 2, width, side);
  const rows = streets(middle.y - height / 2, height, side);
  drawParks(pen, columns, rows);
  drawStreets(pen, [
    ...columns.map(({ at, rank }) => ({ rank, from: [at, 0] as const, to: [at, height] as const })),
    ...rows.map(({ at, rank }) => ({ rank, from: [0, at] as const, to: [width, at] as const })),
  ]);

  if (circle) {
    pen.beginPath();
    pen.arc(width / 2 + circle.x, height / 2 + circle.y, circle.radius, 0, 2 * Math.PI);
    pen.fillStyle = 'rgb(73 119 252 / 12%)';
    pen.strokeStyle = 'rgb(73 119 252 / 50%)';
    pen.lineWidth = 1;
    pen.fill();
    pen.stroke();
  }
}

interface Street {
  id: number;
  /** In pixels from the edge of the screen. */
  at: number;
  /** 0 has only just come into sight; it grows as the map comes nearer. */
  rank: number;
}

/** No block is shorter than half of this. */
const BLOCK = 160;

/**
 * The streets across a stretch of the world, in their order. Each divides the land between two larger ones,
 * down to the size of a block, so they stay where they are while the map is moved and zoomed.
 */
function streets(from: number, length: number, side: number): Street[] {
  const found: Street[] = [];
  const divide = (start: number, end: number, id: number) => {
    if (end - start < BLOCK || end < from - BLOCK || start > from + length + BLOCK) return;
    const at = start + (end - start) * (0.44 + 0.12 * random(id));
    divide(start, at, id * 2);
    found.push({ id, at: at - from, rank: Math.log2((end - start) / BLOCK) });
    divide(at, end, id * 2 + 1);
  };
  divide(0, side, 1);
  return found;
}

/** Some of the land between the streets is a park. */
function drawParks(pen: CanvasRenderingContext2D, columns: Street[], rows: Street[]) {
  for (const [index, column] of columns.slice(0, -1).entries()) {
    for (const [place, row] of rows.slice(0, -1).entries()) {
      if (random(column.id * 31 + row.id) > 0.08) continue;
      pen.fillStyle = colours.park;
      pen.fillRect(column.at, row.at, columns[index + 1]!.at - column.at, rows[place + 1]!.at - row.at);
    }
  }
}

interface Line {
  rank: number;
  from: readonly [number, number];
  to: readonly [number, number];
}

function drawStreets(pen: CanvasRenderingContext2D, lines: Line[]) {
  lines.sort((a, b) => a.rank - b.rank);
  for (const kerb of [2, 0]) {
    for (const { rank, from, to } of lines) {
      pen.strokeStyle = kerb ? colours.kerb : rank > 3 ? colours.main : colours.street;
      pen.lineWidth = Math.min(rank * 3, 12) + kerb;
      pen.beginPath();
      pen.moveTo(...from);
      pen.lineTo(...to);
      pen.stroke();
    }
  }
}

/** Always the same for the same number, between 0 and 1. */
function random(number: number) {
  const wild = Math.sin(number * 12.9898) * 43758.5453;
  return wild - Math.floor(wild);
}
