// All of the strip's station that lies behind those on the platform: sky, hills and village, the train, the platform itself. It rests
// between beats (layers/resting.ts): as a whole while the train stands quiet, else as far as the village.
import { clamp } from '../../../art/kit';
import type { Passenger, View } from '../../../core/records/view';
import { outOfTime } from '../../layers/arriving';
import { keepMoving, keepResting, showResting } from '../../layers/resting';
import { fadeLand, fadeLayer } from '../../layers/turning';
import { env } from '../../light/env';
import { clearWx, flushWx } from '../../light/moving-layer';
import { showLayer } from '../../light/still-layers';
import { v8DomeBehind, v8StationBack } from '../../night/wards/frames';
import { n20Train } from '../../night/watch/far-train';
import { paint } from '../../paint';
import { EDGE } from '../../shared/figures/rows';
import { wRainbow } from '../../shared/moments/rare/rainbow';
import { momentOnGround } from '../../shared/moments/weather/draw';
import { wBranch } from '../../shared/station/branch';
import { SLAY, type StationRows } from '../../shared/station/layout';
import { v7Koi } from '../../shared/station/specials/fish';
import { stationHidesSky, WSL } from '../../shared/station/still-layers';
import { e22Draw } from '../../shared/trains/boarding';
import { trainSmoke } from '../../shared/trains/own-lights';
import { wTrain } from '../../shared/trains/station';
import { wBirdsBehind, wSky } from '../../sky/wide';
import { B, H, Wx } from '../../surface';
import { REV21, TRW, TV, WSTB } from '../../traces';
import { wFog } from '../../weather/air';
import { WXS } from '../../weather/state';
import { wetPaving } from '../../weather/wet';
import { mirrorStreet, mirrorWarmth } from '../../weather/wet-mirror';
import { wSnowCaps } from '../seasonal/snow-caps';
import { type OldLayers, wStationHits } from './build';
import { sunOnPlatform, valleyMist } from './daylight';
import { lightWindows } from './lights';

/** The last stage's picture over the new one, while the station rises by a stage. */
function fading(view: View): { old: OldLayers; alpha: number } | null {
  const k = view.station?.rev?.k;
  if (k === undefined || k >= 1) REV21.old = null;
  if (!REV21.old) return null;
  keepMoving();
  return { old: REV21.old as OldLayers, alpha: 1 - k! };
}

/** On a rainy day the village stands in grey air, too. It thickens in steps, each of which lights the layer anew. */
const rainyAir = () => (WXS.sunny ? 0 : Math.round(8 * clamp(1.5 * WXS.rainK, 0, 1) * (1 - env.dark)) / 100);

function behindTheTrain(view: View, t: number, rail: number): void {
  paint(wSky, B, view, t, Math.round(0.62 * rail), false);
  paint(n20Train, B, view, t, true, 0);
  // In rain the mist in the valley sets the hills apart, and they themselves stay dark.
  if (WSL.far) showLayer(WSL.far, view.weather === 'rain' ? 0.12 : 0.3, 0, rail);
  paint(wRainbow, B);
  paint(n20Train, B, view, t, true, 1);
  if (WXS.fogK > 0) paint(wFog, t, 0.9);
  paint(valleyMist);
  if (outOfTime()) return;
  if (WSL.back) showLayer(WSL.back, rainyAir(), 0, SLAY.BG + 1);
  if (outOfTime()) return;
  const fade = fading(view);
  if (fade) showLayer(fade.old.back, 0, 0, H, 0, fade.alpha);
  paint(wSnowCaps, 'back', view);
  if (WXS.fogK > 0) paint(wFog, t, 0.35);
  paint(lightWindows, true, t);
}

function trains(view: View, t: number, rows: StationRows): void {
  const { rail } = rows;
  clearWx();
  paint(v7Koi, Wx, t, true);
  paint(v8StationBack, Wx, view, true);
  paint(wBranch, Wx, view, rows);
  paint(wTrain, Wx, view, t, rail);
  paint(e22Draw, Wx, view, t, rail, true);
  flushWx();
}

function platformLayer(view: View, t: number): void {
  if (WSL.props) showLayer(WSL.props);
  const fade = fading(view);
  if (fade) showLayer(fade.old.props, 0, 0, H, 0, fade.alpha);
  paint(wSnowCaps, 'props', view);
  if (WSL.props) fadeLayer(t, 'platform', WSL.props.c);
  // The train's shadow moves with it, and wet stone mirrors it: both turn with the weather by themselves.
  paint(sunOnPlatform);
  paint(wetPaving, B);
  const rain = clamp(3 * WXS.rainK, 0, 1);
  if (WSTB.plat && rain) {
    const [left, top, w, h] = WSTB.plat;
    paint(mirrorStreet, top, h, left, left + w, 0.4 * rain);
    paint(mirrorWarmth, top + 4, h - 4, left, left + w, 0.95 * rain);
  }
  paint(momentOnGround, B, view, true);
  paint(lightWindows, false, t);
  wStationHits();
}

const inADoor = ({ ent }: Passenger) => ent >= EDGE;

/** What is on the rails, as a key; null while it rolls, opens or shuts, or somebody gets in or out. */
function quietRails({ train, robot, passengers }: View): string | null {
  if (!train) return 'empty';
  const stands = train.state === 'park' || train.state === 'stop';
  const doorsMove = train.doors > 0 && train.doors < 1;
  const cabOpen = (robot?.ent ?? 0) > 0;
  if (!stands || doorsMove || cabOpen || train.kind === 'yokai' || passengers.some(inADoor)) return null;
  return `${train.kind} ${train.doors} ${train.boarded}`;
}

export function backdrop(view: View, t: number, dt: number, rows: StationRows): void {
  const { rail } = rows;
  const rails = quietRails(view);
  const key = `${rails ?? 'village'} ${WSTB.key}`;
  const rested = showResting(t, key);
  if (!rested) {
    behindTheTrain(view, t, rail);
    paint(v8DomeBehind, view, t);
  }
  // Half a picture must not be kept.
  if (outOfTime()) return;
  if (!rested) {
    if (fadeLand(t)) keepMoving();
    if (!rails) keepResting(t, key);
  }
  if (!rested || !rails) {
    trains(view, t, rows);
    if (outOfTime()) return;
    platformLayer(view, t);
    if (rails) keepResting(t, key);
  }
  // Too quick for a beat.
  paint(wBirdsBehind, B, view, t, stationHidesSky);
  if (TRW.kind !== 'own') return;
  const { trainState } = view;
  paint(trainSmoke, trainState, TRW.x, rail, dt, Math.abs(TV.v) > 3, -0.4 * TV.v);
}
