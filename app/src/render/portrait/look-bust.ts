// The bust of any passenger, painted from body, hair, outfit and belongings, for when people have no rig. Hair is in look-hair.ts,
// clothes and belongings in look-things.ts.
import type { Look } from '../../actors/look';
import { hash, mix } from '../../art/kit';
import { lookParts } from '../../art/looks';
import { P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { animeEye, type Bust, bgEnd, disc, face, pbg, pframe, shoulders } from './kit';
import { hairBehind, hairOver } from './look-hair';
import { belongings, chest, outfit, topOf } from './look-things';

/** All that the painters of a look bust need to know. */
export interface Sitter extends ReturnType<typeof lookParts> {
  look: Look;
  hcL: string;
  hcD: string;
  /** Middle row and radius of the face, and the first row of the head. */
  fy: number;
  fr: number;
  ht: number;
}

function sitterOf(look: Look): Sitter {
  const parts = lookParts(look);
  const { body, hc } = parts;
  const fy = body === 'child' ? 27 : body === 'teen' ? 25 : 24;
  const fr = body === 'child' ? 11 : 10;
  return { ...parts, look, hcL: mix(hc, '#ffffff', 0.2), hcD: mix(hc, '#000000', 0.25), fy, fr, ht: fy - fr - 1 };
}

const IRISES = ['#4a3a2a', '#3a2a22', '#5a4030', '#2a2a3a'];

function features(ctx: Ctx, { body, seed, hc, hcD, skinD, fy }: Sitter): void {
  const ey = fy - 1;
  const elder = body === 'elder';
  for (const x of [17, 27]) animeEye(ctx, x, ey, IRISES[elder ? 0 : seed % 4], '#1a1010', elder ? 'arc' : 'open');
  if (elder) for (const x of [16, 27]) R(ctx, x, ey - 3, 5, 1, hc);
  else for (const x of [17, 27]) R(ctx, x, ey - 2, 4, 1, hcD);
  if (body === 'child' || body === 'teen') for (const x of [15, 31]) R(ctx, x, fy + 4, 3, 1, '#f49aa8');
  R(ctx, 22, fy + 6, 4, 1, '#b86a5a');
  const [left, right, row, colour] = elder ? [16, 31, fy + 3, skinD] : [21, 26, fy + 5, '#b86a5a'];
  P(ctx, left, row, colour);
  P(ctx, right, row, colour);
}

export function lookPortrait(ctx: Ctx, look: Look | null | undefined): void {
  const s = sitterOf(look ?? {});
  const { c, seed, skin, skinD, fy, fr } = s;
  pbg(ctx, mix(c, '#fff4e0', 0.62), mix(c, '#2a2238', 0.3));
  ctx.globalAlpha = 0.35;
  for (let i = 0; i < 6; i++) {
    disc(ctx, Math.floor(44 * hash(3.3 * i + seed)), Math.floor(26 * hash(5.1 * i + seed)), 2 + (i % 3), '#ffffff');
  }
  ctx.globalAlpha = 1;
  bgEnd(ctx);
  hairBehind(ctx, s);
  shoulders(ctx, ...topOf(s));
  outfit(ctx, s);
  chest(ctx, s);
  R(ctx, 21, fy + fr - 3, 6, 41 - fy - fr, skinD);
  face(ctx, skin, skinD, 24, fy, fr, fr);
  R(ctx, 23 - fr, fy - 1, 2, 4, skinD);
  R(ctx, 23 + fr, fy - 1, 2, 4, skinD);
  hairOver(ctx, s);
  features(ctx, s);
  belongings(ctx, s);
  pframe(ctx, mix(c, '#10141c', 0.45));
}

export const lookPortraitFn =
  (look: Look): Bust =>
  (ctx) =>
    lookPortrait(ctx, look);
