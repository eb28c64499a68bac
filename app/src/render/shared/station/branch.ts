// The line that branches off towards the next halt, 霧野, while it is laid, and when it is done: behind the strip's platform, and in the
// full window on the ground before the line.
import { jpDraw } from '../../../art/japanese/font';
import { clamp } from '../../../art/kit';
import { glow, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { env } from '../../light/env';
import { W } from '../../surface';
import { hitAdd } from '../metrics';
import { SLAY, type StationRows } from './layout';

interface Line {
  xs: number;
  len: number;
  rail: number;
  /** Rows by which it climbs. */
  rise: number;
  /** Once it is done it runs on level for so many columns; without them it fades into the distance over its last quarter. */
  beyond?: number;
  done: boolean;
  /** Share of the line that has rails. */
  laid: number;
  winter: boolean;
}

/** It leaves the main line and runs on level. */
function rowAt({ rail, rise }: Line, u: number): number {
  const s = clamp(u / 0.6, 0, 1);
  return rail - Math.round(rise * s * s * (3 - 2 * s));
}
function fade({ len, beyond }: Line, i: number): number {
  if (beyond) return clamp((2 * (len + beyond - i)) / beyond, 0, 1);
  const u = i / len;
  return u <= 0.75 ? 1 : 1 - (0.85 * (u - 0.75)) / 0.25;
}

function bed(x: Ctx, line: Line): void {
  const { xs, len, done, winter, beyond = 0 } = line;
  const end = done ? len + beyond : len;
  const laid = done ? end / len : line.laid;
  const reach = done ? laid : Math.min(1, laid + 0.18);
  for (let i = 0; i <= end && i / len <= reach; i++) {
    const y = rowAt(line, i / len);
    x.globalAlpha = fade(line, i);
    R(x, xs + i, y, 1, 2, winter ? '#dfe6ee' : '#7a7262');
  }
  for (let i = 0; i <= end && i / len <= reach; i += 4) {
    x.globalAlpha = fade(line, i);
    R(x, xs + i, rowAt(line, i / len) - 1, 2, 2, done || i / len <= laid ? '#4a3626' : '#7a5a3e');
  }
  for (let i = 0; i <= end && i / len <= laid; i++) {
    const y = rowAt(line, i / len);
    x.globalAlpha = fade(line, i);
    P(x, xs + i, y - 1, '#c8c8d0');
    // The blades of the switch lie against the main line.
    if (i > 3) P(x, xs + i, y - 2, '#8a8a94');
  }
  x.globalAlpha = 1;
}

function works(x: Ctx, line: Line): void {
  const { xs, len, laid } = line;
  const end = xs + Math.round(laid * len) + 3;
  const y = rowAt(line, laid);
  for (const leg of [1, 7]) R(x, end + leg, y - 4, 1, 4, '#5a5a60');
  for (let c = 0; c < 9; c += 2) R(x, end + c, y - 6, c === 8 ? 1 : 2, 2, (c / 2) % 2 ? '#2a2a2a' : '#f0c020');
  const at = Math.min(laid + 0.3, 0.92);
  const px = Math.min(W - 30, xs + Math.round(at * len));
  const py = rowAt(line, at) - 2;
  R(x, px, py - 1, 14, 2, '#6a4a34');
  R(x, px + 1, py - 3, 12, 2, '#7a5a3e');
  for (let c = 3; c < 12; c += 4) R(x, px + c, py - 3, 1, 4, '#4e3626');
  R(x, px, py - 4, 14, 1, '#b8b8c0');
  P(x, px + 13, py - 4, '#e8e8f0');
  R(x, end + 12, y - 1, 5, 1, '#c84e12');
  R(x, end + 13, y - 4, 3, 3, '#e8641e');
  R(x, end + 13, y - 3, 3, 1, '#f4f4f0');
}

function signal(x: Ctx, line: Line): void {
  const X = line.xs + 34;
  const y = rowAt(line, 34 / line.len);
  R(x, X, y - 12, 1, 12, '#3a3a40');
  R(x, X - 1, y - 16, 3, 4, '#2a2a30');
  P(x, X, y - 15, '#5aff8a');
  if (env.dark <= 0.3) return;
  x.globalCompositeOperation = 'lighter';
  x.globalAlpha = 0.6;
  x.drawImage(glow(4, '#5aff8a', 3), X - 4, y - 19);
  x.globalAlpha = 1;
  x.globalCompositeOperation = 'source-over';
}

function board(x: Ctx, { xs, rail, done, winter }: Line): void {
  const [bx, by] = [xs + 8, rail - 22];
  for (const leg of [2, 19]) R(x, bx + leg, by + 10, 1, 12, '#4a4a52');
  R(x, bx, by - 2, 22, 13, '#3a3a40');
  R(x, bx + 1, by - 1, 20, 11, '#f8f6f0');
  jpDraw(x, '霧野', bx + 4, by, done ? '#1e1c22' : '#6a6870', 7);
  R(x, bx + 1, by + 7, 20, 3, done ? '#2a8a4a' : '#9a9a9a');
  R(x, bx + 11, by + 8, 7, 1, '#ffffff');
  P(x, bx + 16, by + 7, '#ffffff');
  P(x, bx + 16, by + 9, '#ffffff');
  if (!done) R(x, bx + 3, by + 3, 16, 1, '#e8a020');
  if (winter) R(x, bx, by - 3, 22, 1, '#ffffff');
  hitAdd('station', 'branch', bx - 2, by - 2, 26, 26);
}

type Place = Pick<Line, 'xs' | 'len' | 'rail' | 'rise' | 'beyond'>;

function lineAt({ station, season }: View, place: Place): Line | undefined {
  const branch = station?.branch;
  if (!branch) return;
  const done = branch.st === 'done';
  return {
    ...place,
    done,
    laid: done ? 1 : 0.12 + 0.88 * clamp(branch.p || 0, 0, 1),
    winter: season === 'winter',
  };
}

function draw(x: Ctx, view: View, place: Place): void {
  const line = lineAt(view, place);
  if (!line) return;
  bed(x, line);
  if (line.done) signal(x, line);
  else works(x, line);
  board(x, line);
}

export function wBranch(x: Ctx, view: View, { rail }: StationRows): void {
  const xs = SLAY.pc1 + 22;
  if (!SLAY.pc1 || xs > W - 40) return;
  draw(x, view, { xs, len: Math.min(190, Math.max(120, W - xs - 10)), rail, rise: 6 });
}

/** It leaves the near edge of the main line's ballast, and runs on before the guardians on the right. */
const TALL = { xs: 106, len: 74, rail: 198, rise: -22, beyond: 170 };

export const tallBranch = (x: Ctx, view: View): void => draw(x, view, TALL);

/** What of it lies beside the scene. */
export function branchBeside(x: Ctx, view: View): void {
  const line = lineAt(view, TALL);
  if (line?.done) bed(x, line);
}
