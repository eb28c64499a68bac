// The robot's motion as a stick figure: one film strip for each clip, emote and habit, feet on the ground line.
// Red is the near side, blue the far one; the gold dot is the tip of a tool or a loose thing.
import { P as dot, line, R } from '../../app/src/art/pixels';
import { Surface } from '../../app/src/art/surface';
import { EMOTE_IDS, emoteLength } from '../../app/src/robot/clips/emotes/index';
import { type Habit, IDLES, microDo } from '../../app/src/robot/clips/habits';
import { A } from '../../app/src/robot/clips/index';
import { applyEmote } from '../../app/src/robot/clips/layer';
import { beginMoment, type Motion } from '../../app/src/robot/clips/moment';
import { config, type RigConfig } from '../../app/src/robot/config';
import { lerp, round } from '../../app/src/robot/maths';
import type { RigParams } from '../../app/src/robot/params';
import { HEADS } from '../../app/src/robot/parts';
import { geom, newPose, type Pose, reset } from '../../app/src/robot/pose/pose';
import type { SheetItem } from '../sheet';
import { SECONDS } from './robot';

/**
 * Ten cells of 34 by 46 make a strip of 340 by 46. The ground line is row 42, which leaves three
 * rows below it.
 */
const FRAMES = 10;
const W = 34;
const H = 46;
const GROUND = 42;

type Ctx = ReturnType<Surface['getContext']>;

/**
 * Draws an arm or a leg as two equal bones of length len from the joint to the target. Up to 2 *
 * len the elbow bends; beyond that the bones stretch, by half at most. With len 4, a target 12
 * away is just reached with a straight limb, and for one 16 away the limb ends 4 short.
 */
function limb(g: Ctx, x0: number, y0: number, tx: number, ty: number, len: number, bend: number, colour: string): void {
  const d = Math.hypot(tx - x0, ty - y0);
  const stretch = Math.min(1.5, Math.max(1, d / (2 * len)));
  const reach = Math.min(d, 2 * len * stretch);
  const base = Math.atan2(ty - y0, tx - x0);
  // The angle between the first bone and the straight line to the target, from the triangle with
  // two equal sides. With len 3.7 and a target 5 away it is acos(5 / 7.4), about 47 degrees, and
  // the sign of bend picks the side. The cap at 1 keeps rounding from giving acos a value that
  // would return NaN.
  const turn = base + bend * Math.acos(Math.min(1, reach / (2 * len * stretch)));
  const ex = round(x0 + Math.cos(turn) * len * stretch);
  const ey = round(y0 + Math.sin(turn) * len * stretch);
  line(g, x0, y0, ex, ey, colour);
  line(g, ex, ey, round(x0 + Math.cos(base) * reach), round(y0 + Math.sin(base) * reach), colour);
}

/**
 * The colour of the eyes for some expressions. All others get the gold that figure falls back on.
 */
const FACES: Record<string, string> = { joy: '#7cf09a', smile: '#7cf09a', sad: '#6a9ae8', worried: '#6a9ae8' };

/**
 * Paints from back to front: far hand, far foot, near foot, body, head, near hand, then the tool.
 * The order is what puts the red arm before the body and the blue one behind it.
 */
function figure(g: Ctx, x: number, P: Pose, c: RigConfig): void {
  const q = geom(P, c);
  const air = round(P.air);
  const ox = x + 14;
  // Rows grow downwards, so a negative air lifts the whole figure off the ground line.
  const oy = GROUND + air;
  // The last argument is a colour in spite of its name; the knee's side is fixed by the -1 in the
  // call of limb. The leg ends one row above the sole, which is a bar four wide.
  const foot = (hip: number, fx: number, fy: number, bend: string) => {
    const ax = ox + round(hip + fx);
    const ay = oy + round(-1 + fy);
    limb(g, ox + q.bodyX + hip, oy + q.bodyB - 1, ax, ay - 1, 3.7, -1, bend);
    R(g, ax - 1, ay, 4, 1, bend);
  };
  const hand = (sx: number, sy: number, hx: number, hy: number, bend: number, colour: string, closed: number) => {
    limb(g, ox + sx, oy + sy, ox + round(sx + hx), oy + round(sy + hy - 1), c.la, bend, colour);
    // An open hand shows as one more pixel beside its end, a closed one has none.
    if (!closed) dot(g, ox + round(sx + hx) + 1, oy + round(sy + hy) - 2, colour);
  };
  hand(q.fsx, q.fsy, P.hFx, P.hFy, P.bF, '#3a5ad0', P.gripF);
  // Only jointed legs are drawn as limbs. For any other kind the second test draws a single grey
  // block, which is why this first one has no else.
  if (c.legs === 'legs') foot(q.fhip, P.fFx, P.fFy, '#2a3a90');
  if (c.legs === 'legs') foot(q.nhip, P.fNx, P.fNy, '#b03040');
  else R(g, ox - 4, oy - 3, 8, 3, '#444');
  R(g, ox + q.bodyX - 5, oy + q.bodyT, c.bw, c.bh, '#5f9d8d');
  const head = HEADS[c.head];
  const hx = ox + q.headX - head.ax;
  const hy = oy + q.headB - head.h;
  R(g, hx, hy, head.w, head.h, P.view ? '#4a7a6d' : '#8fc9b9');
  // Any view other than zero gives a darker head without a face.
  if (!P.view) {
    const [fx, fy, fw, fh] = head.face;
    const shift = P.turn > 0.45 ? 1 : 0;
    R(g, hx + fx + shift, hy + fy, fw, fh, '#202a38');
    // The gaze set in the pose's eye goes before lx and ly. A 0 there counts as a gaze of its own,
    // since only a missing value falls through.
    const px = round(P.eye?.px ?? P.lx);
    const py = round(P.eye?.py ?? P.ly);
    // A shut eye becomes a bar one row high, two rows further down, where the lowest row of the
    // open eye would be. The lid has to be above 0.6; at exactly 0.6 the eye is still open.
    const shut = (P.eye?.lid ?? 0) > 0.6 || P.expr === 'sleep';
    for (const e of [head.e1, head.e2]) {
      R(
        g,
        hx + fx + shift + e + px,
        hy + fy + head.ey + py + (shut ? 2 : 0),
        3,
        shut ? 1 : 3,
        FACES[P.expr] ?? '#ffd45e',
      );
    }
  }
  hand(q.nsx, q.nsy, P.hNx, P.hNy, P.bN, '#e83a4a', P.gripN);
  if (P.tip || P.ifree) dot(g, ox + round(P.iTx), oy + round(P.iTy), '#ffe27a');
  // A long tool is a line of six pixels from the near hand along the angle ia. As rows grow
  // downwards, -1.57 points straight up.
  if (P.item === 'hammer' || P.item === 'saw' || P.item === 'brush') {
    const wx = ox + round(q.nsx + P.hNx);
    const wy = oy + round(q.nsy + P.hNy - 1);
    line(g, wx, wy, round(wx + 6 * Math.cos(P.ia)), round(wy + 6 * Math.sin(P.ia)), '#ffe27a');
  }
}

/**
 * Calls pose once for each cell with its share of the time, and draws what it left in P. The text
 * it returns goes behind the label.
 */
function strip(label: string, st: RigParams, pose: (P: Pose, c: RigConfig, share: number) => string): SheetItem {
  const picture = new Surface(W * FRAMES, H);
  const g = picture.getContext();
  R(g, 0, 0, picture.width, H, '#c9d6dc');
  R(g, 0, GROUND, picture.width, 1, '#54463a');
  const P = newPose();
  const c = config(st);
  beginMoment(st, null, 1);
  let note = '';
  for (let i = 0; i < FRAMES; i++) {
    // One pose serves the whole strip, so it has to be cleared, or a value that a clip sets in
    // only some of its moments would stay on in the later cells.
    reset(P);
    // The shares run from 0 to 0.9, so a clip that loops doesn't show its first moment twice. An
    // empty note keeps the one before it.
    note = pose(P, c, i / FRAMES) || note;
    figure(g, i * W, P, c);
  }
  return { label: `${label} ${note}`, picture };
}

/** Seconds that a strip covers, where it isn't two. */
const LENGTHS: Record<string, number> = {
  ...SECONDS,
  idle: 12,
  sit: 6.4,
  rest: 5,
  b16_saw: 0.6,
  b16_hammer: 0.8,
  b16_lift: 2.8,
  b16_tile: 1.5,
  b16_brush: 1.1,
  b16_fetch: 1.3,
  b16_put: 1,
  b16_ribbon: 3,
  b16_tea: 3,
  b16_measure: 2.4,
};
/**
 * Pixels a second. Being listed here is also what makes clip set moving to 1.
 */
const SPEEDS: Record<string, number> = { walk: 13, run: 30, walk_up: 11, walk_down: 11, carry: 13 };

/**
 * Plays a clip directly through the table A, without the drawing code's memory, so every cell
 * depends only on its own time and on st.
 */
function clip(anim: string, st: RigParams = {}, label = anim): SheetItem {
  const L: Motion = { dist: 0, moving: 0, heavy: 0, slope: 0, tdx: null };
  return strip(label, { ...st, anim }, (P, c, share) => {
    // A walk lasts 9 / 13 of a second at 13 pixels a second, so its strip covers 9 pixels, and the
    // cell at share 0.5 stands at 4.5. Entries in LENGTHS replace those of SECONDS: idle is 12
    // here and not 14.
    const ta = share * (LENGTHS[anim] ?? 2);
    L.moving = anim in SPEEDS ? 1 : 0;
    L.dist = (SPEEDS[anim] ?? 0) * ta;
    L.heavy = ['crate', 'log', 'stone', 'tile'].includes(c.hold ?? '') ? 1 : 0;
    // The copy of st made above is shallow, so this writes into the same job object that config
    // was given. The clip therefore needs a job in st, as building passes it.
    if (anim === 'b16_climb') (st.job as { high: number }).high = share;
    // A name that isn't in the table leaves the cleared pose, so its strip shows a figure that
    // doesn't move.
    A.get(anim)?.(P, c, ta, ta, L);
    return P.item ?? '';
  });
}

const building = (anim: string, item: string | null, high = 0) =>
  clip(anim, { job: { step: 'x', item, high } }, `${anim} ${item ?? ''}`);

const still: Motion = { dist: 0, moving: 0, heavy: 0, slope: 0, tdx: null };

/**
 * The record is the very object inside st, so setting its t below moves the emote on for
 * applyEmote.
 */
function emote(id: string): SheetItem {
  const record = { id, t: 0 };
  const st: RigParams = { emote: record };
  return strip(id, st, (P, c, share) => {
    // Leaves out the first moments and the end of the emote. For one of 2 seconds the cells run
    // from 0.1 to about 1.76.
    const te = lerp(0.05, 0.97, share) * emoteLength(id);
    record.t = te;
    // The idle pose has to come first, because the emote is laid over whatever is already in P.
    A.get('idle')?.(P, c, te, te, still);
    applyEmote(P, c, st, 'idle', te, still);
    return P.fx2 ?? '';
  });
}

/**
 * The time handed over runs from 1.2 in the first cell to 4.26 in the last.
 */
const habit = (id: Habit) =>
  strip(id, { env: { ph: 'day' } }, (P, c, share) => {
    microDo(P, c, 0, 3, 1.2 + 3.4 * share, id, false);
    return '';
  });

/**
 * Some strips share a label, such as walk; the item that clip returns as a note tells them apart.
 */
export const sheets: Record<string, () => SheetItem[]> = {
  'stick-travel': () => [
    ...['walk', 'run', 'walk_down', 'walk_up', 'board', 'drive', 'lantern'].map((id) => clip(id)),
    clip('walk', { holding: 'broom' }, 'walk'),
    clip('walk', { holding: 'log' }, 'walk'),
    clip('walk', { holding: 'crate' }, 'walk'),
    clip('carry', { holding: 'stone' }, 'carry'),
    clip('carry'),
    clip('walk', { parts: { legs: 'springs' } }, 'walk on springs'),
    clip('walk', { parts: { legs: 'wheels' } }, 'walk on wheels'),
  ],
  'stick-resting': () => [
    ...['idle', 'sit', 'sleep', 'rest', 'sad', 'think', 'read', 'broken'].map((id) => clip(id)),
    clip('sit', { seat: 8, holding: 'cup' }, 'sit on a seat'),
    clip('rest', { holding: 'cup' }, 'rest'),
    clip('idle', { mood: -0.8 }, 'idle, sad'),
    clip('idle', { mood: 0.8, holding: 'postcard' }, 'idle, happy'),
  ],
  'stick-work': () =>
    ['sweep', 'fix', 'water', 'feed', 'kick', 'break', 'photo', 'fight', 'trade'].map((id) => clip(id)),
  'stick-social': () => [
    ...['talk', 'listen', 'wave', 'pet', 'petted', 'give', 'take', 'celebrate', 'bow'].map((id) => clip(id)),
    clip('talk', { holding: 'furoshiki' }, 'talk'),
  ],
  'stick-building': () => [
    building('b16_measure', 'tape'),
    building('b16_measure', 'tape', 0.5),
    building('b16_saw', 'saw'),
    building('b16_hammer', 'hammer'),
    building('b16_hammer', 'stake'),
    building('b16_hammer', 'chisel'),
    building('b16_hammer', 'top'),
    building('b16_lift', 'log'),
    building('b16_tile', 'tile'),
    building('b16_brush', 'paint'),
    building('b16_fetch', 'plank'),
    building('b16_put', 'log'),
    building('b16_admire', null),
    building('b16_ribbon', 'ribbon'),
    building('b16_tea', 'cup'),
    building('b16_climb', 'hammer'),
  ],
  'stick-emotes': () => EMOTE_IDS.map(emote),
  'stick-habits': () => IDLES.map(habit),
};
