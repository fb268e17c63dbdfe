import type { Coords } from 'leaflet';

interface Colours {
  ground: string;
  park: string;
  road: string;
  /** The kerbs. */
  edge: string;
}

const SIZE = 256;
/** The zoom at which a block is as wide as `BLOCK`. */
const ZOOM = 16;
const BLOCK = 44;
/** Blocks are this much lower than they are wide. */
const FLATNESS = 0.75;
/** Every so many streets a wider one, and so on: so the town looks alike at every zoom. */
const STEP = 4;
const LEVELS = 9;
const NARROWEST = 28;
const WIDEST_ROAD = 14;
const PARK_SHARE = 0.08;

/** The same number between 0 and 1 for the same place. */
function chance(...place: number[]) {
  let hash = 7;
  for (const number of place) {
    hash = Math.imul(hash ^ number, 0x9e3779b1);
    hash ^= hash >>> 15;
  }
  return (hash >>> 8) / 2 ** 24;
}

/** The streets of one direction that a tile meets: their numbers, and where they lie in it. */
function streetsIn(tile: number, block: number) {
  const start = tile * SIZE;
  const first = Math.floor(start / block) - 1;
  return Array.from({ length: Math.ceil(SIZE / block) + 4 }, (_, index) => {
    const number = first + index;
    // Wide streets are straight for all levels; between them no two blocks are alike.
    const shift = number % STEP === 0 ? 0 : (chance(number) - 0.5) * 0.5;
    return { number, at: (number + shift) * block - start };
  });
}

function levelsAt({ x, y, z }: Coords) {
  const levels = Array.from({ length: LEVELS }, (_, level) => {
    const block = BLOCK * STEP ** level * 2 ** (z - ZOOM);
    const width = Math.min(WIDEST_ROAD, 2 + block * 0.06 + level);
    return { block, width, columns: streetsIn(x, block), rows: streetsIn(y, block * FLATNESS) };
  });
  return levels.filter(({ block }) => block >= NARROWEST);
}

type Level = ReturnType<typeof levelsAt>[number];

/** Some of the blocks between the streets. */
function drawParks(pen: CanvasRenderingContext2D, { columns, rows }: Level) {
  columns.slice(1).forEach((right, column) => {
    const left = columns[column]!;
    rows.slice(1).forEach((bottom, row) => {
      const top = rows[row]!;
      if (chance(left.number, top.number) > PARK_SHARE) return;
      pen.fillRect(left.at, top.at, right.at - left.at, bottom.at - top.at);
    });
  });
}

function drawStreets(pen: CanvasRenderingContext2D, levels: Level[], margin: number) {
  for (const { width, columns, rows } of levels) {
    const whole = width + 2 * margin;
    for (const { at } of columns) pen.fillRect(at - whole / 2, 0, whole, SIZE);
    for (const { at } of rows) pen.fillRect(0, at - whole / 2, SIZE, whole);
  }
}

/** A piece of a town that nobody lives in: streets and parks where there is no map service. */
export function drawTownTile(coords: Coords, colours: Colours) {
  const tile = document.createElement('canvas');
  const density = window.devicePixelRatio || 1;
  tile.width = tile.height = SIZE * density;
  const pen = tile.getContext('2d');
  if (!pen) return tile;
  pen.scale(density, density);
  pen.fillStyle = colours.ground;
  pen.fillRect(0, 0, SIZE, SIZE);

  const levels = levelsAt(coords);
  pen.fillStyle = colours.park;
  if (levels[0]) drawParks(pen, levels[0]);
  pen.fillStyle = colours.edge;
  drawStreets(pen, levels, 1);
  pen.fillStyle = colours.road;
  drawStreets(pen, levels, 0);
  return tile;
}
