// The weather as the renderer shows it: eased from what the game reports, so that nothing starts or stops at a blow. For the
// length of a frame the view's weather is narrowed to rain, fog or clear, which is all that most painters ask; whoever needs
// snow, storm or clouds reads `WXS`. What falls and blows over a scene is painted in overlay.ts.
import { clamp } from '../../art/kit';
import { rnd } from '../../core/chance';
import { onNewGame } from '../../core/new-game';
import type { WeatherId } from '../../core/records/state';
import type { View } from '../../core/records/view';
import { frame } from '../traces';
import { forgetShelter } from './shelter';

export const WXS = {
  kind: 'clear' as string,
  rainK: 0,
  snowRate: 0,
  /** How far fog has come up. */
  fogK: 0,
  /** Snow on the ground. */
  snowAcc: 0,
  wind: 0,
  storm: 0,
  cloudy: 0,
  flash: 0,
  /** Seed and place of the current bolt. */
  bolt: 0.5,
  boltOn: false,
  /** Seconds to the next strike that the renderer times itself, and when the last was. */
  ft: 3,
  fl0: -99,
  puddles: 0,
  /** It rains from a clear sky, and the last drops of such a shower still fall. */
  sunny: false,
};

const RAIN: Readonly<Record<string, number | undefined>> = { rain: 0.45, heavy_rain: 0.85, storm: 0.75, typhoon: 1 };
const WIND: Readonly<Record<string, number | undefined>> = { typhoon: 0.95, storm: 0.55, heavy_rain: 0.35, snow: 0.2 };
const FOG_RISES = 2;
const rainOf = (kind: string) => (Object.hasOwn(RAIN, kind) ? (RAIN[kind] ?? 0) : 0);
const windOf = (kind: string) => (Object.hasOwn(WIND, kind) ? (WIND[kind] ?? 0) : 0) || 0.12;

export const wxBase = (kind: string): WeatherId => (rainOf(kind) > 0 ? 'rain' : kind === 'fog' ? 'fog' : 'clear');

const held = { weather: undefined as WeatherId | undefined, set: false };

/** Brightness of a strike that is `u` seconds old: a double flicker. */
function flicker(u: number): number {
  if (u < 0) return 0;
  if (u < 0.07) return 1;
  if (u < 0.14) return 0.2;
  if (u < 0.21) return 0.8;
  return Math.max(0, 0.8 - 5 * (u - 0.21));
}

function stepLightning(view: View, given: number | undefined, dt: number): void {
  if (given !== undefined) WXS.flash = given;
  else if (WXS.kind === 'storm' || (WXS.kind === 'typhoon' && rnd() < 0.3)) {
    WXS.ft -= dt;
    if (WXS.ft <= 0) {
      WXS.ft = 5 + 11 * rnd();
      WXS.fl0 = view.t || 0;
      WXS.bolt = rnd();
    }
    WXS.flash = flicker((view.t || 0) - WXS.fl0);
  } else WXS.flash = Math.max(0, WXS.flash - 3 * dt);
  if (WXS.flash > 0.6 && !WXS.boltOn) {
    WXS.boltOn = true;
    WXS.bolt = rnd();
  } else if (WXS.flash < 0.3) WXS.boltOn = false;
}

/** First step of every frame. */
export function wxBegin(view: View, dt: number): void {
  forgetShelter();
  held.weather = view.weather;
  held.set = true;
  const season = view.season || 'autumn';
  // Whoever looks again after months of the game finds none of last winter's snow on summer's roofs.
  if (season !== frame.season && season !== 'winter' && season !== 'spring') WXS.snowAcc = 0;
  frame.season = season;
  const kind = view.weather || 'clear';
  const wx: Partial<View['wx']> = view.wx;
  WXS.kind = kind;

  const base = rainOf(kind);
  const rain = base && wx.rainRate !== undefined ? Math.max(wx.rainRate, 0.4 * base) : base;
  WXS.rainK += (rain - WXS.rainK) * Math.min(1, 1.2 * dt);
  if (rain === 0 && WXS.rainK < 0.01) WXS.rainK = 0;

  WXS.sunny = !!wx.sun || (WXS.sunny && rain === 0 && WXS.rainK > 0);
  WXS.fogK = clamp(WXS.fogK + (kind === 'fog' ? dt : -dt) / FOG_RISES, 0, 1);

  const snows = kind === 'snow';
  WXS.snowRate = wx.snowRate === undefined ? (snows ? 0.6 : 0) : Math.max(wx.snowRate, snows ? 0.25 : 0);
  const least = Math.max(view.season === 'winter' ? 0.15 : 0, clamp(wx.cover ?? 0, 0, 1));
  const lies = WXS.snowAcc + (WXS.snowRate > 0 ? (WXS.snowRate * dt) / 50 : -dt / 200);
  WXS.snowAcc = clamp(lies, least, 1);

  WXS.wind += ((wx.wind ?? windOf(kind)) - WXS.wind) * Math.min(1, 0.8 * dt);
  WXS.storm = kind === 'storm' || kind === 'typhoon' ? 1 : 0;
  stepLightning(view, wx.flash, dt);
  WXS.puddles = wx.puddles ?? clamp(WXS.puddles + (WXS.rainK > 0.3 ? dt / 40 : -dt / 300), 0, 1);
  WXS.cloudy = kind === 'cloudy' || snows || (base > 0 && !WXS.sunny) ? 1 : 0;
  view.weather = wxBase(kind);
}

/** Last step of every frame, also of a failed one: the view gets its own weather back. */
export function wxEnd(view: View): void {
  if (!held.set) return;
  view.weather = held.weather as WeatherId;
  held.set = false;
}

export function wxReset(): void {
  Object.assign(WXS, { rainK: 0, fogK: 0, snowAcc: 0, wind: 0.1, flash: 0, puddles: 0, sunny: false });
}
onNewGame(wxReset);
