// Once the station is fully alive again, the robot takes a picture of it in each season, for the wall.
import { se4 } from '../clock/season';
import { hour } from '../clock/time';
import { f22Log, f22S } from '../finds/record';
import { nothingOpen } from '../moments/gate';
import { photo21 } from '../photos/frames';
import { R, state } from '../records';
import { gaze21 } from '../revival/held-look';
import { ALIVE, rev21S } from '../revival/stages';
import { everyday } from '../robot/activity/current';
import { awakeInView } from '../robot/body/presence';
import { robotName } from '../robot/name';
import { save } from '../saved-game/save';
import { live } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { wet } from '../weather/now';

/**
 * Hours with fractions: 8.5 is half past eight. The start is included and the end is not, so at
 * exactly 16.5 it is too late.
 */
const [FROM, UNTIL] = [8.5, 16.5];

function goodLight(): boolean {
  const h = hour();
  return h >= FROM && h < UNTIL && !wet() && state.today?.weather !== 'fog';
}

/** The whole picture is his. */
const undisturbed = () =>
  !(R.dialog || R.gz21 || R.rev21 || R.cap21 || R.f22?.m || R.passengers.length) && nothingOpen();

/**
 * Called again every few seconds by f22Slow, so a condition that fails costs nothing but time: the
 * next call tries again. The entry in seasons is what ends the trying, and nothing here removes
 * it.
 */
export function seasonPrint(): void {
  const season = se4();
  const { seasons } = f22S();
  if (seasons[season] || R.scene !== 'station' || rev21S().st < ALIVE || !live()) return;
  if (!goodLight() || !awakeInView() || !everyday() || !undisturbed()) return;
  const photo = photo21(`ph22.season.${season}`, { star: true, se22: season });
  // Without a photo the season stays unmarked and can still be taken later. Marking it before this
  // line would lose the print.
  if (!photo) return;
  seasons[season] = state.day;
  // While this is set, undisturbed() is false, so no second picture can begin over this one.
  R.cap21 = { id: photo.id, part: 'b' };
  gaze21(4, 'photo', 'proud');
  journal('j22.season', { name: robotName(), se: K(`season.${season}`) }, '🖼️', 'photo', { ph: photo.id });
  f22Log('season', season);
  save();
}
