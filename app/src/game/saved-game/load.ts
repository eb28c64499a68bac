// Loading and saving, the simulation's side: whatever record the save store gives becomes a complete, current game, the time
// away is caught up, and the robot greets the player. Copies, codes and older formats are the save store's (core/save).
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { isRecord } from '../../core/is-record';
import { forgetFormerGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import { SHAPES } from '../../core/records/saved-shapes';
import type { GameState } from '../../core/records/state';
import { mend } from '../../core/save/mend';
import type { LanguageId } from '../../text/api';
import { steamAchSync } from '../achievements/store';
import { stRepairsSync } from '../buildings/buildings';
import { alignClock, catchUp } from '../clock/away';
import { v11Load } from '../clock/steps/coming-back';
import { v13Load } from '../clock/steps/wider-world';
import { hour } from '../clock/time';
import { setupToday } from '../clock/today';
import { coldStart } from '../intro/cold-open';
import { endRunningNight } from '../night/break-off';
import { v14Load } from '../pack/record';
import { R, setState, state } from '../records';
import { actScene } from '../robot/activity/current';
import { robotHere } from '../robot/body/presence';
import { v12Load } from '../robot/character/growing-up';
import { planNext } from '../robot/day-plan';
import { lvlOf } from '../robot/level/curve';
import { partsInit } from '../robot/parts/parts';
import { say, vk } from '../robot/speech';
import { ui } from '../shared/calls';
import { fill } from '../shared/fill';
import { silently } from '../shared/silently';
import { applyAudioSettings } from '../shared/sound-settings';
import { isLanguage } from '../shared/texts';
import { step } from '../step';
import { livSync } from '../train/liveries';
import { v20Load } from '../trips/open-places';
import { wxPlan } from '../weather/plan';
import { fresh } from './fresh';
import { convertXp, greetMigrated, migrate6, migrateWear, versionOf } from './older-games';
import { whileLoading } from './save';

export function detectLang(): LanguageId {
  const system = (globalThis.navigator?.language || 'en').toLowerCase();
  const langs = ['ru', 'ja', 'zh', 'de'] as const;
  return langs.find((id) => system.startsWith(id) && isLanguage(id)) ?? 'en';
}

function applySettings(): void {
  const { settings } = state;
  settings.speed ||= CONFIG.TIME.speedDefault;
  if (!isLanguage(state.lang)) state.lang = detectLang();
  QM.lang = state.lang as LanguageId;
  applyAudioSettings();
  if (!settings.zoomSet101) {
    settings.zoomSet101 = 1;
    settings.zoom = CONFIG.V101.zoomStart;
  }
  const wanted = settings.zoom || 1;
  const off = (zoom: number) => Math.abs(zoom - wanted);
  R.cam.zoom = CONFIG.V10.zooms.reduce((best, zoom) => (off(zoom) < off(best) ? zoom : best));
  R.cam.follow = 'robot';
  if (R.cam.zoom === 1) R.cam.x = null;
}

/** What was on screen belonged to the game before. */
function resetRuntime(): void {
  Object.assign(R, {
    scene: 'station',
    manualT: 0,
    carMode: false,
    carSel: null,
    night: null,
    nightWait: 0,
    nightAuto: null,
    v8r: null,
    v8out: null,
    dialog: null,
    train: null,
    deedAsk: null,
    lastPhase: null,
    lastPlace: null,
    lastWeather: null,
    lastMusic: null,
    lastSeason: null,
    lastDrum: false,
    lastReal: 0,
    cold: null,
    cut: null,
    look: null,
    life: null,
    tripRes: null,
    glow: null,
    photoT: 0,
    exit: null,
    br21: null,
    depHold: 0,
    paxReply: null,
    paxSay: null,
    photoCap: null,
    // The night and whom it brought.
    n20: null,
    n20sl: 0,
    n20far: undefined,
    n20offer: undefined,
    v8place: null,
    v8f: null,
    yk16L: undefined,
    yk16T: undefined,
    yk16f: null,
    yk16now: false,
    // The robot's stall and pack, and his work at a building site.
    st14: null,
    found14: undefined,
    j16: null,
    open16: null,
    j16last: undefined,
    h16: undefined,
    h22: undefined,
  });
  R.passengers.length = 0;
  R.resL.length = 0;
  R.pickups.station.length = 0;
  R.pickups.fields.length = 0;
  R.garden.mode = false;
  R.garden.cur = null;
  if (state.robot.awake) Object.assign(R.robot, { x: 100, y: CONFIG.LAYOUT.feetY, mode: 'idle' });
  forgetFormerGame();
}

function completeToday(): void {
  if (!state.today) setupToday();
  const today = state.today!;
  today.day ??= state.day;
  if (!today.wplan) {
    today.wplan = wxPlan();
    today.wxj = {};
  }
  for (const key of ['trips', 'earned', 'rested', 'bought'] as const)
    if (typeof today[key] !== 'number') today[key] = 0;
}

/** A new game begins with the film, unless the program came up by itself at login. */
function openTutorial(): void {
  const { tut } = state;
  if (tut.done) return;
  if (tut.step === 0) {
    state.pending = state.pending.filter((card) => card.type !== 'intro');
    if (globalThis.QMDesk?.autostarted) tut.step = 1;
    else coldStart();
  }
  if (tut.step === 3 && !state.pending.some((card) => card.type === 'intro')) state.pending.push({ type: 'intro' });
}

function completeRobot(olderCurve: boolean): void {
  const { robot } = state;
  if (olderCurve && robot.xp > 0) robot.xp = convertXp(robot.xp);
  robot.lvl = lvlOf(robot.xp);
  migrateWear(robot);
}

function completeStation(lacksStation: boolean): void {
  if (lacksStation && state.tut.done) migrate6();
  else if (lacksStation && state.tut.step > 0) {
    state.train.vines = 1;
    state.ob = { step: 'new' };
  }
  partsInit(state.robot);
  if (!state.habits.t) state.habits = { t: {}, spot: {}, fav: null };
  if (!Array.isArray(state.ftQ)) state.ftQ = [];
  if (state.station && state.ob.step === 'done') step(stRepairsSync);
  if (state.tut.done && state.ob.step === 'new') state.ob.step = 'find';
}

/** The world went on while the game was closed. The absence is simulated first, then the clock is aligned, once. */
function resumeWorld(): void {
  const { act, invite } = state;
  if (act?.id === 'night' && !state.today?.nightDone) state.act = null;
  greetMigrated();
  if (invite?.st === 'go' && act?.id !== 'ride' && act?.id !== 'town') invite.st = 'done';
  step(v11Load);
  const away = state.lastSeen ? now() - state.lastSeen : 0;
  if (away > 0) catchUp(away);
  else alignClock(true);
  if (!state.act) step(planNext);
  R.scene = actScene(state.act);
}

function sayHello(): void {
  if (!state.tut.done || !state.robot.awake || R.v11meet || !robotHere()) return;
  setTimeout(() => {
    if (!R.v11meet) say(vk('robot.hello'));
  }, 1500);
}

function begin(found?: GameState): GameState {
  const first = fresh();
  // A record that is there but damaged doesn't make the game an older one.
  const lacks = (key: keyof GameState) => !!found && found[key] === undefined;
  const [noV12, noV13, noV20] = [lacks('v12'), lacks('v13'), lacks('v20')];
  const damaged = found ? mend(found, SHAPES, first) : 0;
  if (damaged) console.warn(`[game] ${damaged} damaged values of the saved game were replaced`);
  const noStation = !!found && !found.station;
  const seen = found?.lastSeenVersion ?? (found ? versionOf(found) : CONFIG.VERSION);
  if (found) fill(found, first);
  setState(found ?? first);
  state.lastSeenVersion = seen;

  while (state.train.decor.length < state.train.cars.length) state.train.decor.push([]);
  applySettings();
  QM.Save?.normalize(state);
  if (!Array.isArray(state.notifLog)) state.notifLog = [];
  for (const key of ['home', 'visits'] as const) if (!isRecord(state[key])) state[key] = {};
  step(v20Load, noV20);
  resetRuntime();
  completeToday();
  openTutorial();
  completeRobot(noV12);
  completeStation(noStation);
  if (state.tut.done) resumeWorld();
  R.hourV = (R.cold ? 3.5 : state.tut.done ? hour() : 6) % 24;
  if (!R.cold) ui('cold', false);
  step(v12Load);
  step(livSync);
  step(v13Load, noV13);
  step(v14Load);
  step(steamAchSync);
  state.launch17 = (state.launch17 ?? 0) + 1;
  sayHello();
  return state;
}

/** Makes the record, or a new game, the running one. */
const enter = (found?: GameState) => whileLoading(() => begin(found));

/** Loads the given record, or the newest stored game that can be played, or begins a new one. */
export function load(record?: GameState): GameState {
  // A night still being played belongs to the game that is left: settle it there.
  if (state) silently(endRunningNight);
  if (record) return enter(record);
  for (;;) {
    const found = QM.Save?.load();
    try {
      return enter(found);
    } catch (error) {
      // What a broken copy looks like shows only here; the store keeps it and has older ones.
      if (!found || !QM.Save?.refuse) throw error;
      console.error('[game] a stored game could not be loaded', error);
      QM.Save.refuse();
    }
  }
}
