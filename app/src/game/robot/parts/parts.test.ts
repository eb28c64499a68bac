import { expect, it } from 'vitest';
import { R, state } from '../../records';
import { playedGame } from '../../testing';
import { partFx } from './effects';
import { equipPart, partsInit, setColors } from './parts';

function robot(change: object = {}) {
  playedGame();
  Object.assign(state.robot, change);
  partsInit(state.robot);
  return state.robot;
}

it('gives a new robot his first parts and colours, and keeps what a loaded one has', () => {
  const r = robot({ parts: null, partsOwn: null, colors: null });
  expect(r.parts).toEqual({ head: 'box', body: 'barrel', arms: 'hands', legs: 'legs', antenna: 'single' });
  expect(r.partsOwn).toMatchObject({ head: ['box', 'round', 'tv'], antenna: ['single', 'none'] });
  expect([r.colorId, r.colorsV]).toEqual(['rust', 1]);

  const later = robot({
    parts: { ...r.parts!, head: 'lantern', arms: 'long', legs: 'constructor' },
    partsOwn: { arms: ['long'] },
    partLv: { 'arms.long': 3 },
    colors: null,
    paint: 'teal',
  });
  expect(later.parts).toMatchObject({ head: 'lantern', arms: 'long', legs: 'legs' });
  expect(later.partsOwn!.arms).toEqual(['long', 'hands']);
  expect([later.arms, later.legs, later.colorId]).toEqual(['lantern', 'none', 'teal']);
  expect([partFx('wash'), partFx('water')].map((n) => +n.toFixed(3))).toEqual([0.3, 0.375]);
});

it('puts on only what he owns', () => {
  const r = robot();
  expect(equipPart('head', 'tv', true)).toBe(true);
  expect(equipPart('legs', 'wheels', true)).toBe(false);
  expect(r.parts).toMatchObject({ head: 'tv', legs: 'legs' });
});

it('changes his colours at once, unless the set is still closed', () => {
  const r = robot();
  expect(setColors('night')).toBe(false);
  expect(setColors('sakura')).toBe(true);
  expect([r.colorId, r.paint, R.robot.colors!.main]).toEqual(['sakura', 'sakura', r.colors!.main]);
  setColors({ eye: '#fff' });
  expect([r.colorId, r.colors!.eye, R.robot.colorsV]).toEqual(['sakura', '#fff', r.colorsV]);
});
