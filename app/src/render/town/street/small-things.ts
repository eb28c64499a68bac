// The small things by a street's walls, and the one thing that only a place has. The painters of the street's fine details add theirs to
// this table while the renderer loads; the full window's near pavement borrows them.
import { hash } from '../../../art/kit';
import type { SeasonId, SeasonPalette } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import type { MovingThing } from './types';

/** What the painters of small things ask of a street. */
export interface ThingKit {
  id: string;
  season: SeasonId;
  Sn: Pick<SeasonPalette, 'snow' | 'fall' | 'flower'>;
  /** Where something near the people's feet glows. */
  gem: Ctx;
  steam: [x: number, y: number][];
  flights: [x: number, y: number, radius: number][];
  /** What moves by itself; missing where nothing can. */
  dyn21?: MovingThing[];
}

/** Modern streets, towns, villages. */
export type StreetKind = 'm' | 't' | 'v';

interface SmallThings {
  /** Things that stand by a wall, centred on X with their last row on 199; by street and by season. */
  W21P: Readonly<Record<string, ((ctx: Ctx, X: number, kit: ThingKit) => void) | undefined>>;
  W21K: Readonly<Record<StreetKind, readonly string[]>>;
  W21S: Readonly<Record<string, readonly string[] | undefined>>;
  /** Each place's own things, from column X, standing on row `by`; and which place has which in what kind of district. */
  W21U: Readonly<Record<string, ((kit: ThingKit, ctx: Ctx, X: number, by: number) => void) | undefined>>;
  W21UP: Readonly<Record<string, readonly (readonly [thing: string, kind: string])[] | undefined>>;
  /** The place's travel poster, 14 × 11. */
  w21Motif(ctx: Ctx, id: string, X: number, Y: number): void;
}

export const small: Partial<SmallThings> = {};

/** A number from 0 up to 1 for a position and a choice there. */
export const w21H = (a: number, b: number): number => hash(0.731 * a + 1.37 * b + 0.17);
