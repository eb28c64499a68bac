// The rice terraces that step down towards the path: where each lies, what grows on it, and which of them are under water. Water
// itself stays empty here; it is drawn live in water.ts.
import { pixelOf } from '../../../art/blend';
import { hash2, round } from '../../../art/kit';
import { season as seasonPalette } from '../../../art/sky';
import type { Surface } from '../../../art/surface';
import { byId } from '../../../core/config/shapes';

const { sin } = Math;

const BANDS = 4;

/** What covers the terraces, top to bottom: Water just planted, Seedlings in water, Green rice, ripe gOld, Harvested, sNow. */
const KINDS = byId({ spring: 'wwww', rainy: 'ssss', summer: 'gggg', autumn: 'ohoh', winter: 'nnnn' });

/** First row of terrace `i`; they widen towards the viewer. */
export const terraceTop = (yb: number, tot: number, i: number): number => yb + round(tot * (i / BANDS) ** 1.3);

/** The colour at a column and row, `r` rows below the upper edge of terrace `i`; nothing where the water shows. */
type Crop = (x: number, y: number, r: number, i: number) => number;

/** Pixels are written straight into the picture: there are a hundred thousand of them. */
const ink = (...colours: string[]) => colours.map(pixelOf);
const [SEEDLING, GREEN, BRIGHT, GOLD, PALE, TIP, STRAW] = ink(
  '#5e9e3c',
  '#6aae3e',
  '#8ac850',
  '#e0b448',
  '#f0d070',
  '#8ccc58',
  '#a8925a',
);
const [SNOW, DRIFT, SHADED, BURIED] = ink('#f2f6fa', '#e3ebf4', '#cbd8e8', '#c8bda4');

/** Rows of small plants stand wider apart the nearer they are: where one begins, and its second row. */
function planted(x: number, r: number, i: number, gap = 4 + i): 0 | 1 | 2 {
  const row = 3 + (i >> 1);
  if ((x + 2 * (Math.floor(r / row) % 2)) % gap) return 0;
  return r % row === row - 2 ? 1 : r % row === row - 1 ? 2 : 0;
}

/** Last year's straw looks out of the snow in rows, but where that has drifted. */
function snow(x: number, y: number, r: number, i: number): number {
  if (r < 2) return SHADED;
  if (planted(x, r, i) === 2 && hash2(Math.floor(x / 23) + 7 * i, r) > 0.6) return BURIED;
  return hash2(Math.floor((x + 5 * y) / 14), y) > 0.72 ? DRIFT : SNOW;
}

const CROPS = byId<string, Crop>({
  w: (x, _y, r, i) => [0, TIP, SEEDLING][planted(x, r, i)],
  // After the harvest.
  h: (x, _y, r, i) => (planted(x, r, i) === 2 ? STRAW : 0),
  s: (x, _y, r, i) => [0, TIP, SEEDLING][planted(x, r, i, 3 + (i >> 1))],
  g: (x, y) => ((x + y) % 5 === 0 ? BRIGHT : GREEN),
  o: (x, y) => ((3 * y + x) % 7 === 0 ? PALE : GOLD),
  n: snow,
});
/** Every third column of standing rice is a stalk. */
const STALKS = byId({ g: pixelOf('#4a8a2e'), o: pixelOf('#c8962e') });
const FLOODED = 'wsh';

interface Terraces {
  picture: Surface;
  yb: number;
  tot: number;
  season: string;
}

const EARTH = { plain: ink('#7a5a3a', '#5a4030'), snow: ink('#b8c4d0', '#9fb0c4') };
/** What blooms along the banks: rape in spring, and in autumn the red spider lilies. */
const BLOOMS = byId({ spring: pixelOf('#f4d23c'), autumn: pixelOf('#d8382c') });

/** A terrace's upper edge: a wave, which the bank above it follows. */
function edgeAt(yb: number, tot: number, i: number, X: number): number {
  const top = terraceTop(yb, tot, i);
  return i === BANDS ? top : top + round(1.5 * sin(0.03 * X + 1.7 * i));
}

/** The earth that holds a terrace, with grass along its top, and here and there a group of flowers. */
function bank({ picture: { px, width }, season }: Terraces, X: number, end: number): void {
  const { snow, grass, grassL } = seasonPalette(season);
  const [earth, foot] = snow ? EARTH.snow : EARTH.plain;
  const tuft = hash2(X, end) > 0.75;
  px[(end - 2) * width + X] = snow ? SNOW : pixelOf(tuft ? grass : grassL);
  px[(end - 1) * width + X] = earth;
  px[end * width + X] = foot;
  if (snow) return;
  const bloom = BLOOMS[season];
  if (bloom && hash2(Math.floor(X / 12), end) > 0.7 && hash2(X, end + 1) > 0.5) px[(end - 3) * width + X] = bloom;
  else if (tuft) px[(end - 3) * width + X] = pixelOf(grass);
}

function terrace(land: Terraces, i: number, kind: string): void {
  const { px, width } = land.picture;
  const [crop, stalk] = [CROPS[kind]!, STALKS[kind]];
  for (let X = 0; X < width; X++) {
    const edge = edgeAt(land.yb, land.tot, i, X);
    const end = edgeAt(land.yb, land.tot, i + 1, X);
    for (let y = edge + 1; y < end - 1; y++) {
      px[y * width + X] = stalk && (X + i) % 3 === 0 ? stalk : crop(X, y, y - edge, i);
    }
    if (i === 0) px[edge * width + X] = kind === 'n' ? SHADED : EARTH.plain[1];
    bank(land, X, end);
  }
}

/** Paints all terraces from row `yb` over `tot` rows; answers the first and last row of each that is flooded. */
export function terraces(land: Terraces): [number, number][] {
  const kinds = KINDS[land.season] ?? 'gggg';
  const water: [number, number][] = [];
  for (let i = 0; i < BANDS; i++) {
    terrace(land, i, kinds[i]);
    if (FLOODED.includes(kinds[i]))
      water.push([terraceTop(land.yb, land.tot, i) + 1, terraceTop(land.yb, land.tot, i + 1) - 1]);
  }
  land.picture.touch();
  return water;
}
