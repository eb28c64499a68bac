// Beside towns and rides the very land of the scene goes on.
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { ensureEnv, SKY_ROWS } from '../../light/env';
import { frameRide } from '../../ride/frame';
import { farBeside, hillsBeside, lineBeside, nearBeside } from '../../ride/land/beside';
import { LG } from '../../ride/land/geometry';
import { shownRide } from '../../ride/scene';
import { _tunForce } from '../../ride/tunnels/answers';
import { besideScene, buf, TALL_H, TALL_W } from '../../surface';
import { apart, quietView } from '../../testing';
import { W21U } from '../../town/details/own-place';
import type { OwnThing } from '../../town/details/things/own-carts';
import { CITY_IDS } from '../../town/tall/cities/builders';
import { cityKit } from '../../town/tall/kit';
import { RIDE } from '../../traces';
import { fieldsStill } from '../static';
import { tallBox } from './box';
import { edgeRows } from './land-beside';
import { outskirts } from './outskirts';
import { streetNow } from './street';
import { hidesSky } from './town';

const BEFORE = 120;
const WIDTH = TALL_W + 2 * BEFORE;

const light = (view: View) => ensureEnv(view);
const landBeside = (view: View) => outskirts(view).paint(view, 0, WIDTH, BEFORE);

function streetOf(id: string) {
  return streetNow({ id, season: 'summer', before: BEFORE, after: BEFORE });
}

const columnOf = ({ px, width }: Surface, x: number, from: number, to: number) =>
  Array.from({ length: to - from }, (_, y) => px[(from + y) * width + x]);

beforeEach(() => light(quietView({ scene: 'town', season: 'summer' })));
afterEach(() => {
  _tunForce();
  tallBox(0, 0);
});

it('continues a village with the street that its scene is cut from', () => {
  const { front } = streetOf('miyama');
  const scene = cityKit('miyama', 'summer', false).near.c;
  // Joints between the courses of a pavement, and the ground before it: rows of one colour that end nowhere.
  for (const y of [251, 263, 278]) {
    expect(front.px[y * WIDTH + BEFORE - 1]).toBe(scene.px[y * TALL_W]);
    expect(front.px[y * WIDTH + BEFORE + TALL_W]).toBe(scene.px[y * TALL_W + TALL_W - 1]);
  }
});

it.each(['kyoto', 'market', 'harbor'])(
  'has houses on both sides of %s, and nothing that the scene cuts in half',
  (id) => {
    const { front, near } = streetOf(id);
    const rows = (x: number, from: number, to: number, picture = front) => {
      let n = 0;
      for (let y = from; y < to; y++) if (picture.px[y * WIDTH + x] !== 0) n++;
      return n;
    };
    const housed = (from: number) =>
      Array.from({ length: BEFORE }, (_, x) => rows(from + x, 150, 200)).filter((n) => n > 9);
    expect(housed(0).length).toBeGreaterThan(40);
    expect(housed(BEFORE + TALL_W).length).toBeGreaterThan(40);
    expect(rows(BEFORE - 1, 200, 300, near) + rows(BEFORE + TALL_W, 200, 300, near)).toBe(0);
  },
);

it.each(CITY_IDS)('paints the land of %s’s landmark as wide as the window, and the scene shows its middle', (id) => {
  const { back, front } = streetNow({ id, season: 'autumn', before: BEFORE, after: BEFORE, near: true });
  const scene = cityKit(id, 'autumn', true);
  const alike = [0, 1, TALL_W - 2, TALL_W - 1].map((x) => {
    const rows = (wide: Surface, own: Surface) => {
      const [a, b] = [columnOf(wide, BEFORE + x, 0, TALL_H), columnOf(own, x, 0, TALL_H)];
      return a.filter((p, y) => p === b[y] || apart(p, b[y]) < 60).length / TALL_H;
    };
    return Math.min(rows(back, scene.back), rows(front, scene.front));
  });
  expect(Math.min(...alike)).toBeGreaterThan(0.9);
});

it('has no stars above the gates of kyoto, and stars above hiroshima’s maples', () => {
  const at = (id: string, landmark: boolean) => quietView({ scene: 'town', town: { id, landmark } });
  expect([at('kyoto', true), at('kyoto', false), at('hiroshima', true)].map(hidesSky)).toEqual([true, false, false]);
});

it('shows wood above and below the window’s sides, and the scene in its middle', () => {
  const view = quietView({ scene: 'town', season: 'summer', town: { id: 'kyoto', landmark: true } });
  light(view);
  landBeside(view);
  buf.px.fill(0xffffffff);
  for (const { px } of Object.values(edgeRows(BEFORE))) {
    const [left, scene, right] = [20, BEFORE, WIDTH - 20].map((x) => px[x]);
    expect(scene).toBe(0xffffffff);
    for (const p of [left, right]) expect((p >>> 8) & 255).toBeGreaterThan(Math.max(p & 255, (p >>> 16) & 255));
  }
});

it('leaves the place’s own thing to the scene', () => {
  const eggs = vi.spyOn(W21U as Record<string, OwnThing>, 'eggs');
  streetNow({ id: 'hakone', season: 'spring', before: 240, after: 240 });
  expect(eggs.mock.calls.filter(([kit]) => 'cut' in kit)).toEqual([]);
});

it('has no light of a lamp without the lamp', () => {
  const { near, nearLit } = streetOf('onsen');
  const columns = ({ px }: Surface) =>
    new Set(
      Array.from(px.keys())
        .filter((i) => px[i] !== 0)
        .map((i) => i % WIDTH),
    );
  const lamps = columns(near);
  expect([...columns(nearLit)].filter((x) => !lamps.has(x))).toEqual([]);
});

it('goes on with the open sea beside hiroshima', () => {
  const { back, before } = streetNow({ id: 'hiroshima', season: 'summer', before: 240, after: 240 });
  const beside = 170 * back.width + before + TALL_W;
  expect(back.px.subarray(beside, beside + 60).filter((p) => p !== 0)).toHaveLength(0);
});

it('shows no sky below the harbour’s wall', () => {
  const { front } = streetOf('harbor');
  expect([0, BEFORE - 1, BEFORE + TALL_W].filter((x) => columnOf(front, x, 150, 200).includes(0))).toEqual([]);
});

it('has one lighthouse in the harbour’s bay, however much of it is seen', () => {
  const { back, before } = streetNow({ id: 'harbor', season: 'summer', before: 240, after: 240 });
  const [lamp, again] = [153, 360];
  expect(columnOf(back, before + lamp - again, 80, 100).filter(Boolean)).toEqual([]);
});

it('ends the hot springs’ roofs beside the scene, not at its edge', () => {
  const { front } = streetOf('onsen');
  const roofed = (x: number) => front.px[98 * WIDTH + BEFORE + x] !== 0;
  expect([-5, -4, -1].map(roofed)).toEqual([false, true, true]);
});

it('lights the houses across the bay of ine as far as one sees', () => {
  const { lit } = streetOf('ine');
  const windows = Array.from({ length: 60 }, (_, x) => columnOf(lit, WIDTH - 60 + x, 136, 158).some(Boolean));
  expect(windows.filter(Boolean).length).toBeGreaterThan(8);
});

it('lights the road on both sides of the scene’s edge where a lamp stands there', () => {
  const { ground } = streetOf('kurama');
  expect(ground.px[278 * WIDTH + BEFORE + TALL_W] >>> 24).toBeGreaterThan(120);
});

it.each(['nara', 'kamakura', 'shirakawa'])('cuts no lamp’s pool of light in half beside %s', (id) => {
  const { ground } = streetOf(id);
  const lit = (x: number) => ground.px[270 * WIDTH + x] !== 0;
  expect([BEFORE - 14, BEFORE + TALL_W + 13].map(lit)).toEqual([false, false]);
});

it('lights the ground before lit fronts and under lamps, and less towards the scene', () => {
  const { ground } = streetOf('hakone');
  const lit = (x: number, from: number, to: number) => {
    let most = 0;
    for (let y = from; y < to; y++) most = Math.max(most, ground.px[y * WIDTH + x] >>> 24);
    return most;
  };
  const columns = (from: number, to: number) => Array.from({ length: BEFORE }, (_, x) => lit(x, from, to));
  expect(Math.max(...columns(202, 210))).toBeGreaterThan(120);
  expect(Math.max(...columns(268, 276))).toBeGreaterThan(120);
  expect(lit(BEFORE - 1, 200, 290) + lit(BEFORE + TALL_W, 200, 290)).toBe(0);
});

it.each([
  ['by day', 12, {}],
  ['on the way home', 12, { from: 'kyoto', to: 'station' }],
  ['under a low sun', 17.3, {}],
  ['by night', 23, {}],
  ['at a tunnel in a sea cliff', 12, { anch: { br: null, tn: 80 } }],
  ['while another train passes', 12, { stop: 'signal', stopT: 0.5 }],
  ['at a halt', 12, { cause: { kind: 'halt', d: 0, t: 0.5, left: 9 } }],
  ['at a level crossing', 12, { d: 220 }],
])('shows the land and the trains of a ride %s as the scene does', (_, hour, more) => {
  const ride = { from: 'station', to: 'kyoto', region: 'kansai', ...more };
  const trainState = { ...quietView().trainState, cars: ['loco', 'passenger', 'passenger'], moving: !('stop' in more) };
  const view = quietView({ scene: 'ride', season: 'summer', hour, ride, trainState });
  RIDE.d = 'd' in more ? more.d : 0;
  _tunForce('coastal_rock');
  light(view);
  frameRide(view, 0, 0);
  const scene = buf.px.slice();
  besideScene(WIDTH, BEFORE, () => {
    farBeside(0, BEFORE);
    hillsBeside(0, BEFORE);
    nearBeside(0, BEFORE);
    lineBeside(BEFORE);
    for (const y of [140, 150, 170, LG.rw - 13, 300]) {
      const from = y * WIDTH + BEFORE;
      expect(buf.px.slice(from, from + TALL_W)).toEqual(scene.slice(y * TALL_W, (y + 1) * TALL_W));
    }
  });
});

it.each([
  ['level crossing', 'crossing', 0],
  ['small station', 'station', 3 * 1020],
] as const)('shows a %s beside the scene before it comes in', (_, what, from) => {
  tallBox(WIDTH, TALL_H, 1, BEFORE);
  const view = quietView({ scene: 'ride', season: 'summer', ride: { from: 'station', to: 'kyoto', region: 'kansai' } });
  light(view);
  RIDE.d = from;
  do {
    RIDE.d += 10;
    frameRide(view, 0, 0);
  } while (!((shownRide()[what] ?? WIDTH) < TALL_W + BEFORE / 2));
  const painted = () => landBeside(view).px.slice(0, LG.frontY * WIDTH);
  const there = painted();
  Object.assign(shownRide(), { [what]: null });
  expect(painted().filter((p, i) => i % WIDTH >= BEFORE + TALL_W && p !== there[i]).length).toBeGreaterThan(100);
});

it('a level crossing in sight stays while the train comes to water', () => {
  tallBox(WIDTH, TALL_H, 1, BEFORE);
  const crossingIn = (scenery: string | null, d: number) => {
    const ride = { from: 'station', to: 'kyoto', region: 'kansai', scenery };
    const view = quietView({ scene: 'ride', season: 'summer', ride });
    light(view);
    RIDE.d = d;
    frameRide(view, 0, 0);
    landBeside(view);
    return shownRide().crossing;
  };
  const before = crossingIn(null, 220);
  expect(crossingIn('river', 240)).toBe(before! - 20);
});

it('lets a train that passes come in at the edge of the window', () => {
  tallBox(WIDTH, TALL_H, 1, BEFORE);
  const beside = (stopT: number) => {
    const ride = { from: 'station', to: 'kyoto', region: 'kansai', stop: 'signal', stopT };
    const view = quietView({ scene: 'ride', ride, trainState: { ...quietView().trainState, moving: false } });
    light(view);
    frameRide(view, 0, 0);
    const row = (LG.rw - 30) * WIDTH;
    return landBeside(view).px.slice(row + BEFORE + TALL_W, row + WIDTH);
  };
  const empty = beside(0.38);
  expect(beside(0.5).filter((p, x) => p !== empty[x]).length).toBeGreaterThan(BEFORE - 20);
});

it('shows mountains beside a ride in their own colours, however much of the scene they fill', () => {
  RIDE.d = 1500;
  const ride = { from: 'station', to: 'kyoto', region: 'shonan' };
  const view = quietView({ scene: 'ride', season: 'summer', ride });
  light(view);
  frameRide(view, 0, 0);
  const { px } = landBeside(view);
  for (const y of [126, 134]) {
    expect(apart(px[y * WIDTH + BEFORE + TALL_W], buf.px[(y + 1) * TALL_W - 1])).toBeLessThan(40);
  }
});

it('goes on with the cars of a long train, and with a carriage’s windows and seats', () => {
  const ride = { from: 'station', to: 'kyoto', region: 'kansai', d: 900 };
  const beside = (carriages: number) => {
    const cars = ['loco', ...Array(carriages).fill('passenger')];
    const view = quietView({ scene: 'ride', season: 'summer', ride, trainState: { ...quietView().trainState, cars } });
    light(view);
    frameRide(view, 0, 0);
    return landBeside(view).px.slice((LG.rw - 30) * WIDTH, (LG.rw - 30) * WIDTH + BEFORE);
  };
  const [short, long] = [beside(1), beside(5)];
  expect(long.filter((p, x) => p !== short[x]).length).toBeGreaterThan(BEFORE - 10);

  const car = { index: 1, kind: 'dining', decor: [], passengers: [], sel: null };
  const inside = quietView({ scene: 'car', season: 'summer', car });
  light(inside);
  const { px } = landBeside(inside);
  expect(new Set(px.subarray(80 * WIDTH, 80 * WIDTH + BEFORE)).size).toBeGreaterThan(12);
});

it.each([12, 23])('has the cars of a long train dark in a tunnel beside the scene, too, at %i', (hour) => {
  const trainState = { ...quietView().trainState, cars: ['loco', ...Array(5).fill('passenger')] };
  const ride = { from: 'station', to: 'market', region: 'local' };
  const view = quietView({ scene: 'ride', season: 'autumn', hour, ride, trainState });
  const [open, inBore] = [900, 1800].map((d) => {
    RIDE.d = d;
    light(view);
    frameRide(view, 0, 0);
    // Below the windows.
    const from = (LG.rw - 13) * WIDTH;
    const row = landBeside(view).px.slice(from + BEFORE / 2, from + BEFORE);
    return row.reduce((sum, p) => sum + ((p >>> 8) & 255), 0);
  });
  expect(inBore).toBeLessThan(0.7 * open);
});

it('has a tunnel’s hill whole beside the scene as it comes, and nothing of it once it has gone', () => {
  const ride = { from: 'station', to: 'market', region: 'local' };
  const view = quietView({ scene: 'ride', season: 'summer', ride });
  const above = (d: number, paint: () => Surface) => {
    RIDE.d = d;
    light(view);
    frameRide(view, 0, 0);
    return paint().px.slice(0, LG.nearY * WIDTH);
  };
  const open = above(1200, () => landBeside(view));
  const roll = () => outskirts(view).pass!(view, 0, WIDTH, BEFORE);
  const hill = above(1420, roll).filter((p, i) => p !== open[i]);
  expect(hill.length).toBeGreaterThan(500);
  expect(above(1200, roll)).toEqual(open);
});

it('goes on with the terraces of the fields from both ends of the scene', () => {
  const view = quietView({ scene: 'fields', season: 'summer' });
  light(view);
  const { px: scene } = fieldsStill(view)!;
  const { px } = landBeside(view);
  let same = 0;
  const rows = [170, 190, 225, 250, 280, 310];
  for (const y of rows) {
    if (px[y * WIDTH + BEFORE - 1] === scene[y * TALL_W]) same++;
    if (px[y * WIDTH + BEFORE + TALL_W] === scene[(y + 1) * TALL_W - 1]) same++;
  }
  expect(same).toBeGreaterThan(rows.length);
});

it.each([
  ...[...CITY_IDS, 'market', 'onsen', 'harbor', 'uji'].map((id) => [id, 'street', false] as const),
  ...CITY_IDS.map((id) => [id, 'landmark', true] as const),
])('has land or water everywhere beside %s’s %s', (id, _, near) => {
  const { range, back, front } = streetNow({ id, season: 'summer', before: BEFORE, after: BEFORE, near });
  const kit = cityKit(id, 'summer', near);
  const sea = id === 'harbor' ? [246, TALL_H] : (kit.sea ?? (near ? kit.canal : null));
  const holes = new Set<number>();
  for (let y = SKY_ROWS; y < TALL_H; y++) {
    if (sea && y >= sea[0] && y < sea[1]) continue;
    for (let x = 0; x < WIDTH; x++) {
      const i = y * WIDTH + x;
      if ((x < BEFORE || x >= BEFORE + TALL_W) && !(front.px[i] || back.px[i] || range?.px[i])) holes.add(y);
    }
  }
  expect([...holes]).toEqual([]);
});
