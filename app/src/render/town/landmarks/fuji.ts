// The cone of Fuji, lit from the left, with as much snow as the season leaves.
import { nearest, pack, pixelOf } from '../../../art/blend';
import { relief } from '../../../art/land/relief';
import { R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { darker, lighter } from '../../scenery/shades';

const { round, max, min, abs, sin } = Math;

const SNOW = { sunny: '#f6f9fc', shaded: '#d3ddea' };

/** How brightly the moon lies on its snow, and what that takes from red, green and blue. */
const MOON = 120;
const COOL = [0.8, 0.9, 1];

/** By night the moon finds the mountain's snow; once all that stands before it is painted. */
export function moonOnSnow({ px }: Surface, em: Surface): void {
  const snow = new Map(
    [SNOW.sunny, SNOW.shaded].map((colour, i) => {
      const ink = pixelOf(colour);
      const alpha = i ? MOON >> 1 : MOON;
      const [r, g, b] = COOL.map((share, c) => nearest(Math.round(((ink >>> (8 * c)) & 255) * share) * alpha));
      return [ink, pack(r, g, b, alpha)];
    }),
  );
  for (let i = 0; i < px.length; i++) if (px[i] !== 0 && em.px[i] === 0) em.px[i] = snow.get(px[i]) ?? 0;
  em.touch();
}

/** `snowK` is the share of the height that lies under snow; only the columns before `cw` are painted. */
export function fuji(
  x: Ctx,
  cx: number,
  by: number,
  w: number,
  h: number,
  snowK: number,
  body: string,
  cw: number,
): void {
  const half = w / 2;
  const from = Math.floor(cx - half);
  const share = (X: number) => abs((X + 0.5 - cx) / half);
  const crest = Array.from({ length: Math.ceil(w) + 1 }, (_, i) =>
    round(by - h * (1 - min(1, max(share(from + i), 0.08))) ** 1.6),
  );
  const light = relief(crest, -1, max(1, h / 48));
  const [sunny, shaded] = [lighter(body, 0.14), darker(body, 0.04)];
  const end = min(cw, Math.ceil(cx + half));
  for (let X = from; X < end; X++) {
    const u = share(X);
    if (u >= 1) continue;
    const top = crest[X - from];
    const gully = max(0, 0.6 * sin(0.45 * X + 1.1) + 0.5 * sin(0.19 * X)) * 0.2 - 0.04;
    const line = snowK > 0 ? min(by, max(top, round(by - h + h * snowK + gully * h * (1 - 0.5 * u)))) : top;
    for (let y = top, next = y; y < by; y = next) {
      const lit = light.lit(X - from, y);
      const stop = y < line ? line : by;
      for (next = y + 1; next < stop && light.lit(X - from, next) === lit; ) next++;
      R(x, X, y, 1, next - y, y < line ? (lit ? SNOW.sunny : SNOW.shaded) : lit ? sunny : shaded);
    }
  }
}
