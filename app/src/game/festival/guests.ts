// The festival as one sees it at the station: its guests walk the platform, wave and bow, under as many lanterns as the station
// can hang.
import { rnd } from '../../core/chance';
import type { FestivalView } from '../../core/records/view';
import { own } from '../../data/lookup';
import { PASSENGER_LOOK } from '../../data/passenger-looks';
import { stCount, stDone } from '../buildings/buildings';
import { rate } from '../clock/pace';
import { isHere } from '../passengers/at-his-train';
import { R, state } from '../records';
import { actProgress } from '../robot/activity/current';
import { xStep } from '../station/depth';

const WALK = 11;
const MIDDLE = 90;
/** Seconds before its end in which they go home, and the way there from the middle of the platform. */
const GO_HOME = 10;
const HOMEWARD = 110;

/** Whoever is at the station for another reason joins the others once he has gone: nobody is there twice. */
function gather(ids: string[]): void {
  ids.forEach((id, i) => {
    if (isHere(id)) return;
    R.mats.push({
      id,
      look: own(PASSENGER_LOOK, id) ?? null,
      x: i % 2 ? 190 + 8 * i : -10 - 8 * i,
      tx: 30 + 120 * rnd(),
      anim: 'walk',
      dir: i % 2 ? -1 : 1,
      t: 2 + 6 * rnd(),
    });
  });
}

function atEase(i: number): string {
  if ((R.t + 1.7 * i) % 8 < 1.2) return 'wave';
  return (R.t + 2.3 * i) % 11 < 1 ? 'bow' : 'idle';
}

export function festivalGuests(dt: number): void {
  const { act } = state;
  const ids = act?.id === 'matsuri' && R.scene === 'station' ? act.data.guests : null;
  if (!ids) {
    R.mats.length = 0;
    return;
  }
  if (R.mats.length < ids.length) gather(ids);
  const over = act!.t0 + act!.dur - state.gt < GO_HOME * rate();
  for (let i = 0; i < R.mats.length; i++) {
    const guest = R.mats[i];
    guest.t -= dt;
    if (over) guest.tx = MIDDLE + (guest.x < MIDDLE ? -HOMEWARD : HOMEWARD);
    else if (guest.t <= 0) {
      guest.t = 6 + 10 * rnd();
      guest.tx = rnd() < 0.4 ? 70 + 44 * rnd() : 24 + 136 * rnd();
    }
    guest.anim = xStep(guest, guest.tx, WALK * dt, 1) ? atEase(i) : 'walk';
  }
}

const shown: FestivalView = { t: 0, stage: false, lanterns: 0, guests: [] };

export function festivalView(): FestivalView | null {
  if (state.act?.id !== 'matsuri') return null;
  shown.t = actProgress();
  shown.guests = R.mats;
  shown.stage = stDone('festival_stage');
  shown.lanterns = 12 + (shown.stage ? 8 : 0) + stCount();
  return shown;
}
