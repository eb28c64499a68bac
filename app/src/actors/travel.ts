// How far each figure has walked, and which frame of a cycle that makes: a planted foot keeps its place on the ground.
import { depthOf, magnified } from './blit';
import type { ActorState } from './state';
import { round } from './tones';

interface Way {
  x: number;
  y: number;
  t: number;
  /** Frame pixels walked. */
  d: number;
  /** When it last moved. */
  mv: number;
  /** Where it was last drawn, and how many pixels its drawings have moved since. */
  col: number;
  row: number;
  n: number;
}

/** Longer gaps between two drawings are not measured. */
const LONGEST_GAP = 0.6;
/** A step this long in one drawing is a jump from place to place. */
const JUMP = 14;
const STOPPED_AFTER = 0.25;

type Walkers = Map<string, Way>;
/** People and animals may share ids, so each kind remembers its own ways. */
export const peopleWays: Walkers = new Map();
export const animalWays: Walkers = new Map();

/** Forgets the way of one figure, or of all. */
export function resetTravel(id?: string | number | null): void {
  for (const ways of [peopleWays, animalWays]) {
    if (id == null) ways.clear();
    else ways.delete(String(id));
  }
}

/** Measures the way since the last drawing. Null when the figure isn't seen walking: its cycle then runs on time. */
function measure(st: ActorState, x: number, y: number, ways: Walkers): Way | null {
  if (st.id == null) return null;
  const t = st.t ?? 0;
  const id = String(st.id);
  const way = ways.get(id);
  const [col, row] = [round(x), round(y)];
  if (!way) {
    ways.set(id, { x, y, t, d: 0, mv: -9, col, row, n: 0 });
    return null;
  }
  const dt = t - way.t;
  const pixel = magnified(st) * (1 - 0.2 * depthOf(st));
  const dx = (x - way.x) / pixel;
  const dy = (y - way.y) / pixel;
  const drawn = (Math.abs(col - way.col) + 1.5 * Math.abs(row - way.row)) / pixel;
  way.t = t;
  way.x = x;
  way.y = y;
  way.col = col;
  way.row = row;
  if (dt < 0 || dt > LONGEST_GAP) return null;
  // A step in depth counts one and a half times.
  const step = Math.sqrt(dx * dx + 2.25 * dy * dy);
  if (step > 0.01 && step < JUMP) {
    way.d += step;
    way.n += drawn;
    way.mv = t;
  }
  return st.moving !== false && t - way.mv < STOPPED_AFTER ? way : null;
}

/** The distance walked in frame pixels, or null when the cycle must run on time. */
const travel = (st: ActorState, x: number, y: number, ways: Walkers): number | null =>
  st.dist != null ? Number(st.dist) : (measure(st, x, y, ways)?.d ?? null);

/** A whole frame number in 0 … n − 1; a negative one counts back from the end. */
export const wrap = (f: number, n: number) => (((Math.trunc(f) || 0) % n) + n) % n;

export const timeFrame = (st: ActorState, n: number, fps: number, seed: number) =>
  st.f != null ? wrap(Number(st.f), n) : wrap(Math.floor((st.t ?? 0) * fps + seed * n), n);

/** The frame of a walk-like cycle in which one frame moves the foot by v frame pixels. */
export function cycleFrame(
  st: ActorState,
  x: number,
  y: number,
  n: number,
  v: number,
  fps: number,
  seed: number,
  ways: Walkers,
): number {
  if (st.f != null || !(v > 0)) return timeFrame(st, n, fps, seed);
  const walked = travel(st, x, y, ways);
  return walked == null ? timeFrame(st, n, fps, seed) : wrap(Math.floor(walked / v), n);
}

/**
 * As `cycleFrame`, but in parts of a frame, one for every pixel that the drawing moves: so the planted foot stays on its
 * pixel also where a frame is longer than one.
 */
export function strideFrame(
  st: ActorState,
  x: number,
  y: number,
  n: number,
  v: number,
  fps: number,
  seed: number,
  ways: Walkers,
): number {
  if (st.f != null) return timeFrame(st, n, fps, seed);
  const pixels = st.dist != null ? Number(st.dist) : measure(st, x, y, ways)?.n;
  return pixels == null ? timeFrame(st, n, fps, seed) : wrap(Math.floor(pixels + 1e-6), n * v) / v;
}
