// Who and what is in the cut train, drawn in every frame: hand straps, the things that the player has put there, passengers, a famous
// one among them, and the robot. All of it can be tapped.
import { flipped, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { decor, decorInfo } from '../../../art/trains/decor';
import type { DecorItem } from '../../../core/records/state';
import type { CarView, View } from '../../../core/records/view';
import type { RobotAnim } from '../../../robot/api';
import { ringPx } from '../../fx/shapes';
import { onTurnedLayer } from '../../light/robot-light';
import { mirrorOff, mirrorOn } from '../../scenery/mirror';
import { SPEAKER } from '../../shared/figures/actors';
import { acPerson } from '../../shared/figures/people';
import { drawRobot } from '../../shared/figures/robot';
import { hitAdd } from '../../shared/metrics';
import { W } from '../../surface';
import { RIDE } from '../../traces';
import type { RobotLike } from '../../types';
import { dress, walkingWay } from '../aisle';
import { on19 } from '../desk/places';
import { newPose, plainPassenger, rigNames } from '../people';
import { cseatH, facing, famousRider, seatAct } from '../seats';
import { carSlot, slotOf } from '../slots';
import type { CutBox } from './boxes';
import { CAB15 } from './cab';
import { CUT19 } from './driving';
import { cseatsOf } from './inside';
import { round } from './kit';
import type { Stand } from './picture';
import { w21Straps } from './props';

const { floor, sin } = Math;

/** One carriage in a frame. */
interface Aboard {
  view: View;
  t: number;
  box: CutBox;
  /** Its left inner column. */
  X: number;
  at: Stand;
  moving: boolean;
  /** All of it will be turned. */
  home: boolean;
}

function straps(x: Ctx, { t, box, X, at, moving }: Aboard): void {
  const rail = at.y0 + Math.max(3, round(0.08 * (at.y1 - at.y0))) + 1;
  w21Straps(x, X + 4, X + box.w - 4, rail, t, moving, moving && floor(RIDE.d / 41) % 4 === 0);
}

function placeItem(x: Ctx, { view, t, box, X, at, moving, home }: Aboard, item: DecorItem): void {
  const info = decorInfo(item.id);
  if (!info) return;
  const { w, h, anchor } = info;
  const slot = slotOf(item);
  const place = carSlot(slot);
  const cx = X + 4 + round((place.x / 180) * (box.w - 8));
  const left = cx - (w >> 1);
  let top = at.y1 - h;
  let sway = 0;
  if (anchor === 'hang') {
    top = at.y0 + 3;
    R(x, cx, at.y0, 1, 3, '#4a3a3a');
    sway = round(sin(1.7 * t + 0.3 * cx) * (moving ? 1.3 : 0.6));
  } else if (anchor === 'wall') {
    top = at.y0 + round(0.5 * (at.y1 - at.y0)) - (h >> 1) - (place.y < 120 ? 4 : 0);
  }
  // Its signs stay readable.
  x.drawImage(home ? flipped(decor(item.id)) : decor(item.id), left + sway, top);
  hitAdd('decor', item.id, left, top, w, h);
  const { car } = view;
  if (car?.index !== box.i || car.sel !== slot) return;
  x.globalAlpha = 0.6 + 0.4 * sin(6 * t);
  x.fillStyle = '#ffe27a';
  ringPx(x, cx, top + (h >> 1), 9);
  x.globalAlpha = 1;
}

const asked = newPose();
const rigId = rigNames('car');

/** From where somebody standing would end down to a seated one's hair. */
const SEATED_HEAD = 6;

const STANDING = new Set(['cargo', 'loco']);

function passenger(x: Ctx, { view, t, box, X, at, home }: Aboard, id: string, p: number, share: number): void {
  const sits = !STANDING.has(box.kind);
  const cx = X + round(share * box.w);
  const y = at.y1 + (sits ? 0 : 1);
  const { act, expr } = seatAct(box.kind, p, id, view, t);
  asked.anim = sits ? 'sit' : 'idle';
  asked.t = t;
  asked.dir = facing(p);
  asked.id = rigId(id);
  asked.shadow = !sits;
  asked.activity = sits ? act : null;
  asked.expr = sits ? expr : null;
  asked.seat = sits ? cseatH(box.kind) : null;
  const top = at.y1 - 30 + (sits ? 0 : 1);
  if (!acPerson(x, cx, y, id, asked)) plainPassenger(x, id, p, cx - 9, top, t, sits);
  hitAdd('passenger', id, cx - 9, top, 18, 30);
  if (view.paxSay?.who === id) Object.assign(SPEAKER, { seen: true, x: home ? W - cx : cx, y: top + SEATED_HEAD });
}

type Contents = Pick<CarView, 'decor' | 'passengers'>;

function contentsOf({ cars, car }: View, i: number): Contents | null {
  if (cars) return cars[i] ?? null;
  return car?.index === i ? car : null;
}

export function inCarriage(x: Ctx, one: Aboard): void {
  const { view, box, X, at } = one;
  hitAdd('car', box.i, X, at.y0, box.w, at.y1 - at.y0);
  if (box.kind === 'passenger') straps(x, one);
  const contents = contentsOf(view, box.i);
  if (!contents) return;
  for (const item of contents.decor) placeItem(x, one, item);
  const seats = cseatsOf(box.kind);
  contents.passengers.slice(0, seats.length).forEach((id, p) => {
    if (id) passenger(x, one, id, p, seats[p]);
  });
}

const standing = { anim: 'idle', t: 0, dir: -1, id: 'car|famous' };

/** Somebody famous stands in the aisle of the first carriage from the tail. Answers where, for the sparkle. */
export function famousAboard(x: Ctx, cars: readonly Aboard[]): number | null {
  const star = famousRider();
  const one = cars.find(({ box }) => !STANDING.has(box.kind));
  if (!star || !one) return null;
  const { t, box, X, at } = one;
  const cx = X + round(box.w / 2);
  standing.t = t;
  standing.anim = t % 6 < 2 ? 'wave' : 'idle';
  if (!acPerson(x, cx, at.y1 + 1, star, standing)) return null;
  hitAdd('passenger', star, cx - 9, at.y1 - 29, 18, 30);
  return cx;
}

const WCROB = { x: 0, y: 0 } as RobotLike;

/** Standing at the controls he busies himself with this and that. */
const busy = (t: number) => (t % 9 < 5.5 ? 'fix' : t % 9 < 7.5 ? 'idle' : 'think');

function atTheControls({ view, t, box, X, moving }: Aboard, anim: RobotAnim): void {
  WCROB.dir = 1;
  if (on19() && (moving || view.ride) && CAB15.dials.length) {
    Object.assign(WCROB, { x: CAB15.c0 - 2, y: CAB15.y1, anim: 'drive', seat: 8, cab: CUT19 });
    return;
  }
  WCROB.x = X + box.w - Math.min(40, round(0.42 * box.w)) + 4;
  WCROB.anim = moving ? busy(t) : anim === 'walk' ? 'idle' : anim;
}

/** He is turned once more, so that what is written on him can be read. */
function drawTurned(x: Ctx, t: number): void {
  WCROB.x = W - WCROB.x;
  WCROB.dir = -WCROB.dir!;
  mirrorOn(x);
  onTurnedLayer(true);
  drawRobot(x, WCROB, t, 'car');
  onTurnedLayer(false);
  mirrorOff(x);
}

/** Draws the robot in his carriage, on top of all others, and answers the record that he was drawn from, in the columns that are seen. */
export function robotAboard(x: Ctx, one: Aboard): RobotLike | null {
  const { view, t, box, X, at } = one;
  const robot = view.car?.robot;
  if (!robot) return null;
  dress(WCROB, robot, view);
  const dir = walkingWay(robot);
  const share = Math.max(0, Math.min(180, robot.x)) / 180;
  Object.assign(WCROB, {
    x: X + 8 + round(share * (box.w - 16)),
    y: at.y1,
    dir,
    anim: robot.anim,
    seat: null,
    cab: null,
  });
  if (box.kind === 'loco') atTheControls(one, robot.anim);
  if (one.home) drawTurned(x, t);
  else drawRobot(x, WCROB, t, 'car');
  return WCROB;
}
