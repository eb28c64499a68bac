import { expect, it } from 'vitest';
import { ensureEnv } from '../light/env';
import { frameRide } from '../ride/frame';
import { kindAt } from '../ride/land/segments';
import { B, buf, H, leaveWide, W } from '../surface';
import { apart, quietView } from '../testing';
import { RIDE } from '../traces';
import { wxBegin } from '../weather/state';
import { standingPlace, withLandBeside } from './again';
import { around } from './before-after';
import { inTheOpen } from './nature';
import { shutter } from './shutter';
import { polaroidTop } from './tall';

it.each([
  [250, 150],
  [30, 0],
  [400, 210],
])('a polaroid around feet on row %i begins at row %i', (feet, top) => {
  expect(polaroidTop(feet, 320)).toBe(top);
});

it.each([
  ['in the middle', [50, 51, 52], 41],
  ['at the edge', [2], 0],
  ['the larger of two', [10, 70, 71], 61],
  ['nowhere', [], 40],
])('a half of the picture before and after shows what has changed: %s', (_, changed, from) => {
  const columns = new Uint16Array(100);
  for (const x of changed) columns[x] = 5;
  expect(around(columns, 20)).toBe(from);
});

it.each([
  ['nature', true],
  ['landmark', false],
  ['street', false],
])('at %s of a city he stands in the open: %s', (spot, open) => {
  expect(inTheOpen(quietView({ scene: 'town', town: { id: 'kyoto' }, walk: { spot } }))).toBe(open);
});

it.each([
  ['chugoku', 'sea', 'coast'],
  ['kansai', 'tea', 'rice'],
])('a photo of a ride through %s shows %s behind %s', (region, hills, fields) => {
  const d = standingPlace(11, region);
  expect([kindAt('mid', region, d, 90), kindAt('near', region, d, 90)]).toEqual([hills, fields]);
});

it.each([
  ['rain', 12],
  ['fog', 22],
])('a photo of a long train has no edge where its scene ends, in %s at %d', (weather, hour) => {
  const ride = { from: 'station', to: 'market', region: 'kansai' };
  const trainState = { ...quietView().trainState, cars: ['loco', ...Array(5).fill('passenger')], moving: false };
  const view = quietView({ scene: 'ride', weather, hour, ride, trainState });
  wxBegin(view, 1000);
  ensureEnv(view);
  RIDE.d = standingPlace(hour, 'kansai');
  frameRide(view, 0, 0);
  const { px, width } = withLandBeside(view, 0);
  const before = (width - W) / 2;
  for (const x of [before, before + W]) {
    const edge = Array.from({ length: H }, (_, y) => apart(px[y * width + x - 1], px[y * width + x]));
    expect(edge.filter((by) => by > 12).length).toBeLessThan(H / 2);
  }
});

it.each([
  [0.9, 13],
  [0.41, 6],
  [0.05, 3],
])('the shutter at %f is %i rows thick', (k, thick) => {
  leaveWide();
  buf.px.fill(0);
  shutter(B, k);
  const column = Array.from({ length: H }, (_, y) => buf.px[y * W + 90] !== 0);
  expect(column.indexOf(false)).toBe(thick);
});
