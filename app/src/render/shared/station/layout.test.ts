import { beforeEach, describe, expect, it, vi } from 'vitest';
import type { StationView } from '../../../core/records/view';
import { quietView } from '../../testing';
import { S16 } from '../../traces';
import { WIDE } from '../metrics';
import { ownLayout } from '../trains/layout';
import { bState, ownStopW, slvHalf, slvMax, stationLayout, stationOf, stBKey, wLay } from './layout';

vi.mock('../trains/layout', { spy: true });

const view = quietView();
const strip = (iw: number, ih: number, len = 0) => {
  Object.assign(WIDE, { iw, ih });
  vi.mocked(ownLayout).mockReturnValue({ key: '', list: [], len });
  return stationLayout(view);
};

beforeEach(() => {
  S16.hide = null;
});

describe('rows', () => {
  it.each([
    [72, 50, 52, 66, 59, 63],
    [100, 70, 72, 94, 79, 91],
    [144, 101, 103, 131, 110, 128],
    [200, 140, 142, 172, 149, 169],
    [300, 210, 212, 246, 219, 243],
  ])('of a strip %i high', (H, rail, plat, front, f0, f1) => {
    WIDE.ih = H;
    expect(wLay()).toEqual({ H, rail, plat, front, f0, f1 });
  });
});

describe('columns', () => {
  it('spread the village over a low, wide strip', () => {
    const lay = strip(960, 100);
    expect(lay).toMatchObject({ T: 420, pc0: 212, pc1: 632, ww: 960, BG: 63, nLv: 0, stream: 768 });
    const at = (id: string) => lay.items.filter((i) => i.id === id).map((i) => [i.x, i.g]);
    expect(['house1', 'tea_house', 'house2', 'shrine', 'market', 'house3', 'bathhouse', 'house4'].map(at)).toEqual([
      [[182, 63]],
      [[234, 63]],
      [[464, 63]],
      [[638, 50]],
      [[697, 63]],
      [[769, 63]],
      [[825, 63]],
      [[888, 63]],
    ]);
    expect([at('roof'), at('waiting_room'), at('ramen_stand'), at('garden'), at('bridge')]).toEqual([
      [
        [388, 74],
        [452, 74],
      ],
      [[578, 75]],
      [[638, 93]],
      [[678, 93]],
      [[741, 93]],
    ]);
    expect(lay.lamps).toEqual([214, 563]);
    expect(lay.beds).toEqual([252, 402, 552]);
  });

  it.each([105, 200, 330, 420])('leave the great tree free of houses and of a train %i long', (len) => {
    const { tree, youngTree, items } = strip(640, 100, len);
    expect(tree).toBeGreaterThan(ownStopW(len) + len + 20);
    for (const { id, x, w } of items.filter(({ row }) => row === 'back')) {
      for (const trunk of [tree, youngTree]) expect(trunk < x - 10 || trunk > x + w + 10, id).toBe(true);
    }
  });

  it('climb the hill where the strip is high', () => {
    const levels = strip(960, 200).items.filter((i) => i.lv !== undefined);
    expect(levels.map((i) => i.lv)).toEqual([0, 1, 2, 3, 2, 1, 1, 0]);
    expect(levels.map((i) => i.g)).toEqual([133, 111, 89, 67, 89, 111, 111, 133]);
    for (const x of [0, 200, 350, 531, 700, 959])
      for (const level of [1, 2, 3]) {
        expect(slvMax(x) >= level).toBe(Math.abs(x - stationLayout(view).hc) <= slvHalf(level));
      }
  });

  it('grow with a long train and with the station where the strip is narrow', () => {
    expect(strip(480, 100).ww).toBe(958);
    expect(strip(480, 100, 330).T).toBe(420);
    const long = strip(480, 100, 420);
    expect([long.T, long.ww, long.items.filter((i) => i.id === 'roof').length]).toEqual([488, 1026, 3]);
  });
});

describe('the state of the buildings', () => {
  const station = {
    buildings: [
      { id: 'platform', state: 'done', p: 1 },
      { id: 'depot', state: 'build', p: 0.6 },
    ],
  } as unknown as StationView;

  it('makes one short key', () => {
    expect(stBKey(station)).toBe('pladdepb2');
  });

  it('keeps the ruin while a site raises the building', () => {
    S16.hide = 'depot';
    expect(stBKey(station)).toBe('pladdepr');
    expect(bState(station, 'depot')).toMatchObject({ state: 'ruin', p: 0 });
    expect(bState(station, 'market')).toBeNull();
  });

  it('is that of a half-restored station while the game gives none', () => {
    const done = stationOf(view).buildings.filter((b) => b.state === 'done');
    expect([stationOf(view).buildings.length, done.length]).toEqual([20, 10]);
  });
});
