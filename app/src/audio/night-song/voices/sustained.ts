// Whatever sounds as long as its note: basses, flute, synth, choir and the chords behind them.
import { ahr, F, G, mtof, O, rnd } from '../../kit/nodes';
import { lines } from '../../kit/shapes';
import { shaku } from '../../kit/voices';
import type { Voice } from './types';

/**
 * Builds each note as a small graph: oscillators run into a gain, through filters in most voices,
 * and on to the voice's bus. The gain starts at 0 and ahr shapes it, while sound() starts the
 * sources together and stops them after the note's length, which leaves room for the release. The
 * flute alone is handed to the kit whole.
 */
const CHORD = [0, 7, 12];

function sound(sources: readonly AudioScheduledSourceNode[], t: number, end: number): void {
  for (const source of sources) {
    source.start(t);
    source.stop(end);
  }
}

export const SUSTAINED: Record<string, Voice> = {
  sub(E, bus, t, { f, v, length }) {
    const gain = G(E, 0, bus.bass);
    // The hold is the length less the release. A length of 0.05 would give -0.03, so the floor of
    // 0.02 steps in.
    ahr(gain.gain, t, 0.42 * v, 0.008, Math.max(0.02, length - 0.08), 0.08);
    sound([O(E, 'sine', f, gain), O(E, 'triangle', 2 * f, G(E, 0.12, gain))], t, t + length + 0.12);
  },
  bass(E, bus, t, { f, v, length }) {
    const gain = G(E, 0, F(E, 'lowpass', 520 + 300 * v, 0.6, bus.bass));
    ahr(gain.gain, t, 0.5 * v, 0.008, Math.max(0.02, length - 0.07), 0.07);
    sound([O(E, 'sine', f, gain), O(E, 'triangle', f, G(E, 0.35, gain))], t, t + length + 0.1);
  },
  shaku: (E, bus, t, { n, v, length, g }) => shaku(E, n, t, length, 0.2 * v, bus.shaku, g),
  pad(E, bus, t, { n, v, length, c = CHORD }) {
    const gain = G(E, 0, F(E, 'lowpass', 900, 0.6, bus.pad));
    ahr(gain.gain, t, 0.035 * v, 1.2, Math.max(0.1, length - 1.2), 2);
    for (const interval of c) {
      // Two saws 14 cents apart beat against each other. The default chord puts six saws on one
      // gain, hence the low peak.
      for (const cents of [-7, 7]) {
        const saw = O(E, 'sawtooth', mtof(n + interval), gain);
        saw.detune.value = cents;
        sound([saw], t, t + length + 2.2);
      }
    }
  },
  lead(E, bus, t, { f, v, length }) {
    const low = F(E, 'lowpass', 900, 0.7, bus.lead);
    lines(low.frequency, t, [0, 900], [0.06, 1500 + 900 * v]);
    const gain = G(E, 0, low);
    ahr(gain.gain, t, 0.16 * v, 0.025, Math.max(0.03, length - 0.1), 0.2);
    const body = O(E, 'triangle', f, gain);
    const depth = G(E, 0);
    depth.connect(body.frequency);
    // The vibrato bends the body but not its octave, and grows from nothing: at 440 Hz it reaches
    // 3.08 Hz either way.
    lines(depth.gain, t, [0, 0], [Math.min(0.5, length), 0.007 * f]);
    sound([body, O(E, 'sine', 2 * f, G(E, 0.12, gain)), O(E, 'sine', 5.3, depth)], t, t + length + 0.25);
  },
  /** Three voices through the resonances of an open mouth. */
  choir(E, bus, t, { f, v, length }) {
    const gain = G(E, 0);
    for (const [formant, q, level] of [
      [700, 3, 1],
      [1150, 4, 0.5],
      [2600, 5, 0.12],
    ]) {
      // The bands lie side by side, each fed by the same gain; in a row they would filter each
      // other away.
      gain.connect(F(E, 'bandpass', formant, q, G(E, level, bus.choir)));
    }
    ahr(gain.gain, t, 0.07 * v, Math.min(0.4, 0.4 * length), Math.max(0.05, length - 0.4), 0.7);
    const depth = G(E, 0.006 * f);
    const voices = [-9, 0, 9].map((cents) => {
      const voice = O(E, 'sawtooth', f, gain);
      voice.detune.value = cents;
      depth.connect(voice.frequency);
      return voice;
    });
    // A rate drawn for each note, from 4.6 to 5.2 Hz, keeps the notes of a chord from wavering in
    // step.
    sound([...voices, O(E, 'sine', 4.6 + rnd(0, 0.6), depth)], t, t + length + 1);
  },
};
