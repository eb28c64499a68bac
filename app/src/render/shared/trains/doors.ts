// Where one gets into the train that is at the station. The doors are found anew in every frame, and told to the game, which sends
// its passengers to them.
import type { Surface } from '../../../art/surface';
import { ownMeta, TRAIN_H } from '../../../art/trains/records';
import type { StationTrain, View } from '../../../core/records/view';
import { TRW } from '../../traces';
import { unmapX } from '../metrics';
import { ownStopW } from '../station/layout';
import { numberOf, numberX, numberY } from './fittings';
import { ownLayout, tierOf } from './layout';
import { visitingCars } from './station';
import { isOwn } from './whose';
import { CARS, PITCH } from './yokai-light';

export interface Door {
  /** Middle column, top row, row of the sill, width. */
  X: number;
  y0: number;
  sill: number;
  w: number;
  /** The driver's. */
  loco: boolean;
  /** Left edge of its car. */
  cx: number;
  /** Riders shown beside it in this frame. */
  k: number;
  /** The locomotive's number, which hangs over the edge of its open door, and its top left corner. */
  number: Surface | null;
  nx: number;
  ny: number;
}

/** The first `count` are this frame's. */
export const doors: Door[] = [];
export let count = 0;

function add(X: number, y0: number, sill: number, w: number, loco: boolean, cx: number): void {
  doors[count] ??= {} as Door;
  const door = doors[count++];
  door.X = X;
  door.y0 = y0;
  door.sill = sill;
  door.w = w;
  door.loco = loco;
  door.cx = cx;
  door.k = 0;
  door.number = null;
}

const SILL = 37;
/** Wide enough for a robot. */
const CAB_DOOR = 10;

function ownDoors({ trainState }: View, x0: number, top: number): void {
  const tier = tierOf(trainState);
  const { list } = ownLayout(trainState);
  for (const { kind, x } of list) {
    const { cab, cabDoor, door } = ownMeta(kind, tier);
    const cx = x0 + x;
    if (kind === 'loco') {
      if (cab) {
        add(cx + cabDoor!, top + cab[1], top + SILL, CAB_DOOR, true, cx);
        const its = doors[count - 1];
        its.number = numberOf(tier);
        its.nx = cx + numberX(cab);
        its.ny = top + numberY(cab);
      }
    } else if (door) add(cx + door[0] + 4, top + door[1], top + door[1] + door[3], 8, false, cx);
  }
}

/** Finds the doors of the train; in the strip after it has been drawn. */
export function findDoors(view: View, train: StationTrain, rail: number, wide: boolean): void {
  const top = rail - TRAIN_H + 1;
  const x0 = wide ? TRW.x : Math.round(train.x);
  count = 0;
  if (isOwn(train)) ownDoors(view, x0, top);
  else if (train.kind === 'local') {
    for (let i = 0; i < (wide ? visitingCars() : CARS); i++) {
      const cx = x0 + PITCH * i;
      add(cx + 39, top + 8, top + SILL, 10, false, cx);
    }
  }
  train.dxs ??= [];
  train.dxs.length = 0;
  train.cab = undefined;
  const comes = train.state === 'in';
  // He goes to meet it where it will stop.
  const toStop = wide && comes && isOwn(train) ? ownStopW(TRW.len) - TRW.x : 0;
  for (let i = 0; i < count; i++) {
    const x = wide ? unmapX(doors[i].X + toStop) : doors[i].X;
    if (!doors[i].loco) train.dxs.push(x);
    else if (train.state !== 'out' && (wide || !comes)) train.cab = x;
  }
}

/** The nearest door of carriage or locomotive, as its number; −1 without one. */
export function nearest(x: number, loco: boolean): number {
  let best = -1;
  for (let i = 0; i < count; i++) {
    if (doors[i].loco !== loco) continue;
    if (best < 0 || Math.abs(doors[i].X - x) < Math.abs(doors[best].X - x)) best = i;
  }
  return best;
}
