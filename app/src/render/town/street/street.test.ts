import { describe, expect, it, vi } from 'vitest';
import { type SeasonId, season } from '../../../art/sky';
import { Surface } from '../../../art/surface';
import { w21Facade } from '../details/houses';
import { DB, LMB } from './districts';
import { facadeRow } from './facades';
import { floodlight, floodlit, mirrorGate } from './floodlight';
import { transition } from './joints';
import { settleBehind, wtNew2 } from './kit';
import { finish } from './painting';
import { townStreet } from './paving';
import { wtPlatform } from './platform';
import { firstRow, strSeed, townDepth, townGeo, tRng } from './rows';
import { TDIS, TSTY } from './tables';
import type { House, StreetKit } from './types';

vi.mock('../details/houses', { spy: true });

const D = 72;
const WIDTH = 420;

function newKit(id: string, in_: SeasonId = 'autumn'): StreetKit {
  const kit = wtNew2(WIDTH, 200 + D);
  return Object.assign(kit, { id, season: in_, Sn: season(in_), r: tRng(strSeed(id) + 17), vis: 72 });
}

const spanIn = (kit: StreetKit, x0 = 20, x1 = 380) => ({
  x0,
  x1,
  cx: Math.round((x0 + x1) / 2),
  st: TSTY[kit.id]!,
  s: kit.season,
  Sn: kit.Sn,
  lm: false,
});

/** A district of a place with its street, as numbers that any changed pixel changes. */
function district(id: string, kind: string, landmark: boolean, in_: SeasonId = 'autumn'): number[] {
  const kit = newKit(id, in_);
  const build = (landmark && LMB[id]) || DB[kind] || DB.shops;
  finish(build(kit, spanIn(kit), kit.G));
  townStreet(kit, 20, 380, TSTY[id]!, 'shops', kit.G);
  settleBehind(kit);
  const sum = (px: Uint32Array) => px.reduce((all, p, i) => (Math.imul(all, 31) + p + i) | 0, 0);
  return [sum(kit.back.px), sum(kit.front.px), sum(kit.em.px), kit.r()];
}

const opaque = ({ px, width }: { px: Uint32Array; width: number }, x: number, y: number) =>
  px[y * width + x] >>> 24 === 255;

describe('a street is the same whenever it is painted', () => {
  it('draws the same numbers for a place', () => {
    expect(strSeed('market')).toBe(4234);
    const r = tRng(4251);
    expect([r(), r(), r()].map((v) => v.toFixed(9))).toEqual(['0.279838338', '0.242957263', '0.382733231']);
    expect(tRng(strSeed('tokyo') + 17)()).toBeCloseTo(0.700546139, 8);
    expect(tRng(strSeed('kyoto') + 17)()).toBeCloseTo(0.202920781, 8);
  });

  it('has the same pixels whatever was painted before it', () => {
    const first = Object.entries(TDIS).map(([id, all]) => all!.map(([kind, , lm]) => district(id, kind, lm === true)));
    const again = Object.entries(TDIS)
      .reverse()
      .map(([id, all]) => all!.map(([kind, , lm]) => district(id, kind, lm === true)));
    expect(again.reverse()).toEqual(first);
  });
});

it.each([
  [22, { fs: 4, rd: 8, fg: 4, ns: 6, road0: 205, road1: 213, near1: 218 }],
  [30, { fs: 5, rd: 11, fg: 5, ns: 9, road0: 206, road1: 217, near1: 225 }],
  [42, { fs: 6, rd: 15, fg: 6, ns: 15, road0: 207, road1: 222, near1: 236 }],
  [72, { fs: 11, rd: 26, fg: 11, ns: 24, road0: 212, road1: 238, near1: 261 }],
])('divides a street %i deep', (depth, rows) => {
  expect(townGeo(depth)).toEqual({ D: depth, room: depth, ...rows });
});

it('deepens the street with the strip', () => {
  expect([24, 53, 60, 100, 150, 171, 400].map(townDepth)).toEqual([22, 22, 22, 24, 45, 54, 72]);
});

it.each([100, 150, 200])('from close by, a strip %i rows high shows the sights and the whole street', (h) => {
  const D = townDepth(h);
  expect(200 + D - firstRow(h, D)).toBe(Math.round(h / 1.5));
});

describe('houses', () => {
  /** Every house of long rows in one mode. */
  function row(id: string, mode: House['mode']): House[] {
    vi.mocked(w21Facade).mockClear();
    for (let seed = 0; seed < 12; seed++) {
      const kit = newKit(id);
      kit.r = tRng(seed);
      finish(facadeRow(kit, 10, 400, mode, TSTY[id]!));
    }
    return vi.mocked(w21Facade).mock.calls.map(([, , house]) => house);
  }

  it('fill their row, and none is a sliver', () => {
    for (const { X, w } of row('market', 'shop')) {
      expect(w).toBeGreaterThanOrEqual(15);
      expect(w).toBeLessThanOrEqual(58);
      expect(X + w).toBeLessThanOrEqual(400);
    }
  });

  it.each([
    ['market', 'neon', [3, 4], ['flat']],
    ['tokyo', 'neon', [3, 4, 5], ['flat']],
    ['harbor', 'shed', [1], ['tin']],
    ['market', 'home', [1, 2], ['kawara', 'tin']],
    ['onsen', 'onsen', [1, 2, 3], ['kawara']],
  ] as const)('in %s, %s, are of their kind', (id, mode, floors, roofs) => {
    const houses = row(id, mode);
    expect([...new Set(houses.map((h) => h.floors))].sort()).toEqual(floors);
    expect([...new Set(houses.map((h) => h.roof))].sort()).toEqual(roofs);
  });
});

it('lights no far window behind a wall', () => {
  for (const [id, kind] of [
    ['tokyo', 'konbini'],
    ['tokyo', 'neon'],
  ]) {
    const kit = newKit(id);
    finish(DB[kind]!(kit, spanIn(kit), kit.G));
    const front = kit.em.px.slice();
    const far = kit.behind.em.px.slice();
    settleBehind(kit);
    const changed = [...kit.em.px.keys()].filter((i) => kit.em.px[i] !== front[i]);
    expect(changed.length).toBeGreaterThan(100);
    expect(changed.every((i) => kit.front.px[i] >>> 24 !== 255)).toBe(true);
    expect(far.some((p, i) => p !== 0 && kit.front.px[i] >>> 24 === 255)).toBe(true);
  }
});

it.each(['uji', 'miyama', 'hakone'])('leaves %s its water in a strip of the usual height', (id) => {
  const kit = Object.assign(newKit(id), { vis: 157 });
  finish(LMB[id]!(kit, spanIn(kit), kit.G));
  const open = Array.from({ length: 200 }, (_, y) => y).filter((y) => {
    const seen = Array.from({ length: 300 }, (_, i) => !opaque(kit.back, 50 + i, y) && !opaque(kit.front, 50 + i, y));
    return y > 170 && seen.filter(Boolean).length > 150;
  });
  expect(open.length).toBeGreaterThan(7);
  expect(kit.boatsX[0][2]).toBeGreaterThan(open[0]);
});

it.each([114, 128, 145])("stands Kanazawa's castle on what fog leaves of the picture (%i)", (vis) => {
  const kit = Object.assign(newKit('kanazawa'), { vis });
  finish(LMB.kanazawa!(kit, spanIn(kit), kit.G));
  const rows = Array.from({ length: 200 }, (_, y) => opaque(kit.front, 230, y));
  expect(rows.slice(rows.indexOf(true))).not.toContain(false);
});

it("opens all of Osaka's canal to the water", () => {
  const kit = newKit('osaka');
  kit.bx.fillRect(0, 0, WIDTH, 200);
  finish(LMB.osaka!(kit, spanIn(kit), kit.G));
  for (let x = 21; x < 380; x += 7) {
    expect(opaque(kit.back, x, 180) || opaque(kit.front, x, 180)).toBe(false);
  }
  expect(opaque(kit.back, 10, 180)).toBe(true);
});

it.each([0, 142, 165])(
  'shows every landmark whole, and taps find it there, in a strip that begins at row %i',
  (vis) => {
    for (const id of Object.keys(LMB)) {
      const kit = Object.assign(newKit(id), { vis });
      finish(LMB[id]!(kit, spanIn(kit), kit.G));
      const [x, y, w, h] = kit.lm;
      expect(y, id).toBeGreaterThan(vis);
      expect(h, id).toBeGreaterThan(16);
      const painted = (row: number) =>
        Array.from({ length: w }, (_, i) => x + i).some(
          (col) => opaque(kit.front, col, row) || opaque(kit.back, col, row),
        );
      // Hakone's is the mountain, which belongs to the far country.
      if (id !== 'hakone') expect([painted(y + 3), painted(y + h - 3)], id).toEqual([true, true]);
    }
  },
);

it.each([
  [160, 177],
  [0, 157],
  [-72, 146],
  [161, 178],
])('hangs the arch of a shopping street below the upper edge (%i)', (vis, beam) => {
  const kit = newKit('market');
  kit.vis = vis;
  transition(kit, 200, 'gate', TSTY.market!, kit.G);
  // The board ends where the beam begins; beside the posts nothing hangs lower.
  expect([beam - 1, beam, beam + 1].map((y) => opaque(kit.front, 215, y))).toEqual([true, false, false]);
  transition(kit, 100, 'no such joint', TSTY.market!, kit.G);
  expect(opaque(kit.front, 100, 199)).toBe(false);
});

it('keeps a low strip free of small things on the ground', () => {
  const shallow = Object.assign(wtNew2(WIDTH, 222), { id: 'tokyo', season: 'autumn', Sn: season('autumn') });
  townStreet(shallow as StreetKit, 0, WIDTH, TSTY.tokyo!, 'shops', townGeo(22));
  wtPlatform(shallow as StreetKit, 114, 'autumn', 'tokyo');
  const guides = 0xff000000 | (0x38 << 16) | (0xb8 << 8) | 0xd8;
  expect(shallow.front.px.includes(guides >>> 0)).toBe(false);
  const deep = newKit('tokyo');
  townStreet(deep, 0, WIDTH, TSTY.tokyo!, 'shops', deep.G);
  expect(deep.front.px.includes(guides >>> 0)).toBe(true);
});

it('lights the landmark from below, but neither the hills behind it nor windows that shine already', () => {
  const [front, em] = [new Surface(60, 200), new Surface(60, 200)];
  front.getContext().fillRect(20, 150, 20, 40);
  em.getContext().fillRect(30, 160, 1, 1);
  floodlight({ lm: [10, 140, 40, 60], front, em });
  const alpha = (x: number, y: number) => em.px[y * 60 + x] >>> 24;
  expect([alpha(12, 160), alpha(30, 145), alpha(30, 160)]).toEqual([0, 0, 255]);
  expect(alpha(30, 189)).toBeGreaterThan(alpha(30, 151));
});

it('lights only what is painted meanwhile, and leaves its windows alone', () => {
  const [back, em] = [new Surface(20, 20), new Surface(20, 20)];
  const x = back.getContext();
  x.fillRect(0, 0, 20, 20);
  x.fillStyle = '#ffffff';
  floodlit(back, em, () => {
    x.fillRect(5, 5, 4, 10);
    em.getContext().fillRect(6, 6, 1, 1);
  });
  const alpha = (X: number, y: number) => em.px[y * 20 + X] >>> 24;
  expect([alpha(4, 10), alpha(5, 4), alpha(6, 6), alpha(9, 10)]).toEqual([0, 0, 255, 0]);
  expect(alpha(5, 14)).toBeGreaterThan(alpha(5, 5));
});

it('shows a lit gate again in the water before it, and not on the shore', () => {
  const [front, em] = [new Surface(60, 200), new Surface(60, 200)];
  const x = front.getContext();
  x.fillStyle = '#e0452b';
  x.fillRect(20, 150, 20, 30);
  x.fillRect(0, 190, 60, 10);
  mirrorGate({ front, em } as StreetKit, 30, 180, 20, 30, 192);
  const shines = (y: number) => em.px[y * 60 + 30] !== 0;
  expect([179, 180, 189, 190].map(shines)).toEqual([false, true, true, false]);
});
