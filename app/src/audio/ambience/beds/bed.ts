// How a bed is laid: the sources join it one by one, and it keeps all of them for the day on which it is torn down.
import type { Engine } from '../../engine/types';
import { hum, lfo, loopSrc, steadyNoise } from '../../kit/loops';
import { G } from '../../kit/nodes';
import { type TextureKind, texture } from '../../kit/textures';
import type { Bed } from '../types';

const PACED = new Map<string, AudioBuffer>();

/** A texture at another pace, made once: a source that has to look for its samples between others costs ten times as much. */
function paced(ctx: BaseAudioContext, kind: TextureKind, seconds: number, rate: number): AudioBuffer {
  const own = texture(ctx, kind, seconds);
  if (rate === 1) return own;
  const key = `${kind} ${seconds} ${rate} ${ctx.sampleRate}`;
  const kept = PACED.get(key);
  if (kept) return kept;
  const from = own.getChannelData(0);
  const buffer = ctx.createBuffer(1, Math.floor(from.length / rate), ctx.sampleRate);
  const to = buffer.getChannelData(0);
  for (let i = 0; i < to.length; i++) {
    const at = i * rate;
    const left = Math.floor(at);
    const right = left + 1 < from.length ? left + 1 : 0;
    to[i] = from[left] + (from[right] - from[left]) * (at - left);
  }
  PACED.set(key, buffer);
  return buffer;
}

export class BedMaker implements Bed {
  readonly o: GainNode;
  readonly stop: AudioScheduledSourceNode[] = [];
  over?: boolean;
  [steered: string]: unknown;

  constructor(
    private readonly E: Engine,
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
    const { E } = this;
    E.soon(() => {
      if (!this.over) this.stop.push(loopSrc(E, paced(E.ctx, kind, seconds, rate), dest));
    });
  }
}
