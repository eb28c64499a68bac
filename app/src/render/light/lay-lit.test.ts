import { expect, it } from 'vitest';
import { Surface } from '../../art/surface';
import { buf, W } from '../surface';
import type { Light } from './hour-light';
import { layLit } from './lay-lit';

const even = (red: number, green: number, blue: number): Light => ({
  times: Int32Array.of(red | (green << 10) | (blue << 20)),
  plus: Int32Array.of(0x050302),
});

function picture(): Surface {
  const land = new Surface(12, 3);
  const x = land.getContext();
  x.fillStyle = '#88aa44';
  x.fillRect(3, 0, 4, 2);
  x.fillRect(0, 2, 12, 1);
  x.fillStyle = 'rgba(200, 40, 90, 0.5)';
  x.fillRect(8, 1, 3, 1);
  return land;
}

function laid(land: Surface, light: Light, mirrored: boolean, x: number): string {
  buf.px.fill(0xff405060);
  layLit(land, x, 5, light, mirrored);
  return buf.px.subarray(5 * W, 8 * W).join();
}

it.each([
  ['whole', 20, false],
  ['turned', 20, true],
  ['cut off at an edge', -5, false],
  ['cut off and turned', W - 7, true],
])('a picture from its copy looks as it does when it is lit anew: %s', (_, x, mirrored) => {
  const land = picture();
  const [day, dusk] = [even(200, 180, 160), even(90, 100, 150)];
  const first = laid(land, day, mirrored, x);
  expect([laid(land, day, mirrored, x), laid(land, day, mirrored, x)]).toEqual([first, first]);
  expect(laid(land, dusk, mirrored, x)).not.toBe(first);
  land.getContext().clearRect(0, 0, 12, 3);
  expect(new Set(laid(land, dusk, mirrored, x).split(',')).size).toBe(1);
});
