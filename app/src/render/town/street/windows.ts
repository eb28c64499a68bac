// The windows of upper floors, and what is lit behind them.
import { P, R } from '../../../art/pixels';
import { stn } from '../../../art/station';
import type { Ctx } from '../../../art/surface';
import { darker, lighter } from '../../scenery/shades';
import { washing } from './cloths';
import { pick } from './rows';
import type { StreetKit, WindowKind } from './types';

const GLASS = '#4a5a70';
const GLINT = '#9ab0c8';
const PAPER = '#f2ead6';
const CURTAINS = ['#e8c8a0', '#c8d8e8', '#f0e0c0', '#d8b8c8'];

/** A whole number from 0 to n − 1: one draw. */
export const upTo = (kit: StreetKit, n: number): number => Math.floor(kit.r() * n);

/** Whether someone has the light on: one draw. */
export function lit(kit: StreetKit, x: number, y: number, w: number, h: number, colour = '#ffc870', p = 0.65): void {
  if (kit.r() < p) R(kit.emx, x, y, w, h, colour);
}

interface Band {
  x: number;
  y: number;
  w: number;
  h: number;
}

function slats(kit: StreetKit, ctx: Ctx, { x, y, w, h }: Band, bar: string, step: number, wood: string): void {
  R(ctx, x, y, w, h, darker(wood, 0.5));
  lit(kit, x, y, w, h, '#ffb860', 0.7);
  for (let k = x; k < x + w; k += step) {
    R(ctx, k, y, 1, h, bar);
    kit.emx.clearRect(k, y, 1, h);
  }
  const sill = darker(wood, 0.3);
  R(ctx, x - 1, y - 1, w + 2, 1, sill);
  R(ctx, x - 1, y + h, w + 2, 1, sill);
}

function paperPanes(kit: StreetKit, ctx: Ctx, { x, y, w, h }: Band, wood: string): void {
  const n = Math.max(1, Math.round(w / 9));
  const pane = Math.floor((w - (n - 1)) / n);
  for (let i = 0; i < n; i++) {
    const left = x + i * (pane + 1);
    R(ctx, left - 1, y - 1, pane + 2, h + 2, wood);
    R(ctx, left, y, pane, h, PAPER);
    lit(kit, left, y, pane, h, '#ffd8a0', 0.7);
    for (let k = left + 2; k < left + pane; k += 3) R(ctx, k, y, 1, h, '#c8b090');
    R(ctx, left, y + (h >> 1), pane, 1, '#c8b090');
  }
}

function glassPane(kit: StreetKit, ctx: Ctx, { x, y, w, h }: Band): void {
  R(ctx, x - 1, y - 1, w + 2, h + 2, '#e8e4dc');
  R(ctx, x, y, w, h, GLASS);
  R(ctx, x, y, w, 1, '#6a7c94');
  P(ctx, x + w - 2, y + 1, GLINT);
  const cloth = kit.r() < 0.6 ? Math.max(1, w >> 2) : 0;
  if (cloth) {
    const colour = pick(kit.r, CURTAINS);
    R(ctx, x, y, cloth, h, colour);
    R(ctx, x + w - cloth, y, cloth, h, colour);
  }
  if (kit.r() >= 0.5) return;
  R(kit.emx, x, y, w, h, kit.r() < 0.55 ? '#ffd890' : '#d4d8e8');
  kit.emx.clearRect(x, y, w, 1);
  if (w > 4) {
    R(ctx, x + (w >> 1), y, 1, h, '#c8c4bc');
    kit.emx.clearRect(x + (w >> 1), y, 1, h);
  }
  kit.emx.clearRect(x, y, cloth, h);
  kit.emx.clearRect(x + w - cloth, y, cloth, h);
}

function railing(kit: StreetKit, ctx: Ctx, { x, y, w, h }: Band): void {
  R(ctx, x - 2, y + h + 1, w + 4, 1, '#8a8e96');
  for (let k = x - 2; k <= x + w + 1; k += 2) R(ctx, k, y + h - 2, 1, 3, '#8a8e96');
  R(ctx, x - 2, y + h - 3, w + 4, 1, '#a8acb4');
  if (kit.r() < 0.55) washing(kit, ctx, x + 1, y + 1, Math.min(14, w - 3), upTo(kit, 3));
  else if (kit.r() < 0.5) for (let k = x; k < x + w - 3; k += 5) stn.pot(ctx, k, y + h, kit.Sn, k);
}

function sashes(kit: StreetKit, ctx: Ctx, band: Band, balcony: boolean): void {
  const { x, y, w, h } = band;
  const n = Math.max(1, Math.round(w / 10));
  const pane = Math.floor((w - 2 * (n - 1)) / n);
  for (let i = 0; i < n; i++) glassPane(kit, ctx, { x: x + i * (pane + 2), y, w: pane, h });
  if (balcony) railing(kit, ctx, band);
}

/** The window band of one upper floor. */
export function upWin(
  kit: StreetKit,
  ctx: Ctx,
  x: number,
  y: number,
  w: number,
  h: number,
  kind: WindowKind,
  wall: string,
  wood: string,
): void {
  const band = { x, y, w, h };
  if (kind === 'mushiko') slats(kit, ctx, band, lighter(wall, 0.1), 3, wood);
  else if (kind === 'kimusuko') slats(kit, ctx, band, '#a83a30', 2, wood);
  else if (kind === 'koshi') slats(kit, ctx, band, lighter(wood, 0.15), 2, wood);
  else if (kind === 'shoji') paperPanes(kit, ctx, band, wood);
  else sashes(kit, ctx, band, kind === 'balcony');
}
