// Guests and passing trains at the platform: each is played out, and afterwards, whatever came in between, the robot's own train parks again.
import { beforeEach, expect, it } from 'vitest';
import { Game } from '../index';
import { setScene } from '../player/camera';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { live, play } from '../testing-live';
import { d20Start } from './big';

/**
 * Both parts matter: guests and passing trains run as kind local, so a standing train alone would
 * not show that his own is back.
 */
const parked = () => R.train?.kind === 'own' && R.train.state === 'park';
const told = (key: string) => state.journal.some((entry) => entry.key === key);

/** He rests at the station at noon, his train behind him. */
beforeEach(() => {
  // Clearing the queue and the activity before the rest begins leaves the platform to the moment
  // under test. The closing check makes sure that his own train is really parked, since every
  // moment starts by waiting for it to go.
  play({ settled: true });
  state.gt = 7 * 60;
  state.today!.queue = [];
  state.act = null;
  setScene('station');
  setAct('rest', 600);
  state.stamps.kyoto = 1;
  expect(live(60, parked)).toBe(true);
});

it('a guest comes by the local train, talks, and leaves', () => {
  d20Start('guest:p_kyoto_1');
  expect(live(60, () => R.train?.kind === 'local')).toBe(true);
  expect(live(90, () => R.dialog?.pid === 'p_kyoto_1')).toBe(true);
  expect(told('j20.guest')).toBe(true);
  // One talk counts once towards the friendship.
  expect(state.friends.p_kyoto_1).toBe(1);
  expect(live(80, () => !R.d20!.cur)).toBe(true);
  expect(live(60, parked)).toBe(true);
  expect(R.passengers).toEqual([]);
});

it.each([
  ['on the train', () => R.train?.kind === 'local'],
  ['on the platform', () => R.passengers.length === 1],
  ['talking', () => R.dialog],
])('loses no guest who is %s as the game closes, and meets nobody twice', (_, moment) => {
  // In two of the rows the guest has not talked yet when the game closes, so loading has to make
  // up for the meeting.
  d20Start('guest:p_kyoto_1');
  expect(live(150, moment)).toBe(true);
  // The live record is not part of the saved state. The second load works on a state that already
  // holds the entry and must not add another.
  for (let start = 0; start < 2; start++) Game.load(structuredClone(state));
  expect(state.journal.filter(({ key }) => key === 'j20.guest')).toHaveLength(1);
});

it.each([
  ['express', 4],
  ['freight', 9],
])('the %s passes without stopping', (id, seconds) => {
  d20Start(`pass:${id}`);
  expect(live(60, () => R.train?.state === 'pass')).toBe(true);
  // The seconds count from the moment the train is sent through; once it is no longer passing, the
  // next step clears the moment.
  expect(live(seconds, () => !R.d20!.cur)).toBe(true);
  expect(told(`j20.pass.${id}`)).toBe(true);
  expect(live(60, parked)).toBe(true);
});

it.each<[string, string, () => void]>([
  ['another activity, before the platform is free', 'guest:p_kyoto_1', () => setAct('chores', 30)],
  ['a look at the fields while the train passes', 'pass:freight', () => setScene('fields')],
  ['an absence while the guest is on the way', 'guest:p_kyoto_1', () => Game.debug.away(0.01)],
])('%s ends the moment', (_, id, interrupt) => {
  d20Start(id);
  // A passing train needs the longer wait, because his own train has to leave the rails before it
  // is sent.
  live(id.startsWith('pass') ? 14 : 2);
  interrupt();
  // Longer than each single limit of a guest's states, of which the wait for the local train is
  // the longest with 90 seconds.
  expect(live(100, () => !R.d20!.cur)).toBe(true);
  expect(R.d20!.hold).toBe(false);
  state.act = null;
  setAct('rest', 600);
  // A moment that ends while another scene is shown does not call his train. It has to come back
  // once he rests at the station in view again.
  setScene('station');
  expect(live(60, parked)).toBe(true);
});
