// Mt Fuji as it stands over the far band: bands of light on the cone, snow in its gullies, a belt of cloud below.
import { hash, mix, mk } from '../kit';
import { P, R } from '../pixels';
import { recent } from '../recent';
import type { Ctx, Surface } from '../surface';
import { abs, max, min, round, sin } from './brush';

const SNOW: Readonly<Record<string, number | undefined>> = { winter: 1, spring: 0.7, autumn: 0.35 };
/** Where one band of light ends, as a share of the cone's half width from the peak's column. */
const EDGES = [-0.4, 0.14, 0.42];
const ROCK = ['#62769c', '#5c7098', '#56698e', '#516488'];
const TONES = ['#ffffff', '#f3f6fa', '#e7ecf3', '#dae2ed'];

interface Cone {
  x: Ctx;
  ch: number;
  cw: number;
  base: number;
  snowK: number;
}

const slopeRow = ({ base, ch }: Cone, d: number) => round(base - ch * (1 - d) ** 1.75);

function snow(cone: Cone, X: number, d: number, top: number, band: number): void {
  const { x, cw, snowK } = cone;
  const cap = slopeRow(cone, min(1, 0.2 + 0.32 * snowK));
  const gully = max(0, 0.55 * sin(0.42 * X + 1.3) + 0.45 * sin(0.17 * X + 0.4) + 0.25 * sin(1.07 * X + 2.1));
  const finger = round(gully * (2 + 8 * snowK) * (1 - 0.5 * d)) - (hash(0.31 * X) < 0.2 ? 1 : 0);
  const line = cap + finger;
  if (top >= line) return;
  const edge = (X + top) % 2 ? EDGES.findIndex((e) => abs(X - cw - e * cw) < 1.5) : -1;
  const tone = edge < 0 ? band : edge;
  R(x, X, top, 1, line - top, TONES[tone]);
  const shaded = tone >= 2;
  if (shaded) R(x, X, max(top, line - 2), 1, min(2, line - top), tone === 2 ? '#d6e0ec' : '#c2cede');
  P(x, X, line, shaded ? '#b8c6d8' : '#d8e2ee');
}

function column(cone: Cone, X: number): void {
  const { x, cw, base } = cone;
  const side = (X - cw) / cw;
  const d = abs(side);
  if (d >= 1) return;
  // The crater has taken the tip.
  const top = slopeRow(cone, d) + (d < 0.05 ? 1 : 0);
  const at = EDGES.findIndex((edge) => side < edge);
  const band = at < 0 ? 3 : at;
  const onEdge = (X + top) % 2 === 0 && EDGES.some((edge) => abs(side - edge) < 0.02);
  const rock = onEdge ? '#586c92' : ROCK[band];
  R(x, X, top, 1, base - top + 1, d < 0.55 ? rock : mix(rock, '#8aa0c0', 1.6 * (d - 0.55)));
  snow(cone, X, d, top, band);
}

function clouds({ x, ch, cw, base }: Cone): void {
  for (let c = 0; c < 2 * cw + 2; c++) {
    const fade = 1 - abs(c - cw) / (0.8 * cw);
    if (fade <= 0) continue;
    const y = round(base - 0.42 * ch + 2 * sin(0.05 * c) + sin(0.13 * c + 1));
    const thick = round(1 + 1.6 * (0.5 + 0.5 * sin(0.071 * c + 0.6)) * (0.5 + 0.5 * sin(0.023 * c)));
    const strength = min(1, 3 * fade);
    x.globalAlpha = 0.3 * strength;
    R(x, c, y - 1, 1, thick + 2, '#eef2f8');
    x.globalAlpha = 0.6 * strength;
    R(x, c, y, 1, thick, '#f6f8fb');
  }
  x.globalAlpha = 1;
}

function paint(season: string, h: number): Surface {
  const [ch, cw] = [round(0.95 * h), round(2.3 * h)];
  const picture = mk(2 * cw + 2, ch + 2);
  const cone = { x: picture.getContext(), ch, cw, base: ch + 1, snowK: SNOW[season] ?? 0.12 };
  for (let X = 0; X < picture.width; X++) column(cone, X);
  clouds(cone);
  return picture;
}

const mountains = recent<Surface>(3);

/** The mountain for a far band `h` rows high: 4.6 times as wide, its foot on the lowest row. */
export const fuji = (season: string, h: number): Surface => mountains.get(`${season}|${h}`, () => paint(season, h));
