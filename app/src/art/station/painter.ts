// What every building painter is given, and the light and shade that all of them share: the sun stands at the upper left.
import { hash2, mix } from '../kit';
import { P, R } from '../pixels';
import type { SeasonPalette } from '../sky';
import type { Ctx } from '../surface';
import type { Lights } from './lights';
import { STONE, type Tiles } from './palettes';
import { planks, roof, round } from './walls';

export interface Settings {
  sn: SeasonPalette;
  seed: number;
}
/** Paints a finished building with its left wall at X, standing on row G, and enters its lights. */
export type Painter = (x: Ctx, X: number, G: number, S: Settings, L: Lights, v: number) => void;
export interface Building {
  w: number;
  h: number;
  draw: Painter;
}

/** Darkens what is already painted. */
export function shade(x: Ctx, X: number, Y: number, w: number, h: number, amount: number): void {
  x.save();
  x.globalAlpha = amount;
  x.globalCompositeOperation = 'source-atop';
  R(x, X, Y, w, h, '#241c38');
  x.restore();
}

/** The shadow that eaves ending above row `Y` throw on a wall, and the wall's far side turned from the sun. */
export function wallShade(x: Ctx, X: number, Y: number, w: number, h: number): void {
  shade(x, X, Y, w, 1, 0.38);
  shade(x, X, Y + 1, w, 1, 0.2);
  shade(x, X + w - 3, Y + 2, 3, h - 2, 0.13);
}

/** Board walls with their seams in a darker tone of the wall. */
export function boards(x: Ctx, X: number, Y: number, w: number, h: number, c: string, step = 3): void {
  planks(x, X, Y, w, h, c, mix(c, '#000000', 0.3), step);
}

/** For a roof whose left tip lies beyond its picture's edge: takes the right one off too. */
export function evenTips(x: Ctx, cx: number, yTop: number, h: number, wBot: number): void {
  x.clearRect(round(cx - wBot / 2) + wBot + 1, yTop + h - 1, 1, 1);
}

/** A tiled roof with the sun on its left half. */
export function tiledRoof(x: Ctx, cx: number, yTop: number, h: number, wTop: number, wBot: number, pal: Tiles): void {
  roof(x, cx, yTop, h, wTop, wBot, pal);
  for (let r = 0; r < h; r += 3) {
    const w = round(wTop + (wBot - wTop) * (h > 1 ? r / (h - 1) : 1));
    const left = round(cx - w / 2);
    const sunny = Math.round(w * 0.42);
    for (let c = 2; c < sunny; c += 3) R(x, left + c, yTop + r, c * 2 < sunny ? 2 : 1, 1, pal[3]);
    shade(x, left + w - Math.round(w * 0.2), yTop + r, Math.round(w * 0.2), Math.min(2, h - r), 0.16);
  }
}

export function tinRoof(x: Ctx, cx: number, yTop: number, h: number, wTop: number, wBot: number, pal: Tiles): void {
  roof(x, cx, yTop, h, wTop, wBot, pal, 'tin');
  const w = round(wTop);
  const left = round(cx - w / 2);
  for (let c = 3; c < w * 0.45; c += 6) R(x, left + c, yTop, 1, Math.max(1, h - 2), pal[3]);
}

/** Two rows of stone under a building of width `w`. */
export function footing(x: Ctx, X: number, G: number, w: number): void {
  R(x, X - 1, G - 2, w + 2, 2, STONE.m);
  R(x, X - 1, G - 2, w + 2, 1, STONE.l);
  for (let c = X + 4; c < X + w; c += 7) P(x, c, G - 1, STONE.d);
}

/** Gives a round crown its leaves: specks of light, more shade toward the lower right. */
export function leafy(x: Ctx, cx: number, cy: number, r: number): void {
  x.save();
  x.globalCompositeOperation = 'source-atop';
  for (let dy = -r; dy <= r; dy++) {
    for (let dx = -r - 1; dx <= r + 1; dx++) {
      const n = hash2(cx + dx, cy + dy);
      const away = (dx + dy) / r;
      if (n > 0.8 + 0.16 * away) P(x, cx + dx, cy + dy, 'rgba(255,255,255,0.32)');
      else if (n < 0.24 + 0.2 * away) P(x, cx + dx, cy + dy, 'rgba(58,16,40,0.28)');
    }
  }
  x.restore();
}

/** A wooden bench: seat, edge in the light, two legs. `G` is the row it stands on. */
export function bench(x: Ctx, X: number, G: number, w: number, cloth?: string): void {
  R(x, X, G - 5, w, 2, '#8a5a34');
  R(x, X, G - 5, w, 1, '#b07a48');
  for (const leg of [X + 1, X + w - 2]) R(x, leg, G - 3, 1, 3, '#5a3a24');
  if (!cloth) return;
  R(x, X, G - 6, w, 2, cloth);
  R(x, X, G - 6, w, 1, mix(cloth, '#ffffff', 0.25));
}

/** A big paper parasol of four rows, widening from 7 pixels; `cx` is its pole. */
export function parasol(x: Ctx, cx: number, top: number, G: number): void {
  R(x, cx, top + 4, 1, G - top - 4, '#6a4a30');
  P(x, cx, top - 1, '#4a2a22');
  for (let r = 0; r < 4; r++) {
    const half = 3 + 2 * r;
    R(x, cx - half, top + r, 2 * half + 1, 1, '#c8343e');
    R(x, cx - half, top + r, half - r, 1, '#e8604e');
    R(x, cx + half - r, top + r, r + 1, 1, '#9a2632');
    P(x, cx, top + r, '#f0a08a');
  }
  for (let c = -9; c <= 9; c += 3) P(x, cx + c, top + 3, '#f4ecdc');
}
