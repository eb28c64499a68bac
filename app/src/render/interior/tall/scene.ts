// The full window's picture of one carriage of the robot's train, or of its cab: the land behind the windows, the still interior, who and
// what is in it, and the lamps.
import type { Triple } from '../../../art/kit';
import type { View } from '../../../core/records/view';
import { drawParticles } from '../../frame-steps';
import { outOfTime } from '../../layers/arriving';
import { env } from '../../light/env';
import { robotLamps } from '../../light/lamps';
import { flushTo } from '../../light/moving-layer';
import { type CachedLayer, copyInLight } from '../../light/still-layers';
import { widerThanScene } from '../../page/box';
import { paint } from '../../paint';
import { dirtOf, paintOf } from '../../shared/trains/layout';
import { facesLeft } from '../../shared/trains/whose';
import { B, buf, W, Wx } from '../../surface';
import { SUN } from '../../traces';
import type { RobotLike } from '../../types';
import { snowOutside } from '../../weather/overlay';
import { cabDynamic } from '../cab/older';
import { outOfCab } from '../cab/waits';
import { engineKit } from '../carriages/engine-room';
import { hangingAds, pax17Kit } from '../carriages/foreground';
import { bench } from '../carriages/garden';
import { interiorKit, type Upkeep } from '../carriages/interior';
import { cab19Live } from '../desk/live';
import { cab19Kit } from '../desk/picture';
import { on19, tun19 } from '../desk/places';
import { CAR_L, type CarLayout, type CarriageKind, kindOf } from '../layouts';
import { insideLight, joltAt, rollOn } from '../ride';
import { placeDecor, slotMarks, slotOf } from '../slots';
import { glassRain, sunPatches } from './glass';
import { landBehind } from './landscape';
import { carLights } from './lights';
import { famousInAisle, passengers, robotInside } from './people';

const upkeep: Upkeep = {};

/** The carriage's own condition with the train's looks. */
function upkeepOf({ car, trainState }: View): Upkeep {
  const train: Upkeep = trainState;
  upkeep.condition = car?.condition ?? train.condition;
  upkeep.clean = car?.clean ?? train.clean;
  upkeep.paint = train.paint;
  upkeep.livery = train.livery;
  upkeep.tier = train.tier;
  return upkeep;
}

/** What stands still is lit once for each light. Jolted, it leaves the picture's first row as it was: no gap opens over the ceiling. */
function layStillPart(layer: CachedLayer, light: Triple, bump: number): void {
  const picture = copyInLight(layer, light);
  if (bump) B.drawImage(picture, 0, 0, W, bump, 0, 0, W, bump);
  B.drawImage(picture, 0, bump);
}

function cab(view: View, t: number, dt: number, moving: boolean): void {
  const rains = view.weather === 'rain';
  if (on19()) cab19Live(Wx, t, dt, moving, tun19(), rains);
  else cabDynamic(Wx, t, moving, rains);
}

/** The robot walks the aisle before all seats, but behind the bench of the garden car. */
function everybody(kind: CarriageKind, view: View, t: number): RobotLike | null {
  const { car } = view;
  const aboard = car?.robotCar === car?.index && !outOfCab(view.ride);
  const his = (aboard && car?.robot) || null;
  const behindBench = kind === 'garden_car';
  if (!behindBench) passengers(Wx, kind, view, t);
  famousInAisle(Wx, kind, view, t);
  const robot = his && robotInside(Wx, kind, his, view, t);
  if (!behindBench) return robot;
  if (robot) bench(Wx);
  passengers(Wx, kind, view, t);
  return robot;
}

function sunOnTheFloor(kind: CarriageKind): void {
  if (SUN.shade > 0.2 && kind !== 'cargo' && kind !== 'loco') sunPatches(B, CAR_L[kind].win);
}

/** The carriage without people and things, and the engine behind its cab: so they go on beside the scene, so many columns from it. */
export function emptyCarriage(view: View, t: number, from: number): void {
  const kind: CarriageKind = kindOf(view.car?.kind);
  const state = upkeepOf(view);
  const light = insideLight(env.dark);
  landBehind(view, t, false, from);
  if (kind === 'loco') {
    layStillPart(engineKit(), light, 0);
    return;
  }
  layStillPart(interiorKit(kind, state, view.season || 'autumn'), light, 0);
  if (kind === 'passenger') layStillPart(pax17Kit(state.clean), light, 0);
  carLights(B, CAR_L[kind], kind, (state.condition ?? 1) < 0.35, [], t, 0);
  sunOnTheFloor(kind);
}

export function frameCar(view: View, t: number, dt: number): void {
  const { car } = view;
  const kind: CarriageKind = kindOf(car?.kind);
  const layout: CarLayout = CAR_L[kind];
  const moving = !!view.trainState.moving;
  const state = upkeepOf(view);
  const inCab = kind === 'loco';
  rollOn(moving, dt);
  // What goes on beside the scene would not be jolted with it.
  const bump = widerThanScene() ? 0 : joltAt(moving);
  landBehind(view, t, inCab);
  if (view.weather === 'rain') glassRain(B, layout.win, t, moving, facesLeft(view));
  paint(snowOutside, t);

  if (outOfTime()) return;
  const light = insideLight(env.dark);
  layStillPart(interiorKit(kind, state, view.season || 'autumn'), light, bump);
  if (inCab) {
    if (on19()) layStillPart(cab19Kit(paintOf(state), dirtOf(state.clean ?? 0.85)), light, bump);
    cab(view, t, dt, moving);
  }
  if (outOfTime()) return;
  const decor = car?.decor ?? [];
  // The upper middle place last: the cord of what hangs in the lower one passes behind its thing.
  const inOrder = [...decor].sort((a, b) => slotOf(a) - slotOf(b));
  for (const item of inOrder) placeDecor(Wx, slotOf(item), item.id, t, kind);
  const robot = everybody(kind, view, t);
  if (kind === 'passenger') {
    hangingAds(Wx, t, moving);
    flushTo(buf, light, bump);
    layStillPart(pax17Kit(state.clean), light, bump);
  }
  drawParticles(Wx, 0);
  flushTo(buf, light, bump);

  carLights(B, layout, kind, (state.condition ?? 1) < 0.35, decor, t, bump);
  if (car && car.sel !== null) slotMarks(B, decor, car.sel, t);
  sunOnTheFloor(kind);
  if (robot) robotLamps(B, robot);
}
