import { afterEach, beforeEach, expect, it } from 'vitest';
import type { ActorState } from '../../../actors/state';
import { Surface } from '../../../art/surface';
import { QM } from '../../../core/qm';
import type { AnimalView } from '../../../core/records/view';
import { enterWide, leaveWide } from '../../surface';
import { quietView } from '../../testing';
import { clearHits, depthSet, HITS, hitCount, WM } from '../metrics';
import { stationLayout } from '../station/layout';
import { wAnimals } from './animals';
import { findFooting } from './footing';
import { findRoom } from './room';

interface Drawn {
  id: string;
  x: number;
  y: number;
  react: unknown;
  anim: unknown;
}
let drawn: Drawn[] = [];
const actors = QM.Actors;
beforeEach(() => {
  drawn = [];
  QM.Actors = {
    drawAnimal(_ctx: unknown, x: number, y: number, id: string, { react, anim }: ActorState) {
      drawn.push({ id, x, y, react, anim });
      return { x: x - 4, y: y - 8, w: 8, h: 9 };
    },
  } as never;
});
afterEach(() => {
  QM.Actors = actors;
  leaveWide();
});

const ctx = new Surface(10, 10).getContext();
const animal = (more: Partial<AnimalView>): AnimalView =>
  ({ id: 'fox', key: 3, x: 90, y: null, z: 0, anim: 'idle', dir: 1, perch: null, hornAt: 0, ...more }) as AnimalView;
const show = (animals: AnimalView[], scene = 'station', t = 0, ground = 188) =>
  wAnimals(ctx, quietView({ animals }), t, scene, ground);

it('stands them on the platform of the full window, in the fields, up in the air, and on the wire where it hangs', () => {
  show([animal({ z: 1 }), animal({ z: 0 }), animal({ z: null }), animal({ y: 40 })]);
  show([animal({})], 'fields');
  show([animal({ x: 40, y: 118, perch: 'wire' }), animal({ x: 135, y: 118, perch: 'wire' })]);
  expect(drawn.map(({ y }) => y)).toEqual([175, 166, 171, 40, 188, 115, 111]);
});

it('lets those cross the line whom a parked train would hide in the full window', () => {
  const view = quietView({
    scene: 'station',
    train: { kind: 'own', state: 'park', x: 36 },
    trainState: { cars: ['loco', 'passenger'], upgrades: [] },
    station: { wards: { items: [{ id: 'shrine_big', x: 90 }] } },
    animals: [animal({ id: 'dog' }), animal({ id: 'dog', key: 4, x: 12 })],
  });
  const shown = [view, { ...view, train: null }].map((now, i) => {
    findFooting(now, 400 + i / 30, 'station');
    return [false, true].map((before) => {
      drawn = [];
      wAnimals(ctx, now, 0, 'station', 188, before);
      return drawn.map(({ x, y }) => [x, y > 190]);
    });
  });
  findFooting(quietView(), 500, 'station');
  // Once it has gone they still stand before the shrine.
  const sides = [[[12, false]], [[90, true]]];
  expect(shown).toEqual([sides, sides]);
});

it('lets whoever flies without a height of its own bob over its place', () => {
  const rows = new Set<number>();
  for (let t = 0; t < 6; t += 0.1) show([animal({ anim: 'fly', z: 1 })], 'station', t);
  for (const { y } of drawn) rows.add(175 - y);
  expect([Math.min(...rows), Math.max(...rows)]).toEqual([14, 22]);
});

it('startles them for a moment when the horn sounds, but nobody in the air', () => {
  const heard = Date.now();
  show([animal({ hornAt: heard }), animal({ hornAt: heard - 3000 }), animal({ hornAt: heard, anim: 'fly' })]);
  expect(drawn.map(({ react }) => react)).toEqual([-1, 0, 0]);
});

it('lets a bird come down onto the platform of the strip row by row', () => {
  enterWide(640, 100);
  Object.assign(WM, { sc: 'station', ax0: 0, aw: 180, f0: 70, f1: 90, ty0: 164, ty1: 186 });
  depthSet(90, 70);
  for (let y = 118; y < 166; y += 1.5) show([animal({ y, z: 0.3, anim: 'fly' })], 'station', 0, 70);
  show([animal({ z: 0.3 })], 'station', 0, 70);
  const steps = drawn.slice(1).map(({ y }, i) => y - drawn[i].y);
  expect([Math.min(...steps), drawn.at(-1)!.y - drawn[0].y]).toEqual([0, 32]);
  expect(Math.max(...steps)).toBeLessThan(5);
});

it('shows a crow on the wire, and in flight until it is down', () => {
  enterWide(640, 100);
  Object.assign(WM, { sc: 'station', ax0: 0, aw: 180, f0: 70, f1: 90, ty0: 164, ty1: 186, poles: 4 });
  depthSet(90, 70);
  const crow = (more: Partial<AnimalView>) => animal({ id: 'crow', key: 77, x: 70, z: 0, ...more });
  show([crow({ y: 118, perch: 'wire', anim: 'sit' })], 'station', 10, 70);
  for (let t = 10.1; t < 12; t += 0.1) show([crow({})], 'station', t, 70);
  const rows = drawn.map(({ y }) => y);
  expect([rows[0], rows.at(-1)]).toEqual([7, 90]);
  expect(Math.max(...rows.slice(1).map((y, i) => y - rows[i]))).toBeLessThan(9);
  expect([drawn[1].anim, drawn.at(-1)!.anim]).toEqual(['fly', 'idle']);
});

it('can be tapped in the strip, a little beside too', () => {
  enterWide(640, 100);
  clearHits();
  Object.assign(WM, { sc: 'station', ax0: 0, aw: 180, f0: 70, f1: 90, ty0: 164, ty1: 186 });
  depthSet(90, 70);
  show([animal({ z: 0 }), animal({ y: 64 })], 'station', 0, 70);
  expect(drawn).toMatchObject([{ x: 90, y: 90 }, { y: 30 }]);
  expect(hitCount).toBe(2);
  expect(HITS[0]).toEqual({ kind: 'animal', id: 'fox', x: 84, y: 80, w: 12, h: 13 });
});

it('makes room for who stands on the platform of the strip, step by step, and not for who walks by', () => {
  stationLayout(quietView({}));
  enterWide(640, 100);
  Object.assign(WM, { sc: 'station', ax0: 0, aw: 180, f0: 70, f1: 90, ty0: 164, ty1: 186 });
  depthSet(90, 70);
  const beside = (anim: string, t: number) => {
    const view = quietView({ animals: [animal({ key: 55 })], robot: { x: 86, anim }, passengers: [{ x: 30, ent: 0 }] });
    findRoom(view);
    wAnimals(ctx, view, t, 'station', 70);
    return drawn.at(-1)!.x;
  };
  expect(beside('walk', 1)).toBe(90);
  const steps = Array.from({ length: 40 }, (_, i) => beside('idle', 1.05 + 0.05 * i));
  expect(steps.at(-1)).toBeGreaterThan(105);
  expect(Math.max(...steps.slice(1).map((x, i) => x - steps[i]))).toBeLessThan(3);
});
