// How the night's yokai spend their visit, from its outcome and its hour alone: turned away by the barrier, quiet guests, or up to mischief.
import { clamp, hash, round } from '../../../art/kit';
import { CONFIG } from '../../../core/config';
import { onNewGame } from '../../../core/new-game';
import type { NightVisit, View } from '../../../core/records/view';
import { sideOf, stayOf } from '../../../data/night-visit';
import { burstAt } from '../../fx/bursts';
import { feetRow } from '../../shared/figures/footing';
import { visitColumn } from '../../shared/figures/robot-place';
import { keepsRoom } from '../../shared/figures/room';
import { inWide } from '../../surface';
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

/** One visitor's way: which side it comes from, and how far it has come. */
interface Way {
  geo: VisitGeometry;
  side: number;
  /** Where the robot receives them, and the rows on which they walk: in the full window right before him. */
  him: number;
  far: number;
  near: number;
  /** Of its way here, of its stay and of its way home: below 0 before it, above 1 after it. */
  comes: number;
  stays: number;
  goes: number;
  t: number;
  /** Columns of the scene. */
  lanterns: readonly number[];
}
const way: Way = {
  ...{ geo: {} as VisitGeometry, side: 1, him: 0, far: 0, near: 0 },
  ...{ comes: 0, stays: 0, goes: 0, t: 0, lanterns: [] },
};

/** They fade in and out over so great a part of their way: its inverse. */
const FADES = 5;
/** From the robot to the first on his side, and from that one to the next. */
const SEAT = { strip: 32, tall: 25 };
/** The rows that they take in the full window. */
const DEEP = 4;
/** Half of one. */
const HALF = 13;
/** They come out of the dark so far from him, or from so far outside the picture. */
const DARK = 300;
const OUTSIDE = 16;
/** Who plays further away is not seen together with him. */
const TOGETHER = 170;
/** From a lantern to who stops beside it: it would shine through him. */
const BESIDE_LANTERN = 16;

function besideLanterns(far: number): number {
  const { geo, him, side, lanterns } = way;
  let at = far;
  for (const x of lanterns) {
    const lantern = side * (geo.mapX(x) - him);
    if (abs(lantern - at) < BESIDE_LANTERN) at = lantern + BESIDE_LANTERN;
  }
  return at;
}

const NOTHING: readonly number[] = [];

/** Columns from him to where number `place` on one side stops, at its thing if there is one: behind those who came before. */
function farFromHim(place: number, things = NOTHING): number {
  const { him, side } = way;
  const apart = inWide ? SEAT.strip : SEAT.tall;
  let far = 0;
  for (let k = 0; k <= place; k++) {
    far = max(far + apart, k < things.length ? side * (columnOf(things[k]) - him) : 0);
    if (inWide) far = besideLanterns(far);
  }
  return far;
}

/** Comes out of the dark or from the picture's edge to its stop, and goes back there. True while it stays. */
function staysAt(who: NightVisitor, far: number): boolean {
  const { geo, him, side, comes, stays, goes } = way;
  const stop = clamp(him + side * far, geo.e0 + OUTSIDE + HALF, geo.e1 - OUTSIDE - HALF);
  const edge = clamp(him + side * DARK, geo.e0, geo.e1);
  if (inWide && goes <= 0) keepsRoom(stop);
  who.X = comes < 1 ? edge + (stop - edge) * comes : stop + (edge - stop) * max(0, goes);
  return comes >= 1 && stays < 1;
}

/** Light spreads between him and whoever is turned away. */
function repelled(who: NightVisitor): void {
  const { side, stays, goes } = way;
  if (goes > 0) who.v = 'joy';
  if (!staysAt(who, farFromHim(0))) return;
  V8N.rip.push([who.X - side * HALF, who.Y - 8, stays]);
  who.X += side * round(4 * sin(PI * stays));
  who.v = stays < 0.5 ? 'blink' : '';
  who.f = 0;
}

const columnOf = (what: number): number => [way.geo.bucket, way.geo.lampX, way.geo.door][what];
/** What there is to play with on its side of the robot, the nearest first. */
function thingsThere({ him, side }: Way): number[] {
  const far = (what: number) => side * (columnOf(what) - him);
  return [BUCKET, LANTERN, DOOR]
    .filter((what) => far(what) > 0 && far(what) < TOGETHER)
    .sort((a, b) => far(a) - far(b));
}

function mischief(who: NightVisitor): void {
  const { stays, t } = way;
  const { i } = who;
  const things = thingsThere(way);
  who.f = floor(16 * t + i) % 8;
  if (stays > 0.45) who.done = things[i >> 1] ?? null;
  if (stays > 0) who.v = 'joy';
  if (!staysAt(who, farFromHim(i >> 1, things))) return;
  who.X += 5 * sin(9 * stays + i);
  who.dir = cos(9 * stays + i) >= 0 ? 1 : -1;
  who.Y += round(2 * sin(7 * stays + 2 * i));
  who.lift = abs(sin(18 * stays)) > 0.8 ? 2 : 0;
}

function calm(who: NightVisitor): void {
  const { goes, t } = way;
  if (goes > 0) who.v = 'joy';
  if (!staysAt(who, farFromHim(who.i >> 1))) return;
  who.st = 'garden';
  who.f = floor(2 * t + who.i) % 2;
  who.v = (t + who.i) % 4 < 0.15 ? 'blink' : '';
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
  const { side, comes, stays } = way;
  const touches = outcome === 'repelled' && comes >= 1 && stays < 1;
  const now = touches || (outcome === 'mischief' && who.done !== null);
  if (!now || fired.who.has(who.i)) return;
  fired.who.add(who.i);
  if (outcome === 'repelled') burstAt('barrier', who.X - side * HALF, who.Y - 10);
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
  const { far, near, side } = way;
  const Y = round(far + hash(3.7 * i + 1) * (near - far));
  return Object.assign(pool[i], { id, Y, dir: -side, st: 'come', al: 1, v: '', f: undefined, lift: 0, done: null });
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
  way.him = wide ? visitColumn(view) : CONFIG.LAYOUT.nightX;
  way.far = wide || !view.robot ? geo.g0 + 1 : feetRow(view.robot) + 1;
  way.near = wide || !view.robot ? geo.g1 : way.far + DEEP;
  way.lanterns = view.n20?.xs ?? NOTHING;
  for (let i = 0; i < n; i++) {
    const { from, there, leaves, until } = stayOf(geo.oc, i, n);
    if (!(u > from && u < until)) continue;
    way.side = sideOf(i);
    way.comes = (u - from) / (there - from);
    way.stays = (u - there) / (leaves - there);
    way.goes = (u - leaves) / (until - leaves);
    const who = visitor(visit.yokai[i], i);
    if (way.goes > 0) who.dir = way.side;
    who.al = clamp(min(FADES * way.comes, FADES * (1 - way.goes)), 0, 1);
    OUTCOMES[geo.oc](who);
    if (who.done === LANTERN && geo.lamp >= 0) V8N.out.add(keyOf(V8N.wards[geo.lamp]));
    burst(who, geo.oc);
    insert(who);
  }
  return geo;
}
