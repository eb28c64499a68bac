// What all tracks pass on their way out: a gentle band limit, and a tape that doesn't run quite evenly. The reverb passes neither.
import type { Engine } from '../engine/types';
import { lfo } from '../kit/loops';
import { F, G } from '../kit/nodes';
import { hold, type Ramp, rampVal, rec } from '../kit/ramps';

/** Wow and flutter: hertz, and the seconds by which the tape runs ahead and behind. */
const WOBBLE = [
  [0.5, 0.0006],
  [0.73, 0.0004],
  [6.9, 0.00012],
  [10.1, 0.00008],
];

export class RadioMaster {
  /** Where tracks come in, and their share of the reverb. */
  readonly in: AudioNode;
  readonly vin: AudioNode;
  private readonly level: GainNode;
  private readonly vlevel: GainNode;
  private lvRec: Ramp = rec(0);

  constructor(private readonly E: Engine) {
    this.level = G(E, 0, E.master);
    this.vlevel = G(E, 0, E.verb);
    const tape = E.ctx.createDelay(0.1);
    tape.delayTime.value = 0.018;
    tape.connect(this.level);
    const treble = F(E, 'lowpass', 9000, 0.5, tape);
    const rumble = F(E, 'highpass', 45, 0.6, treble);
    this.in = rumble;
    this.vin = this.vlevel;
    // Always two channels: whenever their number changes, filters and tape forget what they hold, and that clicks.
    for (const node of [rumble, treble, tape, this.level, this.vlevel]) node.channelCountMode = 'explicit';
    for (const [hz, depth] of WOBBLE) lfo(E, hz, depth, tape.delayTime);
  }

  /** Moves the loudness from wherever it is. */
  setLevel(value: number, seconds: number): void {
    const t = this.E.ctx.currentTime;
    const from = rampVal(this.lvRec, t);
    for (const { gain } of [this.level, this.vlevel]) {
      hold(gain, t);
      gain.setValueAtTime(from, t);
      gain.linearRampToValueAtTime(value, t + seconds);
    }
    this.lvRec = { from, to: value, t0: t, t1: t + seconds };
  }
}
