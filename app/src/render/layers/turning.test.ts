import { expect, it } from 'vitest';
import { R } from '../../art/pixels';
import { Surface } from '../../art/surface';
import { turnLight } from '../light/turn';
import { B, buf, H, W } from '../surface';
import { frame, VR } from '../traces';
import { WXS } from '../weather/state';
import { keepResting, showResting } from './resting';
import { fadeLand, fadeLayer, turnWithNextFrame } from './turning';

let t = 0;
/** Frames of land in one colour, each with a red figure before it; answers how bright the land was shown. */
function frames(colour: string, n: number): number[] {
  return Array.from({ length: n }, () => {
    R(B, 0, 0, W, H, colour);
    t += 0.1;
    turnLight(t);
    fadeLand(t);
    const land = buf.px[0] & 255;
    R(B, 0, 0, W, 1, '#ff0000');
    return land;
  });
}

it('a new weather, or something new in the still world, fades in; another place is there at once', () => {
  Object.assign(frame, { place: 'station', season: 'summer' });
  expect(frames('#000000', 2)).toEqual([0, 0]);
  WXS.kind = 'fog';
  const rising = frames('#ffffff', 20);
  expect(rising[0]).toBeLessThan(30);
  expect(rising).toEqual([...rising].sort((a, b) => a - b));
  expect(rising.at(-1)).toBe(255);
  turnWithNextFrame();
  expect(frames('#000000', 1)[0]).toBeGreaterThan(225);
  frame.place = 'town';
  expect(frames('#ffffff', 1)).toEqual([255]);
});

it('who stands before the land has no part in the fading', () => {
  Object.assign(frame, { place: 'station', season: 'summer' });
  frames('#404040', 2);
  turnWithNextFrame();
  R(B, 0, 0, W, H, '#404040');
  fadeLand(t + 0.1);
  expect(buf.px.every((p) => (p & 255) === 0x40)).toBe(true);
});

it('what the camera had not shown before has no part in it either', () => {
  t += 1;
  Object.assign(VR, { on: true, x: 40, y: 0, w: 60, h: H });
  frames('#404040', 1);
  R(B, 0, 0, 40, H, '#ff0000');
  turnWithNextFrame();
  VR.x = 20;
  R(B, 0, 0, W, H, '#404040');
  fadeLand(t + 0.1);
  expect(buf.px.slice(20, 80).every((p) => (p & 255) === 0x40)).toBe(true);
  VR.on = false;
});

it('before a train that rolls in only the platform fades: the train leaves no copy behind', () => {
  const platform = new Surface(W, H);
  R(platform.getContext(), 0, 100, W, H - 100, '#404040');
  const shown = (weather: string, land: string, trainX: number) => {
    WXS.kind = weather;
    t += 0.1;
    turnLight(t);
    R(B, 0, 0, W, H, '#000000');
    R(B, trainX, 90, 20, 20, '#ff0000');
    R(B, 0, 100, W, H - 100, land);
    fadeLayer(t, 'platform', platform);
    return [buf.px[95 * W + 10] & 255, buf.px[120 * W] & 255];
  };
  expect(shown('clear', '#ffffff', 0)).toEqual([255, 255]);
  const [left, paving] = shown('typhoon', '#000000', 40);
  expect(left).toBe(0);
  expect(paving).toBeGreaterThan(225);
});

it('a resting picture gives way to a new weather at once: whoever stands before it is lit by that', () => {
  const rests = (kind: string) => {
    WXS.kind = kind;
    t += 0.03;
    turnLight(t);
    return showResting(t, 'station');
  };
  t += 2;
  rests('clear');
  keepResting(t, 'station');
  expect([rests('clear'), rests('rain')]).toEqual([true, false]);
});
