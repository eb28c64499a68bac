// The great day's visitors among all others: on the strip's platform, and in the full window between the line and the garden.
import { hash } from '../../../../art/kit';
import type { Ctx } from '../../../../art/surface';
import type { Passenger } from '../../../../core/records/view';
import { inWide } from '../../../surface';
import { stepsTo } from '../../figures/aside';
import { shownColumn } from '../../figures/columns';
import { drawPassenger } from '../../figures/people';
import { PERSON, standAside } from '../../figures/room';
import { yZ } from '../../metrics';
import type { StationRows } from '../../station/layout';
import { standsAmong } from '../../station/site-things';
import { MOST, strollersAt } from './strollers';

const orders = new Map<number, readonly number[]>();

const rowOf = (i: number, { f0, f1 }: StationRows) => f0 + 2 + Math.floor(hash(5.1 * i) * Math.max(1, f1 - f0 - 3));

/** The far ones before the near ones; their rows differ only by the strip's height. */
function orderOf(rows: StationRows): readonly number[] {
  let order = orders.get(rows.H);
  if (!order) {
    order = Array.from({ length: MOST }, (_, i) => i).sort((a, b) => rowOf(a, rows) - rowOf(b, rows));
    orders.set(rows.H, order);
  }
  return order;
}

const shown: Partial<Passenger>[] = [];

export function crowd(ctx: Ctx, from: number, to: number, t: number, rows: StationRows): void {
  const here = strollersAt(from, to, t);
  for (const i of orderOf(rows)) {
    if (i >= here.length) continue;
    const one = here[i];
    const x = inWide ? standAside(one.id, one.x, t, PERSON) : shownColumn(one);
    const y = rowOf(i, rows);
    shown[i] ??= {};
    const who = Object.assign(shown[i], one, { x, y, z: inWide ? yZ(y) : 0 });
    const way = stepsTo(one.id);
    if (way) Object.assign(who, { anim: 'walk', dir: way });
    if (inWide) standsAmong(who);
    else drawPassenger(ctx, who, t + i);
  }
}
