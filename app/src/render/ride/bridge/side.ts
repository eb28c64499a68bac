// The strip's bridge seen from the side: a red truss, arches of masonry or a plate girder on its piers. Only the water at its piers moves.
import { mix, round } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import { recent } from '../../../art/recent';
import { type Ctx, Surface } from '../../../art/surface';
import { wrap } from '../../../core/wrap';
import { env } from '../../light/env';
import { H } from '../../surface';
import { EVP } from '../line/events';
import type { Span } from '../structures';
import { waterRow } from './river';

const { floor, max } = Math;

const KINDS = ['steel', 'stone', 'plate'] as const;
type BridgeKind = (typeof KINDS)[number];

/** Successive bridges differ; `place` is where this one begins on the line. */
export function bridgeKind(place: number): BridgeKind {
  const n = round((place - 700) / EVP);
  return KINDS[wrap(n, 3)];
}

const PIER = '#8a8478';
const PIER_LIGHT = '#a8a294';
const PIER_DARK = '#6a645a';

/** Room for the abutments beside the span and the railing above the rails. */
const ASIDE = 6;
const RAILING = 6;

/** Rows count from the rails', columns from the span's beginning; `wl` is the waterline. */
interface Frame {
  x: Ctx;
  w: number;
  hh: number;
  wl: number;
}

function abutments({ x, w, hh }: Frame): void {
  for (const X of [-6, w - 4]) {
    R(x, X, 1, 10, hh - 1, PIER_DARK);
    for (let Y = 3; Y < hh; Y += 3) R(x, X, Y, 10, 1, PIER);
  }
}

function arches({ x, w, hh, wl }: Frame): void {
  const n = max(2, round(w / 52));
  const s = w / n;
  const r = s / 2 - 3;
  for (let X = 0; X < w; X++) {
    const dx = (X - (floor(X / s) + 0.5) * s) / r;
    const opening = Math.abs(dx) < 1;
    const bottom = opening ? round(wl - 0.9 * r * Math.sqrt(1 - dx * dx)) : hh;
    for (let Y = 6; Y < bottom; Y++) P(x, X, Y, (floor(X / 8) + floor(Y / 4)) % 2 ? PIER_LIGHT : PIER);
    if (opening) P(x, X, max(6, bottom), PIER_DARK);
  }
  R(x, 0, 1, w, 5, PIER);
  R(x, 0, 1, w, 1, PIER_LIGHT);
}

const METAL = {
  steel: ['#c8462e', '#8a2a1e', '#e86a4a'],
  plate: ['#5a6a6a', '#3e4a4a', '#7a8a8a'],
} as const;

const girderDepth = (kind: BridgeKind, hh: number) => (kind === 'plate' ? 6 : Math.min(9, max(6, floor(hh / 4) + 3)));

/** Where the piers under the girders stand. */
function piersOf(w: number): number[] {
  const piers: number[] = [];
  for (let X = 30; X < w - 20; X += 56) piers.push(X);
  return piers;
}

function piers({ x, w, hh }: Frame, gh: number): void {
  for (const X of piersOf(w)) {
    R(x, X, 4 + gh, 8, hh - 4 - gh, PIER);
    for (let Y = 6 + gh; Y < hh; Y += 3) R(x, X, Y, 8, 1, '#76706a');
    R(x, X, 4 + gh, 1, hh - 4 - gh, PIER_LIGHT);
    R(x, X + 7, 4 + gh, 1, hh - 4 - gh, PIER_DARK);
    R(x, X - 1, 3 + gh, 10, 2, PIER_LIGHT);
  }
}

function girder({ x, w }: Frame, kind: 'steel' | 'plate', gh: number): void {
  const [colour, dark, light] = METAL[kind];
  R(x, 0, 1, w, 2, '#4a4a52');
  if (kind === 'plate') {
    R(x, 0, 3, w, gh, colour);
    for (let X = 0; X < w; X += 4) P(x, X, 4, light);
    for (let X = 10; X < w; X += 20) R(x, X, 3, 1, gh, dark);
  } else {
    for (let X = 0; X < w; X += 8) {
      line(x, X, 4, X + 4, 1 + gh, colour);
      line(x, X + 8, 4, X + 4, 1 + gh, dark);
      R(x, X, 4, 1, gh - 2, light);
    }
  }
  R(x, 0, 3, w, 1, colour);
  R(x, 0, 2 + gh, w, 1, colour);
  R(x, 0, 3 + gh, w, 1, dark);
}

const kept = recent<Surface>(3);

const bridge = (kind: BridgeKind, w: number, hh: number, wl: number): Surface =>
  kept.get(`${kind}|${w}|${hh}|${wl}`, () => {
    const picture = new Surface(w + 2 * ASIDE, hh + RAILING);
    const x = picture.getContext();
    x.translate(ASIDE, RAILING);
    const frame = { x, w, hh, wl };
    abutments(frame);
    if (kind === 'stone') arches(frame);
    else {
      const gh = girderDepth(kind, hh);
      piers(frame, gh);
      girder(frame, kind, gh);
    }
    for (let X = 0; X < w; X += 4) R(x, X, -6, 1, 5, '#3a3a42');
    R(x, 0, -6, w, 1, '#5a5a64');
    return picture;
  });

function water(ctx: Ctx, ea: number, w: number, rw: number, t: number): void {
  const wl = waterRow(rw);
  if (wl >= H) return;
  const blink = floor(4 * t) % 2;
  const colour = mix(env.hor, '#2a5a7a', 0.6);
  for (const pier of piersOf(w)) {
    const X = ea + pier;
    ctx.globalAlpha = 0.45;
    R(ctx, X, wl, 8, H - wl, colour);
    ctx.globalAlpha = 0.9;
    R(ctx, X - 2 + blink, wl, 12 - 2 * blink, 1, '#f4fbff');
  }
  ctx.globalAlpha = 1;
}

export function bridgeSide(ctx: Ctx, [ea, eb]: Span, rw: number, kind: BridgeKind, t: number): void {
  ctx.drawImage(bridge(kind, eb - ea, H - rw, waterRow(rw) - rw), ea - ASIDE, rw - RAILING);
  if (kind !== 'stone') water(ctx, ea, eb - ea, rw, t);
}
