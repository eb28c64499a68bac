// Rare lights over the finished picture: the golden yokai that floats past over the platform, and the glint at the famous passenger's window.
import { clamp, hash, round } from '../../../../art/kit';
import { glow, sparkle } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { yokaiBox, yokaiGold } from '../../../../art/yokai';
import { addDots } from '../../../layers/onto-frame';
import { env } from '../../../light/env';
import { inWide, W } from '../../../surface';
import { frame, RARE, V8 } from '../../../traces';
import { WM } from '../../metrics';
import { rareK } from './state';

const frac = (v: number) => v - Math.floor(v);
const GOLD = '#ffd060';
const NIGHT = 0.35;
/** Its middle floats over the heads of those on the platform; in the strip so far above the platform that it is seen whole. */
const TALL_ROW = 126;
const LOW = 35;
/** Shares of its way over which it comes into sight and is lost again. */
const SHOWS = 0.08;

function goldenYokai(ctx: Ctx): void {
  const { t, src } = RARE;
  const way = frac(0.08 * t);
  const strength = rareK() * clamp(Math.min(way, 1 - way) / SHOWS, 0, 1);
  const x = round(W * (0.1 + 0.8 * way));
  const y = round((inWide ? WM.f0 - LOW : TALL_ROW) + 4 * Math.sin(1.3 * t));
  const kind = src?.yokai ?? 'kitsune';
  const { w, h, cx } = yokaiBox(kind);
  for (let i = 0; i < 6; i++) {
    const behind = x - (w >> 1) - 5 * i;
    addDots(glow(4, GOLD, 3), behind - 4, y + round(2 * Math.sin(3 * t + i)) - 4, 0.6 * strength * (1 - i / 6));
  }
  addDots(glow(20, GOLD, 6), x - 20, y - 20, 0.6 * strength);
  const before = ctx.globalAlpha;
  ctx.globalAlpha = strength * before;
  ctx.drawImage(yokaiGold(kind, Math.floor(8 * t)), x - cx, y - (h >> 1));
  ctx.globalAlpha = before;
}

const point: [x: number, y: number] = [0, 0];

/** The famous one's window; while he isn't drawn, another window each time. */
function windowAt(t: number): typeof point | null {
  const { ride } = V8;
  if (!ride || ride.len <= 60) return null;
  if (RARE.win) {
    const [x, y] = RARE.win;
    point[0] = x + (ride.back ? -3 : 3);
    point[1] = y - 2;
    return point;
  }
  const x = ride.X0 + 20 + Math.floor(hash(Math.floor((0.7 * t) / 3)) * (ride.len - 70));
  point[0] = ride.back ? W - x : x;
  point[1] = ride.rw - 30;
  return point;
}

function glint(ctx: Ctx, t: number): void {
  const phase = (0.7 * t) % 3;
  const at = phase < 0.5 ? windowAt(t) : null;
  if (!at) return;
  const [x, y] = at;
  const before = ctx.globalAlpha;
  const strength = Math.sin((phase / 0.5) * Math.PI) * rareK();
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = strength * before;
  ctx.drawImage(sparkle('#ffe27a', phase < 0.25), x - 3, y - 3);
  ctx.drawImage(glow(5, GOLD, 3), x - 5, y - 5);
  ctx.globalAlpha = before;
  ctx.globalCompositeOperation = 'source-over';
}

export function wRareGlow(ctx: Ctx, t: number): void {
  if (RARE.id === 'gold_yokai' && env.dark > NIGHT) goldenYokai(ctx);
  if (RARE.id === 'celeb' && frame.scene === 'ride') glint(ctx, t);
}
