// A speech bubble on the strip: sharp text in device pixels on paper with a dark edge, above the speaker's head, or beside him where
// the strip is too low for that.
import type { PageCtx } from '../../../art/canvas';
import { stillComes } from '../../shared/figures/robot-way';
import { Bubble, INK, paper } from '../../shared/figures/words/bubble';
import { Glide } from '../../shared/figures/words/glide';
import { wrapWider } from '../../shared/figures/words/wrap';
import { WIDE } from '../../shared/metrics';
import { screen } from '../../surface';
import { frame } from '../../traces';
import { fontOf, type Head, limit, offCards, offSigns, othersAtRight, overlap, page, type Rect, round } from './page';
import { placeTalk, type Talker } from './two-talk';

const MOST_LINES = 2;

class Speech extends Bubble {
  text = '';
  /** Where it is in this frame, with its tail. */
  rect: Rect | null = null;
  /** It found no room over the speaker's head, or would hide what he looks at, and stays beside it while it is up: heads nod. */
  beside = false;
  /** Beside it: on its left. */
  left = false;
  /** It is said to somebody in the picture, who may leave before the last word. */
  toPartner = false;
  readonly way = new Glide();
}
/** What the robot says, and what a passenger says on a ride. */
export const WBUB = new Speech();
export const PBUB = new Speech();

/** So much of a narrow strip a line takes: beside it there is to be room for a face. */
const BESIDE_FACE = 0.75;

/** Paints the bubble when its text or its looks have changed. Over a train a line may be as long as a `share` of the strip. */
function prepare(b: Speech, text: string, ctx: PageCtx, share = 0): void {
  const { k, dpr, u, lang, edge } = page;
  const fs = limit(round(4.8 * k), round(13 * dpr), round(18 * dpr));
  const margin = round(0.45 * fs);
  const usual = Math.max(190 * dpr, 20 * fs);
  const widest = share ? Math.min(edge - 8 * u, Math.max(usual, share * edge)) : Math.min(usual, BESIDE_FACE * edge);
  const room = round(widest) - 2 * margin;
  if (!b.changed(text, fs, lang, room)) return;
  const line = round(1.22 * fs);
  const font = fontOf('500', fs);
  ctx.font = font;
  const lines = wrapWider(ctx, text, room, edge - 8 * u - 2 * margin, MOST_LINES);
  const w = Math.ceil(Math.max(0, ...lines.map((l) => ctx.measureText(l).width))) + 2 * margin;
  const h = lines.length * line + 2 * margin - round(0.2 * fs);
  b.paint({ lines, font, w, h, edge: u, line, top: margin - round(0.08 * fs) }, 1);
}

/** It grows out of the lower edge and narrows towards the speaker. A bubble beside the head has none. */
function tail(ctx: PageCtx, b: Speech, [x, y]: Rect, hx: number, hy: number, length: number): void {
  const { u } = page;
  if (y + b.h >= hy && (hx < x || hx > x + b.w)) return;
  const at = limit(hx, x + 4 * u, x + b.w - 5 * u);
  const step = (r: number, from: number, long: number, colour: string) => {
    ctx.fillStyle = colour;
    ctx.fillRect(from, y + b.h + r * u, long, u);
  };
  const rows = round(length / u);
  for (let r = -1; r < rows; r++) {
    const half = round((0.6 * (length - Math.max(0, r) * u)) / u) * u;
    if (r >= 0) step(r, at - half - u, 2 * half + 3 * u, INK);
    if (r === rows - 1) break;
    step(r, at - half, 2 * half + u, paper());
  }
}

const place: Rect = [0, 0, 0, 0];

function above(b: Speech, hx: number, hy: number, length: number): Rect {
  const { u, edge } = page;
  place[0] = Math.trunc(limit(hx - b.w / 2, 3 * u, edge - b.w - 3 * u));
  place[1] = hy - b.h - length - 2 * u;
  place[2] = b.w;
  place[3] = b.h + length;
  offSigns(place, hx, b.way.now(b.text, [hx, hy], page.k));
  return place;
}

/** So many columns he may be farther right while he walks: the camera follows him softly. */
const SWAYS = 22;

/**
 * `first`: it hasn't stood beside the head yet. It keeps to the side that it takes for as long as there is room: on its way to the other one it
 * would cross his face.
 */
function beside(b: Speech, hx: number, hy: number, length: number, first: boolean): Rect {
  const { k, u, edge, top, sight, signs } = page;
  const [left, right] = [hx - 13 * k - length - b.w, hx + 13 * k + length];
  const roomAt = { left: left > 4 * u, right: right + b.w < edge - 4 * u - (first ? SWAYS * k : 0) };
  if (first) b.left = othersAtRight(left, right, b.w);
  if (b.left ? roomAt.right && !roomAt.left : roomAt.left && !roomAt.right) b.left = !b.left;
  const x = b.left ? left : right;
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
  const below = sign ? sign[1] + sign[3] + 2 * u : 0;
  // From a roof it is far down there: they stay at his head.
  if (sign) place[1] = at(below - brim > 2 * b.h ? brim - b.h : below);
  return place;
}

/** Over a train there is room for one line, but for a long one: a second one would lie on its roofs. */
const LONG_LINE = 0.64;

/** A menu beside the train leaves no room for it. */
const menuOpen = () => page.cards.some(([x, , w]) => x > page.corner && w > page.edge / 4);

/** A train as it lies on the page: where it leads to, and the row of its roofs. */
export interface TrainBelow {
  toTheLeft: boolean;
  roof: number;
}

/**
 * Where words stand over the carriages: from the speaker backwards, because ahead of the train lies what one looks at, and behind those of
 * another. They keep clear of the left corner as long as they still point at him; where they have to hang as low as his head, they stand
 * beside it.
 */
export function overTrain(
  { w, h }: { w: number; h: number },
  [hx, hy]: Head,
  { toTheLeft, roof }: TrainBelow,
  other: Rect | null = null,
): Rect {
  const { k, u, edge, top, besideGlance, corner } = page;
  const length = round(5 * u);
  const inside = (x: number) => limit(round(x), 3 * u, edge - w - 3 * u);
  let x = Math.min(Math.max(toTheLeft ? hx - 6 * k : hx + 6 * k - w, corner + 3 * u), hx - 6 * u);
  if (other) x = toTheLeft ? Math.max(x, other[0] + other[2] + 2 * u) : Math.min(x, other[0] - w - 2 * u);
  x = inside(x);
  const y = Math.max((x > corner ? besideGlance : top) + 2 * u, roof - h - length);
  if (y + h > hy - length) {
    const beside = inside(toTheLeft ? hx + 9 * k : hx - 9 * k - w);
    // The first row is free only right of the corner.
    if (beside > corner || y >= top + 2 * u) x = beside;
  }
  const rect: Rect = [x, y, w, h];
  if (other && overlap(rect, other)) rect[1] = other[1] + other[3] + 2 * u;
  return rect;
}

/** Columns over which words that had to move away still point at their speaker. */
const REACH = 16;
const stillPoints = ([x, y, w]: Rect, [hx, hy]: Head): boolean =>
  y < hy && hx > x - REACH * page.k && hx < x + w + REACH * page.k;

/** They stay in the picture, also while the camera moves on faster than they glide. */
function glide(b: Speech, rect: Rect, text: string, head: Head): void {
  const { edge, k, u } = page;
  b.way.towards(rect, text, head, k);
  rect[0] = limit(rect[0], 3 * u, edge - b.w - 3 * u);
}

/** Draws a bubble over the carriages of the train in which the speaker is. */
export function bubbleOverTrain(
  b: Speech,
  text: string,
  speaker: Head,
  train: TrainBelow,
  other: Rect | null = null,
): void {
  const ctx = screen;
  if (!ctx) return;
  prepare(b, text, ctx, menuOpen() ? 0 : LONG_LINE);
  const rect = overTrain(b, speaker, train, other);
  const moved = offCards(rect, ...speaker);
  glide(b, rect, text, speaker);
  b.show(ctx, rect[0], rect[1]);
  if (!moved || stillPoints(rect, speaker)) tail(ctx, b, rect, ...speaker, round(5 * page.u));
  b.rect = rect;
}

/** Rows by which a head rises while its owner steps back into the depth. */
const STEP_BACK = 9;

/** Over the head of somebody who speaks to nobody in the picture, or beside it. */
function placeAlone(b: Speech, hx: number, hy: number, length: number, begins: boolean): Rect {
  const { k, u, top, sight } = page;
  const rect = above(b, hx, hy, length);
  const first = !b.beside;
  // Then they touch his cap, and stay where they are read.
  const room = 2 * u + top - (begins ? 0 : STEP_BACK * k);
  b.beside ||= rect[1] < room || (!!sight && overlap(rect, sight));
  rect[1] = Math.max(rect[1], 2 * u + top);
  return b.beside ? beside(b, hx, hy, length, first) : rect;
}

/** Draws a bubble that points at a head. `partner`: whoever the speaker talks to; `other`: the bubble over that one. */
export function bubbleAt(
  b: Speech,
  text: string,
  speaker: Talker,
  partner: Talker | null = null,
  other: Rect | null = null,
): void {
  const ctx = screen;
  if (!ctx) return;
  // In the open cars a second line would lie on the faces of those who sit beside the speaker.
  prepare(b, text, ctx, frame.scene === 'car' ? LONG_LINE : 0);
  const begins = b.text !== text;
  if (begins) Object.assign(b, { text, beside: false, toPartner: false });
  b.toPartner ||= !!partner;
  const { head } = speaker;
  const length = round(5 * page.u);
  let rect: Rect;
  let pointing = true;
  if (b.toPartner) {
    // Until he has come they find their place anew, and then they stay.
    const now = partner && stillComes() ? null : b.way.now(text, head, page.k);
    rect = placeTalk(b, length, speaker, partner, other, now);
    pointing = stillPoints(rect, head);
  } else {
    rect = placeAlone(b, ...head, length, begins);
    if (offCards(rect, ...head)) pointing = stillPoints(rect, head);
  }
  glide(b, rect, text, head);
  b.show(ctx, rect[0], rect[1]);
  if (pointing) tail(ctx, b, rect, ...head, length);
  b.rect = [...rect];
}
