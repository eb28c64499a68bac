// What the wind stirs in a street: hems of curtains and washing, lanterns' tassels, chimney smoke, weather vanes. It only adds pixels to the
// painted street, and only where the camera looks.
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { air } from '../../fx/air';
import { VR, W21 } from '../../traces';
import type { Curtain, StreetKit, Washing } from '../street/types';

const { abs, cos, max, min, round, sin } = Math;

/** Columns beyond the visible ones in which things still move. */
const MARGIN = 30;

/** The moment's wind, its strength from 0 to 1, and the columns that move. */
const breeze = { w: 0, strength: 0, from: 0, to: 0 };

function feel({ front }: StreetKit): typeof breeze {
  breeze.w = air.wind;
  breeze.strength = min(1, 0.06 * abs(breeze.w));
  breeze.from = (VR.on ? VR.x : 0) - MARGIN;
  breeze.to = (VR.on ? VR.x + VR.w : front.width) + MARGIN;
  return breeze;
}

function curtain(x: Ctx, [X, Y, w, h, colour, fold]: Curtain, t: number, dy: number): void {
  const n = max(2, round(w / 4));
  const wide = round(w / n) - 1;
  for (let j = 0; j < n; j++) {
    const phase = sin(t * (1.5 + breeze.strength) + 1.1 * j + 0.37 * X);
    const left = round(X + (j * w) / n);
    const hem = Y + dy + h - (j % 2);
    if (phase > 0.45) {
      R(x, left, hem, wide, 1, colour);
      if (phase > 0.9 && breeze.strength > 0.3) R(x, left + (breeze.w > 0 ? 1 : 0), hem + 1, max(1, wide - 1), 1, fold);
    } else if (phase < -0.6 && j < n - 1) R(x, left + wide, hem - 2, 1, 2, fold);
  }
}

const CLOTHES = ['#f4f0e6', '#7aa2d8', '#e88a8a', '#f4f0e6', '#f0d070', '#8ac08a'];

function washing(x: Ctx, [X, Y, w]: Washing, t: number, dy: number): void {
  const right = breeze.w >= 0;
  for (let q = 0, at = X + 1; at < X + w - 3; q++) {
    const [wide, high] = [3 + (q % 2), 4 + ((7 * q) % 3)];
    const phase = sin(t * (1.9 + breeze.strength) + 1.7 * q + 0.21 * X);
    const colour = CLOTHES[q % CLOTHES.length];
    if (phase > 0.3) R(x, right ? at + 1 : at, Y + dy + 1 + high, wide - 1, 1, colour);
    if (phase > 0.8) P(x, right ? at + wide : at - 1, Y + dy + high, colour);
    at += wide + 1;
  }
}

/** The glow of paper; signals hang among the lanterns too, and have no tassel. */
const PAPER = new Set(['#fff0c0', '#ff8a3a']);

function tassels(x: Ctx, { lanterns }: StreetKit, t: number, dy: number): void {
  for (let i = 0; i < lanterns.length; i++) {
    const [lx, ly, glow] = lanterns[i];
    if (lx > breeze.to || lx < breeze.from || !PAPER.has(glow)) continue;
    P(x, lx, ly + dy + 3, '#2a2226');
    P(x, lx + round(sin(1.8 * t + 1.3 * i) * (0.7 + breeze.strength)), ly + dy + 4, '#c8a050');
  }
}

function smoke(x: Ctx, sx: number, sy: number, phase: number, t: number): void {
  for (let j = 0; j < 4; j++) {
    const u = (0.22 * t + 0.25 * j + phase) % 1;
    const size = u < 0.3 ? 1 : u < 0.7 ? 2 : 3;
    x.globalAlpha = 0.5 * (1 - u);
    const drift = 1.5 * sin(4 * u + phase + j) + (0.25 * breeze.w + 1.5) * 4 * u;
    R(x, round(sx + drift), round(sy - 13 * u), size, size > 1 ? size - 1 : 1, '#e8e4e0');
  }
  x.globalAlpha = 1;
}

function vane(x: Ctx, vx: number, vy: number, phase: number, t: number): void {
  const angle = 0.5 * sin(0.5 * t + phase) + 0.12 * (1 + 2 * breeze.strength) * sin(2.3 * t + phase);
  const n = round(4 * cos(angle) * (breeze.w < 0 ? -1 : 1));
  R(x, vx + min(0, n), vy, abs(n) + 1, 1, '#2a2a30');
  P(x, vx + n, vy - 1, '#2a2a30');
  P(x, vx + n, vy + 1, '#2a2a30');
  P(x, vx - n, vy, '#c8343e');
}

/** Behind the people; the street's row 0 lies on row `dy`. */
export function w21Dyn(x: Ctx, kit: StreetKit, t: number, dy: number): void {
  const { nor21, lau21, smk21, vane21 } = kit;
  if (W21.off) return;
  const { from, to } = feel(kit);
  for (const entry of nor21) if (entry[0] <= to && entry[0] + entry[2] >= from) curtain(x, entry, t, dy);
  for (const entry of lau21) if (entry[0] <= to && entry[0] + entry[2] >= from) washing(x, entry, t, dy);
  tassels(x, kit, t, dy);
  for (const [sx, sy, phase] of smk21) if (sx <= to && sx >= from) smoke(x, sx, sy + dy, phase, t);
  for (const [vx, vy, phase] of vane21) if (vx <= to && vx >= from) vane(x, vx, vy + dy, phase, t);
}

/** What moves at the near edge, before the people: the water wheel. */
export function w21Near(x: Ctx, kit: StreetKit, t: number, dy: number): void {
  if (W21.off || !kit.dyn21.length) return;
  const { from, to } = feel(kit);
  for (const thing of kit.dyn21) if (thing.x0 <= to && thing.x1 >= from) thing.draw(x, thing, t, dy);
}
