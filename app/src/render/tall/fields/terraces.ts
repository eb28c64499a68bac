// The rice terraces: where each lies, what grows on it in a season, and which pixels of the picture are water. Water stays empty
// here; what it mirrors is the matter of water.ts.
import { hash2, round } from '../../../art/kit';
import { P } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { byId } from '../../../core/config/shapes';
import { TALL_H, TALL_W } from '../../surface';

const { floor, max, min, sin } = Math;

/** First row, and the row after the last; the farm path runs between the fourth and the fifth. */
const TERRACES = [
  [152, 168],
  [168, 188],
  [188, 208],
  [208, 222],
  [238, 260],
  [260, 290],
] as const;
const ABOVE_PATH = 3;

/** What covers the terraces, top to bottom: Water, Seedlings' dense rows, Green rice, Old straw, sNow. */
const KINDS = byId({
  spring: 'wwwwww',
  rainy: 'ssssss',
  summer: 'gggggg',
  autumn: 'owowow',
  winter: 'nnnnnn',
});
const kindsOf = (season: string) => KINDS[season] ?? KINDS.autumn;

/** Flooded terraces: first and last row of their water, and which terrace. */
export const WATER: (readonly [y0: number, y1: number, terrace: number])[] = [];
/** The water band at each pixel: 0 none, 1 to 4 from the far bank to the viewer, 5 the far bank's shadow. */
export const WIDX = new Uint8Array(TALL_W * TALL_H);

/** Rows from the terrace's upper edge, and how far down it the pixel lies (0..1). */
interface Place {
  x: number;
  y: number;
  r: number;
  terrace: number;
}
type Crop = (at: Place) => string | null;

const seedlings: Crop = ({ x, r }) => {
  const row = r % 4;
  if ((x + 3 * (floor(r / 4) % 2)) % 6 || row < 2) return null;
  return row === 2 ? '#8ad05a' : '#5e9a3a';
};

const stubble: Crop = ({ x, r }) => ((x + 2 * (floor(r / 3) % 2)) % 5 === 0 && r % 3 === 1 ? '#a8925a' : null);

const youngRice: Crop = ({ x, r }) => {
  if (x % 4 || r % 3 === 0) return null;
  return r % 3 === 1 ? '#7ac04a' : '#4e8a30';
};

const greenRice: Crop = ({ x, y, r }) => {
  if (r % 4 === 0) return '#3e8424';
  if ((x + (y % 2)) % 3 === 0) return '#4e9a2e';
  return (7 * x + y) % 5 === 0 ? '#9ade5a' : '#6cba3e';
};

const harvested: Crop = ({ x, r, terrace }) => {
  const q = r % 4;
  if (q === 1 && x % 3 === 0) return '#e8cc88';
  if (q === 2 && (5 * x + terrace) % 7 === 0) return '#8a6a3e';
  return ['#9a7a4a', '#c8a868', '#c8a868', '#b8965a'][q];
};

/** Last year's straw looks out of the snow in rows, but where that has drifted. */
const snow: Crop = ({ x, y, r, terrace }) => {
  if (r < 2) return '#cbd8e8';
  const row = floor(r / 4);
  const straw = r % 4 === 3 && (x + 3 * (row % 2)) % 6 === 0;
  if (straw && hash2(floor(x / 19) + 7 * terrace, row) > 0.5) return '#bfb296';
  return hash2(floor((x + 5 * y) / 14), y) > 0.72 ? '#e3ebf4' : '#f2f6fa';
};

const CROPS = byId<string, Crop>({ s: youngRice, g: greenRice, o: harvested, n: snow });

function cropOf(kind: string, season: string): Crop {
  if (kind === 'w') return season === 'spring' ? seedlings : stubble;
  return CROPS[kind]!;
}

const wave = (x: number, terrace: number) => round(2 * sin(0.035 * x + 1.7 * terrace));

/** Upper edge of a terrace's crop at a column, and of the next thing below the terrace. */
function edges(terrace: number, x: number): [number, number] {
  const [y0, y1] = TERRACES[terrace];
  const top = terrace === ABOVE_PATH + 1 ? y0 + round(1.5 * sin(0.05 * x)) : y0 + wave(x, terrace);
  return [top, terrace === ABOVE_PATH ? y1 : y1 + wave(x, terrace + 1)];
}

/** The earth that holds the terrace, with grass along its top. */
function bank(ctx: Ctx, x: number, end: number, terrace: number, sn: SeasonPalette): void {
  P(ctx, x, end - 3, sn.snow ? '#ffffff' : sn.grassL);
  P(ctx, x, end - 2, sn.snow ? '#d8e0ea' : '#7a5a3a');
  P(ctx, x, end - 1, sn.snow ? '#b8c4d0' : '#5a4030');
  const wet = WIDX[(end - 4) * TALL_W + x] > 0;
  if (!sn.snow && !wet && hash2(x, terrace) > 0.8) P(ctx, x, end - 4, sn.grass);
}

function terraceAt(ctx: Ctx, terrace: number, kind: string, season: string, sn: SeasonPalette): void {
  const [y0, y1] = TERRACES[terrace];
  const flooded = kind === 'w' || kind === 's';
  if (flooded) WATER.push([y0 + 2, y1 - 4, terrace]);
  const crop = cropOf(kind, season);
  for (let x = 0; x < TALL_W; x++) {
    const [top, end] = edges(terrace, x);
    const depth = max(1, end - 3 - top);
    for (let y = top; y < end - 3; y++) {
      const r = y - top;
      const colour = crop({ x, y, r, terrace });
      if (colour) {
        P(ctx, x, y, colour);
        continue;
      }
      ctx.clearRect(x, y, 1, 1);
      WIDX[y * TALL_W + x] = r === 0 ? 5 : min(3, floor((4 * r) / depth)) + 1;
    }
    bank(ctx, x, end, terrace, sn);
  }
}

/** Paints all terraces and notes their water anew. */
export function terraces(ctx: Ctx, season: string, sn: SeasonPalette): void {
  WATER.length = 0;
  WIDX.fill(0);
  const kinds = kindsOf(season);
  TERRACES.forEach((_, terrace) => {
    terraceAt(ctx, terrace, kinds[terrace], season, sn);
  });
}
