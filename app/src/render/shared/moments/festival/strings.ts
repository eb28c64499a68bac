// Strings that sag between supports, with things hung on them. Cord and whatever hangs still are painted once for each place; only what
// sways is drawn in every frame.
import { P } from '../../../../art/pixels';
import { type Ctx, Surface } from '../../../../art/surface';
import { VR } from '../../../traces';
import { round } from './places';

type Hang = (x: Ctx, X: number, Y: number, n: number, t: number) => void;

export interface Line {
  /** Columns between two supports, and rows by which it sags between them. */
  span: number;
  sag: number;
  /** Columns between two things. */
  step: number;
  cord: string | null;
  /** Rows by which it runs below its neighbour. */
  below?: number;
  /** Things that sway. */
  sways?: Hang;
  /** Things that hang still. */
  still?: (x: Ctx, X: number, Y: number, n: number) => void;
}

interface Hung {
  /** For which place it was hung: first and last column, row, span and step. */
  of: readonly number[];
  picture: Surface;
  left: number;
  /** Where things hang: column, row, column, row … */
  at: number[];
}
const hung = new WeakMap<Line, Hung>();

/** Room at the sides and below for what hangs. */
const SIDE = 4;
const LOW = 8;

function hang(line: Line, from: number, to: number, row: number): Hung {
  const { span, sag, step, cord, still } = line;
  const first = round(from);
  const picture = new Surface(Math.max(1, Math.floor(to) - first + 1) + 2 * SIDE, sag + LOW);
  const x = picture.getContext();
  x.translate(SIDE - first, -row);
  const at: number[] = [];
  for (let X = first; X <= to; X++) {
    const u = (Math.max(0, X - from) % span) / span;
    const y = round(row + 4 * sag * u * (1 - u));
    if (cord) P(x, X, y, cord);
    if ((X - first) % step !== step >> 1) continue;
    still?.(x, X, y + 1, at.length / 2);
    at.push(X, y + 1);
  }
  return { of: [from, to, row, span, step], picture, left: first - SIDE, at };
}

/** Draws a line from column to column along a row. */
export function v7String(x: Ctx, from: number, to: number, row: number, line: Line, t: number): void {
  let known = hung.get(line);
  const of = known?.of;
  const same = of && of[0] === from && of[1] === to && of[2] === row && of[3] === line.span && of[4] === line.step;
  if (!known || !same) {
    known = hang(line, from, to, row);
    hung.set(line, known);
  }
  x.drawImage(known.picture, known.left, row);
  const { sways } = line;
  if (!sways) return;
  const { at } = known;
  for (let i = 0; i < at.length; i += 2) {
    if (VR.on && (at[i] < VR.x - SIDE || at[i] > VR.x + VR.w + SIDE)) continue;
    sways(x, at[i], at[i + 1], i / 2, t);
  }
}
