// What hangs and flies in the air of the strip's scenes: fog, snow, fireflies, shooting stars, sun shafts, and the wisps over a train of
// yokai.
import { clamp, round } from '../../art/kit';
import { glow } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import type { View } from '../../core/records/view';
import { addDots } from '../layers/onto-frame';
import { env, nightIn } from '../light/env';
import { godRays } from '../light/shafts';
import { WIDE } from '../shared/metrics';
import { buf, H } from '../surface';
import { frame, RARE } from '../traces';
import { fogBanks, hazeAt, layFog, wispsAt } from './fog-masks';
import { layLoop, pfxLoop } from './loops';
import { wMeteors } from './meteors';
import { WXS } from './state';
import { wRain } from './wet';

function showLoop(name: string, t: number, alpha: number, add: boolean): void {
  const loop = pfxLoop(name, 16);
  if (loop) layLoop(loop.at(t), alpha, add);
}

/** The loop of the season's weather, or shooting stars where no cloud hides them. */
function wPfxWeather(ctx: Ctx, view: View, t: number): void {
  if (frame.low || view.weather === 'rain') return;
  const { dark } = env;
  const { scene, season } = view;
  const openSky = !WXS.cloudy && scene !== 'car';
  if (RARE.id === 'meteors' && dark > 0.45 && openSky) {
    wMeteors(ctx, t, clamp((dark - 0.45) * 3, 0, 1), true);
    return;
  }
  const warm = season === 'summer' || season === 'rainy';
  // Light snow thins out toward none, and toward the dense one that has sheets of its own.
  const lightSnow = Math.min(1, (WXS.snowRate - 0.02) / 0.08, (0.5 - WXS.snowRate) / 0.08);
  if (season === 'winter' && lightSnow > 0) showLoop('weather/snow', t, 0.9 * lightSnow, false);
  // On a ride they fly over the fields themselves (ride/land/summer.ts).
  else if (warm && dark > 0.4 && scene !== 'town' && scene !== 'ride')
    showLoop('weather/fireflies', t, Math.min(1, 2 * (dark - 0.4)), true);
  else if (dark > 0.75 && view.weather !== 'fog' && openSky) wMeteors(ctx, t, clamp(3.2 * (dark - 0.75), 0, 1), false);
}

type Bands = readonly (readonly [row: number, speed: number, strength: number])[];
/** Banks before the far land: their middle row, counted from the horizon, pixels a second, and how much they hide. */
const FAR: Bands = [
  [-13, 3, 0.6],
  [-4, 5, 0.85],
  [7, 8, 0.85],
];
/** Nearer they lie on the ground alone. */
const NEAR: Bands = [
  [18, 7, 0.6],
  [26, 10, 1],
];
const laid = [FAR, NEAR].map((set) => set.map((): [number, number, number] => [0, 0, 0]));
const BANK = 20;
/** In a world of fewer rows the bands lie on each other, and at their full strength would hide even the robot. */
const ROOMY = 100;
const HAZE = 0.26;
const VEIL = 0.1;
/** By night banks would cut trees off their trunks and smear the horizon: an even veil lies there instead, and low over the nearer ground. */
const NIGHT_HAZE = 0.4;
const LOW_VEIL = 0.44;
const bankedBy = (night: number) => 1 - 0.8 * night;

/** The same for the strip. */
export function wFog(t: number, full: number): void {
  const near = full < 0.5;
  const thin = full * WXS.fogK * wispsAt(env.dark);
  const night = nightIn(env);
  const strength = (near ? 1.7 : 1) * full * WXS.fogK * Math.min(1, H / ROOMY) * bankedBy(night);
  const bands = laid[near ? 1 : 0];
  (near ? NEAR : FAR).forEach(([row, speed, alpha], i) => {
    bands[i][0] = round(WIDE.hor + row * Math.max(1, H / ROOMY)) - BANK / 2;
    bands[i][1] = t * speed + 197 * i;
    bands[i][2] = alpha * strength;
  });
  const [from, peak, spread] = [round(0.2 * H), round(0.5 * H), round(0.4 * H)];
  // By day haze lies before what is far alone.
  const hazed = (y: number) =>
    near
      ? WXS.fogK * night * hazeAt(y, WIDE.hor + 18, 30, LOW_VEIL)
      : 1 - (1 - (y < from ? 0 : thin * hazeAt(y, peak, spread, HAZE + NIGHT_HAZE * night))) * (1 - VEIL * thin);
  layFog(fogBanks(BANK), env.fog, bands, hazed, env.dark);
}

/** As far as fog carries the light of a lamp. */
export const HALO = 24;

export function fogHalo(x: number, y: number, strength: number): void {
  if (WXS.fogK > 0 && env.dark > 0.3) {
    const share = 0.32 * WXS.fogK * env.dark * strength;
    addDots(glow(HALO, '#ffc890', 7), round(x) - HALO, round(y) - HALO, share);
  }
}

export const wRays = (ctx: Ctx, t: number, strength: number, set = 'wride'): void => godRays(ctx, t, strength, set);

/** The last layer of every wide scene; only the home station has puddles. Fog lies between the planes of the land, and never in a carriage. */
export function wWeather(ctx: Ctx, view: View, t: number, puddles?: readonly (readonly number[])[] | null): void {
  if (view.scene !== 'car') wPfxWeather(ctx, view, t);
  wRain(ctx, view, t, puddles);
}

/** Spirit flames along a train of yokai whose left end and length are given. */
export function wWisps(x0: number, length: number, y: number, t: number): void {
  const loop = pfxLoop('critters/wisp', 12, { seed: 5 });
  if (!loop) return;
  for (let i = 0; i < Math.max(1, round(length / 320)); i++) {
    const x = x0 + 60 + 320 * i - 64 + 12 * Math.sin(0.5 * t + i);
    addDots(loop.at(t + 0.7 * i), round(x), round(y - 70), 0.5);
  }
  buf.touch();
}
