// Two people who stand together: each one's part of a greeting, a photo, something pointed out, or a talk in turns.
// Everything follows from the pair's number and the time, so both parts fit without the two knowing of each other.
import { hash } from '../tones';
import type { ExprId } from './pose';
import type { PersonAnim } from './vocabulary';

interface Part {
  anim: PersonAnim;
  activity: 'breathe' | null;
  expr: ExprId | null;
}

/** One record for all calls: whoever keeps it copies its values. */
const part: Part = { anim: 'idle', activity: null, expr: null };
const play = (anim: PersonAnim, expr: ExprId | null = null, activity: Part['activity'] = null): Part =>
  Object.assign(part, { anim, expr, activity });

/** The second bows a beat after the first. */
function greeting(u: number, second: boolean): Part {
  const from = second ? 0.45 : 0;
  const bowing = u > from && u < from + 1.8;
  return play(bowing ? 'bow' : 'idle', bowing ? null : 'smile', 'breathe');
}

/** One takes the picture, the other poses. */
const photo = (u: number, second: boolean): Part =>
  second ? play(u > 0.9 && u < 4.6 ? 'wave' : 'idle', 'smile', 'breathe') : play('photo');

const pointing = (u: number, second: boolean): Part =>
  second ? play('listen', u > 1.2 ? 'surprised' : null) : play('point');

const TURN = 3.4;

/** What one of a pair does at a moment; the role is 0 for the first and 1 for the second. */
export function duo(pair: number, t: number, role?: number | boolean | null): Readonly<Part> {
  const second = !!role;
  const h0 = hash(pair * 7.31 + 1.7);
  const cycle = 26 + 12 * h0;
  const tt = t + 40 * h0;
  const n = Math.floor(tt / cycle);
  const u = tt - n * cycle;
  const kind = hash(n * 3.17 + pair * 1.93);
  if (kind < 0.3 && u < 3.8) return greeting(u, second);
  if (kind >= 0.3 && kind < 0.55 && u < 6) return photo(u, second);
  if (kind >= 0.55 && kind < 0.7 && u < 4) return pointing(u, second);
  const speaker = Math.floor(u / TURN + pair) % 2;
  return play(speaker === (second ? 1 : 0) ? 'talk' : 'listen');
}
