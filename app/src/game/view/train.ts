// His own train in the view: how it looks, and who sits at its windows.
import { onNewGame } from '../../core/new-game';
import type { TrainState } from '../../core/records/view';
import { LIVERY } from '../../data/liveries';
import { own } from '../../data/lookup';
import { type Seats, seated } from '../passengers/seats';
import { R, state } from '../records';
import { rideProg } from '../ride/progress';
import { actProgress, rideAct } from '../robot/activity/current';
import { clamp } from '../shared/maths';
import { ownTrain } from '../station/own-train';
import { aboardInTown, doorsOpen } from '../town/at-the-train';
import { comfort } from '../train/comfort';

const nobody: Seats = [];

/**
 * Who is to sit in it by now. They get in and out through open doors: until it has come in and opens them all stay as they are (null), though he
 * may have planned the next ride.
 */
function expected(): Seats | null {
  const riders = seated();
  if (R.scene === 'town') {
    if (!aboardInTown()) return nobody;
    return rideAct() || doorsOpen() ? riders : null;
  }
  if (R.scene !== 'station') return riders;
  const train = ownTrain();
  if (train?.mode === 'arrive' && (train.state === 'in' || train.state === 'stop') && train.doors < 1) return null;
  return train?.mode === 'depart' && train.called && (train.boarded || train.doors === 1) ? riders : nobody;
}

/** One can see them through the open doors. */
const comeAndGo = () => (R.scene === 'station' ? !!R.train?.doors : R.scene === 'town' && doorsOpen());
/** Seconds from one who sits down, or gets up, to the next. */
const ONE_BY_ONE = 0.2;
let lastMoved = 0;
const aboard: string[][] = [];
/** Whoever is on the platform sits nowhere. */
const isOutside = (id: string) => R.scene === 'station' && R.company.some((p) => p.id === id);

/** Brings `aboard` to whoever is to sit there: before one's eyes one after the other, else at once. */
function takeSeats(seats: Seats): void {
  const slowly = comeAndGo();
  aboard.length = state.train.cars.length;
  for (let i = 0; i < aboard.length; i++) {
    aboard[i] ??= [];
    const car = aboard[i];
    const most = Math.max(car.length, seats[i]?.length ?? 0);
    for (let k = 0; k < most; k++) {
      car[k] ??= '';
      const who = seats[i]?.[k] ?? '';
      const next = isOutside(who) ? '' : who;
      if (car[k] === next) continue;
      if (slowly && !isOutside(car[k])) {
        if (Math.abs(R.t - lastMoved) < ONE_BY_ONE) continue;
        lastMoved = R.t;
      }
      car[k] = next;
    }
  }
}

/** What he may buy for his train in a town, as far as one sees it from the street. */
type Bought = Pick<TrainState, 'cars' | 'paint' | 'livery' | 'lamps' | 'flowers'>;
let cameWith: Bought | null = null;
onNewGame(() => {
  cameWith = null;
});

/**
 * In a town it stands as it came, and the street beside it: what he buys there is on it from the next ride on. Whoever looks into the train can
 * see it at once.
 */
function asItCame(v: TrainState): void {
  const { cars, paint, livery, lamps, flowers } = v;
  if (R.scene !== 'town') cameWith = null;
  else cameWith ??= { cars: cars.slice(), paint, livery, lamps, flowers };
  if (!R.carMode) Object.assign(v, cameWith);
}

/** What the player chooses for it shows at once. */
export function repainted(): void {
  if (cameWith) cameWith.paint = state.train.paint;
}

export function trainState(): TrainState {
  const v = R.tv;
  const { train, act } = state;
  const ride = rideAct();
  v.condition = train.condition;
  v.clean = train.clean;
  v.paint = train.paint;
  v.livery = state.v13.liv.cur ?? null;
  v.lamps = train.lamps;
  v.flowers = train.flowers;
  v.cars = train.cars;
  asItCame(v);
  v.liveryColors = own(LIVERY, v.livery)?.colors ?? null;
  v.moving = !!ride && !rideProg(ride).stop;
  v.comfort = comfort();
  v.tier = train.tier;
  const repaired = act?.id === 'repairTrain' ? actProgress(act) : null;
  v.vines = repaired === null ? train.vines : clamp(1 - repaired, 0, 1);
  v.scratches = train.scratches;
  v.dents = train.dents;
  v.interiorLight = R.ilight;
  v.upgrades = train.upgrades;
  v.pax = ride?.data.pax?.length ?? null;
  const seats = expected();
  if (seats) takeSeats(seats);
  v.riders = aboard;
  return v;
}
