// The box that the interface has laid out for the scene in a taller or wider window.
import { clamp } from '../../art/kit';
import { inWide, TALL_W } from '../surface';
import { frame } from '../traces';

export const box = {
  on: false,
  /** Size in page pixels. */
  aw: 0,
  ah: 0,
  /** Page pixels for a scene pixel, and the scene's left offset. */
  u: 1,
  ox: 0,
  /** Page pixels of the window on each side of the box, and above it. */
  beside: 0,
  above: 0,
  /** The scene's top offset, eased, in its own rows; null until the next frame puts it in place. */
  cur: null as number | null,
  /** The same as it is applied, in page pixels. */
  off: null as number | null,
};

/** The full window's fill: page pixels per scene pixel and left offset while it is on. */
export const tallFill = (): { u: number; left: number } | null => (box.on ? { u: box.u, left: box.ox } : null);

/** Columns at each end of the scene that the narrowest window leaves out. */
export const LEFT_OUT = 6;

/** The full window is wider than the scene, and the land goes on beside it; a photo is as wide as the scene. */
export const widerThanScene = (): boolean => !inWide && !frame.stateless && box.on && box.ox + box.beside > 0;

/** Columns beside the scene from which on they are more than an edge: one sees what lies there, and where the scene's own air ends. */
export const WIDE_ROOM = 30;

/** How many columns of the land one sees on each side of the scene. */
export const columnsBeside = (): number => (widerThanScene() ? Math.ceil((box.ox + box.beside) / box.u) : 0);

/** Half a figure's width, and over how many columns whoever leaves the scene fades. */
const HALF = 6;
const FADE = 8;

/** How much is seen of somebody, or of something as wide as twice `half`, at a column: where the land goes on beside the scene it is gone
 * before the edge would cut it in two. */
export const seenAtEdge = (x: number, half = HALF): number =>
  widerThanScene() ? clamp((Math.min(x, TALL_W - x) - half) / FADE, 0, 1) : 1;
