// How a bed is laid: the sources join it one by one, and it keeps all of them for the day on which it is torn down.
import type { Workbench } from '../../engine/types';
import { hum, type Lasting, lfo, loopSrc, steadyNoise, Wandering } from '../../kit/loops';
import { G } from '../../kit/nodes';
import { type TextureKind, textureInPieces } from '../../kit/textures';
import type { Bed } from '../types';

/** A texture at another pace: a source that has to look for its samples between others costs ten times as much. */
function paced(ctx: BaseAudioContext, own: AudioBuffer, rate: number): AudioBuffer {
  if (rate === 1) return own;
  const from = own.getChannelData(0);
  const buffer = ctx.createBuffer(1, Math.floor(from.length / rate), ctx.sampleRate);
  const to = buffer.getChannelData(0);
  for (let i = 0; i < to.length; i++) {
    const at = i * rate;
    const left = Math.floor(at);
    const right = left + 1 < from.length ? left + 1 : 0;
    to[i] = from[left] + (from[right] - from[left]) * (at - left);
  }
  return buffer;
}

/** Seconds in which a recording that took its time comes in. */
const EASE = 0.3;
/** Seconds in which one place of a recording gives way to another. */
const BLEND = 0.5;

export class BedMaker implements Bed {
  readonly o: GainNode;
  readonly stop: Lasting[] = [];
  over?: boolean;
  [steered: string]: unknown;

  constructor(
    readonly E: Workbench,
    out: AudioNode,
  ) {
    this.o = G(E, 1, out);
  }

  noise(dest: AudioNode): void {
    this.stop.push(steadyNoise(this.E, dest));
  }

  hum(type: OscillatorType, f: number, dest: AudioNode): OscillatorNode {
    const source = hum(this.E, type, f, dest);
    this.stop.push(source);
    return source;
  }

  /** A slow wave on a parameter, the bed's own level if none is named. */
  sway(f: number, depth: number, param: AudioParam = this.o.gain): void {
    this.stop.push(lfo(this.E, f, depth, param));
  }

  /** Joins as soon as it is computed: the live engine spreads that work over its ticks. */
  loop(kind: TextureKind, seconds: number, dest: AudioNode, rate = 1): void {
    this.E.soon(() => this.joinLoop(kind, seconds, dest, rate));
  }

  private *joinLoop(kind: TextureKind, seconds: number, dest: AudioNode, rate: number): Generator {
    const { ctx } = this.E;
    const own = yield* textureInPieces(ctx, kind, seconds);
    if (!this.over) this.stop.push(loopSrc(this.E, paced(ctx, own, rate), dest));
  }

  /** Plays the first seconds of a recording, now from here and now from there. */
  replay(buffer: AudioBuffer, seconds: number, dest: AudioNode): void {
    if (this.over) return;
    const recording = new Wandering(this.E, buffer, dest, BLEND, seconds);
    recording.easeIn(EASE);
    this.stop.push(recording);
  }
}
