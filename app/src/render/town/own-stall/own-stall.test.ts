import { afterEach, beforeEach, expect, it } from 'vitest';
import { ITEM14, itemSpr } from '../../../art/goods';
import { Surface } from '../../../art/surface';
import { V14 } from '../../../data/pack';
import { robFront } from '../../shared/figures/actors';
import { clearHits, depthSet, HITS, hitCount, zY } from '../../shared/metrics';
import { enterWide, leaveWide } from '../../surface';
import { quietView } from '../../testing';
import type { StreetKit } from '../street/types';
import type { TownFigure } from '../wide/people';
import type { TownDistrict } from '../wide/town';
import { pushTram } from '../wide/tram';
import { draw14 } from './draw';
import './draw';
import { type StallFigure, stall14Push } from './entries';
import { stallSpot } from './spot';

const mapX = (x: number) => 100 + 3 * x;
const push = (town: object | null, found: object[] = [], t = 0) => {
  const list: TownFigure[] = [];
  stall14Push(quietView({ town, found, t }), list, mapX);
  return list;
};
const stall = (more: object = {}) => ({
  stall: { x: 96, z: 0.7, items: ['fan', 'top'], phase: 'wait', t: 0, ...more },
});

beforeEach(() => {
  enterWide(640, 100);
  depthSet(97, 79);
  clearHits();
});
afterEach(leaveWide);

it('every thing of the pack has a picture of its own', () => {
  expect(Object.keys(ITEM14).sort()).toEqual(Object.keys(V14.ITEMS).sort());
  const looks = new Set(Object.keys(ITEM14).map((id) => itemSpr(id).px.join()));
  expect(looks.size).toBe(30);
  expect(looks.has(itemSpr('no such thing').px.join())).toBe(false);
});

it('he stands 22 pixels left of his table, a customer 27 right of it and nearer', () => {
  const customer = { key: 'c', look: null, x: 108, z: 0.64, dir: -1, anim: 'talk' };
  const [buyer, table] = push(stall({ customer }));
  expect(table).toMatchObject({ kind: 'st14', x: mapX(88) + 22, z: 0.7, cx: buyer.x });
  expect(buyer).toMatchObject({ kind: 'cu14', x: table.x + 27, z: 0.64 });
  expect(push(stall({ x: undefined }), [{ id: 'shell', x: 10, z: 0.3 }])).toMatchObject([{ kind: 'fd14', z: 0.3 }]);
  expect(push(null, Array(13).fill({ id: 'shell', x: 10, z: 0.2 }))).toHaveLength(12);
});

it('he stands behind his table or a parked car, also while somebody passes close before both', () => {
  const [robot, passes] = ['robot', 'ani'].map((kind, i) => ({ kind, x: 400, wy: 80 + 4 * i }));
  const table = { kind: 'st14', x: 422, wy: 82 };
  const order = (list: (typeof table)[]) => {
    robFront(list, robot);
    return list.map(({ kind }) => kind);
  };
  expect(order([robot, passes])).toEqual(['ani', 'robot']);
  expect(order([robot, table, passes])).toEqual(['robot', 'st14', 'ani']);
  expect(order([robot, { kind: 'amid', x: 410, wy: 82 }, passes])).toEqual(['robot', 'amid', 'ani']);
  expect(order([robot, { kind: 'amid', x: 500, wy: 82 }, passes])).toEqual(['amid', 'ani', 'robot']);
});

it('fades with its customer when he has to leave before he has packed up', () => {
  const customer = { key: 'c', look: null, x: 108, z: 0.64, dir: -1, anim: 'talk' };
  for (const t of [50, 50.9]) push(stall({ customer }), [], t);
  const [buyer, table] = push({}, [], 51.2);
  expect([buyer, table]).toMatchObject([{ kind: 'cu14' }, { kind: 'st14' }]);
  for (const { al } of [buyer, table] as StallFigure[]) expect(al).toBeCloseTo(0.5);
  expect(push({}, [], 51.9)).toEqual([]);
});

it('a customer comes and goes little by little where the street ends', () => {
  const shares = [-18, -14, -10, -6, 108, 190, 194].map((x) => {
    const [buyer] = push(stall({ customer: { key: 'c', look: null, x, z: 0.64, dir: 1, anim: 'walk' } }));
    return (buyer as StallFigure).al;
  });
  expect(shares).toEqual([0, 0, 0.5, 1, 1, 0.5, 0]);
});

it('coins fly only to a table with a customer; table and found things can be tapped', () => {
  const paint = (more: object) => {
    const x = new Surface(640, 100).getContext();
    const table = push(stall({ phase: 'deal', t: 0.5, ...more })).at(-1) as StallFigure;
    draw14(x, table, 1);
    // Right of the price board, where only coins come.
    const { px, width } = x.canvas as Surface;
    return px.some((p, i) => p !== 0 && i % width > table.x + 24);
  };
  expect(paint({ customer: null })).toBe(false);
  expect(paint({ customer: { x: 108 }, t: 0.45 })).toBe(true);
  clearHits();
  draw14(new Surface(640, 100).getContext(), push(null, [{ id: 'shell', x: 10, z: 0.3 }])[0], 0);
  expect(HITS.slice(0, hitCount)).toMatchObject([{ kind: 'found', id: 'shell', x: 124, w: 12 }]);
});

const at = (type: string, u0: number, u1: number) => ({ type, u0, u1 }) as TownDistrict;
it.each([
  ['the quietest district', [at('shops', 30, 60), at('homes', 60, 90), at('park', 90, 130)], null, 110],
  ['within reach', [at('shops', 30, 60), at('park', 156, 200)], null, 45],
  ['beside a landmark', [{ ...at('temple', 40, 120), landmark: true }], null, 106],
  ['clear of the notice board', [at('park', 40, 60)], 55, 81],
  ['beside the board, where nothing else fits', [at('harbour', 0, 180)], 30, 56],
])('the free spot lies in %s', (_where, districts, board, x) => {
  expect(stallSpot(districts, board)).toEqual({ x, z: 0.55 });
});

it('where a tram runs his stall stands before its rails', () => {
  const tram = { a: 140, b: 800, y: 86, per: 100 };
  const streetWith = (line: object | null) =>
    pushTram([], { tram: line, front: { width: 700 } } as unknown as StreetKit, 20, 0);
  streetWith(tram);
  expect(zY(stallSpot([], 80)!.z)).toBeGreaterThan(tram.y + 2);
  streetWith(null);
  expect(stallSpot([], 80)!.z).toBe(0.55);
});

it('there is no spot without a district and a board', () => {
  expect(stallSpot([], null)).toBeNull();
});
