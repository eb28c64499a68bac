// The robot's inner life: charge, mood, impulses, trust and memories, and the player's texts.
import { beforeEach, expect, it } from 'vitest';
import { stB } from '../buildings/buildings';
import { state } from '../records';
import { playedGame } from '../testing';
import { axis, kick } from './kick';
import { addTrust } from './memories';
import { clean, setRobotName, styleOf } from './name';
import { moodTarget, needsTick } from './needs';

beforeEach(() => {
  playedGame();
  Object.assign(state.robot, { energy: 0.5, mood: 0, kick: 0 });
  // As comfortable as he is used to.
  const decor = [
    [],
    [
      { id: 'kutani_vase', slot: 0 },
      { id: 'noren', slot: 1 },
    ],
  ];
  Object.assign(state.train, { condition: 0.55, clean: 0.5, decor });
  state.trust = 30;
  state.today!.weather = 'cloudy';
  state.station!.dirt = 0;
});
const live = (id: string, minutes: number) => {
  for (let i = 0; i < minutes; i++) needsTick(1, { id, t0: 0, dur: 60, data: {} });
};

it('finds its middle at 0.1, and follows weather, roof and character', () => {
  expect(moodTarget()).toBeCloseTo(0.1);
  state.today!.weather = 'rain';
  expect(moodTarget()).toBeCloseTo(-0.05);
  stB('roof').st = 'done';
  expect(moodTarget()).toBeCloseTo(-0.05 + 0.12 + 0.02);
  state.robot.brave = 40;
  expect(moodTarget()).toBeCloseTo(0.15 + 0.02);
});

it.each([
  ['rest', 0.2, 30, 0.32],
  ['sleep', 0.2, 60, 0.38],
  ['gather', 0.5, 60, 0.428],
  ['ride', 0.5, 60, 0.458],
])('%s from %f for %i minutes: %f', (id, from, minutes, to) => {
  state.robot.energy = from;
  live(id, minutes);
  expect(state.robot.energy).toBeCloseTo(to);
});

it('keeps impulses within bounds and forgets half of one in 138 minutes', () => {
  kick(0.5);
  kick(0.5);
  expect(state.robot.kick).toBe(0.6);
  live('idle', 138);
  expect(state.robot.kick).toBeCloseTo(0.3, 2);
  axis('brave', -250);
  expect(state.robot.brave).toBe(-100);
});

it('gives a memory back once for trust', () => {
  state.trust = 48;
  addTrust(3);
  addTrust(-5);
  addTrust(9);
  expect(state.memories).toEqual(['m2']);
  expect(state.pending.filter((card) => card.type === 'memory')).toHaveLength(1);
  addTrust(-500);
  expect(state.trust).toBe(0);
});

it.each([
  [undefined, ''],
  ['  Mi\to  <b>x</b> ', 'Mio bx/b'],
  ['a \u00a0 b', 'a b'],
  ['12345678901234567890', '1234567890123456'],
  ['12345678901234👩‍🌾', '12345678901234'],
])('keeps of %j: %j', (text, kept) => expect(clean(text, 16)).toBe(kept));

it('keeps the default name when the card was left empty', () => {
  setRobotName('   ');
  expect(state.robot.name).toBe('robot.defaultName');
});

it.each([
  [-40, 90, 1, 'gruff'],
  [50, 40, 1, 'warm'],
  [40, 50, 1, 'bold'],
  [0, 0, 3, 'shy'],
  [0, 0, 10, 'wise'],
  [0, 0, 5, 'calm'],
])('speaks at kind %i, brave %i, level %i: %s', (kind, brave, lvl, style) => {
  Object.assign(state.robot, { kind, brave, lvl });
  expect(styleOf()).toBe(style);
});
