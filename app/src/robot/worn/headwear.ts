// What sits on the head: the stationmaster's cap, souvenirs, and the tips of the antennas.
import { mix } from '../../art/kit';
import { map } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { COLORS as K } from '../paint/colours';
import type { RigPalette } from '../paint/palette';
import { Px, R, type RigSprite, spr } from '../paint/sprites';

/** The cap for a crown `cw` wide; its badge moves `shift` pixels when he turns. */
export function capSprite(cw: number, shift: number, back: boolean): RigSprite {
  const mid = Math.floor(cw / 2);
  return spr(`C|${cw}|${shift}${back ? 'b' : ''}`, cw + 3, 5, 1 + mid, 5, (ctx) => {
    R(ctx, 2, 0, cw - 2, 1, K.cap);
    R(ctx, 1, 1, cw, 2, K.cap);
    R(ctx, 2, 0, mid, 1, K.capL);
    Px(ctx, 1, 1, K.capL);
    R(ctx, 1, 3, cw, 1, K.capD);
    Px(ctx, 1, 3, K.goldD);
    Px(ctx, cw, 3, K.goldD);
    if (back) {
      R(ctx, 2, 3, cw - 2, 1, K.capL);
      Px(ctx, mid, 2, K.capD);
      R(ctx, 1, 4, cw + 1, 1, K.brim);
      return;
    }
    R(ctx, mid + shift, 1, 2, 2, K.gold);
    Px(ctx, mid + shift, 1, K.goldL);
    Px(ctx, mid + shift + 1, 2, K.goldD);
    R(ctx, 0, 4, cw + 3, 1, K.brim);
    R(ctx, cw - 2, 4, 5, 1, K.brimL);
  });
}

/** Where the head's left edge and top row lie on the canvas of a worn thing. */
const LEFT = 4;
const TOP = 10;

function strawHat(ctx: Ctx): void {
  R(ctx, 2, -6, 8, 4, K.straw);
  R(ctx, 2, -6, 8, 1, '#f0d27a');
  R(ctx, 2, -3, 8, 1, '#c8343e');
  R(ctx, -2, -2, 16, 1, K.straw);
  R(ctx, -1, -1, 14, 1, K.strawD);
  Px(ctx, 3, -5, '#fff0b0');
  Px(ctx, 2, -2, '#fff0b0');
  Px(ctx, 6, -4, K.strawD);
}

function onsenTowel(ctx: Ctx): void {
  R(ctx, 2, -7, 8, 1, '#f8f6f0');
  R(ctx, 2, -6, 8, 1, '#d8d8e4');
  Px(ctx, 4, -7, '#5a86d0');
  Px(ctx, 7, -7, '#5a86d0');
  Px(ctx, 2, -7, '#ffffff');
  Px(ctx, 10, -6, '#f8f6f0');
}

function deerHeadband(ctx: Ctx): void {
  const branch: [number, number, string][] = [
    [2, -5, '#9a6a3a'],
    [1, -6, '#9a6a3a'],
    [1, -7, '#d8b078'],
    [2, -7, '#9a6a3a'],
    [3, -8, '#d8b078'],
  ];
  for (const [x, y, colour] of branch) {
    Px(ctx, x, y, colour);
    Px(ctx, 12 - x, y, colour);
  }
  Px(ctx, 0, -3, '#c8a070');
  Px(ctx, 12, -3, '#c8a070');
  Px(ctx, 12, -4, '#8c6a43');
}

function foxMask(ctx: Ctx): void {
  R(ctx, -2, 1, 4, 4, '#f6f0e6');
  Px(ctx, -2, 0, '#f6f0e6');
  Px(ctx, 1, 0, '#f6f0e6');
  R(ctx, -1, 5, 2, 1, '#f6f0e6');
  for (const [x, y] of [
    [-2, 1],
    [1, 1],
    [0, 3],
    [-1, 4],
  ])
    Px(ctx, x, y, '#d8343e');
  Px(ctx, -1, 2, K.ink);
  Px(ctx, 1, 4, '#c8c0b0');
}

const WORN: ReadonlyMap<string, (ctx: Ctx) => void> = new Map([
  ['straw_hat', strawHat],
  ['onsen_towel', onsenTowel],
  ['deer_headband', deerHeadband],
  ['fox_mask', foxMask],
]);

/** A souvenir on the head; an unknown one is an empty picture. */
export const wearHeadSprite = (id: string): RigSprite =>
  spr(`WH|${id}`, 20, 17, 10, TOP, (ctx) => {
    ctx.translate(LEFT, TOP);
    WORN.get(id)?.(ctx);
  });

/** The neon antenna, which takes the place of the ordinary one. */
export const neonSprite = (dim: 0 | 1): RigSprite =>
  spr(`NE|${dim}`, 5, 6, 2, 6, (ctx) => {
    const [c, p, w] = dim ? ['#2a6a7a', '#6a2a5a', '#8a4a7a'] : ['#5af0ff', '#ff5ad8', '#ffe0ff'];
    map(ctx, ['....c', '.ppp.', 'cpwp.', '.ppp.', '..cp.', '..c..'], { c, p, w });
  });

/** The tip of an antenna; a colour given takes the accent's place. */
export function antTip(kind: 'ball' | 'dish', p: RigPalette, dim: 0 | 1, colour: string | null): RigSprite {
  return spr(`AT|${kind}|${p.k}|${dim}|${colour}`, 5, 3, 2, 2, (ctx) => {
    const tone = colour ?? p.a;
    const dark = colour ? mix(colour, '#10141c', 0.35) : p.aD;
    const light = colour ? mix(colour, '#ffffff', 0.5) : p.aL;
    if (kind === 'ball') {
      R(ctx, 1, 0, 2, 2, dim ? dark : tone);
      if (!dim) Px(ctx, 1, 0, light);
      return;
    }
    R(ctx, 0, 0, 5, 1, K.metalL);
    R(ctx, 1, 1, 3, 1, K.metal);
    Px(ctx, 2, 2, K.metalD);
    Px(ctx, 2, 0, dim ? dark : tone);
  });
}
