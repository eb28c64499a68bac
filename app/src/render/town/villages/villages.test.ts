import { expect, it } from 'vitest';
import { type SeasonId, season } from '../../../art/sky';
import { Surface } from '../../../art/surface';
import { DB, LMB } from '../street/districts';
import { DIS_TYPE, TDIS } from '../street/tables';
import type { StreetKit } from '../street/types';
import { paintCity } from '../tall/kit';
import { paintStreet } from '../wide/build';
import { paddies } from './fields';
import { VBASE, VIL, vs } from './tables';

function finished<T>(work: Generator<void, T>): T {
  let step = work.next();
  while (!step.done) step = work.next();
  return step.value;
}
const village = (id: string, season: SeasonId = 'autumn', ww = 1100): StreetKit =>
  finished(paintStreet({ id, season, ww, pl: 144, D: 72, vis: 72 }));

it.each([...VIL])('%s knows who builds each of its districts, and has ground behind every house', (id) => {
  const districts = TDIS[id]!;
  for (const [kind, , landmark] of districts) {
    expect(DIS_TYPE[kind], kind).toBeDefined();
    expect(landmark ? LMB[id] : DB[kind], kind).toBeDefined();
  }
  const { back, front, waterX, x0 } = village(id);
  const holes = new Set<number>();
  for (let y = 182; y < 200; y++) {
    for (let x = x0; x < back.width; x++) {
      const wet = waterX.some(([a, b, top, foot]) => x >= a && x < b && y >= top && y < foot);
      if (!wet && !(back.px[y * back.width + x] | front.px[y * back.width + x])) holes.add(x);
    }
  }
  expect([...holes]).toEqual([]);
});

it('keeps the far town dark behind the houses', () => {
  const { em, front, behind } = village('kawagoe');
  expect(behind.em.width).toBe(1);
  // Panes of the far town have a colour that no window of the street shares.
  const pane = 0xff8ad4f2 | 0;
  const far = [...em.px.keys()].filter((i) => (em.px[i] | 0) === pane);
  expect(far.length).toBeGreaterThan(20);
  expect(far.filter((i) => front.px[i] >>> 24 === 255)).toEqual([]);
});

it('grows rice through the year', () => {
  const colours = (season: SeasonId) => {
    const { front, dis } = village('shirakawa', season);
    const { x0, x1 } = dis[1];
    const seen = new Set<string>();
    for (let x = x0 + 12; x < x1 - 12; x++) seen.add((front.px[176 * front.width + x] & 0xffffff).toString(16));
    return seen;
  };
  const [spring, summer, autumn, winter] = (['spring', 'summer', 'autumn', 'winter'] as const).map(colours);
  expect(autumn.has('48b0d8')).toBe(true);
  expect(summer.has('3a9a4e')).toBe(true);
  expect(winter.has('f7efe8')).toBe(true);
  expect(spring).not.toEqual(summer);
});

it('lets terraces fall away to both their ends', () => {
  const field = new Surface(200, 200);
  paddies({ season: 'summer', Sn: season('summer') }, field.getContext(), 20, 180, 170, 200, 3);
  const tops = [21, 30, 100, 169, 178].map((x) => field.px.findIndex((p, i) => p !== 0 && i % 200 === x) / 200);
  const [left, rising, middle, falling, right] = tops.map(Math.floor);
  expect([left, right].every((top) => top > 194)).toBe(true);
  expect(middle).toBeLessThan(175);
  for (const slope of [rising, falling]) expect(slope > middle && slope < left).toBe(true);
});

it('crops the same street for both views of the full window, on its landmark', () => {
  const [street, near] = [false, true].map((lm) => finished(paintCity({ id: 'miyajima_town', season: 'summer', lm })));
  expect(near.back.px).toEqual(street.back.px);
  expect([street.feet, street.band, near.feet, near.band]).toEqual([252, [246, 290], 268, [262, 290]]);
  expect([street.deer, street.crowdN]).toEqual([3, 9]);
});

it.each(['shirakawa', 'kawagoe'])('has no lamp of the road before his face in %s', (id) => {
  const { px, width } = finished(paintCity({ id, season: 'summer', lm: false })).edge.c;
  const [HEAD, FEET] = [226, 250];
  const seen = px.subarray(HEAD * width, FEET * width).filter((p, i) => p !== 0 && i % width > 44 && i % width < 140);
  expect(seen.length).toBe(0);
});

it.each(['uji', 'ine'])('has nothing at the ends of %s’s road that a narrow window would cut in half', (id) => {
  const { px, width } = finished(paintCity({ id, season: 'summer', lm: true })).edge.c;
  expect([...px.keys()].filter((i) => px[i] !== 0 && (i % width < 6 || i % width > 173))).toEqual([]);
});

it('seen as a whole, has the landmark’s near edge from end to end', () => {
  const grown = (id: string) => {
    const { front, dis, G } = finished(
      paintStreet({ id, season: 'summer', ww: 540, pl: 18, D: 72, vis: 72, even: true }),
    );
    const edge = (x0: number, x1: number) => front.px.subarray(G.near1 * front.width + x0, G.near1 * front.width + x1);
    const grass = 0xff3e8e5a;
    return dis.map(({ x0, x1 }) => edge(x0, x1).filter((p) => p === grass).length > (x1 - x0) / 3);
  };
  expect(grown('odawara')).toEqual([true, true, true]);
  expect(grown('ine')).toEqual([false, false, false]);
});

it('never changes the style that villages share', () => {
  const style = vs({ crowd: 2 });
  expect([style.crowd, style.vil, VBASE.crowd, VBASE.vil]).toEqual([2, true, 0.6, undefined]);
});
