// How the night's yokai spend their visit, from its outcome and its hour alone: turned away by the barrier, quiet guests, or up to mischief.
import { clamp, hash, round } from '../../../art/kit';
import { onNewGame } from '../../../core/new-game';
import type { NightVisit, View } from '../../../core/records/view';
import { burstAt } from '../../fx/bursts';
import { stepTo } from '../../shared/figures/aside';
import { shownColumn } from '../../shared/figures/columns';
import { placeRobot } from '../../shared/figures/robot-place';
import { keepsRoom } from '../../shared/figures/room';
import { celebrates, holidayColumn } from '../../shared/moments/holidays/tall-column';
import { inWide, W } from '../../surface';
import { v8WardsOf } from '../wards/place';
import { keyOf, V8N, type VisitGeometry } from '../wards/record';
import { v8Geo } from './geometry';

const { abs, cos, floor, max, min, PI, sin } = Math;

export const BUCKET = 0;
const LANTERN = 1;
export const DOOR = 2;

interface NightVisitor {
  id: string;
  i: number;
  X: number;
  Y: number;
  dir: number;
  st: 'come' | 'garden';
  al: number;
  v: '' | 'blink' | 'joy';
  f: number | undefined;
  lift: number;
  /** What it has reached for its mischief. */
  done: number | null;
}
/** Those who are there now, the far ones first. */
export const VIS: NightVisitor[] = [];
const pool: NightVisitor[] = [];

/** The night's yokai are at the station. */
export const v8Visiting = ({ nightAuto }: View): boolean =>
  nightAuto?.mode === 'station' || nightAuto?.mode === 'barrier';

/** One visitor's way: which side it comes from, where it stops, how far it is. */
interface Way {
  geo: VisitGeometry;
  side: number;
  edge: number;
  wall: number;
  p: number;
  t: number;
  /** Its number among those who come from there. */
  seat: number;
  /** The column on which the robot stands, or null. */
  him: number | null;
}
const way: Way = { geo: {} as VisitGeometry, side: 1, edge: 0, wall: 0, p: 0, t: 0, seat: 0, him: null };

function repelled(who: NightVisitor): void {
  const { geo, side, edge, wall, p } = way;
  if (p < 0.42) {
    const a = p / 0.42;
    who.X = edge + (wall - edge) * (1 - (1 - a) ** 1.6);
    who.al = min(1, 4 * a);
  } else if (p < 0.56) {
    const b = (p - 0.42) / 0.14;
    who.X = wall + side * round(4 * sin(PI * b) + 2 * b);
    who.v = b < 0.5 ? 'blink' : '';
    who.f = 0;
    if (b < 0.9) V8N.rip.push([side < 0 ? geo.d0 : geo.d1, who.Y - 8, b]);
  } else {
    const c = (p - 0.56) / 0.44;
    who.dir = side;
    who.X = wall + 2 * side + (edge - wall) * 0.9 * c * c + 10 * c * side;
    who.st = c < 0.15 ? 'come' : 'garden';
    who.v = 'joy';
    who.al = c > 0.75 ? (1 - c) / 0.25 : 1;
  }
}

/** Guests on one side sit beside each other: in the strip further and further out, in the full window there is only room inwards. */
const SEAT = 22;

/** How far they jump about while they are up to something, and from there to him. They begin and end where they came to. */
const JUMPS = 12;
const swing = (share: number): number => min(1, 6 * min(share, 1 - share));
const FROM_HIM = 22;

/** What they play with may be at his feet: then they do so beside him. */
function besideHim(i: number, x: number): number {
  const { him, t } = way;
  const from = him === null ? Number.POSITIVE_INFINITY : x - him;
  const room = JUMPS + FROM_HIM;
  return stepTo(`visitor ${i}`, x, abs(from) < room ? (from < 0 ? -room : room) - from : 0, t);
}

function mischief(who: NightVisitor): void {
  const { geo, side, edge, p, t } = way;
  const { i } = who;
  const target = i % 3;
  const tx = [geo.bucket, geo.lampX, geo.door][target];
  // The second one at a thing stands further off.
  const near = besideHim(i, tx - (10 + (i > 2 ? SEAT : 0)) * side);
  if (p < 0.3) {
    const e = p / 0.3;
    who.X = edge + (near - edge) * e;
    who.f = floor(16 * t + i) % 8;
    who.al = min(1, 4 * e);
    return;
  }
  who.v = 'joy';
  if (p < 0.76) {
    const m = (p - 0.3) / 0.46;
    who.X = near + JUMPS * swing(m) * sin(9 * m + i);
    who.dir = cos(9 * m + i) >= 0 ? 1 : -1;
    who.Y += round(2 * swing(m) * sin(7 * m + 2 * i));
    who.lift = abs(sin(18 * m)) > 0.8 ? 2 : 0;
    who.f = floor(14 * t + i) % 8;
    if (m > 0.45) who.done = target;
    return;
  }
  const r = (p - 0.76) / 0.24;
  who.dir = side;
  who.X = near + (edge - tx) * r * r;
  who.f = floor(18 * t + i) % 8;
  who.al = r > 0.7 ? (1 - r) / 0.3 : 1;
  who.done = target;
}

function calm(who: NightVisitor): void {
  const { side, edge, wall, p, t, seat } = way;
  const stop = wall + side * (14 + SEAT * (inWide ? 1 : -1) * seat);
  if (inWide && p < 0.7) keepsRoom(stop);
  if (p < 0.35) {
    const q = p / 0.35;
    who.X = edge + (stop - edge) * q;
    who.al = min(1, 4 * q);
  } else if (p < 0.7) {
    who.X = stop;
    who.f = floor(2 * t + who.i) % 2;
    who.v = (t + who.i) % 4 < 0.15 ? 'blink' : '';
  } else {
    const q = (p - 0.7) / 0.3;
    who.dir = side;
    who.X = stop + (edge - stop) * q;
    who.al = q > 0.7 ? (1 - q) / 0.3 : 1;
    who.st = 'garden';
    who.v = 'joy';
  }
}

const OUTCOMES: Readonly<Record<string, (who: NightVisitor) => void>> = { repelled, mischief, calm };
const outcomeOf = ({ outcome, mode }: NightVisit): string =>
  outcome && Object.hasOwn(OUTCOMES, outcome) ? outcome : mode === 'barrier' ? 'repelled' : 'calm';

/** Some kinds shake the ground or breathe frost wherever they stop. */
export function v8YkFx(id: string, X: number, Y: number): void {
  if (id === 'oni') burstAt('taiko', X, Y);
  else if (id === 'nurikabe') burstAt('stomp', X, Y);
  else if (id === 'yuki_onna') burstAt('frost', X, Y - 12);
}

/** Each visitor's burst fires once in a night; a visit that begins anew is another night's. */
const fired = { u: 0, who: new Set<number>() };
onNewGame(() => fired.who.clear());

function burst(who: NightVisitor, outcome: string): void {
  const { geo, side, p } = way;
  const now = outcome === 'repelled' ? p >= 0.44 && p < 0.56 : outcome === 'mischief' && who.done !== null;
  if (!now || fired.who.has(who.i)) return;
  fired.who.add(who.i);
  if (outcome === 'repelled') burstAt('barrier', side < 0 ? geo.d0 : geo.d1, who.Y - 10);
  v8YkFx(who.id, who.X, who.Y);
}

function insert(who: NightVisitor): void {
  let at = VIS.length;
  VIS.push(who);
  for (; at > 0 && VIS[at - 1].Y > who.Y; at--) VIS[at] = VIS[at - 1];
  VIS[at] = who;
}

function visitor(id: string, i: number): NightVisitor {
  pool[i] ??= { id, i, X: 0, Y: 0, dir: 1, st: 'come', al: 1, v: '', f: undefined, lift: 0, done: null };
  const { geo, side } = way;
  const Y = round(geo.g0 + 1 + hash(3.7 * i + 1) * (geo.g1 - geo.g0 - 1));
  return Object.assign(pool[i], { id, Y, dir: -side, st: 'come', al: 1, v: '', f: undefined, lift: 0, done: null });
}

/** Before the full window's line a holiday's things take up the ground on one side: there no guest sits down. */
const fullSide = (view: View): number => (celebrates(view) ? Math.sign(holidayColumn(view) - W / 2) : 0);

function standsAt(view: View, wide: boolean): number | null {
  const { robot } = view;
  if (!robot || robot.anim.startsWith('walk')) return null;
  return wide ? placeRobot(view, robot).x : shownColumn(robot);
}

/** Finds who is where at this moment, and answers the ground on which they move. */
export function v8VisitPlan(view: View, t: number, wide: boolean): VisitGeometry {
  const visit = view.nightAuto!;
  const geo = v8Geo(view, wide);
  const u = clamp(visit.t, 0, 1);
  const n = visit.yokai.length;
  geo.oc = outcomeOf(visit);
  geo.bar = v8WardsOf(view)?.barrier ?? 0;
  if (geo.oc === 'repelled') geo.bar = max(0.6, geo.bar);
  VIS.length = V8N.rip.length = 0;
  if (u < fired.u - 0.02) fired.who.clear();
  fired.u = u;
  way.geo = geo;
  way.t = t;
  way.him = standsAt(view, wide);
  const full = wide || geo.oc !== 'calm' ? 0 : fullSide(view);
  for (let i = 0; i < n; i++) {
    way.side = -full || (i % 2 ? 1 : -1);
    way.seat = full ? i : i >> 1;
    way.edge = way.side < 0 ? geo.e0 : geo.e1;
    way.wall = way.side < 0 ? geo.d0 + 4 : geo.d1 - 4;
    way.p = (u - (n > 1 ? (0.3 * i) / (n - 1) : 0)) / 0.66;
    if (!(way.p > 0 && way.p < 1)) continue;
    const who = visitor(visit.yokai[i], i);
    OUTCOMES[geo.oc](who);
    if (who.done === LANTERN && geo.lamp >= 0) V8N.out.add(keyOf(V8N.wards[geo.lamp]));
    burst(who, geo.oc);
    insert(who);
  }
  return geo;
}
