import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Surface } from '../../../art/surface';
import type { AnimalView, RobotBody, View } from '../../../core/records/view';
import { ensureEnv } from '../../light/env';
import { clearWx, flushWx } from '../../light/moving-layer';
import { outlineRobot, watchRobot } from '../../light/robot-light';
import { clearHits, depthSet, HITS, hitCount, mapX, WIDE } from '../../shared/metrics';
import { B, buf, enterWide, leaveWide, W, Wx } from '../../surface';
import { quietView } from '../../testing';
import { V8 } from '../../traces';
import { besideThings } from '../own-stall/spot';
import { STROLL, STROLL_SECONDS } from '../pieces';
import { DB } from '../street/districts';
import { finish } from '../street/painting';
import { lightStreet } from '../street/street-light';
import type { StreetKit } from '../street/types';
import { drawAmid, pushAmid } from './amid';
import { pushAnimals } from './animals';
import { atTheTrain } from './at-the-train';
import { paintStreet, type StreetWish } from './build';
import { clearView, standClear } from './clear-view';
import { spreadOut } from './columns';
import { zDrawList } from './depth-list';
import { townLayout } from './layout';
import { boats } from './moving-things';
import { sightsOf } from './pavement';
import { crowdSize, type Figure, pushCrowd, pushTraders } from './people';
import { leaveStreets, type StreetPicture, streetPicture, wishFor } from './picture';
import { pushRobot } from './robot';
import { makeRoom } from './room';
import { drawStalls, STLB, STLW, STLX, stallLayout } from './stalls';
import { districtAt, TWN, townDistricts, townTop } from './town';
import { pushTram, tramAt } from './tram';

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

it.each([
  ['a dragged edge', 104, true],
  ['the full window', 450, false],
])('after %s the old street stands in only where the houses keep their room', (_, before, standsIn) => {
  leaveStreets();
  const view = quietView();
  const { kit } = streetPicture(wishFor(view, 'market', 640, before));
  expect(streetPicture(wishFor(view, 'market', 640, H)).kit === kit).toBe(standsIn);
  leaveStreets();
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

it('shows the windows of his train below the status line while he gets in or out, the people too, and otherwise the sights', () => {
  TWN.T = { vis: 157 } as StreetKit;
  V8.town = { base: 76 } as typeof V8.town;
  const first = (ent: number) => townTop({ scene: 'town', robot: { ent } } as View, 1.5 * WIDE.k0)!;
  expect(first(0)).toBe(33);
  // Nine rows of words; and of the strip's 66 so many below the rails that people are whole.
  expect(first(1) + 9).toBeLessThan(76 - 36);
  expect(first(1) + 66).toBeGreaterThan(76 + 19);
});

it('whoever opens the strip while his train rolls in finds him in it, not yet in the street', () => {
  const aboard = (drives: boolean) => atTheTrain({} as never, { robot: { ent: 0 }, town: { drives } } as View, 0, 76);
  expect([aboard(true), aboard(false)]).toEqual([true, false]);
});

it('the tram waits, runs out of the street and comes back to its stop', () => {
  const line = { a: 140, b: 800, y: 0, per: 100, col: '', cream: '', panto: true };
  expect([0, 5, 34, 70, 99.999].map((t) => Math.round(tramAt(line, t)))).toEqual([140, 140, 800, 800, 140]);
});

it.each([
  ['a parked car', 24, 4],
  ['the machines', 19, 3],
])('whoever is beyond %s goes behind it, and whoever is before it hides it', (_, width, up) => {
  const kit = paint(wish('enoshima'));
  TWN.T = kit;
  const { shape, x, y } = kit.amid.find((one) => one.shape.width === width)!;
  const [foot, middle] = [y - 142 + shape.height - 1, x + 4];
  const shows = (feet: number) => {
    clearWx();
    const him = { kind: 'robot', x: middle, wy: feet, z: (93 - feet) / 30 } as Figure;
    const list = [him];
    pushAmid(list, kit, -142);
    list.sort((a, b) => a.wy - b.wy);
    zDrawList(Wx, list, (ctx, figure) => {
      if (figure !== him) return drawAmid(ctx, figure);
      ctx.fillStyle = '#ff0000';
      ctx.fillRect(middle - 3, feet - 29, 6, 30);
    });
    const seen = (row: number) => {
      const [red, green, , solid] = Wx.getImageData(middle, row, 1, 1).data;
      return solid === 255 && red > 2 * green;
    };
    return [seen(foot - up), seen(foot - 20)];
  };
  expect([shows(foot - 1), shows(foot), shows(foot + 2)]).toEqual([
    [false, true],
    [true, true],
    [true, true],
  ]);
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

it('leaves sky over the hills of a low strip, interlocks the grounds of its districts, and lets lamps light the street', () => {
  const kit = paint({ ...wish('kyoto'), vis: 157 });
  const { back, front, dis, flights, G } = kit;
  const open = [...Array(960).keys()].filter((x) => x > kit.x0 && back.px[163 * 960 + x] === 0);
  expect(open.length).toBeGreaterThan(0.6 * (960 - kit.x0));

  const edge = dis[1].x1;
  const row = (y: number) => front.px.slice(y * 960 + edge - 14, y * 960 + edge + 14).join();
  expect(new Set([G.near1 + 1, G.near1 + 3, G.near1 + 5].map(row)).size).toBeGreaterThan(1);

  const { ground } = finish(lightStreet(kit));
  const [lamp] = flights;
  const lit = (x: number) => ground.px[(200 + G.D - 9) * 960 + x] !== 0;
  expect([lit(lamp[0]), lit(lamp[0] + 6)]).toEqual([true, true]);
});

it('boats sail behind the houses of the shore', () => {
  const [back, front, sea] = [0, 1, 2].map(() => new Surface(120, 60));
  front.getContext().fillRect(70, 0, 50, 60);
  const layer = (c: Surface) => ({ c, t: null, tk: '' });
  const lane: [number, number, number] = [60, 100, 40];
  boats(sea.getContext(), { kit: { boatsX: [lane], id: '' }, dy: 0, back: layer(back), front: layer(front) }, 8);
  const seen = [...Array(120).keys()].filter((x) => sea.px[41 * 120 + x] !== 0);
  expect(seen).toEqual([64, 65, 66, 67, 68, 69]);
});

describe('stalls', () => {
  it.each([
    ['market', 960, 4],
    ['kurama', 676, 3],
    ['onsen', 776, 4],
    ['tokyo', 1920, 6],
  ])(
    'of %s at %i columns hide neither each other, a car nor what makes the place, and no two booths stand side by side',
    (id, ww, n) => {
      enter(ww);
      const kit = paint(wish(id, ww));
      stallLayout(kit, id, n);
      expect(STLX).toHaveLength(n);
      const taken = STLX.map((x, i) => [x, x + STLW[i]]);
      for (const [i, [from, to]] of taken.entries()) {
        for (const [a, b] of [...sightsOf(kit), ...taken.slice(0, i)]) expect(from >= b || to <= a).toBe(true);
        expect(STLB[i] && STLB[i - 1]).toBeFalsy();
        for (const { car, x, shape } of kit.amid) expect(car && from < x + shape.width && to > x).toBe(false);
      }
    },
  );
  it('answer taps over their whole picture, and take their shopkeeper’s place', () => {
    const kit = paint(wish('market'));
    stallLayout(kit, 'market', 2);
    clearHits();
    drawStalls(kit.fx, [{ id: 'a' }, { id: 'b', kind: 'tea' }], 'market', 63);
    expect(HITS.slice(0, hitCount).map(({ id, x, w }) => [id, x, w])).toEqual([
      ['a', STLX[0], 24],
      ['b', STLX[1], 40],
    ]);
    const keepers: Figure[] = [];
    pushTraders(
      keepers,
      {
        ...kit,
        traders: [
          [STLX[0] + 5, 0],
          [STLX[0] - 10, 0],
        ],
      },
      5,
    );
    expect(keepers.map(({ x }) => x)).toEqual([STLX[0] - 10]);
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
    pushCrowd([], 1, 190, 3);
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

it('in the evening the crowd leaves one by one, and in another street there are at once as many as belong there', () => {
  const people = (crowd: number, t: number) => {
    const list: Figure[] = [];
    pushCrowd(list, crowd, 190, t);
    return list.length;
  };
  TWN.id = 'tokyo';
  const [many, few] = [people(1, 700), people(0.3, 800)];
  people(1, 900);
  const left: number[] = [];
  for (let t = 900.1; t < 908.2; t += 0.1) left.push(people(0.3, t));
  expect([left[15], left.at(-1)]).toEqual([many, few]);
  expect(Math.max(...left.slice(1).map((n, i) => left[i] - n))).toBeLessThan(4);
  people(1, 909);
  TWN.id = 'osaka';
  const here = people(0.3, 909.1);
  expect(people(0.3, 1000)).toBe(here);
});

it('at its beginning people and animals come into the street little by little, and nobody stops; only passengers are seen at the train', () => {
  TWN.T = { x0: 190 } as StreetKit;
  const walks = { kind: 'pax', wy: 80, z: 0.4, k: 0, v: 0, f: 0, dir: 1, al: 1, anim: 'walk' };
  const put = (x: number, more: object = {}, t = 1) => {
    const one = { ...walks, x, ...more };
    spreadOut([one], { x: 900, half: 0 }, t);
    return one;
  };
  const seen = (x: number, more?: object) => put(x, more).al;
  const cat = { kind: 'ani', src: { anim: 'walk' } };
  expect([seen(150), seen(150, cat), seen(200), seen(200, cat), seen(150, { rides: true })]).toEqual([
    0.05, 0.05, 1, 1, 1,
  ]);
  expect(put(175, { anim: 'talk' }, 9)).toMatchObject({ x: 190, al: 1 });
  expect(put(150, { anim: 'idle', rides: true }, 20)).toMatchObject({ x: 150, al: 1 });
  const beside = { ...walks, x: 150 };
  spreadOut([beside, { ...walks, kind: 'robot', x: 140 }], { x: 140, half: 15 }, 30);
  expect(beside.al).toBeLessThan(0.2);
  TWN.T = null;
});

it('birds sit beside each other on the roofs, and who stays keeps its place when a cat leaves the street, or the next one its roof', () => {
  const front = { px: new Uint32Array(960 * 200).fill(0xff000000), width: 960 };
  const kit = { front, G: { fs: 6 } } as unknown as StreetKit;
  const animal = (key: number, x: number, more: object) => ({ key, x, z: 0.5, dir: 1, ...more }) as AnimalView;
  const cat = animal(1, 60, { id: 'cat', y: null, anim: 'idle' });
  const crows = [90, 91, 89].map((x, i) => animal(2 + i, x, { id: 'crow', y: 130, anim: 'sit' }));
  let t = 100;
  const columns = (...animals: AnimalView[]) => {
    const list: Figure[] = [];
    pushAnimals(list, animals, kit, -150);
    t += 1 / 30;
    spreadOut(list, { x: mapX(cat.x), half: 15 }, t);
    return list.map(({ x }) => x);
  };
  const [, ...before] = columns(cat, ...crows);
  const [a, b, c] = [...before].sort((one, other) => one - other);
  expect(Math.min(b - a, c - b)).toBeGreaterThan(12);
  expect(columns(...crows)).toEqual(before);
  crows[1].anim = 'fly';
  const [first, flies, last] = columns(...crows);
  expect([first, last]).toEqual([before[0], before[2]]);
  expect(Math.abs(flies - before[1])).toBeLessThan(2);
});

it.each([2, 6])(
  'a passenger keeps ahead of the robot in the street, and comes to the very door of the train: %i columns a picture',
  (pace) => {
    TWN.T = { x0: 190 } as StreetKit;
    const walks = { wy: 80, z: 0.4, k: 0, v: 0, f: 0, dir: -1, al: 1, anim: 'walk' };
    const passenger = { ...walks, kind: 'pax', rides: true, x: 0 };
    const ahead: number[] = [];
    for (let own = 490; own > 100; own -= pace) {
      passenger.x = own;
      const robot = { ...walks, kind: 'robot', x: own + 60 };
      spreadOut([passenger, robot], { x: robot.x, half: 15 }, 50 * pace + ahead.length / 30);
      ahead.push(own - passenger.x);
    }
    expect(ahead[Math.floor(290 / pace)]).toBeGreaterThan(20);
    expect(ahead.at(-1)).toBeLessThan(0.5);
    TWN.T = null;
  },
);

it('strollers spread along the street: seldom does one hide another, and nobody leaps', () => {
  enter(960);
  TWN.id = 'market';
  const near = { own: 0, spread: 0 };
  const close = (list: readonly Figure[]) =>
    list.filter((a, i) => list.some((b, j) => j > i && Math.abs(a.x - b.x) < 11)).length;
  const before = new Map<number, number>();
  for (let t = 0; t < 200; t += 0.1) {
    const list: Figure[] = [];
    pushCrowd(list, 1, 190, t);
    near.own += close(list);
    spreadOut([...list, { kind: 'robot', x: 500 } as Figure], { x: 500, half: 0 }, t);
    near.spread += close(list);
    for (const { k, x, kind, al } of list) {
      if (kind === 'tf' && al === 1 && before.has(k)) expect(Math.abs(x - before.get(k)!)).toBeLessThan(5);
      if (al === 1) before.set(k, x);
      else before.delete(k);
    }
  }
  expect(near.spread).toBeLessThan(0.75 * near.own);
});

describe('around the robot', () => {
  const HIM = 500;
  const robot = { kind: 'robot', x: HIM, wy: 80, z: 0.4, k: 0, v: 0, f: 0, dir: 1, al: 1 };
  it('where he stands strollers pass behind him, and whoever chats there steps aside', () => {
    TWN.id = 'tokyo';
    const chats = { ...robot, kind: 'pax', anim: 'talk' };
    const before = new Set<number>();
    for (let t = 1000; t < 1060; t += 0.1) {
      const list: Figure[] = [];
      pushCrowd(list, 1, 190, t);
      Object.assign(chats, { x: HIM + 5, anim: 'talk' });
      list.push(chats);
      makeRoom(list, robot, t);
      if (t > 1003) for (const { x, wy, k } of list) if (Math.abs(x - HIM) < 10 && wy > robot.wy) before.add(k);
      if (t > 1003) expect(Math.abs(chats.x - HIM)).toBeGreaterThan(20);
    }
    expect([...before]).toEqual([]);
  });
  it('whoever has stepped aside goes on talking while time stands still', () => {
    const talks = { ...robot, kind: 'pax', anim: '' };
    for (const t of [8000, 8001, 8002, 8002]) {
      Object.assign(talks, { x: HIM + 5, anim: 'talk' });
      makeRoom([talks], robot, t);
    }
    expect(talks.anim).toBe('talk');
  });
  it.each([
    ['as fast, keeps his distance', 14, 0],
    ['faster, overtakes without walking in him', 20, 2.5],
  ])('whoever comes behind somebody, and is %s', (_, speed, longest) => {
    const [first, second] = [0, 1].map((k) => ({ ...robot, kind: 'pax', k, anim: 'walk' }));
    let together = 0;
    for (let t = 0; t < 20; t += 0.1) {
      Object.assign(first, { x: 100 + 14 * t, wy: 80 });
      Object.assign(second, { x: 90 + speed * t, wy: 80 });
      makeRoom([first, second], null, 2000 + 50 * speed + t);
      if (t > 3 && Math.abs(first.x - second.x) < 14) together += 0.1;
    }
    expect(together).toBeLessThanOrEqual(longest);
    expect(second.x > first.x).toBe(speed > 14);
  });
  it('whoever comes past while he walks goes behind him', () => {
    const rows = [0, 50].map((aside) => {
      const passes = { ...robot, kind: 'cy', x: HIM + aside, wy: 88 };
      makeRoom([passes], { ...robot, anim: 'walk' }, 5);
      return passes.wy;
    });
    expect(rows[0]).toBeLessThan(robot.wy);
    expect(rows[1]).toBeGreaterThan(robot.wy);
  });
  it.each([1, -1])('nobody walks through his own stall, going this way: %i', (dir) => {
    const stall = { ...robot, kind: 'st14', x: HIM + 22, wy: 82 };
    const passes = { ...robot, kind: 'pax', anim: 'walk', dir };
    let before = 88;
    for (let t = 0; t < 16; t += 0.05) {
      Object.assign(passes, { x: HIM + 11 + 14 * (t - 8) * dir, wy: 88 });
      makeRoom([stall, passes], robot, 9000 + 100 * dir + t);
      if (Math.abs(passes.x - stall.x) < 22) expect(passes.wy).toBeLessThan(stall.wy);
      expect(Math.abs(passes.wy - before)).toBeLessThan(3);
      before = passes.wy;
    }
    expect(before).toBe(88);
  });
  it.each([
    ['who comes along before', 'pax', 88],
    ['who comes along beyond', 'pax', 78],
    ['the robot, too, coming along before', 'robot', 88],
  ])('%s a parked car passes it there, and crosses the street afterwards', (_, kind, wy) => {
    const street = TWN.T;
    TWN.T = { amid: [{ car: true, shape: { width: 24 } }] } as unknown as StreetKit;
    const car = { ...robot, kind: 'amid', x: 700, wy: 82.5 };
    const passes = { ...robot, kind, anim: 'walk' };
    const other = 166 - wy;
    for (let t = 0; t < 9; t += 1 / 30) {
      Object.assign(passes, { x: 640 + 15 * t, wy: t < 3.5 ? wy : other });
      makeRoom([car, passes], null, 9500 + 10 * wy + t);
      if (Math.abs(passes.x - car.x) < 15) expect(passes.wy > car.wy).toBe(wy > car.wy);
    }
    expect(passes.wy).toBe(other);
    TWN.T = street;
  });
  it('nobody walks on a tram’s rails, also while it is away, and nobody leaps over them', () => {
    const street = { tram: { a: 140, b: 800, y: 80, per: 100 }, front: { width: 700 } } as unknown as StreetKit;
    pushTram([], street, 20, 0);
    const walkers = [0.3, 0.95].map((z, k) => ({ ...robot, kind: 'tf', k, x: 300 + 100 * k, z, wy: 76 }));
    makeRoom(walkers, null, 7000);
    expect(walkers.map(({ wy }) => wy)).toEqual([81, 65]);
    const [crosses] = walkers;
    for (let t = 1 / 30, before = 81; t < 1; t += 1 / 30, before = crosses.wy) {
      makeRoom([Object.assign(crosses, { z: 0.95, wy: 76 })], null, 7000 + t);
      expect(before - crosses.wy).toBeLessThan(3);
    }
    expect(crosses.wy).toBe(65);
    pushTram([], { ...street, tram: null }, 20, 0);
  });
});

it.each([0.4, 0.9])('the robot is set off from the street in haze as before it (%d)', (z) => {
  ensureEnv(quietView({ scene: 'town', hour: 12 }));
  B.fillStyle = '#c0c0c0';
  B.fillRect(0, 0, W, H);
  clearWx();
  zDrawList(Wx, [{ kind: 'robot', x: 500, wy: 80, z, k: 0, v: 0, f: 0, dir: 1, al: 1 }], (ctx, { x, wy }) => {
    watchRobot(x, wy);
    ctx.fillStyle = '#a05030';
    ctx.fillRect(x - 5, wy - 25, 10, 25);
  });
  flushWx();
  const before = buf.px.slice();
  outlineRobot();
  expect(buf.px.filter((p, i) => p !== before[i]).length).toBeGreaterThan(30);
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

it('where the landmark ends the street he and his companion turn back before the strip’s buttons', () => {
  const kit = paint(wish('miyama'));
  const view = { t: 0, walk: { spot: 'landmark', passenger: 'granny', photo: false } } as unknown as View;
  const farthest = [0.39, 0.45, 0.49].map((phase) => {
    STROLL.clock = phase * STROLL_SECONDS;
    const list: Figure[] = [];
    pushRobot(list, view, kit, 0, true);
    return Math.max(...list.map(({ x }) => x));
  });
  expect(Math.max(...farthest)).toBeLessThan(W - 71);
  expect(Math.max(...farthest)).toBeGreaterThan(W - 100);
});

it('sets out for a walk from where he is seen, and goes on from there afterwards', () => {
  const kit = paint(wish('uji'));
  const at = (more: object, frames: number, atOnce = false) =>
    Array.from({ length: frames }, () => {
      const view = { t: 0, robot: { x: 20, y: 174, anim: 'idle' }, ...more } as unknown as View;
      const him = pushRobot([], view, kit, 1 / 30, atOnce)!;
      if (!view.walk) standClear({ kit } as StreetPicture, him, view.robot!, 1 / 30, { held: true, atOnce });
      return him.x;
    });
  const seen = [
    at({}, 1, true),
    at({ walk: { spot: 'street', passenger: null, photo: false } }, 400),
    at({}, 300),
  ].flat();
  expect(seen.at(-1)).toBe(seen[0]);
  expect(Math.max(...seen) - seen[0]).toBeGreaterThan(200);
  expect(Math.max(...seen.slice(1).map((x, i) => Math.abs(x - seen[i])))).toBeLessThan(4);
});

it('from one slip of the notice board to the next he walks', () => {
  const kit = paint(wish('uji'));
  const robot = { x: 20, y: 174, anim: 'fix' };
  const seen = [400, 413, 387].flatMap((slip, i) =>
    Array.from({ length: 40 }, (_, k) => {
      const him = pushRobot([], { t: 0, robot } as unknown as View, kit, 1 / 30, false)!;
      const atOnce = i + k === 0;
      standClear({ kit } as StreetPicture, him, robot as RobotBody, 1 / 30, { held: true, slip, atOnce });
      return { x: him.x, anim: him.anim };
    }),
  );
  expect([39, 79, 119].map((i) => seen[i])).toEqual([400, 413, 387].map((x) => ({ x, anim: 'fix' })));
  for (let i = 1; i < seen.length; i++) {
    const step = Math.abs(seen[i].x - seen[i - 1].x);
    expect(step).toBeLessThan(3);
    if (step) expect(seen[i].anim).toBe('walk');
  }
});

it('lets the robot stop before a light wall, and where neither a tree nor a banner hides him, nor a shopkeeper looks over his shoulder', () => {
  STLX.length = STLB.length = STLW.length = 0;
  const street = ({ tree, banner, keeper, wall }: Partial<Record<'tree' | 'banner' | 'keeper' | 'wall', number>>) => {
    const [c, houses] = [new Surface(960, H), new Surface(960, H)];
    if (tree) c.getContext().fillRect(tree - 8, 60, 16, 20);
    if (wall) {
      const x = houses.getContext();
      x.fillStyle = '#4a3426';
      x.fillRect(0, 0, 960, H);
      x.clearRect(wall - 20, 0, 40, H);
    }
    const flags = banner ? [[banner, 60, '#ffffff', 0]] : [];
    const traders = keeper ? [[keeper, 0]] : [];
    const key = `${tree} ${banner} ${keeper} ${wall}`;
    const kit = { flags, traders, lm: [0, 0, 0, 0], dyn21: [], calm: [], amid: [], x0: 0 };
    return { key, dy: 0, fg: { c }, front: { c: houses }, back: { c }, kit } as unknown as StreetPicture;
  };
  expect(clearView(street({}), 400, 90)).toBe(400);
  // What he wants next is a few steps away: he is seen to go.
  expect(Math.abs(clearView(street({}), 430, 90) - 400)).toBeGreaterThan(40);
  expect(Math.abs(clearView(street({ wall: 460 }), 400, 90) - 460)).toBeLessThan(8);
  // At a stall he stays with its keeper.
  expect(clearView(street({ wall: 460 }), 400, 90, 0, [380, 424])).toBeLessThanOrEqual(424);
  // Where the street ends lie the strip's buttons.
  expect(clearView(street({}), W - 20, 90, 0, [W - 75, W - 12])).toBeLessThan(W - 68);
  for (const hidden of [street({ tree: 404 }), street({ banner: 398 }), street({ keeper: 402 })]) {
    const aside = Math.abs(clearView(hidden, 400, 90) - 400);
    expect(aside).toBeGreaterThan(6);
    expect(aside).toBeLessThan(40);
  }
  // So does his own stall, but no farther than it has to.
  const tree = Math.round(mapX(92));
  expect(besideThings(street({}), 100, null)).toBe(100);
  expect(besideThings(street({ tree }), 100, null)).not.toBe(100);
  expect(Math.abs(besideThings(street({ tree }), 100, null) - 100)).toBeLessThan(9);
});
