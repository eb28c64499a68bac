// The open-air bath beside a hot spring's inn: a pool among rocks before a bamboo screen, a tree that leans over it, and steam that hangs
// in the light of its lanterns.
import { animal } from '../../../art/animals';
import { BAYER, clamp, hash } from '../../../art/kit';
import { flipped, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { gardenTree } from '../pieces';
import type { StreetKit } from './types';

/** A cloud of steam: the column and row of its foot, how high it rises, and half its width there. */
type Plume = readonly [x: number, y: number, high: number, half: number];

/** From one puff to the next one up. */
const RISE = 5;

/** How thick the steam of a plume is at a pixel, from 0 to 1: puffs that widen, drift and thin on their way up. */
function thickness([cx, foot, high, half]: Plume, x: number, y: number): number {
  let thick = 0;
  for (let up = 0; up <= high; up += RISE) {
    const share = up / high;
    const r = half * (0.8 + 0.7 * share + 0.4 * hash(cx + up));
    const aside = half * (1.3 * hash(1.7 * up + cx) - 0.65) + 6 * share;
    const near = 1 - Math.hypot((x - cx - aside) / r, (y - foot + up) / (0.62 * r));
    thick = Math.max(thick, 2.2 * near * (1 - 0.75 * share));
  }
  return clamp(thick, 0, 1);
}

const STEPS = 4;

/** Paints steam in few tones; `most` is how much its thickest parts hide. */
function steamClouds(ctx: Ctx, plumes: readonly Plume[], colour: string, most: number): void {
  const [from, to] = [
    Math.min(...plumes.map(([x, , , half]) => x - 3 * half)),
    Math.max(...plumes.map(([x, , , half]) => x + 3 * half + 6)),
  ];
  const [top, foot] = [
    Math.min(...plumes.map(([, y, high, half]) => y - high - half)),
    Math.max(...plumes.map(([, y]) => y + 3)),
  ];
  for (let y = top; y <= foot; y++) {
    for (let x = from; x <= to; x++) {
      const grain = (BAYER[4 * (y & 3) + (x & 3)] + 0.5) / 16;
      const thick = Math.max(...plumes.map((plume) => thickness(plume, x, y)));
      const step = Math.min(STEPS, Math.floor(STEPS * thick + 0.5 * grain));
      if (step < 1) continue;
      ctx.globalAlpha = (most * step) / STEPS;
      P(ctx, x, y, colour);
    }
  }
  ctx.globalAlpha = 1;
}

const SCREEN = { top: 174, foot: 192 };

function bambooScreen({ fx, Sn }: StreetKit, x0: number, x1: number): void {
  const { top, foot } = SCREEN;
  for (let x = x0; x < x1; x++) {
    const raised = hash(0.9 * x) < 0.3 ? 1 : 0;
    R(fx, x, top - raised, 1, foot - top + raised, x % 3 ? '#b08a50' : '#8a6636');
    if (Sn.snow) P(fx, x, top - raised - 1, '#ffffff');
  }
  for (const y of [top + 4, top + 11]) R(fx, x0, y, x1 - x0, 1, '#5e4226');
}

const WATER = ['#58b4b8', '#7cd0cc', '#b4ece4'];

function pool({ fx, emx, Sn }: StreetKit, x0: number, x1: number): void {
  const [cx, half] = [(x0 + x1) >> 1, (x1 - x0) >> 1];
  oval(fx, cx, 194, half, 5, '#6a665e');
  oval(fx, cx, 194, half - 3, 4, WATER[0]);
  oval(emx, cx, 194, half - 3, 4, '#5aa4a4');
  for (let i = 0; i < 1.1 * half; i++) {
    const y = 191 + (i % 7);
    const reach = (half - 5) * Math.sqrt(1 - ((y - 194) / 4.6) ** 2) - 4;
    const x = Math.round(cx + (2 * hash(1.9 * i) - 1) * reach);
    R(fx, x, y, 3, 1, WATER[1 + (i % 2)]);
    R(emx, x, y, 3, 1, i % 2 ? '#ffdc98' : '#8accc0');
  }
  for (let k = 0; k < 2 * half; k += 6) {
    const x = cx - half + k + Math.floor(3 * hash(k));
    const deep = 4.5 * Math.sqrt(Math.max(0, 1 - ((x - cx) / half) ** 2));
    for (const y of k % 12 ? [194 + deep] : [194 - deep, 194 + deep]) {
      oval(fx, x, Math.round(y), 4, 2, '#7e7a72');
      R(fx, x - 2, Math.round(y) - 2, 4, 1, Sn.snow ? '#ffffff' : '#aaa69c');
      emx.clearRect(x - 4, Math.round(y) - 2, 9, 5);
    }
  }
}

/** A lantern on a post, at which the screen and the steam are warm by night. */
function lantern({ fx, emx, lights }: StreetKit, x: number): void {
  R(fx, x + 2, 184, 1, 10, '#3a2418');
  R(fx, x - 1, 176, 7, 1, '#3a2418');
  R(fx, x, 177, 5, 7, '#f8e4b4');
  R(emx, x, 177, 5, 7, '#fff0c0');
  lights.push([x + 2, 180, 12, '#ffc070']);
}

/** Rows of a monkey that show over the water. */
const OUT_OF_WATER = 7;

/** Monkeys like it warm. */
function monkeys({ fx, emx }: StreetKit, cx: number): void {
  const sprite = animal('monkey', 'sit', 0);
  const { width } = sprite;
  for (const [at, foot, picture] of [
    [cx - 17, 193, sprite],
    [cx + 8, 195, flipped(sprite)],
  ] as const) {
    for (const ctx of [fx, emx]) {
      ctx.drawImage(picture, 0, 0, width, OUT_OF_WATER, at, foot - OUT_OF_WATER, width, OUT_OF_WATER);
      R(ctx, at, foot, width - 1, 1, '#d8f4f0');
    }
  }
}

/** Fills the columns x0 … x1 − 1. */
export function openAirBath(kit: StreetKit, x0: number, x1: number): void {
  const { fx, emx, season } = kit;
  const cx = (x0 + x1) >> 1;
  bambooScreen(kit, x0, x1);
  gardenTree(fx, x1 - 14, 171, 12, season, 5, 193);
  pool(kit, x0 + 2, x1 - 2);
  lantern(kit, x0 + 5);
  if (x1 - x0 > 60) monkeys(kit, cx);
  const plumes: Plume[] = [
    [cx - 28, 190, 26, 6],
    [cx + 26, 190, 34, 8],
  ];
  steamClouds(fx, plumes, '#ffffff', 0.6);
  steamClouds(emx, plumes, '#ffe6c4', 0.76);
  kit.steam.push([cx, 188]);
}
