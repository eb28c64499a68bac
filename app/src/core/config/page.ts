// The page and its window: version, size, save keys, frame pacing, palette, strip and desktop chrome, menus, photos, own
// music and the focus timer. What the scenes look like is in view.ts and light.ts.
import { byId, type Range, range } from './shapes';

export const VERSION = '0.22.1';
/** The portrait scene in its own pixels; the canvas is scaled by whole factors. */
export const W = 180;
export const H = 320;
export const SAVE_KEY = 'quenmoor.save';
export const SAVE_V = 7;

/** Frames a second; seconds between the world's steps while hidden; how early a frame may run (ms); longest drawing step. */
export const FPS = { full: 60, visible: 30, battery: 15, options: [15, 30, 60], hiddenSec: 1, tolMs: 3, rdtMax: 0.1 };

export const UI = {
  bg: '#111113',
  panel: '#1b1b20',
  accentA: '#6c2bd9',
  accentB: '#ff6a13',
  text: '#f4f4f6',
  dim: '#b6b6c4',
  good: '#5fd38a',
  bad: '#ff5a6a',
};

/** The frameless window's own drag bar and grips, in page pixels; bounds messages a second. */
export const DESK = { bar: 24, grip: 8, minMini: [300, 120] as const, minFull: [270, 480] as const, hz: 60 };

/** Most desktop notifications in 24 real hours. */
export const NOTIFY = { perDay: 3 };

/** The strip without the wide renderer: a crop of the portrait scene around one row of the world. */
export const MINI = {
  w: 480,
  h: 200,
  minVis: 72,
  focus: byId({ station: 160, fields: 205, ride: 222, town: 222, car: 165, night: 170 }),
};

/** The living strip: its height in a plain page, from where on it is small or low, and the panel at its side. */
export const STRIP = { h: 200, minH: 96, smallH: 150, smallW: 760, panelW: range(300, 620), panelWk: 0.36 };

/** The steps of the strip's camera, and the one with which a new game opens. */
export const ZOOM = { steps: [1, 1.5, 2], start: 1.5 };

/** Seconds for which messages, cards and name tags stay, and the pause before small talk and the first card. */
export const MESSAGES = { talkGap: 40, newSec: 30, msgSec: 5, tripLineSec: 8, cardSec: 10, tagSec: 3, firstDelay: 0.8 };

/** Seconds between two saves, and how many kept copies there are. */
export const SAVES = { fileSec: 30, backupKeep: 3 };

/** Photo mode's picture, the seconds of the flash, and how many photos the album holds. */
export const PHOTO = { shot: { w: 1920, h: 1080, k: 3 }, flash: 1, max: 120 };

/** The makers' note: hours of active play before it, real days between two, how often, and for how long. */
export const MAKERS_NOTE = { activeH: 3, againDays: 14, maxTimes: 3, sec: 40 };

/** The strip menu and its tour. */
export const STRIP_MENU = {
  tourDelay: 3,
  tourStep: 4,
  navMinW: 44,
  main: ['robot', 'station', 'train', 'map', 'journal'],
  mainNav: ['robot', 'station', 'train', 'map', 'album', 'journal'],
};

/** The player's own music: gain and fades in seconds. */
export const MYMUSIC = { level: 0.42, fadeIn: 1.2, fadeOut: 0.6 };

/** The focus timer, in minutes, and how it steers the world. */
export const FOCUS = {
  presets: [
    [25, 5],
    [50, 10],
    [90, 15],
  ] as readonly Range[],
  workMin: 5,
  workMax: 180,
  brkMin: 1,
  brkMax: 60,
  cyclesMax: 8,
  stamps: 10,
  kMin: 0.12,
  kStop: 0.5,
  lead: 3,
  extraTrips: 1,
  link: true,
  debugScale: 1,
};
