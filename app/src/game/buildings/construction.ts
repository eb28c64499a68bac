// A building from its first coin to its last nail: starting it, its progress by the minute.
// Pace and finish are in growth.ts. The neighbours' second site is in second-site.ts; what is seen of a site, and the robot's work at it, in site/.
import { CONFIG } from '../../core/config';
import type { SiteRecord, Station } from '../../core/records/state';
import { canMats, payMats } from '../economy/costs';
import { keep21 } from '../economy/kept-coins';
import { firstTime } from '../intro/first-events';
import { state } from '../records';
import { everyday } from '../robot/activity/current';
import { atStationInView } from '../robot/body/presence';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { remark } from '../robot/speech';
import { sfx, toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { K, T } from '../shared/texts';
import { toldAtStation } from '../trips/once-home';
import { yk16Fx } from '../yokai/friends';
import { building, stB } from './buildings';
import { fullPrice, purse, stAllowed, stAlt, stNext, tierFirst } from './choice';
import { pace, stFinish } from './growth';
import { st21Start, st21Tick } from './second-site';
import { phase16 } from './site/phases';

const { BUILDING, V20 } = CONFIG;
/** Of the full price, what must be in hand to begin on credit. */
const CREDIT_FROM = 0.4;
const SWEPT_PER_MINUTE = 0.0016;
const MENDED_PER_MINUTE = 0.0006;

function begin(station: Station, id: string, due = 0, total = building(id)!.c): true {
  const { c, x } = building(id)!;
  Object.assign(stB(id), { st: 'build', p: 0, t0: state.gt, d0: state.day, due, c: total } satisfies SiteRecord);
  station.cur = id;
  station.waitFor = null;
  if (station.wish === id) station.wish = null;
  journal('j.stStart', { b: K(`st.${id}`), coins: c }, '🏗️', 'station', { id, start: true });
  const underWay = () => stB(id).st === 'build';
  toldAtStation(() => toastMinor('toast.stStart', { name: robotName(), b: K(`st.${id}`) }, '🏗️'), underWay);
  sfx('upgrade');
  kick(0.1);
  firstTime('first_build', { x, y: 150 });
  if (atStationInView()) remark('st.say.start', { b: T(`st.${id}`) }, 3.5);
  return true;
}

function startNow(station: Station, id: string): true {
  const { c, m } = building(id)!;
  state.coins -= c;
  payMats(m);
  station.next = null;
  return begin(station, id);
}

/** The one he wants stays his choice; this one only goes between. */
function startInstead(station: Station, id: string): true {
  state.coins -= fullPrice(id);
  payMats(building(id)!.m);
  return begin(station, id);
}

/** Who can pay everything does; else he begins with what he can spare, if anything, and owes the rest. */
function startOnCredit(station: Station, id: string, rich: boolean): boolean {
  const total = fullPrice(id);
  if (!stAllowed(id) || state.coins < CREDIT_FROM * total) return false;
  const paid = rich ? total : Math.min(total, Math.max(0, state.coins - keep21()));
  if (!paid && total) return false;
  state.coins -= paid;
  payMats(building(id)!.m);
  station.next = null;
  return begin(station, id, total - paid, total);
}

/** He looks what can be built, whenever something else is done. True when a site was opened. */
export function stTryStart(): boolean {
  const { station } = state;
  const id = stNext();
  if (!station || !id) return st21Start();
  const content = building(id)!;
  const allowed = stAllowed(id);
  if (allowed && purse() >= content.c && canMats(content.m)) return startNow(station, id);

  if (station.waitFor !== id) {
    station.waitFor = id;
    station.waitGt = state.gt;
  }
  const rich = !!BUILDING.buyMats && allowed && purse() >= fullPrice(id);
  if (!rich && state.gt - (station.waitGt ?? state.gt) < V20.stWaitMin) return false;
  const mustBe = rich || station.wish === id || content.fx.tier;
  const other = mustBe ? null : stAlt(id);
  return other ? startInstead(station, other) : startOnCredit(station, id, rich);
}

/** Where he lives, he keeps clean and whole. */
function keepUp(station: Station, step: number): void {
  if (!everyday(state.act?.id ?? 'idle')) return;
  station.dirt = Math.max(0, station.dirt - SWEPT_PER_MINUTE * step);
  const mended = MENDED_PER_MINUTE * (1 + yk16Fx('wear')) * step;
  for (const id in station.b) {
    const b = station.b[id];
    if (b.st === 'done' && b.w) b.w = Math.max(0, b.w - mended);
  }
}

/** Pays off what is owed; work never gets ahead of what is paid. */
function paidShare(b: SiteRecord): number {
  if (!b.due) return 1;
  const paid = Math.min(b.due, Math.max(0, state.coins - keep21() - tierFirst()));
  b.due -= paid;
  state.coins -= paid;
  return 1 - b.due / Math.max(1, b.c ?? 1);
}

export function stTick(step: number): void {
  const { station } = state;
  if (!station) return;
  keepUp(station, step);
  st21Tick(step);
  const id = station.cur;
  const content = building(id);
  if (!id || !content) return;
  const b = stB(id);
  const room = Math.max(0, paidShare(b) - b.p);
  b.p = Math.min(1, b.p + Math.min(room, pace(content.h, station, step)));
  phase16('building', id, b);
  if (b.p >= 1 - 1e-9) stFinish(id);
}
