/*
 * These tests pin down how a stamp's id becomes a print: which place it resolves to, which ink and
 * frame follow, and where the result lands on a canvas. Most go through stamp itself and then read
 * the pixels back. Prints are cached and shared between calls, and some checks compare object
 * identity to prove it.
 */
import { expect, test } from 'vitest';
import { mk } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import { SOUV_IDS, souvId, stId, VST } from '../ids';
import { SOUV } from '../picture';
import { STAMP_G } from './glyphs';
import { stamp } from './stamp';

test('any id leads to a place', () => {
  // Each row holds an id, its souvenir place and its stamp place. Villages have stamps but no
  // souvenir, so "uji:autumn" gives two answers, and "toString" shows that names inherited from
  // Object are not taken for places.
  for (const [id, souvenir, stamped] of [
    ['', 'station', 'station'],
    ['dovurodi', 'station', 'station'],
    ['hakone_yumoto', 'station', 'station'],
    ['ekiben|nara@3', 'nara', 'station'],
    ['stamp:kyoto:winter', 'kyoto', 'kyoto'],
    ['uji:autumn', 'station', 'uji'],
    ['toString', 'station', 'station'],
  ] as const) {
    expect([id, souvId(id)]).toEqual([id, souvenir]);
    if (!id.startsWith('ekiben')) expect([id, stId(id)]).toEqual([id, stamped]);
  }
});

/** The colours of a print, as hue only: worn ink differs in strength. */
function inkAt(print: Surface, rows: [number, number]): string[] {
  const { data } = print.getContext().getImageData(0, rows[0], print.width, rows[1] - rows[0]);
  const found = new Set<string>();
  for (let i = 0; i < data.length; i += 4) {
    if (data[i + 3] > 250) found.add([...data.slice(i, i + 3)].map((v) => v.toString(16).padStart(2, '0')).join(''));
  }
  return [...found];
}

test('a stamp has the ink and the frame of its place, or of its season', () => {
  const small = (id: string) => stamp(id, mk(18, 18));
  // Pixel (1, 1) is the cut corner of the square frame, while the ring's row 1 begins at column 4
  // and leaves it empty.
  const corner = (print: Surface) => print.px[1 * 18 + 1] !== 0;
  const cases = [
    ['market', 'c8343e', true],
    ['market:winter', '3a4aa0', false],
    ['kyoto:rainy', '1e7a8a', false],
    ['kyoto@noon', 'a83a2a', true],
    ['uji:autumn', 'c8501e', false],
  ] as const;
  for (const [id, ink, square] of cases) {
    const print = small(id);
    // Rows 3 to 12 hold the glyph and are spared by the wear, so exactly one colour must turn up
    // there.
    expect([id, inkAt(print, [3, 13])]).toEqual([id, [ink]]);
    // Seasonal stamps are left out because their corner marks fill pixel (1, 1) whatever the
    // frame.
    if (!id.includes(':')) expect([id, corner(print)]).toEqual([id, square]);
  }
  expect(stamp('stamp|kyoto')).toBe(stamp('kyoto'));
  expect(stamp('kyoto:rainy')).not.toBe(stamp('kyoto:summer'));
  // "rainy" is printed as summer but keeps its own cache key.
  expect(SOUV.has('st|kyoto:rainy')).toBe(true);
});

test('every place has a glyph and a print of its own', () => {
  const places = [...SOUV_IDS, ...Object.keys(VST)] as (keyof typeof STAMP_G)[];
  // The number is 12 souvenir places plus 11 villages; a shared glyph would shrink the set.
  expect(new Set(places.map((id) => STAMP_G[id].join())).size).toBe(23);
  for (const id of places) expect([id, STAMP_G[id].map((row) => row.length)]).toEqual([id, Array(9).fill(10)]);
  expect(new Set(places.map((id) => stamp(id).px.join())).size).toBe(23);
});

test('a keepsake lies in the middle of its canvas, whole pixels where it fits', () => {
  const box = (w: number, h: number) => {
    const canvas = mk(w, h);
    // The canvas starts out full, so the box also proves that old content is wiped.
    canvas.px.fill(0xff0000ff);
    const { px } = stamp('kyoto', canvas);
    const at = [...px.keys()].filter((i) => px[i]);
    const xs = at.map((i) => i % w);
    return [Math.min(...xs), Math.floor(at[0] / w), Math.max(...xs), Math.floor(at[at.length - 1] / w)];
  };
  // The print's ink spans 2 to 45 of 48 pixels, the small one's 0 to 17 of 18.
  expect(box(56, 56)).toEqual([6, 6, 49, 49]);
  // The 48-pixel print doubles to 96 with a margin of 2: its ink runs from 2 + 2 × 2 = 6 to 2 + 2
  // × 45 + 1 = 93.
  expect(box(100, 100)).toEqual([6, 6, 93, 93]);
  expect(box(24, 24)).toEqual([3, 3, 20, 20]);
  expect(box(12, 12)).toEqual([0, 0, 11, 11]);
  // At 25 wide the canvas no longer counts as tiny, so the large print is halved instead of the
  // small one being used.
  expect(box(25, 24)).toEqual([2, 1, 23, 22]);
});
