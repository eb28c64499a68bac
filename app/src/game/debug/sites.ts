// Console operations on the building sites: one begins at once, its next phase comes, everything is built faster.
import type { BuildingId, WardId } from '../../data/ids';
import { isKey } from '../../data/lookup';
import { phaseAt, V16 } from '../../data/sites';
import { V8 } from '../../data/wards';
import { building, stB } from '../buildings/buildings';
import { stFinish } from '../buildings/growth';
import { site16 } from '../buildings/site/active';
import { phase16 } from '../buildings/site/phases';
import { wardFinish } from '../night/wards';
import { setScene } from '../player/camera';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { addChanges, addTools, leave, settled } from './console';

/** The next phase's name, or `done` when there was none and the site is finished now. */
function siteNext(): string | null {
  const site = site16();
  if (!site || site.done) return null;
  const { kind, id, o } = site;
  const { i, phase } = phaseAt(o.p);
  const next = V16.PHASES[i + 1];
  // In the last phase there is nothing to move on to, so the site is finished as its kind
  // requires.
  if (!next) {
    if (kind === 'ward') wardFinish(id as WardId);
    else stFinish(id);
    return 'done';
  }
  // Lands just beyond the end of this phase, so that phaseAt finds the next: an end at 0.25 gives
  // 0.2505. The cap keeps p below 1, as finishing is left to the branch above.
  o.p = Math.min(0.999, V16.END[phase] + 0.0005);
  phase16(kind, id, o);
  return next;
}

function atStation(): void {
  leave();
  R.night = R.exit = R.life = R.j16 = null;
  R.train = null;
  setScene('station');
}

function wardDemo(id: WardId, p: number): void {
  const v8 = state.v8;
  // Only one ward is current at a time, so the one displaced loses its record along with its
  // progress.
  if (v8.cur && v8.cur !== id) delete v8.w[v8.cur];
  v8.w[id] = { st: 'build', p, day: state.day };
  v8.cur = id;
  // Has to come before setAct, since it leaves whatever he is doing.
  atStation();
  setAct('ward', 99999, { data: { ward: id } });
  phase16('ward', id, v8.w[id]);
}

function buildingDemo(id: BuildingId, p: number): void {
  const station = state.station!;
  // A displaced building keeps its record and goes back to being a ruin, unlike a ward, whose
  // record is deleted.
  if (station.cur && station.cur !== id) Object.assign(stB(station.cur), { st: 'ruin', p: 0 });
  // The same building must not hold both places at once.
  if (station.cur2 === id) station.cur2 = null;
  // The fields are set to undefined by name because Object.assign would otherwise keep what an
  // earlier site left in them.
  const site = Object.assign(stB(id), { st: 'build' as const, p, due: 0, pl: undefined, ph: undefined, dl: undefined });
  station.cur = id;
  atStation();
  setAct('build', 99999);
  phase16('building', id, site);
}

function siteDemo(id = 'tea_house', p = 0): string | null {
  settled();
  // Wards are tried first, then buildings. An unknown id gives null, though the game has been
  // settled by then.
  if (isKey(V8.WARDS, id)) wardDemo(id, p);
  else if (building(id)) buildingDemo(id as BuildingId, p);
  else return null;
  return id;
}

function siteFast(factor: number | false = V16.fast): number {
  // Both false and 0 switch it off, and 0 is what is stored.
  R.fast16 = factor || 0;
  return R.fast16;
}

addChanges({
  siteNext,
  siteDemo,
});
addTools({
  site: () => R.view.station?.site ?? null,
  siteFast,
  job: () => R.robot.job ?? null,
});
