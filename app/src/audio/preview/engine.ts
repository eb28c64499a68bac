// A preview's own engine on an offline context: it shares nothing with the page's but the caches of finished buffers.

import { QM } from '../../core/qm';
import type { PhaseId } from '../../data/ids';
import type { WaveId } from '../../data/radio';
import { applyAmbient, trainParams } from '../ambience';
import { evInCarChime, trainOneShots, xingStart } from '../effects';
import type { TrainMemory } from '../effects/types';
import { SoundEngine } from '../engine/engine';
import type { RadioPlayer } from '../radio/types';
import { type TrainReport, tunnelFx, VIS_SC } from '../train';

export class PreviewEngine extends SoundEngine {
  readonly trainMemory: TrainMemory = {};
  radioPhase: PhaseId = 'day';

  constructor(
    override readonly ctx: OfflineAudioContext,
    volume: number,
  ) {
    super(ctx);
    this.master.gain.value = volume;
  }

  /** Lets the context report a time of our choice while everything is scheduled ahead of the rendering. */
  pin(t: number): void {
    Object.defineProperty(this.ctx, 'currentTime', { get: () => t, configurable: true });
  }

  /** A report of the train, without the memory that the page keeps between two of them. */
  trainX(report: TrainReport, quiet = false): void {
    const { amb } = this;
    const { tier, scratches, inside, speed, cars, scenery } = report;
    const told = Object.entries({ tier, scratches, speed, cars }).filter(([, value]) => value !== undefined);
    Object.assign(amb, Object.fromEntries(told));
    if (inside !== undefined) amb.inside = !!inside;
    const wasInTunnel = amb.tunnel;
    if (scenery !== undefined) {
      amb.scenery = scenery || null;
      amb.tunnel = scenery === 'tunnel';
      if (scenery && !VIS_SC.includes(scenery)) amb.seg = scenery;
    }
    trainParams(this);
    applyAmbient(this, quiet ? 0.05 : 1.5);
    if (!quiet && amb.tunnel !== wasInTunnel) tunnelFx(this, amb.tunnel);
    trainOneShots(this, report, this.trainMemory);
    const t = this.ctx.currentTime;
    if (scenery === 'crossing' && (!amb.xing || amb.xing.done)) xingStart(this, 0.2, t, true);
    if ((report as { chime?: boolean }).chime) evInCarChime(this, t + 0.1, this.placeIn);
  }

  radioPlayer(): RadioPlayer | null {
    this.radio ??= QM.Radio?.create(this) ?? null;
    return this.radio;
  }

  /** A station at once, with `skipBars` from the middle of its track. */
  radioX(station: WaveId, seed?: number, skipBars?: number): void {
    const player = this.radioPlayer();
    const radio = QM.Radio;
    if (!player || !radio) return;
    const t = this.ctx.currentTime;
    if (player.cur) player.kill(player.cur, t, 6);
    player.cur = null;
    player.on = true;
    player.phase = this.radioPhase;
    player.setLevel(radio.CONF.level * radio.CONF.phaseTrim[this.radioPhase], 0.01);
    const track = player.start(station, t + 0.05, t < 0.1 ? 1.5 : 6, seed);
    if (!skipBars) return;
    const skipped = Math.min(skipBars, track.nBars - 8);
    track.next = skipped;
    track.t0 -= skipped * track.bd;
    track.endT -= skipped * track.bd;
  }
}
