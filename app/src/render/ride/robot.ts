// The robot of a ride: in the cab he only leaves his place to whoever asks for it; at a stop he steps out to see, and on a walk he strolls
// beside the train with his passenger. On the way home he is turned once more, so that what is written on him can be read.
import { clamp, round } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import { ownMeta } from '../../art/trains/records';
import type { Point } from '../../core/records/state';
import type { Passenger } from '../../core/records/view';
import type { RobotAnim } from '../../robot/api';
import { burstAt } from '../fx/bursts';
import { onTurnedLayer } from '../light/robot-light';
import { mode } from '../page/fit';
import { shared } from '../page/shared';
import { copyRobot, mirrorOff, mirrorOn } from '../scenery';
import { drawPassenger } from '../shared/figures/people';
import { drawRobot } from '../shared/figures/robot';
import { smoothWay } from '../shared/figures/robot-way';
import { hitAdd } from '../shared/metrics';
import { tierOf } from '../shared/trains/layout';
import { H, W } from '../surface';
import { frame, robotDraw } from '../traces';
import type { RobotLike } from '../types';
import { atCabDoor, footOfDoor, noteInside } from './cab-door';
import type { RideScene } from './scene';

const LROB = {} as RobotLike;
const WROB = {} as RobotLike;
const WPAS = {} as Partial<Passenger>;

/** The way out's column as it is seen. */
const seen = (s: RideScene, x: number) => (s.home ? W - x : x);

/** Draws in the columns that are seen, whatever becomes of the layer afterwards. */
function asSeen(ctx: Ctx, s: RideScene, draw: () => void): void {
  if (!s.home) {
    draw();
    return;
  }
  mirrorOn(ctx);
  onTurnedLayer(true);
  draw();
  onTurnedLayer(false);
  mirrorOff(ctx);
}

/** His feet in the cab, in the way out's columns. */
function seat({ train, x0, loco, rail }: RideScene): Point {
  const cab = ownMeta('loco', tierOf(train)).cab ?? [0, 0, 0, 0];
  return { x: x0 + loco + cab[0] + 4, y: rail - 16 + cab[1] };
}

/** He sits at the controls: the train shows him, others find him here. */
export function inTheCab(s: RideScene): void {
  const { view, t, home } = s;
  if (!view.robot) return;
  const at = seat(s);
  const way = smoothWay(seen(s, at.x), at.y, t);
  noteInside(way.x, way.y, home);
}

interface Place {
  x: number;
  y: number;
  dir: number;
  anim: RobotAnim;
}

/** To and fro, so many columns to either side. */
const SWAY = 14;

/** On a bridge he has only its deck to stand on, so many rows below the rails. */
const DECK = 1;
const onBridge = ({ bridge }: RideScene, x: number) => !!bridge && x > bridge[0] - SWAY && x < bridge[1] + SWAY;

/** Where he stands at a stop of this kind, in the way out's columns. */
function placeAt(s: RideScene): Place {
  const { nose, rail, t, stop, stopT, tall } = s;
  const down = (rows: number) => Math.min(H - 2, rail + rows);
  switch (stop) {
    case 'deer':
      return { x: nose + 6, y: rail + 1, dir: 1, anim: t % 5 < 2 ? 'wave' : 'think' };
    case 'branch': {
      // He walks a few steps, and rests: as slowly as the stop goes by he would glide.
      const u = round(2 * clamp((stopT - 0.15) / 0.6, 0, 1)) / 2;
      return { x: nose + 14 + round(24 * u), y: down(1 + round(6 * u)), dir: 1, anim: 'carry' };
    }
    case 'signal':
      return { x: nose - 10, y: down(5), dir: 1, anim: 'think' };
    case 'halt':
      return { x: nose - 14, y: down(5), dir: t % 8 < 4 ? -1 : 1, anim: 'idle' };
  }
  const x = nose - 6;
  return { x, y: onBridge(s, x) ? rail + DECK : tall ? down(10) : rail + 9, dir: -1, anim: 'work' };
}

const SPARKS = [0.74, 0.76];

export function atTheTrain(ctx: Ctx, s: RideScene): void {
  const { view, t, rail, home } = s;
  const at = placeAt(s);
  if (s.out < 1) {
    asSeen(ctx, s, () => atCabDoor(ctx, s, at.y));
    return;
  }
  const own = view.robot?.anim;
  copyRobot(LROB, view.robot);
  LROB.x = view.ride?.goesOn ? footOfDoor(s, at.y) : seen(s, at.x);
  LROB.y = at.y;
  LROB.dir = home ? -at.dir : at.dir;
  // He is there: the way to his place shows him walking by itself.
  LROB.anim = own === 'walk' ? 'think' : own && own !== 'work' ? own : at.anim;
  LROB.talk = null;
  const beat = (t / 1.3) % 1;
  if (at.anim === 'work' && beat > SPARKS[0] && beat < SPARKS[1]) burstAt('spark', at.x - 8, rail - 14);
  asSeen(ctx, s, () => drawRobot(ctx, LROB, t));
}

/** Rows from the rails down to the dry verge; farther down the strip's close camera would cut him off. */
const VERGE = { tall: 13, strip: 9 };

/** Where he turns he stands for a moment, and his companion passes behind him: so she always follows. */
const TURNING = 0.3;
const FOLLOWS = 18;

/** While a photo is taken he and his companion stand still: for so many seconds so far. */
const stood = { seconds: 0, t: Number.NaN };

/** The seconds of his stroll. */
function strolled(t: number, photo: boolean): number {
  if (frame.stateless) return t;
  if (photo && t > stood.t) stood.seconds += t - stood.t;
  stood.t = t;
  return t - stood.seconds;
}

/** Beside a long train, too, he and his companion stay in the full window's picture. */
const FIRST = SWAY + FOLLOWS + 10;

/** Where he strolls beside the train, in the way out's columns. */
function strollsAt(s: RideScene, sway: number): Point {
  const { tall, x0, len, rail } = s;
  const x = round(Math.max(FIRST, x0 + 0.55 * len) + sway);
  if (onBridge(s, x)) return { x, y: rail + DECK };
  return { x, y: tall ? rail + VERGE.tall : Math.min(H - 2, rail + VERGE.strip) };
}

/** A stroll along the train, with the passenger, if any, behind him. */
export function onTheWalk(ctx: Ctx, s: RideScene): void {
  const { view, t, home } = s;
  const { walk } = view;
  if (!walk) return;
  const way = 0.25 * strolled(t, !!walk.photo);
  const turn = Math.cos(way);
  const outward = turn > 0 ? 1 : -1;
  const dir = home ? -outward : outward;
  const at = strollsAt(s, SWAY * Math.sin(way));
  const x = seen(s, at.x);
  const { y } = at;
  const going = Math.abs(turn) > TURNING ? 'walk' : 'idle';
  copyRobot(WROB, view.robot);
  Object.assign(WROB, { x, y, dir, anim: walk.photo ? 'happy' : going, mood: view.robot?.mood ?? 0.6, talk: null });
  shared.walkY = y;
  const { passenger } = walk;
  asSeen(ctx, s, () => {
    if (passenger) {
      const forward = home ? -1 : 1;
      const px = round(x - forward * FOLLOWS * clamp(turn / TURNING, -1, 1));
      const ahead = going === 'idle' && !walk.photo ? forward * Math.sign(Math.sin(way)) : dir;
      Object.assign(WPAS, { id: passenger, x: px, y: y + 1, dir: ahead, anim: walk.photo ? 'wave' : 'walk' });
      drawPassenger(ctx, WPAS, t);
    }
    if (s.out < 1) {
      atCabDoor(ctx, s, y);
      return;
    }
    if (view.ride?.goesOn) WROB.x = footOfDoor(s, y);
    drawRobot(ctx, WROB, t);
  });
}

/** His feet as they were last seen, for the notes and sparks that go with him. */
const rider: Point = { x: 0, y: 0 };
export const riderAt = (): Point | null => (mode === 'wide' || !rider.y ? null : rider);

const TO_FEET = 34;

/** After the taps of the way out have been turned. */
export function tapsOnFigures({ view, outside, onWalk }: RideScene): void {
  const { x, y } = robotDraw;
  if (onWalk && view.walk?.passenger) hitAdd('passenger', view.walk.passenger, WPAS.x! - 9, WPAS.y! - 29, 18, 30);
  if (x === null || y === null) return;
  if (!frame.stateless) Object.assign(rider, { x: x + 12, y: y + TO_FEET });
  if (outside && robotDraw.bx !== null)
    hitAdd('robot', 'robot', robotDraw.bx, robotDraw.by, robotDraw.bw, robotDraw.bh);
  else hitAdd('robot', 'robot', x, y, 24, outside ? 34 : 24);
}
