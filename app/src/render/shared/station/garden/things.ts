// What lies in and around the sand: the moss patch, fallen leaves, the stones that the player has found, and the kerb with its moss.
import { hash } from '../../../../art/kit';
import { ell, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { byId } from '../../../../core/config/shapes';
import type { GardenView } from '../../../../core/records/view';
import { wrap } from '../../../../core/wrap';
import { G, inGarden, round, SAND_D, SAND_L, sandPixel } from './plot';

const { cos, floor, min, sin, trunc } = Math;
/** Middle of the moss patch. */
const MX = G.x + G.w - 24;
const MY = G.y + G.h - 11;

/**
 * Runs after the snow has been laid, so it brings white moss and bluish furrows of its own.
 */
export function mossPatch(ctx: Ctx, snow: boolean): void {
  const [dark, middle, light] = snow ? ['#dfe8f0', '#ffffff', '#b8c6d4'] : ['#4f7a3a', '#6a9a48', '#8ab85a'];
  const [crest, furrow] = snow ? ['#ffffff', '#c0ccde'] : [SAND_L, SAND_D];
  ctx.globalAlpha = 0.85;
  for (const m of [7, 9, 11]) {
    for (let k = 0; k < 48; k++) {
      const a = (6.283 * k) / 48;
      // The rings are flattened: for m = 7 they reach 10 columns sideways but about 4 rows up and
      // down.
      const [x, y] = [round(MX + (m + 3) * cos(a)), round(MY + 0.55 * m * sin(a))];
      if (!inGarden(x, y)) continue;
      P(ctx, x, y, crest);
      // The crest's place has been checked, but the furrow lies a row lower and may fall outside,
      // so it is checked again.
      sandPixel(ctx, x, y + 1, furrow);
    }
  }
  ctx.globalAlpha = 1;
  ell(ctx, MX, MY + 1, 8, 4, 'rgba(90,76,50,0.35)');
  ell(ctx, MX, MY, 7, 3, dark);
  ell(ctx, MX - 1, MY - 1, 5, 2, middle);
  for (let i = 0; i < 9; i++) P(ctx, MX - 6 + floor(12 * hash(2.3 * i)), MY - 2 + floor(4 * hash(4.1 * i)), light);
  ell(ctx, MX - 2, MY - 2, 3, 2, '#7e8a96');
  P(ctx, MX - 3, MY - 3, '#a2aebb');
  ell(ctx, MX + 3, MY - 1, 2, 1, '#8a7e70');
  P(ctx, MX + 3, MY - 2, '#ada190');
}

const LEAVES = byId<string, readonly [colours: readonly string[], count: number]>({
  autumn: [['#d8482a', '#e8782c', '#c89a3a'], 11],
  spring: [['#f6b8cc', '#fbd0dc', '#ffffff'], 11],
  summer: [['#5a8a3a', '#7aa84a'], 4],
});

/**
 * A season without an entry, such as winter, leaves the sand bare.
 */
export function leaves(ctx: Ctx, season: string): void {
  const fallen = LEAVES[season];
  if (!fallen) return;
  const [colours, count] = fallen;
  for (let i = 0; i < count; i++) {
    // The margin of three columns on the right leaves room for the second pixel that some leaves
    // have.
    const x = G.x + 3 + floor(hash(7.7 * i + 0.5) * (G.w - 6));
    const y = G.y + 2 + floor(hash(3.9 * i + 0.2) * (G.h - 4));
    // A leaf that would land on the moss is dropped, not moved, so fewer than `count` may lie
    // there.
    if (Math.abs(x - MX) <= 9 && Math.abs(y - MY) <= 4) continue;
    P(ctx, x, y, colours[i % colours.length]);
    // Every third leaf is two pixels wide, the second in the next colour. In summer's two colours,
    // leaf 3 takes the second and then wraps round to the first.
    if (i % 3 === 0) P(ctx, x + 1, y, colours[(i + 1) % colours.length]);
  }
}

/**
 * Each row holds body, light and base, in the order in which `stone` unpacks them.
 */
const STONES = [
  ['#7e8a96', '#a2aebb', '#5a6470'],
  ['#8a7e70', '#ada190', '#62584c'],
  ['#6e7a6a', '#93a08c', '#4c5648'],
] as const;

export function stone(ctx: Ctx, { x, y: wished, kind }: GardenView['stones'][number], snow: boolean): void {
  // Older gardens lay elsewhere.
  const y = min(Math.max(wished, G.y + 4), G.y + G.h - 3);
  const k = trunc(kind);
  const [body, light, base] = STONES[wrap(k, 3)];
  // Width goes by threes and height by twos, so kinds 0, 1 and 2 measure 4 by 3, 5 by 4 and 6 by
  // 3, while kind 3 has the colours of 0 but is 4 by 4.
  const [rw, rh] = [4 + wrap(k, 3), 3 + wrap(k, 2)];
  ell(ctx, x, y + 2, rw + 1, rh - 1, 'rgba(90,76,50,0.45)');
  ell(ctx, x, y, rw, rh, body);
  ell(ctx, x - 1, y - 1, rw - 2, rh - 2, light);
  P(ctx, x - 2, y - rh + 1, '#ffffff');
  R(ctx, x - rw + 1, y + rh - 1, 2 * rw - 1, 1, base);
  if (snow) {
    // The cap of snow takes the place of the two moss pixels below.
    R(ctx, x - 2, y - rh, 4, 1, '#ffffff');
    return;
  }
  P(ctx, x + 1, y - rh, '#6a9a4a');
  P(ctx, x + 2, y - rh + 1, '#5a8a3e');
}

export function kerb(ctx: Ctx, snow: boolean): void {
  const [block, lit, shade] = snow ? ['#d8e0ea', '#f4f8fc', '#a8b4c4'] : ['#8a8a86', '#b4b2aa', '#5e5e5a'];
  const [right, bottom] = [G.x + G.w, G.y + G.h];
  for (let x = G.x - 2; x < right + 2; x += 7) {
    // Blocks are six wide in steps of seven, which leaves a joint of one column; the last is cut
    // short so that it doesn't pass the corner.
    const w = min(6, right + 2 - x);
    R(ctx, x, G.y - 3, w, 3, block);
    R(ctx, x, G.y - 3, w, 1, lit);
    R(ctx, x, bottom, w, 3, block);
    R(ctx, x, bottom, w, 1, lit);
    R(ctx, x, bottom + 2, w, 1, shade);
  }
  // The sides start and end with the kerb's outer rows, so they are painted over the ends of the
  // upper and lower blocks.
  for (let y = G.y - 3; y < bottom + 3; y += 6) {
    const h = min(5, bottom + 3 - y);
    R(ctx, G.x - 3, y, 3, h, block);
    R(ctx, G.x - 3, y, 1, h, lit);
    R(ctx, right, y, 3, h, block);
    R(ctx, right + 2, y, 1, h, shade);
  }
  // The kerb's shadow falls on the first row and column of the sand itself, over whatever lies
  // there.
  ctx.globalAlpha = 0.22;
  R(ctx, G.x, G.y, G.w, 1, '#5a4a30');
  R(ctx, G.x, G.y, 1, G.h, '#5a4a30');
  ctx.globalAlpha = 1;
}

/** Corner, and the way in which its moss grows. */
const CORNERS = [
  [G.x - 3, G.y - 3, 1, 1],
  [G.x + G.w + 2, G.y + G.h + 2, -1, -1],
  [G.x + G.w + 2, G.y - 3, -1, 1],
] as const;

export function cornerMoss(ctx: Ctx): void {
  CORNERS.forEach(([x, y, right, down], j) => {
    for (let i = 0; i < 26; i++) {
      const [a, b] = [floor(9 * hash(3.1 * i + j)), floor(6 * hash(5.7 * i + j))];
      // The sum cuts the patch off slantwise: 8 along and 1 down still grows, 8 and 2 doesn't. The
      // signs turn each patch inwards from its corner.
      if (a + b <= 9) P(ctx, x + right * a, y + down * b, hash(1.3 * i + j) < 0.5 ? '#5a8a3e' : '#7aa84a');
    }
  });
}
