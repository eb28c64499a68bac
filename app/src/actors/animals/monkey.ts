// The monkey: on all fours he goes like the others, else he sits hunched up in his fur.
import { lift, line, oval, P, R } from '../kit';
import { lt } from '../tones';
import { type Beast, quadHead } from './head';
import { drawQuad } from './quadruped';
import { AQ, coatOf, shades } from './quadrupeds';
import { type ShownAnim, START } from './vocabulary';

/** Where the hand is at this moment. */
function handAt(anim: ShownAnim, k: number, hx: number, hy: number): readonly [number, number] {
  // While eating, the hand is at the face for two frames and lower down for the next two: with the
  // waking head at (−1, −13) that is (3, −9), then (2, −5).
  if (anim === 'eat' && k % 4 < 2) return [hx + 4, hy + 4];
  if (anim === 'eat') return [2, -5];
  if (anim === 'groom') return [-3 + ((k % 4) >> 1), -6];
  return anim === 'scratch' ? [hx - 1, hy + (k % 2)] : [2, -4];
}

/**
 * Later strokes cover earlier ones, so the order is trunk, legs, head and last the arm, which has
 * to show in front of face and fur.
 */
function hunched(anim: ShownAnim, k: number): void {
  const beast: Beast = { id: 'monkey', q: AQ.monkey, coat: coatOf('monkey', 0) };
  const { coat } = beast;
  const { base, light, dark, belly, feet, face } = coat;
  P(-6, -2, dark);
  oval(-5, -8, 8, 8, shades(coat), (nx, ny) => (nx > 0.1 && ny > 0.1 ? belly : undefined));
  R(-4, -1, 7, 1, dark);
  R(0, -3, 3, 2, base);
  R(2, 0, 2, 1, feet);

  // Asleep, the head sinks by two pixels and comes forward by one.
  const asleep = anim === 'sleep';
  const [hx, hy] = asleep ? [0, -11] : [-1, -13];
  oval(hx - 1, hy - 1, 7, 7, [light, lt(light, 0.2), base]);
  const front = anim === 'look' && k >= 2 && k <= 5;
  quadHead(beast, hx, hy, { front, shut: asleep || (anim === 'idle' && k === 7) });

  const [x, y] = handAt(anim, k, hx, hy);
  line(1, -7, x, y, dark);
  R(x, y, 2, 1, face);
  if (anim === 'eat') P(x + 1, y, '#e8c040');
  if (anim !== 'groom') return;
  R(-4, -8, 2, 1, light);
  P(-4 + (k % 2), -7, lt(light, 0.3));
}

export function drawMonkey(anim: ShownAnim, f: number): void {
  if (anim === 'walk' || anim === 'run') drawQuad('monkey', anim, f, 0);
  else if (anim === 'startle') {
    const k = f % 4;
    lift(START[k]);
    // Three frames hold idle frame 0, where the eyes are open; the fourth is look frame 3, which
    // lies within 2 to 5 and so turns the face to the front.
    hunched(k < 3 ? 'idle' : 'look', k < 3 ? 0 : 3);
  } else hunched(anim, f % 8);
}
