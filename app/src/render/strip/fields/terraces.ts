// The rice terraces that step down towards the path: where each lies, what grows on it, and which of them are under water. Water
// itself stays empty here; it is drawn live in water.ts.
import { pixelOf } from '../../../art/blend';
import { hash2, round } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import { byId } from '../../../core/config/shapes';

const { sin } = Math;

const BANDS = 4;

/** What covers the terraces, top to bottom: Water, Seedlings in water, Green rice, ripe gOld, sNow. */
const KINDS = byId({ spring: 'wwww', rainy: 'ssss', summer: 'gggg', autumn: 'owow', winter: 'nnnn' });

/** First row of terrace `i`; they widen towards the viewer. */
export const terraceTop = (yb: number, tot: number, i: number): number => yb + round(tot * (i / BANDS) ** 1.3);

/** The colour at a column and row, `r` rows below the terrace's upper edge; nothing where the water shows. */
type Crop = (x: number, y: number, r: number) => number;

/** Pixels are written straight into the picture: there are a hundred thousand of them. */
const ink = (...colours: string[]) => colours.map(pixelOf);
const [SEEDLING, GREEN, BRIGHT, GOLD, PALE, SNOW, SHADED] = ink(
  '#5e9e3c',
  '#6aae3e',
  '#8ac850',
  '#e0b448',
  '#f0d070',
  '#f2f6fa',
  '#d0dae6',
);

const CROPS = byId<string, Crop>({
  w: () => 0,
  s: (x, _y, r) => (x % 4 === 0 && r % 3 === 1 ? SEEDLING : 0),
  g: (x, y) => ((x + y) % 5 === 0 ? BRIGHT : GREEN),
  o: (x, y) => ((3 * y + x) % 7 === 0 ? PALE : GOLD),
  n: (x, y) => (hash2(x, y) > 0.85 ? SHADED : SNOW),
});
/** Every third column of standing rice is a stalk. */
const STALKS = byId({ g: pixelOf('#4a8a2e'), o: pixelOf('#c8962e') });

interface Terraces {
  picture: Surface;
  yb: number;
  tot: number;
  season: string;
}

const BANK = { plain: ink('#8a7a4a', '#a89a64'), snow: ink('#ccd8e4', '#ffffff') };

/** A terrace's upper edge: a wave, which the bank above it follows. */
function edgeAt(yb: number, tot: number, i: number, X: number): number {
  const top = terraceTop(yb, tot, i);
  return i === BANDS ? top : top + round(1.5 * sin(0.03 * X + 1.7 * i));
}

function terrace({ picture: { px, width }, yb, tot, season }: Terraces, i: number, kind: string): void {
  const [crop, stalk] = [CROPS[kind]!, STALKS[kind]];
  const [bank, rim] = season === 'winter' ? BANK.snow : BANK.plain;
  for (let X = 0; X < width; X++) {
    const edge = edgeAt(yb, tot, i, X);
    const end = edgeAt(yb, tot, i + 1, X);
    for (let y = edge + 1; y < end - 1; y++) {
      px[y * width + X] = stalk && (X + i) % 3 === 0 ? stalk : crop(X, y, y - edge);
    }
    px[edge * width + X] = rim;
    px[(end - 1) * width + X] = bank;
  }
}

/** Paints all terraces from row `yb` over `tot` rows; answers the first and last row of each that is flooded. */
export function terraces(land: Terraces): [number, number][] {
  const kinds = KINDS[land.season] ?? 'gggg';
  const water: [number, number][] = [];
  for (let i = 0; i < BANDS; i++) {
    terrace(land, i, kinds[i]);
    const flooded = kinds[i] === 'w' || kinds[i] === 's';
    if (flooded) water.push([terraceTop(land.yb, land.tot, i) + 1, terraceTop(land.yb, land.tot, i + 1) - 1]);
  }
  land.picture.touch();
  return water;
}
