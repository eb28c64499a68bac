// The far night train: a yokai train that arcs across the sky, or a freight on the far ridge.
import { clamp } from '../../../art/kit';
import { glow, P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { keepMoving } from '../../layers/resting';
import { wLay } from '../../shared/station/layout';
import { WSL } from '../../shared/station/still-layers';
import { W } from '../../surface';
import { frame, VR, WSTB } from '../../traces';
import { WXS } from '../../weather/state';
import { nightfall, round } from './places';

const { max, min, PI, sin } = Math;

/** The pass of this frame. */
const pass = { head: 0, dir: 1, cars: 0, len: 0, fade: 0, t: 0 };
/**
 * The column of a car's middle, counted back from the head against the direction of travel. With
 * the head at 100 and `dir` 1, car 0 is at 95 and car 1 at 86; with `dir` −1 they are at 105 and
 * 114.
 */
const carX = (i: number) => round(pass.head - pass.dir * (9 * i + 5));

/** The tall view's arc passes behind the mountain. */
const TALL_ARC = { base: 104, rise: 20 };

/**
 * A smaller row is higher up, so the rise is subtracted. With a horizon of 100 the wide arc starts
 * at row 55 and peaks at row 25. The clamp holds columns outside the picture at the base row, so
 * the train enters and leaves level.
 */
function arcRow(x: number, wide: boolean, horizon: number): number {
  const base = wide ? max(9, round(0.55 * horizon)) : TALL_ARC.base;
  const rise = wide ? max(3, round(0.3 * horizon)) : TALL_ARC.rise;
  return base - round(sin(PI * clamp(x / W, 0, 1)) * rise);
}

/**
 * Fourteen sparks, five columns apart, trail from 2 to 67 columns behind the tail and grow fainter
 * backwards. `AROUND` has to cover that reach.
 */
function wake(x: Ctx, row: (X: number) => number): void {
  const { head, dir, len, fade, t } = pass;
  for (let k = 0; k < 14; k++) {
    const X = round(head - dir * (len + 2 + 5 * k));
    x.globalAlpha = fade * (1 - k / 14) * (0.3 + 0.2 * sin(5 * t + 2.3 * k));
    P(x, X, row(X) - 1 + round(1.5 * sin(2.1 * t + 1.3 * k)), k % 3 ? '#5adfe8' : '#c8ffe8');
  }
}

function spiritCar(x: Ctx, i: number, row: (X: number) => number): void {
  const { dir, fade, t } = pass;
  const X = carX(i);
  // Each car bobs 0.8 radians later than the one before it, so a wave runs down the train.
  const Y = row(X) + round(sin(1.4 * t - 0.8 * i));
  x.globalAlpha = 0.3 * fade;
  R(x, X - 4, Y - 3, 8, 4, i ? '#2a8a98' : '#4ab8c0');
  R(x, X - 3, Y - 4, 6, 1, '#2a8a98');
  x.globalAlpha = 0.4 * fade;
  P(x, X - 3, Y + 1, '#7affe0');
  P(x, X + 2, Y + 1, '#7affe0');
  x.globalAlpha = fade * (0.75 + 0.2 * sin(3 * t + 1.9 * i));
  if (i) {
    P(x, X - 3, Y - 2, '#fff0c8');
    P(x, X - 1, Y - 2, '#ffc85a');
    P(x, X + 1, Y - 2, '#fff0c8');
    return;
  }
  const lamp = X + 3 * dir;
  P(x, lamp, Y - 1, '#ffd890');
  P(x, X - dir, Y - 2, '#fff0c8');
  P(x, X + dir, Y - 5, '#7affe0');
  x.globalAlpha = 0.5 * fade;
  x.drawImage(glow(6, '#5adfe8', 3), lamp - 6, Y - 1 - 6);
}

function yokaiTrain(x: Ctx, wide: boolean, horizon: number): void {
  const row = (X: number) => arcRow(X, wide, horizon);
  x.globalCompositeOperation = 'lighter';
  wake(x, row);
  for (let i = pass.cars - 1; i >= 0; i--) spiritCar(x, i, row);
}

const NAVY = '#10142e';
const LOAD = '#161b3a';
const WAGONS: readonly ((x: Ctx, X: number, rail: number) => void)[] = [
  (x, X, rail) => R(x, X - 4, rail - 4, 8, 3, NAVY),
  (x, X, rail) => {
    R(x, X - 4, rail - 2, 8, 1, NAVY);
    R(x, X - 3, rail - 4, 6, 2, LOAD);
  },
  (x, X, rail) => {
    R(x, X - 4, rail - 3, 8, 2, NAVY);
    R(x, X - 3, rail - 4, 2, 1, NAVY);
    R(x, X + 1, rail - 4, 2, 1, NAVY);
  },
];

function wagon(x: Ctx, i: number, rail: number): void {
  const { dir } = pass;
  const X = carX(i);
  // The remainder is the same as that of `i` itself, so wagons 1, 2, 3 take kinds 1, 2, 0 and the
  // pattern repeats.
  if (i) WAGONS[(7 * i + 3) % 3](x, X, rail);
  else {
    R(x, X - 5, rail - 4, 10, 3, NAVY);
    // The raised block sits at the rear end, so its column depends on the direction.
    R(x, dir > 0 ? X - 5 : X + 2, rail - 6, 3, 2, NAVY);
    P(x, X + 2 * dir, rail - 5, NAVY);
  }
  R(x, X - 3, rail, 2, 1, NAVY);
  R(x, X + 2, rail, 2, 1, NAVY);
}

function exhaust(x: Ctx, X: number, rail: number): void {
  const { dir, fade, t } = pass;
  for (let k = 0; k < 5; k++) {
    // Five puffs share one cycle, a fifth apart. Each drifts 14 columns back and 5 rows up, and
    // its alpha reaches nothing at age 1, so its jump back to the start is not seen.
    const age = (0.5 * t + k / 5) % 1;
    x.globalAlpha = 0.3 * fade * (1 - age);
    R(x, round(X + dir * (2 - 14 * age)), round(rail - 7 - 5 * age), age < 0.5 ? 1 : 2, 1, '#5a6088');
  }
}

function headlight(x: Ctx, X: number, rail: number): void {
  const { dir, fade } = pass;
  x.globalCompositeOperation = 'lighter';
  x.globalAlpha = fade;
  P(x, X + 5 * dir, rail - 3, '#fff4d0');
  x.globalAlpha = 0.55 * fade;
  x.drawImage(glow(7, '#ffc070', 3), X + 6 * dir - 7, rail - 3 - 7);
  for (let k = 1; k <= 8; k++) {
    x.globalAlpha = 0.3 * fade * (1 - k / 9);
    P(x, X + (5 + k) * dir, rail - (k < 6 ? 3 : 2), '#ffe0a8');
  }
}

function freight(x: Ctx, railAt: (X: number) => number): void {
  const { cars, head, dir, fade } = pass;
  x.globalAlpha = 0.9 * fade;
  // Every car asks for the rail row at its own middle, so the train bends with the line.
  for (let i = cars - 1; i >= 0; i--) wagon(x, i, railAt(carX(i)));
  const X = carX(0);
  const rail = railAt(X);
  x.globalAlpha = fade;
  P(x, X - 3 * dir, rail - 5, '#ffc85a');
  const tail = round(head - dir * (9 * cars + 9));
  P(x, tail, railAt(tail) - 3, '#ff4a3a');
  exhaust(x, X, rail);
  // This comes last because it switches to adding light and doesn't switch back: navy bodies drawn
  // after it would brighten the land instead of covering it.
  headlight(x, X, rail);
}

/** Room for the wake of one and the light of the other. */
const AROUND = 76;
function inSight(): boolean {
  const { head, dir, len } = pass;
  const [from, to] = [min(head, head - dir * len) - AROUND, max(head, head - dir * len) + AROUND];
  return !VR.on || (to > VR.x && from < VR.x + VR.w);
}

/** A wire over a roof is thinner than this, land is not. */
const THICK = 8;
/**
 * Any gap resets the count. Land that starts at row 60 completes its run at row 67, and 60 is
 * returned; a column without land gives the height, which is below every real row.
 */
function crest({ px, width, height }: Surface, x: number): number {
  let run = 0;
  for (let y = 0; y < height; y++) {
    run = px[y * width + x] >>> 24 > 127 ? run + 1 : 0;
    if (run === THICK) return y - THICK + 1;
  }
  return height;
}

/** The rows of the line, one for so many columns. */
const EVERY = 6;
const line = { key: '', rows: [] as number[] };
/** So many of them to each side make up the line's own slope: it climbs no peak, and crosses no dip on air. */
const EVEN = 10;

/**
 * Up to 21 samples, fewer at the ends. Without the `max`, a negative start would make `slice`
 * count from the end of the list.
 */
const around = (rows: readonly number[], i: number) => rows.slice(max(0, i - EVEN), i + EVEN + 1);

/** The line follows the land behind the village, and never rises above it. */
function layLine(): void {
  const { far, back } = WSL;
  // The key is stored only once the rows are laid, so while the back layer is missing the next
  // frame tries again.
  if (!back || line.key === WSTB.key) return;
  const land: number[] = [];
  for (let x = 0; x < W; x += EVERY) land.push(min(crest(back.c, x), far ? crest(far.c, x) : back.c.height));
  // The greatest row is the lowest land nearby. Each window averaged below also holds this column,
  // so the mean is never higher than the land here; the −1 then puts flat land at row 60 under a
  // line at row 59.
  const lowest = land.map((_, i) => max(...around(land, i)));
  line.rows = lowest.map((_, i) => {
    const near = around(lowest, i);
    return round(near.reduce((sum, row) => sum + row, 0) / near.length) - 1;
  });
  line.key = WSTB.key;
}
/**
 * The train runs beyond both edges of the picture, where the outermost sample serves.
 */
const rowOnRidge = (X: number): number => line.rows[clamp(round(X / EVERY), 0, line.rows.length - 1)];

const TALL_RIDGE = 117;

/** `layer` 0 is the sky, 1 the far ridge. */
export function n20Train(ctx: Ctx, view: View, t: number, wide: boolean, layer: 0 | 1): void {
  const far = view.n20?.far;
  if (!far || frame.low || (view.scene || 'station') !== 'station' || WXS.kind === 'fog') return;
  const spirits = far.kind === 'yokai';
  const dark = nightfall();
  // The spirits are drawn only in the call for the sky, the freight only in the one for the ridge.
  if (spirits !== (layer === 0) || dark <= 0.02) return;
  const { p, dir } = far;
  const cars = spirits ? 5 : 8;
  const len = 9 * cars + 12;
  // The way includes the train's length and 30 columns of margin at either end: at `p` 0 the head
  // is 30 outside, at `p` 1 the tail is 30 past the other edge.
  const span = W + len + 60;
  pass.cars = cars;
  pass.len = len;
  pass.dir = dir < 0 ? -1 : 1;
  pass.head = dir < 0 ? W + 30 - p * span : p * span - 30;
  // Full strength lasts from a twelfth of the way to eleven twelfths; at `p` 0.05 it is 0.6, times
  // the darkness.
  pass.fade = clamp(12 * min(p, 1 - p), 0, 1) * dark;
  pass.t = t;
  if (pass.fade <= 0 || (wide && !inSight())) return;
  if (wide) keepMoving();
  if (wide) layLine();
  if (spirits) yokaiTrain(ctx, wide, round(0.62 * wLay().rail));
  else freight(ctx, wide ? rowOnRidge : () => TALL_RIDGE);
  // The painters leave their own alpha and blending behind, which would otherwise tint whatever is
  // drawn next.
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
