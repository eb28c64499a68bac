// The find that shows at the moment, drawn from the time and its own seed alone: how it moves, comes, leaves and is taken, the twinkle by
// which one notices it, and the box in which a tap takes it.
import type { FindsView } from '../../core/records/view';
import { NOTES } from '../../data/finds';
import { own } from '../../data/lookup';
import { R } from '../pixels';
import type { Ctx } from '../surface';
import { framesOf, glint, glow, INK, put, round, spr } from './kit';

export type Find = NonNullable<FindsView['find']>;
interface DrawnBox {
  x: number;
  y: number;
  w: number;
  h: number;
}
/** How an animal shows itself, as its rig is told. */
interface AnimalPose {
  anim: string;
  t: number;
  dir: number;
  z: number;
  id: string;
  shadow: boolean;
  /** Pixels that it has run; it goes by the time where they are missing. */
  dist?: number;
  alpha: number;
}
/** Draws an animal with its feet at a point, where its rig can. */
type AnimalDrawer = (ctx: Ctx, x: number, y: number, id: string, o: AnimalPose) => DrawnBox | null;

export interface FindOptions {
  t: number;
  /** Null when the rigs are missing: a wagtail then stands in for their animals. */
  ac?: AnimalDrawer | null;
  /** How dark the night is that has already fallen on the picture. */
  tint?: number;
  /** Seconds between two twinkles. */
  period?: number;
}

const { floor, sin, cos } = Math;
const HINT_PERIOD = 6.5;
const NIGHT = '#141230';

/** How it stands at this moment, measured from its place. */
const pose = { dx: 0, dy: 0, dir: 1, frame: 0, a: 1 };

/** Four spots along a short line, there and back. */
const SPOTS = [0, 1, 2, 3, 2, 1];
const HOP = 2.3;
/** The part of each round in which it rests. */
const REST = 0.82;

function hop(t: number, seed: number, dir: number): void {
  const rounds = (t + seed) / HOP;
  const n = floor(rounds);
  const u = rounds - n;
  const [a, b] = [SPOTS[n % 6], SPOTS[(n + 1) % 6]];
  const q = u > REST ? (u - REST) / (1 - REST) : 0;
  pose.dx = round((a + (b - a) * q - 1.5) * 4) * dir;
  pose.dy = q > 0 ? -round(2 * sin(Math.PI * q)) : 0;
  pose.dir = b > a ? dir : -dir;
  pose.frame = u > 0.3 && u < 0.5 ? 1 : 0;
}

const MOTIONS: Readonly<Record<string, ((t: number, seed: number, id: string) => void) | undefined>> = {
  sit(t, seed) {
    const b = (0.6 * t + 0.13 * seed) % 4.2;
    pose.frame = b < 0.14 || (b > 1.9 && b < 2.02) ? 1 : 0;
  },
  fly(t, seed, id) {
    const way = 0.22 * t + seed;
    pose.dx = round(34 * sin(way));
    pose.dy = round(4 * sin(1.1 * t + seed));
    pose.dir = cos(way) >= 0 ? 1 : -1;
    pose.frame = floor((id === 'ittan' ? 2.2 : 5) * t) % 2;
  },
  flit(t, seed) {
    pose.dx = round(12 * sin(0.7 * t + seed) + 3 * sin(1.9 * t + seed));
    pose.dy = round(5 * sin(1.3 * t + 2 * seed));
    pose.dir = cos(0.7 * t + seed) >= 0 ? 1 : -1;
    pose.frame = floor(6 * t) % 2;
  },
  float(t, seed, id) {
    const cloud = id === 'kujiragumo';
    pose.dx = round((cloud ? 16 : 10) * sin(0.35 * t + seed));
    pose.dy = round((cloud ? 1 : 3) * sin(0.8 * t + 2 * seed));
  },
  glow(t, seed) {
    pose.dx = round(9 * sin(0.5 * t + seed));
    pose.dy = round(4 * sin(0.9 * t + 2 * seed));
    pose.frame = floor(4 * t) % 2;
  },
};

function move({ id, pl, mv, st, age }: Find, t: number, seed: number, dir: number): void {
  Object.assign(pose, { dx: 0, dy: 0, dir, frame: 0, a: 1 });
  if (mv === 'hop' && pl !== 'air') hop(t, seed, dir);
  else if (MOTIONS[mv]) MOTIONS[mv](t, seed, id);
  else pose.frame = (0.5 * t + 0.3 * seed) % 5 < 0.2 ? 1 : 0;
  if (st === 'on' && age < 0.75) pose.a = age < 0.25 ? 0.34 : age < 0.5 ? 0.67 : 1;
}

const FADES = new Set(['glint', 'trace', 'float']);

const isBird = (id: string) => own(NOTES.FIND, id)?.cat === 'bird';

function leave({ id, mv, act, k }: Find, t: number): void {
  if (FADES.has(mv)) {
    pose.a = k < 0.34 ? 0.67 : k < 0.67 ? 0.34 : 0;
    return;
  }
  const runs = !!act || (mv === 'hop' && !isBird(id)) || id === 'kamoshika' || id === 'usagi';
  pose.a = k > (runs ? 0.7 : 0.75) ? 0.5 : 1;
  pose.dx += round(pose.dir * (runs ? k * k * 46 : k * 30));
  if (runs) return;
  pose.dy -= round(k * k * 26);
  pose.frame = floor(8 * t) % 2;
}

function taken({ k }: Find): void {
  pose.dy -= round((1 - (1 - k) ** 2) * 9);
  pose.a = k <= 0.6 ? 1 : k <= 0.82 ? 0.6 : 0.3;
}

const box: DrawnBox = { x: 0, y: 0, w: 0, h: 0 };

function place(x: number, y: number, w: number, h: number): void {
  box.x = x;
  box.y = y;
  box.w = w;
  box.h = h;
}

/** Where on the drawn animal its leaf, towel or fish belongs. */
function carries(ctx: Ctx, ov: string): void {
  const thing = spr(`ov_${ov}`);
  if (!thing) return;
  const { x, y, w } = box;
  const right = pose.dir > 0;
  if (ov === 'fish') put(ctx, thing, right ? x + w - 1 : x + 1 - thing.width, y + 3, pose.dir);
  else put(ctx, thing, right ? x + w - 1 - thing.width : x + 1, y - 1, pose.dir);
}

function animal(ctx: Ctx, f: Find, X: number, Y: number, t: number, ac: AnimalDrawer): void {
  const flies = f.pl === 'air';
  const gone = f.st === 'gone';
  const drawn = ac(ctx, X, Y, f.act ?? '', {
    anim: flies ? 'fly' : gone ? 'walk' : 'idle',
    t,
    dir: pose.dir,
    z: f.z,
    id: `f22|${f.id}`,
    shadow: !flies,
    dist: gone ? 40 * f.k : undefined,
    alpha: pose.a,
  });
  if (drawn?.w) place(drawn.x, drawn.y, drawn.w, drawn.h);
  else place(X - 7, Y - 12, 14, 12);
  if (!f.ov) return;
  ctx.globalAlpha = pose.a;
  carries(ctx, f.ov);
  ctx.globalAlpha = 1;
}

function sprite(ctx: Ctx, f: Find, X: number, Y: number, t: number, seed: number, tint: number): void {
  const { mv, st } = f;
  const flies = f.pl === 'air';
  const id = framesOf(f.id) ? f.id : 'sekirei';
  const frame = framesOf(id) > 1 ? pose.frame : 0;
  const picture = spr(id, frame)!;
  const { width: w, height: h } = picture;
  place(round(X - w / 2), flies ? round(Y - h / 2) : Y - h + 1, w, h);
  const { x: left, y: top } = box;
  if (!flies && st !== 'got' && mv !== 'trace') {
    ctx.globalAlpha = 0.25 * pose.a;
    R(ctx, left + 1, Y - pose.dy + 1, Math.max(2, w - 2), 1, INK);
  }
  if (mv === 'glow') {
    ctx.globalAlpha = 1;
    const strength = pose.a * (0.7 + 0.3 * sin(3 * t + seed));
    const colour = f.id === 'hotaru' ? '#d8ff6a' : '#7ad8ff';
    glow(ctx, left + (w >> 1), top + h - 2, pose.frame === 1 ? 6 : 5, colour, strength);
  }
  ctx.globalAlpha = pose.a * (mv === 'trace' ? 0.55 + 0.25 * sin(1.3 * t + seed) : 1);
  put(ctx, picture, left, top, pose.dir);
  if (tint > 0.2 && mv !== 'glow') {
    ctx.globalAlpha = Math.min(0.5, tint / 2) * pose.a;
    put(ctx, spr(id, frame, NIGHT)!, left, top, pose.dir);
  }
  ctx.globalAlpha = 1;
}

/** What is new also sends up a page for the notes. */
function sparks(ctx: Ctx, { k, isNew }: Find, cx: number, cy: number): void {
  const r = round(3 + 9 * k);
  for (let i = 0; i < 4; i++) {
    const angle = 0.6 + 1.5708 * i;
    const [x, y] = [round(cx + r * cos(angle)), round(cy + 0.7 * r * sin(angle))];
    glint(ctx, x, y, k < 0.5 ? 0.2 : 0.42, isNew ? '#ffe27a' : '#fff6c8');
  }
  if (!isNew || k <= 0.15) return;
  const top = cy - 8 - round(8 * k);
  ctx.globalAlpha = k > 0.8 ? 0.5 : 1;
  R(ctx, cx - 2, top, 5, 6, '#f6f2ea');
  R(ctx, cx - 2, top, 5, 1, '#c8343e');
  R(ctx, cx - 1, top + 2, 3, 1, '#8a8e96');
  R(ctx, cx - 1, top + 4, 2, 1, '#8a8e96');
  ctx.globalAlpha = 1;
}

/** Left, top, width and height; overwritten by the next drawing. */
const tap: [number, number, number, number] = [0, 0, 0, 0];
const LEAST_TAP = 16;

/**
 * Draws a find at (X, Y): its feet, or the middle of one in the air. Answers the box in which a tap takes it; null once it leaves or has
 * been taken.
 */
export function find(ctx: Ctx, f: Find, X: number, Y: number, o: FindOptions): typeof tap | null {
  const { t, ac, tint = 0, period = HINT_PERIOD } = o;
  const seed = f.seed || 1;
  move(f, t, seed, f.dir || 1);
  if (f.st === 'gone') leave(f, t);
  else if (f.st === 'got') taken(f);
  const [x, y] = [X + pose.dx, Y + pose.dy];
  if (f.act && ac) animal(ctx, f, x, y, t, ac);
  else sprite(ctx, f, x, y, t, seed, tint);
  const [cx, cy] = [box.x + (box.w >> 1), box.y + (box.h >> 1)];
  if (f.st === 'got') sparks(ctx, f, cx, cy);
  if (f.st !== 'on') return null;
  const u = (t + 0.37 * seed) % period;
  if (f.mv !== 'glow' && f.age > 1 && u < 0.45) glint(ctx, box.x + box.w - 1, box.y, u);
  const [w, h] = [Math.max(LEAST_TAP, box.w + 6), Math.max(LEAST_TAP, box.h + 6)];
  tap[0] = cx - (w >> 1);
  tap[1] = cy - (h >> 1);
  tap[2] = w;
  tap[3] = h;
  return tap;
}
