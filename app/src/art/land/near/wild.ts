// What stands by rivers, on the shore, on mountainsides and in the woods, and the animals there.
import { hash } from '../../kit';
import { P, R } from '../../pixels';
import { dk, drift, int, max, min, pick, round, sin } from '../brush';
import { roofShape } from '../houses';
import { water, waterPix } from '../stretch';
import { jizo, rock, stoneLantern, torii } from '../things';
import { bamboo, cedar, pine, seasonTree } from '../trees';
import { isDeepWood } from './band';
import { groveHeight, grown, isGrove, surfRow, youth } from './ground';
import { shrineHall } from './hall';
import { firsOf, mtnTop } from './mountains';
import type { Spot } from './spot';
import { risesAt } from './step-aside';

/** An arched stone bridge. */
function stoneBridge({ L, sx, r0 }: Spot): void {
  for (let i = 0; i < 18; i++) {
    // The rise follows half a sine wave. Dividing by 17, the last index, brings both ends to r0 -
    // 2, while the crown at i = 8 stands three rows higher, at r0 - 5.
    const deck = r0 - 2 - round(3 * sin((Math.PI * i) / 17));
    R(L.x, sx + i, deck, 1, 2, '#9a968c');
    P(L.x, sx + i, deck - 1, '#c8c4b8');
  }
}

/** A flat stone in the river: it lies in the water's own light, dark below and pale where it comes out. */
function wetStone(L: Spot['L'], cx: number, y: number, half: number): void {
  water(L, cx - half, y, 2 * half + 1, 1, '#8aa4ae');
  water(L, cx - half - 1, y + 1, 2 * half + 3, 1, '#2e4c5c');
}

/**
 * The slot number S decides what may stand here, and r and r2 decide whether it does and how it
 * looks. The tests are independent, so one slot can hold several things.
 */
export function riverSlot(at: Spot): void {
  const { L, S, sx, r, r2, yb, r0, r1, live } = at;
  const { x, sp, season } = L;
  // A stone takes two rows, so the span is cut short to keep the lower one above r1 while r2 is
  // under 1. With r0 = 40, r1 = 52 and r2 = 0.5 it lies at row 46. As r is below 0.55 here, half
  // is 1 or 2.
  if (S % 3 === 0 && r < 0.55) wetStone(L, sx + 2, r0 + 2 + int(r2 * (r1 - r0 - 3)), 1 + int(2.5 * r));
  if (S % 5 === 2) {
    if (r < 0.5) seasonTree(x, sx, yb + 2, 4 + int(3 * r2), season, S, 'momiji');
    else if (L.land.bamboo && r < 0.7) bamboo(x, sx, yb + 2, 14, S, sp.snow);
    else cedar(x, sx, yb + 2, 12, sp.f[0], sp.snow);
  }
  if (!sp.snow && S % 4 === 1) {
    const reed = season === 'autumn' ? '#c8b070' : '#6a9a3a';
    for (let k = 0; k < 3; k++) R(x, sx + 2 * k, r0 - 3 + (k & 1), 1, 3, reed);
  }
  if (S % 37 === 12) stoneBridge(at);
  if (S % 13 === 4) live('heron', r0 + 3 + int(r * (r1 - r0 - 4)), r2);
  if (S % 29 === 9) live('fisher', r1 + 2, r);
}

const HUTS = ['#5a5a64', '#7a6a58', '#5a7078'];

/** A fishing hut, its nets drying beside it. */
function fishingHut({ L, sx, s0 }: Spot): void {
  const { x } = L;
  R(x, sx, s0 + 2, 12, 5, '#7a5a3e');
  R(x, sx + 1, s0 + 3, 3, 3, '#3a2a20');
  R(x, sx + 7, s0 + 3, 3, 2, '#e8d8b0');
  // The light has the same rectangle as the pane painted just before it, so the two must be moved
  // together.
  L.lights.push([sx + 7, s0 + 3, 3, 2, 'lantern']);
  roofShape(x, sx, 12, s0 - 1, 3, 1, pick(HUTS, hash(1.3 * sx)), { L, snow: L.sp.snow });
  // The net zigzags over three rows in eight columns, and the posts painted next cover its first
  // and last dot.
  for (let k = 0; k < 8; k++) P(x, sx + 14 + k, s0 + 2 + (k % 3), '#4a5a6a');
  R(x, sx + 14, s0 + 1, 1, 6, '#6a5040');
  R(x, sx + 21, s0 + 1, 1, 6, '#6a5040');
}

function breakers({ L, sx, s0 }: Spot): void {
  for (let k = 0; k < 3; k++) {
    // The blocks are three columns wide and set three apart, so they touch. The middle one sits a
    // row higher.
    const [X, y] = [sx + 3 * k, s0 - 1 - (k & 1)];
    R(L.x, X, y, 3, 2, '#b8b4ac');
    P(L.x, X + 1, y - 1, '#c8c4bc');
    P(L.x, X, y + 1, '#8a8680');
  }
}

export function coastSlot(spot: Spot): void {
  const { L, S, sx, r, r2, live } = spot;
  // Toward other land the shore reaches farther out, and all that stands by the surf with it.
  const s0 = min(spot.s0, surfRow(L, sx, spot) + 1);
  // The hut and the breakers read s0 from the spot they are given, so they get a copy with the
  // moved shoreline. The caller's spot stays as it was.
  const at = { ...spot, s0 };
  if (S % 5 === 0 && r < 0.6) {
    pine(L.x, sx, s0 + 3 + int(3 * r2), 10 + int(6 * r), S, L.sp.snow);
    // The same int(6 * r) is in the pine's height, so both numbers grow together.
    risesAt(L, sx - 7, sx + 7, s0 + 5, 19 + int(6 * r));
  }
  if (S % 13 === 4 && r < 0.6) fishingHut(at);
  if (S % 7 === 3) breakers(at);
  if (S % 4 === 1) live('foam', s0, 6);
  // The boat lies between 0.3 and 0.8 of the way down to the shore, but not above row 3. With s0 =
  // 20 and r2 = 0.5 it is at row 11.
  if (S % 17 === 6 && r < 0.7) live('boat', max(3, round(s0 * (0.3 + 0.5 * r2))), r);
  if (L.region === 'chugoku' && S % 61 === 30) {
    const gy = round(0.7 * s0);
    torii(L.x, sx, gy, 12, '#e0482a');
    risesAt(L, sx - 8, sx + 8, s0, s0);
    // Ten red dots alternate between the two rows under the gate's foot, which makes its
    // reflection look broken by the water.
    for (let k = 0; k < 10; k++) waterPix(L, sx - 5 + k, gy + 1 + (k % 2), '#c84a3a');
  }
  if (S % 19 === 2) live('gull', max(2, s0 - 8 - int(6 * r)), r2);
}

/**
 * Up to two trees come from one slot: one near the crest, and on odd slots with r2 below 0.5
 * another farther down. Where both appear the upper is a cedar, since such an r2 is also below
 * 0.7.
 */
function slopeTrees({ L, S, sx, r, r2, yf }: Spot, top: number): void {
  const { x, sp, season } = L;
  const firs = firsOf(sp);
  if (r < 0.75) {
    if (r2 < 0.7) cedar(x, sx, top + 3, 9 + int(7 * r), r < 0.4 ? firs : dk(firs, 0.12), sp.snow);
    else seasonTree(x, sx, top + 3, 3 + int(3 * r), season, S, 'momiji');
  }
  if (S % 2 !== 1 || r2 >= 0.5) return;
  // With top = 20, yf = 60 and r = 0.5 the lower tree stands at row 43. On a low slope the span
  // would turn negative and r would push the tree upward, so it is held at 1.
  const y = top + 8 + int(r * max(1, yf - top - 10));
  if (r < 0.5) cedar(x, sx, y, 8 + int(5 * r2), dk(firs, 0.08), sp.snow);
  else seasonTree(x, sx, y, 3, season, S + 5, 'momiji');
}

export function mountainSlot(at: Spot): void {
  const { L, S, sx, r, r2, yb, yf, live } = at;
  const top = mtnTop(L, sx, yb);
  // Only the trees depend on the crest. The rock, statue and animals are placed from yf, so they
  // can appear even where the slope is too low for trees.
  if (top < yf - 4) slopeTrees(at, top);
  if (S % 9 === 4 && r < 0.6) rock(L.x, sx, yf - 4 - int(6 * r2), 3, '#7a7870');
  if (S % 23 === 7) jizo(L.x, sx, yf - 2);
  if (S % 17 === 3 && r > 0.45) live(r2 < 0.5 ? 'monkey' : 'boar', yf - 3, r);
  if (S % 29 === 15) live('deer', yf - 3, r);
}

/** It is painted after the whole wood, which would grow over it otherwise. */
export function forestShrine(at: Spot): void {
  const { L, sx, yf } = at;
  const { x } = L;
  torii(x, sx, yf - 1, 12, '#e0482a');
  // The span reaches farther right than left because the hall begins at sx + 14, beyond the gate
  // and both lanterns.
  risesAt(L, sx - 11, sx + 30, yf - 1, 14);
  for (const side of [-9, 9]) {
    stoneLantern(x, sx + side, yf - 1);
    L.lights.push([sx + side - 1, yf - 6, 2, 2, 'lantern']);
  }
  shrineHall(at, sx + 14, yf - 8, 14, 7, 5, 2);
  for (let k = 0; k < 6; k++) P(x, sx + 15 + 2 * k, yf - 8, '#f4f0e6');
}

const CEDARS = ['#2e4a34', '#36543a'];
/** Farther back the air is before them; and under snow a wood is blue. */
const BEHIND = ['#3a5a48', '#42644e'];
const SNOWY_CEDARS = ['#3c6068', '#466c74'];
const SNOWY_BEHIND = ['#708fa4', '#7d9bb0'];

/** Winter's woods rise and fall in groups, with young trees between them: 0 there, up to 1 in the middle of a group. */
const standOf = (X: number): number => drift(1.3 * X, 4, 8.3);

export function treeBehind(at: Spot): void {
  const { L, S, sx, r, r2, yb, yf } = at;
  const { x, sp } = L;
  if (S % 2 || !isDeepWood(at) || (sp.snow && standOf(sx) < 0.4)) return;
  // One share scales both the foot's distance above yf and the height. At 1 the foot is 20 rows
  // up; at 0.5 it is 10 rows up and the tree half as high, so the back row sinks toward the front
  // one as the wood thins.
  const share = grown(L, sx);
  const foot = yf - int(20 * share);
  const high = share * (yf - 18 - yb + int(7 * r2));
  if (isGrove(L, at.segment)) bamboo(x, sx, foot, high, S + 40, sp.snow);
  else cedar(x, sx + int(5 * r), foot, high, pick(sp.snow ? SNOWY_BEHIND : BEHIND, r), sp.snow);
}

export function forestSlot(at: Spot): void {
  const { L, S, sx, r, r2, yb, yf, live } = at;
  const { x, sp } = L;
  // Only cedars use this height; bamboo has its own. With yb = 30, r = 0.5 and a youth of 5 it is
  // 36, and snow turns that into 14 between groups or 43 in the middle of one. The minimum of 16
  // applies before both adjustments, so a tree can end up shorter.
  const high = int((max(16, yb + 6 + int(10 * r)) - int(youth(sx))) * (sp.snow ? 0.4 + 0.8 * standOf(sx) : 1));
  if (isGrove(L, at.segment)) bamboo(x, sx, yf - 1 - int(3 * r), groveHeight(L, sx, at), S, sp.snow);
  else cedar(x, sx + int(3 * r), yf - 2, high, pick(sp.snow ? SNOWY_CEDARS : CEDARS, r), sp.snow);
  if (S % 21 === 6) jizo(x, sx, yf - 1);
  if (S % 19 === 10 && r > 0.4) live(r2 < 0.35 ? 'fox' : r2 < 0.65 ? 'tanuki' : 'boar', yf - 1, r);
}
