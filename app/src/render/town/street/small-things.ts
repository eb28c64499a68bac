// What the painters of a street's small things ask for, in the strip's streets and on the full window's near pavement.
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

/** A number from 0 up to 1 for a position and a choice there. */
export const w21H = (a: number, b: number): number => hash(0.731 * a + 1.37 * b + 0.17);
