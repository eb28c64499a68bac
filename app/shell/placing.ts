// Where the window stands. Systems round a place, squeeze it, answer late, and move windows themselves when screens come and
// go; only what the player chose is remembered.
import type { Bounds } from '../src/core/bridge';
import { areaOf, defaultBounds, liesAlong, lowerEdge, MIN_SIZE, same, snappedTop, visible } from './bounds';
import { cfg, saveCfg } from './config';
import { type Display, type HostWindow, host } from './host';

const { screen } = host;
/** A window that has rested for so long was let go. */
const RELEASED_MS = 250;
/** Then it rests for so long before its place is remembered: news of a changed screen may come after the move that it caused. */
const SETTLED_MS = 1000;
/** For so long after such news it is the system that moves windows. */
const SCREENS_MS = 3000;
/** A system that undoes a correction so often, each time within so long, has the last word. */
const CORRECTIONS = 3;
const UNDONE_MS = 2000;

/** The place that the window was given last, and what it then said of itself. */
let given: { asked: Bounds; told: Bounds } | null = null;
/** From where it was corrected last, and how often in a row. */
let corrected: { from: Bounds; times: number; at: number } | null = null;
/** It stands elsewhere than the player wants, for want of a screen. */
let displaced = false;
/** The window is being put somewhere: what it reports in between is nobody's wish. */
let placing = false;
/** The same while it leaves full screen, which takes as long as the system likes. */
let leaving = false;
let screensAt = Number.NEGATIVE_INFINITY;
/** It was to be moved while it could not be, as on Windows from the taskbar. */
let late = false;
let resting: ReturnType<typeof setTimeout> | undefined;

const free = (display: Display) => areaOf(display, process.platform);
const areaUnder = (b: Bounds) => free(screen.getDisplayMatching(b));
const inSight = (b: Bounds | null): b is Bounds => visible(b, screen.getAllDisplays().map(free));
const since = (time: number) => performance.now() - time;

/** Neither full screen nor maximised, it has a place of its own. */
const hasOwnPlace = (w: HostWindow) => !leaving && !w.isFullScreen() && !w.isMinimized() && !w.isMaximized();

/** Near the edge, the strip snaps to it. */
function snapped(b: Bounds): Bounds {
  const y = cfg.mode === 'mini' ? snappedTop(b, areaUnder(b)) : null;
  return y === null ? b : { ...b, y };
}

/** The remembered place of the present mode, or the nearest to it that today's screens allow. */
function wantedPlace(): Bounds {
  const kept = cfg[cfg.mode];
  if (cfg.mode === 'mini' && kept && cfg.along) return lowerEdge(areaUnder(kept), kept.height);
  return inSight(kept) ? snapped(kept) : defaultBounds(cfg.mode, free(screen.getPrimaryDisplay()));
}

/** The window's place in the words in which it was given: what nobody has changed since must not grow by rounding. */
function placeOf(w: HostWindow): Bounds {
  const now = w.getBounds();
  if (!given) return now;
  const { asked, told } = given;
  const side = (name: keyof Bounds) => (now[name] === told[name] ? asked : now)[name];
  return { x: side('x'), y: side('y'), width: side('width'), height: side('height') };
}

/** Nobody has moved it since it was put there. */
const isAsGiven = (b: Bounds) => !!given && same(b, given.asked);

function put(w: HostWindow, asked: Bounds): void {
  placing = true;
  try {
    w.setBounds(asked);
    const { width, height } = w.getBounds();
    // Onto a monitor with another scaling, Windows scales the size once too often: then it is said again.
    if (width !== asked.width || height !== asked.height) w.setBounds(asked);
  } finally {
    placing = false;
  }
  given = { asked, told: w.getBounds() };
}

function keep(b: Bounds): void {
  if (!inSight(b)) return;
  displaced = false;
  cfg[cfg.mode] = b;
  if (cfg.mode === 'mini') cfg.along = liesAlong(b, areaUnder(b));
  saveCfg();
}

/** Puts it where the player wants it. */
export function placeAsWished(w: HostWindow, wanted: Bounds): void {
  const b = snapped(wanted);
  put(w, b);
  keep(b);
}

function placeAsKept(w: HostWindow): void {
  const b = wantedPlace();
  late = !hasOwnPlace(w);
  put(w, b);
  const kept = cfg[cfg.mode];
  if (kept) displaced = !same(b, kept);
  else keep(b);
}

/** Gives the window the place of the present mode, also out of full screen. */
export function takePlace(w: HostWindow): void {
  const { width, height } = MIN_SIZE[cfg.mode];
  w.setMinimumSize(width, height);
  if (w.isFullScreen()) {
    // Systems leave full screen in their own time, and put the old place back when they are done.
    if (!leaving) {
      w.once('leave-full-screen', () => {
        leaving = false;
        if (!w.isDestroyed()) placeAsKept(w);
      });
    }
    leaving = true;
    w.setFullScreen(false);
  } else if (w.isMaximized()) w.unmaximize();
  placeAsKept(w);
}

/** Where a new window opens. That counts for nothing until it has taken its place. */
export function firstPlace(): Bounds {
  placing = true;
  // Older versions remembered the strip's place alone.
  if (cfg.mini) cfg.along ??= liesAlong(cfg.mini, areaUnder(cfg.mini));
  return wantedPlace();
}

export function rememberPlace(w: HostWindow): void {
  clearTimeout(resting);
  if (placing || since(screensAt) < SCREENS_MS || !hasOwnPlace(w)) return;
  const b = placeOf(w);
  if (!displaced || !isAsGiven(b)) keep(b);
}

/** The window has moved, or is back from where it could not be moved. */
export function moved(w: HostWindow): void {
  if (placing) return;
  if (late) followScreens(w);
  clearTimeout(resting);
  resting = setTimeout(() => !w.isDestroyed() && released(w), RELEASED_MS);
}

function released(w: HostWindow): void {
  if (since(screensAt) < SCREENS_MS) followScreens(w);
  else {
    snap(w);
    resting = setTimeout(() => !w.isDestroyed() && rememberPlace(w), SETTLED_MS - RELEASED_MS);
  }
}

/** Whether the system wants the window where it is, and not where it is about to be corrected to. Else they might go on for ever. */
function systemInsists(w: HostWindow): boolean {
  const from = w.getBounds();
  const again = corrected && same(from, corrected.from) && since(corrected.at) < UNDONE_MS;
  corrected = { from, times: again && corrected ? corrected.times + 1 : 1, at: performance.now() };
  if (corrected.times <= CORRECTIONS) return false;
  if (given) given.told = from;
  return true;
}

function snap(w: HostWindow): void {
  const b = placeOf(w);
  if (!hasOwnPlace(w) || isAsGiven(b) || same(b, snapped(b)) || systemInsists(w)) return;
  put(w, snapped(b));
  displaced = false;
}

/** The strip keeps to the edge that it lay along, and no window stays where no screen is any more. */
function followScreens(w: HostWindow): void {
  clearTimeout(resting);
  if (!hasOwnPlace(w)) late = true;
  else if (late || !(standsWell(w) || systemInsists(w))) placeAsKept(w);
}

function standsWell(w: HostWindow): boolean {
  if (cfg.mode === 'mini' || inSight(cfg.full) || !inSight(w.getBounds())) return same(placeOf(w), wantedPlace());
  // The full window's own place is out of sight. Any other will do meanwhile, also one that the system has found.
  if (given) given.told = w.getBounds();
  return true;
}

export function screensChanged(w: HostWindow): void {
  screensAt = performance.now();
  followScreens(w);
}

/** Brings a window back that is out of sight. */
export function bringIntoSight(w: HostWindow): void {
  if (late || !inSight(w.getBounds())) followScreens(w);
}
