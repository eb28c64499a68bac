// What the art kit knows of the yokai; it may be missing, and then only their rigs draw them.
import type { Surface } from '../../../art/surface';
import { QM } from '../../../core/qm';

interface YokaiArt {
  yokai?(id: string, frame: number): Surface;
  /** Canvas size, the column that stands on its place, and the row of the feet. */
  yokaiBox?(id: string): { w: number; h: number; cx: number; fy: number };
  YOKAI_GLOW?: Readonly<Record<string, string | undefined>>;
}
export const yokaiArt = (): YokaiArt => (QM.Art ?? {}) as YokaiArt;
