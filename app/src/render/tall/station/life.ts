// What lives on the tall platform: the station's small animals and things, and its residents. All are painted as in the strip, which
// for that long lies over the tall picture column by column.
import { hash } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import type { Passenger, ResidentView, StationView, View } from '../../../core/records/view';
import { painters } from '../../painters';
import { WM } from '../../strip/metrics';
import { TALL_W } from '../../surface';
import { PROPF0, S16 } from '../../traces';
import { PERSON_ROW, personSits } from '../figures/bench';

const FLOOR = 172;
const ROW = 174;

/** One record for each place in the list of residents. */
const people: Partial<Passenger>[] = [];

function figureOf(r: ResidentView, i: number): Partial<Passenger> {
  people[i] ??= {};
  const at = people[i];
  at.id = r.id;
  at.look = r.look;
  at.dir = r.dir ?? (hash(i) > 0.5 ? 1 : -1);
  at.anim = r.anim || 'idle';
  at.x = Math.floor((r.x ?? 20 + 30 * i) + 0.5);
  at.y = personSits(at) ? PERSON_ROW : ROW + Math.floor(10 * hash(2.9 * i + 1));
  return at;
}

function residents(x: Ctx, { residents: list }: StationView, t: number): void {
  if (!list) return;
  for (let i = 0; i < list.length; i++) {
    // Those who help at a building site stand there.
    if (!S16.hset.has(list[i].id)) painters.drawPassenger?.(x, figureOf(list[i], i), t, i);
  }
}

export function tallLife(x: Ctx, view: View, t: number, dt: number): void {
  const { station, robot } = view;
  if (!station) return;
  const { ax0, aw } = WM;
  const floor = PROPF0.y;
  WM.ax0 = 0;
  WM.aw = TALL_W;
  PROPF0.y = FLOOR;
  try {
    const props = station.props ?? [];
    for (let i = 0; i < props.length; i++) painters.propDraw?.(x, props[i], i, t, dt, robot ? robot.x : null);
    residents(x, station, t);
    painters.v7Station?.(x, view, t, false);
  } finally {
    WM.ax0 = ax0;
    WM.aw = aw;
    PROPF0.y = floor;
  }
}
