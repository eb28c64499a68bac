/*
 * Paints station pieces onto small blank surfaces and reads the pixels back. Most checks ask which
 * columns of a chosen row are painted, so they depend on the exact position and size given to the
 * painter; others compare whole pixel buffers. The second group applies ruin and construction to a
 * composed picture and tests repeatability and progress rather than exact shapes.
 */
import { describe, expect, it } from 'vitest';
import { pixelOf } from '../blend';
import { mk } from '../kit';
import { season } from '../sky';
import type { Surface } from '../surface';
import { TILE } from './palettes';
import { bicycle, laundry, noren, pot } from './pieces';
import { buildify } from './raise';
import { ruinify } from './ruin';
import { roof } from './walls';

/** Columns of a row that hold a colour, or anything at all. */
function columns({ px, width }: Surface, row: number, colour?: string): number[] {
  const cells = [...px.subarray(row * width, (row + 1) * width)];
  // Without a colour, any nonzero pixel counts; with one, the packed values must match exactly, so
  // a blended shade is not found.
  return cells.flatMap((p, x) => ((colour ? p === pixelOf(colour) : p !== 0) ? [x] : []));
}

describe('the pieces', () => {
  it('hang a curtain in panels, every second one shorter', () => {
    const c = mk(20, 12);
    noren(c.getContext(), 2, 2, 14, 6, '#26406e');
    const full = [2, 3, 4, 6, 7, 8, 9, 10, 11, 13, 14, 15];
    expect(columns(c, 6)).toEqual(full);
    // Row 7 is the last of six rows starting at 2; the second and fourth panels have already ended
    // there.
    expect(columns(c, 7)).toEqual([2, 3, 4, 9, 10, 11]);
  });

  it('keep a mark on a short curtain', () => {
    const c = mk(30, 12);
    noren(c.getContext(), 2, 2, 24, 5, '#c8343e', 'ramen');
    expect(columns(c, 7)).toEqual([]);
    expect(columns(c, 6, '#f4ecdc')).toHaveLength(2);
  });

  // At width 14, sway 1 moves the middle peg from 7 to 8, while sway 2 puts it back and moves the
  // outer two by one.
  it.each([
    [12, 0, [3, 7]],
    [14, 0, [3, 7, 12]],
    [14, 1, [3, 8, 12]],
    [14, 2, [4, 7, 13]],
  ])('dry washing on a pole of %i in sway %i', (w, sway, pegs) => {
    const c = mk(20, 12);
    laundry(c.getContext(), 2, 1, w, sway);
    expect(columns(c, 2, '#2a2420')).toEqual(pegs);
  });

  it('spread a roof from ridge to eaves, and raise the ridge ends of tiled ones only', () => {
    for (const [kind, ends] of [
      ['tin', 0],
      ['tiled', 2],
    ] as const) {
      const c = mk(40, 14);
      roof(c.getContext(), 20, 4, 6, 16, 28, TILE.gray, kind);
      expect(columns(c, 4)).toHaveLength(16);
      // The slope fills rows 4 to 9; the eaves below it reach one column past the 28 on either
      // side.
      expect(columns(c, 10)).toHaveLength(30);
      expect(columns(c, 1)).toHaveLength(ends);
    }
  });

  it('snow on flower pots whatever grows in them', () => {
    const paint = (k: number, id: string) => {
      const c = mk(8, 10);
      pot(c.getContext(), 2, 9, season(id), k);
      return [...c.px];
    };
    expect(paint(1, 'winter')).toEqual(paint(2, 'winter'));
    expect(paint(3, 'summer')).toEqual(paint(0, 'summer'));
    expect(paint(1, 'summer')).not.toEqual(paint(2, 'summer'));
  });
});

describe('time passing over a picture', () => {
  const picture = () => {
    const c = mk(48, 42);
    roof(c.getContext(), 24, 10, 20, 20, 40, TILE.blue);
    bicycle(c.getContext(), 10, 41);
    return c;
  };

  it('ruins it the same way every time, and grows weeds even where nothing stands', () => {
    const [a, b, bare] = [picture(), picture(), mk(30, 20)];
    ruinify(a, 11);
    ruinify(b, 11);
    ruinify(bare, 11);
    expect(a.px).toEqual(b.px);
    // Ruin is painted in place, so the comparison needs a freshly painted picture.
    expect(a.px).not.toEqual(picture().px);
    expect(columns(bare, 19).length).toBeGreaterThan(5);
  });

  it('builds it up from the ground', () => {
    const src = picture();
    const rowsDone = [0, 0.25, 0.5, 0.75, 1].map((pq) => {
      const dst = mk(48, 42);
      buildify(dst, src, pq, 9);
      // Above the finished part, what was painted before has given way to raw timber and scaffolding.
      return Array.from({ length: 42 }, (_, y) =>
        columns(src, y, TILE.blue[2]).some((x) => dst.px[y * 48 + x] === src.px[y * 48 + x]),
      ).filter(Boolean).length;
    });
    // The copy matters: sort reorders its own array, and sorting the original would compare it
    // with itself. Equal neighbours pass, hence the strict check that follows.
    expect(rowsDone).toEqual([...rowsDone].sort((p, q) => p - q));
    expect(rowsDone[4]).toBeGreaterThan(rowsDone[1]);
    const nothing = mk(20, 20);
    buildify(nothing, mk(20, 20), 0.5, 9);
    expect(nothing.px.every((p) => p === 0)).toBe(true);
  });
});
