// Places the events of all layers a little ahead of the clock. They scatter at random, never more than a listener can tell apart;
// layers that are hardly heard have fewer.
import type { Engine } from '../engine/types';
import { Wandering } from '../kit/loops';
import { rnd } from '../kit/nodes';
import { pumpXing } from '../train/crossing';
import { tendEcho } from './graph';
import { LAYERS } from './layers';
import type { Layer, LayerRecord, SceneSound } from './types';
import { rollOn } from './voices/rails';

/** Events that sound at once, of all layers together. */
const MANY = 28;
/** A layer places no more than these in one step. */
const MOST_A_STEP = 8;
/** Below this level a layer has fewer events, and the fewest it can have. */
const FAINT = 0.3;
const FEWEST = 0.08;
/** How awake a chorus is that has not wandered yet. */
const AWAKE = 0.7;

const CHORUSES = Object.keys(LAYERS).filter((name) => LAYERS[name].chorus);

/** Each chorus wakes and tires by itself; now and then it nearly falls silent. */
function wander({ cho }: SceneSound, now: number): void {
  for (const name of CHORUSES) {
    cho[name] ??= { v: rnd(0.5, 0.9), next: now + rnd(5, 15) };
    const chorus = cho[name];
    if (now < chorus.next) continue;
    const lull = rnd(0, 1) < 0.12;
    chorus.v = lull ? rnd(0.1, 0.25) : Math.min(1, Math.max(0.25, chorus.v + rnd(-0.35, 0.35)));
    chorus.next = now + rnd(8, 22);
  }
}

/** Answers the event's length, 0 when it had no place. */
function spawn(E: Engine, L: LayerRecord, { ev, max }: Layer, chorus: number, t: number, now: number): number {
  const { amb } = E;
  amb.ends = amb.ends.filter((end) => end > now);
  L.ends = L.ends.filter((end) => end > now);
  if (amb.ends.length >= MANY || (max && L.ends.length >= max)) return 0;
  let length = 0;
  try {
    length = ev?.(E, t, L.bus, chorus) ?? 0;
  } catch {
    // A sound that fails is only missing.
  }
  amb.ends.push(t + length);
  L.ends.push(t + length);
  return length;
}

function eventsPerSecond({ recs }: SceneSound, { target }: LayerRecord, layer: Layer, chorus: number): number {
  const { g, rate = 1, lvRate } = layer;
  const perSecond = rate * (layer.chorus ? 0.3 + chorus : 1);
  if (lvRate) return perSecond * Math.max(0.05, target);
  const heard = target * (g === 'nat' ? recs.natG.to : g === 'wx' ? recs.wxG.to : 1);
  return perSecond * (heard < FAINT ? Math.max(FEWEST, heard / FAINT) : 1);
}

/** Plays what is due at `t`; answers when the layer's next event is. */
function play(E: Engine, name: string, L: LayerRecord, t: number, now: number): number {
  const layer = LAYERS[name];
  const { sched } = layer;
  if (layer.loud && E.track) return t + rnd(5, 15);
  if (sched === 'rails') return rollOn(E, t, L.bus);
  const chorus = layer.chorus ? (E.amb.cho[name]?.v ?? AWAKE) : 1;
  const length = spawn(E, L, layer, chorus, t, now);
  if (sched === 'waves') return t + 0.75 * (length || 6) + rnd(0.5, 3);
  return t - Math.log(1 - rnd(0, 1)) / eventsPerSecond(E.amb, L, layer, chorus);
}

function tearDown(E: Engine, L: LayerRecord): void {
  const bed = L.bed!;
  bed.over = true;
  for (const source of bed.stop) source.stop(E.ctx.currentTime);
  // In a preview nothing has been rendered yet: what is disconnected now would never have sounded.
  if (!E.preRender) bed.o.disconnect();
  L.bed = null;
}

/** Seconds after which a silent layer is let go of, and all that it still played has ended. */
const FORGET = 15;

/** The page plays all day: the layers of every place that he has visited would add up. */
function forget(E: Engine, name: string, L: LayerRecord): void {
  L.bus.disconnect();
  delete E.amb.L[name];
}

function pumpLayer(E: Engine, name: string, horizon: number, now: number): void {
  const L = E.amb.L[name];
  const { ev, sched, tick } = LAYERS[name];
  if (L.target <= 0) {
    if (L.bed && L.r.t1 < now - 0.5) tearDown(E, L);
    else if (!E.preRender && Math.max(L.r.t1, ...L.ends) < now - FORGET) forget(E, name, L);
    return;
  }
  if (L.bed) {
    for (const sound of L.bed.stop) if (sound instanceof Wandering) sound.goOn(horizon, now);
    tick?.(E, L, horizon, now);
  }
  if (!ev && !sched) return;
  // The page was asleep: what it missed is not played all at once.
  if (L.next < now - 1) L.next = now + rnd(0.05, 0.6);
  for (let n = 0; n < MOST_A_STEP && L.next < horizon; n++) L.next = play(E, name, L, Math.max(L.next, now), now);
}

export function pumpAmbient(E: Engine, horizon: number, now: number): void {
  wander(E.amb, now);
  tendEcho(E, now);
  if (E.amb.xing) pumpXing(E, horizon, now);
  for (const name in E.amb.L) pumpLayer(E, name, horizon, now);
}
