// The valley beside the home station has the scene's own light, and its trains.
import { beforeEach, expect, it } from 'vitest';
import type { StationTrain } from '../../../core/records/view';
import { ensureEnv, env } from '../../light/env';
import { V7S } from '../../shared/moments/festival/lanterns';
import { skyBands } from '../../sky/gradient';
import { buf, TALL_W } from '../../surface';
import { quietView } from '../../testing';
import { vignette } from './sides';
import { paintValley, rollsBeside } from './valley';

const BEFORE = 100;
const WIDTH = TALL_W + 2 * BEFORE;
const view = quietView({ scene: 'station', season: 'summer', weather: 'clear', hour: 12 });

beforeEach(() => {
  vignette.step = 1000;
  V7S.share = 0;
  ensureEnv(view);
});

const light = (p: number) => (p & 255) + ((p >>> 8) & 255) + ((p >>> 16) & 255);

it('goes dark with the scene’s sky, whatever cloud stands there', () => {
  const besideSky = (gloom: number) => {
    skyBands(buf, 0, env, 172);
    for (let i = 0; i < 100 * TALL_W; i++) buf.px[i] -= gloom * 0x010101;
    for (let y = 0; y < 100; y++) buf.px.fill(0xffffffff, y * TALL_W, y * TALL_W + 70);
    return light(paintValley(view, 0, WIDTH, BEFORE).px[8 * WIDTH + BEFORE - 1]);
  };
  expect(besideSky(0) - besideSky(20)).toBe(60);
});

it('takes the line for what was seen in a window of this width, not for what a train hides now', () => {
  const train = { kind: 'local', x: 10, state: 'stop' } as StationTrain;
  const lineIn = (gray: number, before: number, more: object) => {
    buf.px.fill(0xff000000 | (gray * 0x010101));
    const width = TALL_W + 2 * before;
    return light(paintValley({ ...view, ...more }, 0, width, before).px[189 * width + before - 1]);
  };
  const bright = lineIn(200, BEFORE, {});
  expect(lineIn(60, BEFORE, { train })).toBe(bright);
  expect(lineIn(60, BEFORE + 10, { train })).toBeLessThan(bright - 100);
});

const besideScene = (row: number, shown = view) => {
  const { px } = paintValley(shown, 0, WIDTH, BEFORE);
  return [BEFORE - 3, BEFORE + TALL_W + 2].map((x) => light(px[row * WIDTH + x]));
};

it('has the light of the scene’s outermost grass, where the low sun lights the rest differently', () => {
  const beside = (inward: number) => {
    buf.px.forEach((_, i) => {
      const column = Math.min(i % TALL_W, TALL_W - 1 - (i % TALL_W));
      buf.px[i] = 0xff000000 | (0x010101 * (column < 8 ? 100 : inward));
    });
    return besideScene(219);
  };
  expect(beside(60)).toEqual(beside(100));
});

it('takes neither who sits at the scene’s edge nor a train or stalls for lamplight on the platform', () => {
  const lying = (lit: [from: number, to: number][], shown = view) => {
    buf.px.fill(0xff404040);
    for (let y = 160; y < 176; y++)
      for (const [from, to] of lit) buf.px.fill(0xff4080c0, y * TALL_W + from, y * TALL_W + to);
    for (let i = 0; i < 20; i++) besideScene(170, shown);
    return besideScene(170, shown);
  };
  const dark = lying([]);
  for (const seat of [0, 166]) expect(lying([[seat, seat + 14]])).toEqual(dark);
  const train = { kind: 'local', x: 6, state: 'stop' } as StationTrain;
  expect(lying([[0, 180]], { ...view, train })).toEqual(dark);
  V7S.share = 0.1;
  expect(lying([[0, 180]])).toEqual(dark);
  V7S.share = 0;
  lying([[0, 180]]).forEach((lit, side) => void expect(lit).toBeGreaterThan(dark[side] + 30));
});

it('has none of the colour of an animal that stands at the scene’s edge', () => {
  const beside = (fur: number) => {
    buf.px.fill(0xff406040);
    for (let y = 205; y < 230; y++) buf.px.fill(fur, y * TALL_W + TALL_W - 14, (y + 1) * TALL_W);
    return besideScene(219);
  };
  expect(beside(0xff3060e0)).toEqual(beside(0xff406040));
});

it('is lit by the garden’s lanterns, which stand at the scene’s edges', () => {
  const night = { ...view, hour: 23 };
  ensureEnv(night);
  const dark = besideScene(246, { ...night, robotFound: false });
  besideScene(246, night).forEach((lit, side) => void expect(lit).toBeGreaterThan(dark[side] + 10));
});

it('has the rest of the line that branches off, which the scene’s edge would cut', () => {
  const station = { buildings: [], branch: { st: 'done', p: 1 } };
  const beside = (more: object) => {
    const shown = quietView({ ...view, ...more });
    return paintValley(shown, 0, WIDTH, BEFORE).px.slice();
  };
  const [plain, cut] = [beside({ station: { buildings: [] } }), beside({ station })];
  const differs = (x: number, from: number, to: number) => {
    let rows = 0;
    for (let y = from; y < to; y++) if (plain[y * WIDTH + x] !== cut[y * WIDTH + x]) rows++;
    return rows;
  };
  expect(differs(BEFORE + TALL_W + 40, 210, 230)).toBeGreaterThan(1);
});

it('is painted in every frame only while a train rolls there', () => {
  const rolls = (x: number, state: string) =>
    rollsBeside({ ...view, train: { kind: 'local', x, state } as StationTrain }, BEFORE, BEFORE);
  expect([rolls(-200, 'in'), rolls(-300, 'in'), rolls(6, 'in'), rolls(150, 'out'), rolls(-20, 'stop')]).toEqual([
    true,
    false,
    false,
    true,
    false,
  ]);
});
