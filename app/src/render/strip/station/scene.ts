// One frame of the home station in the strip, by day and in the yokai night: which painter draws when, and in whose light. The
// backdrop comes first; what stands and moves on the platform goes through the dynamic layer; lights come last.
import { round } from '../../../art/kit';
import { glow, R, sparkle } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { drawParticles } from '../../frame-steps';
import { outOfTime } from '../../layers/arriving';
import { addDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { robotLamps } from '../../light/lamps';
import { clearWx, flushWx } from '../../light/moving-layer';
import { n20Glow } from '../../night/light/glow';
import { v8DrawVisit } from '../../night/visit/draw';
import { v8Visiting } from '../../night/visit/plan';
import { v8StationGlow, v8StationLayer } from '../../night/wards/frames';
import { n20Before, n20Props } from '../../night/watch/props';
import { paint } from '../../paint';
import { wActors } from '../../shared/figures/actors';
import { wAnimals } from '../../shared/figures/animals';
import { hisRoom } from '../../shared/figures/his-room';
import { wPickupGlints, wPickups } from '../../shared/figures/pickups';
import { placeRobot } from '../../shared/figures/robot-place';
import { lastSeen } from '../../shared/figures/robot-way';
import { findRoom, storyPersonColumn } from '../../shared/figures/room';
import { f22Station } from '../../shared/finds/corner';
import { f22Glow } from '../../shared/finds/lights';
import { depthSet, hitAdd, mapX, WM } from '../../shared/metrics';
import { wDay100, wDay100Glow } from '../../shared/moments/day-hundred/festival';
import { v7Station } from '../../shared/moments/festival/dressed-up';
import { v7Glow } from '../../shared/moments/festival/lanterns';
import { ARC13, arcAnim, turnToHim } from '../../shared/moments/holidays/person';
import { v13StationAdd } from '../../shared/moments/holidays/platform';
import { wRareStation } from '../../shared/moments/rare/merchant';
import { wRareDecor } from '../../shared/moments/rare/pieces';
import { wBoard, wBoardGlow } from '../../shared/station/board/board';
import { choreLights } from '../../shared/station/chores/draw';
import { addLeaving, addWork } from '../../shared/station/chores/entries';
import { isChoreProp } from '../../shared/station/chores/table';
import { cosyDraw, cosyGlow } from '../../shared/station/decorations';
import { SLAY, type StationRows, walkedWidth, wLay } from '../../shared/station/layout';
import { propDraw } from '../../shared/station/living-props';
import { keepBeds, putBedsBefore } from '../../shared/station/near';
import { placeResidents, RESIDENTS } from '../../shared/station/residents';
import { rev21Dyn } from '../../shared/station/revival/live';
import { propY } from '../../shared/station/site-things';
import { s16Prep } from '../../shared/station/sites/memory';
import { s16Wide } from '../../shared/station/sites/passes';
import { s16Glow } from '../../shared/station/sites/spirit-glow';
import { poleTop } from '../../shared/station/small-props';
import { stationOf } from '../../shared/station/station-state';
import { B, H, W, Wx } from '../../surface';
import { type FoundFigure, stall14Push } from '../../town/own-stall/entries';
import { foundDraw14 } from '../../town/own-stall/found';
import type { TownFigure } from '../../town/wide/people';
import { CHORE, frame, GLINT15, robotDraw, TRW, WSTB } from '../../traces';
import { wRays, wWeather, wWisps } from '../../weather/air';
import { rainBehind } from '../../weather/overlay';
import { mirrorFigure } from '../../weather/wet-mirror';
import { wNightGlow } from '../parade/glow';
import { wNightParade } from '../parade/parade';
import { wCritters } from '../seasonal/critters';
import { wRails } from '../seasonal/rails';
import { backdrop } from './backdrop';
import { stationSeen, wStationBuild } from './build';
import { hideBehindFigures, wStationLights } from './lights';

const BED_HEIGHT = 11;

function placeTallScene({ f0, f1, rail }: StationRows): void {
  WM.sc = 'station';
  WM.ax0 = SLAY.pc0;
  WM.f0 = f0;
  WM.f1 = f1;
  WM.ty0 = 164;
  WM.ty1 = 186;
  WM.poles = poleTop.station(rail);
  depthSet(f1, f0);
  WM.aw = walkedWidth();
}

interface Moment {
  view: View;
  t: number;
  dt: number;
  /** The player's own night: the platform is cleared for it. */
  night: boolean;
  /** Yokai visit the station, and life there goes on. */
  visit: boolean;
  rows: StationRows;
}

const feet: number[] = [];

/** Chores go into the depth list; the others are drawn at once, the farther before the nearer. */
function props({ view, t, dt, rows }: Moment): void {
  const { robot } = view;
  const robotX = robot ? (lastSeen(t) ?? placeRobot(view, robot).x) : null;
  const list = stationOf(view).props;
  const isChore = (id: string) => isChoreProp(id);
  for (let i = 0; i < list.length; i++) {
    const chore = isChore(list[i].id);
    if (chore) addWork(list[i], i, view, dt);
    feet[i] = chore ? -1 : propY(list[i].id, i);
  }
  addLeaving(view, dt);
  // On a narrow platform the flower beds reach up to the props' feet.
  const narrow = rows.f0 + 3 > rows.front - BED_HEIGHT;
  if (narrow) keepBeds();
  for (let foot = rows.f0 - 2; foot <= rows.f0 + 5; foot++) {
    for (let i = 0; i < list.length; i++) if (feet[i] === foot) propDraw(Wx, list[i], i, t, dt, robotX);
  }
  if (narrow) putBedsBefore();
}

const things: TownFigure[] = [];
const onlyFound = { found: [] as View['found'] };

/** Found things lie under everyone's feet. */
function foundThings({ view, t }: Moment): void {
  if (!view.found.length) return;
  things.length = 0;
  onlyFound.found = view.found;
  stall14Push(onlyFound as View, things, mapX);
  for (const thing of things) foundDraw14(Wx, thing as FoundFigure, t);
}

/** Where the garden waits to be raked. */
function gardenGlow(x: Ctx, t: number, front: number): void {
  const at = SLAY.anchors.garden;
  if (!at) return;
  x.globalAlpha = 0.5 + 0.4 * Math.sin(4 * t);
  for (let c = -30; c <= 22; c += 4) {
    R(x, at + c, front - 6, 2, 1, '#fff6c8');
    R(x, at + c, front + 1, 2, 1, '#fff6c8');
  }
  x.globalAlpha = 1;
}

function furnishings(m: Moment): void {
  const { view, t, dt, night, rows } = m;
  paint(rev21Dyn, Wx, view, t, true);
  paint(wBoard, Wx, view, rows);
  if (!night) paint(wRareDecor, Wx, view, t, rows);
  // A site lies flat on the ground; crows, cat and bench are before it.
  paint(s16Wide, Wx, view, t, dt);
  CHORE.n = 0;
  CHORE.hold = null;
  if (!night) {
    paint(props, m);
    paint(v13StationAdd, view, dt);
  }
  // The festival's guests are the first to be given a place.
  paint(findRoom, view);
  if (!night) paint(v7Station, Wx, view, t, true);
  if (view.garden.active) paint(gardenGlow, Wx, t, rows.front);
  if (!night) paint(n20Props, Wx, view, t, true);
  paint(wPickups, Wx, view, t);
  paint(v8StationLayer, Wx, view, t, true);
}

/** The person of a story is with him wherever he is seen, and is drawn with the chores. */
function placeStoryPerson(view: View, t: number): void {
  const entry = CHORE.list.find(({ p }, i) => i < CHORE.n && p === ARC13);
  if (!entry) return;
  entry.X = storyPersonColumn();
  ARC13.anim = arcAnim(view.arc13!);
  turnToHim(entry.X, lastSeen(t));
}

function inhabitants(m: Moment): void {
  const { view, t, night, visit, rows } = m;
  keepBeds();
  placeStoryPerson(view, t);
  if (!night) paint(placeResidents, view, t);
  else RESIDENTS.length = 0;
  paint(wDay100, Wx, view, t, rows, night);
  if (!night) paint(wRareStation, Wx, t, rows);
  if (night) paint(wNightParade, Wx, view, t, rows);
  else {
    paint(foundThings, m);
    paint(wActors, Wx, view, t);
  }
  if (!night) paint(n20Before, Wx, view, t);
  if (visit) paint(v8DrawVisit, Wx, t);
  paint(wAnimals, Wx, view, t, 'station', rows.f0);
  putBedsBefore();
  paint(cosyDraw, Wx, view, t, rows, night);
  paint(wCritters, Wx, view, t, rows);
  paint(f22Station, Wx, view, t, rows.front - 4);
  drawParticles(Wx, 0);
}

/** Before the robot is found something glints in the weeds. */
function firstGlint(x: Ctx, view: View, t: number, plat: number): void {
  GLINT15.at ??= { x: 0, y: 0 };
  const { at } = GLINT15;
  at.x = round(hisRoom(view, mapX(118), null));
  at.y = plat + 3;
  x.globalCompositeOperation = 'lighter';
  x.globalAlpha = 0.6 + 0.4 * Math.sin(5 * t);
  x.drawImage(glow(7, '#fff0a0', 3), at.x - 7, at.y - 7);
  x.globalCompositeOperation = 'source-over';
  x.globalAlpha = 1;
  x.drawImage(sparkle('#ffe27a', (1.2 * t) % 1 < 0.5), at.x - 3, at.y - 3);
  hitAdd('robot', 'glint', at.x - 10, at.y - 10, 20, 16);
}

const PILOT = 18;

/** While he sleeps his eyes are dark; then the pilot light in his chest warms what is around him. */
function pilotLight({ robot }: View): void {
  const { x, y } = robotDraw;
  if (x === null || y === null || robot?.anim !== 'sleep' || env.dark < 0.6) return;
  addDots(glow(PILOT, '#b07a48', 5), x + 12 - PILOT, y + 22 - PILOT, 0.6);
}

/** All that keeps its own colours, over the finished picture. */
function lights({ view, t, night, rows }: Moment): void {
  paint(wStationLights, view, t);
  paint(cosyGlow);
  if (outOfTime()) return;
  paint(v8StationGlow, B, view, t, true);
  paint(choreLights, t);
  paint(wBoardGlow);
  paint(wDay100Glow, t);
  if (!night) paint(v7Glow, B, t);
  paint(f22Glow, B, t);
  paint(s16Glow, B, t);
  paint(pilotLight, view);
  if (outOfTime()) return;
  if (!night) paint(n20Glow, B, view, t, true);
  if (robotDraw.x !== null) paint(robotLamps, B, view.robot);
  paint(wPickupGlints, B, view, t);
  if (!view.robotFound) paint(firstGlint, B, view, t, rows.plat);
  if (night) return;
  paint(wRails, B, t, rows.rail);
  paint(wRays, B, t, 1, 'wst');
}

function weather({ view, t, night, rows }: Moment): void {
  paint(wWeather, B, view, t, WSTB.puddles);
  if (night) paint(wNightGlow, B, t);
  if (TRW.kind === 'yokai' && !frame.low) paint(wWisps, TRW.x, TRW.len, rows.rail - 20, t);
}

/** Draws the home station into the frame; `night` is the yokai night. */
export function wStation(view: View, t: number, dt: number, night: boolean): void {
  paint(s16Prep, view);
  const rows = wLay();
  placeTallScene(rows);
  wStationBuild(view, W, H);
  if (outOfTime()) return;
  backdrop(view, t, dt, rows);
  paint(rainBehind, t);
  if (outOfTime()) return;
  clearWx();
  WSTB.vend = null;
  const visit = v8Visiting(view);
  const m: Moment = { view, t, dt, night: night && !visit, visit, rows };
  furnishings(m);
  if (outOfTime()) return;
  inhabitants(m);
  if (outOfTime()) return;
  hideBehindFigures();
  if (view.weather === 'rain' && robotDraw.x !== null) paint(mirrorFigure, robotDraw.x + 12, robotDraw.y! + 33);
  flushWx();
  if (outOfTime()) return;
  lights(m);
  if (outOfTime()) return;
  weather(m);
  stationSeen();
}
