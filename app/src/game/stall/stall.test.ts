// The robot's stall in a town: what he offers, how each deal is played, and that nothing is lost or paid twice.
import { expect, it, test } from 'vitest';
import type { GameState, StallPlan } from '../../core/records/state';
import { Game } from '../index';
import { v14S } from '../pack/record';
import { R, state } from '../records';
import { chance, playedGame } from '../testing';
import { live, play } from '../testing-live';
import { stallPlan, stallSettle } from './plan';

const tools = () => Game.debug;
/**
 * The home decides what `offers` may lay out: a thing that comes from the very town he visits can
 * be left out there, a found one has no home to compare.
 */
const thing = (id: string, n = 1, home: string | null = null) => ({
  id,
  n,
  src: home ? 'fare_in_kind' : 'found',
  home,
  d: 1,
});
const wares = (plan: StallPlan | null) => plan?.items.map(({ id }) => id) ?? null;

test('he offers up to five things that are worth it there, the best bargains first, and everything when the pack is nearly full', () => {
  playedGame();
  state.townRep = {};
  // Three things don't make the pack nearly full, so the rice from this same market is passed over
  // and stays behind when `stallPlan` takes out the rest.
  state.inv = [thing('rice', 1, 'market'), thing('shell', 1), thing('miso', 1, 'harbor')];
  expect(wares(stallPlan('market'))).toEqual(['miso', 'shell']);
  expect(state.inv.map(({ id }) => id)).toEqual(['rice']);
  expect([stallPlan('market'), stallPlan('atlantis')]).toEqual([null, null]);
  // Six things count as nearly full, which lifts the bar on the local rice; the cut at five leaves
  // one of them in the pack.
  state.inv = [thing('rice', 5, 'market'), thing('book', 1)];
  expect(wares(stallPlan('market'))).toEqual(['book', 'rice', 'rice', 'rice', 'rice']);
  expect(state.inv).toMatchObject([{ id: 'rice', n: 1 }]);
});

test('it is settled once: buyers pay, the rest goes back beside its like, and he is better known by one', () => {
  playedGame();
  state.inv = [thing('shell', 3)];
  // One draw for each shell, in the order of the plan: the first and third find a buyer, the
  // second doesn't.
  chance(0.1, 0.9, 0.1);
  const plan = stallPlan('harbor')!;
  const { coins } = state;
  // The plan has already taken its three out, so these six are a separate stack that the unsold
  // one must merge into: 6 + 1 = 7.
  state.inv = [thing('shell', 6)];
  stallSettle(plan);
  stallSettle(plan);
  expect(state.inv).toMatchObject([{ id: 'shell', n: 7 }]);
  expect([state.coins - coins, plan.coins, state.townRep.harbor]).toEqual([14, 14, 1]);
  expect(state.journal.filter(({ key }) => key === 'j14.sold')).toMatchObject([{ vars: { more: ' +1', coins: 14 } }]);
});

/** All that he has, in the pack, on the stall or sold, and the coins for it. */
const things = (game: GameState = state) => {
  // A thing moves between three places and the sum stays the same. Unpaid items count as on the
  // stall just until the plan is done, since after that they are in the pack again and would count
  // twice.
  const plan = game.act?.data.st14;
  const open = plan && !plan.done ? plan.items.filter((item) => !item.paid).length : 0;
  return game.inv!.reduce((n, item) => n + item.n, 0) + open + game.v14!.st.sold;
};

const visit = (items: GameState['inv']) => {
  play({ settled: true });
  // The pack is filled before the teleport, because the plan is drawn from it as the stay begins.
  state.inv = items;
  tools().teleport('market');
  state.act!.dur = 9999;
  state.act!.data.walk = null;
};

it('is played through: he lays the things out, deals with one customer after the other, and packs up', () => {
  visit([thing('shell', 2), thing('book'), thing('bottle')]);
  const plan = state.act!.data.st14!;
  // Overwrites the drawn luck, so that exactly the second of four customers goes away with
  // nothing.
  plan.items.forEach((item, i) => {
    item.ok = i !== 1;
  });
  const phases: string[] = [];
  const anims = new Set<string>();
  let customers = 0;
  let last: unknown = null;
  let most = 0;
  expect(
    live(240, () => {
      const v = Game.view().town?.stall;
      if (v) {
        if (v.phase !== phases.at(-1)) phases.push(v.phase);
        most = Math.max(most, v.items.length);
        if (v.phase === 'deal') anims.add(`${R.robot.anim}/${v.customer!.anim}`);
        // Customers are told apart by object, so one who stays over many frames counts once.
        if (v.customer && v.customer !== last) {
          customers++;
          last = v.customer;
        }
      }
      return plan.done;
    }),
  ).toBe(true);
  expect(phases.join(' ')).toBe('setup wait deal wait deal wait deal wait deal wait pack');
  // Three sold and one back in the pack make four again; the one who didn't buy still counts as a
  // customer.
  expect([most, customers, plan.sold.length, v14S().st.sold, things()]).toEqual([4, 4, 3, 3, 4]);
  for (const pose of ['talk', 'bow', 'give', 'take', 'idle'])
    expect([...anims].some((both) => both.endsWith(`/${pose}`))).toBe(true);
  expect([R.st14, Game.view().town?.stall]).toEqual([null, null]);
});

it('his customer comes up to it while he looks about, too', () => {
  visit([thing('shell')]);
  const customer = () => Game.view().town?.stall?.customer;
  live(60, () => customer()?.anim === 'walk');
  // Forces a look about that has just begun. `gaze17` then holds him at 'idle', and 'think' can't
  // take its place before `t` falls below 1.8.
  Object.assign(R.gz17!, { t: 3, dur: 3 });
  const { x } = customer()!;
  live(1);
  expect([R.robot.anim, Math.abs(customer()!.x - x) > 5]).toEqual(['idle', true]);
});

it('a reload in the middle loses nothing and pays nothing twice', () => {
  visit([thing('shell', 3), thing('book')]);
  for (const item of state.act!.data.st14!.items) item.ok = item.id === 'shell';
  // His coins less what the stall has earned: a sale raises both by the same sum, so a double or
  // missing payment would shift the difference.
  const coins = () => state.coins - v14S().st.coins;
  const before = coins();
  expect(live(120, () => v14S().st.sold === 1)).toBe(true);
  // The round trip through JSON gives a copy that shares nothing with the running game, taken with
  // one thing sold and three still open.
  const saved = JSON.parse(JSON.stringify(state)) as GameState;
  expect(things(saved)).toBe(4);
  Game.load(saved);
  expect([!!R.st14, things()]).toEqual([false, 4]);
  let most = 0;
  // Read again after loading, as the earlier plan belongs to the state that was replaced.
  const plan = state.act!.data.st14!;
  live(200, () => {
    most = Math.max(most, R.st14?.shown.length ?? 0);
    return plan.done;
  });
  expect([most, plan.sold.length, things(), coins()]).toEqual([3, 3, 4, before]);
  expect(state.inv).toMatchObject([{ id: 'book', n: 1 }]);
});

it('a visit that ends early pays whoever wanted something, and an unseen one is settled at once', () => {
  visit([thing('shell', 4)]);
  live(5);
  const plan = state.act!.data.st14!;
  state.act!.dur = 0;
  expect(live(20, () => state.act?.id === 'ride')).toBe(true);
  // The ride carries no plan, so `things` now adds up just the pack and the sales; whatever was
  // still open must have reached one of them.
  expect([plan.done, R.st14, things()]).toEqual([true, null, 4]);

  state.inv = [thing('shell', 4)];
  // Makes the stay begin unseen, so the plan is already settled when the teleport returns.
  R.catching = true;
  tools().teleport('harbor');
  R.catching = false;
  expect(state.act!.data.st14!.done).toBe(true);
});
