// The open sky: where sun and moon stand, on which side the mountains are lit, and that the strip has a sky of its own.
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { env as lightOf } from '../../art/sky';
import { Surface } from '../../art/surface';
import type { View } from '../../core/records/view';
import { ensureEnv } from '../light/env';
import { WIDE } from '../shared/metrics';
import { B, buf, enterWide, leaveWide } from '../surface';
import { quietView } from '../testing';
import { CAM, frame, VR } from '../traces';
import { wxBegin, wxEnd } from '../weather/state';
import { drawSunMoon, moonPos, sunPos } from './bodies';
import { buildClouds, drawClouds } from './clouds';
import { drawMountainsTo } from './mountains';
import { wideSun, wSky } from './wide';

/**
 * The low three bytes in their stored order; the top byte, the alpha, is left out.
 */
const channels = (s: Surface, x: number, y: number) => {
  const p = s.px[y * s.width + x];
  return [p & 255, (p >>> 8) & 255, (p >>> 16) & 255];
};
const brightness = (s: Surface, x: number, y: number) => channels(s, x, y).reduce((sum, v) => sum + v, 0);

afterEach(leaveWide);

describe('sun and moon', () => {
  // Both ends belong to the sun's day: 5.4 and 19.2 still give a place, a tenth of an hour beyond
  // them gives null. A smaller y stands higher.
  it.each([
    [5.3, null],
    [5.4, [14, 146]],
    [7, [32, 107]],
    [12.2, [91, 28]],
    [18.3, [160, 132]],
    [19.2, [171, 146]],
    [19.3, null],
  ])('the sun at %s', (hour, at) => expect(sunPos(hour)).toEqual(at));

  // The moon's span runs across midnight and from right to left: 0.5 is 6 of the 12 hours after
  // 18.5, so x is 90, halfway from 150 to 30.
  it.each([
    [18.4, null],
    [18.5, [150, 130]],
    [0.5, [90, 30]],
    [6.5, [30, 130]],
    [6.6, null],
    [12, null],
  ])('the moon at %s', (hour, at) => expect(moonPos(hour)).toEqual(at));

  it('cross the strip in opposite directions, below its upper edge', () => {
    enterWide(960, 100);
    // In a frame wSky sets the horizon; here the places are asked for without it.
    WIDE.hor = 60;
    expect([sunPos(6)![0], sunPos(18)![0]]).toEqual([44, 888]);
    expect(sunPos(12.2)![1]).toBe(9);
    expect(moonPos(20)![0]).toBeGreaterThan(moonPos(4)![0]);
    expect(sunPos(20)).toBeNull();
  });
});

it('keeps the moon of a ride beside the train and in what the camera shows', () => {
  enterWide(960, 100);
  // With k at 3 the camera's left edge is 450 / 3 = 150 and its width 1200 / 3 = 400, hence the
  // shares below: 0 is the left edge of what is shown, 1 the right.
  Object.assign(WIDE, { hor: 60, bw: 1200 });
  const [camera, scene] = [{ ...CAM }, frame.scene];
  Object.assign(CAM, { ready: true, ox: 450, oy: 90, k: 3 });
  frame.scene = 'ride';
  const shares = [19, 22, 3, 6].map((hour) => (moonPos(hour)![0] - 150) / 400);
  // Put back before the first expect, so that a failing one can't leave the ride's camera and
  // scene to later tests.
  Object.assign(CAM, camera);
  frame.scene = scene;
  for (const share of shares.slice(0, 2)) expect(share > 0.75 && share < 0.95).toBe(true);
  for (const share of shares.slice(2)) expect(share > 0.05 && share < 0.25).toBe(true);
});

it.each(['rain', 'heavy_rain', 'typhoon'])('all but hides the moon behind %s', (weather) => {
  const moonIn = (seen: string) => {
    const sky = new Surface(180, 172);
    drawSunMoon(sky.getContext(), lightOf(22, 'summer', seen, 'station'));
    const [x, y] = moonPos(22)!;
    // The surface starts out empty and the sun is down at 22, so the alpha here tells how strongly
    // the moon was laid on.
    return sky.px[y * 180 + x] >>> 24;
  };
  expect(moonIn(weather)).toBeLessThan(moonIn('clear') / 2);
});

it('lights the mountain on the sun’s side', () => {
  const flanks = (hour: number) => {
    const picture = new Surface(180, 172);
    drawMountainsTo(picture.getContext(), lightOf(hour, 'summer', 'clear', 'station'), 'summer', 'station');
    // A spur may stand in another light than its flank.
    const flank = (x: number) => Array.from({ length: 14 }, (_, i) => brightness(picture, x + i, 94));
    return [flank(88), flank(138)].map((tones) => tones.reduce((a, b) => a + b));
  };
  // The sun passes the middle at about 12.2, where x is 91: at 9 it stands on the left, at 15 on
  // the right.
  const [morning, afternoon] = [flanks(9), flanks(15)];
  expect(morning[0]).toBeGreaterThan(morning[1]);
  expect(afternoon[1]).toBeGreaterThan(afternoon[0]);
});

it('lets clouds drift to the right and come back in at the left', () => {
  const clouds = buildClouds(lightOf(12, 'summer', 'clear', 'station'), 'clear');
  const firstCloud = (t: number) => {
    const sky = new Surface(180, 60);
    drawClouds(sky.getContext(), clouds, t, 'clear', 'summer', 1);
    for (let x = 0; x < 180; x++) if (sky.px[45 * 180 + x]) return x;
    return -1;
  };
  expect(firstCloud(60)).toBeGreaterThan(firstCloud(50));
  expect(firstCloud(0)).toBe(-1);
});

describe('the strip’s sky', () => {
  const view = (more: object = {}) =>
    quietView({ scene: 'fields', season: 'autumn', weather: 'clear', hour: 20.5, t: 4, ...more });
  // ensureEnv has to come before wideSun and wSky, which both read the shared env.
  const paintSky = (v: View, horizon: number) => {
    wxBegin(v, 0.016);
    ensureEnv(v);
    enterWide(500, 100);
    wideSun();
    wSky(B, v, v.t, horizon);
    wxEnd(v);
  };
  beforeEach(() => {
    // The last test switches VR on, and wStars would then leave out stars beyond the shown part.
    VR.on = false;
  });

  it('reaches from edge to edge, down to the horizon’s colour', () => {
    paintSky(view(), 42);
    expect(WIDE.skyH).toBe(42);
    expect(buf.px.every((p) => p >>> 24 === 255)).toBe(true);
    // From row skyH on, fillSky lays one colour, so the far corner must match the first column
    // just below the sky.
    expect(channels(buf, 499, 99)).toEqual(channels(buf, 0, 43));
  });

  // These are the hours at which sunPos or moonPos changes between null and a place.
  it.each([5.4, 18.5, 19.2])('lets neither sun nor moon pop up or go out at %s', (hour) => {
    const [before, after] = [hour - 0.002, hour + 0.002].map((h) => {
      paintSky(view({ hour: h }), 42);
      // The slice is needed: the next paintSky draws into the same buffer, and two views of it
      // would always be equal. As bytes, each channel is compared by itself.
      return new Uint8Array(buf.px.slice().buffer);
    });
    expect(before.reduce((most, v, i) => Math.max(most, Math.abs(v - after[i])), 0)).toBeLessThan(6);
  });

  it('is closed by clouds in rain, and open in a sunshower', () => {
    const light = (more: object) => {
      paintSky(view({ hour: 12, ...more }), 42);
      return buf.px.reduce((sum, p) => sum + ((p >>> 8) & 255), 0);
    };
    const open = light({});
    expect(light({ weather: 'rain' })).toBeLessThan(0.8 * open);
    expect(light({ weather: 'rain', wx: { sun: true } })).toBeGreaterThan(0.98 * open);
  });

  // Horizon 10 would give 10 rows, which wSky raises to 24. Only rows are promised, since fillSky
  // copies the gradient in whole rows.
  it('is never lower than 24 rows, and touches only the rows that the camera shows', () => {
    Object.assign(VR, { on: true, x: 101, y: 5, w: 200, h: 95 });
    enterWide(500, 100);
    // Emptied first, so that a pixel still at 0 is one the sky didn't touch.
    buf.px.fill(0);
    paintSky(view({ hour: 12 }), 10);
    expect(WIDE.skyH).toBe(24);
    const at = (x: number, y: number) => buf.px[500 * y + x];
    expect(at(150, 4)).toBe(0);
    // First and last shown pixel: 101 + 200 - 1 = 300 and 5 + 95 - 1 = 99.
    expect(at(101, 5) && at(300, 99)).toBeTruthy();
  });
});
