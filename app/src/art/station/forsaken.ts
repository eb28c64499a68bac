// A building of the wide strip as the robot finds it: nobody has lived or sold anything here for years. Its fronts are boarded up, its
// lanterns torn, the roof has fallen in somewhere, and green pours over one end of it.
import { hash, hash2 } from '../kit';
import { P, R } from '../pixels';
import { season as seasonPalette } from '../sky';
import { type Ctx, type PixelData, Surface } from '../surface';
import { turnLeaves, weedsIn } from './leaves';
import type { Lights } from './lights';
import { BLOSSOM, VINE } from './palettes';
import { snowOn } from './snow';

const int = Math.floor;

export interface Forsaken {
  id: string;
  /** Which bay of a canopy, which look of a house. */
  variant: number;
  season: string;
  seed: number;
  /** The column of its left wall. */
  margin: number;
  lights: Lights;
}

/** The first painted row of every column, −1 for an empty one. */
export function columnTops({ px, width, height }: Surface): Int16Array {
  const tops = new Int16Array(width).fill(-1);
  for (let x = 0; x < width; x++) {
    for (let y = 0; y < height && tops[x] < 0; y++) if (px[y * width + x] >>> 24) tops[x] = y;
  }
  return tops;
}

/** Colours that have faded, with hardly any grain. */
function bleached({ data, width, height }: PixelData, seed: number): void {
  const f = 0.4;
  const bright = 0.88;
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const i = 4 * (y * width + x);
      if (!data[i + 3]) continue;
      const grey = 0.3 * data[i] + 0.55 * data[i + 1] + 0.15 * data[i + 2];
      const n = 5 * (hash2((x >> 2) + seed, y >> 1) - 0.5);
      data[i] = (data[i] * (1 - f) + (0.92 * grey + 12) * f) * bright + n;
      data[i + 1] = (data[i + 1] * (1 - f) + (0.92 * grey + 8) * f) * bright + n;
      data[i + 2] = (data[i + 2] * (1 - f) + 0.84 * grey * f) * bright + n;
    }
  }
}

/** Left edge from the wall, top above the ground, width and height. */
type Front = readonly [left: number, up: number, w: number, h: number];
/** Doors and open shops. */
const FRONTS: Readonly<Record<string, readonly Front[] | undefined>> = {
  ticket_office: [[34, 18, 20, 16]],
  waiting_room: [[12, 20, 26, 18]],
  tea_house: [[17, 17, 16, 15]],
  ramen_stand: [[2, 26, 30, 11]],
  bathhouse: [[21, 20, 14, 18]],
  workshop: [
    [4, 13, 10, 12],
    [30, 18, 14, 17],
  ],
  market: [
    [1, 23, 18, 14],
    [23, 23, 18, 14],
    [45, 23, 18, 14],
  ],
};
const HOUSE_DOOR: Front = [4, 12, 11, 10];
/** On the upper floor, where washing would hang. */
const HOUSE_BALCONY: Front = [28, 28, 14, 8];
/** Among the ticket office's windows the one with a grille, which needs no boards. */
export const GRILLE = 2;

const WALL = { gap: '#2c2428', deep: '#1c181e', board: '#8e7458', light: '#b09674', joint: '#5c4838', nail: '#3a2c26' };

/** A plank nailed across, higher at one end. */
function plank(x: Ctx, X: number, y: number, w: number, slope: number): void {
  for (let c = 0; c < w; c++) {
    const at = y + Math.round((c / Math.max(1, w - 1) - 0.5) * slope);
    R(x, X + c, at, 1, 2, WALL.board);
    P(x, X + c, at, WALL.light);
  }
  for (const c of [1, w - 2]) P(x, X + c, y + Math.round((c / w - 0.5) * slope) + 1, WALL.nail);
}

/** Dark behind planks. */
export function boardedWindow(x: Ctx, [X, Y, w, h]: readonly number[], seed: number): void {
  R(x, X, Y, w, h, WALL.gap);
  R(x, X, Y, w, 1, WALL.deep);
  const slope = hash(seed + X) < 0.5 ? 2 : -2;
  plank(x, X - 1, Y + 1, w + 2, slope);
  if (h > 8) plank(x, X - 1, Y + h - 3, w + 2, -slope);
}

/** Shutters from side to side, of which one board is gone, under a plank. */
function shutFront(x: Ctx, X: number, Y: number, w: number, h: number, seed: number): void {
  R(x, X, Y, w, h, WALL.gap);
  const gone = 1 + int(hash(seed + X) * Math.max(1, w / 4 - 2));
  for (let c = 0, i = 0; c < w; c += 4, i++) {
    const wide = Math.min(3, w - c);
    const top = Y + 1 + int(2 * hash(1.7 * i + seed));
    if (i === gone) continue;
    R(x, X + c, top, wide, Y + h - top, i % 3 ? '#75604c' : '#826c56');
    R(x, X + c, top, 1, Y + h - top, '#927a62');
  }
  plank(x, X - 1, Y + int(0.35 * h), w + 2, h > 12 ? 4 : 2);
  if (h > 15) plank(x, X - 1, Y + int(0.7 * h), w + 2, -3);
}

function frontsOf({ id, variant }: Forsaken): readonly Front[] {
  if (!id.startsWith('house')) return FRONTS[id] ?? [];
  return variant % 2 ? [HOUSE_DOOR] : [HOUSE_DOOR, HOUSE_BALCONY];
}

/** Of a paper lantern only its ribs are left, and a rag of paper. */
function tornLantern(x: Ctx, X: number, Y: number): void {
  x.clearRect(X, Y + 4, 5, 3);
  R(x, X, Y + 1, 5, 3, '#5a4c44');
  R(x, X, Y + 1, 3, 2, '#a4957e');
  R(x, X + 1, Y + 4, 1, 2, '#8a7c6a');
  P(x, X + 4, Y + 4, '#5a4c44');
}

/** Where the spirits still light one: beside the station's name. */
const isKept = ({ id, variant }: Forsaken, i: number): boolean => id === 'roof' && variant === 0 && i === 0;

/** What shines on a forsaken building. */
export function spiritLights(o: Forsaken): Lights {
  const { lights } = o.lights;
  const kept = o.id === 'shrine' ? lights : lights.filter(({ 4: kind }) => kind).filter((_, i) => isKept(o, i));
  const paper = (colour: string) => (o.id === 'shrine' ? colour : '#ffd890');
  return { lights: kept.map(([x, y, r, colour]) => [x, y, r, paper(colour), 'lantern']), wins: [], smoke: null };
}

function lanterns(x: Ctx, o: Forsaken): void {
  if (o.id === 'shrine') return;
  o.lights.lights
    .filter(({ 4: kind }) => kind === 'lantern')
    .forEach(([lx, ly], i) => {
      const [X, Y] = [lx - 2, ly - 3];
      if (!isKept(o, i)) tornLantern(x, X, Y);
      else {
        R(x, X, Y + 1, 5, 5, '#f4e2b4');
        R(x, X + 4, Y + 1, 1, 5, '#c8ac7c');
        R(x, X, Y + 3, 5, 1, '#c89a5a');
      }
    });
}

/** The sign under the canopy hangs from its left rod alone. */
function crookedSign(picture: Surface, X: number, G: number): void {
  const [left, top, w, h] = [X + 17, G - 31, 30, 16];
  const sign = new Surface(w, h);
  sign.getContext().drawImage(picture, left, top, w, h, 0, 0, w, h);
  const x = picture.getContext();
  x.clearRect(left, top, w, h);
  for (let c = 0; c < w; c++) x.drawImage(sign, c, 0, 1, h, left + c, top + Math.round(0.2 * c), 1, h);
}

/** Its glass is broken, and the post may have given way above its middle. */
function deadLamp(picture: Surface, G: number, bent: number): void {
  const bend = G - 15;
  const { width } = picture;
  const upper = new Surface(width, bend);
  upper.getContext().drawImage(picture, 0, 0, width, bend, 0, 0, width, bend);
  const x = upper.getContext();
  R(x, 10, G - 34, 6, 5, '#5a6674');
  R(x, 10, G - 32, 2, 3, '#c8d0d0');
  R(x, 14, G - 30, 2, 1, '#c8d0d0');
  const to = picture.getContext();
  to.clearRect(0, 0, width, bend);
  for (let y = 0; y < bend; y++) to.drawImage(upper, 0, y, width, 1, Math.round(bent * (bend - y)), y, width, 1);
}

/** How far a creeper hangs down in a column of its mass. */
const reach = (X: number, x0: number, r: number, deep: number): number => {
  const aside = Math.abs(X - x0) / (r + 1);
  return Math.round(deep * (1 - aside ** 3) * (0.8 + 0.17 * Math.sin(0.55 * X + x0) + 0.1 * hash(0.9 * (X >> 1) + x0)));
};

/** The rows below a column's top that can hold leaves: what is painted there or right beside it. */
function heldRows({ px, width, height }: Surface, X: number, top: number): number {
  let rows = 0;
  for (let i = (top + rows) * width + X; top + rows < height; i += width, rows++) {
    if (!((px[i - 1] | px[i] | px[i + 1]) >>> 24)) break;
  }
  return rows;
}

/** In winter only some of its stems can be seen, each as one line. */
const STEMS = 6;

function bareStem(x: Ctx, X: number, top: number, rows: number): void {
  for (let row = 0; row < rows; row++) P(x, X + Math.round(Math.sin(0.45 * row + X)), top + row, VINE[row < 2 ? 1 : 0]);
}

/** A spray that hangs in front of the leaves: wisteria in long clusters, other blossoms round. */
function spray(x: Ctx, X: number, y: number, [shade, light]: readonly [string, string], long: boolean): void {
  R(x, X, y, 3, 2, light);
  R(x, X + 2, y + 1, 1, 1, shade);
  if (!long) return;
  R(x, X, y + 2, 3, 1, shade);
  R(x, X + 1, y + 3, 1, 2, shade);
}

/** How far leaves hang down from what holds them. */
const CURTAIN = 9;

/** One thick mass of leaves over roof and wall, its tongues in light above and dark below; in winter its bare stems. */
export function creeper(
  picture: Surface,
  tops: Int16Array,
  x0: number,
  r: number,
  deep: number,
  { season }: Pick<Forsaken, 'season'>,
  curtain = CURTAIN,
): void {
  const { width, height } = picture;
  const x = picture.getContext();
  const [from, to] = [Math.max(1, x0 - r), Math.min(width - 2, x0 + r)];
  const long = new Int16Array(width);
  for (let X = from; X <= to; X++) {
    if (tops[X] < 0) continue;
    long[X] = Math.min(height - tops[X], reach(X, x0, r, deep), heldRows(picture, X, tops[X]) + curtain);
  }
  for (let X = from; X <= to; X++) {
    const [top, rows] = [tops[X], long[X]];
    if (top < 0) continue;
    if (season === 'winter') {
      if ((X - x0) % STEMS === 0) bareStem(x, X, top, rows);
      continue;
    }
    const tongue = 0.2 * Math.sin(0.55 * X + x0 + 0.9) - (0.22 * (X - x0)) / r;
    for (let row = hash(1.3 * (X >> 2) + x0) < 0.5 ? -1 : 0; row < rows; row++) {
      const leaf = hash2((X + (row >> 1)) >> 1, (row >> 1) + x0);
      const light = 0.92 - row / Math.max(6, rows) + tongue + 0.32 * (leaf - 0.5);
      P(x, X, top + row, VINE[row === rows - 1 ? 0 : light > 0.78 ? 3 : light > 0.3 ? 2 : light > -0.05 ? 1 : 0]);
    }
  }
  const blossom = BLOSSOM[season];
  if (!blossom) return;
  for (let i = 0, n = int(r / 3); i < n; i++) {
    const X = x0 - r + 2 + int(((i + 0.2 + 0.6 * hash(3.1 * i + x0)) * (2 * r - 6)) / n);
    if (X < 1 || (tops[X + 1] ?? -1) < 0 || long[X + 1] < 7) continue;
    spray(x, X, tops[X + 1] + 1 + int(hash(1.7 * i + x0) * (long[X + 1] - 6)), blossom, season === 'spring');
  }
}

/** Cushions of it on the upper edges. */
function moss(x: Ctx, tops: Int16Array, seed: number): void {
  tops.forEach((top, X) => {
    const cushion = hash(0.7 * int(X / 9) + seed);
    if (top < 0 || cushion > 0.55) return;
    const at = X % 9;
    R(x, X, top, 1, at > 0 && at < 8 && cushion < 0.3 ? 2 : 1, VINE[at < 4 ? 2 : 1]);
  });
}

/** Columns of a clump of grass. */
const CLUMP = 8;

/** One blade's height in a clump that is highest in its middle. */
export const bladeIn = (X: number, high: number): number =>
  Math.max(1, Math.round(high * (1 - Math.abs(((X % CLUMP) + 0.5) / CLUMP - 0.5) * 1.3) - 1.4 * (X % 2)));

/** Which clump a column belongs to. */
export const clumpOf = (X: number): number => int(X / CLUMP);

/** Grass as high as a sill, in clumps; in winter little of it looks out of the snow. It grows in row `h` − 1. */
function grass(x: Ctx, tops: Int16Array, h: number, { season, seed }: Forsaken): void {
  const blades = weedsIn(season);
  const flower = BLOSSOM[season]?.[1];
  tops.forEach((top, X) => {
    const clump = hash(0.6 * clumpOf(X) + seed);
    if (top < 0 || clump < (season === 'winter' ? 0.6 : 0.3)) return;
    const high = bladeIn(X, 3 + 5 * clump);
    R(x, X, h - high, 1, high, blades[1]);
    R(x, X, h - high, 1, high >> 1, blades[2]);
    if (flower && X % CLUMP === 4 && clump > 0.62) R(x, X - 1, h - high - 1, 2, 2, flower);
  });
}

/** Ruined roofs are broken at this width at least; what is narrower is no house. */
const HOUSE = 42;

/** The roof has fallen in: rafters over the dark, and the ridge is gone there. `at` is where on the roof, from 0 to 1. */
function fallenIn(picture: Surface, tops: Int16Array, margin: number, at: number, wide: number, deep: number): void {
  const { width } = picture;
  const x = picture.getContext();
  const left = margin + int(at * (width - 2 * margin - wide));
  const ridge = Math.max(...tops.subarray(left, left + wide));
  const first = Math.min(...tops.subarray(left, left + wide));
  // Not through a chimney or a gable.
  if (first < 0 || ridge - first > 3) return;
  x.globalCompositeOperation = 'source-atop';
  for (let c = 0; c < wide; c++) {
    const edge = Math.min(c, wide - 1 - c);
    const rows = Math.min(deep, 2 + edge + int(2 * hash(1.9 * c + left)));
    const top = tops[left + c];
    const sunk = Math.min(2, edge >> 1);
    if (sunk) x.clearRect(left + c, top, 1, sunk);
    R(x, left + c, top + sunk, 1, rows - sunk, WALL.deep);
    if (c % 5 === 2) R(x, left + c, top + sunk, 1, rows - sunk, '#8a6c52');
    P(x, left + c, top + rows, '#a89c92');
  }
  x.globalCompositeOperation = 'source-over';
}

/** The tin of a canopy is gone between two beams. */
function openCanopy(picture: Surface, X: number, G: number, variant: number): void {
  const x = picture.getContext();
  const [left, w] = [X + [36, 8, 30][variant % 3], 17];
  for (let c = 0; c < w; c++) {
    const ragged = c < 2 || c > w - 3 ? int(3 * hash(c + left)) : 0;
    x.clearRect(left + c, G - 40, 1, 6 - ragged);
    if (c % 6 === 3) R(x, left + c, G - 38, 1, 4, '#4a423e');
  }
}

/** What the years have made of a building's red, green and blue. */
type Years = readonly [red: number, green: number, blue: number];
const RUST: Years = [1.32, 0.88, 0.72];
const SILVER: Years = [1.16, 1.24, 1.34];
const PLASTER: Years = [1.42, 1.36, 1.22];
const SLATE: Years = [0.82, 1, 1.28];
const LACQUER: Years = [1.36, 0.74, 0.66];
const OCHRE: Years = [1.34, 1.1, 0.8];
/** No two neighbours have fared alike, or they would all be one brown row. The ticket office has kept its colours. */
const YEARS: Readonly<Record<string, Years | undefined>> = {
  workshop: RUST,
  waiting_room: SILVER,
  tea_house: PLASTER,
  ramen_stand: LACQUER,
  market: OCHRE,
  bathhouse: SLATE,
  house1: PLASTER,
  house2: SILVER,
  house3: PLASTER,
  house4: RUST,
};
const VILLAGE = [SILVER, RUST, PLASTER, SLATE];

const yearsOf = ({ id, seed }: Forsaken): Years | undefined =>
  id === 'house' ? VILLAGE[seed % VILLAGE.length] : YEARS[id];

function discolour({ data }: PixelData, tone: Years): void {
  for (let i = 0; i < data.length; i++) if (i % 4 < 3) data[i] = Math.min(255, data[i] * tone[i % 4]);
}

function nature(picture: Surface, tops: Int16Array, o: Forsaken): void {
  const { width: w, height: h } = picture;
  const x = picture.getContext();
  if (o.season !== 'winter') moss(x, tops, o.seed);
  const right = o.seed % 2 === 1;
  if (o.id === 'roof') {
    // Down one post, so that train and sign stay free.
    const post = o.margin + (o.variant % 2 ? 58 : 5);
    creeper(picture, tops, post + (o.variant % 2 ? -4 : 4), 13, 9, o, 3);
    creeper(picture, tops, post, 3, 30, o, 3);
  } else if (w >= HOUSE + 2 * o.margin) {
    const r = int(w / 5);
    creeper(picture, tops, right ? w - o.margin - r + 3 : o.margin + r - 3, r, int(0.72 * h), o);
    creeper(picture, tops, right ? o.margin + 3 : w - o.margin - 3, 8, int(0.4 * h), o);
  } else if (w > 30 + o.margin && o.id !== 'flower_beds')
    creeper(picture, tops, right ? w - o.margin - 6 : o.margin + 6, 8, int(0.5 * h), o);
  if (o.id === 'flower_beds') grass(x, tops, h - 4, o);
  else if (o.id !== 'roof') grass(x, tops, h, o);
}

/** Turns the finished picture of a building into what years alone have left of it, in place. */
export function forsake(picture: Surface, o: Forsaken): void {
  const { width: w, height: h } = picture;
  const x = picture.getContext();
  const [X, G] = [o.margin, h - 1];
  lanterns(x, o);
  x.globalCompositeOperation = 'source-atop';
  o.lights.wins.forEach((win, i) => {
    if (win[2] > 3 && !(o.id === 'ticket_office' && i === GRILLE)) boardedWindow(x, win, o.seed);
  });
  for (const [left, up, wide, high] of frontsOf(o)) shutFront(x, X + left, G - up, wide, high, o.seed);
  x.globalCompositeOperation = 'source-over';
  if (o.id === 'roof' && o.variant === 0) crookedSign(picture, X, G);
  // What was sown there has long withered.
  if (o.id === 'flower_beds') x.clearRect(0, 0, w, G - 5);
  if (o.id === 'lamp_row') deadLamp(picture, G, o.variant % 2 ? 0 : 0.28);
  const pixels = x.getImageData(0, 0, w, h);
  const years = yearsOf(o);
  if (years) discolour(pixels, years);
  bleached(pixels, o.seed);
  x.putImageData(pixels, 0, 0);
  const tops = columnTops(picture);
  const isHouse = w >= HOUSE + 2 * o.margin && !['roof', 'market', 'shrine'].includes(o.id);
  nature(picture, tops, o);
  turnLeaves(picture, o.season);
  // A bed is painted under its snow.
  if (seasonPalette(o.season).snow && o.id !== 'flower_beds') snowOn(picture);
  if (o.id === 'roof') openCanopy(picture, X, G, o.variant);
  if (!isHouse) return;
  const at = o.seed % 2 ? 0.22 : 0.7;
  fallenIn(picture, tops, X, at, w > 90 ? 19 : 14, w > 90 ? 9 : 6);
  if (w > 90) fallenIn(picture, tops, X, 0.9 - at, 11, 6);
  picture.touch();
}
