// The weather that picture and sound get follows the day's.
import { expect, it } from 'vitest';
import { QM } from '../../core/qm';
import { R, state } from '../records';
import { playedGame } from '../testing';
import { soundSync } from '../view/sound';
import { v7Update } from './live';

it.each([
  ['heavy_rain', 0.9, 0, false],
  ['storm', 0.75, 0, true],
  ['snow', 0, 0.65, false],
] as const)('%s sets in over some seconds', (weather, rain, snow, flashes) => {
  playedGame();
  Object.assign(R.wx, { rainRate: 0, snowRate: 0, flash: 0 });
  state.today!.weather = weather;
  let flash = 0;
  for (let i = 0; i < 300; i++) {
    v7Update(0.1);
    if (i === 9) expect(R.wx.rainRate + R.wx.snowRate).toBeLessThan(0.4 * (rain + snow));
    flash = Math.max(flash, R.wx.flash);
  }
  expect(R.wx.rainRate).toBeCloseTo(rain);
  expect(R.wx.snowRate).toBeCloseTo(snow);
  expect(flash > 0).toBe(flashes);
});

it('tells the sound where every flash begins and that it is over, so that each has its thunder', () => {
  playedGame();
  state.today!.weather = 'storm';
  const told: number[] = [];
  QM.Audio = { weather: (_: string, { flash }: { flash: number }) => told.push(flash) } as never;
  let [flashes, before] = [0, 0];
  for (let frame = 0; frame < 30 * 600; frame++) {
    v7Update(1 / 30);
    if (R.wx.flash > before) flashes++;
    before = R.wx.flash;
    if (frame % 8 === 7) soundSync();
  }
  QM.Audio = undefined;
  const thunders = told.filter((flash, i) => flash > 0.3 && !(told[i - 1] > 0.3));
  expect(flashes).toBeGreaterThan(40);
  expect(thunders).toHaveLength(flashes);
});
