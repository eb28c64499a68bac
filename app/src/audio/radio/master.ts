// What all tracks pass on their way out: a gentle band limit, and a tape that doesn't run quite evenly. The reverb passes neither.
import type { Engine } from '../engine/types';
import { lfo, waveInto } from '../kit/loops';
import { F, G } from '../kit/nodes';
import { hold, type Ramp, rampVal, rec } from '../kit/ramps';

/** Hertz, and the seconds by which the tape runs ahead and behind. */
const WOW = [
  [0.5, 0.0006],
  [0.73, 0.0004],
];
const FLUTTER = [
  [6.9, 0.00012],
  [10.1, 0.00008],
];
/** Decibels. Most listen on small speakers: the bass must not take the room of what they can play. */
const BASS = -5;
/** Share of the flutter on a good tape. A cassette has all of it; strings and bells would tremble. */
const GOOD_TAPE = 1 / 3;

export class RadioMaster {
  readonly in: GainNode;
  readonly vin: GainNode;
  private readonly level: GainNode;
  private readonly vlevel: GainNode;
  private readonly flutter: { gain: AudioParam; depth: number }[];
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
    this.in = G(E, 1, bass);
    this.vin = G(E, 1, this.vlevel);
    // Always two channels: whenever their number changes, filters and tape forget what they hold, and that clicks.
    for (const node of [this.in, bass, rumble, treble, tape, this.level, this.vin, this.vlevel])
      node.channelCountMode = 'explicit';
    for (const [hz, depth] of WOW) lfo(E, hz, depth, tape.delayTime);
    this.flutter = FLUTTER.map(([hz, depth]) => {
      const swing = G(E, GOOD_TAPE * depth);
      swing.connect(tape.delayTime);
      waveInto(E, hz, swing);
      return { gain: swing.gain, depth };
    });
  }

  /** A track's tape, from its start on. */
  load(cassette: boolean, t: number, seconds: number): void {
    for (const { gain, depth } of this.flutter) {
      hold(gain, t);
      gain.setTargetAtTime(depth * (cassette ? 1 : GOOD_TAPE), t, seconds / 3);
    }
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
