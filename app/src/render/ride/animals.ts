// Animals along the line in the strip. The game lists them as for the full window; here each is anchored in the land where it is first
// seen, so that it stays behind as the train passes. Some walk on by themselves, crows leave their wire before the train.
import { clamp, hash, round } from '../../art/kit';
import { underGeo } from '../../art/land';
import type { Ctx } from '../../art/surface';
import type { AnimalView, View } from '../../core/records/view';
import { drawAnimalAt } from '../shared/figures/animals';
import { mapX } from '../shared/metrics';
import { ownLayout } from '../shared/trains/layout';
import { facesLeft } from '../shared/trains/whose';
import { H, W } from '../surface';
import { frame, RIDE } from '../traces';
import { LG } from './land/geometry';
import { type Free, within } from './line/events';
import { wireYAt } from './line/poles';

interface RideAnimal {
  key: string | number;
  id: string;
  /** Its place in the list as it came. By this it moves in a time of its own, whoever leaves before it. */
  place: number;
  /** Its share of the line's way: what flies far off passes slowly. */
  layer: number;
  /** Its place in the land. */
  wx: number;
  z: number;
  anim: string;
  dir: number;
  perch: string | null;
  /** What it has walked by itself. */
  dist: number;
  /** When it took off from the wire, and its row since; NaN while it sits. */
  up: number;
  upY: number;
  seen: number;
  /** When it rose from the ground; NaN before. */
  fy: number;
}

const FAR = 0.35;
/** Rows of grass between the land and the rails. */
const VERGE = 4;
/** Rows of ballast before the train. */
const BALLAST = 9;
const SPEEDS: Readonly<Record<string, number | undefined>> = { walk: 5, run: 16 };

let list: RideAnimal[] = [];
let trip = '';
let last = 0;

const columnOf = (a: RideAnimal) => a.wx - RIDE.wd * a.layer;

/** Where no animal shows: inside a mountain, on a cliff over the sea, and on a bridge's river. */
const hidden: { behind: Free; before: Free } = { behind: [], before: [] };
export function hideAnimals(behind: Free, before: Free): void {
  hidden.behind = behind;
  hidden.before = before;
}
export const tunHide = (x: number, behind: boolean): boolean => within(x, behind ? hidden.behind : hidden.before, 0);

function arrive(a: AnimalView, i: number, key: string | number, t: number, home: boolean): RideAnimal {
  const fresh = a.x === undefined || (home ? a.x < 20 : a.x > 160);
  // The wires hang at the line, and so does who sits on them.
  const layer = a.perch !== 'wire' && (a.id === 'kite' || a.anim === 'fly') ? FAR : 1;
  const start = fresh ? W + 10 + 40 * hash(1.9 * i + t) : home ? W - mapX(a.x) : mapX(a.x);
  const z = hash(3.7 * (typeof key === 'number' ? key : i + 1));
  const none = Number.NaN;
  const wx = start + RIDE.wd * layer;
  const way = { dist: 0, up: none, upY: 0, seen: t, fy: none };
  return { key, id: a.id, place: list.length, layer, wx, z, anim: 'idle', dir: 1, perch: null, ...way };
}

function follow(view: View, t: number, home: boolean): void {
  view.animals.forEach((a, i) => {
    if (!a.id) return;
    const key = a.key ?? a.id + i;
    let known = list.find((r) => r.key === key);
    if (!known) {
      known = arrive(a, i, key, t, home);
      list.push(known);
    }
    known.seen = t;
    if (!Number.isNaN(known.up)) return;
    known.anim = a.anim || known.anim;
    known.dir = (a.dir ?? 1) * (home ? -1 : 1);
    known.perch = a.perch;
  });
}

/**
 * Whoever has left the picture stays known as long as the game lists him, or he would arrive once more. Whom it has lost in the middle of the
 * picture, as one who has walked for long beside a waiting train, fades over the last of these seconds.
 */
const KNOWN = 3;
const lost = (a: RideAnimal, t: number) => t - a.seen > KNOWN;

function takeOff(a: RideAnimal, t: number, tail: number, nose: number, rail: number): void {
  const x = columnOf(a);
  const wire = wireYAt(x);
  if (wire !== null && !(x > tail - 8 && x < nose + 34)) return;
  a.up = t;
  a.upY = wire ?? rail - 40;
  a.dir = x > nose - 10 ? 1 : -1;
}

function move(a: RideAnimal, t: number, dt: number): void {
  const flies = !Number.isNaN(a.up);
  const speed = a.layer === 1 && !flies ? SPEEDS[a.anim] : undefined;
  if (speed) {
    a.wx += a.dir * speed * dt;
    a.dist += speed * dt;
  }
  if (flies) {
    a.upY -= (10 + 14 * (t - a.up)) * dt;
    a.wx += (26 * a.dir + 0.5 * RIDE.v) * dt;
  }
}

const shown = { id: '', anim: '', dir: 1, key: 0 as string | number, z: 0, dist: null as number | null, aloft: false };

function show(ctx: Ctx, a: RideAnimal, x: number, y: number, z: number, anim: string, t: number): void {
  shown.id = a.id;
  shown.anim = anim;
  shown.dir = a.dir;
  shown.aloft = anim === 'sit' || anim === 'fly';
  shown.key = a.key;
  shown.z = a.z;
  shown.dist = SPEEDS[anim] ? a.dist : null;
  ctx.globalAlpha = clamp(KNOWN - (t - a.seen), 0, 1);
  drawAnimalAt(ctx, shown, x, y, t, a.place, z);
  ctx.globalAlpha = 1;
}

/** On the wire, or far up in the air. */
function aloft(ctx: Ctx, a: RideAnimal, x: number, rail: number, t: number): void {
  if (!Number.isNaN(a.up)) show(ctx, a, x, round(a.upY), 0.6, 'fly', t);
  else if (a.perch === 'wire') {
    const wire = wireYAt(x);
    const y = wire === null ? rail - Math.min(48, rail - LG.hor + 6) + 3 : wire + 2;
    show(ctx, a, x, y, 0.6, 'sit', t);
  } else show(ctx, a, x, Math.max(8, round(0.5 * LG.hor + 4 * Math.sin(0.5 * t + a.place))), 1, 'fly', t);
}

const fromGround = (a: RideAnimal) => Number.isNaN(a.up) && a.perch !== 'wire' && a.layer === 1;

/** Rows a second that a bird rises from the ground, and the row above the picture from which on it is gone. */
const RISES = 22;
const GONE = -20;

function risen(a: RideAnimal, t: number): number {
  if (Number.isNaN(a.fy)) a.fy = t;
  return RISES * (t - a.fy);
}

function drawPass(ctx: Ctx, t: number, rail: number, back: boolean): void {
  // Before the train they stand in the bank's grass, not on its stones; a ditch runs along it.
  const bank = underGeo(Math.max(0, H - rail - BALLAST)).e;
  for (const a of list) {
    const x = round(columnOf(a));
    if (x < -30 || x > W + 30) continue;
    if (!fromGround(a)) {
      if (back) aloft(ctx, a, x, rail, t);
      continue;
    }
    const behind = a.z > 0.5;
    if (behind !== back || tunHide(x, behind)) continue;
    // Only the embankment goes by as fast as they do: farther back they would slide over the land, or stand in a wood's crowns.
    const ground = behind
      ? rail - 3 - (a.z - 0.5) * 2 * VERGE
      : Math.min(H - 2, rail + BALLAST + bank - 1 + (0.5 - a.z) * 2);
    const y = round(a.anim === 'fly' ? ground - risen(a, t) : ground);
    if (y >= GONE) show(ctx, a, x, y, a.z, a.anim, t);
  }
}

/** The back pass, once a frame and first, moves them and draws those behind the line and in the air; the front pass draws the others. */
export function rideAnimals(ctx: Ctx, view: View, t: number, rail: number, pass: 'back' | 'front'): void {
  // A photo must not touch the live ones.
  if (frame.stateless > 0) return;
  const { ride, trainState } = view;
  const key = ride ? `${ride.from}>${ride.to}` : '';
  if (key !== trip) {
    trip = key;
    list = [];
  }
  if (pass === 'back') {
    const dt = clamp(t - last, 0, 0.1);
    last = t;
    follow(view, t, facesLeft(view));
    list = list.some((a) => lost(a, t)) ? list.filter((a) => !lost(a, t)) : list;
    const { len } = ownLayout(trainState);
    const tail = round(W / 2 - len / 2);
    for (const a of list) {
      if (a.perch === 'wire' && Number.isNaN(a.up)) takeOff(a, t, tail, tail + len, rail);
      move(a, t, dt);
    }
  }
  drawPass(ctx, t, rail, pass === 'back');
}
