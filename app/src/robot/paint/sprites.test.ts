/*
 * Paints real sprites and reads their pixels back to check the cache, the mirroring frame, the
 * rust on the heads, held things and the face. Most checks turn a sprite into a list of places
 * where given colours show, then compare places or columns. The cache is shared by the whole
 * module, so tests that count entries or compare two paintings empty it first.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { pixelOf } from '../../art/blend';
import { Surface } from '../../art/surface';
import { headSprite } from '../body/head';
import { segSprite } from '../body/limbs';
import type { EyeShape } from '../face/expressions';
import { type FaceEyes, faceSprite } from '../face/face';
import { SPI } from '../held/things';
import { HEADS, type HeadId } from '../parts';
import { COLORS, DEFAULT_COLORS } from './colours';
import { beginFrame, blit, endFrame, glyph, rect } from './frame';
import { palette } from './palette';
import { cacheSize, clearCache, type RigSprite, spr } from './sprites';

const P = palette(DEFAULT_COLORS.main, DEFAULT_COLORS.accent, DEFAULT_COLORS.eye);
/**
 * Two round, open eyes looking straight ahead; the face tests spread this and override what they
 * study.
 */
const EYES: FaceEyes = { sL: 'round', sR: 'round', nL: 0, nR: 0, gx: 0, gy: 0, lx: 0, ly: 0, gq: 0, bl: 0 };

/** Where a sprite shows one of the colours, as "x,y". */
const where = ({ c }: RigSprite, ...colours: string[]) => {
  // Colours are compared as whole packed pixels, so a blended or half transparent pixel does not
  // count.
  const wanted = colours.map(pixelOf);
  // The pixels lie row by row: index 7 in a sprite 5 wide is "2,1".
  return [...c.px].flatMap((p, i) => (wanted.includes(p) ? [`${i % c.width},${Math.floor(i / c.width)}`] : []));
};
/**
 * Sorted as numbers, because the default order compares text and would put 100 before 99.
 */
const columns = (at: string[]) => [...new Set(at.map((v) => Number(v.split(',')[0])))].sort((a, b) => a - b);

describe('the sprite cache', () => {
  beforeEach(clearCache);

  it('paints a key once and drops everything when it grows too large', () => {
    let painted = 0;
    const make = (i: number) => spr(`t${i}`, 1, 1, 0, 0, () => painted++);
    // The loop includes 6000, which makes 6001 keys. Asking for key 0 again must not paint, so
    // both counts stay at 6001; one more new key empties the cache and is then alone in it.
    for (let i = 0; i <= 6000; i++) make(i);
    make(0);
    expect([painted, cacheSize()]).toEqual([6001, 6001]);
    make(6001);
    expect(cacheSize()).toBe(1);
  });
});

describe('the frame', () => {
  it('mirrors rectangles and sprites about his feet, but never the cells of a letter', () => {
    const seen = new Surface(200, 30);
    const columnsOf = (paint: () => void) => {
      const ctx = seen.getContext();
      ctx.clearRect(0, 0, 200, 30);
      // His feet are at column 100, each of his pixels is 3 wide, and he faces left.
      beginFrame(ctx, 100, 10, 3, true);
      paint();
      endFrame();
      return columns(where({ c: seen } as RigSprite, '#ff0000'));
    };
    // Two columns of 3 pixels end at his feet: 100 - 2 * 3 = 94, up to 99.
    expect(columnsOf(() => rect(0, 0, 2, 1, '#ff0000'))).toEqual([94, 95, 96, 97, 98, 99]);
    const leftHeavy = spr('L', 3, 1, 0, 0, (ctx) => {
      ctx.fillStyle = '#ff0000';
      ctx.fillRect(0, 0, 1, 1);
    });
    // The sprite covers 91 to 99. Mirrored, its red first column comes last, at 97 to 99.
    expect(columnsOf(() => blit(leftHeavy, 0, 0))).toEqual([97, 98, 99]);
    // The letter covers the same nine columns, but its first cell stays on the left.
    expect(columnsOf(() => glyph(0, 0, ['#..'], '#ff0000'))).toEqual([91, 92, 93]);
  });
});

describe('the painted parts', () => {
  it('keeps rust off the face, on the metal, and in the same places', () => {
    for (const id of Object.keys(HEADS) as HeadId[]) {
      clearCache();
      const rusty = headSprite(id, P, 4);
      const spots = where(rusty, COLORS.rust, COLORS.rustD, COLORS.rustL);
      const [fx, fy, fw, fh] = HEADS[id].face;
      const clean = headSprite(id, P, 0).c.px;
      expect(spots.length).toBeGreaterThan(4);
      for (const spot of spots) {
        const [x, y] = spot.split(',').map(Number);
        // The top byte is the opacity. The same pixel must be solid on the head without rust, so
        // no rust hangs in the air beside it.
        expect(clean[y * rusty.w + x] >>> 24).toBe(255);
        // The face's outermost pixels on each side are exempt; rust may touch that border but not
        // the inside.
        if (y > fy && y < fy + fh - 1) expect(x > fx && x < fx + fw - 1).toBe(false);
      }
      // With the first head still cached, the second call could return that very sprite and the
      // comparison would prove nothing.
      clearCache();
      expect(where(headSprite(id, P, 4), COLORS.rust, COLORS.rustD, COLORS.rustL)).toEqual(spots);
    }
  });

  // The line runs 3 to the left and 2 down with a thickness of 2, so the sprite is 3 + 2 wide and
  // 2 + 2 high, and its start lies 3 columns in.
  it('anchors a segment at its start', () =>
    expect(segSprite(-3, 2, 2, '#fff', null)).toMatchObject({ w: 5, h: 4, ax: 3, ay: 0 }));

  it('shows nothing for a thing that nobody can paint', () => {
    // Every plain object inherits a "constructor", so this id would slip through a lookup in one.
    // A packed thing of unknown name still gets a sprite.
    expect(SPI('constructor', 0, P)).toBeNull();
    expect(SPI('pk:constructor', 0, P)).not.toBeNull();
  });
});

describe('the face', () => {
  const lamps = [P.e, P.eD, P.eL, '#ffffff'];
  const eyes = (set: Partial<FaceEyes>, r = 1) =>
    columns(where(faceSprite('box', P, { ...EYES, ...set }, '-', r), ...lamps));

  it.each<[Partial<FaceEyes>, number[]]>([
    [{}, [1, 2, 3, 6, 7, 8]],
    [{ lx: -1 }, [0, 1, 2, 5, 6, 7]],
    [{ lx: 1 }, [2, 3, 4, 7, 8, 9]],
  ])('puts the eyes of %j in their columns', (set, expected) => expect(eyes(set)).toEqual(expected));

  it('leaves one line of a shut eye, and shuts no heart', () => {
    const shut = { nL: 3, nR: 3 };
    // Each eye is three columns wide, so one remaining line apiece makes six lit pixels.
    expect(where(faceSprite('box', P, { ...EYES, ...shut }, '-', 1), ...lamps)).toHaveLength(6);
    const hearts = { ...EYES, sL: 'heart' as EyeShape, sR: 'heart' as EyeShape };
    expect(faceSprite('box', P, { ...hearts, ...shut }, '-', 1).c.px).toEqual(
      faceSprite('box', P, hearts, '-', 1).c.px,
    );
  });

  it('paints both eyes as mirror images at every resolution', () => {
    for (const r of [1, 2, 3]) {
      for (const shape of ['angry', 'sad', 'happy', 'star'] as const) {
        const { c } = faceSprite('box', P, { ...EYES, sL: shape, sR: shape, gq: 2 }, '-', r);
        const lit = (x: number, y: number) => lamps.map(pixelOf).includes(c.px[y * c.width + x]);
        for (let y = 0; y < c.height; y++) {
          // Walks the left half and compares each pixel with the one equally far from the right
          // edge. Only lit or unlit counts, not which lamp colour it is.
          for (let x = 0; x < 5 * r; x++) expect(lit(x, y)).toBe(lit(c.width - 1 - x, y));
        }
      }
    }
  });
});
