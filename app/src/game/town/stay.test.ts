import { beforeEach, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { playedGame } from '../testing';
import { stayTick } from './stay';

beforeEach(() => playedGame());

const slips = { town: 'tokyo', list: ['q1'], cur: null };

it.each([
  ['at his own stall', () => Object.assign(R, { st14: { t0: state.act!.t0 } }), true, false],
  ['taking slips off the board', () => Object.assign(R, { qtk: slips }), true, false],
  ['taking slips, and nobody watches', () => Object.assign(R, { qtk: slips }), false, true],
  ['looking round', () => {}, true, true],
])('sets out for his walk unless he is busy where the player sees it: %s', (_, begin, watched, walks) => {
  QM.Main = { hidden: () => !watched } as typeof QM.Main;
  setAct('town', 80, { town: 'tokyo' });
  const stay = state.act!;
  Object.assign(R, { st14: null, qtk: null });
  stay.data.walk = { spot: 'street', pid: null, at0: 0.42, at1: 0.78, started: false };
  stay.t0 = state.gt - 0.5 * stay.dur;
  begin();
  stayTick(stay);
  expect(!!stay.walk).toBe(walks);
  // Afterwards he isn't back at the board.
  if (walks) expect(R.qtk).toBe(null);
  QM.Main = undefined;
});
