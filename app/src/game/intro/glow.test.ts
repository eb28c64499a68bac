// What shows up for the first time at the station is marked there, for a while.
import { beforeEach, expect, it } from 'vitest';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { play } from '../testing-live';
import { view } from '../view/view';
import { firstTime, ftUpdate } from './first-events';

beforeEach(() => {
  play({ settled: true });
  setAct('rest', 600);
  state.ft = {};
  state.ftQ = [];
  R.ftT = 0;
});

it.each([
  ['shines for ten seconds where its thing stands', { x: 60, y: 150 }],
  ['has no light if it stands nowhere', undefined],
])('%s', (_, pos) => {
  firstTime('first_resident', pos);
  ftUpdate(0.1);
  const lit = (seconds: number) => {
    // Small steps let the light run down as it does in play, instead of in one jump.
    for (let t = 0; t < seconds; t += 0.5) ftUpdate(0.5);
    return view().hintGlow;
  };
  // Some 9.1 seconds have passed here and 10.6 at the next check, one on each side of the ten.
  // Without a place only the later check applies.
  if (pos) expect(lit(9)).toMatchObject(pos);
  expect(lit(1.5)).toBe(null);
});
