// A slot of the near fields: six columns whose number alone decides what stands there.
import type { Stretch } from '../stretch';
import type { LifeKind } from '../types';
import type { Band } from './band';

export interface Spot extends Band {
  L: Stretch;
  S: number;
  sx: number;
  kind: string;
  /** The number of the segment it lies in. */
  segment: number;
  r: number;
  r2: number;
  /** Notes a living thing `dx` columns into the slot. */
  live(kind: LifeKind, y: number, a: number, dx?: number): void;
}
