// The named bursts by which game, night and scenes show that something happened. Their patterns are in burst-patterns.ts.
import { season } from '../../art/sky';
import { rnd } from '../../core/chance';
import { air } from './air';
import { type BurstId, PATTERNS, PLAIN, type Span, type Spray } from './burst-patterns';
import { pfx } from './one-shots';
import { emit, TOP, WORLD } from './pool';

const within = (span: Span): number => (typeof span === 'number' ? span : span[0] + (span[1] - span[0]) * rnd());

function colourOf({ colours, inTurn }: Spray, i: number): string {
  const list = colours === 'season' ? season(air.season).fall : colours;
  return list[inTurn ? i % list.length : Math.floor(list.length * rnd())];
}

function one(spray: Spray, i: number, x: number, y: number): void {
  const { type, n = 1, at, speed, ring, life, size, gravity, drag } = spray;
  let [left, top] = [x, y];
  let [vx, vy] = [0, 0];
  if (ring) {
    const angle = ring.anyAngle ? 6.283 * rnd() : (i / n) * 6.283;
    const v = within(ring.speed);
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    vx = v * cos;
    vy = v * sin - (ring.lift ?? 0);
    left += (ring.from ?? 0) * cos;
    top += (ring.from ?? 0) * sin;
  } else if (speed) {
    vx = within(speed[0]);
    vy = within(speed[1]);
  }
  if (at) {
    left += within(at[0]);
    top += within(at[1]);
  }
  const layer = spray.world ? WORLD : TOP;
  emit(type, layer, left, top, vx, vy, within(life), colourOf(spray, i), size, gravity, drag);
}

/** Emits a pattern at exactly this point of the frame. */
export function burstAt(kind: BurstId, x: number, y: number): void {
  for (const spray of PATTERNS.get(kind) ?? PLAIN) {
    for (let i = 0; i < (spray.n ?? 1); i++) one(spray, i, x, y);
  }
}

/** What tells the player how he did is shown in full, also with reduced effects. */
const FEEDBACK = new Set(['perfect', 'great', 'miss', 'gift', 'memory', 'gold', 'coin']);
const REWARDS = new Set(['gift', 'memory', 'pickup', 'collect']);

/** A burst at a tall point, wherever that lies in the present layout. */
export function burst(kind: BurstId, x: number, y: number): void {
  const [left, top] = air.map?.(x, y) ?? [x, y];
  if (air.lod === 1 && REWARDS.has(kind)) pfx('pickups/collect-burst', left, top);
  if (air.lod === 1 || !FEEDBACK.has(kind)) {
    burstAt(kind, left, top);
    return;
  }
  const { keep } = air;
  air.keep = true;
  try {
    burstAt(kind, left, top);
  } finally {
    air.keep = keep;
  }
}
