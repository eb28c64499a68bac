// The night at the station: the yokai train comes and waits for the player, who may meet it; otherwise the robot does.
import { CONFIG } from '../../core/config';
import { nightType } from '../garden/robot-raking';
import { firstTime } from '../intro/first-events';
import { clearLiveStation } from '../passengers/platform';
import { setScene } from '../player/camera';
import { R, state } from '../records';
import { robotName } from '../robot/name';
import { live, toast, ui } from '../shared/calls';
import { clamp } from '../shared/maths';
import { callTrain } from '../station/call-train';
import { endNight } from './end';
import { canPlay, type NightWish, playNight } from './play';
import { autoNightResult } from './robots-night';
import { bossKind, bossNight, v8Kinds, v8Lead, v8Track, yokaiPool } from './visitors';

const { NIGHT_VISITS, TIME } = CONFIG;

const yokaiTrain = () => (R.train?.kind === 'yokai' ? R.train : null);

function leaveCars(): void {
  R.carMode = false;
  R.carSel = null;
}

/** In the strip the visit is a scene of its own, and changes as scenes do. */
function stripTurns(): void {
  if (live() && ui('isMini')) ui('flashFade');
}

/** The robot settles tonight, as it was decided when the train came. */
export function autoNight(): void {
  if (state.today?.nightDone) return;
  if (R.nightAuto) stripTurns();
  endNight(R.nightAuto?.res ?? null, true);
}

/** Before the player's eyes the yokai train comes in and waits; unseen, the night is over at once. */
export function startNightAct(): void {
  firstTime('first_night');
  if (!live()) {
    autoNight();
    return;
  }
  leaveCars();
  R.lastPlace = null;
  R.manualT = 0;
  setScene('station');
  clearLiveStation();
  callTrain('yokai');
  R.nightAuto = { res: autoNightResult(), t: 0, dur: 0 };
  stripTurns();
  const visitShows = ui('yokaiArrived');
  R.nightWait = visitShows ? NIGHT_VISITS.paradeSec : TIME.nightWaitSec;
  if (!visitShows) toast('toast.yokaiTrain2', { name: robotName() }, '🏮', () => R.nightWait > 0 && !R.night);
}

/** How far the visit on the platform has come. It ends as the train leaves. */
export function paradeTick(): void {
  const decided = R.nightAuto;
  if (!decided) return;
  const train = yokaiTrain();
  if (!train) R.nightAuto = null;
  else if (!R.night && !state.today?.nightDone && train.state !== 'in') {
    decided.dur ||= Math.max(1, R.nightWait);
    decided.t = clamp(1 - R.nightWait / decided.dur, 0, 1);
  }
}

/** The very first night is a gentle lesson, whatever the settings; what the developer tools force goes before everything. */
function tonight(): NightWish {
  const { stats, settings, repairs, robot } = state;
  const first = !stats.nights;
  const force = R.v8f ?? {};
  const boss = force.boss ?? (bossNight() && bossKind());
  const pool = yokaiPool('station');
  const shown = force.yokai ? null : R.nightAuto?.res.yokai[0];
  const lead = shown ?? v8Lead(pool, 'station');
  return {
    difficulty: force.diff ?? (first ? 'easy' : settings.diff),
    tutorial: first && !force.yokai,
    lantern: repairs.lantern || robot.arms === 'lantern',
    nightType: first ? 'calm' : nightType(),
    pool,
    boss,
    place: 'station',
    kinds: first && !force.kinds ? { hold: false, double: false } : v8Kinds(),
    lead,
    track: first && !force.track ? 'night1' : v8Track('station', lead, boss),
  };
}

/** The player meets the yokai train. */
export function meetTrain(): void {
  const train = yokaiTrain();
  if (!train || R.night || state.today?.nightDone) return;
  if (!canPlay()) {
    autoNight();
    return;
  }
  const wish = tonight();
  R.garden.mode = false;
  train.doors = 0;
  leaveCars();
  if (!playNight(wish, endNight)) autoNight();
}
