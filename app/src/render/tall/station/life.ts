// What lives on the tall platform: the station's small animals and things, and its residents. All are painted as in the strip, which
// for that long lies over the tall picture column by column.
import { hash } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import type { Passenger, ResidentView, View } from '../../../core/records/view';
import { v7Debris } from '../../strip/festival/debris';
import { v7Station } from '../../strip/festival/dressed-up';
import { v7Map } from '../../strip/festival/places';
import { drawPassenger } from '../../strip/figures/people';
import { WM } from '../../strip/metrics';
import { propDraw } from '../../strip/station/living-props';
import { TALL_W } from '../../surface';
import { PROPF0, S16 } from '../../traces';
import { seatedRow } from '../figures/bench';
import { beforeLine, crossing, feetRow, rowBeforeTrain } from '../figures/footing';

const FLOOR = 172;
/** Residents stand before the props and short of the platform's edge. */
const ROW = 173;
const ROWS = 4;

/** One record for each place in the list of residents. */
const people: Partial<Passenger>[] = [];

function figureOf(r: ResidentView, i: number, view: View): Partial<Passenger> {
  people[i] ??= {};
  const at = people[i];
  at.id = r.id;
  at.look = r.look;
  at.dir = r.dir;
  at.anim = r.anim || 'idle';
  at.x = Math.floor(r.x + 0.5);
  at.y = ROW + Math.floor(ROWS * hash(2.9 * i + 1));
  if (!beforeLine(r)) {
    at.y = seatedRow(at as Passenger, view) || at.y;
    return at;
  }
  at.y = feetRow(r, at.y);
  // There is no bench.
  if (crossing(r)) at.anim = 'walk';
  else if (at.anim === 'sit') at.anim = 'idle';
  return at;
}

/** Those whom a train would hide stand before it, and are drawn after it. */
function residents(x: Ctx, view: View, t: number, before: boolean): void {
  const list = view.station?.residents;
  if (!list) return;
  for (let i = 0; i < list.length; i++) {
    // Those who help at a building site stand there.
    if (S16.hset.has(list[i].id) || (view.train && beforeLine(list[i]) !== before)) continue;
    drawPassenger(x, figureOf(list[i], i, view), t);
  }
}

export const residentsBefore = (x: Ctx, view: View, t: number): void => residents(x, view, t, true);

/** What a storm has left is cleared away before a parked train, as he stands there. */
export function debrisBefore(x: Ctx, view: View): void {
  const rows = rowBeforeTrain(TALL_W / 2, FLOOR) - FLOOR;
  if (!rows || !view.station?.debris) return;
  v7Map(false);
  x.save();
  x.translate(0, rows);
  v7Debris(x, view);
  x.restore();
}

export function tallLife(x: Ctx, view: View, t: number, dt: number): void {
  const { station, robot } = view;
  if (!station) return;
  const { ax0, aw } = WM;
  const floor = PROPF0.y;
  WM.ax0 = 0;
  WM.aw = TALL_W;
  try {
    const props = station.props;
    for (let i = 0; i < props.length; i++) {
      const { id } = props[i];
      // The vending machine stands in the still picture.
      if (id === 'vending') continue;
      PROPF0.y = id === 'sparrows' ? FLOOR - 1 : FLOOR;
      propDraw(x, props[i], i, t, dt, robot ? robot.x : null);
    }
    residents(x, view, t, false);
    v7Station(x, view, t, false);
  } finally {
    WM.ax0 = ax0;
    WM.aw = aw;
    PROPF0.y = floor;
  }
}
