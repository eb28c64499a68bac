// Wild yokai that show themselves now and then: over a roof, along the back of the platform, in play around a lantern. The clock alone
// says who comes when.
import { clamp, hash } from '../../../art/kit';
import { ell, flipped } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { YOKAI_GLOW, yokai, yokaiBox } from '../../../art/yokai';
import type { WatchView } from '../../../core/records/view';
import { n20Roof } from '../../shared/station/living-props';
import { inWide, W } from '../../surface';
import { itStorms, n20XY, round, shownRow } from './places';
import { n20G } from './record';

const KINDS = ['kodama', 'karakasa', 'chochin', 'tanuki', 'kitsune', 'kappa'] as const;
const PERIODS = [70, 93];
const SHOWN = 0.62;
/** From the lantern to each of the two who play at it. */
const SIDE = 18;
const { abs, floor, min, PI, sin } = Math;
const glowOf = (id: string) => YOKAI_GLOW[id] ?? '#7affe0';

/** One of them, as it is on its visit. */
const who = { id: 'kodama' as string, right: true, u: 0, h1: 0, h2: 0, slot: 0, frame: 0, strength: 0, night: 0 };

function figure(ctx: Ctx, id: string, frame: number, right: boolean, X: number, Y: number): void {
  const { w, cx, fy } = yokaiBox(id);
  const sprite = yokai(id, frame);
  ctx.drawImage(right ? sprite : flipped(sprite), right ? X - cx : X - (w - 1 - cx), Y - fy);
}

function shadow(ctx: Ctx, X: number, Y: number, r: number): void {
  ctx.globalAlpha = 0.25 * who.strength;
  ell(ctx, X, Y, r, 1, '#140c24');
}

function peek(ctx: Ctx): void {
  const { id, u, h1, h2, night } = who;
  const roof = n20Roof(60 + ((3 * h2) % 1) * (W - 120));
  if (!roof) return;
  const { w, cx, fy } = yokaiBox(id);
  const rows = round(0.6 * fy * clamp(1.8 * sin(PI * u), 0, 1));
  if (rows < 2) return;
  const X = roof[0] + round(16 * (h1 - 0.5));
  const top = roof[1] - rows;
  ctx.globalAlpha = 0.85 * night;
  ctx.drawImage(yokai(id, 0), 0, 0, w, rows, X - cx, top, w, rows);
  n20G(X, top + 6, 9, glowOf(id), 0.22 * min(1, rows / 8));
}

/** Where one of them plays, each has lanterns of his own. */
const playedAt = ({ xs }: WatchView): number => xs[(2 * floor(97 * who.h2) + who.slot) % xs.length] + 2;
/** The column on the screen around which two are playing; null while nobody is. */
let playground: number | null = null;
const CROWDED = 24;

const WALK = 50;
function stroll(ctx: Ctx, t: number, before: boolean): void {
  const { id, u, h2, slot, right, frame, strength } = who;
  const middle = 20 + 110 * h2;
  const [, row] = n20XY(middle, 0.97);
  const Y = shownRow(middle, row);
  if (before !== (Y !== row)) return;
  const [X] = n20XY(middle + WALK * (right ? u - 0.5 : 0.5 - u), 0.97);
  // Ghosts don't push past each other: one fades until he is by.
  if (playground !== null) who.strength = strength * clamp((abs(X - playground) - SIDE - CROWDED) / 10, 0, 1);
  if (!who.strength) return;
  shadow(ctx, X, Y, 6);
  ctx.globalAlpha = 0.8 * who.strength;
  figure(ctx, id, frame, right, X, Y - (sin(6 * t + slot) > 0.6 ? 1 : 0));
  n20G(X, Y - 10, 9, glowOf(id), 0.2 * who.strength);
}

function play(ctx: Ctx, t: number, watch: WatchView, before: boolean): void {
  const { strength } = who;
  const [cx, row] = n20XY(playedAt(watch), 0.3);
  const cy = shownRow(cx, row);
  if (before !== (cy !== row)) return;
  for (let j = 0; j < 2; j++) {
    const id = j ? 'kodama' : who.id;
    const angle = 0.9 * t + j * PI;
    // In the strip each dances on his side of the lantern: circling they would be one heap half of the time.
    const aside = inWide ? (j ? SIDE : -SIDE) + 3 * Math.cos(angle) : 15 * Math.cos(angle);
    const [X, Y] = [cx + round(aside), cy + round(3 * sin(angle))];
    shadow(ctx, X, Y, 5);
    ctx.globalAlpha = 0.85 * strength;
    const lift = abs(sin(4 * t + 1.6 * j)) > 0.7 ? 2 : 0;
    figure(ctx, id, who.frame + 3 * j, inWide ? !j : sin(angle) <= 0, X, Y - lift);
    n20G(X, Y - 10, 8, glowOf(id), 0.2 * strength);
  }
}

/** Finds out who is there in a slot; false when nobody is. */
function visit(slot: number, t: number, seed: number, night: number): boolean {
  const q = (t + 41 * slot + 13 * seed) / PERIODS[slot];
  const cycle = floor(q);
  if (q - cycle > SHOWN) return false;
  const u = (q - cycle) / SHOWN;
  who.slot = slot;
  who.u = u;
  who.h1 = hash(7.31 * cycle + 3.7 * slot + seed);
  who.h2 = hash(1.93 * cycle + 11.1 * slot + 5);
  who.id = KINDS[floor(KINDS.length * who.h1)];
  who.right = who.h1 > 0.5;
  who.frame = floor(8 * t) % 8;
  who.night = night;
  who.strength = clamp(8 * min(u, 1 - u), 0, 1) * night;
  return true;
}

/** What the one who is there does: 0 peeks over a roof, 1 strolls, 2 plays. */
const doing = (): number => (inWide ? floor(3 * who.h2) : 1 + floor(2 * who.h2));

function findPlayground(watch: WatchView, t: number, night: number): void {
  playground = null;
  for (let slot = 0; slot < PERIODS.length && inWide; slot++) {
    if (visit(slot, t, watch.seed, night) && doing() === 2) playground = n20XY(playedAt(watch), 0.3)[0];
  }
}

export function wildYokai(ctx: Ctx, watch: WatchView, t: number, night: number, before: boolean): void {
  if (itStorms()) return;
  findPlayground(watch, t, night);
  for (let slot = 0; slot < PERIODS.length; slot++) {
    if (!visit(slot, t, watch.seed, night)) continue;
    const what = doing();
    if (what === 0) peek(ctx);
    else if (what === 1) stroll(ctx, t, before);
    else play(ctx, t, watch, before);
  }
  ctx.globalAlpha = 1;
}
