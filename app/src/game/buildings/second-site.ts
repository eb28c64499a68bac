// The residents' own building site, beside the robot's: opened while his is busy and the purse has room, paid at once, and built
// without him at a slower pace. When his is free, he takes this one over.
import { CONFIG } from '../../core/config';
import type { SiteRecord, Station } from '../../core/records/state';
import { own } from '../../data/lookup';
import { v20H } from '../clock/play-hours';
import { payMats } from '../economy/costs';
import { state } from '../records';
import { robotName } from '../robot/name';
import { toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { toldAtStation } from '../trips/once-home';
import { building, stB, stUnlocked } from './buildings';
import { fullPrice, stAllowed, stPick } from './choice';
import { pace, stFinish } from './growth';
import { phase16 } from './site/phases';

const { par } = CONFIG.BUILDING;

const mayOpen = (station: Station) => !!station.cur && !station.cur2 && state.ob.step === 'done' && v20H() >= par.h;

/** True when a second site was opened. */
export function st21Start(): boolean {
  const { station } = state;
  if (!station || !mayOpen(station)) return false;
  const id = station.wish && stUnlocked(station.wish) ? station.wish : stPick();
  if (!id || id === station.cur || !stAllowed(id)) return false;
  const price = fullPrice(id);
  if (state.coins < price + par.keep) return false;

  const { c, m } = building(id)!;
  state.coins -= price;
  payMats(m);
  Object.assign(stB(id), { st: 'build', p: 0, t0: state.gt, d0: state.day, due: 0, c } satisfies SiteRecord);
  station.cur2 = id;
  station.next = null;
  if (station.wish === id) station.wish = null;
  journal('j.stStart', { b: K(`st.${id}`), coins: c }, '🏗️', 'station', { id, start: true, second: true });
  const underWay = () => stB(id).st === 'build';
  toldAtStation(() => toastMinor('toast.stStart', { name: robotName(), b: K(`st.${id}`) }, '🏗️'), underWay);
  return true;
}

/** Moves the neighbours' site on by so many minutes; the robot's site takes it over when it is free. */
export function st21Tick(step: number): void {
  const { station } = state;
  if (!station?.cur2) return;
  const id = station.cur2;
  const content = building(id);
  const site = own(station.b, id);
  if (!content || site?.st !== 'build') {
    station.cur2 = null;
    return;
  }
  if (!station.cur) {
    station.cur = id;
    station.cur2 = null;
    return;
  }
  site.p = Math.min(1, site.p + pace(content.h, station, step, false) * par.k);
  phase16('building', id, site);
  if (site.p >= 1 - 1e-9) stFinish(id);
}
