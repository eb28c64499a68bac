// What the weather silences, what it wakes, and what it sounds like itself.
import type { WeatherId } from '../../../data/ids';
import type { SceneSound } from '../types';
import { BIRDS, INSECTS, type Levels, type Mix, scale } from './levels';
import { inCar, onTrain } from './ride';

/**
 * Called from wet() after the rain's levels are set, so that its thunder and silent frogs replace
 * them. Without a known wind, the gale is 0.45 + 0.55 * 0.85 = 0.9175.
 */
function typhoon(lv: Levels, wind: number | null | undefined, train: boolean): void {
  const strength = wind ?? 0.85;
  scale(lv, INSECTS, 0);
  Object.assign(lv, {
    gale: 0.45 + 0.55 * strength,
    wind: 0,
    frogs: 0,
    rattle: train ? 0.3 + 0.5 * strength : 0.6 + 0.6 * strength,
    wxCreak: train ? 0 : 1,
    thunder: 0.4,
  });
}

function muffle(mix: Mix, amb: SceneSound): void {
  if (inCar(amb)) Object.assign(mix, { wxLP: 1800, wxG: 0.75 });
}

function wet(mix: Mix, amb: SceneSound): void {
  const { lv } = mix;
  const { weather, wx } = amb;
  const { rainRate, wind } = wx;
  const heavy = weather !== 'rain';
  const train = onTrain(amb);
  scale(lv, BIRDS, heavy ? 0.03 : 0.15);
  scale(lv, INSECTS, heavy ? 0.15 : 0.45);
  if (lv.frogs) lv.frogs = Math.min(1.5, 1.6 * lv.frogs);
  scale(lv, ['furin'], heavy ? 0 : 0.5);
  // A rate of 1 gives 1.15, or 0.9775 in heavy weather; a rate of 0 still leaves 0.45. An unknown
  // rate counts as 1 before the heavy factor.
  lv.rain = (rainRate == null ? 1 : 0.45 + 0.7 * rainRate) * (heavy ? 0.85 : 1);
  lv.thunder = { storm: 1.3, rain: 1 }[weather as string] ?? 0.6;
  lv.drips = train ? 0 : heavy ? 1.3 : 1;
  scale(lv, ['fieldWork'], 0);
  scale(lv, ['rooster'], 0.3);
  scale(lv, ['bikeBell'], heavy ? 0 : 0.3);
  scale(lv, ['talk'], 0.4);
  if (heavy) lv.heavyRain = rainRate == null ? 1 : 0.4 + 0.8 * rainRate;
  if (weather === 'storm') scale(lv, ['wind'], 1 + (wind ?? 0.5));
  if (weather === 'typhoon') typhoon(lv, wind, train);
  if (train) Object.assign(mix, { wxLP: 3000, wxG: 0.6 });
  // Must follow the train's values, which it replaces inside a car; the tunnel comes last, so its
  // 0.05 wins over both.
  muffle(mix, amb);
  if (train && amb.tunnel) mix.wxG = 0.05;
}

function fog(mix: Mix): void {
  scale(mix.lv, BIRDS, 0.4);
  scale(mix.lv, ['wind'], 0.6);
  // The minimum keeps a filter that is already lower, such as a tunnel's 350.
  mix.natLP = Math.min(mix.natLP, 1600);
  mix.natG *= 0.75;
}

function snow(mix: Mix, amb: SceneSound): void {
  const { lv } = mix;
  scale(lv, BIRDS, 0.2);
  // Undoes the cut for crows that sound at all: 0.3 * 0.2 = 0.06 is lifted to 0.3, while silent
  // ones stay silent.
  if (lv.crows) lv.crows = Math.max(0.3, lv.crows);
  scale(lv, INSECTS, 0);
  scale(lv, ['frogs'], 0);
  scale(lv, ['furin'], 0.3);
  scale(lv, ['wind'], 0.6);
  scale(lv, ['stream'], 0.5);
  lv.snowFx = onTrain(amb) ? 0 : 0.5 + 0.5 * (amb.wx.snowRate ?? 0.6);
  lv.snowHush = 1;
  mix.natLP = Math.min(mix.natLP, 1800);
  mix.natG *= 0.7;
  mix.placeLP = Math.min(mix.placeLP, 3500);
  muffle(mix, amb);
}

function cloudy({ lv }: Mix): void {
  scale(lv, BIRDS, 0.7);
  scale(lv, ['wind'], 1.15);
}

const RULES: Partial<Record<WeatherId, (mix: Mix, amb: SceneSound) => void>> = {
  ...{ cloudy, fog, snow },
  ...{ rain: wet, heavy_rain: wet, storm: wet, typhoon: wet },
};

/**
 * Weather without a rule, such as clear, changes nothing. computeMix calls this after applying the
 * scene's only list, so layers set here sound even if that list leaves them out.
 */
export const mixWeather = (mix: Mix, amb: SceneSound): void => RULES[amb.weather]?.(mix, amb);
