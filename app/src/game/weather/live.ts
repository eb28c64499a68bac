// The weather in real time, as picture and sound get it: wind that swells, rain and snow that fade in and out, lightning, and the
// light in the carriages. Which weather there is, the minute decides.
import { rnd } from '../../core/chance';
import type { WeatherId } from '../../core/records/state';
import { WEATHER } from '../../data/weather';
import { R, state } from '../records';
import { audio, live } from '../shared/calls';
import { wet } from './now';

const ease = (value: number, to: number, k: number) => value + (to - value) * Math.min(1, k);

function lightning(weather: WeatherId, strength: number, dt: number): void {
  R.flashT -= dt;
  if (R.flashT > 0) return;
  R.flashT = 4 + rnd() * (weather === 'storm' ? 10 : 16);
  R.wx.flash = strength * (0.6 + 0.4 * rnd());
  audio('weather', weather, R.wx);
  // Sound must also hear that the flash is over, however short it was: else the next one has no thunder.
  R.lastWeather = null;
}

export function carriageLight(weather: WeatherId, h: number): number {
  if (h >= 17.5 || h < 6.3) return state.train.upgrades.includes('lamps_warm') ? 1 : 0.8;
  return wet(weather) || weather === 'fog' ? 0.35 : 0;
}

/** A frame of weather. */
export function v7Update(dt: number): void {
  const weather = R.cold ? 'fog' : (state.today?.weather ?? 'clear');
  const { wind, rain = 0, snow = 0, flash } = WEATHER.WX[weather] ?? WEATHER.WX.clear;
  const { wx } = R;
  const ground = state.v7;
  wx.wind = ease(wx.wind, wind * (1 + 0.08 * Math.sin(0.31 * R.t)), 0.35 * dt);
  wx.rainRate = ease(wx.rainRate, rain, 0.35 * dt);
  wx.snowRate = ease(wx.snowRate, snow, 0.35 * dt);
  wx.puddles = ease(wx.puddles, ground.puddles, 0.5 * dt);
  wx.cover = ease(wx.cover, ground.cover, 0.5 * dt);
  wx.sun = R.d20?.wx?.id === 'sunshower';
  wx.flash = Math.max(0, wx.flash - 3 * dt);
  if (flash && live()) lightning(weather, flash, dt);
  R.ilight = ease(R.ilight, carriageLight(weather, R.hourV), 0.6 * dt);
}
