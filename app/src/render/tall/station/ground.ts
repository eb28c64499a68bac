// The ground before the tall station's platform: the line on its ballast, the flowering bank below it, and the lawn around the garden.
import { hash } from '../../../art/kit';
import { ell, P, R } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { LANTERNS_APART } from '../../shared/station/garden/plot';
import { TALL_W } from '../../surface';
import { meadow, path } from './meadow';
import { seasonShrub, snowMound } from './shrubs';

const { floor } = Math;
const GARDEN = CONFIG.LAYOUT.gardenRect;

export function line(x: Ctx, snow: boolean): void {
  R(x, 0, 182, TALL_W, 14, '#7a7068');
  R(x, 0, 182, TALL_W, 1, '#3e3832');
  for (let i = 0; i < 260; i++) {
    const [c, r] = [floor(TALL_W * hash(1.7 * i)), 182 + floor(14 * hash(4.1 * i))];
    P(x, c, r, hash(9 * i) > 0.5 ? '#8e847a' : '#625a54');
  }
  for (let c = 2; c < TALL_W; c += 8) {
    R(x, c, 183, 4, 11, '#5a4636');
    R(x, c, 183, 4, 1, '#74604c');
    R(x, c + 3, 184, 1, 10, '#47362a');
  }
  for (const r of [184, 190]) {
    R(x, 0, r, TALL_W, 1, '#d4d4dc');
    R(x, 0, r + 1, TALL_W, 1, '#5a5a64');
  }
  if (!snow) return;
  for (let c = 0; c < TALL_W; c += 2) if (hash(c) > 0.4) P(x, c, 192 + floor(3 * hash(3 * c)), '#ffffff');
}

function spiderLily(x: Ctx, c: number, r: number): void {
  R(x, c, r, 1, 3, '#4e7a34');
  P(x, c, r - 1, '#d8262e');
  for (const dx of [-1, 1]) {
    P(x, c + dx, r - 1, '#e8403a');
    P(x, c + 2 * dx, r - 2, '#d8262e');
  }
}

function flower(x: Ctx, c: number, r: number, i: number, colour: string, season: string): void {
  if (season === 'autumn' && i % 4 === 0) spiderLily(x, c, r);
  else if (season === 'rainy') {
    ell(x, c, r, 2, 1, colour);
    P(x, c - 1, r - 1, '#ffffff');
  } else {
    P(x, c, r, colour);
    P(x, c, r + 1, '#3e5a2e');
  }
}

function pampas(x: Ctx, k: number): void {
  const c = 6 + 26 * k + floor(8 * hash(k));
  R(x, c, 200, 1, 13, '#a89a5a');
  R(x, c, 198, 1, 4, '#f4e8c8');
  R(x, c + 1, 199, 1, 3, '#e0d0a8');
  P(x, c + 2, 201, '#e0d0a8');
}

/** A round shrub with some snow in its leaves. */
function evergreen(x: Ctx, cx: number, cy: number, rx: number, ry: number): void {
  ell(x, cx, cy, rx, ry, '#4e7058');
  ell(x, cx - 1, cy - 1, rx - 1, ry - 1, '#6c8e6c');
  for (let i = 0; i < 2 * rx - 2; i++)
    P(x, cx - rx + i + 1, cy - ry + 1 + ((5 * i) % (ry + 1)), i % 3 ? '#ffffff' : '#8aaa84');
}

/**
 * Column and row of the nandinas: their berries are the winter's colour. They stand beside whoever waits before the line, not behind his back,
 * and neither a narrow window nor the ground that goes on beside the scene cuts one in half.
 */
const NANDINAS = [
  [11, 208],
  [164, 206],
  [169, 209],
] as const;

function nandina(x: Ctx, c: number, r: number): void {
  R(x, c - 4, r + 1, 10, 1, '#b4c4d8');
  evergreen(x, c, r - 3, 4, 3);
  for (const [dx, dy] of [
    [-3, -3],
    [-2, -1],
    [1, -2],
    [3, -4],
  ]) {
    R(x, c + dx, r + dy, 1, 2, '#dc3c40');
  }
}

export function bank(x: Ctx, sn: SeasonPalette, season: string): void {
  R(x, 0, 196, TALL_W, 17, sn.grass);
  R(x, 0, 196, TALL_W, 1, sn.grassD);
  for (let i = 0; i < 160; i++) {
    const [c, r] = [floor(TALL_W * hash(2.7 * i)), 197 + floor(15 * hash(5.3 * i))];
    P(x, c, r, hash(i) > 0.5 ? sn.grassL : sn.grassD);
    if (!sn.snow && hash(8 * i) > 0.6) P(x, c, r - 1, sn.grassL);
  }
  const colours = sn.flower;
  for (let i = 0; i < 26 && colours.length; i++) {
    const [c, r] = [floor(TALL_W * hash(11.3 * i)), 199 + floor(11 * hash(3.9 * i))];
    flower(x, c, r, i, colours[i % colours.length], season);
  }
  if (season === 'autumn') for (let k = 0; k < 7; k++) pampas(x, k);
  if (sn.snow) for (const [c, r] of NANDINAS) nandina(x, c, r);
}

/** The frame of stones, and in it the sand that waits for a rake. */
function gardenBed(x: Ctx, snow: boolean): void {
  const { x: left, y: top, w, h } = GARDEN;
  const [sand, furrow, shade] = snow ? ['#eef3f8', '#d6e0ec', '#a8b6c8'] : ['#e6dcc4', '#d8ccae', '#b4a47e'];
  R(x, left - 2, top - 2, w + 4, h + 4, '#6e6a62');
  for (let c = left - 2; c < left + w + 2; c += 3) {
    P(x, c, top - 2, '#9a968e');
    P(x, c, top + h + 1, '#9a968e');
  }
  for (let r = top - 2; r < top + h + 2; r += 3) {
    P(x, left - 2, r, '#9a968e');
    P(x, left + w + 1, r, '#9a968e');
  }
  R(x, left, top, w, h, sand);
  R(x, left, top, w, 1, shade);
  R(x, left, top, 1, h, shade);
  for (let r = top + 4; r < top + h - 2; r += 4) R(x, left + 3, r, w - 6, 1, furrow);
}

function stoneLantern(x: Ctx, snow: boolean): void {
  const [stone, light] = ['#8a867c', '#a8a49a'];
  R(x, 165, 260, 9, 2, stone);
  R(x, 165, 260, 9, 1, light);
  R(x, 168, 250, 3, 10, stone);
  R(x, 168, 250, 1, 10, light);
  R(x, 165, 248, 9, 2, stone);
  R(x, 165, 248, 9, 1, light);
  R(x, 166, 242, 7, 6, stone);
  R(x, 166, 242, 1, 6, light);
  R(x, 168, 244, 3, 3, '#2a2420');
  R(x, 164, 240, 11, 2, stone);
  R(x, 164, 240, 11, 1, light);
  R(x, 166, 238, 7, 2, stone);
  R(x, 166, 238, 7, 1, light);
  P(x, 169, 237, light);
  if (snow) {
    R(x, 164, 239, 11, 1, '#ffffff');
    R(x, 166, 237, 7, 1, '#ffffff');
    return;
  }
  P(x, 165, 241, '#5e8a4e');
  P(x, 172, 261, '#5e8a4e');
}

/** Middle column, lowest row and half the width of those behind the lanterns, unless moss was bought for their place. */
const SHRUBS = [
  [7, 258, 6],
  [173, 258, 5],
  [8, 273, 6],
] as const;

export function lawn(x: Ctx, sn: SeasonPalette, season: string, moss: boolean): void {
  meadow(x, sn, season);
  path(x, sn);
  gardenBed(x, !!sn.snow);
  SHRUBS.forEach(([cx, by, r], i) => {
    if (moss) return;
    if (sn.snow) snowMound(x, cx, by, r);
    else seasonShrub(x, cx, by, r, season, 2 + 5 * i);
  });
  stoneLantern(x, !!sn.snow);
  x.save();
  x.translate(-LANTERNS_APART, 0);
  stoneLantern(x, !!sn.snow);
  x.restore();
}
