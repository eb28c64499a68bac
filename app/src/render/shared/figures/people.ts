// People, animals and yokai as every scene of the renderer draws them: through their rigs, and people without a rig as plain
// sprites. Also whether the robot is close enough for them to look at him.
import type { ActorBox, ActorState, ActorsApi, Look } from '../../../actors/api';
import { passenger } from '../../../art/passengers';
import { type Ctx, Surface } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import type { PersonLook } from '../../../core/records/look';
import type { Passenger } from '../../../core/records/view';
import { nowMs } from '../../frame-steps';
import { actorShadow } from '../../light/shadows';
import { keep, putBack } from '../../paint';
import { inWide } from '../../surface';
import { frame, RN21 } from '../../traces';
import { WM } from '../metrics';
import { scalesItself } from './depth';
import { sheltered } from './roofs';

/** Where an actor was drawn: empty when it left nothing, null when its family can't be drawn. */
type Box = { x: number; y: number; w: number; h: number } | null;

export interface ActorOptions extends ActorState {
  /** The older name of `alpha`. */
  al?: number | null;
  /** How dark the shade is in which a yokai stands, 0..1. */
  dim?: number;
}

type Family = 'person' | 'animal' | 'yokai';
const DRAWS = { person: 'drawPerson', animal: 'drawAnimal', yokai: 'drawYokai' } as const;
const failed = { person: false, animal: false, yokai: false };

/** Stands for a figure that was drawn and left no box. */
const NOWHERE: ActorBox = { x: 0, y: 0, w: 0, h: 0 };
const state: ActorState = {};

export const acOk = (kind: Family): boolean => !failed[kind] && !!QM.Actors?.[DRAWS[kind]];

function fill(from: ActorOptions): ActorState {
  state.anim = from.anim ?? 'idle';
  state.t = from.t ?? 0;
  state.dir = Number(from.dir) < 0 ? -1 : 1;
  state.z = Math.max(0, Math.min(1, Number(from.z) || 0));
  // Whoever is drawn for a photo isn't remembered.
  state.id = frame.stateless ? null : (from.id ?? null);
  state.seat = from.seat ?? null;
  state.alpha = from.alpha ?? from.al ?? 1;
  state.shadow = from.shadow !== false;
  state.variant = from.variant ?? null;
  state.gold = !!from.gold;
  state.fx = from.fx !== false;
  state.dist = from.dist ?? null;
  state.expr = from.expr ?? null;
  state.emote = from.emote ?? null;
  state.activity = from.activity ?? null;
  state.scale = from.scale ?? 1;
  state.f = from.f ?? null;
  state.u = from.u ?? null;
  state.react = state.reactDir = Number(from.react) || 0;
  state.moving = from.moving;
  state.trans = from.trans;
  return state;
}

const NOTHING: ActorOptions = {};

/** Null when this kind of figure has no rig, or its rig has failed: it isn't tried again then. */
function draw(kind: Family, ctx: Ctx, x: number, y: number, who: unknown, o = NOTHING): Box {
  if (!acOk(kind)) return null;
  const rigs = QM.Actors as ActorsApi;
  const before = keep(ctx);
  try {
    const st = fill(o);
    const box =
      kind === 'person'
        ? rigs.drawPerson(ctx, x, y, who as Look | string, st)
        : rigs[kind === 'animal' ? 'drawAnimal' : 'drawYokai'](ctx, x, y, who as string, st);
    return box ?? NOWHERE;
  } catch (error) {
    failed[kind] = true;
    console.warn(`QM.Actors.${DRAWS[kind]} failed — old sprites`, error);
    return null;
  } finally {
    putBack(ctx, before);
  }
}

export const acPerson = (ctx: Ctx, x: number, y: number, look: PersonLook | undefined, o?: ActorOptions): Box =>
  draw('person', ctx, x, y, look, o);
export const acAnimal = (ctx: Ctx, x: number, y: number, id: string, o?: ActorOptions): Box =>
  draw('animal', ctx, x, y, id, o);

/** A yokai in the shade is drawn aside first, so that the dark falls on him alone. */
const SHADE_W = 160;
const SHADE_H = 140;
const SHADE_FOOT = 120;
let shade: Surface | null = null;

/** Darkens what has been painted on a surface. */
function darken({ px, width, fromX, fromY, toX, toY }: Surface, dim: number): void {
  const kept = Math.round(256 * (1 - dim));
  for (let y = fromY; y < toY; y++) {
    for (let i = y * width + fromX, end = y * width + toX; i < end; i++) {
      const p = px[i] | 0;
      if (p === 0) continue;
      const rb = (Math.imul(p & 0xff00ff, kept) >>> 8) & 0xff00ff;
      px[i] = (p & 0xff000000) | rb | ((Math.imul(p & 0xff00, kept) >>> 8) & 0xff00);
    }
  }
}

export function acYokai(ctx: Ctx, x: number, y: number, id: string, o?: ActorOptions): Box {
  const dim = Math.min(1, Number(o?.dim) || 0);
  if (dim <= 0 || !acOk('yokai')) return draw('yokai', ctx, x, y, id, o);
  shade ??= new Surface(SHADE_W, SHADE_H);
  const aside = shade.getContext();
  const [left, top] = [Math.round(x) - SHADE_W / 2, Math.round(y) - SHADE_FOOT];
  aside.setTransform(1, 0, 0, 1, -left, -top);
  shade.px.fill(0);
  shade.emptied();
  const box = draw('yokai', aside, x, y, id, o);
  darken(shade, dim);
  const { fromX, fromY, toX, toY } = shade;
  const [w, h] = [toX - fromX, toY - fromY];
  if (w > 0 && h > 0) ctx.drawImage(shade, fromX, fromY, w, h, left + fromX, top + fromY, w, h);
  return box;
}

const SEEN_MS = 300;
/** The side on which the robot stands close by: −1, 1, or 0. */
export function robNear(x: number, y: number, radius: number): number {
  if (nowMs() - RN21.at > SEEN_MS) return 0;
  const dx = RN21.x + 12 - x;
  if (Math.abs(dx) > radius || Math.abs(RN21.y + 33 - y) > 16) return 0;
  return dx < 0 ? -1 : 1;
}

const phases = new Map<string, number>();
/** Everybody moves in a phase of their own, which follows from the id alone. */
function phaseOf(id: string): number {
  let phase = phases.get(id);
  if (phase === undefined) {
    let v = 0;
    for (let i = 0; i < id.length; i++) v = (31 * v + id.charCodeAt(i)) % 997;
    phase = (v % 13) * 0.29;
    phases.set(id, phase);
  }
  return phase;
}
export const idSeed = phaseOf;

const pose = {
  bob: 0,
  legF: 0,
  arm: null as string | null,
  sit: false,
  bow: 0,
  tail: 0,
  wink: false,
  walk: false,
};
const REST = { bob: 0, legF: 0, arm: null, sit: false, bow: 0, wink: false, walk: false };

function plainPose(anim: string, t: number, phase: number): void {
  Object.assign(pose, REST);
  pose.tail = Math.floor(1.5 * t + phase) % 2;
  if (anim === 'walk') {
    pose.walk = true;
    pose.legF = Math.floor(9 * t + 0.37 * phase) % 6;
    pose.bob = pose.legF % 3 === 1 ? 1 : 0;
  } else if (anim === 'wave') {
    pose.arm = Math.floor(4 * t) % 2 ? 'up1' : 'up2';
    pose.wink = true;
  } else if (anim === 'talk') {
    const k = Math.floor(2.2 * t + phase) % 4;
    if (k === 1) pose.arm = 'up1';
    pose.bob = k === 3 ? 1 : 0;
    pose.wink = k === 2;
  } else if (anim === 'sit') {
    pose.sit = true;
    pose.bob = Math.sin(2 * t + phase) > 0.6 ? 1 : 0;
  } else if (anim === 'bow') pose.bow = (1.2 * t + phase) % 2 < 0.25 ? 1 : 2;
  else {
    const now = (0.25 * t + 0.31 * phase) % 1;
    pose.bob = Math.sin(2.2 * t + 1.7 * phase) > 0.4 ? 1 : 0;
    pose.bow = now < 0.05 ? 1 : 0;
    pose.wink = now > 0.6 && now < 0.66;
  }
}

function drawPlain(ctx: Ctx, p: Partial<Passenger>, x: number, y: number, t: number, onBench: boolean): void {
  plainPose(p.anim ?? 'idle', t, phaseOf(p.id ?? ''));
  const sprite = passenger(p.id ?? '', pose);
  const left = Math.round(x) - 9;
  const top = Math.round(y) - 29 - (onBench ? BENCH_SEAT : 0);
  if (!onBench) actorShadow(ctx, x, y, 5, 0.25);
  const flip = (p.dir ?? 1) < 0;
  ctx.save();
  ctx.translate(flip ? left + sprite.width : left, top);
  if (flip) ctx.scale(-1, 1);
  ctx.drawImage(sprite, 0, 0);
  ctx.restore();
}

const BENCH_SEAT = 9;
/** The bench of the tall station. */
function onTallBench({ anim, x = 0, y = 0 }: Partial<Passenger>): boolean {
  if (anim !== 'sit' || frame.scene !== 'station' || inWide) return false;
  return x > 30 && x < 58 && Math.abs(y - CONFIG.LAYOUT.feetY) <= 8;
}

const options = {
  anim: 'idle',
  t: 0,
  dir: 1,
  z: 0,
  id: '' as string | undefined,
  seat: null as number | null,
  react: 0,
  activity: null as string | null,
  moving: undefined as boolean | undefined,
};

/** Nobody closes his umbrella to greet somebody. */
const GREETS = new Set(['bow', 'wave']);
const UPRIGHT = new Set(['idle', 'walk', ...GREETS]);
/** In the rain those who stand or walk in the open hold up their umbrellas. */
function underUmbrella({ ent }: Partial<Passenger>, anim: string, x: number): boolean {
  return !ent && UPRIGHT.has(anim) && frame.view?.weather === 'rain' && !sheltered(x);
}

/** On the strip's platform only those sit who have been given a seat; the others wait standing. */
export const withoutSeat = ({ anim, seat }: Partial<Passenger>) =>
  anim === 'sit' && typeof seat !== 'number' && inWide && WM.sc === 'station' && frame.view?.scene === 'station';

function figure(ctx: Ctx, p: Partial<Passenger>, t: number): void {
  const { x = 0, y = 0 } = p;
  const anim = withoutSeat(p) ? 'idle' : p.anim || 'idle';
  const bench = onTallBench(p);
  const wet = underUmbrella(p, anim, x);
  options.anim = wet ? 'umbrella' : anim;
  options.activity = wet && GREETS.has(anim) ? anim : null;
  options.moving = wet ? anim === 'walk' : undefined;
  options.t = t;
  options.dir = p.dir ?? 1;
  options.z = p.z ?? 0;
  options.id = p.sid ?? p.id;
  options.seat = bench ? BENCH_SEAT : anim === 'sit' && typeof p.seat === 'number' ? p.seat : null;
  options.react = robNear(x, y, 22);
  if (!acPerson(ctx, x, y, p.look ?? p.id, options)) drawPlain(ctx, p, x, y, t, bench);
}

/** Whoever steps through a door fades in three steps. */
const fadeOf = (al: number) => (al > 0.42 ? 0.3 : al > 0.22 ? 0.65 : 1);

/** Draws a person with the feet at the exact `x`, `y` of the record. */
export function drawPassenger(ctx: Ctx, p: Partial<Passenger>, t: number): void {
  const before = ctx.globalAlpha;
  if ((p.al ?? 0) > 0) ctx.globalAlpha = before * fadeOf(p.al!);
  figure(ctx, p, t);
  ctx.globalAlpha = before;
}
scalesItself(drawPassenger, () => acOk('person'));
