// A speech bubble on the strip: sharp text in device pixels on paper with a dark edge, above the speaker's head, or beside him where
// the strip is too low for that.
import type { PageCtx } from '../../../art/canvas';
import { Bubble, INK, paper } from '../../shared/figures/words/bubble';
import { wrapWider } from '../../shared/figures/words/wrap';
import { WIDE } from '../../shared/metrics';
import { screen } from '../../surface';
import { fontOf, limit, offCards, offSigns, overlap, page, type Rect, round } from './page';

const MOST_LINES = 2;

class Speech extends Bubble {
  /** Where it is in this frame, with its tail. */
  rect: Rect | null = null;
  /** It found no room over the speaker's head, or would hide what he looks at, and stays beside it while it is up: heads nod. */
  beside = false;
}
/** What the robot says, and what a passenger says on a ride. */
export const WBUB = new Speech();
export const PBUB = new Speech();

/** Sets the text and paints the bubble, when either has changed. A line may be as long as a `share` of the strip. */
function prepare(b: Speech, text: string, ctx: PageCtx, share = 0): void {
  const { k, dpr, u, lang, edge } = page;
  const fs = limit(round(4.8 * k), round(13 * dpr), round(18 * dpr));
  const margin = round(0.45 * fs);
  const room = Math.min(edge - 8 * u, round(Math.max(190 * dpr, 20 * fs, share * edge))) - 2 * margin;
  if (!b.changed(text, fs, lang, room)) return;
  b.beside = false;
  const line = round(1.22 * fs);
  const font = fontOf('500', fs);
  ctx.font = font;
  const lines = wrapWider(ctx, text, room, edge - 8 * u - 2 * margin, MOST_LINES);
  const w = Math.ceil(Math.max(0, ...lines.map((l) => ctx.measureText(l).width))) + 2 * margin;
  const h = lines.length * line + 2 * margin - round(0.2 * fs);
  b.paint({ lines, font, w, h, edge: u, line, top: margin - round(0.08 * fs) }, 1);
}

/** It grows out of the lower edge and narrows towards the speaker. */
function tail(ctx: PageCtx, b: Speech, x: number, y: number, hx: number, length: number): void {
  const { u } = page;
  const at = limit(hx, x + 4 * u, x + b.w - 5 * u);
  const rows = round(length / u);
  for (let r = -1; r < rows; r++) {
    const half = round((0.6 * (length - Math.max(0, r) * u)) / u) * u;
    const top = y + b.h + r * u;
    if (r >= 0) {
      ctx.fillStyle = INK;
      ctx.fillRect(at - half - u, top, 2 * half + 3 * u, u);
    }
    if (r === rows - 1) break;
    ctx.fillStyle = paper();
    ctx.fillRect(at - half, top, 2 * half + u, u);
  }
}

const place: Rect = [0, 0, 0, 0];

/** Half of the room that the robot's face needs. */
const FACE = 13;

/** `face`: the column of the robot's, where somebody beside him speaks. */
function above(b: Speech, hx: number, hy: number, length: number, face: number | null): Rect {
  const { k, u, edge } = page;
  const clear = b.w / 2 + FACE * k;
  const middle = face === null ? hx : hx > face ? Math.max(hx, face + clear) : Math.min(hx, face - clear);
  place[0] = Math.trunc(limit(middle - b.w / 2, 3 * u, edge - b.w - 3 * u));
  place[1] = hy - b.h - length - 2 * u;
  place[2] = b.w;
  place[3] = b.h + length;
  offSigns(place, hx);
  return place;
}

function beside(b: Speech, hx: number, hy: number, length: number): Rect {
  const { k, u, edge, top, sight, signs } = page;
  const right = hx + 16 * k + b.w < edge - 4 * u;
  const x = right ? hx + 13 * k + length : hx - 13 * k - length - b.w;
  const free = Math.min(top, Math.max(0, WIDE.bh - b.h - 6 * u));
  place[0] = Math.trunc(limit(round(x), 3 * u, edge - b.w - 3 * u));
  const under = sight ? sight[1] + sight[3] + 2 * u : 0;
  const at = (y: number) => limit(Math.max(y, under), 2 * u + free, WIDE.bh - b.h - 2 * u);
  const hides = (one: Rect) => overlap(place, one);
  // Whoever stands beside him is seen under it.
  const brim = hy + round(4 * k);
  place[1] = at(brim - b.h);
  place[2] = b.w;
  place[3] = b.h;
  if (signs.some(hides)) place[1] = at(brim);
  const sign = signs.find(hides);
  if (sign) place[1] = at(sign[1] + sign[3] + 2 * u);
  return place;
}

/** Beside the other bubble: on the side where the speaker is, else on the other. Null when there is no room at all. */
function awayFrom(b: Speech, other: Rect, hx: number): Rect | null {
  const { u, edge } = page;
  const gap = 2 * u;
  const right = other[0] + other[2] + gap;
  const left = other[0] - gap - b.w;
  const fits = (x: number) => x >= 3 * u && x + b.w <= edge - 3 * u;
  const first = hx >= other[0] + other[2] / 2 ? right : left;
  const x = fits(first) ? first : first === right ? left : right;
  if (!fits(x)) return null;
  place[0] = round(x);
  place[1] = limit(other[1], 2 * u, WIDE.bh - b.h - 2 * u);
  place[2] = b.w;
  place[3] = b.h;
  return place;
}

/** Over a train there is room for one line, but for a long one: a second one would lie on its roofs. */
const LONG_LINE = 0.64;

/** A menu beside the train leaves no room for it. */
const menuOpen = () => page.cards.some(([x, , w]) => x > page.corner && w > page.edge / 4);

/** Page pixels that words may reach ahead of the train to keep clear of what stands in the left corner. */
const AHEAD = 400;

/** A train as it lies on the page: where it leads to, and the row of its roofs. */
export interface TrainBelow {
  toTheLeft: boolean;
  nose: number;
  roof: number;
}

type Head = readonly [x: number, y: number];

/**
 * Where words stand over the carriages: from the speaker backwards, because ahead of the train lies what one looks at, and behind those of
 * another. Where they have to hang lower than the roofs, they leave the driver's head free.
 */
export function overTrain(
  { w, h }: { w: number; h: number },
  [hx]: Head,
  driver: Head,
  { toTheLeft, nose, roof }: TrainBelow,
  other: Rect | null = null,
): Rect {
  const { k, u, dpr, edge, top, besideGlance, corner } = page;
  const length = round(5 * u);
  const backwards = toTheLeft ? hx : Math.min(hx, other?.[0] ?? hx) - w;
  // A line that would reach the glance, and have to hang below it over windows, begins beside it.
  const beside = corner + 3 * u;
  const most = toTheLeft ? edge - 3 * u : Math.min(edge - 3 * u, nose + AHEAD * dpr);
  const begins = !other && backwards < beside && beside + w <= most ? beside : backwards;
  const y = Math.max((begins > corner ? besideGlance : top) + 2 * u, roof - h - length);
  // Columns are counted backwards from the picture's edge ahead.
  const back = (x: number) => (toTheLeft ? x : edge - x);
  const clear = y + h > driver[1] - length ? back(driver[0]) + 9 * k : begins > backwards ? 0 : back(nose);
  const ahead = begins > backwards ? back(toTheLeft ? begins : begins + w) : back(hx) - 6 * k;
  const behindOther = other ? back(toTheLeft ? other[0] + other[2] : other[0]) + 2 * u : 0;
  const first = limit(Math.max(clear, behindOther, ahead), 3 * u, edge - w - 3 * u);
  const rect: Rect = [round(toTheLeft ? first : edge - first - w), y, w, h];
  // Beside the driver it may end up under the glance after all.
  if (rect[0] < corner) rect[1] = Math.max(y, top + 2 * u);
  if (other && overlap(rect, other)) rect[1] = other[1] + other[3] + 2 * u;
  return rect;
}

/** Draws a bubble over the carriages of the train in which the speaker is. */
export function bubbleOverTrain(
  b: Speech,
  text: string,
  speaker: Head,
  driver: Head,
  train: TrainBelow,
  other: Rect | null = null,
): void {
  const ctx = screen;
  if (!ctx) return;
  prepare(b, text, ctx, menuOpen() ? 0 : LONG_LINE);
  const rect = overTrain(b, speaker, driver, train, other);
  const [x, y] = rect;
  const [hx, hy] = speaker;
  const { k, u } = page;
  const length = round(5 * u);
  const moved = offCards(rect, hx, hy);
  b.show(ctx, rect[0], rect[1]);
  if (!moved && y + b.h < hy && hx > x - 6 * k && hx < x + b.w + 6 * k) tail(ctx, b, x, y, hx, length);
  b.rect = rect;
}

/** Draws a bubble that points at a head, clear of another one. */
export function bubbleAt(
  b: Speech,
  text: string,
  hx: number,
  hy: number,
  other: Rect | null = null,
  face: number | null = null,
): void {
  const ctx = screen;
  if (!ctx) return;
  prepare(b, text, ctx);
  const { u, top, sight } = page;
  const length = round(5 * u);
  let rect: Rect | null = above(b, hx, hy, length, face);
  b.beside ||= rect[1] < 2 * u + top || (!!sight && overlap(rect, sight));
  let pointing = !b.beside;
  if (!pointing) rect = beside(b, hx, hy, length);
  if (other && overlap(rect, other)) {
    rect = awayFrom(b, other, hx);
    pointing = false;
  }
  if (!rect) return;
  if (offCards(rect, hx, hy)) pointing = false;
  const [x, y] = rect;
  b.show(ctx, x, y);
  if (pointing) tail(ctx, b, x, y, hx, length);
  b.rect = [...rect];
}
