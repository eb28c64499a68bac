// Those who live at the station, at their places on the platform. Guests of a tea table are drawn by the table.
import { clamp, hash } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import type { PersonLook } from '../../../core/records/look';
import type { ResidentView, View } from '../../../core/records/view';
import { frame, S16 } from '../../traces';
import type { XY } from '../../types';
import { personKey, stepsTo, stepTo } from '../figures/aside';
import { zWrap } from '../figures/depth';
import { drawPassenger } from '../figures/people';
import { benchAt } from '../figures/roofs';
import { atBench, facesHim, makeRoom } from '../figures/room';
import { rowOf, seenAtEnds } from '../figures/rows';
import { hitAdd, mapX, yZ, zY } from '../metrics';
import { teaSeat } from './chores/entries';
import { wLay } from './layout';
import { s16Clap, s16Held } from './site-things';
import { stationOf } from './station-state';

export interface ResidentFigure {
  resident: true;
  id: string;
  x: number;
  y: number;
  wy: number;
  z: number;
  dir: number;
  anim: string;
  /** The height of the bench on which he sits. */
  seat?: number;
  /** How much of him is seen: he may come from beyond the platform's ends. */
  seen: number;
  look: PersonLook;
}
/** By their place in the station's list; the tall view shares them. */
const RSD: ResidentFigure[] = [];
/** Those of this frame who stand among the others on the platform. */
export const RESIDENTS: ResidentFigure[] = [];

function figureOf(r: Partial<ResidentView> & { id: string }, i: number): ResidentFigure {
  const { f0, f1 } = wLay();
  RSD[i] ??= { resident: true, id: '', x: 0, y: 0, wy: 0, z: 0, dir: 1, anim: 'idle', seen: 1, look: null };
  const d = RSD[i];
  d.id = r.id;
  d.look = r.look ?? null;
  d.dir = r.dir ?? (hash(i) > 0.5 ? 1 : -1);
  d.anim = r.anim || 'idle';
  d.seen = r.x === undefined ? 1 : seenAtEnds({ x: r.x });
  d.x = Math.floor(mapX(r.x ?? 20 + 30 * i) + 0.5);
  const known = r.z !== undefined && r.z !== null;
  d.y = known ? zY(r.z!) : f0 + 2 + Math.floor(hash(2.9 * i + 1) * (f1 - f0 - 3));
  d.wy = known ? rowOf(r.z!) : d.y;
  return d;
}

/** Half the seat of the bench. */
const ON_BENCH = 9;
const SEAT = 7;
let taken = false;

/** The bench has room for one; where there is none, nobody sits on air. */
function benchSeat({ x }: ResidentFigure, view: View): XY | null {
  const seat = taken || atBench ? null : benchAt(view);
  if (!seat || Math.abs(x - seat[0]) > ON_BENCH) return null;
  taken = true;
  return seat;
}

function drawFigure(x: Ctx, d: ResidentFigure, t: number): void {
  const { scene } = frame;
  // The bench of the tall station is not in the strip.
  frame.scene = 'wide';
  try {
    zWrap(x, d.x, d.y, d.z, drawPassenger, d, t);
  } finally {
    frame.scene = scene;
  }
}

/** Helpers at a building site who handle what lies there. */
const WORKS = new Set(['carry', 'hold']);

/** Walks to his seat, or to where there is room for him; true once he sits at a table for tea, which draws him. */
function place(d: ResidentFigure, r: ResidentView, view: View, t: number): boolean {
  const sits = d.anim === 'sit';
  const tea = sits ? teaSeat(r.id, d.x, t) : null;
  const seat = tea?.place ?? (sits ? benchSeat(d, view) : null);
  if (!seat && sits) d.anim = 'idle';
  const [key, depth] = [personKey('resident', r), `row of ${r.id}`];
  const works = WORKS.has(S16.hset.get(r.id)?.act ?? '');
  if (seat || works) d.x = stepTo(key, d.x, seat ? seat[0] - d.x : 0, t);
  else d.x = makeRoom(key, d.x, t, d.anim);
  const row = d.y;
  d.y = stepTo(depth, row, seat ? seat[1] - row : 0, t);
  const way = stepsTo(key) || (stepsTo(depth) && d.dir);
  d.seat = undefined;
  d.dir = facesHim(key, d.x, d.anim) || d.dir;
  if (way) Object.assign(d, { anim: 'walk', dir: way });
  else if (tea) tea.bench.gs[tea.seat] = d;
  else if (seat) d.seat = SEAT;
  // Before a thing on his row, and before the bench on which he sits.
  d.wy += d.y - row + (d.seat ? 1.5 : 0.5);
  d.z = clamp(yZ(d.y), 0, 1);
  return !way && !!tea;
}

/** Gives each a place; whoever draws the people of the platform draws them too, so that nothing farther away covers them. */
export function placeResidents(view: View, t: number): void {
  RESIDENTS.length = 0;
  taken = false;
  stationOf(view).residents.forEach((r, i) => {
    const d = figureOf(r, i);
    if (!place(d, r, view, t)) RESIDENTS.push(d);
  });
}

export function drawResident(x: Ctx, view: View, d: ResidentFigure, t: number): void {
  if (!d.seen) return;
  x.globalAlpha = d.seen;
  drawFigure(x, d, t);
  x.globalAlpha = 1;
  const helper = S16.hset.get(d.id);
  const held = stationOf(view).residents.find(({ id }) => id === d.id)?.hold ?? helper?.hold;
  if (held) s16Held(x, held, d.x, d.y, d.dir);
  if (helper?.act === 'cheer') s16Clap(x, d.x, d.y, t, d.id);
  hitAdd('resident', d.id, d.x - 9, d.y - 29, 18, 30);
}
