// The great tree beside the platform, which carries the year: a cloud of cherry blossom, deep green over hydrangeas, gold, and in winter
// persimmons on bare limbs under snow. Around its foot lies what it sheds.
import { get, hash, hash2, mix } from '../../kit';
import { ell, P, R } from '../../pixels';
import type { Ctx, Surface } from '../../surface';
import { type Lights, lantern, noLights } from '../lights';
import { chochin } from './pieces';

/** The picture's size, and the column of the trunk's middle. Its last rows are the ground on which it stands. */
export const TREE = { w: 84, h: 52, ax: 42, ground: 4 } as const;
const FOOT = TREE.h - TREE.ground;

/** Darkest first: under the leaves, in shade, in light, in the sun. */
type Tones = readonly [string, string, string, string, string];
const BLOSSOM: Tones = ['#b0607e', '#d988a6', '#f2a8c2', '#fbcddb', '#fff2f6'];
const GREEN: Tones = ['#1d4a30', '#2a6a34', '#3e8a38', '#64ae42', '#a4d65c'];
const GOLD: Tones = ['#a8581c', '#d4861e', '#f0b030', '#fbd24e', '#fff0a0'];
const CROWNS: Readonly<Record<string, Tones | undefined>> = {
  spring: BLOSSOM,
  rainy: GREEN,
  summer: GREEN,
  autumn: GOLD,
};
const BARK: readonly [dark: string, middle: string, light: string] = ['#3a2830', '#56403e', '#7c605a'];

/** A cloud of leaves, from the trunk's foot: middle and half its size. */
type Clump = readonly [x: number, y: number, rx: number, ry: number];
const BEHIND: readonly Clump[] = [
  [-26, -24, 9, 6],
  [27, -25, 9, 6],
  [-10, -22, 12, 6],
  [12, -22, 12, 6],
];
const BEFORE: readonly Clump[] = [
  [4, -39, 12, 7],
  [-12, -35, 12, 8],
  [19, -33, 12, 8],
  [-24, -29, 9, 6],
  [3, -31, 13, 8],
  [29, -28, 7, 5],
];

/** The sun stands at the upper left; leaves catch it in small patches. */
function foliage(x: Ctx, clumps: readonly Clump[], tones: Tones): void {
  for (const [cx, cy, rx, ry] of clumps) {
    for (let dy = -ry - 1; dy <= ry + 1; dy++) {
      for (let dx = -rx - 1; dx <= rx + 1; dx++) {
        const [X, Y] = [TREE.ax + cx + dx, FOOT + cy + dy];
        const patch = hash2(X >> 1, Y);
        if (Math.hypot(dx / rx, dy / ry) > 0.94 + 0.16 * patch) continue;
        const light = -0.45 * (dx / rx) - 0.8 * (dy / ry) + 0.55 * (patch - 0.5);
        const tone = light > 0.66 ? 4 : light > 0.24 ? 3 : light > -0.2 ? 2 : light > -0.62 ? 1 : 0;
        P(x, X, Y, tones[tone]);
      }
    }
  }
}

/** From the foot's middle to its end, `w` thick at first and `to` at the end. */
type Limb = readonly [x0: number, y0: number, x1: number, y1: number, w: number, to: number];
const TRUNK: readonly Limb[] = [
  [0, 0, -1, -16, 6, 5],
  [-2, -15, -14, -27, 4, 2],
  [1, -15, 13, -27, 4, 2],
  [0, -15, 2, -32, 3, 2],
];
const BRANCHES: readonly Limb[] = [
  [-14, -27, -27, -30, 2, 1],
  [-9, -22, -16, -38, 2, 1],
  [-20, -29, -25, -38, 1, 1],
  [-27, -30, -33, -28, 1, 1],
  [-2, -27, -6, -43, 2, 1],
  [2, -32, 6, -46, 2, 1],
  [3, -36, 13, -42, 1, 1],
  [13, -27, 27, -31, 2, 1],
  [10, -24, 18, -38, 2, 1],
  [20, -29, 27, -40, 1, 1],
  [27, -31, 34, -28, 1, 1],
];

function limb(x: Ctx, [x0, y0, x1, y1, w, to]: Limb): void {
  const n = Math.max(Math.abs(x1 - x0), Math.abs(y1 - y0));
  for (let i = 0; i <= n; i++) {
    const u = i / n;
    const thick = Math.max(1, Math.round(w + (to - w) * u));
    const X = TREE.ax + Math.round(x0 + (x1 - x0) * u) - (thick >> 1);
    const Y = FOOT + Math.round(y0 + (y1 - y0) * u);
    R(x, X, Y, thick, 1, BARK[1]);
    if (thick > 1) P(x, X + thick - 1, Y, BARK[0]);
    if (thick > 2) P(x, X, Y, BARK[2]);
  }
}

function trunk(x: Ctx): void {
  for (const one of TRUNK) limb(x, one);
  R(x, TREE.ax - 5, FOOT - 1, 10, 1, BARK[0]);
  R(x, TREE.ax - 4, FOOT - 2, 8, 1, BARK[1]);
}

/** What has fallen lies thickest under the crown. */
function fallen(x: Ctx, colours: readonly string[]): void {
  for (let row = 0; row < TREE.ground + 1; row++) {
    const half = 36 - 3 * Math.abs(row - 2);
    for (let dx = -half; dx <= half; dx++) {
      const v = hash2(TREE.ax + dx, 3.1 * row);
      if (v < 1.15 - Math.abs(dx) / half)
        P(x, TREE.ax + dx, FOOT - 1 + row, colours[Math.floor(7 * v) % colours.length]);
    }
  }
}

const HYDRANGEAS = ['#6a8cf0', '#a884e8', '#e89ad0', '#5ab8ee', '#8a78e4'];

function hydrangeas(x: Ctx): void {
  const leaf = GREEN[1];
  [-17, -10, 9, 16, 23].forEach((dx, i) => {
    const [X, Y] = [TREE.ax + dx, FOOT - 2 - (i % 2)];
    ell(x, X, Y + 3, 4, 2, leaf);
    ell(x, X, Y, 3, 2, mix(HYDRANGEAS[i], '#2a2a6a', 0.25));
    ell(x, X - 1, Y - 1, 2, 1, HYDRANGEAS[i]);
    P(x, X - 1, Y - 2, mix(HYDRANGEAS[i], '#ffffff', 0.6));
    P(x, X + 1, Y, mix(HYDRANGEAS[i], '#ffffff', 0.35));
  });
}

/** Sun that has found its way through the leaves. */
function sunSpots(x: Ctx): void {
  for (let i = 0; i < 9; i++) {
    const X = TREE.ax + Math.floor(62 * (hash(1.7 * i) - 0.5));
    R(x, X, FOOT + (i % TREE.ground), 3 + (i % 3), 1, '#b4de66');
  }
}

const FRUIT = ['#b8441a', '#f07820', '#ffb458'];

/** Ripe persimmons, which nobody has picked; each has a cap of snow. */
function persimmons(x: Ctx): void {
  BRANCHES.forEach(([x0, y0, x1, y1], i) => {
    for (const [n, u] of [1, 0.62, 0.3].entries()) {
      if (n === 2 && i % 2) continue;
      const X = TREE.ax + Math.round(x0 + (x1 - x0) * u) - 1;
      const Y = FOOT + Math.round(y0 + (y1 - y0) * u) + 2;
      R(x, X, Y, 3, 3, FRUIT[1]);
      R(x, X + 2, Y + 1, 1, 2, FRUIT[0]);
      P(x, X, Y, FRUIT[2]);
      R(x, X, Y - 1, 2, 1, '#ffffff');
    }
  });
}

/** Snow on all that is wood and faces the sky. */
function snowOnLimbs(x: Ctx): void {
  const { data } = x.getImageData(0, 0, TREE.w, FOOT - 6);
  const wood = (X: number, Y: number) => data[4 * (Y * TREE.w + X) + 3] > 0;
  for (let X = 0; X < TREE.w; X++) {
    for (let Y = 1; Y < FOOT - 6; Y++) if (wood(X, Y) && !wood(X, Y - 1)) P(x, X, Y - 1, X % 5 ? '#ffffff' : '#dce8f4');
  }
}

function inWinter(x: Ctx, L: Lights): void {
  ell(x, TREE.ax, FOOT + 1, 20, 2, '#f4f8ff');
  trunk(x);
  for (const one of BRANCHES) limb(x, one);
  snowOnLimbs(x);
  persimmons(x);
  R(x, TREE.ax - 14, FOOT - 26, 1, 4, BARK[0]);
  chochin(x, TREE.ax - 16, FOOT - 21, '#ffe2a0', '#d8402a');
  lantern(L, TREE.ax - 16, FOOT - 21, 12, '#ffb860');
}

const noted = new Map<string, Lights>();

/** The tree in a season, with the lights in it. */
export function seasonTree(season: string): { c: Surface } & Lights {
  const key = `season tree|${season}`;
  const L = noted.get(key) ?? noLights();
  const c = get(key, TREE.w, TREE.h, (x) => {
    const tones = CROWNS[season];
    if (!tones) {
      inWinter(x, L);
      return;
    }
    if (tones === GREEN) sunSpots(x);
    else fallen(x, tones.slice(1, 4));
    foliage(x, BEHIND, [tones[0], tones[0], tones[1], tones[1], tones[2]]);
    trunk(x);
    if (tones === GREEN) hydrangeas(x);
    foliage(x, BEFORE, tones);
  });
  noted.set(key, L);
  return { c, ...L };
}
