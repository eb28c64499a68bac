// Figures in the far rows are smaller. Who can't draw himself smaller is drawn whole on a sheet beside the picture, and laid onto
// it at the scale of his row with his feet on their place. People and animals have reduced pictures of their own.
import { round } from '../../../art/kit';
import { type Ctx, Surface } from '../../../art/surface';
import { noteRobot } from '../../light/robot-light';
import { zS } from '../metrics';
import { FOOT, shrink, wipeSmall } from './shrink';

const WIDTH = 200;
const HEIGHT = 170;
const FOOT_X = 100;
const FOOT_Y = 150;
/** Deeper ones, figures within figures, are drawn by scaling the picture itself. */
const SHEETS = 4;
const WHOLE = 0.999;

/** What of the sheet a drawing may cover, seen from the feet. */
export interface Reach {
  side: number;
  up: number;
  down: number;
}
const ALL: Reach = { side: FOOT_X, up: FOOT_Y, down: HEIGHT - FOOT_Y };

interface Level {
  sheet: Surface | null;
  onto: Ctx;
  x: number;
  y: number;
  s: number;
  reach: Reach;
  /** Columns and rows of the sheet that keep their size. */
  sparedX: Uint8Array;
  sparedY: Uint8Array;
}
const levels: Level[] = [];
let open = 0;

function newLevel(onto: Ctx): Level {
  const sheet = open < SHEETS ? new Surface(WIDTH, HEIGHT) : null;
  const [sparedX, sparedY] = [new Uint8Array(WIDTH), new Uint8Array(WIDTH)];
  return { sheet, onto, x: 0, y: 0, s: 1, reach: ALL, sparedX, sparedY };
}

/** Starts a drawing of the given scale around its feet; answers the context to draw into. Each start needs its `endDepth`. */
export function beginScale(ctx: Ctx, x: number, y: number, s: number, reach = ALL): Ctx {
  levels[open] ??= newLevel(ctx);
  const level = levels[open++];
  level.onto = ctx;
  level.x = round(x);
  level.y = round(y);
  level.s = s;
  level.reach = reach;
  if (s >= WHOLE) return ctx;
  if (level.sheet) {
    const sheet = level.sheet.getContext();
    sheet.setTransform(1, 0, 0, 1, FOOT_X - level.x, FOOT_Y - level.y);
    sheet.globalAlpha = 1;
    sheet.globalCompositeOperation = 'source-over';
    return sheet;
  }
  ctx.save();
  ctx.translate(level.x * (1 - s), level.y * (1 - s));
  ctx.scale(s, s);
  return ctx;
}

export const beginDepth = (ctx: Ctx, x: number, y: number, z: number, reach = ALL): Ctx =>
  beginScale(ctx, x, y, zS(z), reach);

export function endDepth(): void {
  const { sheet, onto, x, y, s, reach, sparedX, sparedY } = levels[--open];
  if (s >= WHOLE) return;
  if (!sheet) {
    onto.restore();
    return;
  }
  const { side, up, down } = reach;
  // Beside what the camera shows nobody need be made smaller.
  if (onto.shows?.(x - side, y - up, 2 * side, up + down) === false) {
    sheet.px.fill(0, sheet.fromY * sheet.width, sheet.toY * sheet.width);
    sheet.emptied();
  } else {
    const small = shrink(sheet, FOOT_X, FOOT_Y, s, reach, sparedX, sparedY);
    const { w, h } = small;
    if (w) onto.drawImage(small.picture, small.x, small.y, w, h, x + small.x - FOOT, y + small.y - FOOT, w, h);
    wipeSmall();
  }
  sparedX.fill(0);
  sparedY.fill(0);
  noteRobot();
}

/** Keeps a part of the figure being drawn, such as his eyes, at its full size. */
export function spare(x: number, y: number, w: number, h: number): void {
  if (open === 0 || levels[open - 1].s >= WHOLE) return;
  const level = levels[open - 1];
  const left = Math.max(0, round(x) - level.x + FOOT_X);
  const top = Math.max(0, round(y) - level.y + FOOT_Y);
  level.sparedX.fill(1, left, Math.max(left, left + w));
  level.sparedY.fill(1, top, Math.max(top, top + h));
}

/** Where the figure being drawn shows a point: nearer to his feet, by his scale. */
export function shownX(x: number): number {
  let at = x;
  for (let i = open - 1; i >= 0; i--) at = levels[i].x + (at - levels[i].x) * levels[i].s;
  return at;
}
export function shownY(y: number): number {
  let at = y;
  for (let i = open - 1; i >= 0; i--) at = levels[i].y + (at - levels[i].y) * levels[i].s;
  return at;
}

/** The picture behind the figure being drawn: what he leaves on the ground belongs there and not on his sheet. */
export const ground = (ctx: Ctx): Ctx => (open > 0 && levels[open - 1].s < WHOLE ? levels[open - 1].onto : ctx);

/** Painters whose figures bring their reduced pictures, and whether their rigs can draw them. */
const reduced = new Map<unknown, () => boolean>();
/** `draw` scales its figures itself while `ready`. */
export const scalesItself = (draw: unknown, ready: () => boolean): void => void reduced.set(draw, ready);

/** Calls a painter so that its figure is drawn at a depth; `x` and `y` are its feet. */
export function zWrap<A extends unknown[]>(
  ctx: Ctx,
  x: number,
  y: number,
  z: number,
  draw: (ctx: Ctx, ...args: A) => unknown,
  ...args: A
): void {
  const scale = reduced.get(draw)?.() ? 1 : zS(z);
  const onto = beginScale(ctx, x, y, scale);
  try {
    draw(onto, ...args);
  } finally {
    endDepth();
  }
}
