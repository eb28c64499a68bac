// The ground floors of houses, by their use: shop, lattice, modern, shed and home. Every draw is made in its order, whether or not it
// changes a pixel: a draw more or less would move every house that follows.
import { hash } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import { stn } from '../../../art/station';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { darker, lighter } from '../../scenery/shades';
import { chochin } from '../pieces';
import { kanban, kanbanDraw } from './boards';
import { curtain } from './cloths';
import { unlit } from './kit';
import { pick } from './rows';
import type { FacadeMode, StreetKit, StreetStyle } from './types';
import { lit, upTo } from './windows';

/** Shop curtains, here and at the stalls. */
export const NORS = ['#2a3a6a', '#c8343e', '#3e7a4a', '#d8a848', '#3a2a5a', '#6b8f3e'];
const AWNINGS = ['#c8343e', '#2f6e8e', '#3e7a4a', '#d9822b', '#5a4a8a'];
const GOODS = ['#c8a868', '#e8dcc0', '#c8343e', '#5e8a4e', '#e8c040', '#7fa7d9', '#f4f0e6'];
const FRUIT = ['#e8402a', '#e8c040', '#5e8a4e', '#f4f0e6'];
const PALE = '#f4f0e6';

/** The ground floor in work: its columns, its top row, its height, its house's number and colours. */
export interface Ground {
  X: number;
  w: number;
  /**
   * `g0` + `G` is 200, the row on which the house stands: a height of 20 means a top row of 180.
   * The fronts reckon from either end and rely on this.
   */
  g0: number;
  G: number;
  i: number;
  mode: FacadeMode;
  floors: number;
  wood: string;
  st: StreetStyle;
}

/**
 * Needs the shop's glow to be in place already, because it cuts boards and wares out of it; they
 * then stand dark before the lit room. Boards come every 4 rows, at most three: with `oy` at 186
 * they lie on 189, 193 and 197.
 */
function shelves(kit: StreetKit, ctx: Ctx, ox: number, oy: number, o: number): void {
  for (let sy = oy + 3; sy <= Math.min(oy + 11, 197); sy += 4) {
    R(ctx, ox + 1, sy, o - 2, 1, '#6a5040');
    kit.emx.clearRect(ox + 1, sy - 1, o - 2, 2);
    for (let k = ox + 2; k < ox + o - 2; k += 2) if (kit.r() < 0.75) P(ctx, k, sy - 1, pick(kit.r, GOODS));
  }
}

function overTheDoor(kit: StreetKit, ctx: Ctx, { X, w }: Ground, ox: number, oy: number, o: number): void {
  const { r } = kit;
  // Below 0.45 a curtain hangs in the opening, below 0.8 an awning spans the whole house, and
  // otherwise the door stays bare.
  const a = r();
  if (a < 0.45) {
    const wide = Math.min(o - 2, 14 + upTo(kit, 8));
    const colour = pick(r, NORS);
    curtain(kit, ctx, ox + 1, oy - 1, wide, 6, colour, pick(r, ['tea', 'shop', 'circle', 'ramen', null]));
  } else if (a < 0.8) {
    const colour = pick(r, AWNINGS);
    R(ctx, X - 1, oy - 3, w + 2, 4, colour);
    // Two pale columns in every four. The `Math.min` trims the last stripe at the awning's edge:
    // for X = 0 and w = 31 it starts at column 31 and is one column wide instead of two.
    for (let k = X - 1; k < X + w + 1; k += 4) R(ctx, k, oy - 3, Math.min(2, X + w + 1 - k), 4, PALE);
    R(ctx, X - 1, oy + 1, w + 2, 1, darker(colour, 0.35));
  }
}

function shopSigns(kit: StreetKit, ctx: Ctx, { X, w, g0, floors }: Ground): void {
  const { r } = kit;
  if (r() < 0.7) kanban(kit, ctx, X + 2, floors > 1 ? g0 - 1 : g0 - 3, Math.min(w - 4, 10 + upTo(kit, 14)), 4, r);
  if (r() < 0.4) {
    const x = r() < 0.5 ? X + 1 : X + w - 5;
    const board = pick(r, ['#f0e6cc', '#c8343e', '#2a2a30']);
    // The darkened patch is one column and one row larger than the sign on all sides.
    unlit(kit, x - 1, g0 - 13, 6, 15);
    stn.sign(ctx, x, g0 - 12, 4, 13, board, pick(r, ['#2a2420', '#f4ecd8']));
    // The upright sign may cover part of the name board, so that board is painted once more on
    // top.
    if (kit.kbLast) kanbanDraw(kit, ctx, kit.kbLast);
  }
}

function goodsOutFront(kit: StreetKit, ctx: Ctx, { X, w }: Ground): void {
  const g = kit.r();
  if (g < 0.35) {
    for (let k = X + 2; k < X + w - 6; k += 7) stn.crate(ctx, k, 200, 6, 4);
    for (let k = X + 3; k < X + w - 6; k += 7) for (let j = 0; j < 3; j++) P(ctx, k + 2 * j, 195, pick(kit.r, FRUIT));
  } else if (g < 0.55) {
    R(ctx, X + 2, 193, 6, 7, '#8a5a34');
    R(ctx, X + 2, 193, 6, 1, '#a87a4a');
    oval(ctx, X + 5, 192, 3, 1, '#c8a868');
  }
}

/**
 * Opening and glow come first, since the shelves are cut out of them and cloth, signs and goods go
 * over both. Steam, swinging signs and traders are noted in `kit` rather than painted here.
 */
function shopFront(kit: StreetKit, ctx: Ctx, ground: Ground): void {
  const { X, w, g0, i, mode, st } = ground;
  const { r } = kit;
  const o = Math.max(6, w - 6);
  const [ox, oy] = [X + 3, g0 + 6];
  R(ctx, ox, oy, o, 200 - oy, '#3a2a22');
  R(kit.emx, ox, oy + 2, o, 198 - oy, '#ffb868');
  shelves(kit, ctx, ox, oy, o);
  overTheDoor(kit, ctx, ground, ox, oy, o);
  shopSigns(kit, ctx, ground);
  goodsOutFront(kit, ctx, ground);
  if (r() < 0.3) {
    kit.steam.push([X + (w >> 1), g0 - 2]);
    chochin(kit, ctx, ox + o - 3, oy - 1, '#e8402a');
  } else if (r() < 0.35) chochin(kit, ctx, ox + 1, oy - 1, st.lant);
  if (r() < 0.25) {
    const x = r() < 0.5 ? X + 2 : X + w - 8;
    kit.swing.push([x, g0 - 1, 6, 5, pick(r, ['#c8343e', '#f0e6cc', '#2a3a6a']), i * 3.1]);
  }
  // Neon houses can get this front too, but the test of the mode comes first: they have no trader
  // and spend no draw on one.
  if (mode === 'shop' && r() < 0.5) kit.traders.push([X + (w >> 1) + upTo(kit, 8) - 4, upTo(kit, 6)]);
}

/** Red charms against bad luck, on strings under the eaves. */
function charms(ctx: Ctx, { X, w, g0 }: Ground): void {
  for (let k = X + 4; k < X + w - 3; k += 7) {
    R(ctx, k, g0 - 1, 1, 3, '#2a2226');
    for (let b = 0; b < 3; b++) {
      oval(ctx, k, g0 + 3 + 3 * b, 1, 1, '#b23a2a');
      P(ctx, k, g0 + 3 + 3 * b, '#f4e8d8');
    }
  }
}

/**
 * Works from back to front: dark room, its light, the slats, then the door over them. What is
 * nearer has to clear the emissive layer behind it, or the room would shine through wood by night.
 */
function latticeFront(kit: StreetKit, ctx: Ctx, ground: Ground): void {
  const { X, w, g0, G, wood, st } = ground;
  const { r, emx } = kit;
  R(ctx, X + 2, g0 + 4, w - 4, G - 6, darker(wood, 0.55));
  lit(kit, X + 2, g0 + 4, w - 4, G - 6, '#ffb060', 0.75);
  const slat = lighter(wood, 0.2);
  for (let k = X + 2; k < X + w - 2; k += 2) {
    R(ctx, k, g0 + 4, 1, G - 6, slat);
    emx.clearRect(k, g0 + 4, 1, G - 6);
  }
  const dw = Math.min(12, w - 10);
  const door = X + ((w - dw) >> 1) + (upTo(kit, 3) - 1) * 4;
  // Keeps the door 2 columns away from both corners after its shift. For X = 0 and w = 20 the door
  // is 10 wide and centred at 5; shifted by 4 it would start at 9, and is held at 8.
  const dX = Math.max(X + 2, Math.min(X + w - dw - 2, door));
  R(ctx, dX, g0 + 3, dw, G - 3, '#2a1e18');
  emx.clearRect(dX, g0 + 3, dw, G - 3);
  R(ctx, dX + 1, g0 + 10, dw - 2, G - 10, '#4a3020');
  // The light begins 7 rows below the door's top, just under the curtain, which takes rows g0 + 3
  // to g0 + 9. One dark column remains on each side as a frame.
  R(emx, dX + 1, g0 + 10, dw - 2, G - 10, '#ffc070');
  if (r() < 0.75) {
    const colour = pick(r, NORS);
    curtain(kit, ctx, dX, g0 + 3, dw, 7, colour, pick(r, ['tea', 'circle', 'yu', null]));
  }
  if (r() < 0.4) chochin(kit, ctx, dX + dw + 2, g0 + 3, st.lant);
  if (r() < 0.45) {
    for (let k = X; k < X + w; k++) {
      // A low guard along the wall that swells every 12 columns: 3 rows high at the start of a
      // stretch, 5 in its middle.
      const high = 5 - Math.round(Math.abs(((k - X) % 12) - 6) / 3);
      R(ctx, k, 200 - high, 1, high, k % 2 ? '#9a8a52' : '#7a6a3e');
    }
  }
  if (kit.id === 'nara' && r() < 0.7) charms(ctx, ground);
  if (r() < 0.2) {
    R(ctx, dX - 4, g0 + 1, 3, 3, '#6a7a3a');
    oval(ctx, dX - 3, g0 + 5, 2, 2, '#5a6a2a');
  }
}

/**
 * Clears the light behind the whole machine before lighting its pane; otherwise the shop window
 * would glow through the casing. It must therefore run after the front's own light is laid.
 */
function vendingMachine(kit: StreetKit, ctx: Ctx, v: number): void {
  R(ctx, v, 186, 7, 14, pick(kit.r, ['#e8e8ec', '#c8343e', '#2a5a9a']));
  kit.emx.clearRect(v, 186, 7, 14);
  R(ctx, v + 1, 188, 5, 5, '#c8e4ff');
  R(kit.emx, v + 1, 188, 5, 5, '#e8f6ff');
  for (let j = 0; j < 3; j++) P(ctx, v + 1 + 2 * j, 194, '#e8402a');
  R(ctx, v + 1, 197, 5, 1, '#2a2a30');
  kit.vend.push([v + 1, 188]);
}

const WARES = ['#d8604a', '#4a72b8', '#e0b03a', '#5a9a4a', '#c85a8a', '#8a6a4a'];

/** A lit room behind glass, with its shelves: one even pane would be a white box in the dark street. */
export function lightInside(emx: Ctx, x: number, y: number, w: number, h: number): void {
  R(emx, x, y, w, h, '#ffe6b4');
  R(emx, x, y, w, 1, '#fff8e6');
  for (let row = y + 3; row < y + h - 2; row += 5) {
    for (let at = x + 1; at < x + w - 2; at += 3) {
      // A hash of the position stands in for a draw, so the wares stay put and the street's
      // sequence isn't touched. The factor 1.4 leaves gaps: a hash of 0.5 gives ware 4, while 0.8
      // gives 6, past the end of the list, and the place stays empty.
      const n = Math.floor(hash(1.7 * at + row) * 1.4 * WARES.length);
      if (n < WARES.length) R(emx, at, row, 2, 2, WARES[n]);
    }
    R(emx, x, row + 2, w, 1, '#c89a64');
  }
}

function modernFront(kit: StreetKit, ctx: Ctx, { X, w, g0, G }: Ground): void {
  const { r, emx } = kit;
  R(ctx, X + 2, g0 + 5, w - 4, G - 5, '#3a4a5e');
  lightInside(emx, X + 3, g0 + 6, w - 6, G - 7);
  for (let k = X + 2; k < X + w - 2; k += 8) R(ctx, k, g0 + 5, 1, G - 5, '#c8ccd4');
  R(ctx, X + 3, g0 + 6, w - 6, G - 7, '#56667c');
  for (let j = 0; j < 4; j++) {
    const x = X + 4 + upTo(kit, w - 8);
    P(ctx, x, g0 + 8 + upTo(kit, G - 10), '#9ab0c8');
  }
  // The shutter comes down from the top by a drawn number of rows and may stop halfway; below it
  // the lit room remains visible.
  if (r() < 0.5) {
    const high = 3 + upTo(kit, G - 8);
    R(ctx, X + 2, g0 + 5, w - 4, high, '#a8acb4');
    for (let y = g0 + 6; y < g0 + 5 + high; y += 2) R(ctx, X + 2, y, w - 4, 1, '#8a8e96');
    // No light comes through a shutter.
    emx.clearRect(X + 2, g0 + 5, w - 4, high);
  }
  const band = pick(r, ['#c8343e', '#2f6e8e', '#3e8a4a', '#e8a030', '#6a4a9a', '#2a2a30']);
  R(ctx, X, g0, w, 4, band);
  R(ctx, X, g0, w, 1, lighter(band, 0.3));
  for (let k = X + 3; k < X + w; k += 4) P(ctx, k, g0 + 2, PALE);
  R(emx, X + 1, g0 + 1, w - 2, 2, lighter(band, 0.5));
  if (r() < 0.3) vendingMachine(kit, ctx, X + w - 9);
}

/**
 * A dark opening with slanting bars and no light of its own at night. The three round things at
 * its foot are always painted, and just the blue box depends on a draw.
 */
function shedFront(kit: StreetKit, ctx: Ctx, { X, w, g0, G }: Ground): void {
  R(ctx, X + 2, g0 + 4, w - 4, G - 4, '#2a2622');
  for (let j = X + 4; j < X + w - 4; j += 3) line(ctx, j, g0 + 5, j + 2, 198, '#5a6a6a');
  for (let j = 0; j < 3; j++) oval(ctx, X + 5 + 6 * j, 197, 2, 2, pick(kit.r, ['#e8402a', PALE, '#e8c040']));
  if (kit.r() < 0.6) {
    R(ctx, X + w - 12, 194, 10, 6, '#3a6aa8');
    R(ctx, X + w - 12, 194, 10, 1, '#5a8ac8');
  }
}

function smallWindow(kit: StreetKit, ctx: Ctx, wx: number, g0: number, wood: string): void {
  R(ctx, wx - 1, g0 + 5, 10, 7, wood);
  R(ctx, wx, g0 + 6, 8, 5, '#f2ead6');
  R(ctx, wx + 4, g0 + 6, 1, 5, wood);
  lit(kit, wx, g0 + 6, 8, 5, '#ffd8a0', 0.6);
}

function homeFront(kit: StreetKit, ctx: Ctx, { X, w, g0, G, i, wood }: Ground): void {
  const { r } = kit;
  // The lower bound of 1 matters for houses of 18 columns or less, where the range for shifting
  // the door would be zero or negative.
  const dx = X + 3 + upTo(kit, Math.max(1, w - 18));
  R(ctx, dx - 1, g0 + 5, 11, G - 5, darker(wood, 0.2));
  for (const leaf of [dx, dx + 5]) {
    R(ctx, leaf, g0 + 6, 4, G - 6, '#56667c');
    R(ctx, leaf, g0 + 6 + ((G - 6) >> 1), 4, 1, wood);
    P(ctx, leaf + 1, g0 + 7, '#9ab0c8');
  }
  lit(kit, dx, g0 + 6, 9, G - 6, '#ffd890', 0.55);
  // The window goes to the side away from the door: with X = 0 and w = 30, a door at 18 puts it at
  // column 3, a door at 5 at column 19. The check below drops it where a narrow house can't hold
  // it.
  const wx = dx > X + w / 2 ? X + 3 : X + w - 11;
  if (wx > X + 1 && wx + 8 < X + w) smallWindow(kit, ctx, wx, g0, wood);
  // Places for pots lie at irregular steps, so a wider house uses up more draws. The pot's last
  // argument comes from column and house number and costs none.
  for (let k = X + 1; k < X + w - 4; ) {
    if (r() < 0.45) stn.pot(ctx, k, 200, kit.Sn, k + i);
    k += 5 + upTo(kit, 6);
  }
  if (r() < 0.35) stn.bicycle(ctx, X + w - 15, 200);
  if (r() < 0.3) {
    R(ctx, dx + 11, g0 + 8, 3, 4, '#c8343e');
    R(ctx, dx + 11, g0 + 8, 3, 1, '#e8605a');
  }
  // The green fence comes last, so that it stands before the pots and the bicycle.
  if (r() < 0.25) {
    for (let k = X; k < X + w; k += 2) R(ctx, k, 194, 1, 6, '#6a8a4a');
    R(ctx, X, 193, w, 2, '#5a7a3e');
  }
}

/** The front of a ground floor whose wall stands. */
export function groundFront(kit: StreetKit, ctx: Ctx, ground: Ground): void {
  const { mode } = ground;
  if (mode === 'lattice') latticeFront(kit, ctx, ground);
  else if (mode === 'modern') modernFront(kit, ctx, ground);
  else if (mode === 'shed') shedFront(kit, ctx, ground);
  else if (mode === 'home' || (mode === 'neon' && kit.r() >= 0.7)) homeFront(kit, ctx, ground);
  else shopFront(kit, ctx, ground);
}
