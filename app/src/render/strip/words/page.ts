// The measures by which all words in the strip are set: the camera's scale, and how much of the strip the interface leaves free.
import { round } from '../../../art/kit';
import { TRAIN_H } from '../../../art/trains/records';
import type { View } from '../../../core/records/view';
import { FONT_SANS, type FontKey, langKey } from '../../page/fonts';
import { type Box, shared } from '../../page/shared';
import { HITS, hitCount, WIDE } from '../../shared/metrics';
import { eachNameBoard, wLay } from '../../shared/station/layout';
import { sightBox } from '../../town/wide/town';
import { CAM, frame, TRW, V8 } from '../../traces';
import type { XY } from '../../types';

export { round } from '../../../art/kit';

/** A box on the strip in device pixels. */
export type Rect = [x: number, y: number, w: number, h: number];
/** The top of somebody's head there. */
export type Head = readonly [x: number, y: number];

export const limit = (v: number, least: number, most: number) => Math.max(least, Math.min(most, v));

/** Refilled once a frame, before any words are set. */
export const page = {
  /** Device pixels for a world pixel and for a page pixel; the unit of outlines. */
  k: 2,
  dpr: 1,
  u: 1,
  /** First free row; the first one beside the glance, which stands in the left corner; and the column from which buttons stand. */
  top: 0,
  besideGlance: 0,
  /** Where glance and radio end. */
  corner: 0,
  edge: 0,
  /** Where the rows end for two who talk: below stand the buttons that lead through his carriages. */
  bottom: 0,
  lang: 'x' as FontKey,
  /** The landmark that he looks at and talks of. */
  sight: null as Rect | null,
  /** The boards with the station's name, while he is there. */
  signs: [] as Rect[],
  /** Cards of the interface. */
  cards: [] as readonly Rect[],
};

/** Buttons are left alone unless they take more than half of a narrow strip. */
function wideRightEdge(): number {
  const r = round(shared.wideRight * WIDE.dpr);
  const left = WIDE.bw - r;
  return r > 0 && left > 0.45 * WIDE.bw ? left : WIDE.bw;
}

const box: Rect = [0, 0, 0, 0];
function sightOnPage(view: View): Rect | null {
  const sight = sightBox(view);
  if (!sight) return null;
  const [x, y, w, h] = sight;
  box[0] = x * CAM.k - CAM.ox;
  box[1] = y * CAM.k - CAM.oy;
  box[2] = w * CAM.k;
  box[3] = h * CAM.k;
  return box;
}

/** Columns of the locomotive with its cab and number. */
const FACE = 30;

/** The name board at the end of a town's platform. */
const TOWN_BOARD = { w: 42, h: 24 };

function noteSign(x: number, y: number, w: number, h: number): void {
  page.signs.push([x * CAM.k - CAM.ox, y * CAM.k - CAM.oy, w * CAM.k, h * CAM.k]);
}

/** Before words that hang over a head. His parked train is known by its locomotive's face. */
export function noteSigns(): void {
  page.signs.length = 0;
  if (frame.scene === 'town' && V8.town)
    noteSign(V8.town.x0 - TOWN_BOARD.w, V8.town.base - 44, TOWN_BOARD.w, TOWN_BOARD.h);
  if (frame.scene !== 'station' && frame.scene !== 'night') return;
  eachNameBoard(noteSign);
  if (TRW.kind === 'own') noteSign(TRW.x + TRW.len - FACE, wLay().rail - TRAIN_H, FACE, TRAIN_H);
}

let told: readonly Box[] = [];
/** Asked anew only when the interface tells of others. */
function cardsOnPage(): void {
  if (told === shared.wideCards) return;
  told = shared.wideCards;
  page.cards = told.map((card) => card.map((v) => round(v * WIDE.dpr)) as Rect);
}

/** Page pixels that the glance takes at most, without the status beside it. */
const GLANCE = 130;

/** Page pixels that the buttons in his carriages take at the lower edge. */
const CAR_BUTTONS = 34;

export function measurePage(view: View): void {
  cardsOnPage();
  page.k = CAM.k;
  page.sight = sightOnPage(view);
  page.dpr = WIDE.dpr;
  page.u = Math.max(1, round(WIDE.dpr));
  page.top = round(shared.wideTop * WIDE.dpr);
  page.besideGlance = round(shared.wideMessage * WIDE.dpr);
  page.corner = round(Math.max(GLANCE, shared.wideCorner) * WIDE.dpr);
  page.edge = wideRightEdge();
  page.bottom = WIDE.bh - (frame.scene === 'car' ? round(CAR_BUTTONS * WIDE.dpr) : 0);
  page.lang = langKey();
}

export const fontOf = (style: string, size: number) => `${style} ${size}px ${FONT_SANS[page.lang]}`;

export const overlap = (a: Rect, b: Rect) =>
  a[0] < b[0] + b[2] && b[0] < a[0] + a[2] && a[1] < b[1] + b[3] && b[1] < a[1] + a[3];

const PEOPLE: ReadonlySet<string> = new Set(['robot', 'passenger', 'resident', 'yokai']);

/** Of two places beside a head the left one is better: under the right one stands somebody whose words they would seem to be. */
export function othersAtRight(left: number, right: number, w: number): boolean {
  const under = (from: number) => {
    for (let i = 0; i < hitCount; i++) {
      const at = (HITS[i].x + HITS[i].w / 2) * page.k - CAM.ox;
      if (PEOPLE.has(HITS[i].kind) && at > from && at < from + w) return true;
    }
    return false;
  };
  return under(right) && !under(left);
}

/** Rows of the picture by which the camera rises and sinks while he walks. */
const SINKS = 4;
/** Rising away from the speaker counts for so much more than moving aside. */
const RISES = 2;

/**
 * Moves words over a head off the station's name, if they can without leaving the head. Those that are up stay on the side of it on which they
 * are `now`.
 */
export function offSigns(words: Rect, hx: number, now: XY | null = null): void {
  const { signs, k, u, edge, top } = page;
  const hidden = signs.find((one) => overlap(words, one));
  if (!hidden) return;
  const [x0, y0, w, h] = words;
  const [fromX, fromY] = now ?? [x0, y0];
  const gap = 2 * u;
  // His head is broad: the tail may come down on its side.
  const least = Math.max(gap, hx - w - 5 * k);
  const most = Math.min(edge - w - gap, hx + 5 * k);
  const highest = top + gap - (now ? SINKS * k : 0);
  let shortest = Number.POSITIVE_INFINITY;
  for (const [x, y] of [
    [hidden[0] - w - gap, y0],
    [hidden[0] + hidden[2] + gap, y0],
    [x0, hidden[1] - h - gap],
  ]) {
    const way = Math.abs(x - fromX) + RISES * Math.abs(y - fromY);
    if (way >= shortest || x < least || x > most || y < highest) continue;
    const there: Rect = [round(x), round(y), w, h];
    if (signs.some((one) => overlap(there, one))) continue;
    shortest = way;
    [words[0], words[1]] = there;
  }
}

const HIDES_FACE = 1e5;
/** Rows of cap or hair over a face. */
const HAIR = 3;

/**
 * Moves words off the cards of the interface, by the shortest way on which they stay in the picture, if they can without hiding the speaker's
 * face. True when they have moved.
 */
export function offCards(words: Rect, hx: number, hy: number): boolean {
  const { cards, u, k, edge, top } = page;
  const card = cards.find((one) => overlap(words, one));
  if (!card) return false;
  const [x0, y0, w, h] = words;
  const gap = 2 * u;
  const face: Rect = [hx - 8 * k, hy + HAIR * k, 16 * k, (14 - HAIR) * k];
  const beside = ([x, , wide]: Rect) => [x - w - gap, x + wide + gap];
  let shortest = Number.POSITIVE_INFINITY;
  for (const x of [x0, ...beside(card), ...beside(face)]) {
    for (const y of [y0, card[1] - h - gap, card[1] + card[3] + gap, top + gap]) {
      if (x < gap || x + w > edge - gap || y < top || y + h > WIDE.bh - gap) continue;
      const there: Rect = [round(x), round(y), w, h];
      if (cards.some((one) => overlap(there, one))) continue;
      const way = Math.abs(x - x0) + Math.abs(y - y0) + (overlap(there, face) ? HIDES_FACE : 0);
      if (way >= shortest) continue;
      shortest = way;
      [words[0], words[1]] = there;
    }
  }
  return shortest < Number.POSITIVE_INFINITY;
}
