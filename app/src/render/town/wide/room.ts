// The room that a street's people leave the robot: where he stands nobody stays beside him, and whoever comes past goes behind him.
import { clamp } from '../../../art/kit';
import { yZ } from '../../shared/metrics';
import type { Figure } from './people';

/** Columns on each side of him where he stands, and while he walks. */
export const ROOM = 26;
const ON_HIS_WAY = 15;

/** Where he stands; `taken` while he does. */
export const room = { taken: false, x: 0 };

/** Whoever is there walks aside, so many columns a second. */
const STEP = 45;
const STEP_ASIDE: ReadonlySet<string> = new Set(['tf', 'pax']);
const aside = new WeakMap<Figure, number>();
let last = 0;

function stepAside(figure: Figure, half: number, dt: number): void {
  const from = figure.x - room.x;
  const now = aside.get(figure) ?? 0;
  const wanted = Math.abs(from) < half ? (from < 0 ? -half : half) - from : 0;
  if (!now && !wanted) return;
  const next = now + clamp(wanted - now, -STEP * dt, STEP * dt);
  aside.set(figure, next);
  figure.x += next;
  if (Math.abs(wanted - next) < 1) return;
  figure.dir = wanted > now ? 1 : -1;
  figure.f = Math.floor(6 * last) % 6;
  if ('anim' in figure) figure.anim = 'walk';
}

/** From here on a passer-by's way bends, and here it leads behind him. */
const BENDS = 30;
const BEHIND = 14;

function passBehind(figure: Figure, robot: Figure): void {
  const near = clamp((BENDS - Math.abs(figure.x - robot.x)) / (BENDS - BEHIND), 0, 1);
  const rows = figure.wy - robot.wy + 2;
  if (!near || rows <= 0) return;
  figure.wy = Math.round(figure.wy - rows * near * near * (3 - 2 * near));
  figure.z = yZ(figure.wy);
}

const PASSES: ReadonlySet<string> = new Set(['tf', 'cy', 'pax', 'tc']);

/** Moves those of the list who are too near to him; `t` is the scene's clock. Whoever is out with a companion wants no room. */
export function makeRoom(list: readonly Figure[], robot: Figure | null, t: number, accompanied = false): void {
  const dt = clamp(t - last, 0, 1);
  last = t;
  const half = room.taken ? ROOM : robot && !accompanied ? ON_HIS_WAY : 0;
  for (const figure of list) {
    if (STEP_ASIDE.has(figure.kind)) stepAside(figure, half, dt);
    if (robot && PASSES.has(figure.kind)) passBehind(figure, robot);
  }
}
