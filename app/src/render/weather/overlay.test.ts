// What the weather lays over a scene comes and goes without a jump.
import { afterEach, expect, it } from 'vitest';
import { ensureEnv, env } from '../light/env';
import { B, buf, enterWide, leaveWide } from '../surface';
import { quietView } from '../testing';
import { forgetRobot, frame, robotDraw } from '../traces';
import { gradeFrame } from './grade';
import { wxOverlay } from './overlay';
import { forgetShelter, staysDry } from './shelter';
import { WXS, wxBegin, wxEnd } from './state';

afterEach(leaveWide);

function overlay({ hour = 12, ...weather }: Partial<typeof WXS> & { hour?: number }): Uint8Array {
  const view = quietView({ scene: 'station', season: 'spring', weather: 'clear', hour });
  Object.assign(WXS, { rainK: 0, snowRate: 0, wind: 0.1 }, weather);
  frame.season = 'spring';
  ensureEnv(view);
  enterWide(300, 100);
  buf.px.fill(0xff606060);
  wxOverlay(B, view, 0, 90);
  return new Uint8Array(buf.px.slice().buffer);
}

it.each([
  ['the gloom of rain', 'rainK', 0.02],
  ['petals after rain', 'rainK', 0.05],
  ['petals at nightfall', 'hour', 20.19],
  ['flakes', 'snowRate', 0.05],
  ['the haze of dense snow', 'snowRate', 0.5],
  ['what the wind tears off', 'wind', 0.5],
])('%s', (_, field, edge) => {
  const [below, above] = [overlay({ [field]: edge - 0.0002 }), overlay({ [field]: edge + 0.0002 })];
  expect(below.reduce((most, v, i) => Math.max(most, Math.abs(v - above[i])), 0)).toBeLessThan(4);
});

it('a sunshower leaves the light as it is, also while its last drops fall', () => {
  const lightUnder = (weather: 'rain' | 'clear', sun: boolean) => {
    const view = quietView({ scene: 'station', season: 'summer', weather, hour: 12, wx: { sun } });
    wxBegin(view, 0.5);
    ensureEnv(view);
    wxEnd(view);
    return [env.top, WXS.rainK > 0];
  };
  const [clear] = lightUnder('clear', false);
  expect(lightUnder('rain', true)).toEqual([clear, true]);
  expect(lightUnder('clear', false)).toEqual([clear, true]);
  expect(lightUnder('rain', false)[0]).not.toEqual(clear);
});

it('lets no drop fall inside a hill, until the next frame', () => {
  const tones = () => {
    const px = new Uint32Array(overlay({ rainK: 1 }).buffer);
    return new Set(
      Array.from({ length: 60 }, (_, i) => [...px.subarray((20 + i) * 300 + 50, (20 + i) * 300 + 250)]).flat(),
    ).size;
  };
  enterWide(300, 100);
  staysDry(50, 250, 20, 80);
  expect(tones()).toBe(1);
  forgetShelter();
  expect(tones()).toBeGreaterThan(1);
});

it('lets no drop cross the robot', () => {
  Object.assign(robotDraw, { x: 100, y: 40 });
  const px = new Uint32Array(overlay({ rainK: 1 }).buffer);
  forgetRobot();
  const him = Array.from({ length: 34 }, (_, i) => [...px.subarray((40 + i) * 300 + 100, (40 + i) * 300 + 124)]).flat();
  expect(new Set(him).size).toBe(1);
  expect(new Set(px).size).toBeGreaterThan(1);
});

it('a strike of lightning lights the picture and leaves its darks dark', () => {
  enterWide(300, 100);
  const struck = (grey: number) => {
    buf.px.fill(0xff000000 | (grey * 0x10101));
    gradeFrame(1, 1, 1);
    return buf.px[0] & 255;
  };
  expect(struck(100)).toBeGreaterThan(125);
  expect(struck(12)).toBeLessThan(30);
});
