// The station's still layers: painted in daylight colours when the station itself changes, and only then. The hour merely lights
// them (light/still-layers.ts). A new picture grows beside the shown one, a few milliseconds a frame, and replaces it when it is complete: no
// season and no finished house may cost a frame. With it change the lists of lamps, windows, chimneys and tappable buildings.
import { pixelOf } from '../../../art/blend';
import { hash } from '../../../art/kit';
import { flipped, R } from '../../../art/pixels';
import { season as seasonPalette } from '../../../art/sky';
import { type Ctx, Surface } from '../../../art/surface';
import { onNewGame } from '../../../core/new-game';
import type { StationView, View } from '../../../core/records/view';
import { nowMs } from '../../frame-steps';
import { outOfTime } from '../../layers/arriving';
import { spansOf } from '../../layers/spans';
import { turnWithNextFrame } from '../../layers/turning';
import { type CachedLayer, stack } from '../../light/still-layers';
import { paint } from '../../paint';
import { rideKit } from '../../ride/strips/destinations';
import { wCedar } from '../../scenery';
import { type HitRect, hitAdd } from '../../shared/metrics';
import { gardenKey } from '../../shared/station/garden/layer';
import { forgetNoted, type Ground } from '../../shared/station/ground';
import { SLAY, wLay } from '../../shared/station/layout';
import { noteChange } from '../../shared/station/revival/changed';
import { rev21Sg } from '../../shared/station/revival/stages';
import { spLayout } from '../../shared/station/specials/places';
import { stationOf, stBKey } from '../../shared/station/station-state';
import { type StillLayers, WSL } from '../../shared/station/still-layers';
import { REV21, WST, WSTB, WVIS } from '../../traces';
import { throughAir } from './air';
import { paintProps } from './front';
import { hillTones } from './hill';
import { farRidges15 } from './ridges';
import { paintBack } from './village';

export interface OldLayers {
  back: CachedLayer;
  props: CachedLayer;
}

/** What a build leaves behind besides its pictures. */
type Noted = Pick<
  typeof WSTB,
  'lights' | 'wins' | 'smoke' | 'puddles' | 'plat' | 'lamps' | 'near' | 'ruinK' | 'koi'
> & {
  hh: typeof WST.hh;
};

interface Draft {
  key: string;
  /** The key without the stage of revival. */
  key0: string;
  stage: number;
  layers: Required<StillLayers>;
  noted: Noted;
  work: Generator<void>;
  done: boolean;
}
let draft: Draft | null = null;

/** Milliseconds a frame for the picture that is being painted. */
const BUDGET = 5;
/** The same while nobody sees it yet. */
const AHEAD = 2;
/** After so long without a frame of the station nobody can notice that the next one takes longer. */
const PAUSE = 1000;
let lastSeen = Number.NEGATIVE_INFINITY;
onNewGame(() => {
  lastSeen = Number.NEGATIVE_INFINITY;
});

/** By how many rows the mountains stand lower here: so in a wide strip no peak looks like the last one. */
const lower = (X: number): number => Math.round(11 * (1 - Math.cos(X / 230)));

/** Lays a strip of land side by side, every second time mirrored. */
function layLand(x: Ctx, land: Surface, hidden: number, y: number, ww: number, down: (X: number) => number): void {
  const { width, height } = land;
  for (let X = 0; X < ww; X++) {
    const n = Math.floor((X + hidden) / width);
    x.drawImage(n % 2 ? flipped(land) : land, (X + hidden) % width, 0, 1, height, X, y + down(X), 1, height);
  }
}

/** Columns from one group of firs to the next, the firs in it, and the columns between them. */
const FIRS = { apart: 44, most: 3, close: 7 };

/** In winter the woods lie under snow: one calm white slope with a few firs. */
function snowySlope(x: Ctx, land: Surface, { lay, pal, ww, hh }: Ground): void {
  const slope = new Surface(ww, hh);
  const hill = slope.getContext();
  layLand(hill, land, 160, lay.rail - 52, ww, () => 0);
  hill.globalCompositeOperation = 'source-atop';
  hill.globalAlpha = 0.78;
  R(hill, 0, 0, ww, hh, '#d6e2ee');
  x.drawImage(slope, 0, 0);
  for (let from = 20; from < ww; from += FIRS.apart + Math.floor(40 * hash(0.7 * from))) {
    for (let i = Math.floor(FIRS.most * hash(1.3 * from)); i >= 0; i--) {
      const X = Math.min(ww - 1, from + FIRS.close * i);
      let top = 0;
      while (top < hh && !slope.px[top * ww + X]) top++;
      wCedar(x, X, top + 7 + Math.floor(9 * hash(2.1 * X)), 11 + Math.floor(6 * hash(X)), pal, 0.8);
    }
  }
}

function paintFar({ c }: CachedLayer, g: Ground): void {
  const x = c.getContext();
  const kit = rideKit('market', g.season);
  layLand(x, kit.far, 40, g.lay.rail - 78, g.ww, lower);
  farRidges15(x, g.ww, SLAY.BG, SLAY.nLv, SLAY.ter || 22, g.pal, g.season);
  if (g.snow) snowySlope(x, kit.mid, g);
  else layLand(x, kit.mid, 160, g.lay.rail - 52, g.ww, () => 0);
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

function* paintAll({ far, back, props }: Required<StillLayers>, g: Ground, view: View): Generator<void> {
  const specials = paint(spLayout, g.station) ?? [];
  paintFar(far, g);
  yield;
  back.woods = yield* paintBack(back.c.getContext(), g, specials);
  yield;
  yield* paintProps(props.c.getContext(), back.c.getContext(), g, specials, view.garden);
  back.afar = yield* throughAir(back.c, g);
  notePuddles();
  // Wet paving mirrors lamps that can shine, no others.
  WSTB.lamps = SLAY.lamps.filter((X) => WSTB.lights.some(([x, , , , kind]) => kind === 'lamp' && x === X + 5));
  // What can be seen of each layer is found out now, so that the first frame that shows them needs not.
  stack(far, back, props);
  for (const layer of [far, back, props]) {
    yield;
    spansOf(layer);
  }
}

const emptyLayer = (w: number, h: number): CachedLayer => ({ c: new Surface(w, h), t: null, tk: '' });
const moonlit = (w: number, h: number, turf: readonly number[]): CachedLayer => ({
  ...emptyLayer(w, h),
  moonlit: true,
  turf,
});
/** Snow is bright enough by itself. */
const turfOf = (g: Ground): number[] => (g.snow ? [] : [g.pal.grass, g.pal.grassD, ...hillTones(g)].map(pixelOf));

function begin(view: View, key: string, key0: string, stage: number, ww: number, hh: number): Draft {
  const season = view.season || 'autumn';
  const pal = seasonPalette(season);
  const g: Ground = {
    station: stationOf(view),
    ww,
    hh,
    season,
    pal,
    snow: !!pal.snow,
    lay: wLay(),
    stage,
    found: view.robotFound,
  };
  const turf = turfOf(g);
  const layers = { far: emptyLayer(ww, hh), back: moonlit(ww, hh, turf), props: moonlit(ww, hh, turf) };
  const near = new Uint32Array(0);
  const noted: Noted = {
    lights: [],
    wins: [],
    smoke: [],
    puddles: [],
    plat: null,
    lamps: [],
    near,
    ruinK: 0,
    koi: null,
    hh: [],
  };
  forgetNoted();
  return { key, key0, stage, layers, noted, work: paintAll(layers, g, view), done: false };
}

/** Puts a build's lists where painters enter and read them, and gives back those that were there. */
function exchange({ hh, ...lists }: Noted): Noted {
  const { lights, wins, smoke, puddles, plat, lamps, near, ruinK, koi } = WSTB;
  const before = { lights, wins, smoke, puddles, plat, lamps, near, ruinK, koi, hh: WST.hh };
  Object.assign(WSTB, lists);
  WST.hh = hh;
  return before;
}

/** Paints on for a while; true when the picture is complete. */
function paintOn(to: Draft, budget: number): boolean {
  const until = nowMs() + budget;
  const shown = exchange(to.noted);
  try {
    do if (to.work.next().done) return true;
    while (nowMs() < until && !outOfTime());
    return false;
  } finally {
    to.noted = exchange(shown);
  }
}

/** When the station rises by one stage and nothing else changes, its last picture stays to fade out over the new one. */
function keepOld({ stage, key0 }: Draft, progress: number | undefined): void {
  const { back, props } = WSL;
  const oneUp = REV21.sg >= 0 && stage === REV21.sg + 1 && key0 === REV21.key0;
  const old = ({ above: _, ...layer }: CachedLayer): CachedLayer => ({ ...layer, t: null, tk: '' });
  REV21.old = oneUp && back && props && (progress ?? 1) < 1 ? { back: old(back), props: old(props) } : null;
  REV21.sg = stage;
  REV21.key0 = key0;
}

function show(finished: Draft, view: View): void {
  const { back, props } = WSL;
  const { layers } = finished;
  if (finished.stage === REV21.sg + 1 && back?.c.px.length === layers.back.c.px.length && props)
    noteChange([back.c, props.c], [layers.back.c, layers.props.c]);
  keepOld(finished, view.station?.rev?.k);
  exchange(finished.noted);
  Object.assign(WSL, layers);
  WSTB.key = finished.key;
  draft = null;
}

function keyOf(view: View, station: StationView, ww: number, hh: number): string {
  const garden = gardenKey(view.garden);
  const whose = view.robotFound ? 'his' : '';
  return `${ww}x${hh}${whose}|${view.season || 'autumn'}|${stBKey(station)}|${garden}|${SLAY.T}|${SLAY.lamps.at(-1)}|${SLAY.tree}|${SLAY.nLv}`;
}

/** The picture that the station's state asks for, as far as it is painted; null while that one is shown. */
function wanted(view: View, ww: number, hh: number): Draft | null {
  const stage = rev21Sg(view);
  const key0 = keyOf(view, stationOf(view), ww, hh);
  const key = `${key0}|rv${stage}`;
  if (key === WSTB.key) draft = null;
  else if (draft?.key !== key) draft = begin(view, key, key0, stage, ww, hh);
  return draft;
}

/** In every frame of the way home, after `stationLayout`: by the arrival the station is painted as it is by then. */
export function stationAhead(view: View, ww: number, hh: number): void {
  const next = wanted(view, ww, hh);
  if (next && !next.done) next.done = paintOn(next, AHEAD);
}

/** Brings the still layers nearer to the station's state; after `stationLayout`, in every frame. */
export function wStationBuild(view: View, ww: number, hh: number): void {
  const next = wanted(view, ww, hh);
  if (!next) return;
  const fits = WSL.back?.c.width === ww && WSL.back.c.height === hh;
  const atOnce = !fits || WVIS.full || nowMs() - lastSeen > PAUSE;
  if (!next.done) {
    next.done = paintOn(next, atOnce ? Number.POSITIVE_INFINITY : BUDGET);
    if (!next.done) return;
    if (!atOnce) {
      turnWithNextFrame();
      return;
    }
  }
  show(next, view);
}

/** After every whole picture of the station. */
export const stationSeen = (): void => {
  lastSeen = nowMs();
};

/** Buildings answer taps below everything that moves before them. */
export function wStationHits(): void {
  for (const hit of WST.hh) hitAdd(hit[0], hit[1], hit[2], hit[3], hit[4], hit[5]);
}

/** One sees through a building before the track here: a canopy is mostly air. `hit` is the building's rectangle. */
export function openAt(hit: HitRect, x: number, y: number): boolean {
  const front = WSL.props?.c;
  if (!front || hit.y + hit.h <= wLay().rail) return false;
  // One that a site is raising isn't in the still picture.
  if (!WST.hh.some(([, id, left, top]) => id === hit.id && left === hit.x && top === hit.y)) return false;
  const [X, Y] = [Math.floor(x), Math.floor(y)];
  for (let row = Math.max(0, Y - 1); row <= Math.min(front.height - 1, Y + 1); row++) {
    for (let at = Math.max(0, X - 1); at <= Math.min(front.width - 1, X + 1); at++) {
      if (front.px[row * front.width + at] !== 0) return false;
    }
  }
  return true;
}
