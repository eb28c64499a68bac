// One engine owns one audio context, of the page or of a preview: master chain, reverb, buses, and the pump of all schedulers.
import { initAmbient, pumpAmbient } from '../ambience';
import type { SceneSound } from '../ambience/types';
import { pumpMusic } from '../effects';
import type { PhraseBus, PhraseStream } from '../effects/types';
import { F, G, inStereo, makeNoise } from '../kit/nodes';
import { inPieces } from '../kit/pieces';
import { makeReverb } from '../kit/reverb';
import type { RadioPlayer } from '../radio/types';
import type { Engine, SongInPlay } from './types';

interface Squeeze {
  threshold: number;
  knee: number;
  ratio: number;
  attack: number;
  release: number;
}
const GLUE: Squeeze = { threshold: -16, knee: 8, ratio: 3, attack: 0.01, release: 0.25 };
const LIMIT: Squeeze = { threshold: -4, knee: 0, ratio: 20, attack: 0.001, release: 0.12 };

function compressor(ctx: BaseAudioContext, squeeze: Squeeze): DynamicsCompressorNode {
  const node = inStereo(ctx.createDynamicsCompressor());
  for (const [name, value] of Object.entries(squeeze)) node[name as keyof Squeeze].value = value;
  return node;
}

/** Of each tick, for work that can wait. */
const SLICE_MS = 8;

export class SoundEngine implements Engine {
  readonly noise: AudioBuffer;
  readonly master: GainNode;
  readonly verb: AudioNode;
  readonly music: GainNode;
  readonly sfxBus: GainNode;
  readonly ambFilter: BiquadFilterNode;
  readonly ambGain: GainNode;
  declare natIn: AudioNode;
  declare placeIn: AudioNode;
  declare wxIn: AudioNode;
  declare trainIn: AudioNode;
  declare tunSend: GainNode;
  declare amb: SceneSound;
  musicSession: PhraseStream | null = null;
  phr: PhraseBus | null = null;
  track: SongInPlay | null = null;
  radio: RadioPlayer | null = null;
  lastSfx: Record<string, number> = {};
  voices = 0;
  hornT?: number;
  animalBus?: GainNode;
  onTrackEnd?: () => void;
  preRender?: boolean;
  private readonly waiting: Generator[] = [];

  /** A live engine spreads dear work over its ticks; a preview has all the time it wants. */
  constructor(
    readonly ctx: BaseAudioContext,
    readonly live = false,
  ) {
    this.noise = makeNoise(ctx, 2);
    this.master = G(this, 1);
    this.master
      .connect(compressor(ctx, GLUE))
      .connect(compressor(ctx, LIMIT))
      .connect(G(this, 0.62, ctx.destination));
    this.verb = makeReverb(this, this.master);
    this.music = this.bus(0.62, 0.22);
    this.sfxBus = this.bus(0.6, 0.12);
    this.ambGain = this.bus(1.8, 0.3);
    this.ambFilter = inStereo(F(this, 'lowpass', 9000, 0.5, this.ambGain));
    initAmbient(this);
  }

  private bus(level: number, send: number): GainNode {
    const bus = G(this, level, this.master);
    bus.connect(G(this, send, this.verb));
    return bus;
  }

  soon(work: () => unknown): void {
    const pieces = inPieces(work);
    if (this.live) this.waiting.push(pieces);
    else for (const _ of pieces);
  }

  /** Dear work is waiting. */
  get busy(): boolean {
    return this.waiting.length > 0;
  }

  /** A few milliseconds of the dear work. */
  workOff(): void {
    const until = performance.now() + SLICE_MS;
    while (this.waiting.length && performance.now() < until) {
      const [first] = this.waiting;
      // One that throws is over, and must not stand in the way of the others.
      let over: boolean | undefined = true;
      try {
        over = first.next().done;
      } finally {
        if (over) this.waiting.shift();
      }
    }
  }

  pump(horizon: number): void {
    const now = this.ctx.currentTime;
    if (this.musicSession) pumpMusic(this, this.musicSession, horizon, now);
    this.track?.pump(horizon, now);
    pumpAmbient(this, horizon, now);
    this.radio?.pump(now);
  }
}
