// The mixing desk of one track: a bus for each layer, with its level, its place between left and right, its colour and its share of
// the reverb. Buses are made when somebody first plays on them.
import type { Engine } from '../../engine/types';
import { lfo } from '../../kit/loops';
import { F, G, onSample, P } from '../../kit/nodes';

type Filter = readonly [type: BiquadFilterType, frequency: number, q: number];
interface Sway {
  hz: number;
  /** Seconds by which the delay moves. */
  depth: number;
  wet: number;
}

interface Layer {
  level: number;
  /** Share of the reverb. */
  send?: number;
  pan?: number;
  /** In the order in which the sound passes them. */
  filters?: readonly Filter[];
  chorus?: Sway;
  tremolo?: readonly [hz: number, depth: number];
  /** An amplifier with a spring reverb and a short echo. */
  spring?: boolean;
}

const WIDE: Sway = { hz: 0.45, depth: 0.002, wet: 0.28 };
const SLOW: Sway = { hz: 0.18, depth: 0.0012, wet: 0.35 };
const below = (frequency: number, q = 0.5): Filter => ['lowpass', frequency, q];
const above = (frequency: number, q: number): Filter => ['highpass', frequency, q];
const around = (frequency: number, q: number): Filter => ['bandpass', frequency, q];

// biome-ignore format: a table
const LAYERS = {
  ep: { level: 0.34, send: 0.18, pan: -0.12, filters: [below(3400)], chorus: WIDE },
  arp: { level: 0.26, send: 0.2, pan: -0.1, filters: [below(2600)], chorus: WIDE },
  mel: { level: 0.3, send: 0.22, pan: 0.18, filters: [below(3400)], chorus: WIDE },
  pad: { level: 0.11, send: 0.15, chorus: SLOW },
  piano: { level: 0.5, send: 0.25, pan: 0.15 },
  bass: { level: 0.24 },
  ubass: { level: 0.5, send: 0.03, filters: [below(1100, 0.6)] },
  kick: { level: 0.5, send: 0.04 },
  tom: { level: 0.22, send: 0.15, pan: -0.15 },
  snare: { level: 0.16, send: 0.1, filters: [around(1800, 0.8), below(4000)] },
  hat: { level: 0.05, send: 0.06, pan: 0.22, filters: [above(5200, 0.6), below(7800)] },
  shaker: { level: 0.035, send: 0.06, pan: -0.3, filters: [around(4200, 1), below(7000)] },
  ride: { level: 0.022, send: 0.12, pan: 0.3, filters: [above(1800, 0.5), below(6500)] },
  brush: { level: 0.05, send: 0.08, pan: -0.1, filters: [around(3200, 0.6), below(6000)] },
  riser: { level: 0.025, send: 0.3 },
  gtr: { level: 0.14, send: 0.2, pan: 0.42, filters: [below(2400, 0.6)] },
  chug: { level: 0.26, send: 0.12, pan: -0.3, filters: [below(1600, 0.6)] },
  agtr: { level: 0.34, send: 0.2, pan: -0.18, filters: [below(3200)] },
  sham: { level: 0.15, send: 0.25, pan: 0.3, filters: [below(2600)] },
  sgtr: { level: 0.3, send: 0.4, pan: 0.25, filters: [below(2700, 0.6)], tremolo: [4.4, 0.2], spring: true },
  vib: { level: 0.08, send: 0.3, pan: 0.28, filters: [below(5200, 0.6)], tremolo: [5.2, 0.18] },
  koto: { level: 0.42, send: 0.3, pan: -0.28, filters: [below(3600)] },
  karp: { level: 0.3, send: 0.3, pan: -0.25, filters: [below(3600)] },
  bell: { level: 0.07, send: 0.35, pan: 0.35, filters: [below(5200)] },
  chime: { level: 0.03, send: 0.4, pan: 0.3, filters: [below(5200)] },
  box: { level: 0.07, send: 0.4, pan: 0.2, filters: [below(5200)] },
  flute: { level: 0.24, send: 0.32, pan: 0.2 },
  shaku: { level: 0.22, send: 0.35, pan: 0.2 },
  tsuzumi: { level: 0.18, send: 0.3 },
  vinyl: { level: 0.012 },
  rain: { level: 0.04, send: 0.1 },
  surf: { level: 0.07, send: 0.2 },
  wind: { level: 0.05, send: 0.2 },
} satisfies Record<string, Layer>;
export type LayerName = keyof typeof LAYERS;

interface LayerBus {
  /** The layer's level: behind its colour. */
  g: GainNode;
  /** Where voices come in. */
  in: AudioNode;
}

/** The outputs of a track and all that sounds through them. */
export interface Desk {
  E: Engine;
  /** Start of the track. */
  t0: number;
  out: GainNode;
  vout: GainNode;
  lay: Partial<Record<LayerName, LayerBus>>;
  /** Sources that run as long as the track. */
  persist: AudioScheduledSourceNode[];
  /** When the last note that was started so far has ended. */
  until: number;
  /** Notes that are written and not due yet. */
  waiting: { t: number; play(): void }[];
}

/** A source that runs from the track's start until its end. */
export function runs<T extends AudioScheduledSourceNode>(desk: Desk, source: T): T {
  source.start(onSample(desk.E, Math.max(desk.E.ctx.currentTime, desk.t0)));
  desk.persist.push(source);
  return source;
}

/** A slow wave on a parameter for as long as the track lasts. */
export function wave(desk: Desk, hz: number, depth: number, param: AudioParam): void {
  desk.persist.push(lfo(desk.E, hz, depth, param, Math.max(desk.E.ctx.currentTime, desk.t0)));
}

function delay({ E }: Desk, seconds: number, to: AudioNode): DelayNode {
  const node = E.ctx.createDelay(0.2);
  node.delayTime.value = seconds;
  node.connect(to);
  return node;
}

/** A second, swaying copy beside the sound. No two layers sway in step. */
function addChorus(desk: Desk, from: AudioNode, to: AudioNode, { hz, depth, wet }: Sway): void {
  const copy = delay(desk, 0.014, G(desk.E, wet, to));
  from.connect(copy);
  wave(desk, hz, depth, copy.delayTime);
}

function addSpring(desk: Desk, from: AudioNode, to: AudioNode): void {
  const { E } = desk;
  const coil = F(E, 'lowpass', 2100, 0.7, G(E, 0.3, to));
  const wire = delay(desk, 0.034, coil);
  coil.connect(G(E, 0.52, wire));
  from.connect(wire);
  from.connect(delay(desk, 0.12, G(E, 0.22, to)));
}

function build(desk: Desk, name: LayerName): LayerBus {
  const { E } = desk;
  const { level, send, pan, filters = [], chorus, tremolo, spring }: Layer = LAYERS[name];
  const to = pan ? P(E, pan, desk.out) : desk.out;
  const g = G(E, level, to);
  if (send) g.connect(G(E, send, desk.vout));
  if (chorus) addChorus(desk, g, to, chorus);
  let entry: AudioNode = g;
  if (tremolo) {
    const shaking = G(E, 0.8, g);
    wave(desk, tremolo[0], tremolo[1], shaking.gain);
    entry = shaking;
  }
  filters.toReversed().forEach(([type, frequency, q], i) => {
    entry = F(E, type, frequency, q, entry);
    if (spring && i === 0) addSpring(desk, entry, g);
  });
  return { g, in: entry };
}

export function lay(desk: Desk, name: LayerName): LayerBus {
  desk.lay[name] ??= build(desk, name);
  return desk.lay[name];
}
