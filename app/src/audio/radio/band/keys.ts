// Electric piano, piano and the held chords of the pad. Every voice answers when it has ended.
import { F, G, mtof, rnd } from '../../kit/nodes';
import { pianoNote } from '../../kit/voices';
import { type Desk, lay } from './layers';
import { envelope, voice } from './sound';

const cents = (detune: number) => 2 ** (detune / 1200);

/** One sine shakes the pitch of another: bright where it is struck, then mellow. */
export function ep(
  desk: Desk,
  layer: 'ep' | 'arp' | 'mel',
  note: number,
  t: number,
  duration: number,
  velocity: number,
  index = 0.7,
): number {
  const { E } = desk;
  const f = mtof(note) * cents(rnd(-3, 3));
  const bus = lay(desk, layer).in;
  const fall = 0.9 + 160 / f;
  const end = t + duration;
  const stop = Math.min(end + 0.35, t + 0.4 + 4 * fall);
  // A note that ends before it would begin to fade has only its release.
  const fading = end > t + 0.4 ? ([[t + 0.4, 0, fall]] as const) : [];
  const level = envelope(desk, bus, t, velocity, 0.007, [t + 0.007, 0.45 * velocity, 0.18], ...fading, [end, 0, 0.09]);
  const carrier = voice(desk, 'sine', f, level, t, stop);
  const depth = f * index * (0.35 + 0.65 * velocity);
  const shake = G(E, 0);
  shake.connect(carrier.frequency);
  shake.gain.setValueAtTime(depth, t);
  shake.gain.setTargetAtTime(0.2 * depth, t + 0.005, 0.35);
  voice(desk, 'sine', f, shake, t, stop);
  if (layer === 'mel' && 4 * f < 4800 && velocity > 0.15) {
    const tine = envelope(desk, bus, t, 0.06 * velocity, 0.005, [t + 0.006, 0, 0.05]);
    voice(desk, 'sine', 4 * f, tine, t, t + 0.35);
  }
  return stop;
}

export function piano(desk: Desk, note: number, t: number, velocity: number): number {
  pianoNote(desk.E, note, t, 0.1 * velocity, lay(desk, 'piano').in);
  return t + 1.3 + 140 / mtof(note);
}

/** Two narrow bands over a dark body sound like a choir's vowel. */
function singing({ E }: Desk, dest: AudioNode): AudioNode {
  const mouth = G(E, 1);
  mouth.connect(F(E, 'bandpass', 730, 5, G(E, 1.98, dest)));
  mouth.connect(F(E, 'bandpass', 1090, 5, G(E, 1.1, dest)));
  mouth.connect(G(E, 0.35, F(E, 'lowpass', 700, 0.6, dest)));
  return mouth;
}

/** A held chord of at most three notes that swells in before its bar and fades behind it. */
export function pad(
  desk: Desk,
  chord: readonly number[],
  t: number,
  duration: number,
  velocity: number,
  choir: boolean,
  free: boolean,
): number {
  const { E } = desk;
  const notes = chord.length > 3 ? [chord[0], chord[1], chord[chord.length - 1]] : chord;
  const peak = (velocity / Math.sqrt(notes.length)) * 1.12;
  const [attack, release] = free ? [2.5, 3] : [1.2, 1.8];
  const start = Math.max(E.ctx.currentTime, free ? t : t - 0.3);
  const end = t + duration + 0.4;
  const bus = lay(desk, 'pad').in;
  const level = G(E, 0, choir ? singing(desk, bus) : F(E, 'lowpass', free ? 1000 : 1200, 0.6, bus));
  level.gain.setValueAtTime(0, start);
  level.gain.linearRampToValueAtTime(peak, start + attack);
  level.gain.setValueAtTime(peak, end);
  level.gain.linearRampToValueAtTime(0, end + release);
  notes.forEach((note, i) => {
    const middle = i === 1;
    const source = voice(desk, middle ? 'triangle' : 'sawtooth', mtof(note), level, start, end + release + 0.1);
    source.detune.value = (middle ? (free ? 2 : 6) : free ? -3 : -7) + rnd(-1, 1);
  });
  return end + release + 0.1;
}
