// The shrine's portal: dressed granite under a sacred rope, and beside the entry a ledge with a gate, a wayside shrine and lanterns.
import { P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { int, round } from '../brush';
import { fringe, icicles, lamp } from './growth';
import { type LightAt, type Mouth, ring, throat } from './mouth';
import { plate } from './plaque';

/**
 * Builds the portal from the wall outward: ashlar and its coping, the arch, the throat, then the
 * rope, the furniture beside it and the plaque. The two ends differ, for the entry gets the raised
 * ledge with its gate and small shrine, and the exit a lantern on the ground. Lights are pushed as
 * their lamps are painted, which gives four at the entry and two at the exit. `torii` and `hokora`
 * take a plain context and a ground row, so they can also be used away from a portal.
 */
const VERMILION = '#d0402a';
const DARK = '#2a2420';
const STONE = '#8a867c';
const STONE_LIGHT = '#aaa69c';
const FLAME = '#ffb860';

// All of them stand on row G, their lowest row just above it.

export function torii(ctx: Ctx, cX: number, G: number, h: number, snow: boolean): void {
  // The gate's width follows from its height: h = 26 gives w = 23 and L = cX - 11, with the posts
  // at L + 2 and L + 19, two columns in from either side.
  const w = round(0.9 * h);
  const L = cX - int(w / 2);
  for (const X of [L + 2, L + w - 4]) {
    R(ctx, X, G - h + 4, 2, h - 4, VERMILION);
    P(ctx, X + 1, G - h + 4, '#9a2a1e');
    R(ctx, X, G - 2, 2, 2, DARK);
  }
  R(ctx, L + 1, G - h + 7, w - 2, 1, '#9a2a1e');
  R(ctx, L - 1, G - h + 2, w + 2, 2, VERMILION);
  R(ctx, L - 2, G - h, w + 4, 2, DARK);
  P(ctx, L - 3, G - h, DARK);
  P(ctx, L + w + 2, G - h, DARK);
  R(ctx, cX - 1, G - h + 4, 2, 3, '#e8e2d2');
  if (snow) R(ctx, L - 2, G - h - 1, w + 4, 1, '#ffffff');
}

export function hokora(ctx: Ctx, cX: number, G: number, snow: boolean, { lights }: { lights: LightAt[] }): void {
  R(ctx, cX - 6, G - 3, 13, 3, STONE);
  R(ctx, cX - 6, G - 3, 13, 1, '#a8a49a');
  R(ctx, cX - 4, G - 10, 9, 7, '#7a5a3a');
  R(ctx, cX - 3, G - 9, 7, 6, '#5a3e26');
  R(ctx, cX - 1, G - 8, 3, 5, '#2a1e16');
  R(ctx, cX - 6, G - 12, 13, 2, snow ? '#f4f8fc' : '#4a4a52');
  R(ctx, cX - 4, G - 14, 9, 2, snow ? '#ffffff' : '#5a5a62');
  P(ctx, cX, G - 15, '#c8a040');
  R(ctx, cX - 4, G - 4, 9, 1, '#f4f0e6');
  P(ctx, cX - 2, G - 3, '#ffffff');
  P(ctx, cX + 2, G - 3, '#ffffff');
  R(ctx, cX + 5, G - 6, 2, 3, '#e8e2d2');
  P(ctx, cX + 6, G - 7, '#c84a2a');
  lights.push([cX, G - 7, 5, FLAME]);
}

function stoneLantern(ctx: Ctx, cx: number, G: number, snow: boolean, lights: LightAt[]): void {
  R(ctx, cx - 3, G - 2, 7, 2, STONE);
  R(ctx, cx - 3, G - 2, 7, 1, STONE_LIGHT);
  R(ctx, cx - 1, G - 8, 3, 6, STONE);
  R(ctx, cx - 1, G - 8, 1, 6, STONE_LIGHT);
  R(ctx, cx - 3, G - 11, 7, 3, STONE_LIGHT);
  R(ctx, cx - 1, G - 11, 3, 2, DARK);
  R(ctx, cx - 4, G - 13, 9, 2, snow ? '#ffffff' : STONE);
  R(ctx, cx - 2, G - 14, 5, 1, STONE_LIGHT);
  P(ctx, cx, G - 15, STONE_LIGHT);
  lights.push([cx, G - 9, 6, FLAME]);
}

/** The rope with its paper streamers across the arch. */
function shimenawa({ behind, m0, m1, base }: Mouth): void {
  const [from, to] = [m0 - 5, m1 + 5];
  // Half a sine wave: the rope is tied at base - 60 on both ends and sags four rows to base - 56
  // in the middle.
  const ropeAt = (X: number) => base - 60 + round(4 * Math.sin((Math.PI * (X - from)) / (to - from)));
  for (let X = from; X <= to; X++) {
    const Y = ropeAt(X);
    R(behind, X, Y, 1, 2, '#d8c08a');
    P(behind, X, Y + 2, '#b89a5a');
    // Painted over the plain rope: the row steps down with X % 3, which draws slanting strands and
    // makes it look twisted.
    P(behind, X, Y + (X % 3), X % 3 ? '#8a7040' : '#d8c08a');
  }
  for (let i = 0; i < 4; i++) {
    const X = round(m0 - 2 + ((i + 0.5) * (m1 - m0 + 4)) / 4);
    for (let step = 0; step < 4; step++) {
      // Starts right below the rope's three rows. The height is read at X and not at the shifted
      // column, so the zigzag stays in one piece where the rope slopes.
      R(behind, X + (step % 2), ropeAt(X) + 3 + step, 2, 1, step % 2 ? '#dcdce4' : '#ffffff');
    }
  }
}

const LEDGE = 50;

/** Above the train, reached by steps from the ground. */
function ledge({ behind, hw0, base, snow, options }: Mouth): void {
  const row = base - LEDGE;
  R(behind, hw0 - 46, row, 46, 4, STONE);
  R(behind, hw0 - 46, row, 46, 1, snow ? '#ffffff' : STONE_LIGHT);
  // Each step goes two columns left and four rows down, from base - 48 at the ledge to base - 4
  // for the twelfth.
  for (let step = 0; step < 12; step++) {
    const [X, Y] = [hw0 - 48 - 2 * step, row + 2 + 4 * step];
    R(behind, X, Y, 6, 2, STONE);
    R(behind, X, Y, 6, 1, snow ? '#ffffff' : STONE_LIGHT);
  }
  torii(behind, hw0 - 34, row, 26, snow);
  hokora(behind, hw0 - 12, row, snow, options);
  // After the gate, because the lantern stands in front of its left post: both are at column hw0 -
  // 43.
  stoneLantern(behind, hw0 - 43, row, snow, options.lights);
}

const FACES = ['#b8b4aa', '#aca89e', '#c4c0b6'];
const JOINT = '#7e7a70';

function ashlar({ behind, hw0, hw1, base }: Mouth, H: number): void {
  for (let Y = H; Y <= base; Y++) {
    const course = int((Y - H) / 6);
    for (let X = hw0; X <= hw1; X++) {
      // Odd courses shift by half a block, so upright joints never meet from one course to the
      // next: they fall at hw0 + 9 in the first and at hw0 + 4 in the second. A block is nine
      // columns and a joint, a course five rows and a joint.
      const at = X - hw0 + 5 * (course % 2);
      const joint = at % 10 === 9 || (Y - H) % 6 === 5;
      P(behind, X, Y, joint ? JOINT : FACES[(int(at / 10) + course) % 3]);
    }
  }
}

function nearJamb({ near, sd, m0, m1, base }: Mouth): void {
  const x = sd ? m1 - 2 : m0 - 1;
  for (let Y = base - 50; Y <= base; Y++) {
    const row = Y - base + 50;
    R(near, x, Y, 4, 1, row % 6 === 5 ? JOINT : FACES[int(row / 6) % 3]);
  }
  // The dark edge is on the outer side, away from the opening.
  R(near, sd ? x + 3 : x, base - 50, 1, 51, JOINT);
}

export function shrinePortal(m: Mouth): void {
  const { behind, sd, mc, hw0, hw1, base, snow, ivy, options } = m;
  const H = base - 64;
  ashlar(m, H);
  R(behind, hw0 - 2, H - 3, hw1 - hw0 + 5, 2, '#d4d0c6');
  R(behind, hw0 - 2, H - 1, hw1 - hw0 + 5, 1, JOINT);
  ring(m, { wider: 4, rise: 10, depth: 3 }, (X) => (X % 2 ? '#c4c0b6' : '#d4d0c6'));
  throat(m, 7, '#26222c');
  // Must follow the ring and the throat, for it hangs across both.
  shimenawa(m);
  if (sd) stoneLantern(behind, hw1 + 9, base, snow, options.lights);
  else {
    ledge(m);
    stoneLantern(behind, hw0 - 9, base, snow, options.lights);
  }
  const style = { rim: DARK, bg: '#3a3430', ink: '#e8c860', hi: '#4a4440' };
  // A little aside, or the bore would hide its end.
  plate(behind, mc + (sd ? 3 : -3), H + 2, options.num, options.back, style);
  lamp(behind, sd ? hw1 - 2 : hw0 + 3, base - 34, 'chochin', options.lights);
  fringe(behind, hw0 - 2, hw1 + 2, H - 3, snow, 5 + sd, ivy);
  // The coping ends at H - 1, so the ice hangs from its underside.
  if (snow) icicles(behind, hw0, hw1, H, sd + 2);
  nearJamb(m);
}
