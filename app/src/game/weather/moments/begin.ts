// Rare weather is a moment of its own: the robot stops and looks, says a line, and a little later a frame goes into the album. What falls or
// shines meanwhile is drawn from the view.
import { QM } from '../../../core/qm';
import type { MomentId } from '../../../data/ids';
import { WEATHER_MOMENTS } from '../../../data/weather-moments';
import { bubblesUp } from '../../passengers/strip-talk';
import { townNow } from '../../photos/frames';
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

/** He has the time to stand still for it. */
function free(): boolean {
  if (R.gz21 || R.dialog) return false;
  if (R.scene === 'station') return everyday() && !R.passengers.length;
  return R.scene === 'town' && state.act?.id === 'town' && !state.act.walk;
}

/** Few of the full window's streets have any. */
const noWires = () => R.scene === 'town' && QM.Render?.getMode() === 'tall';

/** `rare`: a rare event brings it, and writes of it itself. */
export function wx21Start(id: MomentId, rare: boolean): void {
  if (R.catching) return;
  const { icon, says, journal: entry, ofStation, ofWires, look } = WEATHER_MOMENTS[id];
  const wordless = !!ofWires && noWires();
  const fits = (words: 'says' | 'journal') => !wordless && (R.scene === 'station' || !ofStation?.includes(words));
  if (awakeInView() && !R.night) {
    if (look && free()) gaze21(look.sec, look.anim, look.em);
    else if (look && !R.v12.em) emote(look.em, EMOTE_SEC);
    if (!bubblesUp() && fits('says')) say(says, null, 4.6);
  }
  if (!rare && fits('journal')) journal(entry, { name: robotName() }, icon, 'weather');
  if (!look || !live()) return;
  sfx(look.sound);
  const title = wordless ? `town.${townNow()}` : look.photo;
  R.wx21p = { id, title, at: R.t + look.photoAt, rare };
}
