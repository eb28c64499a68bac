// What lives on the tall platform: the station's small animals and things, and its residents. All are painted as in the strip, which
// for that long lies over the tall picture column by column.
import { hash } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import type { Passenger, PropView, ResidentView, View } from '../../../core/records/view';
import { seenAtEdge } from '../../page/box';
import { personKey, stepsTo, stepTo } from '../../shared/figures/aside';
import { facesOther, shownColumn } from '../../shared/figures/columns';
import {
  atSite,
  beforeLine,
  crossing,
  feetRow,
  rowBeforeTrain,
  type Side,
  seenAtFoot,
  shareAcross,
  sideOf,
} from '../../shared/figures/footing';
import { drawPassenger } from '../../shared/figures/people';
import { v7Debris } from '../../shared/moments/festival/debris';
import { v7Station } from '../../shared/moments/festival/dressed-up';
import { v7Map } from '../../shared/moments/festival/places';
import { propDraw } from '../../shared/station/living-props';
import { TALL_W } from '../../surface';
import { PROPF0, refill } from '../../traces';
import { propBench, seatedRow } from '../figures/bench';
import { onTallColumns } from './at-foot';

const FLOOR = 172;
/** Residents stand before the props and short of the platform's edge. */
const ROW = 173;
const ROWS = 4;

/** One record for each place in the list of residents. */
const people: Partial<Passenger>[] = [];

function figureOf(r: ResidentView, i: number, view: View, t: number): Partial<Passenger> {
  people[i] ??= {};
  const at = people[i];
  at.id = r.id;
  at.look = r.look;
  at.dir = facesOther(r) || r.dir;
  at.anim = r.anim || 'idle';
  at.x = Math.floor(shownColumn(r) + 0.5);
  at.y = ROW + Math.floor(ROWS * hash(2.9 * i + 1));
  const way = stepsTo(personKey('resident', r));
  if (way && at.anim !== 'walk') {
    at.anim = 'walk';
    at.dir = way;
  }
  const seat = beforeLine(r) ? 0 : seatedRow(at as Passenger, view);
  const row = feetRow(r, at.y);
  const depth = `row of ${r.id}`;
  at.y = stepTo(depth, row, seat ? seat - row : 0, t);
  if (crossing(r) || stepsTo(depth)) at.anim = 'walk';
  // Nobody sits on air: there is no bench before the line, or it stands elsewhere.
  else if (at.anim === 'sit' && !seat && (beforeLine(r) || propBench(view))) at.anim = 'idle';
  return at;
}

function residents(x: Ctx, view: View, t: number, side: Side): void {
  const list = view.station?.residents;
  if (!list) return;
  for (let i = 0; i < list.length; i++) {
    if (atSite(list[i]) || sideOf(list[i]) !== side) continue;
    const one = figureOf(list[i], i, view, t);
    x.globalAlpha = seenAtEdge(one.x!) * seenAtFoot(list[i]);
    drawPassenger(x, one, t);
    x.globalAlpha = 1;
  }
}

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

/** On the grass there is room for them to be so many rows nearer than people. */
const AT_FEET = 4;
const LIVING = new Set(['cat', 'dog', 'sparrows', 'crows']);

const walker = {} as PropView;

/** Where it is shown, beside people. On its way across an animal sets one foot before the other. */
function onItsWay(one: PropView): PropView {
  const walks = LIVING.has(one.id) && crossing(one);
  const x = shownColumn(one);
  if (!walks && x === one.x) return one;
  refill(walker, one);
  walker.x = x;
  if (walks) walker.anim = 'walk';
  return walker;
}

/** The small animals keep clear of a train, too: he strokes, feeds and scolds them before it. */
function props(x: Ctx, view: View, t: number, dt: number, side: Side): void {
  const { robot, station } = view;
  const list = station?.props ?? [];
  for (let i = 0; i < list.length; i++) {
    const one = list[i];
    // The vending machine stands in the still picture.
    if (one.id === 'vending') continue;
    const at = LIVING.has(one.id) && !one.roof ? sideOf(one) : 'behind';
    if (at !== side) continue;
    const across = at !== 'behind';
    PROPF0.y =
      (one.id === 'sparrows' ? FLOOR - 1 : FLOOR) +
      (across ? feetRow(one, FLOOR) - FLOOR + Math.round(AT_FEET * shareAcross(one)) : 0);
    x.globalAlpha = across ? seenAtFoot(one) : 1;
    propDraw(x, onItsWay(one), i, t, dt, robot ? shownColumn(robot) : null);
    x.globalAlpha = 1;
  }
}

function onTallFloor(draw: () => void): void {
  const floor = PROPF0.y;
  try {
    onTallColumns(draw);
  } finally {
    PROPF0.y = floor;
  }
}

export function tallLife(x: Ctx, view: View, t: number, dt: number): void {
  if (!view.station) return;
  onTallFloor(() => {
    props(x, view, t, dt, 'behind');
    residents(x, view, t, 'behind');
    v7Station(x, view, t, false);
  });
}

/** Once the train is drawn, or the wards are too: all those whom they would hide. */
export const lifeBefore = (x: Ctx, view: View, t: number, side: Side): void =>
  onTallFloor(() => residents(x, view, t, side));

/** The small animals after them: people would hide them as well. */
export const petsBefore = (x: Ctx, view: View, t: number, dt: number, side: Side): void =>
  onTallFloor(() => props(x, view, t, dt, side));
