// Sun and moon: where they stand at an hour, in the tall view on their own arcs and in the strip on its wide one, and how they look.
// Their pictures are painted anew only when their light has changed.
import { clamp, css, mix3, round, type Triple } from '../../art/kit';
import { ell, P, R } from '../../art/pixels';
import type { SkyEnv } from '../../art/sky';
import { type Ctx, Surface } from '../../art/surface';
import { sunRisen } from '../light/env';
import { WIDE } from '../shared/metrics';
import { harvestMoon } from '../shared/moments/holidays/harvest-moon';
import { inWide, sceneFrom, W } from '../surface';
import { CAM, frame } from '../traces';
import type { XY } from '../types';
import { WXS, wxBase } from '../weather/state';

/** The strip's arc from its left edge over the middle to its right one. */
const wSunArc = (u: number): XY => [
  round(16 + u * (W - 32)),
  round(WIDE.hor - Math.sin(Math.PI * clamp(u, 0, 1)) * Math.max(10, WIDE.hor - 9)),
];

const sunWay = (hour: number) => (hour < 5.4 || hour > 19.2 ? null : (hour - 5.6) / 13.2);

export function tallSun(hour: number): XY | null {
  const u = sunWay(hour);
  if (u === null) return null;
  return [round(16 + 150 * u), round(146 - 118 * Math.sin(Math.PI * clamp(u, 0, 1)))];
}

/** Where the land beside the scene is painted, too, its sun and moon stand above the scene. */
const inFrame = ([x, y]: XY): XY => [x + sceneFrom, y];

export function sunPos(hour: number): XY | null {
  const u = sunWay(hour);
  if (u === null) return null;
  if (!inWide) return inFrame(tallSun(hour)!);
  const at = wSunArc(u);
  if (frame.scene !== 'ride' || !WXS.fogK) return at;
  // It shines through the fog over the hills, low and whole.
  const low = overTheRide(1 - u);
  return [0, 1].map((i) => round(at[i] + (low[i] - at[i]) * WXS.fogK)) as XY;
}

const MOONRISE = 18.5;

/** The train stands before the middle of the sky: around midnight the moon hurries past behind it, and else it is beside it. */
const besideTheTrain = (u: number): number =>
  u < 0.46 ? 0.9 - 0.2 * u : u > 0.54 ? 0.3 - 0.2 * u : 0.808 - 7.7 * (u - 0.46);

/** On a ride the close camera shows a narrow band of sky above the hills: there it stays, as high as it is still whole. */
function overTheRide(u: number): XY {
  const { ready, ox, oy, k } = CAM;
  const x = ready ? (ox + besideTheTrain(u) * WIDE.bw) / k : besideTheTrain(u) * W;
  const top = ready ? oy / k : 0;
  return [round(x), round(Math.min(0.71 * WIDE.hor, Math.max(0.5 * WIDE.hor, top + 8)))];
}

const tallMoon = (u: number): XY => [round(150 - 120 * u), round(130 - 100 * Math.sin(Math.PI * u))];

export function moonPos(hour: number): XY | null {
  const h = hour < 12 ? hour + 24 : hour;
  if (h < MOONRISE || h > 30.5) return null;
  const u = (h - MOONRISE) / 12;
  if (!inWide) return inFrame(tallMoon(u));
  if (frame.scene === 'ride') return overTheRide(u);
  const [x, y] = wSunArc(1 - u);
  return [x, round(0.92 * y)];
}

/** Room for the widest halo around the middle pixel. */
const REACH = 17;
interface Disc {
  picture: Surface;
  /** What the picture was painted for. */
  look: number[];
}
const disc = (): Disc => ({ picture: new Surface(2 * REACH + 1, 2 * REACH + 1), look: [] });
const sun = disc();
const moon = disc();

/** Empties the picture when it no longer looks like this, and tells so. */
function outdated({ picture, look }: Disc, ...now: number[]): boolean {
  if (look.length && now.every((v, i) => v === look[i])) return false;
  for (let i = 0; i < now.length; i++) look[i] = now[i];
  picture.getContext().clearRect(0, 0, picture.width, picture.height);
  return true;
}

/** 0 high in the sky, 1 on the horizon. */
function lowness(y: number): number {
  const above = inWide ? (WIDE.hor - y) / Math.max(8, 0.5 * WIDE.hor) : (142 - y) / 70;
  return clamp(1 - above, 0, 1);
}

function paintSun(ctx: Ctx, low: number, hor: Triple, alpha: number): void {
  const colour = mix3('#fff8e0', '#ff8a3a', low);
  const r = 5 + round(2 * low);
  const ring = (radius: number, of: Triple, strength: number, at = REACH) => {
    ctx.globalAlpha = strength * alpha;
    ell(ctx, at, at, radius, radius, css(of));
  };
  ring(r + 9, mix3(colour, hor, 0.2), 0.16);
  ring(r + 5, mix3(colour, hor, 0.1), 0.28);
  ring(r + 2, colour, 0.45);
  ring(r, colour, 1);
  ring(r - 2, mix3(colour, '#ffffff', 0.6), 1, REACH - 1);
  ctx.globalAlpha = 1;
}

function paintMoon(ctx: Ctx, dark: number, strength: number): void {
  const halo = (r: number, colour: string, alpha: number) => {
    ctx.globalAlpha = alpha * dark * strength;
    ell(ctx, REACH, REACH, r, r, colour);
  };
  halo(15, '#c8d4ff', 0.12);
  halo(10, '#d8e2ff', 0.18);
  halo(7, '#eef2ff', 0.3);
  ctx.globalAlpha = strength;
  ell(ctx, REACH, REACH, 5, 5, '#fff4d6');
  P(ctx, REACH - 2, REACH - 1, '#e8dcbc');
  P(ctx, REACH - 1, REACH + 2, '#e8dcbc');
  R(ctx, REACH + 1, REACH + 1, 2, 2, '#e8dcbc');
  P(ctx, REACH + 2, REACH - 3, '#ffffff');
  P(ctx, REACH - 3, REACH - 2, '#ffffff');
  ctx.globalAlpha = 1;
}

const moonOf = (e: SkyEnv): XY | null => {
  if (e.scene !== 'night') return moonPos(e.hour);
  return inWide ? [round(0.8 * W), Math.max(7, round(0.32 * WIDE.hor))] : [150, 54];
};

/** Any rain all but hides the moon, and so does snow. */
const SEEN_THROUGH: Readonly<Record<string, number | undefined>> = { rain: 0.15, snow: 0.15, fog: 0.5, cloudy: 0.75 };
const behind = (weather: string) => SEEN_THROUGH[wxBase(weather) === 'rain' ? 'rain' : weather] ?? 1;

/** No hill hides its rising in the strip, and by then it is dark enough to be seen. */
const moonRisen = ({ hour, scene }: SkyEnv) =>
  scene === 'night' || hour < 12 ? 1 : clamp((hour - MOONRISE) / 0.3, 0, 1);

/** On a red evening another one stands in its place. */
function redSun(): number {
  const { wx21 } = frame.view ?? {};
  return wx21?.id === 'redsun' && frame.scene !== 'car' ? wx21.k : 0;
}

export function drawSun(ctx: Ctx, e: SkyEnv): void {
  const sunAt = e.dark < 0.95 && e.sunA > 0 ? sunPos(e.hour) : null;
  if (!sunAt) return;
  const low = round(50 * lowness(sunAt[1])) / 50;
  const [r, g, b] = e.hor;
  const seen = e.sunA * sunRisen(e.hour) * (1 - redSun());
  if (outdated(sun, low, round(r / 2), round(g / 2), round(b / 2), round(100 * seen))) {
    paintSun(sun.picture.getContext(), low, e.hor, seen);
  }
  ctx.drawImage(sun.picture, sunAt[0] - REACH, sunAt[1] - REACH);
}

export function drawSunMoon(ctx: Ctx, e: SkyEnv): void {
  drawSun(ctx, e);
  if (harvestMoon(ctx, behind(e.weather) * clamp(1.6 * e.dark, 0.35, 1))) return;
  const moonAt = e.dark > 0.3 ? moonOf(e) : null;
  if (!moonAt) return;
  const strength = behind(e.weather) * moonRisen(e) * clamp((e.dark - 0.3) / 0.3, 0, 1);
  if (outdated(moon, round(50 * e.dark), round(100 * strength))) {
    paintMoon(moon.picture.getContext(), e.dark, strength);
  }
  ctx.drawImage(moon.picture, moonAt[0] - REACH, moonAt[1] - REACH);
}
