// Concrete poles along a street and the wires between them. All but the lowest cable are painted with the street; that one hangs loose, and
// the wind pushes each span of it in its own time.
import { mk, shelves } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { air } from '../../fx/air';
import { VR } from '../../traces';
import type { StreetKit } from '../street/types';

const { abs, floor, min, round, sin } = Math;

const HIGH = 92;
/** Rows below the pole's top, sag over a full span, colour; the last one hangs loose. */
const WIRES = [
  [2, 3, '#3a3440'],
  [5, 5, '#2a2430'],
  [12, 6, '#3a3440'],
  [31, 10, '#2a2430'],
] as const;
const [, , , LOOSE] = WIRES;
const FULL = 150;

const DARK = '#5a5650';
const CHINA = '#e8e4dc';

function arms(x: Ctx, X: number, top: number): void {
  R(x, X - 6, top + 3, 15, 1, DARK);
  R(x, X - 4, top + 11, 11, 1, DARK);
  for (const at of [-5, 1, 7]) {
    P(x, X + at, top + 2, CHINA);
    P(x, X + at, top + 1, '#c8c4bc');
  }
  for (const at of [-3, 5]) P(x, X + at, top + 10, CHINA);
}

function transformer(x: Ctx, X: number, top: number): void {
  R(x, X + 4, top + 15, 5, 8, '#9a9ea6');
  R(x, X + 4, top + 15, 1, 8, '#c8ccd4');
  R(x, X + 8, top + 15, 1, 8, '#6a6e76');
  R(x, X + 4, top + 14, 5, 1, '#5a5e66');
  R(x, X + 4, top + 23, 5, 1, '#5a5e66');
  P(x, X + 5, top + 13, CHINA);
  P(x, X + 7, top + 13, CHINA);
  R(x, X + 5, top + 11, 1, 2, '#2a2430');
  P(x, X + 3, top + 18, '#5a5e66');
  R(x, X - 2, top + 30, 2, 4, '#3a3a42');
  P(x, X - 2, top + 30, '#5a5a64');
}

/** A pole with its foot on a row; wires hang from pole to pole. */
export function p20Pole(kit: StreetKit, x: Ctx, X: number, foot: number): void {
  const top = foot - HIGH;
  R(x, X, top, 3, HIGH, '#8a8478');
  R(x, X + 2, top, 1, HIGH, '#6a665e');
  P(x, X + 1, top - 1, DARK);
  for (let y = foot - 80; y < foot - 34; y += 6) P(x, floor(y / 6) % 2 ? X - 1 : X + 3, y, DARK);
  arms(x, X, top);
  transformer(x, X, top);
  line(x, X, top + 38, X - 6, top + 36, '#6a6e76');
  R(x, X - 9, top + 35, 4, 1, '#6a6e76');
  R(x, X - 9, top + 36, 4, 1, '#d8dce0');
  R(kit.gem, X - 9, top + 36, 4, 1, '#fff8e0');
  kit.flights.push([X - 7, top + 38, 9]);
  R(x, X, foot - 34, 3, 5, '#2f6e4e');
  P(x, X + 1, foot - 33, '#f4f0e6');
  P(x, X + 1, foot - 31, '#f4f0e6');
  for (let j = 0; j < 12; j += 2) R(x, X, foot - 12 + j, 3, 2, j % 4 ? '#2a2a30' : '#e8c040');
  for (let j = 0; j < 12; j += 4) R(x, X + 2, foot - 12 + j, 1, 2, '#a88a20');
  kit.poles.push(X + 1);
}

function hang(x: Ctx, span: number, top: number, sag: number, colour: string): void {
  for (let X = 0; X <= span; X++) {
    const u = X / span;
    P(x, X, top + round(4 * sag * u * (1 - u)), colour);
  }
}

/** The wires that don't move, or with a push of -1, 0 or 1 the loose cable alone. */
function p20Span(span: number, push?: number): Surface {
  const sprite = mk(span + 1, push === undefined ? 44 : 16);
  const x = sprite.getContext();
  const m = min(1, span / FULL);
  if (push !== undefined) hang(x, span, 0, (LOOSE[1] + push) * m, LOOSE[2]);
  else for (const [top, sag, colour] of WIRES) if (top !== LOOSE[0]) hang(x, span, top, sag * m, colour);
  return sprite;
}

/** Wires run over no temple, park or water, and between no poles too far apart. */
export function p20SpanOk({ pBrk }: StreetKit, a: number, b: number): boolean {
  if (b - a < 20 || b - a > 330) return false;
  for (let i = 0; i < pBrk.length; i++) if (pBrk[i] > a && pBrk[i] < b) return false;
  return true;
}

/** The wires that don't move, once all poles stand. */
export function p20Baked(kit: StreetKit): void {
  const { poles, gx, th } = kit;
  for (let i = 1; i < poles.length; i++) {
    const [a, b] = [poles[i - 1], poles[i]];
    if (p20SpanOk(kit, a, b)) gx.drawImage(p20Span(b - a), a, th - 1 - HIGH);
  }
}

/** By span, then by push. A street has one or two widths of span. */
const cables = shelves<Surface>();

/** The loose cable, in every frame. */
export function p20Wires(ctx: Ctx, kit: StreetKit, t: number, dy: number): void {
  const { poles, th, front } = kit;
  const amp = 0.62 + min(0.9, 0.05 * abs(air.wind));
  const [from, to] = VR.on ? [VR.x, VR.x + VR.w] : [0, front.width];
  for (let i = 1; i < poles.length; i++) {
    const a = poles[i - 1];
    const b = poles[i];
    if (b < from || a > to || !p20SpanOk(kit, a, b)) continue;
    const push = Math.max(-1, min(1, round(amp * sin(1.3 * t + 0.05 * a))));
    const shelf = cables(b - a);
    shelf[push + 1] ??= p20Span(b - a, push);
    ctx.drawImage(shelf[push + 1], a, th - 1 - HIGH + LOOSE[0] + dy);
  }
}
