/*
 * Paints finds, the corner around the post box, rewards and tiles onto small surfaces, then checks
 * which pixels were set and in which colours. Two helpers turn a surface into something
 * comparable: one gives the outermost painted columns and rows, the other the set of colours. The
 * groups go from the sprite pictures to a find with its tap box and on to the corner and the
 * tiles. Clock, seed and darkness are passed in as fixed values, so the exact numbers expected
 * here change as soon as a drawing moves by one pixel.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { NOTES } from '../../data/finds';
import { pixelOf } from '../blend';
import { Surface } from '../surface';
import { type Find, find } from './find';
import { hash, ids, mixc, spr } from './kit';
import { PAL } from './palette';
import { postBox, things } from './post-box';
import { REW_W, reward } from './rewards';
import { findTile, rewardTile, thingTile } from './tiles';

/** Columns and rows of everything painted: left, top, right, bottom. */
function extent({ px, width, height }: Surface): number[] {
  // An index into `px` counts row by row, so on a sheet 200 wide index 15089 is column 89 of row
  // 75. A pixel of value 0 counts as unpainted.
  const at = Array.from(px.keys()).filter((i) => px[i]);
  const [xs, ys] = [at.map((i) => i % width), at.map((i) => Math.floor(i / width))];
  // The minimum of no numbers would be Infinity, so an empty surface gives a left edge beyond its
  // right one instead: [200, 120, 0, 0] for a sheet of 200 by 120.
  return at.length ? [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)] : [width, height, 0, 0];
}
/**
 * Unpainted pixels are dropped first, so a size of 0 means that nothing was drawn.
 */
const colours = ({ px }: Surface) => new Set(px.filter(Boolean));

describe('sprites', () => {
  it('every find has a picture of its own or an animal that draws it', () => {
    // Both lists are sorted because `toEqual` compares arrays in order, and the order of the
    // tables doesn't matter.
    const own = NOTES.FINDS.filter(({ act }) => !act).map(({ id }) => id);
    expect(ids().sort()).toEqual(own.sort());
  });

  it('a silhouette has one colour, a flat sprite those of its palette, a missing frame is the first', () => {
    expect(colours(spr('kiji', 0, '#5c5874')!)).toEqual(new Set([pixelOf('#5c5874')]));
    const palette = new Set(Object.values(PAL).map((colour) => pixelOf(colour!)));
    // 'ageha' is in FLAT; a shaded sprite would also hold mixed colours that are not in PAL.
    expect([...colours(spr('ageha')!)].filter((px) => !palette.has(px))).toEqual([]);
    // `toBe` asks for the same object: 'goen' has one frame, so frame 1 falls back to 0 before the
    // cache key is built.
    expect(spr('goen', 1)).toBe(spr('goen'));
    expect(spr('nothing')).toBeUndefined();
  });

  it('mixes and hashes as the shading and the stamps need it', () => {
    // Halfway from 0 to 255 is 127.5, rounded to 128, which is 80 in hex.
    expect([mixc('#000000', '#ffffff', 0.5), hash(0)]).toEqual(['#808080', 0]);
    // The same factor and threshold as on the stamp board: two violet stamps, then four red ones.
    expect([0, 1, 2, 3, 4, 5].map((i) => hash(3.1 * i) > 0.3)).toEqual([false, false, true, true, true, true]);
  });
});

describe('a find on screen', () => {
  let sheet: Surface;
  beforeEach(() => {
    sheet = new Surface(200, 120);
  });
  // Reads `sheet` when it is called, so a test may put a fresh surface there between two drawings.
  const draw = (more: object, t = 0, o: object = {}) => {
    const f = { id: 'sekirei', pl: 'ground', mv: 'hop', dir: 1, st: 'on', age: 0.9, k: 0, seed: 1, ...more };
    return find(sheet.getContext(), f as unknown as Find, 100, 80, { t, ...o });
  };

  it('hops with its feet on the ground, and can be tapped around its body', () => {
    const box = draw({}, 0)!;
    expect(extent(sheet)).toEqual([89, 75, 98, 81]);
    // The box spans columns 86 to 102 and rows 70 to 85, at least three pixels beyond the painted
    // body on every side.
    expect([...box]).toEqual([86, 70, 17, 16]);
  });

  it.each([
    ['hotaru', { id: 'hotaru', pl: 'air', mv: 'glow' }, [16, 16]],
    ['a crane without a rig', { id: 'tancho', act: 'crane', mv: 'sit' }, [17, 16]],
  ])('%s is large enough for a tap', (_name, more, size) => {
    expect([...draw(more)!].slice(2)).toEqual(size);
  });

  it('an animal is drawn by its rig; without a box it counts as 14 by 12', () => {
    const asked: unknown[] = [];
    const ac = (_ctx: unknown, x: number, y: number, id: string, o: object) => {
      asked.push([x, y, id, (o as { anim: string }).anim]);
      return { x: 0, y: 0, w: 0, h: 0 };
    };
    const box = draw({ id: 'kojika', act: 'deer', mv: 'sit' }, 0, { ac })!;
    expect(asked).toEqual([[100, 80, 'deer', 'idle']]);
    // 14 by 12 around x = 100 and standing on y = 80, with 3 added on each side, makes 20 by 18
    // from [90, 65].
    expect([...box]).toEqual([90, 65, 20, 18]);
  });

  it('twinkles by the clock, but not in its first second', () => {
    const twinkling = (age: number) => {
      sheet = new Surface(200, 120);
      draw({ age, seed: 1, mv: 'sit' }, 6.4);
      return extent(sheet)[1];
    };
    // A smaller top row is higher up. Only the age differs between the two drawings, so the extra
    // height comes from the twinkle.
    expect(twinkling(2)).toBeLessThan(twinkling(0.9));
  });

  it.each([
    ['fades', { mv: 'glint', id: 'goen' }, null],
    ['flies up and away', { mv: 'sit', id: 'mejiro' }, [30, -26]],
    ['runs off', { mv: 'hop', id: 'risu', seed: 1 }, [46, 0]],
  ])('what leaves %s, and no tap takes it', (_name, more, way) => {
    // The drawing at rest gives the corner from which the way of the leaving one is measured.
    draw({ ...more, k: 0 }, 0);
    const [x, y] = extent(sheet);
    sheet = new Surface(200, 120);
    expect(draw({ ...more, st: 'gone', k: 1 }, 0)).toBeNull();
    const now = extent(sheet);
    if (!way) expect(now).toEqual([200, 120, 0, 0]);
    else expect([now[0] - x, now[1] - y]).toEqual(way);
  });
});

describe('the corner around the post box', () => {
  const o = { t: 0.4, dark: 0, snow: false };
  const drawn = (paint: (sheet: Surface) => void) => {
    const sheet = new Surface(60, 50);
    paint(sheet);
    return extent(sheet);
  };

  it('the box keeps to its place with flag and lid', () => {
    for (const [flag, open] of [
      [true, true],
      [false, true],
      [true, false],
    ]) {
      // With the box at 20, 40 the limits are the open lid at X - 2, the flag's pole at gy - 19,
      // its waving tip at X + 12 and the shadow at gy + 1.
      const [left, top, right, bottom] = drawn((s) => postBox(s.getContext(), 20, 40, flag, open, 1));
      expect([left >= 18, top >= 21, right <= 32, bottom]).toEqual([true, true, true, 41]);
    }
  });

  it('rewards are as wide as said; what nobody paints is left out', () => {
    // The lamp `yokai_lamp` glows even at dark 0, so its extent would measure the light as well as
    // the body.
    for (const id of Object.keys(REW_W).filter((id) => id !== 'yokai_lamp')) {
      const [left, , right, bottom] = drawn((s) => reward(s.getContext(), id, 10, 40, o));
      expect([id, left >= 10, right < 10 + REW_W[id]!, bottom]).toEqual([id, true, true, 41]);
    }
    expect(colours(rewardTile('sword')).size).toBe(0);
    // The leftmost pixel belongs to the windmill, whose blade tip reaches X + 11 = 31; the unknown
    // id before it neither paints nor stops the loop.
    const [left] = drawn((s) => things(s.getContext(), { own: ['sword', 'kazaguruma'], bloom: false }, 20, 40, o));
    expect(left).toBeGreaterThan(30);
  });

  it('hanging things show whole on their tiles', () => {
    for (const id of ['teru', 'furin']) {
      const [, top, , bottom] = extent(thingTile(id));
      // A difference of 6 means seven rows, from gy - 8 to gy - 2 in both painters; a cut string
      // or foot would make it smaller.
      expect([top > 0, bottom < 21, bottom - top]).toEqual([true, true, 6]);
    }
  });

  it('a tile stays empty where the animal has no rig', () => {
    const tile = findTile({ id: 'kogitsune', act: 'fox' }, false, 30, 26);
    expect([tile.width, tile.height, colours(tile).size]).toEqual([30, 26, 0]);
  });
});
