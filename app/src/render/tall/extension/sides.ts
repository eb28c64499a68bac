// The fields beside a landmark that is seen from near, where no land goes on: each row runs on in the colour of the scene's edge. And how
// the window darkens outward, in dithered steps.
import { BAYER, hash2, type Triple } from '../../../art/kit';
import { Surface } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { buf, TALL_H, TALL_W } from '../../surface';
import type { TallKit } from '../../town/tall/kit';

const { cols = 4, step, k, shade } = CONFIG.TALL.sides;
const { floor, max, min } = Math;
/** The dark of the page. */
export const PAGE: Triple = [10, 8, 20];

/** Pixels of one colour class near a row's end: their weight, number and sums. Classes keep the top four bits of each channel. */
const weight = new Uint16Array(1 << 12);
const count = new Uint16Array(1 << 12);
const sums = new Uint32Array(3 << 12);
const used: number[] = [];

function add(p: number, w: number): number {
  const key = ((p & 0xf0) << 4) | ((p >>> 8) & 0xf0) | ((p >>> 20) & 0xf);
  if (count[key] === 0) {
    used.push(key);
    weight[key] = 0;
    sums.fill(0, 3 * key, 3 * key + 3);
  }
  count[key]++;
  weight[key] += w;
  for (let c = 0; c < 3; c++) sums[3 * key + c] += (p >>> (8 * c)) & 255;
  return key;
}

/** The commonest colour of a stretch of a row. A cloud or a lamp at the edge is in the minority and leaves no streak. */
function edgeColour(y: number, from: number, wide = cols): number {
  let best = -1;
  for (let row = max(0, y - 1); row <= min(TALL_H - 1, y + 1); row++) {
    for (let x = from; x < from + wide; x++) {
      const key = add(buf.px[row * TALL_W + x], row === y ? 2 : 1);
      if (best < 0 || weight[key] > weight[best]) best = key;
    }
  }
  let colour = 0;
  for (let c = 0; c < 3; c++) colour |= Math.round(sums[3 * best + c] / count[best]) << (8 * c);
  for (const key of used) count[key] = 0;
  used.length = 0;
  return colour;
}

/** The commonest colour at both ends of every row, left and right. */
const edges = [new Int32Array(TALL_H), new Int32Array(TALL_H)];
const [LEFT, RIGHT] = edges;

export const apart = (a: number, b: number): number => {
  let far = 0;
  for (let c = 0; c < 3; c++) far += Math.abs(((a >>> (8 * c)) & 255) - ((b >>> (8 * c)) & 255));
  return far;
};
/** Pale and dark light bring all colours closer together. */
const alike = (a: number, b: number, times = 1): boolean => apart(a, b) <= times * (4 + 0.07 * apart(a, 0));
/** The tallest thing that ends beside the scene instead of running on. */
const THING = 40;
/** Rows of what crosses the whole scene: the edge of a terrace, a rail. */
const LINE = 4;
/** Where a row's end shows a thing: its colour, and how many columns of it are still to come. */
const things = edges.map(() => ({ colour: new Int32Array(TALL_H), reach: new Uint8Array(TALL_H) }));

/** A colour on the way from one to another, without its opacity. */
const between = (a: number, b: number, part: number): number => {
  let out = 0;
  for (let c = 0; c < 3; c++) {
    const [from, to] = [(a >>> (8 * c)) & 255, (b >>> (8 * c)) & 255];
    out |= Math.round(from + (to - from) * part) << (8 * c);
  }
  return out;
};

/** The low sun colours the scene from one side: what the right end has to be multiplied by to be compared with the left. */
const balance = [1, 1, 1];
/** The last rows are ground at both ends. */
const GROUND = TALL_H - 24;

function findBalance(): void {
  for (let c = 0; c < 3; c++) {
    let [left, right] = [1, 1];
    for (let y = GROUND; y < TALL_H; y++) {
      left += (LEFT[y] >>> (8 * c)) & 255;
      right += (RIGHT[y] >>> (8 * c)) & 255;
    }
    balance[c] = left / right;
  }
}

/** Both ends of a row show the same. */
function crosses(y: number): boolean {
  let right = 0;
  for (let c = 0; c < 3; c++) right |= min(255, Math.round(((RIGHT[y] >>> (8 * c)) & 255) * balance[c])) << (8 * c);
  return alike(LEFT[y], right);
}

/** Rows in which a side shows something else than the rows around them: clouds end in a curve, bushes and lanterns at once. */
function endThings(above: number, below: number): void {
  const rows = below - above - 1;
  for (let y = above + 1; y < below; y++) {
    const part = (y - above) / (rows + 1);
    const behind = edges.map((edge) => between(edge[above], edge[below], part));
    if (rows <= LINE && edges.every((edge, side) => !alike(edge[y], behind[side]))) continue;
    edges.forEach((edge, side) => {
      if (alike(edge[y], behind[side])) return;
      things[side].colour[y] = edge[y];
      things[side].reach[y] = y < TALL_H / 2 ? Math.round(rows * Math.sqrt(part * (1 - part))) : 0;
      edge[y] = behind[side];
    });
  }
}

/**
 * What stands at one end only would run on as a bar. What crosses the whole scene has the same colour at both ends; a few rows without
 * that, between two alike rows, are a thing.
 */
function findThings(): void {
  findBalance();
  for (const { colour } of things) colour.fill(-1);
  for (let y = 1; y < TALL_H; y++) {
    if (crosses(y)) continue;
    const above = y - 1;
    while (y < TALL_H && !crosses(y)) y++;
    // The sky has another shade below a cloud than above it.
    const same = y < TALL_H && alike(LEFT[above], LEFT[y], y < TALL_H / 2 ? 3 : 1);
    if (same && y - above <= THING) endThings(above, y);
  }
}

/** Columns from the edge that someone may fill, and the columns after them in which the ground shows itself. */
const FIGURE = 20;
/** From which row on people stand about on open ground, and the first row that nothing hides. */
const [STREET, OPEN] = [206, 246];
const BESIDE = 24;
/** Columns of which the commonest colour is the ground's, whoever stands there too. */
const GROUND_W = 60;
/** Rows of a figure whose colour the ground beside it happens to have. */
const GAP = 6;

/** 1 for each row whose end someone fills. */
const hidden = edges.map(() => new Uint8Array(TALL_H));

/** The landmark that is seen from near. */
let landmark: TallKit | null = null;

/** Nobody stands there: the landmark's own ground ends in another colour. */
function endsOtherwise({ front }: TallKit, row: number, end: number, from: number): boolean {
  const { px } = front;
  for (let x = from; x < from + BESIDE; x++) if (alike(px[row + end], px[row + x])) return false;
  return true;
}

/** Whoever stands at the end of a street has colours that the ground beside him hasn't. People are seen from row `top` on. */
function lookPast(side: number, top: number): void {
  const edge = edges[side];
  const from = side ? TALL_W - FIGURE - BESIDE : FIGURE;
  const ground = side ? TALL_W - FIGURE - GROUND_W : FIGURE;
  let last = TALL_H + GAP;
  for (let y = TALL_H - 3; y >= top; y--) {
    let there = false;
    for (let row = y - 2; row <= y + 2 && !there; row++) {
      for (let x = from; x < from + BESIDE && !there; x++) there = alike(edge[y], buf.px[row * TALL_W + x]);
    }
    if (there || (landmark && endsOtherwise(landmark, y * TALL_W, side * (TALL_W - 1), from))) continue;
    for (let row = last - y <= GAP ? last - 1 : y; row >= y; row--) {
      hidden[side][row] = 1;
      edge[row] = row < OPEN ? edge[row + 1] : edgeColour(row, ground, GROUND_W);
    }
    last = y;
  }
}

/** What the sides show, and for how many looks each row has been something else in the scene. */
const held = [new Int32Array(TALL_H), new Int32Array(TALL_H)];
const doubt = [new Uint8Array(TALL_H), new Uint8Array(TALL_H)];
/** Looks after which a change counts as lasting: by then whoever walks past the edge has gone. */
const PATIENCE = 10;

/** Small drifts of the light count at once, and so does another place. */
function acceptLasting(): boolean {
  let others = 0;
  edges.forEach((edge, side) => {
    for (let y = 0; y < TALL_H; y++) if (!alike(edge[y], held[side][y])) others++;
  });
  const elsewhere = others > 0.6 * TALL_H;
  let changed = false;
  edges.forEach((edge, side) => {
    for (let y = 0; y < TALL_H; y++) {
      const known = held[side][y];
      const waits = !elsewhere && !alike(edge[y], known) && ++doubt[side][y] < PATIENCE;
      if (waits) edge[y] = known;
      else doubt[side][y] = 0;
      if (edge[y] !== known) changed = true;
      held[side][y] = edge[y];
    }
  });
  return changed;
}

/** Whether a pixel of it is more than sky. */
const isLand = ({ back, front }: TallKit, at: number): boolean => (back.px[at] | front.px[at]) >>> 31 === 1;

/** Beyond the ends of a landmark that reaches out of the scene the land above it goes on; where only sky is at an end, the sky does. */
function endLandmark(kit: TallKit, [top, bottom, by]: NonNullable<TallKit['wider']>): void {
  edges.forEach((edge, side) => {
    let land = edge[top - 1];
    for (let y = top; y < bottom; y++) {
      if (!isLand(kit, y * TALL_W + side * (TALL_W - 1)) || alike(edge[y], land)) land = edge[y];
      else {
        things[side].colour[y] = edge[y];
        things[side].reach[y] = by;
        edge[y] = land;
      }
    }
  });
}

/** Takes the colours of the scene's edges; answers whether any has changed. */
export function readSides(kit: TallKit | null = null): boolean {
  landmark = kit;
  const wider = kit?.wider;
  for (let y = 0; y < TALL_H; y++) {
    LEFT[y] = edgeColour(y, 0);
    RIGHT[y] = edgeColour(y, TALL_W - cols);
  }
  for (const rows of hidden) rows.fill(0);
  edges.forEach((_, side) => void lookPast(side, max(STREET, wider?.[1] ?? 0)));
  const changed = acceptLasting();
  findThings();
  if (kit && wider) endLandmark(kit, wider);
  return changed;
}

/** The window fades outward by a step after so many columns, at most that far, toward a colour. */
export const vignette = { step, most: shade, toward: PAGE };

/** How much darker the window is at a column outside the scene; rows count from the scene's first. */
export function sideShade(x: number, y: number, left: number): number {
  if (x >= left && x < left + TALL_W) return 0;
  const far = x < left ? left - x : x - left - TALL_W + 1;
  const level = floor(far / vignette.step + (BAYER[(x & 3) + 4 * (y & 3)] / 16 - 0.5) * 0.9);
  return min(vignette.most, max(0, level) * k);
}

/** A share of the way from a colour to the page's own. */
export function darker(colour: number, part: number): number {
  let out = 0xff000000;
  for (let c = 0; c < 3; c++) {
    const v = (colour >>> (8 * c)) & 255;
    out |= Math.round(v + (vignette.toward[c] - v) * part) << (8 * c);
  }
  return out;
}

/** Colours this close belong to one thing. */
const SHADES = 80;

/** A row runs on in the pixels of its end, as far as they are shades of its colour: leaves stay leaves. */
function pixelBeside(side: number, x: number, y: number, far: number): number {
  const woods = landmark?.mirrored;
  if (woods && y >= woods[0] && y < woods[1]) {
    const [, , wide = TALL_W] = woods;
    const back = (far - 1) % (2 * wide);
    const inside = min(back, 2 * wide - 1 - back);
    const [end, at] = side ? [TALL_W - 1, TALL_W - 1 - inside] : [0, inside];
    const row = y * TALL_W;
    if (isLand(landmark!, row + end) || isLand(landmark!, row + at)) return buf.px[row + at];
  }
  const thing = things[side].colour[y];
  if (thing >= 0) return far <= things[side].reach[y] ? thing : edges[side][y];
  const colour = edges[side][y];
  if (hidden[side][y]) return colour;
  const from = side ? TALL_W - cols : 0;
  const pixel = buf.px[y * TALL_W + from + floor(cols * hash2(x >> 1, y))];
  return apart(pixel, colour) <= SHADES ? pixel : colour;
}

let picture = new Surface(1, 1);

/** Both fields in one picture of the scene's height; the scene's own columns stay empty. */
export function paintSides(width: number, left: number): Surface {
  if (picture.width !== width) picture = new Surface(width, TALL_H);
  const { px } = picture;
  for (let x = 0; x < width; x++) {
    if (x >= left && x < left + TALL_W) continue;
    const side = x < left ? 0 : 1;
    const far = side ? x - left - TALL_W + 1 : left - x;
    for (let y = 0; y < TALL_H; y++) {
      px[y * width + x] = darker(pixelBeside(side, x, y, far), sideShade(x, y, left));
    }
  }
  picture.touch();
  return picture;
}
