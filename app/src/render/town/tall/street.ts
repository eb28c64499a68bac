// Everybody in the full window's streets: people, the robot with his companion and his stall, animals. Who walks goes round who stands, nobody hides
// the robot, and whoever is farther up the picture is drawn first.
import { deer as plainDeer } from '../../../art/animals';
import { flipped } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { robotLamps } from '../../light/lamps';
import { flushWx } from '../../light/moving-layer';
import { seenAtEdge } from '../../page/box';
import { oval } from '../../scenery/oval';
import { drawAnimalAt, walking } from '../../shared/figures/animals';
import { acAnimal, drawPassenger } from '../../shared/figures/people';
import { drawShare } from '../../shared/figures/robot-share';
import { arcPerson } from '../../shared/moments/holidays/person';
import { B, Wx } from '../../surface';
import { mirrorFigure } from '../../weather/wet-mirror';
import { standBesideHim } from '../beside-him';
import { placeFind, toBeSeen } from '../find-place';
import { onHisWay } from '../on-foot';
import { draw14 } from '../own-stall/draw';
import { findTable, rowPastTable } from '../own-stall/pass-behind';
import { passEachOther, rowBehind } from '../passing';
import { animalsAbout, type TownAnimal } from './animals';
import { rowPastBoard } from './board';
import { type TownDeer, townDeer } from './deer';
import { type StallThing, stallThings } from './own-stall';
import { passersBy, type Walker } from './passers-by';
import { type Companion, companion, type HisStreet, type Robot, robotInStreet } from './robot';
import { freeGround, takeGround } from './room';

interface Street extends HisStreet {
  id: string;
  /** The rows in which people and deer walk. */
  band: readonly [top: number, bottom: number];
  /** How many people are about, and how many of its own deer. */
  people: number;
  deer: number;
  /** In a photo, too, his companion looks away from him. */
  looksBack: boolean;
}

type Figure = Walker | TownAnimal | TownDeer | StallThing | Companion | Robot;

/** In the order in which they are drawn. */
const cast: Figure[] = [];

/** He goes round the others. Whom the game has sent goes his own way. */
function walks(one: Figure): boolean {
  if (one.kind === 'deer') return one.pose === 'walk';
  return one.kind === 'walker' || (one.kind === 'animal' && onHisWay(one.src.anim));
}

const LIVE_HERE: ReadonlySet<string> = new Set(['walker', 'animal', 'deer']);
const THINGS: ReadonlySet<string> = new Set(['st14', 'fd14']);
const onFoot = (one: Figure): boolean => (one.kind === 'animal' ? one.src.anim !== 'fly' : !THINGS.has(one.kind));

/** Whoever passes so many rows behind a find doesn't hide it. */
const CLEAR = 3;

/** Moves those on foot to rows on which nobody walks into anybody. */
function passRound(him: Robot | null, finds: ReturnType<typeof toBeSeen>, { band }: Street, t: number): void {
  const rowOf = ({ y }: Figure) => y;
  findTable(cast, rowOf);
  const past = (one: Figure, row: number) => {
    if (!LIVE_HERE.has(one.kind)) return row;
    let to = row;
    if (one.kind === 'walker') {
      if (him) to = rowBehind(to, one.x - him.x, him.y);
      to = rowPastTable(to, one.x);
    }
    for (const { x, wy } of finds) to = rowBehind(to, one.x - x, wy - CLEAR);
    return rowPastBoard(to, one.x);
  };
  const put = (one: Figure, row: number) => {
    if (one !== him) one.y = Math.round(row);
  };
  passEachOther(cast.filter(onFoot), { rowOf, put, stands: (one) => !walks(one), past }, band, t);
}

/** Rows between the near and the far end of the ground on which finds lie. */
const FINDS = 14;

/** Its columns are the game's. */
const THIS_STREET = { pace: 24, column: (x: number) => x };

/** Once a frame: who is in the street, and where. */
export function fillStreet(view: View, street: Street, t: number, dt: number): void {
  const { feet, edge, stalls } = street;
  // What the game has put into the street isn't at the landmark to which he walks from there.
  const things = stalls ? stallThings(view, street) : [];
  const him = robotInStreet(view, street, dt);
  standBesideHim(things, view, him, dt, THIS_STREET);
  const friend = companion(view, street.looksBack);
  const finds = toBeSeen(view);
  const deer = townDeer(view, street, things, him, t, dt);
  takeGround(him, finds, things, deer);
  cast.length = 0;
  // Whoever comes later has the last word on who makes room for whom.
  cast.push(...passersBy(view, street, t, him), ...animalsAbout(view, street, t));
  cast.push(...deer, ...things);
  if (friend) cast.push(friend);
  if (him) cast.push(him);
  passRound(him, finds, street, t);
  cast.sort((a, b) => a.y - b.y);
  placeFind(
    view,
    (z) => feet + (0.5 - z) * FINDS,
    (x, row) => freeGround(edge, x, row),
  );
}

const DEER_ANIMS = { walk: 'walk', graze: 'eat', bow: 'eat', stand: 'idle' } as const;
const DEER_IDS = Array.from({ length: 6 }, (_, i) => `cdeer${i}`);

function drawDeer(ctx: Ctx, { i, x, y, dir, pose, buck, f }: TownDeer, t: number): void {
  const state = { anim: DEER_ANIMS[pose], t, dir, id: DEER_IDS[i], variant: buck ? 1 : 0, moving: pose === 'walk' };
  if (acAnimal(ctx, x, y, 'deer', state)) return;
  const sprite = plainDeer(f, pose, buck);
  ctx.globalAlpha = 0.25;
  oval(ctx, x, y, 6, 1, '#1a1428');
  ctx.globalAlpha = 1;
  ctx.drawImage(dir < 0 ? flipped(sprite) : sprite, Math.round(x) - 8, y - 13);
}

function draw(ctx: Ctx, one: Exclude<Figure, Walker>, t: number): void {
  switch (one.kind) {
    case 'robot':
      if (!one.nearest) drawShare(ctx, one, t, one.share);
      return;
    case 'deer':
      drawDeer(ctx, one, t);
      return;
    case 'companion':
      ctx.globalAlpha = one.alpha;
      drawPassenger(ctx, one, t);
      break;
    case 'animal': {
      const { src, x, y, i, way } = one;
      ctx.globalAlpha = seenAtEdge(x);
      drawAnimalAt(ctx, way ? walking(src, way) : src, x, y, t, i);
      break;
    }
    case 'arc13':
      arcPerson(ctx, one, one.x, one.y, t);
      return;
    default:
      one.wy = one.y;
      draw14(ctx, one, t);
      return;
  }
  ctx.globalAlpha = 1;
}

/** Draws everybody farther off than row `edge`, or `nearer` ones; the scene knows how its people look. */
export function drawStreet(
  ctx: Ctx,
  t: number,
  drawWalker: (who: Walker) => void,
  edge = Number.POSITIVE_INFINITY,
  nearer = false,
): void {
  for (const one of cast) {
    if (one.y >= edge !== nearer) continue;
    if (one.kind === 'walker') drawWalker(one);
    else draw(ctx, one, t);
  }
}

/** Right after they were drawn: wet paving shows their legs. */
export function mirrorEverybody(): void {
  for (const { x, y } of cast) mirrorFigure(x, y);
}

const nearest = () => cast.find((one): one is Robot => one.kind === 'robot' && one.nearest);
export const robotIsNearest = (): boolean => !!nearest();

/** The robot at the notice board, after the street's edge. */
export function drawNearest({ robot }: View, t: number): void {
  const him = nearest();
  if (!him) return;
  drawShare(Wx, him, t, him.share);
  flushWx();
  robotLamps(B, robot);
}
