// Yokai busts drawn by hand, first half: tanuki, zashiki-warashi, kodama, fox and cat.
import { hash, round } from '../../art/kit';
import { ell, glow, line, P, R } from '../../art/pixels';
import type { Ctx, Surface } from '../../art/surface';
import { animeEye, type Bust, bgEnd, cheeks, disc, face, pbg, pframe, shoulders, smile } from './kit';

const { floor, sin } = Math;

/** Light added to what is there, with its middle at (x, y). */
export function light(ctx: Ctx, sprite: Surface, x: number, y: number, alpha: number): void {
  const r = sprite.width >> 1;
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = alpha;
  ctx.drawImage(sprite, x - r, y - r);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

export const tanuki: Bust = (ctx) => {
  pbg(ctx, '#ffb860', '#c8502a');
  for (let i = 0; i < 6; i++) {
    const [x, y] = [floor(44 * hash(4 * i)), floor(44 * hash(9 * i))];
    R(ctx, x, y + 1, 3, 1, '#e2482a');
    R(ctx, x + 1, y, 1, 3, '#e2482a');
  }
  bgEnd(ctx);
  ell(ctx, 24, 42, 17, 12, '#8a5a34');
  ell(ctx, 24, 45, 11, 9, '#f0dcb4');
  for (const x of [11, 37]) {
    disc(ctx, x, 14, 5, '#5a3820');
    disc(ctx, x, 15, 3, '#c89468');
  }
  ell(ctx, 24, 24, 15, 12, '#a8744a');
  ell(ctx, 24, 14, 8, 2, '#c08a5c');
  ell(ctx, 24, 31, 8, 5, '#f0dcb4');
  // Dark patches that droop outward, with a light bridge between them.
  for (const [x, out] of [
    [17, -1],
    [31, 1],
  ]) {
    ell(ctx, x, 24, 5, 4, '#3e2616');
    ell(ctx, x + 3 * out, 27, 3, 2, '#3e2616');
  }
  R(ctx, 23, 18, 3, 10, '#e0c090');
  for (const x of [16, 29]) {
    R(ctx, x, 22, 3, 3, '#140a06');
    P(ctx, x + 1, 22, '#ffffff');
    R(ctx, x, 25, 3, 1, '#6a4a34');
  }
  R(ctx, 22, 28, 5, 2, '#140a06');
  P(ctx, 23, 28, '#6a5a54');
  R(ctx, 24, 30, 1, 2, '#5a3820');
  R(ctx, 21, 32, 7, 1, '#5a3820');
  P(ctx, 20, 31, '#5a3820');
  P(ctx, 28, 31, '#5a3820');
  ell(ctx, 25, 10, 6, 2, '#5a9a3a');
  R(ctx, 20, 10, 11, 1, '#8acc58');
  line(ctx, 31, 9, 33, 7, '#3e7a2a');
  pframe(ctx, '#6a2a1a');
};

function temari(ctx: Ctx, x: number, y: number): void {
  disc(ctx, x, y, 3, '#5ab4e4');
  R(ctx, x - 3, y, 7, 1, '#f2c84a');
  R(ctx, x, y - 3, 1, 7, '#e86a8a');
  P(ctx, x - 1, y - 2, '#ffffff');
}

export const warashi: Bust = (ctx) => {
  pbg(ctx, '#ffd0e4', '#e888b0');
  temari(ctx, 6, 8);
  temari(ctx, 40, 6);
  temari(ctx, 41, 36);
  bgEnd(ctx);
  ell(ctx, 24, 24, 14, 14, '#1c1a2a');
  R(ctx, 10, 24, 28, 11, '#1c1a2a');
  shoulders(ctx, '#d8364a', '#a82438');
  R(ctx, 21, 32, 6, 6, '#e8c4a8');
  for (let k = 0; k < 2; k++) {
    line(ctx, 18 + k, 37, 25 + k, 44, '#ffffff');
    line(ctx, 30 - k, 37, 23 - k, 44, '#e8e0e0');
  }
  for (const [x, y] of [
    [10, 42],
    [14, 40],
    [36, 42],
    [32, 40],
  ]) {
    P(ctx, x, y, '#ffb0c0');
  }
  R(ctx, 6, 45, 36, 3, '#f2c84a');
  R(ctx, 22, 45, 4, 3, '#d89a2a');
  face(ctx, '#fae0cc', '#e4bca4', 24, 25, 10, 9);
  ell(ctx, 24, 15, 12, 5, '#1c1a2a');
  R(ctx, 14, 15, 20, 6, '#1c1a2a');
  R(ctx, 12, 18, 3, 16, '#1c1a2a');
  R(ctx, 33, 18, 3, 16, '#1c1a2a');
  R(ctx, 17, 13, 9, 1, '#4a4668');
  R(ctx, 14, 20, 20, 1, '#2c2840');
  disc(ctx, 34, 14, 2, '#ff8ab0');
  P(ctx, 34, 14, '#ffe27a');
  animeEye(ctx, 17, 23, '#2a1a2a', '#140a14');
  animeEye(ctx, 27, 23, '#2a1a2a', '#140a14');
  cheeks(ctx, 15, 32, 29, '#ff9ab0');
  smile(ctx, 31, '#d0485a');
  pframe(ctx, '#a82438');
};

export const kodama: Bust = (ctx) => {
  pbg(ctx, '#2a5a3a', '#0a1a14');
  for (let i = 0; i < 5; i++) {
    R(ctx, 4 + 10 * i, 20, 2, 28, '#0e2018');
    ell(ctx, 5 + 10 * i, 18, 4, 7, '#16341f');
  }
  for (let j = 0; j < 10; j++) P(ctx, floor(46 * hash(2 * j)), floor(46 * hash(7 * j)), '#a8ffcf');
  light(ctx, glow(20, '#7affc8'), 24, 22, 0.35);
  bgEnd(ctx);
  ell(ctx, 24, 42, 8, 9, '#e0ece2');
  R(ctx, 30, 36, 3, 12, '#bcd0c4');
  ell(ctx, 14, 39, 3, 2, '#eef6ee');
  ell(ctx, 34, 39, 3, 2, '#cfe0d4');
  ell(ctx, 25, 20, 13, 12, '#eef6ee');
  ell(ctx, 33, 23, 5, 7, '#d6e6da');
  ell(ctx, 29, 21, 8, 9, '#eef6ee');
  ell(ctx, 19, 13, 4, 2, '#ffffff');
  ell(ctx, 25, 32, 6, 1, '#c4d8cc');
  ell(ctx, 19, 20, 2, 3, '#26342c');
  ell(ctx, 30, 21, 3, 3, '#26342c');
  ell(ctx, 25, 28, 2, 1, '#26342c');
  pframe(ctx, '#7affc8');
};

function foxfire(ctx: Ctx, x: number, y: number): void {
  light(ctx, glow(6, '#7ad8ff'), x, y, 0.6);
  R(ctx, x - 1, y, 3, 2, '#c8f0ff');
  R(ctx, x, y - 2, 1, 5, '#ffffff');
}

/** A tall ear, row by row from its tip. */
function ear(ctx: Ctx, x: number, top: number, rows: number, slope: number, fur: string, inside: string): void {
  for (let k = 0; k < rows; k++) {
    const half = round(slope * k);
    R(ctx, x - half, top + k, 2 * half + 1, 1, fur);
    if (k > 3) R(ctx, x - half + 2, top + k, Math.max(1, 2 * half - 3), 1, inside);
  }
}

function bell(ctx: Ctx, y: number): void {
  R(ctx, 12, y, 24, 3, '#d8343e');
  R(ctx, 12, y + 2, 24, 1, '#a0202c');
  disc(ctx, 24, y + 3, 3, '#f2c450');
  P(ctx, 23, y + 1, '#fff2b0');
  R(ctx, 22, y + 4, 5, 1, '#8a6a1a');
}

export const kitsune: Bust = (ctx) => {
  pbg(ctx, '#3a2a6a', '#120a30');
  for (const [x, y] of [
    [6, 10],
    [40, 8],
    [8, 36],
    [41, 34],
  ]) {
    foxfire(ctx, x, y);
  }
  bgEnd(ctx);
  ell(ctx, 24, 46, 15, 8, '#d8862c');
  ell(ctx, 24, 47, 8, 8, '#fff4e2');
  ear(ctx, 13, 3, 14, 0.45, '#f0a040', '#ff9a8a');
  ear(ctx, 35, 3, 14, 0.45, '#e08c30', '#e8806e');
  ell(ctx, 24, 27, 15, 12, '#f0a040');
  ell(ctx, 13, 32, 6, 4, '#fff4e2');
  ell(ctx, 35, 32, 6, 4, '#f0e0cc');
  ell(ctx, 24, 33, 9, 5, '#fff4e2');
  ell(ctx, 24, 17, 5, 1, '#ffc070');
  for (const [x, in1] of [
    [17, 19],
    [30, 28],
  ]) {
    R(ctx, x, 20, 2, 3, '#d8343e');
    P(ctx, in1, 22, '#d8343e');
  }
  for (const x of [15, 27]) {
    R(ctx, x, 25, 6, 1, '#2a1a1a');
    R(ctx, x + 1, 26, 4, 1, '#f2b830');
    R(ctx, x + 2, 26, 2, 1, '#1a1020');
  }
  R(ctx, 22, 30, 5, 2, '#2a1a1a');
  P(ctx, 23, 30, '#7a6a6a');
  R(ctx, 24, 32, 1, 2, '#2a1a1a');
  R(ctx, 20, 34, 9, 1, '#8a4a2a');
  P(ctx, 19, 33, '#8a4a2a');
  P(ctx, 29, 33, '#8a4a2a');
  bell(ctx, 39);
  pframe(ctx, '#7ad8ff');
};

function forkedTail(ctx: Ctx, base: number, side: number): void {
  for (let k = 0; k < 14; k++) {
    const x = base + side * round(8 * sin((2.4 * k) / 13));
    R(ctx, x, 40 - 3 * k, 3, 3, k === 13 ? '#e88a3a' : '#f6f0e6');
    R(ctx, x + 2, 40 - 3 * k, 1, 3, k === 13 ? '#c86a20' : '#d8ccc0');
  }
  light(ctx, glow(5, '#c08aff'), base + side * round(8 * sin(2.4)) + 1, 3, 0.7);
}

export const nekomata: Bust = (ctx) => {
  pbg(ctx, '#ffd8e8', '#a86aa8');
  bgEnd(ctx);
  forkedTail(ctx, 14, -1);
  forkedTail(ctx, 32, 1);
  ell(ctx, 24, 46, 13, 8, '#f6f0e6');
  ear(ctx, 14, 12, 10, 0.5, '#e88a3a', '#ff9a9a');
  ear(ctx, 34, 12, 10, 0.5, '#3a3040', '#c87a84');
  ell(ctx, 24, 28, 15, 11, '#f6f0e6');
  ell(ctx, 15, 21, 6, 3, '#e88a3a');
  ell(ctx, 33, 21, 6, 3, '#3a3040');
  R(ctx, 37, 24, 2, 8, '#d8ccc0');
  for (const x of [14, 28]) {
    R(ctx, x, 24, 6, 6, '#2a1a1a');
    R(ctx, x, 25, 6, 4, '#f2c450');
    R(ctx, x + 1, 24, 4, 6, '#f2c450');
    R(ctx, x + 2, 24, 2, 6, '#1a1020');
    P(ctx, x + 1, 25, '#ffffff');
  }
  R(ctx, 23, 31, 3, 1, '#ff7a8a');
  P(ctx, 24, 32, '#c85a6a');
  for (const x of [21, 25]) R(ctx, x, 33, 3, 1, '#8a5a5a');
  for (const y of [30, 33]) {
    R(ctx, 5, y, 7, 1, '#ffffff');
    R(ctx, 37, y, 7, 1, '#ffffff');
  }
  bell(ctx, 39);
  pframe(ctx, '#8a4a8a');
};
