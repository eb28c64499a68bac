import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Surface } from '../../../art/surface';
import { ensureEnv, env } from '../../light/env';
import { seenAtEdge, tallFill } from '../../page/box';
import { skyBands } from '../../sky/gradient';
import { buf } from '../../surface';
import { quietView } from '../../testing';
import { frame } from '../../traces';
import { wxBegin, wxEnd } from '../../weather/state';
import { tallBox, tallRows } from './box';
import { tallGroundPaint, tallGroundRead } from './ground';
import { paintSky, readSky } from './sky';

afterEach(() => tallBox(0, 0));

describe('the box', () => {
  it('keeps its values until there is a canvas', () => {
    tallBox(540, 1260, 3, -4);
    expect(tallFill()).toEqual({ u: 3, left: -4 });
    tallBox(0, 0);
    expect(tallFill()).toBeNull();
  });

  it.each([
    ['station', 420, 35],
    ['ride', 420, 30],
    ['somewhere', 420, 50],
    ['station', 300, -7],
  ])('lays the scene %s in %i rows at row %i', (scene, rows, top) => {
    tallBox(180, rows, 1, 0);
    expect(tallRows(scene)).toBeCloseTo(top);
  });
});

/** Pixels in memory are written blue, green, red. */
const GRASS = 0xff5ca8a2;
const EARTH = 0xff202020;

describe('the ground', () => {
  beforeEach(() => {
    vi.stubGlobal('devicePixelRatio', 1);
    buf.px.fill(GRASS);
    tallGroundRead();
  });
  afterEach(() => {
    vi.unstubAllGlobals();
    Object.assign(frame, { view: null, place: '' });
  });
  const first = () => tallGroundPaint(180, 4, 0).px.subarray(0, 180);

  it('runs on in the colour of the last rows, whoever stands on them', () => {
    for (let y = 312; y < 320; y++) buf.px.fill(EARTH, y * 180 + 60, y * 180 + 80);
    tallGroundRead();
    expect(first().filter((p) => p === GRASS).length).toBeGreaterThan(150);
  });

  it('stands still while the scene does, and changes at once with the place', () => {
    expect(tallGroundRead()).toBe(false);
    buf.px.fill(EARTH);
    expect(tallGroundRead()).toBe(true);
    expect(first()).toContain(EARTH);
  });

  const ride = { from: 'station', to: 'market', region: 'local' };

  it('changes slowly while a ride passes', () => {
    frame.view = quietView({ ride });
    buf.px.fill(EARTH);
    tallGroundRead();
    expect(first()).not.toContain(EARTH);
  });

  it('has the colour of the fields beside a river that leaves the scene', () => {
    const rows = new Surface(300, 8);
    rows.px.fill(GRASS);
    const bothSides = () => {
      tallGroundRead(rows, 60);
      const { px } = tallGroundPaint(300, 1, 60);
      return [px[20], px[280]];
    };
    const fields = bothSides();
    for (let y = 0; y < 8; y++) rows.px.fill(EARTH, y * 300 + 220, y * 300 + 240);
    expect(bothSides()).toEqual(fields);
  });

  it.each([
    ['a ride the bank before the water', ride, EARTH],
    ['a street the paving, whatever grows before it', null, GRASS],
  ])('goes on below %s', (place, passing, colour) => {
    Object.assign(frame, { view: quietView({ ride: passing }), place });
    buf.px.fill(0xffffffff, 315 * 180, 318 * 180);
    buf.px.fill(EARTH, 318 * 180);
    tallGroundRead();
    expect(first()).toContain(colour);
  });
});

it.each([
  ['a wide window', 470, [0, 0, 0.5, 1, 0.5, 0]],
  ['a narrow one', 0, [1, 1, 1, 1, 1, 1]],
])('who leaves the scene in %s', (_, beside, seen) => {
  tallBox(540, 960, 3, 0, beside);
  const at = [0, 6, 10, 90, 170, 174].map((x) => seenAtEdge(x));
  tallBox();
  expect(at).toEqual(seen);
});

it('a sky closed by clouds runs on above a wide window without an edge', () => {
  const [width, left] = [480, 150];
  for (let hour = 6; hour < 20; hour++) {
    const view = quietView({ scene: 'town', hour, weather: 'cloudy' });
    wxBegin(view, 1);
    ensureEnv(view);
    wxEnd(view);
    const [below, above] = [new Surface(width, 2), new Surface(width, 10)];
    skyBands(below, -left, env, 2);
    readSky(below);
    skyBands(above, -left, env, 10, -10);
    const scene = ({ px }: Surface) => px.slice(9 * width + left, 9 * width + left + 180);
    expect(scene(paintSky(width, 10, left, 0, true, 0))).toEqual(scene(above));
  }
});
