/*
 * Checks the records that bld and bld15 return: picture size, lights, windows, smoke, and whether
 * two calls share one record. Where toBe compares two records it asks for identity, so those cases
 * pin down what the cache keys hold. Further down, each id in BLD_IDS goes through both painters,
 * and ruins are compared with the finished building pixel by pixel. Since the records are shared,
 * the tests only read them.
 */
import { describe, expect, it } from 'vitest';
import { pixelOf } from '../blend';
import type { Surface } from '../surface';
import { BLD_IDS, type BuildingSprite, bld, bld15, bldSize, bldSize15 } from './buildings';
import { BLOSSOM, VINE } from './palettes';

const done = (id: string, season = 'summer') => bld(id, 'done', season)!;
const empty = (c: Surface, row: number) => c.px.subarray(row * c.width, (row + 1) * c.width).every((p) => p === 0);
/** But for the lanterns that somebody still lights. */
const dark = ({ lights, wins, smoke }: BuildingSprite) =>
  lights.every(([, , , , kind]) => kind) && !wins.length && smoke === null;

describe('buildings in the tall frame', () => {
  it('tell where their windows and lamps are', () => {
    const house = done('house1');
    expect(house.wins).toEqual([
      [8, 18, 7, 4],
      [22, 31, 8, 5],
    ]);
    expect(house.lights).toEqual([
      [11, 20, 10, '#ffb860'],
      [26, 33, 11, '#ffb860'],
      [13, 29, 5, '#ffd8a0'],
    ]);
    const depot = done('depot');
    expect(depot.wins).toHaveLength(4);
    expect(depot.lights).toHaveLength(5);
    expect(depot.lights[4]).toEqual([47, 29, 14, '#ffd890']);
    expect(done('bathhouse').smoke).toEqual([45, 4]);
    expect(['water_tower', 'bridge', 'flower_beds', 'platform'].every((id) => dark(done(id)))).toBe(true);
  });

  it.each([
    ['house3', 52, 42],
    ['house1', 48, 42],
    ['lamp_row', 16, 36],
    ['depot', 94, 52],
  ])('%s has a picture of %i × %i', (id, w, h) => {
    // The size is the painter's plus 4 columns on each side and 6 rows above: house3 is 44 × 36,
    // which gives 52 × 42.
    expect([done(id).c.width, done(id).c.height, done(id).ax]).toEqual([w, h, 4]);
  });

  it('share one record for what looks the same', () => {
    // Progress counts only while building, so the 0.7 is dropped, and a missing state means a
    // ruin.
    expect(bld('roof', undefined, 'summer')).toBe(bld('roof', 'ruin', 'summer', 0.7));
    expect(bld('roof', 'nonsense', 'summer')!.state).toBe('ruin');
    expect(bld('depot', 'done', 'winter', 0.3)).toBe(bld('depot', 'done', 'winter', 1));
    const site = (p?: number) => bld('house1', 'build', 'summer', p);
    expect(site()).toBe(site(0.5));
    // Progress is clamped to 0 to 1 and rounded to quarters: 0.9 * 4 = 3.6 goes to 4 and shares
    // the record of 1. Below, 0.125 * 4 = 0.5 has to round up, to one quarter.
    expect(site(0.9)).toBe(site(1));
    expect(site(-1)).toBe(site(0));
    expect(site(0.125)).toBe(site(0.25));
  });

  it('has nothing for an id that nobody paints', () => {
    expect(bld('castle', 'done', 'summer')).toBeNull();
    expect(bld15('constructor', 'done', 'summer')).toBeNull();
    expect(bldSize('castle')).toEqual({ w: 20, h: 20 });
  });
});

describe('buildings in the wide strip', () => {
  it('fall back on the tall set', () => {
    // The garden has no wide painter, so the bay number is ignored and the very record of the tall
    // set comes back.
    expect(bld15('garden', 'done', 'summer', 1, 2)).toBe(done('garden'));
    expect(bldSize15('bridge')).toEqual({ w: 54, h: 20 });
    expect(bldSize15('house3')).toEqual({ w: 50, h: 44 });
    expect(bldSize15('house2')).toEqual({ w: 46, h: 44 });
  });

  it('give each canopy bay its own dressing', () => {
    const bay = (mod?: number) => bld15('roof', 'done', 'summer', 1, mod)!;
    expect([0, 1, 2].map((mod) => bay(mod).lights.length)).toEqual([4, 3, 4]);
    expect(bay()).toBe(bay(0));
    // The bay is cut to a whole number, and what is not a number becomes bay 0.
    expect(bay(2.9)).toBe(bay(2));
    expect(bay(Number.NaN)).toBe(bay(0));
    const house = bld15('house3', 'done', 'summer', 1, 1)!;
    expect([house.c.width, house.c.height, house.ax, house.wins.length]).toEqual([66, 54, 8, 3]);
  });

  it('let trains show under a ruined canopy', () => {
    let [grown, open] = [0, 0];
    for (const bay of [0, 1, 2]) {
      const whole = bld15('roof', 'done', 'summer', 1, bay)!.c.px;
      const { px, width, height } = bld15('roof', 'ruin', 'summer', 0, bay)!.c;
      for (let i = 15 * width; i < width * (height - 6); i++) {
        // Only pixels that the finished canopy leaves clear are counted, from row 15 down to the
        // last six rows. Of these, grown are the ones that the ruin fills: more than 10, so that
        // something does grow, but under a fifth, so that the view stays open.
        if (whole[i]) continue;
        open++;
        if (px[i]) grown++;
      }
    }
    expect(grown).toBeGreaterThan(10);
    expect(grown).toBeLessThan(0.2 * open);
  });
});

describe.each([
  ['tall', bld],
  ['wide', bld15],
])('every %s building', (_, paint) => {
  it.each(BLD_IDS)('%s is whole, stands on the ground and lights up only when done', (id) => {
    for (const season of ['spring', 'autumn', 'winter']) {
      const { c, lights, wins } = paint(id, 'done', season, 1)!;
      expect(empty(c, 0)).toBe(true);
      // The painters get height - 1 as the ground, so a building's foot is on row height - 2 and
      // the last row stays clear.
      expect(empty(c, c.height - 2)).toBe(false);
      expect(empty(c, c.height - 1)).toBe(true);
      for (const [x, y] of [...lights, ...wins]) expect(x >= 0 && y >= 0 && x < c.width && y < c.height).toBe(true);
      for (const state of ['ruin', 'build']) expect(dark(paint(id, state, season)!)).toBe(true);
    }
  });

  it('gains only plants around it when it falls into ruin', () => {
    const plants = [...VINE, ...BLOSSOM.summer!].map(pixelOf);
    for (const id of BLD_IDS) {
      // Its sign hangs askew, and lamps are bent.
      if (paint === bld15 && (id === 'roof' || id === 'lamp_row')) continue;
      const whole = paint(id, 'done', 'summer', 1)!.c.px;
      // Keeps what the ruin paints where the finished picture is clear, unless it has the colour
      // of a plant.
      const stray = paint(id, 'ruin', 'summer')!.c.px.filter((p, i) => p && !whole[i] && !plants.includes(p));
      // One where a plant reaches over a hole.
      expect(stray.length, id).toBeLessThan(2);
    }
  });

  it('is overgrown as the season has it', () => {
    const greens = VINE.map(pixelOf);
    const share = (season: string) => {
      const { px } = paint('tea_house', 'ruin', season)!.c;
      // A count of pixels, not a fraction; it can be compared because the picture has the same
      // size in each season.
      return px.filter((p) => greens.includes(p)).length;
    };
    expect(share('autumn')).toBeLessThan(0.4 * share('summer'));
    expect(share('winter')).toBe(0);
  });
});
