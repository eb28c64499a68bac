// What the robot thinks, in a cloud over his head: a small picture, a few words, or both. It keeps clear of what he says meanwhile.
import type { PageCtx } from '../../../art/canvas';
import { mix } from '../../../art/kit';
import type { ThoughtView } from '../../../core/records/view';
import { nowMs } from '../../frame-steps';
import { cloudPaper, Painted } from '../../shared/figures/words/bubble';
import { wrapWider } from '../../shared/figures/words/wrap';
import { WIDE, WM } from '../../shared/metrics';
import { screen } from '../../surface';
import { iconOf, thoughtIcon } from './icons';
import { fontOf, limit, offCards, offSigns, overlap, page, type Rect, round } from './page';

const EDGE = '#5a6488';
const INK = '#3a4060';
const SHADOW = 'rgba(20,12,40,0.28)';

export const THB = {
  text: '',
  icon: '',
  fs: 0,
  lang: '',
  paper: '',
  w: 0,
  h: 0,
  picture: new Painted(),
  /** Room in the picture around the cloud's box, for its bumps. */
  around: 0,
  rect: null as Rect | null,
  beside: false,
};

/** The cloud's outline as one path: round ends with bumps above and below, all grown by `grow`. */
function cloudPath(x: PageCtx, bx: number, by: number, bw: number, bh: number, grow: number): void {
  const r = bh / 2;
  const n = Math.max(2, round((bw - bh) / (0.55 * bh)));
  const circle = (cx: number, cy: number, radius: number) => {
    x.moveTo(cx + radius, cy);
    x.arc(cx, cy, radius, 0, 2 * Math.PI);
  };
  x.beginPath();
  circle(bx + r, by + r, r + grow);
  circle(bx + bw - r, by + r, r + grow);
  x.rect(bx + r, by - grow, bw - bh, bh + 2 * grow);
  for (let i = 0; i <= n; i++) {
    const cx = bx + r + ((bw - bh) * i) / n;
    const bump = (i % 2 ? 0.34 : 0.3) * bh;
    circle(cx, by + 1, bump + grow);
    circle(cx + 0.2 * bh, by + bh - 1, 0.9 * bump + grow);
  }
}

function fillCloud(x: PageCtx, at: number, shift: number, grow: number, colour: string): void {
  x.fillStyle = colour;
  cloudPath(x, at, at + shift, THB.w, THB.h, grow);
  x.fill();
}

/** Icons without a picture of their own may be emoji. */
const isGlyph = (icon: string) => !iconOf(icon) && [...icon].some((c) => c.charCodeAt(0) > 127);

interface Content {
  lines: string[];
  line: number;
  size: number;
  gap: number;
  across: number;
  down: number;
  inner: number;
  width: number;
}

function measure(x: PageCtx, text: string, icon: string, fs: number): Content {
  const shown = !!icon && (!!iconOf(icon) || isGlyph(icon));
  const lines = text ? wrapWider(x, text, round(13 * fs), page.edge - 5 * fs, 2) : [];
  const width = Math.ceil(Math.max(0, ...lines.map((l) => x.measureText(l).width)));
  const line = round(1.2 * fs);
  const size = shown ? round(1.15 * fs) : 0;
  const gap = shown && lines.length ? round(0.4 * fs) : 0;
  const [across, down] = [round(0.9 * fs), round(0.5 * fs)];
  return { lines, line, size, gap, across, down, inner: Math.max(size, lines.length * line), width };
}

function paintContent(x: PageCtx, icon: string, c: Content, fs: number, font: string): void {
  const at = THB.around;
  const middle = at + THB.h / 2;
  const left = round(at + (THB.w - c.size - c.gap - c.width) / 2);
  x.fillStyle = INK;
  x.font = font;
  if (c.size && !thoughtIcon(x, icon, left, round(middle - c.size / 2), c.size)) {
    x.font = fontOf('500', c.size);
    x.textBaseline = 'middle';
    // Signs from an emoji font are wider than they are high.
    x.fillText(icon, round(left + (c.size - x.measureText(icon).width) / 2), round(middle));
    x.font = font;
  }
  x.fillStyle = INK;
  x.textBaseline = 'top';
  const top = round(middle - (c.lines.length * c.line) / 2 + (c.line - fs) / 2 - 0.06 * fs);
  c.lines.forEach((l, i) => {
    x.fillText(l, left + c.size + c.gap, top + i * c.line);
  });
}

function prepare(text: string, icon: string, ctx: PageCtx): void {
  const { k, dpr, u, lang } = page;
  const fs = limit(round(4.4 * k), round(13 * dpr), round(17 * dpr));
  const paper = cloudPaper();
  const same = THB.text === text && THB.icon === icon && THB.fs === fs && THB.lang === lang && THB.paper === paper;
  if (same) return;
  Object.assign(THB, { text, icon, fs, lang, paper, beside: false });
  const font = fontOf(lang === 'x' ? 'italic 500' : '500', fs);
  ctx.font = font;
  const c = measure(ctx, text, icon, fs);
  THB.w = Math.max(round(2.6 * fs), 2 * c.across + c.size + c.gap + c.width);
  THB.h = c.inner + 2 * c.down;
  THB.around = Math.ceil(0.36 * THB.h) + 4 * u;
  const x = THB.picture.fresh(THB.w + 2 * THB.around, THB.h + 2 * THB.around);
  const at = THB.around;
  fillCloud(x, at, 2 * u, u, SHADOW);
  fillCloud(x, at, 0, u + 0.5, EDGE);
  fillCloud(x, at, 0, 0, paper);
  x.fillStyle = mix(paper, EDGE, 0.14);
  x.fillRect(round(at + 0.4 * THB.h), at + THB.h - 2 * u, round(THB.w - 0.8 * THB.h), u);
  paintContent(x, icon, c, fs, font);
}

const place: Rect = [0, 0, 0, 0];

/** Where there is no room over his head, beside it. There it stays: his head nods, and the cloud would leap to and fro. */
export function overHead(hx: number, hy: number): Rect {
  const { k, u, edge, top, sight } = page;
  const { w, h, fs } = THB;
  const first = top + 3 * u;
  place[2] = w;
  place[3] = h;
  place[0] = round(hx + 6 * k);
  place[1] = hy - h - round(14 * k + 0.4 * fs);
  THB.beside ||= place[1] < first || (!!sight && overlap(place, sight));
  if (!THB.beside) {
    offSigns(place, hx);
    return place;
  }
  const under = sight ? sight[1] + sight[3] + round(0.3 * h) : 0;
  // Over a town there is sky, and at the height of his head its houses.
  const beside = WM.sc === 'town' ? first : hy - round(0.6 * h);
  place[1] = Math.trunc(limit(Math.max(beside, under), first, WIDE.bh - h - 2 * u));
  place[0] = hx + 18 * k + w < edge - 3 * u ? round(hx + 18 * k) : round(hx - 18 * k - w);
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

const ball: Rect = [0, 0, 0, 0];

function trail(ctx: PageCtx, hx: number, hy: number, speech: Rect | null): void {
  const { k, u } = page;
  const { fs } = THB;
  const [x, y, w, h] = place;
  const [x0, y0] = [hx + round(3 * k), hy - round(2 * k)];
  const x1 = limit(hx, x + h / 2, x + w - h / 2);
  const below = y + h + round(0.2 * fs);
  const y1 = below > y0 - 4 * u ? y + h / 2 : below;
  for (const [colour, grow] of [
    [EDGE, u],
    [THB.paper, 0],
  ] as const) {
    ctx.fillStyle = colour;
    for (let i = 0; i < 3; i++) {
      const part = [0.25, 0.55, 0.82][i];
      const r = Math.max(2 * u, round([0.13, 0.19, 0.26][i] * fs)) + grow;
      const [cx, cy] = [round(x0 + (x1 - x0) * part), round(y0 + (y1 - y0) * part)];
      ball[0] = cx - r;
      ball[1] = cy - r;
      ball[2] = ball[3] = 2 * r;
      if (speech && overlap(ball, speech)) continue;
      ctx.beginPath();
      ctx.arc(cx, cy, r, 0, 2 * Math.PI);
      ctx.fill();
    }
  }
}

/** Draws his thought; `speech` is the bubble that it may not cover. */
export function thoughtAt(thought: ThoughtView, hx: number, hy: number, speech: Rect | null): void {
  const ctx = screen;
  if (!ctx) return;
  prepare(String(thought.text ?? ''), String(thought.icon ?? ''), ctx);
  const { u, edge, top } = page;
  const { w, h, around } = THB;
  if (speech) besideSpeech(hx, speech);
  else overHead(hx, hy);
  const margin = 3 * u + round(0.2 * h);
  place[0] = Math.trunc(limit(place[0], margin, edge - w - margin));
  place[1] = Math.trunc(limit(place[1], top + 3 * u, WIDE.bh - h - 2 * u));
  place[1] += round(Math.sin(nowMs() / 900) * u);
  place[2] = w;
  place[3] = h;
  offCards(place, hx, hy);
  // On a strip too small for both, what he says goes first; and his face is never covered.
  if (speech && (overlap(place, speech) || overlap(place, faceAt(hx, hy)))) return;
  trail(ctx, hx, hy, speech);
  THB.picture.show(ctx, place[0] - around, place[1] - around);
  THB.rect = [...place];
}
