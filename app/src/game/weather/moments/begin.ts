// Rare weather is a moment of its own: the robot stops and looks, says a line, and a little later a frame goes into the album. What falls or
// shines meanwhile is drawn from the view.
import { CONFIG } from '../../../core/config';
import { onNewGame } from '../../../core/new-game';
import { own } from '../../../data/lookup';
import { R, state } from '../../records';
import { gaze21 } from '../../revival/held-look';
import { everyday } from '../../robot/activity/current';
import { awakeInView } from '../../robot/body/presence';
import { robotName } from '../../robot/name';
import { say } from '../../robot/speech';
import { emote } from '../../robot/thoughts/express';
import { live, sfx } from '../../shared/calls';
import { journal } from '../../shared/journal';

const EMOTE_SEC = 5;
/** Moments whose id the director doesn't use. */
const OF_DIRECTOR: Record<string, string> = { mist: 'mistrays', snow: 'firstsnow' };
/** The director has the robot greet these himself. */
const GREETED = new Set(Object.keys(OF_DIRECTOR));

onNewGame(() => {
  R.wx21p = null;
  R.wx21nt = null;
});

/** The moment that belongs to an id of the director, with how the robot takes it; undefined for weather that is none. */
export function momentOf(id: string) {
  const moment = own(OF_DIRECTOR, id) ?? id;
  const how = own(CONFIG.REVIVE21.wx, moment);
  return how && { moment, ...how };
}

/** He has the time to stand still for it. */
function free(): boolean {
  if (R.gz21 || R.dialog) return false;
  if (R.scene === 'station') return everyday() && !R.passengers.length;
  return R.scene === 'town' && state.act?.id === 'town' && !state.act.walk;
}

/** `rare`: a rare event brings it, and writes of it itself. */
export function wx21Start(id: string, rare: boolean): void {
  const about = momentOf(id);
  if (!about || R.catching) return;
  const { moment, gaze, anim, em, shot, icon } = about;
  if (awakeInView() && !R.night) {
    if (free()) gaze21(gaze, anim, em);
    else if (!R.v12.em) emote(em, EMOTE_SEC);
    if (!GREETED.has(id) && !R.robot.talk) say(`g21.wx.${moment}`, null, 4.6);
  }
  if (!rare) journal(`j21.wx.${moment}`, { name: robotName() }, icon, 'weather');
  if (!live()) return;
  sfx('furin');
  R.wx21p = { id: moment, at: R.t + shot, rare };
}
