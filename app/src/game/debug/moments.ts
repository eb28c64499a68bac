// Console operations on what happens while the player watches: the director's moments, the station's revival, rare weather.
import { momentCalled } from '../../data/weather-moments';
import { stLevel } from '../buildings/buildings';
import { v20H } from '../clock/play-hours';
import { v11On } from '../intro/settled';
import { d20Big, d20Start } from '../moments/big';
import { d20BigKinds } from '../moments/fitting';
import { d20Ok } from '../moments/gate';
import { d20Quiet } from '../moments/quiet';
import { d20R } from '../moments/record';
import { setSky } from '../moments/sky';
import { rareStart } from '../rare-events/events';
import { R, state } from '../records';
import { startChange } from '../revival/change';
import { ALIVE, rev21S, rev21Want } from '../revival/stages';
import { d20S } from '../robot/speech';
import { clamp } from '../shared/maths';
import { wx21Start } from '../weather/moments/begin';
import { wx21View } from '../weather/moments/update';
import { addChanges, stage } from './console';

/**
 * Starts moments, moves the revival to a stage and calls weather by name, handing over to the
 * game's own functions and reading the answer back from their records. The director's report and
 * wx21 share the record from d20R, so weather called here appears as wx there. Changing the
 * revival or the weather goes through stage() first, while director does without it.
 */
const SOON = 3;

function director(layer?: 'big' | 'quiet' | 'soon', id?: string) {
  if (layer === 'big') {
    if (!id) return d20Big();
    d20Start(id);
    return id;
  }
  if (layer === 'quiet') return d20Quiet(id);
  const saved = d20S();
  if (layer === 'soon') saved.bt = saved.qt = SOON;
  const { cur, wx, hold, log } = d20R();
  const ok = d20Ok();
  // A timer that is 0, null or undefined passes through as it is; rounding null would show it as
  // 0.
  const [bt, qt] = [saved.bt, saved.qt].map((t) => t && Math.round(t));
  return { ok, bt, qt, cur, wx, hold, kinds: ok ? d20BigKinds() : undefined, n: saved.n, log: log.slice(-12) };
}

function rev21(to?: number | 'next') {
  stage();
  const revival = rev21S();
  if (to === 'next') {
    if (revival.st < ALIVE) startChange();
  } else if (to !== undefined) {
    // Whole stages only, within the range: 2.7 becomes 2 and -1 becomes 0.
    revival.st = clamp(Math.floor(to), 0, ALIVE);
    R.rev21 = null;
    // It stays so for as long as the page runs.
    R.rev21w = Number.POSITIVE_INFINITY;
  }
  return { st: revival.st, want: rev21Want(), on: R.rev21, h: v20H(), lv: stLevel() };
}

function wx21(name?: string) {
  stage();
  if (name === 'rainbow') {
    if (!v11On()) return;
    state.v11.rare.cur = null;
    rareStart('rainbow2', 45);
    return name;
  }
  const { wx } = d20R();
  if (!name) {
    // Without a name the running moment gets six more seconds: at R.t = 100 it ends at 106, even
    // if it was due to end sooner.
    if (wx) wx.until = R.t + 6;
    return;
  }
  const id = momentCalled(name);
  if (!id) return;
  setSky(id);
  wx21Start(id, false);
  return wx21View();
}

addChanges({ director, rev21, wx21 });
