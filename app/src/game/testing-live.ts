// A stage for tests that live through play frame by frame, from a new game or a settled one, with a clock and a chance of
// their own. Tests of single rules use testing.ts.
import { rng, useSource } from '../core/chance';
import '../data/index';
import { Game } from './index';
import { R, state } from './records';

let wall = 0;

/** Begins a new game; `settled` skips its first days. */
export function play({ settled = false, seed = 7 } = {}): void {
  wall = new Date(2026, 3, 10, 6).getTime();
  useSource({ now: () => wall, rnd: rng(seed) });
  Game.load();
  if (!settled) return;
  const { debug } = Game as unknown as { debug: Record<string, (...args: unknown[]) => unknown> };
  debug.stLevel(1);
  state.pending = [];
  R.mul = 1;
}

/** Real seconds in frames; ends early once `until` holds, and tells whether it did. */
export function live(seconds: number, until: () => unknown = () => false, dt = 1 / 30): boolean {
  for (let t = 0; t < seconds; t += dt) {
    if (until()) return true;
    wall += dt * 1000;
    Game.update(dt);
  }
  return !!until();
}
