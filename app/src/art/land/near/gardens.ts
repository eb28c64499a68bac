// A village's gardens behind the line: small plots with grassy banks between them, each with its own crop in rows that a spade has left
// uneven. The earth between the rows is close to the crop's colour: seen from the train, more contrast would be a barcode.
import { hash, hash2 } from '../../kit';
import { P } from '../../pixels';
import { abs, dk, drift, floor, lt, max, mx, pick, round, sin } from '../brush';
import { type Stretch, waterPix } from '../stretch';

/** Columns from one plot to the next. */
const PLOT = 34;

/** The season's vegetables. */
const GREENS: Readonly<Record<string, readonly string[] | undefined>> = {
  spring: ['#7cae54', '#93b65a'],
  rainy: ['#4e9048', '#629c4c'],
  summer: ['#4c9038', '#66a240'],
  autumn: ['#8a9244', '#76883f'],
};
/** The share of plots with vegetables, and of those with vegetables or rice; grass grows on the others. */
const [VEGETABLES, TILLED] = [0.45, 0.7];

const edgeOf = (c: number, d: number): number =>
  PLOT * c + 14 * (hash(4.31 * c) - 0.5) + 0.7 * d * (hash(2.19 * c) - 0.5);

const RICE = { gold: ['#d8b84a', '#c8a640'], green: ['#62a83e', '#559a38'], snow: ['#eef3f8', '#e6edf4'] } as const;

function paddyPx(L: Stretch, X: number, y: number): void {
  const { rice } = L.sp;
  const row = hash2(floor(X / 5), y) < 0.3 ? 1 : 0;
  if (rice !== 'water' && rice !== 'young') P(L.x, X, y, RICE[rice][row]);
  else if (rice === 'young' && (X + y) % 3 === 0) P(L.x, X, y, '#6aa04a');
  else waterPix(L, X, y, row ? '#96bacf' : '#8ab0c8');
}

/** Snow over the furrows: soft waves, and some leaves that stand out of it. */
function snowPx(X: number, y: number, row: number, c: number): string {
  const buried = drift(X, 2 * y, c) > 0.5;
  // Leeks and greens are dug out of the snow as they are needed.
  if (hash(5.9 * c + 0.3) < 0.36 && row < 2 && !buried) return (X + row) % 3 ? '#8fb09a' : '#a6c0ac';
  if (row === 2 && !buried) return '#d3deea';
  if (row === 0 && !buried && hash2(floor(X / 2), y) < 0.16) return '#bcc9c8';
  return buried ? '#f4f7fb' : '#eaf0f6';
}

/** A column of gardens from row `top` to before row `end`. */
export function gardenCol(L: Stretch, X: number, top: number, end: number): void {
  const { x, sp } = L;
  const c0 = floor(X / PLOT);
  for (let y = top; y < end; y++) {
    const d = y - top;
    const [a, b] = [edgeOf(c0, d), edgeOf(c0 + 1, d)];
    const c = X < a ? c0 - 1 : X >= b ? c0 + 1 : c0;
    const toBank = Math.min(abs(X - a), abs(X - b));
    if (d === 0 || toBank < 1.4) {
      P(x, X, y, sp.snow ? '#dbe4ee' : toBank < 0.7 ? mx(sp.g, sp.gD, 0.5) : sp.g);
      continue;
    }
    const wave = max(0, d - 1 + round(0.8 * sin(0.11 * X + c)));
    const row = wave % 3;
    if (sp.snow) {
      P(x, X, y, snowPx(X, y, row, c));
      continue;
    }
    const what = hash(5.9 * c + 0.3);
    if (what >= TILLED) P(x, X, y, drift(X, 2 * y, c) > 0.6 ? sp.gL : sp.g);
    else if (what >= VEGETABLES) paddyPx(L, X, y);
    else {
      const crop = pick(GREENS[L.season] ?? GREENS.summer!, what / VEGETABLES);
      const gap = hash(1.3 * floor(X / 3) + 5.1 * floor(wave / 3) + c) < 0.14;
      P(x, X, y, row === 2 || gap ? mx(sp.soil, crop, 0.76) : row ? dk(crop, 0.04) : lt(crop, X % 3 ? 0.1 : 0.04));
    }
  }
}
