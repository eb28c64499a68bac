// The robot's own small deeds, and the one rating that each of them gets.
import { beforeEach, expect, it } from 'vitest';
import { rateEntry } from '../passengers/ratings';
import { hint } from '../player/hints';
import { R, state } from '../records';
import { chance, playedGame } from '../testing';
import { chooseDeed, deedsOn, finishDeedWork, rateDeed } from './deeds';

beforeEach(() => {
  playedGame();
  Object.assign(R, { scene: 'station', dialog: null, train: null, deedCur: null, deedAsk: null, catching: false });
  R.passengers.length = 0;
  R.garden.mode = false;
  state.act = { id: 'station', t0: state.gt, dur: 60, data: {} };
});

const chosen = () => new Set(Array.from({ length: 200 }, () => chooseDeed()?.id));

it('fit the place, the sky and the company', () => {
  state.today!.weather = 'cloudy';
  state.day = 1;
  expect(chosen()).not.toContain('cat');
  state.day = 2;
  expect(chosen()).toEqual(new Set(['sweep', 'cat', 'climb', 'hide', 'scold']));
  R.scene = 'fields';
  expect(chosen()).toEqual(new Set(['crow']));
  state.act!.id = 'sleep';
  expect(deedsOn()).toBe(false);
});

it.each([
  [true, 'hide', 'brave', -12],
  [false, 'hide', 'brave', 8],
])('are rated once: %s for %s', (good, id, axis, lean) => {
  R.deedCur = { id, axis: 'brave', sign: -1 };
  finishDeedWork();
  const { jid } = R.deedAsk!;
  expect(hint()).toMatchObject({ key: 'hint.rate' });
  rateDeed(good);
  expect([state.robot[axis as 'brave'], R.deedAsk, rateEntry(jid, !good)]).toEqual([lean, null, false]);
});

it('ask no more once they are rated in the journal', () => {
  R.deedCur = { id: 'cat', axis: 'kind', sign: 1 };
  finishDeedWork();
  expect(rateEntry(R.deedAsk!.jid, true)).toBe(true);
  rateDeed(true);
  expect([state.robot.kind, R.deedAsk]).toEqual([12, null]);
});

it('are told in his own way', () => {
  chance(0.1);
  state.robot.brave = 60;
  const told = new Set<unknown>();
  for (let i = 0; i < 12; i++) {
    R.deedCur = { id: 'hide', axis: 'brave', sign: -1 };
    finishDeedWork();
    told.add(state.journal[0].vars?.text ?? state.journal[1].vars?.text);
  }
  expect(told).toEqual(new Set(['@deed.hide.0', '@deed.hide.1']));
});
