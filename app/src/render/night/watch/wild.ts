// Wild yokai that show themselves now and then: over a roof, along the back of the platform, in play around a lantern. The clock alone
// says who comes when. What shines of them is laid over the finished picture, so that nobody takes them for a shadow.
import { clamp, get, hash } from '../../../art/kit';
import { ell, flipped, glow } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { YOKAI_GLOW, yokai, yokaiBox } from '../../../art/yokai';
import type { View, WatchView } from '../../../core/records/view';
import { addDots } from '../../layers/onto-frame';
import { laySeen, newSpot, noteSpot, type Spot } from '../../light/seen';
import { seenAtEdge } from '../../page/box';
import { watchedSince } from '../../shared/coming';
import { stepsTo, stepTo } from '../../shared/figures/aside';
import { crowdedColumn } from '../../shared/figures/columns';
import { onTrain } from '../../shared/figures/footing';
import { cheapest, Ground } from '../../shared/figures/ground';
import { crowdedAt } from '../../shared/figures/room';
import { n20Roof } from '../../shared/station/nearest-roof';
import { inWide, W } from '../../surface';
import { VR } from '../../traces';
import { itStorms, n20XY, round, shownRow } from './places';

const KINDS = ['kodama', 'karakasa', 'chochin', 'tanuki', 'kitsune', 'kappa'] as const;
/** Seconds from one visit to the next, and the share of them for which it lasts. */
const PERIODS = [70, 93];
const SHOWN = 0.62;
const { abs, floor, min, PI, sin } = Math;

/** One of them, as it is on its visit. */
const who = {
  key: '',
  id: 'kodama' as string,
  right: true,
  u: 0,
  h1: 0,
  h2: 0,
  slot: 0,
  frame: 0,
  strength: 0,
  night: 0,
};

/** What is seen of one. */
interface Seen {
  id: string;
  X: number;
  /** The row of its feet; null for who looks over a roof. */
  feet: number | null;
  picture: Surface;
  strength: number;
  spot: Spot;
}
const seen: Seen[] = [];
let count = 0;

/** Before the first pass of a frame. */
export function forgetWild(): void {
  count = 0;
  others.clear();
}

/** Draws one with its feet at a point, or only the upper `rows`, and notes what will shine. */
function show(ctx: Ctx, id: string, frame: number, right: boolean, X: number, Y: number, rows?: number): void {
  const { w, h, cx, fy } = yokaiBox(id);
  const sprite = yokai(id, frame);
  const picture = right ? sprite : flipped(sprite);
  const [left, top, high] = [right ? X - cx : X - (w - 1 - cx), Y - fy, rows ?? h];
  const strength = who.strength * seenAtEdge(X, w >> 1);
  ctx.globalAlpha = strength;
  ctx.drawImage(picture, 0, 0, w, high, left, top, w, high);
  seen[count] ??= { id, X, feet: Y, picture, strength, spot: newSpot() };
  const one = seen[count++];
  Object.assign(one, { id, X, feet: rows ? null : Y, picture, strength });
  noteSpot(one.spot, left, top, w, high);
}

function shadow(ctx: Ctx, X: number, Y: number, r: number): void {
  ctx.globalAlpha = 0.25 * who.strength * seenAtEdge(X);
  ell(ctx, X, Y, r, 1, '#140c24');
}

/** So many rows may be cut off by the picture's upper edge: with each one there is less of it, and none shows a chin alone. */
const CUT = 4;

function peek(ctx: Ctx): void {
  const { id, u, h1, h2 } = who;
  const roof = n20Roof(60 + ((3 * h2) % 1) * (W - 120));
  if (!roof) return;
  const { fy } = yokaiBox(id);
  const head = 0.6 * fy;
  const cut = (VR.on ? VR.y : 0) - (roof[1] - head);
  const rows = round(head * clamp(1.8 * sin(PI * u), 0, 1));
  if (rows < 2 || cut >= CUT) return;
  who.strength = who.night * min(1, 1 - cut / CUT);
  show(ctx, id, 0, true, roof[0] + round(16 * (h1 - 0.5)), roof[1] - rows + fy, rows);
}

/** Half the width of one of them, and of two at play. */
const ONE = 10;
const TWO = 25;
/** So far aside they go at most on a stroll, and at play, which stays around the lantern. */
const STROLLS = 110;
const PLAYS = 12;
/** So many columns they go for each in which they would stand in somebody. */
const FROM_OTHERS = 4;
/** Seconds after which one looks round anew. */
const LOOKS = 1;
const rooms = PERIODS.map(() => ({ key: '', aside: 0, t: Number.NaN }));
/** Where those of this frame are. */
const others = new Ground();

/** The column on which there is room for them; they walk there, or have been there from the start. */
function withRoom(X: number, half: number, farthest: number, t: number, before: boolean): number {
  const room = rooms[who.slot];
  const since = t - room.t;
  if (room.key !== who.key || !(since >= 0 && since < LOOKS)) {
    const crowd = (at: number) => (inWide ? crowdedAt(at, half) : crowdedColumn(at, half, before));
    room.aside = cheapest(X, farthest, (at) => FROM_OTHERS * (crowd(at) + others.covered(at, half))) - X;
    room.key = who.key;
    room.t = t;
  }
  const at = stepTo(who.key, X, room.aside, t);
  others.take(at, half);
  return at;
}

const WALK = 50;
function stroll(ctx: Ctx, t: number, before: boolean): void {
  const { id, u, h2, slot, right, frame } = who;
  const middle = 20 + 110 * h2;
  const [, row] = n20XY(middle, 0.97);
  const Y = shownRow(middle, row);
  if (before !== (Y !== row)) return;
  const X = withRoom(n20XY(middle + WALK * (right ? u - 0.5 : 0.5 - u), 0.97)[0], ONE, STROLLS, t, before);
  const way = stepsTo(who.key);
  shadow(ctx, X, Y, 6);
  show(ctx, id, frame, way ? way > 0 : right, X, Y - (sin(6 * t + slot) > 0.6 ? 1 : 0));
}

function play(ctx: Ctx, t: number, { xs }: WatchView, before: boolean): void {
  const [lantern, row] = n20XY(xs[floor(97 * who.h2) % xs.length] + 2, 0.3);
  const cy = shownRow(lantern, row);
  // In the strip lanterns stand nearer than what he works at by day.
  if (before !== (inWide || cy !== row)) return;
  const cx = withRoom(lantern, TWO, PLAYS, t, before);
  for (let j = 0; j < 2; j++) {
    const angle = 0.9 * t + j * PI;
    const [X, Y] = [cx + round(15 * Math.cos(angle)), cy + round(3 * sin(angle))];
    shadow(ctx, X, Y, 5);
    const lift = abs(sin(4 * t + 1.6 * j)) > 0.7 ? 2 : 0;
    show(ctx, j ? 'kodama' : who.id, (who.frame + 3 * j) % 8, sin(angle) <= 0, X, Y - lift);
  }
}

/** Visits of a slot since the clock began, and how far the last one has come. */
const visits = (slot: number, t: number, seed: number) => (t + 41 * slot + 13 * seed) / PERIODS[slot];
const isThere = (slot: number, t: number, seed: number) => visits(slot, t, seed) % 1 <= SHOWN;

/** The day by which a slot goes: while somebody is there, a new one changes nothing. */
const days = PERIODS.map(() => ({ seed: 0, t: Number.NaN }));
function dayOf(slot: number, t: number, seed: number): number {
  const day = days[slot];
  const watched = t === day.t || watchedSince(day.t, t);
  if (!watched || !(isThere(slot, t, day.seed) || isThere(slot, t, seed))) day.seed = seed;
  day.t = t;
  return day.seed;
}

/** Finds out who is there in a slot; false when nobody is. */
function visit(slot: number, t: number, today: number, night: number): boolean {
  const seed = dayOf(slot, t, today);
  const q = visits(slot, t, seed);
  const cycle = floor(q);
  if (q - cycle > SHOWN) return false;
  const u = (q - cycle) / SHOWN;
  who.key = `wild ${slot} ${cycle}`;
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

export function wildYokai(ctx: Ctx, view: View, t: number, night: number, before: boolean): void {
  if (itStorms()) return;
  const watch = view.n20!;
  for (let slot = 0; slot < PERIODS.length; slot++) {
    if (!visit(slot, t, watch.seed, night)) continue;
    const what = inWide ? floor(3 * who.h2) : 1 + floor(2 * who.h2);
    if (what === 1) stroll(ctx, t, before);
    else if (what === 2) play(ctx, t, watch, before);
    else if (!before) peek(ctx);
  }
  ctx.globalAlpha = 1;
}

/** The ground at somebody's feet, as far as his light falls on it. */
const pool = (colour: string) =>
  get(`wild-pool|${colour}`, 53, 13, (x, w, h) => {
    x.drawImage(glow(22, colour, 6), 0, 14, 45, 17, 0, 0, w, h);
  });

/** So many rows over their feet their light has its middle. */
const BREAST = 12;

/** Their light around them, and they themselves, a little brighter than the night. */
export function wildGlow(): void {
  for (let i = 0; i < count; i++) {
    const { id, X, feet, picture, spot } = seen[i];
    // In the full window a train stands before whoever is on the platform.
    const hidden = !inWide && feet !== null && onTrain(X, feet - BREAST);
    const strength = hidden ? 0 : seen[i].strength;
    const colour = YOKAI_GLOW[id] ?? '#7affe0';
    if (feet !== null) addDots(pool(colour), X - 26, feet - 6, 0.25 * strength);
    addDots(glow(20, colour, 6), X - 20, (feet === null ? spot.y + 6 : feet - BREAST) - 20, 0.2 * strength);
    laySeen(spot, picture, 0.3 * strength, false);
  }
}
