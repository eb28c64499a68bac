/*
 * Checks the station's rows and columns against fixed numbers for given strip sizes and train
 * lengths. The helper strip sets the shared WIDE and a mocked train length, then runs
 * stationLayout, which fills and returns one shared record. A result therefore holds only until
 * the next call with other inputs, and ownStopW, walkedWidth and slvMax answer for the strip laid
 * out last.
 */
import { describe, expect, it, vi } from 'vitest';
import { V8 } from '../../../data/wards';
import { quietView } from '../../testing';
import { WIDE } from '../metrics';
import { ownLayout } from '../trains/layout';
import { ownStopW, slvHalf, slvMax, stationLayout, walkedWidth, wLay } from './layout';

vi.mock('../trains/layout', { spy: true });

const view = quietView();
const strip = (iw: number, ih: number, len = 106) => {
  Object.assign(WIDE, { iw, ih });
  vi.mocked(ownLayout).mockReturnValue({ key: '', list: [], len });
  return stationLayout(view);
};

describe('rows', () => {
  it.each([
    [72, 50, 52, 66, 59, 63],
    [100, 70, 72, 94, 79, 91],
    [144, 101, 103, 131, 110, 128],
    [200, 140, 142, 172, 149, 169],
    [300, 210, 212, 246, 219, 243],
  ])('of a strip %i high', (H, rail, plat, front, f0, f1) => {
    // At 144 the ground below the rail is 0.3 of the height, rounded to 43, so rail is 101 and
    // front 30 further down. At 72 only 22 are left below, and front may use 22 - 6 = 16 of them.
    WIDE.ih = H;
    expect(wLay()).toEqual({ H, rail, plat, front, f0, f1 });
  });
});

describe('columns', () => {
  it('spread the village over a low, wide strip, with a gap for the great tree', () => {
    const lay = strip(960, 100);
    expect(lay).toMatchObject({ T: 300, pc0: 212, pc1: 512, ww: 960, BG: 63, nLv: 0, stream: 648 });
    const at = (id: string) => lay.items.filter((i) => i.id === id).map((i) => [i.x, i.g]);
    const village = ['house1', 'tea_house', 'house2', 'market', 'shrine', 'house3', 'bathhouse', 'house4'].map(at);
    // Without terraces the shrine alone is raised, by a bank of 13: 63 - 13 = 50.
    expect(village.map(([[, ground]]) => ground)).toEqual([63, 63, 63, 63, 50, 63, 63, 63]);
    expect(village.map(([[x]]) => x)).toEqual([210, 289, 373, 452, 552, 637, 721, 810]);
    expect(lay.tree).toBe(704);
    expect([at('roof'), at('waiting_room'), at('ramen_stand'), at('garden'), at('bridge')]).toEqual([
      [
        [298, 74],
        [362, 74],
      ],
      [[458, 75]],
      [[518, 93]],
      [[558, 93]],
      [[621, 93]],
    ]);
    // Lamps come every 52 columns from 226, but 330 and 382 fall under the canopy, which spans 298
    // to 426, and are left out.
    expect(lay.lamps).toEqual([226, 278, 434]);
    expect(lay.beds).toEqual([218, 284, 350, 416]);
  });

  it.each([106, 222, 650])('leave the great tree’s trunk free of houses beside a train %i long', (len) => {
    const { tree, items } = strip(450, 100, len);
    for (const { id, x, w } of items.filter(({ row }) => row === 'back'))
      expect(tree < x - 10 || tree > x + w + 10, id).toBe(true);
  });

  it.each([
    [106, 97, 300],
    [164, 78, 300],
    [280, 8, 346],
    [650, 8, 716],
  ])(
    'let a train %i long stand in sight: in the middle of the platform, or before its waiting room',
    (len, from, T) => {
      const { pc0, pc1, items } = strip(960, 100, len);
      expect([ownStopW(len) - pc0, pc1 - pc0]).toEqual([from, T]);
      // A long train ends 58 columns before the platform does and the waiting room begins 54
      // before it, so 4 stay free.
      expect(ownStopW(len) + len).toBeLessThan(items.find(({ id }) => id === 'waiting_room')!.x);
    },
  );

  it.each([48, 106, 222, 396, 454, 570])(
    'keep the station’s name from behind the small gate, with a train %i long',
    (len) => {
      const { name, pc0 } = strip(960, 100, len);
      const gate = pc0 + (V8.WARDS.torii_small.x / 180) * walkedWidth();
      // The layout keeps 27 columns from the gate's rounded column; this gate isn't rounded, so up
      // to half a column may be missing.
      expect(Math.abs(name - gate)).toBeGreaterThan(26);
    },
  );

  it('climb the hill where the strip is high', () => {
    const levels = strip(960, 200).items.filter((i) => i.lv !== undefined);
    expect(levels.map((i) => i.lv)).toEqual([1, 1, 2, 2, 3, 2, 1, 0]);
    expect(levels.map((i) => i.g)).toEqual([111, 111, 89, 89, 67, 89, 111, 133]);
    for (const x of [0, 200, 350, 531, 700, 959])
      for (const level of [1, 2, 3]) {
        // slvMax and slvHalf must stay inverse to each other: a column has a terrace exactly when
        // it lies within that terrace's half width of the hill's middle.
        expect(slvMax(x) >= level).toBe(Math.abs(x - stationLayout(view).hc) <= slvHalf(level));
      }
  });

  it('grow with a long train and with the station where the strip is narrow', () => {
    // Read before the longer train is laid out, as that overwrites the same record. Platform end
    // 512 plus 168 gives 680, more than the strip's 480.
    expect(strip(480, 100).ww).toBe(680);
    const long = strip(480, 100, 420);
    expect([long.T, long.ww, long.items.filter((i) => i.id === 'roof').length]).toEqual([486, 866, 3]);
  });
});
