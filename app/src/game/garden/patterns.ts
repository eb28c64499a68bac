// Reads the raked lines of the rock garden: each is a wave, a circle, a straight line or none of these, and together they make the
// day's pattern.
import type { GardenPattern, Point } from '../../core/records/state';

const distance = (a: Point, b: Point) => Math.hypot(b.x - a.x, b.y - a.y);

/** Thins a line out: points at least `step` apart, and its last one. */
export function resample(points: readonly Point[], step: number): Point[] {
  if (!points.length) return [];
  const kept = [points[0]];
  for (const p of points) if (distance(kept[kept.length - 1], p) >= step) kept.push(p);
  const last = points[points.length - 1];
  if (kept[kept.length - 1] !== last) kept.push(last);
  return kept;
}

const lengthOf = (points: Point[]) => {
  let sum = 0;
  for (let i = 1; i < points.length; i++) sum += distance(points[i - 1], points[i]);
  return sum;
};

interface Turning {
  /** Left and right against each other. */
  net: number;
  total: number;
  largest: number;
}

function turning(points: Point[]): Turning {
  const turns: Turning = { net: 0, total: 0, largest: 0 };
  const heading = (i: number) => Math.atan2(points[i + 1].y - points[i].y, points[i + 1].x - points[i].x);
  for (let i = 0; i + 2 < points.length; i++) {
    const d = heading(i + 1) - heading(i);
    const turn = Math.atan2(Math.sin(d), Math.cos(d));
    turns.net += turn;
    turns.total += Math.abs(turn);
    turns.largest = Math.max(turns.largest, Math.abs(turn));
  }
  return turns;
}

/** A point this near to the straight way is on neither side of it. */
const ON_THE_WAY = 2.5;

/** How far a line strays from the straight way between its ends, and how often it crosses it. */
function straying(points: Point[], chord: number): { far: number; crossings: number } {
  let far = 0;
  let crossings = 0;
  if (chord <= 1) return { far, crossings };
  const a = points[0];
  const z = points[points.length - 1];
  let side = 0;
  for (const p of points) {
    const off = ((z.x - a.x) * (p.y - a.y) - (z.y - a.y) * (p.x - a.x)) / chord;
    far = Math.max(far, Math.abs(off));
    if (Math.abs(off) <= ON_THE_WAY) continue;
    if (side && Math.sign(off) !== side) crossings++;
    side = Math.sign(off);
  }
  return { far, crossings };
}

export function classifyLine(raw: Point[]): GardenPattern {
  if (raw.length < 3) return 'chaos';
  const points = resample(raw, 4);
  const length = lengthOf(points);
  if (points.length < 4 || length < 18) return 'chaos';
  const chord = distance(points[0], points[points.length - 1]);
  const straight = chord / length;
  const { net, total, largest } = turning(resample(raw, 8));

  const round = Math.abs(net);
  const closed = chord < 0.3 * length && length > 40 && round > 2.5;
  if (total < 1.6 * round + 0.5 && (round > 4 || closed)) return 'circles';

  const { far, crossings } = straying(points, chord);
  const swings = (crossings >= 2 && far >= 3.5) || (crossings >= 1 && far >= 6);
  if (swings && straight > 0.45 && largest < 1.3) return 'waves';
  return (straight > 0.85 && far < 6) || straight > 0.93 ? 'lines' : 'chaos';
}

/** The kind of most lines, if at least half of them are of it. */
export function classify(lines: Point[][]): GardenPattern {
  const counts = new Map<GardenPattern, number>();
  for (const line of lines) {
    const kind = classifyLine(line);
    counts.set(kind, (counts.get(kind) ?? 0) + 1);
  }
  let best: GardenPattern = 'chaos';
  let most = 0;
  for (const [kind, n] of counts) {
    if (n <= most) continue;
    best = kind;
    most = n;
  }
  return most >= Math.ceil(lines.length / 2) ? best : 'chaos';
}
