// The chores of a frame: each becomes an entry of the station's depth list, knows whether the robot is at it, and gives him its tool.
import { clamp, round } from '../../../../art/kit';
import type { PersonLook } from '../../../../core/records/look';
import type { PropView, View } from '../../../../core/records/view';
import { CHORE } from '../../../traces';
import type { XY } from '../../../types';
import { goesOut } from '../../coming';
import { hisColumn, placeRobot } from '../../figures/robot-place';
import { mapX, mapY, yZ, zY } from '../../metrics';
import type { ResidentFigure } from '../residents';
import { near } from './kit';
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
  /** Residents who sit here in this frame, each at the number of his seat. */
  gs: (ResidentFigure | undefined)[];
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
/** The seats of a tea bench beside its foot, and from how far guests come to sit on it. */
export const TEA_SEATS = [-14, 8] as const;
const TO_THE_SEAT = 28;
/** Whose each seat is, and when he last wanted it: nobody moves over when the other gets up. */
const sitters = TEA_SEATS.map(() => ({ id: '', t: Number.NEGATIVE_INFINITY }));
const UP = 0.5;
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

/** A seat at a tea bench: its number, and the column and row of the feet. */
interface TeaSeat {
  bench: ChoreEntry;
  seat: number;
  place: XY;
}

/** The seat of a resident at x on the first tea bench close by, if one is free. The bench draws who sits on it. */
export function teaSeat(id: string, x: number, t: number): TeaSeat | null {
  for (let i = 0; i < CHORE.n; i++) {
    const bench = CHORE.list[i];
    const { p, X, z } = bench;
    if (p.id !== 'tea_table' || Math.abs(mapX(p.x ?? choreRow(p.id)!.x) - x) >= TO_THE_SEAT) continue;
    const own = sitters.findIndex((one) => one.id === id);
    const seat = own < 0 ? sitters.findIndex((one) => Math.abs(t - one.t) > UP) : own;
    if (seat < 0) return null;
    Object.assign(sitters[seat], { id, t });
    return { bench, seat, place: [near(bench, X, TEA_SEATS[seat]), zY(z)] };
  }
  return null;
}
