// Yokai whom the robot meets without the player, as drawing sees them: on parade at the station, or beside the waiting night run.
import type { NightVisit } from '../../core/records/view';
import { R, state } from '../records';
import { clamp } from '../shared/maths';
import { barrier } from './barrier';
import { trainWard } from './run-stop';

/** The robot's own night is decided, and its yokai walk about the station. */
export const paradeOn = () =>
  !!R.nightAuto && R.train?.kind === 'yokai' && !R.night && !R.cold && !R.carMode && R.scene === 'station';

export function nightVisit(parade: boolean): NightVisit | null {
  if (parade) {
    const v = R.navV;
    const { res, t } = R.nightAuto!;
    v.yokai = res.yokai;
    v.t = t;
    v.outcome = res.outcome ?? null;
    v.mode = res.outcome === 'repelled' ? 'barrier' : 'station';
    v.barrier = barrier();
    return v;
  }
  const stop = R.v8r;
  if (!stop || R.night || state.act?.id !== 'ride') return null;
  const v = R.nav;
  v.yokai = stop.res.yokai;
  v.t = stop.dur ? clamp(1 - stop.wait / stop.dur, 0, 1) : 0;
  v.outcome = stop.res.outcome ?? null;
  v.mode = 'train';
  v.barrier = trainWard();
  return v;
}
