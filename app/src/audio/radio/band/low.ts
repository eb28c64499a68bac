// The basses.
import { F, G, mtof } from '../../kit/nodes';
import { type Desk, lay } from './layers';
import { envelope, glide, hiss, voice } from './sound';
import type { BassKind } from './types';

interface BassSound {
  wave: OscillatorType;
  /** Level of a triangle added at the same pitch. */
  edge?: number;
  /** It is plucked: the string starts a little sharp. */
  plucked?: boolean;
  /**
   * Seconds from silence to the peak; the fall towards `sustain` starts right there.
   */
  attack: number;
  /**
   * Share of the velocity that a held note sinks towards.
   */
  sustain: number;
  /**
   * Time constant of that fall in seconds: `pick` at velocity 1 sinks from 1 towards 0.4 and is
   * near 0.62 after 0.25 s.
   */
  tau: number;
}

const BASSES: Record<BassKind, BassSound> = {
  sub: { wave: 'sine', attack: 0.012, sustain: 0.75, tau: 0.6 },
  up: { wave: 'sine', edge: 0.18, plucked: true, attack: 0.012, sustain: 0.5, tau: 0.4 },
  synth: { wave: 'triangle', attack: 0.006, sustain: 0.75, tau: 0.6 },
  pick: { wave: 'triangle', plucked: true, attack: 0.006, sustain: 0.4, tau: 0.25 },
};

export function bass(desk: Desk, note: number, t: number, duration: number, velocity: number, kind: BassKind): number {
  const { wave, edge, plucked, attack, sustain, tau } = BASSES[kind];
  const f = mtof(note);
  const end = t + duration;
  // The release has τ = 0.04 s, so after six of them only about 0.2 % of the level is left when
  // the oscillators stop, too little to click.
  const stop = end + 0.25;
  const level = envelope(
    desk,
    lay(desk, 'bass').in,
    t,
    velocity,
    attack,
    [t + attack, sustain * velocity, tau],
    [end, 0, 0.04],
  );
  const string = voice(desk, wave, f, level, t, stop);
  if (plucked) glide(string, 1.02 * f, f, t, 0.06);
  // Runs through `level`, so it rises and falls with the main wave at a fixed share of it.
  if (edge) voice(desk, 'triangle', f, G(desk.E, edge, level), t, stop);
  return stop;
}

/** The upright bass: the thumb bends the string, and the wood answers. */
export function ubass(desk: Desk, note: number, t: number, duration: number, velocity: number): number {
  const f = mtof(note);
  const end = t + duration;
  const stop = end + 0.35;
  const bus = lay(desk, 'ubass').in;
  const level = envelope(desk, bus, t, velocity, 0.008, [t + 0.01, 0.45 * velocity, 0.12], [end, 0, 0.06]);
  glide(voice(desk, 'sine', f, level, t, stop), 1.025 * f, f, t, 0.05);
  voice(desk, 'triangle', 2 * f, G(desk.E, 0.16, level), t, stop);
  // The knock bypasses `level` and goes to the bus, so it dies within a few hundredths of a second
  // while the string rings on.
  const wood = F(desk.E, 'lowpass', 700, 0.7, bus);
  hiss(desk, envelope(desk, wood, t, 0.25 * velocity, 0.003, [t + 0.005, 0, 0.012]), t, 0.04);
  return stop;
}
