import { afterEach, expect, it } from 'vitest';
import { Surface } from '../../../../art/surface';
import type { RareView } from '../../../../core/records/view';
import { env } from '../../../light/env';
import { enterWide, leaveWide } from '../../../surface';
import { quietView } from '../../../testing';
import { CHORE, frame, RARE, SUN } from '../../../traces';
import { watchStation } from '../../coming';
import { findRoom } from '../../figures/room';
import { clearHits, HITS, hitCount, WIDE } from '../../metrics';
import type { ChoreEntry } from '../../station/chores/entries';
import { stationLayout, wLay } from '../../station/layout';
import { wRareStation } from './merchant';
import { wRainbow } from './rainbow';
import { rareK, rareSync } from './state';

const sync = (id: string | null, t: number, progress = 0.5) =>
  rareSync({ rare: id ? ({ id, t: progress } as RareView) : null, t });
afterEach(() => {
  sync(null, 0);
  leaveWide();
});

it('fades in over three seconds and out at its end; what comes back begins anew', () => {
  sync('merchant', 10);
  expect([RARE.id, rareK()]).toEqual(['trader', 0]);
  sync('merchant', 11.5);
  expect(rareK()).toBe(0.5);
  sync('merchant', 20, 0.96);
  expect(rareK()).toBeCloseTo(0.5);
  sync(null, 21);
  expect([RARE.id, rareK()]).toEqual([null, 0]);
  sync('merchant', 22);
  expect(rareK()).toBe(0);
});

it('the merchant rolls his cart sixty pixels to its place, where it can be tapped', () => {
  Object.assign(WIDE, { iw: 640, ih: 100 });
  const view = quietView();
  const { pc1 } = stationLayout(view);
  enterWide(640, 100);
  const at = (t: number) => {
    sync('merchant', t);
    findRoom(view);
    clearHits();
    wRareStation(new Surface(640, 100).getContext(), t, wLay());
    return HITS[hitCount - 1].x;
  };
  expect([at(0), at(3)]).toEqual([pc1 - 156, pc1 - 96]);
  // Next time a holiday's lanterns stand there.
  const lanterns = pc1 - 70;
  CHORE.list[CHORE.n++] = { p: { id: 'fest13' }, X: lanterns } as ChoreEntry;
  sync(null, 4);
  at(5);
  const beside = at(8);
  CHORE.n = 0;
  expect(Math.abs(beside + 27 - lanterns)).toBeGreaterThan(52);
});

it('the merchant comes and goes little by little, while the player looks', () => {
  Object.assign(WIDE, { iw: 640, ih: 100 });
  stationLayout(quietView());
  enterWide(640, 100);
  const strongest: number[] = [];
  for (let t = 100; t <= 110; t += 0.5) {
    watchStation(t);
    sync(t >= 101 && t < 106 ? 'merchant' : null, t, 0.999);
    const platform = new Surface(640, 100);
    wRareStation(platform.getContext(), t, wLay());
    strongest.push(platform.px.reduce((most, p) => Math.max(most, p >>> 24), 0));
  }
  const at = (t: number) => strongest[2 * (t - 100)];
  expect([at(100.5), at(103), at(105.5), at(109.5)]).toEqual([0, 255, 255, 0]);
  for (const t of [101, 107]) expect(at(t) % 255).toBeGreaterThan(0);
});

/** Where the bows show on a strip's sky: first and last column, and the strongest opacity. */
function bows(dark: number, sun: number): [number, number, number] {
  Object.assign(WIDE, { iw: 640, ih: 100, skyH: 43 });
  enterWide(640, 100);
  const before = env.dark;
  env.dark = dark;
  SUN.x = sun;
  const sky = new Surface(640, 100);
  wRainbow(sky.getContext());
  env.dark = before;
  let [from, to, most] = [640, 0, 0];
  sky.px.forEach((p, i) => {
    if (!p) return;
    from = Math.min(from, i % 640);
    to = Math.max(to, i % 640);
    most = Math.max(most, p >>> 24);
  });
  return [from, to, most];
}

it('the rainbow stands away from the sun, and fades with the day', () => {
  frame.scene = 'ride';
  sync('rainbow2', 0);
  sync('rainbow2', 5);
  const [from, to, day] = bows(0, 100);
  expect((from + to) / 2).toBeCloseTo(422, 0);
  sync(null, 6);
  sync('rainbow2', 7);
  sync('rainbow2', 12);
  expect(bows(0, 600)[1]).toBeLessThan(320);
  const dusk = bows(0.5, 100)[2];
  expect(dusk).toBeGreaterThan(0);
  expect(dusk).toBeLessThan(0.6 * day);
  expect(bows(0.56, 100)[2]).toBe(0);
});
