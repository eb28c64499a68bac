// The robot of a ride: in the cab he only leaves his place to whoever asks for it; at a stop he steps out to see, and on a walk he strolls
// beside the train with his passenger. On the way home he is turned once more, so that what is written on him can be read.
import { clamp, round } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import { ownMeta } from '../../art/trains/records';
import type { Point } from '../../core/records/state';
import type { Passenger } from '../../core/records/view';
import type { RobotAnim } from '../../robot/api';
import { burstAt } from '../fx/bursts';
import { mode } from '../page/fit';
import { shared } from '../page/shared';
import { copyRobot } from '../scenery';
import { drawPassenger } from '../shared/figures/people';
import { drawRobot } from '../shared/figures/robot';
import { smoothWay } from '../shared/figures/robot-way';
import { hitAdd } from '../shared/metrics';
import { tierOf } from '../shared/trains/layout';
import { H } from '../surface';
import { frame, robotDraw } from '../traces';
import type { RobotLike } from '../types';
import { atCabDoor, footOfDoor, noteInside } from './cab-door';
import type { RideScene } from './scene';
import { drawTurned, turnedColumn } from './way-home';

/** He sits at the controls: the train shows him, others find him here. */
function inTheCab({ view, train, x0, loco, rail, t, home }: RideScene): void {
  if (!view.robot) return;
  const cab = ownMeta('loco', tierOf(train)).cab ?? [0, 0, 0, 0];
  const way = smoothWay(turnedColumn(home, x0 + loco + cab[0] + 4), rail - 16 + cab[1], t);
  noteInside(way.x, way.y, home);
}

/** Where he stands and what he does there, in the way out's columns. */
interface Place {
  x: number;
  y: number;
  dir: number;
  anim: RobotAnim;
}

/** To and fro, so many columns to either side. */
const SWAY = 14;

/** A bridge has only its deck to stand on, so many rows below the rails. */
const DECK = 1;
/** The row at column `x`, else on the `ground`: whoever crosses a bridge's end between his cab and his place keeps to the deck's all along. */
function rowAt({ bridge, rail, train, x0, loco }: RideScene, x: number, reach: number, ground: number): number {
  const door = x0 + loco + (ownMeta('loco', tierOf(train)).cabDoor ?? 0);
  const [from, to] = [Math.min(x, door) - reach, Math.max(x, door) + reach];
  return bridge && from < bridge[1] && to > bridge[0] ? rail + DECK : ground;
}

/** What he does at each kind of stop. */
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
  return { x, y: rowAt(s, x, SWAY, tall ? down(10) : rail + 9), dir: -1, anim: 'work' };
}

const HIM = {} as RobotLike;

/** Draws him at his place or, as he gets off or goes back, at the door of his cab. In the columns that are seen. */
function drawHim(ctx: Ctx, s: RideScene, { x, y, dir, anim }: Place): void {
  const { view, t, home } = s;
  if (s.out < 1) {
    atCabDoor(ctx, s, y);
    return;
  }
  copyRobot(HIM, view.robot);
  const column = view.ride?.goesOn ? footOfDoor(s, y) : turnedColumn(home, x);
  const mood = view.robot?.mood ?? 0.6;
  Object.assign(HIM, { x: column, y, dir: home ? -dir : dir, anim, mood, talk: null });
  drawRobot(ctx, HIM, t);
}

const SPARKS = [0.74, 0.76];

function atHisStop(ctx: Ctx, s: RideScene): void {
  const { view, t, rail, home } = s;
  const at = placeAt(s);
  const beat = (t / 1.3) % 1;
  if (s.out === 1 && at.anim === 'work' && beat > SPARKS[0] && beat < SPARKS[1]) burstAt('spark', at.x - 8, rail - 14);
  const own = view.robot?.anim;
  // He is there: the way to his place shows him walking by itself.
  if (own && own !== 'work') at.anim = own === 'walk' ? 'think' : own;
  drawTurned(home, ctx, () => drawHim(ctx, s, at));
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

const COMPANION = {} as Partial<Passenger>;

/** A stroll along the train, with the passenger, if any, behind him. */
function onHisStroll(ctx: Ctx, s: RideScene): void {
  const { view, t, home, tall, x0, len, rail } = s;
  const { passenger, photo } = view.walk!;
  const way = 0.25 * strolled(t, !!photo);
  const turn = Math.cos(way);
  const walks = Math.abs(turn) > TURNING;
  const dir = turn > 0 ? 1 : -1;
  const middle = Math.max(FIRST, x0 + 0.55 * len);
  const x = round(middle + SWAY * Math.sin(way));
  const y = rowAt(s, middle, SWAY + FOLLOWS, tall ? rail + VERGE.tall : Math.min(H - 2, rail + VERGE.strip));
  shared.walkY = y;
  drawTurned(home, ctx, () => {
    if (passenger) {
      const behind = turnedColumn(home, round(x - FOLLOWS * clamp(turn / TURNING, -1, 1)));
      const ahead = walks || photo ? dir : Math.sign(Math.sin(way));
      const does = { dir: home ? -ahead : ahead, anim: photo ? 'wave' : 'walk' };
      drawPassenger(ctx, Object.assign(COMPANION, { id: passenger, x: behind, y: y + 1, ...does }), t);
    }
    drawHim(ctx, s, { x, y, dir, anim: photo ? 'happy' : walks ? 'walk' : 'idle' });
  });
}

/** In the full window he strolls before the grass of the verge; in the strip animals and posts stand nearer than he does. */
const inTheGrass = ({ tall, strolls }: RideScene) => tall && strolls;

export function robotAtTheTrain(ctx: Ctx, s: RideScene): void {
  if (!s.out) inTheCab(s);
  else if (!s.strolls) atHisStop(ctx, s);
  else if (!inTheGrass(s)) onHisStroll(ctx, s);
}

export function robotInTheGrass(ctx: Ctx, s: RideScene): void {
  if (inTheGrass(s)) onHisStroll(ctx, s);
}

/** His feet as they were last seen, for the notes and sparks that go with him. */
const rider: Point = { x: 0, y: 0 };
export const riderAt = (): Point | null => (mode === 'wide' || !rider.y ? null : rider);

const TO_FEET = 34;

/** After the taps of the way out have been turned. */
export function tapsOnFigures({ view, out, strolls }: RideScene): void {
  const { x, y } = robotDraw;
  if (strolls && view.walk?.passenger) {
    hitAdd('passenger', view.walk.passenger, COMPANION.x! - 9, COMPANION.y! - 29, 18, 30);
  }
  if (x === null || y === null) return;
  if (!frame.stateless) Object.assign(rider, { x: x + 12, y: y + TO_FEET });
  if (out && robotDraw.bx !== null) hitAdd('robot', 'robot', robotDraw.bx, robotDraw.by, robotDraw.bw, robotDraw.bh);
  else hitAdd('robot', 'robot', x, y, 24, out ? 34 : 24);
}
