// What animals do of their own accord while they stand about: one habit every six to twelve seconds.
import { hash } from '../tones';
import type { AnimalAnim, AnimalKind } from './vocabulary';

interface Habit {
  anim: AnimalAnim;
  /**
   * Spread evenly over `seconds`, so a frame listed twice is shown for twice as long.
   */
  frames: readonly number[];
  seconds: number;
}
/**
 * ONCE is declared further down; that works because a default is read at the call, and the first
 * calls come after it, in HABITS.
 */
const habit = (anim: AnimalAnim, seconds: number, frames: readonly number[] = ONCE): Habit => ({
  anim,
  frames,
  seconds,
});

const ONCE = [0, 1, 2, 3, 4, 5, 6, 7];
const NIBBLE = [7, 0, 1, 4, 5, 2, 3, 6, 7];

/** One that is listed twice comes twice as often. */
const HABITS: Partial<Record<AnimalKind, readonly Habit[]>> = {
  cat: [habit('look', 3.4), habit('stretch', 2.4), habit('look', 3.4)],
  dog: [habit('look', 3), habit('stretch', 2.4), habit('eat', 2.6, NIBBLE), habit('wag', 2, [...ONCE, ...ONCE])],
  fox: [habit('look', 3), habit('stretch', 2.4), habit('eat', 2.4, NIBBLE), habit('pounce', 1.3)],
  deer: [habit('look', 3.6), habit('eat', 3.4, NIBBLE), habit('look', 3.6)],
  tanuki: [habit('look', 3), habit('eat', 2.6, NIBBLE), habit('drum', 2.4, [...ONCE, 1, 2, 3, 4, 5, 6, 7])],
  boar: [habit('eat', 3, NIBBLE)],
  monkey: [habit('scratch', 1.4, [0, 1, 2, 3, 4, 5, 0, 1, 2, 3]), habit('look', 3.2), habit('groom', 2.6)],
  crow: [habit('look', 2.6), habit('groom', 2), habit('eat', 2), habit('caw', 1.8)],
  sparrow: [habit('look', 2), habit('groom', 1.6), habit('eat', 1.6)],
  heron: [habit('look', 3.6), habit('groom', 2.6), habit('stalk', 3.4)],
  crane: [habit('look', 3.6), habit('groom', 2.6), habit('eat', 2.4)],
  kite: [habit('look', 3), habit('groom', 2.2)],
  owl: [habit('look', 4), habit('groom', 2.4)],
  frog: [habit('look', 3), habit('eat', 2)],
};

const now = { anim: 'idle' as AnimalAnim, f: 0 };

/** The habit of this moment and its frame, or null. One record for all calls. */
export function habitAt(id: AnimalKind, t: number, seed: number): Readonly<typeof now> | null {
  const habits = HABITS[id];
  // Kinds without a list, such as the koi, simply stay idle.
  if (!habits) return null;
  const length = 6 + 6 * seed;
  // Shifts the clock by the seed, so that animals do not all begin their slots together.
  const own = t + 41 * seed;
  const slot = Math.floor(own / length);
  // Slot and seed alone decide, so every call within a slot picks the same habit and nothing has
  // to be stored.
  const { anim, frames, seconds } = habits[Math.floor(hash(slot * 1.71 + seed * 13) * habits.length) % habits.length];
  // With seed 0.5 and t = 8, length is 9, own 28.5 and slot 3, so 1.5 seconds have passed; a
  // 3-second look gives u = 0.5 and frame 4. From 1 on, the rest of the slot is idle.
  const u = (own - slot * length) / seconds;
  if (u >= 1) return null;
  now.anim = anim;
  now.f = frames[Math.min(frames.length - 1, Math.floor(u * frames.length))];
  return now;
}
