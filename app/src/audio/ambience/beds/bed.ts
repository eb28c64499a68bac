// How a bed is laid: the sources join it one by one, and it keeps all of them for the day on which it is torn down.
import type { Engine } from '../../engine/types';
import { hum, lfo, loopSrc, steadyNoise } from '../../kit/loops';
import { G } from '../../kit/nodes';
import { type TextureKind, texture } from '../../kit/textures';
import type { Bed } from '../types';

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
      if (!this.over) this.stop.push(loopSrc(E, texture(E.ctx, kind, seconds), dest, rate));
    });
  }
}
