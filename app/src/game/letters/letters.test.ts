// Letters: who writes when, how the robot fetches them from the post box, and what they bring.
import { afterEach, beforeEach, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import { POST } from '../../data/letters';
import { v20S } from '../clock/play-hours';
import { f22R, f22S } from '../finds/record';
import { setScene } from '../player/camera';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { minuteAt } from '../testing';
import { live, play } from '../testing-live';
import { callerView } from '../town/caller';
import { f22BoxTap } from './mail';
import { f22LetterGot, f22Read } from './opening';
import { f22Met } from './pool';

const parked = () => R.train?.state === 'park';

beforeEach(() => {
  play({ settled: true });
  // Noon lies well within the hours in which f22FetchOk() lets him go, from 6 to 21.3.
  Object.assign(state, { day: 3, gt: minuteAt(3, 12), invite: { st: 'done', d: 1 } });
  state.today!.queue = [];
  state.station!.residents = [];
  setScene('station');
  setAct('rest', 1200);
  // A moving train, passengers or words still being spoken would keep him from the box, so the
  // train is parked first and his talk cleared afterwards.
  live(30, parked);
  R.robot.talk = null;
});

afterEach(() => {
  QM.Robot = undefined;
});

/** The game goes on for so many seconds of play without anything happening. */
const playFor = (seconds: number) => {
  // The gaps between letters are measured in seconds of play, not by the station's clock. Adding
  // to them directly saves running thousands of seconds, and the short live() gives the post box
  // its frames to notice.
  v20S().act += seconds;
  live(0.2);
};

it('a letter follows a meeting, one every three quarters of an hour', () => {
  f22Met('granny');
  f22Met('granny');
  f22Met('student');
  f22Met('nobody');
  const v = f22S();
  expect(v.met).toEqual({ granny: 2, student: 1 });
  // Granny's second meeting is counted but queues no second letter, and an unknown name leaves no
  // trace at all.
  expect(v.mq.map(({ s }) => s)).toEqual(['granny', 'student']);
  // The first letter isn't due after 1700 seconds, but is after 3700. The next one counts from the
  // moment the first was posted: 2600 seconds are too few, 2800 are more than the 2700 of three
  // quarters of an hour.
  playFor(1700);
  expect(v.box).toBeFalsy();
  playFor(2000);
  expect(v.box).toMatchObject({ id: 'granny', s: 'granny', d: 3 });
  expect(f22LetterGot()).toBe('granny');
  playFor(2600);
  expect(v.box).toBeNull();
  playFor(200);
  expect(v.box).toMatchObject({ id: 'student' });
});

it('he walks to the box, opens it, reads, and is glad', () => {
  const v = f22S();
  QM.Robot = { rooted: () => ({ n: 0, left: 0 }) } as typeof QM.Robot;
  v.box = { id: 'salaryman', s: 'salaryman', d: 3, w: 0, tw: 0 };
  // The tap fills up the letter's waiting time, so he sets out on the first frame that finds him
  // free.
  f22BoxTap();
  const coins = state.coins;
  const seen: string[] = [];
  const done = live(90, () => {
    const { anim, holding } = R.robot;
    const ph = R.f22?.m?.ph;
    // Notes a state only when it differs from the last one, so the list shows the stages of his
    // errand and not its frames.
    if (ph && seen.at(-1) !== `${ph} ${anim} ${holding}`) seen.push(`${ph} ${anim} ${holding}`);
    return v.letters.salaryman && !R.f22!.m;
  });
  expect(done).toBe(true);
  expect(seen).toEqual(
    expect.arrayContaining(['go walk null', 'open take null', 'read read postcard', 'end celebrate postcard']),
  );
  expect(state.coins).toBe(coins + 30);
  expect(v.box).toBeNull();
  // Reading reports true only the first time, and false for a letter that never came.
  expect([f22Read('salaryman'), f22Read('salaryman'), f22Read('granny')]).toEqual([true, false, false]);
});

it('called away on his way, he leaves the letter in the box', () => {
  const v = f22S();
  // The letter counts as having waited 99 seconds already.
  v.box = { id: 'granny', s: 'granny', d: 3, w: 99, tw: 0 };
  expect(live(60, () => R.f22?.m)).toBe(true);
  // The errand noted the start of the activity it began in, and this puts another in its place.
  // The letter leaves the box only when it is opened, so it is still there.
  setAct('chores', 30);
  live(0.2);
  expect(f22R().m).toBeNull();
  expect(v.box).not.toBeNull();
});

it('where he stays away for long the postman finds him', () => {
  const v = f22S();
  setAct('town', 1200, { town: 'kyoto' });
  setScene('town');
  v.box = { id: 'granny', s: 'granny', d: 3, w: 0, tw: 0 };
  // Starts the count for the town at zero, so the first 20 seconds bring nobody.
  v.lt = v20S().act;
  live(20);
  expect(v.box).not.toBeNull();
  // Now he has been without a letter for long enough, but the postman still needs his 12 seconds
  // to find him, which the next 20 allow for.
  v20S().act += 420;
  expect(live(20, () => !v.box)).toBe(true);
  expect(callerView()).toMatchObject({ key: 'postman', anim: 'give' });
  expect(Math.abs(callerView()!.x - R.robot.x)).toBeLessThan(16);
  expect(state.journal.some(({ key }) => key === 'j22.letterTown')).toBe(true);
  expect(v.shop).toMatchObject({ own: { pot: 3 }, bloom: 7 });
});

it('gifts come once, and when all have written they may write again', () => {
  const v = f22S();
  const photos = state.photos.length;
  const take = (id: string, s: string) => {
    // Puts the letter straight into the box, past the queue and its gap.
    v.box = { id, s, d: 3, w: 0, tw: 0 };
    f22LetterGot();
  };
  for (const { id, s } of POST.LETTERS) take(id, s);
  expect(v.round).toBe(1);
  expect(state.photos.filter(({ f22 }) => f22)).toHaveLength(
    POST.LETTERS.filter(({ gift }) => gift?.k === 'photo').length,
  );
  expect(state.photos.length).toBeGreaterThan(photos);
  expect(state.v11.ekiben.masu_zushi).toBe(3);
  const { coins } = state;
  f22Met('salaryman');
  // He has written before, yet he is queued again because the first round is complete.
  expect(v.mq.map(({ s }) => s)).toEqual(['salaryman']);
  take('salaryman', 'salaryman');
  // His second letter brings no coins. It raises n to 2, carries the new round and counts as
  // unread again.
  expect(state.coins).toBe(coins);
  expect(v.letters.salaryman).toMatchObject({ n: 2, r: 1, read: 0 });
});

it('a friend who moved in before writing still writes once, and nobody waits for neighbours to write again', () => {
  const v = f22S();
  state.station!.residents = [{ id: 'granny', job: 'none', since: 2 }];
  live(5);
  // No meeting was needed: living at the station is enough to queue her first letter.
  expect(v.mq.map(({ s }) => s)).toEqual(['granny']);
  for (const { id, s } of POST.LETTERS) {
    v.box = { id, s, d: 3, w: 0, tw: 0 };
    f22LetterGot();
  }
  v.mq = [];
  f22Met('granny');
  live(5);
  // Her one letter has come, so as a neighbour she isn't queued again, even after a meeting in the
  // new round.
  expect(v.mq).toEqual([]);
  // Everyone but her writes again, and that completes the second round. If residents were waited
  // for, it would stay at 1.
  for (const { id, s } of POST.LETTERS.filter((letter) => letter.s !== 'granny')) {
    v.box = { id, s, d: 3, w: 0, tw: 0 };
    f22LetterGot();
  }
  expect(v.round).toBe(2);
});
