// Tame yokai about the station: a guest is tended, friends sleep, glow and help at a building site.
import { beforeEach, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import type { SiteHelper } from '../../core/records/view';
import { stB } from '../buildings/buildings';
import { Game } from '../index';
import { R, state } from '../records';
import { minuteAt } from '../testing';
import { live, play } from '../testing-live';
import { siteHere } from './site';
import { yk16Task, yk16TaskDone } from './tending';
import { yk16Helpers } from './view';

/**
 * Runs the whole game for some simulated seconds and checks what the tame yokai do in it. The
 * setup puts a settled game at noon with the station in view; each test adds yokai by the debug
 * tools, lets time pass with `live`, and reads the outcome from the station view, the walkers in
 * `R` or the task and helper functions.
 */
const tools = () => Game.debug;
const friend = (kind: string) => {
  tools().catchYokai(kind);
  tools().tameNow();
};
const views = () => Game.view().station!.yokaiFriends;

beforeEach(() => {
  play({ settled: true });
  Object.assign(state, { day: 12, gt: minuteAt(12, 12), invite: { st: 'done', d: 1 } });
  Object.assign(state.today!, { nightDone: true, gardenDone: true, queue: [] });
  state.act = { id: 'rest', t0: state.gt, dur: 600, data: {} };
  R.scene = 'station';
});

it('the robot feeds a guest, then talks with it, and no more that day', () => {
  tools().catchYokai('nekomata');
  const guest = state.yokaiFriends![0];
  expect(live(90, () => R.life?.id === 'yk16' && R.life.stage === 'do')).toBe(true);
  // At noon the lantern is not lit by the hour, so `lit` can only come from the visit going on.
  expect(Game.view().station!.yokaiLamp).toMatchObject({ lit: true, tend: true, guests: [{ key: guest.key }] });
  live(12);
  expect(Game.view().station!.yokaiLamp!.lit).toBe(false);
  expect([guest.tame > 0.12, state.journal.some(({ key }) => key === 'y16.j.feed')]).toEqual([true, true]);
  expect(yk16Task()).toBeNull();
  // Lifts the 40-second pause that made the call above return null. One visit is counted by now,
  // and an odd count means talking instead of feeding.
  R.yk16T = 0;
  const second = yk16Task()!;
  expect(second).toMatchObject({ anim: 'talk', hold: 'cup', dur: 12, x: 123 });
  yk16TaskDone(second);
  // With the pause lifted again, it is the day's count of two that refuses a third visit.
  R.yk16T = 0;
  expect(yk16Task()).toBeNull();
});

it('by night those with a light glow, and the others sleep at home until half past five', () => {
  for (const kind of ['chochin', 'kappa', 'warashi']) friend(kind);
  state.act = { id: 'vigil', t0: state.gt, dur: 9000, data: { part: 'eve' } };
  state.gt = minuteAt(12, 22);
  live(60, undefined, 0.1);
  live(30, () => views().every(({ moving }) => !moving));
  expect(views().map(({ act, moving }) => [act, moving])).toEqual(
    ['glow', 'sleep', 'sleep'].map((act) => [act, false]),
  );
  // This is the kappa, second in the order of the saved list. `walk` halts within 1 of its target,
  // hence the tolerance.
  expect(Math.abs(views()[1].x - 150)).toBeLessThanOrEqual(1);
  // 5.6 is just past the end of the sleeping hours. A sleeper plans anew in the next frame then,
  // without waiting for its time to run out.
  state.gt = minuteAt(13, 5.6);
  live(1);
  expect(views()[1].anim).not.toBe('sleep');
});

it('in the full window, too, nobody leaps to another depth', () => {
  QM.Render = { getMode: () => 'tall' } as typeof QM.Render;
  for (const kind of ['nekomata', 'warashi', 'tanuki']) friend(kind);
  const steps: number[] = [];
  const depths = () => Object.values(R.yk16L ?? {}).map(({ z }) => z);
  for (let i = 0, last = depths(); i < 900; i++, last = depths()) {
    live(0.1, undefined, 0.1);
    steps.push(...depths().map((z, k) => Math.abs(z - (last[k] ?? z))));
  }
  QM.Render = undefined;
  // Depth changes by 0.25 a second at most, which is 0.025 in a step of 0.1 seconds. Equality
  // shows that somebody did move at full pace and that nobody went faster.
  expect(Math.max(...steps)).toBeCloseTo(0.025, 9);
});

it('carriers fetch for a building site, and are seen there as helpers', () => {
  state.station!.cur = 'platform';
  Object.assign(stB('platform'), { st: 'build', p: 0.1 });
  friend('kappa');
  const seen = new Set<string | null>();
  for (let i = 0; i < 150; i++) {
    live(0.2, undefined, 0.1);
    const helpers: SiteHelper[] = [];
    yk16Helpers(siteHere()!, helpers);
    expect(helpers).toMatchObject([{ id: 'kappa', act: 'carry', yokai: true }]);
    seen.add(helpers[0].hold);
  }
  // The hands are empty on the way to the pile and full on the way to the site, so 30 seconds must
  // show both.
  expect(seen).toEqual(new Set([null, 'water']));
  // Without a current site the walker's own no longer matches, which forces a new plan, and that
  // clears `site`.
  state.station!.cur = null;
  live(0.2);
  expect(R.yk16L!.y1.site).toBeNull();
});
