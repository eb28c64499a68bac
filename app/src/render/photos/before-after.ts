// The station before and after a change: one polaroid in two halves, both cut out around what has changed.
import { contextOf, makeCanvas, type PageCanvas } from '../../art/canvas';
import { round } from '../../art/kit';
import { R } from '../../art/pixels';
import { Surface } from '../../art/surface';
import type { View } from '../../core/records/view';
import { cleanPicture } from '../frame';
import { mode } from '../page/fit';
import { differs } from '../shared/station/revival/changed';
import type { LiveDetails } from '../shared/station/revival/live';
import { stationAlone } from '../tall/classic';
import { REV21, robotDraw } from '../traces';
import { blankCard, CARD_H, CARD_W, MARGIN, PICTURE_H, PICTURE_W } from './card';

/** Each half shows so much of the station, at twice its size. */
const HALF_W = 107;
const SHOWN_H = PICTURE_H / 2;
/** Rows that the bunting hangs down. */
const HANGS = 12;

let before: Surface | null = null;

/** In the full window his parked train hides half of the platform: there the station is shown alone. */
function pictureNow(view: View): Surface | null {
  if (mode !== 'wide') return stationAlone(view);
  const picture = cleanPicture(view);
  const copy = picture && new Surface(picture.width, picture.height, picture.px.slice());
  copy?.touch();
  return copy;
}

/** Keeps the station as it is now. */
export function rememberBefore(view: View): void {
  before = pictureNow(view);
  REV21.changed = null;
}

/** The flags of the last stage, which hang before the still picture. */
function flags(): LiveDetails['lines'] {
  const live = (mode === 'wide' ? REV21.wide : REV21.tall) as LiveDetails | null;
  return live?.lines ?? [];
}

/** The robot looks at it all, and moves: what he stands before doesn't count. */
const HIS_ROOM = { left: 8, right: 34, above: 14, below: 40 };
function behindHim(x: number, y: number): boolean {
  const { left, right, above, below } = HIS_ROOM;
  if (mode !== 'wide' || robotDraw.x === null || robotDraw.y === null) return false;
  const [dx, dy] = [x - robotDraw.x, y - robotDraw.y];
  return dx > -left && dx < right && dy > -above && dy < below;
}

/** How much is seen to have changed in each column and row. */
function changes(old: Surface, { px, width, height }: Surface): [columns: Uint16Array, rows: Uint16Array] {
  const counts: [Uint16Array, Uint16Array] = [new Uint16Array(width), new Uint16Array(height)];
  const { changed } = REV21;
  const note = (at: number) => {
    const [x, y] = [at % width, Math.floor(at / width)];
    if (!differs(old.px[at], px[at]) || behindHim(x, y)) return;
    counts[0][x]++;
    counts[1][y]++;
  };
  const lines = flags();
  if (lines.length) {
    for (const [x0, y0, x1, y1] of lines)
      for (let y = Math.min(y0, y1); y < Math.max(y0, y1) + HANGS; y++)
        for (let x = x0; x < x1; x++) note(y * width + x);
  } else if (changed?.length === px.length) for (let at = 0; at < px.length; at++) if (changed[at]) note(at);
  return counts;
}

/** The first of `size` columns or rows that hold most of the change, and have it in their middle. */
export function around(counts: Uint16Array, size: number): number {
  const last = Math.floor(counts.length - size);
  let [best, most] = [round(last / 2), 0];
  for (let from = 0; from <= last; from++) {
    const sum = counts.subarray(from, from + size).reduce((all, n) => all + n, 0);
    if (sum > most) [best, most] = [from, sum];
  }
  if (!most) return best;
  const middle = counts.subarray(best, best + size).reduce((moment, n, i) => moment + n * i, 0) / most;
  return Math.max(0, Math.min(last, round(best + middle - size / 2)));
}

/** Null when nobody has kept the station before, or the window has another size since. */
export function beforeAndAfter(view: View): PageCanvas | null {
  const [old, now] = [before, pictureNow(view)];
  before = null;
  if (!old || old.width !== now?.width || old.height !== now.height) return null;
  const [columns, rows] = changes(old, now);
  REV21.changed = null;
  const h = Math.min(now.height, SHOWN_H);
  const w = (h * HALF_W) / PICTURE_H;
  const [x, y] = [around(columns, w), around(rows, h)];
  const card = makeCanvas(CARD_W, CARD_H);
  const ctx = contextOf(card);
  blankCard(ctx);
  ctx.drawImage(old, x, y, w, h, MARGIN, MARGIN, HALF_W, PICTURE_H);
  ctx.drawImage(now, x, y, w, h, MARGIN + PICTURE_W - HALF_W, MARGIN, HALF_W, PICTURE_H);
  ctx.globalAlpha = 0.1;
  R(ctx, MARGIN, MARGIN, PICTURE_W, PICTURE_H, '#ffcf8a');
  ctx.globalAlpha = 1;
  R(ctx, MARGIN + HALF_W, MARGIN, PICTURE_W - 2 * HALF_W, PICTURE_H, '#f8f6f0');
  R(ctx, MARGIN, MARGIN + PICTURE_H, PICTURE_W, 1, '#e4e0d6');
  return card;
}
