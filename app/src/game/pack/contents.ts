// What is in the robot's pack: things go in as long as the day and the room allow, and come out one by one.
import { CONFIG } from '../../core/config';
import type { InvItem } from '../../core/records/state';
import { own } from '../../data/lookup';
import { type PackSource, V14 } from '../../data/pack';
import { R, state } from '../records';
import { robotHere } from '../robot/body/presence';
import { float, live, sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { clamp } from '../shared/maths';
import { K } from '../shared/texts';
import { v14S } from './record';

const { pack: SIZES, dayMax } = CONFIG.V14;

export function inventory(): InvItem[] {
  state.inv ??= [];
  return state.inv;
}

export function invCount(): number {
  let n = 0;
  for (const item of inventory()) n += item.n;
  return n;
}
export const invCap = (level = v14S().pack.lv) => SIZES[clamp(level, 0, SIZES.length - 1)];

const same = (a: InvItem, id: string, src: string, home: string | null) =>
  a.id === id && a.src === src && (a.home ?? null) === home;

/** The counters of today. */
function today() {
  const { day } = v14S();
  if (day.d !== state.day) Object.assign(day, { d: state.day, n: 0, full: 0 });
  return day;
}

/** So many things may still go in today. */
export function packRoom(): number {
  const { day } = v14S();
  const left = dayMax - (day.d === state.day ? day.n : 0);
  return Math.max(0, Math.min(left, invCap() - invCount()));
}

/** The thing is lost; he says so once a day. */
function noRoom(): false {
  const day = today();
  v14S().st.lost++;
  if (!day.full) journal('j14.full', { cap: invCap() }, '🎒', 'warn');
  day.full = 1;
  return false;
}

function tell(id: string, icon: string, src: PackSource, home: string | null): void {
  const vars = { item: K(`i14.${id}`), town: home ? K(`town.${home}`) : '' };
  journal(`j14.got.${src}`, vars, icon, 'inv', { id, src });
  if (!live() || !robotHere()) return;
  float(`+1 ${icon}`, R.robot.x, R.robot.y - 28);
  sfx('pickup');
}

/** True when the thing went into the pack. */
export function invAdd(id: string, src: PackSource, home: string | null = null): boolean {
  const content = own(V14.ITEMS, id);
  if (!content) return false;
  const day = today();
  if (day.n >= dayMax) return false;
  if (invCount() >= invCap()) return noRoom();
  const list = inventory();
  const there = list.find((item) => same(item, id, src, home));
  if (there) there.n++;
  else list.push({ id, n: 1, src, home, d: state.day });
  const { st } = v14S();
  day.n++;
  st.got++;
  st.src[src] = (st.src[src] ?? 0) + 1;
  tell(id, content.icon, src, home);
  return true;
}

/** Takes one out, of any source and home unless they are given. */
export function invTake(id: string, src?: string | null, home?: string | null) {
  const list = inventory();
  const i = list.findIndex(
    (item) => item.id === id && (!src || item.src === src) && (home === undefined || (item.home ?? null) === home),
  );
  if (i < 0) return null;
  const item = list[i];
  item.n--;
  if (item.n <= 0) list.splice(i, 1);
  return { id: item.id, src: item.src, home: item.home ?? null };
}

/** Joins what belongs together. */
export function invMerge(): void {
  const merged: InvItem[] = [];
  for (const item of inventory()) {
    const there = merged.find((one) => same(one, item.id, item.src, item.home ?? null));
    if (there) there.n += item.n;
    else merged.push(item);
  }
  state.inv = merged;
}
