import { beforeEach, expect, it } from 'vitest';
import type { View } from '../../core/records/view';
import { frame, SUN } from '../traces';
import { wxBegin, wxEnd } from '../weather/state';
import { ensureEnv } from './env';
import { lightOnFigures } from './hour-light';
import { sunState } from './sun';
import { turnedGold, turnLight } from './turn';

let t = 0;
beforeEach(() => {
  t += 9;
  Object.assign(frame, { place: 'station', season: 'summer' });
});

/** Red of the light on whoever stands at the right edge, the strength of the sunbeams, the gold for lamps and that on the ground, in one frame after the other. */
function lit(weather: string, hour: number, frames: number): number[][] {
  return Array.from({ length: frames }, () => {
    t += 0.1;
    const view = { scene: 'station', season: 'summer', weather, hour, t, wx: {} } as View;
    wxBegin(view, 0.1);
    ensureEnv(view);
    turnLight(t);
    sunState(view);
    wxEnd(view);
    return [(lightOnFigures().times.at(-1)! & 1023) / 256, SUN.ray, turnedGold(), SUN.low];
  });
}

it.each([
  ['a storm takes the gold of the evening', 18, 'clear', 'storm'],
  ['the gold comes back', 18, 'storm', 'clear'],
  ['it begins to rain by night', 22, 'clear', 'rain'],
])('light and sunbeams never leap: %s', (_, hour, before, after) => {
  const [was] = lit(before, hour, 2).slice(-1);
  const all = [was, ...lit(after, hour, 40)];
  const [settled] = all.slice(-1);
  for (const c of [0, 1, 2, 3]) {
    const steps = all.slice(1).map((now, i) => Math.abs(now[c] - all[i][c]));
    expect(Math.max(...steps)).toBeLessThan(0.02 + 0.15 * Math.abs(settled[c] - was[c]));
  }
  // Whoever comes back later finds the new light.
  t += 9;
  expect(lit(after, hour, 1)[0][1]).toBeCloseTo(settled[1], 2);
});
