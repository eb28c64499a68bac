// Mountainsides right behind the line: a crest that climbs over the length of a segment, and the crowns that cover the slope.
import { hash } from '../../kit';
import { P } from '../../pixels';
import { abs, dk, drift, floor, lt, max, oval, round, sin } from '../brush';
import type { Stretch } from '../stretch';
import { cedar } from '../trees';
import type { Band } from './band';
import { insideBy, isOpen, openness } from './openings';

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

const AUTUMN = '#4e5a30 #6a7236 #b85a32 #d0903a #5a6a34 #6a7234 #94482e #4a5634 #b8963e #56623a'.split(' ');
/** A snowy slope from its folds to its ridges: with an outline round each drift it would be cobbled. */
const WINTER = ['#b6c9dc', '#cad9e8', '#dbe7f2', '#eaf1f8'];

/** On a snowy slope firs stand in groves, with calm white between them. */
const firGrove = (X: number, y: number): boolean => drift(X, 2 * y, 9.3) > 0.56;

/** The crowns of one slot of four columns, from the crest down. */
export function mtnCrowns(L: Stretch, S: number, { yb, yf }: Band): void {
  const { x, sp, season } = L;
  const sx = 4 * S + floor(3 * hash(1.37 * S));
  if (L.kindAt(sx) !== 'mountain') return;
  const top = mtnTop(L, sx, yb);
  if (top >= yf - 2) return;
  const colours = season === 'autumn' ? AUTUMN : sp.f;
  // The slope's foot draws back from a meadow.
  const end = isOpen(sx) ? yf - ((yf - top) * insideBy(sx)) / 16 : yf;
  for (let cy = top + 1 + floor(3 * hash(2.3 * S)), k = 0; cy < end; k++) {
    const colour = colours[floor(hash(5.7 * S + 9.1 * k) * colours.length)];
    const r = 2 + floor(2.4 * hash(7.3 * S + k));
    const cx = sx + floor(3 * hash(S + 4.4 * k)) - 1;
    if (sp.snow) {
      oval(x, cx, cy, 4, 3, WINTER[floor(3.99 * drift(cx + 2 * cy, 1.4 * cy, 4.9))]);
      if (firGrove(cx, cy) && hash(4.9 * S + 2.3 * k) < 0.75) cedar(x, cx, cy + 4, 7 + 2 * r, '#3e6070', true);
    } else {
      oval(x, cx + 1, cy + 1, r, max(1, r - 1), dk(colour, 0.3));
      oval(x, cx, cy, r, max(1, r - 1), colour);
      P(x, cx - 1, cy - r + 1, lt(colour, 0.2));
      if (r > 2) P(x, cx, cy - r + 1, lt(colour, 0.12));
    }
    cy += 3 + floor(2 * hash(3.1 * S + k));
  }
  if (sp.snow) P(x, sx, top, '#ffffff');
}
