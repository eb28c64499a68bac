// Sounds that lie under a whole track: a record's surface, rain, surf, wind. Sections fade them in and out.
import { rnd } from '../../../core/chance';
import { filterWave } from '../../kit/filter';
import { longNoise } from '../../kit/loops';
import { F, G, noise, onSample, whiteNoise } from '../../kit/nodes';
import { textureInPieces } from '../../kit/textures';
import { type Desk, lay, runs, wave } from './layers';

export type BedName = 'vinyl' | 'rain' | 'surf' | 'wind';
export const BEDS: readonly BedName[] = ['vinyl', 'rain', 'surf', 'wind'];

export interface Bed {
  g: GainNode;
  on: boolean;
}

const SURFACE = new Map<number, AudioBuffer>();
const SECONDS = 10;

/** Ten seconds of a groove: dust, and the air over it. */
function* surface(ctx: BaseAudioContext): Generator<void, AudioBuffer> {
  const rate = ctx.sampleRate;
  const kept = SURFACE.get(rate);
  if (kept) return kept;
  const length = Math.floor(SECONDS * rate);
  const buffer = ctx.createBuffer(1, length, rate);
  const data = buffer.getChannelData(0);
  const gap = () => -Math.log(1 - rnd()) * 0.22 * rate;
  for (let i = Math.floor(gap()); i < length - 4; i += Math.floor(gap())) {
    const click = (0.2 + 0.6 * rnd()) * (rnd() < 0.5 ? -1 : 1);
    data[i] = click;
    data[i + 1] = -0.5 * click;
  }
  yield;
  const hiss = new Float32Array(length);
  const white = whiteNoise();
  for (let i = 0; i < length; i++) hiss[i] = white();
  yield;
  filterWave(hiss, ['highpass', 400, 0.5], rate);
  yield;
  filterWave(hiss, ['lowpass', 5000, 0.5], rate);
  yield;
  let low = 0;
  for (let i = 0; i < length; i++) {
    low += 0.35 * (data[i] - low);
    data[i] = 0.8 * (data[i] - low) + hiss[i];
  }
  SURFACE.set(rate, buffer);
  return buffer;
}

/** Its buffer may take some milliseconds to compute; nobody hears that it comes a little later. */
function loop({ E }: Desk, make: () => Generator<void, AudioBuffer>, dest: AudioNode): AudioBufferSourceNode {
  const source = E.ctx.createBufferSource();
  E.soon(function* () {
    source.buffer = yield* make();
  });
  source.loop = true;
  source.connect(dest);
  return source;
}

/** The engine's noise for as long as the track lasts. */
function air(desk: Desk, dest: AudioNode): void {
  desk.persist.push(noise(desk.E, dest, desk.t0, Number.POSITIVE_INFINITY, longNoise(desk.E)));
}

/** Waves and gusts: the bed's level swells and sinks. */
const swell = (desk: Desk, { gain }: GainNode, hz: number) => wave(desk, hz, 0.45, gain);

const MAKERS: Record<BedName, (desk: Desk, g: GainNode) => void> = {
  vinyl(desk, g) {
    runs(
      desk,
      loop(desk, () => surface(desk.E.ctx), g),
    );
  },
  rain(desk, g) {
    const { E, t0 } = desk;
    const source = loop(desk, () => textureInPieces(E.ctx, 'patter', 7), F(E, 'lowpass', 4000, 0.5, g));
    source.start(onSample(E, t0), 6 * rnd());
    desk.persist.push(source);
  },
  surf(desk, g) {
    air(desk, F(desk.E, 'lowpass', 420, 0.6, g));
    swell(desk, g, 0.075);
  },
  wind(desk, g) {
    const { E } = desk;
    air(desk, F(E, 'bandpass', 520, 0.5, F(E, 'lowpass', 1400, 0.5, g)));
    swell(desk, g, 0.045);
  },
};

export function makeBed(desk: Desk, name: BedName): Bed {
  const g = G(desk.E, 0, lay(desk, name).in);
  MAKERS[name](desk, g);
  return { g, on: false };
}

/** A bed comes in a little slower than it leaves. */
export function switchBed(bed: Bed, on: boolean, t: number): void {
  if (bed.on === on) return;
  bed.on = on;
  bed.g.gain.setTargetAtTime(on ? 1 : 0, t, on ? 1.2 : 0.8);
}
