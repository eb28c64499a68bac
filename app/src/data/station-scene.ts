// Where things stand in depth at the station and in the towns (0 the platform's edge or the near pavement, 1 the houses), how long
// visiting trains are, and the robot's first slow look around after he wakes. The places along the line are with the buildings and props.
import type { Range } from '../core/config';
import type { RobotAnim } from '../robot/api';
import type { TextKey } from '../text/api';
import type { BuildingId, PropId, SpotId } from './ids';

export interface LookStep {
  x: number;
  z: number;
  /** Where he faces: -1 left, 1 right. */
  dir: -1 | 1;
  anim: RobotAnim;
  sec: number;
  say: TextKey;
  tgt?: { kind: 'building' | 'view' | 'prop'; id: string };
}

export const LOOK: LookStep[] = [
  { x: 118, z: 0.1, dir: -1, anim: 'think', sec: 3.5, say: 'look.0' },
  { x: 70, z: 0.7, dir: -1, anim: 'think', sec: 5.5, say: 'look.1', tgt: { kind: 'building', id: 'waiting_room' } },
  { x: 140, z: 0.05, dir: 1, anim: 'celebrate', sec: 6, say: 'look.2', tgt: { kind: 'view', id: 'mountains' } },
  { x: 104, z: 0.55, dir: 1, anim: 'read', sec: 5, say: 'look.3', tgt: { kind: 'prop', id: 'sign' } },
  { x: 60, z: 0.6, dir: -1, anim: 'think', sec: 5, say: 'look.4', tgt: { kind: 'building', id: 'depot' } },
];

/** A prop without a row stands at 0.6. The cat walks: this is only where it starts. */
export const PROP_Z: Record<PropId | 'sign', number> = {
  bucket: 0.7,
  broom: 0.75,
  crate: 0.8,
  sparrows: 0.45,
  crows: 0.3,
  cat: 0.6,
  bench: 0.55,
  bird_feeder: 0.9,
  pots: 0.85,
  laundry: 0.95,
  dog: 0.9,
  bicycle: 0.85,
  vending: 0.95,
  sign: 0.5,
  veg_bed: 0.8,
  feeder: 0.7,
  tea_table: 0.62,
  workbench: 0.9,
  festival_prep: 0.4,
};

/** Columns a second at which passengers walk to a train's door. */
export const TO_DOOR = 18;

/** Of the local train and of the yokai's, in columns of the scene. His own grows with its cars. */
export const VISITOR_LENGTH = 160;
/** Seconds from the bell until a train comes in. */
export const TRAIN_DUE = 3;

/** Where the robot stands at a building. */
export const BUILD_Z = 0.92;

/** Where the cat sleeps while it is warm there: from the first hour up to, not at, the second. The first match wins. */
export const CAT_WARM: [place: BuildingId, from: number, until: number][] = [
  ['bathhouse', 17, 23],
  ['tea_house', 16, 22],
  ['ramen_stand', 11, 14],
  ['waiting_room', 5, 10],
];

export const TOWN_Z: Record<SpotId | 'stall', number> & { walker: Range } = {
  stall: 0.95,
  street: 0.35,
  landmark: 0.8,
  nature: 0.6,
  walker: [0.15, 0.9],
};
