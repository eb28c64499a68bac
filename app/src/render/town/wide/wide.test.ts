import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Surface } from '../../../art/surface';
import { clearHits, depthSet, HITS, hitCount } from '../../strip/metrics';
import { enterWide, leaveWide } from '../../surface';
import { DB } from '../street/districts';
import type { StreetKit } from '../street/types';
import { paintStreet, type StreetWish } from './build';
import { townLayout } from './layout';
import { boats } from './moving-things';
import { crowdSize, type Figure, pushCrowd, pushTraders } from './people';
import { drawStalls, STLB, STLW, STLX, stallLayout } from './stalls';
import { districtAt, TWN, townDistricts } from './town';

const H = 100;
const wish = (id: string, ww = 960): StreetWish => ({ id, season: 'autumn', ww, pl: 184, D: 42, vis: 142 });
function paint(asked: StreetWish): StreetKit {
  const work = paintStreet(asked);
  for (;;) {
    const step = work.next();
    if (step.done) return step.value;
  }
}
const enter = (ww: number) => {
  leaveWide();
  enterWide(ww, H);
  depthSet(93, 63);
};
beforeEach(() => {
  enter(960);
  return leaveWide;
});

describe('a street of some width', () => {
  it.each([
    [960, ['station', 'shops', 'shrine', 'homes', 'river'], [302, 452, 661, 811, 960]],
    [870, ['station', 'shops', 'shrine', 'homes'], [313, 477, 706, 870]],
  ])('has at %i columns the districts %j', (ww, kinds, edges) => {
    const layout = townLayout('market', 190, ww);
    expect(layout.map(({ k }) => k)).toEqual(kinds);
    expect(layout.map(({ x1 }) => x1)).toEqual(edges);
    expect(layout.at(-1)?.tr).toBe('');
  });
  it('keeps its landmark when it is short', () => {
    expect(townLayout('tokyo', 190, 500).filter(({ lm }) => lm)).toHaveLength(1);
    expect(townLayout('nowhere', 190, 500)).toHaveLength(3);
  });
});

it('paints the same street whatever was painted before, and loses only the piece that fails', () => {
  const sum = ({ front, back, fg }: StreetKit) =>
    [front, back, fg].map(({ px }) => px.reduce((a, p, i) => (a + p * (i % 97)) % 1e9, 0));
  const first = sum(paint(wish('osaka')));
  paint(wish('kyoto'));
  expect(sum(paint(wish('osaka')))).toEqual(first);

  const error = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const shops = DB.shops;
  DB.shops = () => {
    throw new Error('no bricks');
  };
  const broken = paint(wish('market'));
  DB.shops = shops;
  expect(error).toHaveBeenCalledOnce();
  const whole = paint(wish('market'));
  const column = (kit: StreetKit, x: number) => kit.front.px.filter((_, i) => i % 960 === x);
  expect(column(broken, 380)).not.toEqual(column(whole, 380));
  expect(column(broken, 150)).toEqual(column(whole, 150));
  error.mockRestore();
});

it('boats sail behind the houses of the shore', () => {
  const [back, front, sea] = [0, 1, 2].map(() => new Surface(120, 60));
  front.getContext().fillRect(70, 0, 50, 60);
  const layer = (c: Surface) => ({ c, t: null, tk: '' });
  const lane: [number, number, number] = [60, 100, 40];
  boats(sea.getContext(), { kit: { boatsX: [lane] }, dy: 0, back: layer(back), front: layer(front) }, 8);
  const seen = [...Array(120).keys()].filter((x) => sea.px[41 * 120 + x] !== 0);
  expect(seen).toEqual([64, 65, 66, 67, 68, 69]);
});

describe('stalls', () => {
  it('stand where the place allows them, no two booths side by side', () => {
    stallLayout(paint(wish('market')), 'market', 4);
    expect([STLX, STLB, STLW]).toEqual([
      [243, 347, 409, 721],
      [false, true, false, false],
      [24, 40, 32, 24],
    ]);
    enter(1920);
    stallLayout(paint(wish('tokyo', 1920)), 'tokyo', 4);
    expect(STLX).toEqual([390, 674, 1374, 1718]);
    expect(STLB).toEqual([true, false, true, false]);
  });
  it('answer taps over their whole picture, and take their shopkeeper’s place', () => {
    const kit = paint(wish('market'));
    stallLayout(kit, 'market', 2);
    clearHits();
    drawStalls(kit.fx, [{ id: 'a' }, { id: 'b', kind: 'tea' }], 'market', 63);
    expect(HITS.slice(0, hitCount).map(({ id, x, w }) => [id, x, w])).toEqual([
      ['a', 243, 24],
      ['b', 347, 40],
    ]);
    const keepers: Figure[] = [];
    pushTraders(
      keepers,
      {
        ...kit,
        traders: [
          [238, 0],
          [236, 0],
        ],
      },
      5,
    );
    expect(keepers.map(({ x }) => x)).toEqual([236]);
  });
});

describe('the crowd', () => {
  it.each([
    ['market', 0.7, 3, 960, 15],
    ['market', 0.3, 3, 960, 9],
    ['market', 1, 3, 960, 20],
    ['tokyo', 0.7, 4, 960, 32],
    ['tokyo', 1, 4, 1920, 48],
  ])('of %s at %f in %i rows over %i columns: %i', (place, crowd, rows, ww, n) => {
    enter(ww);
    expect(crowdSize(crowd, place, 190, rows)).toBe(n);
  });
  it('keeps everybody’s number as others come, and fades who comes and goes', () => {
    TWN.id = 'tokyo';
    const few: Figure[] = [];
    const many: Figure[] = [];
    pushCrowd(few, 0.1, 190, 7);
    const places = few.map(({ k, x }) => [k, x]);
    pushCrowd(many, 1, 190, 7);
    expect(many.length).toBeGreaterThan(few.length);
    expect(many.slice(0, few.length).map(({ k, x }) => [k, x])).toEqual(places);
    for (let t = 0; t < 300; t += 3) {
      const list: Figure[] = [];
      pushCrowd(list, 1, 190, t);
      for (const { x, al, f } of list) if (x < 174 && f < 6) expect(al).toBeLessThan(0.4);
    }
  });
});

it('tells the game its districts, and nothing before there is a town', () => {
  TWN.T = null;
  expect([districtAt(0), townDistricts()]).toEqual([null, []]);
  Object.assign(TWN, { T: paint(wish('market')), ax0: 200, aw: 750 });
  expect([districtAt(0), districtAt(180), districtAt(2000, true), districtAt(null)]).toEqual([
    'station',
    'river',
    'river',
    null,
  ]);
  expect(townDistricts()[2]).toMatchObject({ id: 'shrine', type: 'temple', landmark: true, x0: 452, x1: 661, u0: 60 });
});
