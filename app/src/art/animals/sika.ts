// The sika deer of towns, who bow to passers-by.
import { get } from '../kit';
import type { Ctx, Surface } from '../surface';
import { E, P, R } from './brush';

const STEP = [0, 1, 0, -1];
const LEG = '#8a5a32';

/**
 * In a walk one pair spreads while the other stays closed: step 1 puts the legs at columns 3, 6,
 * 11 and 10, step -1 at 5, 4, 9 and 12.
 */
function legs(x: Ctx, frame: number, pose: string): void {
  const step = pose === 'walk' ? STEP[frame] : 0;
  // The two of a pair go opposite ways.
  for (const column of [4 - step, 5 + step, 10 + step, 11 - step]) {
    R(x, column, 10, 1, 3, LEG);
    P(x, column, 13, '#2a2226');
  }
  if (pose === 'bow') R(x, 11, 11, 2, 1, LEG);
}

function head(x: Ctx, left: number, top: number, antlers: boolean): void {
  R(x, left, top, 3, 3, '#a8703e');
  P(x, left + 3, top + 1, '#2a1e1a');
  P(x, left + 1, top + 1, '#1c1624');
  R(x, left + 1, top + 2, 2, 1, '#ead8b4');
  P(x, left - 1, top, '#7a5030');
  if (!antlers) return;
  P(x, left, top - 1, '#e8dcb8');
  P(x, left + 1, top - 1, '#e8dcb8');
  P(x, left - 1, top - 1, '#e8dcb8');
}

function paint(x: Ctx, frame: number, pose: string, antlers: boolean): void {
  // The legs come first, so that the belly strip on row 10 covers their tops within columns 4 to
  // 10.
  legs(x, frame, pose);
  E(x, 7, 7, 5, 3, '#a8703e');
  R(x, 4, 5, 6, 1, '#c48c56');
  R(x, 4, 10, 7, 1, '#ead8b4');
  R(x, 1, 6, 2, 3, '#f8f2e4');
  P(x, 1, 7, '#7a5030');
  for (const [sx, sy] of [
    [5, 7],
    [7, 6],
    [8, 8],
    [10, 7],
  ])
    P(x, sx, sy, '#f4ead0');
  if (pose === 'bow' || pose === 'graze') {
    // The neck's lower piece starts one row above the head: rows 6 to 8 in a bow, 8 to 10 in
    // grazing.
    const top = pose === 'bow' ? 7 : 9;
    R(x, 11, 6, 2, 3, '#a8703e');
    R(x, 12, top - 1, 1, 3, '#a8703e');
    head(x, 13, top, antlers);
  } else {
    R(x, 11, 3, 2, 4, '#a8703e');
    head(x, 12, 1, antlers);
  }
}

/** 16 × 14, feet on row 13 around column 8, at one of four steps: "walk", "stand", "bow" or "graze". */
export function deer(frame: number, pose = 'stand', antlers = false): Surface {
  // Wraps a running count to the four entries of STEP, negative ones too: 5 gives 1 and -1 gives
  // 3.
  const f = frame & 3;
  // The key holds everything that paint reads; a new parameter must join it.
  return get(`deer|${f}|${pose}|${antlers ? 1 : 0}`, 16, 14, (x) => paint(x, f, pose, antlers));
}
