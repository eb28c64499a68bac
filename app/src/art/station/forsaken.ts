// A building of the wide strip as the robot finds it: nobody has lived or sold anything here for years. Its fronts are boarded up, its
// lanterns torn, the roof has fallen in somewhere, and green pours over one end of it.
import { hash } from '../kit';
import { line, P, R } from '../pixels';
import { season as seasonPalette } from '../sky';
import { type Ctx, type PixelData, Surface } from '../surface';
import { turnLeaves } from './leaves';
import type { Lights } from './lights';
import { columnTops, creeper, grass, moss } from './overgrowth';
import { fade } from './ruin';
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

/** Colours that the sun has bleached, with hardly any grain. */
const BLEACHED = {
  share: 0.4,
  bright: 0.88,
  grain: 5,
  dust: [
    [0.92, 12],
    [0.92, 8],
    [0.84, 0],
  ],
} as const;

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
function boardedWindow(x: Ctx, [X, Y, w, h]: readonly number[], seed: number): void {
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

/** Rows by which a lamp has sunk aside on each row above its foot. */
const LEAN = 0.22;

/** Somebody has put a pole under it, with a rope around both, so that it leans and doesn't fall. */
function propUp(x: Ctx, X: number, G: number): void {
  line(x, X + 15, G, X + 9, G - 16, '#b08a5c');
  R(x, X + 7, G - 15, 3, 1, '#e0cfa0');
}

/** Its glass is broken, and its foot may have given way. */
function deadLamp(picture: Surface, X: number, G: number, leans: boolean): void {
  const { width } = picture;
  const x = picture.getContext();
  R(x, X + 2, G - 34, 6, 5, '#5a6674');
  R(x, X + 2, G - 32, 2, 3, '#c8d0d0');
  R(x, X + 6, G - 30, 2, 1, '#c8d0d0');
  if (!leans) return;
  const upright = new Surface(width, G - 2);
  upright.getContext().drawImage(picture, 0, 0, width, G - 2, 0, 0, width, G - 2);
  x.clearRect(0, 0, width, G - 2);
  for (let y = 0; y < G - 2; y++) x.drawImage(upright, 0, y, width, 1, Math.round(LEAN * (G - 2 - y)), y, width, 1);
  propUp(x, X, G);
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

/** Of a bed in the snow one sees its front boards alone. */
function buried(x: Ctx, X: number, G: number): void {
  R(x, X, G - 5, 28, 5, '#a3968a');
  R(x, X, G - 1, 28, 1, '#85796e');
  for (let c = -1; c < 29; c++) {
    const deep = 3 + (c > 3 && c < 24 ? 1 : 0) + (c % 9 > 4 ? 1 : 0);
    R(x, X + c, G - 7, 1, deep, '#eef3fa');
    P(x, X + c, G - 8 + deep, '#bccade');
  }
}

/** What the years have made of a building's red, green and blue. */
type Years = readonly [red: number, green: number, blue: number];
const RUST: Years = [1.32, 0.88, 0.72];
const SILVER: Years = [1.16, 1.24, 1.34];
const PLASTER: Years = [1.42, 1.36, 1.22];
const SLATE: Years = [0.82, 1, 1.28];
const LACQUER: Years = [1.24, 0.94, 0.86];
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

function discolour({ data }: PixelData, tone: Years): void {
  for (let i = 0; i < data.length; i++) if (i % 4 < 3) data[i] = Math.min(255, data[i] * tone[i % 4]);
}

function nature(picture: Surface, tops: Int16Array, o: Forsaken): void {
  const { width: w, height: h } = picture;
  const x = picture.getContext();
  if (o.season !== 'winter') moss(x, tops, o.seed, 0.55);
  const right = o.seed % 2 === 1;
  if (o.id === 'roof') {
    // Down one post, so that train and sign stay free.
    const post = o.margin + (o.variant % 2 ? 58 : 5);
    creeper(picture, tops, post + (o.variant % 2 ? -4 : 4), 13, 9, o.season, 3);
    creeper(picture, tops, post, 3, 30, o.season, 3);
  } else if (w >= HOUSE + 2 * o.margin) {
    const r = int(w / 5);
    creeper(picture, tops, right ? w - o.margin - r + 3 : o.margin + r - 3, r, int(0.72 * h), o.season);
    creeper(picture, tops, right ? o.margin + 3 : w - o.margin - 3, 8, int(0.4 * h), o.season);
  } else if (w > 30 + o.margin && o.id !== 'flower_beds')
    creeper(picture, tops, right ? w - o.margin - 6 : o.margin + 6, 8, int(0.5 * h), o.season);
  if (o.id === 'roof') return;
  // In winter little of it looks out of the snow.
  const share = o.season === 'winter' ? 0.4 : 0.7;
  const stands = (X: number) => tops[X] >= 0;
  if (o.id === 'flower_beds') grass(picture, h - 6, o.seed, share + 0.3, 9, o.season, stands);
  else grass(picture, h - 1, o.seed, share, 8, o.season, stands);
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
  if (o.id === 'lamp_row') deadLamp(picture, X, G, o.variant % 2 === 1);
  const pixels = x.getImageData(0, 0, w, h);
  const years = YEARS[o.id];
  if (years) discolour(pixels, years);
  fade(pixels, o.seed, BLEACHED);
  x.putImageData(pixels, 0, 0);
  const tops = columnTops(picture);
  const isHouse = w >= HOUSE + 2 * o.margin && !['roof', 'market', 'shrine'].includes(o.id);
  nature(picture, tops, o);
  turnLeaves(picture, o.season);
  if (seasonPalette(o.season).snow) {
    if (o.id === 'flower_beds') buried(x, X, G);
    else snowOn(picture);
  }
  if (o.id === 'roof') openCanopy(picture, X, G, o.variant);
  if (!isHouse) return;
  const at = o.seed % 2 ? 0.22 : 0.7;
  fallenIn(picture, tops, X, at, w > 90 ? 19 : 14, w > 90 ? 9 : 6);
  if (w > 90) fallenIn(picture, tops, X, 0.9 - at, 11, 6);
  picture.touch();
}
