// The houses along a wide street: a seeded generator, so that no two are alike and a street is always the same. Every draw is made in
// its order, whether or not it changes a pixel.
import { mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { stn } from '../../../art/station';
import type { Ctx } from '../../../art/surface';
import { darker, lighter } from '../../scenery/shades';
import { w21Facade } from '../details/houses';
import { w21Wall } from '../details/walls';
import { w21Em } from '../details/window-waves';
import { roofBand } from '../landmarks';
import { neon } from '../pieces';
import { kanbanDraw } from './boards';
import { groundFront } from './fronts';
import { unlit } from './kit';
import { pick } from './rows';
import type { FacadeMode, House, Painting, StreetKit, StreetStyle } from './types';
import { upTo, upWin } from './windows';

const NEONS = ['#ff3e7f', '#00c2d1', '#ffd23f'];

/**
 * Clamps the drawn storey count to between 1 and the style's limit, and the clamp comes after the
 * draw. With `most` at 1, a home that draws 0.3 asks for two floors and gets one, yet the draw is
 * spent. A shed keeps its single floor without drawing.
 */
function floorsOf(kit: StreetKit, mode: FacadeMode, most: number): number {
  let floors = 1;
  if (mode === 'home') floors = kit.r() < 0.65 ? 2 : 1;
  else if (mode === 'neon') floors = 3 + upTo(kit, 3);
  else if (mode !== 'shed') floors = 1 + upTo(kit, most);
  return Math.max(1, Math.min(Math.max(1, most), floors));
}

/** Everything about a house that is drawn before its first pixel. */
function planHouse(kit: StreetKit, X: number, w: number, mode: FacadeMode, st: StreetStyle): House & { wood: string } {
  // Fixes size, colours and roof in one go, so the painters further down share the same numbers.
  // Heights are measured up from row 200: a ground floor of 20 rows and two upper storeys of 14
  // put `top` at 200 − 20 − 28 = 152.
  const { r } = kit;
  const floors = floorsOf(kit, mode, st.maxF + (mode === 'neon' ? 2 : 0));
  const groundH = 19 + upTo(kit, 5);
  const floorH = 13 + upTo(kit, 4);
  const wall = mix(pick(r, st.walls), pick(r, st.walls), r() * 0.45);
  const wood = pick(r, st.wood);
  // The style's roof is picked even where the mode overrules it just below; skipping the pick for
  // those houses would shift what comes after. The colour has to wait for the final kind, since
  // tin has its own list.
  let roof = pick(r, st.roofK);
  if (mode === 'neon' || (mode === 'modern' && floors > 2)) roof = 'flat';
  if (mode === 'shed') roof = 'tin';
  const roofCol = pick(r, roof === 'tin' ? st.tin : st.roofs);
  const top = 200 - groundH - (floors - 1) * floorH;
  return { X, w, mode, st, top, floors, groundH, floorH, wall, roof, roofCol, wood };
}

function airConditioner(ctx: Ctx, x: number, y: number): void {
  R(ctx, x, y, 5, 3, '#d8dce0');
  R(ctx, x, y, 5, 1, '#f0f2f4');
  for (let k = 0; k < 3; k++) P(ctx, x + 1 + 2 * k, y + 2, '#8a8e96');
}

/**
 * Paints storey `n`, counted from 1 above the ground floor. With a ground floor of 20 rows and
 * storeys of 14, storey 1 starts at row 166 and ends at 179, right on top of the ground floor's
 * wall.
 */
function upperFloor(kit: StreetKit, ctx: Ctx, house: House, wood: string, n: number): void {
  const { X, w, mode, st, floors, groundH, floorH: U, wall, roof, roofCol } = house;
  const { r } = kit;
  const y = 200 - groundH - n * U;
  R(ctx, X, y, w, U, wall);
  w21Wall(kit, ctx, X, y, w, U, wall, false, false);
  R(ctx, X + w - 1, y, 1, U, darker(wall, 0.18));
  R(ctx, X, y, 1, U, lighter(wall, 0.12));
  let kind = mode === 'neon' ? 'sash' : pick(r, st.up);
  // The window band is at least 4 columns wide and gets centred: a house of 30 columns with a band
  // of 20 leaves 5 on either side. Its height of U − 7 keeps 3 rows of wall above it and 4 below,
  // where the ledge or the small roof goes.
  const band = Math.max(4, w - 8 - upTo(kit, 6));
  if (mode === 'lattice' && r() < 0.6) kind = st.up[0];
  upWin(kit, ctx, X + ((w - band) >> 1), y + 3, band, U - 7, kind, wall, wood);
  // A tiled house of up to three floors carries a small roof between shop and upper storey; other
  // storeys end in a one-row ledge that juts out a column on both sides.
  if (n === 1 && roof === 'kawara' && floors <= 3) {
    roofBand(ctx, X + w / 2, 200 - groundH - 3, 3, w, w + 4, roofCol);
  } else R(ctx, X - 1, y + U - 1, w + 2, 1, darker(wall, 0.3));
  if (n === floors - 1 && mode !== 'neon' && r() < 0.3) airConditioner(ctx, X + w - 7, y + U - 6);
}

/** What stands on a flat roof: one draw decides. */
function onFlatRoof(kit: StreetKit, ctx: Ctx, { X, w, top, mode, wall }: House, i: number): void {
  R(ctx, X - 1, top - 2, w + 2, 2, darker(wall, 0.2));
  R(ctx, X - 1, top - 2, w + 2, 1, lighter(wall, 0.2));
  // Below 0.25 a box on two feet, below 0.45 an aerial, below 0.6 a neon sign, but that last one
  // just for neon and modern houses. A lattice house that draws 0.5 keeps a bare roof.
  const d = kit.r();
  if (d < 0.25) {
    R(ctx, X + 3, top - 8, 7, 5, '#a8acb4');
    R(ctx, X + 3, top - 8, 7, 1, '#c8ccd4');
    P(ctx, X + 4, top - 3, '#5a5a64');
    P(ctx, X + 8, top - 3, '#5a5a64');
  } else if (d < 0.45) {
    R(ctx, X + w - 6, top - 10, 1, 8, '#5a5a64');
    R(ctx, X + w - 8, top - 8, 5, 1, '#5a5a64');
    R(ctx, X + w - 8, top - 6, 5, 1, '#5a5a64');
  } else if (d < 0.6 && (mode === 'neon' || mode === 'modern')) {
    const colour = pick(kit.r, [...NEONS, '#5aff8a']);
    neon(kit, ctx, X + 2, top - 11, Math.min(w - 4, 22), 8, colour, i * 7 + 3);
    R(ctx, X + 4, top - 3, 1, 2, '#3a3a42');
    R(ctx, X + w - 6, top - 3, 1, 2, '#3a3a42');
  }
}

/**
 * Seven rows that widen towards the eaves. For w = 28 the first covers columns X + 13 to X + 16
 * and the last X + 1 to X + 26, directly above the wall. Light and plain rows alternate, and the
 * darkest closes the edge.
 */
function gable(ctx: Ctx, { X, w, top, roofCol }: House): void {
  for (let k = 0; k < 7; k++) {
    const colour = k === 6 ? darker(roofCol, 0.4) : k % 2 ? roofCol : lighter(roofCol, 0.15);
    const left = Math.round(X + w / 2 - (k * w) / 14) - 1;
    R(ctx, left, top - 7 + k, Math.max(2, Math.round((k * w) / 7)) + 2, 1, colour);
  }
}

/** Snow lies on the ridge and a little way down; a flat roof hides its own. */
function snowOn(ctx: Ctx, { X, w, top, roof }: House): void {
  if (roof === 'flat') return;
  // These widths and the start row repeat the roof shapes in `raiseRoof` and `gable`; whoever
  // reshapes a roof there has to adjust them here, or the snow hangs in the air.
  const ridge = roof === 'kawara' ? Math.max(4, w - 8) : roof === 'tin' ? w - 2 : 2;
  const y = roof === 'gable' ? top - 8 : top - 6;
  for (let k = 0; k < 2; k++) R(ctx, Math.round(X + w / 2 - ridge / 2) - k, y + k, ridge + 2 * k, 1, '#ffffff');
}

function raiseRoof(kit: StreetKit, ctx: Ctx, house: House, i: number): void {
  const { X, w, top, roof, roofCol: rc } = house;
  if (roof === 'kawara') roofBand(ctx, X + w / 2, top - 5, 5, Math.max(4, w - 8), w + 4, rc);
  else if (roof === 'tin') {
    const shades = [darker(rc, 0.3), rc, lighter(rc, 0.2), darker(rc, 0.4)] as const;
    stn.roof(ctx, X + w / 2, top - 4, 4, w - 2, w + 4, shades, 'tin');
  } else if (roof === 'gable') gable(ctx, house);
  else onFlatRoof(kit, ctx, house, i);
  if (kit.Sn.snow) snowOn(ctx, house);
}

function neonBoards(kit: StreetKit, ctx: Ctx, { X, w, top }: House, i: number): void {
  const { r } = kit;
  if (r() < 0.6) {
    const x = r() < 0.5 ? X + 1 : X + w - 8;
    // The upright board stops 22 rows above the street however tall the house is: with `top` at
    // 152 it gets 22 rows, from 156 to 177. Very tall houses are held to 36.
    const high = Math.min(36, 200 - top - 26);
    unlit(kit, x, top + 4, 7, high);
    neon(kit, ctx, x, top + 4, 7, high, pick(r, NEONS), i * 13 + 1);
  } else {
    unlit(kit, X + 2, top + 6, w - 4, 8);
    neon(kit, ctx, X + 2, top + 6, w - 4, 8, pick(r, NEONS), i * 17 + 2);
  }
}

/**
 * The pipe down the wall is painted here, but a cat is merely noted in `kit.cats`. It sits on the
 * two-row parapet of a flat roof, or 5 rows above the wall on others.
 */
function roofLife(kit: StreetKit, ctx: Ctx, { X, w, top, roof, st }: House): void {
  const { r } = kit;
  const flat = roof === 'flat';
  if (r() < (st.wires ? 0.15 : 0.1)) R(ctx, r() < 0.5 ? X : X + w - 1, top, 1, 200 - top, '#8a8e96');
  if (r() < (flat ? 0.08 : 0.13)) kit.cats.push([X + 4 + upTo(kit, w - 8), top - (flat ? 2 : 5), upTo(kit, 4)]);
}

/** One house in the columns X … X + w − 1, standing on row 200; `i` is its number in the street. */
export function facade(
  kit: StreetKit,
  ctx: Ctx,
  X: number,
  w: number,
  mode: FacadeMode,
  st: StreetStyle,
  i: number,
): void {
  w21Em(kit, X, mode);
  // `shopSigns` and the low-house case below repaint whatever board is held here. One left over
  // from the neighbour would be painted a second time while this house is built.
  kit.kbLast = null;
  const { wood, ...house } = planHouse(kit, X, w, mode, st);
  const { floors, groundH: G, wall } = house;
  // The upper storeys come first, then the ground floor, then the roof. The order settles which
  // paint lies on top and also which draws each part receives, so swapping two steps changes the
  // house and those after it.
  for (let n = 1; n < floors; n++) upperFloor(kit, ctx, house, wood, n);
  const g0 = 200 - G;
  const plaster = mode === 'home' || mode === 'modern';
  R(ctx, X, g0, w, G, plaster ? wall : wood);
  w21Wall(kit, ctx, X, g0, w, G, plaster ? wall : wood, !plaster, true);
  R(ctx, X + w - 1, g0, 1, G, darker(wall, 0.25));
  groundFront(kit, ctx, { X, w, g0, G, i, mode, floors, wood, st });
  raiseRoof(kit, ctx, house, i);
  // On a low house the board stands on the eaves; the roof must not hide its word.
  if (floors === 1 && kit.kbLast) kanbanDraw(kit, ctx, kit.kbLast);
  if (mode === 'neon') neonBoards(kit, ctx, house, i);
  roofLife(kit, ctx, house);
  w21Facade(kit, ctx, house);
}

/** Houses side by side from x0 up to x1, with a narrow gap now and then. */
export function* facadeRow(
  kit: StreetKit,
  x0: number,
  x1: number,
  mode: FacadeMode,
  st: StreetStyle,
  modes?: readonly FacadeMode[],
): Painting {
  const { r } = kit;
  let x = x0;
  while (x < x1 - 14) {
    let w = 26 + upTo(kit, 20);
    // A rest of fewer than 14 columns would be too narrow for a house, so this one takes it over.
    // With x = 60, x1 = 100 and a width of 30, it would end at 90, past 86, and therefore grows to
    // 40 and closes the row at x1.
    if (x + w > x1 - 14) w = x1 - x;
    facade(kit, kit.fx, x, w, modes ? pick(r, modes) : mode, st, kit.fi++);
    kit.houses.push([x, x + w]);
    x += w;
    if (r() < 0.18) x += 2 + upTo(kit, 3);
    // Hands control back between whole houses. Anything that drew from `kit.r` during the pause
    // would alter the rest of the row.
    yield;
  }
}
