// The land of a ride as a stack of bands behind the line, each scrolling at its own share of the way, from the sky to the ground below
// the ballast.
import { clamp, css, mix, round } from '../../../art/kit';
import * as land from '../../../art/land';
import { R } from '../../../art/pixels';
import type { View } from '../../../core/records/view';
import { wrap } from '../../../core/wrap';
import { outOfTime } from '../../layers/arriving';
import { rememberSky } from '../../layers/before-sky';
import { shownPart } from '../../layers/onto-frame';
import { fadeLand, turnWithNextFrame } from '../../layers/turning';
import { env, nightIn } from '../../light/env';
import { type Cover, layLit, layLitStrip, lightThrough } from '../../light/lay-lit';
import { turned } from '../../light/turn';
import { drawSea } from '../../light/water';
import { paint } from '../../paint';
import { WM } from '../../shared/metrics';
import { wRainbow } from '../../shared/moments/rare/rainbow';
import { drawSun } from '../../sky/bodies';
import { skyBirds } from '../../sky/stars';
import { drawSkyAll } from '../../sky/tall';
import { wSky } from '../../sky/wide';
import { B, H, TALL_W, W, Wx } from '../../surface';
import { frame } from '../../traces';
import { fogBanks, hazeAt, layFog } from '../../weather/fog-masks';
import { wxShear } from '../../weather/ride';
import { WXS } from '../../weather/state';
import { type RideScene, shownRide } from '../scene';
import { approachCity, fitsBehindHills, wApproach } from '../strips/skyline';
import type { Span } from '../structures';
import { layTurned } from '../way-home';
import { byTrainLight } from './by-train-light';
import { hide, hidesFrom, type Lie, landVis, lie } from './chunks';
import { floodlights } from './floodlight';
import { fujiHeight, LG, layRows } from './geometry';
import { oldTrees } from './giants';
import { landLife } from './life';
import { landLights, landSnowRoofs } from './lights';
import { PASSES } from './segments';
import { skyLayers } from './sky';
import { fireflies, towers } from './summer';
import { landWater, openSea } from './water';

/**
 * The row by which the sky has its horizon's colour. What the close camera shows of it is a narrow band: by day a deep blue one, in which white
 * clouds stand out, and from dusk to dawn the glow.
 */
function skyReach(): number {
  const glow = clamp(Math.max(2 * env.gold, 3 * env.dark), 0, 1);
  return round((1 - glow) * 1.4 * LG.hor + glow * (LG.farY + 0.9 * LG.farH));
}

/** What the land follows from: at home it lies behind a train that stands. */
type LandView = Pick<RideScene, 'tall' | 'horizon' | 'rail' | 'd' | 'home' | 'region' | 'season' | 'bridge'>;

/** Fog lies evenly on a ride: single wisps would be holes in the hills, and cut trees off their trunks. */
function mist(peak: number, rows: number, strength: number, end = H): void {
  layFog(fogBanks(1), env.fog, [], (y) => (y > end ? 0 : WXS.fogK * hazeAt(y, peak, rows, strength)), env.dark);
}

/** At the hills' feet, before the fields. */
export function farMist(tall: boolean): void {
  const foot = LG.nearY + land.standsIn(LG.nearH).edge;
  const rows = tall ? 62 : 26;
  mist(foot, rows, 0.66 - 0.2 * nightIn(env), foot + rows / 2);
}

/** Low over the fields, before the line; by night it is what shows them. */
export const nearMist = (tall: boolean): void =>
  mist(tall ? 196 : LG.hor + 18, tall ? 60 : 30, 0.16 + (tall ? 0.24 : 0.28) * nightIn(env));

/** The bands of the last land, for those who draw on them in the same frame. */
const LVM2 = lie('mid2', true);
const LVM = lie('mid');
const LVN = lie('near');
export const LVF = lie('front');
export const LVU = lie('under');
/** All but the second row of hills. */
export const landBands = { mid: LVM, near: LVN, front: LVF, under: LVU };

function tallSky(view: View, t: number): void {
  drawSkyAll(B, view, t);
  if (WXS.rainK < 0.2 && env.dark < 0.6) paint(skyBirds, B, t, env);
}

export function layFuji({ d, home, season }: Pick<LandView, 'd' | 'home' | 'season'>, shift = 0): void {
  const mountain = land.fuji(season, fujiHeight(LG));
  const w = mountain.width;
  const across = LG.tall ? TALL_W : W;
  const span = across + 2 * w;
  let x = 0.64 * across - w / 2 - wrap((d + 9000) * 0.005, span);
  if (x < -w) x += span;
  layLit(mountain, round(x) + shift, LG.farY + LG.farH + 2 - mountain.height, lightThrough(0.22), home);
}

/** How much air lies before a range and the hills: in fog they are clean pale shapes, one behind the other. */
const AIR = {
  range: [0.34, 0.8],
  farHills: [0.4, 0.66],
  hills: [0.14, 0.36],
} as const;
/** In the strip they lie right behind roofs and fields, which must stand out. */
const STRIP_HILLS = [0.25, 0.42] as const;
/** By night they are paler than the land before them: their line stands out, and so do its roofs. */
const MOONLIT_AIR = 0.2;
export const airBefore = (what: keyof typeof AIR): number => {
  const [clear, fog] = what === 'hills' && !LG.tall ? STRIP_HILLS : AIR[what];
  const night = env.snow ? 0 : MOONLIT_AIR * (Math.round(12 * nightIn(env)) / 12);
  // In steps: each lights the land anew.
  return clear + night + (fog - clear - night) * (Math.round(12 * WXS.fogK) / 12);
};

/** What lies behind the near fields needn't be painted farther down than they leave open. */
const seen: Cover = { from: 0, to: 0, bottom: 0 };

/** How much the water along the line mirrors, and how fast it glitters. */
const [WATER, DRIFT] = [0.62, 6];

/** Between the range and the hills: the open sea, or the plain up to its hazy line. In a wider picture all of it lies `shift` columns on. */
export function distance(
  { horizon: hor, rail, d, home, season }: Pick<LandView, 'horizon' | 'rail' | 'd' | 'home' | 'season'>,
  sea: boolean,
  t: number,
  shift = 0,
  cover?: Cover,
): void {
  if (sea && LG.tall) {
    paint(openSea, hor + 1, LG.midY + LG.midH + 2, WATER, LG.nearY - 1, t, DRIFT);
    return;
  }
  if (sea) {
    paint(drawSea, B, hor + 1, LG.midY + LG.midH + 2, t);
    return;
  }
  layLitStrip(land.plain(season, rail - hor + 2), 0.07 * d - shift, hor + 1, lightThrough(0.3), home, cover);
  const { left, right } = shownPart();
  B.globalAlpha = 0.5;
  R(B, left, hor + 1, right - left, 1, mix(css(env.hor), '#ffffff', 0.2));
  B.globalAlpha = 1;
}

const before: Cover = { from: 0, to: 0, bottom: 0 };
const behind: Cover = { from: 0, to: 0, bottom: 0 };

/** How much of the strip's land sinks into the night: before a pale sky it is one calm shape, on which lights count. */
const SINKS = 0.36;
/** The mist between the hills keeps the moonlight. */
const HILLS_SINK = 0.2;
/** The full window shows more ground: sand and paddies would else be pale slabs. */
const TALL = { sinks: 0.46, hills: 0.36 };

/** A band of chunks in the light of the hour, left open where a bridge leads over it. */
export function landBlit(band: Lie, haze: number, home: boolean, gap: Span | null, bottom = H): void {
  const { chunks, xs, y } = band;
  const sinks = LG.tall ? (haze ? TALL.hills : TALL.sinks) : haze ? HILLS_SINK : SINKS;
  const through = lightThrough(haze, sinks);
  const light = band.fades ? through : turned(through, band.band);
  band.light = light;
  before.to = gap ? gap[0] : W;
  behind.from = gap ? gap[1] : W;
  behind.to = W;
  before.bottom = behind.bottom = bottom;
  for (let i = 0; i < chunks.length; i++) {
    layLit(chunks[i].c, xs[i], y, light, home, before);
    if (gap) layLit(chunks[i].c, xs[i], y, light, home, behind);
  }
}

/** What lives on a band, before the next one hides its feet. */
function lives(band: Lie, t: number, home: boolean): void {
  landLife(Wx, band, t);
  layTurned(home);
}

export function onBand(band: Lie, t: number, home: boolean, strength: number): void {
  floodlights(band, home);
  landSnowRoofs(B, band, home);
  landLights(band, t, home, strength);
}

function farHills({ horizon: hor, rail, d, home, region, season }: LandView, t: number): void {
  const y = LG.midY - round(Math.min(26, 0.22 * (hor - 100)) + 0.18 * (rail - hor));
  landVis(LVM2, region, season, LG.midH, 0.085 * d + 1931, y, hor + 1 - LG.midY);
  landBlit(LVM2, airBefore('farHills'), home, null, seen.bottom);
  onBand(LVM2, t, home, 0.45);
}

function hills({ horizon: hor, d, home, region, season }: LandView, sea: boolean, t: number): void {
  landVis(LVM, region, season, LG.midH, PASSES.mid * d, LG.midY, hor + 1 - LG.midY);
  if (!sea) landWater(LVM, 0.45, hor + 1, t, 3, home, null, seen.bottom);
  landBlit(LVM, airBefore('hills'), home, null, seen.bottom);
  onBand(LVM, t, home, 0.7);
  lives(LVM, t, home);
}

function fields({ home }: LandView, t: number): void {
  landWater(LVN, WATER, LG.nearY - 1, t, DRIFT, home, null);
  landBlit(LVN, 0, home, null);
  onBand(LVN, t, home, 1);
  lives(LVN, t, home);
}

/** The ground before the line scrolls faster than the line itself. */
function foreground(band: Lie, land: LandView, y: number, h: number, axis: number, t: number, mirrors = 0.6): void {
  const { d, home, region, season, bridge } = land;
  landVis(band, region, season, h, 1.25 * d, y);
  landWater(band, mirrors, axis, t, 9, home, bridge);
  landBlit(band, 0, home, bridge);
  onBand(band, t, home, 1);
}

/** The tall scene's places in the strip's ride. */
function placeTallScene(rail: number): void {
  Object.assign(WM, { sc: 'ride', ax0: 10, aw: W - 20, f0: rail + 4, f1: H - 2, ty0: 200, ty1: 290 });
}

/** How much the ditch mirrors in the shade of the bank before the strip's line. */
const IN_SHADE = 0.28;

/** Whether the second row of hills, summer's clouds and what else fills the sky by day were in the last strip's distance. */
let distant = '';

/** What comes into the distance or leaves it with the light fades. */
function turnDistance(...there: boolean[]): void {
  const now = there.join();
  if (frame.stateless || now === distant) return;
  distant = now;
  turnWithNextFrame();
}

export function landScenery(view: View, t: number, o: LandView): void {
  const { tall, horizon: hor, rail, d, home, region, season } = o;
  layRows(tall, hor, rail);
  if (tall) tallSky(view, t);
  else {
    placeTallScene(rail);
    paint(wSky, B, view, t, hor + 3, true, skyReach());
  }
  rememberSky(hor + 1);
  const sea = !!land.region(region).sea;
  const twoRows = !tall && !sea && hor > 100 && hor > LG.farY && env.dark < 0.55;
  if (!tall) {
    turnDistance(twoRows, towers(), env.dark < 0.7);
    skyLayers(B, t, d, region, season, home);
  }
  if (region === 'fuji') layFuji(o);
  layLitStrip(land.far(region, season, LG.farH), 0.03 * d, LG.farY, lightThrough(airBefore('range')), home);
  if (!tall) paint(wRainbow, B);
  const cityBehindHills = tall || fitsBehindHills(view, hor + 2);
  if (tall) approachCity(B, view);
  else if (cityBehindHills) wApproach(B, view, hor + 2);
  landVis(LVN, region, season, LG.nearH, PASSES.near * d, LG.nearY);
  seen.to = W;
  seen.bottom = hidesFrom(LVN);
  if (outOfTime()) return;
  distance(o, sea, t, 0, seen);
  if (twoRows) farHills(o, t);
  else hide(LVM2);
  if (outOfTime()) return;
  // The strip has little sky: the sun shines through the fog before its ranges.
  if (!tall && WXS.fogK > 0.5) paint(drawSun, B, env);
  // What is nearer can't fade as a picture: it isn't where it was.
  fadeLand(t, LG.nearY);
  hills(o, sea, t);
  // A low strip has too little sky for a city behind the hills.
  if (!cityBehindHills) wApproach(B, view, seen.bottom + 1);
  if (outOfTime()) return;
  // Nearer fields stand clear before it.
  if (WXS.fogK > 0) paint(farMist, tall);
  fields(o, t);
  if (!tall) paint(oldTrees, o, SINKS, t);
  if (outOfTime()) return;
  wxShear(LG.midY, LG.nearY + round(0.55 * LG.nearH), t);
  if (tall && LG.frontH > 8) {
    foreground(LVF, o, LG.frontY, LG.frontH, LG.frontY - 30, t);
    byTrainLight(LVF, shownRide());
  } else hide(LVF);
  if (!tall && H - rail - 9 > 3) foreground(LVU, o, rail + 9, H - rail - 9, rail - 6, t, IN_SHADE);
  else hide(LVU);
  paint(fireflies, t, d, home);
}
