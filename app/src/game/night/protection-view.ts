// How the station's protection shows: the wards that stand or grow, the strength of the barrier, last night's damage, and the
// spirits that stay. The record and its entries are refilled in place.
import type { StationView, WardView } from '../../core/records/view';
import { own } from '../../data/lookup';
import { V8 } from '../../data/wards';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { thousandths } from '../shared/maths';
import { barrier, wardLevel } from './barrier';

const pool: WardView[] = [];

/** Fills in wards, barrier, damage and spirits. */
export function v8StationView(v: StationView): void {
  const { w, damage, spirits } = state.v8;
  const h = hour();
  const dark = h >= 17.5 || h < 6;
  const view = R.wardV;
  const strength = barrier();
  view.barrier = thousandths(strength);
  view.level = wardLevel(strength);
  view.items.length = 0;
  for (const id of V8.WARD_ORDER) {
    const ward = own(w, id);
    if (!ward || ward.st === 'ruin') continue;
    const i = view.items.length;
    pool[i] ??= { id, x: 0, lit: false, state: 'build', p: 0 };
    const item = pool[i];
    const done = ward.st === 'done';
    item.id = id;
    item.x = V8.WARDS[id].x;
    item.lit = done && dark;
    item.state = ward.st;
    item.p = done ? 1 : ward.p;
    view.items.push(item);
  }
  v.wards = view;
  v.damage = damage;
  v.spirits = spirits;
}
