// The small passenger, 18 × 30 pixels, painted from a look: the order of its layers, its body, legs, arms and face.
// Outfits, hair and things have files of their own.
import { INK } from '../kit';
import type { PassengerPose } from '../passengers';
import { P, R } from '../pixels';
import type { Ctx } from '../surface';
import { hair, hairBehind } from './hair';
import { dk, lt, type ResolvedLook } from './resolve';
import { type Belongings, heldThings, openUmbrella, packBehind, wornThings } from './things';
import { torso } from './torso';

/** Top rows of head and torso, and the torso's height. */
const BODY = {
  adult: { hy: 6, ty: 13, th: 9 },
  teen: { hy: 8, ty: 15, th: 8 },
  elder: { hy: 9, ty: 16, th: 8 },
  child: { hy: 12, ty: 19, th: 5 },
};

/**
 * Everything the layers share for one drawing. figureOf fills it once and the painters only read
 * it, so they agree on where the body lies.
 */
export interface Figure extends Belongings {
  ctx: Ctx;
  p: PassengerPose;
  look: ResolvedLook;
  /** How far the pose moves everything above the legs. */
  dx: number;
  dy: number;
  /** Rows of head and torso, moved by the pose. */
  hy: number;
  ty: number;
  th: number;
  /** The row in which the legs begin; it stays. */
  ly: number;
  robe: boolean;
  /** A school uniform with a skirt, or one with a stand-up collar. */
  sailor: boolean;
  gakuran: boolean;
  top: string;
  topD: string;
}

const ROBES = ['yukata', 'kimono', 'monk'];
/**
 * With the school outfit, these hair styles choose the stand-up collar; any other style gets the
 * skirt.
 */
const SHORT_HAIR = ['short', 'cap', 'spiky', 'bald'];

/**
 * The legs start from the unmoved torso, so the feet stay on the ground while the rest bobs, bows
 * or sits down. An adult has ly = 13 + 9 = 22 in every pose.
 */
function figureOf(ctx: Ctx, look: ResolvedLook, p: PassengerPose, things: Belongings): Figure {
  const { hy, ty, th } = BODY[look.body];
  const bow = p.bow ?? 0;
  // An elder stoops by one column unless seated, on top of any bow: a deep bow gives 2 + 1 = 3.
  const dx = (bow === 1 ? 1 : bow === 2 ? 2 : 0) + (look.body === 'elder' && !p.sit ? 1 : 0);
  const dy = Math.trunc(p.bob ?? 0) + (bow === 1 ? 1 : bow === 2 ? 3 : 0) + (p.sit ? 3 : 0);
  const school = look.out === 'school';
  const gakuran = school && SHORT_HAIR.includes(look.hs);
  const sailor = school && !gakuran;
  const top = gakuran ? '#1c1c26' : sailor ? '#f4f2ec' : look.c;
  return {
    ...things,
    ctx,
    p,
    look,
    dx,
    dy,
    hy: hy + dy,
    ty: ty + dy,
    th,
    ly: ty + th,
    robe: ROBES.includes(look.out),
    sailor,
    gakuran,
    top,
    topD: school ? dk(top, 0.2) : look.cD,
  };
}

/** Trousers, their shade and the shoes. */
function trousers({ look: { out, c, cD }, gakuran, sailor }: Figure): [string, string, string] {
  const shoe = '#2a2226';
  // When standing, white remains only below the four rows of skin that are painted over it; an
  // adult's six leg rows leave two.
  if (sailor) return ['#f4f4f4', '#d8d8e0', shoe];
  if (gakuran) return ['#1c1c26', dk('#1c1c26', 0.25), shoe];
  const tone = {
    jacket: '#3e5e92',
    suit: dk(c, 0.15),
    work: dk(c, 0.2),
    apron: '#3a3a42',
  }[out as string];
  return [tone ?? cD, dk(tone ?? cD, 0.25), out === 'work' ? '#5a4a3a' : shoe];
}

/**
 * Three shapes make six frames: a stride, a plain stand and a lifted rear foot. Frames 3 to 5
 * repeat them with the leg colours exchanged, as if the legs had changed places. Without walk the
 * plain stand is kept.
 */
function legsStd({ ctx, p }: Figure, ly: number, [light, dark, shoe]: readonly string[]): void {
  const n = 28 - ly;
  const f = Math.trunc(p.legF ?? 0) % 6;
  const phase = p.walk ? f % 3 : 1;
  const reach = phase === 0 && n >= 3 ? 1 : 0;
  const lift = phase === 2 ? 1 : 0;
  const upper = Math.max(1, Math.floor(n / 2));
  const [rear, front] = f >= 3 ? [dark, light] : [light, dark];
  R(ctx, 9, ly, 3, upper, front);
  R(ctx, 9 + reach, ly + upper, 3, n - upper, front);
  R(ctx, 6, ly, 3, upper, rear);
  // A lifted shoe moves from row 28 to 27, so the shin above it gives up one row.
  R(ctx, 6 - reach, ly + upper, 3, n - upper - lift, rear);
  R(ctx, 9 + reach, 28, 4, 1, shoe);
  R(ctx, 6 - reach, 28 - lift, 4, 1, shoe);
}

function tabi(ctx: Ctx, x: number): void {
  R(ctx, x, 28, 3, 1, '#f4f0e6');
  P(ctx, x + 1, 28, '#8a5a3a');
}

function robeStanding({ ctx, p, look, ly }: Figure): void {
  const { c, cD, out } = look;
  // Only the rear foot moves: it starts at column 5 in frame 0 and at column 7 in frame 2. Frames
  // 3 to 5 lie past the end of the list and count as 0.
  const apart = p.walk ? ([1, 0, -1][Math.trunc(p.legF ?? 0) % 6] ?? 0) : 0;
  tabi(ctx, 6 - apart);
  tabi(ctx, 10);
  R(ctx, 5, ly, 8, 28 - ly, c);
  R(ctx, 12, ly, 1, 28 - ly, cD);
  R(ctx, 9, ly + 1, 1, 27 - ly, cD);
  R(ctx, 5, 27, 8, 1, cD);
  if (out !== 'yukata') return;
  P(ctx, 6, ly + 1, '#f4f0e6');
  P(ctx, 11, ly + 2, '#f4f0e6');
  P(ctx, 7, 26, '#f4f0e6');
}

/** Lap and knees show below and before the torso, or nobody would see that the person sits. */
function seated(f: Figure): void {
  const { ctx, look, robe, sailor, ty, th } = f;
  const [cloth, dark, shoe] = trousers(f);
  // The limit keeps the shin's height, 26 - y, from falling below zero. An adult has 16 + 9 = 25
  // and one row of shin; a child's 22 + 5 = 27 becomes 26 and leaves none.
  const y = Math.min(26, ty + th);
  if (robe) {
    R(ctx, 5, y - 1, 10, 3, look.c);
    R(ctx, 5, y + 1, 10, 1, look.cD);
    R(ctx, 12, y + 2, 3, 26 - y, look.cD);
    tabi(ctx, 13);
    return;
  }
  const [thigh, under] = sailor ? [look.skin, look.skinD] : [cloth, dk(cloth, 0.2)];
  R(ctx, 6, y, 9, 2, thigh);
  R(ctx, 6, y + 1, 9, 1, under);
  R(ctx, 13, y + 2, 2, 26 - y, dark);
  R(ctx, 13, 28, 3, 1, shoe);
  if (!sailor) return;
  R(ctx, 5, y, 7, 2, '#283a72');
  R(ctx, 5, y + 1, 7, 1, '#1c2a58');
}

function standing(f: Figure): void {
  const { ctx, look, ly, sailor } = f;
  if (f.robe) {
    robeStanding(f);
    return;
  }
  legsStd(f, ly, trousers(f));
  if (!sailor) return;
  R(ctx, 6, ly, 6, 4, look.skin);
  P(ctx, 11, ly + 3, look.skinD);
  // The skirt begins one row above the legs, so no gap opens when a bob lifts the torso by a row.
  // At rest the torso covers that row.
  R(ctx, 5, ly - 1, 8, 3, '#283a72');
  for (const x of [6, 9, 12]) R(ctx, x, ly, 1, 2, '#1c2a58');
}

const SWING = [1, 1, 0, -1, -1, 0];

function arm({ ctx, look, ty, th }: Figure, x: number, swing: number, sleeve: string): void {
  // The hand takes the last of these n rows. An adult's torso of 9 gives n = 8: three rows of
  // upper sleeve, four of lower sleeve and the hand. heldThings finds the hand by the same sum, so
  // change both together.
  const n = Math.max(4, th - 1);
  const upper = Math.floor((n - 1) / 2);
  R(ctx, x, ty + 1, 1, upper, sleeve);
  R(ctx, x + swing, ty + 1 + upper, 1, n - 1 - upper, sleeve);
  P(ctx, x + swing, ty + n, look.skin);
}

function arms(f: Figure): void {
  const { ctx, p, look, dx, ty, th, robe, top, topD } = f;
  const swing = p.walk ? SWING[Math.trunc(p.legF ?? 0) % 6] : 0;
  const [back, front] = robe ? [look.c, look.cD] : [top, topD];
  const raised = p.arm === 'up1' || p.arm === 'up2';
  if (robe) {
    const n = Math.min(6, th - 1);
    R(ctx, 3 + dx, ty + 1, 2, n, look.c);
    R(ctx, 3 + dx, ty + n, 2, 1, look.cD);
    if (!raised) {
      R(ctx, 13 + dx, ty + 1, 2, n, look.c);
      R(ctx, 13 + dx, ty + n, 2, 1, look.cD);
    }
  }
  // The two arms get opposite signs, so they swing against each other.
  arm(f, 4 + dx, swing, back);
  if (!raised) {
    arm(f, 13 + dx, -swing, front);
    return;
  }
  R(ctx, 13 + dx, ty - 3, 1, 5, front);
  R(ctx, 13 + dx + (p.arm === 'up2' ? 1 : 0), ty - 5, 2, 2, look.skin);
}

function face({ ctx, p, look, dx, hy }: Figure): void {
  const { body, skinD } = look;
  const old = body === 'elder';
  for (const x of [7 + dx, 10 + dx]) {
    if (old || p.wink) P(ctx, x, hy + 4, INK);
    else R(ctx, x, hy + 3, 1, 2, INK);
  }
  if (old) P(ctx, 11 + dx, hy + 5, '#f0a0a0');
  else if (body !== 'adult') {
    P(ctx, 6 + dx, hy + 5, '#ff9aa8');
    P(ctx, 11 + dx, hy + 5, '#f08a98');
  }
  R(ctx, 8 + dx, hy + 6, 2, 1, skinD);
}

function glassesAndMask({ ctx, look, dx, hy }: Figure): void {
  if (look.acc.includes('glasses')) {
    for (const x of [6, 9]) {
      R(ctx, x + dx, hy + 3, 3, 2, '#4a4a5a');
      P(ctx, x + 1 + dx, hy + 3, '#bfd8ec');
      // The lenses cover the eyes that face has painted, so the lower pixel of each eye is set
      // again here.
      P(ctx, x + 1 + dx, hy + 4, INK);
    }
  }
  if (look.acc.includes('mask')) {
    R(ctx, 7 + dx, hy + 5, 5, 2, '#f4f4f8');
    P(ctx, 6 + dx, hy + 4, '#f4f4f8');
  }
}

/** Paints a person facing right, the soles on row 28 and the middle on column 9. */
export function drawLook(ctx: Ctx, look: ResolvedLook, p: PassengerPose, things: Belongings): void {
  const f = figureOf(ctx, look, p, things);
  const { dx, hy } = f;
  // Layers go from back to front: the pack and loose hair must come before the body, which hides
  // part of them.
  packBehind(f);
  hairBehind(f);
  if (p.sit) seated(f);
  else standing(f);
  torso(f);
  wornThings(f);
  arms(f);
  heldThings(f);
  // The head fills the six rows right above the torso, since ty is hy + 7 for every body. Hair,
  // face and glasses lie on this skin and have to follow it.
  R(ctx, 6 + dx, hy + 1, 6, 6, look.skin);
  R(ctx, 11 + dx, hy + 1, 1, 6, look.skinD);
  hair(f, lt(look.hc, 0.18));
  face(f);
  glassesAndMask(f);
  openUmbrella(f);
}
