// Leads every layer and every group's filter to the mix of the moment, and tunes the train's beds to its speed.
import type { PhaseId } from '../../data/ids';
import type { Engine } from '../engine/types';
import { G, rnd } from '../kit/nodes';
import { type Ramp, rampTo, rec } from '../kit/ramps';
import { graphOf, groupIn } from './graph';
import { LAYERS, type LayerName } from './layers';
import { computeMix } from './mix';
import type { Mix } from './mix/levels';
import { TOWNS } from './mix/towns';
import type { Layer, LayerRecord, SceneSound, SoundTown } from './types';

/** Seconds from one mix to the next, unless somebody wants it quicker. */
const CROSSFADE = 4;
/**
 * Upper limit in seconds for some of the group ramps while the tunnel is on: the usual 4 become
 * 0.6, and anything shorter stays as it is.
 */
const IN_TUNNEL = 0.6;

/**
 * Starts at target 0 with no event due: an infinite next tells applyLayer that nothing has been
 * scheduled yet, and the bed is built only once the level rises above zero.
 */
const newLayer = (E: Engine, { g }: Layer): LayerRecord => ({
  bus: G(E, 0, groupIn(E, g)),
  r: rec(0),
  target: 0,
  next: Number.POSITIVE_INFINITY,
  ends: [],
  bed: null,
});

/** A layer that wakes is heard soon, but not all layers at once. */
function firstEvent({ first, rate }: Layer): number {
  if (first) return rnd(...first);
  // With a rate of 0.5 the wait is at most 1.2 s; with 0.1 it would be 6, which is cut to 4.
  return rnd(0.1, rate ? Math.min(4, 0.6 / rate) : 0.5);
}

function applyLayer(E: Engine, name: string, level: number, seconds: number): void {
  const layer = LAYERS[name];
  const { currentTime: now } = E.ctx;
  if (!E.amb.L[name]) {
    if (!level) return;
    E.amb.L[name] = newLayer(E, layer);
  }
  const L = E.amb.L[name];
  if (level > 0) {
    if (layer.bed && !L.bed) {
      L.bed = layer.bed(E, L.bus);
      // Only after L.bed is set, since trainParams finds the beds through E.amb.L. Without it, a
      // bed that joins a moving train would keep its starting pitch until the next call.
      if (layer.g === 'train') trainParams(E);
    }
    // Must run before L.target is overwritten, as the old target tells whether the layer was
    // silent. One that already sounds keeps its schedule.
    if (L.next === Number.POSITIVE_INFINITY || L.target <= 0) L.next = now + firstEvent(layer);
  }
  // While r.t1 still lies ahead, even an unchanged level goes on to a new ramp, so that other
  // seconds can take effect.
  if (Math.abs(level - L.target) < 0.0001 && L.r.t1 <= now) return;
  L.target = level;
  rampTo(E, L.bus.gain, L.r, level * (layer.vol ?? 1), seconds);
}

function applyGroups(E: Engine, mix: Mix, seconds: number): void {
  const { recs, tunnel, duck } = E.amb;
  const { natLP, natG, trainLP, wxG, placeLP, wxLP, ambDuck } = graphOf(E);
  // An unchanged goal is left alone, whatever the time asked for.
  const lead = (param: AudioParam, record: Ramp, to: number, within: number) => {
    if (record.to !== to) rampTo(E, param, record, to, within);
  };
  const quick = tunnel ? Math.min(seconds, IN_TUNNEL) : seconds;
  lead(natLP.frequency, recs.natLP, mix.natLP, quick);
  lead(natG.gain, recs.natG, mix.natG, quick);
  lead(trainLP.frequency, recs.trainLP, mix.trainLP, quick);
  lead(wxG.gain, recs.wxG, mix.wxG, quick);
  lead(placeLP.frequency, recs.placeLP, mix.placeLP, seconds);
  lead(wxLP.frequency, recs.wxLP, mix.wxLP, seconds);
  lead(E.tunSend.gain, recs.tun, tunnel ? 0.7 : 0, 0.5);
  lead(ambDuck.gain, recs.duck, duck, 1.5);
}

export function applyAmbient(E: Engine, seconds = CROSSFADE): void {
  const mix = computeMix(E.amb);
  // A layer that the mix does not name gets 0 and so fades out.
  for (const name in LAYERS) applyLayer(E, name, mix.lv[name as LayerName] ?? 0, seconds);
  applyGroups(E, mix, seconds);
}

/** A town's id stands for its place, alone or as `town:kyoto`; a town that has no sound of its own leaves the last one. */
export function whereIs(place?: string, town?: string): { place?: string; town?: SoundTown } {
  const isTown = (id?: string): id is SoundTown => TOWNS.includes(id as SoundTown);
  const named = place?.startsWith('town:') ? place.slice(5) : place;
  // `town:kyoto` and `kyoto` both give place `town` and town `kyoto`, if TOWNS has it. An unknown
  // `town:foo` gives the place alone: the key is left out, because an undefined one would wipe the
  // last town in Object.assign.
  if (named !== place || isTown(named)) return { place: 'town', ...(isTown(named) && { town: named }) };
  return { ...(place && { place }), ...(isTown(town) && { town }) };
}

export function setAmbient(E: Engine, phase: PhaseId | null, place?: string, town?: string): void {
  Object.assign(E.amb, { phase: phase ?? null, ...whereIs(place, town) } satisfies Partial<SceneSound>);
  applyAmbient(E);
}

export function duckAmbient(E: Engine, factor: number): void {
  E.amb.duck = factor;
  applyAmbient(E);
}

/** The faster, the brighter and higher. Only beds that sound follow. */
export function trainParams(E: Engine): void {
  const { L, speed, tunnel } = E.amb;
  const now = E.ctx.currentTime;
  // Stops growing at a speed of 104. The motor's whine uses the speed itself and climbs on: at 80
  // it is 740, with 1110 and 1480 above it.
  const s = Math.min(1.3, speed / 80);
  const tune = (layer: LayerName, ease: number, ...steered: [node: string, hertz: number][]) => {
    const bed = L[layer]?.bed as Record<string, { frequency: AudioParam }> | null | undefined;
    // A layer without a bed is passed over, but a bed that sounds must have every node named here:
    // the cast hides a misspelt name from the type check, and the call would throw.
    for (const [node, hertz] of steered) bed?.[node].frequency.setTargetAtTime(hertz, now, ease);
  };
  tune('rumble', 0.8, ['lp', 90 + 110 * s * (tunnel ? 1.4 : 1)]);
  tune('rumble', 1.5, ['h1', 40 + 12 * s], ['h2', 80 + 24 * s]);
  tune('railWind', 0.8, ['bp', (tunnel ? 700 : 1000) + 600 * s]);
  const whine = 180 + 7 * speed;
  tune('motor', 1.2, ['s', whine], ['s2', 1.5 * whine], ['bp', 2 * whine]);
}
