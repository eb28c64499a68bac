// The nearest ground: the strip of grass below the ballast, and the tall grass that rushes past before everything. Both wrap.
import { hash, mk } from '../kit';
import { P, R } from '../pixels';
import { recent } from '../recent';
import type { Ctx, Surface } from '../surface';
import { dk, floor, lt, max, mx, pick, round, sin, wrap } from './brush';
import { type LandPalette, pal } from './palette';

/**
 * Width of one tile. What runs over its right edge comes in again at column 0, so tiles laid side
 * by side show no seam.
 */
const GROUND = 512;
const NEAR = 640;

/** Three shades from the back to the front, their edges dithered. */
function shades(x: Ctx, h: number, { g, gD, snow }: LandPalette): void {
  const [c0, c1, c2] = snow ? ['#eef3f8', '#d8e2ec', '#c4d0dc'] : [g, mx(g, gD, 0.55), dk(gD, 0.12)];
  // The divisor is at least 1, so a strip of a single row gives 0 and not a division by zero.
  for (let y = 0; y < h; y++) {
    const u = y / max(1, h - 1);
    R(x, 0, y, GROUND, 1, u < 0.35 ? c0 : u < 0.7 ? c1 : c2);
    if ((u < 0.3 || u >= 0.4) && (u < 0.65 || u >= 0.75)) continue;
    for (let X = y % 2; X < GROUND; X += 2) P(x, X, y, u < 0.5 ? c1 : c2);
  }
}

function strokes(x: Ctx, h: number, { gD, gL, snow }: LandPalette): void {
  const [light, dark] = snow ? ['#ffffff', '#b8c6d4'] : [gL, dk(gD, 0.2)];
  // The number grows with the area, so the grass is equally dense at any height: 26 rows get 512
  // strokes.
  for (let i = 0; i < (GROUND * h) / 26; i++) {
    const [X, y] = [floor(GROUND * hash(1.71 * i)), floor(h * hash(3.13 * i + 1))];
    const v = hash(7.9 * i);
    const long = 2 + floor(3 * hash(5.3 * i));
    for (let k = 0; k < long; k++) P(x, (X + k) % GROUND, y, v < 0.5 ? light : dark);
    // Only light strokes get this raised pixel, since v is below 0.5 for all of them.
    if (!snow && v < 0.25) P(x, (X + 1) % GROUND, y - 1, gL);
  }
}

/**
 * `p` is the middle row of the bends. They shift it by one row at most, so edge, earth and shadow
 * together need rows p - 2 to p + 4.
 */
function fieldPath(x: Ctx, p: number, { gD, path, snow }: LandPalette): void {
  const [earth, edge, dark, light] = snow
    ? ['#e2e8f0', '#f4f8fc', '#c8d2de', '#ffffff']
    : [path, gD, dk(path, 0.2), lt(path, 0.2)];
  // Three whole bends, so that the path meets itself where the tile repeats.
  const bend = (X: number) => round(1.2 * sin((6 * Math.PI * X) / GROUND));
  for (let X = 0; X < GROUND; X++) {
    const y = p + bend(X);
    P(x, X, y - 1, edge);
    R(x, X, y, 1, 3, earth);
    P(x, X, y + 3, dark);
    if (hash(0.77 * X) < 0.06) P(x, X, y + 1, dark);
    if (hash(1.31 * X) < 0.05) P(x, X, y, light);
  }
}

function paintGround(season: string, h: number): Surface {
  const picture = mk(GROUND, h);
  const x = picture.getContext();
  const sp = pal(season);
  shades(x, h, sp);
  strokes(x, h, sp);
  const p = max(3, round(h / 2));
  // A strip too low for the whole path gets none. At 10 rows p is 5 and the path reaches row 9,
  // the last; at 9 rows p is 5 too, and it is left out.
  if (p + 4 < h) fieldPath(x, p, sp);
  // Flowers come last, so they may lie on the path too. A season without any ends the loop at
  // once.
  for (let i = 0; i < 46 && sp.fl.length; i++) {
    P(x, floor(GROUND * hash(2.3 * i + 7)), floor((h - 2) * hash(4.1 * i + 3)), pick(sp.fl, hash(5.1 * i)));
  }
  return picture;
}

const grounds = recent<Surface>(3);

/** The ground just below the ballast, 512 columns. */
export const fgGround = (season: string, h: number): Surface =>
  grounds.get(`${season}|${h}`, () => paintGround(season, h));

/** What the season puts on the tip of a blade. */
function bloom(x: Ctx, X: number, y: number, season: string, t: number): void {
  // A bent tip can lie past the last column: 639 + 6 comes back as column 5.
  const at = (dx: number, dy: number, colour: string) => P(x, wrap(X + dx, NEAR), y + dy, colour);
  if (season === 'autumn' && t < 0.35) {
    for (let k = 0; k < 4; k++) {
      at(k, -k, '#e8dcc0');
      at(k + 1, -k, '#c8b890');
    }
  } else if (season === 'spring' && t < 0.25) {
    at(0, 0, '#f8c4d4');
    at(1, 0, '#f8c4d4');
    at(0, -1, '#fde4ec');
  } else if (season === 'summer' && t < 0.15) at(0, 0, '#ffd23a');
}

function paintNear(season: string, h: number): Surface {
  const picture = mk(NEAR, h);
  const x = picture.getContext();
  const { g, gD, snow } = pal(season);
  const [d0, d1, tip] = snow ? ['#9aa8ba', '#b4c2d2', '#e8eef6'] : [dk(gD, 0.42), dk(gD, 0.28), dk(g, 0.18)];
  // Whole waves: the tile must meet itself.
  const wave = (n: number, X: number) => sin((2 * Math.PI * n * X) / NEAR + (n === 1 ? 1 : 0));
  for (let X = 0; X < NEAR; X++) {
    // The product of the waves stays within -1 and 1, so the mass is 0.25 to 0.8 of the height,
    // with some ragged rows on top: 10 to 32 of 40.
    const high = round(h * (0.25 + 0.55 * (0.5 + 0.5 * wave(1, X) * wave(5, X))) + 3 * hash(0.9 * X));
    if (high < 2) continue;
    R(x, X, h - high, 1, high, X % 3 === 0 ? d1 : d0);
    if (hash(1.7 * X) < 0.3) R(x, X, h - high, 1, 2, tip);
  }
  // Single blades go over the finished mass, which would otherwise hide them.
  for (let i = 0; i < NEAR / 5; i++) {
    const bx = floor(NEAR * hash(3.3 * i));
    const bh = round(h * (0.5 + 0.5 * hash(1.9 * i)));
    const lean = hash(4.7 * i) < 0.5 ? 1 : 2;
    // The bend grows with the square of the height. With 20 rows and a lean of 2 it is 2 columns
    // halfway up and 6 at the tip.
    const bend = (k: number) => round((3 * lean * k * k) / (bh * bh));
    for (let k = 0; k < bh; k++) P(x, (bx + bend(k)) % NEAR, h - 1 - k, k > 0.7 * bh ? tip : d1);
    // Row h - bh is the one that the blade's last step has just painted.
    bloom(x, bx + bend(bh), h - bh, season, hash(6.1 * i));
  }
  return picture;
}

const grasses = recent<Surface>(3);

/** The nearest tall grass, dark against the scene, 640 columns. */
export const fgNear = (season: string, h: number): Surface => grasses.get(`${season}|${h}`, () => paintNear(season, h));
