// The valley beside the home station in daylight colours, in pieces as wide as the scene: hedge and trees carry the houses' row on, the
// wires run from pole to pole, and platform, line and meadow continue.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { season as palette, type SeasonPalette } from '../../../art/sky';
import { type Ctx, Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { wrap } from '../../../core/wrap';
import { TALL_H, TALL_W } from '../../surface';
import { homePalette } from '../grass';
import { bank, line } from '../station/ground';
import { meadow } from '../station/meadow';
import { paving } from '../station/platform';
import { seasonShrub, snowMound } from '../station/shrubs';
import { BUSH, hedgeBush, powerPole, tree, yearsTree } from '../station/trees';
import { villageBeside } from '../station/village';

const { floor, round } = Math;
const PLATFORM = 160;
/** After so many columns sleepers, slabs and joints come again alike. */
const PERIOD = 160;

/** Platform, line and grass as wide as the scene. */
export function openGround(season: string): Surface {
  const picture = new Surface(TALL_W, TALL_H);
  const x = picture.getContext();
  const sn = homePalette(season);
  paving(x, !!sn.snow);
  line(x, !!sn.snow);
  bank(x, sn, season);
  meadow(x, sn, season);
  return picture;
}

function layGround(picture: Surface, ground: Surface, from: number): void {
  for (let y = PLATFORM; y < TALL_H; y++) {
    for (let x = 0; x < TALL_W; x++) picture.px[y * TALL_W + x] = ground.px[y * TALL_W + wrap(from + x, PERIOD)];
  }
  picture.touch();
}

/** The scene has the bush that reaches behind the house, and no room for more. */
function hedge(x: Ctx, sn: SeasonPalette, from: number): void {
  for (let k = floor(from / BUSH) - 1; k * BUSH < from + TALL_W + BUSH; k++) {
    if (k <= 0 || k * BUSH > TALL_W) hedgeBush(x, k, sn);
  }
}

/** Columns from one tree to the next, more or less. */
const APART = 31;

function trees(x: Ctx, season: string, from: number): void {
  for (let k = floor(from / APART) - 1; k * APART < from + TALL_W + APART; k++) {
    const cx = k * APART + round(14 * hash(4.3 * k));
    const r = 9 + round(7 * hash(8.9 * k));
    if (cx + r < -4 || cx - r > TALL_W + 8) tree(x, cx, 152 + round(5 * hash(6.1 * k)), r, season, r > 12);
  }
  // These two stand at the scene's own edges.
  yearsTree(x, season);
  tree(x, 5, 150, 9, season);
}

const WIRE = '#2a2430';

function wire(x: Ctx, x0: number, x1: number, row: number, sag: number): void {
  for (let c = x0; c <= x1; c++) {
    const u = (c - x0) / (x1 - x0);
    P(x, c, row + round(4 * sag * u * (1 - u)), WIRE);
  }
}

const SPAN = 82;
const RIGHT_POLE = 176;
/** The house's own wires come from a pole that stands lower. */
const LEFT_POLE = -9;
const LOWER = 5;

function poles(x: Ctx, from: number): void {
  for (let c = RIGHT_POLE; c < from + TALL_W + SPAN; c += SPAN) {
    powerPole(x, c, 152);
    wire(x, c + 7, c + SPAN - 7, 99, 6);
    wire(x, c + 4, c + SPAN - 4, 105, 5);
  }
  for (const row of [104, 110]) R(x, LEFT_POLE + 2, row, -LEFT_POLE - 2, 1, WIRE);
  x.save();
  x.translate(0, LOWER);
  for (let c = LEFT_POLE; c > from - SPAN; c -= SPAN) {
    powerPole(x, c, 152);
    wire(x, c - SPAN + 7, c - 7, 99, 6);
    wire(x, c - SPAN + 4, c - 4, 105, 5);
  }
  x.restore();
}

/** Columns from one group of shrubs on the meadow to the next, more or less; the nearer ones are larger. */
const GROUPS = 44;

function shrubs(x: Ctx, season: string, from: number): void {
  for (let k = floor(from / GROUPS) - 1; k * GROUPS < from + TALL_W + GROUPS; k++) {
    const cx = k * GROUPS + round(18 * hash(3.7 * k));
    if (cx > -26 && cx < TALL_W + 26) continue;
    const near = hash(7.3 * k + 0.4);
    const [by, r] = [232 + round(70 * near), 6 + round(6 * near)];
    if (season === 'winter' && hash(4.9 * k) < 0.6) {
      snowMound(x, cx, by, r);
      continue;
    }
    const side = hash(2.1 * k) < 0.5 ? -1 : 1;
    seasonShrub(x, cx + side * round(1.6 * r), by - 3, round(0.65 * r), season, 3 + 7 * hash(k));
    seasonShrub(x, cx, by, r, season, 9 * hash(1.3 * k));
  }
}

/** The piece whose first column is `from`, without hills and sky. */
export function valleyPiece(picture: Surface, ground: Surface, view: View, from: number): void {
  const x = picture.getContext();
  const season = view.season || 'autumn';
  x.clearRect(0, 0, TALL_W, TALL_H);
  villageBeside(x, view, from);
  x.save();
  x.translate(-from, 0);
  poles(x, from);
  trees(x, season, from);
  hedge(x, palette(season), from);
  x.restore();
  layGround(picture, ground, from);
  x.save();
  x.translate(-from, 0);
  shrubs(x, season, from);
  x.restore();
}
