// What all tracks pass on their way out: a gentle band limit, and a tape that doesn't run quite evenly. The reverb passes neither.
import type { Engine } from '../engine/types';
import { slowWaves, type Wave } from '../kit/loops';
import { F, G } from '../kit/nodes';
import { hold, type Ramp, rampVal, rec } from '../kit/ramps';

/** Hertz, and the seconds by which the tape runs ahead and behind. Wow comes round every four seconds, flutter every second. */
const WOW: readonly Wave[] = [
  [0.5, 0.0006],
  [0.75, 0.0004],
];
const FLUTTER: readonly Wave[] = [
  [7, 0.00012],
  [10, 0.00008],
];
/** Decibels. Most listen on small speakers: the bass must not take the room of what they can play. */
const BASS = -5;
/** Share of the flutter on a good tape. A cassette has all of it; strings and bells would tremble. */
const GOOD_TAPE = 1 / 3;

export class RadioMaster {
  /** Where tracks come in, and their share of the reverb. */
  readonly in: AudioNode;
  readonly vin: AudioNode;
  private readonly level: GainNode;
  private readonly vlevel: GainNode;
  private readonly flutter: GainNode;
  private lvRec: Ramp = rec(0);

  constructor(private readonly E: Engine) {
    this.level = G(E, 0, E.master);
    this.vlevel = G(E, 0, E.verb);
    const tape = E.ctx.createDelay(0.1);
    tape.delayTime.value = 0.018;
    tape.connect(this.level);
    const treble = F(E, 'lowpass', 9000, 0.5, tape);
    const rumble = F(E, 'highpass', 45, 0.6, treble);
    const bass = F(E, 'lowshelf', 200, undefined, rumble);
    bass.gain.value = BASS;
    this.in = bass;
    this.vin = this.vlevel;
    // Always two channels: whenever their number changes, filters and tape forget what they hold, and that clicks.
    for (const node of [bass, rumble, treble, tape, this.level, this.vlevel]) node.channelCountMode = 'explicit';
    slowWaves(E, 0.25, WOW, tape.delayTime);
    this.flutter = G(E, GOOD_TAPE);
    this.flutter.connect(tape.delayTime);
    slowWaves(E, 1, FLUTTER, this.flutter);
  }

  /** A track's tape, from its start on. */
  load(cassette: boolean, t: number, seconds: number): void {
    const { gain } = this.flutter;
    hold(gain, t);
    gain.setTargetAtTime(cassette ? 1 : GOOD_TAPE, t, seconds / 3);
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
