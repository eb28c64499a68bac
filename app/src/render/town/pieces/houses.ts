// Windows, the townhouses of the old quarters, and the stone paving in front of them.
import { hash, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { darker, lighter } from '../../scenery/shades';
import { type LightKit, roofBand } from '../landmarks';
import { pavingStones } from './paving-stones';
import { chochin } from './signs';

/** Rows and columns of whole panes; the share `litP` of them shines at night. */
export function winGrid(
  kit: LightKit,
  ctx: Ctx,
  X: number,
  Y: number,
  w: number,
  h: number,
  cw: number,
  ch: number,
  gx: number,
  gy: number,
  litP: number,
  warm = '#f2b134',
  seed = 0,
  pane = '#3a4a5e',
): void {
  const glint = cw > 1 && ch > 1;
  for (let y = Y; y + ch <= Y + h; y += ch + gy) {
    for (let x = X; x + cw <= X + w; x += cw + gx) {
      R(ctx, x, y, cw, ch, pane);
      if (glint) P(ctx, x, y, '#7a8aa0');
      if (hash(1.31 * x + 7.13 * y + seed) < litP) R(kit.emx, x, y, cw, ch, warm);
    }
  }
}

interface TownhouseOptions {
  /** The upper storey's wall: needed with `two`. */
  wall?: string;
  wood: string;
  roof: string;
  /** The step between the bars of the upper lattice. */
  lat?: number;
  two?: boolean;
  noren?: string | null;
  lantern?: string | null;
  /** A gilded sign under the lower roof. */
  gold?: string | null;
  /** Curved bamboo fences along the foot. */
  inu?: boolean;
  /** Strings of red charm balls. */
  saru?: boolean;
}

/** The street line on which the houses stand. */
const FOOT = 200;

function upperStorey(
  kit: LightKit,
  ctx: Ctx,
  X: number,
  top: number,
  mid: number,
  w: number,
  o: TownhouseOptions,
): void {
  const wall = o.wall ?? o.wood;
  const rows = Math.max(1, mid - top - 10);
  const bar = lighter(o.wood, 0.18);
  const beam = darker(o.wood, 0.35);
  R(ctx, X, top + 3, w, mid - top - 3, wall);
  R(kit.emx, X + 3, top + 7, w - 6, rows, '#ffb860');
  R(ctx, X + 3, top + 7, w - 6, rows, darker(wall, 0.45));
  for (let x = X + 3; x < X + w - 3; x += Math.max(1, o.lat ?? 2)) {
    R(ctx, x, top + 7, 1, rows, bar);
    kit.emx.clearRect(x, top + 7, 1, rows);
  }
  R(ctx, X + 2, top + 6, w - 4, 1, beam);
  R(ctx, X + 2, mid - 3, w - 4, 1, beam);
  roofBand(ctx, X + w / 2, top, 4, w - 2, w + 4, o.roof);
}

/** The ground floor's lattice windows and door between the lower roof and the street. */
function groundFloor(kit: LightKit, ctx: Ctx, X: number, mid: number, w: number, o: TownhouseOptions): void {
  const { emx } = kit;
  const dw = Math.min(14, w - 8);
  const dX = X + Math.round((w - dw) / 2);
  const gy0 = mid + 6;
  const rows = FOOT - 3 - gy0;
  R(ctx, X, mid + 3, w, FOOT - mid - 3, o.wood);
  R(ctx, X + w - 1, mid + 3, 1, FOOT - mid - 3, darker(o.wood, 0.35));
  R(emx, X + 2, gy0, dX - X - 3, rows, '#ffb060');
  R(emx, dX + dw + 1, gy0, X + w - dX - dw - 3, rows, '#ffb060');
  R(ctx, X + 2, gy0, w - 4, rows, darker(o.wood, 0.55));
  const bar = lighter(o.wood, 0.18);
  for (let x = X + 2; x < X + w - 2; x += 2) {
    R(ctx, x, gy0, 1, rows, bar);
    emx.clearRect(x, gy0, 1, rows);
  }
  R(ctx, dX, gy0 - 1, dw, FOOT - gy0 + 1, '#2a1e18');
  emx.clearRect(dX, gy0 - 1, dw, FOOT - gy0 + 1);
  R(emx, dX + 1, gy0 + 7, dw - 2, FOOT - 8 - gy0, '#ffc070');
  R(ctx, dX + 1, gy0 + 7, dw - 2, FOOT - 8 - gy0, '#4a3020');
  if (o.noren) {
    R(ctx, dX, gy0 - 1, dw, 8, o.noren);
    const slit = darker(o.noren, 0.4);
    for (let x = dX + 4; x < dX + dw - 1; x += 4) R(ctx, x, gy0 - 1, 1, 8, slit);
    P(ctx, dX + 2, gy0 + 2, '#f4f0e6');
  }
  if (o.gold) {
    R(ctx, X + 3, mid - 1, w - 6, 3, o.gold);
    R(ctx, X + 3, mid - 1, w - 6, 1, '#fff2b0');
  }
  if (o.lantern) chochin(kit, ctx, dX + dw + 2, gy0 - 2, o.lantern);
}

function bambooFences(ctx: Ctx, X: number, w: number): void {
  for (let s = X; s < X + w; s++) {
    const high = 5 - Math.round(Math.abs(((s - X) % 12) - 6) / 3);
    R(ctx, s, FOOT - high, 1, high, s % 2 ? '#9a8a52' : '#7a6a3e');
  }
}

function charmBalls(ctx: Ctx, X: number, mid: number, w: number): void {
  for (let x = X + 4; x < X + w - 3; x += 7) {
    R(ctx, x, mid + 3, 1, 3, '#2a2226');
    for (let b = 0; b < 3; b++) {
      oval(ctx, x, mid + 7 + 3 * b, 1, 1, '#b23a2a');
      P(ctx, x, mid + 7 + 3 * b, '#f4e8d8');
    }
  }
}

/** A wooden townhouse from column X, its roof at row `top`. */
export function townhouse(kit: LightKit, ctx: Ctx, X: number, top: number, w: number, o: TownhouseOptions): void {
  const mid = o.two ? top + Math.round(0.46 * (FOOT - top)) : top;
  if (o.two) upperStorey(kit, ctx, X, top, mid, w, o);
  roofBand(ctx, X + w / 2, mid, 3, w, w + 4, o.roof);
  groundFloor(kit, ctx, X, mid, w, o);
  if (o.inu) bambooFences(ctx, X, w);
  if (o.saru) charmBalls(ctx, X, mid, w);
}

/** The first row of a street, the rows of pavement along its houses, and the height of its farthest course. */
const [STREET, PAVEMENT, SMALLEST] = [200, 7, 2];

/** The pavement before the houses, which throw their shade on it, and its kerb. */
function farPavement(ctx: Ctx, base: string, joint: string): void {
  const W = ctx.canvas.width;
  R(ctx, 0, STREET, W, PAVEMENT, lighter(base, 0.1));
  for (let x = 5; x < W; x += 12) R(ctx, x, STREET, 1, PAVEMENT, mix(base, joint, 0.3));
  R(ctx, 0, STREET, W, 2, darker(base, 0.2));
  R(ctx, 0, STREET + PAVEMENT, W, 1, lighter(base, 0.25));
  R(ctx, 0, STREET + PAVEMENT + 1, W, 2, darker(joint, 0.2));
}

/** Stone paving from row `y0` to the picture's bottom, over its whole width; its nearest course is `last` rows high. */
export function streetStone(ctx: Ctx, y0: number, base: string, joint: string, snowy = false, last = 6): void {
  const { width: W, height: H } = ctx.canvas;
  const first = SMALLEST + ((last - SMALLEST) * (y0 - STREET)) / (H - STREET);
  pavingStones(ctx, { x0: 0, x1: W, y0, y1: H, first, last }, base, joint);
  if (y0 === STREET) farPavement(ctx, base, joint);
  if (!snowy) return;
  for (let s = 0; s < 50; s++) {
    const x = Math.floor(hash(7.1 * s) * W);
    const y = y0 + Math.floor(hash(2.2 * s) * (H - y0));
    R(ctx, x, y, 3 + (s % 4), 1, '#f4f8fc');
    P(ctx, x + 1, y - 1, '#ffffff');
  }
}
