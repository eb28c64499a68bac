/*
 * Checks the content tables for agreements that the types cannot express: shares that add up to
 * one, an order that respects what each ward needs, ids held as plain strings that must exist
 * elsewhere, and counts that the English texts state in words. The tables are read through
 * `LATER`, as assembled for the game, and compared with each other, the passengers, the texts and
 * the emote clips. Nothing is changed, so the tests do not depend on their order.
 */
import { describe, expect, it } from 'vitest';
import { EMOTE_IDS } from '../robot/clips/emotes';
import { en } from '../text/en';
import { LATER } from './later';
import { PASSENGERS } from './passengers';
import { phaseAt } from './sites';

const { CUTS, F22, V8, V11, V12, V13, V16, V16Y } = LATER;

describe('building site', () => {
  // `inner` is how far the phase itself has come, from 0 to 1. At 0.999 the last phase, which
  // starts at 0.94 and is 0.06 long, is 0.059 / 0.06 through. Progress outside 0 to 1 counts as
  // the nearer end: 7 as 1, -1 as 0.
  it.each([
    [0, 'deliver', 0],
    [0.08, 'layout', 0],
    [0.3, 'frame', 0],
    [0.5, 'walls', 1 / 9],
    [0.999, 'open', 0.059 / 0.06],
    [1, 'open', 1],
    [7, 'open', 1],
    [-1, 'deliver', 0],
  ])('at %f of the work is in %s', (progress, phase, inner) => {
    const at = phaseAt(progress);
    expect(at.phase).toBe(phase);
    expect(at.inner).toBeCloseTo(inner, 9);
  });

  it('uses up every pile whole', () => {
    const shares = [...Object.values(V16.CONS), V16.CONS_STONE].map((use) =>
      Object.values(use).reduce((sum, share) => sum + share, 0),
    );
    for (const share of shares) expect(share).toBeCloseTo(1, 9);
  });
});

it('gives the opening twenty seconds, each shot the length of its beats', () => {
  expect(CUTS.intro.shots).toEqual([3.6, 3.4, 4.6, 1.8, 2.4, 4.2]);
  // Adding decimals may leave a tiny remainder, so the sum is compared to nine places.
  expect(CUTS.intro.shots.reduce((sum, sec) => sum + sec)).toBeCloseTo(20, 9);
});

it('builds the wards in an order in which each finds what it needs, up to a whole barrier', () => {
  for (const [i, id] of V8.WARD_ORDER.entries())
    for (const need of V8.WARDS[id].need) expect(V8.WARD_ORDER.indexOf(need)).toBeLessThan(i);
  expect(V8.WARD_ORDER.reduce((sum, id) => sum + V8.WARDS[id].v, 0)).toBeCloseTo(1, 9);
});

describe('collections', () => {
  it.each<[string, readonly unknown[], string]>([
    ['the towns with a postcard', V11.TOWNS, en['ach.eki_stamp.d']],
    ['the rare events', V11.RARE, en['ach.rare_five.d']],
    ['the kinds of tame yokai', V16Y.KINDS, en['ach.yokai_all.d']],
    ['the lunch boxes of towns', V11.EKIBEN.filter((box) => box.town), en['ach.c22_ekiben.d']],
    ['the stamps of other stations', V11.STAMPS.slice(1), en['ach.c22_stamps.d']],
  ])('hold as many as the texts promise: %s', (_, list, text) => {
    // The spaces keep a 5 from being found inside 15 or 50.
    expect(text).toContain(` ${list.length} `);
  });

  it('have a letter from every passenger, and an icon for every stamp', () => {
    const writers = new Set(F22.LETTERS.map(({ s }) => s as string));
    expect(Object.keys(PASSENGERS).filter((id) => !writers.has(id))).toEqual([]);
    // Compares the order as well: the icons must be listed in the order of the stamps.
    expect(Object.keys(V11.STAMP_ICON)).toEqual(V11.STAMPS);
  });

  it('hold each thing once', () => {
    for (const list of [V11.EKIBEN, V11.MERCHANT, F22.FINDS, F22.LETTERS]) {
      const ids = list.map((row) => row.id);
      expect(new Set(ids).size).toBe(ids.length);
    }
  });

  it('name only boxes and people that exist', () => {
    const boxes = V11.EKIBEN.map((box) => box.id);
    for (const ware of V11.MERCHANT) if (ware.kind === 'ekiben') expect(boxes).toContain(ware.id);
    for (const { s, town, gift } of F22.LETTERS) {
      if (gift?.k === 'eki') expect(boxes).toContain(gift.id);
      // Cuts off 'v:', so 'v:uji_master' looks up 'uji_master', who must live in the town of the
      // postmark.
      if (s.startsWith('v:')) expect(V13.FOLK[s.slice(2)].vil).toBe(town);
    }
  });
});

it('has a name for every friend in every language, none of them twice', () => {
  const all = Object.values(V16Y.NAMES);
  for (const names of all) expect(names).toHaveLength(all[0].length);
  expect(new Set(all.flat()).size).toBe(all.flat().length);
});

it('gives every emote its eyes and every thought an emote', () => {
  // Sorted copies, because sorting in place would reorder the shared tables.
  expect([...V12.EMOTES].sort()).toEqual([...EMOTE_IDS].sort());
  for (const [lines, emotes] of Object.values(V12.TH)) {
    expect(lines).toBeGreaterThan(0);
    for (const emote of emotes) expect(V12.EMOTES).toContain(emote);
  }
});
