// The inside of his train in the view, while the player looks into it.
import type { CarView, View } from '../../core/records/view';
import { seated } from '../passengers/seats';
import { R, state } from '../records';
import { rideAct } from '../robot/activity/current';
import { carRobot14 } from '../robot/body/walk';
import { clamp, EMPTY } from '../shared/maths';
import { step } from '../step';

/** Where he is: at the controls, at work in the first carriage, or not in the train at all. */
function robotCar(count: number): number {
  const id = state.act?.id;
  return id === 'ride' ? 0 : id === 'chores' || id === 'fix' ? Math.min(1, count - 1) : -1;
}

export function carView(): CarView | null {
  if (!R.carMode) return null;
  const v = R.cv;
  const { cars, condition, clean, decor } = state.train;
  v.index = clamp(R.carIdx, 0, cars.length - 1);
  v.kind = cars[v.index];
  v.count = cars.length;
  v.condition = condition;
  v.clean = clean;
  v.decor = decor[v.index] ?? EMPTY;
  v.passengers = seated()[v.index];
  v.sel = R.carSel;
  v.moving = R.tv.moving;
  v.robotCar = robotCar(cars.length);
  v.robot = v.robotCar < 0 ? null : step(carRobot14, !!rideAct());
  return v;
}

const contents: NonNullable<View['cars']> = [];
/** In the strip the whole train is cut open: all who ride in it are seen. */
export function carsView(): View['cars'] {
  if (!R.carMode) return null;
  const { cars, decor } = state.train;
  contents.length = cars.length;
  for (let i = 0; i < cars.length; i++) {
    contents[i] ??= { kind: '', decor: EMPTY, passengers: EMPTY };
    contents[i].kind = cars[i];
    contents[i].decor = decor[i] ?? EMPTY;
    contents[i].passengers = seated()[i];
  }
  return contents;
}
