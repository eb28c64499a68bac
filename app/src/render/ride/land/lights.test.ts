import { afterEach, expect, it } from 'vitest';
import type { LandChunk } from '../../../art/land';
import { B, buf, W } from '../../surface';
import { WXS } from '../../weather/state';
import { lie } from './chunks';
import { landSnowRoofs } from './lights';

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
