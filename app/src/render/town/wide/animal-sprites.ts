// The art kit's small animals, for as long as their rigs can't draw them. The kit may lack them too.
import type { Surface } from '../../../art/surface';
import { QM } from '../../../core/qm';

interface AnimalSprites {
  /** 16 × 14, at one of four steps. */
  deer?(frame: number, pose: string, buck: boolean): Surface;
  animal?(id: string, anim: string, t: number, seed: number): Surface | null;
}

export const animalSprites = (): AnimalSprites => (QM.Art ?? {}) as AnimalSprites;
