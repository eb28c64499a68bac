// How fast a building grows, and the moment it is finished; for the robot's site and the neighbours'.
import { CONFIG } from '../../core/config';
import type { Station } from '../../core/records/state';
import { STB_ICON } from '../../data/buildings';
import { own } from '../../data/lookup';
import { STATION_BALANCE } from '../../data/station-balance';
import { hour } from '../clock/time';
import { fact } from '../diary/facts';
import { wk } from '../diary/week';
import { firstTime } from '../intro/first-events';
import { R, state } from '../records';
import { stJobs } from '../residents/moving-in';
import { atStationInView } from '../robot/body/presence';
import { kick } from '../robot/kick';
import { addXp } from '../robot/level/level';
import { robotName } from '../robot/name';
import { partFx } from '../robot/parts/effects';
import { remark } from '../robot/speech';
import { fx, live, notify, sfx, toast, toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { clamp } from '../shared/maths';
import { K, T } from '../shared/texts';
import { toldAtStation } from '../trips/once-home';
import { wet } from '../weather/now';
import { yk16Fx } from '../yokai/friends';
import { building, stB, stLevel, stRepairsSync } from './buildings';
import { open16 } from './site/phases';

/**
 * Only the robot's rust is tuned from here; the factors for building speed come from
 * STATION_BALANCE.
 */
const { BAL } = CONFIG;

/** Share of a building's work that is done in so many minutes; the robot helps only on his own site. */
export function pace(hours: number, station: Station, step: number, robotHelps = true): number {
  // The hours become game minutes first, so that both sides of the division share a unit. Every
  // later factor multiplies this share, and their order doesn't matter. Night holds from 21.5 up
  // to but not including 6. The robot's activity doesn't say which site he is at, so the
  // neighbours' site must pass false for robotHelps or his work would count there too.
  let r = step / (hours * STATION_BALANCE.gmPerRealH);
  const h = hour();
  if (h < 6 || h >= 21.5) r *= STATION_BALANCE.nightBuild;
  if (robotHelps && state.act?.id === 'build') r *= 1 + STATION_BALANCE.robotBuild * (1 + partFx('build'));
  r *= 1 + STATION_BALANCE.resBuild * station.residents.length;
  r *= 1 + yk16Fx('build') + (wet() ? yk16Fx('rainBuild') : 0);
  return r * (R.fast16 || 1);
}

/**
 * Compares the level worked out now with the stored one and only ever raises it. A jump from 2 to
 * 4 is told once, with the 4.
 */
function levelUp(station: Station): void {
  const n = stLevel();
  if (n <= station.lvl) return;
  station.lvl = n;
  const vars = { n, name: robotName() };
  journal('j.stLevel', { n }, '🏯', 'station');
  toldAtStation(() => toast('toast.stLevel', vars, '🏯'));
  notify('station', 'station', vars);
  firstTime('first_station');
}

/** The moment itself: a ribbon where the site can show it, else a fanfare. */
function celebrate(id: string, x: number): void {
  if (!open16('building', id)) sfx('upgrade');
  if (!atStationInView() || !live()) return;
  remark('st.say.done', { b: T(`st.${id}`) }, 4);
  fx('gift', x, 140);
}

/**
 * The record is marked done before the sites move up: with garden as cur and roof as cur2,
 * finishing garden makes roof the robot's site and frees the second place. Finishing cur2 leaves
 * his own site alone. Rust falls by half a repair, but not below rustMin; the check before it
 * keeps the clamp from raising a lower value. Special buildings get a journal entry, but no diary
 * fact and no count for the week.
 */
export function stFinish(id: string): void {
  const { station, robot } = state;
  const content = building(id);
  if (!station || !content) return;
  Object.assign(stB(id), { st: 'done', p: 1, day: state.day, w: 0, due: 0 });
  if (station.cur === id) {
    station.cur = station.cur2 ?? null;
    station.cur2 = null;
  } else if (station.cur2 === id) station.cur2 = null;
  if (robot.rust > BAL.rustMin) robot.rust = clamp(robot.rust - BAL.rustPerRepair / 2, BAL.rustMin, 1);
  station.next = null;
  if (station.wish === id) station.wish = null;
  stRepairsSync();

  const icon = own(STB_ICON, id) ?? '🏡';
  journal('j.stDone', { b: K(`st.${id}`) }, icon, 'station', { id, done: true });
  if (!content.special) {
    fact('build', id);
    wk('built', id);
  }
  toldAtStation(() => toastMinor('toast.stDone', { name: robotName(), b: K(`st.${id}`) }, icon));
  addXp(10);
  kick(0.3);
  celebrate(id, content.x);
  levelUp(station);
  stJobs();
  if (content.fx.parts) firstTime('first_part', { x: content.x, y: 150 });
}
