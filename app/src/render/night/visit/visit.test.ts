import { beforeEach, expect, it, vi } from 'vitest';
import { Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { burstAt } from '../../fx/bursts';
import { ensureEnv } from '../../light/env';
import { clearWx, flushWx } from '../../light/moving-layer';
import { WIDE, WM } from '../../shared/metrics';
import { stationLayout } from '../../shared/station/layout';
import { B, buf, enterWide, leaveWide, Wx } from '../../surface';
import { quietView } from '../../testing';
import { v8StationBack, v8StationGlow, v8StationLayer, v8TallFront } from '../wards/frames';
import { V8N } from '../wards/record';
import { VIS, v8VisitPlan } from './plan';

vi.mock('../../fx/bursts', { spy: true });
const bursts: string[] = [];
const LANTERN = { id: 'stone_lantern', x: 118, lit: true, state: 'done', p: 1 };

interface Wish {
  outcome?: string | null;
  t?: number;
  barrier?: number;
  wards?: object[];
  damage?: object[];
  hour?: number;
  visits?: boolean;
}
function viewOf({
  outcome = null,
  t = 0.5,
  barrier = 0.2,
  wards = [LANTERN],
  damage = [],
  hour = 23,
  visits,
}: Wish): View {
  const station = { wards: { level: 1, items: wards, barrier }, damage, props: [] };
  const nightAuto = { yokai: ['tanuki', 'kappa', 'oni'], t, outcome, mode: 'station', barrier };
  return quietView({
    scene: 'station',
    hour,
    season: 'autumn',
    weather: 'clear',
    station,
    nightAuto: visits ? nightAuto : null,
  });
}

/** A whole frame of the full window; answers how many of the frame's pixels the light has touched. */
function frame(wish: Wish): number {
  const view = viewOf(wish);
  ensureEnv(view);
  buf.px.fill(0xff000000);
  clearWx();
  v8StationBack(Wx, view, false);
  v8StationLayer(Wx, view, 4, false);
  v8TallFront(Wx, view, 4);
  flushWx();
  const before = buf.px.slice();
  v8StationGlow(B, view, 4, false);
  return buf.px.filter((p, i) => p !== before[i]).length;
}

beforeEach(() => {
  bursts.length = 0;
  vi.mocked(burstAt).mockImplementation((kind) => void bursts.push(kind));
});
it('lets the visitors come one after another, and all go home before its end', () => {
  const present = (t: number) => {
    frame({ visits: true, outcome: 'calm', t });
    return VIS.map(({ id }) => id).sort();
  };
  expect([0.1, 0.5, 0.9, 1].map(present)).toEqual([['tanuki'], ['kappa', 'oni', 'tanuki'], ['oni'], []]);
});

it.each([
  ['repelled', 0.33, ['barrier'], false],
  ['mischief', 0.7, ['taiko'], true],
  ['calm', 0.6, [], false],
])('tells a night that ends %s from the others', (outcome, t, fires, out) => {
  frame({ visits: true, outcome, t: 0 });
  for (let i = 0; i < 3; i++) frame({ visits: true, outcome, t });
  expect(bursts).toEqual(fires);
  expect(V8N.out.size > 0).toBe(out);
  expect(V8N.rip.length > 0).toBe(outcome === 'repelled');
  expect(V8N.vis?.bar).toBe(outcome === 'repelled' ? 0.6 : 0.2);
});

it.each(['repelled', 'mischief', 'calm'])('nobody leaps in a night that ends %s', (outcome) => {
  const FRAMES = 1200;
  const last = new Map<number, number>();
  let farthest = 0;
  for (let i = 0; i < FRAMES; i++) {
    v8VisitPlan(viewOf({ visits: true, outcome, t: i / FRAMES }), 900 + i / 30, false);
    for (const who of VIS) {
      farthest = Math.max(farthest, Math.abs(who.X - (last.get(who.i) ?? who.X)));
      last.set(who.i, who.X);
    }
  }
  expect(farthest).toBeLessThan(3);
});

it('in the full window pranksters play beside him and each other, and no guest sits in a holiday’s things', () => {
  const robot = { x: 74, y: 174, anim: 'lantern' };
  const bucket = { id: 'bucket', x: 70 };
  const night = (outcome: string, more: object) => {
    const view = viewOf({ visits: true, outcome, t: 0.45 });
    view.nightAuto!.yokai = ['tanuki', 'kappa', 'oni', 'kitsune', 'kodama'];
    Object.assign(view.station!, { props: [bucket] });
    v8VisitPlan({ ...view, ...more } as View, 900, false);
    return VIS.map(({ X }) => X);
  };
  for (const X of night('mischief', { robot })) expect(Math.abs(X - robot.x)).toBeGreaterThan(20);
  expect(Math.min(...night('calm', {}))).toBeLessThan(40);
  expect(Math.min(...night('calm', { fest13: { id: 'obon', x: 27 } }))).toBeGreaterThan(50);
});

it('raises the dome only in full night, as strong as the barrier is', () => {
  const light = (hour: number, barrier: number) => frame({ hour, barrier });
  expect(light(12, 1)).toBe(0);
  expect(light(23, 1)).toBeGreaterThan(light(23, 0) + 500);
});

it('leaves a mark for each kind of damage, and a lantern that is out gives no light', () => {
  const picture = (kind?: string) => {
    const damage = kind ? [{ id: 'x', kind, x: 90 }] : [];
    frame({ hour: 12, damage });
    const copy = new Surface(buf.width, buf.height);
    copy.px.set(buf.px);
    return copy.px.join();
  };
  const kinds = ['tipped', 'scratch', 'mixed', 'torn', undefined].map(picture);
  expect(new Set(kinds).size).toBe(5);
  expect(frame({ barrier: 0, damage: [{ id: 'lamp_row', kind: 'out', x: 108 }] })).toBe(0);
  expect(frame({ barrier: 0 })).toBeGreaterThan(100);
});

it('in the strip guests and whoever is turned away stay outside the dome, pranksters run in', () => {
  Object.assign(WIDE, { iw: 640, ih: 100 });
  const { ww, pc0, T } = stationLayout(viewOf({ visits: true }));
  enterWide(ww, 100);
  Object.assign(WM, { sc: 'station', ax0: pc0, aw: T });
  /** How far inside the dome anybody comes, and how far the first and the third sit from each other. */
  const visit = (outcome: string) => {
    let inside = Number.NEGATIVE_INFINITY;
    let apart = 0;
    for (let t = 0.01; t < 1; t += 0.01) {
      const view = viewOf({ visits: true, outcome, t });
      view.nightAuto!.yokai = ['tanuki', 'kappa', 'oni', 'kitsune', 'kodama'];
      const { d0, d1 } = v8VisitPlan(view, 40 * t, true);
      for (const { X } of VIS) inside = Math.max(inside, Math.min(X - d0, d1 - X));
      const [first, third] = [0, 2].map((who) => VIS.find(({ i }) => i === who)?.X ?? 0);
      if (Math.abs(t - 0.44) < 0.001) apart = first - third;
    }
    return { inside, apart };
  };
  try {
    expect(visit('repelled').inside).toBeLessThan(5);
    expect(visit('mischief').inside).toBeGreaterThan(50);
    const { inside, apart } = visit('calm');
    expect([inside < 0, apart]).toEqual([true, 22]);
  } finally {
    leaveWide();
  }
});
