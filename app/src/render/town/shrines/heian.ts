// Kyoto's avenue to the giant gate: it opens the street between two quarters, so whatever both had built there goes.
import { mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { darker } from '../../scenery/shades';
import { canopy } from '../../scenery/trees';
import { torii } from '../landmarks';
import { inFront, unlit } from '../street/kit';
import type { JointPainter, StreetKit } from '../street/types';

const { round } = Math;

const HALF = 20;

/** Takes down the houses in the columns `from` … `to` − 1, with their windows and all that hangs, glows or sits on them. */
function takeDown(kit: StreetKit, from: number, to: number): void {
  kit.fx.clearRect(from, 0, to - from, 200);
  unlit(kit, from, 0, to - from, 200);
  const stays = ([x]: readonly [number, ...unknown[]]) => x < from || x >= to;
  const clear = ([x, , w]: readonly [number, number, number, ...unknown[]]) => x + w <= from || x >= to;
  kit.lights = kit.lights.filter(stays);
  kit.lanterns = kit.lanterns.filter(stays);
  kit.neon = kit.neon.filter(stays);
  kit.blink = kit.blink.filter(stays);
  kit.steam = kit.steam.filter(stays);
  kit.cats = kit.cats.filter(stays);
  kit.traders = kit.traders.filter(stays);
  kit.vend = kit.vend.filter(stays);
  kit.swing = kit.swing.filter(clear);
  kit.nor21 = kit.nor21.filter(clear);
  kit.lau21 = kit.lau21.filter(clear);
  kit.smk21 = kit.smk21.filter(stays);
  kit.vane21 = kit.vane21.filter(stays);
}

type Leaves = readonly [middle: string, light: string, bright: string];
const LEAVES: Readonly<Record<string, Leaves | undefined>> = {
  winter: ['#8a8e86', '#a8aca4', '#e8eef6'],
  autumn: ['#5a8a3a', '#7aa848', '#c8a838'],
};

/** The first row of the house beside the avenue; its side wall is no higher. */
function eaves({ front }: StreetKit, x: number): number {
  let y = 150;
  while (y < 177 && front.px[y * front.width + x] === 0) y++;
  return y;
}

function road(kit: StreetKit, X: number, pave: string): void {
  const { fx } = kit;
  for (const [wall, beside] of [
    [X - HALF, X - HALF - 2],
    [X + HALF - 2, X + HALF + 1],
  ]) {
    const top = eaves(kit, beside);
    R(fx, wall, top, 2, 200 - top, '#3a302a');
  }
  R(fx, X - 18, 177, 36, 23, pave);
  for (let j = 0; j <= 23; j++) {
    const w = round(3 + 12 * (j / 23) ** 2);
    R(fx, X - w, 177 + j, 2 * w, 1, '#6e727a');
    P(fx, X - w - 1, 177 + j, '#b8b4aa');
    P(fx, X + w, 177 + j, '#b8b4aa');
    if (j > 3 && j % 6 < 3) P(fx, X, 177 + j, '#e8e8e0');
  }
  for (let j = 0; j < 3; j++) R(fx, X - 9 + j, 195 + 2 * j, 18 - 2 * j, 1, '#e8e8e0');
}

function avenueTree({ fx }: StreetKit, X: number, k: number, s: 1 | -1, leaves: readonly string[]): void {
  const tx = X + s * round(6 + 4.2 * k);
  const [b, h, r] = [180 + 6 * k, 10 + 7 * k, round(3 + 1.2 * k)];
  const cy = b - round(0.68 * h);
  R(fx, tx, cy, 1, b - cy, '#4a3a30');
  if (k > 1) R(fx, tx + 1, cy, 1, b - cy, '#3a2c24');
  canopy(fx, tx + 1, cy + 1, r + 1, [leaves[0], darker(leaves[0], 0.25)], 2.3 * k + s);
  canopy(fx, tx, cy - round(0.4 * r), r, leaves, 1.7 * k + s);
}

function trafficLight({ fx, emx, lanterns }: StreetKit, px: number): void {
  R(fx, px, 158, 1, 42, '#8a8e96');
  R(fx, px, 158, 9, 1, '#8a8e96');
  R(fx, px + 4, 156, 8, 3, '#2a2e36');
  P(fx, px + 5, 157, '#1e4a34');
  P(fx, px + 7, 157, '#4a401e');
  P(fx, px + 10, 157, '#ff4a3a');
  R(emx, px + 9, 156, 3, 3, '#ff5a4a');
  lanterns.push([px + 10, 157, '#ff4a3a']);
}

export const heian: JointPainter = (kit, X, st) => {
  const { fx, emx, season } = kit;
  const leaves = LEAVES[season] ?? ['#3e7a3a', '#5a9a44', '#7ab858'];
  takeDown(kit, X - HALF, X + HALF);
  road(kit, X, st.pave);
  R(fx, X - 10, 173, 20, 4, mix(leaves[0], '#8a9aa8', 0.5));
  R(fx, X - 6, 171, 12, 2, mix(leaves[1], '#9aaab8', 0.5));
  torii(fx, X, 178, 18, 24, '#e0452b', '#c23a22');
  R(emx, X - 9, 154, 18, 2, '#ff8a5a');
  kit.lights.push([X, 162, 10, '#ff9a6a']);
  inFront(kit, X - 30, X + 30, () => {
    for (let k = 0; k < 4; k++) for (const s of [-1, 1] as const) avenueTree(kit, X, k, s, leaves);
  });
  trafficLight(kit, X - 17);
  R(fx, X + 1, 187, 2, 3, '#2a2a30');
  P(fx, X + 1, 186, '#e8e4dc');
  P(fx, X + 2, 188, '#fff4c0');
};
