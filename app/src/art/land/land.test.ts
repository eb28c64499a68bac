/*
 * Paints chunks of countryside through the module's public functions and checks properties of the
 * result, comparing pictures with each other or reading single pixels, not matching them with
 * stored images. The requests come from one helper with small overrides, so each test names just
 * what it varies. After the chunk tests come checks of region and palette lookup, then of row
 * geometry, and last of the lists that houses fill while they are drawn.
 */
import { describe, expect, it } from 'vitest';
import { Surface } from '../surface';
import {
  type ChunkRequest,
  CW,
  chunk,
  chunkSlices,
  type LandLayer,
  pal,
  region,
  regions,
  SEGM,
  SEGN,
  segType,
} from '.';
import { house, roofShape } from './houses';
import { paddyRows } from './paddies';
import { underGeo } from './under/geo';

/**
 * The overrides are spread last and win over the defaults, but `hz` and `segW` follow from the
 * layer alone.
 */
const request = (layer: LandLayer, more: Partial<ChunkRequest> = {}): ChunkRequest => ({
  layer,
  region: 'local',
  season: 'summer',
  k: 0,
  w: CW,
  h: 60,
  hz: layer === 'mid' ? 12 : 0,
  segW: layer === 'mid' ? SEGM : SEGN,
  // Reads the overriding region too, so that a changed region also brings its own segments.
  seg: (s) => segType(layer, more.region ?? 'local', s),
  ...more,
});

describe('chunks join without a seam', () => {
  const layers: LandLayer[] = ['near', 'mid', 'front', 'under'];
  const land = [
    'local summer',
    'kansai spring',
    'hokuriku winter',
    'chugoku autumn',
    'fuji rainy',
    'shonan winter',
    'kanto autumn',
  ];
  it.each(layers.flatMap((layer) => land.map((where) => [layer, where] as const)))('%s %s', (layer, where) => {
    const [id, season] = where.split(' ');
    const wish = (k: number, w: number) => chunk(request(layer, { region: id, season, k, w }));
    // Six chunks across every change of land nearby, also left of the line's zero.
    for (const k of [-1, 0]) {
      // `k` counts in widths of the request: the wide chunk -1 covers the narrow chunks -6 to -1,
      // and the wide chunk 0 covers 0 to 5.
      const whole = wish(k, 6 * CW);
      for (let i = 0; i < 6; i++) {
        const part = wish(6 * k + i, CW);
        for (const picture of ['c', 'wm'] as const) {
          const [all, one] = [whole[picture], part[picture]];
          const cut = new Surface(CW, 60);
          if (all) cut.getContext().drawImage(all, -i * CW, 0);
          // A picture that is null counts as fully transparent on either side, so a part without a
          // mask still matches an empty stretch of the whole's mask.
          const differing = cut.px.findIndex((p, at) => p !== (one?.px[at] ?? 0));
          // With no difference the index is -1, and both its remainder and its floored quotient
          // are -1 as well. Otherwise a failure shows the picture, the part, the column and the
          // row.
          expect([picture, i, differing % CW, Math.floor(differing / CW)]).toEqual([picture, i, -1, -1]);
        }
      }
    }
  });
});

describe('a chunk', () => {
  it('is the same whenever it is painted, in one go or in slices', () => {
    const slices = chunkSlices(request('near'));
    let step = slices.next();
    let pauses = 0;
    // The finished chunk is the generator's return value, so the loop keeps the last step instead
    // of using for...of, which would drop it.
    for (; !step.done; step = slices.next()) pauses++;
    const again = chunk(request('near'));
    expect(pauses).toBeGreaterThan(8);
    expect(step.value.c.px).toEqual(again.c.px);
    expect(step.value.dyn).toEqual(again.dyn);
    expect(step.value.lights).toEqual(again.lights);
  });

  it('notes what stands beyond its edge in its own columns', () => {
    const village = (k: number) => chunk(request('near', { k, seg: () => 'village' }));
    let beyond = 0;
    for (let k = 0; k < 6; k++) {
      const { roofs } = village(k + 1);
      // A roof starting at CW - 5 must appear in the next chunk at -5, with the same row and
      // width.
      for (const [x, y, w] of village(k).roofs.filter(([left]) => left > CW - 20)) {
        expect(roofs).toContainEqual([x - CW, y, w]);
        beyond++;
      }
    }
    // Without a roof near an edge the loop above would check nothing and still pass.
    expect(beyond).toBeGreaterThan(0);
  });

  it('has a mask and its rows only with water', () => {
    const dry = chunk(request('near', { seg: () => 'forest' }));
    expect([dry.wm, dry.wy0, dry.wy1]).toEqual([null, undefined, undefined]);
    const river = chunk(request('front', { seg: () => 'river' }));
    expect([river.wy0, river.wy1]).toEqual([12, 54]);
    // The first pixel of row 30, between the two water rows: clear in the picture, set in the
    // mask.
    expect(river.c.px[30 * CW]).toBe(0);
    expect(river.wm!.px[30 * CW]).not.toBe(0);
  });

  it.each(['rice', 'village', 'coast', 'forest', 'city_edge'])(
    'of %s is never far from a light that burns all night',
    (kind) => {
      const { lights, w } = chunk(request('near', { w: 6 * CW, seg: () => kind }));
      const burning = lights.filter(([, , , , light]) => light === 'lantern' || light === 'lamp').map(([x]) => x);
      // Both ends of the stretch count as places, so the dark before the first light and after the
      // last is measured too.
      const places = [0, ...burning.sort((a, b) => a - b), w];
      expect(Math.max(...places.slice(1).map((x, i) => x - places[i]))).toBeLessThan(400);
    },
  );

  it('leaves no gap between a beach and the embankment', () => {
    const { c, w, h } = chunk(request('near', { region: 'shonan', seg: () => 'coast' }));
    const below = c.px.subarray(w * (h - 7), w * h);
    // The top byte of a pixel is its alpha; -1 means that none in the last seven rows is below
    // 255.
    expect(below.findIndex((p) => p >>> 24 < 255)).toBe(-1);
  });

  it('leaves no row of paddies unpainted', () => {
    const { c } = chunk(request('front', { season: 'autumn', seg: () => 'rice', h: 64 }));
    expect(c.px.every((p) => p >>> 24 === 255)).toBe(true);
    const under = chunk(request('under', { season: 'autumn', seg: () => 'village', h: 80 }));
    const belowDitch = under.c.px.subarray((underGeo(80).dy + 3) * CW);
    expect(belowDitch.every((p) => p >>> 24 === 255)).toBe(true);
  });
});

it('follows the region, and the home valley for any other', () => {
  expect([0, 1, 2, 3, 4].map((s) => segType('near', 'local', s))).toEqual([
    'river',
    'rice',
    'mountain',
    'forest',
    'rice',
  ]);
  expect(region('nowhere')).toBe(regions.local);
  // Every plain object inherits `constructor`, so a bare lookup by name would find a function here
  // instead of falling back.
  expect(region('constructor')).toBe(regions.local);
  expect(regions.local.mid).toContain(segType('mid', 'local', -7));
  expect(pal('monsoon')).toBe(pal('summer'));
});

it('gives the strip as many rows of ground as there is room for', () => {
  // The values come in the order of the object's keys, so reordering the fields of `underGeo`
  // breaks these expectations.
  const rows = (h: number) => Object.values(underGeo(h));
  expect(rows(10)).toEqual([2, -1, -1, 0, 2]);
  expect(rows(20)).toEqual([2, 2, -1, 0, 6]);
  expect(rows(25)[2]).toBe(-1);
  expect(rows(30)).toEqual([3, 3, 8, 6, 15]);
  expect(rows(50)).toEqual([5, 5, 11, 9, 21]);
});

it('lets paddies grow toward the viewer', () => {
  // One row lies between neighbours: 22 + 2 + 1 = 25, and so on to 40 + 6 + 1 = 47. The last is
  // cut to 2 rows to end before 50.
  expect(paddyRows(20, 50, 2, 6)).toEqual([
    [22, 2],
    [25, 3],
    [29, 4],
    [34, 5],
    [40, 6],
    [47, 2],
  ]);
});

it('notes windows and roofs of houses', () => {
  const x = new Surface(60, 40).getContext();
  const windowsOf = (w: number, hWall: number) => {
    const L = { lights: [], roofs: [] };
    expect(house(x, 8, 36, w, hWall, 'tile', '#5c6478', L, 3, false)).toBe(
      36 - hWall - Math.max(3, Math.round(0.26 * w)),
    );
    return L.lights.length;
  };
  // A second window needs a width above 15, and walls under 6 rows get none.
  expect([windowsOf(15, 8), windowsOf(16, 8), windowsOf(16, 5)]).toEqual([1, 2, 0]);
  const L = { lights: [], roofs: [] };
  roofShape(x, 10, 13, 20, 1, 2, '#5c6478', { L });
  // A roof of one row notes its eaves: the middle is 16.5 and half the width 6.5 + 2 = 8.5, which
  // gives 8 for the left end and 17 for the width.
  expect(L.roofs).toEqual([[8, 19, 17]]);
});
