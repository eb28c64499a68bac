// The modern concrete portal: a smooth wall with a bell-mouth hood, a blue name plate and two bright lamps.
import { hash } from '../../kit';
import { P, R } from '../../pixels';
import { int, round } from '../brush';
import { fringe, icicles, lamp } from './growth';
import { archTop, type Mouth, ring, SPRING, throat } from './mouth';
import { plate } from './plaque';

/**
 * Paints back to front: the wall, then the hood around the mouth, the throat of the bore inside
 * it, and after these the plate and the lamps that must lie on top. The same call puts one jamb on
 * the `near` layer, and both lamps add themselves to `options.lights`. Measures are taken from the
 * mouth's columns and from the rails' row `base`.
 */
const WALL = '#b4b4ae';
const LIT = '#cacac4';
const JOINT = '#8a8a86';

function wall({ behind, sd, hw0, hw1, base }: Mouth, H: number): void {
  const [x, w] = [hw0 - 4, hw1 - hw0 + 9];
  R(behind, x, H, w, base + 1 - H, WALL);
  for (let X = x + 11; X < x + w; X += 12) R(behind, X, H, 1, base + 1 - H, JOINT);
  R(behind, x, H, w, 2, LIT);
  R(behind, x, H + 2, w, 1, JOINT);
  for (let i = 0; i < 18; i++) {
    P(behind, x + int(hash(3.3 * i + sd) * w), H + 3 + int(hash(1.9 * i + sd) * (base - H - 3)), '#a0a09a');
  }
}

function hood(m: Mouth): void {
  const { behind, m0, m1, mc, mr, base } = m;
  const depth = 5;
  ring(m, { wider: 5, rise: 12, depth }, (X, k) => {
    // The row under this pixel. Where the opening begins there, or the ring has its full depth,
    // this is the column's lowest pixel and gets the dark edge. With base 90 the crown fills rows
    // 31 to 35, and at k = 4 `next` is 36.
    const next = (archTop(X, mc, mr + 5, base, 12) ?? 0) + k + 1;
    const last = k === depth - 1 || next >= (archTop(X, mc, mr, base, 7) ?? base - SPRING);
    return last ? JOINT : X < mc ? LIT : WALL;
  });
  R(behind, m0 - 5, base - SPRING, 5, SPRING + 1, LIT);
  R(behind, m1 + 1, base - SPRING, 5, SPRING + 1, WALL);
  R(behind, m1 + 5, base - SPRING, 1, SPRING + 1, JOINT);
}

export function concretePortal(m: Mouth): void {
  const { behind, near, sd, m0, m1, mc, hw0, hw1, base, snow, options } = m;
  const H = base - 62;
  wall(m, H);
  hood(m);
  throat(m, 7, '#1e2026');
  const box = sd ? m1 + 8 : m0 - 10;
  R(behind, box, base - 18, 3, 6, '#e8e8e2');
  R(behind, box, base - 16, 3, 2, '#3a8a4a');
  if (snow) icicles(behind, m0 - 4, m1 + 4, base - 55, sd + 4);
  const style = { rim: '#2a5a9a', bg: '#2a5a9a', ink: '#ffffff', hi: '#3a6aaa' };
  // In the middle of the wall that shows: the bore hides what lies past the mouth.
  plate(behind, round(mc) + (sd ? 5 : -5), H + 3, options.num, options.back, style);
  for (const X of [m0 - 2, m1 + 3]) lamp(behind, X, base - 52, 'led', options.lights);
  if (snow) R(behind, hw0 - 4, H, hw1 - hw0 + 9, 2, '#ffffff');
  else fringe(behind, hw0 - 4, hw1 + 4, H, false, 13 + sd);
  // Four columns just outside the mouth, on the side away from the bore; 48 rows from base - 47
  // end on the rails' row itself.
  const x = sd ? m1 + 1 : m0 - 5;
  R(near, x, base - 47, 4, 48, sd ? WALL : LIT);
  for (let Y = base - 40; Y <= base; Y += 12) R(near, x, Y, 4, 1, '#a4a49e');
  R(near, sd ? x + 3 : x, base - 47, 1, 48, JOINT);
}
