// What stands or is stretched beside him at the building site: a stake, a flag, the measuring tape.
import { round } from '../maths';
import { rect } from '../paint/frame';
import type { Figure } from '../pose/figure';

function stake(x: number): void {
  rect(x, -5, 1, 5, '#d2a66c');
  rect(x + 1, -4, 1, 4, '#a87c4c');
  rect(x, -5, 1, 1, '#ffffff');
}

function flag(x: number): void {
  rect(x, -16, 1, 16, '#4e3626');
  rect(x + 1, -15, 3, 8, '#d8432e');
  rect(x + 1, -15, 3, 1, '#f4f0e4');
  rect(x + 2, -11, 1, 2, '#f4f0e4');
}

/** From the hand to the work point, with a hook at its end. */
function tape(x0: number, y0: number, x1: number, y1: number): void {
  const n = Math.max(Math.abs(x1 - x0), Math.abs(y1 - y0));
  for (let i = 0; i <= n; i++) {
    const k = n ? i / n : 0;
    rect(round(x0 + (x1 - x0) * k), round(y0 + (y1 - y0) * k), 1, 1, i % 3 ? '#f0c020' : '#3a2a20');
  }
  rect(x1, y1, 1, 2, '#c8ccd4');
}

export function drawSiteMarks({ pose: P, wx, wy }: Figure): void {
  const x = round(P.h16x);
  if (P.tgt16 === 'stake') stake(x);
  else if (P.tgt16 === 'flag') flag(x);
  if (P.tape) tape(wx + 2, wy + 2, x, round(P.h16y));
}
