// Gates: the torii and its mirror image in water, and the temple gate under whose roof the giant red lantern hangs.
import { jpImg } from '../../../art/japanese';
import { hash, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { darker, lighter } from '../../scenery/shades';
import { centred, RR } from './brush';
import type { LightKit } from './kit';
import { roofBand } from './roofs';

const { round, floor, max, min } = Math;
const BLACK = '#2a2226';

interface Pillars {
  thick: number;
  left: number;
  right: number;
}
function pillars(cx: number, w: number): Pillars {
  const thick = max(1, round(w / 9));
  const left = round(cx - w / 2);
  return { thick, left, right: left + round(w) - thick };
}

/** A torii; `w` is the span of its pillars. */
export function torii(x: Ctx, cx: number, by: number, w: number, h: number, col: string, ink = BLACK): void {
  const { thick, left, right } = pillars(cx, w);
  const over = max(1, round(w / 7));
  const beam = max(1, round(h / 12));
  const top = round(by - h);
  const span = round(w);
  const shade = darker(col, 0.28);
  for (const pillar of [left, right]) {
    R(x, pillar, top + beam, thick, by - top - beam, col);
    if (thick > 1) R(x, pillar + thick - 1, top + beam, 1, by - top - beam, shade);
  }
  R(x, left - over, top, span + 2 * over, beam, ink);
  P(x, left - over - 1, top - 1, ink);
  P(x, left + span + over, top - 1, ink);
  if (w >= 30) {
    R(x, left - over - 2, top - 2, 2, 1, ink);
    R(x, left + span + over, top - 2, 2, 1, ink);
    R(x, left - over, top - 1, span + 2 * over, 1, lighter(ink, 0.12));
  }
  R(x, left - over + 1, top + beam, span + 2 * over - 2, beam, col);
  if (beam > 1) R(x, left - over + 1, top + 2 * beam - 1, span + 2 * over - 2, 1, shade);
  const tie = top + 2 * beam + max(1, round(0.15 * h));
  const out = max(1, over >> 1);
  R(x, left - out, tie, span + 2 * out, beam, col);
  if (h >= 12) R(x, round(cx) - (thick >> 1), top + 2 * beam, max(1, thick >> 1), tie - top - 2 * beam, col);
  const foot = max(1, round(h / 12));
  R(x, left, by - foot, thick, foot, ink);
  R(x, right, by - foot, thick, foot, ink);
}

/** The broken, darker reflection of a torii from the water line `wy` down. */
export function toriiRefl(x: Ctx, cx: number, wy: number, w: number, h: number, col: string): void {
  const { thick, left, right } = pillars(cx, w);
  const dim = mix(col, '#1a2a3a', 0.45);
  for (let y = 1; y < h; y += 2) {
    if (hash(3.3 * y + cx) > 0.75) continue;
    const sway = (y >> 2) % 2;
    R(x, left + sway, wy + y, thick, 1, dim);
    R(x, right - sway, wy + y, thick, 1, dim);
  }
  R(x, left - 1, wy + round(0.8 * h), round(w) + 2, 1, mix(BLACK, '#1a2a3a', 0.4));
}

const RED = '#c8102e';
const RED_SHADE = '#8a0a1e';

/** The temple gate with the giant red paper lantern in its middle passage. */
export function bigGate(kit: LightKit, x: Ctx, cx: number, by: number, w: number, h: number): void {
  const roof = '#3a3e4a';
  const top = round(by - h);
  const rows = max(4, round(0.24 * h));
  const under = top + rows;
  const post = max(1, round(w / 22));
  sideBay(x, cx - 0.47 * w, cx - 0.46 * w, under, by, w, h);
  sideBay(x, cx + 0.3 * w, cx + 0.31 * w, under, by, w, h);
  for (const f of [-0.46, -0.3, 0.3, 0.46]) {
    RR(x, cx + f * w - post / 2, under - 1, post, h - rows + 1, RED);
    if (post > 1) RR(x, cx + f * w + post / 2 - 1, under - 1, 1, h - rows + 1, RED_SHADE);
  }
  RR(x, cx - 0.48 * w, under - 1, 0.96 * w, max(1, 0.05 * h), RED);
  RR(x, cx - 0.48 * w, under + 0.14 * h, 0.96 * w, max(1, 0.03 * h), RED);
  const sill = max(1, 0.03 * h);
  RR(x, cx - 0.48 * w, by - sill, 0.96 * w, sill, '#8a8478');
  roofBand(x, cx, top, rows, round(0.66 * w), round(1.1 * w), roof);
  RR(x, cx - 0.33 * w, top - 1, 0.66 * w, 1, darker(roof, 0.4));
  greatLantern(kit, x, cx, under + round(0.06 * h), round(0.26 * w), round(0.5 * h));
}

/** A dark guardian behind his grille. */
function sideBay(x: Ctx, wall: number, left: number, under: number, by: number, w: number, h: number): void {
  RR(x, wall, under, 0.17 * w, by - under, RED_SHADE);
  for (let g = 0; g < 0.15 * w; g += 2) RR(x, left + g, under + 0.2 * h, 1, 0.5 * h, '#5a0a14');
  oval(x, left + 0.075 * w, under + 0.45 * h, 0.04 * w, 0.12 * h, '#3a2a2a');
}

function greatLantern(kit: LightKit, x: Ctx, cx: number, y: number, w: number, h: number): void {
  const left = round(cx - w / 2);
  const cap = max(1, round(0.07 * h));
  R(x, left - 1, y, w + 2, cap, BLACK);
  for (let k = 0; k < h; k++) {
    const wide = round(w * (0.82 + 0.18 * Math.sin((Math.PI * (k + 0.5)) / h)));
    const rib = k % 3 === 0;
    centred(x, cx, y + 1 + k, wide, rib ? '#a8202e' : '#d8343e');
    R(x, round(cx - wide / 2), y + 1 + k, max(1, wide >> 3), 1, rib ? '#c8343e' : '#f05a5a');
    centred(kit.emx, cx, y + 1 + k, wide, rib ? '#ff7a5a' : '#ff9a6a');
  }
  // At night the name stays dark on the shining paper.
  for (const layer of [x, kit.emx]) lanternName(layer, cx, y, w, h);
  R(x, left - 1, y + h, w + 2, cap, BLACK);
  kit.lights.push([round(cx), y + (h >> 1), max(8, w), '#ff7a4a']);
}

/** The largest lettering that the lantern has room for; a small one gets a brush stroke, a tiny one nothing. */
function lanternName(x: Ctx, cx: number, y: number, w: number, h: number): void {
  const ink = '#1a1214';
  const size = w >= 28 && h >= 56 ? 11 : w >= 13 && h >= 23 ? 9 : w >= 9 && h >= 16 ? 7 : 0;
  if (!size) {
    if (w >= 12) R(x, round(cx - 1), y + round(0.32 * h), 2, max(2, round(0.36 * h)), ink);
    return;
  }
  const name = jpImg('雷門', size, ink, { vert: true });
  const k = size === 11 ? max(1, min(floor((w - 6) / 11), floor((0.8 * h) / 25))) : 1;
  const [wide, high] = [name.width * k, name.height * k];
  x.imageSmoothingEnabled = false;
  x.drawImage(name, round(cx - wide / 2), round(y + 1 + (h - high) / 2), wide, high);
}
