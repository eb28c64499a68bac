// The train's running sound: the game's reports become the ambience's state, and its edges become single sounds.
import { applyAmbient, trainParams } from './ambience';
import { evInCarChime, trainAuto, trainHorn, trainOneShots, tunnelEdge, xingStart } from './effects';
import type { SoundEngine } from './engine/engine';
import type { Engine } from './engine/types';
import { F, G, rnd } from './kit/nodes';
import { audible, live, slog, type TrainSound, want } from './state';

/** What the train passes in a moment; every other scenery is the land that the line crosses. */
export const VIS_SC: readonly string[] = ['bridge', 'tunnel', 'crossing', 'station_pass'];

/** Every field may be missing. */
export interface TrainReport {
  /** 1..5. */
  tier?: number;
  /** km/h. */
  speed?: number;
  inside?: boolean;
  /** Wear, 0..1. */
  scratches?: number;
  /** Empty or null: none. */
  scenery?: string | null;
  cars?: number;
  curve?: number;
  /** Along the leg, 0..1; null means as little as a missing one. */
  progress?: number | null;
  horn?: boolean;
  oncoming?: boolean;
  crossing?: string | null;
  /** Seconds until the locomotive is there. */
  crossingEta?: number;
  /** False: no departure, brake or air of its own. */
  auto?: boolean;
}

const onRide = (E: Engine) => E.amb.place === 'ride' || E.amb.place === 'car';

function guarded(work: () => void): void {
  try {
    work();
  } catch {
    // A sound that fails is only missing.
  }
}

/** The change of pressure where a tunnel begins or ends; on the way in, now and then, a horn. */
export function tunnelFx(E: Engine, into: boolean): void {
  if (!onRide(E)) return;
  const t = E.ctx.currentTime;
  const muffled = E.amb.place === 'car' || E.amb.inside;
  const dest = muffled ? F(E, 'lowpass', 700, 0.5, G(E, 0.7, E.sfxBus)) : E.sfxBus;
  guarded(() => tunnelEdge(E, t + 0.01, into, dest));
  if (!into || rnd(0, 1) >= 0.6 || t - (E.hornT ?? -99) < 12) return;
  slog('horn', 'tunnel');
  guarded(() => trainHorn(E, t + 0.01, 0.045, dest, E.amb.tier));
}

/** True when the train went into a tunnel or came out of one. */
function tunnelChanged(E: SoundEngine): boolean {
  const inside = want.tunnel || want.train.scenery === 'tunnel';
  if (E.amb.tunnel === inside) return false;
  E.amb.tunnel = inside;
  trainParams(E);
  if (audible()) tunnelFx(E, inside);
  return true;
}

export function tunnel(inside: boolean): void {
  want.tunnel = !!inside;
  if (live && tunnelChanged(live)) applyAmbient(live, 1.2);
}

export function trainSpeed(kmh: number): void {
  const speed = Math.min(160, Math.max(0, Number(kmh) || 0));
  const before = want.speed;
  want.speed = speed;
  if (!live || speed === before) return;
  live.amb.speed = speed;
  trainParams(live);
  if (Math.abs(speed - before) > 2 || speed > 3 !== before > 3) applyAmbient(live, 2);
}

function inCarChime(E: Engine): void {
  if (onRide(E)) guarded(() => evInCarChime(E, E.ctx.currentTime + 0.1, E.placeIn));
}

function announce(T: TrainSound): void {
  T.announced = true;
  if (audible()) inCarChime(live!);
}

const given = <V>(value: V | null | undefined): value is V => value !== undefined && value !== null;

/** Stores what is given; true when the mix has to follow. */
function remember(T: TrainSound, report: TrainReport): boolean {
  const { tier, scratches, inside, scenery, cars, curve } = report;
  let heard = false;
  if (given(tier) && tier !== T.tier) {
    T.tier = tier;
    heard = true;
  }
  if (given(scratches) && Math.abs(scratches - T.scratches) > 0.05) {
    T.scratches = scratches;
    heard = true;
  }
  if (inside !== undefined && !!inside !== T.inside) {
    T.inside = !!inside;
    heard = true;
  }
  // Null says that nothing is passed; only a missing scenery keeps the last.
  if (scenery !== undefined && (scenery || null) !== T.scenery) {
    T.scenery = scenery || null;
    if (scenery && !VIS_SC.includes(scenery)) T.seg = scenery;
    heard = true;
  }
  if (cars !== undefined) T.cars = Number(cars) || 3;
  if (given(curve) && Math.abs(curve - (T.curve ?? 0)) > 0.05) {
    T.curve = curve;
    heard = true;
  }
  return heard;
}

/** The next station is announced once a leg, inside: late on the way, or on clear braking where nobody tells the way. */
function followLeg(T: TrainSound, { speed, progress }: TrainReport): void {
  if (speed !== undefined) {
    const sp = Math.max(0, Number(speed) || 0);
    T.max = Math.max(T.max, sp);
    if (sp < 1) {
      T.max = 0;
      T.announced = false;
    }
    const braking = T.max > 30 && sp < 0.55 * T.max && sp < T.lastSp;
    if (!given(progress) && T.inside && !T.announced && braking) announce(T);
    T.lastSp = sp;
    trainSpeed(sp);
  }
  if (!given(progress)) return;
  if (progress < T.prog - 0.3) T.announced = false;
  if (T.inside && !T.announced && T.prog < 0.86 && progress >= 0.86) announce(T);
  T.prog = progress;
}

function playEdges(E: SoundEngine, T: TrainSound, report: TrainReport, atCrossing: boolean): void {
  guarded(() => trainOneShots(E, report, T));
  if (atCrossing && onRide(E) && (!E.amb.xing || E.amb.xing.done)) {
    guarded(() => xingStart(E, 0.2, E.ctx.currentTime, true));
  }
  const { speed, progress, auto } = report;
  if (speed !== undefined && auto !== false && T.auto !== false) {
    guarded(() => trainAuto(E, Math.max(0, Number(speed) || 0), progress ?? null));
  }
  if (auto !== undefined) T.auto = !!auto;
}

export function train(report: TrainReport = {}): void {
  const T = want.train;
  const before = T.scenery;
  const heard = remember(T, report);
  followLeg(T, report);
  if (!live) return;
  const { amb } = live;
  amb.tier = T.tier;
  amb.scratches = T.scratches;
  amb.inside = T.inside;
  amb.scenery = T.scenery;
  if (T.seg) amb.seg = T.seg;
  amb.cars = T.cars ?? 3;
  amb.curve = T.curve ?? 0;
  if (tunnelChanged(live) || heard) applyAmbient(live, 1.5);
  if (audible()) playEdges(live, T, report, T.scenery === 'crossing' && before !== 'crossing');
}
