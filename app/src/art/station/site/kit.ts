// What everything at a building site shares: the palette of its materials and one cache that is emptied whole.

/** Raw timber, bamboo, rope, soil, stone, chalk and string. */
export const W = {
  raw: '#d2a66c',
  rawL: '#ecc890',
  rawD: '#a87c4c',
  rawDD: '#6e4c30',
  bam: '#c8ae68',
  bamL: '#ead293',
  bamD: '#86703e',
  rope: '#eadfbe',
  ropeD: '#a89870',
  soil: '#6e5640',
  soilD: '#4e3c2c',
  soilL: '#8a6e50',
  stone: '#9a968c',
  stoneL: '#c4c0b4',
  stoneD: '#6e6a62',
  chalk: '#f6f4ea',
  string: '#fff8e4',
} as const;

const MOST = 360;
const kept = new Map<string, unknown>();

/** The result for a key, made at its first request. A full cache is emptied before it takes a new one. */
export function keep<T>(key: string, make: () => T): T {
  if (kept.has(key)) return kept.get(key) as T;
  if (kept.size >= MOST) kept.clear();
  // What fails by an exception is not kept, so that it is tried again.
  const made = make();
  kept.set(key, made);
  return made;
}

export const clear = (): void => kept.clear();
