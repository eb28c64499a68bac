// The one door for time and chance, so that a test can live through a week in milliseconds and get the same week twice.

const real = { now: () => Date.now(), rnd: () => Math.random() };
let source = { ...real };

/** Wall-clock time in milliseconds. */
export const now = () => source.now();
let seen = 0;
let steady = 0;
/** The same, but it only goes forwards, also where the computer's clock is set back: for what shows or waits for a while. */
export function steadyNow(): number {
  const wall = now();
  steady += Math.max(0, wall - seen);
  seen = wall;
  return steady;
}
/** An unseeded number in [0, 1). */
export const rnd = () => source.rnd();

/** Puts another clock or another chance behind the door; without arguments the real ones return. */
export function useSource(other: Partial<typeof real> = {}): void {
  source = { ...real, ...other };
}

/** 32-bit FNV-1a hash of a text's 16-bit units. */
export function hash(text: string): number {
  let h = 2166136261;
  for (let i = 0; i < text.length; i++) h = Math.imul(h ^ text.charCodeAt(i), 16777619);
  return h >>> 0;
}

/** The mulberry32 sequence of a seed: each call gives the next number in [0, 1). */
export function rng(seed: number): () => number {
  let s = seed >>> 0;
  return () => {
    s = (s + 0x6d2b79f5) >>> 0;
    let t = Math.imul(s ^ (s >>> 15), s | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}
