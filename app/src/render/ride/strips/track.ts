// What goes with the strips along the track: the gravel under the rails, and the poles with their wires past the carriage's windows.
import { get, hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { W } from '../../surface';
import { SW } from './kit';

/** What has grown, fallen or settled on the foot of the ballast: its shade, body and light, and what lies about in it. */
interface Verge {
  ground: readonly [shade: string, body: string, light: string];
  dots: readonly string[];
}
const verge = (ground: string, dots: string): Verge => ({
  ground: ground.split(' ') as unknown as Verge['ground'],
  dots: dots.split(' '),
});
const VERGES: Readonly<Record<string, Verge | undefined>> = {
  spring: verge('#2f5838 #467440 #6c9c50', '#ffe03a #fff07a #f8b0c8 #ffffff'),
  rainy: verge('#1f4a34 #31683c #4c8848', '#8aa0ec #a488dc #c8d4ff'),
  summer: verge('#234f2c #366c32 #569040', '#ffd23a #ffffff #ff8a3a'),
  autumn: verge('#54492e #7a6a3a #a4904c', '#d8442c #f08a30 #f4c040 #b83428'),
  winter: verge('#8298ba #a9bdd8 #dfe9f5', '#7289ac'),
};

const ROWS = 9;

/** Stones in three shades, in heaps rather than as noise. */
function stones(x: Ctx): void {
  R(x, 0, 0, SW, ROWS, '#7a7068');
  R(x, 0, 0, SW, 1, '#4e4742');
  for (let i = 0; i < 200; i++) {
    const [X, Y] = [Math.floor(SW * hash(1.7 * i)), 1 + Math.floor((ROWS - 1) * hash(4.1 * i))];
    R(x, X, Y, hash(2.3 * i) > 0.5 ? 2 : 1, 1, hash(9 * i) > 0.5 ? '#877d73' : '#6c635b');
  }
}

/** Whole waves, so that the strip joins itself. */
const wave = (n: number, X: number, by = 0) => Math.sin((2 * Math.PI * n * X) / SW + by);

/** The first row of the growth in a column: it comes up the slope in bays and tongues, and leaves the gravel under the rails free. */
const growthTop = (X: number) => 6.4 - 0.9 * wave(5, X) - 0.7 * wave(13, X, 2) - 1.2 * hash(0.7 * Math.floor(X / 2));

function growth(x: Ctx, season: string): void {
  const { ground, dots } = VERGES[season] ?? VERGES.summer!;
  const [shade, body, light] = ground;
  for (let X = 0; X < SW; X++) {
    const top = Math.max(1, Math.round(growthTop(X)));
    R(x, X, top, 1, ROWS - top, body);
    P(x, X, top, season === 'winter' || hash(1.9 * X) < 0.6 ? light : body);
    const fold = wave(7, X, 1) + wave(17, X);
    if (fold > 0.7) R(x, X, ROWS - 2 - (fold > 1.2 ? 1 : 0), 1, fold > 1.2 ? 2 : 1, shade);
    P(x, X, ROWS - 1, shade);
  }
  if (season === 'winter') {
    // A fox has gone along the line.
    for (let X = 2; X < SW; X += 5) P(x, X, Math.round(6 + wave(2, X)) + (X % 2), dots[0]);
    return;
  }
  for (let i = 0; i < 44; i++) {
    // In patches, with calm between them.
    const X = Math.floor((SW * (Math.floor(6 * hash(3.3 * i)) + 0.3 * hash(7.7 * i))) / 6);
    const Y = Math.max(2, Math.round(growthTop(X)) - 1) + Math.floor(4 * hash(5.1 * i));
    P(x, X, Y, dots[i % dots.length]);
  }
  if (season === 'autumn') return;
  for (let i = 0; i < 24; i++) {
    const X = Math.floor(SW * hash(6.1 * i + 0.4));
    const top = Math.max(1, Math.round(growthTop(X)) - 2);
    R(x, X, top, 1, 3, shade);
    P(x, X + 1, top + 1, light);
  }
}

const DARK = '#1c2040';

/**
 * The ballast's slope before the train: stones under the rails, and at its foot what the season has brought. By night it sinks into the dark
 * by so many quarters.
 */
export const ballastStrip = (season: string, night = 0): Surface =>
  get(`ride-ballast|${season}|${night}`, SW, ROWS, (x) => {
    stones(x);
    growth(x, season);
    x.globalAlpha = 0.15 * night;
    R(x, 0, 0, SW, ROWS, DARK);
    x.globalAlpha = 1;
  });

/** Columns from one pole to the next. */
const SPAN = 112;

const wires = (): Surface =>
  get('ride-wires', SPAN, 12, (x) => {
    for (let X = 0; X < SPAN; X++) {
      const v = X / SPAN;
      const sag = Math.round(7 * 4 * v * (1 - v) * 0.9);
      P(x, X, sag, '#2a2430');
      P(x, X, sag + 4, '#2a2430');
    }
  });

function polePicture(x: Ctx, px: number, base: number, top: number): void {
  R(x, px, top, 3, base - top, '#4a3828');
  R(x, px, top, 1, base - top, '#6a5040');
  R(x, px - 9, top + 2, 21, 2, '#4a3828');
  R(x, px - 5, top + 7, 13, 1, '#4a3828');
  for (const [dx, dy] of [
    [-7, 1],
    [9, 1],
    [-4, 6],
    [6, 6],
  ])
    P(x, px + dx, top + dy, '#f4f4f8');
}

type Range = readonly [x0: number, x1: number] | null;

/** Poles and wires of a layer that moves `sp` times as fast as the train; no pole stands in the ranges. */
export function drawPoles(x: Ctx, d: number, sp: number, base: number, top: number, ranges: readonly Range[]): void {
  const off = d * sp;
  const first = Math.floor(off / SPAN) - 1;
  for (let k = first; k < first + 4; k++) {
    const px = Math.round(SPAN * k - off);
    if (px < -SPAN || px > W + 4) continue;
    x.drawImage(wires(), px + 1, top + 2);
    if (!ranges.some((range) => range && px > range[0] - 6 && px < range[1] + 6)) polePicture(x, px, base, top);
  }
}
