/*
 * Checks the diary, the weekly cards and the other things that a morning brings, by setting the
 * day and running the morning step directly. Each test starts from a freshly prepared game. Counts
 * go in through `wk` or straight into the day's log, and come out as pages, week cards or journal
 * entries. Where wording or choice matters, the draws are fixed first, so that the outcome can be
 * worked out by hand.
 */
import { beforeEach, expect, it } from 'vitest';
import { V11 } from '../../data/album';
import { v12Day } from '../clock/steps/robots-morning';
import { v12Mile } from '../keepsakes/milestones';
import { v12Card } from '../passport/share-cards';
import { state } from '../records';
import { chance, playedGame } from '../testing';
import { v12Diary } from './pages';
import { wk } from './week';

/**
 * The day is set first, because the morning step reads it as today and writes about the day
 * before.
 */
const morning = (day: number) => {
  state.day = day;
  v12Day();
};

beforeEach(() => {
  playedGame(1, 6);
});

it('closes a week every seven days and keeps twelve', () => {
  wk('towns', 'market');
  wk('towns', 'harbor');
  wk('towns', 'harbor');
  wk('built', 'platform');
  wk('pax', 5);
  for (let day = 2; day <= 100; day++) morning(day);
  const { weeks, diary } = state.v12;
  // Weeks close on the mornings of days 8, 15 and so on to 99, which makes 14. The newest ends on
  // day 98, and with twelve kept the oldest is number 3.
  expect([weeks.length, weeks[0].n, weeks[11].n, weeks[0].to]).toEqual([12, 14, 3, 98]);
  // The morning of day 2 writes page 1 and that of day 100 writes page 99.
  expect([diary.length, diary.at(-1)?.d]).toEqual([99, 1]);
  expect(v12Card('week', 99)).toMatchObject({ n: 14, line: expect.stringMatching(/^v12\.d\./) });
});

it('counts what a week brought', () => {
  wk('towns', 'market');
  wk('towns', 'harbor');
  wk('towns', 'harbor');
  wk('built', 'platform');
  wk('pax', 5);
  morning(8);
  // The harbor was visited twice and the market once, so the harbor comes first although it was
  // counted later.
  expect(v12Card('week')).toMatchObject({
    n: 1,
    from: 1,
    to: 7,
    pax: 5,
    towns: ['harbor', 'market'],
    built: ['platform'],
  });
});

it('does not write the same every day, nor in the same words', () => {
  // At 0.5 the random shift in the sorting is 0 and a page gets two lines. A quest weighs 6 at
  // first, 4.5 once told and 0 after two tellings, so other subjects move up.
  chance(0.5);
  const lines = [1, 2, 3, 4].flatMap((day) => {
    state.v12.log = { d: day, f: { quest: ['@v12.qk.find'], trip: ['market'], pax: ['granny'], night: 1, photo: 1 } };
    return v12Diary(day).e.map(({ k }) => k.slice('v12.d.'.length));
  });
  expect(new Set(lines.map((line) => line.split('.')[0])).size).toBeGreaterThan(3);
  const quests = lines.filter((line) => line.startsWith('quest'));
  expect(quests[0]).not.toBe(quests[1]);
});

it('tells of the same holiday in other words the next year', () => {
  chance(0.5);
  // The two holidays alternate, so a wording that merely took turns with the last page would not
  // do: each has to be compared with its own last telling.
  const told = ['hanami', 'tanabata', 'hanami', 'tanabata'].map((fest, i) => {
    state.v12.log = { d: i + 1, f: { fest } };
    return v12Diary(i + 1)
      .e.find(({ v }) => v?.fest)!
      .k.at(-1);
  });
  expect([told[0] === told[2], told[1] === told[3]]).toEqual([false, false]);
});

it('spends a quarter of what he needs for nothing', () => {
  state.train.tier = 4;
  const spent = (coins: number) => {
    state.coins = coins;
    morning(state.day + 1);
    return coins - state.coins;
  };
  // 500 is a quarter of the 2000 coins by which 4500 exceeds 2500, the sum at which nothing was
  // spent.
  expect([spent(2500), spent(4500)]).toEqual([0, 500]);
  expect(state.v12.joy).toBe(500);
});

it('tells of growing up once, by the stage that he has reached', () => {
  morning(2);
  state.robot.lvl = 10;
  morning(3);
  morning(4);
  expect(state.journal.filter(({ key }) => key.startsWith('j12.grow')).map(({ key }) => key)).toEqual(['j12.grow2']);
});

it('announces every third keepsake and the last, one collection at a time', () => {
  chance(0.5);
  const stamps = (n: number) => {
    state.v11.stamps = Object.fromEntries(V11.STAMPS.slice(0, n).map((id) => [id, { d: 1, s: {} }]));
  };
  stamps(8);
  state.v11.cards = Object.fromEntries(V11.TOWNS.slice(0, 3).map((id) => [id, 1]));
  // Eight stamps reach the mark of 6 and three cards that of 3. Each call announces one
  // collection, and the third finds nothing new.
  expect([v12Mile(), v12Mile(), v12Mile()]).toEqual(['stamps', 'cards', null]);
  expect(state.v12.mile).toEqual({ stamps: 6, cards: 3 });
  stamps(99);
  v12Mile();
  expect(state.v12.mile.stamps).toBe(V11.STAMPS.length);
  expect(v12Card('collection', 'cards')).toMatchObject({ n: 3, max: V11.TOWNS.length });
});
