// What the cards are printed on and with: aged paper, ink frames, the title band, worn seals, and a pattern that looks like a code to
// scan and carries nothing.
import { hash, mix } from '../../art/kit';
import { label } from '../../art/label';
import { ell, P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { type Card, cT, round } from './context';
import { PAL } from './palette';

const { floor, cos, sin, PI } = Math;

export const CAPTION = '#Quenmoor #クェンモア';

/** A filled ellipse on whole pixels. */
export const E = (ctx: Ctx, cx: number, cy: number, rx: number, ry: number, colour: string): void =>
  ell(ctx, round(cx), round(cy), round(rx), round(ry), colour);

/**
 * Scatters one speck for every 9 pixels and one fibre for every 600: an area of 100 by 60 gets 666
 * specks and 10 fibres. Positions depend on the seed, so a card looks the same each time. Fibres
 * may run past the right side and alpha stays at 0.5, so the caller has to clip and restore.
 */
function grain(ctx: Ctx, x: number, y: number, w: number, h: number, base: string, seed: number): void {
  const [dark, pale, brown] = [mix(base, '#7a5a3a', 0.12), mix(base, '#ffffff', 0.35), mix(base, '#a08060', 0.18)];
  const colour = (v: number) => (v < 0.45 ? dark : v < 0.9 ? pale : brown);
  const dots = floor((w * h) / 9);
  for (let i = 0; i < dots; i++)
    P(ctx, x + floor(hash(3.31 * i + seed) * w), y + floor(hash(7.93 * i + seed) * h), colour(hash(1.37 * i + seed)));
  ctx.globalAlpha = 0.5;
  for (let i = 0; i < (w * h) / 600; i++) {
    const [left, top] = [floor(hash(5.1 * i + seed) * w), floor(hash(2.7 * i + seed) * h)];
    R(ctx, x + left, y + top, 2 + floor(hash(9.9 * i) * 5), 1, hash(i) < 0.5 ? brown : pale);
  }
}

/** Handmade paper: grain, fibres, browned edges and a few spots of age. */
export function paperFill(ctx: Ctx, x: number, y: number, w: number, h: number, base: string, seed: number): void {
  // The clip cuts off fibres and spots that cross the edge, and the restore at the end undoes both
  // the clip and the alpha values set on the way.
  ctx.save();
  ctx.beginPath();
  ctx.rect(x, y, w, h);
  ctx.clip();
  R(ctx, x, y, w, h, base);
  grain(ctx, x, y, w, h, base, seed);
  // Four outlines, one inside the other, fade from 0.09 to 0.03 and make the paper brownest at its
  // rim.
  for (let i = 0; i < 4; i++) {
    ctx.globalAlpha = 0.09 - 0.02 * i;
    outline(ctx, x + i, y + i, w - 2 * i, h - 2 * i, '#8a6a3a');
  }
  ctx.globalAlpha = 0.07;
  for (let i = 0; i < 5; i++) {
    const [cx, cy] = [x + hash(4.4 * i + seed) * w, y + hash(8.8 * i + seed) * h];
    E(ctx, cx, cy, 2 + 3 * hash(i), 1 + 2 * hash(2 * i), '#8a5a2a');
  }
  ctx.restore();
}

/** The outline of a rectangle, one pixel wide. */
function outline(ctx: Ctx, x: number, y: number, w: number, h: number, colour: string): void {
  R(ctx, x, y, w, 1, colour);
  R(ctx, x, y + h - 1, w, 1, colour);
  // The sides leave out the corner pixels that the top and bottom rows have already painted. With
  // a transparent colour, as in paperFill, corners painted twice would come out darker.
  R(ctx, x, y + 1, 1, h - 2, colour);
  R(ctx, x + w - 1, y + 1, 1, h - 2, colour);
}

/**
 * Two outlines with one empty pixel between them, and a small plus sign of three by three pixels
 * inside each corner.
 */
export function inkFrame(ctx: Ctx, x: number, y: number, w: number, h: number, colour: string): void {
  outline(ctx, x, y, w, h, colour);
  outline(ctx, x + 2, y + 2, w - 4, h - 4, colour);
  for (const left of [x + 4, x + w - 7]) {
    for (const top of [y + 4, y + h - 7]) {
      R(ctx, left, top + 1, 3, 1, colour);
      R(ctx, left + 1, top, 1, 3, colour);
    }
  }
}

/** Waves like fish scales. */
export function seigaiha(ctx: Ctx, x: number, y: number, w: number, h: number, colour: string, alpha: number): void {
  ctx.globalAlpha = alpha;
  for (let r = 0; r < h; r += 4) {
    // Every second row starts half a scale to the left, so its arcs rise between those of the row
    // above. Row r = 4 begins at -4, for example, with its first arc centred on 0.
    for (let c = (r / 4) % 2 ? -4 : 0; c < w; c += 8) {
      for (let k = 0; k <= 8; k++) {
        // Angles from PI to 2 PI have a negative sine, and y grows downwards, so this is the upper
        // half of the circle. Points outside the area are skipped one by one, as there is no clip
        // here.
        const angle = PI + (k * PI) / 8;
        const [px, py] = [round(c + 4 + 4 * cos(angle)), round(r + 4 + 4 * sin(angle))];
        if (px >= 0 && px < w && py >= 0 && py < h) P(ctx, x + px, y + py, colour);
      }
    }
  }
  ctx.globalAlpha = 1;
}

export const LOGO_ROWS = ['#ffe6b0', '#ffc070', '#ff9a4a', '#e8603a', '#c8409a'] as const;

/** The title band at the top of a card. */
export function band(card: Card, title?: string | null, subtitle?: string | null): void {
  const { x, W } = card;
  // The band itself is 24 high, but the gold and dark rules below it take rows 24 and 25, so a
  // card's content has to start lower.
  const h = 24;
  R(x, 0, 0, W, h, PAL.indigo);
  seigaiha(x, 0, 0, W, h, '#8aa0d8', 0.12);
  R(x, 0, 1, W, 1, PAL.indigo2);
  R(x, 0, h, W, 1, PAL.gold);
  R(x, 0, h + 1, W, 1, '#1a2040');
  const logo = label('QUENMOOR', { sc: 2, rows: LOGO_ROWS, out: '#120a20', shadow: '#0a0618' });
  x.drawImage(logo, 12, floor((h - logo.height) / 2));
  const left = 12 + logo.width + 6;
  const kana = { f: 'serif', size: 6, col: '#f0d8b0' } as const;
  cT(card, 'クェンモア', left, h / 2 + 0.5, kana);
  // With a subtitle the title shrinks from 8 to 7 and moves up from 12.5 to 9, which makes room
  // for the second line at 17.5.
  const size = subtitle ? 7 : 8;
  const lettering = { align: 'right', f: 'serif', bold: true, size, col: PAL.cream, spacing: 0.6 } as const;
  cT(card, title, W - 12, h / 2 + (subtitle ? -3 : 0.5), lettering);
  cT(card, subtitle, W - 12, h / 2 + 5.5, { align: 'right', size: 4.6, col: '#b8c0e0' });
}

/** A ring seal, worn from use. */
export function hanko(card: Card, cx: number, cy: number, r: number, characters: string, colour: string): void {
  const { x } = card;
  // Eight steps for each pixel of radius put the blocks about 0.8 pixels apart, so the ring closes
  // except where the hash leaves one out. The wear depends on the radius alone: seals of equal
  // size have the same gaps.
  for (let i = 0; i < 8 * r; i++) {
    const angle = (2 * PI * i) / (8 * r);
    if (hash(1.9 * i + r) >= 0.1) R(x, round(cx + r * cos(angle)), round(cy + r * sin(angle)), 2, 2, colour);
  }
  x.globalAlpha = 0.12;
  E(x, cx, cy, r - 2, r - 2, colour);
  x.globalAlpha = 1;
  // One sign fills the ring and several share it: with a radius of 13 a single sign has size
  // 16.25, while two in a radius of 11 have 8.8. Spreading the string counts whole characters,
  // even those stored as two units.
  const size = (signs: number) => (signs > 1 ? 0.8 : 1.25) * r;
  const ink = { f: 'serif', bold: true, align: 'center', alpha: 0.9, col: colour } as const;
  cT(card, characters, cx + 0.5, cy + 1, { ...ink, size: size([...characters].length) });
}

const MODULES = 21;
const LIGHT = '#fbf6ea';
/**
 * Each corner keeps eight cells free: seven for the square mark and one as a pale border. The
 * fourth corner, at the lower right, is filled with the pattern.
 */
const inCorner = (i: number, j: number) => (i < 8 && j < 8) || (i > 12 && j < 8) || (i < 8 && j > 12);
const inCentre = (i: number, j: number) => i >= 8 && i <= 12 && j >= 8 && j <= 12;

/** Looks like a code to scan; the same seed always gives the same one. */
export function qrPix(ctx: Ctx, x: number, y: number, seed: number, cell: number): void {
  const block = (i: number, j: number, w: number, h: number, colour: string) =>
    R(ctx, x + i * cell, y + j * cell, w * cell, h * cell, colour);
  R(ctx, x - 2, y - 2, MODULES * cell + 4, MODULES * cell + 4, LIGHT);
  for (let j = 0; j < MODULES; j++) {
    for (let i = 0; i < MODULES; i++) {
      if (inCorner(i, j) || inCentre(i, j)) continue;
      // The seed is mixed with the cell's column and row, so each cell is decided independently of
      // the drawing order.
      if (hash(0.013 * seed + 21.7 * i + 3.1 * j) < 0.47) block(i, j, 1, 1, PAL.ink);
    }
  }
  for (const [i, j] of [
    [0, 0],
    [14, 0],
    [0, 14],
  ]) {
    block(i, j, 7, 7, PAL.ink);
    block(i + 1, j + 1, 5, 5, LIGHT);
    block(i + 2, j + 2, 3, 3, PAL.ink);
  }
  block(8, 8, 5, 5, PAL.red);
  block(9, 10, 3, 1, LIGHT);
  block(10, 9, 1, 3, LIGHT);
}

/** Rows of colour from top to bottom; each stop says where between 0 and 1 its colour lies. */
export function gradient(
  ctx: Ctx,
  x: number,
  y: number,
  w: number,
  h: number,
  stops: readonly (readonly [at: number, colour: string])[],
): void {
  for (let row = 0; row < h; row++) {
    // Measured at the middle of the row, so it lies strictly between 0 and 1. Stops must rise
    // strictly and run from 0 to 1: two equal ones would divide by zero, and a row beyond the last
    // would be mixed from the first pair.
    const at = (row + 0.5) / h;
    const i = Math.max(
      1,
      stops.findIndex(([from]) => from >= at),
    );
    // The row's colour lies between the stop before it and the first one at or after it. In a
    // height of 80 with stops at 0.5 and 0.78, row 50 is at 0.631 and takes about 47% of the
    // second colour.
    const [[from, first], [to, second]] = [stops[i - 1], stops[i]];
    R(ctx, x, y + row, w, 1, mix(first, second, (at - from) / (to - from)));
  }
}
