import { afterEach, expect, it } from 'vitest';
import type { LandChunk } from '../../../art/land';
import { Surface } from '../../../art/surface';
import { env } from '../../light/env';
import { B, buf, W } from '../../surface';
import { WXS } from '../../weather/state';
import { lie } from './chunks';
import { floodlights } from './floodlight';
import { landLights, landSnowRoofs } from './lights';

afterEach(() => {
  WXS.snowAcc = 0;
});

it('fresh snow on roofs is no brighter than the light in which their land lies', () => {
  const roof = { roofs: [[10, 0, 20]], w: 96 } as unknown as LandChunk;
  const village = { ...lie('near'), y: 50, chunks: [roof], xs: [0] };
  WXS.snowAcc = 1;
  const snow = (times: number) => {
    const factors = times | (times << 10) | (times << 20);
    landSnowRoofs(B, { ...village, light: { times: Int32Array.of(factors), plus: Int32Array.of(0) } }, false);
    return buf.px[50 * W + 20] & 255;
  };
  expect([snow(256), snow(64)]).toEqual([255, 63]);
});

it('on a winter night a shop’s lit front is not white all over', () => {
  const shop = { lights: [[20, 0, 20, 6, 'konbini']], roofs: [], w: 96, ox: 0 } as unknown as LandChunk;
  Object.assign(env, { dark: 1, snow: true, hour: 21 });
  buf.px.fill(0xffd89a8a);
  landLights({ ...lie('near'), y: 50, chunks: [shop], xs: [0] }, 0, false, 1);
  const red = buf.px[50 * W + 21] & 255;
  expect(red).toBeGreaterThan(0x8a);
  expect(red).toBeLessThan(240);
});

it('a castle at the edge of the picture is lit before its middle is seen, and only once', () => {
  const castle = new Surface(40, 10);
  castle.px.fill(0xffffffff);
  Object.assign(env, { dark: 1 });
  const [here, beyond] = [W + 10, 10].map(
    (middle) => ({ sights: [[castle, middle, 0]], w: W }) as unknown as LandChunk,
  );
  const red = (...chunks: LandChunk[]) => {
    buf.px.fill(0xff000000);
    floodlights({ ...lie('near'), y: 50, chunks, xs: [0, W] }, false);
    return buf.px[55 * W + W - 5] & 255;
  };
  expect(red(here)).toBeGreaterThan(90);
  expect(red(here, beyond)).toBe(red(here));
});
