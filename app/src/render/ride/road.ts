// The farm road below the ballast in a tall strip, with its traffic. Everything follows from the clock and the road's offset: each slot
// brings another vehicle whenever it comes round again.
import { hash, round } from '../../art/kit';
import { underGeo, vehicle } from '../../art/land';
import { flipped, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { env } from '../light/env';
import { H, W } from '../surface';
import { cycSpr } from '../town/wide/vehicles';
import { clearOf, type Free } from './line/events';

const VEHK = [
  'kei',
  'kei',
  'ktruck',
  'ktruck',
  'sedan',
  'van',
  'taxi',
  'post',
  'truck',
  'truck',
  'tractor',
  'bus',
  'cyc',
  'cyc',
];
const VEHC = [
  '#e8e8ec',
  '#f4f2ee',
  '#c8343e',
  '#3a5a8a',
  '#2a2a30',
  '#e8c040',
  '#5a8a5a',
  '#a8b4c0',
  '#7ab0c8',
  '#d8d0c0',
];
const TAXIS = ['#2a2a30', '#e8c040', '#3a7a5a', '#e8e8ec'];

/** Below this many rows under the ballast lies no road. */
const BALLAST = 9;
const OUT = 70;

/** Headlights of this frame: x, y, direction, one after the other. */
export const ROADL: number[] = [];

const car = { kind: '', colour: '', load: 0 };

/** Who drives in a slot on its `n`-th way through the picture. */
function driver(c: number, n: number): typeof car {
  car.kind = VEHK[Math.floor(14 * hash(1.9 * c + 7.31 * n))];
  car.colour = VEHC[Math.floor(10 * hash(5.3 * c + 3.1 * n))];
  car.load = 0;
  if (car.kind === 'bus') car.colour = hash(1.7 * n + c) < 0.5 ? '#3a7a5a' : '#c8503a';
  else if (car.kind === 'ktruck') {
    if (hash(n + 2.2 * c) < 0.7) car.colour = '#f2f2ee';
    car.load = Math.floor(3 * hash(2.9 * n + c));
  } else if (car.kind === 'tractor' && hash(3.3 * n + 1.7 * c) < 0.65) car.kind = 'kei';
  else if (car.kind === 'taxi') car.colour = TAXIS[Math.floor(4 * hash(2.3 * n + c))];
  else if (car.kind === 'truck') car.colour = hash(1.1 * n + c) < 0.5 ? '#e8e8ec' : '#3a6ab0';
  return car;
}

function cyclist(ctx: Ctx, x: number, lane: number, right: boolean, variant: number, t: number): void {
  const rider = cycSpr('market', variant, Math.floor(8 * t));
  ctx.drawImage(right ? rider : flipped(rider), x, lane - 18);
}

function motor(ctx: Ctx, x: number, lane: number, right: boolean, c: number, t: number): void {
  const sprite = vehicle(car.kind, car.colour, car.load);
  const { width: w, height: h } = sprite;
  const hop = Math.floor(6 * t + c) % 9 === 0 ? 1 : 0;
  const seen = ctx.globalAlpha;
  ctx.globalAlpha = 0.3 * seen;
  R(ctx, x + 2, lane, w - 3, 1, '#1a1428');
  ctx.globalAlpha = seen;
  ctx.drawImage(right ? sprite : flipped(sprite), x, lane - h + 1 - hop);
  if (env.dark > 0.35) ROADL.push(right ? x + w : x - 1, lane - round(0.45 * h), right ? 1 : -1);
}

/** Draws the road's traffic at its offset `d`; whoever comes to where the road isn't seen fades. */
export function roadAlong(ctx: Ctx, d: number, rail: number, t: number, skip: Free): void {
  const { ry, rh } = underGeo(Math.max(0, H - rail - BALLAST));
  if (ry < 0) return;
  const top = rail + BALLAST + ry;
  const span = W + 2 * OUT;
  for (let c = 0; c < Math.max(2, round(W / 150)); c++) {
    const right = c % 2 === 0;
    const speed = (right ? 1 : -1) * (12 + 22 * hash(3.7 * c));
    const way = span * hash(9.1 * c) + t * speed - d;
    const n = Math.floor(way / span);
    const x = round(way - n * span - OUT);
    const seen = clearOf(x, skip, 50, 6);
    if (x < -60 || x > W + 10 || !seen) continue;
    ctx.globalAlpha = seen;
    const lane = right ? top + Math.max(3, Math.floor(rh / 2)) : top + rh - 1;
    if (driver(c, n).kind === 'cyc') cyclist(ctx, x, lane, right, 3 * c + n, t);
    else motor(ctx, x, lane, right, c, t);
    ctx.globalAlpha = 1;
  }
}

const BEAM = 15;
/** The beams before the cars, added to the lit picture; places are those of the way out. */
export function headlights(ctx: Ctx): void {
  if (env.dark <= 0.35) return;
  for (let i = 0; i < ROADL.length; i += 3) {
    for (let k = 1; k <= BEAM; k++) {
      ctx.globalAlpha = (env.dark - 0.35) * 0.5 * (1 - k / 16);
      R(ctx, ROADL[i] + k * ROADL[i + 2], ROADL[i + 1] - round(0.15 * k), 1, 1 + round(0.3 * k), '#fff0c8');
    }
  }
  ctx.globalAlpha = 1;
}
