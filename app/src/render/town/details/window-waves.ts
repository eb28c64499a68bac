// The windows of a street come on in three waves at dusk: shops first, then homes, then the late ones, which also go dark first at night.
import { clamp } from '../../../art/kit';
import { layDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { w21H } from '../street/small-things';
import type { FacadeMode, StreetKit } from '../street/types';

const SHOPS: readonly FacadeMode[] = ['shop', 'neon', 'onsen'];

function waveOf(h: number, mode: FacadeMode): number {
  if (SHOPS.includes(mode)) return h < 0.7 ? 0 : 1;
  return h < 0.25 ? 0 : h < 0.7 ? 1 : 2;
}

/** All that the house lights from here on shines with its wave. */
export function w21Em(kit: StreetKit, X: number, mode: FacadeMode): void {
  kit.emx = kit.emS[waveOf(w21H(kit.w21s + 0.29 * X, 5), mode)];
}

/** 0 until half past ten, 1 from a quarter to twelve until half past four. */
function lateness(hour: number): number {
  if (hour < 4.5) return 1;
  return hour > 22.5 ? Math.min(1, (hour - 22.5) / 1.2) : 0;
}

const STARTS = [0, 0.3, 0.62];
const GO_DARK = [0, 0.45, 0.85];

/** How strongly a wave shines when the town's lights are at `lit`. */
export const w21EmA = (lit: number, wave: 1 | 2): number =>
  clamp(4 * (lit - STARTS[wave]), 0, 1) * lit * (1 - lateness(env.hour) * GO_DARK[wave]);

/** The first wave is the street's own glowing layer, which the frame lays. */
export function w21EmDraw({ em2c, em3c }: StreetKit, lit: number, dy: number): void {
  if (lit <= 0) return;
  const [second, third] = [w21EmA(lit, 1), w21EmA(lit, 2)];
  if (second > 0.01) layDots(em2c, 0, dy, 0.85 * second);
  if (third > 0.01) layDots(em3c, 0, dy, 0.85 * third);
}
