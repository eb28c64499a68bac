// What moves in the wide street besides its people: boats, glints on channels, the ropeway, cats on roofs, signs in the wind.
import { animal as plainAnimal } from '../../../art/animals';
import { clamp } from '../../../art/kit';
import { flipped, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { air } from '../../fx/air';
import type { CachedLayer } from '../../light/still-layers';
import { darker } from '../../scenery/shades';
import { acAnimal } from '../../shared/figures/people';
import { VR } from '../../traces';
import { w21Dyn } from '../details/quiet-motion';
import { ropeCabin, smallShip } from '../pieces';
import { p20Nobori } from '../shrines';
import type { StreetKit } from '../street/types';
import type { StreetPicture } from './picture';

const { round, sin } = Math;

const unseen = (x0: number, x1: number) => VR.on && (x1 < VR.x || x0 > VR.x + VR.w);

/** The box of a ship about its place: its funnel reaches up, its waterline down. */
const SHIP = { w: 16, up: 6, h: 10 };

/** Boathouses, piers, railings and islands stand before a boat: what they cover of it goes. */
function coverShip(ctx: Ctx, x: number, y: number, { c }: CachedLayer): void {
  const { w, up, h } = SHIP;
  ctx.globalCompositeOperation = 'destination-out';
  ctx.drawImage(c, x, y - up, w, h, x, y - up, w, h);
  ctx.globalCompositeOperation = 'source-over';
}

type Harbour = Pick<StreetPicture, 'dy' | 'back' | 'front'> & { kit: Pick<StreetKit, 'boatsX' | 'id'> };

/** Towns on a river: there a man poles his boat along. */
const ON_A_RIVER = new Set(['miyama', 'uji', 'market', 'onsen', 'kyoto']);

function punt(ctx: Ctx, x: number, y: number): void {
  R(ctx, x, y + 1, 16, 1, '#8a6444');
  R(ctx, x + 1, y + 2, 14, 1, '#5a3e2a');
  R(ctx, x + 11, y - 4, 2, 5, '#2f4a7a');
  R(ctx, x + 10, y - 5, 4, 1, '#d8b870');
  R(ctx, x + 14, y - 6, 1, 9, '#c8a878');
}

/** Rows from a boat down to the first and the last one in which its lamp lies on the waves. */
const WAVES = [4, 10] as const;
/** Where the boats of this frame have their lamps, and the row on which they float; 0 where a shore hides the waves below. */
export const SHIP_LAMPS: { x: number; y: number; foot: number }[] = [];

/** Boats come and go behind the shores of their lane. They are drawn first: nothing in the street lies beyond them. */
export function boats(ctx: Ctx, { kit: { boatsX, id }, dy, back, front }: Harbour, t: number): void {
  SHIP_LAMPS.length = 0;
  const { px, width } = front.c;
  boatsX.forEach(([x0, x1, y], lane) => {
    if (unseen(x0, x1)) return;
    ctx.save();
    ctx.beginPath();
    ctx.rect(x0, 0, x1 - x0, ctx.canvas.height);
    ctx.clip();
    const river = ON_A_RIVER.has(id);
    for (let j = 0; j < 2; j++) {
      const u = (t * (3 + j) + 37 * j + 11 * lane) % (x1 - x0 + 40);
      const [x, row] = [round(x0 - 20 + u), y + 5 * j + dy];
      if (river) punt(ctx, x, row);
      else smallShip(ctx, x, row, j ? '#b8442e' : '#f4f4f0', j === 0);
      coverShip(ctx, x, row, back);
      coverShip(ctx, x, row, front);
      const lamp = x + 8;
      const open = (at: number) => px[at * width + lamp] >>> 24 === 0;
      if (lamp > x0 && lamp < x1 && open(row - 1))
        SHIP_LAMPS.push({ x: lamp, y: row - 2, foot: open(row + WAVES[1]) ? row + WAVES[0] : 0 });
    }
    ctx.restore();
  });
}

function glints(ctx: Ctx, { water }: StreetKit, t: number, dy: number): void {
  ctx.globalAlpha = 0.7;
  for (let lane = 0; lane < water.length; lane++) {
    const [x, y, length] = water[lane];
    const u = (0.3 * t + 0.4 * lane) % 1;
    R(ctx, x - 1, y + dy + round(u * length), 3, 1, '#e8f4ff');
  }
  ctx.globalAlpha = 1;
}

/** Share of the line over which the cabin comes and goes: both stations lie behind the hills. */
const ROPE_FADE = 0.03;

function ropeway(ctx: Ctx, [x0, y0, x1, y1]: readonly number[], t: number, dy: number): void {
  // The rope runs on beyond the cabin's way: its end would hang in the air.
  const slope = (y1 - y0) / (x1 - x0);
  const [from, to] = VR.on ? [VR.x, VR.x + VR.w] : [0, ctx.canvas.width];
  for (let x = from; x < to; x++) P(ctx, x, round(y0 + (x - x0) * slope) + dy, '#3a3a42');
  const u = (0.012 * t) % 1;
  ctx.globalAlpha = clamp(Math.min(u, 1 - u) / ROPE_FADE, 0, 1);
  ropeCabin(ctx, round(x0 + u * (x1 - x0)), round(y0 + u * (y1 - y0)) + dy);
  ctx.globalAlpha = 1;
}

const cat = { anim: '', t: 0, dir: 1, id: '', variant: 0, shadow: false, moving: false };
const catIds: string[] = [];

function roofCats(ctx: Ctx, { cats }: StreetKit, t: number, dy: number): void {
  for (let i = 0; i < cats.length; i++) {
    const [x, y, seed] = cats[i];
    if (unseen(x - 10, x + 10)) continue;
    const c = (0.07 * t + 0.31 * seed + 0.17 * i) % 1;
    catIds[i] ??= `roofcat|${i}`;
    cat.anim = c < 0.55 ? 'sleep' : c < 0.8 ? 'sit' : 'idle';
    cat.t = t;
    cat.dir = seed % 2 ? -1 : 1;
    cat.id = catIds[i];
    cat.variant = i;
    if (acAnimal(ctx, x, y + dy, 'cat', cat)) continue;
    const sprite = plainAnimal('cat', cat.anim, t, seed);
    const still = cat.dir < 0 ? flipped(sprite) : sprite;
    ctx.drawImage(still, x - (sprite.width >> 1), y + dy - sprite.height + 1);
  }
}

const CREAM = '#f0e6cc';
const STILL = 1.6;

function signs(ctx: Ctx, { swing }: StreetKit, t: number, dy: number): void {
  const wind = 1 + 0.05 * Math.max(0, air.wind);
  for (const [x, y, w, h, colour, phase] of swing) {
    if (unseen(x - 4, x + w + 4)) continue;
    const ph = sin(1.7 * t + phase) * wind;
    const top = y + dy;
    R(ctx, x, top, w, 1, '#3a3430');
    P(ctx, x + 1, top + 1, '#3a3430');
    P(ctx, x + w - 2, top + 1, '#3a3430');
    const edge = darker(colour, 0.3);
    for (let r = 0; r < h; r++) {
      const at = x + round(((ph * (r + 2)) / (h + 2)) * STILL);
      const inner = r > 0 && r < h - 1;
      R(ctx, at, top + 2 + r, w, 1, inner ? colour : edge);
      if (inner && r % 2) P(ctx, at + (w >> 1), top + 2 + r, colour === CREAM ? '#2a2420' : '#f4ecd8');
    }
  }
}

/** Draws them into the dynamic layer, which is still empty; the kit's row 0 lies on row `dy`. */
export function townDyn(ctx: Ctx, street: StreetPicture, t: number): void {
  const { kit, dy } = street;
  boats(ctx, street, t);
  p20Nobori(ctx, kit, t, dy);
  w21Dyn(ctx, kit, t, dy);
  glints(ctx, kit, t, dy);
  if (kit.gondola) ropeway(ctx, kit.gondola, t, dy);
  roofCats(ctx, kit, t, dy);
  signs(ctx, kit, t, dy);
}
