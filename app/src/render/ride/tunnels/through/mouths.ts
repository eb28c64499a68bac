// Riding through a tunnel: the mouths swallow the cars one by one, daylight reaches in at both ends and flares behind the locomotive as it
// comes out, and after dark the lamps shine.
import { clamp, get, round } from '../../../../art/kit';
import { flipped, glow, R } from '../../../../art/pixels';
import type { Ctx, Surface } from '../../../../art/surface';
import { env } from '../../../light/env';
import { ownLayout, type TrainLike } from '../../../shared/trains/layout';
import { ridersInLight } from '../../../shared/trains/riders';
import { W } from '../../../surface';
import { frame } from '../../../traces';
import type { Span, TunnelPicture, TunnelSpec } from '../../structures';
import { BAY } from '../bore/gallery';
import { isKind, TT16, TUN_IN, TUN_MO } from '../kinds';
import {
  darkenCars,
  eachWindow,
  galleryInside,
  lampColumns,
  type Passing,
  railsInTheDark,
  tunnelInside,
  windowColour,
} from './inside';
import { behindTrain, shadeTrain } from './shade';

const { max, min } = Math;

const SPILL = { w: 40, h: 52 };

/** Daylight that falls into a bore from its left. */
const tunMouthSpr = (): Surface =>
  get('TMLS', SPILL.w, SPILL.h, (x, w, h) => {
    for (let X = 0; X < w; X++) {
      // In steps, as all light here is.
      x.globalAlpha = Math.round(10 * (1 - X / w) ** 1.5) / 10;
      R(x, X, 0, 1, h, '#ffeecb');
    }
    x.globalAlpha = 1;
  });

/** The daylight inside, between the columns a and b; `front` is the train's first column. It flares as that comes out, behind the cars. */
function tunMouthLight(ctx: Ctx, a: number, b: number, rw: number, front: number, atTunnel: boolean): void {
  const day = 1 - env.dark;
  const flare = atTunnel ? clamp(1 - (b - front) / 140, 0, 1) * clamp(1 - (front - b) / 90, 0, 1) : 0;
  const light = tunMouthSpr();
  const reach = 44 + round(30 * flare);
  ctx.save();
  ctx.globalCompositeOperation = 'lighter';
  ctx.beginPath();
  ctx.rect(a, 0, b - a, rw + 2);
  ctx.clip();
  ctx.globalAlpha = 0.22 * day;
  ctx.drawImage(light, a, rw - 51, 40, SPILL.h);
  ctx.globalAlpha = (0.3 + 0.45 * flare) * day;
  ctx.drawImage(flipped(light), b - reach, rw - 51, reach, SPILL.h);
  ctx.restore();
  if (flare <= 0.02) return;
  const r = round(16 + 10 * flare);
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = 0.5 * flare * day;
  ctx.drawImage(glow(r, '#fffaf0', 6), b - r, rw - 24 - r);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** Columns and rows around an exit in which its glow ends. */
const GLOW = 27;

const depthAt = ([m0, m1]: Span, exit: boolean, X: number) => clamp((exit ? m1 - X : X - m0) / (m1 - m0), 0, 1);

/** What of the train is in a mouth darkens toward the bore. */
function darkenMouth({ X0, length, rw, at }: Passing, span: Span, exit: boolean): void {
  const [m0, m1] = span;
  for (let X = max(m0, X0 - 1); X <= min(m1, X0 + length + 1); X++) {
    const dx = (X - (m0 + m1) / 2) / 10;
    const arch = round(rw - 47 - 7 * Math.sqrt(max(0, 1 - dx * dx)));
    const top = max(arch + 1, rw - 47);
    shadeTrain(at, X, X + 1, top, rw - 3, '#0e0c14', 0.14 + 0.46 * depthAt(span, exit, X));
  }
}

/** Its windows glint there. */
function glints(ctx: Ctx, passing: Passing, span: Span, exit: boolean): void {
  const colour = windowColour(passing.train);
  eachWindow(passing, span[0], span[1], (x, y, w, h) => {
    ctx.globalAlpha = 0.55 + 0.37 * depthAt(span, exit, x + w / 2);
    R(ctx, x, y, w, h, colour);
    ctx.globalAlpha = 0.16;
    R(ctx, x - 1, y - 1, w + 2, h + 2, colour);
  });
  ctx.globalAlpha = 1;
}

/** A bore from the column a to b, with daylight at both ends. */
function bore(ctx: Ctx, passing: Passing, [a, b]: Span, lamps: number[], lc: string): void {
  const { X0, length, rw, at } = passing;
  const reaches = (from: number, to: number) => X0 - 2 < to && X0 + length + 2 > from;
  const entry: Span = [a - TUN_IN - TUN_MO, a];
  const exit: Span = [b, b + TUN_IN + TUN_MO];
  const atTunnel = reaches(entry[0] - 2, exit[1] + 2);
  const through = atTunnel && b > a;
  const mouths = [entry, exit].filter((span) => atTunnel && reaches(...span));
  // All darkness first: it knows the cars by what differs from the tunnel's picture, and light changes that.
  if (through) darkenCars(passing, a, b);
  for (const span of mouths) darkenMouth(passing, span, span === exit);
  if (b > a && env.dark <= 0.92) {
    behindTrain(at, a, b + GLOW, rw - 24 - GLOW, rw + 2, () => tunMouthLight(ctx, a, b, rw, X0 + length, atTunnel));
  }
  railsInTheDark(ctx, passing, a, b, lamps, lc);
  if (through) tunnelInside(ctx, passing, a, b, lamps, lc);
  for (const span of mouths) glints(ctx, passing, span, span === exit);
  if (atTunnel) ridersInLight(ctx, passing.train, X0, rw, entry[0], exit[1], frame.view?.t ?? 0);
}

/** After the train: what the tunnel does to it. x and y are its picture's corner. */
export function tunnelFront(
  ctx: Ctx,
  train: TrainLike,
  X0: number,
  rw: number,
  [t0x, t1x]: Span,
  x: number,
  y: number,
  picture: TunnelPicture,
  { type }: TunnelSpec,
): void {
  const length = ownLayout(train).len;
  const passing = { train, X0, length, rw, at: { picture, x, y } };
  const lamps = lampColumns(picture, x);
  if (type !== 'snowshed') {
    bore(ctx, passing, [t0x + TUN_IN, t1x - TUN_IN], lamps, isKind(type) ? TT16[type].lc : '#ffd890');
  } else if (X0 - 2 < t1x + 16 && X0 + length + 2 > t0x - 16) galleryInside(ctx, passing, t0x - 4, t1x + 4, lamps);
}

/** Where the train's own lights reach the viewer: outside a bore, and between the columns of a gallery. */
export function openSpans([t0x, t1x]: Span, gallery: boolean, X0: number, length: number): Span[] {
  const [g0, g1] = gallery ? [t0x - 10, t1x + 10] : [t0x + TUN_IN, t1x - TUN_IN];
  const open: Span[] = [
    [0, g0],
    [g1, W],
  ];
  if (!gallery) return open;
  for (let X = g0; X < g1; X += BAY) {
    // The head lamp's light on the ground reaches far ahead of the train.
    if (X + BAY > X0 - 8 && X < X0 + length + 100) open.push([max(X + 5, g0 + 6), min(X + BAY, g1 - 6)]);
  }
  return open;
}

/** Added to the lit picture. */
export function tunnelLights(ctx: Ctx, picture: TunnelPicture, x: number, y: number, rw: number, type: string): void {
  const { dark } = env;
  if (dark > 0.25) {
    ctx.globalAlpha = min(1, 1.4 * (dark - 0.25));
    for (const [lx, ly, r, colour] of picture.lights) {
      if (x + lx > -12 && x + lx < W + 12) ctx.drawImage(glow(r, colour, 3), x + lx - r, y + ly - r);
    }
  }
  const gallery = type === 'snowshed';
  if (gallery && dark <= 0.3) return;
  ctx.globalAlpha = gallery ? 0.6 * dark : 0.5;
  const shine = glow(8, isKind(type) ? TT16[type].lc : '#ffd890', 4);
  for (const lamp of lampColumns(picture, x)) {
    if (lamp > -10 && lamp < W + 10) ctx.drawImage(shine, lamp + 1 - 8, rw - 49 - 8);
  }
  ctx.globalAlpha = 1;
}
