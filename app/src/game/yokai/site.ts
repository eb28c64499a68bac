// The building site as the tame yokai see it: where it is, and where its piles lie.
import { V16 } from '../../data/sites';
import { site16 } from '../buildings/site/active';

export interface Site {
  id: string;
  done?: boolean;
  sd: { x: number; side: number; kinds: readonly string[]; piles: Record<string, { x: number } | undefined> };
}

export const SITE_Z = V16.Z;

export const siteHere = (): Site | null => site16('building') ?? null;

/** The first pile; a site without any is itself the place. */
export const pileX = ({ sd }: Site): number => sd.piles[sd.kinds[0]]?.x ?? sd.x;
