// The roofed bird feeder on its post, with the sparrows that come when there is something in it.
import { hash } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { type Coming, coming } from '../../coming';
import { acAnimal } from '../../figures/people';
import { hitAdd } from '../../metrics';
import { choreEmit } from './bursts';
import type { ChoreEntry, ChoreProp } from './entries';
import { type ChorePainter, chShadow, layStill, near } from './kit';

const isFull = ({ full, state }: ChoreProp) => full ?? state !== 'empty';

function picture(x: Ctx, full: boolean, snow: boolean): void {
  R(x, 7, 10, 2, 15, '#7a5638');
  R(x, 7, 10, 1, 15, '#9a7450');
  R(x, 4, 25, 8, 1, '#5a3e28');
  R(x, 5, 24, 6, 1, '#6a4a30');
  // The tray with its rims, and what carries the roof.
  R(x, 1, 9, 14, 2, '#a87c4e');
  R(x, 1, 9, 14, 1, '#c89a66');
  R(x, 1, 10, 14, 1, '#7a5638');
  for (const rim of [1, 14]) P(x, rim, 8, '#8a6444');
  for (const post of [2, 13]) R(x, post, 4, 1, 5, '#6a4a30');
  for (let r = 0; r < 4; r++) R(x, 4 - r, r, 8 + 2 * r, 1, r % 2 ? '#6e7280' : '#828694');
  R(x, 0, 4, 16, 1, '#4a4e5a');
  if (full) {
    for (let q = 2; q <= 13; q++) if (hash(2.3 * q) < 0.7) P(x, q, 8, q % 2 ? '#e8c060' : '#c89038');
  }
  if (!snow) return;
  R(x, 4, 0, 8, 1, '#ffffff');
  R(x, 3, 1, 10, 1, '#f0f6fc');
  for (const drift of [1, 5, 11]) R(x, drift, 2, 3, 1, '#dce8f4');
}

function still(ctx: Ctx, entry: ChoreEntry, X: number, Y: number): void {
  const full = isFull(entry.p);
  const snow = entry.season === 'winter';
  chShadow(ctx, X, Y + 1, 10);
  layStill(ctx, entry, `fd|${full ? 1 : 0}${snow ? 1 : 0}`, [-8, -25, 16, 26], (x) => picture(x, full, snow));
}

const pose = { anim: 'idle', t: 0, dir: 1, z: 0, id: '', shadow: false, alpha: 1 };
/**
 * Beside the post and above the ground: on the tray, and where two wait for what falls down while he fills it. The last is the number by
 * which a sparrow moves: an even one looks right, so it stands left of the post.
 */
const PLACES = [
  [-4, 17, 0],
  [2, 17, 1],
  [9, 0, 1],
  [-10, 0, 2],
] as const;
/** Each place has a sparrow of its own, which flies there and away. */
const sparrows: { id: string; here: Coming }[][] = [];
const sparrowsOf = (i: number) => {
  sparrows[i] ??= PLACES.map((_, n) => ({ id: `feeder|${i}|${n}`, here: { k: 0, t: Number.NaN } }));
  return sparrows[i];
};
const FLIES = { seconds: 0.8, beside: 26, up: 30 };

function figures(ctx: Ctx, entry: ChoreEntry, X: number, Y: number, t: number): void {
  const { p, i, act, rx, rdir } = entry;
  const fed = entry.near && (act === 'feed' || act === 'fix');
  const comes = [fed || isFull(p), !fed && isFull(p), fed, fed];
  for (let n = 0; n < PLACES.length; n++) {
    const [beside, up, b] = PLACES[n];
    const { id, here } = sparrowsOf(i)[n];
    const away = 1 - coming(here, comes[n], t, FLIES.seconds);
    if (away === 1) continue;
    const side = b % 2 ? 1 : -1;
    const hops = !away && (t * (1.3 + 0.4 * b) + b) % 2.6 < 0.25 ? 1 : 0;
    pose.anim = away ? 'fly' : (0.5 * t + 1.3 * b) % 3 < 1.6 ? 'eat' : 'idle';
    pose.t = t + 1.3 * b;
    pose.dir = away && !comes[n] ? side : -side;
    pose.z = entry.z;
    pose.id = id;
    pose.shadow = !up && !away;
    pose.alpha = Math.min(1, 2 - 2 * away);
    const at = near(entry, X, beside + side * FLIES.beside * away);
    acAnimal(ctx, at, near(entry, Y, -up - FLIES.up * away) - hops, 'sparrow', pose);
  }
  if (entry.near && act === 'feed') choreEmit(entry, 'seed', 0.45, rx + 6 * rdir, Y - 14);
  hitAdd('prop', 'feeder', X - 9, Y - 26, 18, 27);
}

export const feeder: ChorePainter = { still, figures };
