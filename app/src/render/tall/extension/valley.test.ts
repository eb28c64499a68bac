// The valley beside the home station: its lanterns, its trains, and the line that branches off.
import { beforeEach, expect, it } from 'vitest';
import { rng, useSource } from '../../../core/chance';
import type { StationTrain } from '../../../core/records/view';
import { ensureEnv } from '../../light/env';
import { TALL_W } from '../../surface';
import { quietView } from '../../testing';
import { valley } from './valley';
import { vignette } from './vignette';

const BEFORE = 100;
const WIDTH = TALL_W + 2 * BEFORE;
const view = quietView({ scene: 'station', season: 'summer', weather: 'clear', hour: 12 });

beforeEach(() => {
  useSource({ now: () => 0, rnd: rng(1) });
  vignette.step = 1000;
  ensureEnv(view);
});

const light = (p: number) => (p & 255) + ((p >>> 8) & 255) + ((p >>> 16) & 255);

const besideScene = (row: number, shown = view) => {
  const { px } = valley.paint(shown, 0, WIDTH, BEFORE);
  return [BEFORE - 3, BEFORE + TALL_W + 2].map((x) => light(px[row * WIDTH + x]));
};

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
    return valley.paint(shown, 0, WIDTH, BEFORE).px.slice();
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
    valley.pace!({ ...view, train: { kind: 'local', x, state } as StationTrain }, BEFORE, BEFORE) === 0;
  expect([rolls(-200, 'in'), rolls(-300, 'in'), rolls(6, 'in'), rolls(150, 'out'), rolls(-20, 'stop')]).toEqual([
    true,
    false,
    false,
    true,
    false,
  ]);
});
