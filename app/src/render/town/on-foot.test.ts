import { expect, it } from 'vitest';
import { goOnFoot, newTrail } from './on-foot';

const DT = 1 / 30;
/** Plays his ways to some columns, each with a look about halfway, and answers where he stood in the end. */
function play(columns: readonly number[], aside: (X: number) => number, known = true) {
  const trail = newTrail();
  const shown = { x: 100, dir: 1, anim: 'idle' };
  let X = 100;
  let dir = 1;
  const frame = (anim: string, to: number, first = false) => {
    dir = Math.sign(to - X) || dir;
    const him = { x: X, dir, anim };
    const free = (at: number, ahead: number) => at + (ahead ? 6 * ahead : aside(at));
    goOnFoot(him, trail, { to: known ? to : null, near: 8, pace: 50, free }, DT, first);
    const went = him.x - shown.x;
    if (!first && Math.abs(went) > 0.01) {
      expect(him.anim).toBe('walk');
      expect(Math.sign(went)).toBe(him.dir);
      expect(Math.abs(went)).toBeLessThan(4);
    }
    Object.assign(shown, him);
  };
  frame('walk', columns[0], true);
  for (const to of columns) {
    const middle = (X + to) / 2;
    let looked = false;
    while (X !== to) {
      X += Math.sign(to - X) * Math.min(2, Math.abs(to - X));
      frame('walk', to);
      if (looked || Math.abs(X - middle) > 1) continue;
      looked = true;
      for (let i = 0; i < 40; i++) frame('idle', to);
    }
    for (let i = 0; i < 90; i++) frame('idle', to);
  }
  return shown;
}

it.each([
  ['past the stall', [300], () => 40],
  ['before it', [300], () => -40],
  ['between two stalls, from one to the other', [300, 360], (X: number) => (X < 330 ? 30 : -30)],
  ['back again', [300, 120], () => 25],
])('walks to where he is seen and never slides: %s', (_, columns, aside) => {
  const last = columns.at(-1)!;
  for (const known of [true, false]) {
    const { x, anim } = play(columns, aside, known);
    expect(Math.abs(x - last - aside(last))).toBeLessThan(1);
    expect(anim).toBe('idle');
  }
});

it('stands there at once when the street comes into sight, and holds still where he has to be', () => {
  const him = { x: 200, dir: 1, anim: 'trade' };
  const trail = newTrail();
  const street = { to: 200, near: 8, pace: 50, free: (X: number) => X + 30 };
  goOnFoot(him, trail, street, DT, true);
  expect(him).toEqual({ x: 230, dir: 1, anim: 'trade' });
  const held = { x: 200, dir: 1, anim: 'trade' };
  goOnFoot(held, newTrail(), { ...street, free: null }, DT, true);
  expect(held.x).toBe(200);
});
