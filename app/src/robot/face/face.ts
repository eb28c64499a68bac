// The face: a small screen, or the lantern's lit paper, with eyes, mouth and blush. Each look is one painted sprite.
// What he feels and where he looks is decided elsewhere; the eyes are painted by eyes.ts and the mouth by mouths.ts.
import { mix } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import { clamp, round } from '../maths';
import { BLUSH2, COLORS as K } from '../paint/colours';
import { flameP, type RigPalette } from '../paint/palette';
import { R, type RigSprite, spr } from '../paint/sprites';
import { HEADS, type HeadId } from '../parts';
import type { EyeShape } from './expressions';
import { type EyeSpot, eye1, eyeHi } from './eyes';
import { mouth1, mouthHi } from './mouths';

/** What the face shows of the eyes. */
export interface FaceEyes {
  sL: EyeShape;
  sR: EyeShape;
  /** Rows of each eye that the shutter covers, 0..3r. */
  nL: number;
  nR: number;
  /** Glint, −1..1. */
  gx: number;
  gy: number;
  /** Shift of both eyes by a whole pixel. */
  lx: number;
  ly: number;
  /** Halo, 0..3. */
  gq: number;
  /** Blush, 0..2. */
  bl: number;
}

/** The dark screens' colours; the lantern's paper comes from the palette. */
const FBG = { box: K.face, round: '#1e2a3a', tv: '#18282e', dome: '#111c2a' } as const;

function screen(ctx: Ctx, id: keyof typeof FBG, p: RigPalette, fw: number, fh: number, r: number): void {
  const dome = id === 'dome';
  const square = (x: number, y: number, colour: string) => R(ctx, x * r, y * r, r, r, colour);
  R(ctx, 0, 0, fw * r, fh * r, FBG[id]);
  R(ctx, 0, 0, fw * r, r, dome ? '#1e3248' : K.faceL);
  const rim = id === 'round' ? mix(p.m, '#10141c', 0.32) : id === 'tv' ? p.mDD : K.ink;
  square(0, fh - 1, rim);
  square(fw - 1, fh - 1, rim);
  if (id === 'round' || id === 'tv') {
    square(0, 0, rim);
    square(fw - 1, 0, rim);
  }
  if (id === 'tv') for (let y = 1; y < fh * r; y += 2) R(ctx, 0, y, fw * r, 1, 'rgba(160,255,220,0.07)');
  if (dome) for (let j = 0; j < fh * r; j++) R(ctx, (fw - 3) * r - j, j, r, 1, 'rgba(170,230,255,0.13)');
  if (id === 'round') {
    square(1, 1, 'rgba(255,255,255,0.16)');
    R(ctx, 2 * r, 0, 2 * r, Math.max(1, r >> 1), 'rgba(255,255,255,0.16)');
  } else square(1, 0, K.faceM);
  square(fw - 2, fh - 2, dome ? '#1a2a3e' : '#26303f');
  if (r > 1) {
    R(ctx, r, r + 1, 2 * r, 1, 'rgba(255,255,255,0.07)');
    R(ctx, fw * r - r - 2, r, 2, 1, 'rgba(255,255,255,0.07)');
  }
}

function paper(ctx: Ctx, p: RigPalette, fw: number, fh: number, r: number): void {
  R(ctx, 0, 0, fw * r, fh * r, p.wp);
  R(ctx, 0, r, fw * r, r, p.wpD);
  R(ctx, 0, 5 * r, fw * r, r, p.wpD);
  R(ctx, r, 2 * r, (fw - 2) * r, 3 * r, p.wpG);
}

/** Cheeks at one pixel a cheek: pink corners, a little more of them when it is strong. */
function blush1(ctx: Ctx, level: number, fw: number, my: number, bg: string, dark: boolean): void {
  for (const [edge, inner] of [
    [0, 1],
    [fw - 1, fw - 2],
  ]) {
    R(ctx, edge, my - 1, 1, 1, K.blush);
    if (level > 1) {
      R(ctx, inner, my - 1, 1, 1, BLUSH2);
      R(ctx, edge, my, 1, 1, mix(K.blush, bg, 0.3));
    } else if (dark) R(ctx, edge, my, 1, 1, mix(K.blush, bg, 0.5));
  }
}

/** Cheeks on the fine face: a soft glow, or three slanted stripes when it is strong. */
function blushHi(ctx: Ctx, level: number, fw: number, my: number, bg: string, r: number): void {
  const half = Math.max(1, r >> 1);
  for (const side of [0, 1]) {
    const x0 = side * (fw - 2) * r;
    const y0 = (my - 1) * r;
    if (level > 1) {
      for (let s = 0; s < 3; s++) {
        for (let q = 0; q <= r; q++) R(ctx, Math.trunc(x0 + 0.66 * r * s + 0.5 * (r - q)), y0 + q, half, 1, BLUSH2);
      }
      continue;
    }
    const x = x0 + side * (r >> 1);
    R(ctx, x, y0, round(1.5 * r), r, mix(K.blush, bg, 0.25));
    R(ctx, x, y0 + r, round(1.5 * r), r >> 1, mix(K.blush, bg, 0.6));
  }
}

function paintFace(ctx: Ctx, id: HeadId, own: RigPalette, e: FaceEyes, mouth: string, r: number): void {
  const { face, e1, e2, ey: row, my } = HEADS[id];
  const [, , fw, fh] = face;
  const flame = id === 'lantern';
  if (flame) paper(ctx, own, fw, fh, r);
  else screen(ctx, id, own, fw, fh, r);
  const p = flame ? flameP(own) : own;
  const bg = flame ? own.wpG : FBG[id];
  const lift = e.sL === 'surprised' || e.sR === 'surprised' ? 1 : 0;
  const ex1 = clamp(e1 + e.lx, 0, fw - 6);
  const ex2 = clamp(e2 + e.lx, 3, fw - 3);
  const ey = clamp(row + e.ly, lift, fh - 3);
  const spot: EyeSpot = {
    p,
    bg,
    lid: flame ? own.wpD : id === 'dome' ? '#22344a' : K.faceL,
    gx: e.gx,
    gy: e.gy,
    halo: e.gq,
    w: fw * r,
    h: fh * r,
  };
  const eye = r === 1 ? eye1 : eyeHi;
  eye(ctx, spot, e.sL, ex1, ey, 0, e.nL, r);
  eye(ctx, spot, e.sR, ex2, ey, 1, e.nR, r);
  if (e.bl > 0 && r === 1) blush1(ctx, e.bl, fw, my, bg, !flame);
  else if (e.bl > 0) blushHi(ctx, e.bl, fw, my, bg, r);
  const mx = Math.floor((ex1 + ex2 + 3) / 2) - 1;
  const closed = flame ? '#8a5228' : K.faceM;
  if (r === 1) mouth1(ctx, mouth, mx, my, p, closed);
  else mouthHi(ctx, mouth, mx, my, r, p, closed);
}

/** The face at `r` × `r` pixels for each of the head's own, to be placed on the head's face rectangle. */
export function faceSprite(id: HeadId, p: RigPalette, e: FaceEyes, mouth: string, r: number): RigSprite {
  const [, , fw, fh] = HEADS[id].face;
  const eyes = `${e.sL}|${e.sR}|${e.nL}|${e.nR}|${e.gx}|${e.gy}|${e.lx}|${e.ly}`;
  return spr(`F|${id}|${p.k}|${eyes}|${mouth}|${e.gq}|${e.bl}|${r}`, fw * r, fh * r, 0, 0, (ctx) =>
    paintFace(ctx, id, p, e, mouth, r),
  );
}
