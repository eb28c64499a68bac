// The drums: each a skin or two whose pitch falls, and the short noise of the stick.
import { F, G, noise, O, perc } from '../../kit/nodes';
import { burst, type FilterShape, glides, lines, type Strike } from '../../kit/shapes';
import { kaHit, taikoHit } from '../../kit/voices';
import type { BusName } from '../buses';
import type { Voice } from './types';

interface Skin {
  wave?: OscillatorType;
  /** From one pitch to another within so many seconds. */
  hertz: readonly [from: number, to: number, within: number];
  /** Peak, decay and attack. */
  strike: Strike;
  /**
   * Seconds after the strike; it has to lie beyond the decay, or the tone is cut off audibly.
   */
  stop: number;
}
interface Stick {
  seconds: number;
  filter: FilterShape;
  strike: Strike;
}

/**
 * Builds a voice from plain numbers. Of the event only the strength `v` is used, so these drums
 * keep their pitch whatever note the score gives.
 */
const drum =
  (place: BusName, skins: readonly Skin[], stick?: Stick): Voice =>
  (E, bus, t, { v }) => {
    const dest = bus[place];
    for (const { wave = 'sine', hertz, strike, stop } of skins) {
      const [from, to, within] = hertz;
      const [peak, decay, attack] = strike;
      const gain = G(E, 0, dest);
      perc(gain.gain, t, peak * v, decay, attack);
      const skin = O(E, wave, from, gain);
      // A skin with equal pitches, such as 524 to 524 within 0 seconds, keeps the oscillator's own
      // frequency and needs no glide.
      if (to !== from) glides(skin.frequency, t, [0, from], [within, to]);
      skin.start(t);
      skin.stop(t + stop);
    }
    if (!stick) return;
    const [peak, decay, attack] = stick.strike;
    // The strength scales only the peak; the stick's decay and attack stay the same for soft and
    // hard hits.
    burst(E, t, stick.seconds, stick.filter, [peak * v, decay, attack], dest);
  };

/** A tanuki's belly: the pitch lifts just after the strike. */
const pon: Voice = (E, bus, t, note) => {
  const gain = G(E, 0, bus.perc);
  perc(gain.gain, t, 0.42 * note.v, 0.34);
  const belly = O(E, 'sine', 205, gain);
  lines(belly.frequency, t, [0, 205], [0.04, 262]);
  // Goes on from the last point above: 205 Hz rises to 262 in 0.04 seconds, then sinks to 240 by
  // 0.3.
  belly.frequency.exponentialRampToValueAtTime(240, t + 0.3);
  belly.start(t);
  belly.stop(t + 0.4);
  // Declared further down, which works because this body runs only when an event is played, after
  // the module has loaded.
  ponSkin(E, bus, t, note);
};
const ponSkin = drum('perc', [{ wave: 'triangle', hertz: [524, 524, 0], strike: [0.05, 0.12], stop: 0.16 }], {
  seconds: 0.04,
  filter: ['bandpass', 900, 1],
  strike: [0.12, 0.025, 0.002],
});

/** Three bursts in one: hands never meet at the same moment. */
const clap: Voice = (E, bus, t, { v }) => {
  const band = F(E, 'bandpass', 1300, 1.5, bus.drum);
  // Delay, length and decay of each burst. They start 11 milliseconds apart and the first two last
  // 20, so they overlap; the third carries the tail.
  for (const [after, seconds, decay] of [
    [0, 0.02, 0.01],
    [0.011, 0.02, 0.01],
    [0.022, 0.18, 0.15],
  ]) {
    // Each burst needs its own envelope, while the band is shared.
    const gain = G(E, 0, band);
    perc(gain.gain, t + after, 0.25 * v, decay, 0.001);
    noise(E, gain, t + after, seconds);
  }
};

/**
 * The drum's tone without its rattle; `snare` lays the noise over it.
 */
const snareSkin = drum('drum', [
  { wave: 'triangle', hertz: [190, 160, 0.08], strike: [0.12, 0.08, 0.003], stop: 0.103 },
]);
const snare: Voice = (E, bus, t, note) => {
  const band = F(E, 'bandpass', 1800, 0.9, bus.drum);
  // The noise passes two filters, first the lowpass at 4000 Hz, then the band around 1800.
  burst(E, t, 0.15, ['lowpass', 4000, 0.5], [0.2 * note.v, 0.12, 0.003], band);
  snareSkin(E, bus, t, note);
};

/**
 * The keys are the names that a score's events carry in `i`.
 */
export const DRUMS: Record<string, Voice> = {
  // The factor sets this drum's loudness against the others, and `v` scales it for the single
  // event.
  taiko: (E, bus, t, { v }) => taikoHit(E, t, 0.75 * v, bus.drum),
  ka: (E, bus, t, { v }) => kaHit(E, t, 0.3 * v, bus.ka),
  kick: drum('drum', [{ hertz: [150, 45, 0.12], strike: [0.5, 0.3, 0.002], stop: 0.35 }]),
  odaiko: drum(
    'drum',
    [
      { hertz: [78, 44, 0.38], strike: [0.8, 0.85, 0.004], stop: 0.95 },
      { hertz: [132, 88, 0.2], strike: [0.22, 0.3, 0.004], stop: 0.36 },
    ],
    { seconds: 0.14, filter: ['lowpass', 520, 0.7], strike: [0.5, 0.1, 0.003] },
  ),
  tom: drum('drum', [{ hertz: [190, 104, 0.2], strike: [0.5, 0.36, 0.003], stop: 0.42 }], {
    seconds: 0.06,
    filter: ['lowpass', 1300, 0.7],
    strike: [0.25, 0.04, 0.002],
  }),
  shime: drum('perc', [{ hertz: [360, 290, 0.08], strike: [0.2, 0.09, 0.002], stop: 0.13 }], {
    seconds: 0.05,
    filter: ['bandpass', 1500, 1.2],
    strike: [0.12, 0.03, 0.002],
  }),
  pon,
  clap,
  snare,
};
