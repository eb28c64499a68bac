// One draw of the robot, from the caller's record to the finished pose, in the order that all layers rely on: memory,
// clip, breath, gaze, wishes of the caller, emote, inertia, transition. Then face/gaze.ts and compose.ts paint him.
// A draw never begins while another runs.
import type { Ctx } from '../art/surface';
import { job16Anim } from './clips/building';
import { A } from './clips/index';
import { applyEmote } from './clips/layer';
import { beginMoment, type Motion, moment } from './clips/moment';
import { DEF_SPEED, HEAVY, LOCO, LOOK_OK, MOVE_OK } from './clips/traits';
import { render } from './compose';
import { config, numberOf, type RigConfig } from './config';
import { EXPR, type ExprId } from './face/expressions';
import { look21, relax21 } from './face/gaze';
import { clamp, round } from './maths';
import { beginFrame, endFrame, faceLeft, S } from './paint/frame';
import type { RigParams } from './params';
import { HEADS } from './parts';
import { advance, inertia, type RigState, remember, squashTurn, stateOf, step } from './pose/memory';
import { newPose, type Pose, reset } from './pose/pose';
import { plan21 } from './pose/transition-plan';
import { trans21 } from './pose/transition-play';
import { ANIM_ALIAS } from './vocabulary';
import { PK, packCfg } from './worn/pack';

const { sin, max } = Math;

/** The draw in progress, as the later steps see it. The next draw refills it. */
export interface DrawScene {
  P: Pose;
  c: RigConfig;
  st: RigParams;
  /** Null for a robot drawn without memory. */
  s: RigState | null;
  L: Motion;
  anim: string;
  t: number;
  dt: number;
  x: number;
  y: number;
  /** −1 while the picture shows him facing left. */
  facing: number;
  /** He may look at an event: the clip allows it and no transition runs. */
  free: boolean;
}

const L: Motion = { dist: 0, moving: 0, heavy: 0, slope: 0, tdx: null };
const NOTHING: RigParams = {};
/** The draw in progress, and the last one between two draws. */
export const scene: DrawScene = {
  P: newPose(),
  c: config(NOTHING),
  st: NOTHING,
  s: null,
  L,
  anim: 'idle',
  t: 0,
  dt: 0,
  x: 0,
  y: 0,
  facing: 1,
  free: false,
};

/** The clip that a record asks for. */
function clipOf(st: RigParams, c: RigConfig): string {
  const asked = st.anim || 'idle';
  let anim = ANIM_ALIAS.get(asked) ?? asked;
  if (anim === 'work') anim = c.hold === 'broom' ? 'sweep' : 'fix';
  anim = job16Anim(st.job, anim) ?? anim;
  return A.has(anim) ? anim : 'idle';
}

/** How far his target is, along the way he faces. */
function targetDistance(st: RigParams, x: number, facing: number): number | null {
  const at = numberOf(st.target?.x) ?? numberOf(st.look?.x);
  return at === null ? null : ((at - x) / S) * facing;
}

function recall(d: DrawScene, wanted: number): void {
  const { st, c, anim, t, x, y } = d;
  if (st.noState) {
    d.s = null;
    d.dt = 0;
    step.plan = null;
    step.turn = 1;
    step.ta = max(0, t);
    L.dist = (DEF_SPEED.get(anim) ?? 0) * t;
    L.moving = 0;
    d.facing = wanted;
    return;
  }
  const s = stateOf(st.id || 'robot');
  d.s = s;
  advance(s, x, y, S, t, anim, c.hold, anim === 'petted' ? numberOf(st.cue) : null, wanted);
  d.dt = step.dt;
  d.facing = step.facing;
  if (step.facing !== wanted) faceLeft(step.facing < 0);
  L.dist = s.dist;
  L.moving = step.moving && (LOCO.has(anim) || MOVE_OK.has(anim)) ? 1 : 0;
}

const BREATHLESS: ReadonlySet<string> = new Set(['broken', 'sleep', 'kick', 'celebrate']);

/** Under a clip that doesn't breathe by itself, and stands still, he breathes a little. */
function breathingFloor({ P, anim, t }: DrawScene): void {
  if (P.br || L.moving || LOCO.has(anim) || BREATHLESS.has(anim)) return;
  const a = 2.2 * (t + moment.breathPhase);
  P.by += 0.25 + 0.25 * sin(a);
  P.hdy += 0.3 * sin(a - 0.9);
}

/** What the caller wants otherwise than the clip. */
function obey({ P, st, anim }: DrawScene): void {
  const turn = numberOf(st.turn);
  if (turn !== null) P.turn = clamp(turn, 0, 1);
  if (!st.expr || anim === 'sleep' || !Object.hasOwn(EXPR, st.expr)) return;
  P.expr = st.expr as ExprId;
  P.mouth = null;
}

function joinOccupations({ P, c, anim, t }: DrawScene, s: RigState): void {
  if (step.plan) {
    const D = plan21(s, P, c, anim, t, step.plan === 'thing');
    if (step.plan === 'full') s.t0 = t + D;
  }
  if (s.tr) trans21(P, c, s, t, L);
  squashTurn(P, step.turn);
  remember(s, P);
}

/** Works out the pose of a robot whose frame has begun. */
function move(d: DrawScene, wanted: number): void {
  const { P, c, st, anim, t } = d;
  recall(d, wanted);
  const { s } = d;
  L.heavy = c.hold && HEAVY.has(c.hold) && (anim === 'walk' || anim === 'carry') ? 1 : 0;
  L.slope = s && anim === 'walk' ? s.slope : 0;
  L.tdx = targetDistance(st, d.x, d.facing);
  reset(P);
  packCfg(st);
  beginMoment(st, s, d.facing, PK.first);
  A.get(anim)!(P, c, step.ta, t, L);
  breathingFloor(d);
  d.free = s !== null && LOOK_OK.has(anim) && !s.tr && !step.plan;
  const looking = s !== null && !!st.look && !st.target;
  if (looking && d.free) look21(d);
  obey(d);
  if (s && !looking) relax21(d);
  applyEmote(P, c, st, anim, t, L);
  if (!s) return;
  inertia(P, s, d.dt, d.facing);
  joinOccupations(d, s);
}

/** Paints the robot that a record describes, the point between his feet at (x, y). */
export function draw(ctx: Ctx, x: number, y: number, st?: RigParams | null): void {
  const d = scene;
  d.st = st ?? NOTHING;
  d.t = numberOf(d.st.t) ?? 0;
  d.c = config(d.st);
  d.x = x;
  d.y = y;
  const left = (numberOf(d.st.dir) ?? 1) < 0;
  beginFrame(ctx, x, y, numberOf(d.st.scale) ?? 1, left);
  const smooth = ctx.imageSmoothingEnabled;
  ctx.imageSmoothingEnabled = false;
  try {
    d.anim = clipOf(d.st, d.c);
    move(d, left ? -1 : 1);
    render(d);
  } finally {
    ctx.imageSmoothingEnabled = smooth;
    endFrame();
  }
}

/** His hit box, seen from the point between his feet. It ignores the pose. */
export function bounds(st?: RigParams | null): { x: number; y: number; w: number; h: number } {
  const c = config(st ?? NOTHING);
  const s = max(1, round(numberOf(st?.scale) ?? 1));
  const top = -c.hip + c.bh + 1 + HEADS[c.head].h + 9 + (c.wh === 'straw_hat' ? 1 : 0);
  return { x: round(-9 * s), y: round(-top * s + s), w: round(18 * s), h: round((top + 1) * s) };
}
