// What the robot says in the full window: a bubble above his head, set in device pixels so that it stays sharp at every scale. In a
// cropped strip it keeps to the rows that are shown.
import type { PageCtx } from '../../../art/canvas';
import { round } from '../../../art/kit';
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import type { View } from '../../../core/records/view';
import type { Band } from '../../api';
import { box, tallFill } from '../../page/box';
import { FONT_SANS, langKey } from '../../page/fonts';
import { shared } from '../../page/shared';
import { robotHeadX } from '../../shared/figures/robot';
import { Bubble, INK, paper } from '../../shared/figures/words/bubble';
import { Glide } from '../../shared/figures/words/glide';
import { steadyHeadY } from '../../shared/figures/words/steady';
import { wrapEvenly } from '../../shared/figures/words/wrap';
import { S, screen, TALL_H, TALL_W } from '../../surface';
import { OTHER, robotDraw } from '../../traces';
import type { XY } from '../../types';

const LINES = 5;
const WIDEST = 112;
const BELOW_BUTTONS = CONFIG.LAYOUT.uiTop + 2;
/** The arrows at the window's sides: how far down they are, the columns that one covers, and half its height. */
const ARROWS = 0.58;
const ARROW_W = 14;
const ARROW_HALF = 11;

const { ceil, floor, max, min } = Math;

const bubble = new Bubble();
const way = new Glide();

function prepare(text: string, size: number, line: number, most: number, room: number, ctx: PageCtx): void {
  const lang = langKey();
  if (!bubble.changed(text, S, lang, most, size, room)) return;
  const font = `${size}px ${FONT_SANS[lang]}`;
  ctx.font = font;
  const lines = wrapEvenly(ctx, text, room * S, most);
  const widest = max(0, ...lines.map((l) => ctx.measureText(l).width));
  const w = min(TALL_W - 4, ceil(widest / S) + 8);
  const h = lines.length * line + 4 + ceil((0.1 * size) / S);
  const high = (lines.length - 1) * line * S + size;
  bubble.paint({ lines, font, w, h, edge: 1, line, top: (h * S - high) / 2 }, S);
}

/** It grows out of the lower edge of a bubble with its corner at a device pixel; `at` is its column in the bubble. */
function tail(ctx: PageCtx, ox: number, oy: number, at: number, length: number): void {
  const { h } = bubble;
  bubble.fill(ctx, ox, oy, at - 1, h, 3, length - 1, INK);
  bubble.fill(ctx, ox, oy, at, h, 1, length - 1, paper());
  bubble.fill(ctx, ox, oy, at - 1, h - 1, 3, 1, paper());
  bubble.fill(ctx, ox, oy, at, h + length - 1, 1, 1, INK);
}

/** Rows that the filled window adds above the scene give the bubble more room. */
function highest(band: Band | null): number {
  if (band) return ceil(band.top) + 1;
  const filled = tallFill();
  return filled ? BELOW_BUTTONS - round(shared.tallOff / filled.u) : BELOW_BUTTONS;
}

/** The scene's columns that the window shows: it may be narrower than the scene. */
function shownColumns(): XY {
  const first = box.on ? -box.ox / box.u : 0;
  return [max(0, first), min(TALL_W, box.on ? first + box.aw / box.u : TALL_W)];
}

/** Column and row of a bubble over a head: inside what is seen of the scene, clear of the arrows, below `top`, and in a cropped strip above its lower edge. */
export function placeOver(w: number, h: number, headX: number, headY: number, top: number, band: Band | null): XY {
  const row = max(top, headY - h - 4);
  const arrows = ARROWS * (box.on ? box.ah / box.u : TALL_H) - (box.cur ?? 0);
  const beside = !band && row < arrows + ARROW_HALF && row + h > arrows - ARROW_HALF;
  /** Only an arrow that leads somewhere is shown. */
  const margin = (way: number) => (beside && QM.Game?.canGo(way) !== false ? ARROW_W : 2);
  const [first, end] = band ? [0, TALL_W] : shownColumns();
  const left = round(max(first + margin(-1), min(end - w - margin(1), headX - w / 2)));
  const overEdge = band && row + h > band.bottom - 1;
  return [left, overEdge ? max(top, floor(band.bottom - 1 - h)) : row];
}

/** Where words of this size stand over a head, in the whole window. */
export const placeWords = (w: number, h: number, headX: number, headY: number): XY =>
  placeOver(w, h, headX, headY, highest(null), null);

/** Over both heads, where somebody else speaks to him. */
const headRow = () => (OTHER.speaks ? min(OTHER.y, steadyHeadY()) : steadyHeadY());

/** On the page canvas, after the frame stands there. */
export function bubbleDraw({ robot, car }: View): void {
  const { x, y } = robotDraw;
  const talk = (robot ?? car?.robot)?.talk;
  if (!screen || !talk || x === null || y === null) return;
  const band = shared.band;
  const top = highest(band);
  const size = max(round(12 * (globalThis.devicePixelRatio || 1)), round(6.5 * S));
  const line = max(8, ceil((1.22 * size) / S));
  const most = band ? max(1, min(band.lines, floor((round(y) - 4 - top - 5) / line))) : LINES;
  prepare(String(talk), size, line, most, band ? TALL_W - 12 : WIDEST, screen);
  const { w, h } = bubble;
  const cx = round(OTHER.speaks ? OTHER.x : robotHeadX());
  const head = round(headRow());
  const place = placeOver(w, h, cx, head, top, band);
  way.towards(place, String(talk), [cx, head], 1);
  const [left, row] = place;
  const [ox, oy] = [round(left * S), round(row * S)];
  screen.setTransform(1, 0, 0, 1, 0, 0);
  bubble.show(screen, ox, oy);
  tail(screen, ox, oy, max(4, min(w - 5, cx - left)), max(2, head - 2 - row - h));
}
