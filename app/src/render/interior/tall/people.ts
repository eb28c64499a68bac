// Who is in the carriage that the full window shows: its passengers on their seats, and the robot in the aisle or at the controls.
import { ell } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import type { CarRobot, View } from '../../../core/records/view';
import { acPerson } from '../../shared/figures/people';
import { drawRobot } from '../../shared/figures/robot';
import { W } from '../../surface';
import { robotDraw } from '../../traces';
import type { RobotLike } from '../../types';
import { dress, walkingWay } from '../aisle';
import { CAB17, cabChair17 } from '../cab/older';
import { DRIVER } from '../desk/driving';
import { C19, on19 } from '../desk/places';
import { CAR_L, type CarLayout, type CarriageKind } from '../layouts';
import { newPose, plainPassenger, rigNames } from '../people';
import { facing, famousRider, seatAct, TSEAT } from '../seats';

const asked = { ...newPose(), scale: 2 };
const rigId = rigNames('cart');

const STANDING = CONFIG.LAYOUT.carFloorY;

function withoutRig(x: Ctx, { seats, seatY, sit }: CarLayout, id: string, p: number, t: number): void {
  const cx = seats[p];
  if (!sit) {
    x.globalAlpha = 0.25;
    ell(x, cx, STANDING, 5, 1, '#1a1428');
    x.globalAlpha = 1;
  }
  plainPassenger(x, id, p, cx - 9, sit ? seatY : STANDING - 29, t, sit);
}

function onSeat(x: Ctx, kind: CarriageKind, view: View, t: number, id: string, p: number): void {
  const layout: CarLayout = CAR_L[kind];
  const { xs, y, seat, dir } = TSEAT[kind];
  const { act, expr } = seatAct(kind, p, id, view, t);
  asked.anim = layout.sit ? 'sit' : 'idle';
  asked.t = t;
  asked.dir = dir?.[p] ?? facing(p);
  asked.id = rigId(id);
  asked.shadow = !layout.sit;
  asked.activity = layout.sit ? act : null;
  asked.expr = expr;
  asked.seat = seat ?? null;
  if (!acPerson(x, xs[p], y, id, asked)) withoutRig(x, layout, id, p, t);
}

const WITHOUT_SEATS = new Set(['cargo', 'loco']);

/** Somebody famous who rides in this carriage, the last with seats. */
function famousIn({ car, trainState }: View): string | null {
  const last = trainState.cars.findLastIndex((one) => !WITHOUT_SEATS.has(one));
  return car?.index === last ? famousRider() : null;
}

export function passengers(x: Ctx, kind: CarriageKind, view: View, t: number): void {
  const ids = view.car?.passengers ?? [];
  const { length } = CAR_L[kind].seats;
  for (let p = 0; p < Math.min(ids.length, length); p++) onSeat(x, kind, view, t, ids[p] || 'traveler', p);
  const star = famousIn(view);
  if (star && ids.length < length) onSeat(x, kind, view, t, star, length - 1);
}

const standing = { anim: 'idle', t: 0, dir: -1, id: 'cart|famous', scale: 2 };

/** In a full carriage somebody famous stands in the aisle. */
export function famousInAisle(x: Ctx, kind: CarriageKind, view: View, t: number): void {
  const { seats, floorY } = CAR_L[kind];
  const star = famousIn(view);
  if (!star || (view.car?.passengers.length ?? 0) < seats.length) return;
  standing.t = t;
  standing.anim = t % 6 < 2 ? 'wave' : 'idle';
  acPerson(x, W >> 1, floorY, star, standing);
}

const CROB = { x: 0, y: 0 } as RobotLike;

/** At the desk he sits side-on in his high chair, at the older console with his back to us. */
function atTheControls(x: Ctx): void {
  if (on19()) {
    Object.assign(CROB, { x: C19.rx, y: C19.fy, scale: 2, seat: C19.seat, cab: DRIVER });
    return;
  }
  const scale = Math.max(1, Math.trunc(CONFIG.CAR_VIEW.scale));
  Object.assign(CROB, { x: CAB17.x, y: CAB17.y, scale, seat: CAB17.seat, cab: null });
  cabChair17(x, CAB17.x, CAB17.y, CAB17.seat * scale);
}

/** Draws him and answers the record that he was drawn from. */
export function robotInside(x: Ctx, kind: CarriageKind, robot: CarRobot, view: View, t: number): RobotLike {
  const dir = walkingWay(robot);
  dress(CROB, robot, view);
  if (kind === 'loco') {
    atTheControls(x);
    Object.assign(CROB, { dir: 1, anim: 'drive' });
  } else {
    const { anim, x: at } = robot;
    Object.assign(CROB, { x: at, y: CAR_L[kind].floorY, dir, anim, scale: 2, seat: null, cab: null });
  }
  drawRobot(x, CROB, t, 'car');
  // From behind no eyes are seen that could shine.
  if (kind === 'loco' && !CROB.cab) robotDraw.eye = null;
  return CROB;
}
