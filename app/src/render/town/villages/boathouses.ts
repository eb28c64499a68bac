// Boathouses: the boat below, the family above, the gable to the water.
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker } from '../../scenery/shades';
import { pick } from '../street/rows';
import type { StreetKit } from '../street/types';
import { shoji } from './houses';
import { lightsOf } from './seasons';

const { floor, max, round } = Math;

const WOODS = ['#6a5040', '#7a5e44', '#5a4434', '#8a6a4a', '#4a3a30', '#9a7a58'];

/** One house with its left edge at X; its ground floor ends on the waterline `wl`. */
interface Boathouse {
  X: number;
  wl: number;
  w: number;
  h: number;
  wood: string;
  scale: number;
}

function shutGarage(ctx: Ctx, { X, wl, w, wood }: Boathouse, gh: number): void {
  R(ctx, X + 2, wl - gh, w - 4, gh, darker(wood, 0.1));
  for (let x = X + 3; x < X + w - 2; x += 3) R(ctx, x, wl - gh, 1, gh, darker(wood, 0.35));
  R(ctx, X + floor(w / 2), wl - gh, 1, gh, '#2a1e18');
}

/** By night a lamp burns over the boat, which stands dark before the lit boards. */
function openGarage(ctx: Ctx, { emx }: Pick<StreetKit, 'emx'>, house: Boathouse, gh: number, hull: string): void {
  const { X, wl, w, scale } = house;
  R(ctx, X + 2, wl - gh, w - 4, gh, '#1e1a18');
  R(emx, X + 2, wl - gh, w - 4, gh - 3, '#b8682c');
  R(emx, X + 4, wl - gh, w - 8, max(1, gh - 6), '#f0a048');
  R(ctx, X + 4, wl - 3, w - 8, 2, hull);
  R(ctx, X + 4, wl - 2, w - 8, 1, '#5a7a9a');
  if (w > 18 * scale) R(ctx, X + floor(w / 2) - 1, wl - 6, 3, 3, '#e8e4dc');
}

function gable(ctx: Ctx, { X, w, scale }: Boathouse, top: number, snow: boolean): void {
  const rh = round(7 * scale);
  for (let j = 0; j < rh; j++) {
    const hw = round(((w / 2 + 2) * (j + 1)) / rh);
    const eaves = j === rh - 1;
    const tile = eaves ? '#2a3440' : j % 2 ? '#4a5a6a' : '#5a6a7a';
    const white = j % 2 ? '#ffffff' : '#e8eef6';
    R(ctx, round(X + w / 2 - hw), top - rh + j, 2 * hw, 1, snow && !eaves ? white : tile);
  }
}

/** A row of them from column X0 to at most X1, their sizes times `scale`. */
export function funayaRow(kit: StreetKit, ctx: Ctx, X0: number, X1: number, wl: number, scale: number): void {
  const { r } = kit;
  const lights = lightsOf(kit, ctx);
  let X = X0;
  for (let i = 0; X < X1 - 14; i++) {
    const w = round((20 + floor(12 * r())) * scale);
    const h = round((19 + floor(8 * r())) * scale);
    const wood = pick(r, WOODS);
    const shut = r() < 0.4;
    if (X + w > X1) return;
    const house = { X, wl, w, h, wood, scale };
    const top = wl - h;
    R(ctx, X, top, w, h, wood);
    const grain = darker(wood, 0.2);
    for (let x = X; x < X + w; x += 2) P(ctx, x, top + 1 + (x % 3), grain);
    const gh = round(0.45 * h);
    if (shut) shutGarage(ctx, house, gh);
    else openGarage(ctx, lights, house, gh, i % 3 ? '#e8e4dc' : '#3a62a0');
    const frames: number[] = [];
    for (let x = X + 5; x < X + w - 4; x += 4) frames.push(x);
    shoji(kit, ctx, [X + 3, top + 3, w - 6, round(0.3 * h)], frames, darker(wood, 0.3));
    gable(ctx, house, top, kit.Sn.snow === true);
    X += w + 1 + floor(3 * r());
  }
}
