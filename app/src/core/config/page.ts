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

/** The strip in a plain page, autosave, first-time cards, and how the choice of a trip avoids recent places. */
export const V06 = {
  /** Real seconds the yokai walk the platform in the strip before the robot's own night ends. */
  paradeSec: 40,
  stripH: 200,
  stripMinH: 96,
  recentN: 6,
  recentPen: 30,
  fileSaveSec: 30,
  ftDelay: 0.8,
};

/** The quiet strip: few messages at a time, compact cards, and nights that vary behind a full barrier. */
export const V09 = {
  talkGap: 40,
  newSec: 30,
  smallH: 150,
  smallW: 760,
  msgSec: 5,
  tripLineSec: 8,
  vary: { from: 19, visitCool: 4, visitP: 0.35, misCool: 7, misP: 0.3 },
};

/** The living strip: camera steps, side panel, the slow first day, kept backups, and the depth of long walks. */
export const V10 = {
  zooms: [1, 1.5, 2],
  panelW: range(300, 620),
  panelWk: 0.36,
  firstDay: { phaseMin: { morning: 6, day: 5, evening: 4, night: 4 }, rideSlow: 1.6 },
  exploreMin: 34,
  inviteTrips: 1,
  backupKeep: 3,
  zSpeed: 0.45,
  streetZ: 0.32,
};

/** Cards that leave by themselves, the album's size, and the start of the cosy late game. */
export const V101 = {
  cardSec: 10,
  zoomStart: 1.5,
  tagSec: 3,
  photoMax: 120,
  rideAhead: 260,
  inviteHome: true,
  cosyFrom: 40,
};

/** The makers' note: hours of active play before it, real days between two, how often, and for how long. */
export const V16W = { activeH: 3, againDays: 14, maxTimes: 3, sec: 40 };

/** The strip menu and its tour. */
export const M1 = {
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
