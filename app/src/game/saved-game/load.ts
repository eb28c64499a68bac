// Loading and saving, the simulation's side: whatever record the save store gives becomes a complete, current game, the time
// away is caught up, and the robot greets the player. Copies, codes and older formats are the save store's (core/save).
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import { SHAPES } from '../../core/records/saved-shapes';
import type { GameState } from '../../core/records/state';
import { mend } from '../../core/save/mend';
import { steamAchSync } from '../achievements/store';
import { stRepairsSync } from '../buildings/buildings';
import { alignClock, catchUp } from '../clock/away';
import { v11Load } from '../clock/steps/coming-back';
import { v13Load } from '../clock/steps/wider-world';
import { dayOf, hour } from '../clock/time';
import { setupToday } from '../clock/today';
import { coldStart } from '../intro/cold-open';
import { endRunningNight } from '../night/break-off';
import { v14Load } from '../pack/record';
import { meetWhoCame } from '../passengers/platform';
import { R, setState, state } from '../records';
import { actScene } from '../robot/activity/current';
import { atStationInView } from '../robot/body/presence';
import { v12Load } from '../robot/character/growing-up';
import { planNext } from '../robot/day-plan';
import { lvlOf } from '../robot/level/curve';
import { partsInit } from '../robot/parts/parts';
import { say, vk } from '../robot/speech';
import { ui } from '../shared/calls';
import { fill } from '../shared/fill';
import { silently } from '../shared/silently';
import { step } from '../step';
import { livSync } from '../train/liveries';
import { v20Load } from '../trips/open-places';
import { wxPlan } from '../weather/plan';
import { resetRuntime } from './former-game';
import { fresh } from './fresh';
import { convertXp, greetMigrated, migrate6, migrateWear, renameMoments, versionOf } from './older-games';
import { whileLoading } from './save';
import { applySettings } from './settings';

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
  silently(() => step(meetWhoCame));
  const away = state.lastSeen ? now() - state.lastSeen : 0;
  if (away > 0) catchUp(away);
  else alignClock(true);
  if (!state.act) step(planNext);
  R.scene = actScene(state.act);
}

function sayHello(): void {
  if (!state.tut.done || R.v11meet || !atStationInView()) return;
  setTimeout(() => {
    if (!R.v11meet) say(vk('robot.hello'));
  }, 1500);
}

/** What a game from an older version lacked; these features start from what it has reached. */
interface Lacks {
  station: boolean;
  v12: boolean;
  v13: boolean;
  v20: boolean;
}

/** Who has been on a trip has woken and repaired his train: none of that happens again because a damaged record says so. */
function keepBeginning(): void {
  if (!state.stats.trips) return;
  state.tut = { step: 3, done: true };
  state.robot.found = state.robot.awake = true;
  state.ob.step = 'done';
  // A lost day is told by the clock.
  if (state.day === 1) state.day = dayOf(state.gt);
}

/** Makes the record whole, or a new one, and the running one. */
function enterRecord(found?: GameState): Lacks {
  const first = fresh();
  // A record that is there but damaged doesn't make the game an older one.
  const absent = (key: keyof GameState) => !!found && found[key] === undefined;
  const lacks = { station: false, v12: absent('v12'), v13: absent('v13'), v20: absent('v20') };
  if (found) {
    const damaged = mend(found, SHAPES, first);
    if (damaged) console.warn(`[game] ${damaged} damaged values of the saved game were replaced`);
    lacks.station = !found.station;
    found.lastSeenVersion ??= versionOf(found);
    fill(found, first);
  }
  setState(found ?? first);
  state.lastSeenVersion ??= CONFIG.VERSION;
  keepBeginning();
  renameMoments();
  while (state.train.decor.length < state.train.cars.length) state.train.decor.push([]);
  return lacks;
}

/** Sky, scene and page as the game left them. */
function openPicture(): void {
  R.hourV = (R.cold ? 3.5 : state.tut.done ? hour() : 6) % 24;
  if (!R.cold) ui('cold', false);
}

/** The start of a game, loaded or new. */
function begin(found?: GameState): GameState {
  const lacks = enterRecord(found);
  applySettings();
  QM.Save?.normalize(state);
  step(v20Load, lacks.v20);
  resetRuntime();
  completeToday();
  openTutorial();
  completeRobot(lacks.v12);
  completeStation(lacks.station);
  if (state.tut.done) resumeWorld();
  openPicture();
  step(v12Load);
  step(livSync);
  step(v13Load, lacks.v13);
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
