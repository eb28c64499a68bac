// Moments that fall: the first snow in big slow flakes, and petals that lie down as a carpet on the platform.
import { clamp, hash } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { sceneFrom, W } from '../../../surface';
import { WSTB } from '../../../traces';
import { onTrain } from '../../figures/footing';
import { place, round, shown } from './place';

const { floor, min, sin } = Math;

export function firstsnow(ctx: Ctx): void {
  const { bottom, k, since } = place;
  const period = bottom + 10;
  for (let i = 0, n = round(26 * place.n); i < n; i++) {
    const [h1, h2] = [hash(3.3 * i + 2), hash(7.9 * i + 5)];
    const y = floor(((since * (7 + 6 * h2) + h1 * period) % period) - 5);
    const x = round(h2 * W + 5 * sin(since * (0.7 + h1) + i));
    if (!shown(x - 1, 4)) continue;
    ctx.globalAlpha = k * (0.75 + 0.25 * h1);
    R(ctx, x, y, 2, 2, '#ffffff');
    P(ctx, x - 1, y + (i % 2), '#eef4fa');
    if (h1 > 0.6) P(ctx, x + 2, y + 1, '#eef4fa');
  }
}

const PETALS = ['#f6c0d0', '#fde2ea', '#f0a0bc'] as const;
const petalColour = (i: number) => PETALS[i % 3];

/** The rows of the full window's platform, and of the line before it: a train hides most of the platform. */
const TALL_GROUND = [162, 34] as const;
/** How many petals lie on a pixel of home's ground in the end, and which share of them from the beginning on, when the robot speaks of them. */
const [DENSE, AT_ONCE] = [0.36, 0.6];
/** Elsewhere a few gather along the picture's lower edge, so many in a portrait scene's width. */
const FEW = 70;

/** Petals on the ground, in drifts and thickest along the edges. */
export function petalCarpet(ctx: Ctx): void {
  const { stripStation, tallStation, bottom, k, since } = place;
  const home = stripStation || tallStation;
  const [from, rows] = home ? TALL_GROUND : [bottom - 34, 30];
  const [left, top, w, h] = (stripStation && WSTB.plat) || [0, from, W, rows];
  const most = home ? DENSE * w * h : FEW * min(place.n, 6);
  ctx.globalAlpha = 0.9 * min(1, 3 * k);
  for (let i = 0, n = round(most * clamp(since / 55, home ? AT_ONCE : 0, 1)); i < n; i++) {
    const [hc, hx] = [hash(1.37 * i + 0.4), hash(3.73 * i + 1.1)];
    const x = round(left + (w - 2) * hx);
    if (!shown(x, 2) || hash(7.1 * i) > 0.6 + 0.4 * sin(0.09 * x)) continue;
    const far = i % 5 ? 0 : (h - 2) * (1 - hc * hc);
    const y = round(top + hc * hc * (h - 1) + far);
    // Beside the full window's scene a train is there already.
    if (sceneFrom && onTrain(x - sceneFrom, y)) continue;
    P(ctx, x, y, petalColour(i));
    if (hc > 0.55) P(ctx, x + 1, y, petalColour(i + 1));
  }
}

export function petals(ctx: Ctx): void {
  const { bottom, k, since, stripStation, tallStation, ride } = place;
  // At home they lie under everybody's feet already, and past a train the ground moves on.
  if (!stripStation && !tallStation && !ride) petalCarpet(ctx);
  const period = bottom + 8;
  ctx.globalAlpha = 0.95 * k;
  for (let i = 0, n = round(22 * min(place.n, 6) * clamp(1 - (since - 70) / 60, 0.25, 1)); i < n; i++) {
    const [p1, p2] = [hash(4.1 * i + 2), hash(8.3 * i + 7)];
    const y = floor(((since * (9 + 7 * p2) + p1 * period) % period) - 4);
    const drift = p2 * W + since * (5 + 6 * p1) + 6 * sin(since * (1.1 + p1) + i);
    const x = round((drift % (W + 8)) - 4);
    if (!shown(x, 2)) continue;
    P(ctx, x, y, petalColour(i));
    // Each tumbles between lying and standing.
    if (floor(3 * since + i) % 2) P(ctx, x + 1, y, petalColour(i + 1));
    else P(ctx, x, y + 1, petalColour(i + 2));
  }
}
