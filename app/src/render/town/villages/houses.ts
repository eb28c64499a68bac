// What villages are built of besides thatch: small tiled houses, black storehouses, boathouses with their feet in the water, red lanterns
// on posts, stone steps.
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker } from '../../scenery/shades';
import { roofBand } from '../landmarks';
import { curtain } from '../street/cloths';
import { pick } from '../street/rows';
import type { StreetKit } from '../street/types';
import { lightsOf } from './seasons';

const { floor, max, min, round } = Math;

const PAPER = '#f2ead6';
const LIT = '#ffd8a0';

/** A paper window that is lit at night, its bars dark. */
export function shoji(
  kit: StreetKit,
  ctx: Ctx,
  [x, y, w, h]: readonly [x: number, y: number, w: number, h: number],
  bars: readonly number[] = [],
  bar = '#c8b090',
  light = LIT,
): void {
  const { emx } = lightsOf(kit, ctx);
  R(ctx, x, y, w, h, PAPER);
  R(emx, x, y, w, h, light);
  for (const at of bars) {
    R(ctx, at, y, 1, h, bar);
    emx.clearRect(at, y, 1, h);
  }
}

/** A small house that stands on row `by`. */
export function vHouse(
  kit: StreetKit,
  ctx: Ctx,
  X: number,
  by: number,
  w: number,
  h: number,
  wall = '#e8dcc0',
  roof = '#4a4a54',
): void {
  const top = by - h;
  lightsOf(kit, ctx).emx.clearRect(X, top, w, h);
  R(ctx, X, top, w, h, wall);
  R(ctx, X + w - 1, top, 1, h, darker(wall, 0.2));
  for (let x = X; x < X + w; x += 8) R(ctx, x, top, 1, h, '#5a4030');
  R(ctx, X, top, w, 1, '#5a4030');
  shoji(kit, ctx, [X + 3, top + 3, 7, max(2, h - 6)], [X + 6]);
  if (w > 26) {
    R(ctx, X + w - 12, top + 4, 8, 5, '#3a2a22');
    R(ctx, X + w - 11, top + 5, 6, 3, PAPER);
  }
  roofBand(ctx, X + w / 2, top - 7, 7, max(6, w - 14), w + 8, roof);
  if (kit.Sn.snow) snowOnRidge(ctx, X + w / 2, top - 8, max(6, w - 14));
  R(ctx, X - 1, by - 1, w + 2, 1, '#6a5a44');
}

/** Two rows of snow on a roof's ridge, no wider than the roof is there. */
export function snowOnRidge(ctx: Ctx, cx: number, y: number, w: number): void {
  R(ctx, round(cx - w / 2), y, w, 1, '#ffffff');
  R(ctx, round(cx - w / 2) - 1, y + 1, w + 2, 1, '#ffffff');
}

const PLASTER = '#26262c';
const EDGE = '#3a3a42';
const GOODS = ['#e8c040', '#c8343e', '#f4f0e6', '#8a5a34'];

function kuraShop(kit: StreetKit, X: number, w: number): void {
  const { fx, emx, r } = kit;
  R(fx, X + 3, 186, w - 6, 14, '#3a2a22');
  R(emx, X + 4, 187, w - 8, 13, '#ffc070');
  const cloth = pick(r, ['#3a62b8', '#e8842a', '#d8402a']);
  const wide = min(w - 10, 22);
  curtain(kit, fx, X + 5, 186, wide, 7, cloth, pick(r, ['shop', 'circle', null]));
  emx.clearRect(X + 5, 187, wide, 4);
  for (let x = X + 5; x < X + w - 5; x += 3) P(fx, x, 198, pick(r, GOODS));
}

/** A storehouse of black plaster, with or without a shop on its ground floor. */
export function kura(kit: StreetKit, X: number, w: number, shop: boolean): void {
  const { fx } = kit;
  R(fx, X, 168, w, 32, PLASTER);
  R(fx, X, 168, 1, 32, EDGE);
  R(fx, X + w - 1, 168, 1, 32, '#16161c');
  R(fx, X + 3, 172, w - 6, 9, '#1a1a20');
  for (let x = X + 6; x < X + w - 8; x += 11) {
    R(fx, x, 173, 7, 6, EDGE);
    shoji(kit, fx, [x + 1, 174, 5, 4]);
    R(fx, x - 2, 173, 2, 6, '#2e2e36');
  }
  R(fx, X - 2, 182, w + 4, 2, EDGE);
  R(fx, X - 2, 182, w + 4, 1, '#5a5a64');
  roofBand(fx, X + w / 2, 158, 10, w - 6, w + 8, '#2a2a32');
  for (const [horn, tip] of [
    [X + 1, X + 1],
    [X + w - 7, X + w - 2],
  ]) {
    R(fx, horn, 154, 6, 6, '#2a2a32');
    P(fx, tip, 153, '#3a3a44');
  }
  if (kit.Sn.snow) snowOnRidge(fx, X + w / 2, 157, w - 6);
  if (shop) {
    kuraShop(kit, X, w);
    return;
  }
  const middle = X + floor(w / 2);
  R(fx, middle - 6, 186, 12, 14, EDGE);
  R(fx, middle, 186, 1, 14, '#1a1a20');
}

/** A red lamp box on its post, `h` rows above the foot row `by`. */
export function redLantern(kit: StreetKit, ctx: Ctx, X: number, by: number, h: number): void {
  R(ctx, X, by - h, 2, h, '#b8302a');
  R(ctx, X + 1, by - h, 1, h, '#8a2420');
  R(ctx, X - 2, by - h - 7, 6, 7, '#d8402a');
  R(ctx, X - 2, by - h - 7, 6, 1, '#2a2226');
  R(ctx, X - 3, by - h - 8, 8, 1, '#2a2226');
  R(ctx, X - 1, by - h - 5, 4, 3, '#f4ecd8');
  if (ctx === kit.gx) {
    R(kit.gem, X - 1, by - h - 5, 4, 3, '#fff0c0');
    kit.flights.push([X + 1, by - h - 4, 8]);
    return;
  }
  const { emx, lights } = lightsOf(kit, ctx);
  R(emx, X - 1, by - h - 5, 4, 3, '#fff0c0');
  lights.push([X + 1, by - h - 4, 7, '#ff9a5a']);
}

/** `n` stone steps that climb from row `by`, each narrower than the one below. */
export function stoneSteps(ctx: Ctx, cx: number, by: number, n: number, w0: number, colour = '#a8a49a'): void {
  const shade = darker(colour, 0.22);
  for (let j = 0; j < n; j++) {
    const half = max(4, w0 - j);
    const y = by - 3 * (j + 1);
    R(ctx, cx - half, y, 2 * half, 2, colour);
    R(ctx, cx - half, y + 2, 2 * half, 1, shade);
  }
}
