import type { Coords } from 'leaflet';

interface Colours {
  ground: string;
  park: string;
  road: string;
  /** Colour of the kerbs beside the streets. */
  edge: string;
}

const SIZE = 256;
/** The zoom level at which a block is `BLOCK` pixels wide. */
const ZOOM = 16;
const BLOCK = 44;
/** Height of a block relative to its width. */
const FLATNESS = 0.75;
/**
 * Every fourth street is wider, every sixteenth even wider, and so on. This makes the map look
 * alike at all zoom levels.
 */
const STEP = 4;
const LEVELS = 9;
/** In px. Streets that are closer together are left out. */
const NARROWEST_BLOCK = 28;
const WIDEST_ROAD = 14;
const PARK_SHARE = 0.08;

/** Returns a pseudo-random number from 0 to 1, always the same for the same place. */
function chance(...place: number[]) {
  let hash = 7;
  for (const number of place) {
    hash = Math.imul(hash ^ number, 0x9e3779b1);
    hash ^= hash >>> 15;
  }
  return (hash >>> 8) / 2 ** 24;
}

/** The parallel streets that cross a tile, each with its number and its position in the tile. */
function streetsIn(tile: number, block: number) {
  const start = tile * SIZE;
  const first = Math.floor(start / block) - 1;
  return Array.from({ length: Math.ceil(SIZE / block) + 4 }, (_, index) => {
    const number = first + index;
    // Every fourth street stays in place. The others are shifted, so that block sizes differ.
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
  return levels.filter(({ block }) => block >= NARROWEST_BLOCK);
}

type Level = ReturnType<typeof levelsAt>[number];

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

/** Draws a tile of an invented town, for builds without a map service. */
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
