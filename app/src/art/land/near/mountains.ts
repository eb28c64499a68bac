// Mountainsides right behind the line: a crest that climbs over the length of a segment, and the crowns that cover the slope.
import { hash } from '../../kit';
import { P } from '../../pixels';
import type { Ctx } from '../../surface';
import { abs, dk, drift, floor, lt, max, min, oval, round, sin } from '../brush';
import type { LandPalette } from '../palette';
import type { Stretch } from '../stretch';
import { cedar } from '../trees';
import { airOf } from './air';
import type { Band } from './band';
import { insideBy, openness } from './openings';

/** The crest's row at a place: low at both ends of the segment, two or three humps between. */
export function mtnTop({ segW }: Stretch, X: number, yb: number): number {
  const s = floor(X / segW);
  const u = (X - s * segW) / segW;
  const phase = 2 * hash(3.3 * s);
  const arch = sin(Math.PI * u);
  const humps = abs(sin(Math.PI * u * (phase > 1 ? 3 : 2) + phase)) ** 2;
  const f = (0.6 * arch ** 1.3 + 0.3 * humps * arch) * (1 - 0.8 * openness(X, 40));
  const ragged = 1.5 * sin(0.09 * X) + floor(2 * hash(1.3 * floor(X / 3)));
  return max(1, round(yb + 3 - f * (yb + 2) - ragged * f));
}

/** From grove to grove: firs, oaks, maples. */
const AUTUMN = '#4a5634 #4e5a30 #56623a #5a6a34 #6a7234 #6a7236 #b8963e #d0903a #b85a32 #94482e'.split(' ');
/** A snowy slope from its folds to its ridges: with an outline round each drift it would be cobbled. */
const WINTER = ['#b6c9dc', '#cad9e8', '#dbe7f2', '#eaf1f8'];

/** On a snowy slope firs stand in groves, with calm white between them. */
const firGrove = (X: number, y: number): boolean => drift(0.5 * X, y, 9.3) > 0.6;

/** What grows together has one colour, but for a tree here and there (`own`, 0..1): else a slope would be a camouflage. */
export function crownColour({ season, sp }: Stretch, X: number, y: number, own: number): string {
  const colours = season === 'autumn' ? AUTUMN : sp.f;
  const grove = drift(1.4 * X, 2.2 * y, 6.6) + 0.22 * (own - 0.5);
  return colours[floor(max(0, min(0.999, 1.6 * grove - 0.3)) * colours.length)];
}

const SNOWY_FIRS = '#4f7186';
/** Single firs on a slope or by a field. */
export const firsOf = ({ f, snow }: LandPalette): string => (snow ? SNOWY_FIRS : f[0]);

/** One crown of a slope's wood, in light and shade. */
export function slopeCrown(x: Ctx, cx: number, cy: number, r: number, colour: string): void {
  oval(x, cx + 1, cy + 1, r, r - 1, dk(colour, 0.3));
  oval(x, cx, cy, r, r - 1, colour);
  P(x, cx - 1, cy - r + 1, lt(colour, 0.2));
}

/** Columns over which a slope ends, beside other land and at a meadow. */
const FOOT = 16;

/** How far a place lies from the nearest slope: 0 on it, 1 beyond its foot. */
function offSlope({ kindAt }: Stretch, X: number): number {
  const isSlope = (at: number) => kindAt(at) === 'mountain';
  if (isSlope(X)) return 0;
  if (!isSlope(X - FOOT) && !isSlope(X + FOOT)) return 1;
  let off = 1;
  while (!isSlope(X - off) && !isSlope(X + off)) off++;
  return off / FOOT;
}

/** The crowns of one slot of four columns, from the crest down. */
export function mtnCrowns(L: Stretch, S: number, { yb, yf }: Band): void {
  const { x, sp } = L;
  const sx = 4 * S + floor(3 * hash(1.37 * S));
  const off = offSlope(L, sx);
  const top = mtnTop(L, sx, yb);
  if (off === 1 || top >= yf - 2) return;
  const deep = yf - top;
  const end = yf - (deep * max(0, insideBy(sx))) / FOOT;
  // Beside other land it falls to its foot: else it would stand there as a wall.
  for (let cy = top + 1 + floor(deep * off + 3 * hash(2.3 * S)), k = 0; cy < end; k++) {
    const colour = crownColour(L, sx, cy, hash(5.7 * S + 9.1 * k));
    const r = 2 + floor(2.4 * hash(7.3 * S + k));
    const cx = sx + floor(3 * hash(S + 4.4 * k)) - 1;
    if (sp.snow) {
      oval(x, cx, cy, 4, 3, WINTER[floor(3.99 * drift(0.5 * cx + cy, 0.7 * cy, 4.9))]);
      if (firGrove(cx, cy) && hash(4.9 * S + 2.3 * k) < 0.9) cedar(x, cx, cy + 4, 9 + 2 * r, SNOWY_FIRS, true);
    } else {
      slopeCrown(x, cx, cy, r, colour);
      if (r > 2) P(x, cx, cy - r + 1, lt(colour, 0.12));
    }
    cy += 3 + floor(2 * hash(3.1 * S + k));
  }
  if (sp.snow && !off) P(x, sx, top, '#ffffff');
}

/** Bands of air from the crest down: the slope's foot is near, and its crest far off. */
const VEILS = [0.9, 0.62, 0.36];

/** Lies over a slope and the trees on it. */
export function slopeAir(L: Stretch, { yb, yf }: Band): void {
  const { x, ox, w, season, sp } = L;
  x.globalCompositeOperation = 'source-atop';
  x.fillStyle = airOf(season);
  for (let X = ox; X < ox + w; X++) {
    const off = offSlope(L, X);
    if (off === 1) continue;
    x.globalAlpha = (sp.snow ? 0.2 : 0.12) * (1 - off);
    const deep = yf - mtnTop(L, X, yb);
    for (const share of VEILS) {
      const end = yf - round((1 - share) * deep + 2 * sin(0.13 * X + 5 * share));
      if (end > 0 && deep > 4) x.fillRect(X, 0, 1, end);
    }
  }
  x.globalAlpha = 1;
  x.globalCompositeOperation = 'source-over';
}
