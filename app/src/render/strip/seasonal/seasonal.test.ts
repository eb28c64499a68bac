import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Surface } from '../../../art/surface';
import { ensureEnv } from '../../light/env';
import { WSL } from '../../shared/station/still-layers';
import { buf, enterWide, leaveWide, Wx, wc } from '../../surface';
import { quietView } from '../../testing';
import { SUN } from '../../traces';
import { WXS } from '../../weather/state';
import { wCritters } from './critters';
import { wRails } from './rails';
import { wSnowCaps } from './snow-caps';

const [W, H] = [440, 60];
const viewOf = (more: object = {}) =>
  quietView({ season: 'autumn', hour: 12, scene: 'station', weather: 'clear', ...more });
const painted = (px: Uint32Array) => px.reduce((n, p) => n + (p ? 1 : 0), 0);

beforeEach(() => {
  ensureEnv(viewOf());
  enterWide(W, H);
  buf.px.fill(0);
  wc.px.fill(0);
});
afterEach(() => {
  WXS.snowAcc = 0;
  WSL.back = undefined;
  leaveWide();
});

describe('snow caps', () => {
  /** A roof and a wire under the open sky. */
  function capped(piled: number, season = 'autumn'): Uint32Array {
    const c = new Surface(W, H);
    const x = c.getContext();
    x.fillStyle = '#6a4a30';
    x.fillRect(10, 20, 100, 20);
    x.fillRect(200, 20, 100, 1);
    WSL.back = { c, t: null, tk: '' };
    WXS.snowAcc = piled;
    buf.px.fill(0);
    wSnowCaps('back', viewOf({ season }));
    return buf.px.slice();
  }
  const row = (px: Uint32Array, y: number) => painted(px.subarray(y * W, y * W + W));

  it('lie on what faces the sky, but on no wire', () => {
    const px = capped(0.3);
    expect([row(px, 18), row(px, 20), row(px, 30), row(px, 39)]).toEqual([0, 100, 0, 0]);
    expect(px.subarray(20 * W + 200, 20 * W + 300).some((p) => p !== 0)).toBe(false);
  });

  it('need enough snow, and grow by a row with more', () => {
    expect(painted(capped(0.04))).toBe(0);
    expect(row(capped(1), 19)).toBe(100);
    expect(row(capped(0.3), 19)).toBeLessThan(100);
  });

  it('are not needed where winter has painted its own', () => {
    expect(painted(capped(1, 'winter'))).toBe(0);
  });
});

it('the rails glint only in the sun', () => {
  const glints = (k: number) => {
    Object.assign(SUN, { on: k > 0, k });
    buf.px.fill(0);
    for (let t = 0; t < 3; t += 0.1) wRails(buf.getContext(), t, 40);
    return painted(buf.px) > 0;
  };
  expect([glints(0), glints(0.2), glints(0.9)]).toEqual([false, false, true]);
});

it.each([
  ['spring', 'clear', true],
  ['summer', 'clear', true],
  ['autumn', 'clear', true],
  ['autumn', 'rain', false],
  ['winter', 'clear', false],
])('insects in %s, %s: %s', (season, weather, some) => {
  for (let t = 0; t < 60; t += 5) wCritters(Wx, viewOf({ season, weather }), t, { rail: 40, f0: 48 });
  expect(painted(wc.px) > 0).toBe(some);
});
