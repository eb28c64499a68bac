// Where the strip shows what the robot thinks: over his head, or beside it. It keeps clear of what he says meanwhile.
import type { ThoughtView } from '../../../core/records/view';
import { nowMs } from '../../frame-steps';
import { Cloud } from '../../shared/figures/words/cloud';
import { Glide } from '../../shared/figures/words/glide';
import { WIDE, WM } from '../../shared/metrics';
import { screen } from '../../surface';
import type { XY } from '../../types';
import { limit, offCards, offSigns, othersAtRight, overlap, page, type Rect, round } from './page';

class StripCloud extends Cloud {
  rect: Rect | null = null;
  beside = false;
  /** It hangs over his head, and gives way only when he rises by more than his nods and steps. */
  over = false;
  /** Beside his head: on its left. */
  left = false;
  /** On either side it would hide the landmark that he looks at, and stands below it. */
  under = false;
  readonly way = new Glide();
}
export const THB = new StripCloud();

const place: Rect = [0, 0, 0, 0];

/** Rows by which his head may come nearer to it. */
const RISE = 12;

/** Its bumps reach beyond its box. */
const bumps = () => 3 * page.u + round(0.2 * THB.h);
const lowest = () => WIDE.bh - THB.h - bumps();

function hidesSight(x: number): boolean {
  place[0] = x;
  return !!page.sight && overlap(place, page.sight);
}

const hides = (x: number) => hidesSight(x) || page.signs.some((sign) => overlap(place, sign));

/**
 * Where there is no room over his head, beside it, on the side where the station's name and what he looks at stay in view. There it stays: his
 * head nods, and the cloud would leap to and fro.
 */
export function overHead(hx: number, hy: number, now: XY | null = null): Rect {
  const { k, u, edge, top, sight } = page;
  const { w, h, fs } = THB;
  const first = top + 3 * u;
  place[2] = w;
  place[3] = h;
  place[0] = round(hx + 6 * k);
  place[1] = hy - h - round(14 * k + 0.4 * fs);
  const highest = first - (THB.over ? RISE * k : 0);
  const goesBeside = !THB.beside && (place[1] < highest || (!!sight && overlap(place, sight)));
  THB.beside ||= goesBeside;
  THB.over = !THB.beside;
  if (!THB.beside) {
    offSigns(place, hx, now);
    return place;
  }
  // Over a town there is sky, and at the height of his head its houses.
  const beside = WM.sc === 'town' ? first : hy - round(0.6 * h);
  place[1] = Math.trunc(limit(beside, first, lowest()));
  const [left, right] = [round(hx - 18 * k - w), round(hx + 18 * k)];
  const fits = right + w < edge - 3 * u;
  if (goesBeside) THB.left = left > 3 * u && !hides(left) && (hides(right) || othersAtRight(left, right, w));
  if (!(THB.left ? left > 3 * u : fits)) THB.left = !fits;
  const x = THB.left ? left : right;
  if (goesBeside) THB.under = hidesSight(x);
  if (THB.under && sight) place[1] = Math.trunc(limit(sight[1] + sight[3] + round(0.3 * h), first, lowest()));
  place[0] = x;
  return place;
}

/** To the right of what he says, to its left, or above or below it; where his words stand beside him, on his other side. */
export function besideSpeech(hx: number, [ax, ay, aw, ah]: Rect): Rect {
  const { k, u, edge, top } = page;
  const { w, h, fs } = THB;
  const gap = round(0.9 * fs);
  const first = top + 3 * u;
  const right = Math.max(ax + aw + gap, ax + aw < hx ? round(hx + 18 * k) : 0);
  const left = Math.min(ax - gap, ax > hx ? round(hx - 18 * k) : ax) - w;
  place[1] = Math.max(first, ay + ah - h - round(0.6 * fs));
  if (right + w < edge - 3 * u) place[0] = right;
  else if (left > 3 * u) place[0] = left;
  else {
    place[0] = Math.trunc(limit(hx - w / 2, 3 * u, edge - w - 3 * u));
    place[1] = ay - h - gap >= first ? ay - h - gap : ay + ah + gap;
  }
  return place;
}

const face: Rect = [0, 0, 0, 0];
function faceAt(hx: number, hy: number): Rect {
  const { k } = page;
  face[0] = hx - 7 * k;
  face[1] = hy;
  face[2] = 14 * k;
  face[3] = 14 * k;
  return face;
}

/** Half of his head with a broad cap. */
const BROW = 7;

const ball: Rect = [0, 0, 0, 0];

function trail(hx: number, hy: number, speech: Rect | null): void {
  const { k, u } = page;
  const { fs } = THB;
  const [x, y, w, h] = place;
  const below = y + h + round(0.2 * fs);
  let from = [hx + round(3 * k), hy - round(2 * k)];
  let to = [limit(hx, x + h / 2, x + w - h / 2), below];
  // Beside his head they lead across from it.
  if (below > from[1] - 4 * u) {
    const side = x > hx ? 1 : -1;
    from = [hx + side * round(BROW * k), hy + round(2 * k)];
    to = [side > 0 ? x : x + w, limit(from[1], y + h / 3, y + (2 * h) / 3)];
  }
  THB.trail(screen!, from, to, (cx, cy, r) => {
    ball[0] = cx - r;
    ball[1] = cy - r;
    ball[2] = ball[3] = 2 * r;
    return !!speech && overlap(ball, speech);
  });
}

/** Draws his thought; `speech` is the bubble that it may not cover. */
export function thoughtAt(thought: ThoughtView, hx: number, hy: number, speech: Rect | null): void {
  const ctx = screen;
  if (!ctx) return;
  const { k, dpr, u, edge, top, lang } = page;
  const fs = limit(round(4.4 * k), round(13 * dpr), round(17 * dpr));
  const [text, icon] = [String(thought.text ?? ''), String(thought.icon ?? '')];
  if (THB.prepare(ctx, text, icon, fs, u, lang, edge - 5 * fs)) THB.beside = THB.over = false;
  const { w, h } = THB;
  if (speech) besideSpeech(hx, speech);
  else overHead(hx, hy, THB.way.now(text + icon, [hx, hy], k));
  place[0] = Math.trunc(limit(place[0], bumps(), edge - w - bumps()));
  place[1] = Math.trunc(limit(place[1], top + 3 * u, lowest()));
  place[1] += round(Math.sin(nowMs() / 900) * u);
  place[2] = w;
  place[3] = h;
  offCards(place, hx, hy);
  // On a strip too small for both, what he says goes first; and his face is never covered.
  if (speech && (overlap(place, speech) || overlap(place, faceAt(hx, hy)))) return;
  THB.way.towards(place, text + icon, [hx, hy], k);
  trail(hx, hy, speech);
  THB.show(ctx, place[0], place[1]);
  THB.rect = [...place];
}
