import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { burstAt } from '../../fx/bursts';
import { ensureEnv } from '../../light/env';
import { clearHits, HITS, hitCount } from '../../shared/metrics';
import { B, buf, enterWide, leaveWide, W } from '../../surface';
import { quietView } from '../../testing';
import { V8 } from '../../traces';
import { v8Post } from './after-scene';
import { watchersOf } from './town';

vi.mock('../../fx/bursts', { spy: true });
const bursts: [string, number][] = [];
beforeEach(() => {
  bursts.length = 0;
  buf.px.fill(0);
  vi.mocked(burstAt).mockImplementation((kind, x) => void bursts.push([kind, x]));
});
afterEach(() => {
  V8.ride = V8.town = null;
  leaveWide();
});

function draw(more: object, scene: 'ride' | 'town' = 'ride', t = 4): void {
  const view = quietView({ scene, hour: 23, season: 'autumn', weather: 'clear', ...more });
  ensureEnv(view);
  v8Post(view, t, scene, false);
}
const standAt = (back: boolean) => {
  V8.ride = { X0: 10, len: 104, lpx: 58, rw: 250, back, say: null, ends: [10, 114] };
};
const ride = (back: boolean, anim = 'walk', upgrades: string[] = []) => {
  standAt(back);
  const yokai = anim ? [{ id: 'tanuki', x: 150, y: null, anim }] : [];
  draw({ ride: { night: true, yokai }, trainState: { cars: ['loco', 'passenger'], upgrades, tier: 0 } });
};

it('hangs the bell at the train’s front, also on the way home', () => {
  const bell = (back: boolean) => {
    ride(back, '');
    const bare = buf.px.slice();
    buf.px.fill(0);
    ride(back, '', ['suzu_bell']);
    const columns = [...buf.px.keys()].filter((i) => buf.px[i] !== bare[i]).map((i) => i % W);
    buf.px.fill(0);
    return (Math.min(...columns) + Math.max(...columns)) / 2;
  };
  expect(Math.abs(bell(false) - 110)).toBeLessThan(4);
  expect(Math.abs(bell(true) - (W - 110))).toBeLessThan(4);
});

it('lets a fleeing yokai burst once each time it flees', () => {
  for (const anim of ['flee', 'flee', 'walk', 'flee']) ride(false, anim);
  expect(bursts).toEqual([
    ['barrier', 78],
    ['barrier', 78],
  ]);
});

it('in the strip, too, whoever waits only sways', () => {
  enterWide(640, 100);
  V8.ride = { X0: 260, len: 104, lpx: 58, rw: 72, back: false, say: null, ends: [260, 364] };
  const at = (x: number, t: number) => {
    clearHits();
    const yokai = [{ id: 'tanuki', x, y: null, anim: 'idle' }];
    draw(
      { ride: { night: true, yokai }, trainState: { cars: ['loco'], upgrades: [], tier: 0, moving: false } },
      'ride',
      t,
    );
    return HITS.slice(0, hitCount).find(({ kind }) => kind === 'yokai')!.x;
  };
  expect(at(163, 20) - at(157, 21)).toBe(6);
});

it('whoever goes fades where he was before the next one comes, and stays behind when the train goes on', () => {
  const seenAt = (t: number, id: string | null, moving = false) => {
    clearHits();
    const yokai = id ? [{ id, x: id === 'kappa' ? 170 : 150, y: null, anim: 'wave' }] : [];
    draw({ ride: { night: true, yokai }, trainState: { cars: ['loco'], upgrades: [], tier: 0, moving } }, 'ride', t);
    return HITS.slice(0, hitCount).map((hit) => hit.id)[0];
  };
  enterWide(640, 100);
  standAt(false);
  expect(seenAt(50, 'tanuki')).toBe('tanuki');
  expect([50.3, 50.6, 50.9, 51.2].map((t) => seenAt(t, 'kappa'))).toEqual(['tanuki', 'tanuki', undefined, 'kappa']);
  expect([51.4, 51.6].map((t) => seenAt(t, 'kappa', true))).toEqual(['kappa', undefined]);
});

it('shimmers over a town only at night, watched by the same three', () => {
  const touched = (hour: number) => {
    buf.px.fill(0);
    V8.town = { x0: 0, base: 250 };
    draw({ hour, town: { id: 'kyoto' } }, 'town');
    return buf.px.some(Boolean);
  };
  expect([touched(12), touched(23)]).toEqual([false, true]);
  expect(watchersOf('kyoto')).toEqual(watchersOf('kyoto'));
  expect(new Set(watchersOf('kyoto')).size).toBe(3);
  expect(B.globalAlpha).toBe(1);
});
