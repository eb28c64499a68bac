// What a finished building shows of its station's stage: traces of the wild while the place is still half abandoned, curtains and
// flower boxes once people feel at home.
import { hash } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import { season as seasonPalette } from '../../../../art/sky';
import { columnTops } from '../../../../art/station/overgrowth';
import { mossyEdges, rev21Vines, weeds } from '../../../../art/station/ruin';
import type { Surface } from '../../../../art/surface';
import { round } from './stages';

/** Stages 0 to 2. */
const LEFT = [1, 0.6, 0.3] as const;

/** Dirt, moss, vines and grass on a building, less with each stage. */
export function rev21Residual(canvas: Surface, seed: number, stage: number, margin: number): void {
  const { width: w, height: h } = canvas;
  const k = LEFT[stage];
  const x = canvas.getContext();
  // Measured before anything is painted, so that moss and vines both follow the bare building's
  // outline.
  const tops = columnTops(canvas);
  // The dirt tints only pixels that the building already has and leaves the clear ground around it
  // empty. The mode has to go back to `source-over` before the growth, which may reach beyond the
  // outline.
  x.globalCompositeOperation = 'source-atop';
  x.globalAlpha = 0.2 * k;
  R(x, 0, 0, w, h, '#8a8470');
  x.globalAlpha = 1;
  x.globalCompositeOperation = 'source-over';
  mossyEdges(x, tops, seed, 0.3 * k, 0);
  // Stages 0 and 1 keep at least one vine however narrow the canvas is; stage 2 may lose them all.
  // A canvas 74 wide gets 3 at stage 1 (2.775 rounded), one 20 wide gets none at stage 2 (0.375).
  rev21Vines(x, tops, w, h, seed + 11, margin, Math.max(stage < 2 ? 1 : 0, round((w / 16) * k)), 0.55);
  weeds(x, w, h, seed, 0.3 * k, (v) => (v < 0.5 ? 1 : 2));
}

type Window = readonly [x: number, y: number, w: number, h: number];

function curtains(canvas: Surface, [X, Y, w, h]: Window, cream: boolean): void {
  const x = canvas.getContext();
  const [cloth, hem] = cream ? ['#f6eedc', '#dcd0b4'] : ['#f0e2e0', '#d8bcc0'];
  const long = Math.max(2, h - 2);
  // Each pair is the window's outer column, hung with cloth almost to the bottom, and its
  // neighbour towards the middle, which gets a single pixel at the top.
  for (const [side, inside] of [
    [X, X + 1],
    [X + w - 1, X + w - 2],
  ]) {
    R(x, side, Y, 1, long, cloth);
    P(x, inside, Y, cloth);
    P(x, side, Y + long - 1, hem);
  }
}

function flowerBox(canvas: Surface, [X, Y, w, h]: Window, season: string): void {
  const x = canvas.getContext();
  const { snow, flower } = seasonPalette(season);
  const leaf = snow ? '#c8d4e0' : '#4e8a3a';
  // A season without flowers falls back to red and yellow, so the list is never empty when
  // `flowerBox` takes a remainder by its length.
  const blooms = snow ? ['#ffffff', '#e8eef6'] : flower.length ? flower : ['#e8323a', '#f0c040'];
  R(x, X, Y + h, w, 1, '#8a5a34');
  P(x, X, Y + h, '#a8744a');
  // Even columns bloom and odd ones are leaves. Halving `c` lets successive blooms step through
  // the colours: with two of them, columns 0, 2 and 4 take colours 0, 1 and 0.
  for (let c = 0; c < w; c++) P(x, X + c, Y + h - 1, c % 2 ? leaf : blooms[(c >> 1) % blooms.length]);
}

/** Curtains, and flower boxes under the windows. */
export function rev21Homely(
  canvas: Surface,
  seed: number,
  stage: number,
  wins: readonly (readonly number[])[],
  season: string,
): void {
  let boxes = 0;
  (wins as readonly Window[]).forEach((win, k) => {
    const [, Y, w, h] = win;
    if (w >= 4 && w <= 11 && h >= 4) curtains(canvas, win, hash(seed + 3.3 * k) < 0.5);
    // Only the first two windows that qualify get a box, so the order of `wins` matters. The box's
    // row must also stay clear of the ground: on a canvas 40 high, `Y + h` may be 35 at most.
    if (stage < 5 || boxes > 1 || w < 5 || Y + h + 1 >= canvas.height - 3) return;
    boxes++;
    flowerBox(canvas, win, season);
  });
}
