import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Surface } from '../../../art/surface';
import { seenAtEdge, tallFill } from '../../page/box';
import { buf } from '../../surface';
import { quietView } from '../../testing';
import type { TallKit } from '../../town/tall/kit';
import { frame } from '../../traces';
import { tallBox, tallRows } from './box';
import { tallGroundPaint, tallGroundRead } from './ground';
import { paintSides, readSides } from './sides';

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
    for (let y = 312; y < 320; y++) buf.px.fill(EARTH, y * 180 + 60, y * 180 + 68);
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
    const beside = new Surface(300, 8);
    beside.px.fill(GRASS);
    const bothSides = () => {
      tallGroundRead(beside, 60);
      const { px } = tallGroundPaint(300, 1, 60);
      return [px[20], px[280]];
    };
    const fields = bothSides();
    for (let y = 312; y < 320; y++) buf.px.fill(EARTH, y * 180 + 160, y * 180 + 180);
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

it('continues what crosses the scene at its sides, and nothing that stands at one end', () => {
  buf.px.fill(GRASS);
  const row = (y: number, from: number, to: number) => buf.px.fill(EARTH, y * 180 + from, y * 180 + to);
  row(200, 0, 180);
  for (let y = 240; y < 250; y++) row(y, 170, 180);
  readSides();
  const picture = paintSides(182, 1);
  const right = (y: number) => picture.px[y * 182 + 181];
  expect([right(200), right(245)]).toEqual([EARTH, GRASS]);
});

it('beside a landmark that is wider than the scene the land goes on beyond its ends', () => {
  buf.px.fill(GRASS);
  buf.px.fill(EARTH, 200 * 180, 210 * 180);
  const [back, front] = [new Surface(180, 320), new Surface(180, 320)];
  for (let y = 200; y < 210; y++) front.px[y * 180] = EARTH;
  for (let look = 0; look < 12; look++) readSides({ back, front, wider: [190, 236, 6] } as unknown as TallKit);
  const { px } = paintSides(200, 10);
  const at = (x: number, y: number) => px[y * 200 + x];
  // Outward it darkens.
  expect([at(9, 205), at(0, 205)]).toEqual([EARTH, at(0, 149)]);
  // At the other end it is a cloud in the sky.
  expect(at(199, 205)).not.toBe(at(199, 149));
});

it('beside a landmark its woods go on as in a mirror, and its sky doesn’t', () => {
  const [back, front] = [new Surface(180, 320), new Surface(180, 320)];
  buf.px.fill(GRASS);
  for (let y = 190; y < 200; y++) {
    front.px[y * 180 + 4] = EARTH;
    buf.px[y * 180 + 4] = EARTH;
    // The moon.
    buf.px[y * 180 + 6] = EARTH;
  }
  // Where only its first columns are woods, what stands next isn't seen again.
  const seen = [undefined, 4].map((wide) => {
    const kit = { back, front, mirrored: [190, 200, wide] } as unknown as TallKit;
    for (let look = 0; look < 12; look++) readSides(kit);
    const { px } = paintSides(200, 10);
    return [5, 3].map((x) => px[195 * 200 + x] !== px[150 * 200 + x]);
  });
  readSides();
  expect(seen).toEqual([
    [true, false],
    [false, false],
  ]);
});

it('looks past who stands at the end of a street, also when its ends differ', () => {
  const STONE = 0xff9098a0;
  buf.px.fill(GRASS);
  const rows = (x: number, w: number, colour: number, from = 210, to = 320) => {
    for (let y = from; y < to; y++) buf.px.fill(colour, y * 180 + x, y * 180 + x + w);
  };
  rows(90, 90, STONE);
  rows(166, 14, EARTH, 230, 262);
  for (let look = 0; look < 12; look++) readSides();
  expect(paintSides(182, 1).px[245 * 182 + 181]).toBe(STONE);
});

it('takes no notice of who only passes the edge', () => {
  const show = (colour: number) => {
    for (let y = 220; y < 230; y++) buf.px.fill(colour, y * 180, (y + 1) * 180);
    readSides();
    return paintSides(182, 1).px[225 * 182];
  };
  buf.px.fill(GRASS);
  expect(show(GRASS)).toBe(GRASS);
  expect(show(EARTH)).toBe(GRASS);
  for (let look = 0; look < 12; look++) show(EARTH);
  expect(show(EARTH)).toBe(EARTH);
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
