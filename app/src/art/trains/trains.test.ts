/*
 * Draws carriages, detail overlays and decor into pixel surfaces and checks them against the
 * records, the paints and one another. Small helpers read one pixel, compare two sprites or count
 * a colour. Two kinds of equality matter: toBe on surfaces asks for the very same cached object,
 * while a pixel comparison accepts separate sprites that look alike. Loops over kinds, tiers or
 * liveries often pass the current case as the message, so a failure names it.
 */
import { describe, expect, it } from 'vitest';
import { LIVERY_IDS } from '../../data/liveries';
import { pixelOf } from '../blend';
import type { Surface } from '../surface';
import { decor, decorInfo } from './decor';
import { ownDetail } from './detail';
import { localCar } from './other-cars';
import { type OwnCarOptions, ownCar } from './own-car';
import { LIVERIES, liveryOf, trainPaint } from './paints';
import { CAR_KINDS, LOCO5, OWN_META, ownMeta, trainCarW } from './records';

/**
 * Pixels lie row by row: in a sprite 56 wide, column 3 of row 24 is index 1347.
 */
const at = (s: Surface, x: number, y: number) => s.px[y * s.width + x];
/**
 * Walks the first sprite's pixels, so it is meant for sprites of equal size.
 */
const same = (a: Surface, b: Surface) => a.px.every((p, i) => p === b.px[i]);
const count = (s: Surface, colour: string) => s.px.filter((p) => p === pixelOf(colour)).length;

describe('carriage records', () => {
  it('answers for every kind and tier, and for what is none', () => {
    expect(ownMeta('loco', null)).toMatchObject({ chimney: [40, 6], cab: [6, 12, 8, 9] });
    // ownMeta does not clamp: LOCO5 has no entry 7, so the classic record answers. ownCar, in
    // contrast, clamps 9 to 4.
    expect(ownMeta('loco', 7)).toBe(OWN_META.loco);
    expect(ownMeta('loco', 3).chimney).toBeNull();
    // An inherited property name must not pass for a kind.
    expect(ownMeta('constructor', 2)).toBe(OWN_META.passenger);
    expect([trainCarW('loco'), trainCarW('sleeper'), trainCarW('?')]).toEqual([48, 56, 56]);
  });

  // The locomotive is left out because its windows differ by tier and stand in LOCO5, not in
  // OWN_META.
  it.each(CAR_KINDS.filter((kind) => kind !== 'loco'))('%s glows where its record has glass', (kind) => {
    for (const tier of [null, 0, 1, 2, 3, 4]) {
      const [day, night] = [ownCar(kind, { tier }), ownCar(kind, { tier, lit: true })];
      for (const [x, y, w, h] of OWN_META[kind].windows) {
        // More than one row's worth of pixels has to change: at least 8 of the 56 in a passenger
        // window of 7 by 8.
        let changed = 0;
        for (let v = y; v < y + h; v++)
          for (let u = x; u < x + w; u++) if (at(day, u, v) !== at(night, u, v)) changed++;
        // A drawn berth curtain lets no light through.
        if (kind !== 'sleeper') expect(changed, `${kind} ${tier}`).toBeGreaterThan(w);
      }
    }
  });
});

describe('paints', () => {
  it.each([
    ['cream', '#e8dab4'],
    ['lv:sakura', '#d8708e'],
    ['lv:constructor', '#3e8a52'],
    ['lv:', '#3e8a52'],
    ['', '#3e8a52'],
    [undefined, '#3e8a52'],
  ])('%s gives %s', (paint, base) => {
    expect(trainPaint(paint)[0]).toBe(base);
  });

  it('has every livery that the towns sell, and two names for the same snow', () => {
    // Checked one way only: LIVERIES may hold more than the towns sell.
    expect(LIVERY_IDS.filter((id) => !LIVERIES.includes(id))).toEqual([]);
    expect(liveryOf('lv:yuki')).toBe(liveryOf('lv:snow'));
  });

  it('puts the motif on the body only', () => {
    for (const kind of CAR_KINDS) {
      for (const id of LIVERIES) {
        // Both sprites must be empty, pixel value 0, in exactly the same places, so a motif can
        // neither spill over the outline nor cut into it.
        const [plain, dressed] = [ownCar(kind, { tier: 3 }), ownCar(kind, { tier: 3, paint: `lv:${id}` })];
        expect(
          dressed.px.every((p, i) => (p === 0) === (plain.px[i] === 0)),
          `${kind} ${id}`,
        ).toBe(true);
      }
    }
  });
});

describe('carriages', () => {
  it('draws an unknown kind as the passenger car, and clamps the tier', () => {
    // knownKind runs before the cache key is built, so both calls share one entry.
    expect(ownCar('toString')).toBe(ownCar('passenger'));
    expect(ownCar('loco', { tier: 9 })).toBe(ownCar('loco', { tier: 4 }));
    // A full turn of the wheels has its own cache key, so the pixels are compared, not the
    // objects.
    expect(same(ownCar('cargo', { wf: 4 }), ownCar('cargo', { wf: 0 }))).toBe(true);
  });

  it('keeps a passenger car classic up to tier 1 and gilds it at tier 2', () => {
    const car = (tier: number | null) => ownCar('passenger', { tier });
    // Tier 1 goes through drawCar5 and null straight to the classic painter; both must end in the
    // same picture.
    expect(same(car(1), car(null))).toBe(true);
    expect(at(car(2), 3, 24)).toBe(pixelOf('#d4af37'));
  });

  it('wears down the older carriages only', () => {
    const worn: OwnCarOptions = { cb: 0, dirt: 3 };
    for (const kind of CAR_KINDS.filter((k) => k !== 'loco')) {
      expect(same(ownCar(kind, { tier: 3, ...worn }), ownCar(kind, { tier: 3 })), kind).toBe(true);
      // Rust of this colour makes up 10 of the 16 marks, but some may fall on glass, which is
      // restored, so no exact count is asked.
      expect(count(ownCar(kind, { tier: 1, ...worn }), '#a8562c'), kind).toBeGreaterThan(0);
    }
  });

  it('wears nothing beside the body: rust and dirt never float', () => {
    for (const tier of [null, 0, 1, 2, 3, 4]) {
      // Dirt stays at 2 because leavesOnRoof starts at 3, and leaves may lie above the outline.
      const [clean, worn] = [ownCar('loco', { tier }), ownCar('loco', { tier, cb: 0, dirt: 2 })];
      expect(
        worn.px.every((p, i) => p === 0 || clean.px[i] !== 0),
        `${tier}`,
      ).toBe(true);
    }
  });

  it('hangs lanterns at the record’s points', () => {
    for (const tier of [0, 1, 2, 3, 4]) {
      const [x, y] = LOCO5[tier].lamps[0];
      // lampsOn puts the glow one column right and two rows below the record's point: [16, 9] at
      // tier 0 gives (17, 11).
      expect(at(ownCar('loco', { tier, lamps: true }), x + 1, y + 2)).toBe(pixelOf('#ffb070'));
    }
  });
});

describe('the detail overlay', () => {
  it('shows the same marks whatever the light and the paint', () => {
    const marks = { sc: 2, dn: 1, mud: 3 };
    expect(same(ownDetail('cargo', 1, marks), ownDetail('cargo', 1, { ...marks, lit: true, paint: 'red' }))).toBe(true);
  });

  it('finds the same sprite in any order of upgrades, and ignores unknown ones', () => {
    const both = ownDetail('loco', 2, { up: { flags: true, bell: true } });
    // The same object is expected, so the order of the keys must not reach the cache key.
    expect(ownDetail('loco', 2, { up: { bell: true, flags: true } })).toBe(both);
    expect(same(ownDetail('loco', 2, { up: { wings: true } }), ownDetail('loco', 2))).toBe(true);
    expect(same(ownDetail('passenger', 2, { up: { bell: true } }), ownDetail('passenger', 2))).toBe(true);
  });

  // The expected points follow from the cab's rectangle, one column left of it and two rows below
  // its end: [6, 12, 8, 9] gives (5, 23).
  it('screws the plaque below the cab window', () => {
    for (const [tier, x, y] of [
      [null, 5, 23],
      [1, 28, 23],
    ] as const) {
      expect(at(ownDetail('loco', tier, { up: { plaque: true } }), x, y)).toBe(pixelOf('#c89a30'));
    }
  });
});

it('knows its decor, and takes anything else for a plant', () => {
  expect(decorInfo('koi_flag')).toEqual({ w: 20, h: 9, anchor: 'hang' });
  // An inherited name gets no record, yet decor still draws something for it.
  expect(decorInfo('toString')).toBeNull();
  expect(same(decor('toString'), decor('plant'))).toBe(true);
});

it('leaves the local train’s door open for its leaves', () => {
  for (const cab of ['L', 'R']) {
    for (const [x, y] of [
      [34, 8],
      [43, 36],
    ]) {
      // The points are the same for both cabs, so the doorway does not change sides with the cab.
      expect(at(localCar(cab, true), x, y)).toBe(pixelOf('#e8c880'));
    }
  }
});
