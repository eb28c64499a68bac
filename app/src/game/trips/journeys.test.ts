// Whole trips: a newcomer's first ones, a trip that is interrupted by closing the game, and the ways in which a player can
// be there or not.
import { afterEach, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import type { GameState } from '../../core/records/state';
import { advance } from '../clock/advance';
import { catchUp } from '../clock/away';
import { Game } from '../index';
import { R, state } from '../records';
import { live, play } from '../testing-live';

const tools = () => Game.debug;
const told = (key: string) => state.journal.filter((entry) => entry.key === key).length;

afterEach(() => {
  delete QM.Main;
});

it('takes a newcomer to the market, brings him the ticket, and rides to Tokyo with it as a guest', () => {
  play();
  tools().skipTutorial();
  expect(live(400, () => state.act?.id === 'town', 0.1)).toBe(true);
  expect([state.act?.town, R.scene]).toEqual(['market', 'town']);
  expect(live(1500, () => state.invite?.st === 'given', 0.1)).toBe(true);
  expect(state.day).toBe(1);
  expect(live(1500, () => state.act?.town === 'tokyo' && state.act.id === 'town', 0.1)).toBe(true);
  // He is a guest because inviteGo finds Tokyo not yet open to his train, and nothing is sold on
  // such a stay.
  expect(state.act).toMatchObject({ guest: true, dur: 60, data: { sold: 0, walk: { spot: 'landmark', sure: true } } });
  expect(live(1000, () => state.invite?.st === 'done', 0.1)).toBe(true);
  expect(state.invite).toMatchObject({ st: 'done', town: 'tokyo', dd: 2 });
  expect(state.photos).toContainEqual(expect.objectContaining({ town: 'tokyo', scene: 'town' }));
});

/**
 * tripResult writes this entry when it closes a trip, so it marks the end only in a journal that
 * held none before. That is why the reload test empties the journal first.
 */
const home = () => told('j.tripRes') > 0;

/** Fares and sales by the journal, which a reload must not double. */
function takings(): number {
  // Fares stand under tips and sales under coins. The bonus of an evening run has its own key and
  // isn't added, so the sum matches a receipt only for a trip that isn't a night run.
  let coins = 0;
  for (const { key, x } of state.journal) {
    if (key === 'j.sell' || key === 'j.goodsSell') coins += Number(x?.coins);
    else if (key === 'j.rideFare' || key === 'j.homeFare') coins += Number(x?.tips);
  }
  return coins;
}

it('goes on with the trip after a reload at any minute, and pays once', () => {
  play({ settled: true });
  Object.assign(state, { journal: [], res: { ...state.res, wood: 40 } });
  tools().ride('kyoto', true);
  const moments: string[] = [];
  for (; !home(); advance(7)) {
    // Kept as text because state goes on changing while the loop runs; a reference would show the
    // end of the trip in every moment.
    moments.push(JSON.stringify(state));
  }
  expect(moments.length).toBeGreaterThan(20);
  for (const moment of moments) {
    Game.load(JSON.parse(moment) as GameState);
    // With the limit, a trip that hangs after loading fails at the checks below instead of looping
    // for ever.
    for (let i = 0; i < 600 && !home(); i++) advance(1);
    expect(told('j.tripRes')).toBe(1);
    expect(state.journal.find(({ key }) => key === 'j.tripRes')?.vars?.coins).toBe(takings());
    expect(Game.tripResult()?.coins).toBe(takings());
    expect(takings()).toBeGreaterThan(0);
  }
});

const WAYS: [string, () => void][] = [
  ['watched', () => live(3000, home, 0.2)],
  [
    'hidden',
    () => {
      QM.Main = { hidden: () => true } as typeof QM.Main;
      live(3000, home, 1);
    },
  ],
  ['caught up', () => catchUp(3 * 3600000)],
];

it.each(WAYS)('ends with a receipt: %s', (_, pass) => {
  play({ settled: true });
  tools().ride('tokyo');
  pass();
  // The journal isn't emptied here, so the last receipt is the one to look at.
  expect(state.journal.filter((entry) => entry.key === 'j.tripRes').at(-1)?.x).toMatchObject({ result: true });
  expect(state.stamps.tokyo).toBe(1);
});
