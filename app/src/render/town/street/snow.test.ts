import { expect, it } from 'vitest';
import { R } from '../../../art/pixels';
import { Surface } from '../../../art/surface';
import { snowLies } from './snow';

it('lies on what has the sky above it: not under a roof, on a wire, a lit sign or the platform', () => {
  const [front, em] = [new Surface(60, 210), new Surface(60, 210)];
  const fx = front.getContext();
  const thing = (x: number, y: number, w: number, h: number) => R(fx, x, y, w, h, '#303840');
  thing(0, 150, 8, 10);
  thing(12, 150, 12, 10);
  thing(12, 160, 12, 10);
  thing(28, 150, 10, 1);
  thing(44, 150, 10, 10);
  R(em.getContext(), 44, 150, 10, 10, '#ffd8a0');
  const before = front.px.slice();
  snowLies({ front, em, x0: 10 });
  const changed = (x: number, y: number) => front.px[y * 60 + x] !== before[y * 60 + x];
  expect([changed(16, 149), changed(16, 150)]).toEqual([true, true]);
  for (const [x, y] of [
    [4, 149],
    [16, 160],
    [32, 149],
    [48, 149],
  ])
    expect(changed(x, y), `${x}, ${y}`).toBe(false);
});
