// Who strolls on the platform on the great day, in summer kimono, each around a place of their own.
import { clamp, hash } from '../../../../art/kit';
import type { Ctx } from '../../../../art/surface';
import type { Passenger } from '../../../../core/records/view';
import { inWide } from '../../../surface';
import { acPerson } from '../../figures/people';
import { makeRoom } from '../../figures/room';
import { yZ } from '../../metrics';
import type { StationRows } from '../../station/layout';
import { standsAmong } from '../../station/site-things';
import { round } from './dress';

const look = (body: string, hair: string, outfit: string, color: string, acc?: string) => ({
  body,
  hair,
  outfit,
  color,
  acc,
});
/** What those who stroll there wear. */
const LOOKS = [
  look('adult', 'bun', 'yukata', 'navy'),
  look('child', 'pigtails', 'yukata', 'pink', 'fan'),
  look('teen', 'short', 'yukata', '#e8a040'),
  look('elder', 'bun', 'hanten', 'teal'),
  look('adult', 'long', 'yukata', 'crimson'),
  look('child', 'short', 'yukata', '#6a4ab0'),
  look('adult', 'ponytail', 'yukata', 'blue'),
  look('teen', 'bob', 'hanten', '#d86a8a'),
  look('adult', 'short', 'yukata', 'green'),
  look('elder', 'hat', 'yukata', 'plum'),
];
const ids = LOOKS.map((_, i) => `d100|${i}`);
const pose = { anim: 'idle', t: 0, dir: 1, id: '', z: 0 };
const strollers: Partial<Passenger>[] = [];
const orders = new Map<number, readonly number[]>();

const rowOf = (i: number, { f0, f1 }: StationRows) => f0 + 2 + Math.floor(hash(5.1 * i) * Math.max(1, f1 - f0 - 3));

/** The far ones before the near ones; their rows differ only by the strip's height. */
function orderOf(rows: StationRows): readonly number[] {
  let order = orders.get(rows.H);
  if (!order) {
    order = LOOKS.map((_, i) => i).sort((a, b) => rowOf(a, rows) - rowOf(b, rows));
    orders.set(rows.H, order);
  }
  return order;
}

/** Columns at each end that they leave free, so that all are seen whole. */
const ENDS = 16;

export const crowdOf = (length: number): number => clamp(round(length / 40), 5, LOOKS.length);

export function crowd(ctx: Ctx, from: number, to: number, t: number, rows: StationRows): void {
  const n = crowdOf(to - from);
  for (const i of orderOf(rows)) {
    if (i >= n) continue;
    const drift = Math.sin(0.13 * t + i);
    pose.anim = i % 3 === 0 ? 'wave' : drift > 0.6 ? 'walk' : 'idle';
    pose.dir = Math.cos(0.13 * t + i) > 0 ? 1 : -1;
    pose.t = t + i;
    pose.id = ids[i];
    const at = Math.round(from + ENDS + hash(3.7 * i) * (to - from - 2 * ENDS) + 8 * drift);
    const row = rowOf(i, rows);
    if (!inWide) {
      acPerson(ctx, at, row, LOOKS[i], pose);
      continue;
    }
    const { id, dir, anim } = pose;
    strollers[i] ??= { id, look: LOOKS[i] };
    standsAmong(Object.assign(strollers[i], { dir, anim, x: makeRoom(id, at, t), y: row, z: yZ(row) }));
  }
}
