// The brick portal of the Meiji years: granite quoins, a cornice under a parapet, an arch of two courses with its keystone.
import { hash } from '../../kit';
import { P, R } from '../../pixels';
import { floor, int } from '../brush';
import { fringe, icicles, lamp, strand } from './growth';
import { type Mouth, ring, throat } from './mouth';
import { plate } from './plaque';

const MORTAR = '#5e3428';
const BRICKS = ['#a04a32', '#b25a3a', '#8e4030', '#a85236'];
const GRANITE = '#c8c0ac';
const SHADE = '#8a8274';

function wall({ behind, hw0, hw1, base }: Mouth, H: number): void {
  for (let Y = H; Y <= base; Y++) {
    // A course is three rows of brick and one of mortar, and odd courses shift by half a brick. In
    // course 1 the first upright joint is therefore at hw0 + 4, where at is 8.
    const course = int((Y - H) / 4);
    for (let X = hw0; X <= hw1; X++) {
      const at = X - hw0 + 4 * (course % 2);
      const joint = (Y - H) % 4 === 3 || at % 8 === 0;
      P(behind, X, Y, joint ? MORTAR : BRICKS[(int(at / 8) + 3 * course) % 4]);
    }
  }
  for (let Y = H, i = 0; Y <= base; Y += 3, i++) {
    const w = i % 2 ? 3 : 5;
    // Long and short stones alternate, and hw1 + 1 - w keeps the right-hand ones flush with the
    // wall's edge whatever their width.
    for (const X of [hw0, hw1 + 1 - w]) {
      R(behind, X, Y, w, 2, GRANITE);
      if (Y + 2 <= base) R(behind, X, Y + 2, w, 1, SHADE);
    }
  }
}

function cornice({ behind, hw0, hw1 }: Mouth, H: number): void {
  const w = hw1 - hw0 + 1;
  R(behind, hw0 - 2, H - 4, w + 4, 3, '#d0c8b4');
  R(behind, hw0 - 2, H - 4, w + 4, 1, '#ece4d0');
  R(behind, hw0 - 2, H - 1, w + 4, 1, '#7a7264');
  R(behind, hw0 - 1, H - 8, w + 2, 4, BRICKS[1]);
  for (let X = hw0; X <= hw1 + 1; X += 4) R(behind, X, H - 8, 1, 4, MORTAR);
  R(behind, hw0 - 2, H - 9, w + 4, 1, GRANITE);
}

function arch(m: Mouth): void {
  const { behind, m0, m1, mc, base } = m;
  ring(m, { wider: 5, rise: 11, depth: 5 }, (X, k) => {
    // Joints come every third column, moved by one between the two courses so that they don't line
    // up.
    const upper = k < 3;
    return (X + (upper ? 0 : 1)) % 3 === 0 ? MORTAR : upper ? '#b8603e' : '#8e4030';
  });
  // The keystone is five columns wide around mc and has to follow the ring, which would cover it.
  const left = floor(mc) - 2;
  R(behind, left, base - 60, 5, 6, '#d8d0bc');
  R(behind, left, base - 60, 5, 1, '#f0e8d4');
  R(behind, left, base - 54, 5, 1, SHADE);
  R(behind, m0 - 2, base - 49, m1 - m0 + 5, 1, GRANITE);
}

function redIvy({ behind, hw0, hw1, sd }: Mouth, H: number): void {
  for (let X = hw0; X <= hw1; X += 2) {
    const v = hash(0.77 * X + sd);
    // The value that admits a strand also sets its length, from 2 up to 10, so those just under
    // 0.45 hang longest.
    if (v < 0.45) strand(behind, X, H - 4, 2 + int(18 * v), (k) => (k % 3 ? '#c8482a' : '#e07a34'));
  }
}

function nearJamb({ near, sd, m0, m1, base }: Mouth): void {
  // The jamb is four columns wide, and sd picks both its side of the opening and the edge that
  // gets the dark line.
  const x = sd ? m1 - 2 : m0 - 1;
  for (let Y = base - 50; Y <= base; Y++) {
    for (let X = x; X < x + 4; X++) P(near, X, Y, (floor(Y / 4) + floor(X / 2)) % 2 ? '#8e4030' : '#a04a32');
  }
  for (let Y = base - 48; Y <= base; Y += 4) R(near, x, Y, 4, 1, MORTAR);
  R(near, sd ? x + 3 : x, base - 50, 1, 51, MORTAR);
}

export function brickPortal(m: Mouth): void {
  const { behind, sd, mc, hw0, hw1, base, season, snow, ivy, options } = m;
  // Everything on the face is measured from the base: the wall starts 68 rows above it, and the
  // parapet's cap lies nine rows higher still.
  const H = base - 68;
  wall(m, H);
  cornice(m, H);
  arch(m);
  throat(m, 7, '#2a1a1c');
  plate(behind, mc, H + 2, options.num, options.back, { rim: '#6a6458', bg: '#d8d0bc', ink: '#2a2420' });
  lamp(behind, sd ? hw1 - 3 : hw0 + 4, base - 40, 'iron', options.lights);
  fringe(behind, hw0 - 2, hw1 + 2, H - 9, snow, 7 * sd, ivy);
  if (season === 'autumn') redIvy(m, H);
  if (snow) {
    // This snow lies on the ledge in the parapet's lowest row, directly above the slab, so it must
    // come after the cornice.
    R(behind, hw0 - 2, H - 5, hw1 - hw0 + 5, 1, '#ffffff');
    icicles(behind, hw0 - 1, hw1 + 1, H - 1, sd);
  }
  nearJamb(m);
}
