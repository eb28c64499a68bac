// The train cut open along its length, as the strip shows it: how wide each carriage is and where it stands. Offsets count from the train's
// left end, which is its tail; the engine leads at the right.
import { clamp, round } from '../../../art/kit';
import type { TrainState } from '../../../core/records/view';
import { railRow } from '../../ride/land/geometry';
import { WIDE } from '../../shared/metrics';

export interface CutBox {
  kind: string;
  /** Its place in the train as the game counts. */
  i: number;
  x: number;
  w: number;
}
export interface CutTrain {
  boxes: CutBox[];
  len: number;
}

const GAP = 4;
/** Beside the train: behind its tail, and before the driver, where the strip has its buttons. */
const TAIL = 12;
const BUTTONS = 56;
/** A strip of fewer rows has them side by side. */
const [LOW, IN_A_ROW] = [66, 104];
const beforeDriver = () => (WIDE.ih < LOW ? IN_A_ROW : BUTTONS);
const LEAST = 94;
/** Least widths of the shorter cars, and their share of a carriage's. */
const SHORT: Readonly<Record<string, readonly [least: number, share: number] | undefined>> = {
  loco: [74, 0.8],
  cargo: [84, 0.9],
};

/** Inner height of a carriage in a world of this height. */
export const cutIH = (h: number): number => clamp(round(0.55 * railRow(false, h)), 40, 64);

/** A carriage's width, so that a train of `n` fills the strip where it can. */
function cutUnit(n: number): number {
  const wished = clamp(round(1.9 * cutIH(WIDE.ih || 100)), LEAST, 128);
  const fits = Math.floor((Math.max(300, WIDE.iw) - TAIL - BUTTONS - GAP * (n - 1)) / Math.max(1, n - 0.2));
  return Math.max(LEAST, Math.min(wished, fits));
}

function widthOf(kind: string, unit: number): number {
  const short = SHORT[kind];
  return short ? Math.max(short[0], round(short[1] * unit)) : unit;
}

const FIRST = ['loco', 'passenger'];

function layOut(cars: readonly string[], unit: number): CutTrain {
  const order = cars.map((kind, i) => ({ kind, i }));
  const engine = cars.indexOf('loco');
  if (engine > 0) order.unshift(...order.splice(engine, 1));
  let x = 0;
  const boxes = order.reverse().map(({ kind, i }) => {
    const box = { kind, i, x, w: widthOf(kind, unit) };
    x += box.w + GAP;
    return box;
  });
  return { boxes, len: x - GAP };
}

const laid = { cars: [] as string[], unit: 0, train: null as CutTrain | null };

/** The last train's layout serves until its cars or the strip change. */
export function cutBoxes(train: Partial<TrainState> | null | undefined): CutTrain {
  const cars = train?.cars?.length ? train.cars : FIRST;
  const unit = cutUnit(cars.length);
  const same = laid.unit === unit && laid.cars.length === cars.length && laid.cars.every((kind, i) => kind === cars[i]);
  if (same && laid.train) return laid.train;
  laid.cars = [...cars];
  laid.unit = unit;
  laid.train = layOut(cars, unit);
  return laid.train;
}

/** How wide a world has to be for the whole train, and where in one its left end stands. */
export const cutWorld = (train: Partial<TrainState>): number => TAIL + cutBoxes(train).len + beforeDriver();
export const cutLeft = (len: number, w: number): number => Math.min(round((w - len) / 2), w - len - beforeDriver());
