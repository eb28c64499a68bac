import { describe, expect, it } from 'vitest';
import { LATER } from './later';
import { phaseAt } from './sites';

const { CUTS, F22, V8, V11, V12, V13, V16, V16Y } = LATER;

describe('building site', () => {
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
  expect(CUTS.intro.shots.reduce((sum, sec) => sum + sec)).toBeCloseTo(20, 9);
});

it('builds the wards in an order in which each finds what it needs, up to a whole barrier', () => {
  for (const [i, id] of V8.WARD_ORDER.entries())
    for (const need of V8.WARDS[id].need) expect(V8.WARD_ORDER.indexOf(need)).toBeLessThan(i);
  expect(V8.WARD_ORDER.reduce((sum, id) => sum + V8.WARDS[id].v, 0)).toBeCloseTo(1, 9);
});

describe('collections', () => {
  it('count what their goals say', () => {
    expect(V11.TOWNS).toHaveLength(11);
    expect(V11.STAMPS).toHaveLength(23);
    expect(Object.keys(V11.STAMP_ICON)).toEqual(V11.STAMPS);
    expect(V11.EKIBEN).toHaveLength(30);
    expect(V11.EKIBEN.filter((box) => box.town)).toHaveLength(22);
    expect(F22.FINDS).toHaveLength(50);
    expect(F22.LETTERS.filter((letter) => !letter.s.startsWith('v:'))).toHaveLength(29);
    expect(V16Y.KINDS).toHaveLength(11);
  });

  it('hold each thing once', () => {
    for (const list of [V11.EKIBEN, V11.MERCHANT, F22.FINDS, F22.LETTERS]) {
      const ids = list.map((row) => row.id);
      expect(new Set(ids).size).toBe(ids.length);
    }
    expect(Object.keys(V13.FOLK)).toHaveLength(22);
  });

  it('name only boxes and people that exist', () => {
    const boxes = V11.EKIBEN.map((box) => box.id);
    for (const ware of V11.MERCHANT) if (ware.kind === 'ekiben') expect(boxes).toContain(ware.id);
    for (const { s, town, gift } of F22.LETTERS) {
      if (gift?.k === 'eki') expect(boxes).toContain(gift.id);
      if (s.startsWith('v:')) expect(V13.FOLK[s.slice(2)].vil).toBe(town);
    }
  });
});

it('has a name for every friend in every language, none of them twice', () => {
  const all = Object.values(V16Y.NAMES);
  for (const names of all) expect(names).toHaveLength(14);
  expect(new Set(all.flat()).size).toBe(5 * 14);
});

it('gives every emote its eyes and every thought an emote', () => {
  expect(V12.EMOTES).toHaveLength(20);
  for (const [lines, emotes] of Object.values(V12.TH)) {
    expect(lines).toBeGreaterThan(0);
    for (const emote of emotes) expect(V12.EMOTES).toContain(emote);
  }
});
