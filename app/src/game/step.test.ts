// A feature that fails takes nothing else along.
import { afterEach, expect, it, vi } from 'vitest';
import { R, state } from './records';
import { setAct } from './robot/activity/begin';
import { callTrain } from './station/call-train';
import { live, play } from './testing-live';

afterEach(() => vi.restoreAllMocks());

it('logs a step that fails in every frame once, and the rest of the frame goes on', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  play({ settled: true });
  setAct('chores', 600);
  callTrain('local', ['granny']);
  const { cat } = R;
  const { gt } = state;
  R.cat = null as never;
  live(8);
  R.cat = cat;
  expect(logged.mock.calls).toEqual([['[game] catUpdate', expect.any(TypeError)]]);
  expect(state.gt).toBeGreaterThan(gt);
  // The train and its passenger move after the cat.
  expect(R.passengers).toMatchObject([{ id: 'granny' }]);
});
