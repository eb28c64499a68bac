// The collections as the interface shows them: one find, one reward or one small thing on a tile of its own.
import { QM } from '../../core/qm';
import { canvasOf, type PageCanvas } from '../canvas';
import { mk } from '../kit';
import { R } from '../pixels';
import type { Surface } from '../surface';
import { glow, spr } from './kit';
import { things } from './post-box';
import { REW_W, reward } from './rewards';

/** What a tile needs to know of a find; `act` names the animal whose rig draws it. */
interface TileFind {
  id: string;
  mv?: string;
  act?: string;
  ov?: string | null;
}

const UNKNOWN = '#5c5874';
const GLOWING = new Set(['hotaru', 'kitsunebi']);

function spriteTile(tile: Surface, { id, mv }: TileFind, sil: boolean): void {
  const { width: w, height: h } = tile;
  const ctx = tile.getContext();
  const picture = spr(id, 0, sil ? UNKNOWN : '')!;
  ctx.drawImage(picture, Math.floor((w - picture.width) / 2), Math.floor((h - picture.height) / 2));
  if (sil || !(GLOWING.has(id) || mv === 'glow')) return;
  glow(ctx, w >> 1, h >> 1, 5, id === 'hotaru' ? '#d8ff6a' : '#7ad8ff', 0.8);
}

const SCRATCH = 64;
/** Fainter pixels don't count as part of the animal. */
const FAINT = 20;

/** The animal alone with what it carries, and the box around both; null when nothing was drawn. */
function portrait({ id, act, ov }: TileFind) {
  const scratch = mk(SCRATCH, SCRATCH);
  const ctx = scratch.getContext();
  QM.Actors!.drawAnimal(ctx, 30, 60, act!, { dir: 1, anim: 'idle', t: 0.3, id: `f22i|${id}`, shadow: false });
  let [x0, y0, x1, y1] = [SCRATCH, SCRATCH, -1, -1];
  scratch.px.forEach((px, i) => {
    if (px >>> 24 <= FAINT) return;
    const [x, y] = [i % SCRATCH, Math.floor(i / SCRATCH)];
    x0 = Math.min(x0, x);
    x1 = Math.max(x1, x);
    y0 = Math.min(y0, y);
    y1 = Math.max(y1, y);
  });
  if (x1 < 0) return null;
  const thing = ov ? spr(`ov_${ov}`) : undefined;
  if (thing && ov === 'fish') {
    ctx.drawImage(thing, x1 - 1, y0 + 4);
    x1 = Math.min(SCRATCH - 1, x1 + 3);
  } else if (thing) {
    const top = Math.max(0, y0 - 2);
    ctx.drawImage(thing, x1 - thing.width - 1, top);
    y0 = top;
  }
  return { scratch, x0, y0, w: x1 - x0 + 1, h: y1 - y0 + 1 };
}

/** What doesn't fit is cut off on the left and below: heads are on the right and on top. */
function animalTile(tile: Surface, f: TileFind, sil: boolean): void {
  const cut = portrait(f);
  if (!cut) return;
  const { width: w, height: h } = tile;
  const [sw, sh] = [Math.min(cut.w, w - 2), Math.min(cut.h, h - 2)];
  const from = cut.x0 + Math.max(0, cut.w - sw);
  const top = cut.h <= h - 2 ? h - 1 - cut.h : 1;
  const ctx = tile.getContext();
  ctx.drawImage(cut.scratch, from, cut.y0, sw, sh, Math.floor((w - sw) / 2), top, sw, sh);
  if (!sil) return;
  ctx.globalCompositeOperation = 'source-in';
  R(ctx, 0, 0, w, h, UNKNOWN);
  ctx.globalCompositeOperation = 'source-over';
}

/** A find, or with `sil` the shade of one that hasn't been found yet. */
export function findTile(f: TileFind, sil = false, w = 20, h = 16): Surface {
  const tile = mk(w, h);
  if (spr(f.id)) spriteTile(tile, f, sil);
  else if (f.act && QM.Actors) {
    try {
      animalTile(tile, f, sil);
    } catch (error) {
      console.warn(`no picture of ${f.id}:`, error);
      return mk(w, h);
    }
  }
  return tile;
}

const BY_DAY = { t: 0.4, dark: 0, snow: false };

export function rewardTile(id: string, w = 22, h = 24): Surface {
  const tile = mk(w, h);
  const width = REW_W[id];
  if (width) reward(tile.getContext(), id, Math.floor((w - width) / 2), h - 2, BY_DAY);
  return tile;
}

/** Where the post box would stand for the thing to be in the middle. */
const BOX_AT: Readonly<Record<string, number | undefined>> = { pot: 16, teru: 11, furin: 4, kazaguruma: -2, andon: -9 };
const HANGING = new Set(['teru', 'furin']);

export function thingTile(id: string, w = 22, h = 22): Surface {
  const tile = mk(w, h);
  const ground = HANGING.has(id) ? (h >> 1) + 5 : h - 3;
  const o = { ...BY_DAY, dark: id === 'andon' ? 1 : 0 };
  things(tile.getContext(), { own: [id], bloom: true }, BOX_AT[id] ?? 0, ground, o);
  return tile;
}

// The interface puts them into its document, so they are page canvases there.
export const icon = (f: TileFind, sil?: boolean, w?: number, h?: number): PageCanvas =>
  canvasOf(findTile(f, sil, w, h));
export const rewardIcon = (id: string, w?: number, h?: number): PageCanvas => canvasOf(rewardTile(id, w, h));
export const thingIcon = (id: string, w?: number, h?: number): PageCanvas => canvasOf(thingTile(id, w, h));
