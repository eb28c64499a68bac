// What a lived-in house has that its plan leaves out: tiles, the eaves' shade, a downpipe, bedding over the sill, an aerial or a chimney, and
// something that leans at the seam to the house before it.
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker, lighter } from '../../scenery/shades';
import { kanbanDraw } from '../street/boards';
import { w21H } from '../street/small-things';
import type { House, StreetKit } from '../street/types';
import { beforeHouses } from './lit';
import { w21Lum, w21Shade } from './small-kit';
import { W21K, W21P, W21S } from './things/seam';

/**
 * Adds lived-in things to a house that is already painted. w21Facade tiles and shades the roof,
 * then runs the solid things, inside beforeHouses when it paints on the street's front layer, so
 * that the windows they cover go dark. One seed taken from the house's column feeds w21H, whose
 * second argument keeps the choices apart. kit.w21last and kit.w21pk hand the previous right edge
 * and seam thing on, so neighbours have to come from left to right.
 */
const { abs, floor, max, round } = Math;

function tiles(x: Ctx, { X, w, top, roofCol: rc }: House): void {
  // With w = 30 the ridge is 22 wide, and the three courses under it widen to 25, 28 and 31. The
  // minimum of 4 keeps a ridge on very narrow houses.
  const ridge = max(4, w - 8);
  const rx = round(X + w / 2 - ridge / 2);
  R(x, rx - 1, top - 6, ridge + 2, 1, darker(rc, 0.45));
  for (let c = rx + 1; c < rx + ridge - 1; c += 3) P(x, c, top - 6, lighter(rc, 0.32));
  for (const end of [rx - 2, rx + ridge]) R(x, end, top - 7, 2, 2, darker(rc, 0.5));
  const course = darker(rc, 0.22);
  for (let k = 1; k < 4; k++) {
    const ww = round(ridge + ((w + 4 - ridge) * k) / 4);
    const from = round(X + w / 2 - ww / 2);
    for (let c = from + 1 + (k % 2); c < from + ww - 1; c += 3) P(x, c, top - 5 + k, course);
  }
}

function downpipe(kit: StreetKit, x: Ctx, { X, w, top, wall, roof, mode }: House, s: number): void {
  const h = w21H(s, 1);
  if (roof === 'flat' || mode === 'neon' || h >= 0.4) return;
  const colour = kit.w21m ? '#9a9ea6' : w21Lum(wall) < 0.42 ? '#8a7a5a' : '#6a8a7c';
  // The same number that allowed the pipe picks its side: below 0.2 left, from 0.2 up to 0.4
  // right. Its brackets point towards the middle of the wall.
  const [px, inward] = h < 0.2 ? [X + 1, 1] : [X + w - 2, -1];
  R(x, px, top, 1, 200 - top, colour);
  for (let y = top + 4; y < 197; y += 9) P(x, px + inward, y, darker(colour, 0.3));
  P(x, px, 199, darker(colour, 0.45));
}

function futon(x: Ctx, cx: number, sill: number, pink: boolean): void {
  R(x, cx - 4, sill - 1, 9, 5, '#f4f0ec');
  R(x, cx - 4, sill - 1, 9, 1, '#d8d0cc');
  R(x, cx - 4, sill + 2, 9, 1, pink ? '#e8a8b8' : '#8ab0d8');
  R(x, cx + 4, sill, 1, 4, '#d0c8c4');
  P(x, cx - 3, sill - 2, '#e8c040');
  P(x, cx + 3, sill - 2, '#e8c040');
}

function windowBox(x: Ctx, cx: number, sill: number, flowers: readonly string[], s: number): void {
  R(x, cx - 5, sill, 10, 2, '#8a5a34');
  R(x, cx - 5, sill, 10, 1, '#a87a4a');
  for (let j = 0; j < 5; j++) {
    P(x, cx - 4 + 2 * j, sill - 1, j % 2 ? '#4e9a3a' : '#3e7a34');
    // An empty flower list leaves a box of leaves, and the check keeps the remainder from being
    // taken by zero.
    if (flowers.length && w21H(s, 20 + j) < 0.6) P(x, cx - 4 + 2 * j, sill - 2, flowers[j % flowers.length]);
  }
}

const BOXES = new Set(['sash', 'balcony', 'shoji']);

function upstairs(kit: StreetKit, x: Ctx, { X, w, top, floors, floorH, mode, st }: House, s: number): void {
  if (floors < 2 || mode === 'neon') return;
  const h = w21H(s, 2);
  const cx = X + floor(w / 2);
  const sill = top + floorH - 4;
  const dry = kit.season !== 'rainy' && kit.season !== 'winter';
  // A low h that fails the bedding's other tests still falls through to the box: 0.15 in a winter
  // without snow gives one if the upper window is among BOXES.
  if (h < 0.2 && kit.w21m && dry) futon(x, cx, sill, h < 0.1);
  else if (h < 0.42 && !kit.Sn.snow && BOXES.has(st.up[0])) windowBox(x, cx, sill, kit.Sn.flower, s);
}

/** A roof may be lower there than at its ridge: how many rows of sky are left below row `y`. */
function gapBelow({ front }: StreetKit, ax: number, y: number): number {
  // Counts unpainted pixels downwards and stops at 8, so an empty column cannot stretch a mast
  // without end.
  let gap = 0;
  while (gap < 8 && front.px[(y + gap) * front.width + ax] === 0) gap++;
  return gap;
}

function aerial(x: Ctx, ax: number, top: number, gap: number): void {
  // Nine rows end at top - 6 and the gap is measured from top - 5, so a gap of 3 brings the foot
  // to top - 3, right on the roof.
  R(x, ax, top - 14, 1, 9 + gap, '#6a6e76');
  R(x, ax - 3, top - 13, 7, 1, '#7a7e86');
  R(x, ax - 2, top - 11, 5, 1, '#7a7e86');
  P(x, ax, top - 15, '#8a8e96');
}

function onRoof(kit: StreetKit, x: Ctx, { X, w, top, roof, mode }: House, s: number): void {
  if (roof === 'flat' || mode === 'neon') return;
  const h = w21H(s, 3);
  const ax = X + 5 + floor(w21H(s, 4) * max(1, w - 10));
  if (kit.w21m && h < 0.28) aerial(x, ax, top, gapBelow(kit, ax, top - 5));
  else if (kit.w21v && h < 0.3) {
    // The stack is three columns wide, so the side with more sky under it sets the length; the
    // other corner just sinks into the roof.
    const gap = Math.max(gapBelow(kit, ax - 1, top - 4), gapBelow(kit, ax + 1, top - 4));
    R(x, ax - 1, top - 11, 3, 7 + gap, '#6a5a50');
    R(x, ax - 2, top - 12, 5, 1, kit.Sn.snow ? '#f4f8fc' : '#4a3e38');
    P(x, ax - 1, top - 10, '#8a7a6e');
    if (kit.season !== 'summer') kit.smk21.push([ax, top - 13, 20 * h]);
  } else if (h > 0.9 && roof === 'gable') {
    const cx = X + floor(w / 2);
    R(x, cx, top - 12, 1, 5, '#3a3a42');
    kit.vane21.push([cx, top - 13, 30 * h]);
  }
}

/** What stands between this house and the one before it, if they touch. */
function atSeam(kit: StreetKit, x: Ctx, { X, mode, st }: House, s: number): void {
  if (abs(kit.w21last - X) > 5 || w21H(s, 6) >= 0.62 || mode === 'neon') return;
  const usual = W21K[st.vil ? 'v' : kit.w21m ? 'm' : 't'];
  const i = floor(w21H(s, 7) * usual.length);
  let kind: string = usual[i];
  const seasonal = W21S[kit.season];
  if (seasonal && w21H(s, 8) < 0.38) kind = seasonal[floor(w21H(s, 9) * seasonal.length)];
  // A repeat gives way to the next usual thing, wrapping at the end of the list; this also
  // replaces a seasonal thing that has just been used.
  if (kind === kit.w21pk) kind = usual[(i + 1) % usual.length];
  kit.w21pk = kind;
  W21P[kind](x, X, kit);
}

/** Adds its lived-in things to a finished house. */
export function w21Facade(kit: StreetKit, x: Ctx, house: House): void {
  // Glow goes to the first of the layers that beforeHouses clears and restores.
  kit.emx = kit.emS[0];
  const { X, w, top, floors, groundH, roof } = house;
  const s = kit.w21s + 0.53 * X;
  if (roof === 'kawara' && !kit.Sn.snow) tiles(x, house);
  if (roof !== 'flat') w21Shade(x, X, top, w, 2, 0.15);
  if (roof === 'kawara' && (floors === 2 || floors === 3)) w21Shade(x, X, 200 - groundH, w, 1, 0.2);
  const solid = () => {
    downpipe(kit, x, house, s);
    upstairs(kit, x, house, s);
    onRoof(kit, x, house, s);
    atSeam(kit, x, house, s);
    // The shop's name stays readable.
    if (kit.kbLast) kanbanDraw(kit, x, kit.kbLast);
  };
  if (x === kit.fx) beforeHouses(kit, X - 9, X + w + 9, solid);
  else solid();
  // Set last, because atSeam has to compare X with the house before this one.
  kit.w21last = X + w;
}
