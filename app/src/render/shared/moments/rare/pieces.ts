// What the robot has bought from the merchant stays on the platform, along its back edge.
import { ell, line, P, R } from '../../../../art/pixels';
import { stoneLantern } from '../../../../art/station/pieces';
import type { Ctx } from '../../../../art/surface';
import type { View } from '../../../../core/records/view';
import { comesIn } from '../../coming';
import { SLAY, type StationRows } from '../../station/layout';

/** Their left edges from the platform's left end: between the beds, tables and tools that stand before the back edge. */
const PLACES = [2, 14, 122, 132, 270, 284];

/** Stands on row G with its left edge at X. */
type Piece = (x: Ctx, X: number, G: number, t: number) => void;

const daruma: Piece = (x, X, G) => {
  ell(x, X + 3, G - 3, 3, 3, '#d8342e');
  ell(x, X + 3, G - 7, 2, 2, '#d8342e');
  R(x, X + 1, G, 5, 1, '#9a201e');
  R(x, X + 1, G - 8, 5, 3, '#fbf6ea');
  P(x, X + 2, G - 7, '#2a2026');
  P(x, X + 4, G - 7, '#2a2026');
  R(x, X + 2, G - 9, 3, 1, '#f06a58');
  R(x, X + 2, G - 3, 3, 2, '#e8b838');
  P(x, X, G - 3, '#f06a58');
};

const maneki: Piece = (x, X, G, t) => {
  const up = Math.floor(1.6 * t) % 2;
  R(x, X + 1, G - 6, 5, 6, '#f8f4ec');
  R(x, X + 1, G - 1, 5, 1, '#d4ccbc');
  R(x, X + 1, G - 9, 5, 3, '#f8f4ec');
  P(x, X + 1, G - 10, '#f8f4ec');
  P(x, X + 5, G - 10, '#f8f4ec');
  P(x, X + 2, G - 8, '#2a2420');
  P(x, X + 4, G - 8, '#2a2420');
  R(x, X + 1, G - 6, 5, 1, '#c8343e');
  P(x, X + 3, G - 5, '#d8b040');
  R(x, X + 6, G - 8 - up, 1, 3, '#f8f4ec');
};

const tanuki: Piece = (x, X, G) => {
  ell(x, X + 3, G - 3, 3, 3, '#8a5e3a');
  ell(x, X + 3, G - 3, 2, 2, '#ecdcb8');
  ell(x, X + 3, G - 8, 2, 1, '#8a5e3a');
  R(x, X + 1, G - 8, 5, 1, '#3a2820');
  P(x, X + 2, G - 8, '#ffffff');
  P(x, X + 4, G - 8, '#ffffff');
  P(x, X + 3, G - 7, '#2a1c18');
  R(x, X, G - 10, 7, 1, '#c8a050');
  R(x, X + 2, G - 11, 3, 1, '#e0c070');
  R(x, X + 6, G - 5, 2, 4, '#f0ece0');
  P(x, X + 6, G - 6, '#3a6ab8');
};

const windBell: Piece = (x, X, G, t) => {
  const sway = Math.floor(1.2 * Math.sin(2.2 * t) + 0.5);
  R(x, X, G - 22, 1, 23, '#6a4a30');
  R(x, X, G - 22, 6, 1, '#8a6444');
  P(x, X + 4, G - 21, '#8a8478');
  R(x, X + 3 + sway, G - 20, 3, 1, '#bfe4f4');
  R(x, X + 2 + sway, G - 19, 5, 3, '#a4d4ec');
  P(x, X + 3 + sway, G - 19, '#ffffff');
  P(x, X + 4 + sway, G - 16, '#d8342e');
  line(x, X + 4 + sway, G - 15, X + 4 + 2 * sway, G - 14, '#8a8478');
  R(x, X + 3 + 2 * sway, G - 13, 2, 6, '#f4d858');
  P(x, X + 3 + 2 * sway, G - 11, '#c8a030');
};

const PIECES: Readonly<Record<string, Piece | undefined>> = {
  daruma,
  maneki,
  tanuki_statue: tanuki,
  glass_furin: windBell,
  stone_lantern: (x, X, G) => stoneLantern(x, X + 3, G, 12),
};

export const wRareDecor = (ctx: Ctx, view: View, t: number, { f0 }: StationRows): void =>
  boughtPieces(ctx, view, t, SLAY.pc0, f0 - 1, PLACES);

/** Each at its place from a column on, all on one ground row. */
export function boughtPieces(
  ctx: Ctx,
  { station }: View,
  t: number,
  from: number,
  ground: number,
  places: readonly number[],
): void {
  const bought = station?.rareDecor;
  if (!bought) return;
  for (let i = 0; i < Math.min(places.length, bought.length); i++) {
    const piece = Object.hasOwn(PIECES, bought[i]) ? PIECES[bought[i]] : undefined;
    ctx.globalAlpha = comesIn(bought[i], t);
    piece?.(ctx, from + places[i], ground, t);
  }
  ctx.globalAlpha = 1;
}
