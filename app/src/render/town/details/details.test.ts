import { afterEach, describe, expect, it } from 'vitest';
import type { SeasonId } from '../../../art/sky';
import { Surface } from '../../../art/surface';
import { env } from '../../light/env';
import { buf, enterWide, leaveWide } from '../../surface';
import { quietView } from '../../testing';
import { W21 } from '../../traces';
import { WXS } from '../../weather/state';
import type { StreetKit } from '../street/types';
import { paintStreet } from '../wide/build';
import { w21Clouds } from './cloud-shadows';
import { W21UP } from './own-place';
import { w21Dyn, w21Near } from './quiet-motion';
import { p20Wet } from './wet-street';
import { w21EmA } from './window-waves';
import { p20SpanOk } from './wires';

function street(id: string, { ww = 1100, D = 72, season = 'autumn' as SeasonId } = {}): StreetKit {
  const work = paintStreet({ id, season, ww, pl: 144, D, vis: 72 });
  let step = work.next();
  while (!step.done) step = work.next();
  return step.value;
}

afterEach(() => {
  W21.off = false;
  WXS.kind = 'clear';
  leaveWide();
});

it.each([
  ['market', 0.93131419],
  ['tokyo', 0.3128505],
  ['kyoto', 0.10761322],
  ['miyama', 0.10631321],
])('%s: no detail draws from the street’s generator, so no house has ever moved', (id, next) => {
  expect(street(id).r()).toBeCloseTo(next, 7);
});

it.each([960, 1500])('finds room for every place’s own thing in a street of %i columns', (ww) => {
  const missing: string[] = [];
  for (const [id, things] of Object.entries(W21UP)) {
    for (const season of ['spring', 'summer', 'autumn', 'winter'] as const) {
      const { w21u, dis } = street(id, { ww, season });
      const [[own]] = things!;
      if (w21u?.[own] === undefined) missing.push(`${id} ${own} ${season}`);
      const wheel = w21u?.wheel;
      const there = dis.find(({ x0, x1 }) => wheel !== undefined && wheel > x0 && wheel < x1);
      expect(there?.lm || there?.type === 'station').not.toBe(true);
    }
  }
  expect(missing).toEqual([]);
});

it.each([960, 1300])('nothing of Hiroshima’s own stands before its great gate in a street of %i columns', (ww) => {
  const { w21u, lm } = street('hiroshima', { ww, D: 28 });
  const cranes = w21u.cranes!;
  expect(cranes + 18 <= lm[0] || cranes >= lm[0] + lm[2]).toBe(true);
});

it.each([
  ['osaka', 'psign'],
  ['odawara', 'soba'],
])('in %s the light house front leaves room for the %s', (id, thing) => {
  expect(street(id, { ww: 960 }).p20).toContain(thing);
});

it('hangs wires from pole to pole, over no temple, park or water', () => {
  for (const id of ['tokyo', 'osaka', 'hiroshima', 'kamakura', 'enoshima', 'market']) {
    const kit = street(id, { ww: 1900 });
    const { poles, dis } = kit;
    expect(poles, id).toEqual([...poles].sort((a, b) => a - b));
    for (let i = 1; i < poles.length; i++) {
      const [a, b] = [poles[i - 1], poles[i]];
      if (!p20SpanOk(kit, a, b)) continue;
      const below = dis.filter(({ x0, x1 }) => x0 > a && x1 < b).map(({ type }) => type);
      expect(below.filter((type) => !['shops', 'homes', 'station'].includes(type))).toEqual([]);
    }
  }
  expect(street('tokyo', { D: 28 }).poles).toEqual([]);
});

it.each([
  [17, 0.34, 0.04, 0],
  [17.5, 0.55, 0.46, 0],
  [18.75, 0.68, 0.58, 0.14],
  [22.5, 1, 0.85, 0.85],
  [23, 1, 0.69, 0.55],
  [2, 1, 0.47, 0.13],
  [4.5, 1, 0.85, 0.85],
])('lights windows in waves: at %f', (hour, lit, second, third) => {
  const before = env.hour;
  env.hour = hour;
  expect(0.85 * w21EmA(lit, 1)).toBeCloseTo(second, 1);
  expect(0.85 * w21EmA(lit, 2)).toBeCloseTo(third, 1);
  env.hour = before;
});

describe('what moves', () => {
  const paint = (kit: StreetKit, t: number) => {
    const picture = new Surface(kit.front.width, 272);
    w21Dyn(picture.getContext(), kit, t, 0);
    w21Near(picture.getContext(), kit, t, 0);
    return picture.px;
  };
  it('stirs curtains, smoke and the wheel, and rests when switched off', () => {
    for (const id of ['market', 'ohara']) {
      const kit = street(id);
      const baked = kit.front.version;
      expect(paint(kit, 1)).not.toEqual(paint(kit, 2));
      W21.off = true;
      expect(paint(kit, 1).some((p) => p !== 0)).toBe(false);
      W21.off = false;
      expect(kit.front.version).toBe(baked);
    }
    expect(street('market').nor21?.length).toBeGreaterThan(0);
  });
  it('leaves nothing of the houses that Kyoto’s avenue took down', () => {
    const { dis, nor21, lau21, smk21, lanterns } = street('kyoto');
    const X = dis.find(({ tr }) => tr === 'heian')!.x1;
    const there = [...nor21!, ...lau21!, ...smk21!].filter(([x]) => x >= X - 20 && x < X + 20);
    expect(there).toEqual([]);
    expect(lanterns.filter(([x, , glow]) => x >= X - 20 && x < X + 20 && glow !== '#ff4a3a')).toEqual([]);
  });
});

it('lets cloud shadows fall on far land alone, and on none under a covered sky', () => {
  enterWide(1100, 272);
  const kit = street('kyoto');
  const shaded = () => {
    buf.px.fill(0xffffffff);
    w21Clouds(kit, 40, 0);
    return [...buf.px.keys()].filter((i) => buf.px[i] !== 0xffffffff);
  };
  const places = shaded();
  expect(places.length).toBeGreaterThan(500);
  expect(places.every((i) => kit.back.px[i] !== 0 && kit.front.px[i] >>> 24 < 255)).toBe(true);
  WXS.kind = 'snow';
  expect(shaded()).toEqual([]);
});

it('wets the roadway in the rain, but not under snow', () => {
  enterWide(1100, 272);
  const wet = (season: SeasonId, weather: string) => {
    buf.px.fill(0xff000000);
    p20Wet(street('tokyo', { season }), quietView({ weather }), 0);
    return buf.px.some((p) => p !== 0xff000000);
  };
  expect([wet('summer', 'rain'), wet('summer', 'clear'), wet('winter', 'rain')]).toEqual([true, false, false]);
});
