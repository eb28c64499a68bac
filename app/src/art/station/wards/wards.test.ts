/*
 * Checks that ward pictures are kept apart by season, anchored and mirrored as expected and blank
 * for unknown ids, and that a rope bends by whole pixel rows.
 */
import { describe, expect, it } from 'vitest';
import { mk } from '../../kit';
import { WARD_IDS, ward, ward15 } from '.';
import { rope } from './kit';

describe('wards', () => {
  it('are kept by season, and only winter changes them', () => {
    expect(ward('torii_small', 'autumn')).not.toBe(ward('torii_small'));
    expect(ward('torii_small', 'autumn').c.px).toEqual(ward('torii_small').c.px);
    for (const id of WARD_IDS) expect(ward15(id, 'winter').c.px).not.toEqual(ward15(id).c.px);
  });

  it('anchor in the middle, and the mirrored lion dog lights its own face', () => {
    expect([ward('stone_lantern').ax, ward('komainu_a').ax, ward15('shrine_big').ax]).toEqual([5, 7, 28]);
    expect([ward('komainu_b').glow, ward15('komainu_b').glow]).toEqual([[[3, 4, 3, 2]], [[4, 5, 4, 2]]]);
  });

  it('are empty for an id that is none', () => {
    // 'toString' is a name that plain objects inherit, so a careless lookup by id would find
    // something for it.
    for (const id of ['', 'toString']) {
      expect(ward15(id)).toBe(ward(id));
      expect([ward(id).c.width, ward(id).ax, ward(id).lights]).toEqual([1, 0, []]);
    }
  });

  it('let a rope sag in the middle', () => {
    const c = mk(22, 8);
    rope(c.getContext(), 4, 18, 4, 1, 1);
    // Reads row 4 of the rope's 15 columns. With a sag of 1, the third column gives 0.49 and stays
    // on row 4; the fourth gives 0.67 and drops to row 5.
    const rows = Array.from({ length: 15 }, (_, i) => (c.px[4 * 22 + 4 + i] ? 4 : 5));
    expect(rows).toEqual([4, 4, 4, 5, 5, 5, 5, 5, 5, 5, 5, 5, 4, 4, 4]);
  });
});
