// Everybody who is in the strip's street in this frame, and what stands among them: each is found, gets his place beside the others, and is drawn,
// the far ones before the near.
import type { View } from '../../../core/records/view';
import { paint } from '../../paint';
import { robFront } from '../../shared/figures/actors';
import { mapX, yZ, zY } from '../../shared/metrics';
import { arcTownPush } from '../../shared/moments/holidays/person';
import { Wx } from '../../surface';
import { frame } from '../../traces';
import { mirrorFigure } from '../../weather/wet-mirror';
import { standBesideHim } from '../beside-him';
import { placeFind, toBeSeen } from '../find-place';
import { onHisWay } from '../on-foot';
import { stall14Push } from '../own-stall/entries';
import { townBoard } from '../quest-board/board';
import { pushAmid } from './amid';
import { pushAnimals, pushDeer, townFauna } from './animals';
import { atTheTrain } from './at-the-train';
import { standClear } from './clear-view';
import { zDrawList } from './depth-list';
import { townDrawOne } from './draw-figure';
import { type Figure, pushCrowd, pushTraders, pushWalkers } from './people';
import type { StreetPicture } from './picture';
import { isHeld, PACE, pushRobot, type RobotFigure } from './robot';
import { makeRoom, ROOM } from './room';
import { freeGround, hiddenFaces } from './stops';
import { TWN } from './town';
import { pushTram } from './tram';

const list: Figure[] = [];

const sight = { id: '', since: 0, last: 0 };
/** For how many seconds this town has been shown without a break. */
function inSight(t: number): number {
  if (sight.id !== TWN.id || t < sight.last || t - sight.last > 1) {
    sight.id = TWN.id;
    sight.since = t;
  }
  sight.last = t;
  return t - sight.since;
}

/** The robot where he is seen; null while he isn't in the street. `atOnce`: nobody has seen him here before. */
function findRobot(view: View, street: StreetPicture, t: number, dt: number, atOnce: boolean): RobotFigure | null {
  const { town, walk, robot } = view;
  const him = atTheTrain(Wx, view, t, street.base) ? null : pushRobot(list, view, street.kit, dt, atOnce);
  const slip = town?.board ? paint(townBoard, Wx, town, street.kit, t, dt, TWN.farY, him) : null;
  if (him && robot && !walk) standClear(street, him, robot, dt, { held: isHeld(view), slip, atOnce });
  return him;
}

/** As fast as he goes there himself. */
const THIS_STREET = { pace: PACE, column: mapX };

/** Whoever has to do with him: a person of a story, who calls on him, his customers with his stall. */
function pushHisPeople(view: View, him: RobotFigure | null, dt: number): void {
  if (him) paint(arcTownPush, view, list);
  paint(stall14Push, view, list, mapX);
  standBesideHim(list, view, him, dt, THIS_STREET);
}

function drawAll(): void {
  const { scene } = frame;
  // The bench of the tall station isn't here.
  frame.scene = 'wide';
  try {
    zDrawList(Wx, list, townDrawOne);
    if (TWN.rain && !TWN.T?.Sn.snow) for (const { kind, x, wy } of list) if (kind !== 'amid') mirrorFigure(x, wy);
  } finally {
    frame.scene = scene;
  }
}

/** Answers the column at which the robot stands; null where he doesn't. */
export function inhabitants(view: View, t: number, dt: number, street: StreetPicture): number | null {
  const { kit, dy } = street;
  const { town, walk } = view;
  list.length = 0;
  const seconds = inSight(t);
  const him = findRobot(view, street, t, dt, seconds === 0);
  const standsAt = him && !walk && !onHisWay(him.anim) ? him.x : null;
  pushCrowd(list, town?.crowd, kit.x0, t, seconds);
  pushTraders(list, kit, t, seconds);
  pushWalkers(list, town?.walkers);
  pushAnimals(list, view.animals, kit, dy);
  pushDeer(list, kit, t, him?.x ?? null, standsAt !== null);
  townFauna(kit, t, list, Wx);
  pushTram(list, kit, t, dy);
  pushHisPeople(view, him, dt);
  pushAmid(list, kit, dy);
  makeRoom(list, him, t, !!walk, hiddenFaces(street), toBeSeen(view));
  const find = placeFind(view, zY, (x, row) =>
    freeGround(street, mapX(x), row, standsAt ?? 0, standsAt === null ? 0 : ROOM),
  );
  if (find) list.push(find as Figure);
  for (const figure of list) figure.z ??= yZ(figure.wy);
  list.sort((a, b) => a.wy - b.wy);
  if (him) robFront(list, him);
  drawAll();
  return standsAt;
}
