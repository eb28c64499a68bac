// Makes a finished building look abandoned, as far as the station's stage says: pale colours, holes in roof and walls that are later
// patched, broken windows that are later boarded up and then closed, and the green over everything.
import { hash } from '../../../../art/kit';
import { line, P, R } from '../../../../art/pixels';
import { columnTops } from '../../../../art/station/overgrowth';
import { fade, type Hole, missingTiles, overgrow, roofHoles, wallHoles, weathered } from '../../../../art/station/ruin';
import type { Ctx, Surface } from '../../../../art/surface';
import { WILD } from './stages';

const int = Math.floor;

function patch(x: Ctx, [left, top, w, h]: Hole, fresh: boolean): void {
  const [board, light, joint] = fresh ? ['#b89462', '#d0ae7a', '#7a5c3a'] : ['#9c8466', '#b09a78', '#6a5844'];
  R(x, left, top, w, h, board);
  R(x, left, top, w, 1, light);
  for (let c = left + 2; c < left + w; c += 3) R(x, c, top, 1, h, joint);
  P(x, left, top + h - 1, joint);
}

function brokenWindow(x: Ctx, [X, Y, w, h]: Hole, stage: number): void {
  R(x, X, Y, w, h, '#1c1820');
  R(x, X, Y, w, 1, '#100c14');
  const bottom = Y + h - 1;
  [0, 1, w - 2, w - 1].forEach((c) => {
    const shard = Math.min(h - 1, 1 + int(3 * hash(X + 1.7 * c + Y)));
    R(x, X + c, bottom - shard + 1, 1, shard, '#7e8ea0');
  });
  for (let c = 0; c < w; c++) {
    if (hash(2.3 * (X + c) + Y) < 0.25) P(x, X + c, bottom, '#9aaabc');
    if (hash(3.1 * (X + c) + Y) < 0.15) P(x, X + c, Y + 1, '#5e6c7c');
  }
  if (w <= 9) return;
  const middle = Y + (h >> 1);
  line(x, X, middle + 1, X + w - 1, middle - 1, '#6a5038');
  if (stage === 2) line(x, X, Y, X + w - 1, bottom, '#8a6c48');
}

function boardedWindow(x: Ctx, [X, Y, w, h]: Hole): void {
  R(x, X, Y, w, h, '#7a5c3c');
  for (let y = Y + 2; y < Y + h; y += 3) R(x, X, y, w, 1, '#4e3a26');
  line(x, X, Y + h - 1, X + w - 1, Y, '#a08258');
  P(x, X, Y, '#2e2218');
  P(x, X + w - 1, Y + h - 1, '#2e2218');
}

function shutters(x: Ctx, [X, Y, w, h]: Hole): void {
  R(x, X, Y, w, h, '#6e5a46');
  for (let c = X + 1; c < X + w; c += 2) R(x, c, Y, 1, h, '#5c4a3a');
  R(x, X, Y, w, 1, '#86705a');
  R(x, X + (w >> 1), Y, 1, h, '#3e3026');
}

function windows(x: Ctx, wins: readonly (readonly number[])[], stage: number): void {
  for (const win of wins as readonly Hole[]) {
    if (win[2] < 3 || win[3] < 3) continue;
    if (stage < 3) brokenWindow(x, win, stage);
    else if (stage < 5) boardedWindow(x, win);
    else shutters(x, win);
  }
}

/** Weathers a finished picture in place; the side margins stay free of holes and plants. */
export function rev21Weather(
  canvas: Surface,
  seed: number,
  stage: number,
  wins: readonly (readonly number[])[],
  margin: number,
): void {
  const { width: w, height: h } = canvas;
  const k = WILD[stage];
  const x = canvas.getContext();
  const pixels = x.getImageData(0, 0, w, h);
  const tops = columnTops(canvas);
  const holes = roofHoles(tops, w, seed, margin);
  fade(pixels, seed, weathered(k));
  if (stage < 2) for (const hole of holes) missingTiles(pixels, hole, seed);
  x.putImageData(pixels, 0, 0);

  x.globalCompositeOperation = 'source-atop';
  if (stage < 2) wallHoles(x, w, h, seed, margin);
  else for (const hole of holes) patch(x, hole, stage < 5);
  windows(x, wins, stage);
  x.globalCompositeOperation = 'source-over';
  overgrow(canvas, tops, seed, margin, k);
}
