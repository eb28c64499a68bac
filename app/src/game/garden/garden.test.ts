// The rock garden: what a stroke is read as, and one pattern a day.
import { beforeEach, describe, expect, it } from 'vitest';
import type { Point } from '../../core/records/state';
import { R, state } from '../records';
import { actDone } from '../robot/activity/minutes';
import { chance, playedGame } from '../testing';
import { classify, classifyLine } from './patterns';
import { drag, gardenFinish, gardenOpen, placeStone } from './raking';
import { nightType, robotGarden } from './robot-raking';

const along = (n: number, at: (i: number) => [number, number]): Point[] =>
  Array.from({ length: n }, (_, i) => {
    const [x, y] = at(i);
    return { x, y };
  });
const LINE = along(50, (i) => [30 + 2 * i, 240]);
/**
 * Swings five units to either side over nearly two periods, enough for the two crossings and the
 * 3.5 of straying that make a wave.
 */
const WAVE = along(60, (i) => [30 + 2 * i, 245 + 5 * Math.sin(i / 5)]);
/**
 * A little more than one round (39 / 6 = 6.5 radians), turning one way throughout, so the net turn
 * passes the 4 asked of a circle.
 */
const CIRCLE = along(40, (i) => [60 + 12 * Math.cos(i / 6), 250 + 12 * Math.sin(i / 6)]);
/**
 * About 42 units from end to end but some 244 along the way, too crooked for a wave, which needs a
 * ratio above 0.45, or for a straight line.
 */
const ZIGZAG = along(40, (i) => [30 + i, 240 + (i % 10 < 5 ? 4 : -4) * (i % 5)]);
/**
 * Only 10 units long; anything under 18 is chaos.
 */
const DOT = along(6, (i) => [30 + 2 * i, 240]);

it.each([
  ['lines', LINE],
  ['waves', WAVE],
  ['circles', CIRCLE],
  ['chaos', ZIGZAG],
  ['chaos', DOT],
])('reads a stroke as %s', (kind, points) => {
  expect(classifyLine(points)).toBe(kind);
});

// Half is rounded up, so two of three suffice and one of three doesn't. On a tie the kind met
// first stays, and without lines the starting value, chaos, remains.
it('takes the kind of at least half of the lines', () => {
  expect(classify([WAVE, ZIGZAG, WAVE])).toBe('waves');
  expect(classify([LINE, WAVE, CIRCLE])).toBe('chaos');
  expect(classify([LINE, LINE, WAVE, WAVE])).toBe('lines');
  expect(classify([])).toBe('chaos');
});

describe('an evening in the garden', () => {
  beforeEach(() => {
    playedGame(3, 18);
    Object.assign(R, { scene: 'station', night: null, carMode: false, cold: null });
    state.res.stone = 9;
  });

  it('is finished by the fifth line, and opens once a day', () => {
    expect(gardenOpen()).toBe(true);
    drag(LINE, true);
    gardenFinish();
    expect(state.today?.gardenDone).toBe(false);
    for (let i = 0; i < 4; i++) drag(LINE, true);
    expect(state.today).toMatchObject({ pattern: 'lines', gardenDone: true });
    expect([R.garden.mode, nightType(), gardenOpen()]).toEqual([false, 'storm', false]);
  });

  it('keeps five stones', () => {
    // The sixth stone is refused and costs nothing: 9 - 5 = 4.
    for (let i = 0; i < 6; i++) placeStone(40.4, 250);
    expect([state.garden.stones.length, state.res.stone]).toEqual([5, 4]);
  });

  it.each([
    ['waves', 40, 0, 0],
    ['lines', 0, 40, 0],
    ['circles', 0, 0, 0],
    ['chaos', 40, 0, -0.5],
  ])('the robot rakes %s after his heart, and takes the rake from the player', (pattern, kind, brave, mood) => {
    chance(0.5);
    Object.assign(state.robot, { kind, brave, mood });
    gardenOpen();
    // Begun 30 minutes ago with a length of 20, so its time is up, yet actDone refuses until the
    // robot has raked.
    state.act = { id: 'garden', t0: state.gt - 30, dur: 20, data: {} };
    expect(actDone(state.act)).toBe(false);
    robotGarden();
    expect([state.today?.pattern, R.garden.mode, actDone(state.act)]).toEqual([pattern, false, true]);
    if (pattern !== 'chaos') expect(classify(state.garden.lines)).toBe(pattern);
  });
});
