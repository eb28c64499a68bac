// What makes the train stop between stations: deer on the rails, a branch across them, a red signal, a warning of the weather.
import { clamp, hash } from '../../../art/kit';
import { ell, glow, line, P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { env } from '../../light/env';
import { acAnimal } from '../../shared/figures/people';
import { hitAdd } from '../../shared/metrics';
import { H } from '../../surface';
import { pastOncoming } from './oncoming';

const DEER = 3;
const asked = { anim: 'eat', t: 0, dir: 1, id: '', variant: 0, shadow: true };

const doing = (cycle: number) => (cycle < 0.5 ? 'eat' : cycle < 0.75 ? 'look' : cycle < 0.85 ? 'walk' : 'idle');

/** A deer of a few pixels, for when animals have no rig. */
function plainDeer(ctx: Ctx, x: number, feet: number, right: boolean, grazes: boolean): void {
  const at = (column: number, w = 1) => (right ? x + column : x + 18 - column - w);
  ctx.globalAlpha = 0.25;
  ell(ctx, x + 9, feet, 6, 1, '#1a1428');
  ctx.globalAlpha = 1;
  for (const leg of [4, 6, 11, 13]) R(ctx, at(leg), feet - 4, 1, 5, '#6a4428');
  R(ctx, at(4, 10), feet - 9, 10, 5, '#a8703e');
  R(ctx, at(5, 8), feet - 9, 8, 1, '#c08a52');
  for (const spot of [6, 9, 11]) P(ctx, at(spot), feet - 7, '#f0e0c0');
  P(ctx, at(3), feet - 8, '#ffffff');
  const head = feet - (grazes ? 4 : 13);
  R(ctx, at(13, 2), Math.min(head + 2, feet - 10), 2, 5, '#a8703e');
  R(ctx, at(14, 4), head, 4, 3, '#b07a46');
  P(ctx, at(16), head + 1, '#1e1418');
  P(ctx, at(17), head + 2, '#2a1e1a');
  if (!grazes) P(ctx, at(14), head - 1, '#8a5a32');
}

/** One after the other they leave the rails for the bank on this side, where one sees that the train passes them. So many seconds before it
 * goes on the first sets out, the next ones follow, and each takes so long. */
const LEAVES = { from: 4.4, next: 0.7, takes: 1.6 };
/** Columns and rows that it goes. */
const ASIDE = { x: 16, y: 10 };

/** Seconds until the train goes on, and how much of its stop is over. */
interface Wait {
  left: number;
  t: number;
}

/** At a short stop they hurry, and never leap off the rails as the train comes to a stand. */
const hurry = ({ left, t }: Wait) => Math.min(1, left / (1 - t) / LEAVES.from || 1);

export function wDeerOnTrack(ctx: Ctx, front: number, rail: number, t: number, wait: Wait, aside = ASIDE): void {
  const pace = hurry(wait);
  for (let i = 0; i < DEER; i++) {
    const odd = i % 2;
    const gone = clamp((LEAVES.from - wait.left / pace - LEAVES.next * i) / LEAVES.takes, 0, 1);
    const walks = gone > 0 && gone < 1;
    const x = Math.round(front + 25 + 20 * i + 2 * Math.sin(0.4 * t + i) + aside.x * gone);
    const feet = Math.min(H - 2, Math.round(rail + 1 + odd + aside.y * gone));
    asked.anim = walks ? 'walk' : doing((0.22 * t + 0.37 * i) % 1);
    asked.t = t;
    asked.dir = odd && !walks ? -1 : 1;
    asked.id = `trackdeer|${i}`;
    asked.variant = i;
    if (!acAnimal(ctx, x + 9, feet, 'deer', asked)) plainDeer(ctx, x, feet, asked.dir > 0, asked.anim === 'eat');
    hitAdd('deer', i, x, feet - 14, 18, 15);
  }
}

const FOLIAGE: Readonly<Record<string, readonly string[]>> = {
  autumn: ['#e2482a', '#f07a2c'],
  winter: ['#8a7a6a', '#6a5a52'],
};
const GREEN = ['#4a8a3e', '#6aa84e'];
const leavesOf = (season: string) => FOLIAGE[season] ?? GREEN;

/** Up to this share of the stop a branch lies on the rails. */
export const BRANCH_LIES = 0.15;

function branch(ctx: Ctx, front: number, rail: number, season: string, progress: number): void {
  const leaves = leavesOf(season);
  if (progress > BRANCH_LIES) {
    if (progress <= 0.8) return;
    const x = front + 44;
    line(ctx, x, rail + 3, x + 10, rail + 2, '#4a3428');
    line(ctx, x + 4, rail + 3, x + 7, rail, '#5a4030');
    R(ctx, x + 7, rail, 2, 1, season === 'autumn' ? '#e2482a' : '#4a8a3e');
    return;
  }
  const x = front + 16;
  line(ctx, x, rail + 1, x + 21, rail - 4, '#4a3428');
  line(ctx, x, rail + 2, x + 21, rail - 3, '#3a281e');
  line(ctx, x + 7, rail - 1, x + 4, rail - 7, '#4a3428');
  line(ctx, x + 13, rail - 2, x + 18, rail - 9, '#4a3428');
  for (let i = 0; i < 14; i++) {
    R(ctx, x + 2 + Math.floor(18 * hash(3.1 * i)), rail - 9 + Math.floor(8 * hash(5.7 * i)), 2, 1, leaves[i % 2]);
  }
}

/** The signal's lit lamp in this frame; without a colour there is none. */
const SIGNAL = { x: 0, y: 0, colour: '' };
const SIGNAL_GLOW = 7;

/** What is drawn before the signal and covers its lamp hides the light, too; over a low engine one sees it. */
export function beforeSignal(ctx: Ctx, draw: () => void): void {
  const { px, width } = (ctx as Ctx & { canvas: Surface }).canvas;
  const lamp = SIGNAL.y * width + SIGNAL.x;
  const shown = px[lamp];
  draw();
  if (px[lamp] !== shown) SIGNAL.colour = '';
}

/** Added to the lit picture; a train between `x0` and `nose` hides it as it passes, and so does one that comes towards it. */
export function signalLight(ctx: Ctx, x0 = 0, nose = 0): void {
  const { x, y, colour } = SIGNAL;
  if (colour && env.dark > 0.25 && (x < x0 || x > nose)) {
    ctx.globalAlpha = Math.min(1, env.dark * 1.3) * pastOncoming(x);
    ctx.drawImage(glow(SIGNAL_GLOW, colour), x + 1 - SIGNAL_GLOW, y - SIGNAL_GLOW);
    R(ctx, x, y - 1, 2, 3, colour);
  }
  SIGNAL.colour = '';
}

function signal(ctx: Ctx, front: number, rail: number, t: number, progress: number): void {
  const x = front + 26;
  R(ctx, x, rail - 30, 2, 30, '#7a7e88');
  R(ctx, x, rail - 30, 1, 30, '#9a9ea8');
  R(ctx, x - 3, rail - 42, 8, 12, '#16161c');
  R(ctx, x - 3, rail - 42, 8, 1, '#34343e');
  R(ctx, x, rail - 40, 2, 3, '#2e2e38');
  const red = Math.floor(2 * t) % 2 ? '#c8281e' : '#ff3a2a';
  Object.assign(SIGNAL, { x, y: rail - 34, colour: progress > 0.8 ? '#3ae86a' : red });
  R(ctx, x, rail - 35, 2, 3, SIGNAL.colour);
  R(ctx, x - 2, rail - 28, 6, 4, '#f4f2ec');
  R(ctx, x - 1, rail - 27, 4, 1, '#2a2a32');
}

function warning(ctx: Ctx, front: number, rail: number): void {
  const x = front + 20;
  R(ctx, x, rail - 16, 1, 16, '#7a7e88');
  R(ctx, x - 5, rail - 23, 11, 7, '#f0c020');
  R(ctx, x - 4, rail - 22, 9, 5, '#1e1e26');
  R(ctx, x - 3, rail - 21, 7, 3, '#f0c020');
  R(ctx, x - 1, rail - 21, 1, 3, '#1e1e26');
  R(ctx, x + 1, rail - 21, 1, 3, '#1e1e26');
}

/** `progress` of the stop, 0 to 1. */
export function wStopProps(
  ctx: Ctx,
  kind: string,
  front: number,
  rail: number,
  t: number,
  season: string,
  progress: number,
): void {
  if (kind === 'branch') branch(ctx, front, rail, season, progress);
  else if (kind === 'signal') signal(ctx, front, rail, t, progress);
  else if (kind === 'weather') warning(ctx, front, rail);
}
