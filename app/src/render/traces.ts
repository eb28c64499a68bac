// What painters leave behind in a frame for those who draw later: where robot and train stand, the sun, the camera, the
// weather. One record each, made once and refilled in place; whoever is named as its writer writes, all others only read.
import type { Surface } from '../art/surface';
import type { RareView, View } from '../core/records/view';
import type { ChoreEntry } from './shared/station/chores/entries';

/** The last robot drawn. Written by `drawRobot`; emptied at the start of every frame. */
export const robotDraw = {
  /** Top left of a 24 × 34 box around him; null while he isn't drawn. */
  x: null as number | null,
  y: null as number | null,
  flip: false,
  anim: 'idle',
  hy: 0,
  head: 0,
  eyes: 'open',
  /** Head point of the rig. */
  tx: null as number | null,
  ty: null as number | null,
  lamp: null as readonly [number, number] | null,
  /** Both eyes of the rig: x, y, x, y. */
  eye: null as readonly [number, number, number, number] | null,
  /** His feet. */
  fx: null as number | null,
  fy: null as number | null,
  bx: null as number | null,
  by: 0,
  bw: 0,
  bh: 0,
  rig: false,
  vis: false,
};

/** Above the head of whoever says the words that stand over the robot, where somebody else does. Written by whoever draws him. */
export const OTHER = { speaks: false, x: 0, y: 0 };

export function forgetRobot(): void {
  OTHER.speaks = false;
  robotDraw.x = robotDraw.y = robotDraw.tx = robotDraw.ty = null;
  robotDraw.fx = robotDraw.fy = robotDraw.bx = robotDraw.lamp = robotDraw.eye = null;
  robotDraw.vis = false;
}

/** The last robot drawn on foot, so that those near him react. */
export const RN21 = { x: 0, y: 0, at: -1e9 };

/** The train drawn in this frame, in world pixels. Written by the train painters. */
export const TRW = { x: 0, len: 0, kind: '' };

/** How the station's train moves: its last place, smoothed speed (px/s, right is positive), direction. */
export const TV = { x: null as number | null, v: 0, dir: 1 };

/**
 * The sun as it lights and casts shadows. Written by `sunState` and, in the strip, by `wideSun`. A change of weather takes its time on its
 * shafts and on the shadows of what moves, `shade`; those of the still land, `k`, fade with that.
 */
export const SUN = {
  ...{ on: false, x: 0, y: 0, k: 0, shade: 0, dir: 1, len: 0, elev: 1, ang: 0, ray: 0, low: 0 },
  /** The row of the red evening sun in the strip, whose painter writes it; null without one. */
  red: null as number | null,
};

/** The strip's camera. Written by shared/camera.ts. */
export const CAM = {
  /** False before the first picture of a place: there it opens without gliding. */
  ready: false,
  /** Its zoom, and the world's point in its middle. */
  z: 1,
  cx: 0,
  cy: 0,
  /** Device pixels for a world pixel, and those of the world that lie left of the picture and above it. */
  k: 1,
  ox: 0,
  oy: 0,
  /** The player's zoom, and who has the camera's: he, a sight until the camera is back from it, or he who has refused one. */
  step: 0,
  lead: 'player' as 'player' | 'sight' | 'refused',
  /** Zooms a second while it swings out to a sight and back. */
  pace: 0,
};

/** The part of a wide world that the dynamic layer covers in this frame; painters may skip columns outside. */
export const VR = { on: false, x: 0, y: 0, w: 0, h: 0 };
/** Whether columns lie outside of it. */
export const hidden = (x: number, w: number): boolean => VR.on && (x + w < VR.x || x > VR.x + VR.w);
/** `full`: a panorama wants the whole world drawn. */
export const WVIS = { full: false };

/** Seconds until the strip's next robot burst, chimney puff, rain splash and wisp. */
export const WEM = { robot: 0, smoke: 0, rain: 0, wisp: 0 };

/** The shutter's remaining strength, and whether the last frame showed a photo moment. */
export const SHUT = { k: 0, was: false };

/** The glint that shows where the robot lies before he is found; null until then. */
export const GLINT15: { at: { x: number; y: number } | null } = { at: null };

/** The day's find and the post box, in the frame's pixels. */
export const F22H = {
  on: false,
  /** It lies before a parked train. */
  before: false,
  id: '' as string | number,
  x: 0,
  y: 0,
  w: 0,
  h: 0,
  /** Its column on the ground of a town's street. */
  free: null as number | null,
  box: null as [number, number] | null,
  /** The post box stands before a parked train. */
  boxBefore: false,
  bm: null as number | null,
  sm: null as number | null,
};

/** The ride's motion. The game pushes in its own distance at each of its steps; between two of them render/ride goes on from there. */
export const RIDE = {
  /** Distance along the line in pixels, and speed in pixels a second. */
  d: 0,
  v: 0,
  /** The land offset of the last ride frame: what stands at L on the line is drawn at L − wd. */
  wd: 0,
  /** Rail row of the last ride in the strip. */
  rw: null as number | null,
  /** Seconds until the next steam over an onsen village. */
  steamT: 0,
};

/** What the last ride and the last town left for the night's painters: the train's extent and the speaking passenger's window, the street. */
export const V8 = {
  ride: null as {
    X0: number;
    len: number;
    lpx: number;
    rw: number;
    back: boolean;
    /** The passenger's window, and the ends of the train as it is shown. */
    say: [number, number] | null;
    ends: [number, number];
  } | null,
  /** Where the street begins, and its people's feet row. */
  town: null as { x0: number; base: number } | null,
};

/** Developers switch off the small details of trains and streets here. */
export const W21 = { off: false };

/** The rare event shown: written by `rareSync`. */
export const RARE = {
  id: null as string | null,
  /** View time at which it was first seen, seconds since then, and the game's progress from 0 to 1. */
  t0: 0,
  t: 0,
  p: 0,
  src: null as RareView | null,
  /** The famous passenger's point in his window, where a glint shows; whoever draws him writes it in every frame. */
  win: null as [x: number, y: number] | null,
};

/** A light point [x, y, radius, colour, kind], a lit window, a chimney [x, y, whose], a puddle [x, y, radius]. */
export type LightPoint = [x: number, y: number, r: number, colour: string, kind?: string];
export type Rect = [x: number, y: number, w: number, h: number];

/** What the wide station's build found for lights, smoke and weather. Written by `wStationBuild`. */
export const WSTB = {
  key: '',
  lights: [] as LightPoint[],
  wins: [] as Rect[],
  smoke: [] as [x: number, y: number, from: string][],
  puddles: [] as [x: number, y: number, r: number][],
  plat: null as Rect | null,
  lamps: [] as number[],
  /** Pixels of what stands at the platform's front edge, before everybody; in the order of the rows. */
  near: new Uint32Array(0) as Uint32Array,
  vend: null as Rect | null,
  ruinK: 0,
  /** The middle of the finished koi pond; on the hill it lies behind the trains. */
  koi: null as { at: [x: number, y: number]; behind: boolean } | null,
  flags: [] as unknown[],
};

/** The station's tappable buildings, put into the hit list in every frame: [kind, id, x, y, w, h]. */
type StaticHit = [kind: string, id: string | number, x: number, y: number, w: number, h: number];
export const WST = { hh: [] as StaticHit[] };

/** One entry of a depth-sorted list of a building site. */
export interface SiteItem {
  s16: true;
  kind: string;
  X: number;
  wy: number;
  z: number;
  a: unknown;
  b: unknown;
  c: number;
  d: number;
}
/** A light of the tame yokai at the station, in the frame's pixels. */
export interface SiteGlow {
  x: number;
  y: number;
  r: number;
  colour: string;
  strength: number;
}
/** Building sites of this frame: what hides behind them, their depth items, who holds what. */
export const S16 = {
  hide: null as string | null,
  hide2: null as string | null,
  hideW: null as string | null,
  ids: '',
  items: [] as SiteItem[],
  n: 0,
  sawE: 0,
  deck: 0,
  tallOn: false,
  tallOff: 0,
  tallT: 0,
  hset: new Map<string, { hold?: string | null; act?: string }>(),
  glow: [] as SiteGlow[],
};

/** The revival stage that the static pictures were built with, and the pixels that the last one changed in them. */
export const REV21 = {
  sg: -1,
  tsg: -1,
  key0: '',
  old: null as unknown,
  wide: null as unknown,
  tall: null as unknown,
  changed: null as Uint8Array | null,
};

/** The station's chore props of this frame, and the tool of the chore that the robot stands at. */
export const CHORE = { n: 0, list: [] as ChoreEntry[], hold: null as string | null };
/** The town quest board in this frame, and the columns between which the game's places 0 to 180 lie there. */
export const TQB = { on: false, x: 0, y: 0, w: 48, h: 52, ax: 0, aw: 1 };

/** The yokai of the night parade in this frame. */
export const WNP = { list: [] as { id: string; x: number; y: number; al: number }[] };

/** While the tall view draws the station's props: their ground row, in place of the strip's. */
export const PROPF0: { y: number | null } = { y: null };

/** The view of the last frame that was no cut-scene, and what holds for the frame being drawn. */
export const frame = {
  view: null as View | null,
  scene: 'station',
  /** The robot's mood, or the frame's. */
  mood: 0,
  /** Reduced effects. */
  low: false,
  /** Scene and place of the last frame; empty after a change of view mode. */
  place: '',
  /** The frame's shake in whole pixels. */
  shake: [0, 0] as [number, number],
  season: 'autumn',
  /** The last finished picture without flash, words and hints: what photos are taken from. Null after a change of view mode. */
  clean: null as Surface | null,
  /** Above 0 while a photo is composed: robots are then drawn without touching his motion. */
  stateless: 0,
};

/** Fills a reused record anew. What it held and the other doesn't have is emptied, so that nothing of an earlier frame stays. */
export function refill<T extends object>(into: T, from: object): T {
  const record = into as Record<string, unknown>;
  for (const key in record) if (!(key in from)) record[key] = undefined;
  return Object.assign(into, from);
}
