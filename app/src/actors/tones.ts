// Colours and seeds of all figures: tones that lean to dusk and to lamplight, and the numbers that give each their own way.
import { hex, lerp, round } from '../art/kit';

export { brightness as lum, clamp, fract as fr, hash, hex as rgb, lerp, round } from '../art/kit';

/** Eyes and ink lines. */
export const INK = '#1c1624';

const channel = (a: number, b: number, t: number) => Math.max(0, Math.min(255, round(lerp(a, b, t))));
/** By both colours and the share: putting them into one key would take longer than mixing. */
const mixed = new Map<string, Map<string, Map<number, string>>>();

function placeFor(a: string, b: string): Map<number, string> {
  let row = mixed.get(a);
  if (!row) {
    row = new Map();
    mixed.set(a, row);
  }
  let shares = row.get(b);
  if (!shares) {
    shares = new Map();
    row.set(b, shares);
  }
  return shares;
}

/** The colour t of the way from a to b, written "#rrggbb". */
export function mix(a: string, b: string, t: number): string {
  const shares = placeFor(a, b);
  let text = shares.get(t);
  if (!text) {
    const [p, q] = [hex(a), hex(b)];
    const [red, green, blue] = [0, 1, 2].map((i) => channel(p[i], q[i], t));
    text = `#${(0x1000000 + red * 0x10000 + green * 0x100 + blue).toString(16).slice(1)}`;
    shares.set(t, text);
  }
  return text;
}

/** Any readable colour written "#rrggbb". */
export const hexText = (c: string) => mix(c, c, 0);
/** Shadows lean to a dark violet. */
export const dk = (c: string, k = 0.3) => mix(c, '#1c1430', k);
/** Lights lean to a warm white. */
export const lt = (c: string, k = 0.3) => mix(c, '#fff6e0', k);

/** The choice that a number from 0 to 1 makes. */
export const pickAt = <T>(list: readonly T[], h: number): T => list[Math.floor(h * list.length) % list.length];

/** A whole number from 0 to 9972 for a text. */
export function strSeed(value: unknown): number {
  const text = String(value);
  let v = 7;
  for (let i = 0; i < text.length; i++) v = (v * 31 + text.charCodeAt(i)) % 9973;
  return v;
}
