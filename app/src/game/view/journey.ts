// The parts of the view that show the robot away from home or inside his train: train state, ride, walk, town and car.
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import type { Activity } from '../../core/records/state';
import type { CarView, RideView, TownView, TrainState, View, WalkView } from '../../core/records/view';
import { CARS } from '../../data/cars';
import { LIVERY } from '../../data/liveries';
import { own } from '../../data/lookup';
import { TOWNS } from '../../data/towns';
import { hour } from '../clock/time';
import { rideYokaiView } from '../night/run-view';
import { boardView12 } from '../quests/board-view';
import { R, state } from '../records';
import { rideProg } from '../ride/progress';
import { RD } from '../ride/record';
import { rideView } from '../ride/view';
import { actProgress, rideAct, streetTown } from '../robot/activity/current';
import { carRobot14 } from '../robot/body/walk';
import { ask } from '../shared/calls';
import { changed } from '../shared/changed';
import { clamp } from '../shared/maths';
import { stallView } from '../stall/live';
import { step } from '../step';
import { aboardInTown, doorsOpen, drives, trainAway } from '../town/at-the-train';
import { callerView } from '../town/caller';
import { passerBy, walkersView } from '../town/walkers';
import { comfort } from '../train/comfort';

const regionOf = (town: string | null | undefined) => own(TOWNS, town)?.region ?? 'local';

/** It comes home, and its doors have not opened yet: those of the ride still sit in it, though he may have planned the next. */
function comesHome(): boolean {
  const { train } = R;
  return (
    train?.kind === 'own' &&
    train.mode === 'arrive' &&
    (train.state === 'in' || train.state === 'stop') &&
    train.doors < 1
  );
}
/** The same in a town. */
const notYetOut = () => aboardInTown() && !doorsOpen();

/** His passengers get in while the doors are open: until then nobody sits in a train that waits for them. */
function beforeBoarding({ data }: Activity): boolean {
  if (R.scene === 'town') return !aboardInTown();
  if (R.scene !== 'station' || data.to === 'station') return false;
  const { train } = R;
  return !(train?.mode === 'depart' && train.called && (train.boarded || train.doors === 1));
}

const nobody: readonly never[] = [];
const booked: string[][] = [];
const listed: unknown[] = [];
/** Who has a seat in each car; found anew when that changes. */
function seatsOf({ t0, data: { pax } }: Activity): readonly (readonly string[])[] {
  if (!pax) return nobody;
  const { cars } = state.train;
  if (changed(listed, t0, cars.length, pax.length, ...pax)) {
    booked.length = 0;
    for (let i = 0; i < cars.length; i++) booked.push(paxIn(i));
  }
  return booked;
}

/** Seconds from one who sits down, or gets up, to the next. */
const ONE_BY_ONE = 0.2;
let lastMoved = 0;
const aboard: string[][] = [];
/** Whoever is on the platform sits nowhere. */
const isOutside = (id: string) => R.scene === 'station' && R.company.some((p) => p.id === id);
/** One can see them through the open doors. */
const comeAndGo = () => (R.scene === 'station' ? !!R.train?.doors : R.scene === 'town' && doorsOpen());

/** Brings `aboard` to whoever is to sit there: before one's eyes one after the other, else at once. */
function takeSeats(seats: readonly (readonly string[])[]): TrainState['riders'] {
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
  return aboard;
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
  if (comesHome()) return v;
  if (ride) v.riders = takeSeats(beforeBoarding(ride) ? nobody : seatsOf(ride));
  else if (!notYetOut()) v.riders = takeSeats(nobody);
  return v;
}

export function journeyView(): RideView | null {
  const a = rideAct();
  if (!a) {
    R.v8out = null;
    return null;
  }
  const v = R.rv;
  const rp = rideProg(a);
  v.from = a.data.from ?? 'station';
  v.to = a.data.to ?? 'market';
  v.progress = rp.p;
  v.stopped = rp.stop;
  v.town = a.town ?? 'market';
  v.region = a.data.region ?? regionOf(a.town);
  v.stop = rp.stop ? rp.kind : null;
  v.crossing = R.xingOwn ? (R.xing ?? null) : null;
  v.d = RD.d;
  v.anch = RD.anch;
  step(rideView, v, a, rp);
  step(rideYokaiView, v, a, rp);
  return v;
}

export function walkView(scene: View['scene']): WalkView | null {
  const walk = state.act?.walk;
  if (!walk || (scene !== 'town' && scene !== 'ride')) return null;
  const v = R.walkv;
  v.spot = walk.spot;
  v.passenger = walk.pid;
  v.photo = R.photoT > 0;
  return v;
}

export function townView(scene: View['scene']): TownView | null {
  const { act } = state;
  const id = streetTown();
  const town = own(TOWNS, id);
  const leaving = !!R.exit && R.scene === 'town' && !!town;
  if (!act || !id || (act.id !== 'town' && !leaving)) return null;
  const v = R.wv;
  const h = hour();
  const inStreet = scene === 'town';
  v.id = id;
  v.stalls = town?.stalls ?? null;
  v.crowd = clamp(0.3 + (h > 9 && h < 16 ? 0.4 : 0) + Math.min(0.3, (state.townRep[id] ?? 0) / 30), 0, 1);
  v.trainEv = R.tr22 ?? 0;
  v.away = trainAway();
  v.drives = drives();
  v.landmark = act.walk?.spot === 'landmark';
  v.big = !!town?.big;
  v.region = town?.region ?? 'local';
  v.district = inStreet ? ask('district', () => QM.Render?.districtAt(R.robot.x)) : null;
  v.walkers = (inStreet && step(walkersView)) || noWalkers;
  v.board = (state.tut.done && step(boardView12, id)) || null;
  v.stall = (inStreet && step(stallView, act)) || null;
  v.caller = inStreet ? callerView() : null;
  return v;
}
const noWalkers: TownView['walkers'] = [];

/** Beyond the few who are known by name, riders are strangers of that place and season. */
const riderAt = (pax: readonly string[], p: number) => (pax.indexOf(pax[p]) < p ? passerBy(p) : pax[p]);

/** Fills `out` with the passengers seated in a car: they take the seats in train order; who finds none is in no car. */
export function paxIn(index: number, out: string[] = []): string[] {
  out.length = 0;
  const pax = rideAct()?.data.pax;
  if (!pax) return out;
  const kinds = CARS;
  let seated = 0;
  for (let i = 0; i <= index && i < state.train.cars.length; i++) {
    const end = seated + (own(kinds, state.train.cars[i])?.seats ?? 0);
    if (i === index) for (let p = seated; p < end && p < pax.length; p++) out.push(riderAt(pax, p));
    seated = end;
  }
  return out;
}

function robotCar(count: number): number {
  const id = state.act?.id;
  return id === 'ride' ? 0 : id === 'chores' || id === 'fix' ? Math.min(1, count - 1) : -1;
}

const noDecor: CarView['decor'] = [];
export function carView(): CarView | null {
  if (!R.carMode) return null;
  const v = R.cv;
  const { cars, condition, clean, decor } = state.train;
  v.index = clamp(R.carIdx, 0, cars.length - 1);
  v.kind = cars[v.index];
  v.count = cars.length;
  v.condition = condition;
  v.clean = clean;
  v.decor = decor[v.index] ?? noDecor;
  paxIn(v.index, v.passengers);
  v.sel = R.carSel;
  v.moving = R.tv.moving;
  v.robotCar = robotCar(cars.length);
  v.robot = v.robotCar < 0 ? null : step(carRobot14, state.act?.id !== 'ride', state.act?.id === 'ride');
  return v;
}

const contents: NonNullable<View['cars']> = [];
/** In the strip the whole train is cut open: all who ride in it are seen. */
export function carsView(): View['cars'] {
  if (!R.carMode) return null;
  const { cars, decor } = state.train;
  contents.length = cars.length;
  for (let i = 0; i < cars.length; i++) {
    contents[i] ??= { kind: '', decor: noDecor, passengers: [] };
    contents[i].kind = cars[i];
    contents[i].decor = decor[i] ?? noDecor;
    paxIn(i, contents[i].passengers);
  }
  return contents;
}

/** Where a decor slot is inside the car. */
export const slotAt = (i: number) => CONFIG.LAYOUT.carSlots[i];
