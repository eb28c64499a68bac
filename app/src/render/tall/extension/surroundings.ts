// What fills the window around the scene: a canvas beneath the scene's with sky above and ground below, and at the sides the land of the
// place. The scene is looked at four times a second, and the canvas is painted anew only when something on it has changed.
import type { PageCanvas, PageCtx } from '../../../art/canvas';
import { Surface } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import type { View } from '../../../core/records/view';
import { env } from '../../light/env';
import { turn } from '../../light/turn';
import { box, WIDE_ROOM } from '../../page/box';
import { showDoubles } from '../../page/doubles';
import { mode } from '../../page/fit';
import { pick } from '../../page/pick';
import { deckAt, passed } from '../../sky/deck';
import { buf, page, TALL_H, TALL_W } from '../../surface';
import { frame } from '../../traces';
import { strike } from '../../weather/grade';
import { WXS } from '../../weather/state';
import { beneath } from './beneath';
import { hideBeside, showBeside } from './beside-canvas';
import { onSwitchedOff, placeScene } from './box';
import { tallGroundPaint, tallGroundRead } from './ground';
import { EVERY_OTHER, edgeRows, inWeather, type Land, newFrom, somethingFalls } from './land-beside';
import { outskirts } from './outskirts';
import { paintSky, readSky, starlight } from './sky';
import { hidesSky } from './town';
import { vignette } from './vignette';

const { fade = 0, fadeRows = 60 } = CONFIG.TALL;
/** Seconds from one look at all of it to the next; fog drifts through the scene and beside it. */
const LOOK = { usual: 0.25, quiet: 1, fog: 0.12 };
const { sides: SIDES } = CONFIG.TALL;
const LAND_SHADE = 0.3;
/** Laid over the ground toward the navigation, and over everything when the view is dimmed. */
const NIGHT = '#0a0814';
const { ceil, floor, max, min } = Math;
const half = (v: number) => floor(v + 0.5);

let canvas: PageCanvas | null = null;
let ctx: PageCtx | null = null;
let ground: Surface | null = null;
/** The land beside the scene, and its picture with all that falls from the sky. */
let land: Land | null = null;
let beside: Surface | null = null;
/** Seconds until all is looked at again, and since the land's last picture. */
const clock = { look: 0, picture: 0 };
/** Where and at which hour the last frame was. In another place the next one looks: this one had its whole picture to paint. */
const last = { place: '', hour: 0 };
const NEXT_FRAME = 0.05;
/** Hours by which time never goes on between two frames: it has leapt, and the light with it. Midnight counts as well, and costs a frame. */
const LEAP = 0.2;

/** Where everything lies, in device pixels; columns are those of the scene's own size. */
const at = {
  w: 0,
  h: 0,
  top: 0,
  bottom: 0,
  left: 0,
  q: 1,
  columns: 0,
  before: 0,
  stars: 0,
  dim: 0,
  flash: 0,
  /** Where the clouds of a closed sky have drifted to, from 1 on; 0 under an open one. */
  clouds: 0,
};
const was = { ...at };
/** How much is left of the land before weather or season turned: what surrounds the scene turns with it. */
let turning = 0;

/** Touches on the ground that runs on below the lanes count in the rhythm night. By day a tap counts on what reaches out of the scene. */
function tallFwd(from: PageCanvas): void {
  for (const type of ['pointerdown', 'pointermove', 'pointerup', 'pointercancel'] as const) {
    from.addEventListener(type, (event) => {
      if (!QM.Game?.isNight() && !pick(event.clientX, event.clientY)) return;
      try {
        page?.dispatchEvent(new PointerEvent(type, event));
      } catch {
        // A browser without such events loses only the touches beside the scene.
      }
    });
  }
}

function ensureCanvas(scene: PageCanvas): PageCtx {
  if (ctx && canvas) return ctx;
  ({ canvas, drawing: ctx } = beneath(scene, 'display:block;touch-action:none'));
  canvas.id = 'gameExt';
  tallFwd(canvas);
  return ctx;
}

onSwitchedOff(() => {
  if (canvas) canvas.style.display = 'none';
  hideBeside();
  was.w = 0;
});

/** The land at the sides fades softly to the window's ends. */
function fadeOutward(): void {
  vignette.step = max(SIDES.step, at.before / 6);
  vignette.most = at.before >= WIDE_ROOM ? LAND_SHADE : SIDES.shade;
}

function measure(scene: string, view?: View): void {
  const dpr = devicePixelRatio || 1;
  const off = box.off ?? 0;
  at.w = max(1, half((box.aw + 2 * box.beside) * dpr));
  at.h = max(1, half(box.ah * dpr));
  at.top = half(off * dpr);
  at.bottom = half((off + half(TALL_H * box.u)) * dpr);
  at.left = half((box.ox + box.beside) * dpr);
  at.q = max(1, half(box.u * dpr));
  at.before = max(0, ceil(at.left / at.q));
  at.columns = at.before + TALL_W + ceil(max(0, at.w - at.left - TALL_W * at.q) / at.q);
  const underSky = scene !== 'cut' && scene !== 'car';
  turning = underSky ? turn.left : 0;
  const openSky = underSky && !(view && hidesSky(view));
  at.stars = openSky ? half(32 * starlight()) / 32 : 0;
  at.dim = half(100 * min(1, view?.dim ?? 0)) / 100;
  at.flash = underSky ? half(16 * WXS.flash) / 16 : 0;
  at.clouds = openSky && deckAt(env) ? 1 + passed(env.hour) : 0;
  fadeOutward();
}

/** Remembers the measures; answers whether any has changed. */
function moved(): boolean {
  let changed = false;
  for (const key in at) {
    const name = key as keyof typeof at;
    if (was[name] !== at[name]) changed = true;
    was[name] = at[name];
  }
  return changed;
}

/** It lights all around the scene as it does the scene. */
function inLightning(picture: Surface): Surface {
  if (at.flash <= 0) return picture;
  const lit = new Surface(picture.width, picture.height);
  lit.px.set(picture.px);
  strike(lit, env.dark, at.flash);
  return lit;
}

// Sky, ground and sides each go on for one row or column beneath the scene: see `reachUnder`.

function skyAbove(x: PageCtx, left: number): void {
  const rows = ceil(at.top / at.q) + 1;
  const picture = inLightning(paintSky(at.columns, rows, at.before, at.stars, at.clouds > 0, turning));
  x.drawImage(picture, left, at.top - rows * at.q, at.columns * at.q, rows * at.q);
  x.drawImage(picture, 0, rows - 1, at.columns, 1, left, at.top, at.columns * at.q, at.q);
}

function groundBelow(x: PageCtx, left: number): void {
  const rows = ceil((at.h - at.bottom) / at.q) + 1;
  if (ground?.width !== at.columns || ground.height !== rows) ground = tallGroundPaint(at.columns, rows, at.before);
  const shown = inLightning(ground);
  x.drawImage(shown, left, at.bottom, at.columns * at.q, rows * at.q);
  x.drawImage(shown, 0, 0, at.columns, 1, left, at.bottom - at.q, at.columns * at.q, at.q);
  if (!fade) return;
  x.fillStyle = NIGHT;
  for (let s = 0, y = at.bottom; y < at.h; s++, y += 4 * at.q) {
    x.globalAlpha = min(fade, (fade * 4 * (s + 1)) / fadeRows);
    // The row beneath the scene darkens with the first: on a scaled screen the browser mixes a little of it into that one.
    const beneathScene = s ? 0 : at.q;
    x.fillRect(0, y - beneathScene, at.w, 4 * at.q + beneathScene);
  }
  x.globalAlpha = 1;
}

/** The scene fills the window. Hidden, the canvas beneath it costs the browser nothing. */
const covered = (): boolean => at.top <= 0 && at.bottom >= at.h && at.left <= 0 && at.left + TALL_W * at.q >= at.w;

function fitCanvas(): void {
  const { style } = canvas!;
  const size = ctx!.canvas;
  if (size.width !== at.w || size.height !== at.h) [size.width, size.height] = [at.w, at.h];
  style.left = '0';
  style.top = `${box.above}px`;
  style.width = `${box.aw + 2 * box.beside}px`;
  style.height = `${box.ah}px`;
}

/** Over all that surrounds the scene. */
function dim(x: PageCtx): void {
  x.globalAlpha = 0.8 * at.dim;
  x.fillStyle = NIGHT;
  x.fillRect(0, 0, at.w, at.h);
  x.globalAlpha = 1;
}

function repaint(x: PageCtx): void {
  canvas!.style.visibility = covered() ? 'hidden' : '';
  if (covered()) return;
  fitCanvas();
  x.setTransform(1, 0, 0, 1, 0, 0);
  x.imageSmoothingEnabled = false;
  x.globalAlpha = 1;
  const left = at.left - at.before * at.q;
  if (at.top > 0) skyAbove(x, left);
  if (at.bottom < at.h) groundBelow(x, left);
  if (at.dim > 0) dim(x);
}

function showLand(fromRow: number): void {
  const { left, before, q, top } = at;
  if (!beside || at.columns === TALL_W || covered()) hideBeside();
  else {
    const over = at.dim > 0 ? dim : undefined;
    showBeside(beside, page!, { left: left - before * q, top, q, before, above: box.above }, fromRow, over);
  }
}

/** Paints the land beside the scene: all of it at a look, else what moves there when that is due. Answers whether it has a new picture. */
function paintLand(view: View, { paint, pass = paint, pace }: Land, looks: boolean): boolean {
  const { columns, before } = at;
  const strikes = at.flash > 0;
  const falls = strikes || somethingFalls(view);
  const moves = pace?.(view, before, columns - before - TALL_W) ?? null;
  const due = strikes ? 0 : (moves ?? (falls ? EVERY_OTHER : Number.POSITIVE_INFINITY));
  if (!looks && clock.picture < due) return false;
  clock.picture = 0;
  if (looks || moves !== null) beside = (looks ? paint : pass)(view, view.t, columns, before);
  if (falls) beside = inWeather(view, view.t, before);
  return true;
}

/** Takes the colours of sky and ground from the rows between them; answers whether they are others now. */
function readColours(): boolean {
  // What lightning shows isn't the colour of the land.
  if (at.flash > 0) return false;
  const { first, last } = land ? edgeRows(at.before) : { first: buf, last: buf };
  const otherSky = readSky(first);
  const otherGround = tallGroundRead(last, land ? at.before : 0);
  if (otherGround) ground = null;
  return otherSky || otherGround || turning > 0;
}

/** A picture that fills the window: its size, and how many of its columns and rows come before the scene's first. */
export interface Whole {
  w: number;
  h: number;
  left: number;
  top: number;
}

/** How large a film has to be to fill the window; null where the scene alone does, or the interface frames it. */
export function wholeWindow(elapsed: number): Whole | null {
  if (!box.on || !page || mode === 'wide') return null;
  placeScene('cut', elapsed || 0.016);
  measure('cut');
  if (covered()) return null;
  const top = ceil(max(0, at.top) / at.q);
  return { w: at.columns, h: top + TALL_H + ceil(max(0, at.h - at.bottom) / at.q), left: at.before, top };
}

/** Shows the parts of such a picture that lie beside the scene. */
export function layWhole(picture: PageCanvas, { w, h, left, top }: Whole): void {
  const x = ensureCanvas(page!);
  canvas!.style.display = 'block';
  canvas!.style.visibility = '';
  fitCanvas();
  x.setTransform(1, 0, 0, 1, 0, 0);
  x.imageSmoothingEnabled = false;
  x.drawImage(picture, at.left - left * at.q, at.top - top * at.q, w * at.q, h * at.q);
  hideBeside();
  // Whatever comes next is painted anew.
  was.w = 0;
}

/**
 * Whether the first picture of a place, or after a leap of time, has to wait a frame for its surroundings: one of them alone would stand in the
 * other place or light. From carriage to carriage the picture slides, and waits for nothing.
 */
export function awaitSurroundings(): boolean {
  const { place } = frame;
  const aboard = last.place.startsWith('car') && place.startsWith('car');
  const leapt = Math.abs(env.hour - last.hour) > LEAP;
  if ((last.place === place || aboard) && !leapt) return false;
  Object.assign(last, { place, hour: env.hour });
  if (!box.on || covered()) return false;
  clock.look = 0;
  // From now on all canvases come into sight together.
  showDoubles();
  return true;
}

/** Another land, or more or less of it, is looked at at once. */
function chooseLand(view?: View): void {
  const now = view && at.columns > TALL_W ? outskirts(view) : null;
  if (land === now && at.columns === was.columns && at.before === was.before) return;
  land = now;
  beside = ground = null;
  clock.look = 0;
}

/** Whether all is looked at in this frame. */
function looksNow(dt: number, view?: View): boolean {
  if (last.place !== frame.place) clock.look = min(clock.look, NEXT_FRAME);
  Object.assign(last, { place: frame.place, hour: env.hour });
  if (turning > 0) clock.look = min(clock.look, EVERY_OTHER);
  clock.look -= dt;
  clock.picture += dt;
  if (clock.look > 0) return false;
  const fogDrifts = WXS.fogK > 0 && land && !land.pass;
  clock.look = view?.lowFx ? LOOK.quiet : fogDrifts ? LOOK.fog : LOOK.usual;
  return true;
}

export function tallExt(view: View | undefined, scene: string, elapsed: number): void {
  if (!box.on || !page || mode === 'wide') return;
  const dt = elapsed || 0.016;
  placeScene(scene, dt);
  const x = ensureCanvas(page);
  if (was.w === 0) {
    clock.look = 0;
    canvas!.style.display = 'block';
  }
  measure(scene, view);
  chooseLand(view);
  const looks = looksNow(dt, view);
  const painted = !!view && !!land && paintLand(view, land, looks);
  const recoloured = looks && readColours();
  measure(scene, view);
  const elsewhere = moved();
  if (elsewhere || recoloured) repaint(x);
  if (elsewhere || painted) showLand(elsewhere ? 0 : newFrom);
}
