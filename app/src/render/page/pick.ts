// What lies under the pointer. In the strip the painters have recorded what can be tapped; in the tall view the last view record
// and the place where the robot was drawn answer.
import { round } from '../../art/kit';
import { CONFIG } from '../../core/config';
import type { Passenger, View } from '../../core/records/view';
import type { PickResult } from '../api';
import { shownColumn } from '../shared/figures/columns';
import { beforeLine, onTrain, pickupRow } from '../shared/figures/footing';
import { HITS, type HitRect, hitCount, unmapX, WIDE, WM } from '../shared/metrics';
import { openAt } from '../strip/station/build';
import { page, TALL_H, TALL_W } from '../surface';
import { shownRow } from '../tall/figures/actors';
import { stallXs } from '../town/tall/slots';
import { CAM, F22H, frame, robotDraw, S16 } from '../traces';
import { mode } from './fit';

const { LAYOUT } = CONFIG;
const inBox = (x: number, y: number, left: number, top: number, w: number, h: number) =>
  x >= left && x < left + w && y >= top && y < top + h;

type Point = { x: number; y: number };

/** A page point in the tall scene; before there is a canvas the point itself, in the strip nothing. */
export function toWorld(cx: number, cy: number): Point | null {
  if (!page) return { x: cx, y: cy };
  if (mode === 'wide') return null;
  const box = page.getBoundingClientRect();
  return { x: ((cx - box.left) / box.width) * TALL_W, y: ((cy - box.top) / box.height) * TALL_H };
}

const overFind = (x: number, y: number) => F22H.on && inBox(x, y, F22H.x, F22H.y, F22H.w, F22H.h);

/** The world point with its tall counterpart, where the game knows the scene by tall places; for his hearts everywhere. */
function wideAnswer(kind: string, id: string | number, x: number, y: number): PickResult {
  const answer: PickResult = { kind, id, wx: round(x), wy: round(y) };
  if (kind === 'robot' || (kind !== 'f22' && (WM.sc === 'station' || WM.sc === 'fields'))) {
    answer.x = round(unmapX(x));
    answer.y = round(WM.ty0 + ((y - WM.f0) / Math.max(1, WM.f1 - WM.f0)) * (WM.ty1 - WM.ty0));
  }
  return answer;
}

const isOver = ({ x: left, y: top, w, h }: HitRect, x: number, y: number, near: number) =>
  inBox(x, y, left - near, top - near, w + 2 * near, h + 2 * near);

const PEOPLE = new Set(['robot', 'passenger', 'resident', 'yokai']);

/** What glints is meant before the bed or fence that it lies against, though not through somebody who stands before it. */
function glinting(x: number, y: number, near: number): HitRect | undefined {
  for (let i = hitCount - 1; i >= 0; i--) {
    const hit = HITS[i];
    if (!isOver(hit, x, y, near)) continue;
    if (hit.kind === 'pickup') return hit;
    if (PEOPLE.has(hit.kind)) return;
  }
}

/**
 * The last recorded rectangle lies on top. Buildings are recorded together, whether they stand before the track or behind it: one
 * whose foot is higher than that of something before it, as a train's, stands behind that and loses to it. One that is open where
 * the tap goes, as under a canopy, loses to whatever shows through it.
 */
export function widePick(x: number, y: number): PickResult | null {
  if (overFind(x, y)) return wideAnswer('f22', F22H.id, x, y);
  const near = 2 / Math.max(1, CAM.z);
  const lies = glinting(x, y, near);
  if (lies) return wideAnswer(lies.kind, lies.id, x, y);
  let building: HitRect | null = null;
  let open: HitRect | null = null;
  for (let i = hitCount - 1; i >= 0; i--) {
    const hit = HITS[i];
    if (!isOver(hit, x, y, near)) continue;
    if (hit.kind !== 'building') {
      if (!building || hit.y + hit.h >= building.y + building.h) return wideAnswer(hit.kind, hit.id, x, y);
    } else if (building) continue;
    else if (openAt(hit, x, y)) open ??= hit;
    else building = hit;
  }
  const found = building ?? open;
  return found && wideAnswer(found.kind, found.id, x, y);
}

type Found = readonly [kind: string, id: string | number] | null;

function passengerAt(view: View, x: number, y: number, hidden: boolean): Passenger | undefined {
  return view.passengers.findLast((p) => {
    const row = shownRow(p, view);
    return (!hidden || beforeLine(p)) && Math.abs(x - shownColumn(p)) < 9 && y >= row - 29 && y <= row + 1;
  });
}

/** A passenger who stands before the robot hides him with his body, not with the air around it. */
function covers(p: Passenger, view: View, x: number, y: number): boolean {
  const row = shownRow(p, view);
  return row > (robotDraw.fy ?? row) && Math.abs(x - shownColumn(p)) <= 6 && y > row - 22;
}

/** A small thing needs no better aim than this, both ways. */
const PICKUP_REACH = 11;
const pickupAt = (view: View, x: number, y: number, hidden: boolean) =>
  view.pickups.findLast((q) => {
    const row = pickupRow(q, view);
    return !(hidden && row === q.y) && Math.abs(x - q.x) <= PICKUP_REACH && Math.abs(y - row) <= PICKUP_REACH;
  });

/** A train hides what is on the platform behind it. Of him and what lies beside his feet the nearer is meant. */
function figure(view: View, x: number, y: number): Found {
  const { robot, car } = view;
  const hidden = onTrain(x, y);
  const passenger = passengerAt(view, x, y, hidden);
  const lies = pickupAt(view, x, y, hidden);
  if ((robot || car?.robot) && robotDraw.x !== null && inBox(x, y, robotDraw.x, robotDraw.y ?? 0, 24, 34)) {
    const covered = passenger && covers(passenger, view, x, y);
    const beside = lies && Math.abs(x - lies.x) < Math.abs(x - robotDraw.x - 12);
    if (!covered && (!hidden || (robot && beforeLine(robot)) || S16.tallOn))
      return beside ? ['pickup', lies.id] : ['robot', 'robot'];
  }
  if ((!hidden || F22H.before) && overFind(x, y)) return ['f22', F22H.id];
  const box = view.scene === 'station' && (!hidden || F22H.boxBefore) ? F22H.box : null;
  if (box && inBox(x, y, box[0] - 3, box[1] - 20, 15, 22)) return ['f22box', 'box'];
  if (passenger) return ['passenger', passenger.id];
  return lies ? ['pickup', lies.id] : null;
}

function thing(view: View, x: number, y: number): Found {
  if (view.scene === 'car') {
    for (const { slot, id } of view.car?.decor ?? []) {
      const at = LAYOUT.carSlots[slot % 6];
      if (at && Math.abs(x - at.x) < 12 && Math.abs(y - at.y) < 14) return ['decor', id];
    }
  }
  if (view.scene === 'town' && view.town && !view.walk) {
    const stalls = view.town.stalls ?? [];
    const lefts = stallXs(stalls.length);
    const i = lefts.findIndex((left) => inBox(x, y, left, 196, 40, 44));
    if (stalls[i]) return ['stall', stalls[i].id];
  }
  return view.train && onTrain(x, y) ? ['train', view.train.kind] : null;
}

export function tallPick(x: number, y: number): PickResult | null {
  const { view } = frame;
  const found = view && (figure(view, x, y) ?? thing(view, x, y));
  return found ? { kind: found[0], id: found[1], x, y } : null;
}

export function pick(cx: number, cy: number): PickResult | null {
  const box = page?.getBoundingClientRect();
  if (!box?.width || !box.height) return null;
  if (mode === 'tall') {
    const point = toWorld(cx, cy);
    return point && tallPick(point.x, point.y);
  }
  const x = ((cx - box.left) / box.width) * WIDE.bw;
  const y = ((cy - box.top) / box.height) * WIDE.bh;
  return widePick((x + CAM.ox) / CAM.k, (y + CAM.oy) / CAM.k);
}
