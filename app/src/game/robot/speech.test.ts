import { beforeEach, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import { R, state } from '../records';
import { liveAtStation } from './body/testing';
import { chatter } from './small-talk';
import { bagNext, readingSec, remark, reply, saidLately, say, talkOn, talkQuiet, vk, vkN } from './speech';

beforeEach(() => liveAtStation());

it('draws each line once a round and never the same twice in a row', () => {
  let last = -1;
  for (let round = 0; round < 50; round++) {
    const drawn = [0, 1, 2].map(() => {
      const i = bagNext('chat.idle', 3);
      expect(i).not.toBe(last);
      last = i;
      return i;
    });
    expect(drawn.sort()).toEqual([0, 1, 2]);
  }
});

it('starts anew when a pool has grown, and keeps no bag for a single line', () => {
  bagNext('pet.0', 3);
  expect(new Set([0, 1, 2, 3].map(() => bagNext('pet.0', 4))).size).toBe(4);
  expect(bagNext('constructor', 1)).toBe(0);
  expect(Object.keys(state.dir20!.bags)).toEqual(['pet.0']);
  bagNext('constructor', 2);
  expect(state.dir20!.bags.constructor).toMatchObject({ n: 2 });
});

it('counts a pool in English up to the first gap', () => {
  QM.TEXTS = { en: { 'poem.0': 'a', 'poem.1': 'b', 'poem.3': 'd' } };
  expect(vkN('poem')).toBe(2);
  expect(vk('none')).toBe('none.0');
});

it('remembers the last eight bubbles, and is silent while the game catches up', () => {
  for (let i = 0; i < 9; i++) say(`line.${i}`);
  expect([0, 1, 8].map((i) => saidLately(`line.${i}`))).toEqual([false, true, true]);
  R.catching = true;
  say('robot.wake');
  R.catching = false;
  expect(R.robot.talk).toBe('line.8');
});

it.each([
  ['at the end of a sentence', 'One word. ', 'And another'],
  ['else at a clause, with the quote that it closes', 'a „word“, ', 'and another'],
  ['in Japanese without a blank', '「ここは山里。」', '里は山の中'],
])('tells a legend in two bubbles, cut %s, each up for as long as it takes to read', (_, end, begin) => {
  const [first, last] = [`${'word '.repeat(14)}${end}`.trimEnd(), `${begin}${' word'.repeat(14)}`];
  say(`${first}${/\w/.test(begin) ? ' ' : ''}${last}` as 'robot.wake', null, 5);
  const seen = new Map<string, number>();
  for (; R.robot.talk; talkOn(0.1)) seen.set(R.robot.talk, (seen.get(R.robot.talk) ?? 0) + 0.1);
  expect([...seen.keys()]).toEqual([first, last]);
  expect(seen.get(first)).toBeCloseTo(readingSec(first), 0);
  expect(seen.get(last)).toBeCloseTo(readingSec(last), 0);
});

it.each([
  [5, 'robot.wake'],
  [60, null],
])('keeps what he says behind a panel until it closes, unless that takes long: %i s', (seconds, heard) => {
  QM.UI = { isOpen: () => true } as typeof QM.UI;
  say('robot.wake');
  talkOn(0.1);
  expect(R.robot.talk).toBeNull();
  QM.UI = undefined;
  R.t += seconds;
  talkOn(0.1);
  expect(R.robot.talk).toBe(heard);
});

it('tells a story only after his answer to a tap has been read', () => {
  reply('pet.0.1', null, 2.8);
  say('legend.tokyo', null, 5);
  const seen: (string | null)[] = [];
  for (let sec = 0; sec < 4; sec += 0.5, talkOn(0.5)) seen.push(R.robot.talk);
  expect(seen.filter(Boolean)).toEqual([...Array(6).fill('pet.0.1'), 'legend.tokyo']);
});

it('leaves a short line up for as long as wished', () => {
  say('robot.wake', null, 5);
  expect(R.robot.talkT).toBe(5);
  expect(readingSec('昔話')).toBe(readingSec('tale'));
});

it.each<[string, () => void]>([
  ['what he thinks', () => Object.assign(R.v12, { thEnd: R.t + 3 })],
  ['what he says', () => say('robot.hello.0')],
  ['the night that is played', () => Object.assign(R, { night: { done: false, day: 1 } })],
  ['a passenger', () => Object.assign(R, { paxSay: { text: 'Tea?', who: 'granny', from: R.t, until: R.t + 3 } })],
])('breaks off %s for no remark, but for a word that matters', (_, speaks) => {
  speaks();
  const { talk } = R.robot;
  remark('ansay.watch');
  expect(R.robot.talk).toBe(talk);
  say('robot.wake');
  expect([R.robot.talk, R.v12.thEnd]).toEqual(['robot.wake', expect.any(Number)]);
  expect(R.v12.thEnd).toBeLessThanOrEqual(R.t);
  Object.assign(R, { paxSay: null, night: null });
  QM.UI = undefined;
});

it('thinks no more in the very frame in which he speaks', () => {
  Object.assign(R.v12, { th: {}, thEnd: R.t + 3 });
  R.robot.thought = R.v12.thV;
  say('robot.wake');
  expect([R.v12.th, R.robot.thought]).toEqual([null, null]);
});

it('says much, but nothing again before eight other bubbles', () => {
  Object.assign(state, { phrase: 'Choo', goal: { id: 'lamps', wish: false } });
  const heard: string[] = [];
  for (let i = 0; i < 400; i++) {
    R.robot.talk = null;
    const lately = [...R.sayH!];
    chatter();
    const { talk } = R.robot;
    expect(lately).not.toContain(talk);
    if (talk) heard.push(talk);
    if (i % 3 === 0) say(`other.${i}`);
  }
  expect(heard.length).toBeGreaterThan(100);
  expect(new Set(heard)).toEqual(
    new Set(['chat.phrase', 'chat.goal', ...[0, 1, 2, 3, 4].map((i) => `chat.idle.${i}`)]),
  );
});

it('keeps small talk apart in the strip', () => {
  QM.UI = { isMini: () => true } as typeof QM.UI;
  say('robot.wake');
  R.t += 20;
  expect(talkQuiet()).toBe(true);
  chatter();
  expect(R.robot.talk).toBe('robot.wake');
  R.robot.talk = null;
  R.t += 20;
  chatter();
  expect(R.robot.talk).toMatch(/^chat\./);
  QM.UI = undefined;
});
