// The weather's minute: the sky follows the plan, the ground gets wet and dries, snow lies and melts, and the robot remarks on
// what is new. Typhoons have their own file.
import { rnd } from '../../core/chance';
import type { WeatherId } from '../../core/records/state';
import { WEATHER } from '../../data/weather';
import { season } from '../clock/season';
import { hour } from '../clock/time';
import { rrKind } from '../passengers/replies';
import { R, state } from '../records';
import { robotHere } from '../robot/body/presence';
import { robotName } from '../robot/name';
import { remark, talkQuiet } from '../robot/speech';
import { live } from '../shared/calls';
import { journal } from '../shared/journal';
import { clamp } from '../shared/maths';
import { wet, wxAt, wxRegion } from './now';
import { tyTick } from './typhoon';

const ICON: Partial<Record<WeatherId, string>> = { snow: '❄️', storm: '⛈️', heavy_rain: '🌧️', fog: '🌫️' };
const SILENT = new Set<WeatherId>(['typhoon', 'clear', 'cloudy']);

/** Each weather is news once a day. */
function wxChanged(from: WeatherId, to: WeatherId): void {
  const today = state.today!;
  today.wxj ??= {};
  if (today.wxj[to] || SILENT.has(to) || from === 'typhoon') return;
  today.wxj[to] = 1;
  const name = robotName();
  const icon = ICON[to];
  if (icon && (to !== 'fog' || state.day > 1)) journal(`j.wx.${to as string}`, { name }, icon, 'weather');
  // A moment that brings its own weather has words of its own.
  const free = !R.d20?.wx?.w && live() && robotHere() && state.robot.awake && !talkQuiet();
  if (free && rnd() < 0.6) remark(`wxsay.${to as string}.${rrKind()}`, { name }, 3.2);
}

/** Game minutes until the ground is soaked or dry, and the snow deep or gone. */
function ground(w: WeatherId, step: number): void {
  const v7 = state.v7;
  const { rain = 0, snow = 0 } = WEATHER.WX[w] ?? WEATHER.WX.clear;
  v7.puddles = clamp(v7.puddles + (rain > 0 ? (rain * step) / 80 : -step / (w === 'clear' ? 200 : 360)), 0, 1);
  v7.cover = clamp(v7.cover + (snow > 0 ? (snow * step) / 150 : -step / (season() === 'winter' ? 900 : 200)), 0, 1);
}

export function wxTick(step: number): void {
  const { today } = state;
  if (!today) return;
  const w = wxAt(wxRegion(), hour());
  const before = today.weather;
  if (w !== before) {
    today.weather = w;
    wxChanged(before, w);
  }
  today.wseen ??= {};
  today.wseen[w] = 1;
  if (wet(w)) state.v7.wetDay = state.day;
  ground(w, step);
  tyTick();
}
