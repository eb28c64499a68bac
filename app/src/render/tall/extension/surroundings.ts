// What fills the window around the scene: a canvas beneath the scene's, with sky above, ground below, and at the sides the land of the
// place, or what the edges of a landmark show. The scene is looked at four times a second, and the canvas is painted anew only when
// something on it has changed.
import type { PageCanvas, PageCtx } from '../../../art/canvas';
import { mix3, type Triple } from '../../../art/kit';
import { Surface } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import type { View } from '../../../core/records/view';
import { opaque } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { turn } from '../../light/turn';
import { box, WIDE_ROOM } from '../../page/box';
import { pageColor } from '../../page/color';
import { mode } from '../../page/fit';
import { pick } from '../../page/pick';
import { oncomingInSight } from '../../ride/stops/oncoming';
import { deckAt, passed } from '../../sky/deck';
import { page, TALL_H, TALL_W } from '../../surface';
import { cityKit, seenFromNear } from '../../town/tall/kit';
import { frame, RIDE } from '../../traces';
import { strike } from '../../weather/grade';
import { WXS } from '../../weather/state';
import { beneath } from './beneath';
import { onSwitchedOff, placeScene } from './box';
import { tallGroundPaint, tallGroundRead } from './ground';
import { inWeather, lastRows, somethingFalls } from './land-beside';
import { carriageBeside, onRide, paintOutskirts, passesFrom, rollOutskirts } from './outskirts';
import { PAGE, paintSides, readSides, vignette } from './sides';
import { readSky, starlight, tallSky } from './sky';
import { isOld } from './street';
import { paintValley, rollsBeside } from './valley';
import { hideValley, reachUnder, showValley } from './valley-canvas';

const { fade = 0, fadeRows = 60 } = CONFIG.TALL;
const LOOK = 0.25;
const QUIET_LOOK = 1;
/** Fog drifts through the scene and beside it. */
const FOG_LOOK = 0.12;
/** Seconds from one picture of falling rain, or of the land that a ride passes, to the next: every other frame, a little early. */
const DROPS = 0.05;
const { sides: SIDES } = CONFIG.TALL;
const VALLEY_SHADE = 0.3;
/** Laid over the ground toward the navigation, and over everything when the view is dimmed. */
const NIGHT = '#0a0814';
const { ceil, floor, max, min } = Math;
const half = (v: number) => floor(v + 0.5);

let canvas: PageCanvas | null = null;
let ctx: PageCtx | null = null;
let ground: Surface | null = null;
let sides: Surface | null = null;
/** What goes on beside the scene, before anything falls from the sky. */
let still: Surface | null = null;
let untilLook = 0;
/** The place that was looked at. In another one the next frame looks: this one had its whole picture to paint. */
let place = '';
const NEXT_FRAME = 0.05;
let untilDrops = 0;
/** The home station is shown: its valley goes on beside it. */
let inValley = false;
/** A town, a ride or the fields: their land goes on, too. */
let inOutskirts = false;
const BESIDE = new Set(['town', 'car', 'fields']);
/** A landmark seen from near is a picture of its own: beside it no street goes on. */
const atLandmark = (scene: string, view?: View): boolean =>
  scene === 'town' && !!view?.town && !isOld(view.town.id) && seenFromNear(view);
const hasOutskirts = (scene: string, view: View): boolean =>
  (BESIDE.has(scene) && !atLandmark(scene, view)) || onRide(view);
const goesOn = () => inValley || inOutskirts;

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
  home: 0,
  page: 0,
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
  hideValley();
  was.w = 0;
});

/** The page's colour before weather or season turned. */
const formerPage = { colour: PAGE, turn: 0 };

/** It turns with the scene, in steps: each paints the fields anew. */
function turningPage(view?: View): Triple {
  if (formerPage.turn !== turn.n) Object.assign(formerPage, { colour: vignette.toward, turn: turn.n });
  return mix3(pageColor(view), formerPage.colour, ceil(16 * turning) / 16);
}

/** Small fields fade at once. Land that goes on fades softly to its ends, and any other place into the colour of the page. */
function fadeOutward(view?: View): void {
  const room = at.before;
  const elsewhere = !goesOn() && room >= WIDE_ROOM;
  vignette.toward = elsewhere ? turningPage(view) : PAGE;
  at.page = elsewhere ? opaque(vignette.toward) : 0;
  vignette.step = goesOn() ? max(SIDES.step, room / 6) : SIDES.step;
  vignette.most = elsewhere ? 1 : goesOn() && room >= WIDE_ROOM ? VALLEY_SHADE : SIDES.shade;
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
  at.stars = underSky ? half(32 * starlight()) / 32 : 0;
  at.dim = half(100 * min(1, view?.dim ?? 0)) / 100;
  at.flash = underSky ? half(16 * WXS.flash) / 16 : 0;
  at.clouds = underSky && deckAt(env) ? 1 + passed(env.hour) : 0;
  inOutskirts = !!view && at.before > 0 && hasOutskirts(scene, view);
  at.home = inValley ? 1 : inOutskirts ? 2 : 0;
  fadeOutward(view);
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
  const picture = inLightning(tallSky(at.columns, rows, at.before, at.stars, at.clouds > 0, turning));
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

function sideFields(x: PageCtx, left: number): void {
  const { before, columns, q } = at;
  if (!sides) {
    sides = paintSides(columns, before);
    reachUnder(sides, before);
  }
  x.drawImage(inLightning(sides), left, at.top, columns * q, TALL_H * q);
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
  if (at.columns > TALL_W && !goesOn()) sideFields(x, left);
  if (at.dim > 0) dim(x);
}

function repaintValley(): void {
  const { left, before, q, top } = at;
  if (!sides || !goesOn() || at.columns === TALL_W || covered()) hideValley();
  else {
    const over = at.dim > 0 ? dim : undefined;
    showValley(sides, page!, { left: left - before * q, top, q, before, above: box.above }, valleyFrom, over);
  }
}

/** The valley has a new picture, which its own canvases are to show, and the first row in which it is another. */
let valleyAnew = false;
let valleyFrom = 0;

let lastAway = 0;
/** The train behind a town's street is moving: what of it lies beside the scene goes along. */
function townTrainRolls({ town }: View): boolean {
  const away = town?.away ?? 0;
  const rolls = away !== lastAway;
  lastAway = away;
  return rolls;
}

/** Looks at the scene's edges; answers whether the surroundings have another colour now. */
function lookAtScene(view: View | undefined, scene: string, dt: number): boolean {
  if (turning > 0) untilLook = min(untilLook, DROPS);
  untilLook -= dt;
  const hasSides = at.columns > TALL_W;
  const valley = goesOn() && hasSides && view;
  const strikes = at.flash > 0;
  const falls = valley && scene !== 'car' && (strikes || somethingFalls(view));
  const rolls =
    valley && (inValley ? rollsBeside(view, at.before, at.columns - at.before - TALL_W) : townTrainRolls(view));
  if (untilLook > 0 && !rolls) {
    untilDrops -= dt;
    // The scene shows another part of that train, and more of it in every frame.
    const oncoming = valley && still && onRide(view) && oncomingInSight(view);
    const passes = oncoming || (valley && still && RIDE.v > 1 && (scene === 'car' || onRide(view)));
    if (!(falls || passes) || (untilDrops > 0 && !oncoming && !strikes)) return false;
    untilDrops = view.lowFx && passes ? 4 * DROPS : DROPS;
    if (passes) still = (scene === 'car' ? carriageBeside : rollOutskirts)(view, view.t, at.columns, at.before);
    sides = falls ? inWeather(view, view.t, at.before) : still;
    valleyAnew = true;
    valleyFrom = falls || scene === 'car' ? 0 : passesFrom;
    return false;
  }
  const drifts = !!valley && WXS.fogK > 0 && !onRide(view);
  untilLook = view?.lowFx ? QUIET_LOOK : drifts ? FOG_LOOK : LOOK;
  untilDrops = DROPS;
  valleyAnew = !!valley;
  valleyFrom = 0;
  if (valley) sides = still = (inValley ? paintValley : paintOutskirts)(view, view.t, at.columns, at.before);
  if (falls) sides = inWeather(view, view.t, at.before);
  // What lightning shows isn't the colour of the land.
  if (strikes) return false;
  const otherSky = readSky();
  const otherSides =
    !valley &&
    hasSides &&
    readSides(view && atLandmark(scene, view) ? cityKit(view.town!.id, view.season, true) : null);
  if (otherSides) sides = null;
  const varies = valley && (scene === 'car' || onRide(view));
  const otherGround = varies ? tallGroundRead(lastRows, at.before) : tallGroundRead();
  if (otherGround) ground = null;
  return otherSky || otherGround || otherSides || turning > 0;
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
  inValley = false;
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
  hideValley();
  // Whatever comes next is painted anew.
  was.w = 0;
}

/**
 * Whether the first picture of a place has to wait a frame for its surroundings: one of them alone would stand in the other place. From
 * carriage to carriage the picture slides, and waits for nothing.
 */
export function awaitSurroundings(): boolean {
  const aboard = place.startsWith('car') && frame.place.startsWith('car');
  if (place === frame.place || aboard || !box.on || was.w === 0 || covered()) return false;
  place = frame.place;
  untilLook = 0;
  return true;
}

export function tallExt(view: View | undefined, scene: string, elapsed: number): void {
  if (!box.on || !page || mode === 'wide') return;
  const dt = elapsed || 0.016;
  placeScene(scene, dt);
  const x = ensureCanvas(page);
  const fresh = was.w === 0;
  if (fresh) {
    untilLook = 0;
    canvas!.style.display = 'block';
  }
  inValley = !!view && (scene === 'station' || (scene === 'night' && view.night?.place !== 'train'));
  measure(scene, view);
  if (at.columns !== was.columns || at.before !== was.before || at.home !== was.home || at.page !== was.page) {
    sides = ground = null;
    untilLook = 0;
  }
  if (place !== frame.place) untilLook = min(untilLook, NEXT_FRAME);
  place = frame.place;
  const recoloured = lookAtScene(view, scene, dt);
  measure(scene, view);
  const elsewhere = moved();
  if (elsewhere || recoloured) repaint(x);
  if (elsewhere) valleyFrom = 0;
  if (elsewhere || valleyAnew) repaintValley();
  valleyAnew = false;
}
