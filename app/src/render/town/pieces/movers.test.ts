import { expect, it } from 'vitest';
import { Surface } from '../../../art/surface';
import { newDeer, STROLL, stroll, tramDraw } from '.';
import { DEER, deerAt, deerWalk } from './movers';

it('takes the robot there and back on a walk, never by more than a quarter of a second, and stands for photos', () => {
  STROLL.clock = 0;
  expect(stroll(0, false)).toMatchObject({ x: 54, dir: 1, moving: true });
  stroll(1, false);
  expect(STROLL.clock).toBe(0.25);
  STROLL.clock = 11;
  expect(stroll(0, false)).toMatchObject({ x: 128, moving: false });
  STROLL.clock = 18;
  expect(stroll(0.1, true)).toMatchObject({ dir: -1, moving: false });
  expect(STROLL.clock).toBe(18);
});

it('lets his companion come out from behind him while a photo is taken, and then stand still', () => {
  STROLL.clock = 10;
  stroll(0.25, false);
  STROLL.clock = 11;
  const places = Array.from({ length: 60 }, () => stroll(1 / 30, true).friend);
  expect(Math.max(...places.slice(1).map((x, i) => Math.abs(x - places[i])))).toBeLessThan(1);
  expect([places.at(-1), stroll(1, true).friend, STROLL.passes]).toEqual([17, 17, false]);
});

it('lets a tram run through and fade at its ends', () => {
  const at = (t: number) => {
    const picture = new Surface(300, 30);
    tramDraw(
      picture.getContext(),
      { a: 92, b: 196, y: 25, per: 30, col: '#ff0000', cream: '#ffffff', panto: false },
      t,
    );
    const body = 18 * 300;
    const left = picture.px.slice(body, body + 300).findIndex((p) => p !== 0);
    return [left, left < 0 ? 0 : picture.px[body + left] >>> 24];
  };
  // 92 + 104 · 7/30, and the second car 27 before it.
  expect(at(0)).toEqual([89, 255]);
  expect(at(23)[1]).toBe(0);
  expect(at(24)[1]).toBeLessThan(60);
});

it('makes deer bow to the robot only where they stand', () => {
  const deer = newDeer(0);
  deerWalk(deer, 20, 80, 1, 24);
  expect(deer.pose).toBe('walk');
  deerWalk(deer, 20, 80, 6, 90);
  expect(deer).toMatchObject({ x: 80, pose: 'bow', dir: 1 });
  deerWalk(deer, 20, 80, 6, 200);
  expect(deer.pose).toBe('stand');
});

it('never lets a deer stand inside another in the full window', () => {
  const close = new Set<string>();
  for (let t = 0; t < 200; t += 0.5) {
    for (const deer of DEER) deerAt(deer, [246, 275], t, null);
    for (const a of DEER) {
      for (const b of DEER)
        if (a.i < b.i && Math.abs(a.x - b.x) < 16 && Math.abs(a.y - b.y) < 8) close.add(`${a.i} ${b.i}`);
    }
  }
  expect([...close]).toEqual([]);
});
