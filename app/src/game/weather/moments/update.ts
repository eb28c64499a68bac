// A weather moment as it goes on: its frame for the album, and its strength as drawing sees it. In some nights of his watch stars fall.
import { rnd } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import type { View } from '../../../core/records/view';
import type { MomentId } from '../../../data/ids';
import { seasonKey } from '../../clock/season';
import { hour } from '../../clock/time';
import { d20Log } from '../../moments/record';
import { setSky } from '../../moments/sky';
import { photo21 } from '../../photos/frames';
import { R, state } from '../../records';
import { rev21S } from '../../revival/stages';
import { live, sfx, ui } from '../../shared/calls';
import { between, clamp, hundredths } from '../../shared/maths';
import { wx21Start } from './begin';

const { DIRECTOR, PHOTO, REVIVE21 } = CONFIG;
/** Hours of the night in which stars may fall. */
const STARS = [21.6, 26.5];
const COMES_SEC = 5;
const GOES_SEC = 6;

/** Too high above him for a frame around him. */
const IN_SKY = new Set<MomentId>(['rainbow', 'meteors']);

/** One frame of each moment in a season. */
function frame({ id, title, rare }: NonNullable<typeof R.wx21p>): void {
  const { wx } = rev21S();
  const season = seasonKey();
  if (!live() || !(rare || R.d20?.wx) || wx[id] === season || R.carMode || ui('isOpen')) return;
  const photo = photo21(title, { wx21: id });
  if (!photo) return;
  wx[id] = season;
  R.cap21 = { id: photo.id, part: 'b', sky: IN_SKY.has(id) };
  R.photoT = PHOTO.flash;
  sfx('shutter');
}

function starsMayFall(): boolean {
  const { act, today } = state;
  if (!DIRECTOR.on || act?.id !== 'vigil' || R.scene !== 'station' || R.night || R.nightAuto || R.catching)
    return false;
  const h = hour();
  return !!today && !today.wx21n && h >= STARS[0] && h < STARS[1] && !R.d20?.wx && today.weather === 'clear';
}

function fallingStars(dt: number): void {
  if (!starsMayFall()) return;
  R.wx21nt = (R.wx21nt ?? between(REVIVE21.nightWait)) - dt;
  if (R.wx21nt > 0) return;
  R.wx21nt = null;
  state.today!.wx21n = 1;
  if (rnd() >= REVIVE21.nightP) return;
  setSky('meteors');
  wx21Start('meteors', false);
  d20Log('big', 'wx:meteors');
}

/** Every frame. */
export function wx21Update(dt: number): void {
  if (!state.tut.done) return;
  const due = R.wx21p;
  if (due && R.t >= due.at) {
    R.wx21p = null;
    frame(due);
  }
  fallingStars(dt);
}

const view: NonNullable<View['wx21']> = { id: 'rainbow', t: 0, k: 0 };

/** The weather moment as drawing sees it, with its strength. */
export function wx21View(): View['wx21'] {
  const wx = R.d20?.wx;
  if (!wx) return null;
  const t = R.t - wx.t0;
  view.id = wx.id;
  view.t = hundredths(t);
  view.k = hundredths(clamp(Math.min(t / COMES_SEC, (wx.until - R.t) / GOES_SEC), 0, 1));
  return view;
}
