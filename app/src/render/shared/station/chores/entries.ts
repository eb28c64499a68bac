// The chores of a frame: each becomes an entry of the station's depth list, knows whether the robot is at it, and gives him its tool.
import { clamp, round } from '../../../../art/kit';
import type { PersonLook } from '../../../../core/records/look';
import type { PropView, View } from '../../../../core/records/view';
import { CHORE } from '../../../traces';
import { goesOut } from '../../coming';
import { hisColumn, placeRobot } from '../../figures/robot-place';
import { mapX, mapY, yZ, zY } from '../../metrics';
import type { ResidentFigure } from '../residents';
import { choreColumn, choreRow } from './table';

/** What the view says of it; most of it may be missing. */
export interface ChoreProp extends Partial<Omit<PropView, 'id' | 'beds'>> {
  id: string;
  beds?: readonly BedProp[];
  crop?: string | null;
  stage?: string | number;
  /** 0..1. */
  grow?: number;
  wet?: boolean;
  watered?: boolean;
  guests?: readonly (GuestProp | number)[];
  n?: number;
  tea?: boolean;
  full?: boolean;
  item?: string;
  p?: number;
}
export interface BedProp {
  crop?: string | null;
  stage?: string | number;
  wet?: boolean;
}
export interface GuestProp {
  id?: string;
  look?: PersonLook;
}

export interface ChoreEntry {
  ch: true;
  kind: 'chore';
  p: ChoreProp;
  /** Its number in this frame; the guests of the platform have numbers of their own. */
  i: number;
  /** World column of its foot, depth, sort row and the step by which it stands behind who shares its row. */
  X: number;
  z: number;
  wy: number;
  dy: number;
  /** The robot is at work here: his animation, column and way. */
  near: boolean;
  act: string;
  rx: number;
  rdir: 1 | -1;
  season: string;
  wx: string;
  /** Residents who sit here in this frame. */
  gs: ResidentFigure[];
  /** It has been taken away, and is still seen a little. */
  leaves: boolean;
}

const MOST = 12;
/** The number of what is being taken away; others of the frame have lower ones. */
const LEAVING = 80;
const REACH = 16;
const REACH_DEEP = 0.4;
/** So little behind it he still stands before it. */
const AT_IT = 0.08;
const ROBOT_ROW = 180;
/** Guests of a tea bench, and from how far they come to sit on it. */
const SEATS = 2;
const TO_THE_SEAT = 28;
/** The frame's seconds, by which bursts are timed. */
export const lapse = { dt: 0 };

const newEntry = (p: ChoreProp): ChoreEntry => ({
  ch: true,
  kind: 'chore',
  p,
  i: 0,
  X: 0,
  z: 0,
  wy: 0,
  dy: -1,
  near: false,
  act: 'idle',
  rx: 0,
  rdir: 1,
  season: 'autumn',
  wx: 'clear',
  gs: [],
  leaves: false,
});

function meetRobot(entry: ChoreEntry, view: View): void {
  const { robot } = view;
  entry.near = false;
  entry.dy = -1;
  if (!robot || typeof robot.x !== 'number') return;
  const row = choreRow(entry.p.id)!;
  const z = robot.z ?? yZ(mapY(robot.y ?? ROBOT_ROW));
  // Whoever has come for it reaches further: the longer the platform, the wider he stands beside it.
  const reach = (row.reach || REACH) * (robot.target?.id === entry.p.id ? 2 : 1);
  if (Math.abs(hisColumn(robot) - entry.X) >= reach || Math.abs(z - entry.z) >= REACH_DEEP) return;
  entry.near = true;
  if (Math.abs(z - entry.z) < AT_IT) entry.dy = Math.min(entry.dy, zY(z) - zY(entry.z));
  entry.act = robot.anim || 'idle';
  entry.rx = round(placeRobot(view, robot).x);
  entry.rdir = robot.dir < 0 ? -1 : 1;
  CHORE.hold = row.tools[entry.act] ?? CHORE.hold;
}

export function choreAdd(prop: ChoreProp, i: number, view: View, dt: number): void {
  const row = prop && choreRow(prop.id);
  if (!row || CHORE.n >= MOST) return;
  CHORE.list[CHORE.n] ??= newEntry(prop);
  const entry = CHORE.list[CHORE.n++];
  lapse.dt = dt;
  entry.p = prop;
  entry.i = i;
  entry.season = view.season;
  entry.wx = view.weather;
  entry.z = clamp(prop.z ?? row.z, 0, 1);
  entry.X = round(choreColumn(prop.id, prop.x ?? row.x));
  entry.gs.length = 0;
  entry.leaves = false;
  meetRobot(entry, view);
}

/** What the robot works at, as it last stood there; the game's own records are refilled. */
const stood = new Map<string, { prop: ChoreProp; t: number }>();

/** Adds one of these, and remembers it for `addLeaving`. */
export function addWork(prop: ChoreProp, i: number, view: View, dt: number): void {
  choreAdd(prop, i, view, dt);
  const known = stood.get(prop.id) ?? { prop: { id: prop.id }, t: 0 };
  Object.assign(known.prop, prop);
  known.t = view.t;
  stood.set(prop.id, known);
}

/** After them: what has been taken away before the player's eyes. */
export function addLeaving(view: View, dt: number): void {
  for (const [id, { prop, t }] of stood) {
    if (t === view.t) continue;
    const { n } = CHORE;
    if (goesOut(id, view.t)) choreAdd(prop, LEAVING, view, dt);
    else stood.delete(id);
    if (CHORE.n > n) CHORE.list[n].leaves = true;
  }
}

/** Seats a resident at the first tea bench with room close by; the bench draws who sits on it. */
export function teaSeat(resident: ResidentFigure, x: number): boolean {
  for (let i = 0; i < CHORE.n; i++) {
    const { p, gs } = CHORE.list[i];
    if (p.id !== 'tea_table' || gs.length >= SEATS) continue;
    if (Math.abs(mapX(p.x ?? choreRow(p.id)!.x) - x) >= TO_THE_SEAT) continue;
    gs.push(resident);
    return true;
  }
  return false;
}
