// Kyoto's landmark, the hill of a thousand gates: the tunnel seen from beside, its stone foxes, and a moss garden where there is room.
import { jpDraw } from '../../../art/japanese';
import { hash } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { darker, lighter } from '../../scenery/shades';
import { forestPal, hillSlices } from '../pieces';
import { cover } from '../street/precinct';
import { topOf, underSky } from '../street/sight';
import type { DistrictBuilder, StreetKit } from '../street/types';

const { abs, floor, round, sin } = Math;

const RED = '#e8581a';
const DARK_RED = '#b03c0e';
const CARVED = '#8a300c';
const BLACK = '#1e1a1c';
const GLOSS = '#3a3438';

/** A stone fox with a red bib; `dir` is 1 when it looks to the right, −1 to the left. */
function p20Fox(ctx: Ctx, X: number, foot: number, dir: 1 | -1): void {
  R(ctx, X - 3, foot - 8, 7, 8, '#8a867c');
  R(ctx, X - 3, foot - 8, 7, 1, '#aaa69c');
  R(ctx, X - 4, foot - 2, 9, 2, '#7a766c');
  P(ctx, X - 2 * dir, foot - 13, '#c8c4b8');
  P(ctx, X - 3 * dir, foot - 15, '#c8c4b8');
  oval(ctx, X, foot - 11, 2, 3, '#d8d4c8');
  oval(ctx, X + dir, foot - 16, 2, 3, '#e8e4dc');
  P(ctx, X + 3 * dir, foot - 14, '#d8d4c8');
  P(ctx, X + dir, foot - 17, '#e8e4dc');
  R(ctx, dir > 0 ? X : X - 1, foot - 13, 2, 2, '#d8402a');
  P(ctx, X + 2 * dir, foot - 15, '#2a2226');
}

const MAPLES: Readonly<Record<string, readonly string[]>> = {
  autumn: ['#e8502a', '#f08a30', '#c83a22'],
  spring: ['#a8dc58', '#c4ec80', '#8cc848'],
};
const GREEN_MAPLES = ['#7cc040', '#9ad848', '#5ea834'];

function thinMaple({ fx: ctx, Sn, season }: StreetKit, x: number): void {
  const h = 44 + floor(22 * hash(1.3 * x));
  const lean = floor(9 * hash(2.1 * x)) - 4;
  const [tx, ty] = [x + lean, 197 - h];
  const [mx, my] = [x + floor(lean / 2), 197 - floor(h / 2)];
  line(ctx, x, 197, mx, my, '#4a3a30');
  line(ctx, mx, my, tx, ty, '#5a4638');
  line(ctx, mx, my, tx - 7, ty + 6, '#5a4638');
  line(ctx, tx, ty + 8, tx + 8, ty + 1, '#5a4638');
  if (Sn.snow) {
    P(ctx, tx - 7, ty + 5, '#ffffff');
    P(ctx, tx + 8, ty, '#ffffff');
    P(ctx, tx, ty - 1, '#ffffff');
    return;
  }
  const leaves = MAPLES[season] ?? GREEN_MAPLES;
  for (let k = 0; k < 9; k++) {
    const lx = tx - 10 + floor(21 * hash(3.7 * k + x));
    const ly = ty - 3 + floor(14 * hash(1.9 * k + x));
    oval(ctx, lx, ly, 2 + (k % 2), 1, leaves[k % 3]);
    P(ctx, lx + 1, ly - 1, leaves[(k + 1) % 3]);
  }
}

/** A moss garden under thin maples in the columns a … e. */
function p20Moss(kit: StreetKit, a: number, e: number): void {
  const { fx: ctx, Sn } = kit;
  const moss = Sn.snow ? ['#dfe8f2', '#c8d4e0', '#f4f8fc'] : ['#4e8a2e', '#66a83a', '#8ac850'];
  for (let j = 0; j < 9; j++) {
    const x = a + 4 + floor(hash(3.3 * j + a) * (e - a - 8));
    const y = round(186 + 1.6 * j);
    oval(ctx, x, y, 6 + 2 * (j % 3), 2 + (j % 2), moss[j < 3 ? 0 : 1]);
    oval(ctx, x - 1, y - 1, 3 + (j % 3), 1, moss[2]);
  }
  R(ctx, a, 197, e - a, 3, moss[1]);
  for (let x = a; x < e; x++) {
    if (hash(1.9 * x) < 0.4) P(ctx, x, 197 + floor(3 * hash(0.7 * x)), moss[x % 2 ? 2 : 0]);
  }
  for (let x = a + 5; x < e - 3; x += 7 + floor(5 * hash(0.9 * x))) thinMaple(kit, x);
  for (let x = a + 2; x < e; x += 11) R(ctx, x, 195, 1, 5, '#6a5a44');
  for (let x = a + 2; x < e - 10; x++) P(ctx, x, (x - a) % 11 > 4 ? 197 : 196, '#b8a878');
}

/** The columns that the tunnel takes, and the row under its lintel. */
interface Tunnel {
  a: number;
  t1: number;
  top: number;
}

/** The far posts and the lamps between them, in the dark of the tunnel. */
function inside(kit: StreetKit, { a, t1, top }: Tunnel): void {
  const { fx, emx, lights } = kit;
  R(fx, a, top, t1 - a, 200 - top, '#2a1612');
  for (let x = a + 3; x < t1 - 3; x += 7) {
    R(fx, x, top + 2, 3, 198 - top, DARK_RED);
    R(fx, x, 195, 3, 5, '#141012');
  }
  R(fx, a, top + 6, t1 - a, 2, CARVED);
  for (let x = a + 14; x < t1 - 8; x += 27) {
    R(fx, x, top + 1, 1, 5, BLACK);
    R(fx, x - 1, top + 6, 3, 4, '#f4ecd8');
    R(fx, x - 1, top + 6, 3, 1, BLACK);
    R(emx, x - 1, top + 7, 3, 3, '#ffd890');
    lights.push([x, top + 8, 8, '#ffc870']);
  }
}

function nearPosts(kit: StreetKit, { a, t1, top }: Tunnel, big: readonly number[]): void {
  const { fx } = kit;
  const high = 200 - top;
  for (let x = a, n = 0; x < t1 - 4; x += 9, n++) {
    if (big.some((b) => abs(x + 2 - b) <= 9)) continue;
    cover(kit, x, top, 5, high, RED);
    R(fx, x, top, 1, high, lighter(RED, 0.25));
    R(fx, x + 4, top, 1, high, darker(RED, 0.25));
    R(fx, x - 1, 194, 7, 6, BLACK);
    R(fx, x - 1, 194, 7, 1, GLOSS);
    if (n % 2 === 0) continue;
    R(fx, x + 2, 175 + 2 * (n % 3), 1, 5, CARVED);
    R(fx, x + 2, 183 + 2 * (n % 3), 1, 4, CARVED);
  }
  for (const b of big) {
    cover(kit, b - 4, top, 9, high, RED);
    R(fx, b - 4, top, 1, high, lighter(RED, 0.3));
    R(fx, b + 4, top, 1, high, darker(RED, 0.25));
    R(fx, b - 5, 192, 11, 8, BLACK);
    R(fx, b - 5, 192, 11, 1, GLOSS);
    jpDraw(fx, '奉納', b - 3, top + 5, BLACK, 7, { vert: true });
  }
}

function lintel({ fx, Sn }: StreetKit, { a, t1, top }: Tunnel): void {
  const shade = darker(RED, 0.3);
  R(fx, a - 3, top - 4, t1 - a + 6, 2, BLACK);
  R(fx, a - 2, top - 2, t1 - a + 4, 3, RED);
  R(fx, a - 2, top, t1 - a + 4, 1, shade);
  P(fx, a - 4, top - 5, BLACK);
  P(fx, t1 + 3, top - 5, BLACK);
  for (let x = a + 4; x < t1; x += 9) {
    P(fx, x, top - 1, shade);
    P(fx, x, top - 3, GLOSS);
  }
  if (Sn.snow) R(fx, a - 3, top - 5, t1 - a + 6, 1, '#ffffff');
}

/** A tall forest cedar: its needles begin high above the ground. */
function slimCedar({ bx, Sn }: StreetKit, x: number): void {
  const top = 98 + floor(22 * hash(0.77 * x));
  const [skirt, body, light] = Sn.snow ? ['#3e5a4e', '#dfe8f2', '#ffffff'] : ['#2e4a3a', '#3e5e46', '#4e7052'];
  R(bx, x, top + 2, 2, 198 - top, '#3e3028');
  R(bx, x + 1, top + 2, 1, 198 - top, '#2e221c');
  const rows = 36 + floor(14 * hash(1.9 * x));
  for (let r = 0; r < rows; r++) {
    const tier = r % 6;
    const w = round(1 + r / 9 + 0.6 * tier - (r > rows - 5 ? (rows - r < 3 ? 3 : 1) : 0));
    R(bx, x - w, top + r, 2 * w + 2, 1, tier === 5 ? skirt : body);
    if (tier === 2 && w > 1) R(bx, x - w, top + r, 2, 1, light);
  }
}

const GARDEN = 52;

export const torii: DistrictBuilder = function* (kit, { x0, x1 }) {
  const { bx, fx, season, Sn } = kit;
  // Room for a fox at each end, clear of the joints.
  const [a, e] = [x0 + 13, x1 - 4];
  const ridge = (x: number) => 122 + 8 * sin(0.03 * x + 0.5) + 5 * sin(0.11 * x);
  yield* hillSlices(bx, x0 - 10, x1 + 10, underSky(kit, ridge), 200, forestPal(season, '#2e5232'), 1);
  for (let x = a + 6; x < e; x += 15 + floor(9 * hash(0.3 * x))) {
    slimCedar(kit, x);
  }
  const garden = e - a > 140;
  const t1 = garden ? e - GARDEN : e - 8;
  const tunnel = { a, t1, top: topOf(kit, 161) + 5 };
  inside(kit, tunnel);
  nearPosts(kit, tunnel, [round(a + 0.28 * (t1 - a)), round(a + 0.72 * (t1 - a))]);
  lintel(kit, tunnel);
  for (let x = a - 2; x <= t1 + 1; x++) {
    if (hash(1.7 * x + 3) >= 0.55) continue;
    P(fx, x, hash(0.9 * x) < 0.25 ? 198 : 199, Sn.snow ? '#f4f8fc' : x % 3 ? '#5a9a34' : '#7ab848');
  }
  p20Fox(fx, t1 + 7, 200, -1);
  p20Fox(fx, a - 7, 200, 1);
  if (garden) p20Moss(kit, t1 + 14, e);
  kit.lm = [a - 4, tunnel.top - 5, t1 - a + 8, 205 - tunnel.top];
};
