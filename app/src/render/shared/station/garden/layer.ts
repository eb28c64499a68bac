// Keeps the garden's still picture: painted anew only when a line or stone is added or the season changes.
import { R } from '../../../../art/pixels';
import { type Ctx, Surface } from '../../../../art/surface';
import type { GardenView, View } from '../../../../core/records/view';
import { Facts } from '../../../layers/facts';
import type { StaticLayer } from '../../../light/still-layers';
import { TALL_H, TALL_W } from '../../../surface';
import { G } from './plot';
import { combing, grain, rakedLine, ripples, snowOver } from './sand';
import { cornerMoss, kerb, leaves, mossPatch, stone } from './things';

const { sin, trunc } = Math;
/**
 * One surface serves for as long as the module lives. The empty key means that nothing has been
 * painted on it yet.
 */
const layer: StaticLayer = { c: new Surface(TALL_W, TALL_H), key: '' };

/** Names what the player has made; the strip's station keeps its layers by it too. */
export function gardenKey(garden: GardenView | null | undefined): string {
  if (!garden) return 'none';
  const { lines, stones } = garden;
  let key = `${lines.length}:${stones.length}`;
  for (const line of lines) {
    // Length and last point are enough while a line only grows at its end: a third point at 26.5,
    // 241 gives "|3,26,241". Moving an earlier point would not change the key.
    const last = line[line.length - 1];
    if (last) key += `|${line.length},${trunc(last.x)},${trunc(last.y)}`;
  }
  for (const { x, y, kind } of stones) key += `/${trunc(x)},${trunc(y)},${kind}`;
  return key;
}

/**
 * The order matters. Raked lines run over the rings, snow recolours whatever sand is there by its
 * lightness, and moss, leaves and stones come after it because they choose their own winter
 * colours. The kerb follows the stones, as their ellipses aren't clipped to the sand.
 */
export function buildGarden(ctx: Ctx, garden: GardenView | null | undefined, season: string): void {
  const snow = season === 'winter';
  // A line of one point has no stretch to draw, and left in it would already make the combing
  // fade.
  const lines = garden?.lines.filter((line) => line.length > 1) ?? [];
  const stones = garden?.stones ?? [];
  ctx.clearRect(0, 0, TALL_W, TALL_H);
  grain(ctx);
  combing(ctx, lines.length > 0);
  ripples(ctx, stones);
  for (const line of lines) rakedLine(ctx, line);
  if (snow) snowOver(ctx);
  mossPatch(ctx, snow);
  leaves(ctx, season);
  for (const each of stones) stone(ctx, each, snow);
  kerb(ctx, snow);
  if (!snow) cornerMoss(ctx);
}

/** All that the key is made of. */
const facts = new Facts();

/**
 * Goes through the garden without building the key's string, so that an unchanged garden costs no
 * new text.
 */
function unchanged(garden: GardenView | null | undefined, season: string): boolean {
  facts.begin();
  facts.note(season);
  facts.note(garden?.lines.length);
  facts.note(garden?.stones.length);
  if (!garden) return facts.same;
  const { lines, stones } = garden;
  for (let i = 0; i < lines.length; i++) {
    const line = lines[i];
    const last = line[line.length - 1];
    facts.note(line.length);
    // An empty line has no last point; it still notes three facts, as any other line does.
    facts.note(last && trunc(last.x));
    facts.note(last && trunc(last.y));
  }
  for (let i = 0; i < stones.length; i++) {
    facts.note(stones[i].x);
    facts.note(stones[i].y);
    facts.note(stones[i].kind);
  }
  return facts.same;
}

export function ensureGarden({ garden, season }: Pick<View, 'garden' | 'season'>): StaticLayer {
  // The facts come first in the test so that they are noted on every call, even while the key is
  // still empty.
  if (unchanged(garden, season) && layer.key) return layer;
  layer.key = `${gardenKey(garden)}|${season}`;
  buildGarden(layer.c.getContext(), garden, season || 'autumn');
  return layer;
}

/** The breathing dashes along the kerb while the rake is in the player's hand. */
export function gardenActive(ctx: Ctx, t: number): void {
  const [left, top, right, bottom] = [G.x - 3, G.y - 3, G.x + G.w + 2, G.y + G.h + 2];
  // The strength swings between 0.1 and 0.9.
  ctx.globalAlpha = 0.5 + 0.4 * sin(4 * t);
  for (let x = left + 1; x < right; x += 4) {
    R(ctx, x, top, 2, 1, '#fff6c8');
    R(ctx, x, bottom, 2, 1, '#fff6c8');
  }
  for (let y = top + 1; y < bottom; y += 4) {
    R(ctx, left, y, 1, 2, '#fff6c8');
    R(ctx, right, y, 1, 2, '#fff6c8');
  }
  ctx.globalAlpha = 1;
}
