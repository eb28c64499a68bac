// What others may know of the last draw: where head, eyes and lamp are on the picture, whom he strokes, what he puts down.
// One record with its parts, refilled by every draw; a caller copies what it wants to keep.
import { LAMP } from './held/holding';
import { edge, FL, S, sx, sy } from './paint/frame';
import type { RigSprite } from './paint/sprites';
import type { Figure } from './pose/figure';
import { antennaBase } from './worn/crown';

/** A load that he has just put on the ground. */
export interface PutDown {
  sp: RigSprite;
  item: string;
  /** Mirrored, and his drawing scale. */
  fl: boolean;
  s: number;
  /** Corner of the sprite as drawn, and the spot in front of him. */
  x: number;
  y: number;
  gx: number;
}

export interface LastDraw {
  /** The head's column, and the row just over the antenna. */
  x: number;
  top: number;
  /** The head's column and its top row. */
  head: [number, number];
  /** Both eyes: x, y, x, y. */
  eyes: [number, number, number, number];
  /** The light of the lantern in his hand, when it is lit. */
  lamp: [number, number] | null;
  /** The stroking palm, and 1 while it touches. */
  pet: [number, number, number] | null;
  put: PutDown | null;
  /** Where he lifts a load from the ground. */
  lift: number | null;
  /** The camera in both hands, in his own pixels; kept until he holds one again. */
  cam: [number, number] | null;
}

export const last: LastDraw = {
  x: 0,
  top: 0,
  head: [0, 0],
  eyes: [0, 0, 0, 0],
  lamp: null,
  pet: null,
  put: null,
  lift: null,
  cam: null,
};

/** Column of the ground in front of him where loads stand. */
export const LOAD_X = 6;

const lamp: [number, number] = [0, 0];
const pet: [number, number, number] = [0, 0, 0];
const camera: [number, number] = [0, 0];
/** The one record of a load; it has a sprite from the first load on. */
const put: PutDown = { sp: null!, item: '', fl: false, s: 1, x: 0, y: 0, gx: 0 };

export function sawCamera(x: number, y: number): void {
  [camera[0], camera[1]] = [x, y];
  last.cam = camera;
}

/** Notes a load that stands on the ground with its sprite's corner at a local point. */
export function sawPutDown(sp: RigSprite, item: string, x: number, y: number): void {
  put.sp = sp;
  put.item = item;
  put.fl = FL;
  put.s = S;
  put.x = edge(x, sp.w);
  put.y = sy(y);
  put.gx = sx(LOAD_X);
  last.put = put;
}

export function report(f: Figure): void {
  const { pose: P } = f;
  last.x = last.head[0] = sx(f.headX);
  last.top = sy(antennaBase(f) - 4);
  last.head[1] = sy(f.headT);
  last.eyes[0] = sx(f.eyeL);
  last.eyes[1] = last.eyes[3] = sy(f.eyeY);
  last.eyes[2] = sx(f.eyeR);
  last.lamp = null;
  if (P.lamp && LAMP.on) {
    [lamp[0], lamp[1]] = [sx(LAMP.x), sy(LAMP.y)];
    last.lamp = lamp;
  }
  last.pet = null;
  if (P.pet) {
    pet[0] = sx(f.wx);
    pet[1] = sy(f.wy);
    pet[2] = P.pet - 1;
    last.pet = pet;
  }
  last.lift = P.ghLift ? sx(LOAD_X) : null;
  LAMP.on = 0;
}
