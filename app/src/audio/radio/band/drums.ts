// Drums, cymbals, brushes and other strokes.
import { F, mtof, rnd, tone } from '../../kit/nodes';
import { type Desk, lay } from './layers';
import { envelope, glide, hiss, voice } from './sound';

/**
 * Builds each stroke from short-lived nodes: an envelope is laid onto the instrument's layer, and
 * a pitched voice, noise or both play into it. Velocity scales the envelope's peak, while the
 * times are mostly fixed. Each function returns a time for the end of its sound, which the band
 * uses to extend desk.until. Nothing is kept between strokes, so they may overlap.
 */
export function kick(desk: Desk, t: number, velocity: number): number {
  const level = envelope(desk, lay(desk, 'kick').in, t, velocity, 0.006, [t + 0.012, 0, 0.07]);
  glide(voice(desk, 'sine', 115, level, t, t + 0.45), rnd(115, 121), 48, t, 0.08);
  return t + 0.45;
}

export function tom(desk: Desk, note: number, t: number, velocity: number): number {
  const f = mtof(note);
  const level = envelope(desk, lay(desk, 'tom').in, t, velocity, 0.005, [t + 0.01, 0, 0.11]);
  // The pitch starts 30 percent high and falls to the note: a tom at 100 Hz begins at 130.
  glide(voice(desk, 'sine', f, level, t, t + 0.6), 1.3 * f, f, t, 0.06);
  return t + 0.6;
}

/** Wires and a body, which isn't filtered with them; on the rim it is shorter and higher. */
export function snare(desk: Desk, t: number, velocity: number, rim = false): number {
  const bus = lay(desk, 'snare');
  const body = envelope(desk, bus.g, t, 0.6 * velocity, 0.006, [t + 0.008, 0, 0.03]);
  voice(desk, 'triangle', rim ? 380 : 190, body, t, t + 0.2);
  // The wires enter at bus.in and the body at bus.g, so a change to the layer's filter touches
  // only the wires.
  return hiss(desk, envelope(desk, bus.in, t, velocity, 0.006, [t + 0.008, 0, rim ? 0.03 : 0.05]), t, 0.25);
}

export const hat = (desk: Desk, t: number, velocity: number): number =>
  hiss(desk, envelope(desk, lay(desk, 'hat').in, t, velocity, 0.005, [t + 0.006, 0, 0.014]), t, 0.09);

export const shaker = (desk: Desk, t: number, velocity: number): number =>
  hiss(desk, envelope(desk, lay(desk, 'shaker').in, t, velocity, 0.015, [t + 0.016, 0, 0.02]), t, 0.12);

/** Two tones of the metal, and the stick's tick on accents. */
export function ride(desk: Desk, t: number, velocity: number): number {
  const bus = lay(desk, 'ride').in;
  // A random factor of up to 1.002 keeps repeated strokes from being identical: 2480 Hz may become
  // nearly 2485.
  const metal = (f: number, peak: number, decay: number) =>
    tone(desk.E, 'sine', f * rnd(1, 1.002), t, peak, decay, bus, undefined, undefined, 0.002);
  metal(2480, velocity, 0.9);
  metal(3510, 0.6 * velocity, 0.55);
  // The tick begins at velocity 0.6, where its peak is 0.3; softer strokes have none.
  if (velocity >= 0.6) hiss(desk, envelope(desk, bus, t, 0.5 * velocity, 0.002, [t + 0.003, 0, 0.015]), t, 0.05);
  return t + 0.95;
}

/** A sweep over the skin, or a tap. */
export function brush(desk: Desk, t: number, velocity: number, duration: number, sweep: boolean): number {
  const bus = lay(desk, 'brush').in;
  // A sweep's times grow with its duration: for 2 s the envelope gets 0.7 for its rise, t + 0.8
  // for the start of its fall and 0.5 for the fall's pace. A tap's times are fixed, however long
  // the duration.
  const level = sweep
    ? envelope(desk, bus, t, 0.6 * velocity, 0.35 * duration, [t + 0.4 * duration, 0, 0.25 * duration])
    : envelope(desk, bus, t, velocity, 0.004, [t + 0.006, 0, 0.035]);
  return hiss(desk, level, t, duration + 0.1);
}

/** Air that rises into the next section. */
export function riser(desk: Desk, t: number, duration: number, velocity: number): number {
  const band = F(desk.E, 'bandpass', 500, 0.8, lay(desk, 'riser').in);
  // Gives the exponential ramp its starting point; without this event it wouldn't begin at t.
  // Neither end of such a ramp may be zero.
  band.frequency.setValueAtTime(500, t);
  band.frequency.exponentialRampToValueAtTime(2600, t + duration);
  const level = envelope(desk, band, t, velocity, 0.95 * duration);
  // Silence is reached 0.08 s after the duration, and the noise is asked for 0.1 s, so it isn't
  // cut off while still audible.
  level.gain.linearRampToValueAtTime(0, t + duration + 0.08);
  return hiss(desk, level, t, duration + 0.1);
}

/** The small hand drum, whose pitch the player lets sink. */
export function tsuzumi(desk: Desk, t: number, velocity: number): number {
  const bus = lay(desk, 'tsuzumi').in;
  const skin = envelope(desk, bus, t, velocity, 0.004, [t + 0.01, 0, 0.09]);
  glide(voice(desk, 'sine', 260, skin, t, t + 0.6), 260, 175, t, 0.18);
  // Only the slap passes this filter; the skin goes straight to the layer, so the two can be tuned
  // apart.
  const slap = F(desk.E, 'bandpass', 900, 1.2, bus);
  hiss(desk, envelope(desk, slap, t, 0.35 * velocity, 0.002, [t + 0.004, 0, 0.012]), t, 0.06);
  return t + 0.6;
}
