// The shrubs of the tall station's garden, each in the colour of its season: azaleas, hydrangeas, sunflowers, red leaves, and camellias in
// the snow. The largest frame the picture's lower edge, nearer to the viewer than all else.
import { hash, mix } from '../../../art/kit';
import { blob, nearCamellia } from '../../../art/land/trees';
import { ell, P, R } from '../../../art/pixels';
import { type Ctx, Surface } from '../../../art/surface';
import { TALL_W } from '../../surface';
import { yukitsuri } from '../../town/landmarks';

const { cos, floor, round, sin, sqrt } = Math;

const LEAVES = ['#3e7a3a', '#2e6430', '#56944a'];
const AZALEA = ['#e4608e', '#f692b4', '#c8407a', '#ffc4d6'];
const RED_LEAVES = ['#d83e28', '#f07a2c', '#a82a24', '#f6aa3a'];
const HEADS = ['#6a86e8', '#9a7ad8', '#5ab0e4', '#c48ae0'];

/** Places spread evenly over a crown. */
function spread(n: number, r: number, seed: number, at: (dx: number, dy: number, i: number) => void): void {
  for (let i = 0; i < n; i++) {
    const a = 2.4 * i + seed;
    const d = r * sqrt((i + 0.4) / n);
    at(round(d * cos(a)), round(0.7 * d * sin(a)), i);
  }
}

function azalea(x: Ctx, cx: number, cy: number, r: number, seed: number): void {
  blob(x, cx, cy + 1, r, LEAVES, seed);
  blob(x, cx, cy - 1, r - 1, AZALEA, seed + 3, 0.72);
}

function hydrangea(x: Ctx, cx: number, cy: number, r: number, seed: number): void {
  blob(x, cx, cy, r, LEAVES, seed);
  const size = r > 8 ? 3 : 2;
  spread(r > 8 ? 11 : 7, r - 1, seed, (dx, dy, i) => {
    const colour = HEADS[floor(HEADS.length * hash(seed + 0.37 * i))];
    const [X, Y] = [cx + dx, cy + dy - 1];
    ell(x, X, Y + 1, size, size - 1, mix(colour, '#22204a', 0.45));
    ell(x, X, Y, size, size - 1, colour);
    R(x, X - 1, Y - size + 1, 2, 1, mix(colour, '#ffffff', 0.55));
    P(x, X + 1, Y, mix(colour, '#ffffff', 0.3));
  });
}

/** A stalk with its head `h` rows above the ground. */
function sunflower(x: Ctx, cx: number, by: number, h: number, seed: number): void {
  R(x, cx, by - h, 1, h, '#4e8a30');
  for (let y = by - 4, side = seed % 2 ? 1 : -1; y > by - h + 7; y -= 5, side = -side) {
    R(x, side > 0 ? cx + 1 : cx - 4, y, 4, 2, '#3e7a2c');
    R(x, side > 0 ? cx + 1 : cx - 3, y, 3, 1, '#6aa83e');
  }
  const Y = by - h;
  ell(x, cx, Y, 4, 4, '#e89a1e');
  for (let i = 0; i < 8; i++) {
    const a = 0.785 * i;
    R(x, round(cx + 4 * cos(a)), round(Y + 4 * sin(a)), 1, 1, '#ffd23a');
  }
  ell(x, cx, Y, 3, 3, '#ffcc30');
  ell(x, cx, Y, 2, 2, '#6a4022');
  P(x, cx - 1, Y - 1, '#9a6430');
}

function sunflowers(x: Ctx, cx: number, by: number, r: number, seed: number): void {
  blob(x, cx, by - round(0.45 * r), r, ['#3e8630', '#2c6a26', '#5aa43e'], seed, 0.5);
  const n = r > 8 ? 4 : 2;
  for (let i = 0; i < n; i++) {
    const column = round(cx + (i - (n - 1) / 2) * (r > 8 ? 7 : 8));
    sunflower(x, column, by, round(r * (1.25 + 0.55 * hash(seed + 1.9 * i))), i);
  }
}

/** Snow has covered it but for a few leaves. */
export function snowMound(x: Ctx, cx: number, by: number, r: number): void {
  ell(x, cx, by - 2, r, 4, '#b4c6e2');
  ell(x, cx - 1, by - 3, r - 1, 3, '#dfe9f6');
  ell(x, cx - 2, by - 4, r - 3, 2, '#ffffff');
  for (const dx of [-r + 2, 0, r - 3]) R(x, cx + dx, by - (dx ? 4 : 2), 2, 1, '#4e7a58');
}

/** A camellia with what has fallen in the night on its crown. */
function snowyCamellia(x: Ctx, cx: number, by: number, r: number, seed: number): void {
  // Its branches reach out of the crown.
  const middle = round(1.4 * r) + 2;
  const foot = 2 * r + 3;
  const bush = new Surface(2 * middle, foot + 3);
  const ctx = bush.getContext();
  nearCamellia(ctx, middle, foot, r, seed);
  const leaf = (X: number, y: number) => bush.px[y * bush.width + X] !== 0;
  for (let dx = 2 - r; dx < r - 1; dx++) {
    const X = middle + dx;
    // Single leaves stand out of the crown.
    let top = 0;
    while (top < foot && !(leaf(X, top) && leaf(X, top + 1) && leaf(X, top + 2))) top++;
    const deep = round(0.28 * r * sqrt(1 - (dx / r) ** 2) + hash(1.7 * dx + seed));
    R(ctx, X, top - 1, 1, deep + 1, dx > 0.35 * r ? '#c8d6ec' : '#ffffff');
    P(ctx, X, top + deep, '#b4c6e2');
  }
  x.drawImage(bush, cx - middle, by - foot);
}

/** A shrub of half the width `r`, whose lowest row is `by`. */
export function seasonShrub(x: Ctx, cx: number, by: number, r: number, season: string, seed: number): void {
  const cy = by - round(0.8 * r);
  R(x, cx - r + 1, by, 2 * r - 1, 1, season === 'winter' ? '#a8bad4' : 'rgba(30,36,40,0.35)');
  if (season === 'winter') snowyCamellia(x, cx, by, r, seed);
  else if (season === 'spring') azalea(x, cx, cy, r, seed);
  else if (season === 'rainy') hydrangea(x, cx, cy, r, seed);
  else if (season === 'summer') sunflowers(x, cx, by, r, seed);
  else blob(x, cx, cy, r, RED_LEAVES, seed);
}

/** Middle column, lowest row and half the width: they look over the menu's edge. Beside the scene the ground goes on without them: none may be cut. */
const NEAREST = [
  [37, 295, 8],
  [144, 296, 7],
  [16, 298, 13],
  [162, 298, 12],
] as const;

/** The large ones would hide the moss behind them. */
const LARGE = 10;

/** On the right the koi pond takes their place. */
export function nearShrubs(x: Ctx, season: string, pond: boolean, moss: boolean): void {
  const winter = season === 'winter';
  if (winter && !pond && !moss) {
    yukitsuri(x, 160, 299, 35, true);
    snowMound(x, 160, 301, 9);
  }
  NEAREST.forEach(([cx, by, r], i) => {
    if (moss && r > LARGE) return;
    // More berries would be a pattern.
    if (winter && i > 0 && cx !== 16) return;
    if (!pond || cx < TALL_W / 2) seasonShrub(x, cx, by, r, season, 5 + 3 * i);
  });
}
