// Steel wheels on rail joints. Trains roll over hundreds of them, so a few are computed once and played from there.
import type { Engine } from '../engine/types';
import { filterWave } from './filter';
import { G, onSample, rnd, whiteNoise } from './nodes';
import { whole } from './shapes';

type Strike = readonly [peak: number, attack: number, decay: number];
interface Wheel {
  /** Hertz, from and to: the rail's low tone, and where the steel rings. */
  low: readonly [number, number];
  wave(phase: number): number;
  band: readonly [number, number];
  q: number;
  rail: Strike;
  steel: Strike;
  /** The rail gives way under one's own wheels: hertz after a tenth of a second. */
  sinksTo?: number;
}

const triangle = (phase: number) => (2 / Math.PI) * Math.asin(Math.sin(phase));

const WHEELS = {
  own: {
    wave: Math.sin,
    low: [78, 92],
    band: [700, 1000],
    q: 1.2,
    rail: [1, 0.002, 0.11],
    steel: [0.7, 0.001, 0.035],
    sinksTo: 55,
  },
  other: { wave: triangle, low: [70, 85], band: [900, 1300], q: 2, rail: [1.4, 0.004, 0.09], steel: [1, 0.004, 0.05] },
} satisfies Record<string, Wheel>;

/** Up within the attack, then dying away. */
const levelAt = (t: number, [peak, attack, decay]: Strike): number =>
  peak * (t < attack ? t / attack : 0.0015 ** ((t - attack) / decay));

const SECONDS = 0.14;

function makeHit(ctx: BaseAudioContext, { low, wave, band, q, rail, steel, sinksTo }: Wheel): AudioBuffer {
  const rate = ctx.sampleRate;
  const buffer = ctx.createBuffer(1, Math.round(SECONDS * rate), rate);
  const data = buffer.getChannelData(0);
  const white = whiteNoise();
  for (let i = 0; i < data.length; i++) data[i] = white() * levelAt(i / rate, steel);
  filterWave(data, ['bandpass', rnd(...band), q], rate);
  const from = rnd(...low);
  const fall = (sinksTo ?? from) / from;
  let phase = 0;
  for (let i = 0; i < data.length; i++) {
    const t = i / rate;
    data[i] += wave(phase) * levelAt(t, rail);
    phase += (2 * Math.PI * from * fall ** Math.min(1, t / 0.1)) / rate;
  }
  return buffer;
}

/** So many of each that no pattern is heard. */
const HITS = 24;
const hits = new Map<string, AudioBuffer>();

/** One wheel of one's own train or of another over one joint. */
export function wheel(E: Engine, whose: keyof typeof WHEELS, t: number, level: number, dest: AudioNode): void {
  const key = `${whose} ${whole(1, HITS)} ${E.ctx.sampleRate}`;
  const hit = hits.get(key) ?? makeHit(E.ctx, WHEELS[whose]);
  hits.set(key, hit);
  const source = E.ctx.createBufferSource();
  source.buffer = hit;
  source.connect(G(E, level, dest));
  source.start(onSample(E, t));
}
