// The river that a bridge crosses, in the strip: a piece of it beyond the railing, and under the line the water that comes toward the
// viewer between two banks. Banks and water body are kept; ripples, foam and reeds move.
import { clamp, css, hash, mix, mix3, round, shelves, smooth, type Triple } from '../../../art/kit';
import { pal } from '../../../art/land';
import { drift } from '../../../art/land/brush';
import { ell, line, P, R } from '../../../art/pixels';
import { recent } from '../../../art/recent';
import { type Ctx, Surface } from '../../../art/surface';
import { env } from '../../light/env';
import { H } from '../../surface';
import { qcol } from '../../weather/tiles';
import type { Span } from '../structures';

const { floor, max, min } = Math;

/** The waterline under the bridge. */
export const waterRow = (rw: number): number => rw + 3 + max(2, round(0.32 * (H - rw - 2)));

const bankWidth = ([ea, eb]: Span): number => min(34, round(0.2 * (eb - ea)));

const kept = recent<Surface>(3);

const BACK_H = 14;

/** Upstream: water, both banks and their reeds, its last row just above the rails'. */
const upstream = (w: number, winter: boolean): Surface =>
  kept.get(`back|${w}|${winter}`, () => {
    const picture = new Surface(w, BACK_H);
    const x = picture.getContext();
    for (let X = 6; X < w - 6; X++) {
      const h = min(6, 2 + floor(min(X - 6, w - 7 - X) / 4));
      R(x, X, BACK_H - h, 1, h, winter ? '#6a8aa8' : '#4a7a98');
    }
    for (const X of [2, w - 8]) R(x, X, BACK_H - 6, 6, 6, '#7a6a52');
    for (let i = 0; i < 8; i++) {
      const X = i < 4 ? 3 + 2 * i : w - 12 + 2 * (i - 4);
      const top = BACK_H - 6 - ((5 * i) % 4);
      line(x, X, BACK_H - 1, X + (i % 3) - 1, top, winter ? '#a8a490' : '#7a8a4a');
    }
    return picture;
  });

export function riverBack(ctx: Ctx, [ea, eb]: Span, rw: number, t: number, season: string): void {
  const winter = season === 'winter';
  ctx.drawImage(upstream(eb - ea, winter), ea, rw - BACK_H);
  const glint = mix(winter ? '#6a8aa8' : '#4a7a98', '#ffffff', 0.3);
  for (let X = 15 - (floor(6 * t) % 9); X < eb - ea - 6; X += 9) {
    const h = min(6, 2 + floor(min(X - 6, eb - ea - 7 - X) / 4));
    R(ctx, ea + X, rw - h, 1, h, glint);
  }
}

/** The water's colours at its line and at the picture's bottom. */
function depths(): [Triple, Triple] {
  const ends = [mix3(env.hor, '#4a7a98', 0.55), mix3(env.top, '#1a3a5a', 0.55)] as const;
  if (env.dark <= 0.05) return [ends[0], ends[1]];
  const k = 0.75 * env.dark;
  return [mix3(ends[0], [10, 14, 30], k), mix3(ends[1], [6, 8, 20], k)];
}

/** The far bank's tones: woods in the air of the valley, in autumn with a few red crowns. */
function woodsBeyond(season: string): [string, string, string] {
  const { g, gD, snow } = pal(season);
  if (snow) return ['#aebccb', '#c9d4df', '#8798a4'];
  const body = mix(gD, '#4a6a6a', 0.4);
  return [body, mix(body, g, 0.4), season === 'autumn' ? '#a4643e' : mix(body, '#2a4a44', 0.3)];
}

function paintBody(x: Ctx, w: number, h: number, wl: number, bw: number, season: string): void {
  const { g, gD, snow } = pal(season);
  const [soil, dark, grass] = snow ? ['#dfe7ef', '#c4d0dc', '#ffffff'] : ['#8a7a5a', '#6e6248', g];
  const [far, farLight, crown] = woodsBeyond(season);
  const [surface, deep] = depths();
  const water = Array.from({ length: h }, (_, Y) => css(mix3(surface, deep, clamp((Y - wl) / max(1, h - wl), 0, 1))));
  for (let X = 0; X < w; X++) {
    const edge = min(X, w - 1 - X);
    const bank = min(wl, 2 + round(wl * smooth(edge / bw)));
    for (let Y = 2; Y < wl; Y++) {
      const grove = drift(X, 3 * Y, 1.9);
      P(x, X, Y, Y === wl - 1 ? gD : grove > 0.66 ? crown : grove > 0.42 ? far : farLight);
    }
    // The near banks draw apart toward the viewer, in a bend of shingle, down to the picture's edge.
    for (let Y = bank; Y < h; Y++) {
      const down = (Y - wl) / max(1, h - wl);
      const shore = bw * (0.95 - 0.55 * down) + 2.2 * Math.sin(0.5 * Y + (X < w / 2 ? 0 : 2));
      if (Y >= wl && edge > shore) P(x, X, Y, edge < shore + 1.5 ? mix(water[Y], '#ffffff', 0.35) : water[Y]);
      else {
        const turf = Y - bank < 2 + 2 * hash(0.7 * X);
        P(
          x,
          X,
          Y,
          turf ? grass : edge > shore - 3 ? dark : drift(X, 3 * Y, 4.3) > 0.5 ? soil : mix(soil, gD, snow ? 0.2 : 0.45),
        );
      }
    }
  }
  ell(x, 6, 6, 4, 2, '#7a7268');
  ell(x, w - 7, 7, 5, 2, '#7a7268');
}

function body(w: number, rw: number, season: string, bw: number): Surface {
  const h = H - rw;
  const light = `${Math.round(8 * env.dark)}|${qcol(env.hor)}|${qcol(env.top)}`;
  return kept.get(`${season}|${w}|${rw}|${H}|${light}`, () => {
    const picture = new Surface(w, h);
    paintBody(picture.getContext(), w, h, waterRow(rw) - rw, bw, season);
    return picture;
  });
}

function ripples(ctx: Ctx, [ea, eb]: Span, wl: number, bw: number, t: number): void {
  const colour = mix(env.hor, '#ffffff', 0.6 - 0.3 * env.dark);
  for (let i = 0, n = round((eb - ea) / 6); i < n; i++) {
    const phase = ((7 * t * (0.5 + 0.6 * hash(1.7 * i))) / max(4, H - wl) + hash(5.3 * i)) % 1;
    const x = ea + bw + floor(hash(3.1 * i) * (eb - ea - 2 * bw - 4));
    ctx.globalAlpha = 0.75 * Math.sin(Math.PI * phase);
    R(ctx, x, wl + 1 + round(phase * (H - wl - 2)), 2 + round(4 * phase), 1, colour);
  }
  ctx.globalAlpha = 1;
}

const stones = shelves<Surface>();

function stone(r: number): Surface {
  const shelf = stones('river');
  if (!shelf[r]) {
    shelf[r] = new Surface(2 * r + 4, 2 * r + 2);
    const x = shelf[r].getContext();
    ell(x, r + 2, r + 1, r + 1, r, '#6a645a');
    ell(x, r + 1, r, r, max(1, r - 1), '#8a847a');
  }
  return shelf[r];
}

/** They keep their places in the river: `place` is where the bridge begins on the line. */
function rapids(ctx: Ctx, [ea, eb]: Span, wl: number, bw: number, t: number, place: number): void {
  for (let i = 0; i < 4; i++) {
    const x = ea + bw + 10 + floor(hash(7.7 * i + 0.01 * place) * (eb - ea - 2 * bw - 20));
    const y = wl + 2 + floor(hash(2.3 * i) * max(1, H - wl - 4));
    const r = 2 + (i % 2);
    ctx.drawImage(stone(r), x - r - 2, y - r - 1);
    const f = floor(3 * t + i) % 2;
    ctx.globalAlpha = 0.85;
    R(ctx, x - r - 1, y - r - f, 2 * r + 3, 1, '#f4fbff');
    ctx.globalAlpha = 0.5;
    P(ctx, x - r - 3, y + 1 + f, '#f4fbff');
    P(ctx, x + r + 3, y + 1 + f, '#f4fbff');
  }
  ctx.globalAlpha = 1;
}

function reeds(ctx: Ctx, [ea, eb]: Span, wl: number, bw: number, t: number, snow: boolean): void {
  for (let i = 0; i < 14; i++) {
    const x = i < 7 ? ea + bw - 6 + 2 * i : eb - bw + 2 + 2 * (i - 7);
    const foot = wl + (i % 3);
    if (snow) {
      R(ctx, x, foot - 3, 1, 3, '#a8a490');
      continue;
    }
    const tip = x + round(0.6 * Math.sin(1.3 * t + i)) + (i % 3) - 1;
    const top = foot - 7 - ((5 * i) % 4);
    line(ctx, x, foot, tip, top, i % 2 ? '#9aa85a' : '#7a8a4a');
    if (i % 3 === 0) R(ctx, tip, top - 1, 1, 2, '#8a5a34');
  }
}

/** Under the line, before the bridge is drawn over it. */
export function riverFront(ctx: Ctx, span: Span, rw: number, t: number, season: string, place: number): void {
  if (H - rw - 2 < 4) return;
  const [ea, eb] = span;
  const [wl, bw] = [waterRow(rw), bankWidth(span)];
  ctx.drawImage(body(eb - ea, rw, season, bw), ea, rw);
  R(ctx, ea + bw - 2, wl, eb - ea - 2 * bw + 4, 1, mix(env.hor, '#ffffff', 0.45));
  ripples(ctx, span, wl, bw, t);
  rapids(ctx, span, wl, bw, t, place);
  reeds(ctx, span, wl, bw, t, pal(season).snow);
}
