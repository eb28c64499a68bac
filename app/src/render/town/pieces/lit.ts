// What the painters of street pieces leave behind for the night: lit pixels in a layer of their own, and lists of lights.
import type { Ctx } from '../../../art/surface';

/** A glow: centre, radius, and its colour where it isn't the usual warm one. */
export type Light = [x: number, y: number, radius: number, colour?: string];
export type Lantern = [x: number, y: number, colour: string];
/** A sign: its glow's centre, radius and colour, the seed that it flickers by, and the board that water mirrors. */
export type Neon = [
  cx: number,
  cy: number,
  radius: number,
  colour: string,
  seed: number,
  x: number,
  y: number,
  w: number,
  h: number,
];

export interface LitKit {
  /** The emissive layer: as large as the painted picture, shown from dusk. */
  emx: Ctx;
  lights: Light[];
  lanterns: Lantern[];
  neon: Neon[];
}
