// Things to pick up: where they appear, the day's cap, fireflies at night, and the robot who learns by watching.
import { beforeEach, expect, it } from 'vitest';
import type { Pickup } from '../../core/records/view';
import { Game } from '../index';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { play } from '../testing-live';
import { pickupsUpdate, robotCollect } from './pickups';

beforeEach(() => {
  play({ settled: true });
  setAct('rest', 600);
});

const herb = (id: number): Pickup => ({ id, kind: 'herb', x: 60, y: 170 });

it('fills both places, whichever is shown, until the day has given enough', () => {
  // One call may add a find only when that place's timer has run out, so 200 seconds leave time
  // for both lists to fill to their limits.
  for (let t = 0; t < 200; t++) pickupsUpdate(1);
  expect([R.pickups.fields.length, R.pickups.station.length]).toEqual([6, 2]);
  R.pickups.fields.length = 0;
  state.today!.pickups = 45;
  for (let t = 0; t < 200; t++) pickupsUpdate(1);
  expect(R.pickups.fields).toEqual([]);
});

it('lets fireflies rise over the fields at night, once the lamps are lit', () => {
  Game.debug.setPhase('night');
  state.repairs.lantern = true;
  const seen: Record<string, number> = {};
  for (let t = 0; t < 9000; t++) {
    pickupsUpdate(1);
    // Emptying both lists after each step counts every find once and keeps a full list from
    // blocking the next one.
    for (const scene of ['fields', 'station'] as const)
      for (const p of R.pickups[scene].splice(0)) seen[`${scene} ${p.kind}`] = (seen[`${scene} ${p.kind}`] ?? 0) + 1;
  }
  expect(seen['station firefly']).toBeUndefined();
  // At night the fields weigh fireflies 8 against 1 herb and 1 part, and only 0.3 of those other
  // finds stay. That gives 0.8 to 0.06, about 13 to 1, well above the 8 asked for here.
  expect(seen['fields firefly']).toBeGreaterThan(8 * (seen['fields herb'] + seen['fields part']));
});

it('gives a tapped herb, and after ten of them he knows how to pick them', () => {
  const before = state.res.herb;
  for (let id = 1; id <= 10; id++) {
    R.pickups.station.push(herb(id));
    Game.tap(null, null, { kind: 'pickup', id: String(id) });
  }
  expect(state.res.herb).toBe(before + 10);
  expect(state.robot).toMatchObject({ herbs: 10, skillHerb: true });
  R.pickups.station.push(herb(11));
  // The second call finds no herb with this id, so the store grows by one only. His own picking
  // leaves the day's count at the player's ten.
  robotCollect(11);
  robotCollect(11);
  expect(state.res.herb).toBe(before + 11);
  expect(state.today?.pickups).toBe(10);
});
