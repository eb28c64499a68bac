// Small things on the own train: bellows between the carriages, the sky in their glass, number plate, sparks of the pantograph and
// the board that says where it goes; and what grew over it before the robot came.
import { get, hash } from '../../../../art/kit';
import { map, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { env } from '../../../light';
import { frame } from '../../../traces';
import type { Car } from './own';

function bellows({ ctx, x, y, w }: Car): void {
  R(ctx, x + w, y + 13, 2, 18, '#26262c');
  for (let fold = 0; fold < 6; fold++) R(ctx, x + w, y + 14 + 3 * fold, 2, 1, '#44444e');
  R(ctx, x + w, y + 12, 2, 1, '#5a5a64');
}

/** A slanting gleam, which slides across the glass as the train runs. */
function skyInGlass({ ctx, i, x, y, meta }: Car): void {
  const ride = frame.scene === 'ride' ? frame.view?.ride : null;
  ctx.globalAlpha = 0.26;
  for (let j = 0; j < meta.windows.length; j++) {
    const [wx, wy, ww, wh] = meta.windows[j];
    const s = ride ? (Math.floor(0.06 * (ride.d || 0) + 7 * i + 5 * j) % (ww + wh + 10)) - 3 : 2 + ((i + j) % 3);
    for (let r = 0; r < wh; r++) {
      const column = s - r;
      if (column >= 0 && column < ww - 1) R(ctx, x + wx + column, y + wy + r, 2, 1, '#ffffff');
    }
  }
  ctx.globalAlpha = 1;
}

/** Three columns and five rows a digit. */
const DIGITS = [
  '111101101101111',
  '010110010010111',
  '111001111100111',
  '111001111001111',
  '101101111001001',
  '111100111001111',
  '111100111101111',
  '111001001010010',
  '111101111101111',
  '111101111001111',
];
/** Digits as on number plates, four pixels apart. */
export function w21Num(ctx: Ctx, digits: string, x: number, y: number, colour: string): void {
  for (let i = 0; i < digits.length; i++) {
    const glyph = DIGITS[Number(digits[i])] ?? DIGITS[0];
    for (let k = 0; k < 15; k++) if (glyph[k] === '1') P(ctx, x + 4 * i + (k % 3), y + Math.floor(k / 3), colour);
  }
}

const PLATES = ['101', '201', '301', '401'];
function numberPlate({ ctx, x, y, meta, look }: Car): void {
  const number = look.tier === null ? undefined : PLATES[look.tier];
  if (!meta.cab || !number) return;
  const [cx, cy, , ch] = meta.cab;
  const [left, top] = [x + cx - 2, y + cy + ch + 2];
  R(ctx, left, top, 13, 7, '#1e1e26');
  R(ctx, left, top, 13, 1, '#3a3a46');
  w21Num(ctx, number, left + 1, top + 1, '#e8c45a');
}

/** The express draws its power from the wire, and at speed it shows. */
function spark({ ctx, x, y, look, drawing }: Car): void {
  if (look.tier !== 3 || frame.scene !== 'ride' || !drawing.rattle) return;
  const q = hash(0.37 * Math.floor(11 * drawing.t));
  if (q >= 0.14) return;
  const [sx, sy] = [x + 13 + (Math.floor(50 * q) % 5), y + 2];
  P(ctx, sx, sy, '#e8f4ff');
  R(ctx, sx - 1, sy + 1, 3, 1, '#e8f4ff');
  P(ctx, sx, sy - 1, '#9ad0ff');
  P(ctx, q < 0.07 ? sx + 2 : sx - 2, sy + 2, '#9ad0ff');
}

/** 山里, the home station: where every train that stands here goes, or comes from. */
const HOME = [
  '...X....XXXXXXX',
  '...X....X..X..X',
  'X..X..X.XXXXXXX',
  'X..X..X.X..X..X',
  'X..X..X.XXXXXXX',
  'X..X..X....X...',
  'XXXXXXX.XXXXXXX',
];
const homeBoard = () =>
  get('train-board|home', 18, 9, (x) => {
    R(x, 0, 0, 18, 9, '#f4f0e6');
    R(x, 0, 0, 18, 1, '#ffffff');
    R(x, 0, 8, 18, 1, '#c8c0b0');
    R(x, 0, 0, 1, 9, '#2a3a6a');
    map(x, HOME, { X: '#1a1a24' }, 2, 1);
  });

function destinationBoard({ ctx, x, y, meta }: Car): void {
  const { view, scene } = frame;
  const to = scene === 'ride' ? view?.ride?.to : scene === 'town' ? view?.town?.id : 'station';
  if (to !== 'station' || !meta.windows.length) return;
  const [wx, wy, ww, wh] = meta.windows[meta.windows.length - 1];
  const board = homeBoard();
  ctx.drawImage(board, Math.max(x + 2, x + wx + ww - board.width), y + wy + wh + 2);
}

export function fittings(c: Car): void {
  const { kind, i, n, look, board } = c;
  if (i < n - 1) bellows(c);
  if (!look.lit && env.dark < 0.4 && kind !== 'cargo') skyInGlass(c);
  if (kind === 'loco') {
    numberPlate(c);
    spark(c);
  } else if (board) destinationBoard(c);
}

const LEAVES = ['#2a4a2a', '#3a6a32', '#4a8a3a', '#6aa848'];

/** Moss and hanging vines over a carriage that nobody has moved for years; `v` is how much of them is left. */
export function vines(ctx: Ctx, x: number, top: number, w: number, v: number, i: number): void {
  ctx.globalAlpha = Math.min(1, 0.4 + v);
  R(ctx, x + 1, top + 2, w - 2, 1, LEAVES[1]);
  for (let c = 1; c <= w - 2; c++) {
    if (hash(31.7 * i + 0.73 * c) < 0.55 * v) P(ctx, x + c, top + 1, LEAVES[2 + (c % 2)]);
  }
  for (let c = 2; c <= w - 3; c += 2) {
    if (hash(17.3 * i + 1.31 * c) > 0.7 * v) continue;
    const length = 2 + Math.floor(16 * v * hash(5.1 * i + 2.7 * c));
    const colour = LEAVES[(c >> 1) % 3];
    R(ctx, x + c, top + 2, 1, length, colour);
    for (let k = 3; k < length; k += 3) P(ctx, x + c + ((k >> 1) % 2 ? 1 : -1), top + 2 + k, LEAVES[3]);
  }
  ctx.globalAlpha = 1;
}
