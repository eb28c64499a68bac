// The land beside the scene, whatever place it is: each paints its own, and over all of it lies what lies over the scene, too: wet air, a red
// evening, what falls from the sky. Outward it darkens.
import { Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { fog } from '../../light/damp';
import { env } from '../../light/env';
import { guarded, paint } from '../../paint';
import { momentFalls, momentOnGround, wx21Draw } from '../../shared/moments/weather/draw';
import { washBeside } from '../../shared/moments/weather/washes';
import { skyBeside } from '../../sky/tall';
import { B, besideScene, buf, sceneFrom, TALL_H, TALL_W, W } from '../../surface';
import { frame } from '../../traces';
import { gradeFrame, strike } from '../../weather/grade';
import { dropsBeside, snowyAir, weatherFalls, wetLook } from '../../weather/overlay';
import { WXS } from '../../weather/state';
import { ROWS } from './ground';
import { sideShade, vignette } from './vignette';

/** As high as the scene; the scene's own columns, `before` of which come first, are of no matter. */
type Paint = (view: View, t: number, width: number, before: number) => Surface;

/** What lies beside the scene. All surroundings are looked at a few times a second, and painted then. */
export interface Land {
  paint: Paint;
  /** Seconds from one picture to the next while something moves on it; null while nothing does. Asked in every frame. */
  pace?(view: View, before: number, after: number): number | null;
  /** Paints what has moved; without it all is painted. */
  pass?: Paint;
}

/** The pace of what moves evenly: every other frame, a little early. */
export const EVERY_OTHER = 0.05;

/** First columns of pieces as wide as the scene, on both sides of it. */
export function pieces(width: number, before: number): number[] {
  const all: number[] = [];
  for (let x = before - TALL_W * Math.ceil(before / TALL_W); x < width; x += TALL_W) if (x !== before) all.push(x);
  return all;
}

let shades = new Uint8Array(0);
let shadesFor = '';

/** How dark each column is in each of the four rows after which the dither comes again, in 256ths. */
function shadesNow(): Uint8Array {
  const key = `${W}|${sceneFrom}|${vignette.step}|${vignette.most}`;
  if (shadesFor === key) return shades;
  shadesFor = key;
  shades = new Uint8Array(4 * W);
  for (let y = 0; y < 4; y++) {
    for (let x = 0; x < W; x++) shades[y * W + x] = Math.round(255 * sideShade(x, y, sceneFrom));
  }
  return shades;
}

/** So many 256ths of a pixel, and the rest of the page's dark. */
const darkened = (p: number, k: number): number =>
  0xff000000 |
  (((Math.imul(p & 0xff00ff, k) + Math.imul(0x14000a, 256 - k)) >>> 8) & 0xff00ff) |
  (((Math.imul(p & 0xff00, k) + Math.imul(0x800, 256 - k)) >>> 8) & 0xff00);

function darkenOutward(fromRow: number): void {
  const dark = shadesNow();
  const { px } = buf;
  for (let y = fromRow; y < TALL_H; y++) {
    for (let x = 0; x < W; x++) {
      const by = dark[(y & 3) * W + x];
      if (by) px[y * W + x] = darkened(px[y * W + x], 256 - by);
    }
  }
}

let picture = new Surface(1, 1);
/** The window's first and last rows, before the land darkens outward: what lies above and below goes on in their colours. */
const edge = { first: new Surface(1, 2), last: new Surface(1, ROWS) };

/** Those of scene and land together. */
export function edgeRows(before: number): typeof edge {
  const { first, last } = edge;
  const put = (rows: Surface, y: number, from: number) =>
    rows.px.set(buf.px.subarray(from * TALL_W, (from + 1) * TALL_W), y * rows.width + before);
  for (let y = 0; y < first.height; y++) put(first, y, y);
  for (let y = 0; y < last.height; y++) put(last, y, TALL_H - ROWS + y);
  return edge;
}

/** The first row that the last picture has changed. */
export let newFrom = 0;

/** What was painted on the wide buffer is the land beside the scene now, from a row on. */
export function finish(view: View, fromRow = 0): Surface {
  newFrom = fromRow;
  if (picture.width !== W) {
    picture = new Surface(W, TALL_H);
    Object.assign(edge, { first: new Surface(W, 2), last: new Surface(W, ROWS) });
  }
  if (view.scene !== 'car') {
    if (wetLook() > 0) gradeFrame(wetLook(), env.dark, 0, fromRow);
    snowyAir(fromRow);
    washBeside(view, fromRow);
  }
  edge.first.px.set(buf.px.subarray(0, 2 * W));
  edge.last.px.set(buf.px.subarray((TALL_H - ROWS) * W));
  darkenOutward(fromRow);
  picture.px.set(buf.px.subarray(fromRow * W), fromRow * W);
  picture.touch();
  return picture;
}

/** `paintLand` finds the sky painted. */
export const underSky = (view: View, t: number, width: number, before: number, paintLand: () => void): Surface =>
  besideScene(width, before, () => {
    skyBeside(buf, view, t, -before);
    guarded('the land beside the scene', paintLand, []);
    return finish(view);
  });

/** Before the hills of home. In quiet mode the scene's land is one picture, and fog lies only before all of it. */
export function fogBeforeHills({ scene }: View, t: number): void {
  if (WXS.fogK > 0 && (!frame.low || scene === 'night')) paint(fog, t, 0.9);
}

export const somethingFalls = (view: View): boolean => view.scene !== 'car' && (weatherFalls() || momentFalls(view));

/** The same land with what falls from the sky now, in a flash of lightning. */
export const inWeather = (view: View, t: number, before: number): Surface =>
  besideScene(picture.width, before, () => {
    newFrom = 0;
    buf.px.set(picture.px);
    paint(momentOnGround, B, view, false);
    dropsBeside(t);
    if (WXS.flash > 0.02) strike(buf, env.dark, WXS.flash);
    if (momentFalls(view)) paint(wx21Draw, B, view, t, false);
    buf.touch();
    return buf;
  });
