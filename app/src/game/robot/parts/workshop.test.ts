// Parts made in the station's workshop.
import { beforeEach, expect, it } from 'vitest';
import { state } from '../../records';
import { chance, playedGame } from '../../testing';
import { partFx } from './effects';
import { craftPart, craftWant, partReq, partUpReq, upgradePart } from './workshop';

beforeEach(() => {
  playedGame();
  chance(0.5);
  state.res = { part: 2, wood: 3 };
  state.station!.cur = 'roof';
});
const workshop = () => Object.assign(state.station!.b.workshop, { st: 'done', p: 1 });

it('says what is missing, the first thing first', () => {
  const why = (id: string) => partReq('arms', id).why;
  expect([why('wings'), why('hands'), why('long')]).toEqual(['none', 'own', 'workshop']);
  workshop();
  expect(why('long')).toBe('lvl');
  state.robot.lvl = 4;
  expect([why('long'), why('tool')]).toEqual([null, 'mats']);
});

it('makes a part, puts it on, and makes it better twice', () => {
  workshop();
  state.robot.lvl = 8;
  expect(craftPart('arms', 'long')).toBe(true);
  expect([state.robot.parts!.arms, state.robot.arms, state.res]).toEqual(['long', 'broom', { part: 0, wood: 0 }]);
  state.res = { part: 6, wood: 3, washi: 1 };
  expect([upgradePart('arms'), upgradePart('arms'), partUpReq('arms').why]).toEqual([true, true, 'max']);
  expect([partFx('wash'), partFx('water')]).toEqual([expect.closeTo(0.3), expect.closeTo(0.375)]);
});

it('he never uses up what the next building or the train needs', () => {
  workshop();
  state.robot.lvl = 3;
  state.res = { part: 2, wood: 1 };
  expect(craftWant()).not.toBeNull();
  state.goal = { id: 'tier1', wish: false };
  expect(craftWant()).toBeNull();
});
