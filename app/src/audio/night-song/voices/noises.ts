// What is made of noise alone: cymbals, a shaker, and the wind before a new section.
import { F, G, noise, SILENCE } from '../../kit/nodes';
import { burst, glides } from '../../kit/shapes';
import type { Voice } from './types';

export const NOISES: Record<string, Voice> = {
  hat: (E, bus, t, { v }) => burst(E, t, 0.06, ['highpass', 7500, 0.7], [0.12 * v, 0.04, 0.001], bus.hat),
  crash: (E, bus, t, { v }) => burst(E, t, 1.6, ['highpass', 5000, 0.5], [0.1 * v, 1.5, 0.002], bus.hat),
  // Two filters in a row: the band gives the rattle its colour, the lowpass after it takes off the
  // top.
  shaker(E, bus, t, { v }) {
    const dull = F(E, 'lowpass', 6500, 0.5, bus.hat);
    burst(E, t, 0.08, ['bandpass', 4800, 1.1], [0.09 * v, 0.05, 0.008], dull);
  },
  riser(E, bus, t, { v, length }) {
    const band = F(E, 'bandpass', 300, 2, bus.hat);
    glides(band.frequency, t, [0, 300], [length, 7000]);
    const swell = G(E, 0, band);
    // The swell peaks 0.02 seconds before the end and then drops quickly without a click. An event
    // of 0.4 seconds peaks at 0.38; `length` has to be more than 0.02.
    glides(swell.gain, t, [0, SILENCE], [length - 0.02, 0.12 * v]);
    swell.gain.linearRampToValueAtTime(SILENCE, t + length);
    noise(E, swell, t, length);
  },
};
