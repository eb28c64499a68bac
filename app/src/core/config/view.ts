// Where things stand and how a window of any shape is filled: the portrait scene's lines, its continuation above and
// below, and the wide strip's camera and depth. Light is in light.ts.
import { byId, type Range } from './shapes';

/** Lines and places of the portrait scene, in its own pixels. */
export const LAYOUT = {
  skyBottom: 140,
  platformTop: 160,
  feetY: 174,
  railY: 186,
  trainTop: 142,
  gardenRect: { x: 18, y: 228, w: 144, h: 44 },
  uiTop: 22,
  hutX: 150,
  /** Where he meets the night's yokai: amid the picture in both layouts. */
  nightX: 84,
  stationX: 22,
  fieldsFeetY: 230,
  nightLanes: [48, 90, 132],
  nightSpawnY: 150,
  nightJudgeY: 262,
  carSlots: [
    { x: 26, y: 150 },
    { x: 56, y: 118 },
    { x: 90, y: 150 },
    { x: 124, y: 118 },
    { x: 154, y: 150 },
    { x: 90, y: 96 },
  ],
  carFloorY: 196,
  townStallX: [30, 70, 110, 150],
};

/** The portrait window of any shape: free rows above (sky), below (ground) and at the sides of the scene. */
export const TALL = {
  fill: true,
  maxCrop: 28,
  top: byId({ def: 0.5, station: 0.35, town: 0.4, ride: 0.3, car: 0.5, night: 0.35, cut: 0.5 }),
  lift: byId({ town: 0 }),
  ease: 6,
  fade: 0.35,
  fadeRows: 60,
  ground: { rows: 8, chunk: 20, dash: 0.09, speck: 0.025, shade: 0.1 },
  stars: { lum: 60, dens: 0.006 },
  sides: { cols: 8, step: 3, k: 0.06, shade: 0.42, ceilCrop: 0.1 },
};

/** The living strip: a taller strip shows more world, never a larger one. */
export const WIDE = {
  basePx: 2,
  zoomEase: 9,
  /** World heights below the first number have the second number of depth rows. */
  rows: [
    [56, 1],
    [80, 2],
    [130, 3],
    [9999, 4],
  ] as readonly Range[],
  zScale: 0.16,
  zHaze: 0.22,
  /** A ride's landscape is laid out so far ahead. */
  rideAhead: 260,
  districtW: [150, 240] as const,
  crossing: { approach: 260, close: 150, open: 60 },
};

/** The station's ward dome, which shows only in the dark. */
export const WARD_DOME = { dark0: 0.55, ramp: 3, tallK: 0.6 };

/** The driver's cab: the robot at the levers, and his figure in the locomotive's window from outside. */
export const CAB = { on: true, out: true };

/** Aboard, in the full window: the scale of people, and how far down the landscape lies behind the glass. */
export const CAR_VIEW = { scale: 2, farDy: 14 };
