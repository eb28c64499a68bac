// Where the robot stands in the wide street: strolling with a companion on a walk, else where the game has him.
import { clamp } from '../../../art/kit';
import type { RobotBody, View, WalkView } from '../../../core/records/view';
import { shared } from '../../page/shared';
import { copyRobot } from '../../scenery/mirror';
import { mapX, zY } from '../../shared/metrics';
import { W } from '../../surface';
import { companySeen } from '../company';
import { goOnFoot, newTrail, type Street } from '../on-foot';
import { STROLL, STROLL_FROM, STROLL_WAY, stroll, strollFrom } from '../pieces';
import type { StreetKit } from '../street/types';
import { type Figure, newWalker, type Walker } from './people';

export interface RobotFigure extends Partial<Omit<RobotBody, 'x' | 'dir' | 'z' | 'wy'>>, Figure {
  y: number;
}

const WTROB = { kind: 'robot' } as RobotFigure;
const WTPAS: Walker = { ...newWalker(0), kind: 'friend' };
/** How much deeper than he his companion walks. */
const DEEPER = 0.06;

/** The first shops after the station that don't belong to the landmark; else the first such district of any kind. */
function stallDistrict({ dis }: StreetKit): StreetKit['dis'][number] | undefined {
  return dis.find(({ type }) => type === 'shops') ?? dis.slice(1).find(({ lm }) => !lm);
}

/** How far he strolls past the shops, and how far he keeps from the street's end: the camera can't follow him there. */
const SHOPPING = 140;
const CLEAR = 200;

/** Nearer to the street's end he would be at the picture's edge, and whoever is with him under the strip's buttons. */
export const FROM_END = 90;

/** The columns between which he strolls. */
function way(kit: StreetKit, spot: string): readonly [number, number] {
  const landmark = spot === 'landmark' ? kit.dis.findLast(({ lm }) => lm) : undefined;
  if (landmark) return [landmark.x0 + 10, Math.min(landmark.x1 - 10, W - FROM_END)];
  const shops = stallDistrict(kit);
  const from = Math.min(shops ? shops.x0 + 10 : kit.x0 + 40, W - CLEAR - SHOPPING);
  return [from, from + SHOPPING];
}

function put(x: number, z: number): void {
  WTROB.x = x;
  WTROB.z = z;
  WTROB.wy = WTROB.y = zY(z);
}

/** Columns a second where the game has him elsewhere already. */
export const PACE = 55;
/** His way through the street that was drawn last. */
export const HIS_WAY = newTrail();
const TO_STROLL: Street = { to: null, near: 0, pace: PACE, free: null };
/** So near to it he strolls. */
const THERE = 4;
/** He is on a walk. */
let strolls = false;

function onWalk(list: Figure[], view: View, walk: WalkView, kit: StreetKit, dt: number, atOnce: boolean): RobotFigure {
  const him = view.robot;
  const [from, to] = way(kit, walk.spot);
  const wider = (to - from) / STROLL_WAY;
  const column = () => from + (STROLL.x - STROLL_FROM) * wider;
  const setsOut = !strolls && !atOnce && HIS_WAY.at >= 0;
  if (setsOut) {
    strollFrom(STROLL_FROM + (HIS_WAY.at - from) / wider);
    stroll(0, walk.photo);
    HIS_WAY.X = column();
  }
  // From where he was seen he first goes to where his stroll begins.
  const there = atOnce || Math.abs(HIS_WAY.at - HIS_WAY.X) < THERE;
  const step = stroll(there ? dt : 0, walk.photo);
  copyRobot(WTROB, him);
  put(column(), clamp(him?.z ?? 0.3, 0, 1));
  WTROB.dir = step.dir;
  WTROB.anim = there && step.moving ? 'walk' : walk.photo ? 'happy' : 'idle';
  goOnFoot(WTROB, HIS_WAY, TO_STROLL, dt, atOnce);
  WTROB.x = Math.round(WTROB.x);
  WTROB.mood = him?.mood ?? 0.5;
  WTROB.target = null;
  list.push(WTROB);
  shared.walkY = WTROB.wy;
  if (walk.passenger) {
    WTPAS.id = walk.passenger;
    WTPAS.x = WTROB.x + Math.round(step.friend);
    WTPAS.z = Math.min(1, WTROB.z + DEEPER);
    WTPAS.wy = WTPAS.y = zY(WTPAS.z);
    const walks = step.moving || step.passes;
    WTPAS.anim = walks ? 'walk' : walk.photo ? 'wave' : 'idle';
    WTPAS.dir = walks || walk.photo ? (WTROB.dir ?? step.dir) : -Math.sign(step.friend);
  }
  return WTROB;
}

const depthOf = ({ z, y }: RobotBody): number => {
  if (typeof z === 'number') return clamp(z, 0, 1);
  return y > 200 ? clamp(1 - (y - 200) / 90, 0, 1) : 0.35;
};

/** At his own stall he stays where it stands, and goes there from the start; at the notice board where he reaches it. */
export const isHeld = ({ town, robot }: View): boolean =>
  !!town?.stall || robot?.target?.id === 'own' || robot?.target?.kind === 'board';

/** Enters him into the depth list, and whoever walks with him; null when he isn't here. `atOnce` where nobody has seen him before. */
export function pushRobot(list: Figure[], view: View, kit: StreetKit, dt: number, atOnce: boolean): RobotFigure | null {
  const { walk, robot } = view;
  const him = walk ? onWalk(list, view, walk, kit, dt, atOnce) : robot && alone(list, robot);
  strolls = !!walk;
  WTPAS.al = companySeen(view);
  if (WTPAS.al > 0) list.push(WTPAS);
  return him;
}

function alone(list: Figure[], robot: RobotBody): RobotFigure {
  WTPAS.anim = 'idle';
  copyRobot(WTROB, robot);
  put(mapX(robot.x), depthOf(robot));
  // After a walk he goes on from where he is seen.
  if (strolls) HIS_WAY.X = WTROB.x;
  if (WTROB.anim === 'work') WTROB.anim = 'trade';
  list.push(WTROB);
  return WTROB;
}
