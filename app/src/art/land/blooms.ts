// Fields that bloom as a whole: the strong colours of a season, seen from far off.
import { hash2 } from '../kit';
import { floor } from './brush';

const BLOOMS = {
  /** Spring's yellow, of which its villages are proud. */
  rape: ['#f2d83e', '#e6c630', '#a8b43c'],
  hydrangea: ['#8aa0ec', '#a488dc', '#4c8a52'],
  sunflower: ['#ffcc30', '#eaa824', '#4e8e34'],
} as const;
export type Bloom = keyof typeof BLOOMS;

/** Flowers in two shades, and here and there the green between them. */
export function bloomPx(bloom: Bloom, X: number, y: number): string {
  const [light, dark, green] = BLOOMS[bloom];
  const v = hash2(X, y);
  return v < 0.2 ? green : hash2(floor(X / 3), y) < 0.45 ? dark : light;
}
