// The owl, who faces the viewer whatever it does.
import { lift, oval, P, R, seg } from '../kit';
import { dk, INK, lt, round } from '../tones';
import { type Bird, wingPose } from './birds';
import type { ShownAnim } from './vocabulary';

/**
 * For each wing pose, how far the middle of the wing is moved down, and how much more its tip. Row
 * 0 puts both at −10, wings high; row 3 puts the middle at −4 and the tip at −1.
 */
const BEAT = [
  [-4, -1],
  [-2, -1],
  [0, 1],
  [2, 2],
] as const;

/**
 * The wings come first, so that the body covers their roots.
 */
function flying(b: Bird, f: number): void {
  const [a, more] = BEAT[wingPose(b, f)];
  const shades = [b.base, lt(b.base, 0.25), b.dark] as const;
  for (const [x, out, end] of [
    [-3, -6, -8],
    [2, 5, 7],
  ]) {
    seg(x, -6, out, -6 + a, 2, b.wing);
    seg(out, -6 + a, end, -5 + a + more, 1, dk(b.wing, 0.2));
  }
  oval(-3, -8, 6, 6, shades);
  oval(-2, -7, 4, 3, '#e8dcc4');
  P(-1, -6, INK);
  P(1, -6, INK);
  P(0, -5, b.beak);
}

/**
 * Sideways shift of the head in pixels for each frame of a look; face, eyes and beak move along
 * with it.
 */
const TURN = [0, 0, 1, 1, 1, -1, -1, 0];

function eyes(x: number, y: number, shut: boolean): void {
  if (shut) {
    R(x - 2, y - 6, 2, 1, '#8a6a4a');
    R(x + 1, y - 6, 2, 1, '#8a6a4a');
    return;
  }
  R(x - 2, y - 7, 2, 2, '#f4c040');
  R(x + 1, y - 7, 2, 2, '#f4c040');
  P(x - 1, y - 6, INK);
  P(x + 1, y - 6, INK);
  P(x - 2, y - 7, '#fff6c0');
}

function perched(b: Bird, anim: ShownAnim, k: number): void {
  const asleep = anim === 'sleep';
  const low = asleep ? 1 : 0;
  const turn = anim === 'look' ? TURN[k] : 0;
  const shades = [b.base, lt(b.base, 0.25), b.dark] as const;
  // What the top loses in sleep the height loses too: −9 + 9 and −8 + 8 both end at 0, so the body
  // stays on its perch while the head sinks.
  oval(-4, -9 + low, 8, 9 - low, shades, (nx, ny) => {
    if (ny <= 0.1 || Math.abs(nx) >= 0.5) return undefined;
    // The sum nx + ny is the same along a diagonal, so the two colours alternate in slanting bars
    // on the breast.
    return round((nx + ny) * 9) % 2 ? '#c8a880' : '#e8d8b8';
  });
  for (const x of [-3, 1]) R(x, -1, 2, 1, b.legs);
  P(-3, 0, '#3a3028');
  P(2, 0, '#3a3028');
  oval(-3 + turn, -9 + low, 6, 5, shades);
  P(-3 + turn, -10 + low, b.dark);
  P(2 + turn, -10 + low, b.dark);
  oval(-3 + turn, -8 + low, 6, 4, '#ecdcc0');
  eyes(turn, low, asleep || (anim === 'idle' && (k === 5 || k === 6)) || (anim === 'groom' && k % 4 < 2));
  P(turn, -5 + low, b.beak);
  if (anim === 'eat') P(1 + turn, -4, '#8a8a94');
}

const START = [0, 1, 1, 0];

export function drawOwl(b: Bird, anim: ShownAnim, f: number): void {
  if (anim === 'fly' || anim === 'run') flying(b, f);
  else if (anim === 'startle' || anim === 'land') {
    if (anim === 'startle') lift(START[f % 4]);
    // Look frame 3 keeps the eyes open and the head turned by one pixel.
    perched(b, 'look', 3);
  } else perched(b, anim, f % 8);
}
