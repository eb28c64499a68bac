// A new weather, season or building doesn't cut in: the land as it was fades out over the land as it is. Each scene calls `fadeLand` once
// its still world lies in the frame and nothing that moves: trains and people would else be seen twice. Their light turns in light/turn.ts.
import { clamp } from '../../art/kit';
import type { Surface } from '../../art/surface';
import { onNewGame } from '../../core/new-game';
import { TURNING, turn } from '../light/turn';
import { buf, W } from '../surface';
import { frame } from '../traces';
import { type Part, shownPart } from './onto-frame';

/** A still picture, and which part of it was painted. Of a layer before a train only what is painted on it counts. */
interface Still {
  px: Uint32Array;
  part: Part;
  layer: Surface | null;
}
const still = (): Still => ({ px: new Uint32Array(0), part: { left: 0, top: 0, right: 0, bottom: 0 }, layer: null });

/** The picture that fades, since when, and the one of the frame before with its place and the changes until then. */
const fading = () => ({
  old: still(),
  since: Number.NEGATIVE_INFINITY,
  shown: still(),
  t: 0,
  by: null as Surface | null,
  place: '',
  changes: 0,
});
type Fading = ReturnType<typeof fading>;
const land = fading();
const beside = { land: fading(), front: fading() };
const others = new Map<string, Fading>();
onNewGame(() => {
  for (const one of [land, beside.land, beside.front, ...others.values()]) one.by = null;
});

let asked = 0;
const changes = () => asked + turn.n;

/** For whoever is about to put something new into the still world. */
export const turnWithNextFrame = (): void => {
  asked++;
};

/** How much of the land before is left. Rows from `end` on go by, and are soon new at once. */
const before = { left: 0, end: 0 };
/** Rows, as a share of the picture's, over which the old land thins out below `end`: no edge shows there. */
const SOFT = 0.16;

/** How much of the old land is left on a row. */
const leftOn = (y: number): number => before.left * clamp(1 - (y - before.end) / (SOFT * buf.height), 0, 1);

/** Where the camera has moved on, the picture ends softly: 1 within it, 0 from its edge on. */
function within(at: number, from: number, to: number, a: number, b: number): number {
  const before = from < a ? clamp((at - a) / (3 * (a - from)), 0, 1) : 1;
  return to > b ? Math.min(before, clamp((b - 1 - at) / (3 * (to - b)), 0, 1)) : before;
}

let columns = new Uint16Array(0);

/** `strength` is in 256ths. */
function fadeRow(old: Uint32Array, row: number, left: number, right: number, strength: number): void {
  const [px, shares] = [buf.px, columns];
  for (let x = left | 0, i = (row + left) | 0; x < right; x++, i++) {
    const was = old[i] | 0;
    const is = px[i] | 0;
    if (was === is) continue;
    const k = Math.imul(strength, shares[x]) >> 8;
    const rb = (Math.imul(was & 0xff00ff, k) + Math.imul(is & 0xff00ff, 256 - k)) >>> 8;
    const g = (Math.imul(was & 0xff00, k) + Math.imul(is & 0xff00, 256 - k)) >>> 8;
    px[i] = 0xff000000 | (rb & 0xff00ff) | (g & 0xff00);
  }
}

/** The same where such a layer hides what is behind it, or did. */
function fadeFrontRow({ px, layer }: Still, now: Surface, row: number, left: number, right: number, k: number): void {
  const [a, b] = [layer!.px, now.px];
  for (let x = left; x < right; x++) {
    const from = x;
    while (x < right && (a[row + x] | b[row + x]) >>> 31) x++;
    if (x > from) fadeRow(px, row, from, x, k);
  }
}

function fade({ old, shown }: Fading, rest: (y: number) => number): void {
  const { left, top, right, bottom } = shownPart();
  const { left: a, top: from, right: b, bottom: to } = old.part;
  if (columns.length < W) columns = new Uint16Array(W);
  for (let x = left; x < right; x++) columns[x] = Math.round(256 * within(x, left, right, a, b));
  for (let y = top; y < bottom; y++) {
    const k = Math.round(256 * rest(y) * within(y, top, bottom, from, to));
    if (!k) continue;
    if (shown.layer) fadeFrontRow(old, shown.layer, y * W, left, right, k);
    else fadeRow(old.px, y * W, left, right, k);
  }
  buf.touch();
}

function remember(it: Fading, t: number): void {
  const { shown } = it;
  if (shown.px.length !== buf.px.length) shown.px = new Uint32Array(buf.px.length);
  const { top, bottom } = Object.assign(shown.part, shownPart());
  shown.px.set(buf.px.subarray(top * W, bottom * W), top * W);
  Object.assign(it, { t, by: buf, place: frame.place, changes: changes() });
}

/** Seconds after which nobody remembers the picture before; in quiet mode the land beside the scene has a new one once a second. */
const FORGOTTEN = 2;

/** Notes what the frame before showed if that is to fade from now on; answers how much of it is left. */
function leftOf(it: Fading, t: number): number {
  const seen = it.by === buf && it.place === frame.place && t > it.t && t - it.t < FORGOTTEN;
  if (!seen) it.since = Number.NEGATIVE_INFINITY;
  else if (it.changes !== changes()) {
    [it.old, it.shown] = [it.shown, it.old];
    it.since = it.t;
  }
  return Math.max(0, 1 - (t - it.since) / TURNING);
}

/** Without time going on it is a photo or a new size that asks. */
const asksAgain = (it: Fading, t: number) => frame.stateless > 0 || t === it.t;

/** Answers whether anything fades. */
export function fadeLand(t: number, end = buf.height): boolean {
  if (asksAgain(land, t)) return false;
  before.left = leftOf(land, t);
  before.end = end;
  if (before.left > 0) fade(land, leftOn);
  remember(land, t);
  return before.left > 0;
}

/**
 * For another part of the still world, by a name, once it lies in the frame: a layer that stands before a train that may be moving, or all that
 * lies there by now.
 */
export function fadeLayer(t: number, name: string, layer: Surface | null = null): void {
  const it = others.get(name) ?? fading();
  others.set(name, it);
  if (asksAgain(it, t)) return;
  const left = leftOf(it, t);
  it.shown.layer = layer;
  if (left > 0) fade(it, () => left);
  remember(it, t);
}

/**
 * For the land beside a wide window's scene, at the same stage as the scene's own, and for a layer there that stands before a train. They are
 * painted less often, and follow the scene.
 */
export function fadeBeside(t: number, layer: Surface | null = null): void {
  const it = layer ? beside.front : beside.land;
  if (asksAgain(it, t)) return;
  leftOf(it, t);
  it.shown.layer = layer;
  if (before.left > 0 && Number.isFinite(it.since)) fade(it, leftOn);
  remember(it, t);
}
