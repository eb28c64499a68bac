// The grass before the tall station, as the season leaves it: tufts and soft patches, flowers, fallen leaves, clover or tracks in the
// snow. All of it stays quiet, so that garden and building sites stand out. A path of stones leads around the garden.
import { hash, hash2, mix } from '../../../art/kit';
import { ell, P, R } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { TALL_H, TALL_W } from '../../surface';
import { SUN } from '../../traces';
import { softPatch, tuft } from '../grass';

const { floor } = Math;
const TOP = 213;
/** From here on nothing but grass lies before the viewer. */
const NEAR = 276;

function grass(x: Ctx, sn: SeasonPalette): void {
  R(x, 0, TOP, TALL_W, TALL_H - TOP, sn.grass);
  for (let i = 0; i < 140; i++) {
    const [c, r] = [floor(TALL_W * hash(4.4 * i)), TOP + floor(80 * hash(6.6 * i))];
    P(x, c, r, hash(2 * i) > 0.5 ? sn.grassL : sn.grassD);
  }
  // Drifts are told from each other by their blue shade.
  const shade = sn.snow ? mix(sn.grassD, '#8ea6d0', 0.5) : sn.grassD;
  const [light, dark] = [mix(sn.grass, sn.grassL, sn.snow ? 1 : 0.45), mix(sn.grass, shade, 0.3)];
  for (let i = 0; i < 46; i++) {
    const [c, r] = [floor(TALL_W * hash(5.7 * i)), 216 + floor(104 * hash(7.9 * i) ** 0.8)];
    const wide = 5 + floor(9 * hash(3.1 * i));
    const colour = hash(1.9 * i) > 0.5 ? light : dark;
    softPatch(x, c, r, wide, colour);
  }
}

function tufts(x: Ctx, sn: SeasonPalette): void {
  for (let i = 0; i < 90; i++) {
    const [c, r] = [floor(TALL_W * hash(6.37 * i + 0.3)), 219 + floor(100 * hash(9.7 * i) ** 0.8)];
    tuft(x, c, r, i, sn);
  }
}

/** Long blades in the foreground, bent to both sides. */
function blades(x: Ctx, sn: SeasonPalette): void {
  const pale = mix(sn.grass, sn.grassL, 0.7);
  for (let i = 0; i < 22; i++) {
    const [c, r] = [floor(TALL_W * hash(3.7 * i + 0.6)), NEAR + 6 + floor(38 * hash(8.1 * i))];
    P(x, c - 2, r - 2, sn.grassD);
    R(x, c - 1, r - 1, 1, 2, sn.grassD);
    R(x, c, r - 4, 1, 5, pale);
    R(x, c + 1, r - 1, 1, 2, sn.grassD);
    R(x, c + 2, r - 3, 1, 2, sn.grassD);
    P(x, c + 3, r - 4, pale);
  }
}

function flowers(x: Ctx, sn: SeasonPalette): void {
  for (let i = 0; i < 22; i++) {
    const [c, r] = [floor(TALL_W * hash(8.3 * i)), 222 + floor(96 * hash(4.9 * i))];
    const colour = sn.flower[i % sn.flower.length];
    P(x, c, r, sn.grassD);
    R(x, c - 1, r - 1, 3, 1, colour);
    P(x, c, r - 2, colour);
    P(x, c, r - 1, '#fff2b0');
  }
}

/** Leaves or petals lie in drifts, as the wind has left them. */
function drifts(x: Ctx, fallen: readonly string[]): void {
  for (let i = 0; i < 84; i++) {
    const drift = i % 6;
    const [middle, row] = [TALL_W * hash(7.1 * drift + 0.4), NEAR + 38 * hash(2.9 * drift + 0.8)];
    const near = i % 3 > 0;
    const c = floor(near ? middle + 26 * (hash(5.3 * i) - 0.5) : TALL_W * hash(8.3 * i));
    const r = floor(near ? row + 9 * (hash(3.9 * i) - 0.5) : 222 + 96 * hash(4.9 * i));
    R(x, c, r, 1 + (i % 2), 1, fallen[floor(fallen.length * hash(1.3 * i))]);
  }
}

/** A fox has come by, and a small bird. */
function tracks(x: Ctx, sn: SeasonPalette): void {
  const hollow = mix(sn.grassD, '#7c92b4', 0.4);
  for (let i = 0; i < 26; i++) {
    const [c, r] = [floor(6 + 6.6 * i), floor(311 - 0.9 * i + 3 * Math.sin(0.4 * i))];
    R(x, c, r + (i % 2 ? 2 : 0), 2, 1, hollow);
  }
  for (let i = 0; i < 9; i++) {
    const [c, r] = [118 + 5 * i, floor(280 + 1.6 * i)];
    P(x, c, r, hollow);
    P(x, c + 1, r - 1, hollow);
    P(x, c + 1, r + 1, hollow);
  }
}

/** Rows from which on the ground lies a step deeper in the shade of what stands behind the viewer. */
const SHADES = [288, 298, 309];

/** The sand is the bright place: toward the viewer the ground darkens, with a ragged edge. */
function nearShade(x: Ctx, snow: boolean): void {
  x.globalAlpha = snow ? 0.16 : 0.13;
  const colour = snow ? '#3a5c9c' : '#12243c';
  for (const from of SHADES) {
    for (let c = 0; c < TALL_W; c++) {
      const top = from + floor(3 * hash(0.37 * floor(c / 3) + from));
      R(x, c, top, 1, TALL_H - top, colour);
    }
  }
  x.globalAlpha = 1;
}

export function meadow(x: Ctx, sn: SeasonPalette, season: string): void {
  grass(x, sn);
  tufts(x, sn);
  if (sn.snow) tracks(x, sn);
  else {
    blades(x, sn);
    if (season === 'autumn' || season === 'spring') drifts(x, sn.fall);
    if (sn.flower.length && season !== 'autumn') flowers(x, sn);
  }
  nearShade(x, !!sn.snow);
}

/** Where the great tree and its neighbours let little sun through: middle column and row, half the width and height. */
const SHADY = [
  [142, 206, 33, 7],
  [52, 208, 36, 6],
] as const;
const LEAF_SHADE = '#16324a';

/** Flecks of sun lie in it. In winter the trees are bare. */
export function leafShade(x: Ctx, season: string): void {
  if (!SUN.on || SUN.k < 0.05 || season === 'winter') return;
  x.globalAlpha = 0.24 * SUN.k;
  SHADY.forEach(([cx, cy, rx, ry], k) => {
    for (let dy = -ry; dy <= ry; dy++) {
      for (let dx = -rx; dx <= rx; dx += 3) {
        const far = Math.hypot(dx / rx, dy / ry);
        const v = hash2(cx + dx, 1.7 * (cy + dy) + k);
        if (far + 0.5 * v < 1.16 && (v > 0.14 || far < 0.2)) R(x, cx + dx + (dy & 1), cy + dy, 3, 1, LEAF_SHADE);
      }
    }
  });
  x.globalAlpha = 1;
}

/** Middle column and row of each stone, from the lantern around the garden to the shrubs. */
const STONES = [
  [170, 270],
  [161, 278],
  [149, 283],
  [135, 287],
  [120, 285],
  [105, 289],
  [89, 286],
  [74, 290],
  [58, 286],
  [43, 288],
  [29, 283],
  [17, 278],
] as const;

export function path(x: Ctx, sn: SeasonPalette): void {
  const snow = !!sn.snow;
  const shadow = snow ? '#a8b8cc' : mix(sn.grassD, '#2a2a30', 0.25);
  STONES.forEach(([c, r], i) => {
    const wide = 4 + (i % 3 === 1 ? 1 : 0);
    R(x, c - wide + 2, r + 2, 2 * wide - 2, 1, shadow);
    ell(x, c, r, wide, 1, '#9a968c');
    R(x, c - wide + 2, r - 1, 2 * wide - 3, 1, snow ? '#ffffff' : '#bab6aa');
    if (snow) R(x, c - wide + 1, r, 2 * wide - 2, 1, '#f0f6ff');
    else P(x, c + (i % 2 ? 2 : -2), r, '#827e74');
  });
}
