// Mt Fuji as it stands over the far band: light and shade on its ridges, snow in its gullies, a belt of cloud below.
import { hash, mix, mk } from '../kit';
import { R } from '../pixels';
import { recent } from '../recent';
import type { Ctx, Surface } from '../surface';
import { abs, max, min, round, sin } from './brush';
import { type Relief, relief } from './relief';

const SNOW: Readonly<Record<string, number | undefined>> = { winter: 1, spring: 0.7, autumn: 0.35 };
const ROCK = { lit: '#647aa2', shade: '#53678f' };
const CAP = { lit: '#fbfcfe', shade: '#d3deeb' };
/** How much larger its spurs are than those of the ranges beside it. */
const SPURS = 1.8;

interface Cone {
  x: Ctx;
  ch: number;
  cw: number;
  base: number;
  snowK: number;
}

const slopeRow = ({ base, ch }: Cone, d: number) => round(base - ch * (1 - d) ** 1.75);

/** Rows of snow in a column: down to the line of the season, and on in the gullies. */
function snowLine(cone: Cone, X: number, d: number): number {
  const cap = slopeRow(cone, min(1, 0.2 + 0.32 * cone.snowK));
  const gully = max(0, 0.55 * sin(0.42 * X + 1.3) + 0.45 * sin(0.17 * X + 0.4) + 0.25 * sin(1.07 * X + 2.1));
  return cap + round(gully * (2 + 8 * cone.snowK) * (1 - 0.5 * d)) - (hash(0.31 * X) < 0.2 ? 1 : 0);
}

/** A column from its crest down, in runs of one colour. */
function column(cone: Cone, X: number, top: number, { lit }: Relief): void {
  const { x, cw, base } = cone;
  const d = abs(X - cw) / cw;
  if (d >= 1) return;
  const line = snowLine(cone, X, d);
  const air = max(0, 1.6 * (d - 0.55));
  for (let from = top, y = top; y <= base; y = from) {
    const sunny = lit(X, y);
    const snowy = y < line;
    const end = snowy ? min(line, base + 1) : base + 1;
    for (from = y + 1; from < end && lit(X, from) === sunny; ) from++;
    const colour = (snowy ? CAP : ROCK)[sunny ? 'lit' : 'shade'];
    R(x, X, y, 1, from - y, snowy ? colour : mix(colour, '#8aa0c0', air));
  }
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
  // The crater has taken the tip.
  const crest = Array.from({ length: picture.width }, (_, X) => {
    const d = abs(X - cw) / cw;
    return slopeRow(cone, min(1, d)) + (d < 0.05 ? 1 : 0);
  });
  const light = relief(crest, -1, SPURS);
  for (const [X, top] of crest.entries()) column(cone, X, top, light);
  clouds(cone);
  return picture;
}

const mountains = recent<Surface>(3);

/** The mountain for a far band `h` rows high: 4.6 times as wide, its foot on the lowest row. */
export const fuji = (season: string, h: number): Surface => mountains.get(`${season}|${h}`, () => paint(season, h));
