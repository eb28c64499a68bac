// Yokai busts drawn by hand, second half: umbrella, sandal and lantern that came to life, kappa and tengu.
import { hash, round } from '../../art/kit';
import { ell, glow, line, P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { type Bust, bgEnd, eyeBig, INK, pbg, pframe } from './kit';
import { light } from './spirits';

const { abs, floor, max, sin, sqrt } = Math;

/** One big eye for those who have only one. */
function oneEye(ctx: Ctx, y: number, iris: string): void {
  ell(ctx, 24, y, 7, 6, INK);
  ell(ctx, 24, y, 6, 5, '#ffffff');
  ell(ctx, 24, y + 1, 3, 3, iris);
  ell(ctx, 24, y + 1, 1, 2, '#1a1020');
  R(ctx, 22, y - 2, 2, 2, '#ffffff');
}

function tongue(ctx: Ctx, x: number, y: number, w: number, end: number): void {
  R(ctx, x, y, w, end - y, '#ff7a9a');
  R(ctx, x + 1, end, w - 2, 1, '#ff7a9a');
  R(ctx, x + (w >> 1), y, 1, end - y - 1, '#d8507a');
  R(ctx, x + 1, y + 1, 1, end - y - 3, '#ffa8c0');
}

export const karakasa: Bust = (ctx) => {
  pbg(ctx, '#d8c8f8', '#6a5aa8');
  ctx.globalAlpha = 0.35;
  for (let r = 0; r < 14; r++) R(ctx, floor(46 * hash(3.1 * r)), floor(40 * hash(7.3 * r)), 1, 3, '#ffffff');
  ctx.globalAlpha = 1;
  bgEnd(ctx);
  R(ctx, 22, 34, 5, 14, '#f2cba4');
  R(ctx, 26, 34, 1, 14, '#d09a70');
  for (let k = 0; k < 30; k++) {
    const half = round(0.72 * k);
    for (let x = 24 - half; x <= 24 + half; x++) {
      const panel = floor((8 * (x - 24 + half)) / (2 * half + 1));
      P(ctx, x, 4 + k, panel % 2 ? '#8a4ab0' : '#a96ad0');
    }
    P(ctx, 24 - half, 4 + k, '#5a2a7a');
    P(ctx, 24 + half, 4 + k, '#5a2a7a');
  }
  R(ctx, 3, 34, 43, 1, '#5a2a7a');
  for (let x = 4; x < 46; x += 3) P(ctx, x, 34, '#f4e8ff');
  R(ctx, 23, 1, 3, 3, '#3a2030');
  R(ctx, 34, 26, 4, 4, '#f4ead4');
  R(ctx, 35, 27, 2, 2, '#d8c8a8');
  oneEye(ctx, 18, '#3a2a5a');
  R(ctx, 16, 27, 17, 4, '#3a1030');
  R(ctx, 18, 31, 13, 1, '#3a1030');
  tongue(ctx, 20, 29, 8, 44);
  pframe(ctx, '#5a2a7a');
};

export const bakezori: Bust = (ctx) => {
  pbg(ctx, '#fbe8b8', '#d8984a');
  for (let y = 0; y < 48; y += 6) R(ctx, 0, y, 48, 1, '#e8c888');
  bgEnd(ctx);
  for (const [x, hand, y] of [
    [5, 5, 30],
    [35, 43, 26],
  ]) {
    R(ctx, x, y, 8, 2, '#9a6a30');
    ell(ctx, hand, y, 3, 3, '#9a6a30');
    ell(ctx, hand, y, 2, 2, '#f2cba4');
  }
  ell(ctx, 24, 26, 13, 19, '#b08a3a');
  ell(ctx, 24, 26, 12, 18, '#e8c66a');
  for (let d = -16; d <= 16; d += 2) {
    const half = round(11 * sqrt(max(0, 1 - (d * d) / 300)));
    for (let x = 24 - half; x <= 24 + half; x++) if ((x + floor(d / 2)) % 3 === 0) P(ctx, x, 26 + d, '#c8a050');
  }
  R(ctx, 14, 18, 2, 14, '#f6e0a0');
  for (let k = 0; k < 2; k++) {
    line(ctx, 24, 9 + k, 15, 21 + k, k ? '#a0202c' : '#d8343e');
    line(ctx, 24, 9 + k, 33, 21 + k, k ? '#a0202c' : '#d8343e');
  }
  R(ctx, 23, 8, 3, 3, '#ffffff');
  eyeBig(ctx, 15, 24, '#5a3a1a');
  eyeBig(ctx, 28, 24, '#5a3a1a');
  R(ctx, 18, 33, 13, 1, '#5a2a1a');
  R(ctx, 19, 34, 11, 3, '#5a1a20');
  R(ctx, 20, 37, 9, 1, '#5a1a20');
  R(ctx, 21, 35, 7, 3, '#ff7a9a');
  R(ctx, 24, 35, 1, 2, '#d8507a');
  pframe(ctx, '#8a5a1a');
};

export const chochin: Bust = (ctx) => {
  pbg(ctx, '#3a1a3a', '#0a0614');
  light(ctx, glow(22, '#ff8a3a'), 24, 25, 0.5);
  bgEnd(ctx);
  R(ctx, 23, 0, 3, 3, '#2a2226');
  R(ctx, 14, 3, 21, 4, '#2a2226');
  R(ctx, 14, 3, 21, 1, '#7a6a70');
  for (let k = 0; k < 30; k++) {
    const half = k < 3 || k > 25 ? 11 : 13;
    for (let x = 24 - half; x <= 24 + half; x++) {
      const far = abs(x - 24);
      const paper = far < 5 ? '#ffd890' : far < 9 ? '#ffa060' : '#e8603a';
      P(ctx, x, 7 + k, k % 4 === 3 ? '#b83c26' : paper);
    }
  }
  R(ctx, 14, 37, 21, 4, '#2a2226');
  R(ctx, 14, 37, 21, 1, '#7a6a70');
  oneEye(ctx, 16, '#6a2a1a');
  R(ctx, 13, 28, 23, 3, '#3a0a14');
  for (let x = 13; x < 36; x += 4) {
    P(ctx, x, 27, '#3a0a14');
    P(ctx, x + 2, 31, '#3a0a14');
  }
  tongue(ctx, 20, 30, 8, 46);
  pframe(ctx, '#ff8a3a');
};

function cucumber(ctx: Ctx): void {
  for (let k = 0; k < 4; k++) line(ctx, 33 + k, 46, 41 + k, 36, k === 1 ? '#7ac05a' : '#4e9a3a');
  R(ctx, 41, 34, 4, 2, '#ffe04a');
  for (const [x, y] of [
    [36, 44],
    [40, 40],
    [42, 38],
  ]) {
    P(ctx, x, y, '#2e6a24');
  }
  ell(ctx, 34, 43, 3, 2, '#5aa03e');
}

export const kappa: Bust = (ctx) => {
  pbg(ctx, '#9ad8f0', '#2a6aa0');
  for (let row = 0; row < 6; row++) {
    for (let x = row % 2 ? 4 : 0; x < 48; x += 9) R(ctx, x, 8 + 7 * row, 4, 1, '#c8ecff');
  }
  bgEnd(ctx);
  ell(ctx, 24, 45, 18, 9, '#4a6a2a');
  ell(ctx, 24, 46, 14, 9, '#6ab84a');
  ell(ctx, 24, 47, 9, 8, '#e8e4a0');
  ell(ctx, 24, 24, 15, 13, '#6ab84a');
  R(ctx, 37, 20, 2, 10, '#4e9a36');
  R(ctx, 10, 20, 1, 7, '#8ad068');
  ell(ctx, 24, 13, 13, 3, '#2e5a3a');
  for (let x = 11; x < 38; x++) R(ctx, x, 13, 1, 2 + ((3 * x) % 4), '#2e5a3a');
  ell(ctx, 24, 9, 10, 3, '#d8e8c8');
  ell(ctx, 24, 9, 9, 2, '#7ac8f8');
  R(ctx, 18, 8, 6, 1, '#e0f6ff');
  eyeBig(ctx, 13, 20, '#2a4a2a');
  eyeBig(ctx, 30, 20, '#2a4a2a');
  R(ctx, 18, 28, 12, 4, '#f2c450');
  R(ctx, 19, 27, 10, 1, '#f2c450');
  R(ctx, 19, 27, 10, 1, '#ffe08a');
  R(ctx, 18, 30, 12, 1, '#a87a20');
  P(ctx, 22, 28, '#a87a20');
  P(ctx, 25, 28, '#a87a20');
  cucumber(ctx);
  pframe(ctx, '#2e5a3a');
};

function wings(ctx: Ctx): void {
  for (let k = 0; k < 8; k++) {
    const colour = k % 2 ? '#2e2848' : '#4a4270';
    R(ctx, 2 * k, 14 + 3 * k, 6, 4, colour);
    R(ctx, 42 - 2 * k, 14 + 3 * k, 6, 4, colour);
  }
}

function leafFan(ctx: Ctx): void {
  line(ctx, 38, 47, 41, 40, '#6a4a2a');
  for (let k = 0; k < 5; k++) {
    line(ctx, 41, 41, 34 + 3 * k, 33 + abs(k - 2), '#4e9a3a');
    line(ctx, 42, 41, 35 + 3 * k, 33 + abs(k - 2), '#7ac05a');
  }
}

export const tengu: Bust = (ctx) => {
  pbg(ctx, '#ffc078', '#6a3a8a');
  for (let m = 0; m < 48; m++) R(ctx, m, 36 + round(4 * sin(0.3 * m) + 3 * sin(0.7 * m)), 1, 20, '#3a2a5a');
  bgEnd(ctx);
  wings(ctx);
  R(ctx, 8, 40, 32, 8, '#f4f0e6');
  ell(ctx, 24, 40, 16, 3, '#f4f0e6');
  line(ctx, 16, 38, 24, 47, '#c8c0b4');
  line(ctx, 32, 38, 24, 47, '#c8c0b4');
  for (const x of [14, 34]) ell(ctx, x, 43, 2, 2, '#e8782a');
  ell(ctx, 24, 22, 15, 13, '#2a2030');
  for (let x = 10; x < 39; x += 3) R(ctx, x, 33, 2, 3 + (x % 2), '#2a2030');
  ell(ctx, 24, 26, 12, 11, '#e0483a');
  R(ctx, 34, 21, 2, 10, '#b8302a');
  ell(ctx, 24, 35, 8, 4, '#f4f4f8');
  for (const x of [19, 22, 25, 28]) R(ctx, x, 37, 2, 5, '#f4f4f8');
  R(ctx, 21, 33, 7, 1, '#7a1a1a');
  for (const x of [14, 28]) {
    R(ctx, x, 19, 7, 2, '#f4f4f8');
    P(ctx, x === 14 ? 13 : 35, 18, '#f4f4f8');
  }
  for (const x of [15, 29]) {
    R(ctx, x + 1, 22, 3, 1, INK);
    P(ctx, x, 23, INK);
    P(ctx, x + 4, 23, INK);
  }
  for (let k = 0; k < 9; k++) {
    R(ctx, 23 + 2 * k, 27 - k - (k >> 3), 3, 4, '#f0604a');
    R(ctx, 23 + 2 * k, 30 - k - (k >> 3), 3, 1, '#b8302a');
  }
  R(ctx, 40, 18, 2, 1, '#ff9a80');
  R(ctx, 19, 5, 11, 7, '#1a1622');
  R(ctx, 20, 4, 9, 1, '#3a3448');
  R(ctx, 19, 11, 11, 1, '#d4af37');
  leafFan(ctx);
  pframe(ctx, '#ffd060');
};
