// Rare lights over the finished picture: the golden fox-fire that crosses the night sky, and the glint at the famous passenger's window.
import { hash, round } from '../../../../art/kit';
import { glow, P, R, sparkle } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { addDots } from '../../../layers/onto-frame';
import { env } from '../../../light/env';
import { inWide, W } from '../../../surface';
import { CAM, frame, RARE, V8 } from '../../../traces';
import { WIDE } from '../../metrics';
import { rareK } from './state';

const frac = (v: number) => v - Math.floor(v);
const GOLD = '#ffd060';
const NIGHT = 0.35;
/** Over the roofs of the full window. In the strip the close camera cuts off much of the sky: it keeps so far below the picture's upper edge. */
const TALL_ROW = 70;
const BELOW_EDGE = 18;

function foxFire(ctx: Ctx): void {
  const { t } = RARE;
  const x = round(W * (0.1 + 0.8 * frac(0.08 * t)));
  const row = inWide ? Math.max(0.75 * WIDE.skyH, CAM.oy / CAM.k + BELOW_EDGE) : TALL_ROW;
  const y = round(row + 6 * Math.sin(1.3 * t));
  for (let i = 0; i < 6; i++)
    addDots(glow(4, GOLD, 3), x - 4 * i - 4, y + round(1.5 * Math.sin(3 * t + i)) - 4, 0.5 * (1 - i / 6));
  addDots(glow(7, '#ffe8a0', 3), x - 7, y - 7, 0.95);
  R(ctx, x - 1, y - 1, 3, 2, '#fff4c8');
  P(ctx, x - 2, y - 2, GOLD);
  P(ctx, x + 2, y - 2, GOLD);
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
  if (RARE.id === 'gold_yokai' && env.dark > NIGHT) foxFire(ctx);
  if (RARE.id === 'celeb' && frame.scene === 'ride') glint(ctx, t);
}
