// Six yokai busts that show the art kit's sprite at twice its size before a background of their own.
import { hash } from '../../art/kit';
import { line, P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { yokai } from '../../art/yokai';
import { ringPx } from '../fx/shapes';
import { type Bust, bgEnd, disc, pbg, pframe } from './kit';

const { floor } = Math;

interface Portrayed {
  id: string;
  bg: readonly [top: string, bottom: string];
  frame: string;
  /** The part of the sprite that is shown. */
  src: readonly [x: number, y: number, w: number, h: number];
  deco: Bust;
  /** Rows by which it hangs lower than the edge. */
  lower?: number;
}

function planks(ctx: Ctx): void {
  for (let i = 0; i < 6; i++) R(ctx, 4 + 8 * i, 40, 5, 8, i % 2 ? '#c8a070' : '#b08a5a');
  disc(ctx, 40, 9, 5, '#fff4d8');
}

function crescent(ctx: Ctx): void {
  disc(ctx, 9, 10, 5, '#fff6d8');
  disc(ctx, 11, 9, 4, '#2a3a6a');
  for (let i = 0; i < 12; i++) P(ctx, floor(46 * hash(3.7 * i)), floor(30 * hash(1.3 * i)), '#ffffff');
}

function tufts(ctx: Ctx): void {
  for (let x = 0; x <= 45; x += 3) R(ctx, x, x % 2 ? 43 : 42, 3, 6, '#6a9a4a');
}

function snowflakes(ctx: Ctx): void {
  for (let i = 0; i < 16; i++) {
    const [x, y] = [floor(46 * hash(2.9 * i)), floor(46 * hash(5.3 * i))];
    P(ctx, x, y, '#ffffff');
    if (i % 3) continue;
    R(ctx, x - 1, y, 3, 1, '#ffffff');
    R(ctx, x, y - 1, 1, 3, '#ffffff');
  }
}

function foliage(ctx: Ctx): void {
  R(ctx, 0, 0, 48, 6, '#3e6a2e');
  for (let x = 0; x < 48; x += 2) P(ctx, x, 6, '#2e5222');
  for (let x = 0; x < 48; x += 4) P(ctx, x, 7, '#2e5222');
  line(ctx, 30, 0, 44, 4, '#5e3e2a');
}

function drum(ctx: Ctx): void {
  ctx.globalAlpha = 0.5;
  ctx.fillStyle = '#fff2c0';
  for (const r of [9, 12, 15]) ringPx(ctx, 40, 38, r);
  ctx.globalAlpha = 1;
  disc(ctx, 40, 38, 7, '#8a4a2a');
  disc(ctx, 40, 38, 5, '#f2e6c8');
  disc(ctx, 40, 38, 2, '#c89a3a');
}

const PORTRAYED: readonly Portrayed[] = [
  { id: 'hitotsume', bg: ['#ffe4b8', '#e89a5a'], frame: '#2a3e72', src: [0, 0, 25, 24], deco: planks },
  { id: 'ittan_momen', bg: ['#2a3a6a', '#0e1230'], frame: '#e8eef8', src: [9, 0, 24, 24], deco: crescent },
  { id: 'nurikabe', bg: ['#c8e0a8', '#4a7a4a'], frame: '#5a5244', src: [4, 1, 24, 24], deco: tufts },
  { id: 'yuki_onna', bg: ['#e8f4ff', '#7aa0d0'], frame: '#9ab4d8', src: [0, 0, 25, 24], deco: snowflakes },
  { id: 'tsurube_otoshi', bg: ['#a8d878', '#2e5a2a'], frame: '#4a3222', src: [0, 1, 25, 24], deco: foliage, lower: 2 },
  { id: 'oni', bg: ['#ffb86a', '#8a2a3a'], frame: '#ffd24a', src: [4, 0, 24, 24], deco: drum },
];

const painterOf =
  ({ id, bg, frame, src, deco, lower = 0 }: Portrayed): Bust =>
  (ctx) => {
    pbg(ctx, ...bg);
    deco(ctx);
    bgEnd(ctx);
    const [x, y, w, h] = src;
    ctx.drawImage(yokai(id, 0), x, y, w, h, 24 - w, 48 - 2 * h + lower, 2 * w, 2 * h);
    pframe(ctx, frame);
  };

export const spriteBusts: Readonly<Record<string, Bust>> = Object.fromEntries(
  PORTRAYED.map((record) => [record.id, painterOf(record)]),
);
