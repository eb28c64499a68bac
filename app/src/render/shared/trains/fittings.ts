// Small things on the own train: bellows between the carriages, the sky in their glass, number plate, sparks of the pantograph and
// the board that says where it goes; and what grew over it before the robot came.
import { jpDraw, jpHas, jpName, jpW } from '../../../art/japanese';
import { get, hash, mk } from '../../../art/kit';
import { flipped, P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import type { Rect, Tier } from '../../../art/trains/records';
import { env } from '../../light/env';
import { frame, RIDE, W21 } from '../../traces';
import type { Car } from './own';

const BELLOWS_H = 19;
const bellows = () =>
  get('train-bellows', 2, BELLOWS_H, (x) => {
    R(x, 0, 1, 2, 18, '#26262c');
    for (let fold = 0; fold < 6; fold++) R(x, 0, 2 + 3 * fold, 2, 1, '#44444e');
    R(x, 0, 0, 2, 1, '#5a5a64');
  });

/** A slanting gleam across a pane, `s` columns from its left edge at the top. */
function gleam(x: Ctx, [wx, wy, ww, wh]: Rect, left: number, top: number, s: number): void {
  for (let r = 0; r < wh; r++) if (s - r >= 0 && s - r < ww - 1) R(x, left + wx + s - r, top + wy + r, 2, 1, '#ffffff');
}

/** The sky in the glass of a standing train, painted once for each carriage: only the rows of its windows. */
const still: { kind: string; tier: unknown; sprite: Surface; top: number }[] = [];
function stillSky({ i, w, kind, look, meta }: Car): (typeof still)[number] {
  const known = still[i];
  if (known && known.kind === kind && known.tier === look.tier) return known;
  const top = Math.min(...meta.windows.map((pane) => pane[1]));
  const sprite = mk(w, Math.max(...meta.windows.map((pane) => pane[1] + pane[3])) - top);
  meta.windows.forEach((pane, j) => {
    gleam(sprite.getContext(), pane, 0, -top, 2 + ((i + j) % 3));
  });
  still[i] = { kind, tier: look.tier, sprite, top };
  return still[i];
}

/** Under way it slides across the glass. */
function skyInGlass(c: Car): void {
  const { ctx, i, x, y, meta, drawing } = c;
  ctx.globalAlpha = 0.26;
  if (!drawing.trip) {
    const { sprite, top } = stillSky(c);
    ctx.drawImage(sprite, x, y + top);
  } else {
    for (let j = 0; j < meta.windows.length; j++) {
      const pane = meta.windows[j];
      const s = (Math.floor(0.06 * RIDE.d + 7 * i + 5 * j) % (pane[2] + pane[3] + 10)) - 3;
      gleam(ctx, pane, x, y, s);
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
const plate = (number: string) =>
  get(`train-plate|${number}`, 13, 7, (x) => {
    R(x, 0, 0, 13, 7, '#1e1e26');
    R(x, 0, 0, 13, 1, '#3a3a46');
    w21Num(x, number, 1, 1, '#e8c45a');
  });
const plates: Surface[] = [];
/** The number of a locomotive of that tier, or null. */
export function numberOf(tier: Tier): Surface | null {
  if (tier === null || !PLATES[tier]) return null;
  plates[tier] ??= plate(PLATES[tier]);
  return plates[tier];
}

/** Its left column and top row on the carriage: it hangs below the cab's window. */
export const numberX = (cab: Rect) => cab[0] - 2;
export const numberY = (cab: Rect) => cab[1] + cab[3] + 2;

function numberPlate({ ctx, x, y, meta, look, drawing }: Car): void {
  const number = numberOf(look.tier);
  if (!meta.cab || !number) return;
  ctx.drawImage(drawing.turned ? flipped(number) : number, x + numberX(meta.cab), y + numberY(meta.cab));
}

/** The express draws its power from the wire, and at speed it shows. */
function spark({ ctx, x, y, look, drawing }: Car): void {
  if (look.tier !== 3 || !drawing.trip || RIDE.v <= 20) return;
  const q = hash(0.37 * Math.floor(11 * drawing.t));
  if (q >= 0.14) return;
  const [sx, sy] = [x + 13 + (Math.floor(50 * q) % 5), y + 2];
  P(ctx, sx, sy, '#e8f4ff');
  R(ctx, sx - 1, sy + 1, 3, 1, '#e8f4ff');
  P(ctx, sx, sy - 1, '#9ad0ff');
  P(ctx, q < 0.07 ? sx + 2 : sx - 2, sy + 2, '#9ad0ff');
}

/** The plate with a place's name, painted once for each. */
const namePlate = (name: string) => {
  const w = jpW(name, 7) + 3;
  return get(`train-board|${name}`, w, 9, (x) => {
    R(x, 0, 0, w, 9, '#f4f0e6');
    R(x, 0, 0, w, 1, '#ffffff');
    R(x, 0, 8, w, 1, '#c8c0b0');
    R(x, 0, 0, 1, 9, '#2a3a6a');
    jpDraw(x, name, 2, 1, '#1a1a24', 7);
  });
};

const boards = new Map<string, Surface | null>();

/** Null for a place whose name the font can't write. */
function boardTo(place: string): Surface | null {
  if (!boards.has(place)) boards.set(place, jpHas(jpName(place), 7) ? namePlate(jpName(place)) : null);
  return boards.get(place)!;
}

/** Where the train goes as soon as he sets off; until then the town in which it stands, or home. */
function destinationBoard({ ctx, x, y, meta, drawing }: Car): void {
  const { view, scene } = frame;
  const to = view?.ride?.to ?? (scene === 'town' ? view?.town?.id : null);
  const board = boardTo(to || 'station');
  if (!board || !meta.windows.length) return;
  const [wx, wy, ww, wh] = meta.windows[meta.windows.length - 1];
  const name = drawing.turned ? flipped(board) : board;
  ctx.drawImage(name, Math.max(x + 2, x + wx + ww - board.width), y + wy + wh + 2);
}

export function fittings(c: Car): void {
  if (W21.off) return;
  const { kind, i, n, look, foremost } = c;
  if (i < n - 1) c.ctx.drawImage(bellows(), c.x + c.w, c.y + 12);
  if (!look.lit && env.dark < 0.4 && kind !== 'cargo' && c.meta.windows.length) skyInGlass(c);
  if (kind === 'loco') {
    numberPlate(c);
    spark(c);
  } else if (foremost) destinationBoard(c);
}

const LEAVES = ['#2a4a2a', '#3a6a32', '#4a8a3a', '#6aa848'];

/** What is thinner stands on the roof, as the pantograph does: nothing grows up there. */
const ROOF = 5;

/** The row of a carriage's roof in a column. */
function roofRow({ px, width, height }: Surface, column: number): number {
  let thick = 0;
  for (let row = 0; row < height; row++) {
    thick = px[row * width + column] ? thick + 1 : 0;
    if (thick === ROOF) return row + 1 - ROOF;
  }
  return height - 1;
}

const TWIGS = ['#5c4c48', '#786a62'];

/** The same in the snow: bare stems, which carry some of it. */
export function bareVines(ctx: Ctx, body: Surface, x: number, top: number, v: number, i: number): void {
  for (let c = 3; c <= body.width - 4; c += 3) {
    if (hash(17.3 * i + 1.31 * c) > 0.6 * v) continue;
    // The snow on the roof covers where they begin.
    const roof = roofRow(body, c) + 3;
    const length = Math.min(body.height - roof, 3 + Math.floor(13 * v * hash(5.1 * i + 2.7 * c)));
    R(ctx, x + c, top + roof, 1, length, TWIGS[c % 2]);
    for (let k = 4; k < length; k += 4) {
      const side = x + c + (k % 8 ? 1 : -1);
      P(ctx, side, top + roof + k, TWIGS[1]);
      P(ctx, side, top + roof + k - 1, '#eef3fa');
    }
  }
}

/** Moss and hanging vines on a carriage that nobody has moved for years; `v` is how much of them is left. */
export function vines(ctx: Ctx, body: Surface, x: number, top: number, v: number, i: number): void {
  const w = body.width;
  ctx.globalAlpha = Math.min(1, 0.4 + v);
  for (let c = 1; c <= w - 2; c++) {
    const roof = top + roofRow(body, c);
    P(ctx, x + c, roof, LEAVES[1]);
    if (hash(31.7 * i + 0.73 * c) < 0.55 * v) P(ctx, x + c, roof - 1, LEAVES[2 + (c % 2)]);
  }
  for (let c = 2; c <= w - 3; c += 2) {
    if (hash(17.3 * i + 1.31 * c) > 0.7 * v) continue;
    const roof = roofRow(body, c);
    const length = Math.min(body.height - roof, 2 + Math.floor(16 * v * hash(5.1 * i + 2.7 * c)));
    R(ctx, x + c, top + roof, 1, length, LEAVES[(c >> 1) % 3]);
    for (let k = 3; k < length; k += 3) P(ctx, x + c + ((k >> 1) % 2 ? 1 : -1), top + roof + k, LEAVES[3]);
  }
  ctx.globalAlpha = 1;
}
