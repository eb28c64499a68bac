// Small trees and a tiny house for landscapes and streets. One seed always paints the same tree. The forests and village trees of
// the home valley are in woods.ts.
import { hash, mix } from '../../art/kit';
import { line, P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { oval } from './oval';

const BARK = '#5a3e2e';
const LIT_BARK = '#7a5640';

/** A round leafy crown, lit from the upper left. */
export function canopy(x: Ctx, cx: number, cy: number, r: number, pal: readonly string[], seed: number): void {
  const n = pal.length;
  for (let i = 0; i < 7; i++) {
    const a = (i / 7) * 6.283 + seed;
    const size = r * (0.5 + 0.3 * hash(i + 3 * seed));
    const at = [cx + 0.55 * r * Math.cos(a), cy + 0.4 * r * Math.sin(a)];
    oval(x, at[0], at[1], Math.max(1, 0.8 * size), Math.max(1, 0.6 * size), pal[(i + 1) % n]);
  }
  oval(x, cx, cy, 0.75 * r, 0.55 * r, pal[0]);
  for (let j = 0; j < 3 * r; j++) {
    const dx = (hash(2.3 * j + seed) - 0.5) * 1.6 * r;
    P(x, Math.round(cx + dx), Math.round(cy + (hash(5.1 * j + seed) - 0.5) * r), pal[j % n]);
  }
  const light = mix(pal[0], '#ffffff', 0.3);
  for (let k = 0; k < r; k++) {
    const dx = -0.4 * r + (hash(9.1 * k + seed) - 0.5) * 0.8 * r;
    P(x, Math.round(cx + dx), Math.round(cy - 0.3 * r + (hash(3.7 * k + seed) - 0.5) * 0.4 * r), light);
  }
}

/** A small tree with a crown, or with two snowy branches. */
export function trunkTree(
  x: Ctx,
  cx: number,
  by: number,
  h: number,
  r: number,
  pal: readonly string[],
  seed: number,
  snowy = false,
): void {
  R(x, cx - 1, by - h, 2, h + 1, BARK);
  P(x, cx - 1, by - h, LIT_BARK);
  if (!snowy) {
    canopy(x, cx, by - h - Math.round(0.5 * r), r, pal, seed);
    return;
  }
  line(x, cx, by - h, cx - r + 1, by - h - r, BARK);
  line(x, cx, by - h + 2, cx + r - 1, by - h - r + 1, BARK);
  R(x, cx - r + 1, by - h - r - 1, 3, 1, '#ffffff');
  R(x, cx + r - 3, by - h - r, 3, 1, '#ffffff');
}

function bareGinkgo(x: Ctx, cx: number, top: number): void {
  line(x, cx, top, cx - 5, top - 6, BARK);
  line(x, cx, top + 3, cx + 5, top - 3, BARK);
  line(x, cx, top, cx, top - 10, BARK);
  R(x, cx - 6, top - 7, 3, 1, '#ffffff');
  R(x, cx + 3, top - 4, 3, 1, '#ffffff');
  P(x, cx, top - 11, '#ffffff');
}

/** A street ginkgo whose crown grows in four tiers. `pal` is middle, shade, light. */
export function ginkgoTree(
  x: Ctx,
  cx: number,
  by: number,
  h: number,
  [mid, shade, light]: readonly string[],
  seed: number,
  snowy = false,
): void {
  const hs = (k: number) => hash(7.13 * seed + 1.91 * k);
  R(x, cx - 1, by - h, 2, h + 1, BARK);
  R(x, cx, by - h, 1, h + 1, '#3e2a20');
  P(x, cx - 1, by - 2, LIT_BARK);
  if (snowy) {
    bareGinkgo(x, cx, by - h);
    return;
  }
  const height = 19 + Math.floor(5 * hs(1));
  const widest = 7 + Math.floor(3 * hs(2));
  const top = by - h - height + 4;
  const dark = mix(shade, BARK, 0.45);

  const leaf = (u: number, f: number, band: boolean, hh: number) => {
    if (band) return hh < 0.18 ? BARK : hh < 0.6 ? dark : shade;
    if (u > 0.45) return hh < 0.55 ? shade : dark;
    if (u < -0.25 && f < 0.55) return hh < 0.6 ? light : mid;
    return hh < 0.12 ? light : hh > 0.9 ? shade : mid;
  };
  for (let y = 0; y < height; y++) {
    const t = y / (height - 1);
    const f = y === height - 1 ? 1 : (4 * t) % 1;
    const bulge = Math.sin(Math.PI * (0.12 + 0.62 * t)) ** 0.7 * (0.82 + 0.18 * f);
    const w = Math.max(1, Math.round(widest * bulge)) + (hs(y + 10) < 0.3 ? 1 : 0) - (hs(y + 40) < 0.2 ? 1 : 0);
    const axis = cx + Math.round((hs(Math.floor(4 * t) + 70) - 0.5) * 1.3);
    for (let px = axis - w; px <= axis + w; px++) {
      const hh = hs(3.3 * px + 5.7 * y);
      if (Math.abs(px - axis) === w && hh < 0.35) continue;
      P(x, px, top + y, leaf((px - axis) / (w || 1), f, f > 0.86 && y > 3, hh));
    }
  }
  for (let k = 0; k < 3; k++) {
    const bx = cx + Math.round((hs(k + 90) - 0.5) * 1.4 * widest);
    const row = top + 5 + Math.floor(hs(k + 95) * (height - 8));
    R(x, bx, row, 2, 1, light);
    P(x, bx, row + 1, mid);
  }
}

/** A small pine leaning to the right. */
export function pine(x: Ctx, cx: number, by: number, h: number, snowy = false): void {
  line(x, cx, by, cx + 2, by - h, BARK);
  line(x, cx + 1, by, cx + 3, by - h, '#4a2e1e');
  for (const [dx, dy] of [
    [-6, 0],
    [4, -4],
    [-3, -8],
  ]) {
    const [tx, ty] = [cx + 2 + dx, by - h + 4 + dy];
    oval(x, tx, ty, 6, 2, '#2e5a3a');
    oval(x, tx, ty - 1, 5, 1, '#3e7a4a');
    P(x, tx - 3, ty - 2, '#5a9a5a');
    if (snowy) oval(x, tx, ty - 2, 5, 1, '#f4f8ff');
  }
}

/** A house as small as it is seen from a train. */
export function house(
  x: Ctx,
  X: number,
  Y: number,
  w: number,
  h: number,
  wall: string,
  roof: string,
  lit = '#3a4a5a',
): void {
  R(x, X, Y, w, h, wall);
  R(x, X + w - 1, Y, 1, h, mix(wall, '#000000', 0.2));
  for (let r = 0; r < 3; r++) R(x, X - 2 + r, Y - 1 - r, w + 4 - 2 * r, 1, roof);
  R(x, X - 2, Y - 1, w + 4, 1, mix(roof, '#000000', 0.3));
  R(x, X + 1, Y + 2, 2, 2, lit);
  if (w > 7) R(x, X + w - 4, Y + 2, 2, 2, lit);
}
