// Draws any yokai wherever the night shows one outside the rhythm lanes: its light and its shadow, then its rig; or, without a rig, its
// sprite with all that belongs around it.
import { Y_FLOAT } from '../../actors/yokai/motion';
import { get } from '../../art/kit';
import { ell, flipped, glow, silhouette } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { YOKAI_CLASS, YOKAI_GLOW, yokai, yokaiBox, yokaiGold } from '../../art/yokai';
import type { YokaiBox } from '../../art/yokai/kinds';
import { acOk, acYokai } from '../shared/figures/people';
import { ykFx } from './details';
import { kitsuneBi } from './foxfire';
import { ykState } from './marks';

export interface YokaiDrawOptions {
  /** `come`, `hit`, `miss`, `flee` or `garden`. */
  st?: string;
  t?: number;
  /** Its place among those drawn together: shifts every phase, and names its rig's memory. */
  i?: number;
  dir?: number;
  al?: number;
  gold?: boolean;
  /** A walk frame and a face of the sprite; a rig chooses its own. */
  f?: number;
  v?: string;
  /** A hop or height above the ground. */
  lift?: number;
  /** Strength of the light around it; 0 draws none. */
  glow?: number;
  /** How much darker it is seen. */
  dim?: number;
  /** Depth, for the rig. */
  z?: number;
  fx?: boolean;
}

const { floor, round, sin } = Math;

const PACE: Partial<Record<string, number>> = {
  karakasa: 6,
  ittan_momen: 6,
  hitotsume: 6,
  chochin: 3,
  yuki_onna: 3,
  tengu: 4,
  oni: 4,
  tsurube_otoshi: 4,
  nurikabe: 3.2,
};
/** Pixels by which the sprites of those who float are drawn higher. The rigs lift themselves. */
const SPRITE_FLOAT: Partial<Record<string, number>> = { chochin: 3, ittan_momen: 2, yuki_onna: 1, tsurube_otoshi: 1 };
export const YK_AC_FLY: Partial<Record<string, number>> = Y_FLOAT;

export const ykType = (type: string): string => (Object.hasOwn(YOKAI_GLOW, type) ? type : 'kodama');
export const ykCls = (type: string, note?: { cls?: string | null } | null): string =>
  note?.cls || YOKAI_CLASS[type] || 'kind';
export const ykFrame = (type: string, t: number, i: number): number => floor(t * 2 * (PACE[type] ?? 5.5) + 0.7 * i) & 7;

/** The face that goes with a state; now and then it blinks. */
export function ykExpr(st: string, t: number, i: number, type: string): string {
  if (st === 'miss' || st === 'flee') return 'sad';
  if (st === 'hit' || st === 'garden') return 'joy';
  return type !== 'kodama' && (0.8 * t + 0.37 * i) % 3.2 < 0.12 ? 'blink' : '';
}

function shine(ctx: Ctx, type: string, X: number, middle: number, { h }: YokaiBox, o: YokaiDrawOptions): void {
  const strength = o.glow ?? 1;
  if (strength <= 0) return;
  const r = h > 24 ? 15 : 11;
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = alpha(o) * strength * (0.42 + 0.18 * sin(5 * (o.t ?? 0) + (o.i ?? 0)));
  ctx.drawImage(glow(r, o.gold ? '#ffd24a' : YOKAI_GLOW[type]!, 4), X - r, middle - r);
  ctx.globalCompositeOperation = 'source-over';
  ctx.globalAlpha = 1;
}

const alpha = ({ al }: YokaiDrawOptions) => Math.max(0, Math.min(1, al ?? 1));

/** Flat, black, and shared with the notes. */
export const shadowOf = (half: number) =>
  get(`noteSh${half}`, 2 * half + 1, 3, (x) => ell(x, half, 1, half, 1, '#000000'));

function shadow(ctx: Ctx, X: number, Y: number, w: number, height: number, al: number): void {
  const half = Math.max(3, (w > 25 ? 8 : 5) - (height > 2 ? 2 : 0));
  ctx.globalAlpha = al * 0.32;
  ctx.drawImage(shadowOf(half), X - half, Y - 1);
  ctx.globalAlpha = 1;
}

/** Everyone's name for their rig's memory. */
const names = new Map<string, string[]>();
function nameOf(type: string, i: number): string {
  let known = names.get(type);
  if (!known) {
    known = [];
    names.set(type, known);
  }
  known[i] ??= `yk|${type}|${i}`;
  return known[i];
}

const rig = { anim: '', t: 0, dir: 1, z: 0, id: '', gold: false, alpha: 1, dim: 0, fx: true, shadow: false };

/** False when there is no rig to draw it. */
function ykDrawAc(ctx: Ctx, type: string, x: number, y: number, o: YokaiDrawOptions, box: YokaiBox): boolean {
  const [X, Y, lift] = [round(x), round(y), round(o.lift ?? 0)];
  const { st = 'come', t = 0, i = 0 } = o;
  const al = alpha(o);
  const up = lift + (YK_AC_FLY[type] ?? 0);
  shine(ctx, type, X, Y - up - (box.h >> 1), box, o);
  shadow(ctx, X, Y, box.w, up, al);
  if (type === 'kitsune') kitsuneBi(ctx, X, Y - 7 - lift, t, i, al, false);
  rig.anim = st;
  rig.t = t;
  rig.dir = (o.dir ?? 1) < 0 === (st === 'flee') ? 1 : -1;
  rig.z = o.z ?? 0;
  rig.id = nameOf(type, i);
  rig.gold = !!o.gold;
  rig.alpha = al;
  rig.dim = o.dim ?? 0;
  rig.fx = o.fx !== false;
  if (!acYokai(ctx, X, Y - lift, type, rig)) return false;
  if (type === 'kitsune') kitsuneBi(ctx, X, Y - 7 - lift, t, i, al, true);
  ctx.globalAlpha = 1;
  return true;
}

function sprite(ctx: Ctx, type: string, x: number, y: number, o: YokaiDrawOptions, box: YokaiBox): void {
  const { st = 'come', t = 0, i = 0, gold = false, dim = 0 } = o;
  const al = alpha(o);
  const flees = st === 'flee';
  const flip = (o.dir ?? 1) < 0 !== flees;
  const f = flees ? floor(20 * t) & 7 : o.f === undefined ? ykFrame(type, t, i) : o.f & 7;
  const face = o.v ?? ykExpr(st, t, i, type);
  const bob = type === 'yuki_onna' ? round(sin(2 * t + i)) : 0;
  const lift = round((o.lift ?? 0) + (SPRITE_FLOAT[type] ?? 0) + bob);
  const [X, Y] = [round(x), round(y)];
  const [ox, oy] = [X - box.cx, Y - box.fy - lift];
  shine(ctx, type, X, oy + (box.h >> 1), box, o);
  shadow(ctx, X, Y, box.w, lift, al);
  if (type === 'kitsune') kitsuneBi(ctx, X, Y - 7 - lift, t, i, al, false);
  const picture = gold ? yokaiGold(type, f, face) : yokai(type, f, face);
  ctx.globalAlpha = al;
  ctx.drawImage(flip ? flipped(picture) : picture, ox, oy);
  if (dim > 0) {
    const dark = silhouette(picture, `ykd8${gold ? 'g' : ''}${type}${f}${face}`, '#140c24');
    ctx.globalAlpha = al * dim;
    ctx.drawImage(flip ? flipped(dark) : dark, ox, oy);
  }
  ctx.globalAlpha = 1;
  if (type === 'kitsune') kitsuneBi(ctx, X, Y - 7 - lift, t, i, al, true);
  ykFx(ctx, type, ox, oy, box, f, t, i, al, st, flip);
  ykState(ctx, st, ox, oy, box, X, Y - lift, t, i, al, gold, flip);
}

const PLAIN: YokaiDrawOptions = {};

/** Draws a yokai with the middle between its feet at (X, Y). */
export function ykDraw(ctx: Ctx, id: string, X: number, Y: number, options: YokaiDrawOptions = PLAIN): void {
  if (!(alpha(options) > 0)) return;
  const type = ykType(id);
  const box = yokaiBox(type);
  if (acOk('yokai') && ykDrawAc(ctx, type, X, Y, options, box)) return;
  sprite(ctx, type, X, Y, options, box);
}
