// What holds for all particles of a frame: the field they live in, its wind and season, how dense they may be. The frames write
// here; others reach them as `QM.FX`.
import { TALL_H, TALL_W } from '../surface';

export const air = {
  /** Density: 1, or 0.3 with reduced effects. */
  lod: 1,
  /** Nothing is thinned out: the player is being told something. */
  keep: false,
  /** Nothing is emitted or drawn: a photo is being composed off the screen. */
  mute: false,
  /** Seconds of shake left, and its power in pixels. */
  shakeT: 0,
  shakeP: 0,
  flashA: 0,
  flashCol: '#ffffff',
  /** The world's layer is being painted as on the way out, and will be turned. */
  turned: false,
  W: TALL_W,
  H: TALL_H,
  /** Leaves, petals and flakes settle below this row. */
  groundY: 300,
  /** Pixels a second to the right. */
  wind: 0,
  season: 'autumn',
  /** From tall points to the strip's world; null in the tall view. */
  map: null as ((x: number, y: number) => readonly [number, number]) | null,
  /** The last frame's step as it came. */
  _dt: 0,
};
