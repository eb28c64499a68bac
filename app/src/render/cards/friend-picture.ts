// The picture of a new yokai friend: dusk at the station, the friend in the light of the paper-lantern shelter.
import { hash, mk } from '../../art/kit';
import { glow, P, R } from '../../art/pixels';
import type { Ctx, Surface } from '../../art/surface';
import { QM } from '../../core/qm';
import { ukMount } from '../keepsakes/postcards/strokes';
import { round } from './context';
import { dots } from './palette';
import { E, gradient } from './paper';
import { starrySky } from './picture-card';

const { floor, abs } = Math;

/**
 * Paints the sky over the full height and stands both ranges of hills on base. Whatever shows
 * below base is covered again by platform, which therefore has to run after this.
 */
function dusk(ctx: Ctx, w: number, h: number, base: number): void {
  gradient(ctx, 0, 0, w, h, [
    [0, '#1e2450'],
    [0.5, '#5a4a7a'],
    [0.78, '#e8a07a'],
    [1, '#f4c890'],
  ]);
  starrySky(ctx, 40, w, 0.4 * h, [3.3, 7.1], '#c8d0f0');
  const [mx, my] = [round(0.8 * w), round(0.18 * h)];
  E(ctx, mx, my, 5, 5, '#fff4d0');
  // The darker disc, shifted two pixels right and one up, hides most of the pale one and leaves a
  // crescent.
  E(ctx, mx + 2, my - 1, 4, 4, '#3a3a6a');
  ukMount(ctx, w, base, 0.25 * w, 0.3 * h, 0.45 * w, '#3a3a62', '#4a4a72');
  ukMount(ctx, w, base, 0.75 * w, 0.22 * h, 0.4 * w, '#2a2c4e', '#34385a');
}

function platform(ctx: Ctx, w: number, h: number, base: number): void {
  R(ctx, 0, base, w, h - base, '#3a3448');
  R(ctx, 0, base, w, 3, '#8a8494');
  R(ctx, 0, base, w, 1, '#c8c4cc');
  dots(ctx, 0, w, base + 2, '#d8b040');
  for (let x = 0; x < w; x += 9) R(ctx, x, base + 3, 1, 8, '#4a4458');
}

/**
 * Here x and y are the upper left corner of the glow, so callers subtract the radius. Alpha and
 * blending return to their defaults at the end, because the plain shapes painted afterwards set
 * neither.
 */
function lighter(ctx: Ctx, radius: number, colour: string, x: number, y: number, alpha: number): void {
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = alpha;
  ctx.drawImage(glow(radius, colour), x, y);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

function shelterLight(ctx: Ctx, lx: number, top: number, base: number): void {
  lighter(ctx, 16, '#ffb060', lx - 16, top - 2, 0.28);
  ctx.globalCompositeOperation = 'lighter';
  // Light on the platform's second row, in strips that touch but don't overlap, so that no spot is
  // brightened twice. Alpha falls from 0.22 in the middle to 0.02 at either end; dividing by 11
  // rather than 10 keeps the outermost strips from vanishing.
  for (let i = -10; i <= 10; i++) {
    ctx.globalAlpha = 0.22 * (1 - abs(i) / 11);
    R(ctx, lx + 2 * i, base + 1, 2, 1, '#ffc070');
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** Two posts with a beam, and the big paper lantern in which guests stay. */
function shelter(ctx: Ctx, lx: number, top: number): void {
  // The posts are 38 pixels long and start at top - 8. They end exactly on the platform because
  // yk16Art sets top to base - 30.
  R(ctx, lx - 13, top - 8, 1, 38, '#4a3426');
  R(ctx, lx + 12, top - 8, 1, 38, '#4a3426');
  R(ctx, lx - 15, top - 9, 30, 2, '#5a3e2c');
  R(ctx, lx - 1, top - 7, 2, 3, '#2a2226');
  E(ctx, lx, top + 7, 9, 11, '#f0a050');
  R(ctx, lx - 3, top + 2, 7, 10, '#ffd890');
  // Seven ribs, two pixels apart. The middle one (i = 6, inset 0) is 16 wide; the outermost (inset
  // 12) start three pixels further in and are 10 wide, which follows the round body.
  for (let i = -6; i <= 18; i += 4) {
    const inset = abs(i - 6);
    R(ctx, lx - 8 + floor(inset / 4), top + 1 + i / 2, 16 - floor(inset / 2), 1, '#e8904a');
  }
  R(ctx, lx - 5, top - 4, 10, 2, '#2a2226');
  R(ctx, lx - 5, top + 17, 10, 2, '#2a2226');
  R(ctx, lx - 2, top + 4, 4, 5, '#c8402a');
}

/**
 * Summer and the rainy season share this very array, and seasonInTheAir compares by identity to
 * decide on fireflies. An equal copy in the map would lose them.
 */
const SUMMER = ['#d8ff8a', '#a8f0a0'] as const;
const AIR = new Map<string, readonly [string, string]>([
  ['spring', ['#f8c4d4', '#f0a0b8']],
  ['autumn', ['#e8582a', '#f0a03a']],
  ['winter', ['#ffffff', '#e0e8f4']],
  ['summer', SUMMER],
  ['rainy', SUMMER],
]);

/** Petals, leaves, snow or the glitter of summer, with fireflies. */
function seasonInTheAir(ctx: Ctx, w: number, base: number, season: string): void {
  const colours = AIR.get(season) ?? AIR.get('autumn')!;
  for (let i = 0; i < 18; i++) {
    // Positions come from hashes of the index, so the same size and season give the same picture
    // each time.
    const [x, y] = [floor(hash(5.3 * i + 1) * w), 4 + floor(hash(2.1 * i + 3) * (base - 6))];
    P(ctx, x, y, colours[i % 2]);
    if (i % 3 === 0 && season !== 'winter') P(ctx, x + 1, y, colours[1]);
  }
  if (colours !== SUMMER) return;
  for (let i = 0; i < 6; i++) {
    const [x, y] = [floor(hash(9.1 * i) * w), floor(base - 20 + hash(4.4 * i) * 18)];
    lighter(ctx, 3, '#c8ff80', x - 3, y - 3, 0.5);
  }
}

/**
 * The shadow is painted here and the actor's own is turned off. If drawing throws, a pale oval
 * takes the friend's place and the card is still finished.
 */
function friend(ctx: Ctx, id: string, x: number, feet: number): void {
  ctx.globalAlpha = 0.35;
  E(ctx, x, feet, 12, 2, '#120a18');
  ctx.globalAlpha = 1;
  try {
    QM.Actors?.drawYokai(ctx, x, feet, id, { anim: 'hit', t: 0.35, dir: -1, id: 'card16', shadow: false });
  } catch (error) {
    console.warn('[card] a friend', id, error);
    E(ctx, x, feet - 10, 8, 10, '#c8e8c0');
  }
}

/** Paints the friend in its new home. */
export function yk16Art(id: string, w: number, h: number, season: string, home: string): Surface {
  const picture = mk(w, h);
  const ctx = picture.getContext();
  // Everything is placed from base and lx. For a picture of 118 by 80, base is 56, the lantern's
  // middle is at 28 and top is 26.
  const base = round(0.7 * h);
  const [lx, top] = [round(0.24 * w), base - 30];
  dusk(ctx, w, h, base);
  platform(ctx, w, h, base);
  shelterLight(ctx, lx, top, base);
  shelter(ctx, lx, top);
  seasonInTheAir(ctx, w, base, season);
  friend(ctx, id, round(0.56 * w), base + 2);
  // The friend stands on the platform in either case; this home only adds a dim shape inside the
  // lantern, so it must follow shelter.
  if (home === 'lantern') {
    ctx.globalAlpha = 0.5;
    E(ctx, lx, top + 9, 3, 3, '#2a1a10');
    ctx.globalAlpha = 1;
  }
  return picture;
}
