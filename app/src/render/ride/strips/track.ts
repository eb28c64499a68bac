// What goes with the strips along the track: the gravel under the rails, and the poles with their wires past the carriage's windows.
import { get, hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { W } from '../../surface';
import { SW } from './kit';

const DARK = '#1c2040';
const ROWS = 9;

/** The track's gravel. By night it sinks into the dark by so many quarters. */
export const ballastStrip = (night = 0): Surface =>
  get(`ride-ballast|${night}`, SW, ROWS, (x) => {
    R(x, 0, 0, SW, ROWS, '#7a7068');
    for (let i = 0; i < 500; i++) {
      const [X, Y] = [Math.floor(SW * hash(1.7 * i)), Math.floor(ROWS * hash(4.1 * i))];
      P(x, X, Y, hash(9 * i) > 0.5 ? '#8e847a' : '#625a54');
    }
    R(x, 0, ROWS - 1, SW, 1, '#4a443e');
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
