// The engine cut open: its engine room at the back, the driver's cab with windscreen, console and chair at the front.
import { ell, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { Box } from '../layouts';
import { border, type Car, dots, hole, round } from './kit';

/** Where the last engine painted has its console, for what moves on it. */
export const CAB15 = {
  /** The console's left column, its top row, and the front wall. */
  c0: 0,
  cy: 0,
  cs: 0,
  fx: 0,
  ws: [0, 0, 0, 0] as Box,
  /** Centres of the dials that had room; none before there is a picture. */
  dials: [] as (readonly [x: number, y: number])[],
  /** The floor line. */
  y1: 0,
};

function engineRoom(x: Ctx, { X, w, y0, y1, ih, cH, wTop }: Car, cs: number): void {
  dots(x, X + 1, X + w - cs - 6, 4, y0 + cH + 1, '#5a5a64', 3);
  const ex = X + 4;
  const ew = Math.max(18, w - cs - 16);
  const eh = Math.min(ih - 12, 26);
  R(x, ex + 3, y1 - eh - 6, 3, 4, '#5a5a64');
  R(x, ex + 9, y1 - eh - 8, 3, 6, '#5a5a64');
  line(x, ex + 4, y1 - eh - 6, ex + 10, y0 + cH + 2, '#6a6a74');
  if (ih > 50) {
    R(x, ex + 2, wTop, 10, 12, '#f4f0e6');
    R(x, ex + 2, wTop, 10, 3, '#c8343e');
    for (const row of [5, 7, 9]) R(x, ex + 4, wTop + row, 6, 1, '#8a8a94');
  }
  R(x, ex, y1 - eh - 2, ew, eh, '#3a4248');
  R(x, ex, y1 - eh - 2, ew, 2, '#5a6a72');
  for (let r = 0; r < eh - 6; r += 4) R(x, ex + 2, y1 - eh + 2 + r, ew - 4, 1, '#2a3036');
  R(x, ex + ew - 7, y1 - eh + 3, 5, 6, '#c8343e');
  R(x, ex + ew - 6, y1 - eh + 2, 3, 1, '#2a2a30');
  R(x, ex + 14, y1 - 6, 8, 4, '#2a5a8a');
  R(x, ex + 14, y1 - 6, 8, 1, '#4a7aaa');
  R(x, ex + 17, y1 - 7, 2, 1, '#2a2a30');
}

function bell(x: Ctx, bx: number, edge: number): void {
  R(x, bx - 3, edge, 7, 1, '#8a6a3a');
  R(x, bx, edge + 1, 1, 1, '#8a6a3a');
  ell(x, bx, edge + 4, 3, 2, '#c8a050');
  R(x, bx - 3, edge + 6, 7, 1, '#e8c860');
  P(x, bx - 1, edge + 3, '#f8e8a0');
  R(x, bx, edge + 7, 1, 7, '#d8c8a0');
}

function windscreen(x: Ctx, ws: Box): void {
  const [X, Y, w, h] = ws;
  border(x, ws, 2, '#2a2a30');
  hole(x, ws);
  const shaded = round(0.6 * w);
  R(x, X, Y - 2, shaded, 3, '#8a7a5a');
  R(x, X, Y + 1, shaded, 1, '#5a4a3a');
  dots(x, X, X + w, 5, Y - 3, '#6a6a74');
  dots(x, X, X + w, 5, Y + h + 2, '#6a6a74');
  R(x, X - 1, Y + 4, 1, 4, '#c8343e');
  R(x, X - 2, Y + 8, 3, 4, '#c8343e');
  P(x, X - 1, Y + 9, '#e8c040');
}

const LAMPS = ['#5fd38a', '#ffb43a', '#5fd38a', '#ff5a5a', '#5ab4ff'];

function console(x: Ctx, c0: number, cy: number, cs: number, fx: number): (readonly [number, number])[] {
  R(x, c0, cy, cs - 3, 15, '#3a4a46');
  R(x, c0, cy, cs - 3, 1, '#6a7a74');
  for (let r = 0; r < 4; r++) R(x, c0 + 4 + r, cy - 4 + r, cs - 7 - r, 1, '#4e5e58');
  R(x, c0 + 2, cy + 10, cs - 8, 1, '#2a3632');
  R(x, c0 + 2, cy + 12, cs - 8, 1, '#2a3632');
  const dials: (readonly [number, number])[] = [];
  for (const at of [18, 25, 32]) {
    const [dx, dy] = [c0 + at, cy + 3];
    if (dx >= fx - 4) break;
    ell(x, dx, dy, 3, 3, '#1a1a20');
    ell(x, dx, dy, 2, 2, '#f4ecd8');
    P(x, dx + 2, dy + 1, '#d8343e');
    dials.push([dx, dy]);
  }
  LAMPS.forEach((colour, i) => {
    P(x, c0 + 16 + 4 * i, cy + 8, colour);
  });
  return dials;
}

/** Timetable, watch, confirm button, radio, his cap, and something hot. */
function onTheDesk(x: Ctx, c0: number, cy: number, fx: number, thermos: number, y1: number): void {
  R(x, c0 + 17, cy - 10, 8, 9, '#8a9098');
  R(x, c0 + 18, cy - 9, 6, 7, '#f8f6ee');
  R(x, c0 + 18, cy - 9, 6, 1, '#2a4a8a');
  for (const row of [0, 1, 2]) R(x, c0 + 19, cy - 7 + 2 * row, 4, 1, row === 1 ? '#c8343e' : '#5a5a64');
  ell(x, c0 + 14, cy - 3, 2, 2, '#c8a050');
  P(x, c0 + 14, cy - 3, '#fbfaf4');
  P(x, c0 + 14, cy - 6, '#c8a050');
  R(x, c0 + 13, cy + 1, 3, 3, '#1a1a20');
  R(x, fx - 3, cy - 13, 1, 6, '#1a1a20');
  P(x, fx - 3, cy - 13, '#3a3a44');
  P(x, fx - 3, cy - 8, '#3a3a44');
  R(x, fx - 10, cy - 6, 7, 2, '#26365a');
  R(x, fx - 9, cy - 8, 5, 2, '#26365a');
  R(x, fx - 10, cy - 5, 7, 1, '#e8c040');
  R(x, fx - 11, cy - 4, 5, 1, '#1a1a20');
  R(x, thermos, y1 - 9, 3, 8, '#c8343e');
  R(x, thermos, y1 - 9, 3, 2, '#c8ccd4');
  R(x, thermos + 4, y1 - 3, 2, 2, '#f4f0e6');
}

function chair(x: Ctx, rx: number, y1: number): void {
  const sy = y1 - 9;
  R(x, rx - 2, sy + 2, 2, y1 - sy - 3, '#8a9098');
  R(x, rx - 5, y1 - 1, 7, 1, '#6a6a74');
  R(x, rx - 1, y1 - 5, 5, 1, '#6a7078');
  R(x, rx - 8, sy - 11, 2, 12, '#2e4a74');
  P(x, rx - 8, sy - 10, '#5a7aaa');
  R(x, rx - 6, sy, 10, 2, '#3a5a8a');
  R(x, rx - 6, sy, 10, 1, '#5a7aaa');
  R(x, rx - 9, sy - 15, 3, 4, '#f6f2e6');
  P(x, rx - 8, sy - 15, '#ffffff');
}

/** Paints the engine over its shell and notes where the cab is. */
export function cutCab15(x: Ctx, car: Car): void {
  const { X, w, y0, y1, ih, cH, wTop, wBot } = car;
  const fx = X + w - 1;
  const cs = Math.min(40, round(0.42 * w));
  const [c0, cy] = [fx - cs + 2, y1 - 15];
  const ws: Box = [fx - cs + 6, wTop - 4, cs - 9, Math.max(8, round(0.9 * (wBot - wTop)))];
  const edge = y0 + cH;
  engineRoom(x, car, cs);
  bell(x, X + w - cs - 4, edge);
  const bulkhead = X + w - cs - 8;
  R(x, bulkhead, edge + 1, 2, ih - cH - 3, '#3a4246');
  R(x, bulkhead, edge + 1, 2, 1, '#6a7a82');
  windscreen(x, ws);
  car.windows.push(ws);
  const dials = console(x, c0, cy, cs, fx);
  onTheDesk(x, c0, cy, fx, X + w - cs - 13, y1);
  chair(x, c0 - 2, y1);
  for (const lx of [fx - cs + 14, X + 24]) {
    R(x, lx - 4, edge, 8, 2, '#fff6dc');
    car.lamps.push([lx, edge + 2]);
  }
  Object.assign(CAB15, { c0, cy, cs, fx, ws, dials, y1 });
}
