// One note of the night: its yokai in whatever became of it, with its light, its shadow, its mark and what ties it to others.
import { round, shelves } from '../../../art/kit';
import { flipped, outlined } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { YOKAI_GLOW, yokai, yokaiBox, yokaiGold } from '../../../art/yokai';
import type { NightMove, NightNote } from '../../../core/records/view-night';
import { acOk, acYokai } from '../../shared/figures/people';
import { ykFx } from '../../yokai/details';
import { shadowOf, YK_AC_FLY, ykCls, ykExpr, ykType } from '../../yokai/draw';
import { kitsuneBi } from '../../yokai/foxfire';
import { ykState } from '../../yokai/marks';
import { LANES, lay, light, opacity } from './brush';
import { drawClassMark } from './class-marks';
import { drawDoubleArc, drawHold } from './ropes';
import { drawGoldTrail, drawMoveReaction, drawStateOver, drawTouch, drawTwinkle, type Walker } from './touches';

const { abs, floor, sin } = Math;

/** Feet are this far below a note's place. */
const FEET = 7;
const FLYER_LIFT = 4;
const CHOCHIN_LIFT = 3;
const PACE: Partial<Record<string, number>> = { karakasa: 6, chochin: 3, tengu: 4 };
const HALO: Partial<Record<string, number>> = { tengu: 16, chochin: 13 };

export function laneColumn(lane: number): number {
  const at = Math.min(2, Math.max(0, lane));
  const left = Math.min(1, floor(at));
  return LANES[left] + (LANES[left + 1] - LANES[left]) * (at - left);
}

/** Who is being drawn; one record for all. */
const who = {} as Walker;

/** How he moves by what became of him. */
function moves({ state, t, i, al, move }: Walker): void {
  who.aside = who.rise = 0;
  who.turned = false;
  if (state === 'miss') who.aside = floor(30 * t) % 2 ? 1 : -1;
  else if (state === 'flee') who.aside = round(sin(25 * t));
  else if (state === 'hit' && move === 'brave') {
    who.turned = true;
    who.rise = round((1 - al) * 28);
    who.aside = round(2 * sin(4 * t + i));
  } else if (state === 'hit' && move === 'kind') who.rise = round(2 * abs(sin(5 * t + i)));
}

/** Everyone's name for the rig, by kind and number. */
const names = shelves<string>();
function nameOf({ type, i }: Walker): string {
  const shelf = names(type);
  shelf[2 * i] ??= `note|${type}|${i}`;
  return shelf[2 * i];
}

const rig = { anim: '', t: 0, dir: 1, id: '', gold: false, alpha: 1, shadow: false };

/** False when no rig can draw it. */
function byRig(ctx: Ctx, feet: number): boolean {
  if (!acOk('yokai')) return false;
  rig.anim = who.state === 'hold' ? 'come' : who.state;
  rig.t = who.t;
  rig.dir = who.turned ? -1 : 1;
  rig.id = nameOf(who);
  rig.gold = who.gold;
  rig.alpha = who.al;
  return !!acYokai(ctx, who.X + who.aside, feet, who.type, rig);
}

/** The plain sprite with all that a rig would bring along; `up`: its height above the ground. */
function bySprite(ctx: Ctx, up: number): void {
  const { type, state, gold, t, i, al, X, Y, turned } = who;
  const box = yokaiBox(type);
  const f = floor(state === 'flee' ? 24 * t : t * (PACE[type] ?? 5.5) * 2 + 0.7 * i) & 7;
  const face = ykExpr(state, t, i, type);
  const picture = gold ? yokaiGold(type, f, face) : yokai(type, f, face);
  const key = `note|${gold ? 'g' : ''}${type}|${f}|${face}`;
  const [left, top] = [X - box.cx + who.aside, Y + FEET - box.fy - up];
  const laid = { picture, key, left, top, f };
  const rim = gold && state !== 'miss' ? 1 : 0;
  const shown = rim ? outlined(picture, key, '#fff2b0') : picture;
  lay(ctx, turned ? flipped(shown) : shown, left - rim, top - rim, al);
  if (type === 'kitsune') kitsuneBi(ctx, X, Y, t, i, al, true);
  drawTouch(ctx, who, laid);
  ykFx(ctx, type, left, top, box, f, t, i, al, state, turned);
  if (state === 'flee' || state === 'miss')
    ykState(ctx, state, left, top, box, X, Y + FEET - up, t, i, al, gold, turned);
  drawStateOver(ctx, who, laid);
  if (rim) drawTwinkle(ctx, who);
}

function lights(ctx: Ctx, floats: number, flies: number): void {
  const { type, gold, t, i, al, X, Y } = who;
  if (gold) drawGoldTrail(ctx, who);
  const strength = al * (0.5 + 0.2 * sin(6 * t + i)) * (floats ? 1.3 : 1);
  light(ctx, X, Y - 4 - floats - flies, HALO[type] ?? 11, gold ? '#ffd24a' : YOKAI_GLOW[type]!, strength);
}

const second = {} as NightNote;

/** A double's other lane, and who walks there. */
function other(ctx: Ctx, note: NightNote, t: number, i: number, move: NightMove | null, beat: number): void {
  const [from, to] = [note.lane, note.lane2!].map((lane) => round(laneColumn(lane)));
  drawDoubleArc(ctx, from, to, round(note.y), t, opacity(note.alpha));
  Object.assign(second, note);
  second.lane = note.lane2!;
  second.kind = 'tap';
  drawNote(ctx, second, t, i + 0.5, move, beat);
}

/** `i` shifts every phase, so that neighbours don't walk in step. */
export function drawNote(ctx: Ctx, note: NightNote, t: number, i: number, move: NightMove | null, beat: number): void {
  const al = opacity(note.alpha);
  if (al <= 0) return;
  if (note.kind === 'double' && note.lane2 !== null) other(ctx, note, t, i, move, beat);
  const { state, gold } = note;
  const type = ykType(note.type);
  const cls = ykCls(type, note);
  const [X, Y] = [round(laneColumn(note.lane)), round(note.y)];
  Object.assign(who, { type, state, gold, t, i, al, move, X, Y });
  moves(who);
  if (note.kind === 'hold') drawHold(ctx, note, X, type, t, al);

  const flies = cls === 'flyer' && state !== 'garden' ? FLYER_LIFT : 0;
  const floats = type === 'chochin' ? CHOCHIN_LIFT : 0;
  lights(ctx, floats, flies);
  if (state === 'come') drawClassMark(ctx, cls, X, Y, t, al, beat);
  if (type === 'kitsune') kitsuneBi(ctx, X, Y, t, i, al, false);
  const half = type === 'tengu' ? 9 : 5;
  lay(ctx, shadowOf(half), X - half, Y + FEET - 1, al * (floats ? 0.25 : 0.4));

  // The rigs of those who never touch the ground lift themselves.
  if (byRig(ctx, Y + FEET - who.rise - (YK_AC_FLY[type] ? 0 : flies))) {
    if (type === 'kitsune') kitsuneBi(ctx, X, Y, t, i, al, true);
    if (state === 'hit') drawMoveReaction(ctx, who, Y - 22);
  } else bySprite(ctx, flies + floats + who.rise);
}
