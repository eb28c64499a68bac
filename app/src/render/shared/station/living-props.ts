// The station's small inhabitants and things: birds that peck and fly off before the robot, a cat and a dog with days of their own,
// washing in the wind, and what merely stands there. Both layouts draw them here; chores at which the robot works are elsewhere.
import { hash, round } from '../../../art/kit';
import { R } from '../../../art/pixels';
import { PROP_IDS, prop } from '../../../art/station/props';
import type { Ctx, Surface } from '../../../art/surface';
import { rnd } from '../../../core/chance';
import type { PropView } from '../../../core/records/view';
import { PROPS } from '../../../data/props';
import { burstAt } from '../../fx/bursts';
import { seenAtEdge } from '../../page/box';
import { inWide, W } from '../../surface';
import { frame, type Rect, WSTB } from '../../traces';
import { comesIn } from '../coming';
import { stepsTo, stepTo } from '../figures/aside';
import { onTrain } from '../figures/footing';
import { acAnimal, type Box, robNear } from '../figures/people';
import { AT_HAND, MOVES } from '../figures/room';
import { hitAdd } from '../metrics';
import { birdSeen, hasProp, SLAY, teaColumn } from './layout';
import { propX, propY } from './site-things';
import { WSL } from './still-layers';

const GROUNDED = 0;
const LEAVING = 1;
const AWAY = 2;
const RETURNING = 3;
const TAKE_OFF = 2.2;
const LANDING = 1.6;

/** A prop's own life; its time passes only while it is drawn. */
interface PropState {
  mode: number;
  /** Seconds in this mode. */
  t: number;
  k: number;
  /** The game's column where birds are. */
  x: number;
  /** Seconds of the dog's own day. */
  day: number;
  /** Under these its animals keep their motion: one, or one for each bird. */
  rigs: string[];
}
const states = new Map<string, PropState[]>();

function stateOf(id: string, i: number): PropState {
  let list = states.get(id);
  if (!list) {
    list = [];
    states.set(id, list);
  }
  list[i] ??= {
    mode: GROUNDED,
    t: 0,
    k: hash(3.7 * i + id.length),
    x: Number.NaN,
    day: 0,
    rigs: [0, 1, 2].map((b) => `prop|${id}${i}${id === 'crows' || id === 'sparrows' ? `|${b}` : ''}`),
  };
  return list[i];
}

const REACH = 22;
/** From so far away a pet comes to the hand that strokes or feeds it. */
const COMES = 40;
/** How far it steps away from him, or towards him. */
function stepFrom(rx: number, hx: number, id: string): number {
  const { robot } = frame.view ?? {};
  const far = Math.abs(rx - hx);
  const atHand = robot?.target?.id === id && !robot.anim.startsWith('walk') && far < COMES;
  // Brown on brown they would be one body with him.
  const wanted = atHand ? AT_HAND : Math.max(REACH, far);
  return (hx < rx ? -1 : 1) * (wanted - far);
}
/** On the strip's platform the cat rests so far from the middle of the dog, and of the tea table with its guests. */
const BESIDE = { dog: 18, tea_table: 28 };
function besideOthers(hx: number): number {
  const station = inWide ? (frame.view?.station ?? null) : null;
  const step = (id: keyof typeof BESIDE, at: number) => {
    const from = hx - at;
    const near = hasProp(station, id) && Math.abs(from) < BESIDE[id];
    return near ? (from < 0 ? -BESIDE[id] : BESIDE[id]) - from : 0;
  };
  return station ? step('dog', propX('dog', PROPS.dog.x)) || step('tea_table', teaColumn()) : 0;
}
const SHADE = '#1a1428';

const pose = {
  anim: 'idle',
  t: 0,
  dir: 1,
  id: '',
  variant: 0,
  shadow: true,
  react: 0,
  alpha: 1,
};

/** Through the animals' own rigs; null when these can't draw it. */
function rigged(x: Ctx, X: number, Y: number, id: string, rig: string, anim: string, t: number, dir: number): Box {
  pose.anim = anim;
  pose.t = t;
  pose.dir = dir;
  pose.id = rig;
  return acAnimal(x, X, Y, id, pose);
}

function mirrored(x: Ctx, sprite: Surface, left: number, top: number): void {
  x.save();
  x.translate(left + sprite.width, top);
  x.scale(-1, 1);
  x.drawImage(sprite, 0, 0);
  x.restore();
}

function groundShadow(x: Ctx, left: number, Y: number, w: number, alpha: number): void {
  const { globalAlpha } = x;
  x.globalAlpha = alpha * globalAlpha;
  R(x, left, Y, w, 1, SHADE);
  x.globalAlpha = globalAlpha;
}

export function still(x: Ctx, sprite: Surface, X: number, Y: number, dir: number, shadow: boolean): void {
  const left = X - (sprite.width >> 1);
  const top = Y - sprite.height + 1;
  if (shadow) groundShadow(x, left, Y + 1, sprite.width, 0.25);
  if (dir < 0) mirrored(x, sprite, left, top);
  else x.drawImage(sprite, left, top);
}

const SEED_FOR = new Set<unknown>(['sparrows', 'bird_feeder']);
/** He comes with seed for them: no sparrow fears him then, and those in the air come down. */
function bringsSeed(): boolean {
  const { robot } = frame.view ?? {};
  return robot?.holding === 'feed' && SEED_FOR.has(robot.target?.id);
}

function fearRobot(s: PropState, close: boolean, fed: boolean): void {
  const { mode, t, k } = s;
  const near = close && !fed;
  if (mode === GROUNDED && near && t > 0.6) s.mode = LEAVING;
  else if (mode === LEAVING && t > TAKE_OFF) s.mode = AWAY;
  else if (mode === AWAY && (fed || t > 6 + 6 * k) && !near) s.mode = RETURNING;
  else if (mode === RETURNING && t > LANDING) s.mode = GROUNDED;
  if (s.mode !== mode) s.t = 0;
}

const bird = { x: 0, y: 0, dir: 1, anim: 'idle', frame: 0, lift: 0 };

/** Each bird lives by its own clock, so that no two peck together. */
const clockOf = (b: number, i: number, t: number) => t + 13 * hash(1.7 * b + i) + 4.7 * b;

/** What a bird does on the ground. */
function pecking(b: number, i: number, t: number, room: number): void {
  const ph = hash(1.7 * b + i);
  const clock = clockOf(b, i, t);
  const c = (0.09 * clock + ph) % 1;
  bird.frame = (t * (1.5 + ph) + 3 * ph) % 2.4 < 0.35 ? 1 : 0;
  bird.dir = (0.2 * t + 7 * ph) % 4 < 2 ? 1 : -1;
  if (b % 2) bird.anim = c < 0.3 ? 'groom' : c < 0.55 ? 'look' : c < 0.75 ? 'idle' : 'eat';
  else bird.anim = c < 0.45 ? 'eat' : c < 0.65 ? 'idle' : c < 0.85 ? 'look' : 'walk';
  if (bird.anim === 'walk') bird.x += 2 * Math.sin(0.7 * clock);

  const period = 9 + 7 * ph;
  const turns = (t + 37 * ph + 3.1 * b) / period;
  const n = Math.floor(turns);
  const spot = (m: number) => round(room * (hash(1.31 * m + 7.3 * b + i) - 0.5));
  const u = ((turns - n) * period) / 0.9;
  const [from, to] = [spot(n - 1), spot(n)];
  if (u >= 1) {
    bird.x += to;
    bird.lift = (0.4 * t + 5 * ph) % 6 < 0.4 ? 1 : 0;
    return;
  }
  bird.x += from + (to - from) * u;
  bird.lift = round(Math.sin(Math.PI * u) * (5 + 4 * ph));
  bird.anim = 'fly';
  bird.frame = 2 + (Math.floor(12 * t) % 2);
  if (to !== from) bird.dir = to > from ? 1 : -1;
}

function flying(s: PropState, b: number, t: number): void {
  const u = s.mode === LEAVING ? Math.min(1, s.t / TAKE_OFF) : 1 - Math.min(1, s.t / LANDING);
  const out = b % 2 ? 1 : -1;
  bird.x += out * (60 * u * u + 30 * u);
  // Past the top of the picture, where it isn't seen to vanish.
  bird.lift = u * (bird.y + 1 + 3 * b);
  // Whoever comes back flies the same way in, head first.
  bird.dir = s.mode === LEAVING ? out : -out;
  bird.anim = 'fly';
  bird.frame = 2 + (Math.floor(12 * t) % 2);
}

/** Half the width of one that steps about. */
const BIRD = 9;
/** To a place farther away than this they fly: something is being built where they were. */
const FLIES = 20;

function flock(x: Ctx, pp: PropView, i: number, s: PropState, hx: number, Y: number, t: number, near: boolean): void {
  const { id } = pp;
  const moves = Math.abs(pp.x - s.x) > FLIES;
  if (!moves || s.mode === AWAY) s.x = pp.x;
  fearRobot(s, near || moves, !moves && id === 'sparrows' && bringsSeed());
  // Each keeps to its own ground: two on one spot are a lump.
  const [n, apart, room] = id === 'crows' ? [2, 22, 11] : inWide ? [3, 11, 4] : [3, 14, 6];
  // The last of them would peck across the full window's edge.
  const at = hx + propX(id, s.x) - propX(id, pp.x);
  const first = inWide ? at - (n === 3 ? 12 : 6) : Math.min(at - 6, W - (n - 1) * apart - room / 2 - BIRD);
  const way = stepsTo(`beside people ${id}`);
  for (let b = 0; b < n && s.mode !== AWAY; b++) {
    bird.x = first + b * apart;
    bird.y = Y + (b % 2);
    if (s.mode === GROUNDED) pecking(b, i, t, room);
    else flying(s, b, t);
    const [X, top] = [round(bird.x), round(bird.y - bird.lift)];
    const onGround = bird.anim !== 'fly';
    if (onGround && (way || pp.anim === 'walk')) Object.assign(bird, { anim: 'walk', dir: way || bird.dir });
    if (s.mode === GROUNDED && !onGround) groundShadow(x, X - 2, bird.y, 4, 0.18);
    pose.shadow = onGround;
    // Before a lit carriage they would seem to fly in it.
    pose.alpha = s.mode === GROUNDED ? 1 : inWide ? birdSeen(X, top) : onTrain(X, top) ? 0 : seenAtEdge(X);
    if (pose.alpha <= 0) continue;
    if (rigged(x, X, top, id === 'crows' ? 'crow' : 'sparrow', s.rigs[b], bird.anim, clockOf(b, i, t), bird.dir))
      continue;
    still(x, prop(id, bird.frame), X, top, bird.dir, onGround);
  }
  pose.alpha = 1;
  hitAdd('prop', id, Math.floor(first - BIRD), Y - 8, (n - 1) * apart + 2 * BIRD, 10);
}

const CAT_POSES = ['sit', 'sit', 'sleep', 'idle', 'groom', 'walk', 'walk'];
const DOG_POSES = ['idle', 'idle', 'walk', 'walk', 'sleep'];
const walker = { x: 0, frame: 0, dir: 1 };

const step = (t: number, perSecond: number, n = 2) => Math.floor(perSecond * t) % n;
const sitting = (t: number) => ((1.4 * t) % 2 < 1 ? 0 : 1);

/** Where the game leads the cat it only chooses how it rests. */
function ledCat(pp: PropView, s: PropState, t: number, near: boolean): void {
  walker.dir = pp.dir < 0 ? -1 : 1;
  if (MOVES.test(pp.anim ?? '')) walker.frame = 5 + step(t, 5);
  else if (pp.anim === 'stretch') walker.frame = 3;
  else {
    const c = (0.11 * t + 7 * s.k) % 5;
    walker.frame = c < 3.2 ? sitting(t) : c < 3.8 ? 4 * (1 - step(t, 3)) : near ? 0 : 2;
  }
}

const STROLL = 20;

function freeCat(s: PropState, t: number, dt: number, Y: number, near: boolean): void {
  const c = (0.07 * t + 10 * s.k) % 6;
  const way = s.k > 0.5 ? 1 : -1;
  walker.dir = 1;
  if (c < 1.3) walker.frame = sitting(t);
  else if (c < 2) walker.frame = 4 * (1 - step(t, 3));
  else if (c < 4) {
    walker.frame = near ? 0 : 2;
    if (!near && (0.8 * t) % 3 < 0.4 && rnd() < 1.2 * dt) burstAt('zzz', walker.x + 4, Y - 10);
  } else if (c < 4.3) walker.frame = 3;
  else {
    // Out, and back to its place.
    const back = c >= 5.4;
    walker.x += way * (back ? Math.trunc((STROLL * (6 - c)) / 0.6) : round((c - 4.3) * 18));
    walker.dir = back ? -way : way;
    walker.frame = 5 + step(t, 5);
  }
}

/** Before the robot it stops where it is, wags its tail, and goes on with its day when he has gone. */
function dog(s: PropState, t: number, dt: number, robotX: number | null, near: boolean): void {
  if (!near) s.day += dt;
  const c = (0.05 * s.day + 7 * s.k) % 4;
  const strolls = c >= 2.2 && c < 3.4;
  const back = c >= 2.8;
  if (strolls) walker.x += round((back ? 3.4 - c : c - 2.2) * 30);
  walker.dir = strolls && back ? -1 : 1;
  if (near) {
    walker.frame = step(t, 8);
    walker.dir = robotX! < walker.x ? -1 : 1;
  } else if (strolls) walker.frame = 2 + step(t, 6);
  else walker.frame = c < 2.2 ? 4 : 0;
}

/** The row on which something can sit there: a building's picture has room above its roof. */
function roofRow(middle: number, top: number): number {
  const front = WSL.props?.c;
  if (!front) return top;
  for (let y = Math.max(0, top); y < top + 16; y++) if (front.px[y * front.width + middle] >>> 24 > 127) return y;
  return top;
}

/** Over these a head would hang in the air. */
const NO_ROOF = new Set(['garden', 'bridge']);

/** The nearest roof among the buildings before the line: its middle and its top row. */
export function n20Roof(x: number): [number, number] | null {
  let best: [number, number] | null = null;
  let least = 160;
  for (const it of SLAY.items) {
    if (it.row !== 'front' || it.w < 20 || it.h < 14 || NO_ROOF.has(it.id)) continue;
    const middle = round(it.x + it.w / 2);
    const d = Math.abs(middle - x);
    if (d >= least) continue;
    least = d;
    best = [middle, it.g - it.h + 1];
  }
  if (best) best[1] = roofRow(best[0], best[1]);
  return best;
}

function pet(x: Ctx, pp: PropView, s: PropState, hx: number, foot: number, t: number, dt: number, rx: number | null) {
  const near = rx !== null && Math.abs(rx - hx) < REACH;
  const cat = pp.id === 'cat';
  let Y = foot;
  const roof = cat && pp.roof && inWide ? n20Roof(hx) : null;
  let aside = rx === null || roof ? 0 : stepFrom(rx, hx, pp.id);
  if (cat && !aside && !MOVES.test(pp.anim ?? '')) aside = besideOthers(hx);
  walker.x = stepTo(`pet ${pp.id}`, hx, aside, t, MOVES.test(pp.anim ?? ''));
  if (roof) {
    walker.x = roof[0] + Math.max(-7, Math.min(7, hx - roof[0]));
    Y = roof[1];
  }
  if (!cat) dog(s, t, dt, rx, near);
  else if (pp.anim) ledCat(pp, s, t, near);
  else freeCat(s, t, dt, Y, near);
  const way = roof ? 0 : stepsTo(`pet ${pp.id}`) || stepsTo(`beside people ${pp.id}`);
  if (way || (!cat && pp.anim === 'walk')) {
    walker.dir = way || walker.dir;
    walker.frame = cat ? 5 + step(t, 5) : 2 + step(t, 6);
  }
  const { x: X, frame: motion, dir } = walker;
  pose.shadow = true;
  pose.react = robNear(X, Y, 18);
  const anim = pp.anim === 'run' ? 'run' : (cat ? CAT_POSES : DOG_POSES)[motion];
  const box = rigged(x, X, Y, pp.id, s.rigs[0], anim, t, dir);
  pose.react = 0;
  if (box) {
    if (box.w) hitAdd('prop', pp.id, box.x - 1, box.y - 1, box.w + 2, box.h + 2);
    return;
  }
  const sprite = prop(pp.id, motion, pp.state);
  still(x, sprite, X, Y, dir, true);
  hitAround(pp.id, sprite, X, Y);
}

function hitAround(id: string, { width, height }: Surface, X: number, Y: number): void {
  hitAdd('prop', id, X - (width >> 1) - 1, Y - height, width + 2, height + 2);
}

/** The vending machine's window: it shines at night. */
const litFront: Rect = [0, 0, 10, 8];

const DRAWN = new Set<string>(PROP_IDS);
/**
 * A step aside, or the feeder's red roof sits on the head of whoever waits there like a hat, and the sparrows peck about in the fur of
 * the dog.
 */
const ASIDE: Readonly<Record<string, number | undefined>> = { bird_feeder: -9, sparrows: -17 };

/** Draws one prop of the station; `robotX` is where the robot stands in this scene. */
export function propDraw(x: Ctx, pp: PropView, i: number, t: number, dt: number, robotX: number | null): void {
  if (!DRAWN.has(pp.id)) return;
  const seen = x.globalAlpha;
  x.globalAlpha = seen * comesIn(pp.id, t);
  drawThere(x, pp, i, t, dt, robotX);
  x.globalAlpha = seen;
}

function drawThere(x: Ctx, pp: PropView, i: number, t: number, dt: number, robotX: number | null): void {
  const s = stateOf(pp.id, i);
  s.t += dt;
  const hx = propX(pp.id, pp.x) + (ASIDE[pp.id] ?? 0);
  const Y = propY(pp.id, i);
  if (pp.id === 'crows' || pp.id === 'sparrows') {
    flock(x, pp, i, s, hx, Y, t, robotX !== null && Math.abs(robotX - hx) < REACH);
    return;
  }
  if (pp.id === 'cat' || pp.id === 'dog') {
    pet(x, pp, s, hx, Y, t, dt, robotX);
    return;
  }
  const sways = pp.id === 'laundry';
  const sprite = prop(pp.id, sways ? round(1.2 * Math.sin(1.3 * t + 6 * s.k) + 1) : 0, pp.state);
  still(x, sprite, hx, Y, 1, !sways && pp.id !== 'vending');
  if (pp.id === 'vending' && pp.state !== 'broken' && pp.state !== 'ruin') {
    litFront[0] = hx - (sprite.width >> 1) + 1;
    litFront[1] = Y - sprite.height + 3;
    WSTB.vend = litFront;
  }
  hitAround(pp.id, sprite, hx, Y);
}
