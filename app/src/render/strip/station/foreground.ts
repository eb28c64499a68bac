// The nearest ground at the strip's bottom: a fence of bamboo or boards with gates, shrubs and the flowers of the season before it,
// and a ditch that waters the fields.
import { hash, mix } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery';

const deep = (colour: string) => mix(colour, '#1a1a2a', 0.22);

/**
 * `x1` is the first column after the fence; bamboo and boards end on row `fb` - 1.
 */
interface Fence {
  /** From column x0 to x1, `h` rows high above row `fb`. */
  x0: number;
  x1: number;
  fb: number;
  h: number;
  pal: SeasonPalette;
}

function brokenFence(x: Ctx, { x0, x1, fb, h, pal }: Fence): void {
  const weed = deep(pal.grassD);
  for (let X = x0; X < x1; X += 2) {
    const tall = 2 + Math.trunc(h * hash(1.9 * X));
    R(x, X, fb - tall, 1, tall, weed);
  }
  for (let X = x0; X < x1; X += 9) line(x, X, fb, X + Math.trunc(3 * hash(X)) - 1, fb - h + 2, '#7a6a4a');
  line(x, x0, fb - h + 3, x1 - 1, fb - 2, '#9a8a5a');
}

function bambooFence(x: Ctx, { x0, x1, fb, h, pal }: Fence): void {
  for (let X = x0; X < x1; X += 7) {
    R(x, X, fb - h, 1, h, '#8a7448');
    P(x, X, fb - h, '#c8b078');
  }
  // With `h` = 11 the rails lie 9, 5 and 1 rows above `fb`. With `h` = 5 the step stays at 2 and a
  // third rail would fall below the fence's foot, so the loop breaks after two.
  const step = Math.max(2, Math.floor((h - 3) / 2));
  for (let r = 0; r < 3; r++) {
    const y = fb - h + 2 + r * step;
    if (y >= fb) break;
    R(x, x0, y, x1 - x0, 1, pal.snow ? '#ffffff' : '#b8a060');
    for (let X = x0 + 3; X < x1; X += 7) P(x, X, y, '#5a4a2a');
  }
}

function boardFence(x: Ctx, { x0, x1, fb, h, pal }: Fence, light: boolean): void {
  const wood = light ? '#6a4a32' : '#5a3e2a';
  const top = fb - h + 1;
  R(x, x0, top, x1 - x0, h - 1, wood);
  const joint = mix(wood, '#000000', 0.25);
  for (let X = x0; X < x1; X += 3) R(x, X, top, 1, h - 1, joint);
  // This row and the cap come after the joints, so they run unbroken across the boards.
  R(x, x0, top + 1, x1 - x0, 1, mix(wood, '#ffffff', 0.15));
  R(x, x0, top, x1 - x0, 1, pal.snow ? '#ffffff' : '#8a6444');
}

type Blocked = (x: number, room?: number) => boolean;

function fences(
  x: Ctx,
  ww: number,
  fb: number,
  h: number,
  pal: SeasonPalette,
  wildness: number,
  blocked: Blocked,
): void {
  for (let seg = 0, sx = 0; sx < ww; seg++) {
    const w = 60 + Math.trunc(50 * hash(2.3 * seg));
    const gate = hash(9.7 * seg) < 0.35;
    // A gate is the segment's last 10 columns left open: with `sx` = 0 and `w` = 80 the fence ends
    // before column 70 and the next segment starts at 80.
    const fence = { x0: sx, x1: Math.min(ww, sx + w - (gate ? 10 : 0)), fb, h, pal };
    // One blocked column gives up the whole segment, even its part before the stream: from 120
    // with `w` = 80 and a stream over 150 to 161, the next one starts at 162. `blocked` has to
    // turn false somewhere to the right, even past `ww`, or the inner loop wouldn't end.
    const stream = firstBlocked(sx, sx + w, blocked);
    if (stream >= 0) {
      sx = stream;
      while (blocked(sx)) sx++;
      continue;
    }
    // Up to a wildness of 0.5 no fence is broken; above it the wildness itself is the threshold,
    // so more segments break as it grows.
    if (wildness > 0.5 && hash(4.7 * seg) < wildness) brokenFence(x, fence);
    else if (hash(5.1 * seg) < 0.55) bambooFence(x, fence);
    else boardFence(x, fence, hash(seg) < 0.5);
    if (gate) {
      for (let i = 0; i < 3; i++) oval(x, fence.x1 + 4 + (i % 2 ? 2 : -1), fb - 2 + 2 * i, 2, 1, '#9a968c');
    }
    sx += w;
  }
}

function firstBlocked(from: number, to: number, blocked: Blocked): number {
  for (let X = from; X < to; X++) if (blocked(X)) return X;
  return -1;
}

function shrub(x: Ctx, X: number, by: number, { grass, grassD, snow }: SeasonPalette): void {
  const r = 3 + Math.trunc(3 * hash(X));
  oval(x, X + 1, by - r + 2, r + 2, r, snow ? '#c8d4e0' : deep(mix(grassD, '#1e3424', 0.45)));
  oval(x, X, by - r + 1, r + 1, r - 1, snow ? '#e6eef6' : deep(grassD));
  P(x, X - 1, by - 2 * r + 3, snow ? '#ffffff' : deep(grass));
  P(x, X, by - 2 * r + 3, snow ? '#ffffff' : deep(grass));
  if (!snow) return;
  P(x, X + 2, by - r, '#d8343e');
  P(x, X - 2, by - r + 1, '#d8343e');
}

/** Paints one plant at column `X` on row `by`; `h` is the fence's height, `room` the rows up to it. */
type Flower = (x: Ctx, X: number, by: number, h: number, room: number) => void;

const AJISAI = ['#6a8ae8', '#9a7ad8', '#c48ae0', '#5ab4e4'];
const stems = (
  x: Ctx,
  X: number,
  by: number,
  least: number,
  spread: number,
  stem: string,
  petals: readonly string[],
) => {
  for (let i = 0; i < 4; i++) {
    const tall = least + Math.trunc(spread * hash(X + 1.3 * i));
    R(x, X + 2 * i, by - tall, 1, tall, stem);
    P(x, X + 2 * i, by - tall - 1, petals[i % petals.length]);
  }
};

const FLOWERS: Readonly<Record<string, Flower | undefined>> = {
  rainy(x, X, by) {
    R(x, X - 1, by - 3, 11, 3, '#3e7434');
    R(x, X, by - 4, 9, 1, '#4e8a40');
    // Neighbouring heads take neighbouring colours: `X` = 2 gives entries 2, 3 and 0. The index
    // needs a whole `X` that isn't negative.
    for (let i = 0; i < 3; i++) {
      const [hx, hy] = [X + 4 * i, by - (i === 1 ? 7 : 5)];
      R(x, hx, hy + 1, 1, 3, '#3e7434');
      oval(x, hx, hy, 2, 2, AJISAI[(X + i) % 4]);
      P(x, hx - 1, hy - 1, mix(AJISAI[(X + i) % 4], '#ffffff', 0.5));
    }
  },
  summer(x, X, by, h, room) {
    // It outgrows the fence by 6 rows, but its stem ends at most 2 rows above the ground's upper
    // edge: `h` = 11 and `room` = 14 give 16 rows, not 17.
    const tall = Math.min(h + 6, room + 2);
    R(x, X, by - tall, 1, tall, '#4e8a2c');
    R(x, X + 1, by - (tall >> 1), 2, 1, '#5e9a3a');
    P(x, X - 1, by - (tall >> 1) + 2, '#5e9a3a');
    oval(x, X, by - tall, 2, 2, '#ffd23a');
    R(x, X - 1, by - tall, 2, 1, '#6a3a1a');
    P(x, X, by - tall + 1, '#6a3a1a');
  },
  autumn: (x, X, by) => {
    stems(x, X, by, 4, 5, '#5e8a3a', ['#f6a6c6', '#ffffff', '#e86a9a', '#f6a6c6']);
  },
  spring(x, X, by) {
    stems(x, X, by, 3, 4, '#6aa040', ['#ffe23a']);
    // Repeats the height that `stems` finds with 3 and 4, which puts each dot one column left of a
    // blossom and one row below it; these numbers must change together.
    for (let i = 0; i < 4; i++) P(x, X + 2 * i - 1, by - 3 - Math.trunc(4 * hash(X + 1.3 * i)), '#f0d020');
  },
};

function tuft(x: Ctx, X: number, by: number, { grass, snow }: SeasonPalette): void {
  const blade = snow ? '#c8d4e0' : deep(grass);
  R(x, X, by - 3, 1, 3, blade);
  R(x, X + 1, by - 4, 1, 4, blade);
  R(x, X + 2, by - 2, 1, 2, blade);
}

function ditch(x: Ctx, ww: number, top: number, snow: boolean): void {
  R(x, 0, top, ww, 1, snow ? '#f4f8fc' : '#b8b4aa');
  R(x, 0, top + 1, ww, 3, snow ? '#cfdae6' : '#3e5a74');
  R(x, 0, top + 4, ww, 1, '#8a867c');
  for (let X = 0; X < ww; X += 5) {
    if (hash(0.41 * X) < 0.5)
      R(x, X, top + 1 + (X % 3), 2 + Math.trunc(3 * hash(1.7 * X)), 1, snow ? '#ffffff' : '#7a9aba');
  }
  for (let X = 20; X < ww; X += 41) R(x, X, top, 1, 5, '#9a968c');
}

/**
 * `nearGround` and `foreground` both ask here, so the plants keep clear of the ditch that was
 * painted.
 */
const ditchDepth = (h: number) => (h >= 16 ? 5 : 0);

/** The ground of the rows yF..y1, with the ditch. */
export function nearGround(x: Ctx, ww: number, yF: number, y1: number, { grass, grassD, snow }: SeasonPalette): void {
  const h = y1 - yF;
  // Fills every row from `yF` on, so it has to run before `foreground` paints there.
  R(x, 0, yF, ww, h, snow ? '#d4dee8' : deep(grassD));
  const blade = snow ? '#ffffff' : deep(grass);
  for (let X = 0; X < ww; X += 2) if (hash(3.7 * X) < 0.5) P(x, X, yF + Math.trunc(h * hash(2.3 * X)), blade);
  // Blades may fall on any row, so the ditch comes last and covers those in its way.
  if (ditchDepth(h)) ditch(x, ww, y1 - ditchDepth(h), !!snow);
}

/** What stands on that ground. `blocked` tells the columns where the stream runs through. */
export function foreground(
  x: Ctx,
  ww: number,
  yF: number,
  y1: number,
  season: string,
  pal: SeasonPalette,
  wildness: number,
  blocked: Blocked,
): void {
  const h = y1 - yF;
  const deepDitch = ditchDepth(h);
  const floor = y1 - deepDitch;
  const tall = Math.min(11, Math.max(5, h - deepDitch - 4));
  // With 24 rows the ditch takes 5, the fence is 11 high and `fb` is `yF` + 12. With 6 rows there
  // is no ditch, the fence keeps its least height of 5 and `fb` is `yF` + 4, so bamboo reaches one
  // row above `yF`.
  const fb = Math.min(floor - 2, yF + tall + 1);
  fences(x, ww, fb, tall, pal, wildness, blocked);

  const flower = pal.snow ? undefined : FLOWERS[season];
  for (let X = 2; X < ww; X += 9 + Math.trunc(12 * hash(0.17 * X))) {
    if (blocked(X, 4)) continue;
    // Plants stand nearer than the fence, from 2 rows below `fb` on, and are painted after it; on
    // narrow ground `floor` - 1 holds them above the ditch.
    const by = Math.min(floor - 1, fb + 2 + Math.trunc(hash(2.1 * X) * Math.max(1, floor - fb - 3)));
    if (hash(0.53 * X) < 0.42) shrub(x, X, by, pal);
    else if (flower) flower(x, X, by, tall, by - yF);
    else tuft(x, X, by, pal);
  }
}
