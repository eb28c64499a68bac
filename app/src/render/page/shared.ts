// What the picture and the interface tell each other about the page. The renderer's files read and write it here, other rooms by the same
// names in `QM.Render`.
import type { Wear } from '../../core/records/state';
import type { Band, ViewMode } from '../api';

export type Box = readonly [x: number, y: number, w: number, h: number];

export const shared = {
  mode: 'tall' as ViewMode,
  /** Page pixels and device pixels for a pixel of the scene. */
  scale: 1,
  S: 1,
  /** What frames cost: the last one, and most of them. */
  lastMs: 0,
  avgMs: 0,
  /** Feet row of the walking robot in the last frame; 0 when no walk was drawn. */
  walkY: 0,
  band: null as Band | null,
  /** The scene canvas's place in its box while the full window is filled around it. */
  tallOff: 0,
  tallLeft: 0,
  /** What the interface covers of the strip, in page pixels: a band at the top, a column at the right. */
  wideTop: 0,
  /** The rows of that band that a message covers: without one only its left corner is taken. */
  wideMessage: 0,
  /** Where glance, status line and radio in the left corner end; 0 without any. */
  wideCorner: 0,
  wideRight: 0,
  /** The part of that column which is a panel: the camera keeps the robot beside it. */
  widePanel: 0,
  /** And cards that stand in it, each with its place and size. */
  wideCards: [] as readonly Box[],
  /** How many masks of fog were painted, for a look from the console: each size wants one. */
  _fogBuilds: 0,
  /** What the robot wore when he was last drawn. */
  lastWear: null as Partial<Wear> | null,
};
