// The simulation's shared state and its one home: the saved game `state` and the runtime record `R`. Both are live bindings
// that every file of this module reads and writes into; only functions here put another record in their place.
import { CONFIG } from '../core/config';
import type { GameState } from '../core/records/state';
import type { RobotBody } from '../core/records/view';
import { freshInnerLife } from './robot/thoughts/record';
import type { Runtime } from './runtime';
import { viewBuffers } from './view/buffers';

/** The saved game. Undefined until the first load: what can run earlier tests for it. */
export let state: GameState;

export function setState(next: GameState): void {
  state = next;
}

const freshBody = (): RobotBody => ({
  x: 118,
  y: 182,
  z: 0.1,
  tz: 0.1,
  dir: 1,
  anim: 'sleep',
  mood: 0,
  arms: 'none',
  legs: 'none',
  rust: 0.8,
  talk: null,
  talkT: 0,
  talkNext: [],
  mode: 'idle',
  timer: 2,
  tx: 100,
  after: null,
  paint: 'rust',
  scarf: false,
  target: null,
  tgtId: null,
  holding: null,
  parts: null,
  colors: null,
  colorsV: 0,
  wear: {},
  look: null,
  ent: 0,
  entOut: false,
  pack: null,
  gift: null,
  emote: null,
  thought: null,
  eyes: null,
});

const freshClock = () => ({
  t: 0,
  mul: 1,
  catching: false,
  lastReal: 0,
  clockT: 0,
  snapSky: false,
  hourV: CONFIG.TIME.startHour,
  saveT: 0,
  slowT: 0,
  achT: 0,
  lastPhase: null,
  lastPlace: null,
  lastTown: null,
  lastMusic: null,
  lastWeather: null,
});

const freshPlatform = () => ({
  pickups: { station: [], fields: [] },
  pid: 0,
  pspawn: { station: 3, fields: 1 },
  capWarned: false,
  garden: { mode: false, tool: 'rake' as const, cur: null },
  rakeT: 0,
  deedT: 18,
  deedAsk: null,
  deedCur: null,
  passengers: [],
  company: [],
  dialog: null,
  train: null,
  parkDay: 0,
  lineSeen: false,
  cat: { x: 88, tx: 88, z: 0.6, tz: 0.6, t: 3, mode: null, anim: 'sit', dir: 1, pet: 0 },
  resL: [],
});

const freshRuntime = (): Runtime => ({
  ...freshClock(),
  scene: 'station',
  manualT: 0,
  carMode: false,
  carIdx: 1,
  carSel: null,
  cam: { zoom: 1, follow: 'robot', x: null },
  exit: null,
  robot: freshBody(),
  life: null,
  life0: null,
  lstat: {},
  chatT: 12,
  skillT: 4,
  cold: null,
  cut: null,
  tripRes: null,
  glow: null,
  ftT: 0,
  ...freshPlatform(),
  photoT: 0,
  wx: { wind: 0.1, flash: 0, rainRate: 0, snowRate: 0, puddles: 0, cover: 0 },
  flashT: 4,
  ilight: 0,
  mats: [],
  an: { list: [], t: 0, uid: 0, sfxT: 20, rideT: 3 },
  anV: [],
  ...viewBuffers(),
  night: null,
  nightWait: 0,
  nightAuto: null,
  v8r: null,
  v8out: null,
  v8place: null,
  rvy: [],
  v8f: null,
  v12: freshInnerLife(),
});

/** The runtime record: made once, as long-lived as the page. */
export const R: Runtime = freshRuntime();

/** Clock and camera go on for another game, and so does what the page itself is at. */
const pagesOwn = ({ t, mul, cam, tr22, paused, resetting, asQuiet, dbg16 }: Runtime) =>
  ({ t, mul, cam, tr22, paused, resetting, asQuiet, dbg16 }) satisfies Partial<Runtime>;

/** For another game the runtime record is as on a new page. Its fields stay in place, empty: taken out, they would slow down the rest. */
export function renewRuntime(): void {
  const empty = Object.fromEntries(Object.keys(R).map((field) => [field, undefined]));
  Object.assign(R, empty, freshRuntime(), pagesOwn(R));
}
