// The station's still layers: painted in daylight colours when the station itself changes, and only then. The hour merely lights
// them (tint.ts). Also the lists of lamps, windows, chimneys, puddles and tappable buildings that each build leaves behind.
import { season as seasonPalette } from '../../../art/sky';
import { Surface } from '../../../art/surface';
import type { StationView, View } from '../../../core/records/view';
import { painters } from '../../painters';
import { wrapDraw } from '../../scenery';
import { type CachedLayer, layerOf } from '../../tint';
import { REV21, WST, WSTB } from '../../traces';
import { hitAdd } from '../metrics';
import { paintProps } from './front';
import type { Ground } from './ground';
import { SLAY, stationOf, stBKey, wLay } from './layout';
import { farRidges15 } from './ridges';
import { paintBack } from './village';

/** `far`: mountains and far hills. `back`: all that trains hide. `props`: the platform and all that hides trains. */
export const WSL: { far?: CachedLayer; back?: CachedLayer; props?: CachedLayer } = {};

export interface OldLayers {
  back: CachedLayer;
  props: CachedLayer;
}

function paintFar(g: Ground): void {
  const layer = layerOf(WSL, 'far', g.ww, g.hh);
  const x = layer.c.getContext();
  x.clearRect(0, 0, g.ww, g.hh);
  farRidges15(x, g.ww, SLAY.BG, SLAY.nLv, SLAY.ter || 22, g.pal, g.season);
  const kit = painters.rideKit?.('market', g.season);
  if (!kit) return;
  wrapDraw(x, kit.far, 40, g.lay.rail - 78, 0, g.ww);
  wrapDraw(x, kit.mid, 90, g.lay.rail - 52, 0, g.ww);
}

const copyOf = (layer: CachedLayer): CachedLayer => {
  const c = new Surface(layer.c.width, layer.c.height);
  c.px.set(layer.c.px);
  c.touch();
  return { c, t: null, tk: '' };
};

/** When the station rises by one stage and nothing else changes, its last picture stays to fade out over the new one. */
function keepOld(stage: number, key0: string, progress: number | undefined): void {
  const { back, props } = WSL;
  const oneUp = REV21.sg >= 0 && stage === REV21.sg + 1 && key0 === REV21.key0;
  REV21.old = oneUp && back && props && (progress ?? 1) < 1 ? { back: copyOf(back), props: copyOf(props) } : null;
  REV21.sg = stage;
  REV21.key0 = key0;
}

function notePuddles(): void {
  const { pc0, T } = SLAY;
  const { f0, f1 } = wLay();
  const at = (share: number) => Math.round(pc0 + share * T);
  WSTB.puddles.push(
    [at(0.2), f1 + 2, 8],
    [at(0.55), f0 + 4, 6],
    [at(0.85), f1, 7],
    [at(0.38), f0 + 7, 4],
    [at(0.7), f1 - 3, 5],
    [at(0.05), f0 + 6, 5],
  );
}

function keyOf(view: View, station: StationView, ww: number, hh: number, season: string): string {
  const garden = painters.gardenKey?.(view.garden) ?? '';
  return `${ww}x${hh}|${season}|${stBKey(station)}|${garden}|${SLAY.T}|${SLAY.nLv}`;
}

/** Brings the still layers up to the station's state; after `stationLayout`, in every frame. */
export function wStationBuild(view: View, ww: number, hh: number): void {
  const station = stationOf(view);
  const season = view.season || 'autumn';
  const stage = painters.rev21Sg?.(view) ?? -1;
  const key0 = keyOf(view, station, ww, hh, season);
  const key = `${key0}|rv${stage}`;
  if (key === WSTB.key) return;
  keepOld(stage, key0, view.station?.rev?.k);
  WSTB.key = key;
  WST.hh = [];
  for (const list of [WSTB.lights, WSTB.wins, WSTB.smoke, WSTB.puddles]) list.length = 0;

  const pal = seasonPalette(season);
  const g: Ground = { station, ww, hh, season, pal, snow: !!pal.snow, lay: wLay(), stage };
  const specials = painters.spLayout?.(station, ww) ?? [];
  const back = layerOf(WSL, 'back', ww, hh);
  const props = layerOf(WSL, 'props', ww, hh);
  paintFar(g);
  paintBack(back.c.getContext(), g, specials);
  paintProps(props.c.getContext(), back.c.getContext(), g, specials, view.garden);
  for (const layer of [WSL.far, back, props]) if (layer) layer.tk = '';
  notePuddles();
  // Wet paving mirrors lamps that can shine, no others.
  WSTB.lamps = SLAY.lamps.filter((X) => WSTB.lights.some(([x, , , , kind]) => kind === 'lamp' && x === X + 5));
}

/** Buildings answer taps below everything that moves before them. */
export function wStationHits(): void {
  for (const [kind, id, x, y, w, h] of WST.hh) hitAdd(kind, id, x, y, w, h);
}
