// The painted loops of the strip's weather: baked in idle time when their weather first comes, then laid onto the frame. One picture
// serves the whole width, every second copy mirrored, so that neighbours meet without a seam.
import type { Surface } from '../../art/surface';
import { LOOP_GROUND, LOOP_H, LOOP_W } from '../fx/animations/air';
import { bake, type Loop, type PlayOptions } from '../fx/animations/library';
import { shownPart } from '../layers/onto-frame';
import { spansOf } from '../layers/spans';
import { buf, H, W } from '../surface';

/** Every loop that was asked for, by name: the first request decides how it is baked. */
export const baked = new Map<string, Loop>();
/** Those that aren't finished, the oldest first. */
const unfinished: Loop[] = [];
let waiting = false;

/** Idle milliseconds that a second slice needs. */
const SPARE = 8;

function work(deadline?: IdleDeadline): void {
  waiting = false;
  for (let slice = 0; slice < 2 && unfinished.length; slice++) {
    if (slice && deadline && deadline.timeRemaining() <= SPARE) break;
    unfinished[0].step();
    if (unfinished[0].ready) unfinished.shift();
  }
  pfxPump();
}

/** Sees to it that the baking goes on when nothing else is to do. */
function pfxPump(): void {
  if (waiting || !unfinished.length) return;
  waiting = true;
  if (typeof requestIdleCallback === 'function') requestIdleCallback(work, { timeout: 400 });
  else setTimeout(work, 30);
}

/** The loop of a name as soon as it is ready; the first request starts its baking. */
export function pfxLoop(name: string, pictures: number, options: PlayOptions = {}): Loop | null {
  let loop = baked.get(name);
  if (!loop) {
    const begun = bake(name, options, pictures);
    if (!begun) return null;
    loop = begun;
    // One that fills the air takes 3.7 MB, and no two are in season together.
    const [kind] = name.split('/');
    for (const other of baked.keys()) if (other.startsWith(kind)) baked.delete(other);
    baked.set(name, loop);
    unfinished.push(loop);
    pfxPump();
  }
  return loop.ready ? loop : null;
}

const over = (d: number, p: number, weight: number): number => {
  const rb = (Math.imul(p & 0xff00ff, weight) >>> 8) & 0xff00ff;
  const ga = Math.imul((p >>> 8) & 0xff00ff, weight) & 0xff00ff00;
  const rest = 256 - (ga >>> 24);
  const under = (Math.imul(d & 0xff00ff, rest) >>> 8) & 0xff00ff;
  return rb + ga + under + (Math.imul((d >>> 8) & 0xff00ff, rest) & 0xff00ff00);
};

const added = (d: number, p: number, weight: number): number => {
  const r = Math.min(255, (d & 255) + (((p & 255) * weight) >> 8));
  const g = Math.min(255, ((d >>> 8) & 255) + ((((p >>> 8) & 255) * weight) >> 8));
  const b = Math.min(255, ((d >>> 16) & 255) + ((((p >>> 16) & 255) * weight) >> 8));
  return 0xff000000 | (b << 16) | (g << 8) | r;
};

/** Lays a picture of such a loop over the frame's whole width, its last row above the ground on the frame's last. */
export function layLoop(picture: Surface, alpha: number, add: boolean): void {
  const weight = Math.round(256 * alpha);
  const mix = add ? added : over;
  const { left, top, right, bottom } = shownPart();
  const { rows, ends } = spansOf({ c: picture });
  const [onto, from] = [buf.px, picture.px];
  const air = LOOP_H - LOOP_GROUND;
  const lift = H - air;
  const firstTile = Math.floor(left / LOOP_W);
  for (let row = Math.max(0, top - lift); row < Math.min(air, bottom - lift); row++) {
    for (let k = rows[row]; k < rows[row + 1]; k++) {
      for (let u = ends[2 * k]; u < ends[2 * k + 1]; u++) {
        const p = from[row * LOOP_W + u];
        for (let tile = firstTile; tile * LOOP_W < right; tile++) {
          const x = tile * LOOP_W + (tile % 2 ? LOOP_W - 1 - u : u);
          if (x < left || x >= right) continue;
          const i = (row + lift) * W + x;
          onto[i] = mix(onto[i], p, weight);
        }
      }
    }
  }
  buf.touch();
}
