// What the painters of towns leave behind besides pixels: the layer that shines after dusk, and lists of things that glow.
import type { Ctx } from '../../../art/surface';

export type Light = [x: number, y: number, radius: number, colour?: string];
type Lantern = [x: number, y: number, colour: string];
/** A sign: the middle and radius of its glow, its colour and seed, then its board. */
export type Neon = [
  x: number,
  y: number,
  radius: number,
  colour: string,
  seed: number,
  left: number,
  top: number,
  width: number,
  height: number,
];

/** Painters only append to these lists. */
export interface LightKit {
  /** Emissive layer: same size and coordinates as the picture that is being painted. */
  emx: Ctx;
  lights: Light[];
  lanterns: Lantern[];
  neon: Neon[];
}
