// The yokai that once were things: umbrella, sandal, lantern, strip of cotton and wall.
import { line, oval, P, R } from '../kit';
import { dk, hash, INK, lt, mix, round } from '../tones';
import type { YokaiMotion } from './motion';
import { TEAR, trunk, WHITE, yArms, yEye, yFeet, yMouth } from './parts';

/**
 * Rows added to the shared bob while the umbrella comes, because it hops on its single leg and
 * takes no steps: in frame 2 this makes −1 − 4 = −5.
 */
const HOP = [0, -2, -4, -3, -1, 0, 0, 0];

/** Five pixels wide, for those with a single one. */
function umbrellaEye({ e }: YokaiMotion, y: number): void {
  if (e === 'joy' || e === 'calm') {
    const [bar, ends] = e === 'joy' ? [y, y + 1] : [y + 2, y + 1];
    R(-1, bar, 3, 1, INK);
    P(-2, ends, INK);
    P(2, ends, INK);
  } else if (e === 'blink') R(-2, y + 1, 5, 1, INK);
  else if (e === 'sad') {
    R(-2, y + 1, 5, 1, INK);
    R(-2, y + 2, 5, 2, '#fffaf0');
    R(0, y + 2, 2, 1, INK);
    R(-1, y + 4, 1, 2, TEAR);
  } else {
    R(-1, y, 3, 4, '#fffaf0');
    R(-2, y + 1, 5, 2, '#fffaf0');
    if (e === 'scared') P(0, y + 1, INK);
    else {
      R(0, y + 1, 2, 2, INK);
      P(0, y + 1, WHITE);
    }
  }
}

function karakasa(m: YokaiMotion): void {
  const b = m.bob + (m.st === 'come' ? HOP[m.k] : 0);
  // Squashing lowers `top` by a row and takes one off the leg, so the leg still ends at row −3 +
  // b, just above the sole. Frame 6 of coming does the same, after the hop.
  const squashed = m.sq === 1 || (m.st === 'come' && m.k === 6);
  const top = -21 + b + (squashed ? 1 : 0);
  R(-1, top + 15, 2, squashed ? 3 : 4, '#f2cba4');
  R(-3, -2 + b, 7, 1, '#c8955a');
  R(-1, -3 + b, 2, 1, '#d8343e');
  R(-2, -1 + b, 1, 2, '#6e4a26');
  R(2, -1 + b, 1, 2, '#6e4a26');
  for (let r = 0; r < 14; r++) {
    // The cone grows by 0.85 columns a row, up to 11 on each side; a squash flares its last three
    // rows by one more.
    const half = Math.min(11, round(0.85 * r)) + (squashed && r > 10 ? 1 : 0);
    for (let x = -half; x <= half; x++) {
      // Splits the row into panels 0 to 7 from left to right. The 0.01 avoids 0 / 0 at the tip,
      // where half is 0 and the panel comes out as 4.
      const panel = Math.trunc((3.5 * x) / (half + 0.01) + 4);
      const end = half > 0 && Math.abs(x) === half;
      P(x, top + r, end ? '#5a2a7a' : panel % 2 ? '#b07ad8' : '#8a4ab0');
    }
  }
  for (let x = -10; x <= 10; x += 2) P(x, top + 14, '#5a2a7a');
  P(0, top - 1, '#2a1a2a');
  R(4, top + 9, 3, 2, '#efe2c0');
  umbrellaEye(m, top + 5);
  R(-2, top + 11, 5, 1, '#3a1020');
  R(-1, top + 12, 3, 2, '#ff7a9a');
  R(-1 + m.tw, top + 14, 3, 2, '#ff7a9a');
  R(-1 + m.tw, top + 16, 2, 1, '#e85a7a');
}

const STRAW = ['#e8c66a', '#f8e09a', '#b08a3a'] as const;

function bakezori(m: YokaiMotion): void {
  const { w, h, left, top } = trunk(m, 11, 15);
  const twig = '#7a5a26';
  yFeet(m, [1, -2], 1, 3, twig, twig);
  // The weave marks each third column on odd rows and slides by one column from one odd row to the
  // next: i = 0, 3, 6… for j = 1, but i = 2, 5, 8… for j = 3.
  oval(left, top, w, h, STRAW, (_nx, _ny, i, j) =>
    j % 2 && (i + Math.trunc(j / 2)) % 3 === 0 ? '#d0a850' : undefined,
  );
  R(left + 1, top + 5, 1, h - 10, STRAW[1]);
  // The thong.
  line(0, top + 2, left + 1, top + 7, '#d8343e');
  line(1, top + 2, left + w - 2, top + 7, '#d8343e');
  R(0, top + 1, 2, 2, '#e85a5a');
  yArms(m, left, left + w - 1, top + 8, twig);
  yEye(-2, top + 7, m.e, INK, true);
  // The tongue also pops out in frames 2 and 6 of coming, whatever mouth the motion asks for.
  if (m.mo !== 'open' && !(m.st === 'come' && m.k % 4 === 2)) yMouth(0, top + 11, m.mo);
  else {
    R(-1, top + 11, 3, 1, '#5a1a24');
    R(-1, top + 12, 2, 2, '#ff7a9a');
  }
}

const PAPER = ['#f06a38', '#ffa868', '#b8401e'] as const;

function chochin(m: YokaiMotion): void {
  const { w, h, left, top } = trunk(m, 12, 15);
  oval(left, top, w, h, PAPER, (nx, ny, _i, j, c) => {
    // `j &&` spares the top row from a rib. The glow lightens the ribbed colour, not the plain
    // one, so the ribs stay visible through it.
    const shade = j && j % 3 === 0 ? dk(c, 0.18) : c;
    return Math.abs(nx) < 0.35 && Math.abs(ny) < 0.45 ? lt(shade, 0.25) : shade;
  });
  for (const y of [top - 1, top + h - 1]) R(left + 2, y, w - 4, 2, '#2a1a22');
  P(0, top - 2, '#2a1a22');
  R(left + 1, top + 4, 1, 2, PAPER[1]);
  yEye(-2, top + 4, m.e, INK, true);
  // Only the open eye has its glint at this pixel, so the warm light replaces the white one in
  // that mood and leaves the others alone.
  if (m.e === 'open') P(-2, top + 4, '#ffe0a0');
  // The paper split is the mouth.
  const split = top + 10;
  R(-4, split, 9, 1, '#4a1418');
  P(-5, split - 1, '#4a1418');
  P(5, split - 1, '#4a1418');
  if (m.mo === 'sad') return;
  const length = m.st === 'hit' ? 4 : m.k % 4 === 1 ? 3 : 2;
  R(-1, split + 1, 3, length, '#ff7a9a');
  P(m.tw > 0 ? 2 : -1, split + 1 + length, '#e85a7a');
}

const COTTON = ['#f4f2ea', '#ffffff', '#c8c4b8'] as const;

function ittanMomen(m: YokaiMotion): void {
  // `speed` must stay whole, or the wave would not close after eight frames.
  const [speed, size] = m.st === 'flee' ? [2, 3] : [1, 2];
  const wave = (i: number) => Math.sin(((2 * Math.PI * m.k) / 8) * speed - 0.42 * i) * size;
  for (let i = 0; i < 24; i++) {
    const thick = i <= 4 ? 2 : i <= 18 ? 3 : 5;
    // The swing shrinks from full at the tail, i = 0, to 7/30 at i = 23, so the cloth flaps behind
    // a steadier head.
    const y = round(m.bob - 11 + wave(i) * (1 - i / 30)) - (thick >> 1);
    const x = -14 + i;
    R(x, y, 1, thick, COTTON[0]);
    P(x, y, COTTON[1]);
    P(x, y + thick - 1, COTTON[2]);
    if (i % 5 === 2) P(x, y + (thick >> 1), mix(COTTON[0], COTTON[2], 0.5));
  }
  // At i = 20 the strip's damping is 1 − 20/30, a third, so the head rides on the cloth's middle
  // line there.
  const head = round(m.bob - 11 + wave(20) / 3);
  // The strip ends before his second eye: the cloth hangs over a head.
  R(3, head - 2, 10, 6, COTTON[0]);
  R(4, head - 3, 9, 1, COTTON[1]);
  R(4, head + 4, 9, 1, COTTON[2]);
  R(13, head - 2, 1, 6, COTTON[2]);
  R(3, head - 1, 1, 5, COTTON[2]);
  yEye(6, head - 2, m.e);
  yEye(10, head - 2, m.e);
  R(5, head + 1, 2, 1, '#ff9aa8');
  R(11, head + 1, 2, 1, '#ff9aa8');
  P(8, head + 1, '#b86a7a');
  if (m.mo === 'open') R(8, head + 1, 1, 2, '#b84a5a');
  const up = m.arm === 1;
  line(1, head + (up ? -2 : 2), -1, head + (up ? -6 : 4), COTTON[up ? 1 : 2]);
  line(4, head + (up ? -4 : 3), 4, head + (up ? -8 : 5), COTTON[up ? 1 : 2]);
}

const PLASTER = ['#b8b0a0', '#d8d0c0', '#8a8274'] as const;

function nurikabe(m: YokaiMotion): void {
  const { w, h, left, top } = trunk(m, 18, 20, 2);
  const right = left + w - 1;
  // The feet come before the slab, so that a foot lifted in a step disappears behind it rather
  // than showing on top.
  yFeet(m, [3, -5], 3, 3, PLASTER[2], '#6a6258');
  R(left, top, w, h, PLASTER[0]);
  R(left, top, w, 1, PLASTER[1]);
  R(left, top, 1, h, PLASTER[1]);
  R(right, top, 1, h, PLASTER[2]);
  R(left, top + h - 1, w, 1, PLASTER[2]);
  for (let i = 0; i < 14; i++) {
    // The seeds depend on i alone, so the specks keep their places in the slab from frame to frame
    // and shift only when a squash or stretch changes w or h.
    const [x, y] = [Math.trunc(hash(3.1 * i) * (w - 4)), Math.trunc(hash(5.7 * i) * (h - 4))];
    P(left + 2 + x, top + 2 + y, PLASTER[i % 2 ? 2 : 1]);
  }
  line(left + 3, top + 3, left + 5, top + 5, PLASTER[2]);
  line(left + 5, top + 5, left + 4, top + 7, PLASTER[2]);
  R(left, top - 1, w, 2, '#5a8a4a');
  for (let x = left; x <= right; x += 3) {
    P(x, top - 2, '#7aaa5a');
    P(x + 1, top + 1, '#5a8a4a');
  }
  yArms(m, left, right, top + 12, PLASTER[2]);
  yEye(-5, top + 7, m.e);
  yEye(3, top + 7, m.e);
  R(-7, top + 10, 2, 1, '#e8a0a0');
  R(6, top + 10, 2, 1, '#e8a0a0');
  if (m.mo === 'open') R(-2, top + 11, 4, 2, '#5a3a34');
  else yMouth(-1, top + 11, m.mo, '#5a3a34');
}

export const THINGS = { karakasa, bakezori, chochin, ittan_momen: ittanMomen, nurikabe };
