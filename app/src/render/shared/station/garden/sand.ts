// The garden's sand: its grain, the combing it has by itself, the rings around stones, the lines that the player rakes, and the snow
// that lies on all of it in winter.
import { hash } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import type { GardenView } from '../../../../core/records/view';
import { G, inGarden, round, SAND, SAND_D, SAND_L, sandPixel } from './plot';

const { abs, ceil, cos, floor, max, sin } = Math;
type Line = GardenView['lines'][number];
type Stone = GardenView['stones'][number];

export function grain(ctx: Ctx): void {
  R(ctx, G.x, G.y, G.w, G.h, SAND);
  for (const [row, alpha] of [
    [0, 0.18],
    [3, 0.09],
  ]) {
    ctx.globalAlpha = alpha;
    R(ctx, G.x, G.y + row, G.w, 3, '#8a7a5a');
  }
  ctx.globalAlpha = 1;
  const grains = ceil((G.w * G.h) / 14);
  for (let i = 0; i < grains; i++) {
    const [x, y] = [G.x + floor(G.w * hash(1.91 * i + 0.3)), G.y + floor(G.h * hash(4.37 * i + 0.7))];
    P(ctx, x, y, hash(2.2 * i) > 0.5 ? '#f2e8d4' : '#d4c8ac');
  }
  for (let i = 0; i < 220; i++) {
    const [x, y] = [G.x + floor(G.w * hash(3.1 * i)), G.y + floor(G.h * hash(7.3 * i))];
    P(ctx, x, y, hash(i) > 0.5 ? '#ede4d0' : '#dbd0b6');
  }
}

/** Waves as the wind leaves them; once the player has raked they step back. */
export function combing(ctx: Ctx, raked: boolean): void {
  ctx.globalAlpha = raked ? 0.45 : 1;
  for (let row = G.y + 3; row < G.y + G.h - 1; row += 4) {
    for (let x = G.x + 1; x <= G.x + G.w - 2; x++) {
      const y = row + round(1.2 * sin(0.09 * x + 0.05 * row) + 0.6 * sin(0.031 * x + 1.3));
      if (y <= G.y || y + 1 >= G.y + G.h) continue;
      P(ctx, x, y, SAND_L);
      P(ctx, x, y + 1, SAND_D);
    }
  }
  ctx.globalAlpha = 1;
}

export function ripples(ctx: Ctx, stones: readonly Stone[]): void {
  ctx.globalAlpha = 0.9;
  for (const stone of stones) {
    for (const r of [7, 10, 13]) {
      for (let k = 0; k < 64; k++) {
        const a = (6.283 * k) / 64;
        const [x, y] = [round(stone.x + r * cos(a)), round(stone.y + 0.6 * r * sin(a))];
        if (!inGarden(x, y)) continue;
        sandPixel(ctx, x, y - 1, SAND);
        P(ctx, x, y, SAND_L);
        sandPixel(ctx, x, y + 1, SAND_D);
      }
    }
  }
  ctx.globalAlpha = 1;
}

/** Calls `at` for every pixel along a line. */
function along(line: Line, at: (x: number, y: number) => void): void {
  for (let i = 1; i < line.length; i++) {
    const [a, b] = [line[i - 1], line[i]];
    const steps = max(1, ceil(max(abs(b.x - a.x), abs(b.y - a.y))));
    for (let k = 0; k <= steps; k++) at(round(a.x + ((b.x - a.x) * k) / steps), round(a.y + ((b.y - a.y) * k) / steps));
  }
}

/** A rake first smooths, so that a later line wipes out the furrow that it crosses. */
export function rakedLine(ctx: Ctx, line: Line): void {
  along(line, (x, y) => {
    for (let row = y - 2; row <= y + 2; row++) sandPixel(ctx, x, row, SAND);
  });
  along(line, (x, y) => {
    sandPixel(ctx, x, y - 1, SAND_L);
    sandPixel(ctx, x, y + 1, SAND_D);
  });
  along(line, (x, y) => sandPixel(ctx, x, y, '#d6caae'));
}

/** Snow by the sand's lightness: furrows and rings stay readable in it. */
const SNOW = [
  [232, [255, 255, 255]],
  [214, [238, 243, 250]],
  [203, [220, 229, 241]],
  [-1, [192, 206, 224]],
] as const;
const RIM = [206, 216, 232] as const;

export function snowOver(ctx: Ctx): void {
  const picture = ctx.getImageData(G.x, G.y, G.w, G.h);
  const { data } = picture;
  for (let i = 0; i < data.length; i += 4) {
    const [x, y] = [(i / 4) % G.w, floor(i / 4 / G.w)];
    const light = 0.3 * data[i] + 0.59 * data[i + 1] + 0.11 * data[i + 2];
    const edge = x === 0 || y === 0 || x === G.w - 1 || y === G.h - 1;
    const [r, g, b] = edge ? RIM : SNOW.find(([above]) => light > above)![1];
    data[i] = r;
    data[i + 1] = g;
    data[i + 2] = b;
  }
  ctx.putImageData(picture, G.x, G.y);
}
